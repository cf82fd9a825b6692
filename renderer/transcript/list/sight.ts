import type { Stretch } from "@/renderer/chat/conversation/reading";
import type { View } from "@/renderer/design/composites/layout/rows-in-view";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { RowGeometry } from "./row-geometry";
import { lastMessageIdOf } from "./row-index-of-message";

export type Sight = Readonly<{
  inView: Stretch;
  /** What somebody has seen, or gone past by themselves, since the list last led them somewhere. */
  passed: Stretch;
  /** No message stands under the view. */
  isAtEnd: boolean;
  /** Nobody has moved the list since it led them here. */
  isAsLed: boolean;
}>;

/** How much of a message's end the dock may cover, as it does when the list stands nearly at its end. */
const COVERED_PX = 8;

/** `passed` is what they had gone past before, unless they were led away from there. */
export function lookAt(
  geometry: RowGeometry,
  view: View,
  passed: Stretch | undefined,
): Omit<Sight, "isAsLed"> {
  const rows = geometry.rows();
  const bottom = view.top + view.height + COVERED_PX;
  const first = geometry.indexAt(view.top + 1);
  const crossing = geometry.indexAt(bottom);
  const last = geometry.topOf(crossing + 1) <= bottom ? crossing : crossing - 1;
  const seen = {
    above: lastIdIn(rows, first - 1, rows[first]),
    to: lastIdIn(rows, last, rows[last + 1]),
  };
  // What begins further down is still to be gone to.
  const begun = lastIdIn(rows, Math.max(last, geometry.indexAt(view.top + view.height / 2)));
  let under = last + 1;
  while (under < rows.length && lastMessageIdOf(rows[under] as TranscriptRow) === undefined) under++;
  return {
    inView: { ...seen, begun },
    passed: passed ? join(passed, seen) : seen,
    isAtEnd: under >= rows.length,
  };
}

/** After a change of the rows, of which nothing new has come into view yet. */
export function keepSight(
  { inView, passed, isAsLed }: Sight,
  before: readonly TranscriptRow[],
  rows: readonly TranscriptRow[],
): Sight {
  if (before.length === rows.length && inView.above !== undefined && passed.above !== undefined)
    return { inView, passed, isAtEnd: false, isAsLed };
  const firstId = before.map(lastMessageIdOf).find((id) => id !== undefined);
  const above =
    firstId && lastIdIn(rows, rows.findIndex((row) => (lastMessageIdOf(row) ?? "") >= firstId) - 1);
  const known = new Set(before.map(lastMessageIdOf));
  // Nobody has seen what comes in between, such as after a gap in the connection.
  const added = rows.findIndex((row) => {
    const id = lastMessageIdOf(row);
    return id !== undefined && id > (firstId ?? "") && !known.has(id);
  });
  const end = lastIdIn(rows, (added < 0 ? rows.length : added) - 1) ?? "";
  const keep = (stretch: Stretch): Stretch => ({
    ...stretch,
    to: (stretch.to ?? "") > end ? end || undefined : stretch.to,
    // What had nothing above it may have older messages there by now.
    above: stretch.above ?? above,
  });
  return { inView: keep(inView), passed: keep(passed), isAtEnd: false, isAsLed };
}

export function isSameSight(one: Sight, other: Sight): boolean {
  return (
    one.isAtEnd === other.isAtEnd &&
    one.isAsLed === other.isAsLed &&
    haveSameMembers(one.inView, other.inView) &&
    haveSameMembers(one.passed, other.passed)
  );
}

function join(passed: Stretch, { above, to }: Stretch): Stretch {
  const isHigher = above === undefined || (passed.above !== undefined && above < passed.above);
  return {
    above: isHigher ? above : passed.above,
    to: (to ?? "") > (passed.to ?? "") ? to : passed.to,
  };
}

/** A message of several rows ends with the last of them, so one that goes on at `next` doesn't count. */
function lastIdIn(rows: readonly TranscriptRow[], from: number, next?: TranscriptRow): string | undefined {
  const unended = next && lastMessageIdOf(next);
  for (let index = from; index >= 0; index--) {
    const row = rows[index];
    const id = row && lastMessageIdOf(row);
    if (id !== undefined && id !== unended) return id;
  }
  return undefined;
}
