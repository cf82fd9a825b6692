/*
 * Leads a newcomer from a group's link, opened before signing in, through the steps of the setup
 * to that group's chat. The link is kept in the address as the place to return to, and is followed
 * after the last step. A local helper waits for a step's heading and notes its progress bar, and
 * the noted values are compared at the end. The restart replaces the page and the system's handle,
 * while the service and what it has stored stay the same.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { transcript } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import { addressOf, button, signInByPhone, startOnService } from "./harness/signed-in";

test("a newcomer is led through every step to the group whose link they opened, over a lost network and a restart", async () => {
  const first = await startOnService();
  const { service, system } = first;
  const messages = JSON.stringify(service.chat.messages({ thread: service.chat.world.threads.links }));
  // Takes the link out of the messages of a chat: the path and the 43 letters, digits, underscores
  // or hyphens after it.
  const [groupLink] = /group\/join\/[\w-]{43}/.exec(messages) ?? [];
  await system.openLink(`${desktopCallbackScheme}://${groupLink}`);
  await expect.poll(() => addressOf(first.page)).toContain(`returnTo=/${groupLink}`);
  // Holds the request for mail accounts back until the test lets it go, so the buttons can be seen
  // while they wait. A promise runs its callback at once, so the real function is in place before
  // the route below uses it.
  let letAccountsLoad = () => {};
  const mayLoad = new Promise<void>((resolve) => {
    letAccountsLoad = resolve;
  });
  await first.page.route("**/api/v1/mail/accounts", (route) => mayLoad.then(() => route.continue()));
  await signInByPhone(first.page, "5550105001");
  const bars: number[] = [];
  const arriveAt = async (page: Page, title: string) => {
    await page.getByRole("heading", { name: title }).waitFor();
    bars.push(await page.getByRole("progressbar").evaluate((bar: HTMLProgressElement) => bar.value));
  };

  await arriveAt(first.page, "Let Vesk help with your email");
  // Each button has its place from the start, and waits there.
  expect(await button(first.page, "Connect iCloud Mail").isDisabled()).toBe(true);
  letAccountsLoad();
  await button(first.page, "Connect Gmail").click();
  await first.answerProvider("studio@example.com");

  await arriveAt(first.page, "Sign in without a code");
  await button(first.page, "Set up Touch ID").dblclick();
  await system.answerSheet("confirm");

  await arriveAt(first.page, "What should we call you?");
  // The name step comes up again, not the first one, so finished steps stay finished across a
  // restart.
  const { page, answerProvider, system: systemNow, quit, userData } = await first.restart();
  await arriveAt(page, "What should we call you?");
  const name = page.getByRole("textbox", { name: "Your name" });
  await expect.poll(() => name.evaluate((field) => field === document.activeElement)).toBe(true);
  await page.keyboard.type("Nora Quill");
  service.setOffline(true);
  await page.keyboard.press("Enter");
  // The request may have arrived, and is sent again as soon as the service answers.
  await page.getByText("It isn’t clear yet whether that worked").waitFor();
  // Nobody presses anything after this. Arriving at the photo shows that the client sent the name
  // again by itself.
  service.setOffline(false);

  await arriveAt(page, "Add a photo");
  const picture = await page.screenshot();
  await page
    .locator("input[type=file]")
    .setInputFiles({ name: "me.png", mimeType: "image/png", buffer: picture });
  await button(page, "Save").click();

  await arriveAt(page, "What can Vesk use?");
  expect(await button(page, "Continue").isDisabled()).toBe(true);
  await button(page, "Import passwords").dblclick();
  // To unlock the vault, and then to read Chrome's passwords.
  await systemNow.answerSheet("confirm");
  await systemNow.answerSheet("confirm");
  await page.getByText("120 logins saved to your vault").waitFor();
  await expect.poll(() => button(page, "Continue").isEnabled()).toBe(true);
  await page.getByRole("button", { name: /more/ }).click();
  // Their Gmail is connected.
  await page.getByText("Any other mailbox").waitFor();
  await button(page, "Connect Google Calendar").dblclick();
  await answerProvider("studio@example.com");
  // The second click lands on the next step, which must not take it.
  await button(page, "Continue").dblclick();

  await arriveAt(page, "Bring what your assistant knows");
  await button(page, "Skip").dblclick();

  await arriveAt(page, "Don’t miss a thing");
  await button(page, "Turn on notifications").click();
  await page.getByRole("heading", { name: "Join Sunday swimmers" }).waitFor();
  await button(page, "Join").click();
  await transcript(page).getByText("Eleven degrees and no wind").waitFor();
  // Compared with a sorted copy, the bar may stand still but not fall back. The name step is noted
  // twice because of the restart, so a run like 2, 3, 3, 4 passes, while 3, 2 doesn't.
  expect(bars).toEqual(bars.toSorted((one, other) => one - other));
  const account = service.accounts.byPhone("+15550105001");
  expect(account).toMatchObject({
    display_name: "Nora Quill",
    avatar_url: expect.any(String),
    pending_steps: [],
  });
  const saved = account && service.vault.itemsOf(account).flatMap(({ fields }) => fields);
  // The password has spaces at both ends, a comma and quotes. An import that trims, or splits at
  // the comma, would change it.
  expect(saved?.map(({ value }) => value)).toContain(' Lisbon-Bakery, "8:15" 🔑 ');
  // Quits first, so the search also covers what the client writes on its way out.
  await quit();
  expect(await filesHolding(userData, ["Lisbon-Bakery"])).toEqual([]);
});
