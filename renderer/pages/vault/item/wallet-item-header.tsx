/*
 * Fills the shared `VaultHeader` with an item's icon, title and, once it has values, its summary.
 */
import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import { isUnfilledSecureItem } from "@/renderer/vault/items/fill-request";
import { walletItemSummary } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { VaultHeader } from "@/renderer/vault/kit/vault-header";
import { WalletItemIcon } from "@/renderer/vault/kit/wallet-item-icon";
import styles from "./wallet-item.module.css";

/** `card` is what a payment card looks like, also while its number is being typed. */
type Props = Readonly<{ item: WalletItem; title: string; card?: CardMetadata }>;

/**
 * `card` is passed on only for payment cards, so callers may hand it over for an item of whatever
 * category. The default makes a payment card without known details still pass an object, where
 * other items pass `undefined`.
 */
export function WalletItemHeader({ item, title, card = {} }: Props) {
  return (
    <VaultHeader
      card={item.category === "payment_card" ? card : undefined}
      icon={<WalletItemIcon item={item} size={26} />}
      title={title}
    >
      {!isUnfilledSecureItem(item) && (
        <p className={styles.summary}>
          <bdi>{walletItemSummary(item)}</bdi>
        </p>
      )}
    </VaultHeader>
  );
}
