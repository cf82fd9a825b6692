import { use } from "react";
import { type ShownMessage, ShownMessageContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./shown-highlight.module.css";

// A row that scrolls away and comes back is mounted again, and must not be marked a second time.
const played = new WeakSet<ShownMessage>();

/** Washes its row for a moment each time the row is shown on request. */
export function ShownHighlight({ rowKey }: Readonly<{ rowKey: string }>) {
  const shown = use(ShownMessageContext);
  if (shown?.rowKey !== rowKey || played.has(shown)) return null;
  return <span key={shown.at} className={styles.highlight} onAnimationEnd={() => played.add(shown)} />;
}
