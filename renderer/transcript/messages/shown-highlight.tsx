import { use } from "react";
import type { MessageRow } from "@/renderer/transcript/rows/transcript-row";
import { type ShownMessage, ShownMessageContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./shown-highlight.module.css";

// A row that scrolls away and comes back is mounted again, and must not be marked a second time.
const played = new WeakSet<ShownMessage>();

type Props = Readonly<{ row: MessageRow; inStrip: boolean }>;

/** Washes its row for a moment each time the row is shown on request. */
export function ShownHighlight({ row, inStrip }: Props) {
  const shown = use(ShownMessageContext);
  // A strip has the key of its first row.
  const isShown = inStrip ? shown?.messageId === row.messageId : shown?.rowKey === row.key;
  if (!shown || !isShown || played.has(shown)) return null;
  return <span key={shown.at} className={styles.highlight} onAnimationEnd={() => played.add(shown)} />;
}
