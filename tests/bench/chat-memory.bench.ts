/*
 * Drives the chat engine in one page through two consecutive slices of threads and reads the heap
 * after each. The messages are seeded before the engine starts, and the second reading builds on
 * the first, so the order matters.
 */
import { type ChatPage, withChatPages } from "./chat-pages";
import type { Figure } from "./figure";
import { usedHeap } from "./used-heap";

const FEW = 1_000;
const MANY = 10_000;
const MESSAGES_A_THREAD = 20;

/** The page's heap after 10,000 different conversations were opened and left, beside that after the first 1,000. */
export function measure(folder: string): Promise<Figure[]> {
  return withChatPages(folder, async ({ createAccount }) => {
    // Threads that the account already has count towards this total but aren't in `threadIds`, so
    // the 50 spare ones leave room for them.
    const { service, threadIds, open } = await createAccount(MANY + 50);
    for (const thread of threadIds) service.chat.seedMessages({ thread, count: MESSAGES_A_THREAD });
    const opened = await open();
    await opened.chat.evaluate(({ engine, start }) => {
      engine.threads.subscribe(engine.threads.getSnapshot);
      return start();
    });
    const baseline = await heapAfterVisits(opened, threadIds.slice(0, FEW));
    const value = await heapAfterVisits(opened, threadIds.slice(FEW, MANY));
    return [{ name: "chat-memory", unit: "MB", value, baseline }];
  });
}

async function heapAfterVisits({ page, chat }: ChatPage, threadIds: readonly string[]): Promise<number> {
  await chat.evaluate(async ({ engine, until }, ids) => {
    // One after another, each waiting for a message, which an unseeded thread wouldn't have.
    for (const threadId of ids)
      await until(
        engine.conversation(threadId),
        ({ status, messages }) => status === "live" && messages.length > 0,
      );
  }, threadIds);
  return usedHeap(page);
}
