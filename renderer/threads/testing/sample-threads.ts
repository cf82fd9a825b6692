/*
 * Builds whole threads, lists, hits and a small store for tests, so that a test names only the
 * fields it is about. Threads go into a list, and the list into the store, which hands out that
 * same list at each read. Where a builder takes members, they are spread last and win over its
 * defaults.
 */
import type { SearchHit } from "@/renderer/chat/model/search";
import { DEFAULT_APPEARANCE, type Thread } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { PinnedThreads } from "@/renderer/threads/archive-thread";

/**
 * One fixed moment for threads and hits, so that nothing here depends on when a test runs.
 */
const CREATED_AT = new Date("2026-03-02T10:00:00Z");

/** A read group that is titled after its id. */
export function sampleThread(id: string, members: Partial<Thread> = {}): Thread {
  return {
    id,
    kind: "group",
    title: id,
    participantIds: [],
    recentSpeakerIds: [],
    appIds: [],
    appOrder: [],
    appearance: DEFAULT_APPEARANCE,
    appearanceRevision: 0,
    historyRevision: 0,
    callOnly: false,
    unreadCount: 0,
    isPinned: false,
    isMuted: false,
    isArchived: false,
    isPending: false,
    createdAt: CREATED_AT,
    updatedAt: CREATED_AT,
    ...members,
  };
}

/** A list that is ready, and in which nothing goes on. */
export function sampleList(
  threads: readonly Thread[],
  members: Partial<ThreadListSnapshot> = {},
): ThreadListSnapshot {
  // The total isn't summed up: a thread with 3 unread still leaves it at 0 unless the test passes
  // one.
  return {
    status: "ready",
    threads,
    startedById: new Map(),
    busyIds: new Set(),
    typistsByThreadId: new Map(),
    agentActivityByThreadId: new Map(),
    draftByThreadId: new Map(),
    undeliveredByThreadId: new Map(),
    unreadTotal: 0,
    ...members,
  };
}

/** The provider's `store` for a test without an engine. */
export function sampleStore(list: ThreadListSnapshot): PinnedThreads {
  return {
    getSnapshot: () => list,
    setPinOrder: async () => {},
    peek: (threadId) => list.threads.find(({ id }) => id === threadId),
  };
}

/**
 * The message's id is also its snippet, highlighted as a whole.
 */
export function sampleHit(messageId: string, threadId: string, members: Partial<SearchHit> = {}): SearchHit {
  return {
    messageId,
    threadId,
    threadTitle: threadId,
    isArchived: false,
    isAssistant: false,
    createdAt: CREATED_AT,
    snippet: [{ text: messageId, highlighted: true }],
    ...members,
  };
}
