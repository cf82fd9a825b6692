import type { ThreadsApi } from "@/renderer/chat/api/threads-api";
import type { Thread } from "@/renderer/chat/model/thread";
import { logSetback } from "@/renderer/chat/store/log";
import { createTimers } from "@/renderer/chat/store/timers";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isLastingRefusal, spreadBackOffMs } from "@/renderer/platform/api/retries";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { createLimiter } from "@/renderer/platform/host/limiter";
import type { BusyThreads } from "./busy-threads";
import type { ThreadRows } from "./thread-rows";

/** The ways in which a thread goes for good. */
export type Departures = Readonly<{
  /** `after` runs while the thread is still listed, so that its screen can move on first. */
  leave(threadId: string, after?: (threadId: string) => unknown): Promise<void>;
  /** Nobody misses what they wrote in a thread that they have deleted themselves. */
  delete(threadId: string): Promise<void>;
  noteRemoved(threadId: string): void;
  /** Reads a thread whose row is missing or behind, and takes it away if it is gone. */
  inquire(threadId: string): Promise<void>;
  /**
   * The same for a row that no list has had. A late event or answer can bring back a thread that is gone, and nothing
   * else would take it away again. Where one went without a word, others may have.
   */
  doubt(threadId: string, onGone: () => void): void;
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
const INQUIRIES_AT_ONCE = 4;

export function createDepartures({ api, rows, busy, forgetWriting, viewerId, signal }: Needs): Departures {
  const retries = createTimers(signal);
  const doubts = createTimers(signal);
  const limited = createLimiter(INQUIRIES_AT_ONCE);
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
    doubt: (threadId, onGone) =>
      doubts.restart(threadId, DOUBT_AFTER_MS, async () => {
        if (!rows.confirmed(threadId)) return;
        await inquire(threadId, 0);
        if (!rows.confirmed(threadId)) onGone();
      }),
  };

  async function inquire(threadId: string, failures: number): Promise<void> {
    retries.cancel(threadId);
    const held = rows.confirmed(threadId);
    try {
      const thread = await limited(() => ownThread(threadId), signal);
      if (thread) rows.put(thread);
      // Whatever came meanwhile may be newer than the answer.
      else if (rows.confirmed(threadId) === held) rows.remove(threadId);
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
      const names = ({ participantIds }: Thread) => participantIds.includes(viewerId);
      const held = rows.confirmed(threadId);
      // Those of a large group needn't all be named.
      return names(thread) || (held && !names(held)) ? thread : undefined;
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
