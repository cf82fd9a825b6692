import { existsSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { composer, openChat } from "./harness/conversation";
import { button, type ClientOnService, startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

/**
 * Goes to the chat that holds the apps first, so it works from whichever chat is open. More than
 * one button can match the title, and Playwright refuses to click an ambiguous one, hence the
 * first.
 */
async function openApp({ page, service, app }: ClientOnService, title: string, id: string) {
  await openChat(page, service.chat.world.threads.apps);
  await page.getByRole("button", { name: title }).first().click();
  return app(id);
}

test("an app sends no email without the person's Send, and finds no way out but a link that they click", async () => {
  const client = await startSignedIn();
  const { page, service } = client;
  const { chat, faults, requests } = service;
  let app = await openApp(client, "Thank-you note", chat.world.apps.thanks);
  const review = page.getByRole("dialog", { name: "Send this email?" });
  const ask = async () => {
    // The one before shows the same text until it has faded out.
    await review.waitFor({ state: "hidden" });
    await app.click(app.page.getByRole("button", { name: "Send" }));
    await review.getByText("Thank you for the weekend").waitFor();
  };
  // The match has to be exact: "Sent" would otherwise be found in "Not sent" as well.
  const outcome = (text: string) => app.page.getByText(text, { exact: true }).waitFor();

  await ask();
  await page.keyboard.press("Escape");
  await outcome("Not sent");

  await ask();
  // The reload takes the dialog away before the person has decided. The app can't know the outcome
  // then, and has to say so rather than report that nothing was sent.
  await page.reload();
  app = await client.app(chat.world.apps.thanks);
  await outcome("The email review closed before a result arrived. Check Gmail before trying again.");

  await ask();
  // Set before the press, and used up by it: the attempt after this one goes through.
  faults.next("POST api/v1/gmail/execute-write", {
    refuse: { status: 502, error_code: "gmail_unavailable" },
  });
  await button(page, "Send").click();
  await review.getByRole("alert").waitFor();
  await page.keyboard.press("Escape");
  await outcome("The email wasn’t sent.");
  // Three reviews have ended by now, by Escape, by a reload and by the refused request, and none
  // of them sent anything.
  expect(chat.sentEmails()).toEqual([]);

  await ask();
  await button(page, "Send").click();
  await outcome("Sent");
  expect(chat.sentEmails()).toHaveLength(1);

  // The app gets two presses of Escape, of which the second leads back, and the page the third, which closes it.
  const panel = page.getByRole("complementary", { name: "Thank-you note" });
  await review.waitFor({ state: "hidden" });
  app = await client.app(chat.world.apps.thanks);
  await panel.getByRole("button", { name: "Thank-you note" }).press("Enter");
  const hasKeys = () => app.page.evaluate(() => document.hasFocus());
  await expect.poll(hasKeys).toBe(true);
  await pressEscapeTwice(page);
  await expect.poll(hasKeys).toBe(false);
  await page.keyboard.press("Escape");
  await panel.waitFor({ state: "detached" });
  const { waysOut } = chat.world.apps;
  app = await openApp(client, "Ways out", waysOut);
  // The two checks below mean something only once the app has tried everything, so this waits for
  // the last entry of its list.
  await expect
    .poll(() => chat.waysOut().at(-1))
    .toEqual({ way: "The client’s own address", outcome: "closed" });
  expect(chat.waysOut().filter(({ outcome }) => outcome === "open")).toEqual([]);
  const left = () => requests.filter(({ path }) => path.startsWith("app-host/outside/"));
  // A way out would show in one of two places: a request to the outside path of the service, or an
  // address handed to the system's browser.
  expect([left(), await openedAddresses(client)]).toEqual([[], []]);

  await app.click(app.page.getByRole("button", { name: "Open a link twice" }));
  // The button opens two links with one click, and only the first gets through.
  await expect.poll(() => openedAddresses(client)).toEqual([expect.stringMatching(/\/outside\/first$/)]);
  expect(new URL(app.page.url()).pathname).toContain(waysOut);

  // The app has the keys.
  await page.keyboard.press("Meta+1");
  await untilFocused(composer(page));
  expect(page.url()).not.toContain(chat.world.threads.apps);
});

test("what somebody types in an app stays when that changes, and isn't written into the chat when it fails or goes", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { chat } = service;
  const app = await openApp(client, "Packing list", chat.world.apps.packing);
  // A draft that shows where later keys go: if any landed in the composer, this text would change.
  await composer(page).fill("Half a thought");
  const field = app.page.getByRole("textbox");
  await app.click(field);
  await page.keyboard.type("So");
  await expect.poll(() => field.inputValue()).toBe("So");
  await openChat(page, chat.world.threads.main);
  await openChat(page, chat.world.threads.apps);
  await client.app(chat.world.apps.packing);
  // The app outlives the page, and not the client.
  await Promise.all([page.waitForEvent("load"), system.chooseMenuItem("View", "Reload")]);
  await client.app(chat.world.apps.packing);
  await system.chooseMenuItem("Vesk", "Quit Vesk");
  await system.answerMessageBox("Keep editing");
  // The field found before the reload still works, since the app was not loaded anew. The click
  // gives it the keys again after the message box.
  await app.click(field);
  const panel = page.getByRole("complementary", { name: "Packing list" });
  // A new version is only offered. Until somebody presses Update, the old one stays with its text.
  chat.changeApp({ app: "packing", version: 2 });
  await panel.getByRole("button", { name: "Update" }).waitFor();
  expect(await field.inputValue()).toBe("So");
  chat.changeApp({ app: "packing", status: "failed", version: null });
  await panel.getByRole("alert").waitFor();
  // Types on as if the app were still there. In the composer the letters would lengthen the draft
  // and Enter would send it, so the unchanged draft rules out both.
  const goOn = async () => {
    await page.keyboard.type("cks");
    await page.keyboard.press("Enter");
    expect(await composer(page).inputValue()).toBe("Half a thought");
  };
  await goOn();

  // Somebody else deletes the one that was open when the window came up.
  const { thanks } = chat.world.apps;
  await panel.getByRole("button", { name: "Close" }).click();
  await openApp(client, "Thank-you note", thanks);
  await page.reload();
  const note = await client.app(thanks);
  const notePanel = page.getByRole("complementary", { name: "Thank-you note" });
  // Not the tile behind it, which is there before the page knows the app to be ready.
  await notePanel.getByRole("button", { name: "Thank-you note" }).press("Enter");
  await expect.poll(() => note.page.evaluate(() => document.hasFocus())).toBe(true);
  const authorization = `Bearer ${service.accounts.issueToken(service.accounts.ready)}`;
  // Sent straight to the service, so the client learns of the deletion from there and not from an
  // action of its own.
  await fetch(`${service.address}api/v1/apps/${thanks}`, { method: "DELETE", headers: { authorization } });
  await notePanel.waitFor({ state: "detached" });
  await goOn();
});

test("whoever closes the window with which the client ends is asked once about what they typed in an app", async () => {
  const client = await startSignedIn({ environment: { VESK_PLATFORM: "win32" } });
  const { page, service, system } = client;
  const app = await openApp(client, "Packing list", service.chat.world.apps.packing);
  await app.click(app.page.getByRole("textbox"));
  await page.keyboard.type("So");
  // The window may close only after the typed text has been noted on the disk, or there might be
  // nothing to ask about yet.
  await expect.poll(() => existsSync(join(client.userData, "unsaved-work"))).toBe(true);
  // Without a tray icon the client doesn't stay behind in the background, so closing the window
  // ends it.
  await page.evaluate("desktopBridge.setBackground({ trayIcon: false })");
  await system.closeWindow();
  await system.answerMessageBox("Discard");
  // Only one message box was answered. A second question would keep the client from exiting.
  expect(await client.exitCode).toBe(0);
});

/** At one moment: on a busy machine, two presses one after the other can be further apart than a double one. */
async function pressEscapeTwice(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const stroke = { key: "Escape", code: "Escape", windowsVirtualKeyCode: 27 };
  const strokes = ["rawKeyDown", "keyUp", "rawKeyDown", "keyUp"] as const;
  // The four events go out in the order of the list, and none waits for the answer to the one
  // before.
  await Promise.all(strokes.map((type) => session.send("Input.dispatchKeyEvent", { ...stroke, type })));
}

/** What the host had the system's browser open. */
const openedAddresses = async ({ system }: ClientOnService) =>
  (await system.requests()).flatMap((request) => (request.kind === "open-address" ? request.address : []));
