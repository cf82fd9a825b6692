import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { readJson } from "@/renderer/platform/read-json";
import { keepForPerson } from "./personal-settings";
import { storedIdSchema, wholeNumberSchema } from "./stored-values";

export type EmojiCounts = Readonly<Record<string, number>>;

/** How often the person chose each emoji, in all windows together. */
export type EmojiUsage = Readonly<{
  /** Reads the storage anew, so it is for the moment a picker opens, not for every render. */
  getSnapshot(): EmojiCounts;
  /** Never rejects: a count that couldn't be saved goes with the next one. */
  record(emoji: string): Promise<void>;
}>;

/** Names the lock too. */
const KEY = "duvo.emoji-usage";

const log = createLogger("emoji-usage");

export function createEmojiUsage(): EmojiUsage {
  let stored: EmojiCounts = {};
  let unsaved: EmojiCounts = {};
  keepForPerson(KEY);

  return {
    getSnapshot() {
      try {
        stored = parseCounts(localStorage.getItem(KEY));
      } catch {
        // The storage is switched off: the last reading stands.
      }
      return sum(stored, unsaved);
    },
    async record(emoji) {
      unsaved = sum(unsaved, { [emoji]: 1 });
      try {
        // Without the lock, two windows would overwrite each other's counts.
        await navigator.locks.request(KEY, save);
      } catch (error) {
        log.warning("Could not save emoji usage", { error });
      }
    },
  };

  function save(): void {
    const total = sum(parseCounts(localStorage.getItem(KEY)), unsaved);
    localStorage.setItem(KEY, JSON.stringify(total));
    stored = total;
    unsaved = {};
  }
}

const countsSchema = z.record(storedIdSchema, wholeNumberSchema);

function parseCounts(text: string | null): EmojiCounts {
  // Counts that don't read start over.
  return readJson(countsSchema, text) ?? {};
}

function sum(counts: EmojiCounts, added: EmojiCounts): EmojiCounts {
  const total = { ...counts };
  for (const [emoji, count] of Object.entries(added)) total[emoji] = (total[emoji] ?? 0) + count;
  return total;
}
