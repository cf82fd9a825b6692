import type { ReactNode } from "react";
import styles from "./vault-hero.module.css";

type Props = Readonly<{
  icon?: ReactNode;
  /** In place of the icon. */
  hero?: ReactNode;
  title: string;
  children?: ReactNode;
}>;

/** What the vault shows where it has no list: that it is locked, empty, done, or didn't load. */
export function VaultHero({ icon, hero, title, children }: Props) {
  return (
    <div className={styles.hero}>
      {hero ?? <div className={styles.tile}>{icon}</div>}
      <h3 className={styles.title}>{title}</h3>
      {children}
    </div>
  );
}
