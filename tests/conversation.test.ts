/*
 * Tests the conversation itself: writing and acting by keyboard, opening a chat while its script
 * still loads, sending across a lost network, keeping a reader's place, showing markdown from
 * others, and the ways into chats that one isn't in yet. Each test signs in a client of its own,
 * acts on the page, and compares that with what the service has stored, as the page may show a
 * message before it has arrived. Several tests control the order of events, by holding the
 * assistant, a script or the network, and then letting go.
 */
import axe from "axe-core";
import type { Locator, Page } from "playwright-core";
import { expect, test } from "vitest";
import { textOf } from "@/stand-ins/service/chat/records";
import { chatRow, untilMeant } from "./harness/chat-list";
import {
  attachPicture,
  chooseInMessageMenu,
  composer,
  isInView,
  messageRow,
  openChat,
  pasteInComposer,
  transcript,
  untilOpen,
} from "./harness/conversation";
import { addressOf, button, signInByPhone, startOnService, startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const SEND = "POST api/v1/threads/:thread/messages";

/**
 * A copied spreadsheet comes as plain text and as HTML. The first test looks for a table cell
 * afterwards, so the paste has to keep the table.
 */
const SPREADSHEET = {
  "text/plain": "What\tEach\nTram\t3",
  "text/html": "<table><tr><td>What</td><td>Each</td></tr><tr><td>Tram</td><td>3</td></tr></table>",
};

/** From the composer: back into the transcript, up to the message, and into its menu. */
async function openMenuByKeys(page: Page, text: string): Promise<void> {
  // The way back starts from the composer, so a caller must have led the focus there, or this
  // waits in vain.
  await untilFocused(composer(page));
  const focusedRow = transcript(page).locator("[data-message-row]:focus");
  while (!(await focusedRow.isVisible())) await page.keyboard.press("Shift+Tab");
  await page.keyboard.press("End");
  // End has gone to the last row, so the search runs from the newest message upwards and stops at
  // the first that contains the text. The text must be in the transcript, as nothing else ends the
  // loop.
  while (!(await focusedRow.textContent())?.includes(text)) await page.keyboard.press("ArrowUp");
  await page.keyboard.press("Enter");
  // The next keys are meant for the menu, so the focus has to be inside it before this returns.
  await page.locator("[role=menu][data-open]:focus-within").waitFor();
}

async function chooseByKeys(page: Page, text: string, item: string): Promise<void> {
  await openMenuByKeys(page, text);
  // The first three letters move the focus to the entry, for example "Rep" for "Reply". The exact
  // name is awaited before Enter, so that no other entry is chosen.
  await page.keyboard.type(item.slice(0, 3));
  await untilFocused(page.getByRole("menuitem", { name: item, exact: true }));
  await page.keyboard.press("Enter");
  await page.locator("[role=menu]").waitFor({ state: "detached" });
}

async function accessibilityFaults(page: Page): Promise<string[]> {
  // Running the library's source in the page puts axe on its window, where the next call finds it.
  await page.evaluate(axe.source);
  return page.evaluate(async () => {
    // Takes animations that run by the clock and come to an end. One that repeats without end, or
    // follows scrolling, might never finish, and waiting for it would hang.
    const isPassing = ({ timeline, effect }: Animation) =>
      timeline === document.timeline && effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY;
    // Half-faded colours would count as poor contrast, so the passing animations are waited for.
    // The promise of a cancelled one is rejected, which allSettled accepts where Promise.all would
    // throw.
    await Promise.allSettled(
      document
        .getAnimations()
        .filter(isPassing)
        .map(({ finished }) => finished),
    );
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run("main");
    // Gives one line for each element at fault, so that a failed comparison with an empty list
    // shows the rule and the markup.
    return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
  });
}

test("with the keyboard alone: write, watch the answer, react, reply, edit, find, forward and delete", async () => {
  const { page, service } = await startSignedIn();
  const { chat } = service;
  const { keyboard } = page;
  const { lisbon, theo } = chat.world.threads;
  // Polls for the newest stored message that contains the text, in the Lisbon chat unless another
  // is given. It returns the expectation, so a caller adds a matcher and awaits that.
  const stored = (text: string, thread = lisbon) =>
    expect.poll(() =>
      chat.messages({ thread }).findLast(({ blocks }) => JSON.stringify(blocks).includes(text)),
    );
  await chatRow(page, lisbon).press("Enter");
  await messageRow(page, "shall I book dinner").waitFor();
  await untilFocused(composer(page));

  chat.setAssistant({ holdsAt: "thinking", stepMs: 5 });
  await keyboard.type("@vesk plan this for @ma");
  // While the list of names is open, Enter takes the chosen name. Without this wait it could send
  // the message half written.
  await page.getByRole("option", { name: /@maya/ }).waitFor();
  await keyboard.press("Enter");
  await pasteInComposer(page, SPREADSHEET);
  // The picture is attached as tram.png and expected as tram.jpg, so it is converted on its way to
  // the service.
  await attachPicture(page, "tram.png");
  await keyboard.press("Enter");
  await messageRow(page, "plan this for").getByRole("cell", { name: "Tram" }).waitFor();
  await stored("plan this for").toMatchObject({
    mentions: expect.arrayContaining([expect.objectContaining({ username: "maya" })]),
    attachments: [{ filename: "tram.jpg" }],
  });

  await transcript(page).getByRole("status", { name: "Vesk: Working" }).waitFor();
  // The assistant is led on from one stage to the next, so that each can be seen before it passes.
  // With null it runs to the end of its answer.
  chat.setAssistant({ holdsAt: "tool" });
  await transcript(page).getByText("Reading your notes").first().waitFor();
  chat.setAssistant({ holdsAt: null });
  // It stands there for some seconds only.
  await page.locator("[aria-live=polite]").getByText("Vesk: Let me look").waitFor({ state: "attached" });
  const answer = messageRow(page, "Shall I put the two mornings in your calendar?");
  await answer.waitFor();
  for (const part of ["h2, h3", "ol", "table", "pre"]) await answer.locator(part).first().waitFor();
  expect(await accessibilityFaults(page)).toEqual([]);
  // The messages from here on get no answer, which would otherwise come between the rows that the
  // keys move through.
  chat.setAssistant({ answers: false });

  await openMenuByKeys(page, "shall I book dinner");
  await keyboard.press("Home");
  await keyboard.press("Enter");
  await stored("shall I book dinner").toMatchObject({ reactions: [expect.anything()] });
  await untilFocused(messageRow(page, "shall I book dinner"));
  // Escape takes the focus from the row to the composer, where the next trip by keys begins.
  await keyboard.press("Escape");

  await chooseByKeys(page, "shall I book dinner", "Reply");
  const replies = page.getByRole("complementary", { name: "Replies" });
  await untilFocused(replies.getByRole("textbox"));
  await keyboard.type("Yes, please\n");
  await stored("Yes, please").toMatchObject({
    reply_to: { preview: expect.stringContaining("book dinner") },
  });
  await replies.getByRole("log").getByText("Yes, please").waitFor();
  await keyboard.press("Escape");
  await replies.waitFor({ state: "detached" });

  await untilFocused(messageRow(page, "shall I book dinner"));
  await keyboard.press("Escape");
  // The message is still on its way for half a second when ArrowUp takes it up for editing. "
  // sharp" is added to its text, and the changed version has to arrive all the same.
  service.faults.next(SEND, { delayMs: 500 });
  await keyboard.type("See you at eight\n");
  await keyboard.press("ArrowUp");
  await keyboard.type(" sharp\n");
  await messageRow(page, "See you at eight sharp").getByText("Sent").waitFor({ state: "attached" });
  await stored("See you at eight sharp").toBeTruthy();

  await keyboard.press("Meta+f");
  const findField = page.getByRole("searchbox", { name: "Find in chat" });
  await untilFocused(findField);
  await keyboard.press("Meta+Shift+c");
  // What the key has done is told below the field.
  const toasts = page.getByRole("region", { name: "Notifications" });
  const topOf = async (element: Locator) => (await element.boundingBox())?.y ?? 0;
  await expect.poll(async () => (await topOf(toasts)) - (await topOf(findField))).toBeGreaterThan(30);
  await keyboard.type("queue");
  // The hit is marked by a CSS highlight and not by an element, so it is read from the registry,
  // where each range turned into a string gives the marked text.
  const found = () => page.evaluate(() => [...(CSS.highlights.get("chat-find-current") ?? [])].map(String));
  await expect.poll(found).toEqual(["queue"]);
  await expect.poll(() => isInView(messageRow(page, "queue"))).toBe(true);
  await keyboard.press("Escape");
  await expect.poll(found).toEqual([]);

  // More than a page of them.
  for (let number = 1; number <= 60; number++)
    chat.write({ thread: theo, by: "theo", text: `News ${number}.` });
  await chooseByKeys(page, "eight sharp", "Forward");
  await untilFocused(page.getByRole("combobox", { name: "Search chats" }));
  await keyboard.type("theo");
  // Enter takes the option that is marked, so the list must have shrunk to Theo's chat, with the
  // mark on it, before it is pressed.
  await expect.poll(() => page.getByRole("option").count()).toBe(1);
  await untilMeant(page, "Theo");
  await keyboard.press("Enter");
  await untilOpen(page, theo);
  await stored("eight sharp", theo).toMatchObject({ forwarded: true });
  await messageRow(page, "eight sharp").getByText("Sent").waitFor({ state: "attached" });
  await expect.poll(() => isInView(messageRow(page, "eight sharp"))).toBe(true);

  await chooseByKeys(page, "eight sharp", "Delete");
  // The dialog begins on Cancel, so an Enter too many deletes nothing. Tab leads on to the button
  // that does.
  await untilFocused(button(page, "Cancel"));
  await keyboard.press("Tab");
  await keyboard.press("Enter");
  await messageRow(page, "eight sharp").waitFor({ state: "detached" });
  await expect.poll(() => chat.messages({ thread: theo }).at(-1)?.deleted_at).toBeTruthy();
  // The forwarded message was the last one, so the focus moves to the one before it, the last of
  // the 60.
  await untilFocused(messageRow(page, "News 60."));
});

test("a chat that is chosen before the conversation's script has come is the one that opens", async () => {
  const { page, service } = await startOnService();
  const { chat } = service;
  const { lisbon, theo } = chat.world.threads;
  /** Answers what lets the script through, once it was asked for. */
  const holdScript = () =>
    new Promise<() => Promise<void>>((resolve) => {
      // The promise is fulfilled once the script is asked for, with a function that lets it
      // through. With one use per call, a second load needs a new hold.
      void page.route("**/conversation-*.js", (route) => resolve(() => route.continue()), { times: 1 });
    });
  // Whatever changes in the list draws the screen again that the person is leaving.
  const changeList = async (text: string) => {
    chat.write({ thread: lisbon, by: "maya", text });
    // Waiting for the text in the row makes sure that the list has been drawn again before the
    // test goes on.
    await chatRow(page, lisbon).getByText(text).waitFor();
  };

  // The hold has to be in place before signing in, which may already ask for the script.
  let script = holdScript();
  await signInByPhone(page);
  await chatRow(page, theo).click();
  await changeList("Are you there?");
  // The inner await waits until the script is asked for, and the call then releases it. The change
  // of the list lies before that, so it happens while the choice is still pending.
  await (await script)();
  await untilFocused(composer(page));
  expect(addressOf(page)).toBe(`/threads/${theo}`);

  // The composer leaves the focus to whoever has gone on to another row.
  script = holdScript();
  // Loading the start page anew makes the client ask for the script again, which the second hold
  // then catches.
  await page.goto(new URL("/", page.url()).href);
  await chatRow(page, theo).press("Enter");
  await page.keyboard.press("ArrowUp");
  await changeList("Hello?");
  await (await script)();
  await messageRow(page, "Eight at the bridge").waitFor();
  expect(addressOf(page)).toBe(`/threads/${theo}`);
  // Theo's chat has opened, yet the focus is still in the list, on a row that isn't Theo's.
  await untilFocused(page.locator(`nav [data-thread-id]:not([data-thread-id="${theo}"])`));
});

test("a message waits for the network, also through a restart, and arrives once; a refused one can be taken back whole", async () => {
  const client = await startSignedIn();
  const { chat } = client.service;
  const { theo } = chat.world.threads;
  const copiesOf = (text: string) =>
    chat.messages({ thread: theo }).filter(({ blocks }) => JSON.stringify(blocks).includes(text));
  await openChat(client.page, theo);

  client.service.setOffline(true);
  await composer(client.page).fill("In the tunnel");
  await composer(client.page).press("Enter");
  await messageRow(client.page, "In the tunnel").getByText("Waiting for the network…").waitFor();
  await composer(client.page).fill("Half a thought");

  // The restart gives a new page, which is used from here on. It has to bring back both the
  // waiting message and the text that wasn't sent yet.
  const { page } = await client.restart();
  await openChat(page, theo);
  await messageRow(page, "In the tunnel").getByText("Waiting for the network…").waitFor();
  expect(await composer(page).inputValue()).toBe("Half a thought");
  client.service.setOffline(false);
  // The service is reachable again, and the browser's own event tells the client so.
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await messageRow(page, "In the tunnel").getByText("Sent").waitFor({ state: "attached" });
  // What the start couldn't read comes as well.
  await button(page, "New call").waitFor();
  // Once at the service and once on the screen: the restart must neither send nor show the waiting
  // message twice.
  expect([
    copiesOf("In the tunnel").length,
    await transcript(page).getByText("In the tunnel").count(),
  ]).toEqual([1, 1]);

  client.service.faults.next(SEND, { refuse: { status: 422 } });
  // The composer still holds "Half a thought" from before the restart. With a reply and a picture
  // added, the message has three parts that the refusal must give back.
  await chooseInMessageMenu(messageRow(page, "Eight at the bridge"), "Reply");
  await attachPicture(page, "map.png");
  await composer(page).press("Enter");
  const failed = messageRow(page, "Not delivered");
  await failed.getByRole("button", { name: "Edit" }).click();
  await failed.waitFor({ state: "detached" });
  await untilFocused(composer(page));
  await page.keyboard.type(", mended\n");
  // The list must hold exactly one message, with the mended text, the picture and the reply
  // together. A copy of the refused attempt would have other text and not be counted.
  await expect
    .poll(() => copiesOf("Half a thought, mended"))
    .toMatchObject([
      { attachments: [{ filename: "map.jpg" }], reply_to: { preview: expect.stringContaining("bridge") } },
    ]);
});

test("a reader keeps their place, and only what has been in view is read", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat } = service;
  const { theo, main } = chat.world.threads;
  const unread = () => chat.thread({ thread: theo }).unread_count;
  // The 400 older messages push the 30 unread ones far from the beginning, so opening at the first
  // unread is something other than opening at either end of the whole chat.
  chat.seedMessages({ thread: theo, count: 400 });
  for (let number = 1; number <= 30; number++)
    chat.write({ thread: theo, by: "theo", text: `News ${number}.` });
  await page.reload();
  await openChat(page, theo);
  const firstUnread = messageRow(page, "News 1.");
  await expect.poll(() => isInView(firstUnread)).toBe(true);
  await expect.poll(unread).toBeLessThan(30);
  // What the service has as last read must be a message that is in view. Were it further down,
  // messages would count as read that nobody has seen.
  const { last_read_message_id } = chat.thread({ thread: theo });
  const [lastRead] = chat.messages({ thread: theo }).filter(({ id }) => id === last_read_message_id);
  const lastReadText = transcript(page).getByText(lastRead ? textOf(lastRead) : "Nothing", { exact: true });
  await expect.poll(() => isInView(lastReadText)).toBe(true);

  const topOf = async () => (await firstUnread.boundingBox())?.y;
  const top = await topOf();
  chat.write({ thread: theo, by: "theo", text: "The very latest" });
  await chatRow(page, theo).getByText("The very latest").waitFor();
  await system.moveWindow({ x: 0, y: 0, width: 760, height: 640 });
  await expect.poll(() => page.evaluate(() => innerWidth)).toBe(760);
  // A new message and a smaller window both change the layout, and the first unread message must
  // stay at the same height through both.
  await expect.poll(topOf).toBe(top);
  expect(unread()).toBeGreaterThan(10);

  // What was read last lies under the smaller view.
  await button(page, "New messages").click();
  await button(page, "Scroll to the newest message").click();
  await expect.poll(unread).toBe(0);
  // At the end of the chat the view follows a new message, and as that is in view it is read at
  // once.
  chat.write({ thread: theo, by: "theo", text: "And one more" });
  await expect.poll(() => isInView(messageRow(page, "And one more"))).toBe(true);
  // What somebody has only been carried past counts as unread.
  await expect.poll(unread).toBe(0);

  // Find goes to the word itself, also deep inside a message that is taller than the window.
  const lines = Array.from({ length: 120 }, (_, at) => (at === 70 ? "The needle" : `Hay ${at}`));
  // Empty lines make each of the 120 entries a paragraph of its own, so the needle lies about 70
  // paragraphs deep in one message.
  chat.write({ thread: theo, by: "theo", text: lines.join("\n\n") });
  await messageRow(page, "Hay 119").waitFor();
  await expect.poll(unread).toBe(0);
  await system.chooseMenuItem("Edit", "Find", "Find…");
  const findField = page.getByRole("searchbox", { name: "Find in chat" });
  const isFound = () => isInView(transcript(page).getByText("The needle"));
  await findField.fill("needle");
  await expect.poll(isFound).toBe(true);
  // Whoever takes the word back has their place again, and whoever closes the search has what it found.
  await findField.fill("");
  await expect.poll(isFound).toBe(false);
  await findField.fill("needle");
  await expect.poll(isFound).toBe(true);
  await page.keyboard.press("Escape");
  await openChat(page, main);
  await openChat(page, theo);
  // Escape closed the search at its hit, and that place is kept through a visit to another chat.
  await expect.poll(isFound).toBe(true);
  await button(page, "Scroll to the newest message").click();

  // Whoever leaves a long message half read comes back to their line, and the button leads on from there.
  await openChat(page, main);
  // The second long message has "Straw" in place of "Hay", so that a line of it can't be mistaken
  // for one of the first.
  chat.write({ thread: theo, by: "theo", text: lines.join("\n\n").replaceAll("Hay", "Straw") });
  await openChat(page, theo);
  const line = transcript(page).getByText("Straw 50", { exact: true });
  const lineTop = () => line.evaluate((element) => Math.round(element.getBoundingClientRect().top));
  await line.evaluate((element) => element.scrollIntoView());
  await button(page, "Scroll to the newest message").waitFor();
  const leftAt = await lineTop();
  await openChat(page, main);
  await openChat(page, theo);
  // The line is back at the same height, to the pixel after rounding. The message still counts as
  // unread, since its end hasn't been in view.
  expect([await lineTop(), unread()]).toEqual([leftAt, 1]);
  await button(page, "Scroll to the newest message").click();
  await expect.poll(unread).toBe(0);

  // A search hit far back opens a stretch of history, and writing leads out of it.
  await page.getByRole("searchbox").fill("Message 117");
  await page.getByRole("link", { name: /Message 117/ }).click();
  await expect.poll(() => isInView(messageRow(page, "Message 117"))).toBe(true);
  await expect.poll(() => addressOf(page)).toBe(`/threads/${theo}`);
  // The hit lies among the 400 older messages, so the transcript shows a part that doesn't reach
  // the newest. Sending from there has to lead back to the end, where the new message is.
  await button(page, "Go to the latest messages").waitFor();
  await composer(page).fill("Back again");
  await composer(page).press("Enter");
  await expect.poll(() => isInView(messageRow(page, "Back again"))).toBe(true);
});

test("a stranger's markdown runs nothing and loads nothing, and its one safe link opens in the browser", async () => {
  const { page, service, system, pages } = await startSignedIn();
  const hack = "document.body.dataset.hacked='yes'";
  // Tries script addresses, also one with a letter written as an entity, then other schemes and a
  // path of the app itself, raw HTML, and a picture. One plain web link stands at the end for
  // comparison.
  const text = [
    `[one](javascript:${hack}) [two](JaVa&#115;cript:${hack}) <javascript:${hack}>`,
    "[three](file:///etc/passwd) [four](data:text/html,x) [five](vesk://app/sign-in) [six](/sign-in)",
    `<img src=x onerror="${hack}"><script>${hack}</script><iframe src="https://example.com"></iframe>`,
    `![tracker](${service.address}stand-in/tracker.png)`,
    "[safe](https://example.com/a)",
  ].join("\n\n");
  service.chat.write({ thread: "theo", by: "theo", text });
  await openChat(page, service.chat.world.threads.theo);
  const body = messageRow(page, "tracker").locator("[data-message-text]");
  await body.waitFor();

  // Two links are left of all these: the picture, which becomes a link with its description as
  // text, and the plain web link.
  expect(await body.getByRole("link").allTextContents()).toEqual(["tracker", "safe"]);
  expect(await body.locator("img, script, iframe").count()).toBe(0);
  await body.getByRole("link", { name: "safe" }).click();
  // The link is handed to the system, which the recorded requests show. No second page opens
  // inside the app.
  await expect.poll(async () => JSON.stringify(await system.requests())).toContain("https://example.com/a");
  expect([pages().length, await page.locator("body").getAttribute("data-hacked")]).toEqual([1, null]);
  // The picture's address lies at the service, so loading it would have left a request there.
  expect(JSON.stringify(service.requests)).not.toContain("tracker.png");
});

test("an invitation, a request and an archived chat each offer their way in, and an unknown chat says so", async () => {
  const { page, service } = await startSignedIn();
  const { climbing, samir, sourdough } = service.chat.world.threads;
  const pending = page.getByRole("region", { name: "Pending" });
  // A chat that Maya made and then invited the person to, beside the two that the world already
  // has waiting.
  const packing = service.chat.createThread({ by: "maya", kind: "private", title: "Packing" });
  service.chat.write({ thread: packing, by: "maya", text: "Who takes the tent?" });
  service.chat.invite({ thread: packing, by: "maya" });

  for (const [name, action, thread] of [
    ["Packing", "Join", packing],
    ["Tuesday climbing", "Join", climbing],
    ["Samir", "Accept", samir],
  ] as const) {
    await pending.getByText(name, { exact: true }).click();
    await untilOpen(page, thread);
    await transcript(page).locator("[data-message-row]").first().waitFor();
    const calls = page.getByRole("button", { name: /^Call / });
    // Before joining or accepting, the messages can be read, but there is nothing to write in and
    // no way to call.
    expect([await composer(page).count(), await calls.count()]).toEqual([0, 0]);
    if (thread === samir) {
      // Samir would read who has changed what there, and know that his request was seen.
      await page.keyboard.press("Meta+i");
      const details = page.getByRole("main").getByRole("complementary");
      await details.getByText("Block", { exact: true }).waitFor();
      expect(await details.getByText(/^(Proactivity|Appearance)$/).count()).toBe(0);
      await page.keyboard.press("Meta+i");
      // The request is archived and restored before it is accepted. Restoring must give back the
      // request with its "Accept", and not a chat that one has joined.
      service.chat.setPreferences({ thread, is_archived: true });
      await button(page, "Restore chat").waitFor();
      expect(await calls.count()).toBe(0);
      await button(page, "Restore chat").click();
    }
    await page.getByRole("main").getByRole("button", { name: action }).click();
    await untilFocused(composer(page));
    await chatRow(page, thread).waitFor({ state: "attached" });
  }

  await openChat(page, sourdough);
  // The text is written before the chat is archived under the person. The composer has to show it
  // again after one refused and one successful attempt to restore.
  await composer(page).fill("Kept meanwhile");
  service.chat.setPreferences({ thread: sourdough, is_archived: true });
  service.faults.next("PUT api/v1/threads/:thread/preferences", { refuse: { status: 403 } });
  await button(page, "Restore chat").click();
  await page.getByText("The chat couldn’t be restored").waitFor();
  await button(page, "Restore chat").click();
  await expect.poll(() => composer(page).inputValue()).toBe("Kept meanwhile");

  service.chat.deleteThread({ thread: sourdough });
  await page.getByText("This chat isn’t available.").waitFor();
});
