/*
 * Follows one old message in a long chat through both ways of searching: the find bar, which
 * covers what is loaded, and the search, which asks for the rest. The chat is filled before the
 * page is used, and the same message then serves as the place to return to after going back,
 * reloading or following a dead link. The last steps use the keyboard alone and check where the
 * focus ends up.
 */
import { expect, test } from "vitest";
import { composer, messageRow, openChat, transcript, untilOpen } from "./harness/conversation";
import { startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

// The thread's id is made inside the callback that fills the service, and the steps after it need
// it too.
test("in a chat of three years, find says how far it looks, and the search has the rest as it is now", async () => {
  const start = new Date();
  start.setFullYear(start.getFullYear() - 3);
  let thread = "";
  const { page, service } = await startSignedIn({}, ({ chat }) => {
    thread = chat.createThread({ people: ["maya"], kind: "group", title: "Three years" });
    const blocks = [{ type: "text", text: "The kumquat begins it all" }] as const;
    // Comes before the 3,000 others, so that it lies far outside what the chat loads when it
    // opens.
    chat.post({ thread, blocks: [...blocks], created_at: start.toISOString() });
    chat.seedMessages({ thread, count: 3_000 });
  });
  await openChat(page, thread);
  await untilFocused(composer(page));

  await page.keyboard.press("Meta+f");
  const find = page.getByRole("searchbox", { name: "Find in chat" });
  await untilFocused(find);
  await page.keyboard.type("kumquat");
  await page.getByText("Only text that’s loaded here is searched.").waitFor();

  const search = page.getByRole("searchbox", { name: "Search", exact: true });
  const hits = page.getByRole("navigation", { name: "Chats" });
  await search.fill("kumquat");
  await hits.getByText("begins it all").click();
  await messageRow(page, "The kumquat begins it all").waitFor();
  // The year stands in the transcript once messages of that age are shown.
  await transcript(page).getByText(String(start.getFullYear())).first().waitFor();

  await search.fill("quince");
  await hits.getByText("No messages found").waitFor();
  // From another device, so that it isn't unread here.
  const { id } = service.chat.write({ thread, text: "A quince for you" });
  // The query isn't typed again. Hits appear and vanish by themselves as messages are written and
  // deleted.
  await hits.getByText("for you").waitFor();
  service.chat.deleteMessage({ thread, message: id });
  await hits.getByText("No messages found").waitFor();
  expect(await hits.getByText("for you").count()).toBe(0);

  // Back and a reload lead to the message that was read there.
  const first = messageRow(page, "The kumquat begins it all");
  await search.fill("");
  await openChat(page, service.chat.world.threads.theo);
  await page.goBack();
  await untilOpen(page, thread);
  await first.waitFor();
  await page.reload();
  await first.waitFor();

  // So does the list, and a link to what was deleted.
  await openChat(page, service.chat.world.threads.theo);
  await openChat(page, thread);
  await first.waitFor();
  // The id is that of the deleted quince message. The person is told so and stays where they were
  // reading.
  await page.goto(new URL(`/threads/${thread}?message=${id}`, page.url()).href);
  await page.getByText("That message is no longer there.").waitFor();
  await first.waitFor();

  // By keys alone, a name leads to its chat, and a text to its message once that is found.
  await search.fill("theo");
  await search.press("Enter");
  // Typed at once, without waiting for the chat to open, and no letter may be lost on the way to
  // its composer.
  await page.keyboard.type("Half a thought");
  await untilOpen(page, service.chat.world.threads.theo);
  await expect.poll(() => composer(page).inputValue()).toBe("Half a thought");
  await search.fill("kumquat");
  await hits.getByText("begins it all").waitFor();
  await search.press("Enter");
  await first.waitFor();
  await untilFocused(composer(page));

  // An Enter that has found nothing is for nothing that comes later.
  await search.fill("medlar");
  // Pressed while there is nothing to open. When the medlar message turns up later it must not be
  // opened by this key, so the test ends by checking that the old chat is still there.
  await search.press("Enter");
  await hits.getByText("No messages found").waitFor();
  service.chat.write({ thread: service.chat.world.threads.theo, by: "theo", text: "A medlar for you" });
  const found = hits.getByRole("link", { name: /for you/ });
  await found.waitFor();
  // The arrows move the focus from the search to the hit and back, without opening it.
  await search.press("ArrowDown");
  await untilFocused(found);
  await page.keyboard.press("ArrowUp");
  await untilFocused(search);
  await page.keyboard.press("Escape");
  await page.keyboard.press("Escape");
  await untilFocused(composer(page));
  await untilOpen(page, thread);
});
