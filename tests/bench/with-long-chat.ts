import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { messageRow, openChat, transcript } from "@/tests/harness/conversation";
import { withSignedInClient } from "./with-signed-in-client";

export type LongChat = Readonly<{ page: Page; service: ServiceStandIn; threadId: string; count: number }>;

/** Two clients, one with a group chat of 20,000 messages and one with the same of 50. Neither is open yet. */
export function withLongAndShortChat<Result>(
  folder: string,
  use: (large: LongChat, small: LongChat) => Promise<Result>,
): Promise<Result> {
  return withChat(folder, 20_000, (large) => withChat(folder, 50, (small) => use(large, small)));
}

/**
 * A client with a group chat of that many messages, which isn't open yet. `fill` may write others than texts, between
 * "Message 1" and the last number's.
 */
export function withChat<Result>(
  folder: string,
  count: number,
  use: (chat: LongChat) => Promise<Result>,
  fill = ({ chat }: ServiceStandIn, thread: string) => chat.seedMessages({ thread, count }),
) {
  const seed = (service: ServiceStandIn) => {
    const { chat } = service;
    const threadId = chat.createThread({ kind: "group", title: "Long chat", people: ["maya", "theo"] });
    fill(service, threadId);
    // Near the top of the list, where its row is drawn.
    chat.setPreferences({ thread: threadId, is_pinned: true });
    return threadId;
  };
  return withSignedInClient(folder, seed, (page, service, threadId) =>
    use({ page, service, threadId, count }),
  );
}

/** Opens the chat and pages back to its first message, so that the page holds all of them. Ends at the newest. */
export async function openWholeChat(chat: LongChat): Promise<void> {
  const { page, threadId, count } = chat;
  await openChat(page, threadId);
  await transcript(page).hover();
  await page.mouse.wheel(0, -100);
  await transcript(page).evaluate(async (scroller) => {
    const showsFirst = () =>
      [...scroller.querySelectorAll("[data-message-text]")].some(
        ({ textContent }) => textContent === "Message 1",
      );
    while (!showsFirst()) {
      scroller.scrollTop = 0;
      await new Promise(requestAnimationFrame);
    }
  });
  await transcript(page).press("End");
  await messageRow(page, `Message ${count}`).waitFor();
  await checkHoldsAll(chat);
}

/** Lower than any row. */
const LEAST_ROW_PX = 30;

/** The page lets go of old messages when a chat is left. A figure taken after that would be of a short one. */
export async function checkHoldsAll({ page, count }: LongChat): Promise<void> {
  const height = await transcript(page).evaluate(({ scrollHeight }) => scrollHeight);
  if (height < count * LEAST_ROW_PX) throw new Error(`${height} px can't hold ${count} messages`);
}
