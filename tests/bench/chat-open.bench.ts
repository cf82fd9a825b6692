import { answerOfDeltas } from "@/stand-ins/service/chat/assistant-replies";
import { chatRow } from "@/tests/harness/chat-list";
import { openChat, transcript } from "@/tests/harness/conversation";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { onSlowProcessor } from "./on-slow-processor";
import { watchFrames } from "./watch-frames";
import { type LongChat, openWholeChat, withLongAndShortChat } from "./with-long-chat";

/** About 30 kB of headings, lists, tables and code. */
const ANSWER = answerOfDeltas(1600);

/**
 * From the click on a chat of 20,000 messages to the painted frame with its newest, beside the same with 50, and the
 * longest frame until all is drawn. Each was read to its start before, of which the page keeps what it sees fit.
 * `chat-open-cold` is the first opening after a reload, and so is `chat-open-answers`, where the long chat ends in
 * three long answers. `chat-open-answers-slow` is the same on a slow processor.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withLongAndShortChat(folder, async (large, small) => {
    for (const chat of [large, small]) await openWholeChat(chat);
    const compare = (runs: number, run: (chat: LongChat) => Promise<Record<string, number>>) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 0, runs, run });
    const figures = [
      ...(await compare(9, (chat) => open(chat, "chat-open"))),
      ...(await compare(5, (chat) => openCold(chat, "chat-open-cold"))),
    ];

    const answer = await endInAnswers(large);
    const run = (chat: LongChat, name = "chat-open-answers") =>
      openCold(chat, name, chat === large ? answer : undefined);
    const runSlowly = (chat: LongChat) =>
      onSlowProcessor(chat.page, () => run(chat, "chat-open-answers-slow"));
    return [...figures, ...(await compare(5, run)), ...(await compare(3, runSlowly))];
  });
}

/** The end of the newest message, and how many tables it has. */
type Newest = Readonly<{ words: string; tables: number }>;

async function endInAnswers({ page, service, threadId }: LongChat): Promise<Newest> {
  await openChat(page, threadId);
  for (const number of [1, 2, 3]) {
    service.chat.write({ thread: threadId, by: "maya", text: `${ANSWER}\n\nEnd of answer ${number}` });
    // Read to its end, or the chat would open at the first of them.
    await until(() =>
      transcript(page)
        .press("End")
        .then(() => transcript(page).getByText(`End of answer ${number}`).isVisible()),
    );
  }
  await page.waitForTimeout(2000);
  return { words: "End of answer 3", tables: ANSWER.split("\n| --- ").length - 1 };
}

async function openCold(chat: LongChat, name: string, newest?: Newest) {
  await openChat(chat.page, chat.service.chat.world.threads.main);
  await chat.page.reload();
  return open(chat, name, newest);
}

async function open(
  { page, service, threadId, count }: LongChat,
  name: string,
  newest: Newest = { words: `Message ${count}`, tables: 0 },
) {
  await openChat(page, service.chat.world.threads.main);
  await page.waitForTimeout(500);
  // Without a pointer on the way, which would have the chat prepared.
  const row = await chatRow(page, threadId).elementHandle();
  const frames = await page.evaluateHandle(watchFrames, 0);
  const ms = await row?.evaluate(async (row: HTMLElement, { words, tables }) => {
    const until = async (isSo: (log: Element) => boolean) => {
      for (let log: Element | null = null; !log || !isSo(log); ) {
        await new Promise(requestAnimationFrame);
        log = document.querySelector("[role=log]:not([aria-busy=true])");
      }
    };
    const start = performance.now();
    row.click();
    await until((log) => log.textContent.includes(words));
    await new Promise((resolve) => setTimeout(resolve));
    const ms = performance.now() - start;
    await until((log) => log.querySelectorAll("table").length >= tables);
    return ms;
  }, newest);
  await page.waitForTimeout(200);
  const longestMs = await frames.evaluate(({ longestMs }) => longestMs);
  return { [name]: ms ?? Number.NaN, [`${name}-frame`]: longestMs };
}
