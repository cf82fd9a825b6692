import type { MessagesApi } from "@/renderer/chat/api/messages-api";
import type { CachedConversation, ChatCache } from "@/renderer/chat/cache/chat-cache";
import { isInProgress, type Message, type MessagePage } from "@/renderer/chat/model/message";
import type { Sends } from "@/renderer/chat/outbox/sends";
import type { Turns } from "@/renderer/chat/presence/turns";
import type { Changes } from "@/renderer/chat/store/changes";
import { logSetback } from "@/renderer/chat/store/log";
import { createProposals, type Edit } from "@/renderer/chat/store/proposals";
import { createTimers, STRAGGLER_MS } from "@/renderer/chat/store/timers";
import type { Creations } from "@/renderer/chat/threads/creations";
import type { ThreadRows } from "@/renderer/chat/threads/thread-rows";
import type { ContentEvent } from "@/renderer/chat/wire/stream-events";
import { isLastingRefusal, type ServiceReach, spreadBackOffMs } from "@/renderer/platform/api/retries";
import { createDoubtfulMessages } from "./doubtful-messages";
import { createHistoryView, type HistoryView } from "./history-view";
import { createMessageRun, type MessageRun } from "./message-run";
import { createPager, PAGE_SIZE, type Pager } from "./pager";
import { createReading, type Reading } from "./reading";
import { createReplyStreams } from "./reply-streams";
import { createTimeline, type Timeline } from "./timeline";

/** One thread's messages in memory, and the rules for when they are read again. */
export type LoadedConversation = Readonly<{
  latest: MessageRun;
  timeline: Timeline;
  history: HistoryView;
  reading: Reading;
  find(messageId: string): Message | undefined;
  /** Brings what is unread among the shown messages, from its beginning on. Never rejects. */
  openUnread(isWanted: () => boolean): Promise<void>;
  loadOlder(): Promise<void>;
  /** Shows a change of a message until the returned function withdraws it. */
  propose(messageId: string, edit: Edit<Message>): () => void;
  receive(message: Message): void;
  receiveContent(event: ContentEvent): void;
  /** Shows what the cache has and reads the newest page. False when that is done, under way or impossible. */
  open(): boolean;
  /** Reads the newest page. Never rejects, and tries again while somebody is looking. */
  catchUp(): Promise<void>;
  /** The same, unless the stream has kept it up to date since the last read. */
  freshen(): Promise<void>;
  followRow(): void;
  followTurn(): void;
  /** Its first observer came. */
  enter(): void;
  /** Its last observer went. */
  leave(): void;
}>;

export type LoadingNeeds = Readonly<{
  messagesApi: MessagesApi;
  rows: ThreadRows;
  creations: Creations;
  sends: Sends;
  turns: Turns;
  cache: ChatCache;
  changes: Changes;
  viewerId: string;
  reach: ServiceReach;
}>;

const MOST_UNOBSERVED_MESSAGES = 10 * PAGE_SIZE;

export function loadConversation(
  threadId: string,
  needs: LoadingNeeds,
  signal: AbortSignal,
): LoadedConversation {
  const { messagesApi, rows, creations, sends, turns, cache, changes, viewerId, reach } = needs;
  const timers = createTimers(signal);
  const proposals = createProposals<Message>((messageId) => {
    for (const run of runs()) run.reshow(messageId);
    changes.touchThread(threadId);
  });
  const latest = createMessageRun(proposals);
  const doubtful = createDoubtfulMessages();
  const pager: Pager = createPager({
    threadId,
    readPage: (query) => messagesApi.page(threadId, query, signal),
    onPage,
    era,
    changes,
  });
  const timeline: Timeline = createTimeline({
    threadId,
    run: latest,
    pager,
    changes,
    onRewritten: () => history.close(),
    onGap: (left, from) => isObserved && history.keep(left, from),
    // The service can drop an answer that it has begun.
    mayBeErased: (message) => doubtful.mayBeErased(message) || (isInProgress(message) && !isAtWork()),
    recheckHistory: () => history.recheck(),
  });
  const createRun = () => createMessageRun(proposals);
  const history = createHistoryView({
    ...{ threadId, latest, timeline, pager, era, createRun, changes, reach, signal },
    untilRestored: () => restoring,
  });
  const reading = createReading({
    runs: () => (["live", "restored"].includes(timeline.status()) ? runs() : []),
    thread: () => rows.shown(threadId) ?? creations.started.get(threadId)?.thread,
    viewerId,
  });
  const receiveContent = createReplyStreams({
    find,
    covers: (messageId) => runs().some((run) => run.covers(messageId)),
    advance,
    readMessage: (messageId) => messagesApi.message(threadId, messageId, signal),
    receive,
    changes,
    reach,
    signal,
  });
  let restoring = Promise.resolve();
  let isObserved = false;
  /** What is only read ahead takes no place among the stored conversations. */
  let isStored = false;
  /** The first message that somebody saw come while the past was still on its way. */
  let firstSeenId: string | undefined;
  let failures = 0;
  let distrustedFor: number | undefined;
  /** The last message that had no end when its turn was over. */
  let endlessId: string | undefined;
  let expectedLastId = rows.confirmed(threadId)?.lastMessageId;

  if (creations.pendingStatus(threadId)) timeline.assumeEmpty();
  doubtful.followRow(rows.confirmed(threadId));

  return {
    latest,
    timeline,
    history,
    reading,
    find,
    async openUnread(isWanted) {
      open();
      const count = () => rows.shown(threadId)?.unreadCount ?? 0;
      const { readTo, dropBoundary: onFar } = reading;
      try {
        const isFound = await history.openUnread({ readTo, count, isWanted, onFar });
        if (!isFound) reading.giveUpOnBeginning();
      } catch (error) {
        if (!signal.aborted) logSetback("Could not read where the unread messages begin", error);
      }
    },
    loadOlder: () => pager.loadOlder(history.run() ?? latest),
    propose: proposals.add,
    receive,
    receiveContent,
    open,
    catchUp,
    async freshen() {
      if (!timeline.isFreshOrAboutToBe()) return catchUp();
      await Promise.allSettled([timeline.newest.running()]);
    },
    followRow() {
      const row = rows.confirmed(threadId);
      if (!row) return;
      followHistoryRevision(row.historyRevision);
      if (doubtful.followRow(row)) suspectErased();
      const { lastMessageId: id } = row;
      if (id === undefined || id === expectedLastId) return;
      expectedLastId = id;
      suspect(id, () => latest.covers(id) && !latest.get(id));
    },
    followTurn() {
      const unfinishedId = () => latest.confirmed().slice(-PAGE_SIZE).findLast(isInProgress)?.id;
      const id = isAtWork() ? undefined : unfinishedId();
      // One that is still unfinished after another read stays so.
      if (id !== endlessId) suspect("end of turn", () => !isAtWork() && unfinishedId() !== undefined);
      endlessId = id;
    },
    enter() {
      isObserved = true;
      keepStored();
      // Whoever comes now hasn't seen it fail.
      timeline.forgive();
      open();
      fixBoundary();
    },
    leave() {
      isObserved = false;
      firstSeenId = undefined;
      if (!isAtWork()) timers.cancel("retry");
      changes.batch(() => {
        reading.dropBoundary();
        timeline.trim();
        history.close();
      });
    },
  };

  /** The first page has the revision that the list has told of, as a rule. */
  function era(): string {
    const revision = timeline.historyRevision() ?? rows.confirmed(threadId)?.historyRevision;
    return `${timeline.interruptions()} ${revision}`;
  }

  function runs(): MessageRun[] {
    const view = history.run();
    return view ? [latest, view] : [latest];
  }

  function find(messageId: string): Message | undefined {
    return latest.get(messageId) ?? history.run()?.get(messageId);
  }

  function receive(message: Message): void {
    // What arrives during a read outlives that read, whether it is held or not.
    const isDoubtful = (!find(message.id) || pager.isReading()) && doubtful.note(message);
    pager.noteArrival(message);
    for (const run of runs()) run.merge(message);
    const lacksPast = ["loading", "error"].includes(timeline.status());
    // An older one has only changed.
    if (isObserved && lacksPast && message.id >= (expectedLastId ?? "")) firstSeenId ??= message.id;
    if (isDoubtful) suspectErased();
    if (!isObserved && latest.confirmed().length > MOST_UNOBSERVED_MESSAGES) timeline.trim();
    if (!isInProgress(message)) store();
    changes.touchThread(threadId);
  }

  function advance(message: Message): void {
    pager.noteArrival(message);
    for (const run of runs()) run.overwrite(message);
    changes.touchThreadByNextFrame(threadId);
  }

  function onPage(page: MessagePage): void {
    if (page.turnState) turns.put(threadId, page.turnState);
    reading.note(page.lastReadMessageId, page.readPositions);
    for (const message of page.messages) sends.settle(message);
    doubtful.clear(page.messages);
    suspectErased();
    fixBoundary();
    store();
    followHistoryRevision(
      Math.max(page.historyRevision ?? 0, rows.confirmed(threadId)?.historyRevision ?? 0),
    );
  }

  function fixBoundary(): void {
    if (isObserved && timeline.status() === "live") reading.fixBoundary(timeline.isFresh(), firstSeenId);
  }

  function keepStored(): void {
    if (isStored) return;
    isStored = true;
    store();
  }

  function store(): void {
    if (isStored) cache.conversationChanged(threadId, cacheable);
  }

  function cacheable(): CachedConversation | undefined {
    const historyRevision = timeline.historyRevision();
    if (timeline.status() !== "live" || historyRevision === undefined || !rows.confirmed(threadId))
      return undefined;
    return { messages: latest.confirmed(), olderBeforeId: latest.olderBeforeId, historyRevision };
  }

  function open(): boolean {
    if (timeline.isFreshOrAboutToBe() || creations.pendingStatus(threadId)) return false;
    if (timeline.status() === "loading") restoring = restore();
    catchUp();
    return true;
  }

  async function restore(): Promise<void> {
    const cached = await cache.readConversation(threadId);
    const revision = rows.confirmed(threadId)?.historyRevision;
    if (!cached || signal.aborted || (revision !== undefined && revision > cached.historyRevision)) return;
    changes.batch(() => {
      timeline.restore(cached);
      for (const message of cached.messages) sends.settle(message);
    });
    // The read failed before the cache had answered, and left it at that.
    if (timeline.status() === "restored" && !timeline.newest.running()) retryLater();
  }

  async function catchUp(): Promise<void> {
    if (creations.pendingStatus(threadId)) return;
    timers.cancel("retry");
    try {
      await timeline.newest.run();
      failures = 0;
    } catch (error) {
      if (failures === 0 && !signal.aborted) logSetback("Could not read a conversation", error);
      // Even a refusal may have been a mistake, and somebody is looking.
      if (isObserved || !isLastingRefusal(error)) retryLater(error);
    }
  }

  /** The list goes on showing the assistant at work in the thread until a read says that it has finished. */
  function isAtWork(): boolean {
    return turns.activity.get(threadId) !== undefined;
  }

  function retryLater(error?: unknown): void {
    if (isObserved || isAtWork()) timers.restart("retry", spreadBackOffMs(++failures, error), catchUp);
  }

  function followHistoryRevision(revision: number): void {
    if (revision <= (timeline.historyRevision() ?? revision) || revision === distrustedFor) return;
    distrustedFor = revision;
    timeline.distrust();
    if (isObserved) catchUp();
  }

  function suspectErased(): void {
    suspect("erased", () => doubtful.ids().some(find));
  }

  function suspect(what: string, isMissing: () => boolean): void {
    if (!isMissing()) return;
    timers.restart(what, STRAGGLER_MS, async () => {
      // Its answer may be from before.
      await Promise.allSettled([timeline.newest.running()]);
      if (timeline.status() !== "live" || !isMissing()) return;
      // The read that follows has the last word on them.
      doubtful.forget();
      timeline.markStale();
      if (isObserved) catchUp();
    });
  }
}
