/*
 * Drives the signed-in page's chat list by mouse, keyboard and menu bar, and compares what the
 * page shows with what the service holds. `enlarge` first brings the list to nine chats in a known
 * order, from which the tests start. One test covers order, unread counts, navigation and drafts,
 * one makes a chain of changes and looks for them after a restart, and one has changes refused.
 * Steps build on the chat left open and the order left by earlier steps, so moving one changes
 * what the later ones mean.
 */
import { expect, test } from "vitest";
import { chatRow, chooseInRowMenu, listedChats, typeInRowMenu } from "./harness/chat-list";
import { composer, messageRow, openChat } from "./harness/conversation";
import {
  addressOf,
  button,
  type ClientOnService,
  chooseInSettings,
  startSignedIn,
} from "./harness/signed-in";
import { untilFocused } from "./harness/until";

/**
 * Pinning, muting and archiving all go through this one route.
 */
const PREFERENCES = "PUT api/v1/threads/:thread/preferences";
const REFUSED = { refuse: { status: 403 } };
const NOT_SAVED = "That change couldn’t be saved";

/** High enough for all of the world's chats but one, which therefore goes. */
async function enlarge(client: ClientOnService): Promise<ClientOnService> {
  const { chat } = client.service;
  const { main, lisbon, maya, theo, sourdough, bookClub, lunch, taxes, links } = chat.world.threads;
  // Nine chats remain, and the wait below settles their order before a caller takes a snapshot or
  // counts places.
  chat.deleteThread({ thread: "apps" });
  await client.system.moveWindow({ x: 0, y: 0, width: 1100, height: 980 });
  await expect
    .poll(() => listedChats(client.page))
    .toEqual([main, lisbon, maya, theo, sourdough, bookClub, lunch, taxes, links]);
  return client;
}

test("the list follows the service, and the keys go through it as it is shown", async () => {
  // With all that a service may do, such as tell of a message without its chat's row.
  const seed = Number(process.env.SERVICE_SEED ?? 1);
  const client = await startSignedIn({}, ({ moods }) => moods.set(seed));
  const { page, service, system } = await enlarge(client);
  const { main, lisbon, maya, theo, sourdough, bookClub, lunch, taxes, links } = service.chat.world.threads;
  const expectOpen = (threadId: string) => expect.poll(() => addressOf(page)).toBe(`/threads/${threadId}`);
  await page.getByRole("region", { name: "Pending" }).getByText("Tuesday climbing").waitFor();
  await expectOpen(main);

  for (const text of ["Noodles", "Now", "Anybody?"])
    service.chat.write({ thread: "lunch", by: "jonas", text });
  // The messages lift lunch from seventh place to fourth; main, Lisbon and Maya stay above it, so
  // fresh messages don't pass those three.
  await expect
    .poll(() => listedChats(page))
    .toEqual([main, lisbon, maya, lunch, theo, sourdough, bookClub, taxes, links]);
  await expect.poll(() => chatRow(page, lunch).textContent()).toMatch(/Anybody\?.*3 unread/);

  // Each step starts from the chat the one before it opened. Meta+4 takes the fourth row, lunch.
  // Alt+Shift+Arrow skips chats with nothing unread, Control+Tab takes the next row, and Meta+[
  // and Meta+] walk the history: main, lunch, Lisbon, Maya. So the second Meta+[ gives lunch,
  // although main is the row above Lisbon.
  for (const [keys, threadId] of [
    ["Meta+4", lunch],
    // Past the muted book club, and around the list's end.
    ["Alt+Shift+ArrowDown", lisbon],
    ["Control+Tab", maya],
    ["Meta+[", lisbon],
    ["Meta+[", lunch],
    ["Meta+]", lisbon],
  ] as const) {
    await page.keyboard.press(keys);
    // The address has to settle before the next key, which is counted from the open chat.
    await expectOpen(threadId);
    await chatRow(page, threadId).and(page.locator("[aria-current=page]")).waitFor();
  }

  // Whoever stays there has read the lunch chat.
  await page.keyboard.press("Meta+[");
  // The count must reach 0 before the chat is marked unread below, or a late read could wipe out
  // that mark.
  await expect.poll(() => service.chat.thread({ thread: lunch }).unread_count).toBe(0);
  await page.keyboard.press("Meta+]");
  await expectOpen(lisbon);
  service.chat.markUnread({ thread: lunch });
  // The key pressed next looks for unread chats, so the page must know of the mark first. Going up
  // from Lisbon it passes main and the list's end before it finds lunch.
  await expect.poll(() => chatRow(page, lunch).textContent()).toContain("1 unread");
  await page.keyboard.press("Alt+Shift+ArrowUp");
  await expectOpen(lunch);

  await page.getByRole("searchbox").fill("noodle");
  await page.getByRole("link", { name: /The noodle place has reopened/ }).click();
  await messageRow(page, "The noodle place has reopened").waitFor();
  await page.getByRole("searchbox").press("Escape");
  // Back from the message, in the same chat.
  await composer(page).fill("Half a ");
  // The message has an address of its own in the history, so going back stays in lunch. The typing
  // goes on without a click, which shows that the composer kept both its text and its focus.
  await page.keyboard.press("Meta+[");
  await page.keyboard.type("thought");
  await expect.poll(() => composer(page).inputValue()).toBe("Half a thought");
  await composer(page).fill("");

  // As the settings of another page would store it.
  await page.evaluate(() => {
    const [key, newValue] = ["duvo.shortcuts", JSON.stringify({ overrides: { "next-chat": "Mod+J" } })];
    localStorage.setItem(key, newValue);
    // A browser sends no storage event to the window that did the writing, so the page gets one by
    // hand.
    dispatchEvent(new StorageEvent("storage", { key, newValue, storageArea: localStorage }));
  });
  // Once the menu shows Command+J for the stored Mod+J, the new shortcut is in force and can be
  // pressed. From lunch the next row is Theo.
  await expect
    .poll(async () => (await system.menu()).find(({ label }) => label === "Go")?.items)
    .toContainEqual({ label: "Next Chat", keys: "Command+J", enabled: true });
  await page.keyboard.press("Meta+J");
  await expectOpen(theo);

  // Whoever opens a chat writes on at once, also after one press too many.
  await chatRow(page, maya).dblclick();
  // Typed before the address is checked, so no letter may get lost while the chat opens. The same
  // goes for the text for Theo below.
  await page.keyboard.type("For Maya");
  await expectOpen(maya);
  await page.keyboard.press("Meta+[");
  await page.keyboard.type("For Theo");
  await expectOpen(theo);
  await expect.poll(() => composer(page).inputValue()).toBe("For Theo");
  await openChat(page, maya);
  // Read once, without polling: the draft kept for Maya must be there as soon as the chat is open.
  expect(await composer(page).inputValue()).toBe("For Maya");
});

test("what is done to a chat by mouse, keyboard or menu bar is still so after a restart", async () => {
  const client = await enlarge(await startSignedIn());
  const { page, service, system } = client;
  const { main, lisbon, maya, theo, sourdough, bookClub, lunch, taxes, links, move } =
    service.chat.world.threads;
  const stored = (thread: string) => expect.poll(() => service.chat.thread({ thread }));

  await chooseInRowMenu(page, maya, "Archive");
  await chatRow(page, maya).waitFor({ state: "detached" });
  await button(page, "Undo").click();
  await chatRow(page, maya).waitFor();
  // Undoing the archiving must also leave the pin as it was.
  await stored(maya).toMatchObject({ is_archived: false, is_pinned: true });

  await chooseInRowMenu(page, lisbon, "Mark as read");
  await typeInRowMenu(page, theo, "Mute");
  await openChat(page, taxes);
  await system.chooseMenuItem("Chat", "Mark as Unread");
  // First what goes by itself.
  await page.getByText("Marked as unread").waitFor();
  await stored(taxes).toMatchObject({ unread_count: 1 });
  await chatRow(page, sourdough).click();
  await page.getByRole("heading", { name: "Sourdough" }).waitFor();
  await system.chooseMenuItem("Chat", "Archive");
  // Archiving the open chat leads to main, whose heading this is; undoing it leads back to the
  // archived chat, with the focus in its composer.
  await page.getByRole("heading", { name: "Vesk" }).waitFor();
  await button(page, "Undo").click();
  await page.getByRole("heading", { name: "Sourdough" }).waitFor();
  await untilFocused(composer(page));
  await openChat(page, main);
  await composer(page).fill("Half a thought");
  await openChat(page, sourdough);
  await system.chooseMenuItem("Chat", "Archive");
  await page.getByRole("heading", { name: "Vesk" }).waitFor();
  await composer(page).waitFor();
  // Enter pressed just after the switch must neither send the draft waiting in main nor break its
  // line, while the "!" typed next must land in it.
  await page.keyboard.press("Enter");
  await page.keyboard.type("!");
  expect(await composer(page).inputValue()).toBe("Half a thought!");

  // The open one is selected with the first, and left out again.
  for (const thread of [bookClub, main]) await chatRow(page, thread).click({ modifiers: ["Meta"] });
  // Only the book club is still selected. It was muted, so the shortcut unmutes it, and main must
  // stay as it was.
  await page.keyboard.press("Meta+Shift+M");
  await stored(bookClub).toMatchObject({ is_muted: false });
  await stored(main).toMatchObject({ is_muted: false });

  await chooseInRowMenu(page, lunch, "Add to folder", "New folder");
  await page.getByRole("textbox", { name: "Name" }).fill("Work");
  await button(page, "Create").click();
  await button(page, "Create").waitFor({ state: "detached" });

  // Skips main in first place, so `first` is Lisbon and `second` is Maya.
  const [, first = "", second = ""] = await listedChats(page);
  await chatRow(page, second).press("Space");
  // Each announcement is awaited before the next key, since the arrow moves the row only after it
  // is picked up. Attached is enough, as the text need not be visible.
  await page.getByText("Picked up").waitFor({ state: "attached" });
  await page.keyboard.press("ArrowUp");
  await page.getByText("is at place 1").waitFor({ state: "attached" });
  await page.keyboard.press("Space");

  await chooseInSettings(page, "Archived chats");
  await button(page, "Delete Moving day").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await expect.poll(() => service.chat.threads().map(({ id }) => id)).not.toContain(move);

  // First from what the device kept.
  service.faults.setOffline(true);
  // `topOf` and `expectAsLeft` read `again`, so neither can be called before this line.
  const again = (await client.restart()).page;
  await expectAsLeft();
  service.faults.setOffline(false);
  // Then from the service: this message shows only once the list has been read again.
  service.chat.write({ thread: lunch, by: "priya", text: "Two seats saved" });
  // The place is measured with the suggestions showing, as they will be after the reload.
  await again.getByRole("region", { name: "People you may know" }).waitFor();
  const place = await topOf(theo);
  // Registered before the reload, because an init script runs ahead of the page's own scripts from
  // the next load on.
  await again.addInitScript(notePlaces, theo);
  await again.reload();
  await chatRow(again, lunch).getByText("Two seats saved").waitFor();
  await expectAsLeft();
  await again.getByRole("button", { name: "Hide suggestions" }).waitFor();
  // A single entry means that the row was seen at no other place while the list and the
  // suggestions loaded.
  expect(await again.evaluate(() => Reflect.get(window, "places"))).toEqual([place]);

  async function topOf(thread: string) {
    return Math.round((await chatRow(again, thread).boundingBox())?.y ?? 0);
  }

  async function expectAsLeft() {
    // Maya now stands before Lisbon, sourdough is archived, and lunch has come up to fourth with
    // its folder. The later message to lunch doesn't alter this, so one order serves both checks.
    await expect
      .poll(() => listedChats(again))
      .toEqual([main, second, first, lunch, theo, bookClub, taxes, links]);
    await button(again, "Work").waitFor();
    await expect.poll(() => chatRow(again, theo).textContent()).toContain("Muted");
    await expect.poll(() => chatRow(again, taxes).textContent()).toContain("Unread");
    await expect.poll(() => chatRow(again, lisbon).textContent()).not.toContain("unread");
  }
});

/** Keeps all places at which the chat's row stands from the page's first frame on. */
function notePlaces(thread: string) {
  // This runs inside the page, so it can use nothing from this module but its argument. The set
  // keeps one entry per rounded place: a row seen at 200 and then at 240 leaves two.
  const places = new Set<number>();
  const look = () => {
    const row = document.querySelector(`nav [data-thread-id="${thread}"]`);
    if (row) places.add(Math.round(row.getBoundingClientRect().top));
    Reflect.set(window, "places", [...places]);
    // Looks again at each frame; until the row exists, the list of places stays empty.
    requestAnimationFrame(look);
  };
  look();
}

test("a change that the service refuses is taken back, with a word", async () => {
  const { page, service, system } = await enlarge(await startSignedIn());
  const { main, lisbon, theo } = service.chat.world.threads;
  const before = await listedChats(page);
  const notices = page.getByRole("region", { name: "Notifications" }).getByText(NOT_SAVED);

  for (const [thread, item, route] of [
    [theo, "Pin", PREFERENCES],
    [theo, "Mute", PREFERENCES],
    [theo, "Archive", PREFERENCES],
    [theo, "Mark as unread", "POST api/v1/threads/:thread/unread"],
    [lisbon, "Mark as read", "PUT api/v1/threads/:thread/read-position"],
  ] as const) {
    const text = await chatRow(page, thread).textContent();
    service.faults.next(route, { ...REFUSED, delayMs: 400 });
    // Set up before the click, so that the answer can't slip by unnoticed.
    const answered = page.waitForResponse((response) => response.status() === 403);
    await chooseInRowMenu(page, thread, item);
    // Before the answer the row may still look untouched, and the comparisons below would pass
    // without anything having been taken back.
    await answered;
    // Notices from earlier rounds may still be there, and waiting on several matches at once would
    // throw.
    await notices.first().waitFor();
    await expect.poll(() => listedChats(page)).toEqual(before);
    await expect.poll(() => chatRow(page, thread).textContent()).toBe(text);
  }

  service.faults.next(PREFERENCES, REFUSED);
  // The menu bar acts on the open chat, which is main here.
  await system.chooseMenuItem("Chat", "Mute");
  await notices.first().waitFor();
  await expect.poll(() => chatRow(page, main).textContent()).not.toContain("Muted");
});
