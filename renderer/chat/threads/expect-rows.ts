import { isInProgress, isInternalMessage, type Message } from "@/renderer/chat/model/message";
import { createNoveltyCheck } from "@/renderer/chat/store/novelty-check";
import { createTimers } from "@/renderer/chat/store/timers";
import type { ThreadRows } from "./thread-rows";

type Needs = Readonly<{
  rows: Pick<ThreadRows, "confirmed">;
  readRow(threadId: string): unknown;
  /** The read of the whole list that is under way. */
  listRead(): Promise<void> | undefined;
  signal: AbortSignal;
}>;

/** The event of a thread's row that belongs to a message's is taken for lost when it hasn't come by then. */
const STRAGGLER_MS = 2_000;
const REMEMBERED_MESSAGES = 256;

/**
 * Takes each message that arrives. The list, the badge and notifications hear of it by its thread's row, and only the
 * service knows what a row says of it, so one that doesn't follow the message is read.
 */
export function createRowExpectation({ rows, readRow, listRead, signal }: Needs): (message: Message) => void {
  const timers = createTimers(signal);
  /** For each thread, in the order in which they came, which needn't be that in which they were written. */
  const awaited = new Map<string, Message[]>();
  const isNew = createNoveltyCheck(REMEMBERED_MESSAGES);

  return (message) => {
    const { id, threadId, editedAt, deletedAt } = message;
    // Each reaction brings its message again, and some the row never takes.
    if (isAwaited(message) && isNew(`${threadId} ${id}`, Number(deletedAt ?? editedAt ?? 0))) expect(message);
  };

  function expect(message: Message): void {
    const { threadId } = message;
    if (!isAwaited(message)) return;
    awaited.set(threadId, [...(awaited.get(threadId) ?? []), message]);
    if (timers.has(threadId)) return;
    timers.restart(threadId, STRAGGLER_MS, async () => {
      await Promise.allSettled([listRead()]);
      const [first, ...later] = awaited.get(threadId) ?? [];
      awaited.delete(threadId);
      if (first && isAwaited(first)) readRow(threadId);
      else later.forEach(expect);
    });
  }

  function isAwaited(message: Message): boolean {
    const { threadId, id, role, editedAt, deletedAt } = message;
    // A notice needn't be in the row.
    if (role === "system" || isInProgress(message) || isInternalMessage(message)) return false;
    const row = rows.confirmed(threadId);
    if (!row) return !deletedAt;
    const { lastMessageId = "", updatedAt } = row;
    if (deletedAt) return id === lastMessageId || deletedAt > updatedAt;
    return id > lastMessageId || (id === lastMessageId && editedAt !== undefined && editedAt > updatedAt);
  }
}
