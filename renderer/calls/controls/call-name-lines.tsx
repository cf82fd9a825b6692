/*
 * Stacks a call's name above its status, each cut off when it doesn't fit.
 */
import type { ReactNode } from "react";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import styles from "./call-name-lines.module.css";

type Props = Readonly<{ name: ReactNode; status: ReactNode }>;

/**
 * The name's own text sets its direction, so a right-to-left name reads correctly.
 */
export function CallNameLines({ name, status }: Props) {
  return (
    <span className={styles.lines}>
      <TruncatedText className={styles.name} dir="auto">
        {name}
      </TruncatedText>
      <TruncatedText className={styles.status}>{status}</TruncatedText>
    </span>
  );
}
