import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { longestAnswerFrame } from "./longest-answer-frame";
import { type LongChat, openWholeChat, withChat } from "./with-long-chat";

const MESSAGES = 300;
/** As many as fit beside a chat. */
const APPS = 8;

/** The longest frame while a long answer streams below 300 cards of all families, beside the same below 300 texts. */
export function measure(folder: string): Promise<Figure[]> {
  const compare = (large: LongChat) =>
    withChat(folder, MESSAGES, (small) => compareChats(large, small), fillWithTexts);
  return withChat(folder, MESSAGES, compare, fillWithCards);
}

async function compareChats(large: LongChat, small: LongChat): Promise<Figure[]> {
  for (const chat of [large, small]) await openWholeChat(chat);
  const run = async (chat: LongChat) => ({ "stream-cards": await longestAnswerFrame(chat, 0) });
  return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 3, run });
}

/** The assistant posts one family after the other, over and over. */
function fillWithCards({ chat }: ServiceStandIn, thread: string): void {
  const families = Object.keys(SPECIMENS);
  chat.setAssistant({ answers: true });
  chat.write({ thread, text: "Message 1" });
  for (let turn = 0; chat.messages({ thread }).length < MESSAGES; turn++)
    chat.write({ thread, text: `@vesk card ${families[turn % families.length]}` });
  chat.setAssistant({ answers: false });
  chat.write({ thread, text: `Message ${MESSAGES}` });
}

/** Some of the cards bring apps, which run beside their chat. So there are some beside the texts, too. */
function fillWithTexts({ chat }: ServiceStandIn, thread: string): void {
  chat.seedMessages({ thread, count: MESSAGES });
  chat.addApps({ thread, count: APPS });
}
