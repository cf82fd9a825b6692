/*
 * Picks what stands in for the vault's items. While locked it is the unlock gate; once unlocked it
 * is a spinner, or an error with a retry button. The caller owns these states and decides when the
 * items themselves take over.
 */
import type { RefObject } from "react";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { VaultHero } from "@/renderer/vault/kit/vault-hero";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { VaultLockGate } from "./vault-lock-gate";

type LoadProps = Readonly<{ failed: boolean; onRetry(): void }>;

type Props = LoadProps &
  Readonly<{
    wallet: WalletStore;
    unlocked: boolean;
    initialFocus: RefObject<HTMLButtonElement | null>;
  }>;

/** What shows in place of the items, while they are locked or being read. */
export function VaultGate({ wallet, unlocked, failed, initialFocus, onRetry }: Props) {
  // The lock comes first: `failed` has no effect until the wallet is unlocked.
  if (unlocked) return <VaultLoadState {...{ failed, onRetry }} />;
  // `initialFocus` reaches the unlock button alone. In the loading and error states nothing is
  // attached to it.
  return <VaultLockGate wallet={wallet} unlockRef={initialFocus} />;
}

function VaultLoadState({ failed, onRetry }: LoadProps) {
  const track = useTrackAction();
  // Not failed means still loading here, as there is no branch for items that have been read.
  if (!failed) {
    return (
      <CenterBox>
        <Spinner label={rendererCopy["vault.title"]} />
      </CenterBox>
    );
  }
  return (
    <VaultHero icon={<AlertIcon size={22} />} title={rendererCopy["wallet.error.title"]}>
      <Text role="alert">{rendererCopy["wallet.load_failed"]}</Text>
      <Button onClick={track("retry", onRetry)}>{rendererCopy["common.action.retry"]}</Button>
    </VaultHero>
  );
}
