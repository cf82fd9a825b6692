/*
 * Covers what opens in the panel beside a chat, namely documents and files, along with pins,
 * sounds and introductions in the conversation itself. The first test follows one document through
 * pinning, ticking and revising, then checks from inside its frame, and from a foreign frame, how
 * far messages and storage reach. The second gives files, sounds and an introduction their
 * failures and retries, and the third follows a pin to Home and back. The locators look elements
 * up anew at each use, so they stay usable after the panel closes and reopens.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chooseInMenu } from "./harness/chat-list";
import { chooseInMessageMenu, messageRow, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

const beside = (page: Page) => page.getByRole("complementary");
const box = (page: Page, name: string) =>
  beside(page).locator("iframe").contentFrame().getByRole("checkbox", { name });
const pins = (page: Page) => page.getByRole("list", { name: "Pinned messages" });

test("a document opens beside its chat from a pin and from its card, keeps its ticks, follows revisions, and reaches nothing else", async () => {
  const { page, service } = await startSignedIn();
  const { sourdough } = service.chat.world.threads;
  const revision = () =>
    service.chat.messages({ thread: sourdough }).at(-1)?.attachments[0]?.document?.revision;
  await openChat(page, sourdough);
  service.faults.next("POST api/v1/threads/:thread/widgets", { refuse: { status: 500 } });
  await chooseInMessageMenu(messageRow(page, "My loaves"), "Pin");
  await page.getByText("Something went wrong").waitFor();
  // A refused pin must leave nothing in the list, so the error is awaited first and then the
  // list's absence.
  await pins(page).waitFor({ state: "detached" });

  await chooseInMessageMenu(messageRow(page, "My loaves"), "Pin");
  await pins(page)
    .getByRole("button", { name: /My loaves/ })
    .waitFor();
  const card = transcript(page).getByRole("button", { name: /Weekend loaf/ });
  await card.click({ button: "right" });
  await chooseInMenu(page, "Pin");
  await pins(page).getByRole("button", { name: "Weekend loaf" }).click();
  await box(page, "Feed the starter").waitFor();
  // Unpinning from the open document removes just its own entry: two pins become one, and the one
  // left is unpinned from the list itself.
  await beside(page).getByRole("button", { name: "More actions" }).click();
  await chooseInMenu(page, "Unpin");
  await button(page, "Close").click();
  await expect.poll(() => pins(page).getByRole("listitem").count()).toBe(1);

  await pins(page).getByRole("button").click({ button: "right" });
  await chooseInMenu(page, "Unpin");
  await pins(page).waitFor({ state: "detached" });

  await card.click();
  await box(page, "Fold four times").check();
  // A tick is stored as a revision of the document. This one makes it 1, the service's own change
  // below comes next, and the last tick of the test makes it 3.
  await expect.poll(revision).toBe(1);
  // The reader has the focus.
  await page.keyboard.press("Escape");
  await beside(page).locator("iframe").waitFor({ state: "detached" });
  // Going to another chat and back shows that the tick comes from what was stored, not from the
  // closed frame.
  await openChat(page, service.chat.world.threads.lunch);
  await openChat(page, sourdough);
  await card.press("Enter");
  await expect.poll(() => box(page, "Fold four times").isChecked()).toBe(true);
  service.chat.reviseDocument({ thread: sourdough, text: "- [ ] Buy bread" });
  await box(page, "Buy bread").waitFor();

  const reader = page.frames().find((frame) => frame.url().includes("document.html"));
  const reached = await reader?.evaluate(() => {
    // Turns a thrown error into its name, so refusals can be compared as plain strings. A read
    // that succeeds returns its value instead and fails the comparison.
    const attempt = (read: () => unknown) => {
      try {
        return String(read());
      } catch (error) {
        return (error as Error).name;
      }
    };
    return [
      typeof (window as { desktopBridge?: unknown }).desktopBridge,
      attempt(() => (parent as { desktopBridge?: unknown }).desktopBridge),
      attempt(() => parent.localStorage),
      attempt(() => localStorage.length),
      attempt(() => document.cookie),
    ];
  });
  // The frame's own window simply has no bridge, hence the first value; the other four reads
  // throw, two on the parent and two on the frame's own storage.
  expect(reached).toEqual(["undefined", ...Array(4).fill("SecurityError")]);

  // An empty frame shares the page's origin, so this one can post to the parent just as the reader
  // does. It claims to be a ready document and must hear nothing back within 200 milliseconds.
  await page.evaluate(() => document.body.append(document.createElement("iframe")));
  const stranger = page.frames().at(-1);
  const answers = await stranger?.evaluate(async () => {
    const heard: unknown[] = [];
    addEventListener("message", ({ data }) => heard.push(data));
    parent.postMessage({ type: "vesk-document-ready" }, "*");
    await new Promise((resolve) => setTimeout(resolve, 200));
    return heard;
  });
  expect(answers).toEqual([]);

  await stranger?.evaluate(() => {
    // Offers a new port to each frame of the page, the reader among them. If the reader took it,
    // the tick below would go there and the revision would not reach 3.
    for (let index = 0; index < parent.length; index++)
      parent[index]?.postMessage({ type: "vesk-document-connect" }, "*", [new MessageChannel().port2]);
  });
  await box(page, "Buy bread").check();
  await expect.poll(revision).toBe(3);
});

test("a file shows as text, a sound plays and gives way to the next, and an introduction leads to its chat, also on a second try", async () => {
  const { page, service } = await startSignedIn();
  // The content carries tags so that the checks below can tell text from markup: if they were
  // rendered, the literal string would not be found.
  const { attachments } = service.chat.sendFile({
    thread: "theo",
    by: "theo",
    filename: "runs.csv",
    mimeType: "text/csv",
    content: "day,km\nSunday,<b>12</b>",
  });
  await openChat(page, service.chat.world.threads.theo);
  service.faults.next(`GET ${attachments[0]?.url}`, { refuse: { status: 503 } });
  await button(page, "runs.csv").click();
  await beside(page).getByText("Something went wrong").waitFor();
  await beside(page).getByRole("button", { name: "Try again" }).click();
  await beside(page).getByText("Sunday,<b>12</b>").waitFor();

  await button(page, "Close").click();
  await page.keyboard.press("Meta+i");
  await beside(page).getByText("Files", { exact: true }).click();
  await beside(page)
    .getByRole("button", { name: /runs\.csv/ })
    .click();
  await beside(page).getByText("Sunday,<b>12</b>").waitFor();
  // Back returns to the list the file was opened from, instead of closing the panel.
  await button(page, "Back").click();
  await beside(page).getByText("Files", { exact: true }).waitFor();

  await openChat(page, service.chat.world.threads.bookClub);
  await button(page, "Play theme.wav").click();
  const position = transcript(page).getByRole("slider", { name: "theme.wav position" });
  // A position above zero shows that the sound is really playing, not merely that the button
  // changed.
  await expect.poll(() => position.inputValue().then(Number)).toBeGreaterThan(0);
  await button(page, "Pause theme.wav").click();
  // Moving the slider to 4 while paused gives the spoken value 0:04 of 0:12.
  await position.fill("4");
  await expect.poll(() => position.getAttribute("aria-valuetext")).toBe("0:04 of 0:12");
  await button(page, "Play theme.wav").click();
  await button(page, "Pause theme.wav").waitFor();
  // Nobody pauses the first sound here; its button returning to Play shows that starting the
  // second one stopped it.
  await button(page, "Play bell.wav").click();
  await button(page, "Play theme.wav").waitFor();

  const { main } = service.chat.world.threads;
  await openChat(page, main);
  // With two refusals, the chat can open only on a third request, though there are just two
  // presses below; the application has to repeat one by itself.
  service.faults.next("POST api/v1/threads/:thread/messages/:message/referral-chat", {
    refuse: { status: 500 },
    times: 2,
  });
  await transcript(page).getByRole("button", { name: "Say hello" }).click();
  await transcript(page).getByRole("button", { name: "Try again" }).click();
  // The name may appear as a heading, a button or both, and taking the first match avoids an error
  // when there are several.
  await page.getByRole("heading", { name: "Noor" }).or(button(page, "Noor")).first().waitFor();
});

test("a document that is pinned to Home opens beside its chat from there, and leaves Home with its pin", async () => {
  const { page, service } = await startSignedIn();
  const { sourdough, maya } = service.chat.world.threads;
  const openWidgets = () => page.keyboard.press("Meta+Shift+w");
  await openChat(page, sourdough);
  await transcript(page)
    .getByRole("button", { name: /Weekend loaf/ })
    .click({ button: "right" });
  await chooseInMenu(page, "Pin");
  const pin = pins(page).getByRole("button", { name: "Weekend loaf" });
  await pin.click({ button: "right" });
  await chooseInMenu(page, "Add to Home");
  // Another chat is open when the tile is pressed, so the tile has to bring back the document's
  // own chat; its pin is used again further down.
  await openChat(page, maya);

  await openWidgets();
  const tile = page
    .getByRole("list", { name: "Pinned documents" })
    .getByRole("button", { name: "Weekend loaf", exact: true });
  await tile.waitFor();
  await tile.click();
  await box(page, "Feed the starter").waitFor();
  await button(page, "Close").click();

  await pin.click({ button: "right" });
  await chooseInMenu(page, "Unpin");
  await openWidgets();
  // Waits for another tile first, so the document's absence is judged on a Home that has been
  // drawn, not on one still loading.
  await page.getByRole("button", { name: "World clock", exact: true }).waitFor();
  await tile.waitFor({ state: "detached" });
});
