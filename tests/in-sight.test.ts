import { expect, test } from "vitest";
import { chatRow } from "./harness/chat-list";
import { composer, messageRow, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("a message counts as read once somebody has seen it or the way to it, whatever lay over the open chat", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { chat } = service;
  const { threads, apps } = chat.world;
  const unreadIn = (thread: string) => () => chat.thread({ thread }).unread_count;
  const told = async () => JSON.stringify(await system.notifications());

  // The client tells of what comes once it has counted what was there.
  await expect.poll(async () => (await system.dock()).badge).not.toBe("");
  await openChat(page, threads.maya);
  await expect.poll(unreadIn(threads.maya)).toBe(0);
  await page.keyboard.press("Meta+,");
  await page.getByRole("navigation", { name: "Settings sections" }).waitFor();
  chat.write({ thread: threads.maya, by: "maya", text: "Are you there?" });
  const toast = page.getByRole("dialog").getByText("Are you there?");
  await toast.waitFor();
  expect(unreadIn(threads.maya)()).toBe(1);
  await toast.click();
  await expect.poll(unreadIn(threads.maya)).toBe(0);
  await toast.waitFor({ state: "detached" });

  // The window keeps its focus behind a locked screen, of which the page hears a moment later.
  await page.evaluate("void (globalThis.isLocked = new Promise(desktopBridge.onScreenLockChanged))");
  await system.lockScreen();
  await page.evaluate("globalThis.isLocked.then(() => {})");
  chat.write({ thread: threads.maya, by: "maya", text: "Good night" });
  await expect.poll(told).toContain("Good night");
  expect(unreadIn(threads.maya)()).toBe(1);
  await system.unlockScreen();
  await expect.poll(unreadIn(threads.maya)).toBe(0);

  // A window that was left in front reads nothing by itself, and leaves it to the system to call the person back.
  await system.setIdleSeconds(400);
  await system.leaveApplication();
  await system.focusWindow();
  await page.evaluate("desktopBridge.getWindowAttention()");
  chat.write({ thread: threads.maya, by: "maya", text: "I am at the door" });
  await messageRow(page, "I am at the door").waitFor();
  await expect.poll(told).toContain("I am at the door");
  expect(unreadIn(threads.maya)()).toBe(1);
  await system.setIdleSeconds(0);
  await expect.poll(unreadIn(threads.maya)).toBe(0);
  await expect.poll(told).not.toContain("I am at the door");

  // Whoever comes back goes on where they stopped.
  await system.leaveApplication();
  await page.waitForFunction(() => !document.hasFocus());
  for (let line = 1; line <= 40; line++)
    chat.write({ thread: threads.maya, by: "maya", text: `Line ${line}.` });
  await expect.poll(async () => (await system.notifications()).length).toBeGreaterThan(0);
  await system.focusWindow();
  await page.waitForFunction(() => document.hasFocus());
  const isInView = (text: string) =>
    messageRow(page, text).evaluate((row) => {
      const { top, bottom } = row.getBoundingClientRect();
      return top >= 0 && bottom <= innerHeight;
    });
  await transcript(page).getByText("New messages").waitFor();
  await expect.poll(() => isInView("Line 1.")).toBe(true);
  await expect.poll(unreadIn(threads.maya)).toBeLessThan(40);
  await expect.poll(() => isInView(`Line ${40 - unreadIn(threads.maya)()}.`)).toBe(true);
  await button(page, "Scroll to the newest message").click();
  await expect.poll(unreadIn(threads.maya)).toBe(0);

  // An answer that was written before they had come stands under them, and reads none of them.
  await openChat(page, threads.theo);
  await expect.poll(unreadIn(threads.theo)).toBe(0);
  service.setOffline(true);
  for (let line = 1; line <= 30; line++)
    chat.write({ thread: threads.theo, by: "theo", text: `News ${line}.` });
  await composer(page).fill("Okay then");
  await page.keyboard.press("Enter");
  service.setOffline(false);
  await messageRow(page, "News 30.").waitFor();
  await page.waitForTimeout(1000);
  expect(unreadIn(threads.theo)()).toBeGreaterThan(0);

  // Replies are folded under a message that is far up by now.
  const { id: replyTo } = chat.write({ thread: threads.lisbon, by: "maya", text: "Who brings the tent?" });
  for (let line = 1; line <= 40; line++)
    chat.write({ thread: threads.lisbon, by: "ines", text: `Line ${line}.` });
  await openChat(page, threads.lisbon);
  await button(page, "Scroll to the newest message").click();
  await expect.poll(unreadIn(threads.lisbon)).toBe(0);
  chat.write({ thread: threads.lisbon, by: "maya", text: "I do", replyTo });
  await transcript(page).getByRole("button", { name: "Replies", exact: true }).click();
  const replies = page.getByRole("complementary", { name: "Replies" });
  await replies.getByText("I do").waitFor();
  await expect.poll(unreadIn(threads.lisbon)).toBe(0);

  // They are read there, also while the chat beside them is elsewhere, and nothing else is.
  await transcript(page).hover();
  await page.mouse.wheel(0, -1500);
  await button(page, "Scroll to the newest message").waitFor();
  chat.write({ thread: threads.lisbon, by: "maya", text: "And the pegs", replyTo });
  await replies.getByText("And the pegs").waitFor();
  await expect.poll(unreadIn(threads.lisbon)).toBe(0);
  chat.write({ thread: threads.lisbon, by: "ines", text: "Further down" });
  chat.write({ thread: threads.lisbon, by: "maya", text: "And a hammer", replyTo });
  await replies.getByText("And a hammer").waitFor();
  await page.waitForTimeout(250);
  expect(unreadIn(threads.lisbon)()).toBe(2);

  // In a narrow window they lie over the chat. A toast tells what is said there, and leads to it.
  const { width, height } = await page.evaluate(() => ({ width: innerWidth, height: innerHeight }));
  await page.setViewportSize({ width: 640, height });
  await transcript(page).and(page.locator("[inert] *")).waitFor();
  chat.write({ thread: threads.lisbon, by: "maya", text: "And a torch", replyTo });
  await replies.getByText("And a torch").waitFor();
  chat.write({ thread: threads.lisbon, by: "ines", text: "The train is late" });
  const late = page.getByRole("dialog").getByText("The train is late");
  await late.waitFor();
  expect(await page.getByRole("dialog").getByText("And a torch").count()).toBe(0);
  await late.click();
  await transcript(page).hover();
  await page.mouse.wheel(0, 9000);
  await expect.poll(unreadIn(threads.lisbon)).toBe(0);
  await page.setViewportSize({ width, height });

  // A file that takes all the room stays beside the chat when somebody asks for that.
  const file = { filename: "list.txt", mimeType: "text/plain", content: "Tent, pegs" };
  chat.sendFile({ thread: threads.lisbon, by: "maya", ...file });
  await expect.poll(unreadIn(threads.lisbon)).toBe(0);
  await button(page, "list.txt").click();
  await button(page, "Expand panel").click();
  chat.write({ thread: threads.lisbon, by: "maya", text: "Anything else?" });
  await messageRow(page, "Anything else?").waitFor({ state: "attached" });
  expect(unreadIn(threads.lisbon)()).toBe(1);
  await chatRow(page, threads.lisbon).click();
  await expect.poll(unreadIn(threads.lisbon)).toBe(0);
  await page.getByRole("complementary").getByText("Tent, pegs").waitFor();

  // An app beside the chat has the focus, and its person still sees both.
  await openChat(page, threads.apps);
  await page.getByRole("button", { name: "Thank-you note" }).first().click();
  const app = await client.app(apps.thanks);
  await app.click(app.page.getByText("Thank-you note"));
  await page.waitForFunction(() => !document.hasFocus());
  const known = (await system.notifications()).length;
  chat.post({ thread: threads.apps, blocks: [{ type: "text", text: "Shall I send it?" }] });
  await expect.poll(unreadIn(threads.apps)).toBe(0);
  expect(await system.notifications()).toHaveLength(known);
  await page.evaluate(
    "void (hears = new Promise((resolve) => void desktopBridge.onWindowAttentionChanged(resolve)))",
  );
  await system.leaveApplication();
  await page.evaluate("hears");
  chat.post({ thread: threads.apps, blocks: [{ type: "text", text: "Or tomorrow?" }] });
  await expect
    .poll(async () => (await system.notifications()).map(({ body }) => body))
    .toContain("Or tomorrow?");
  expect(unreadIn(threads.apps)()).toBe(1);
});
