import { isInProgress } from "@/renderer/chat/model/message";
import type { RequestCalm } from "@/renderer/chat/ports";
import {
  CACHE_VERSION,
  type ChatCacheStorage,
  type ConversationCacheRecord,
  type ThreadListCacheRecord,
} from "@/renderer/chat/storage/stored-shapes";
import { logSetback } from "@/renderer/chat/store/log";
import { createTimers } from "@/renderer/chat/store/timers";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";
import { KEPT_CONVERSATIONS } from "@/renderer/platform/storage/chat-storage";

/**
 * Keeps what lets the next start show something at once. Whoever changes says so and hands in how to read the content,
 * which happens once, when the changes have paused.
 */
export type ChatCache = Readonly<{
  listChanged(read: () => ListToKeep | undefined): void;
  conversationChanged(threadId: string, read: () => CachedConversation | undefined): void;
  readConversation(threadId: string): Promise<CachedConversation | undefined>;
  forget(threadId: string): void;
  /** Never rejects. */
  flush(): Promise<unknown>;
}>;

export type CachedList = Pick<ThreadListCacheRecord, "threads" | "unreadTotal">;
/** What an earlier run has left is followed soon by the service's list. */
export type ListToKeep = CachedList & Readonly<{ isCurrent: boolean }>;
export type CachedConversation = Pick<
  ConversationCacheRecord,
  "messages" | "olderBeforeId" | "historyRevision"
>;

type Needs = Readonly<{
  storage: ChatCacheStorage | undefined;
  requestCalm: RequestCalm | undefined;
  viewerId: string;
  now(): number;
  signal: AbortSignal;
}>;

const PAUSE_MS = 1_000;
/** In a busy account the changes never pause. */
const LONGEST_WAIT_MS = 15_000;
/** With thousands of chats the list takes a megabyte, and each message changes it. Hiding and quitting write it, too. */
const LIST_EVERY_MS = 5 * 60_000;
const LIST = "list";
const KEPT_MESSAGES = 50;

export function createChatCache({ storage, requestCalm, viewerId, now, signal }: Needs): ChatCache {
  const envelope = { version: CACHE_VERSION, profileId: viewerId };
  const timers = createTimers(signal);
  let readList: (() => ListToKeep | undefined) | undefined;
  const changedConversations = new Map<string, () => CachedConversation | undefined>();
  let forgotten = new Set<string>();
  let writtenAt = 0;
  let hasJustScheduled = false;
  let stopAwaitingCalm: (() => void) | undefined;
  let written: Promise<unknown> = Promise.resolve();

  return {
    listChanged(read) {
      readList = read;
      if (!timers.has(LIST)) schedule();
    },
    conversationChanged(threadId, read) {
      changedConversations.delete(threadId);
      changedConversations.set(threadId, read);
      dropOldest(changedConversations, KEPT_CONVERSATIONS);
      forgotten.delete(threadId);
      schedule();
    },
    async readConversation(threadId) {
      if (forgotten.has(threadId)) return undefined;
      try {
        return await storage?.readConversation(threadId);
      } catch (error) {
        logSetback("Could not read the chat cache", error);
        return undefined;
      }
    },
    forget(threadId) {
      changedConversations.delete(threadId);
      if (storage) forgotten.add(threadId);
      // The list mustn't bring it back after a crash.
      timers.cancel(LIST);
      schedule();
    },
    flush() {
      timers.cancel(LIST);
      return flush();
    },
  };

  function schedule(): void {
    // Thousands of rows may change in one go, and a timer for each would cost more than the rows do.
    if (!storage || (hasJustScheduled && timers.has("pause"))) return;
    hasJustScheduled = true;
    queueMicrotask(() => {
      hasJustScheduled = false;
    });
    timers.restart("pause", PAUSE_MS, flushWhenCalm);
    if (!timers.has("limit")) timers.restart("limit", LONGEST_WAIT_MS, flushWhenCalm);
  }

  /** The storage copies the whole list in one task, and with thousands of rows that would cost a scroll two frames. */
  function flushWhenCalm(): void {
    if (requestCalm) stopAwaitingCalm ??= requestCalm(flush);
    else flush();
  }

  async function flush(): Promise<unknown> {
    timers.cancel("pause");
    timers.cancel("limit");
    stopAwaitingCalm?.();
    stopAwaitingCalm = undefined;
    if (!storage || signal.aborted) return;
    // A quit that comes during a write has nothing new to write, and must wait all the same.
    const writes: Promise<unknown>[] = [written];
    const list = timers.has(LIST) ? undefined : readList?.();
    if (list) {
      readList = undefined;
      const { isCurrent, ...kept } = list;
      writes.push(storage.writeThreadList({ ...envelope, ...kept }));
      if (isCurrent) timers.restart(LIST, LIST_EVERY_MS, () => readList && schedule());
    }
    const gone = forgotten;
    if (gone.size > 0) writes.push(storage.deleteConversations((threadId) => gone.has(threadId)));
    for (const [threadId, read] of changedConversations) {
      const conversation = read();
      writtenAt = Math.max(writtenAt + 1, now());
      if (conversation)
        writes.push(
          storage.writeConversation({ ...envelope, threadId, writtenAt, ...newestOf(conversation) }),
        );
    }
    forgotten = new Set();
    changedConversations.clear();
    written = Promise.all(writes).catch((error) => {
      timers.cancel(LIST);
      logSetback("Could not write the chat cache", error);
    });
    return written;
  }
}

function newestOf({ messages, olderBeforeId, historyRevision }: CachedConversation): CachedConversation {
  const finished = messages.filter((message) => !isInProgress(message));
  const kept = finished.slice(-KEPT_MESSAGES);
  return {
    messages: kept,
    olderBeforeId: kept.length < finished.length ? kept[0]?.id : olderBeforeId,
    historyRevision,
  };
}
