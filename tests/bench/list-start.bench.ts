import { type ChatAccount, type ChatPage, withChatPages } from "./chat-pages";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";

const MESSAGE_EVERY_MS = 20;

/**
 * A new page of an account with 5,000 threads, beside one with 50:
 * - `list-first-task`: without a cache, the longest task until the service's list is shown and the cache written;
 * - `list-start`: with that cache, from opening the storage to the first snapshot;
 * - `list-start-task`: the longest task from then until the service's list is merged and the cache written;
 * - `list-reconnect-task`: the same for a later reconnect.
 * While tasks are watched, messages arrive and a subscriber reads every snapshot.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChatPages(folder, async ({ createAccount }) => {
    const large = await createAccount(5_000);
    const small = await createAccount(50);
    return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 5, run });
  });
}

async function run(account: ChatAccount) {
  const first = await openList(account);
  const firstTaskMs = await longestTask(account, first, "start");
  await first.page.close();

  const next = await openList(account);
  const figures = {
    "list-start": await next.chat.evaluate(({ restoredThreads, firstSnapshotMs }, seeded) => {
      if (restoredThreads < seeded) throw new Error("The cache didn't hold the list");
      return firstSnapshotMs;
    }, account.threadIds.length),
    "list-start-task": await longestTask(account, next, "start"),
    "list-reconnect-task": await longestTask(account, next, "reconnect"),
    "list-first-task": firstTaskMs,
  };
  await next.chat.evaluate(({ clearStorage }) => clearStorage());
  await next.page.close();
  return figures;
}

async function openList(account: ChatAccount): Promise<ChatPage> {
  const opened = await account.open();
  await opened.chat.evaluate(({ engine: { threads } }) => void threads.subscribe(threads.getSnapshot));
  return opened;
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
