/*
 * Draws a call's status either as words or as the people there, followed by the time elapsed.
 */
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import styles from "./call-status-text.module.css";
import type { CallStatusLine } from "./use-call-status-line";

export function CallStatusText({ status, elapsed }: Pick<CallStatusLine, "status" | "elapsed">) {
  if ("words" in status) {
    // Only words that end in the single character “…” shimmer; three separate dots would not.
    return (
      <AnimatedText shimmer={status.words.endsWith("…")} className={styles.words}>
        {status.words}
      </AnimatedText>
    );
  }
  return (
    <>
      {status.people && (
        <>
          <AnimatedText>{status.people}</AnimatedText>
          {" · "}
        </>
      )}
      <span className={styles.elapsed}>{elapsed}</span>
    </>
  );
}
