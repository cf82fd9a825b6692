import type { ThreadsApi } from "@/renderer/chat/api/threads-api";
import type { Thread } from "@/renderer/chat/model/thread";
import { logSetback } from "@/renderer/chat/store/log";
import { createTimers } from "@/renderer/chat/store/timers";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isLastingRefusal, spreadBackOffMs } from "@/renderer/platform/api/retries";
import { settleChange } from "@/renderer/platform/api/settle-change";
import type { BusyThreads } from "./busy-threads";
import type { ThreadRows } from "./thread-rows";

/** The ways in which a thread goes for good. */
export type Departures = Readonly<{
  /** `after` runs while the thread is still listed, so that its screen can move on first. */
  leave(threadId: string, after?: (threadId: string) => unknown): Promise<void>;
  /** Nobody misses what they wrote in a thread that they have deleted themselves. */
  delete(threadId: string): Promise<void>;
  noteRemoved(threadId: string): void;
  /**
   * Asks after a thread that a list didn't have. A list read in pages can miss one, in which the person may have
   * written.
   */
  inquire(threadId: string): Promise<void>;
  /**
   * Asks after a row that no list has had. A late event or answer can bring back a thread that is gone, and nothing else
   * would take it away again.
   */
  doubt(threadId: string, onUnconfirmed: () => void): void;
}>;

type Needs = Readonly<{
  api: ThreadsApi;
  rows: ThreadRows;
  busy: BusyThreads;
  forgetWriting(threadId: string): void;
  viewerId: string;
  signal: AbortSignal;
}>;

/** A thread that was created a moment ago may not have reached every part of the service. */
const DOUBT_AFTER_MS = 2_000;

export function createDepartures({ api, rows, busy, forgetWriting, viewerId, signal }: Needs): Departures {
  const retries = createTimers(signal);
  const doubts = createTimers(signal);
  const underWay = new Map<string, { isRemoved: boolean }>();

  return {
    leave: (threadId, after) => depart(threadId, () => api.leave(threadId), after),
    delete: (threadId) => depart(threadId, () => api.delete(threadId), forgetWriting),
    noteRemoved(threadId) {
      const departure = underWay.get(threadId);
      if (departure) departure.isRemoved = true;
      else rows.remove(threadId);
    },
    inquire: (threadId) => inquire(threadId, 0),
    doubt: (threadId, onUnconfirmed) =>
      doubts.restart(
        threadId,
        DOUBT_AFTER_MS,
        () => rows.confirmed(threadId) && api.thread(threadId).catch(onUnconfirmed),
      ),
  };

  async function inquire(threadId: string, failures: number): Promise<void> {
    retries.cancel(threadId);
    try {
      const thread = await ownThread(threadId);
      if (thread) rows.put(thread);
      else if (!rows.confirmed(threadId)) rows.remove(threadId);
    } catch (error) {
      if (failures === 0) logSetback("Could not ask after a chat", error);
      if (!isLastingRefusal(error))
        retries.restart(threadId, spreadBackOffMs(failures + 1, error), () =>
          inquire(threadId, failures + 1),
        );
    }
  }

  /** Nothing where the viewer isn't in it. A workspace's public chat answers to those who have left it, too. */
  async function ownThread(threadId: string): Promise<Thread | undefined> {
    try {
      const thread = await api.thread(threadId, signal);
      return thread.participantIds.includes(viewerId) ? thread : undefined;
    } catch (error) {
      if (hasStatus(error, 403, 404, 410)) return undefined;
      throw error;
    }
  }

  function depart(threadId: string, request: () => Promise<unknown>, after?: (threadId: string) => unknown) {
    const departure = underWay.get(threadId) ?? { isRemoved: false };
    underWay.set(threadId, departure);
    return busy.during([threadId], async () => {
      try {
        const hasGone = async () => departure.isRemoved || !(await ownThread(threadId)) || undefined;
        departure.isRemoved = await settleChange(() => request().then(() => true), hasGone, signal);
        await after?.(threadId);
      } finally {
        underWay.delete(threadId);
        if (departure.isRemoved) rows.remove(threadId);
      }
    });
  }
}
