import type { ThreadsApi } from "@/renderer/chat/api/threads-api";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import { logSetback } from "@/renderer/chat/store/log";
import { createTimers } from "@/renderer/chat/store/timers";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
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
  /** Reads a thread that the list doesn't have, and takes it away if the service refuses it, too. */
  inquire(threadId: string): Promise<void>;
  /** Reads a thread whose row may be behind. A refusal may be a moment's, so the list has to miss the thread as well. */
  reread(threadId: string): Promise<void>;
  /**
   * The same a little later, for one that may be gone. A late event or answer can bring back a thread that is, and nothing
   * else would take it away again. Where one went without a word, others may have.
   */
  doubt(threadId: string): void;
}>;

type Needs = Readonly<{
  api: ThreadsApi;
  receivedInvitations(signal: AbortSignal): Promise<readonly ThreadInvitation[]>;
  rows: ThreadRows;
  busy: BusyThreads;
  forgetWriting(threadId: string): void;
  readList(): Promise<void>;
  reach: ServiceReach;
  viewerId: string;
  signal: AbortSignal;
}>;

/** A thread that was created a moment ago may not have reached every part of the service. */
const DOUBT_AFTER_MS = 2_000;
const INQUIRIES_AT_ONCE = 4;

export function createDepartures(needs: Needs): Departures {
  const { api, receivedInvitations, rows, busy, forgetWriting, readList, reach, viewerId, signal } = needs;
  const doubts = createTimers(signal);
  const limited = createLimiter(INQUIRIES_AT_ONCE);
  /** Each tells whether the thread seems to be gone. */
  const inquiries = new Map<string, Promise<boolean>>();
  const underWay = new Map<string, { isRemoved: boolean }>();

  return {
    leave: (threadId, after) => depart(threadId, () => api.leave(threadId), after),
    delete: (threadId) => depart(threadId, () => api.delete(threadId), forgetWriting),
    noteRemoved(threadId) {
      const departure = underWay.get(threadId);
      if (departure) departure.isRemoved = true;
      else rows.remove(threadId);
    },
    async inquire(threadId) {
      if (await seemsGone(threadId)) rows.remove(threadId);
    },
    reread,
    doubt: (threadId) =>
      doubts.restart(threadId, DOUBT_AFTER_MS, () => rows.confirmed(threadId) && reread(threadId)),
  };

  async function reread(threadId: string): Promise<void> {
    if ((await seemsGone(threadId)) && rows.confirmed(threadId)) await readList();
  }

  function seemsGone(threadId: string): Promise<boolean> {
    const inquiry = inquiries.get(threadId) ?? ask(threadId).finally(() => inquiries.delete(threadId));
    inquiries.set(threadId, inquiry);
    return inquiry;
  }

  async function ask(threadId: string): Promise<boolean> {
    let held: Thread | undefined;
    const read = () => {
      held = rows.confirmed(threadId);
      return ownThread(threadId);
    };
    try {
      const thread = await readUntilAnswered(() => limited(read, signal), { reach, signal });
      if (thread) rows.put(thread);
      if (thread) return false;
      // Whatever came meanwhile may be newer than the answer, or a straggler.
      return rows.confirmed(threadId) === held || (await ask(threadId));
    } catch (error) {
      logSetback("Could not ask after a chat", error);
      return false;
    }
  }

  /** Nothing where the viewer isn't in it. */
  async function ownThread(threadId: string): Promise<Thread | undefined> {
    const thread = await orNone(api.thread(threadId, signal));
    return thread && !(await isOutside(thread)) ? thread : undefined;
  }

  async function orNone<Answer>(answer: Promise<Answer>): Promise<Answer | undefined> {
    try {
      return await answer;
    } catch (error) {
      if (hasStatus(error, 403, 404, 410)) return undefined;
      throw error;
    }
  }

  /** A workspace's public chat answers to those who have left it, too, and any chat to those whom it invites. */
  async function isOutside(thread: Thread): Promise<boolean> {
    // Of a large group's people, an answer needn't name all.
    const mayName = ({ participantIds: ids }: Thread) => ids.length === 0 || ids.includes(viewerId);
    const held = rows.confirmed(thread.id);
    if (mayName(thread) || thread.isPending) return false;
    if (!held || (thread.isWorkspaceVisible && mayName(held))) return true;
    const invitations = (await orNone(receivedInvitations(signal))) ?? [];
    return invitations.some(({ threadId, status }) => threadId === thread.id && status === "pending");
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
