import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./text-skeleton.module.css";

const LINE_WIDTHS = ["100%", "92%", "97%", "58%"];

/** Grey lines where text is still loading. */
export function TextSkeleton({ label }: Readonly<{ label: string }>) {
  return (
    <div role="status" aria-label={label} className={styles.skeleton}>
      <span className={VISUALLY_HIDDEN_STYLE}>{label}</span>
      {LINE_WIDTHS.map((inlineSize) => (
        <span key={inlineSize} className={styles.line} style={{ inlineSize }} />
      ))}
    </div>
  );
}
