/*
 * Draws a pill with an optional icon before its words, and hands the tone to the stylesheet
 * through `data-tone`, quiet by default.
 */
import type { ReactNode } from "react";
import styles from "./status-pill.module.css";

export type StatusTone = "quiet" | "success" | "caution" | "failure";

type Props = Readonly<{ icon?: ReactNode; tone?: StatusTone; children: ReactNode }>;

/** Says in a few words where something stands. */
export function StatusPill({ icon, tone = "quiet", children }: Props) {
  return (
    <span className={styles.pill} data-tone={tone}>
      {icon}
      <span>{children}</span>
    </span>
  );
}
