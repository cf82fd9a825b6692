import { isInProgress, isInternalMessage, type Message } from "@/renderer/chat/model/message";
import { createTimers } from "@/renderer/chat/store/timers";
import type { ThreadRows } from "./thread-rows";

type Needs = Readonly<{
  rows: Pick<ThreadRows, "confirmed">;
  readRow(threadId: string): unknown;
  signal: AbortSignal;
}>;

/** The event of a thread's row that belongs to a message's is taken for lost when it hasn't come by then. */
const STRAGGLER_MS = 2_000;

/**
 * Takes each message that arrives. The list, the badge and notifications hear of it by its thread's row, and only the
 * service knows what a row says of it, so one that doesn't follow the message is read.
 */
export function createRowExpectation({ rows, readRow, signal }: Needs): (message: Message) => void {
  const timers = createTimers(signal);
  const latest = new Map<string, Message>();
  return expect;

  function expect(message: Message): void {
    const { threadId } = message;
    if (!isAwaited(message)) return;
    latest.set(threadId, message);
    if (timers.has(threadId)) return;
    timers.restart(threadId, STRAGGLER_MS, () => {
      if (isAwaited(message)) readRow(threadId);
      else expect(latest.get(threadId) ?? message);
    });
  }

  function isAwaited(message: Message): boolean {
    const { threadId, id, role, editedAt, deletedAt } = message;
    // A notice needn't be in the row.
    if (role === "system" || isInProgress(message) || isInternalMessage(message)) return false;
    const row = rows.confirmed(threadId);
    if (!row) return !deletedAt;
    const { lastMessageId = "", updatedAt } = row;
    if (deletedAt) return deletedAt > updatedAt;
    return id > lastMessageId || (id === lastMessageId && editedAt !== undefined && editedAt > updatedAt);
  }
}
