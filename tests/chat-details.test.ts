import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow, chooseInMenu } from "./harness/chat-list";
import { composer, messageRow, openChat } from "./harness/conversation";
import { addressOf, button, chooseInSettings, startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const THREAD = "api/v1/threads/:thread";
const REFUSED = { refuse: { status: 500 } };

const panel = (page: Page) => page.locator("main [role=complementary]");
/**
 * A plain name matches any part of a button's name here, so "Invite" would also find a longer name
 * that contains it.
 */
const inPanel = (page: Page, name: string | RegExp) => panel(page).getByRole("button", { name });
const item = (page: Page, text: string) => panel(page).getByRole("listitem").filter({ hasText: text });
const failure = (page: Page) => panel(page).getByRole("alert");
const headerTitle = (page: Page) => page.locator("header h1 button");
const confirm = (page: Page, answer: string) =>
  page.getByRole("alertdialog").getByRole("button", { name: answer }).click();

test("in a group's details a refused change says so and keeps what was typed, and the next try works", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat, faults } = service;
  const { lisbon } = chat.world.threads;
  // Changes to a group leave a message in its chat, so the last one stored tells whether a change
  // has arrived.
  const lastStored = () => JSON.stringify(chat.messages({ thread: lisbon }).at(-1));
  await openChat(page, lisbon);
  await headerTitle(page).click();

  const title = panel(page).getByRole("textbox", { name: "Chat title" });
  await inPanel(page, "Lisbon weekend").click();
  await title.fill("Lisbon, at last");
  const ways = [inPanel(page, "Close"), chatRow(page, chat.world.threads.theo), button(page, "Explore")];
  // Each way out has to ask first. "Keep editing" must bring the focus back to the title, as the
  // next round and the keys below act on it.
  for (const way of ways) {
    await way.click();
    await confirm(page, "Keep editing");
    await untilFocused(title);
  }
  await chooseInSettings(page, "Sign out");
  await page.getByRole("alertdialog").getByText("1 draft on this device will be deleted.").waitFor();
  await confirm(page, "Cancel");
  await button(page, "Back to app").click();
  faults.next(`PATCH ${THREAD}/settings`, REFUSED);
  await title.press("Enter");
  await failure(page).waitFor();
  // What somebody else has changed beside the title is no reason to refuse it.
  chat.changeSettings({ thread: lisbon, by: "maya", description: "Four days in May" });
  await title.press("Enter");
  await headerTitle(page).getByText("Lisbon, at last").waitFor();
  // After a save the focus is on the title's button again, so the locator accepts just the one
  // that has it.
  await inPanel(page, "Lisbon, at last").and(page.locator(":focus")).click();
  // The title changes to "Porto" while another is being typed. The first Enter has to be turned
  // down and show "Porto" without losing the text; a second one, with that seen, puts "Lisbon in
  // May" in its place.
  await title.fill("Lisbon in May");
  chat.changeSettings({ thread: lisbon, title: "Porto" });
  await title.press("Enter");
  await failure(page).getByText("This has changed").waitFor();
  await panel(page).getByText("Porto", { exact: true }).waitFor();
  expect(await title.inputValue()).toBe("Lisbon in May");
  await title.press("Enter");
  await headerTitle(page).getByText("Lisbon in May").waitFor();
  await inPanel(page, "Lisbon in May").and(page.locator(":focus")).waitFor();

  faults.next(`POST ${THREAD}/commitments/:commitment/cancel`, REFUSED);
  // Refused once, the item has to stay in the list so that it can be stopped again.
  await item(page, "Hear from Theo").getByRole("button").click();
  await confirm(page, "Stop");
  await failure(page).waitFor();
  await item(page, "Hear from Theo").getByRole("button").click();
  await confirm(page, "Stop");
  await item(page, "Hear from Theo").waitFor({ state: "detached" });
  // The next in line has its place, and the focus.
  await item(page, "Remind everyone").locator("button:focus").waitFor();

  const proactivity = panel(page).getByRole("combobox", { name: "Proactivity" });
  for (const isRefused of [true, false]) {
    // One choice uses up both refusals. The second round sets none and has to succeed, so a
    // refusal left over would break it.
    if (isRefused) faults.next(`PATCH ${THREAD}/settings/proactivity`, { ...REFUSED, times: 2 });
    await proactivity.click();
    await page.getByRole("option", { name: "High" }).click();
    if (isRefused) await item(page, "Proactivity").getByText("Something went wrong").waitFor();
  }
  await expect.poll(lastStored).toContain("proactivity_changed");

  await inPanel(page, "Appearance").click();
  // Once more to find out whether it arrived.
  faults.next(`PATCH ${THREAD}/settings/appearance`, REFUSED);
  await panel(page).getByText("Flat", { exact: true }).click();
  await inPanel(page, "Try again").click();
  await expect.poll(lastStored).toContain('"finish":"flat"');
  await inPanel(page, "Back").click();

  await inPanel(page, "Goals").click();
  await inPanel(page, /Find a flat/).click();
  await panel(page).getByText("Theo found one with a roof terrace").waitFor();
  await inPanel(page, "Back").click();
  await inPanel(page, "Back").click();

  await panel(page).locator("[data-media-id]").first().click();
  await page.getByRole("dialog").locator("img").first().waitFor();
  await page.keyboard.press("Escape");
  await panel(page).getByText("Links", { exact: true }).click();
  await inPanel(page, /example\.com/)
    .first()
    .click();
  // The link has to be handed to the system instead of opening in the client's own window.
  await expect.poll(async () => JSON.stringify(await system.requests())).toContain("open-address");
});

test("the list of members follows its people, and takes a status, a removal and an invitation", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat, faults } = service;
  await openChat(page, chat.world.threads.lisbon);
  await headerTitle(page).click();
  await inPanel(page, /^Members/).click();

  await inPanel(page, "Set a status").click();
  const status = panel(page).getByRole("textbox", { name: "Status text" });
  await status.fill("Learning Portuguese");
  await inPanel(page, "🎧").click();
  faults.next(`PUT ${THREAD}/members/me/status`, { ...REFUSED, times: 2 });
  await status.press("Enter");
  await failure(page).waitFor();
  expect(await status.inputValue()).toBe("Learning Portuguese");
  await inPanel(page, "In a day").click();
  await chooseInMenu(page, "In 30 minutes");
  // Whoever opens the lid may be faster than the news that the computer is awake.
  await system.sleep(3_600_000);
  // The wait for the request is set up before Enter, which sends it.
  const saving = page.waitForRequest(/members\/me\/status/);
  await status.press("Enter");
  const { expires_at } = (await saving).postDataJSON();
  // Rounding to whole minutes allows for the moments since the request was made: 29.9 still gives
  // 30.
  expect(Math.round((Date.parse(expires_at) - Date.now()) / 60_000)).toBe(30);
  // The computer is woken after the save, so the status has to go out before the client hears of
  // it.
  await system.wake();
  await panel(page).getByText("🎧 Learning Portuguese").waitFor();

  const byMaya = { thread: chat.world.threads.lisbon, by: "maya" };
  chat.setStatus({ ...byMaya, text: "At sea" });
  await item(page, "Maya").getByText("At sea").waitFor();
  chat.invite({ ...byMaya, person: "elif_demir" });
  await item(page, "Elif Demir").waitFor();
  await headerTitle(page).getByText("3 invited").first().waitFor();

  chat.changePerson({ by: "theo", display_name: "Theodor" });
  faults.next(`DELETE ${THREAD}/members/:user`, { ...REFUSED, times: 2 });
  for (const isRefused of [true, false]) {
    await inPanel(page, "Actions for Theodor").click();
    await chooseInMenu(page, "Remove");
    await confirm(page, "Remove");
    if (isRefused) await failure(page).waitFor();
  }
  await item(page, "Theodor").waitFor({ state: "detached" });
  // The button that had the focus is gone with its row, so the next row takes it and the keyboard
  // keeps its place.
  await item(page, "Inês").locator("button:focus").waitFor();

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("Invite people");
  await page.getByRole("option", { name: "Invite people", exact: true }).click();
  await panel(page).locator("input:focus").waitFor();
  await page.keyboard.type("jonas");
  await panel(page).getByRole("checkbox", { name: /Jonas/ }).waitFor();
  // Enter ticks the person who was found, and that choice has to outlast the refused invitation
  // for the second press.
  await page.keyboard.press("Enter");
  faults.next(`POST ${THREAD}/invitations`, { ...REFUSED, times: 2 });
  await inPanel(page, "Invite").click();
  await failure(page).waitFor();
  await inPanel(page, "Invite").click();
  await inPanel(page, "Actions for Jonas Weber").waitFor();

  // A new group is never taken for the chat with whoever has made it.
  const group = chat.createThread({ by: "maya", people: ["robin"], kind: "group" });
  await openChat(page, group);
  await headerTitle(page).getByText("You and Maya").waitFor();
  // A further person changes a group's name from "You and Maya" to a list of the others, in the
  // header and in the list of chats.
  chat.invite({ thread: group, by: "maya", person: "ines" });
  await headerTitle(page).getByText("Maya, Inês").waitFor();
  await chatRow(page, group).getByText("Maya, Inês").waitFor();

  // The last of those who are only invited can be taken back as well, and the members stay in sight.
  const own = chat.createThread({ kind: "private" });
  chat.invite({ thread: own, person: "elif_demir" });
  await openChat(page, own);
  await headerTitle(page).click();
  await inPanel(page, /^Members/).click();
  await inPanel(page, "Actions for Elif Demir").click();
  await chooseInMenu(page, "Withdraw invitation");
  await confirm(page, "Withdraw invitation");
  await item(page, "Elif Demir").waitFor({ state: "detached" });
  await item(page, "Robin Ellery").waitFor();
  // And so can whoever has already come in.
  chat.join({ thread: own, by: "jonas" });
  await inPanel(page, "Actions for Jonas Weber").click();
  await chooseInMenu(page, "Remove");
  await confirm(page, "Remove");
  await item(page, "Jonas Weber").waitFor({ state: "detached" });

  const { theo } = chat.world.threads;
  await openChat(page, theo);
  chat.leave({ thread: theo, by: "theo" });
  await headerTitle(page).getByText("Former member").waitFor();
  await page.getByText("You can’t write in this chat.").waitFor();
  chat.setPreferences({ thread: theo, is_archived: true });
  await button(page, "Restore chat").waitFor();
});

test("leaving a group closes its chat, and in a narrow window the details lie over theirs, which nobody reads or searches until they are gone", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat } = service;
  const { lisbon, lunch } = chat.world.threads;
  await openChat(page, lunch);
  await page.keyboard.press("Meta+i");
  service.faults.next(`POST ${THREAD}/leave`, REFUSED);
  // The refused round must leave the panel open with the button still there, or the second round
  // couldn't press it.
  for (const isRefused of [true, false]) {
    await inPanel(page, "Leave group").click();
    await confirm(page, "Leave");
    if (isRefused) await failure(page).waitFor();
  }
  await panel(page).waitFor({ state: "detached" });
  expect(addressOf(page)).not.toContain(lunch);

  // Compares with the last message read, as the service has it, so it shows what the client has
  // reported.
  const isRead = (id: string) =>
    chat.threads().find((each) => each.id === lisbon)?.last_read_message_id === id;
  await page.setViewportSize({ width: 640, height: 600 });
  await openChat(page, lisbon);
  await headerTitle(page).click();
  await inPanel(page, "Change orb").waitFor();
  const { id } = chat.write({ thread: lisbon, by: "maya", text: "Are you there?" });
  // Attached is enough, as the details cover the message and it needn't be visible.
  await messageRow(page, "Are you there?").waitFor({ state: "attached" });
  // An inert ancestor keeps the covered field from focus and from assistive technology.
  expect(await composer(page).evaluate((field) => field.closest("[inert]") !== null)).toBe(true);
  expect(isRead(id)).toBe(false);
  // Goes down the menu from "Edit" to "Find" and gives undefined when a step is missing, which
  // fails the check until the menu has been built.
  const findItems = async () => {
    const edit = (await system.menu()).find(({ label }) => label === "Edit");
    return edit?.items?.find(({ label }) => label === "Find")?.items;
  };
  await expect.poll(findItems).toContainEqual({ label: "Find…", keys: "Command+F", enabled: false });

  // The click lands beside the details and closes them. The focus then goes to the message field,
  // and the waiting message counts as read from then on.
  await page.mouse.click(120, 300);
  await composer(page).and(page.locator(":focus")).waitFor();
  await expect.poll(() => isRead(id)).toBe(true);
});
