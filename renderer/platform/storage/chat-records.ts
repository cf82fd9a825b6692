import type { DBSchema, IDBPDatabase } from "idb";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { type ChatRecordStore, ChatRecordsError, type ChatShapes } from "./chat-storage";
import { commit, DatabaseBlockedError, openDatabase } from "./open-database";
import { createReopenableDatabase } from "./reopenable-database";

const VERSION = 7;

interface Schema extends DBSchema {
  threads: { key: string; value: unknown };
}

/** A record that only another build reads, after its thread has got one of this build. No build takes it for a record. */
type SetAside = Readonly<{ threadId: string; record: unknown }>;

const SET_ASIDE = "set-aside:";

/** Drafts and sends. Unlike the cache they exist nowhere else, so what doesn't read is kept for a build that reads it. */
export async function openChatRecords<Record extends ChatShapes["record"]>(
  name: string,
  readRecord: (value: unknown) => Record | undefined,
): Promise<ChatRecordStore<Record>> {
  const outdated = createObservableValue(false);
  const handle = createReopenableDatabase<Schema>((terminated) =>
    connect(name, terminated, () => outdated.set(true)),
  );
  const database = await handle.get();
  let stored: unknown[];
  try {
    stored = await database.getAll("threads");
    // The chats wait for this, and a transaction that may write takes twice as long.
    if (stored.some((value) => (value as SetAside).threadId.startsWith(SET_ASIDE)))
      stored = await commit(database.transaction("threads", "readwrite"), async ({ store }) => {
        const waiting = await store.getAll(IDBKeyRange.bound(SET_ASIDE, `${SET_ASIDE}\uffff`));
        for (const { threadId: place, record } of waiting as SetAside[]) {
          const readable = readRecord(record);
          if (!readable || (await store.count(readable.threadId)) > 0) continue;
          await store.put(readable);
          await store.delete(place);
        }
        return store.getAll();
      });
  } catch (cause) {
    handle.close();
    throw new ChatRecordsError("read", "unavailable", { cause });
  }
  const records = stored.flatMap((value) => readRecord(value) ?? []);

  return {
    records,
    unreadable: stored.length - records.length,
    async update(threadId, updater) {
      if (outdated.getSnapshot()) throw new ChatRecordsError("write", "outdated");
      let refusal: { error: unknown } | undefined;
      const change = (before: Record | undefined) => {
        try {
          return updater(before);
        } catch (error) {
          refusal = { error };
          throw error;
        }
      };
      try {
        await handle.use((current) =>
          commit(current.transaction("threads", "readwrite"), async (transaction) => {
            const { store } = transaction;
            const value = await store.get(threadId);
            const before = value === undefined ? undefined : readRecord(value);
            const after = change(before);
            if (after === before) return;
            if (value !== undefined && !before)
              await store.put({ threadId: SET_ASIDE + crypto.randomUUID(), record: value });
            const written = after ? store.put(after) : store.delete(threadId);
            // Whoever made the change may count on it from then on, even in a page that ends before it hears the result.
            transaction.commit();
            await written;
          }),
        );
      } catch (cause) {
        throw refusal ? refusal.error : new ChatRecordsError("write", "unavailable", { cause });
      }
    },
    onOutdated(listener) {
      if (outdated.getSnapshot()) listener();
      return outdated.subscribe(listener);
    },
    close: handle.close,
  };
}

async function connect(
  name: string,
  terminated: () => void,
  onUpgradedElsewhere: () => void,
): Promise<IDBPDatabase<Schema>> {
  try {
    return await openDatabase<Schema>(name, VERSION, {
      terminated,
      onUpgradedElsewhere,
      upgrade(database) {
        if (database.objectStoreNames.contains("threads")) return;
        database.createObjectStore("threads", { keyPath: "threadId" });
      },
    });
  } catch (cause) {
    const isNewer = cause instanceof DOMException && cause.name === "VersionError";
    const reason = cause instanceof DatabaseBlockedError ? "blocked" : isNewer ? "outdated" : "unavailable";
    throw new ChatRecordsError("open", reason, { cause });
  }
}
