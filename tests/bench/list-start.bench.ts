import { type ChatAccount, type ChatPage, withChatPages } from "./chat-pages";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";

const MESSAGE_EVERY_MS = 20;

/**
 * A new page on the cache of 5,000 threads, beside one of 50:
 * - `list-start`: from opening the storage to the first snapshot;
 * - `list-start-task`: the longest task from then until the service's list is merged and the cache written;
 * - `list-reconnect-task`: the same for a later reconnect.
 * Messages arrive during the last two, and a subscriber reads every snapshot.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChatPages(folder, async ({ createAccount }) => {
    const large = await fillCache(await createAccount(5_000));
    const small = await fillCache(await createAccount(50));
    return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 7, run });
  });
}

async function fillCache(account: ChatAccount): Promise<ChatAccount> {
  const { page, chat } = await account.open();
  await chat.evaluate(({ start, nextListWrite }) => start().then(nextListWrite));
  await page.close();
  return account;
}

async function run(account: ChatAccount) {
  const opened = await account.open();
  const firstSnapshotMs = await opened.chat.evaluate(
    ({ engine, restoredThreads, firstSnapshotMs }, seeded) => {
      if (restoredThreads < seeded) throw new Error("The cache didn't hold the list");
      engine.threads.subscribe(engine.threads.getSnapshot);
      return firstSnapshotMs;
    },
    account.threadIds.length,
  );
  const figures = {
    "list-start": firstSnapshotMs,
    "list-start-task": await longestTask(account, opened, "start"),
    "list-reconnect-task": await longestTask(account, opened, "reconnect"),
  };
  await opened.page.close();
  return figures;
}

async function longestTask(
  { service, threadIds }: ChatAccount,
  { chat }: ChatPage,
  step: "start" | "reconnect",
): Promise<number> {
  const post = () =>
    service.chat.post({
      thread: threadIds[Math.floor(Math.random() * threadIds.length)] ?? "",
      blocks: [{ type: "text", text: "There is news on this topic." }],
    });
  const endWatch = await chat.evaluateHandle(({ watchTasks }) => watchTasks());
  const poster = setInterval(post, MESSAGE_EVERY_MS);
  await chat.evaluate((measured, name) => measured[name](), step).finally(() => clearInterval(poster));
  post();
  await chat.evaluate(({ nextListWrite }) => nextListWrite());
  return endWatch.evaluate((end) => end());
}
