import { expect, test } from "vitest";
import { startClient } from "./harness/client";
import { addressOf, signInPage, signOut, startSignedIn } from "./harness/signed-in";

test("the menu follows the workspace and runs its commands, while their keys stay with the page", async () => {
  const { page, service, system } = await startSignedIn();
  const title = async () => (await system.windows())[0]?.title;
  const chatItems = async () => (await system.menu()).find(({ label }) => label === "Chat")?.items;
  // The window opens on the assistant's chat.
  await expect.poll(chatItems).toContainEqual({ label: "Mute", keys: "Command+Shift+M", enabled: true });
  expect(await title()).toBe("Vesk");
  await page.evaluate("window.picks = []; void desktopBridge.onMenuCommand((each) => picks.push(each))");

  await system.chooseMenuItem("Go", "Next Chat");
  await expect.poll(title).not.toMatch(/^Vesk/);
  // The chat is pinned. The second key comes while the first one’s change is still under way.
  service.faults.next("PUT api/v1/threads/:thread/preferences", { answerDelayMs: 1000 });
  await page.keyboard.press("Meta+Shift+P");
  await page.keyboard.press("Meta+Shift+M");
  await expect.poll(chatItems).toContainEqual({ label: "Unmute", keys: "Command+Shift+M", enabled: true });
  expect(await chatItems()).toContainEqual({ label: "Pin", keys: "Command+Shift+P", enabled: true });
  await system.pressMenuKeys("Command+Shift+M");
  await system.chooseMenuItem("Chat", "Unmute");
  await expect.poll(chatItems).toContainEqual({ label: "Mute", keys: "Command+Shift+M", enabled: true });

  const chat = addressOf(page);
  await system.chooseMenuItemByKeyboard("Go", "Next Chat");
  await expect.poll(() => addressOf(page)).not.toBe(chat);
  await system.swipe("left");
  await expect.poll(() => addressOf(page)).toBe(chat);
  expect(await page.evaluate("picks")).toEqual(["next-chat", "mute", "next-chat", "back"]);

  // The settings cover the chat's items, and make way for a new thread, also in a window that was closed.
  await page.keyboard.press("Meta+,");
  await expect.poll(chatItems).toContainEqual({ label: "Mute", keys: "Command+Shift+M", enabled: false });
  await system.closeWindow();
  await system.chooseMenuItem("File", "New Thread");
  await page.getByRole("dialog", { name: "New thread" }).waitFor();
  await page.getByRole("dialog", { name: "Settings" }).waitFor({ state: "detached" });
  await page.keyboard.press("Meta+,");
  await page.getByRole("dialog", { name: "Settings" }).waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name: "Settings" }).waitFor({ state: "detached" });

  await signOut(page);
  await expect.poll(title).toBe("Vesk");
  expect(await chatItems()).toContainEqual({ label: "Mute", keys: "Command+Shift+M", enabled: false });
});

test("without a workspace the menu offers what the host does itself", async () => {
  const { page, system } = await startClient();
  await signInPage(page).waitFor();
  const menu = await system.menu();
  const itemsOf = (label: string) => menu.find((each) => each.label === label)?.items;
  expect(itemsOf("File")?.map(({ label }) => label)).toEqual([
    "New Thread",
    "Quick Capture",
    "—",
    "Mark All as Read",
    "—",
    "Close Window",
  ]);
  expect(itemsOf("Chat")?.filter(({ enabled, label }) => enabled && label !== "—")).toEqual([]);
  expect(await page.evaluate("'popUpApplicationMenu' in desktopBridge")).toBe(false);

  await system.chooseMenuItem("Help", "Show Logs");
  expect(await system.requests()).toContainEqual({
    kind: "reveal-file",
    path: expect.stringMatching(/vesk\.log$/),
  });
});

test("on Windows the window shows, and its page opens the menu and hears when it closes", async () => {
  const { page, system } = await startClient({ environment: { VESK_PLATFORM: "win32" } });
  await expect.poll(system.windows).toMatchObject([{ isVisible: true, isFocused: true }]);
  await signInPage(page).waitFor();
  await page.evaluate(
    "void desktopBridge.popUpApplicationMenu({ x: 8, y: 40 }).then(() => { window.hasClosed = true })",
  );
  const [file] = await system.contextMenu();
  expect(file?.items?.at(-1)?.label).toBe("Exit");
  expect(await page.evaluate("window.hasClosed")).toBeUndefined();
  await system.closeContextMenu();
  await expect.poll(() => page.evaluate("window.hasClosed")).toBe(true);

  const zoom = () => system.chooseMenuItem("Window", "Zoom");
  const width = async () => (await system.windows())[0]?.bounds.width;
  const restored = await width();
  await zoom();
  await expect.poll(width).toBeGreaterThan(restored ?? 0);
  await zoom();
  await expect.poll(width).toBe(restored);
});
