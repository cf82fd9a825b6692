/*
 * Draws the locked state of the vault and starts the unlocking. The button runs `wallet.unlock`
 * through the shared wallet action, which supplies the busy state for the button and the failure
 * text for the message above it. Nothing here reacts to success; whoever renders the gate has to
 * replace it.
 */
import { type RefObject, use } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { GlassHero } from "@/renderer/glass/hero/glass-hero";
import { VAULT_GLASS_SCENE } from "@/renderer/glass/hero/scenes/drawn-scenes";
import { PasskeyOffer } from "@/renderer/pages/vault/passkey-offer";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { Engraving } from "@/renderer/vault/art/engraving";
import { describeUnlockFailure } from "@/renderer/vault/kit/describe-unlock-failure";
import { useWalletAction } from "@/renderer/vault/kit/use-wallet-action";
import { VaultHero } from "@/renderer/vault/kit/vault-hero";
import { VaultLayoutContext } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import styles from "./vault-gate.module.css";

type Props = Readonly<{ wallet: WalletStore; unlockRef?: RefObject<HTMLButtonElement | null> }>;

/** Stands before everything that the vault holds, until the person has shown who they are. */
export function VaultLockGate({ wallet, unlockRef }: Props) {
  // An unavailable wallet changes the text and disables the button, but the gate still shows.
  const { available } = wallet;
  const { busy, failed, lifetime, run } = useWalletAction();
  const track = useTrackAction();
  // Tells whether the gate stands inside the vault's own layout. Outside it the picture gets
  // `data-small`.
  const isInVault = use(VaultLayoutContext);
  const hero = (
    // Elsewhere than in its own dialog there is less room, and the button must show.
    <div className={styles.picture} data-small={!isInVault || undefined}>
      <GlassHero scene={VAULT_GLASS_SCENE} />
    </div>
  );

  function unlock() {
    // The signal is read at the click, so the call gets the one that is current then.
    // `describeUnlockFailure` is passed as a function, for `run` to use when unlocking fails.
    void run(() => wallet.unlock(false, lifetime.current.signal), describeUnlockFailure);
  }

  return (
    <div className={styles.gate}>
      <Engraving />
      <VaultHero hero={hero} title={rendererCopy["vault.gate_title"]}>
        <Text>{rendererCopy[available ? "wallet.lock.message" : "wallet.unavailable"]}</Text>
        <ValidationMessage>{failed}</ValidationMessage>
        <Button ref={unlockRef} loading={busy} disabled={!available} onClick={track("unlock", unlock)}>
          {rendererCopy["wallet.lock.action"]}
        </Button>
        <PasskeyOffer wallet={wallet} />
      </VaultHero>
    </div>
  );
}
