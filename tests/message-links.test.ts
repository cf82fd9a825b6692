/*
 * Opens links to use cases from a chat, by the keyboard. One that leads nowhere must explain
 * itself and leave the person where they are, while a good one moves to the main thread and fills
 * its composer.
 */
import { expect, test } from "vitest";
import { composer, messageRow, openChat } from "./harness/conversation";
import { addressOf, button, startSignedIn } from "./harness/signed-in";

const SITE = "https://vesk.example";

test("a link to a use case puts its text into the assistant's composer, and a lost one says so", async () => {
  const { page, service } = await startSignedIn();
  const { main, theo } = service.chat.world.threads;
  service.chat.write({ thread: theo, by: "theo", text: `Time to [pack](${SITE}/try/packing-list)` });
  service.chat.write({ thread: theo, by: "theo", text: `[Gone](${SITE}/try/packing-lost)` });
  await openChat(page, theo);
  const link = (name: string) => messageRow(page, name).getByRole("link", { name });

  // The lost link goes first, because the good one leaves this chat.
  await link("Gone").press("Enter");
  await page.getByText("That idea couldn’t be opened").waitFor();
  expect(addressOf(page)).toBe(`/threads/${theo}`);

  await link("pack").press("Enter");
  await expect.poll(() => addressOf(page)).toBe(`/threads/${main}`);
  await expect.poll(() => composer(page).inputValue()).toContain("Before you start");
  // The text has to count as if it had been typed: filled in, but not sent, and ready to go.
  await expect.poll(() => button(page, "Send").isEnabled()).toBe(true);
});
