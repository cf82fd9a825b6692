import type { GroupCallRecord } from "@/renderer/chat/model/call-records";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { isSaid, type MessageIndex, transcriptCallOf } from "./message-index";
import type { CallTranscriptRow } from "./transcript-row";

/** A call whose lines go under one toggle, which stands above the first of them. */
export type CallFold = Readonly<{ callId: string; firstLineId: string; minutes?: number; expanded: boolean }>;

/**
 * A call is folded once its record says that it is over. Where the record has an id of another kind, it is the first that
 * comes after the call's lines.
 */
export function foldCalls(index: MessageIndex, expandedCalls?: ReadonlySet<string>): Map<string, CallFold> {
  const folds = new Map<string, CallFold>();
  const firstLines = [...index.callIds()].flatMap((callId) => index.linesOfCall(callId)[0] ?? []);
  const records = index.groupCalls();
  const recordedIds = new Set(records.map(({ groupCall }) => groupCall?.id));
  for (const { id, groupCall } of records) {
    if (!groupCall || groupCall.event === "started") continue;
    const first =
      index.linesOfCall(groupCall.id)[0] ??
      firstLines.reduce<Message | undefined>(
        (last, line) => (line.id < id && line.id > (last?.id ?? "") ? line : last),
        undefined,
      );
    const callId = first && transcriptCallOf(first);
    if (!callId || folds.has(callId) || (callId !== groupCall.id && recordedIds.has(callId))) continue;
    const expanded = expandedCalls?.has(callId) ?? false;
    folds.set(callId, { callId, firstLineId: first.id, minutes: minutesOf(groupCall), expanded });
  }
  return folds;
}

export function foldOf(message: Message, folds: ReadonlyMap<string, CallFold>): CallFold | undefined {
  const callId = transcriptCallOf(message);
  return callId !== undefined && isSaid(message) ? folds.get(callId) : undefined;
}

export function callTranscriptRow(
  { callId, minutes, expanded }: CallFold,
  index: MessageIndex,
): CallTranscriptRow {
  const lines = index.linesOfCall(callId);
  return {
    kind: "callTranscript",
    key: `call:${callId}`,
    callId,
    lineIds: lines.map(({ id }) => id),
    lineTexts: lines.map(writtenTextOf),
    minutes,
    expanded,
  };
}

function minutesOf({ startedAt, endedAt }: GroupCallRecord): number | undefined {
  if (!startedAt || !endedAt) return undefined;
  return Math.max(0, Math.floor((endedAt.getTime() - startedAt.getTime()) / 60_000));
}
