import { CardFace } from "@/renderer/vault/art/card-face";
import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import { isUnfilledSecureItem } from "@/renderer/vault/items/fill-request";
import { walletItemSummary } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { WalletItemIcon } from "@/renderer/vault/kit/wallet-item-icon";
import styles from "./wallet-item.module.css";

/** `card` is what a payment card looks like, also while its number is being typed. */
type Props = Readonly<{ item: WalletItem; title: string; card?: CardMetadata }>;

export function WalletItemHeader({ item, title, card = {} }: Props) {
  return (
    <header className={styles.header}>
      {item.category === "payment_card" ? (
        <CardFace card={card} width={96} tilts />
      ) : (
        <span className={styles.tile}>
          <WalletItemIcon item={item} size={26} />
        </span>
      )}
      <div className={styles.words}>
        <h2 className={styles.title}>{title}</h2>
        {!isUnfilledSecureItem(item) && <p className={styles.summary}>{walletItemSummary(item)}</p>}
      </div>
    </header>
  );
}
