import type { ThreadsApi } from "@/renderer/chat/api/threads-api";
import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import type { Thread } from "@/renderer/chat/model/thread";
import type { Changes } from "@/renderer/chat/store/changes";
import { createLatestSaver } from "@/renderer/chat/store/latest-saver";
import { logSetback } from "@/renderer/chat/store/log";
import { newestId } from "@/renderer/chat/store/ordering";
import type { Edit } from "@/renderer/chat/store/proposals";
import { createTimers } from "@/renderer/chat/store/timers";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isLastingRefusal, spreadBackOffMs } from "@/renderer/platform/api/retries";
import { holdQuit } from "@/renderer/platform/api/settle-change";
import { createLimiter } from "@/renderer/platform/host/limiter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { BusyThreads } from "./busy-threads";
import { confirmWhenDone, type Proposal, type ThreadRows } from "./thread-rows";

/** The viewer's read marks. They show at once and only move forward. */
export type ReadMarks = Readonly<{
  /**
   * Some message came into view. The mark stands even if it can't be sent yet. False when it moves nothing. Without
   * `hasNews`, as for a mere notice, a thread that was marked unread stays so.
   */
  markSeen(threadId: string, messageId: string, hasNews: boolean): boolean;
  /**
   * Up to the last message. Reverts and rejects on failure, as the next two do. With a message, which the person has read
   * in its notification, the mark stands as above. Whoever waits to be accepted isn't to learn of either.
   */
  markRead(threadId: string, messageId?: string): Promise<void>;
  markUnread(threadId: string): Promise<void>;
  /**
   * Leaves out archived threads and those that wait to be accepted. Gives those that were unread, of which some may still
   * be: it rejects only if none could be marked.
   */
  markAllRead(isMeant?: (thread: Thread) => boolean): Promise<readonly Thread[]>;
  /**
   * The person opened the conversation. Until then, or a newer message, one that they marked unread stays so, however
   * often its messages come into view.
   */
  reopen(threadId: string): void;
  /** Also sends what waits for its turn. */
  repeatFailed(): void;
}>;

type Needs = Readonly<{
  api: ThreadsApi;
  rows: ThreadRows;
  busy: BusyThreads;
  changes: Changes;
  /** Nothing when the thread's messages aren't loaded. */
  countUnreadAfter(threadId: string, mark: string): number | undefined;
  /** The last that is loaded, whether it shows or not. */
  newestMessageId(threadId: string): string | undefined;
  /** Reads a thread whose row may be behind. */
  reread(threadId: string): Promise<void>;
  connection: Observable<ConnectionStatus>;
  signal: AbortSignal;
}>;

/** Of those that the person makes in the list, perhaps for hundreds of threads. */
const MARKS_AT_ONCE = 4;
/** Whoever scrolls sees many messages in a second, and each mark is told to all members. */
const REST_MS = 500;

export function createReadMarks(needs: Needs): ReadMarks {
  const { api, rows, busy, changes, countUnreadAfter, newestMessageId, reread, connection, signal } = needs;
  /** What was seen, and isn't known to the service yet. */
  const seen = new Map<string, Readonly<{ messageId: string; proposal: Proposal }>>();
  /** The threads that the person marked unread, be it elsewhere, and whether they have opened them since. */
  const markedUnread = new Map<string, "left" | "opened">();
  const saver = createLatestSaver(save);
  const limited = createLimiter(MARKS_AT_ONCE);
  /** Until a thread's mark may be sent again, after another or a failure. */
  const pauses = createTimers(signal);

  for (const row of rows.allConfirmed())
    if (row.unreadCount > 0 && isReadToEnd(row)) markedUnread.set(row.id, "left");
  rows.changed.subscribe(followRow);

  const marks: ReadMarks = {
    markSeen(threadId, messageId, hasNews) {
      const earlier = seen.get(threadId);
      const mark = nextMark(threadId, messageId, hasNews);
      if (!mark || (earlier && mark <= earlier.messageId)) return false;
      changes.batch(() => {
        seen.set(threadId, { messageId: mark, proposal: rows.propose(threadId, readUpTo(mark)) });
        earlier?.proposal.withdraw();
      });
      if (!pauses.has(threadId)) sendSeen(threadId);
      return true;
    },
    async markRead(threadId, messageId) {
      if (messageId === undefined) return busy.inTurn(threadId, () => markAllOf(threadId));
      if (rows.shown(threadId)?.isPending) return;
      marks.reopen(threadId);
      marks.markSeen(threadId, messageId, false);
    },
    markUnread: (threadId) =>
      busy.inTurn(threadId, async () => {
        if (!rows.shown(threadId)) return;
        markedUnread.delete(threadId);
        const proposal = rows.propose(threadId, (row) => ({ ...row, unreadCount: row.unreadCount || 1 }));
        await confirmWhenDone([proposal], changes, async () => {
          // A mark that reached the service later would undo this.
          const mark = seen.get(threadId);
          if (mark) await sendFirmly(threadId, mark.messageId);
          await saver.idle(threadId);
          markedUnread.set(threadId, "left");
          await limited(() => api.markUnread(threadId), signal);
        });
      }),
    async markAllRead(isMeant = () => true) {
      const isUnread = (row: Thread | undefined) => row !== undefined && row.unreadCount > 0;
      const meant = rows
        .listed()
        .filter((row) => isUnread(row) && !row.isArchived && !row.isPending && isMeant(row));
      const unread = rows.allConfirmed().filter(({ id }) => isUnread(rows.shown(id)));
      // The one request for all reaches every chat of the account, also with what hasn't been heard of here yet.
      if (meant.length < unread.length || connection.getSnapshot() !== "live") {
        const markings = changes.batch(() => meant.map(({ id }) => marks.markRead(id)));
        const ends = await Promise.allSettled(markings);
        // One that refuses, as when the viewer isn't in it any more, doesn't keep the others from being read.
        const failed = ends.find((end) => end.status === "rejected" && !isRefused(end.reason));
        if (failed?.status === "rejected") {
          if (!ends.some(({ status }) => status === "fulfilled")) throw failed.reason;
          logSetback("Could not mark every chat as read", failed.reason);
        }
        return meant;
      }
      const proposals = changes.batch(() =>
        meant.map(({ id, lastMessageId, lastReadMessageId }) => {
          const read = readUpTo(newestId(lastMessageId, lastReadMessageId));
          // The mark itself stays where it was if the service had nothing unread, such as after a deletion.
          return rows.propose(id, read, (row) => ({ ...row, unreadCount: read(row).unreadCount }));
        }),
      );
      await confirmWhenDone(proposals, changes, () => holdQuit(api.markAllRead()));
      return meant;
    },
    reopen(threadId) {
      const row = rows.shown(threadId);
      if (row?.unreadCount && (markedUnread.has(threadId) || isReadToEnd(row)))
        markedUnread.set(threadId, "opened");
      // What shows as read may only have been seen, and still has to reach the service.
      else if (!seen.has(threadId)) markedUnread.delete(threadId);
    },
    repeatFailed() {
      for (const threadId of seen.keys()) sendSeen(threadId);
    },
  };
  return marks;

  /** Once the next notice is here, nothing tells whether that is what is unread. */
  function followRow(threadId: string): void {
    const row = rows.shown(threadId);
    if (!row?.unreadCount) {
      if (markedUnread.get(threadId) === "left") markedUnread.delete(threadId);
    } else if (isReadToEnd(row) && (row.lastReadMessageId ?? "") >= (newestMessageId(threadId) ?? ""))
      markedUnread.set(threadId, markedUnread.get(threadId) ?? "left");
  }

  async function markAllOf(threadId: string): Promise<void> {
    const { unreadCount, lastMessageId, lastReadMessageId, isPending } = rows.shown(threadId) ?? {};
    const mark = lastMessageId && newestId(lastMessageId, lastReadMessageId);
    if (!unreadCount || !mark || isPending) return;
    const proposal = rows.propose(threadId, readUpTo(mark));
    try {
      await limited(() => sendFirmly(threadId, mark), signal);
    } catch (error) {
      if (!isRefused(error)) throw error;
      // The thread has gone unheard, or its last message has.
      await reread(threadId);
      if (rows.confirmed(threadId)?.lastMessageId === lastMessageId) throw error;
      await changes.batch(() => {
        proposal.withdraw();
        return markAllOf(threadId);
      });
    } finally {
      proposal.withdraw();
    }
  }

  function nextMark(threadId: string, seenId: string, hasNews: boolean): string | undefined {
    const { unreadCount = 0, lastMessageId = "" } = rows.shown(threadId) ?? {};
    const mark = unreadCount > 0 && !hasNews ? markedUnread.get(threadId) : undefined;
    // The shown mark may be one of the list's, which is taken back if it fails.
    const known = rows.confirmed(threadId)?.lastReadMessageId ?? "";
    if (seenId > known) return mark === "left" ? undefined : seenId;
    return mark === "opened" && seenId >= lastMessageId ? known : undefined;
  }

  function readUpTo(mark: string | undefined): Edit<Thread> {
    const id = mark ?? "";
    return (row) => {
      if (id < (row.lastReadMessageId ?? "")) return row;
      return {
        ...row,
        lastReadMessageId: mark,
        unreadCount: Math.min(row.unreadCount, countAfter(id, row)),
      };
    };
  }

  function countAfter(mark: string, { id, lastMessageId = "" }: Thread): number {
    if (mark >= lastMessageId) return 0;
    const loaded = countUnreadAfter(id, mark) ?? Infinity;
    // A row can come ahead of its message.
    return lastMessageId > (newestMessageId(id) ?? "") ? loaded + 1 : loaded;
  }

  /** Sends the mark until it has succeeded or failed itself, or another has made it needless. */
  async function sendFirmly(threadId: string, messageId: string): Promise<void> {
    while (!(await saver.offer(threadId, messageId))) {
      await saver.idle(threadId);
      if (messageId < (rows.confirmed(threadId)?.lastReadMessageId ?? "")) return;
    }
  }

  async function sendSeen(threadId: string, failures = 0): Promise<void> {
    pauses.cancel(threadId);
    const messageId = seen.get(threadId)?.messageId;
    if (messageId === undefined) return;
    const known = rows.confirmed(threadId)?.lastReadMessageId ?? "";
    // Another device has read as far, and may have marked the thread unread since.
    if (messageId <= known && markedUnread.get(threadId) !== "opened") return forgetSeen(threadId, messageId);
    const retryLater = (error?: unknown) =>
      pauses.restart(threadId, spreadBackOffMs(failures + 1, error), () => sendSeen(threadId, failures + 1));
    try {
      // The mark that took its place may be one that is given up when it fails.
      if (await saver.offer(threadId, messageId)) pauses.restart(threadId, REST_MS, () => sendSeen(threadId));
      else retryLater();
    } catch (error) {
      if (isRefused(error)) forgetSeen(threadId, messageId);
      if (!isLastingRefusal(error)) retryLater(error);
      if (failures === 0) logSetback("Could not send a read mark", error);
    }
  }

  async function save(threadId: string, messageId: string): Promise<void> {
    const before = rows.confirmed(threadId);
    const answer = await api.markRead(threadId, messageId);
    const row = rows.confirmed(threadId);
    // An event has told of this mark already, and perhaps of a message after it that the answer doesn't count.
    const isOvertaken = row !== before && (row?.lastReadMessageId ?? "") >= (answer?.lastReadMessageId ?? "");
    changes.batch(() => {
      if (!answer?.lastReadMessageId) rows.amend(threadId, readUpTo(messageId));
      else if (answer.updatedAt || !isOvertaken) rows.putReadState(threadId, answer);
      if (answer?.unreadCount) passUnseen(threadId, messageId);
      forgetSeen(threadId, messageId);
    });
  }

  /** Services differ in what they count, and nobody can go to a message that was deleted. */
  function passUnseen(threadId: string, mark: string): void {
    const newestId = newestMessageId(threadId) ?? "";
    if (newestId > mark && countUnreadAfter(threadId, mark) === 0) marks.markSeen(threadId, newestId, false);
  }

  function forgetSeen(threadId: string, upTo: string): void {
    const mark = seen.get(threadId);
    if (!mark || mark.messageId > upTo) return;
    seen.delete(threadId);
    pauses.cancel(threadId);
    markedUnread.delete(threadId);
    mark.proposal.withdraw();
  }
}

const isRefused = (error: unknown) => hasStatus(error, 403, 404, 410);

function isReadToEnd({ lastMessageId = "", lastReadMessageId = "" }: Thread): boolean {
  return lastReadMessageId >= lastMessageId;
}
