import { createLogger } from "@/packages/log/logger";
import { databasesStartingWith, deleteDatabase, tidyFiles } from "./open-database";
import { type StorageNames, storageNames } from "./storage-names";

const log = createLogger("session");

/** Deletes what an identity left on this device. Nothing here rejects: what fails is logged and stays owed. */
export type AccountClearing = Readonly<{
  clear(uid: string, options: Readonly<{ unsentWork: boolean }>): Promise<void>;
  /** Clears what an earlier run couldn't, or didn't live to finish. */
  clearLeftovers(): Promise<void>;
  /** For when nobody is signed in: clears all that any identity has left but its unsent work. */
  clearUnclaimed(): Promise<void>;
  /**
   * For an identity that signs in again: a last try, after which nothing is owed. A later start would otherwise
   * delete what the person writes from now on.
   */
  settle(uid: string): Promise<void>;
}>;

const PARTS = ["data", "work"] as const;
type Part = (typeof PARTS)[number];

/** By the line that is logged when it fails. */
type Steps = Readonly<Record<string, () => unknown>>;

const STEPS: Readonly<Record<Part, (names: StorageNames) => Steps>> = {
  data: (names) => ({
    "Could not clear the stored profile": () => deleteDatabase(names.currentUser, "Current user storage"),
    "Could not clear the chat cache": () => deleteDatabase(names.chatCache, "Chat cache"),
    "Could not clear the Home pins": () => localStorage.removeItem(names.homePins),
    "Could not clear the persisted Query cache": () => localStorage.removeItem(names.queryCache),
    "Could not clear the onboarding completion": () => localStorage.removeItem(names.onboarding),
    "Could not clear where the onboarding leads": () => localStorage.removeItem(names.onboardingReturn),
  }),
  work: (names) => ({
    "Could not delete the unsent chat work": () => deleteUnsentWork(names.chatRecordsPrefix),
    "Could not delete the Messages work": () => deleteUnsentWork(names.messagesWorkPrefix),
    "Could not delete the unfinished work": () => deleteUnsentWork(names.unfinishedPrefix),
  }),
};

export function createAccountClearing(environment: string): AccountClearing {
  // A key for each debt, so that pages which clear at the same time don't write over each other.
  const owedPrefix = (part: Part) => `duvo-uncleared-${part}:${environment}:`;
  const note = (change: () => unknown) => succeeds("Could not note what is left to clear", change);

  return {
    async clear(uid, { unsentWork }) {
      await Promise.all([clearPart("data", uid), unsentWork && clearPart("work", uid)]);
    },
    async clearLeftovers() {
      await Promise.all(owed().map(({ part, uid }) => clearPart(part, uid)));
    },
    async clearUnclaimed() {
      await succeeds("Could not look for the data of ended sign-ins", async () => {
        const { currentUser, chatCache } = storageNames(environment, "");
        const uids = await Promise.all([currentUser, chatCache].map(namesAfter));
        await Promise.all([...new Set(uids.flat())].map((uid) => clearPart("data", uid)));
      });
    },
    async settle(uid) {
      for (const { part } of owed().filter((debt) => debt.uid === uid)) {
        await clearPart(part, uid);
        await note(() => localStorage.removeItem(owedPrefix(part) + uid));
      }
    },
  };

  function owed(): { part: Part; uid: string }[] {
    return Object.keys(localStorage).flatMap((key) =>
      PARTS.filter((part) => key.startsWith(owedPrefix(part))).map((part) => ({
        part,
        uid: key.slice(owedPrefix(part).length),
      })),
    );
  }

  async function clearPart(part: Part, uid: string): Promise<void> {
    const key = owedPrefix(part) + uid;
    await note(() => localStorage.setItem(key, ""));
    const steps = Object.entries(STEPS[part](storageNames(environment, uid)));
    const outcomes = await Promise.all(steps.map(([failure, step]) => succeeds(failure, step)));
    outcomes.push(await succeeds("Could not tidy the files of what was cleared", tidyFiles));
    if (outcomes.every(Boolean)) await note(() => localStorage.removeItem(key));
  }
}

async function succeeds(failure: string, step: () => unknown): Promise<boolean> {
  try {
    await step();
    return true;
  } catch (error) {
    log.error(failure, { error });
    return false;
  }
}

async function namesAfter(prefix: string): Promise<string[]> {
  return (await databasesStartingWith(prefix)).map((name) => name.slice(prefix.length));
}

async function deleteUnsentWork(prefix: string): Promise<void> {
  const names = await databasesStartingWith(prefix);
  await Promise.all(names.map((name) => deleteDatabase(name, "Unsent work")));
}
