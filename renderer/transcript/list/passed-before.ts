import type { Stretch } from "@/renderer/chat/conversation/reading";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { lastMessageIdOf } from "./row-index-of-message";

/** Whether no message lies between them. */
export function areJoined(one: Stretch, other: Stretch): boolean {
  return (one.above ?? "") <= (other.to ?? "") && (other.above ?? "") <= (one.to ?? "");
}

/** What an answer goes on with above the view, nobody has seen. */
export function sinceUnfinished(passed: Stretch, unfinishedId = ""): Stretch {
  const isAmong = unfinishedId > (passed.above ?? "") && unfinishedId < (passed.to ?? "");
  return isAmong ? { ...passed, above: unfinishedId } : passed;
}

/** Nor has anybody seen the end of one that goes on under the view. */
export function upToUnfinished(
  passed: Stretch,
  rows: readonly TranscriptRow[],
  unfinishedId: string | undefined,
): Stretch {
  if (unfinishedId === undefined || passed.to !== unfinishedId) return passed;
  const before = rows.findLast((row) => (lastMessageIdOf(row) ?? unfinishedId) < unfinishedId);
  return { ...passed, to: before && lastMessageIdOf(before) };
}

export function unfinishedIdIn(rows: readonly TranscriptRow[]): string | undefined {
  const row = rows.findLast(isUnfinished);
  return row && lastMessageIdOf(row);
}

export function isUnfinished(row: TranscriptRow): boolean {
  return "isInProgress" in row && row.isInProgress === true;
}
