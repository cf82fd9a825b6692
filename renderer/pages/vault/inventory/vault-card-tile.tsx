/*
 * Draws payment cards as tiles, both those in the wallet and those merely suggested. The two
 * exported tiles choose the picture and the words, and `CardTile` lays them out in one button. An
 * item without its details looks like a suggestion: it gets the same placeholder with the add
 * chip.
 */
import type { ReactNode } from "react";
import { PaymentCardIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CardFace } from "@/renderer/vault/art/card-face";
import { cardMetadataOfItem } from "@/renderer/vault/cards/card-metadata";
import { isUnfilledSecureItem } from "@/renderer/vault/items/fill-request";
import { walletItemSummary, walletItemTitle } from "@/renderer/vault/items/item-texts";
import { AddChip } from "./add-chip";
import { ItemWords, type ItemWordsProps } from "./item-words";
import styles from "./vault-inventory.module.css";
import type { ItemProps, StarterProps } from "./vault-item-row";

/**
 * Shared by the card face and the placeholder, so tiles of either kind line up.
 */
const CARD_PX = 168;

export function VaultCardTile({ id, item, onOpen }: ItemProps) {
  // Decides three things together: placeholder or card face, the "unset" text or the item's
  // summary, and whether that summary is muted.
  const isUnfilled = isUnfilledSecureItem(item);
  return (
    <CardTile
      id={id}
      picture={
        isUnfilled ? (
          <CardPlaceholder width={CARD_PX} />
        ) : (
          <CardFace card={cardMetadataOfItem(item)} width={CARD_PX} tilts />
        )
      }
      title={walletItemTitle(item)}
      summary={isUnfilled ? rendererCopy["wallet.field.unset"] : walletItemSummary(item)}
      muted={isUnfilled}
      onClick={onOpen}
    />
  );
}

/**
 * `busy` goes both to the placeholder, where the chip shows a spinner, and to the tile, which
 * disables its button.
 */
export function StarterCardTile({ starter, busy, onAdd }: StarterProps) {
  return (
    <CardTile
      picture={<CardPlaceholder width={CARD_PX} busy={busy} />}
      title={starter.label}
      summary={starter.hint}
      muted
      busy={busy}
      onClick={onAdd}
    />
  );
}

type TileProps = ItemWordsProps &
  Readonly<{
    /**
     * Left out by the starter tile, which stands for an item that doesn't exist yet.
     */
    id?: string;
    picture: ReactNode;
    busy?: boolean;
    onClick(): void;
  }>;

/**
 * The whole tile is a single button, disabled while busy so that a second click can't start
 * another add.
 */
function CardTile({ id, picture, title, summary, muted, busy, onClick }: TileProps) {
  return (
    <button
      id={id}
      type="button"
      className={classNames(styles.cardTile, FOCUS_RINGS.outside)}
      disabled={busy}
      aria-busy={busy || undefined}
      onClick={onClick}
    >
      {picture}
      <ItemWords {...{ title, summary, muted }} />
    </button>
  );
}

/**
 * Made of spans, since it sits inside the tile's button, where block elements and further buttons
 * aren't allowed.
 */
function CardPlaceholder({ width, busy }: Readonly<{ width: number; busy?: boolean }>) {
  return (
    <span className={styles.placeholder} style={{ inlineSize: width }}>
      <PaymentCardIcon size={22} />
      <AddChip busy={busy} />
    </span>
  );
}
