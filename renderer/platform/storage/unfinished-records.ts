import type { DBSchema } from "idb";
import { commit, openDatabase } from "./open-database";
import { createReopenableDatabase } from "./reopenable-database";

/** What people have begun to write outside their drafts, by place. What it is only the writer knows. */
export type UnfinishedRecords = Readonly<{
  /** As they stood when the storage was opened. */
  entries: ReadonlyMap<string, unknown>;
  /** As another page may have written it since. */
  read(place: string): Promise<unknown>;
  /** Without a value, deletes the entry. */
  put(place: string, value: unknown): Promise<void>;
  close(): void;
}>;

interface Schema extends DBSchema {
  places: { key: string; value: unknown };
}

export async function openUnfinishedRecords(name: string): Promise<UnfinishedRecords> {
  const handle = createReopenableDatabase((terminated) =>
    openDatabase<Schema>(name, 1, {
      terminated,
      upgrade: (created) => void created.createObjectStore("places"),
    }),
  );
  const database = await handle.get();
  const { store } = database.transaction("places");
  const read = Promise.all([store.getAllKeys(), store.getAll()]);
  const [places, values] = await read.catch((error: unknown) => {
    handle.close();
    throw error;
  });
  return {
    entries: new Map(places.map((place, index) => [place, values[index]])),
    read: (place) => handle.use((current) => current.get("places", place)),
    put: (place, value) =>
      handle.use((current) =>
        commit(current.transaction("places", "readwrite"), async (transaction) => {
          const { store } = transaction;
          const written = value === undefined ? store.delete(place) : store.put(value, place);
          // The browser commits by itself only what a page has heard of, and one that is being closed hears nothing.
          transaction.commit();
          await written;
        }),
      ),
    close: handle.close,
  };
}
