import type { DBSchema, IDBPDatabase } from "idb";

export type ReopenableDatabase<Schema extends DBSchema> = Readonly<{
  get(): Promise<IDBPDatabase<Schema>>;
  /** Runs `work`, and once more on a new connection where the browser closed the first one under it. */
  use<Result>(work: (database: IDBPDatabase<Schema>) => Promise<Result>): Promise<Result>;
  /** Later uses get the closed connection, and fail with it. */
  close(): void;
}>;

/**
 * A connection that is opened again at its next use after the browser closed it, as it does when the site's data
 * is cleared. `open` is told what to call then.
 */
export function createReopenableDatabase<Schema extends DBSchema>(
  open: (onTerminated: () => void) => Promise<IDBPDatabase<Schema>>,
): ReopenableDatabase<Schema> {
  let connection: Promise<IDBPDatabase<Schema>> | undefined;
  let isClosed = false;
  const forget = () => {
    if (!isClosed) connection = undefined;
  };

  function get(): Promise<IDBPDatabase<Schema>> {
    if (isClosed && !connection) return Promise.reject(new Error("The database is closed"));
    connection ??= open(forget).catch((error: unknown) => {
      forget();
      throw error;
    });
    return connection;
  }

  return {
    get,
    async use(work) {
      const used = get();
      const database = await used;
      try {
        return await work(database);
      } catch (error) {
        // The page hears of the end a moment after it has cost a transaction.
        await new Promise((resolve) => setTimeout(resolve));
        if (isClosed || connection === used) throw error;
        return work(await get());
      }
    },
    close() {
      isClosed = true;
      // Whoever asked for a connection that failed has been told.
      connection?.then((database) => database.close(), forget);
    },
  };
}
