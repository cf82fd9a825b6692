/*
 * Keeps records, cached conversations, the thread list and unfinished values in memory, so that a
 * test can open several windows over the same data. Each `open` makes new window objects, while
 * the maps, locks and `faults` lie in the closure and are shared. Records and cache entries are
 * cloned when written, then cloned again and decoded when read, so no window holds an object that
 * another can change. `faults` is looked up during each record update, `put` and `post`, so a test
 * can change it while windows are open.
 */
import type { DraftChannel, Exclusively } from "@/renderer/chat/ports";
import { chatCodec } from "@/renderer/chat/storage/chat-codec";
import type {
  ChatCacheStorage,
  ChatRecord,
  ChatRecords,
  ConversationCacheRecord,
} from "@/renderer/chat/storage/stored-shapes";
import { untilAborted } from "@/renderer/platform/async/abort";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";
import { createEmitter, type Emitter } from "@/renderer/platform/state/emitter";
import { ChatRecordsError, KEPT_CONVERSATIONS } from "@/renderer/platform/storage/chat-storage";
import type { UnfinishedRecords } from "@/renderer/platform/storage/unfinished-records";

/** One account's storage on one device. Values are copied and pass the codec, as with the real one. */
export type MemoryStorage = Readonly<{
  /** What one window gets. Once its signal aborts, nothing of it is written or announced any more. */
  open(signal: AbortSignal): {
    records: ChatRecords;
    cache: ChatCacheStorage;
    unfinished: UnfinishedRecords;
    draftChannel: DraftChannel;
    exclusively: Exclusively;
  };
  record(threadId: string): ChatRecord | undefined;
  records(): ChatRecord[];
  cachedConversation(threadId: string): ConversationCacheRecord | undefined;
  /** A page of a newer build takes the records over from all that are open. */
  outdate(): void;
  /** For a test to set. */
  faults: {
    /** Awaited before and after every update of the records, and before an announcement arrives. */
    pause(): unknown;
    /** What an update of the records fails with. */
    writeError: unknown;
    /** As a disk that is almost full. */
    refusesFiles: boolean;
    dropsAnnouncements: boolean;
  };
}>;

export function createMemoryStorage(profileId: string): MemoryStorage {
  const records = new Map<string, unknown>();
  const conversations = new Map<string, unknown>();
  const places = new Map<string, unknown>();
  const locks = new Map<string, Promise<unknown>>();
  let threadList: unknown;
  const inboxes = new Set<Emitter<unknown>>();
  const outdating = createEmitter();
  const faults: MemoryStorage["faults"] = {
    pause() {},
    writeError: undefined,
    refusesFiles: false,
    dropsAnnouncements: false,
  };

  const record = (threadId: string) => chatCodec.readRecord(structuredClone(records.get(threadId)));
  // Records for which the codec gives nothing are left out, so this can be shorter than the map.
  const allRecords = () => [...records.keys()].flatMap((threadId) => record(threadId) ?? []);
  const cachedConversation = (threadId: string) =>
    chatCodec.readConversation(structuredClone(conversations.get(threadId)), profileId, threadId);

  return {
    open: (signal) => ({
      records: openRecords(signal),
      cache: openCache(signal),
      unfinished: openUnfinished(signal),
      draftChannel: openChannel(signal),
      exclusively,
    }),
    record,
    records: allRecords,
    cachedConversation,
    outdate: () => outdating.emit(),
    faults,
  };

  function exclusively<Result>(name: string, own: AbortSignal, work: () => Promise<Result>) {
    const before = locks.get(name);
    const run = before ? untilAborted(before, own).then(work) : work();
    // The tail covers `before` as well as `run`. If A holds the lock and B gives up waiting, B's
    // run settles first, yet C must still wait for A. `allSettled` never rejects, so a failed
    // holder doesn't fail the next one.
    locks.set(name, Promise.allSettled([before, run]));
    return run;
  }

  function openRecords(signal: AbortSignal): ChatRecords {
    let isOutdated = false;
    const close = outdating.subscribe(() => {
      isOutdated = true;
    });
    // Read once, at opening; later updates don't show in it. With three stored and one that the
    // codec can't read, `records` has two and `unreadable` is 1.
    const readable = allRecords();
    return {
      records: readable,
      unreadable: records.size - readable.length,
      async update(threadId, updater) {
        await faults.pause();
        // Checked after the pause, since the window may have become outdated or been closed during
        // it. From here to the write nothing is awaited, so no other update comes between reading
        // `stored` and replacing it.
        if (isOutdated) throw new ChatRecordsError("write", "outdated");
        if (signal.aborted) throw new ChatRecordsError("write", "unavailable");
        if (faults.writeError) throw faults.writeError;
        const stored = record(threadId);
        const next = updater(stored);
        // An updater deletes the record by returning nothing, and leaves it unwritten by returning
        // the very object it was given.
        if (!next) records.delete(threadId);
        else if (next !== stored) records.set(threadId, structuredClone(next));
        // The write is already visible to other windows here, while the caller still waits for its
        // answer.
        await faults.pause();
      },
      onOutdated(listener) {
        // Whoever subscribes after the event would otherwise never hear of it. The listener then
        // runs before `onOutdated` returns.
        if (isOutdated) listener();
        return outdating.subscribe(listener);
      },
      close,
    };
  }

  function openCache(signal: AbortSignal): ChatCacheStorage {
    return {
      threadList: chatCodec.readThreadList(structuredClone(threadList), profileId),
      async writeThreadList(list) {
        signal.throwIfAborted();
        threadList = structuredClone(list);
      },
      readConversation: async (threadId) => cachedConversation(threadId),
      async writeConversation(conversation) {
        signal.throwIfAborted();
        // Setting a key that a Map already has keeps its old position. Deleting it first moves the
        // conversation to the end, so that it counts as the latest written when the oldest are
        // dropped.
        conversations.delete(conversation.threadId);
        conversations.set(conversation.threadId, structuredClone(conversation));
        dropOldest(conversations, KEPT_CONVERSATIONS);
      },
      async deleteConversations(predicate) {
        signal.throwIfAborted();
        for (const threadId of conversations.keys()) if (predicate(threadId)) conversations.delete(threadId);
      },
      close() {},
    };
  }

  function openUnfinished(signal: AbortSignal): UnfinishedRecords {
    return {
      entries: new Map([...places].map(([place, value]) => [place, copied(value)])),
      read: async (place) => copied(places.get(place)),
      async put(place, value) {
        await faults.pause();
        // Comes after the pause, so that an abort during it still prevents the write.
        signal.throwIfAborted();
        if (faults.writeError) throw faults.writeError;
        // Only a value that is itself a file is refused; others are still stored under the same
        // fault.
        if (faults.refusesFiles && value instanceof File)
          throw new DOMException("Full", "QuotaExceededError");
        if (value === undefined) places.delete(place);
        else places.set(place, copied(value));
      },
      close() {},
    };
  }

  function openChannel(signal: AbortSignal): DraftChannel {
    const inbox = createEmitter<unknown>();
    inboxes.add(inbox);
    signal.addEventListener("abort", () => inboxes.delete(inbox));
    return {
      subscribe: inbox.subscribe,
      async post(message) {
        if (signal.aborted || faults.dropsAnnouncements) return;
        await faults.pause();
        // The sender doesn't hear its own message, and each other window gets a clone of its own.
        // The inboxes are gone through after the pause, so a window opened during it hears the
        // message too.
        for (const other of inboxes) if (other !== inbox) other.emit(structuredClone(message));
      },
    };
  }
}

/** Unlike a page, Node makes another kind of thing of a copied file. */
function copied(value: unknown): unknown {
  return value instanceof File ? value : structuredClone(value);
}
