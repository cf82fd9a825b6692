import type { ReactNode } from "react";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import type { TextRange } from "@/renderer/transcript/rows/transcript-row";
import styles from "./notice-line.module.css";

type Props = Readonly<{
  text: string;
  emphasis?: TextRange;
  /** What is still going on. It takes the place of the emphasis. */
  progress?: TextRange;
  trailing?: ReactNode;
  /** Opens a dialog. */
  onClick?(): void;
}>;

/** The small centred sentence of whatever happened in a chat without being said. */
export function NoticeLine({ text, emphasis, progress, trailing, onClick }: Props) {
  const emphasised = withRange(text, emphasis, (part) => <bdi className={styles.emphasis}>{part}</bdi>);
  const inProgress = withRange(text, progress, (part) => <ShimmerText tone="tertiary">{part}</ShimmerText>);
  return (
    // Not a paragraph, which couldn't hold all that may trail.
    <div className={styles.line}>
      {onClick ? (
        <button
          type="button"
          aria-haspopup="dialog"
          className={classNames(styles.button, FOCUS_RINGS.outside)}
          onClick={onClick}
        >
          {emphasised ?? <span className={styles.whole}>{text}</span>}
        </button>
      ) : (
        (inProgress ?? emphasised ?? text)
      )}
      {trailing && <span className={styles.trailing}>{trailing}</span>}
    </div>
  );
}

function withRange(
  text: string,
  [start, end]: TextRange = [0, 0],
  draw: (part: string) => ReactNode,
): ReactNode {
  if (end <= start) return undefined;
  return (
    <>
      {text.slice(0, start)}
      {draw(text.slice(start, end))}
      {text.slice(end)}
    </>
  );
}
