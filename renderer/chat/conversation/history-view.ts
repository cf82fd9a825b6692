import type { Message } from "@/renderer/chat/model/message";
import { type Changes, whileUnchanged } from "@/renderer/chat/store/changes";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import {
  isLastingRefusal,
  type ServiceReach,
  spreadBackOffMs,
  untilWorthATry,
} from "@/renderer/platform/api/retries";
import { delay } from "@/renderer/platform/async/abort";
import { type MessageRun, replaceStretch } from "./message-run";
import { PAGE_SIZE, type Pager, startOf } from "./pager";
import type { Timeline } from "./timeline";

export type HistorySnapshot = Readonly<
  | { status: "opening" | "failed"; targetId: string }
  | {
      status: "open";
      targetId: string;
      messages: readonly Message[];
      hasOlder: boolean;
      isLoadingOlder: boolean;
      newer: NewerState;
    }
>;

type NewerState = Readonly<{ status: "idle" | "loading" | "failed" }>;

/** A second run of messages around an old one, shown in place of the newest until paging joins the two. */
export type HistoryView = Readonly<{
  snapshot(): HistorySnapshot | undefined;
  /** Present while the view is open. */
  run(): MessageRun | undefined;
  /** False when the thread has no such message, or it was deleted. What can't be read just now is tried until it can. */
  openAt(messageId: string): Promise<boolean>;
  /**
   * Shows the messages from the viewer's mark on, where something is unread and the newest don't reach back to it. False
   * when that beginning can't be found.
   */
  openUnread(unread: FarUnread): Promise<boolean>;
  close(): void;
  /** Goes on showing what was loaded, though the newest messages don't join on to it any more. */
  keep(left: readonly Message[], olderBeforeId: string | undefined): void;
  loadNewer(): Promise<void>;
  /** After the newest messages were read: the view joins them, or is read again from its end backwards if it's outdated. */
  recheck(): Promise<void>;
}>;

type FarUnread = Readonly<{
  /** The last message before them, or nothing while it isn't known. */
  readTo(): string;
  count(): number;
  /** Whether the person still waits for it, though it may take long. */
  isWanted(): boolean;
  /** They lie too far back to be loaded, so whatever was known of their beginning is outdated. */
  onFar(): void;
}>;

type Needs = Readonly<{
  threadId: string;
  latest: MessageRun;
  timeline: Timeline;
  pager: Pager;
  era(): string;
  /** Settles once the stored messages are there, if there are any. */
  untilRestored(): Promise<void>;
  createRun(): MessageRun;
  changes: Changes;
  reach: ServiceReach;
  signal: AbortSignal;
}>;

type OpenView = {
  status: "open";
  targetId: string;
  run: MessageRun;
  /** In which it was last read as a whole. */
  era?: string;
  newer: NewerState;
  newerRead?: Promise<void>;
};
type View = OpenView | Readonly<{ status: "opening" | "failed"; targetId: string }>;

const ON_EACH_SIDE = 25;
/** So many are loaded from the newest backwards where the service doesn't know the message at which they begin. */
const MOST_PAGED_UNREAD = 4 * PAGE_SIZE;
/** Stored messages end long before the newest, and show when these take longer. */
const HIDES_STORED_MS = 1_000;

export function createHistoryView({
  threadId,
  latest,
  timeline,
  pager,
  era,
  untilRestored,
  createRun,
  changes,
  reach,
  signal,
}: Needs): HistoryView {
  let view: View | undefined;
  /** Rises with every wish to be somewhere else, which ends the interest in the reads before it. */
  let wishes = 0;

  return {
    snapshot: whileUnchanged(() => view && describe(view)),
    run: () => (view?.status === "open" ? view.run : undefined),
    async openAt(targetId) {
      const wish = ++wishes;
      const isSettled = () => wish !== wishes || isIn(latest, targetId);
      const inView = () => (view?.status === "open" && isIn(view.run, targetId) ? view : undefined);
      const wasLive = timeline.status() === "live";
      const newest = Promise.allSettled([timeline.newest.running()]);
      // The newest messages, which may be there from an earlier run, aren't what the person wants to see.
      if (!view && !latest.get(targetId)) show({ status: "opening", targetId });
      await untilRestored();
      if (!isSettled() && !inView()) {
        // Its own page is read beside the newest, and either can be the first to have it.
        const around = openAround(targetId, isSettled);
        await Promise.race([around, newest.then(() => (isSettled() ? undefined : around))]);
      }
      if (!wasLive) await newest;
      if (wish !== wishes) return true;
      const open = inView();
      if (isIn(latest, targetId)) close();
      else if (open) show(Object.assign(open, { targetId }));
      else return false;
      return true;
    },
    async openUnread(unread) {
      const wish = ++wishes;
      const isWanted = () => wish === wishes && unread.isWanted();
      const isFar = () => unread.count() > 0 && !latest.covers(unread.readTo());
      const showOpening = () => show({ status: "opening", targetId: unread.readTo() });
      const stopOpening = () => wish === wishes && view?.status === "opening" && show(undefined);
      try {
        if (!timeline.isFresh() && !view && isWanted() && unread.count() >= PAGE_SIZE) {
          showOpening();
          await Promise.race([timeline.untilFresh(), delay(HIDES_STORED_MS, signal)]);
          if (!timeline.isFresh()) stopOpening();
        }
        await timeline.untilFresh();
        if (!isWanted()) return true;
        if (!isFar()) {
          show(undefined);
          return true;
        }
        unread.onFar();
        showOpening();
        const mark = unread.readTo();
        if (mark && (await readFrom(mark, () => !isWanted()))) return true;
        const mayPage = () => Math.max(unread.count(), latest.confirmed().length) <= MOST_PAGED_UNREAD;
        // One that began before the newest messages were read doesn't lead on from these.
        await Promise.allSettled([latest.olderRead]);
        let before: string | undefined;
        while (isWanted() && isFar() && mayPage() && latest.olderBeforeId !== before) {
          before = latest.olderBeforeId;
          await pager.loadOlder(latest);
        }
        return !isWanted() || !isFar();
      } finally {
        stopOpening();
      }
    },
    keep(left, olderBeforeId) {
      const targetId = left.at(-1)?.id;
      if (view || targetId === undefined) return;
      const run = createRun();
      run.olderBeforeId = olderBeforeId;
      run.newerAfterId = targetId;
      for (const message of left) run.merge(message);
      show({ status: "open", targetId, run, newer: { status: "idle" } });
    },
    close,
    async loadNewer() {
      // The view may be about to join them.
      if (timeline.status() !== "live") await Promise.allSettled([timeline.newest.running()]);
      if (view?.status !== "open") return;
      view.newerRead ??= readNewer(view);
      return view.newerRead;
    },
    async recheck() {
      if (view && view.status !== "open" && isIn(latest, view.targetId)) show(undefined);
      if (view?.status !== "open") return;
      const open = view;
      if (open.era !== era()) await readAgain(open);
      if (view === open) closeIfJoined(open.run);
    },
  };

  function close(): void {
    wishes++;
    show(undefined);
  }

  /** Leaves no view open when the thread has no such message. */
  async function openAround(targetId: string, isSettled: () => boolean): Promise<void> {
    show({ status: "opening", targetId });
    for (let failures = 1; !isSettled(); failures += 1) {
      try {
        const isFound = await readAround(targetId, isSettled, isIn);
        if (!isFound) await Promise.allSettled([timeline.newest.running()]);
        return;
      } catch (error) {
        // The newest messages can have what isn't found by itself yet.
        if (isLastingRefusal(error)) await Promise.allSettled([timeline.newest.running()]);
        if (isSettled()) return;
        const isMissing = hasStatus(error, 404);
        // Where these couldn't be read, it is asked for once more.
        if (isMissing && (timeline.isFresh() || failures > 1)) return show(undefined);
        if (!isMissing) {
          show({ status: "failed", targetId });
          if (isLastingRefusal(error)) throw error;
        }
        await untilWorthATry(spreadBackOffMs(failures, error), reach, signal);
      }
    }
  }

  /** False when the service has erased the message. A deleted one still marks a place. */
  async function readFrom(mark: string, isSuperseded: () => boolean): Promise<boolean> {
    try {
      return await readAround(mark, isSuperseded, () => true);
    } catch (error) {
      if (!hasStatus(error, 404)) throw error;
      return false;
    }
  }

  /** False when the page doesn't have what it was read for. */
  function readAround(
    targetId: string,
    isSuperseded: () => boolean,
    accepts: (run: MessageRun, targetId: string) => boolean,
  ): Promise<boolean> {
    return pager.read({ limit: 2 * ON_EACH_SIDE + 1, around: targetId }, (page, messages) => {
      if (isSuperseded()) return true;
      const run = createRun();
      run.olderBeforeId = page.olderBeforeId;
      run.newerAfterId = page.newerAfterId;
      for (const message of messages) run.merge(message);
      const isFound = accepts(run, targetId);
      show(isFound ? { status: "open", targetId, run, era: era(), newer: { status: "idle" } } : undefined);
      if (isFound) closeIfJoined(run);
      return isFound;
    });
  }

  async function readAgain(open: OpenView): Promise<void> {
    const begunIn = era();
    const around = open.run.confirmed().at(-1)?.id;
    try {
      const before = await pager.read({ limit: 2 * ON_EACH_SIDE + 1, around }, (page, messages) => {
        replaceStretch(open.run, messages, startOf(page), page.newerAfterId);
        return page.olderBeforeId;
      });
      await pager.recheck(open.run, before);
      open.era = begunIn;
    } catch (error) {
      if (!hasStatus(error, 404)) throw error;
      if (view === open) show(undefined);
    }
  }

  async function readNewer(open: OpenView): Promise<void> {
    const setNewer = (status: NewerState["status"]) => {
      open.newer = { status };
      changes.touchThread(threadId);
    };
    const after = open.run.newerAfterId ?? open.run.confirmed().at(-1)?.id;
    setNewer("loading");
    try {
      // The view has come as far as it can, and what it would join was never read.
      if (open.run.newerAfterId === undefined) await timeline.newest.run();
      await pager.read({ limit: PAGE_SIZE, after }, (page, messages) => {
        open.newerRead = undefined;
        open.run.newerAfterId = page.newerAfterId;
        for (const message of messages) open.run.merge(message);
        setNewer("idle");
        if (view === open) closeIfJoined(open.run);
      });
    } catch (error) {
      open.newerRead = undefined;
      setNewer("failed");
      throw error;
    }
  }

  function closeIfJoined(run: MessageRun): void {
    if (timeline.status() !== "live") return;
    if (run.newerAfterId !== undefined && !latest.covers(run.newerAfterId)) return;
    if ((run.olderBeforeId ?? "") < (latest.olderBeforeId ?? "")) latest.olderBeforeId = run.olderBeforeId;
    for (const message of run.confirmed()) latest.merge(message);
    show(undefined);
  }

  function show(next: View | undefined): void {
    view = next;
    changes.touchThread(threadId);
  }
}

function isIn(run: MessageRun, messageId: string): boolean {
  const message = run.get(messageId);
  return message !== undefined && !message.deletedAt;
}

function describe(view: View): HistorySnapshot {
  if (view.status !== "open") return view;
  const { status, targetId, run, newer } = view;
  return {
    status,
    targetId,
    messages: run.shown(),
    hasOlder: run.olderBeforeId !== undefined,
    isLoadingOlder: run.olderRead !== undefined,
    newer,
  };
}
