import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { CARD_STATES } from "./harness/card-states";
import { messageRow, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("the assistant shows a card of each family, and a question takes one answer", async () => {
  const { page, service } = await startSignedIn();
  const thread = service.chat.createThread({ kind: "private", title: "Cards" });
  for (const [text = ""] of Object.values(CARD_STATES)) service.chat.write({ thread, text });
  service.chat.write({ thread, text: "card question open" });
  await openChat(page, thread);

  await button(page, "2 Friday").dblclick();
  await messageRow(page, "Got it").waitFor();
  const answers = service.chat.messages({ thread }).filter(({ reply_to }) => reply_to);
  expect(answers.map(({ blocks }) => blocks)).toEqual([[{ type: "text", text: "Friday" }]]);
  expect(await button(page, "2 Friday").count()).toBe(0);

  const [first] = service.chat.messages({ thread });
  const rows = await readUpTo(page, first?.id ?? "");
  const isBroken = (row: Row) => row.height < 8 || row.text.includes("This message can’t be shown");
  expect([...rows.values()].filter(isBroken)).toEqual([]);
});

type Row = Readonly<{ key: string; height: number; text: string }>;

/** The open chat's rows from its end up to this message, each as it was last in view. */
async function readUpTo(page: Page, messageId: string): Promise<ReadonlyMap<string, Row>> {
  const rows = new Map<string, Row>();
  const scroller = transcript(page);
  while (![...rows.keys()].some((key) => key.includes(messageId))) {
    // What a family's first card needs loads now.
    await page.waitForTimeout(100);
    // In one step: a row that the list drops between two has no height any more.
    const drawn = await scroller.evaluate((list) =>
      [...list.querySelectorAll("[data-row-key]")].map((element) => ({
        key: element.getAttribute("data-row-key") ?? "",
        height: element.clientHeight,
        text: element.textContent ?? "",
      })),
    );
    for (const row of drawn) rows.set(row.key, row);
    await scroller.evaluate((element) => element.scrollBy(0, -element.clientHeight));
  }
  return rows;
}
