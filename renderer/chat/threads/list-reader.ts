import type { CachedList } from "@/renderer/chat/cache/chat-cache";
import type { Thread, ThreadPage } from "@/renderer/chat/model/thread";
import type { Changes } from "@/renderer/chat/store/changes";
import { createFreshRead } from "@/renderer/chat/store/fresh-read";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { logSetback } from "@/renderer/chat/store/log";
import { createTimers } from "@/renderer/chat/store/timers";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { spreadBackOffMs } from "@/renderer/platform/api/retries";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { ThreadRows } from "./thread-rows";

/** `restored`: there are rows, but the service hasn't given the whole list yet. */
export type ThreadListStatus = "loading" | "restored" | "ready" | "error";

/** Whether a list without threads means that there are none. */
export function isListSettled({ status }: Readonly<{ status: ThreadListStatus }>): boolean {
  return status !== "loading" && status !== "error";
}

export type ListReader = Readonly<{
  status(): ThreadListStatus;
  unreadTotal(): number;
  /** Rejects when the read fails, and repeats it by itself until one succeeds. */
  refresh(): Promise<void>;
  /** The same for callers who can do nothing about a failure. */
  refreshQuietly(): Promise<void>;
  running(): Promise<void> | undefined;
  /** Resolves at once, or after a failure when a further read has succeeded. */
  untilRead(): Promise<void>;
  /** After each read of the whole list. */
  completed: Subscribable;
}>;

type Needs = Readonly<{
  rows: ThreadRows;
  cached: CachedList | undefined;
  readPage(cursor: string | undefined): Promise<ThreadPage>;
  changes: Changes;
  signal: AbortSignal;
}>;

export function createListReader({ rows, cached, readPage, changes, signal }: Needs): ListReader {
  let status: ThreadListStatus = cached ? "restored" : "loading";
  /** What the service counts beyond the rows that are here so far. */
  let unreadElsewhere = cached ? cached.unreadTotal - rows.unreadTotal() : 0;
  let failures = 0;
  const timers = createTimers(signal);
  const completed = createEmitter();
  const { run: refresh, running } = createFreshRead(read);

  return {
    status: () => status,
    unreadTotal: () => Math.max(0, rows.unreadTotal() + unreadElsewhere),
    refresh,
    refreshQuietly,
    running,
    untilRead: () =>
      new Promise((resolve) => {
        if (failures === 0) return resolve();
        const stop = completed.subscribe(() => {
          stop();
          resolve();
        });
      }),
    completed,
  };

  function refreshQuietly(): Promise<void> {
    return refresh().catch((error) => logSetback("Could not read the thread list", error));
  }

  async function read(): Promise<void> {
    timers.cancel("retry");
    try {
      await rows.replaceAll(readAllPages, () => {
        failures = 0;
        set("ready", 0);
        completed.emit();
      });
    } catch (error) {
      signal.throwIfAborted();
      if (status === "loading") set(rows.listed().length > 0 ? "restored" : "error", unreadElsewhere);
      timers.restart("retry", spreadBackOffMs(++failures, error), refreshQuietly);
      throw error;
    }
  }

  async function readAllPages(): Promise<Thread[]> {
    let page = await readPage(undefined);
    if (status !== "ready") set(status, page.unreadTotal - rows.unreadTotal());
    const pages = [withHeldRows(page)];
    const cursors = new Set<string>();
    while (page.nextCursor) {
      if (cursors.has(page.nextCursor)) throw new ApiTransportError("invalid-response");
      cursors.add(page.nextCursor);
      page = await readPage(page.nextCursor);
      pages.push(withHeldRows(page));
    }
    return pages.flat();
  }

  /** Comparing each page as it comes leaves little to the one step that replaces thousands of rows. */
  function withHeldRows({ threads }: ThreadPage): Thread[] {
    return threads.map((thread) => keepUnchanged(rows.confirmed(thread.id), thread));
  }

  function set(nextStatus: ThreadListStatus, nextUnreadElsewhere: number): void {
    if (nextStatus === status && nextUnreadElsewhere === unreadElsewhere) return;
    status = nextStatus;
    unreadElsewhere = nextUnreadElsewhere;
    changes.touchList();
  }
}
