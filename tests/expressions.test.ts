/*
 * Plays one long session in which each step builds on the chat that the step before left behind.
 * It sends a suggested idea, then a GIF from the picker, and then opens a chat where a GIF was
 * received. Requests to the GIF service are made to fail on the way, and the client has to
 * recover. At the end, the recorded requests and the log show what left the client and what it
 * wrote down.
 */
import type { Locator } from "playwright-core";
import { expect, test } from "vitest";
import { composer, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const SEARCH = "GET gifs/api/v1/:key/gifs/search";

/**
 * A position above zero proves that the clip runs, not merely that its element is there.
 */
const playedSeconds = (clip: Locator) => clip.evaluate((video: HTMLVideoElement) => video.currentTime);

test("an idea, an emoji that is undone, and a GIF from the second page, which plays on after a reload, as does one whose lookup failed", async () => {
  const { page, service, log } = await startSignedIn();
  const { lisbon, lunch } = service.chat.world.threads;
  await openChat(page, lisbon);

  await button(page, "Plan my week").click();
  await expect.poll(() => composer(page).inputValue()).toBe("@vesk Help me plan my week.");
  // Beside the chat's name a press would else move the window.
  for (const name of ["Filter chats", "Emoji"]) {
    await button(page, name).click();
    const popup = page.locator("[role=menu], [role=dialog]");
    await popup.waitFor();
    // The open popup may cover the header, so `force` skips the check that the header itself would
    // get the press.
    await page.locator("main header").click({ position: { x: 30, y: 30 }, force: true });
    await popup.waitFor({ state: "hidden" });
  }
  await untilFocused(composer(page));
  // The caret goes to the start, so the emoji has to land there and not at the end of the text.
  await page.keyboard.press("Home");
  await button(page, "Emoji").click();
  await page.getByRole("gridcell").first().waitFor();
  await untilFocused(page.getByRole("combobox", { name: "Search emoji" }));
  await page.keyboard.type("fire");
  await page.keyboard.press("Enter");
  await expect.poll(() => composer(page).inputValue()).toBe("🔥@vesk Help me plan my week.");
  // Undo must take back the emoji alone. The message sent next has the idea's text as it was
  // before.
  await page.evaluate(() => document.execCommand("undo"));
  await page.keyboard.press("Enter");
  await expect
    .poll(() => service.chat.messages({ thread: lisbon }).at(-1)?.blocks)
    .toMatchObject([{ text: "@vesk Help me plan my week." }]);
  // The idea's id has to survive the edit and its undoing, and still go out with the message.
  const sent = service.requests.filter(({ method, path }) => method === "POST" && path.endsWith("/messages"));
  expect(sent.at(-1)?.body).toMatchObject({ idea: { idea_id: "week" } });

  // The fault is set before the picker opens, so its first search fails and "Try again" has
  // something to repeat.
  service.faults.next(SEARCH, { refuse: { status: 500 } });
  await button(page, "Emoji").click();
  await page.getByText("GIFs", { exact: true }).click();
  await button(page, "Try again").click();
  await page.getByRole("searchbox", { name: "Search KLIPY" }).fill("hello");
  const tile = (index: number) => page.locator(`[data-gif-index="${index}"]`);
  await expect.poll(() => tile(0).getAttribute("aria-label")).toContain("Hello there");
  await tile(24).scrollIntoViewIfNeeded();
  // Read before the press, because the sent GIF is found in the transcript by this same label.
  const name = (await tile(30).getAttribute("aria-label")) ?? "";
  await tile(30).click();
  const clip = transcript(page).getByLabel(name).locator("video");
  await expect.poll(() => playedSeconds(clip)).toBeGreaterThan(0);
  // A reload makes a new video element that starts at zero, so the second poll can't pass on what
  // was played before.
  await page.reload();
  await expect.poll(() => playedSeconds(clip)).toBeGreaterThan(0);

  service.faults.next("GET gifs/api/v1/:key/gifs/items", { refuse: { status: 500 } });
  await openChat(page, lunch);
  await transcript(page)
    .getByRole("button", { name: /On my way/ })
    .click();
  const received = transcript(page).getByLabel("GIF: On my way").locator("video");
  await expect.poll(() => playedSeconds(received)).toBeGreaterThan(0);

  const asked = service.requests.filter(({ path }) => path.startsWith("gifs/"));
  // Takes the key from the path: `gifs/api/v1/abc123/gifs/search` gives `abc123`. Without a match
  // it stays empty, and the length check below fails.
  const [, key = ""] = /api\/v1\/(\w+)/.exec(asked[0]?.path ?? "") ?? [];
  expect(key.length).toBeGreaterThan(30);
  expect(JSON.stringify(asked)).not.toMatch(/authorization|cookie|x-device|64a000000000000000000001/i);
  await expect.poll(log).toContain("Loading GIFs failed");
  await expect.poll(log).toContain("Could not look a GIF up");
  // Comes after both polls, so the lines about the failures are already in the log that is
  // searched for the key.
  expect(await log()).not.toContain(key);
});
