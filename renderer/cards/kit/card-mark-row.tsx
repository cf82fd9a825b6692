import type { ReactNode } from "react";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./card-parts.module.css";

type Props = Readonly<{ mark: ReactNode; label: string; children?: ReactNode }>;

/** Where a card comes from, and at its end what can be done. */
export function CardMarkRow({ mark, label, children }: Props) {
  return (
    <div className={styles.markRow}>
      <span className={styles.origin}>
        {mark}
        <bdi className={textLineStyles.line}>{label}</bdi>
      </span>
      {children && <span className={styles.actions}>{children}</span>}
    </div>
  );
}
