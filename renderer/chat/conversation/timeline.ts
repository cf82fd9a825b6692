import type { CachedConversation } from "@/renderer/chat/cache/chat-cache";
import type { Message, MessagePage } from "@/renderer/chat/model/message";
import type { Changes } from "@/renderer/chat/store/changes";
import { createFreshRead, type FreshRead } from "@/renderer/chat/store/fresh-read";
import { logSetback } from "@/renderer/chat/store/log";
import type { MessageRun } from "./message-run";
import { PAGE_SIZE, type Pager } from "./pager";

/** `restored`: the messages are the cache's, and no read has succeeded yet. */
export type ConversationStatus = "loading" | "restored" | "live" | "error";

/** The run of messages that ends at the present, and how far it can be trusted. */
export type Timeline = Readonly<{
  status(): ConversationStatus;
  /** Whether it was read since the stream last connected, so that events have kept it whole. */
  isFresh(): boolean;
  historyRevision(): number | undefined;
  newest: FreshRead;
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
}>;

/** How far back the loaded messages are checked for edits that an interrupted stream never brought. */
const RECHECKED_PAGES = 10;

export function createTimeline({ threadId, run, pager, changes, onRewritten }: Needs): Timeline {
  let status: ConversationStatus = "loading";
  let historyRevision: number | undefined;
  let interruptions = 0;
  let interruptionsAtRead: number | undefined;
  const isFresh = () => interruptionsAtRead === interruptions;

  return {
    status: () => status,
    isFresh,
    historyRevision: () => historyRevision,
    newest: createFreshRead(readNewest),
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

  async function readNewest(): Promise<void> {
    const wasFresh = isFresh();
    const interruptionsBefore = interruptions;
    if (status === "error") setStatus("loading");
    try {
      const before = await pager.read({ limit: PAGE_SIZE }, (page, messages) => {
        interruptionsAtRead = interruptionsBefore;
        takeNewest(page, messages);
        return page.olderBeforeId;
      });
      if (!wasFresh)
        await recheck(before).catch((error) => logSetback("Could not recheck older messages", error));
    } catch (error) {
      if (status === "loading") setStatus("error");
      throw error;
    }
  }

  function takeNewest(page: MessagePage, messages: readonly Message[]): void {
    const isRewritten = status === "live" && page.historyRevision !== historyRevision;
    const isTrusted = status === "live" && !isRewritten;
    const joinsOn =
      isTrusted && page.olderBeforeId !== undefined && run.get(page.olderBeforeId) !== undefined;
    if (!joinsOn) run.olderBeforeId = page.olderBeforeId;
    const readIds = new Set(messages.map(({ id }) => id));
    run.retain(({ id }) => run.covers(id) && (isTrusted || readIds.has(id)));
    for (const message of messages) run.merge(message);
    historyRevision = page.historyRevision;
    setStatus("live");
    if (isRewritten) onRewritten();
  }

  async function recheck(from: string | undefined): Promise<void> {
    let before = from;
    for (let count = 0; count < RECHECKED_PAGES; count++) {
      if (before === undefined || before <= (run.confirmed()[0]?.id ?? before)) return;
      before = await pager.read({ limit: PAGE_SIZE, before }, (page, messages) => {
        for (const message of messages) run.merge(message);
        return page.olderBeforeId;
      });
    }
  }

  function setStatus(next: ConversationStatus): void {
    status = next;
    changes.touchThread(threadId);
  }
}
