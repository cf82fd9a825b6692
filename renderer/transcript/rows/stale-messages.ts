import type { Message } from "@/renderer/chat/model/message";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { authorOf, branchRootOf, foldedReplies, type MessageChange } from "./message-index";
import type { RowContext } from "./row-context";
import { hasSnapshots } from "./tool-parts";

/** The ids, in order, of the messages whose rows may differ after the changes and with the new context. */
export function staleMessageIds(
  messages: readonly Message[],
  changes: readonly MessageChange[],
  old: RowContext | undefined,
  context: RowContext,
): string[] {
  const { index, toolCards } = context;
  const stale = new Set<string>();
  const mark = (...ids: (string | undefined)[]) => {
    for (const id of ids) if (id !== undefined) stale.add(id);
  };
  const markAll = (some: readonly Message[]) => {
    for (const { id } of some) stale.add(id);
  };

  if (!old) return messages.map(({ id }) => id);
  const { hideReplies } = context;
  const isFoldedAnew = old.hideReplies !== hideReplies || old.hideAllReplies !== context.hideAllReplies;
  const isSeenAnew = hideReplies && old.visitMark !== context.visitMark;
  if (isFoldedAnew || isSeenAnew || old.isOlderStretch !== context.isOlderStretch) markAll(messages);
  for (const { id, before, after } of changes) {
    mark(id);
    if (hideReplies) for (const rootId of [id, index.above(id)?.id ?? id]) markNotices(rootId);
    markAll(index.quoting(id));
    if (before) markKin(before);
    if (after) markKin(after);
  }
  markMoved(old);
  return [...stale].sort();

  /** Those whose rows show something of this message. */
  function markKin(message: Message): void {
    const rootId = branchRootOf(message);
    if (rootId !== undefined) {
      // The replies on either side of this one may have been the first and the newest until now.
      const replies = foldedReplies(rootId, context);
      const next = firstIndexNotBefore(replies, ({ id }) => id <= message.id);
      mark(rootId, replies[next]?.id, replies.findLast(({ id }) => id < message.id)?.id);
      markNotices(rootId);
      markSnapshotsBeside(index.get(rootId));
      // The viewer's own reply folds away what it answers.
      if (authorOf(message, context.viewerId) === context.viewerId)
        markAll(messages.filter((each) => branchRootOf(each) === rootId));
    }
    if (message.callId !== undefined) mark(context.folds.get(message.callId)?.firstLineId);
    mark(context.noticeFolds.get(message.id)?.firstLineId);
    markSnapshotsBeside(message);
    // Whether an empty one says that it failed depends on what else there is of its turn.
    if (message.turnId !== undefined)
      markAll(index.saidInTurn(message.turnId).filter(({ status }) => status === "failed"));
  }

  /** A branch's notice stands at its first reply or at its newest. */
  function markNotices(rootId: string): void {
    const replies = foldedReplies(rootId, context);
    mark(replies[0]?.id, replies.at(-1)?.id);
  }

  function markSnapshotsBeside(message: Message | undefined): void {
    if (message?.turnId !== undefined && hasSnapshots(message, toolCards))
      markAll(index.saidInTurn(message.turnId));
  }

  /** Those that a mark of the context has left or reached. */
  function markMoved({ latestId, receipt, unreadId, readTo, pins, folds, noticeFolds }: RowContext): void {
    if (latestId !== context.latestId) {
      mark(latestId, context.latestId);
      for (const id of [latestId, context.latestId]) markSnapshotsBeside(index.get(id ?? ""));
    }
    if (!haveSameMembers(receipt ?? {}, context.receipt ?? {}))
      mark(receipt?.messageId, context.receipt?.messageId);
    if (unreadId !== context.unreadId) mark(unreadId, context.unreadId);
    if (readTo !== context.readTo) {
      const places = [readTo, context.readTo].map((end) =>
        firstIndexNotBefore(messages, ({ id }) => id <= end),
      );
      for (const message of messages.slice(Math.min(...places), Math.max(...places)))
        mark(branchRootOf(message));
    }
    for (const messageId of differingKeys(pins, context.pins, areSameItems)) mark(messageId);
    mark(...differingKeys(noticeFolds, context.noticeFolds, haveSameMembers));
    for (const callId of differingKeys(folds, context.folds, haveSameMembers))
      markAll(index.linesOfCall(callId));
  }
}

function differingKeys<Value>(
  a: ReadonlyMap<string, Value>,
  b: ReadonlyMap<string, Value>,
  areEqual: (a: Value, b: Value) => boolean,
): string[] {
  if (a === b) return [];
  return [...a.keys(), ...b.keys()].filter((key) => {
    const [inA, inB] = [a.get(key), b.get(key)];
    return inA === undefined || inB === undefined || !areEqual(inA, inB);
  });
}
