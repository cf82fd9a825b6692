/*
 * Draws the rows of a vault list as buttons, one kind for items in the wallet and one for
 * starters, which are suggestions to add. Both hand their parts to the same private row component,
 * so layout, focus ring and busy state are decided in one place and the two kinds differ only in
 * what they pass.
 */
import type { ReactNode } from "react";
import { ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import type { VaultStarter } from "@/renderer/pages/vault/vault-starters";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isUnfilledSecureItem } from "@/renderer/vault/items/fill-request";
import { walletItemSummary, walletItemTitle } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { WalletItemIcon, WalletKindIcon } from "@/renderer/vault/kit/wallet-item-icon";
import { AddChip } from "./add-chip";
import { ItemWords, type ItemWordsProps } from "./item-words";
import styles from "./vault-inventory.module.css";

const ICON_PX = 20;

export type ItemProps = Readonly<{ id: string; item: WalletItem; onOpen(): void }>;

/**
 * An unfilled item borrows the look of a starter: the icon of its kind, muted words and an add
 * chip. It is still a stored item, so a click opens it through `onOpen` and adds nothing.
 */
export function VaultItemRow({ id, item, onOpen }: ItemProps) {
  const isUnfilled = isUnfilledSecureItem(item);
  return (
    <VaultRow
      id={id}
      icon={
        isUnfilled ? (
          <WalletKindIcon item={{ category: item.category }} size={ICON_PX} />
        ) : (
          <WalletItemIcon item={item} size={ICON_PX} />
        )
      }
      title={walletItemTitle(item)}
      summary={isUnfilled ? rendererCopy["wallet.field.unset"] : walletItemSummary(item)}
      muted={isUnfilled}
      trailing={isUnfilled ? <AddChip /> : <ChevronForwardIcon size={16} />}
      onClick={onOpen}
    />
  );
}

export type StarterProps = Readonly<{ starter: VaultStarter; busy: boolean; onAdd(): void }>;

export function StarterRow({ starter, busy, onAdd }: StarterProps) {
  return (
    <VaultRow
      icon={<WalletKindIcon item={starter} size={ICON_PX} />}
      title={starter.label}
      summary={starter.hint}
      muted
      trailing={<AddChip busy={busy} />}
      busy={busy}
      onClick={onAdd}
    />
  );
}

type RowProps = ItemWordsProps &
  Readonly<{
    /**
     * Starter rows leave this out, since they have no handle from which an id could be built.
     */
    id?: string;
    icon: ReactNode;
    trailing: ReactNode;
    busy?: boolean;
    onClick(): void;
  }>;

/**
 * While `busy`, the button is disabled, so a second click can't start the same add again. `busy ||
 * undefined` leaves `aria-busy` off an idle row, where `false` would be written out as an
 * attribute.
 */
function VaultRow({ id, icon, title, summary, muted, trailing, busy, onClick }: RowProps) {
  return (
    <button
      id={id}
      type="button"
      className={classNames(styles.row, FOCUS_RINGS.inside)}
      disabled={busy}
      aria-busy={busy || undefined}
      onClick={onClick}
    >
      <span className={styles.tile}>{icon}</span>
      <ItemWords {...{ title, summary, muted }} />
      {trailing}
    </button>
  );
}
