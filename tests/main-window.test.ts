/*
 * Drives the main window through hiding, restarting, hanging, right clicks and a locked screen,
 * and checks the outcome from the system's side or in the page. Each test starts a client of its
 * own without signing in; only the first starts a second one, on the same user data.
 */
import { expect, test } from "vitest";
import { startClient } from "./harness/client";
import { signInPage } from "./harness/signed-in";

test("a closed window only hides, comes back from the Dock, and opens in its place the next time", async () => {
  const client = await startClient();
  // Asks afresh at each call, which lets expect.poll follow the window as it changes.
  const mainWindow = async () => (await client.system.windows())[0];
  await expect.poll(mainWindow).toMatchObject({ isVisible: true, isFocused: true });

  const bounds = { x: 40, y: 60, width: 900, height: 700 };
  await client.system.moveWindow(bounds);
  await client.system.closeWindow();
  await expect.poll(mainWindow).toMatchObject({ isVisible: false });
  // Its timers go on, or notifications would come late. The engine slows them down only where no driver watches.
  const engine = await client.page.context().browser()?.newBrowserCDPSession();
  const info = await engine?.send("SystemInfo.getInfo");
  // The feature may stand anywhere in the comma-separated list of that flag. If there is no
  // browser to ask, info is undefined and the match fails instead of being skipped.
  expect(info?.commandLine).toMatch(/ --disable-features=\S*\bIntensiveWakeUpThrottling\b/);
  await client.system.activateApplication();
  await expect.poll(mainWindow).toMatchObject({ isVisible: true });
  // The first client has to be gone before another one starts on its user data, and 0 means that
  // it ended normally.
  expect(await client.quit()).toBe(0);

  const { system } = await startClient({ userData: client.userData });
  // The window was moved before it was closed, so these bounds can only have come through the
  // stored data.
  expect(await system.windows()).toMatchObject([{ bounds }]);
});

test("a page that stops responding loads again when the person asks for it", async () => {
  const { page, pageAfterCrash, system } = await startClient();
  await expect.poll(system.windows).toMatchObject([{ isVisible: true }]);
  // Marks this document. A title other than "Stuck" afterwards shows that the page was really
  // loaded anew.
  await page.evaluate("document.title = 'Stuck'");
  await system.setPageResponsive(false);
  await system.answerMessageBox("Reload");
  expect(await (await pageAfterCrash()).title()).not.toBe("Stuck");
});

test("a link's right-click menu copies it and opens it outside", async () => {
  const { page, system } = await startClient();
  const link = "https://vesk.example/help";
  await signInPage(page).waitFor();
  // Replaces the whole page with one bare link. The sign-in page is waited for first, as drawing
  // it later could wipe the link away.
  await page.evaluate(`document.body.innerHTML = '<a href="${link}">Help</a>'`);
  await page.getByText("Help").click({ button: "right" });
  await system.chooseContextMenuItem("Copy Link");
  await expect.poll(system.copiedText).toBe(link);
  await page.getByText("Help").click({ button: "right" });
  await system.chooseContextMenuItem("Open Link");
  expect(await system.requests()).toContainEqual({ kind: "open-address", address: link });
});

test("the page knows whether the screen is locked", async () => {
  const { page, system } = await startClient();
  // A string, because desktopBridge is a global of the page that the test's own types don't know.
  const isLocked = () => page.evaluate("desktopBridge.isScreenLocked()");
  await system.lockScreen();
  expect(await isLocked()).toBe(true);
  await system.unlockScreen();
  expect(await isLocked()).toBe(false);
});
