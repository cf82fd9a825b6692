import { mkdir, rename, rm } from "node:fs/promises";
import { join } from "node:path";
import type { NativeThreadSummary } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import { writeNewFile } from "@/src/main/files/plain-files";
import { warnOncePerReason } from "@/src/main/logs/warn-once";
import type { NativeBinding } from "@/src/main/native/native-module";
import { createTaskQueue } from "@/src/main/tasks/task-queue";

export type ThreadDirectory = Readonly<{
  /** Replaces the list. Resolves when the file is written; the system's search may still lag. */
  publish(threads: readonly NativeThreadSummary[], account: string): Promise<void>;
  clear(): void;
  busy: boolean;
  idle(): Promise<void>;
  /** The client ends. */
  dispose(): void;
}>;

type Module = Readonly<{ appGroup: Readonly<{ path: string }> }> &
  Pick<NativeBinding, "spotlight" | "reloadWidgets">;

const WIDGET_RELOAD_MS = 5000;

const log = createLogger("directory");

/** Keeps the list of an account's chats that the client's extensions, its widgets and the system's search show. */
export function createThreadDirectory(module: Module, now: () => number = Date.now): ThreadDirectory {
  const folder = module.appGroup.path;
  const file = join(folder, "threads.json");
  const partialFile = `${file}.partial`;
  const inTurn = createTaskQueue();
  const search = createSearchIndex(module.spotlight);
  const warnOfSearch = warnOncePerReason(log, "Spotlight did not take the chats");
  let steps = 0;
  let clears = 0;
  let last: Promise<unknown> = Promise.resolve();
  let reload: ReturnType<typeof setTimeout> | undefined;

  return {
    publish(threads, account) {
      const earlierClears = clears;
      const isCleared = () => clears !== earlierClears;
      return enqueue(async () => {
        if (isCleared()) return;
        const updatedAt = new Date(now()).toISOString();
        await write(JSON.stringify({ version: 1, account, updatedAt, threads }));
        if (isCleared()) return rm(file, { force: true });
        reloadWidgetsSoon();
        await search.update(threads).catch(warnOfSearch);
      });
    },
    clear() {
      clears++;
      // At once: a publication under way must not keep the ended account's chats readable.
      const deletion = rm(file, { force: true }).catch(() => {});
      enqueue(async () => {
        await deletion;
        // This try tells of a failure. An earlier run may have ended while it wrote the partial file.
        for (const path of [file, partialFile]) await rm(path, { force: true });
        reloadWidgetsSoon();
        await search.clear();
      }).catch(() => {});
    },
    get busy() {
      return steps > 0;
    },
    async idle() {
      while (steps > 0) await last;
    },
    dispose() {
      if (reload === undefined) return;
      clearTimeout(reload);
      // Otherwise the widgets would go on showing the chats of somebody who signed out right before.
      module.reloadWidgets();
    },
  };

  function enqueue(step: () => Promise<void>): Promise<void> {
    steps++;
    const result = inTurn(step);
    last = result
      .catch((error: unknown) => {
        search.forget();
        log.error("Could not update the thread directory", { error });
      })
      .finally(() => steps--);
    return result;
  }

  async function write(text: string): Promise<void> {
    await mkdir(folder, { recursive: true });
    try {
      await writeNewFile(partialFile, text);
      await rename(partialFile, file);
    } catch (error) {
      await rm(partialFile, { force: true }).catch(() => {});
      throw error;
    }
  }

  function reloadWidgetsSoon(): void {
    reload ??= setTimeout(() => {
      reload = undefined;
      module.reloadWidgets();
    }, WIDGET_RELOAD_MS);
  }
}

/** Tells the system's search only what changed. */
function createSearchIndex(spotlight: NativeBinding["spotlight"]) {
  /** What the system has of each chat, or undefined while that is uncertain. Nothing is known at first. */
  let indexed: Map<string, string | undefined> | undefined;

  async function clear(): Promise<void> {
    indexed = undefined;
    await spotlight("deleteAll");
    indexed = new Map();
  }

  return {
    clear,
    forget(): void {
      indexed = undefined;
    },
    async update(threads: readonly NativeThreadSummary[]): Promise<void> {
      if (!indexed) await clear();
      const known = indexed ?? new Map<string, string | undefined>();
      const items = new Map(threads.map((thread) => [thread.id, searchItem(thread)]));
      const removed = [...known.keys()].filter((id) => !items.has(id));
      const changed = [...items.values()].filter((item) => known.get(item.id) !== JSON.stringify(item));
      // Whatever an interruption leaves undone is sent again.
      for (const id of [...removed, ...changed.map((item) => item.id)]) known.set(id, undefined);
      if (removed.length > 0) await spotlight("delete", removed);
      if (changed.length > 0) await spotlight("index", changed);
      indexed = new Map([...items].map(([id, item]) => [id, JSON.stringify(item)]));
    },
  };
}

const searchItem = ({ id, title, lastMessageText, lastMessageAt }: NativeThreadSummary) => ({
  id,
  title,
  ...(lastMessageText !== undefined && { text: lastMessageText }),
  ...(lastMessageAt !== undefined && { date: Date.parse(lastMessageAt) }),
});
