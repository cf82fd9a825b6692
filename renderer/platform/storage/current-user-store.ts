/*
 * Stores a single user profile in a small database of its own. Each read or write opens the
 * database, does its one request and closes it again, so no connection stays open between calls.
 */
import type { DBSchema, IDBPDatabase } from "idb";
import {
  readStoredProfile,
  toStoredProfileRecord,
  type UserProfile,
} from "@/renderer/platform/account/user-profile";
import { DatabaseBlockedError, openDatabase } from "./open-database";

/** The profile as it was last seen, which lets the client start without the network. */
export type CurrentUserStore = Readonly<{
  read(): Promise<UserProfile | undefined>;
  write(profile: UserProfile): Promise<void>;
}>;

interface Schema extends DBSchema {
  "current-user": { key: "me"; value: unknown };
}

export function createCurrentUserStore(name: string): CurrentUserStore {
  return {
    // The stored value is interpreted after the database has closed, outside the error wrapping in
    // `use`.
    read: async () => readStoredProfile(await use((database) => database.get("current-user", "me"))),
    async write(profile) {
      await use((database) => database.put("current-user", toStoredProfileRecord(profile), "me"));
    },
  };

  async function use<Result>(work: (database: IDBPDatabase<Schema>) => Promise<Result>): Promise<Result> {
    let database: IDBPDatabase<Schema> | undefined;
    try {
      database = await openDatabase<Schema>(name, 1, {
        // At version 1 this runs only for a new database, so the store can't exist yet.
        upgrade: (created) => created.createObjectStore("current-user"),
      });
      // Without `await` here, `finally` would close the database before the work settled, and
      // `catch` would miss its failure.
      return await work(database);
    } catch (cause) {
      // `database` is set only once opening has succeeded, which tells failed work from a failed
      // opening.
      const problem = database
        ? "failed"
        : cause instanceof DatabaseBlockedError
          ? "is blocked"
          : "is unavailable";
      throw new Error(`Current user storage ${problem}`, { cause });
    } finally {
      database?.close();
    }
  }
}
