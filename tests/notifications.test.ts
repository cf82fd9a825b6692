/*
 * Checks what the client gives to the system around its window: notifications, the badge or
 * taskbar button, the jump list, search items and the push registration. The first test runs on
 * the default platform, the other two set Windows in the environment. Messages are written
 * straight into the service's chat, and the helpers at the end read back what the system lists
 * once the client has reacted. Another application usually has to come to the front first, because
 * a window in use shows messages itself. Later expectations count on notifications that earlier
 * steps left or removed, so the steps can't change places.
 */
import { readdir } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { toHeif } from "@/stand-ins/desktop/formats/heif";
import { chatRow } from "./harness/chat-list";
import { composer, messageRow, openChat, untilOpen } from "./harness/conversation";
import {
  addressOf,
  type ClientOnService,
  signedInWindow,
  signInPage,
  signOut,
  startSignedIn,
} from "./harness/signed-in";

test("on a Mac, a message notifies, is answered from there, and leaves nothing after a sign-out", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { theo, maya, lisbon } = service.chat.world.threads;
  const say = (by: string, thread: string, text: string) => service.chat.write({ by, thread, text });
  // An empty badge becomes 0, as Number makes of an empty text, so the poll below goes on until
  // the client has counted its unread chats.
  const badge = async () => Number((await system.dock()).badge);
  await expect.poll(badge).toBeGreaterThan(0);
  const unread = await badge();

  // Whoever looks at the window hears of it there, and of the open chat nowhere else.
  await openChat(page, maya);
  say("maya", maya, "Are you there?");
  say("theo", theo, "New shoes arrived");
  await page.getByRole("dialog").getByText("New shoes arrived").waitFor();
  // Theo's message is visible in the window by now, so the client has dealt with it. Without that
  // wait, the list could be empty just because nothing had arrived yet.
  expect(await shownBy(client)).toEqual([]);

  // Asks the service and not the window, so a pause counts once it has been stored there. While no
  // token is registered this gives undefined, and the poll tries again.
  const settings = () => service.pushTokens.get(service.accounts.ready.id)?.notification_settings;
  await chooseCommand(page, "Pause notifications for 1 hour");
  await expect.poll(settings).toMatchObject({ pausedUntil: expect.any(Number) });
  say("theo", theo, "During the pause");
  // The message has to arrive before the pause is lifted, or it could be treated as one that came
  // afterwards.
  await chatRow(page, theo).getByText("During the pause").waitFor();
  await chooseCommand(page, "Resume notifications");
  await expect.poll(settings).toMatchObject({ pausedUntil: null });

  await leave(client);
  service.chat.setPreferences({ thread: lisbon, is_muted: true });
  await system.setFocus([maya]);
  // The row disappears once the client has taken over the system's focus, which lets Maya's chat
  // through. A message from Theo before that could still notify.
  await chatRow(page, theo).waitFor({ state: "detached" });
  say("ines", lisbon, "Muted");
  say("theo", theo, "Out of focus");
  // Written last on purpose: when this one is listed, the muted message and the one out of focus
  // have had their chance to show up too.
  say("maya", maya, "Coffee at nine?");
  await expect.poll(() => shownBy(client)).toEqual(["Maya: Coffee at nine?"]);
  await system.setFocus(null);
  await chatRow(page, theo).waitFor();
  const [about] = service.chat.messages({ thread: theo });
  const text = "See you at the bridge";
  // This message quotes an older one, and the notification has to show its own text without the
  // quoted one.
  const { id } = service.chat.write({ by: "theo", thread: theo, text, replyTo: about?.id });
  await expect.poll(() => shownBy(client)).toEqual(["Maya: Coffee at nine?", "Theo: See you at the bridge"]);
  await expect.poll(badge).toBeGreaterThan(unread);

  await system.replyToNotification("See you at the bridge", "On my way");
  // The reply must quote the message that was notified of, hence the id. It must also be sent
  // once, since toMatchObject compares the length of an array as well.
  const replies = () =>
    service.chat.messages({ thread: theo }).filter((each) => textOf(each) === "On my way");
  await expect.poll(replies).toMatchObject([{ reply_to: { message_id: id } }]);
  await expect.poll(() => service.chat.thread({ thread: theo }).unread_count).toBe(0);
  await system.clickNotification("Coffee at nine?");
  await messageRow(page, "Coffee at nine?").waitFor();
  expect(addressOf(page)).toContain(maya);
  await expect.poll(async () => (await system.windows())[0]?.isFocused).toBe(true);

  await leave(client);
  say("maya", maya, "Bring the book");
  // Nothing but the new message is listed: answering Theo and clicking on Maya's notification have
  // removed the earlier two.
  await expect.poll(() => shownBy(client)).toEqual(["Maya: Bring the book"]);
  say("theo", theo, "Are you here?");
  await expect.poll(() => shownBy(client)).toEqual(["Maya: Bring the book", "Theo: Are you here?"]);
  // The chat is read at the service, not in this window, and its notification has to go all the
  // same, while Theo's stays.
  service.chat.read({ thread: maya });
  await expect.poll(() => shownBy(client)).toEqual(["Theo: Are you here?"]);

  const invited = "You’re invited to Harbour Press: Answer the invitation in Vesk.";
  service.chat.inviteToWorkspace();
  await expect.poll(() => shownBy(client)).toEqual(["Theo: Are you here?", invited]);
  service.chat.removeFromWorkspace();
  await expect.poll(() => shownBy(client)).toEqual(["Theo: Are you here?"]);

  const size = { width: 320, height: 200 };
  const jpeg = await page.screenshot({ type: "jpeg", clip: { x: 0, y: 0, ...size } });
  // As a phone's photo arrives from some mail programs.
  const photo = { mimeType: "image/jpeg", base64: toHeif(jpeg, size).toString("base64") };
  const shared = system.share({
    text: "For the weekend",
    files: { "list.txt": "Sunscreen", "IMG_1.JPG": photo },
    threadId: lisbon,
  });
  expect(await shared).toMatchObject({ outcome: "accepted", threadTitle: "Lisbon weekend" });
  // The picture goes in as IMG_1.JPG with HEIF bytes inside, and has to come out as IMG_1.jpg with
  // its 320 by 200 pixels known.
  expect(service.chat.messages({ thread: lisbon }).at(-1)?.attachments).toMatchObject([
    { filename: "list.txt" },
    { filename: "IMG_1.jpg", ...size },
  ]);

  // What the system still lists is answered too late.
  await client.quit();
  service.chat.deleteThread({ thread: theo });
  // Until the client hears of it, the notification stays.
  service.faults.next("GET api/v1/threads", { answerDelayMs: 1000 });
  const again = await client.restart();
  await signedInWindow(again.page).waitFor();
  await again.system.replyToNotification("Are you here?", "Just a minute");
  // The chat is gone, so the typed words come back in a notification and aren't lost. Theo's own
  // notification has left the list by then.
  await expect.poll(() => shownBy(again)).toEqual(["Your reply wasn’t sent: Just a minute"]);

  // Waits until there is a push token and something to search for. Otherwise, finding neither
  // after the sign-out would prove nothing.
  await expect.poll(() => service.pushTokens.size).toBe(1);
  await expect.poll(() => again.system.searchItems()).not.toEqual([]);
  await leave(again);
  // Nothing waits between this message and the sign-out, so its notification may still be on the
  // way when the account leaves. The list has to be empty even then.
  say("maya", maya, "One more thing");
  await signOut(again.page);
  await signInPage(again.page).waitFor();
  expect(await shownBy(again)).toEqual([]);
  expect(await again.system.dock()).toMatchObject({ badge: "" });
  await expect.poll(() => again.system.searchItems()).toEqual([]);
  // The comparison is exact, so any other file left in the folder after the sign-out would fail
  // it.
  await expect.poll(() => readdir(join(again.userData, "App Group"))).toEqual(["Requests", "focus.json"]);
  expect([service.pushTokens.size, await again.system.isRegisteredForPush()]).toEqual([0, false]);
});

test("on Windows, a toast keeps its shape whatever people are called, and leads to its chat in a later run too", async () => {
  const environment = { VESK_PLATFORM: "win32" };
  const client = await startSignedIn({ environment });
  const { page, service, system } = client;
  const { theo, maya } = service.chat.world.threads;
  // The button says something like "3 unread", of which parseInt takes the 3. An empty text gives
  // NaN, which isn't greater than 0, so the poll goes on.
  const unread = async () => Number.parseInt((await system.taskbarButton()).unread, 10);
  await expect.poll(unread).toBeGreaterThan(0);
  const before = await unread();
  await expect.poll(async () => (await rowsOf(client)).length).toBe(5);

  await leave(client);
  // Put into the toast's XML as it is, this name would close its text element and add an audio
  // element. The quotes and the ampersand have a meaning in XML too.
  const name = `</text><audio/>&"'`;
  const text = "It’s <b>5 < 6</b> & \u0007 \u{1f44b}";
  service.chat.changePerson({ by: "theo", display_name: name });
  // The new name has to reach the client before the message does, or the toast could still carry
  // the old one.
  await chatRow(page, theo).getByText("</text>").waitFor();
  service.chat.write({ by: "theo", thread: theo, text });
  await expect.poll(async () => (await system.notifications()).length).toBe(1);
  const [toast] = await system.notifications();
  // The page parses the XML, so what counts is the text a reader gets out of it, not how the
  // client escaped it.
  const texts = await page.evaluate((xml) => {
    const toast = new DOMParser().parseFromString(xml, "application/xml");
    return [...toast.querySelectorAll("toast > visual text")].map(({ textContent }) => textContent);
  }, toast?.toastXml ?? "");
  expect(texts).toEqual([name, text.replace("\u0007", "")]);
  await expect.poll(system.taskbarButton).toEqual({ unread: `${before + 1} unread`, isFlashing: true });

  // Gives back a function, so that expect.poll can ask the service anew at each try.
  const repliesTo = (thread: string, reply: string) => () =>
    service.chat.messages({ thread }).filter((each) => textOf(each) === reply);
  await system.replyToNotification(toast?.body ?? "", "Noted");
  await expect.poll(repliesTo(theo, "Noted")).toHaveLength(1);
  service.chat.read({ thread: theo });
  await expect.poll(system.taskbarButton).toMatchObject({ isFlashing: false });

  await system.closeWindow();
  service.chat.write({ by: "maya", thread: maya, text: "One" });
  await expect.poll(() => shownBy(client)).toEqual(["Maya: One"]);
  service.chat.write({ by: "maya", thread: maya, text: "Two" });
  await expect.poll(() => shownBy(client)).toEqual(["Maya: One", "Maya: Two"]);
  await system.clickNotification("Two");
  await untilOpen(page, maya);
  // The click was on "Two", but opening the chat has to take "One" away as well.
  await expect.poll(() => shownBy(client)).toEqual([]);

  // They outlive the run that showed them.
  await leave(client);
  service.chat.write({ by: "theo", thread: theo, text: "Still there?" });
  service.chat.write({ by: "maya", thread: maya, text: "Three" });
  // Both must be listed before the client quits, since the next run answers the one and clicks the
  // other.
  await expect.poll(() => shownBy(client)).toHaveLength(2);
  // Whoever has it opened at login hears there what the night brought.
  await client.quit();
  service.chat.write({ by: "theo", thread: theo, text: "Good morning" });
  const again = await client.restart({ environment, parameters: ["--opened-at-login"] });
  await expect.poll(() => shownBy(again)).toContain(`${name}: Good morning`);
  await expect.poll(async () => (await again.system.tray())?.toolTip).toMatch(/^Vesk · \d+ unread$/);
  // The previous run showed this notification and the one clicked below. The new process has to
  // find their chats without having shown them itself.
  await again.system.replyToNotification("Still there?", "Back again");
  await expect.poll(repliesTo(theo, "Back again")).toHaveLength(1);
  await again.system.clickNotification("Three");
  await untilOpen(again.page, maya);

  await leave(again);
  service.chat.write({ by: "theo", thread: theo, text: "Last one" });
  await expect.poll(() => shownBy(again)).toHaveLength(1);
  await signOut(again.page);
  await signInPage(again.page).waitFor();
  await expect.poll(() => shownBy(again)).toEqual([]);
  expect(await rowsOf(again)).toEqual([]);
  expect(await again.system.taskbarButton()).toMatchObject({ unread: "" });
});

test("a client that quits is out of sight at once, still sends a reply, and follows anew for whoever asks", async () => {
  const environment = { VESK_PLATFORM: "win32", VESK_RELAUNCH_CODE: "75" };
  const client = await startSignedIn({ environment });
  const { page, service, system } = client;
  const { theo, maya, lisbon } = service.chat.world.threads;
  await openChat(page, theo);
  // The client tells of what comes once it has counted what was there.
  await expect.poll(async () => (await system.taskbarButton()).unread).not.toBe("");
  await leave(client);
  service.chat.write({ by: "theo", thread: theo, text: "Still there?" });
  service.chat.write({ by: "maya", thread: maya, text: "Coffee at nine?" });
  await expect.poll(() => shownBy(client)).toHaveLength(2);

  const rowOfMaya = () => chatRow(page, maya).textContent();
  await expect.poll(rowOfMaya).toMatch(/Coffee at nine\?.*Unread/);

  // On a busy computer, Windows takes a notification back only after some seconds.
  await system.slowShell(25_000);
  service.chat.read({ thread: maya });
  await expect.poll(rowOfMaya).not.toContain("Unread");
  await composer(page).fill("I was just about to say");
  // Not awaited yet: the steps up to the one that ends the slowness happen while the client is on
  // its way out.
  const ended = client.quit();
  const isVisible = async () => (await system.windows()).some((window) => window.isVisible);
  await expect.poll(isVisible).toBe(false);
  await system.replyToNotification("Still there?", "Back tomorrow");
  await system.clickTray();
  // The second start ends with 0 and leaves its link to the client that is quitting. That one then
  // ends with 75, the code set in the environment above, and the next run opens the linked chat
  // without being given the link again.
  expect(await client.startAgain(`${desktopCallbackScheme}://thread/${lisbon}`)).toBe(0);
  expect(await isVisible()).toBe(false);
  await system.slowShell(0);
  expect(await ended).toBe(75);
  // The process has ended by now, so the reply was sent on the way out, and the count makes sure
  // that it went once.
  const replies = service.chat.messages({ thread: theo }).filter((each) => textOf(each) === "Back tomorrow");
  expect(replies).toHaveLength(1);

  const next = await client.restart({ environment });
  await signedInWindow(next.page).waitFor();
  await untilOpen(next.page, lisbon);
  await openChat(next.page, theo);
  expect(await composer(next.page).inputValue()).toBe("I was just about to say");
});

/** Another application comes to the front. */
async function leave({ page, system }: ClientOnService): Promise<void> {
  await system.leaveApplication();
  // The page learns of the lost focus a little after the system does. A message written in between
  // could still be taken as seen in the window.
  await page.waitForFunction(() => !document.hasFocus());
}

/**
 * Finds a command by typing its whole name into the menu that the shortcut opens. The option must
 * match exactly, so similar commands can't be clicked by mistake. The keys go to the page's focus,
 * so no other popup should hold it.
 */
async function chooseCommand(page: Page, command: string): Promise<void> {
  await page.keyboard.press("Meta+k");
  await page.keyboard.type(command);
  await page.getByRole("option", { name: command, exact: true }).click();
}

/** What the system lists, oldest first. */
async function shownBy({ system }: ClientOnService): Promise<string[]> {
  return (await system.notifications()).map(({ title, body }) => `${title}: ${body}`);
}

/** The chats in the menu of the taskbar's button. */
async function rowsOf({ system }: ClientOnService): Promise<(string | undefined)[]> {
  // Other kinds of entries are passed over. Without a custom category the answer is an empty list,
  // which is what the test expects after a sign-out.
  const recent = (await system.jumpList()).find(({ type }) => type === "custom");
  return recent?.items?.map(({ title }) => title) ?? [];
}

/**
 * Joins the blocks without a separator, so "On my " and "way" read as "On my way". A block without
 * text adds nothing, as join leaves undefined out.
 */
const textOf = ({ blocks }: Readonly<{ blocks: readonly Readonly<{ text?: unknown }>[] }>) =>
  blocks.map(({ text }) => text).join("");
