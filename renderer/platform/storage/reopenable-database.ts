import type { DBSchema, IDBPDatabase } from "idb";

export type ReopenableDatabase<Schema extends DBSchema> = Readonly<{
  get(): Promise<IDBPDatabase<Schema>>;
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

  return {
    get() {
      if (isClosed && !connection) return Promise.reject(new Error("The database is closed"));
      connection ??= open(forget).catch((error: unknown) => {
        forget();
        throw error;
      });
      return connection;
    },
    close() {
      isClosed = true;
      // Whoever asked for a connection that failed has been told.
      connection?.then((database) => database.close(), forget);
    },
  };
}
