import type { ReactNode } from "react";
import styles from "./card-parts.module.css";

/** The cards of one result, each below the other. */
export function CardColumn({ children }: Readonly<{ children: ReactNode }>) {
  return <div className={styles.column}>{children}</div>;
}
