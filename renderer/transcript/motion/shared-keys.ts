import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

type Rows = readonly TranscriptRow[];

export function haveSameKeys(a: Rows, b: Rows): boolean {
  return areSameItems(a, b, isSameRow);
}

/** How many keys both lists begin with. */
export function sharedStart(a: Rows, b: Rows): number {
  const most = Math.min(a.length, b.length);
  let count = 0;
  while (count < most && isSameRow(a[count], b[count])) count++;
  return count;
}

/** How many keys both lists end with, not counting their first `start` rows. */
export function sharedEnd(a: Rows, b: Rows, start: number): number {
  const most = Math.min(a.length, b.length) - start;
  let count = 0;
  while (count < most && isSameRow(a[a.length - 1 - count], b[b.length - 1 - count])) count++;
  return count;
}

function isSameRow(a: TranscriptRow | undefined, b: TranscriptRow | undefined): boolean {
  return a === b || a?.key === b?.key;
}
