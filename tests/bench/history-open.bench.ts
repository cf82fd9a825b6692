/*
 * Times how a long and a short conversation open and how they jump to an old message. Each account
 * gets its history once, and every run then opens a page on it, measures inside that page and
 * closes it. The clock there starts after `start()`, so starting up isn't counted.
 */
import { type ChatAccount, withChatPages } from "./chat-pages";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";

type History = ReturnType<typeof writeHistory>;

/**
 * A conversation of 100,000 messages beside one of 200, each time in a new page, the service's answer included:
 * `history-open` until its newest messages are live, `history-jump` from there to the message in its middle.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChatPages(folder, async ({ createAccount }) =>
    compareInTurns({
      large: writeHistory(await createAccount(50), 100_000),
      small: writeHistory(await createAccount(50), 200),
      unit: "ms",
      warmUps: 2,
      runs: 21,
      run,
    }),
  );
}

function writeHistory({ service, threadIds: [thread = ""], open }: ChatAccount, count: number) {
  service.chat.seedMessages({ thread, count });
  const messages = service.chat.messages({ thread });
  // For 100,000 messages the middle is index 50,000, for 200 it is index 100.
  return { open, ids: { thread, middle: messages[count / 2]?.id ?? "", newest: messages.at(-1)?.id } };
}

async function run({ open, ids }: History) {
  const { page, chat } = await open();
  // This function runs in the page and can't see the variables around it, so the ids are handed
  // over as an argument.
  const figures = await chat.evaluate(async ({ engine, start, until }, { thread, middle, newest }) => {
    await start();
    const startedAt = performance.now();
    const conversation = engine.conversation(thread);
    // The listener is the snapshot's own reader, so the cost of reading at each change is part of
    // the time.
    conversation.subscribe(conversation.getSnapshot);
    await until(conversation, ({ status }) => status === "live");
    const openedAt = performance.now();
    const isFound = await conversation.openAt(middle);
    const jumpedAt = performance.now();

    if (!isFound || conversation.getSnapshot().messages.at(-1)?.id !== newest)
      throw new Error("The conversation doesn't show its messages");
    return { "history-open": openedAt - startedAt, "history-jump": jumpedAt - openedAt };
  }, ids);
  await page.close();
  return figures;
}
