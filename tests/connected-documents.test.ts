/*
 * Drives a signed-in client to check the panel that shows a connected account's documents beside a
 * chat. The first test picks a file and follows a link, the second lets the assistant hand
 * documents over. Both set the timing from the service's side: a fault delays or refuses the next
 * read, and an assistant held at "thinking" leaves time to type before its answer comes. The steps
 * build on each other, so later counts depend on what earlier questions left in the chat.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow, chooseInMenu } from "./harness/chat-list";
import { composer, messageRow, openChat } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const READ = "GET api/v1/connections/:provider/accounts/:handle/resources/:resource";
/**
 * The panel's name tells its stage: the provider's name while a file is picked or loaded, the
 * document's title once it is there.
 */
const beside = (page: Page, title: string) => page.getByRole("complementary", { name: title });

test("a file of a connected account is picked into a message, and a link to one opens beside the chat, also for who is in a hurry", async () => {
  const { page, service } = await startSignedIn();
  const { theo, maya } = service.chat.world.threads;
  const link = "https://docs.google.com/document/d/1-Newsletter_May/edit";
  service.chat.write({ thread: theo, by: "theo", text: `Have a look at [the newsletter](${link})` });
  await openChat(page, theo);
  await button(page, "Attach").click();
  await chooseInMenu(page, "Google Drive");
  await untilFocused(beside(page, "Google Drive").getByRole("searchbox"));
  await page.keyboard.type("costs");
  await page.keyboard.press("Enter");
  // A file that doesn't match "costs" has to go first, so that the click below falls on the
  // searched list.
  await beside(page, "Google Drive").getByText("Spring catalogue").waitFor({ state: "detached" });
  await button(page, "Printing costs").click();
  await beside(page, "Printing costs").getByText("€112").waitFor();
  await untilFocused(composer(page));
  await page.keyboard.type("What do you think?");
  expect(await composer(page).inputValue()).toMatch(/^https:\S+\nWhat do you think\?$/);

  // Only Drive is connected, which has the documents too.
  const newsletter = messageRow(page, "Have a look").getByRole("link", { name: "the newsletter" });
  // The read stays pending for a minute, so the person leaves while the panel is still loading.
  // Coming back must not bring that panel with it.
  service.faults.next(READ, { delayMs: 60_000 });
  await newsletter.dblclick();
  await beside(page, "Google Docs").getByRole("status").waitFor();
  await chatRow(page, maya).click();
  await openChat(page, theo);
  expect(await beside(page, "Google Docs").count()).toBe(0);
  // This refusal is used up by the click on the link, so the read behind "Try again" gets through.
  service.faults.next(READ, { refuse: { status: 500 } });
  await newsletter.click();
  await button(page, "Try again").click();
  await beside(page, "Newsletter May").getByText("What grew in May").waitFor();
});

test("a document that the assistant hands over opens once, and never over a text that is being written", async () => {
  const { page, service } = await startSignedIn();
  const { main, theo, sourdough } = service.chat.world.threads;
  const list = beside(page, "Lisbon packing list");
  await openChat(page, main);
  await composer(page).fill("Which document was it?");
  await page.keyboard.press("Enter");
  await list.getByText("Shoes with grip").waitFor();
  await page.keyboard.type("Thanks");
  expect(await composer(page).inputValue()).toBe("Thanks");
  await button(page, "Close").click();
  await openChat(page, theo);
  await openChat(page, main);
  expect(await list.count()).toBe(0);

  // Nor does it take the place of a chat's title under somebody who writes that.
  await openChat(page, sourdough);
  // The answer is held back until the title is being edited, which is the moment under test.
  service.chat.setAssistant({ holdsAt: "thinking" });
  await composer(page).fill("Which document has the recipe?");
  await page.keyboard.press("Enter");
  await page.keyboard.press("Meta+i");
  await page.getByRole("complementary").getByRole("button", { name: "Sourdough", exact: true }).click();
  const title = page.getByRole("textbox", { name: "Chat title" });
  await title.fill("Bread ");
  service.chat.setAssistant({ holdsAt: null });
  await page.getByRole("link", { name: "Lisbon packing list", exact: true }).waitFor();
  // The link above shows that the answer is there, yet these keys must still reach the title
  // field: "Bread " and "for all" make "Bread for all". The panel is awaited after the Enter that
  // ends the edit.
  await page.keyboard.type("for all\n");
  await list.getByText("Shoes with grip").waitFor();
  await expect.poll(() => service.chat.thread({ thread: sourdough }).title).toBe("Bread for all");
  await button(page, "Close").click();
  await openChat(page, main);

  await page.setViewportSize({ width: 640, height: 700 });
  service.chat.setAssistant({ holdsAt: "thinking" });
  await composer(page).fill("And that other document?");
  await page.keyboard.press("Enter");
  await page.keyboard.type("No hurry");
  service.chat.setAssistant({ holdsAt: null });
  // The answer is whole, and the page would cover what is being written.
  const answers = page.getByRole("link", { name: "Lisbon packing list", exact: true });
  // One link is from the first question in this chat and one from this answer. Without waiting for
  // the second, the check that no panel is open could pass too early.
  await expect.poll(() => answers.count()).toBe(2);
  expect(await list.count()).toBe(0);
  await page.keyboard.press("Enter");
  await list.getByText("Shoes with grip").waitFor();
});
