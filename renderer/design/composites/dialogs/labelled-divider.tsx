import type { ReactNode } from "react";
import styles from "./labelled-divider.module.css";

type Props = Readonly<{
  /** `control` ends the lines where the round ends of a large control begin. */
  inset?: "none" | "control";
  children: ReactNode;
}>;

export function LabelledDivider({ inset = "none", children }: Props) {
  return (
    <div className={styles.divider} data-inset={inset}>
      <span>{children}</span>
    </div>
  );
}
