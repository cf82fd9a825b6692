/*
 * Compares streaming in two chats of the same length, of which only the large one has something
 * open beside it. Both chats are loaded whole and get the same replies, so the messages themselves
 * don't make the difference. `fillSide` then pins messages and opens the replies in the large one.
 * It has to come after `addReplies`, because it clicks the button that counts them.
 */
import { messageRow } from "@/tests/harness/conversation";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { longestAnswerFrame } from "./longest-answer-frame";
import { type LongChat, openWholeChat, withChat } from "./with-long-chat";

const MESSAGES = 500;
const PINS = 20;
const REPLIES = 20;

/**
 * The longest frame while a long answer streams, with pins and a chain of replies beside the chat, beside the same chat
 * with neither: the median run's.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChat(folder, MESSAGES, (large) =>
    withChat(folder, MESSAGES, async (small) => {
      for (const chat of [large, small]) {
        await openWholeChat(chat);
        addReplies(chat);
      }
      await fillSide(large);
      const run = async (chat: LongChat) => ({ "stream-beside": await longestAnswerFrame(chat, 0) });
      return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 3, run });
    }),
  );
}

function addReplies({ service: { chat }, threadId: thread }: LongChat): void {
  // Taken once, before the loop: asked for again each time, the last message could be a reply, not
  // the root.
  const root = chat.messages({ thread }).at(-1)?.id;
  for (let number = 1; number <= REPLIES; number++)
    chat.write({ thread, by: "maya", text: `Reply ${number}`, replyTo: root });
}

async function fillSide({ page, service: { chat }, threadId: thread, count }: LongChat): Promise<void> {
  // Pins the 20 oldest messages, while the replies hang on the newest.
  for (const { id } of chat.messages({ thread }).slice(0, PINS)) chat.pin({ thread, message: id });
  await messageRow(page, `Message ${count}`)
    .getByRole("button", { name: `${REPLIES} replies` })
    .click();
  await page.getByRole("region", { name: "Replies" }).getByText(`Reply ${REPLIES}`).waitFor();
}
