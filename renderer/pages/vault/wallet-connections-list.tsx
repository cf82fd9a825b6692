/*
 * Shows one switch for each secure item of the vault, so that the caller's set of handles decides
 * what is on. The vault's load state picks what is rendered: the gate while locked, then a
 * spinner, then a failure with retry, then a text for an empty list, and at last the rows. The
 * component keeps no choice of its own: a switch reads `selected` and reports its handle and new
 * state through `onToggle`.
 */
import { useMemo } from "react";
import type { VaultItemsChoiceProps } from "@/renderer/access/vault-items-choice";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { walletItemSummary, walletItemTitle } from "@/renderer/vault/items/item-texts";
import { itemsByName } from "@/renderer/vault/items/items-by-name";
import { WalletKindIcon } from "@/renderer/vault/kit/wallet-item-icon";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { VaultLockGate } from "./gate/vault-lock-gate";
import { useVaultLoad } from "./use-vault-load";

type Props = VaultItemsChoiceProps & Readonly<{ wallet: WalletStore }>;

/** Lets the person choose what of their vault the assistant may use. */
export function WalletConnectionsList({ wallet, selected, onToggle, disabled }: Props) {
  const { snapshot, current, failed, retry } = useVaultLoad(wallet);
  // Hooks have to run in the same order on every render, so this stands above the early returns.
  // It sorts again only when `snapshot.items` is another array.
  const ordered = useMemo(() => itemsByName(snapshot.items), [snapshot.items]);
  if (!snapshot.unlocked) return <VaultLockGate wallet={wallet} />;
  if (!current) {
    return (
      <CenterBox>
        <Spinner label={rendererCopy["vault.title"]} />
      </CenterBox>
    );
  }
  // Reached only with the vault unlocked and `current` truthy, so a failure never replaces the
  // gate or the spinner.
  if (failed) {
    return (
      <Notice action={{ label: rendererCopy["common.action.retry"], onClick: retry }}>
        {rendererCopy["wallet.load_failed"]}
      </Notice>
    );
  }
  // Filtering keeps the order by name. A vault that holds only items of other kinds ends in the
  // empty text below.
  const items = ordered.filter(({ kind }) => kind === "secure_item");
  if (items.length === 0) {
    return <Text>{rendererCopy["thread_settings.access.connections.wallet_empty"]}</Text>;
  }
  return (
    <OptionGroup>
      {items.map((item) => (
        <SwitchRow
          key={item.handle}
          leading={<WalletKindIcon item={item} />}
          title={walletItemTitle(item)}
          detail={walletItemSummary(item)}
          checked={selected.has(item.handle)}
          disabled={disabled}
          onCheckedChange={(on) => onToggle(item.handle, on)}
        />
      ))}
    </OptionGroup>
  );
}
