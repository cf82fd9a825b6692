/*
 * Makes choices in the settings dialog of a signed-in client and checks that each shows in an open
 * group, outlasts a restart and, for the keys, can be reset. `look` gathers the visible effects
 * into one flat object, which the test polls, since the client follows a choice with a delay. The
 * expected objects build on each other: `before` is the state at the start and `chosen` the one
 * after the choices. The mute keys move between the two separately, because the chord is recorded
 * later and reset alone.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow } from "./harness/chat-list";
import { composer, messageRow, openChat, transcript } from "./harness/conversation";
import { type ClientOnService, startSignedIn } from "./harness/signed-in";

/**
 * Asks the media query itself, so the choice of a theme has to reach the browser's colour scheme
 * and not just the page's styles.
 */
const isDark = (page: Page) => page.evaluate(() => matchMedia("(prefers-color-scheme: dark)").matches);
/**
 * The button's name goes on with the current keys after the colon. The command becomes part of a
 * regular expression unescaped, so it must hold no special characters.
 */
const chordOf = (page: Page, command: string) =>
  page.getByRole("button", { name: new RegExp(`^${command}: `) });

async function openSection(page: Page, section: string): Promise<void> {
  await page.keyboard.press("Meta+,");
  await page
    .getByRole("navigation", { name: "Settings sections" })
    .getByRole("button", { name: section })
    .click();
}

const choose = (page: Page, group: string, option: string | RegExp) =>
  page.getByRole("radiogroup", { name: group }).getByRole("radio", { name: option }).click();

/**
 * Waits until the dialog is gone, or the next key press could still land in it instead of the
 * chat.
 */
async function leaveSettings(page: Page): Promise<void> {
  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name: "Settings" }).waitFor({ state: "detached" });
}

/** Everything that the choices of this test change, as the open group shows it. */
async function look({ page, service, system }: ClientOnService) {
  const { lisbon } = service.chat.world.threads;
  // The row's text answers two questions: a digit before AM or PM stands for 12-hour times, and
  // the text of the message for a row that shows its last message.
  const listed = (await chatRow(page, lisbon).textContent()) ?? "";
  const chatMenu = (await system.menu()).find(({ label }) => label === "Chat")?.items;
  return {
    isDark: await isDark(page),
    hasHalfDays: /\d [AP]M/.test(listed),
    showsLastMessage: listed.includes("See you at noon"),
    hasTimeBesideMessage: (await messageRow(page, "See you at noon").locator("time").count()) > 0,
    showsReplies: (await transcript(page).getByText("Take it before").count()) > 0,
    muteKeys: chatMenu?.find(({ label }) => /^(?:Unm|M)ute$/.test(label))?.keys,
  };
}

test("each choice changes the client at once and outlasts it, and a recorded chord runs its command", async () => {
  const client = await startSignedIn();
  const { page, service } = client;
  const { lisbon } = service.chat.world.threads;
  service.chat.write({ thread: lisbon, by: "maya", text: "See you at noon" });
  await openChat(page, lisbon);
  const before = {
    isDark: false,
    // As the machine's region has it.
    hasHalfDays: expect.any(Boolean),
    showsLastMessage: true,
    hasTimeBesideMessage: false,
    showsReplies: false,
    muteKeys: "Command+Shift+M",
  };
  await expect.poll(() => look(client)).toEqual(before);

  await openSection(page, "Appearance");
  await choose(page, "Theme", "Dark");
  // Goes to 12-hour first, so that the 24-hour choice after it is a real change whatever the
  // machine's region began with.
  await choose(page, "Time format", "12-hour");
  await expect.poll(() => look(client)).toMatchObject({ isDark: true, hasHalfDays: true });
  await choose(page, "Time format", "24-hour");
  await choose(page, "Chat list", "Compact");
  await choose(page, "Messages", "Compact");
  await choose(page, "Keep replies out of the chat", "Never");
  const chosen = {
    isDark: true,
    hasHalfDays: false,
    showsLastMessage: false,
    hasTimeBesideMessage: true,
    showsReplies: true,
    muteKeys: "Command+J",
  };
  // No chord is recorded yet, so the menu must still have the keys from the start.
  await expect.poll(() => look(client)).toEqual({ ...chosen, muteKeys: before.muteKeys });
  await leaveSettings(page);

  await openSection(page, "Keyboard shortcuts");
  await chordOf(page, "Mute or unmute chat").click();
  // A chord that is taken is refused without ending the recording, so Meta+J needs no second
  // click.
  await page.keyboard.press("Meta+K");
  await page.getByText("⌘K is already used for “Command menu”.").waitFor();
  await page.keyboard.press("Meta+J");
  await expect.poll(() => look(client)).toEqual(chosen);
  await choose(page, "Sending", /^⌘/);
  await leaveSettings(page);
  await page.keyboard.press("Meta+J");
  await expect.poll(() => service.chat.thread({ thread: lisbon }).is_muted).toBe(true);

  const next = await client.restart();
  await openChat(next.page, lisbon);
  await expect.poll(() => look(next)).toEqual(chosen);
  await composer(next.page).fill("One");
  // With ⌘ chosen for sending, Enter only breaks the line. Had it still sent, the last message
  // would be "two" and not "One\ntwo".
  await next.page.keyboard.press("Enter");
  await next.page.keyboard.type("two");
  await next.page.keyboard.press("Meta+Enter");
  await expect
    .poll(() => service.chat.messages({ thread: lisbon }).at(-1)?.blocks)
    .toMatchObject([{ text: "One\ntwo" }]);

  await openSection(next.page, "Keyboard shortcuts");
  await next.page.getByRole("button", { name: "Reset all shortcuts" }).click();
  // The reset reaches the recorded chord and the sending keys, so plain Enter sends "Three" below,
  // while theme, times and layout stay as chosen.
  await expect.poll(() => look(next)).toEqual({ ...chosen, muteKeys: before.muteKeys });
  await leaveSettings(next.page);
  await composer(next.page).fill("Three");
  await next.page.keyboard.press("Enter");
  await expect
    .poll(() => service.chat.messages({ thread: lisbon }).at(-1)?.blocks)
    .toMatchObject([{ text: "Three" }]);
});
