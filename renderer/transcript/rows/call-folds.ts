import type { Message } from "@/renderer/chat/model/message";
import { writtenTextOf } from "./editable-message";
import { isSaid, type MessageIndex, transcriptCallOf } from "./message-index";
import type { CallTranscriptRow } from "./transcript-row";

/** A call whose lines go under one toggle, which stands above the first of them. */
export type CallFold = Readonly<{ callId: string; firstLineId: string; minutes?: number; expanded: boolean }>;

/** A call is folded once a record of it follows its first line, before the next call begins. */
export function foldCalls(index: MessageIndex, expandedCalls?: ReadonlySet<string>): Map<string, CallFold> {
  const calls = [...index.callIds()]
    .flatMap((callId) =>
      index
        .linesOfCall(callId)
        .slice(0, 1)
        .map((first) => ({ callId, first })),
    )
    .sort((a, b) => (a.first.id < b.first.id ? -1 : 1));
  const records = index.groupCalls();
  const folds = new Map<string, CallFold>();
  let next = 0;
  for (const [place, { callId, first }] of calls.entries()) {
    while ((records[next]?.id ?? first.id) < first.id) next++;
    const record = records[next];
    const nextCall = calls[place + 1];
    if (!record || (nextCall && nextCall.first.id < record.id)) continue;
    const expanded = expandedCalls?.has(callId) ?? false;
    folds.set(callId, { callId, firstLineId: first.id, minutes: minutesOf(record), expanded });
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

function minutesOf({ groupCall }: Message): number | undefined {
  if (!groupCall?.startedAt || !groupCall.endedAt) return undefined;
  return Math.max(0, Math.floor((groupCall.endedAt.getTime() - groupCall.startedAt.getTime()) / 60_000));
}
