import type { ChatState } from "@/renderer/chat/chat-state";
import { isInProgress, type Message } from "@/renderer/chat/model/message";
import type { DraftStatus } from "@/renderer/chat/outbox/drafts";
import type { StorageStatus } from "@/renderer/chat/outbox/shared-records";
import { STRAGGLER_MS } from "@/renderer/chat/store/timers";
import { localTimeOf } from "@/renderer/platform/service-clock";
import type { Observable } from "@/renderer/platform/state/observable";
import { createComposing } from "./composing";
import { type ConversationSnapshot, readConversation } from "./conversation-snapshot";
import type { LoadedConversation } from "./loaded-conversation";
import { createMessageActions, type Pinning } from "./message-actions";
import type { Stretch } from "./reading";

/** One thread as its screen sees it. Subscribing opens it. */
export type Conversation = Observable<ConversationSnapshot> &
  Readonly<ReturnType<typeof createComposing>> &
  Readonly<Omit<ReturnType<typeof createMessageActions>, "pinning">> &
  // Present only when the service offers pinning.
  Partial<Pinning> &
  Readonly<{
    threadId: string;
    storage: Observable<StorageStatus>;
    getDraftStatus(): DraftStatus;
    subscribeDraftStatus(listener: () => void): () => void;
    /** Loads the conversation ahead of opening it, and marks nothing read. */
    prepare(): void;
    /** Reads the newest page again. */
    refresh(): Promise<void>;
    /** Pages the history view when one is open, else the newest messages. */
    loadOlder(): Promise<void>;
    loadNewer(): Promise<void>;
    /** Brings a message among the shown ones, through a history view if need be. False when there is no such message. */
    openAt(messageId: string): Promise<boolean>;
    openLatest(): void;
    /** Brings what is unread among the shown messages, from its beginning on, if that is still wanted by then. */
    openUnread(isWanted?: () => boolean): Promise<void>;
    firstUnreadId(): string | undefined;
    sideOfUnread(inView: Stretch): "above" | "below" | undefined;
    /** The person passes all up to this message on purpose. Ignored while the messages are the cache's or a history view's. */
    markRead(messageId: string): void;
    /**
     * The person has seen these messages, or gone past them. While something before them is unread, all stay so, and so
     * does an answer until it is written.
     */
    markPassed(passed: Stretch): void;
    /** The person asked for it again, so what is in view counts also where they had marked it unread. */
    reopen(): void;
    /** Messages came after this one that the person hasn't seen, though the conversation is open. */
    noteUnseen(lastKnownId: string): void;
  }>;

/**
 * Gives each thread's `Conversation`, the same object while the thread is in memory. One holds no messages itself, so
 * whoever keeps it for longer can go on using it.
 */
export function createConversations(
  state: ChatState,
  onPrefetch: (threadId: string) => void,
): (threadId: string) => Conversation {
  const { pool, changes, records, drafts, marks, rows, creations, turns, viewerId, now } = state;
  const handles = new WeakMap<LoadedConversation, Conversation>();
  // A failure is logged there, and the message then stands in its chat.
  state.sends.unwanted.subscribe(({ id, threadId }) =>
    conversationOf(threadId)
      .deleteMessage(id)
      .catch(() => {}),
  );
  return conversationOf;

  function conversationOf(threadId: string): Conversation {
    const loaded = pool.get(threadId);
    const conversation = handles.get(loaded) ?? createConversation(threadId);
    handles.set(loaded, conversation);
    return conversation;
  }

  function createConversation(threadId: string): Conversation {
    const view = changes.threadView(threadId, () => readConversation(threadId, pool.get(threadId), state));
    const draftStatus = changes.threadView(threadId, () => drafts.status(threadId));
    const { pinning, ...messageActions } = createMessageActions(threadId, state);

    const observing = (observable: Observable<unknown>) => (listener: () => void) => {
      const stopObserving = pool.observe(threadId);
      const unsubscribe = observable.subscribe(listener);
      if (!handles.has(pool.get(threadId))) handles.set(pool.get(threadId), conversation);
      return () => {
        unsubscribe();
        stopObserving();
      };
    };

    const conversation: Conversation = {
      threadId,
      getSnapshot: view.getSnapshot,
      subscribe: observing(view),
      storage: records.status,
      getDraftStatus: draftStatus.getSnapshot,
      subscribeDraftStatus: observing(draftStatus),
      prepare() {
        if (!pool.isObserved(threadId) && pool.get(threadId).open()) onPrefetch(threadId);
      },
      async refresh() {
        if (!creations.pendingStatus(threadId))
          await pool.use(threadId, ({ timeline }) => timeline.refresh());
      },
      loadOlder: () => pool.use(threadId, ({ loadOlder }) => loadOlder()),
      loadNewer: () => pool.use(threadId, ({ history }) => history.loadNewer()),
      openAt: (messageId) =>
        pool.use(threadId, ({ open, history }) => {
          open();
          return history.openAt(messageId);
        }),
      openLatest: () => pool.peek(threadId)?.history.close(),
      firstUnreadId: () => pool.get(threadId).reading.firstUnreadId(),
      sideOfUnread: (inView) => pool.get(threadId).reading.sideOfUnread(inView),
      openUnread: (isWanted = () => true) => pool.get(threadId).openUnread(isWanted),
      markRead(messageId) {
        if (pool.get(threadId).history.snapshot()?.status !== "open") mark(finishedUpTo(messageId));
      },
      markPassed({ above, to }) {
        if (to !== undefined && pool.get(threadId).reading.isReadTo(above)) mark(finishedUpTo(to));
      },
      reopen: () => marks.reopen(threadId),
      noteUnseen(lastKnownId) {
        pool.get(threadId).reading.renewBoundary(lastKnownId);
        changes.touchThread(threadId);
      },
      ...createComposing(threadId, state),
      ...messageActions,
      get pinMessage() {
        return rows.offersPinning() ? pinning.pinMessage : undefined;
      },
      get unpinMessage() {
        return rows.offersPinning() ? pinning.unpinMessage : undefined;
      },
    };
    return conversation;

    /**
     * The last message up to this one of which nothing is still to come. A long answer in a group doesn't hold back what
     * others have said under it meanwhile.
     */
    function finishedUpTo(messageId: string): string | undefined {
      const { latest, history } = pool.get(threadId);
      const turnId = turns.get(threadId)?.activeTurn?.turnId;
      const passed = (history.run() ?? latest).shown().filter(({ id }) => id <= messageId);
      // One that has no end although its turn is over will never get one. Of a new one's turn, the news may be late.
      const isNew = ({ createdAt }: Message) => localTimeOf(createdAt.getTime()) > now() - STRAGGLER_MS;
      const written = passed.findIndex(
        (each) => isInProgress(each) && ((turnId && each.turnId === turnId) || isNew(each)),
      );
      const isFollowed = passed.some(
        ({ role, userId }, index) => index > written && role === "user" && userId !== viewerId,
      );
      return written < 0 || isFollowed ? messageId : passed[written - 1]?.id;
    }

    function mark(messageId: string | undefined): void {
      const { latest, timeline, reading } = pool.get(threadId);
      // Whoever waits to be accepted isn't to learn that the viewer looked in.
      if (!messageId || timeline.status() === "restored" || rows.shown(threadId)?.isPending) return;
      // A first mark at a message from before the viewer came would make all after it unread.
      if (!reading.ownMark() && (messageId < reading.readTo() || !latest.covers(messageId))) return;
      changes.batch(() => {
        if (!marks.markSeen(threadId, messageId, reading.hasNews())) return;
        reading.note(messageId);
        changes.touchThread(threadId);
      });
    }
  }
}
