import { type ApiClient, scopeApiClient } from "@/renderer/platform/api/api-client";
import type { Credentials } from "@/renderer/platform/api/credentials";
import { normalizeBaseUrl } from "@/renderer/platform/api/request-context";
import type { StreamClient } from "@/renderer/platform/api/stream-client";
import { onAbort } from "@/renderer/platform/async/abort";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import type { UnfinishedRecords } from "@/renderer/platform/storage/unfinished-records";
import type { PurchasePasskeys } from "./api/approvals-api";
import { createChatApis } from "./chat-apis";
import { type ChatState, createChatState, type MessageDeletion } from "./chat-state";
import { type ConnectionStatus, createConnection } from "./connection/connection";
import { type CallCard, createEventRouter } from "./connection/event-router";
import { createFirstReads } from "./connection/first-reads";
import { type Conversation, createConversations } from "./conversation/conversation";
import type { Message } from "./model/message";
import { dropSpentRecords, type StorageStatus } from "./outbox/shared-records";
import type { Stranded } from "./outbox/stranded";
import type { Unfinished } from "./outbox/unfinished";
import type {
  DraftChannel,
  Exclusively,
  PrepareFile,
  Randomness,
  RequestCalm,
  RequestFrame,
  Surroundings,
} from "./ports";
import type { ChatCacheStorage, ChatRecords } from "./storage/stored-shapes";
import { log } from "./store/log";
import { createThreadsStore, type ThreadsStore } from "./threads/threads-store";
import type { HostEvent } from "./wire/stream-events";

/** The chat of one signed-in account in one page. */
export type ChatEngine = Readonly<{
  threads: ThreadsStore;
  conversation(threadId: string): Conversation;
  /** Loads a conversation ahead of opening it. */
  prepare(threadId: string): void;
  /** The same. Resolves with whether its newest messages have come. */
  readAhead(threadId: string): Promise<boolean>;
  /** The thread of each conversation that has gone from memory. */
  dropped: Subscribable<string>;
  /** The thread of each conversation that `prepare` set out to load. */
  prefetched: Subscribable<string>;
  /** For a notification's button. Without a message, up to the last. */
  markRead(threadId: string, messageId?: string): Promise<void>;

  connection: Observable<ConnectionStatus>;
  storage: Observable<StorageStatus>;
  /** The stream's events that aren't the chat's own. */
  hostEvents: Subscribable<HostEvent>;
  /** The same client, whose reads wait until the stream would tell of whatever changes afterwards. */
  holdFirstReads(api: ApiClient): ApiClient;
  /** Calls back for each host event of these types, and whenever some may have been missed. Returns the end of it. */
  follow(types: readonly string[], callback: () => void): () => void;
  /** Each revision of a group call's message that arrives as an event. */
  callCards: Subscribable<CallCard>;
  deletions: Subscribable<MessageDeletion>;
  /** Each message that the service tells of, new or changed. */
  revisions: Subscribable<Message>;
  /** Each thread that is gone, or that the viewer isn't in any more. */
  removals: Subscribable<string>;

  /** Opens the stream, reads the list, and takes up what an earlier page left unfinished. */
  start(): void;
  /** What has been begun outside the drafts. */
  unfinished: Unfinished;
  /** A `WAITING_FILE`, as it is going to be sent. */
  readWaitingFile(fileId: string, signal: AbortSignal): Promise<Blob>;
  stranded: Stranded;
  /** Resolves when all that was written and not sent is stored. Never rejects. */
  flush(): Promise<void>;
  /** Resolves when every message has left that can leave now. What still waits is stored, and leaves with the next start. */
  untilSent(until?: number): Promise<void>;
  /** Resolves when the cache has every change so far. Never rejects. */
  flushCache(): Promise<unknown>;
}>;

export type ChatEngineNeeds = Readonly<{
  /** Adds the account's token to each request. */
  api: ApiClient;
  stream: StreamClient;
  token: Credentials["getToken"];
  apiBaseUrl: string;
  records: ChatRecords;
  cache?: ChatCacheStorage;
  /** Without it, unfinished work ends with the page. */
  unfinished?: UnfinishedRecords;
  draftChannel: DraftChannel;
  /** Without it, the page thinks that it is the only one. */
  exclusively?: Exclusively;
  /** Without it, files leave as they are. */
  prepareFile?: PrepareFile;
  /** The account's profile id. */
  viewerId: string;
  passkeys?: PurchasePasskeys;
  surroundings: Surroundings;
  /** Settles when the page has drawn what is stored. Nothing is read before that. */
  drawn?: Promise<unknown>;
  requestFrame: RequestFrame;
  /** Without it, every moment counts as calm. */
  requestCalm?: RequestCalm;
  /** Whoever hides when they are online doesn't show that they type either. Without it, nobody hides. */
  showsPresence?(): Promise<boolean>;
  /** Whether the person has pressed anything yet. What the page shows before that, it has opened by itself. */
  hasPressed?(): boolean;
  random: Randomness;
  now(): number;
  /** Ends the engine. The storage is its owner's to close. */
  signal: AbortSignal;
}>;

export function createChatEngine(needs: ChatEngineNeeds): ChatEngine {
  const { stream, token, surroundings, signal } = needs;
  const firstReads = createFirstReads(needs.drawn);
  const apis = createChatApis({ ...needs, api: scopeApiClient(firstReads.hold(needs.api), signal) });
  const state = createChatState({ ...needs, apis, apiBaseUrl: normalizeBaseUrl(needs.apiBaseUrl) });
  const {
    records,
    drafts,
    unfinished,
    sends,
    creations,
    list,
    marks,
    releaser,
    cache,
    pool,
    invitationChanges,
  } = state;
  const { apply, hostEvents, callCards } = createEventRouter(state);
  const connection = createConnection({
    status: state.connectionStatus,
    stream,
    token,
    surroundings,
    apply,
    catchUp() {
      mayHaveMissed = !firstReads.hear();
      return mayHaveMissed ? catchUp(state) : settleFirstReads(state);
    },
    signal,
  });
  const prefetched = createEmitter<string>(log);
  const conversation = createConversations(state, prefetched.emit);
  let isStarted = false;
  let mayHaveMissed = false;

  whenLive(marks.repeatFailed);
  whenLive(releaser.repeatFailed);
  whenCaughtUp(invitationChanges.emit);
  onAbort(signal, surroundings.pageHide.subscribe(drafts.keepAside));
  onAbort(signal, surroundings.pageHide.subscribe(flush));
  onAbort(signal, surroundings.pageHide.subscribe(cache.flush));
  onAbort(signal, surroundings.pageHide.subscribe(marks.repeatFailed));
  // A page that died between a write and its announcement has told nobody.
  const rereadObserved = () => pool.threadIds().filter(pool.isObserved).forEach(records.reread);
  onAbort(signal, surroundings.focus.subscribe(rereadObserved));

  return {
    threads: createThreadsStore(state),
    conversation,
    prepare: (threadId) => conversation(threadId).prepare(),
    async readAhead(threadId) {
      conversation(threadId).prepare();
      const timeline = pool.peek(threadId)?.timeline;
      await Promise.allSettled([timeline?.newest.running()]);
      return timeline?.isFresh() === true;
    },
    dropped: pool.dropped,
    prefetched,
    markRead: marks.markRead,
    connection: connection.status,
    storage: records.status,
    hostEvents,
    holdFirstReads: firstReads.hold,
    follow(types, callback) {
      const stopHearing = hostEvents.subscribe(({ type }) => types.includes(type) && callback());
      const stopWaiting = whenCaughtUp(callback);
      return () => {
        stopHearing();
        stopWaiting();
      };
    },
    callCards,
    deletions: state.deletions,
    revisions: state.revisions,
    removals: state.rows.removed,
    start() {
      if (isStarted || signal.aborted) return;
      isStarted = true;
      connection.start();
      list.refreshQuietly();
      creations.resume();
      sends.resume();
      dropSpentRecords(records);
      releaser.dropSpentParts();
    },
    unfinished,
    readWaitingFile: state.uploads.readWaiting,
    stranded: state.stranded,
    flush,
    untilSent: sends.untilSent,
    flushCache: cache.flush,
  };

  async function flush(): Promise<void> {
    await Promise.all([drafts.flush(), unfinished.flush()]);
    // A draft that found another window's in its place has been put there only now.
    await unfinished.flush();
  }

  function whenLive(callback: () => void): () => void {
    return connection.status.subscribe(() => connection.status.getSnapshot() === "live" && callback());
  }

  function whenCaughtUp(callback: () => void): () => void {
    return whenLive(() => mayHaveMissed && callback());
  }
}

/** Reads again what events may have changed that the stream has missed. */
function catchUp(state: ChatState): Promise<unknown> {
  const { list, pool } = state;
  for (const threadId of pool.threadIds()) pool.peek(threadId)?.timeline.markStale();
  return Promise.all([list.refreshQuietly(), readAwaited(state)]);
}

/** For a stream that has missed nothing: what was asked for so far is on its way. */
function settleFirstReads(state: ChatState): Promise<unknown> {
  return Promise.allSettled([state.list.running(), readAwaited(state)]);
}

/** Besides the conversations on screen, those are read in which something waits for news that may have been missed. */
function readAwaited({ pool, sends, turns }: ChatState): Promise<unknown> {
  const hasUncertainSend = (threadId: string) =>
    sends.of(threadId).some(({ deliveryState }) => deliveryState === "uncertain");
  const threadIds = new Set([
    ...pool.threadIds().filter(pool.isObserved),
    ...[...sends.threadIds()].filter(hasUncertainSend),
    ...turns.activity.snapshot().keys(),
  ]);
  return Promise.all([...threadIds].map((threadId) => pool.use(threadId, ({ freshen }) => freshen())));
}
