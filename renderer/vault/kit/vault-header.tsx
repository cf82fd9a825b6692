import type { ReactNode } from "react";
import { CardFace } from "@/renderer/vault/art/card-face";
import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import styles from "./vault-header.module.css";

type Props = Readonly<{
  /** What a payment card looks like, also while its number is being typed. */
  card?: CardMetadata;
  /** For everything else. */
  icon: ReactNode;
  eyebrow?: string;
  title: string;
  children?: ReactNode;
}>;

/** Names an item of the vault, above what is typed or read of it. */
export function VaultHeader({ card, icon, eyebrow, title, children }: Props) {
  return (
    <header className={styles.header}>
      {card ? <CardFace card={card} width={96} tilts /> : <span className={styles.tile}>{icon}</span>}
      <div className={styles.words}>
        {eyebrow && <p className={styles.eyebrow}>{eyebrow}</p>}
        <h2 className={styles.title}>{title}</h2>
        {children}
      </div>
    </header>
  );
}
