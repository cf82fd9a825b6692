import type { Stretch } from "@/renderer/chat/conversation/reading";
import type { View } from "@/renderer/design/composites/layout/rows-in-view";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { RowGeometry } from "./row-geometry";

export type Sight = Readonly<{
  inView: Stretch;
  /** What somebody has seen, or gone past by themselves, since the list last led them somewhere. */
  passed: Stretch;
  /** No message stands under the view. */
  isAtEnd: boolean;
}>;

/** How much of a message's end the dock may cover. */
const COVERED_PX = 24;

export function lookAt(geometry: RowGeometry, view: View, passed: Stretch | undefined): Sight {
  const rows = geometry.rows();
  const bottom = view.top + view.height + COVERED_PX;
  const first = geometry.indexAt(view.top + 1);
  const crossing = geometry.indexAt(bottom);
  const last = geometry.topOf(crossing + 1) <= bottom ? crossing : crossing - 1;
  const inView = {
    above: lastIdIn(rows, first - 1, rows[first]),
    to: lastIdIn(rows, last, rows[last + 1]),
  };
  return {
    inView,
    passed: passed ? join(passed, inView) : inView,
    isAtEnd: !rows.slice(last + 1).some((row) => lastIdOf(row) !== undefined),
  };
}

/** Whether nobody has moved the list since it led them here. */
export const isAsLed = ({ inView, passed }: Sight): boolean => haveSameMembers(inView, passed);

export function isSameSight(one: Sight, other: Sight): boolean {
  return (
    one.isAtEnd === other.isAtEnd &&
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
  const unended = next && lastIdOf(next);
  for (let index = from; index >= 0; index--) {
    const row = rows[index];
    const id = row && lastIdOf(row);
    if (id !== undefined && id !== unended) return id;
  }
  return undefined;
}

function lastIdOf(row: TranscriptRow): string | undefined {
  if (row.kind === "callTranscript" || row.kind === "joins") return row.lineIds.at(-1);
  if (row.kind === "tool" && row.members) return row.members.at(-1)?.invocation.messageId;
  if (row.kind === "attachments" && row.documentMembers) return row.documentMembers.at(-1)?.messageId;
  // It stands for a reply, and names the message that this one answers.
  if (row.kind === "systemNotice" && row.replyRootId !== undefined) return undefined;
  return "messageId" in row ? row.messageId : undefined;
}
