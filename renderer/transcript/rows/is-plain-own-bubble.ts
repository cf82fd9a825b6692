import type { TranscriptRow } from "./transcript-row";

/** Whether the row ends in the viewer's own bubble, which keeps room below itself for its shadow. */
export function isPlainOwnBubble(row: TranscriptRow): boolean {
  if (row.kind !== "text" || row.sender !== "own" || row.pasted || row.walletReceipt || row.emoji)
    return false;
  const preview = row.linkPreview;
  return !preview || (preview.placement === "above" && preview.remainingText !== undefined);
}
