import type { CachedConversation } from "@/renderer/chat/cache/chat-cache";
import type { Message, MessagePage } from "@/renderer/chat/model/message";
import type { Changes } from "@/renderer/chat/store/changes";
import { createFreshRead, type FreshRead } from "@/renderer/chat/store/fresh-read";
import { type MessageRun, replaceStretch } from "./message-run";
import { PAGE_SIZE, type Pager, startOf } from "./pager";

/** `restored`: the messages are the cache's, and no read has succeeded yet. */
export type ConversationStatus = "loading" | "restored" | "live" | "error";

/** The run of messages that ends at the present, and how far it can be trusted. */
export type Timeline = Readonly<{
  status(): ConversationStatus;
  /** Whether it was read since the stream last connected, so that events have kept it whole. */
  isFresh(): boolean;
  untilFresh(): Promise<void>;
  /** The same, or a read is under way that will make it so. */
  isFreshOrAboutToBe(): boolean;
  historyRevision(): number | undefined;
  /** How often events may have been missed. */
  interruptions(): number;
  newest: FreshRead;
  /** An earlier read has failed, and another is about to begin. */
  forgive(): void;
  /** For the person, who sees that it is under way. */
  refresh(): Promise<void>;
  restore(cached: CachedConversation): void;
  /** For a thread that is still being created, and so has nothing to read. */
  assumeEmpty(): void;
  /** The service rewrote the history: a restored one goes at once, a live one when the next page replaces it. */
  distrust(): void;
  markStale(): void;
  /** Keeps only the newest page. */
  trim(): void;
}>;

type Needs = Readonly<{
  threadId: string;
  run: MessageRun;
  pager: Pager;
  changes: Changes;
  /** A page of another history revision took the place of all that was loaded. */
  onRewritten(): void;
  /** More has come than a page holds, and these messages were loaded before that. */
  onGap(left: readonly Message[], olderBeforeId: string | undefined): void;
  mayBeErased(message: Message): boolean;
  recheckHistory(): Promise<void>;
}>;

export function createTimeline({
  threadId,
  run,
  pager,
  changes,
  onRewritten,
  onGap,
  mayBeErased,
  recheckHistory,
}: Needs): Timeline {
  let status: ConversationStatus = "loading";
  let historyRevision: number | undefined;
  let interruptions = 0;
  let interruptionsAtRead: number | undefined;
  let interruptionsAtAttempt: number | undefined;
  const isFresh = () => interruptionsAtRead === interruptions;
  const waiting: (() => void)[] = [];
  const newest = createFreshRead(readNewest);

  return {
    status: () => status,
    isFresh,
    untilFresh: async () => {
      if (!isFresh()) await new Promise<void>((resolve) => waiting.push(resolve));
    },
    isFreshOrAboutToBe: () =>
      isFresh() || (newest.running() !== undefined && interruptionsAtAttempt === interruptions),
    historyRevision: () => historyRevision,
    interruptions: () => interruptions,
    newest,
    forgive,
    refresh() {
      forgive();
      return newest.run();
    },
    restore({ messages, olderBeforeId, historyRevision: revision }) {
      if (status !== "loading" && status !== "error") return;
      historyRevision = revision;
      run.olderBeforeId = olderBeforeId;
      run.retain(({ id }) => run.covers(id));
      for (const message of messages) run.merge(message);
      setStatus("restored");
    },
    assumeEmpty() {
      status = "live";
    },
    distrust() {
      interruptions++;
      if (status !== "restored") return;
      historyRevision = undefined;
      run.olderBeforeId = undefined;
      run.retain(() => false);
      setStatus("loading");
    },
    markStale() {
      interruptions++;
    },
    trim() {
      if (run.confirmed().length <= PAGE_SIZE) return;
      run.olderBeforeId = run.confirmed().at(-PAGE_SIZE)?.id;
      run.retain(({ id }) => run.covers(id));
    },
  };

  function forgive(): void {
    if (status === "error") setStatus("loading");
  }

  async function readNewest(): Promise<void> {
    const wasFresh = isFresh();
    interruptionsAtAttempt = interruptions;
    try {
      const before = await pager.read({ limit: PAGE_SIZE }, (page, messages) => {
        interruptionsAtRead = interruptionsAtAttempt;
        takeNewest(page, messages);
        if (isFresh()) for (const resolve of waiting.splice(0)) resolve();
        return page.olderBeforeId;
      });
      if (!wasFresh) await recheck(before);
    } catch (error) {
      if (status === "loading") setStatus("error");
      throw error;
    }
  }

  function takeNewest(page: MessagePage, messages: readonly Message[]): void {
    const { lastReadMessageId: mark = "", historyRevision: revision = historyRevision ?? 0 } = page;
    const isRewritten = status === "live" && revision !== historyRevision;
    const isSameHistory = status !== "loading" && revision === historyRevision;
    const from = startOf(page) ?? "";
    const isHeld = run.get(from) !== undefined;
    const left = run.confirmed().filter(({ id }) => id < from);
    const leftFrom = run.olderBeforeId;
    // What somebody has read further on elsewhere doesn't hold them back.
    const hasGap = isSameHistory && !isHeld && mark < from;
    // The page can be from before the latest events.
    const end = page.messages.at(-1)?.id ?? "";
    const isLater = (message: Message) => message.id > end && !mayBeErased(message);
    const later = isSameHistory ? run.confirmed().filter(isLater) : [];
    if (status !== "live" || isRewritten || !isHeld) run.olderBeforeId = page.olderBeforeId;
    replaceStretch(run, [...messages, ...later], from);
    historyRevision = revision;
    setStatus("live");
    if (isRewritten) onRewritten();
    if (hasGap) onGap(left, leftFrom);
  }

  async function recheck(before: string | undefined): Promise<void> {
    try {
      // First, since paging may join the view to this run at any moment.
      await recheckHistory();
      await pager.recheck(run, before);
    } catch (error) {
      interruptionsAtRead = undefined;
      throw error;
    }
  }

  function setStatus(next: ConversationStatus): void {
    status = next;
    changes.touchThread(threadId);
  }
}
