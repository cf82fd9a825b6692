import type { ReactNode } from "react";
import styles from "./card-parts.module.css";

/** Cards or pictures side by side, which scroll where they don't fit. */
export function CardStrip({ children }: Readonly<{ children: ReactNode }>) {
  return <div className={styles.strip}>{children}</div>;
}
