import { type ChatAccount, type ChatPage, withChatPages } from "./chat-pages";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { longestTaskDuring } from "./longest-task";
import { watchFrames } from "./watch-frames";

const MESSAGE_EVERY_MS = 20;
/** Long enough for the cache's write to fall due. */
const QUIET_MS = 1_500;
/** What a scrolling list might spend. */
const WORK_A_FRAME_MS = 6;

type Step = "start" | "reconnect";

/**
 * A new page of an account with 5,000 threads, beside one with 50:
 * - `list-first-task`: without a cache, the longest task until the service's list is shown and the cache written;
 * - `list-start`: with that cache, from opening the storage to the first snapshot;
 * - `list-start-task`: the longest task from then until the service's list is merged and the cache written;
 * - `list-reconnect-task`: the same for a later reconnect;
 * - `list-reconnect-frame`: the longest frame of a page that keeps drawing through a reconnect and the quiet after it.
 * While tasks and frames are watched, messages arrive and a subscriber reads every snapshot.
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
    "list-reconnect-frame": await longestFrame(account, next),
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

function longestTask(account: ChatAccount, opened: ChatPage, step: Step): Promise<number> {
  return longestTaskDuring(opened.page, async () => {
    await connectAmidMessages(account, opened, step);
    await opened.chat.evaluate(({ engine }) => engine.flushCache());
  });
}

async function longestFrame(account: ChatAccount, opened: ChatPage): Promise<number> {
  const frames = await opened.page.evaluateHandle(watchFrames, WORK_A_FRAME_MS);
  await connectAmidMessages(account, opened, "reconnect");
  await opened.page.waitForTimeout(QUIET_MS);
  return frames.evaluate(({ longestMs }) => longestMs);
}

async function connectAmidMessages({ service, threadIds }: ChatAccount, { chat }: ChatPage, step: Step) {
  const post = () =>
    service.chat.post({
      thread: threadIds[Math.floor(Math.random() * threadIds.length)] ?? "",
      blocks: [{ type: "text", text: "There is news on this topic." }],
    });
  const poster = setInterval(post, MESSAGE_EVERY_MS);
  await chat.evaluate((measured, name) => measured[name](), step).finally(() => clearInterval(poster));
  // However quick that was, the cache has something to write.
  post();
}
