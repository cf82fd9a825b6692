/*
 * Keeps a device copy of a profile's thread list, its companion list records and its recent
 * conversations in one IndexedDB database. Opening reads the list and its companions at once;
 * conversations are read one by one on demand. Stored values count only if the codec reads them,
 * and a prune that waits for a calm moment removes the list or conversations it rejects. Reads,
 * writes and the prune share one reopenable handle until `close`.
 */
import type { DBSchema, IDBPDatabase } from "idb";
import { createLogger } from "@/packages/log/logger";
import { requestCalm } from "@/renderer/platform/request-calm";
import {
  type ChatCacheStore,
  type ChatCodec,
  type ChatShapes,
  KEPT_CONVERSATIONS,
  type ListRecordName,
  type ListRecords,
} from "./chat-storage";
import { commit, DatabaseBlockedError, openDatabase } from "./open-database";
import { createReopenableDatabase } from "./reopenable-database";

const log = createLogger("chat");

/**
 * `upgrade` in `connect` runs only when this number rises, so a new store or index needs a higher
 * one.
 */
const VERSION = 2;
const THREAD_LIST_KEY = "threads";
/**
 * These names are also keys in the "thread-list" store, beside `THREAD_LIST_KEY`, so none of them
 * may equal it.
 */
const LIST_RECORDS: readonly ListRecordName[] = ["answered-chats", "home-pins", "queries"];

interface Schema extends DBSchema {
  "thread-list": { key: string; value: unknown };
  conversations: { key: string; value: unknown; indexes: { writtenAt: number; envelope: [number, string] } };
}
type Database = IDBPDatabase<Schema>;

/** The thread list and the newest messages of recent conversations. What doesn't read is deleted. */
export async function openChatCache<Shapes extends ChatShapes>(
  name: string,
  profileId: string,
  codec: ChatCodec<Shapes>,
): Promise<ChatCacheStore<Shapes> & Readonly<{ listRecords: ListRecords }>> {
  const handle = createReopenableDatabase((terminated) => connect(name, terminated));
  // Runs work on the current database and names the failed operation in the error, such as "Chat
  // cache read failed", with the original error as its cause.
  const attempt = async <Result>(problem: string, work: (database: Database) => Promise<Result>) => {
    try {
      return await handle.use(work);
    } catch (cause) {
      throw new Error(`Chat cache ${problem}`, { cause });
    }
  };

  // The results keep the order of the keys: the list comes first, then one value for each of
  // `LIST_RECORDS`, which the index below relies on. On failure the caller gets no store to close,
  // so the handle is closed here.
  const [storedList, ...storedRecords] = await attempt("read failed", (database) =>
    Promise.all([THREAD_LIST_KEY, ...LIST_RECORDS].map((key) => database.get("thread-list", key))),
  ).catch((error: unknown) => {
    handle.close();
    throw error;
  });
  const threadList = codec.readThreadList(storedList, profileId);
  const listRecords = new Map(LIST_RECORDS.map((name, index) => [name, storedRecords[index]]));
  // The open chat's messages would wait for it.
  const stopWaiting = requestCalm(() =>
    attempt("delete failed", (database) => prune(database, storedList !== undefined && !threadList)).catch(
      (error: unknown) => log.error("Chat cache could not delete records it cannot read", { error }),
    ),
  );

  return {
    threadList,
    writeThreadList: (record) => put(THREAD_LIST_KEY, record),
    listRecords: {
      read: (name) => listRecords.get(name),
      async write(name, value) {
        // The map is set before the write is awaited, so `read` gives the new value at once and
        // keeps it even if the write fails.
        listRecords.set(name, value);
        await put(name, value);
      },
    },
    async readConversation(threadId) {
      const read = (value: unknown) => codec.readConversation(value, profileId, threadId);
      const stored = await attempt("read failed", (database) => database.get("conversations", threadId));
      const conversation = read(stored);
      // Only a value that is stored but doesn't read goes on to the deletion.
      if (stored === undefined || conversation) return conversation;
      await attempt("write failed", (database) =>
        commit(database.transaction("conversations", "readwrite"), async ({ store }) => {
          // Another page may have written a good one meanwhile.
          if (!read(await store.get(threadId))) await store.delete(threadId);
        }),
      );
      return undefined;
    },
    writeConversation: (record) =>
      attempt("write failed", (database) =>
        commit(database.transaction("conversations", "readwrite"), async ({ store }) => {
          await store.put(record);
          // Counted after the put, so the new record is included. With 31 stored, the excess is 1
          // and the two oldest keys are fetched: one more than needed, because the record just
          // written may itself have an old `writtenAt` and must stay. If it is among them, the
          // other one goes; if not, `slice` drops only the oldest.
          const excess = (await store.count()) - KEPT_CONVERSATIONS;
          if (excess <= 0) return;
          const oldest = await store.index("writtenAt").getAllKeys(null, excess + 1);
          const dropped = oldest.filter((threadId) => threadId !== record.threadId).slice(0, excess);
          await Promise.all(dropped.map((threadId) => store.delete(threadId)));
        }),
      ),
    deleteConversations: (predicate) =>
      attempt("write failed", (database) =>
        commit(database.transaction("conversations", "readwrite"), async ({ store }) => {
          // Works on keys alone, so no messages are loaded to choose what goes.
          const dropped = (await store.getAllKeys()).filter(
            (key) => typeof key === "string" && predicate(key),
          );
          await Promise.all(dropped.map((threadId) => store.delete(threadId)));
        }),
      ),
    close() {
      // The prune uses the handle, so it is called off before the handle closes.
      stopWaiting();
      handle.close();
    },
  };

  function put(key: string, value: unknown): Promise<void> {
    return attempt("write failed", (database) =>
      commit(database.transaction("thread-list", "readwrite"), async (transaction) => {
        // The put has to be requested before `commit()`, after which the transaction takes no more
        // requests.
        const written = transaction.store.put(value, key);
        // The browser drops what a page has left open at its end, such as in a reload.
        transaction.commit();
        await written;
      }),
    );
  }

  function prune(database: Database, hasUnreadableList: boolean): Promise<void> {
    return commit(
      database.transaction(["thread-list", "conversations"], "readwrite"),
      async (transaction) => {
        const lists = transaction.objectStore("thread-list");
        // The list is read again inside the transaction, since a readable one may have been
        // written between opening and this moment.
        if (hasUnreadableList && !codec.readThreadList(await lists.get(THREAD_LIST_KEY), profileId)) {
          await lists.delete(THREAD_LIST_KEY);
        }
        // The index tells whose a record is without loading its messages.
        const conversations = transaction.objectStore("conversations");
        // Each index key is the pair of version and profile, and the primary key is the thread's
        // id. A conversation lacking a valid value for either has no entry here, so this loop
        // passes it over.
        for (let at = await conversations.index("envelope").openKeyCursor(); at; at = await at.continue()) {
          const envelope = { version: at.key[0], profileId: at.key[1] };
          if (!codec.acceptsEnvelope(envelope, profileId)) await conversations.delete(at.primaryKey);
        }
      },
    );
  }
}

async function connect(name: string, terminated: () => void): Promise<Database> {
  try {
    return await openDatabase<Schema>(name, VERSION, {
      terminated,
      // Creates only what is absent, so a new database and an older one end up with the same
      // stores and indexes. A store that exists already can be reached only through the upgrade's
      // own transaction.
      upgrade(database, _from, _to, transaction) {
        if (!database.objectStoreNames.contains("thread-list")) database.createObjectStore("thread-list");
        const conversations = database.objectStoreNames.contains("conversations")
          ? transaction.objectStore("conversations")
          : database.createObjectStore("conversations", { keyPath: "threadId" });
        if (!conversations.indexNames.contains("writtenAt"))
          conversations.createIndex("writtenAt", "writtenAt");
        if (!conversations.indexNames.contains("envelope")) {
          conversations.createIndex("envelope", ["version", "profileId"]);
        }
      },
    });
  } catch (cause) {
    throw new Error(`Chat cache ${cause instanceof DatabaseBlockedError ? "is blocked" : "is unavailable"}`, {
      cause,
    });
  }
}
