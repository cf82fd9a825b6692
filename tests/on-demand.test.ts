/*
 * Refuses the scripts that load on demand, checks that the client stays usable, and then lets them
 * through to check that the same controls work. The script names come from the built client's
 * folder, less those a start needs. A single route looks at the list of held paths for each
 * request, so swapping that list moves the test on: first the sign-in, then the conversation, then
 * menus and dialogs around a draft.
 */
import type { Page } from "playwright-core";
import { expect, inject, test } from "vitest";
import { chooseInRowMenu } from "./harness/chat-list";
import { chooseInMessageMenu, composer, messageRow, openChat } from "./harness/conversation";
import { modulesByScript } from "./harness/first-screen";
import { button, signedInWindow, signInByPhone, startOnService } from "./harness/signed-in";

/** What a start can't do without. Every other script is one that loads on demand. */
const NEEDED = /\/(?:rolldown-runtime|start|(?:later-)?controls|signed-in|conversation)-[^/]*$/;

const failure = (page: Page) => page.getByRole("alert").getByText("Something went wrong");

test("with every script withheld that loads on demand, the window and a draft stay usable; once they are back, the next try works", async () => {
  const { page, service } = await startOnService();
  const { theo } = service.chat.world.threads;
  const scripts = Object.entries(await modulesByScript(inject("clientFolder")));
  const withheld = scripts
    .filter(([script, modules]) => modules.length > 0 && !NEEDED.test(script))
    .map(([script]) => script);
  // Should the pattern or the folder stop fitting, few scripts would be withheld, and the checks
  // below would pass without testing much.
  expect(withheld.length).toBeGreaterThan(10);
  const refused: string[] = [];
  let held: readonly string[] = [];
  // One route for all of it: between two, a script that the page fetches ahead would slip through.
  await page.route(
    ({ pathname }) => held.includes(pathname),
    (route) => {
      refused.push(new URL(route.request().url()).pathname);
      return route.abort();
    },
  );
  const withhold = (names: readonly string[]) => {
    held = names;
  };

  // The toasts come, so that the failure can be heard.
  withhold(withheld.filter((script) => !script.includes("/toast-stack-")));
  await page.reload();
  await button(page, "Continue with phone number").click();
  await failure(page).waitFor();
  withhold([]);
  await signInByPhone(page);
  await signedInWindow(page).waitFor();

  // These count as needed and so aren't among the withheld ones. They are added for one reload, to
  // make the conversation itself fail.
  const conversation = scripts.map(([script]) => script).filter((script) => /\/conversation-/.test(script));
  withhold([...withheld, ...conversation]);
  await page.reload();
  await failure(page).waitFor();
  // A reload would wipe this mark. Finding it at the end shows that trying again worked within the
  // same page.
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  withhold(withheld);
  await button(page, "Try again").click();
  await openChat(page, theo);
  await composer(page).fill("Half a thought");

  const row = messageRow(page, "Eight at the bridge");
  // The keys are the beginnings of script names. The list is gone through twice, first with the
  // scripts refused and then with them back.
  const doors: Record<string, Readonly<{ press(): Promise<void>; shows: string }>> = {
    "workspace-settings-dialog": { press: () => page.keyboard.press("Meta+,"), shows: "dialog" },
    "chat-folders-sheet": {
      press: () => chooseInRowMenu(page, theo, "Add to folder", "New folder"),
      shows: "dialog",
    },
    "add-menu": { press: () => button(page, "Attach").click(), shows: "menu" },
    "command-menu-dialog": { press: () => page.keyboard.press("Meta+k"), shows: "dialog" },
    "forward-picker": { press: () => chooseInMessageMenu(row, "Forward"), shows: "dialog" },
  };
  // Toasts are dialogs too.
  const popups = page.locator("[role=menu], [role=dialog]:not([aria-modal=false])");
  for (const [script, { press }] of Object.entries(doors)) {
    await press();
    // Proves that the press did ask for its script. Without this, no popup might just mean that
    // nothing had happened yet.
    await expect.poll(() => refused.join()).toContain(`/${script}-`);
    await expect.poll(() => popups.count()).toBe(0);
  }
  await composer(page).press("End");
  await page.keyboard.type(", and the rest");

  withhold([]);
  // What couldn't be shown for want of the toasts is shown now.
  await failure(page).first().waitFor();
  for (const { press, shows } of Object.values(doors)) {
    await press();
    // Waits for the focus to be inside as well, so that the Escape below reaches the popup.
    await popups.and(page.locator(`[role=${shows}][data-open]:focus-within`)).waitFor();
    await page.keyboard.press("Escape");
    await expect.poll(() => popups.count()).toBe(0);
  }
  expect(await composer(page).inputValue()).toBe("Half a thought, and the rest");
  expect(await page.evaluate(() => "isSamePage" in window)).toBe(true);
});
