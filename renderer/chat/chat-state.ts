/*
 * Wires up the state behind the chat engine: rows, drafts, sends, creations, conversations in
 * memory and the cache. The modules don't import each other's instances but get callbacks, and the
 * subscriptions after them carry news from one to the next. Messages of the service enter through
 * `receive`, which updates the conversation, the pending sends and the creations before it tells
 * outside listeners. Several modules refer to ones created later, so those callbacks must not run
 * while this is still being set up.
 */
import * as z from "zod/mini";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { UnfinishedRecords } from "@/renderer/platform/storage/unfinished-records";
import { createChatCache, type ListToKeep } from "./cache/chat-cache";
import type { ChatApis } from "./chat-apis";
import { type ConnectionStatus, reachOf } from "./connection/connection";
import { createConversationPool } from "./conversation/conversation-pool";
import { loadConversation } from "./conversation/loaded-conversation";
import { PAGE_SIZE } from "./conversation/pager";
import type { Message } from "./model/message";
import { createAttachmentReleaser } from "./outbox/attachment-releaser";
import { createDraftUploads } from "./outbox/draft-uploads";
import { createDrafts } from "./outbox/drafts";
import { RECORDING } from "./outbox/recording";
import { createSends } from "./outbox/sends";
import { createSharedRecords } from "./outbox/shared-records";
import { createStranded } from "./outbox/stranded";
import { createUnfinished } from "./outbox/unfinished";
import type { DraftChannel, Exclusively, PrepareFile, Randomness, RequestCalm, RequestFrame } from "./ports";
import { createTurns } from "./presence/turns";
import { createTypingReporter } from "./presence/typing-reporter";
import { createTypistBoard } from "./presence/typists";
import type { ChatCacheStorage, ChatRecords, StoredSend } from "./storage/stored-shapes";
import { createChanges } from "./store/changes";
import { log } from "./store/log";
import { createNoveltyCheck } from "./store/novelty-check";
import { createBusyThreads } from "./threads/busy-threads";
import { createCreations, type Writing } from "./threads/creations";
import { createDepartures } from "./threads/departures";
import { createRowExpectation } from "./threads/expect-rows";
import { createListReader } from "./threads/list-reader";
import { createReadMarks } from "./threads/read-marks";
import { createThreadRows } from "./threads/thread-rows";

/**
 * Derived from what the factory returns. The event router, the conversations and the threads store
 * work on this object, so removing a member there affects them.
 */
export type ChatState = Readonly<ReturnType<typeof createChatState>>;
export type MessageDeletion = Readonly<{ threadId: string; messageId: string }>;

type Needs = Readonly<{
  apis: ChatApis;
  records: ChatRecords;
  cache?: ChatCacheStorage;
  unfinished?: UnfinishedRecords;
  draftChannel: DraftChannel;
  exclusively?: Exclusively;
  prepareFile?: PrepareFile;
  viewerId: string;
  apiBaseUrl: string;
  requestFrame: RequestFrame;
  requestCalm?: RequestCalm;
  showsPresence?(): Promise<boolean>;
  hasPressed?(): boolean;
  random: Randomness;
  now(): number;
  signal: AbortSignal;
}>;

/**
 * Handed to the check that keeps a deletion from being announced again when the service tells of
 * it more than once.
 */
const REMEMBERED_DELETIONS = 256;

/** What can be read without the place in which it was written. */
const writtenSchema = z.object({
  text: z.string(),
  pastedTexts: z.optional(z.array(z.object({ text: z.string() }))),
});

/** Makes the engine's stateful modules, each with one concern, and says what each must hear of the others. */
export function createChatState(needs: Needs) {
  const { apis, draftChannel, viewerId, apiBaseUrl, random, now, signal } = needs;
  // Shared by the modules below, so that what changes together can be batched in one place.
  const changes = createChanges(needs.requestFrame);
  const cache = createChatCache({
    storage: needs.cache,
    requestCalm: needs.requestCalm,
    viewerId,
    now,
    signal,
  });
  const records = createSharedRecords({ records: needs.records, draftChannel, changes, signal });
  const connectionStatus = createObservableValue<ConnectionStatus>("connecting");
  const reach = reachOf(connectionStatus);
  const invitationChanges = createEmitter(log);
  const deletions = createEmitter<MessageDeletion>(log);
  const revisions = createEmitter<Message>(log);
  const isNewDeletion = createNoveltyCheck(REMEMBERED_DELETIONS);

  // The list that an earlier run left. It fills the rows before the service has answered, and
  // `cacheableList` asks for it again.
  const cached = needs.cache?.threadList;
  const rows = createThreadRows(changes, cached?.threads ?? []);
  const list = createListReader({ rows, cached, readPage: apis.threads.list, changes, signal });
  const busy = createBusyThreads(changes);
  const departures = createDepartures({
    api: apis.threads,
    receivedInvitations: apis.invitations.received,
    rows,
    busy,
    forgetWriting,
    readList: list.refreshQuietly,
    reach,
    viewerId,
    signal,
  });
  const expectRow = createRowExpectation({
    rows,
    readRow: departures.reread,
    listRead: list.running,
    signal,
  });
  const unfinished = createUnfinished(needs.unfinished, signal);
  const drafts = createDrafts({
    records,
    unfinished,
    changes,
    // Wrapped, because `pool` and `creations` are constants declared further down. Passing
    // `pool.isObserved` itself would read the constant too early and throw.
    isObserved: (threadId) => pool.isObserved(threadId),
    anchor: (record) => creations.anchor(record),
    random,
    now,
    signal,
  });
  const sends = createSends({
    records,
    changes,
    // In a forward, the first two arguments name the source message, and `threadId` is where it
    // goes.
    post: (threadId, { clientId, request }, own) =>
      request.kind === "message"
        ? apis.messages.send(threadId, request.body, own)
        : apis.messages.forward(request.threadId, request.messageId, { threadId, clientId }, own),
    lookFor,
    exclusively: needs.exclusively ?? ((_name, _signal, work) => work()),
    // Another page may be creating it.
    isCreated: (threadId) =>
      rows.confirmed(threadId) !== undefined ||
      !(creations.pendingStatus(threadId) ?? records.peek(threadId)?.started),
    upload: (attachment, own) => uploads.uploadWaiting(attachment, own),
    onUploaded: (fileId) => releaser.release(fileId),
    onDelivered: receive,
    // The thread may be gone without a word.
    onFailed: departures.doubt,
    // Looks only at conversations in memory, so `false` doesn't mean that the service lacks the
    // message. The user id is compared too, since a client id counts only together with its
    // sender.
    isLoaded: (threadId, clientId) =>
      pool
        .peek(threadId)
        ?.latest.confirmed()
        .some((message) => message.clientId === clientId && message.userId === viewerId) ?? false,
    reach,
    viewerId,
    now,
    signal,
  });
  const creations = createCreations({
    rows,
    records,
    changes,
    // `threadId` comes after the spread, so it wins over one within `creation`.
    post: (threadId, creation) => apis.creation.createPredicted({ ...creation, threadId }),
    read: apis.threads.thread,
    members: apis.threads.members,
    writingIn,
    // Sends to a new thread wait until it exists. The conversation is opened only if it is on
    // screen, but its sends begin in either case.
    onCreated(threadId) {
      if (pool.isObserved(threadId)) pool.get(threadId).open();
      sends.begin(threadId);
    },
    onFailed: (threadId) => sends.giveUp(threadId),
    reach,
    viewerId,
    random,
    now,
    signal,
  });
  const marks = createReadMarks({
    api: apis.threads,
    rows,
    busy,
    changes,
    // Gives `undefined` rather than a number unless the timeline is live, since messages may be
    // missing from it otherwise.
    countUnreadAfter: (threadId, mark) => {
      const conversation = pool.peek(threadId);
      return conversation?.timeline.status() === "live"
        ? conversation.reading.countUnreadAfter(mark)
        : undefined;
    },
    // Only messages that the service has confirmed count, as one still on its way can't be a read
    // position.
    newestMessageId: (threadId) => pool.peek(threadId)?.latest.confirmed().at(-1)?.id,
    reread: departures.reread,
    connection: connectionStatus,
    signal,
  });

  const turns = createTurns(changes);
  const typists = createTypistBoard({ turns, changes, viewerId, now, signal });
  const typing = createTypingReporter({
    // Asks before each report, so a changed choice takes effect with the next one. Without
    // `showsPresence` the answer is `undefined`, which counts as yes.
    async post(threadId, isTyping) {
      if ((await needs.showsPresence?.()) ?? true) await apis.messages.setTyping(threadId, isTyping);
    },
    now,
    signal,
  });

  const releaser = createAttachmentReleaser({
    records,
    drafts,
    unfinished,
    deleteUpload: apis.media.release,
    signal,
  });

  const uploads = createDraftUploads({
    prepareFile: needs.prepareFile ?? (async (file) => ({ content: file, filename: file.name })),
    upload: apis.media.upload,
    unfinished,
    reach,
    signal,
  });

  const loading = {
    ...{ messagesApi: apis.messages, rows, creations, sends, turns, cache, changes, viewerId, reach },
  };
  const pool = createConversationPool({
    load: (threadId, own) => loadConversation(threadId, loading, own),
    // A send in any state counts, even a failed one, and so does a draft in any state but `saved`.
    hasUnsentWork: (threadId) => sends.of(threadId).length > 0 || drafts.status(threadId).state !== "saved",
    signal,
  });

  // Whether a conversation is whole depends on it.
  connectionStatus.subscribe(() => pool.threadIds().filter(pool.isObserved).forEach(changes.touchThread));
  // Hands over the function, not the list: the cache calls it once when it writes, however many
  // rows have changed by then.
  rows.changed.subscribe((threadId) => {
    cache.listChanged(cacheableList);
    pool.peek(threadId)?.followRow();
  });
  rows.doubtful.subscribe(departures.doubt);
  rows.missed.subscribe(departures.inquire);
  rows.removed.subscribe(forgetMessages);
  const stranded = createStranded({ rows, records, textIn, forget: forgetWriting });
  // Only a completed list shows that a thread is missing. Threads with something local are
  // inquired about rather than dropped at once, while turns of unconfirmed threads are simply
  // forgotten.
  list.completed.subscribe(() => {
    cache.listChanged(cacheableList);
    for (const threadId of withLocalState()) if (!rows.confirmed(threadId)) departures.inquire(threadId);
    for (const threadId of turns.activity.snapshot().keys())
      if (!rows.confirmed(threadId)) turns.forget(threadId);
  });
  turns.changed.subscribe((threadId) => pool.peek(threadId)?.followTurn());
  pool.entered.subscribe((threadId) => {
    // A conversation that the page opened by itself, before any press, leaves the marks alone. Its
    // records are read again all the same.
    if (needs.hasPressed?.() ?? true) marks.reopen(threadId);
    records.reread(threadId);
  });
  pool.left.subscribe((threadId) => {
    // With no composer on screen, a draft that only another window changed can be taken over.
    if (drafts.status(threadId).state === "conflict") records.reread(threadId);
    else if (!writingIn(threadId)) creations.abandon(threadId);
  });
  // Keeps the turn while there is activity, because that must outlive the conversation's place in
  // memory.
  pool.dropped.subscribe((threadId) => turns.activity.get(threadId) || turns.forget(threadId));

  return {
    connectionStatus,
    reach,
    apis,
    apiBaseUrl,
    viewerId,
    random,
    now,
    signal,
    changes,
    cache,
    records,
    rows,
    list,
    busy,
    departures,
    creations,
    marks,
    invitationChanges,
    turns,
    typists,
    typing,
    drafts,
    unfinished,
    stranded,
    sends,
    releaser,
    uploads,
    pool,
    deletions,
    revisions,
    receive,
  };

  /** Reads back to the time at which the send was written. */
  async function lookFor(
    threadId: string,
    { clientId, createdAt }: StoredSend,
    own: AbortSignal,
  ): Promise<Message | undefined> {
    // Starts at the newest page and goes back. For a send written at 10:00, a page whose first
    // message is from 10:05 leads on to `olderBeforeId`, and one that starts at 9:58 is the last.
    let before: string | undefined;
    do {
      const page = await apis.messages.page(threadId, { limit: PAGE_SIZE, before }, own);
      const found = page.messages.find((each) => each.clientId === clientId && each.userId === viewerId);
      if (found) return found;
      // The service's time is converted first, since `createdAt` of the send comes from the local
      // clock. An empty page counts as time 0.
      const isBack = localTimeOf(Number(page.messages[0]?.createdAt ?? 0)) < createdAt.getTime();
      before = isBack ? undefined : page.olderBeforeId;
    } while (before);
    return undefined;
  }

  /** A draft, or else the last message that is still on its way. */
  function writingIn(threadId: string): Writing | undefined {
    // Only the time is given for a draft. The text comes along only when a send is the source.
    if (drafts.summaries.get(threadId)) return { lastMessageAt: records.peek(threadId)?.draft.writtenAt };
    const send = sends.of(threadId).at(-1);
    return send && { lastMessageAt: send.createdAt, lastMessageText: send.text };
  }

  /** The one door for a single message of the service, whether it came as an event or as an answer. */
  function receive(message: Message): void {
    const { id: messageId, threadId } = message;
    // The conversation takes the message and the matching send is settled in one batch, so that
    // the two show as a single change.
    changes.batch(() => {
      pool.peek(threadId)?.receive(message);
      sends.settle(message);
      creations.noteUse(message.threadId);
    });
    // Runs after the batch, as do the emitters, so that listeners find the state already updated.
    expectRow(message);
    if (!message.deletedAt) revisions.emit(message);
    else if (isNewDeletion(messageId, threadId)) deletions.emit({ threadId, messageId });
  }

  /** The threads of which this page keeps something, and which the service should therefore have. */
  function withLocalState(): Set<string> {
    const threadIds = new Set<string>();
    for (const { threadId, started } of records.lastSeen()) {
      // A thread still being created can't be expected in the service's list, and inquiring about
      // it would be premature. A record whose `started` has the status `blank` is counted, as is
      // one without `started`.
      const isUncreated = creations.pendingStatus(threadId) || (started && started.status !== "blank");
      if (!isUncreated) threadIds.add(threadId);
    }
    // Adds blank threads known to `creations`, which may have no record. The set absorbs those
    // found twice.
    for (const [threadId, { status }] of creations.started.snapshot())
      if (status === "blank") threadIds.add(threadId);
    for (const threadId of unfinished.threadIds())
      if (!creations.pendingStatus(threadId)) threadIds.add(threadId);
    return threadIds;
  }

  /** All that was begun in the thread and the service doesn't have. Empty when it has no words yet. */
  function textIn(threadId: string): string | undefined {
    const begun = unfinished.valuesIn(threadId);
    // Whatever doesn't fit the schema, a missing draft included, yields an empty text instead of
    // an error.
    const texts = [...begun, ...sends.of(threadId), drafts.get(threadId)].flatMap((each) => {
      const { text = "", pastedTexts = [] } = z.safeParse(writtenSchema, each).data ?? {};
      return [text, ...pastedTexts.map((pasted) => pasted.text)];
    });
    // Equal texts appear once, so "Hi" in both a send and the draft isn't repeated. "Hi", "Hi", a
    // lone space and "Bye" become "Hi" and "Bye" with an empty line between them.
    const text = [...new Set(texts)].filter((each) => each.trim() !== "").join("\n\n");
    // Callers must tell `""` from `undefined`: the first means a recording without words, the
    // second that nothing is left.
    return text || (begun.some(RECORDING.fits) ? "" : undefined);
  }

  // Removes what the viewer has written in the thread, but no messages. The shared record is
  // erased after the drafts and sends that work on it.
  function forgetWriting(threadId: string): void {
    drafts.forget(threadId);
    unfinished.forgetThread(threadId);
    sends.forget(threadId);
    records.erase(threadId);
  }

  // Runs when a row is removed and leaves the viewer's writing alone, so that `stranded` can still
  // offer it. The timeline is marked before the drop, while the pool can still find it. Turns are
  // forgotten explicitly, because the `dropped` listener spares active ones.
  function forgetMessages(threadId: string): void {
    pool.peek(threadId)?.timeline.markStale();
    pool.drop(threadId);
    typists.forget(threadId);
    turns.forget(threadId);
    cache.forget(threadId);
  }

  // With `isCurrent` false the cache writes the list but doesn't start its five-minute interval,
  // so the service's list can follow soon.
  function cacheableList(): ListToKeep | undefined {
    const isCurrent = list.status() === "ready";
    // With neither a ready list nor a cached one, the rows don't yet say what the account has. The
    // cache then skips the list and keeps this reader for its next flush.
    if (!isCurrent && !cached) return undefined;
    return { isCurrent, threads: rows.allConfirmed(), unreadTotal: list.unreadTotal() };
  }
}
