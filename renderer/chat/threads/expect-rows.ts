import { isInProgress, isInternalMessage, type Message } from "@/renderer/chat/model/message";
import { createNoveltyCheck } from "@/renderer/chat/store/novelty-check";
import { createTimers, STRAGGLER_MS } from "@/renderer/chat/store/timers";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";
import type { ThreadRows } from "./thread-rows";

type Needs = Readonly<{
  rows: Pick<ThreadRows, "confirmed">;
  readRow(threadId: string): unknown;
  /** The read of the whole list that is under way. */
  listRead(): Promise<void> | undefined;
  signal: AbortSignal;
}>;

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
  /** The answers that were seen to begin and, once they have ended, the time of their thread's row just then. */
  const ends = new Map<string, Date | undefined>();

  return (message) => {
    const { id, threadId, editedAt, deletedAt } = message;
    if (isInProgress(message)) ends.set(id, ends.get(id));
    else if (ends.has(id)) ends.set(id, ends.get(id) ?? rows.confirmed(threadId)?.updatedAt);
    dropOldest(ends, REMEMBERED_MESSAGES);
    // Each reaction brings its message again, and some the row never takes.
    if (isAwaited(message) && isNew(`${threadId} ${id}`, deletedAt ? "deleted" : Number(editedAt ?? 0)))
      expect(message);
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
    const isLast = id === lastMessageId;
    if (deletedAt) {
      // What is unknown may be later than the row, and a row of the same moment needn't know of it.
      const lead = (deletedAt.getTime() || Infinity) - updatedAt.getTime();
      return lead > 0 || (lead === 0 && isLast);
    }
    if (isLast) return editedAt !== undefined && editedAt > updatedAt;
    // An answer can end after newer messages have come, and count as unread all the same.
    return id > lastMessageId || (ends.get(id) ?? 0) >= updatedAt;
  }
}
