import { type DBSchema, deleteDB, type IDBPDatabase, type OpenDBCallbacks, openDB } from "idb";
import { isAbortError } from "@/renderer/platform/async/abort";

/** Another page holds the database open and doesn't let go. */
export class DatabaseBlockedError extends Error {
  override readonly name = "DatabaseBlockedError";
}

type Callbacks<Schema extends DBSchema> = Pick<OpenDBCallbacks<Schema>, "upgrade" | "terminated"> &
  Readonly<{ onUpgradedElsewhere?(): void }>;

/** The connection closes itself when another page upgrades or deletes the database, so it never blocks one. */
export function openDatabase<Schema extends DBSchema>(
  name: string,
  version: number,
  { upgrade, terminated, onUpgradedElsewhere }: Callbacks<Schema>,
): Promise<IDBPDatabase<Schema>> {
  return new Promise((resolve, reject) => {
    let wasBlocked = false;
    const open = () =>
      openDB<Schema>(name, version, {
        upgrade,
        terminated,
        blocked() {
          wasBlocked = true;
          reject(new DatabaseBlockedError());
        },
        blocking(_, nextVersion, { target }) {
          (target as IDBDatabase).close();
          if (nextVersion !== null) onUpgradedElsewhere?.();
        },
      });
    // The browser may be closing all connections just then.
    const opened = open().catch((error: unknown) => (isAbortError(error) ? open() : Promise.reject(error)));
    // A blocked request goes on once the other page lets go, when nobody waits for it any more.
    opened.then((database) => (wasBlocked ? database.close() : resolve(database)), reject);
  });
}

/** `subject` begins the message of a failure, as in "Chat cache". */
export function deleteDatabase(name: string, subject: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const fail = (problem: string, cause?: unknown) => reject(new Error(`${subject} ${problem}`, { cause }));
    try {
      deleteDB(name, { blocked: () => fail("clear is blocked") }).then(resolve, (error: unknown) =>
        fail("clear failed", error),
      );
    } catch (error) {
      fail("is unavailable", error);
    }
  });
}

/** The browser's files may keep what was deleted last until the next deletion. This is one of nothing. */
export async function tidyFiles(): Promise<void> {
  const name = "duvo-tidy";
  (await openDatabase(name, 1, {})).close();
  await deleteDatabase(name, "Empty storage");
}

export async function databasesStartingWith(prefix: string): Promise<string[]> {
  const databases = await indexedDB.databases();
  return databases.flatMap(({ name }) => (name?.startsWith(prefix) ? [name] : []));
}

/** Runs `work` in a transaction and waits for the commit. When it throws, nothing of it is stored. */
export async function commit<Transaction extends { done: Promise<void>; abort(): void }, Result>(
  transaction: Transaction,
  work: (transaction: Transaction) => Promise<Result>,
): Promise<Result> {
  const working = work(transaction).catch((error: unknown) => {
    try {
      transaction.abort();
    } catch {
      // The request that failed has ended the transaction already.
    }
    throw error;
  });
  const [worked, committed] = await Promise.allSettled([
    // On a full disk, the browser ends a transaction that was to commit without an answer to its requests.
    Promise.race([working, transaction.done.then(() => working)]),
    transaction.done,
  ]);
  if (worked.status === "rejected") throw worked.reason;
  if (committed.status === "rejected") throw committed.reason;
  return worked.value;
}
