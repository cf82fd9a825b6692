/*
 * Has the assistant show cards in a private chat and in a group, answers some of them, and checks
 * what the service received and what the cards show then. Writing a "card …" text is what brings
 * up a card. In the private chat an answer is a plain reply; in the group it is a message to the
 * assistant that the others can read. `brokenRows` looks over the long chat for cards that failed
 * to draw.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { CARD_STATES } from "./harness/card-states";
import { lookUpwards, messageRow, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("the assistant shows a card of each family, which takes one answer, or another if that is refused, and is heard among people", async () => {
  const { page, service } = await startSignedIn();
  const thread = service.chat.createThread({ kind: "private", title: "Cards" });
  for (const [text = ""] of Object.values(CARD_STATES)) service.chat.write({ thread, text });
  service.chat.write({ thread, text: "card question open" });
  service.chat.read({ thread });
  await openChat(page, thread);

  // The second click must not answer again, so the service may hold just one reply. Its text is
  // "Friday", without the number that the button shows.
  await button(page, "2 Friday").dblclick();
  await messageRow(page, "Got it").waitFor();
  const answers = service.chat.messages({ thread }).filter(({ reply_to }) => reply_to);
  expect(answers.map(({ blocks }) => blocks)).toEqual([[{ type: "text", text: "Friday" }]]);
  await button(page, "2 Friday").waitFor({ state: "detached" });

  service.chat.write({ thread, text: "card flights to choose" });
  // Refuses only the next message. The choice of "Flexible" fails, and the card then has to accept
  // "Light" instead.
  service.faults.next("POST api/v1/threads/:thread/messages", { refuse: { status: 422 } });
  // Several cards in this chat can offer the same flights, so the last button is the one of the
  // newest card.
  const flight = (name: string) =>
    transcript(page)
      .getByRole("button", { name: new RegExp(`^${name}`) })
      .last();
  await flight("Flexible").click();
  await messageRow(page, "Not delivered").waitFor();
  await flight("Light").click();
  await messageRow(page, "I’m holding these seats").waitFor();
  await expect.poll(() => flight("Light").getAttribute("aria-pressed")).toBe("true");

  const [first] = service.chat.messages({ thread });
  // What a family's first card needs loads when it comes into view.
  await lookUpwards(page, first?.id, () => expect.poll(() => brokenRows(page)).toEqual([]));

  const group = service.chat.createThread({ kind: "group", title: "Packing", people: ["maya"] });
  service.chat.write({ thread: group, text: "@vesk card items one offer" });
  await openChat(page, group);
  const backpack = transcript(page).getByRole("button", { name: /^Backpack/ });
  await backpack.click();
  await button(page, "Choose this").click();
  await messageRow(page, "Got it").waitFor();
  // `card_selection` tells the choice apart from the other messages. Its text has to name both the
  // assistant and the backpack, so that it makes sense to people who read along.
  const choice = service.chat.messages({ thread: group }).find(({ card_selection }) => card_selection);
  expect(choice?.blocks).toMatchObject([{ text: expect.stringMatching(/^@vesk .*Backpack/) }]);
  await expect.poll(() => backpack.innerText()).toContain("Your choice");

  service.chat.write({ thread: group, text: "@vesk card proactivity quieter" });
  await button(page, "Adjust").click();
  await expect.poll(() => page.getByRole("menu").innerText()).toMatch(/For everyone\s+Low/);
});

/** What the open chat draws without showing anything. */
function brokenRows(page: Page): Promise<string[]> {
  // A row counts as broken if it is less than 8 pixels high, and so practically empty, or if it
  // shows the fallback text. Returning the markup makes a failed check name the card.
  return transcript(page).evaluate((list) =>
    [...list.querySelectorAll("[data-row-key]")]
      .filter((row) => row.clientHeight < 8 || row.textContent.includes("This message can’t be shown"))
      .map((row) => row.outerHTML),
  );
}
