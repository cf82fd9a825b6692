import type { ReactNode } from "react";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./status-pill.module.css";

export type StatusTone = "quiet" | "success" | "caution" | "failure";

type Props = Readonly<{ icon?: ReactNode; tone?: StatusTone; children: ReactNode }>;

/** Says on one line where something stands. */
export function StatusPill({ icon, tone = "quiet", children }: Props) {
  return (
    <span className={styles.pill} data-tone={tone}>
      {icon}
      <span className={textLineStyles.line}>{children}</span>
    </span>
  );
}
