/*
 * Works the capture panel, a second window that a global shortcut opens from any application,
 * beside the main window of the same client. openPanel presses the shortcut and returns the
 * panel's page once its field has the focus. Hiding keeps that page, so a test can go on with the
 * page it got the first time until a sign-out closes it. What is written is checked on the panel,
 * in the main window or in the service's messages, and the second test moves the panel's clock to
 * tell a short absence from a long one.
 */
import type { Page, Route } from "playwright-core";
import { expect, test, vi } from "vitest";
import { textOf } from "@/stand-ins/service/chat/records";
import { composer, messageRow, openChat, transcript } from "./harness/conversation";
import { shareToken } from "./harness/session";
import {
  type ClientOnService,
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  signInPage,
  signOut,
  startSignedIn,
} from "./harness/signed-in";
import { START_WAIT, untilFocused } from "./harness/until";

const field = (panel: Page) => panel.getByRole("textbox", { name: "Message" });
const destination = (panel: Page) => panel.getByRole("button", { name: /^Send to/ });

async function openPanel({ system, pages }: ClientOnService, keys = "Alt+W"): Promise<Page> {
  const isPanel = (page: Page) => page.url().endsWith("/capture");
  // The page of a panel that was only hidden starts over when it hears that it shows.
  const hidden = pages().find(isPanel);
  // Playwright waits for a promise that an evaluated expression returns. This one settles only
  // after the shortcut, so void hides it here, and the second evaluate waits for it by its name.
  await hidden?.evaluate(
    "void (hears = new Promise((resolve) => void desktopBridge.onCaptureShown(resolve)))",
  );
  await system.pressGlobalShortcut(keys);
  await hidden?.evaluate("hears");
  const panel = await vi.waitUntil(() => pages().find(isPanel), START_WAIT);
  await untilFocused(field(panel));
  await expect
    .poll(async () => (await system.windows())[1])
    .toMatchObject({ isVisible: true, isFocused: true });
  return panel;
}

test("from any application a message goes to the chosen chat, and the shortcut can change", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const windows = async () =>
    (await system.windows()).map(({ isVisible, isFocused }) => ({ isVisible, isFocused }));
  const { lisbon } = service.chat.world.threads;
  await openChat(page, lisbon);
  // This draft in the main window has to be untouched after the panel has sent to the same chat.
  await composer(page).fill("Still thinking");
  await system.leaveApplication();

  const panel = await openPanel(client);
  await panel.keyboard.press("Meta+k");
  await panel.keyboard.type("lisbon");
  await panel.getByRole("option", { name: "Lisbon weekend" }).waitFor();
  await panel.keyboard.press("Enter");
  const chooser = panel.waitForEvent("filechooser");
  await panel.getByRole("button", { name: "Attach files" }).click();
  await (await chooser).setFiles({
    name: "tickets.pdf",
    mimeType: "application/pdf",
    buffer: Buffer.from("%PDF"),
  });
  await field(panel).fill("Here are the tickets");

  // Whatever is written outlasts a look at something else, and so does its chat.
  await panel.keyboard.press("Escape");
  // Neither window has the focus: hiding the panel mustn't pull the main window in front of the
  // application that was in use.
  await expect.poll(windows).toEqual([
    { isVisible: true, isFocused: false },
    { isVisible: false, isFocused: false },
  ]);
  await openPanel(client);
  await destination(panel).getByText("Lisbon weekend").waitFor();
  const send = panel.getByRole("button", { name: "Send", exact: true });
  await send.and(panel.locator(":enabled:not([aria-disabled=true])")).waitFor();
  await panel.keyboard.press("Enter");
  await expect.poll(windows).toEqual([
    { isVisible: true, isFocused: false },
    { isVisible: false, isFocused: false },
  ]);

  await messageRow(page, "Here are the tickets").waitFor();
  await messageRow(page, "tickets.pdf").waitFor();
  expect(await transcript(page).getByText("Here are the tickets").count()).toBe(1);
  expect(await composer(page).inputValue()).toBe("Still thinking");
  await openPanel(client);
  await destination(panel).getByText("Vesk").waitFor();
  expect(await field(panel).inputValue()).toBe("");
  await panel.keyboard.press("Meta+2");
  await destination(panel).getByText("Lisbon weekend").waitFor();

  // It goes to nobody else when that chat is out of reach, and comes back when the service refuses it.
  const isShown = async () => (await windows())[1];
  await field(panel).fill("Who has the keys?");
  service.chat.setPreferences({ thread: lisbon, is_archived: true });
  await panel.getByRole("alert").getByText("This chat is archived").waitFor();
  await panel.keyboard.press("Enter");
  // The load is awaited from before the menu item is chosen. The reload reaches the panel too, and
  // its chat and text have to outlast it.
  await Promise.all([panel.waitForEvent("load"), system.chooseMenuItem("View", "Reload")]);
  await destination(panel).getByText("Lisbon weekend").waitFor();
  service.chat.setPreferences({ thread: lisbon, is_archived: false });
  // The service hears of it only once the panel has gone.
  const isGone = () => expect.poll(isShown).toEqual({ isVisible: false, isFocused: false });
  // The main window's page may be the one that sends it.
  const waitUntilGone = (request: Route) => isGone().then(() => request.continue());
  // The request is held until the panel is hidden, so the refusal that follows has to bring it
  // back. Routing the whole context catches it from either page, and after one request the route
  // is gone.
  await panel.context().route(/\/messages$/, waitUntilGone, { times: 1 });
  service.faults.next("POST api/v1/threads/:thread/messages", { refuse: { status: 422 } });
  await panel.getByRole("button", { name: "Send", exact: true }).click();
  await expect.poll(isShown).toEqual({ isVisible: true, isFocused: false });
  expect(await field(panel).inputValue()).toBe("Who has the keys?");
  // The panel is visible already but has no focus, so this press just has to give it that, and
  // Enter sends the same text again.
  await system.pressGlobalShortcut("Alt+W");
  await untilFocused(field(panel));
  await panel.keyboard.press("Enter");
  await messageRow(page, "Who has the keys?").waitFor();

  // The settings hear the chord that would open the panel, and so does the panel again afterwards.
  await system.focusWindow();
  await expect.poll(windows).toContainEqual({ isVisible: false, isFocused: false });
  // With Alt+Q taken, choosing it has to fail with an alert. Alt+W is then heard by the settings
  // as the new choice, which is why no panel shows.
  await system.takeShortcutElsewhere("Alt+Q");
  await chooseInSettings(page, "Keyboard shortcuts");
  const chord = page.getByRole("button", { name: /^Quick capture: / });
  await chord.click();
  await page.keyboard.press("Alt+q");
  await page.getByRole("alert").getByText("⌥Q").waitFor();
  await system.pressGlobalShortcut("Alt+W");
  await page.getByRole("button", { name: "Quick capture: ⌥W", pressed: false }).waitFor();
  expect(await windows()).toContainEqual({ isVisible: false, isFocused: false });
  await openPanel(client);
  await system.focusWindow();
  await expect.poll(windows).toContainEqual({ isVisible: false, isFocused: false });

  await chord.click();
  await page.keyboard.press("Alt+Shift+e");
  await page.getByRole("button", { name: "Quick capture: ⌥⇧E", pressed: false }).waitFor();
  await expect
    .poll(async () => (await system.tray())?.items)
    .toContainEqual({ label: "Quick Capture", keys: "Alt+Shift+E", enabled: true });
  await openPanel(client, "Alt+Shift+E");
});

test("what is written over a text that was left is for the assistant, and the text waits for whom it was", async () => {
  const client = await startSignedIn();
  const { service, system } = client;
  const { main, theo } = service.chat.world.threads;
  const panel = await openPanel(client);
  const textsIn = (thread: string) => service.chat.messages({ thread }).map(textOf);
  // Gives the chat and the text as a pair, with the button's own words cut off: "Send to Theo"
  // becomes "Theo".
  const shown = async () => [
    (await destination(panel).textContent())?.replace("Send to", "").trim(),
    await field(panel).inputValue(),
  ];
  const isGone = () => expect.poll(async () => (await system.windows())[1]?.isVisible).toBe(false);
  const comeBackLater = async () => {
    // It goes by when its page lost the focus, and that hears of it last.
    await panel.waitForFunction(() => !document.hasFocus());
    // The panel's clock is set 15 minutes ahead and stands still there. A second use reads the
    // replaced clock and adds another 15, so it comes to 30 minutes. Between uses no time passes,
    // so a plain openPanel counts as a short absence.
    await panel.evaluate(() => {
      const later = Date.now() + 900_000;
      Date.now = () => later;
    });
    await openPanel(client);
  };

  await panel.keyboard.press("Meta+k");
  await panel.keyboard.type("theo");
  await panel.getByRole("option", { name: /Theo/ }).waitFor();
  await panel.keyboard.press("Enter");
  await panel.keyboard.type("Running");

  // Whoever only looks something up writes on.
  await system.focusWindow();
  await isGone();
  await openPanel(client);
  await panel.keyboard.type(" la");
  await panel.keyboard.press("Escape");
  await isGone();

  await comeBackLater();
  await panel.keyboard.type("b");
  await expect.poll(shown).toEqual(["Vesk", "b"]);
  await panel.evaluate(() => document.execCommand("undo"));
  await expect.poll(shown).toEqual(["Theo", "Running la"]);
  await panel.keyboard.press("Escape");
  await isGone();

  await comeBackLater();
  await panel.keyboard.type("buy milk");
  await panel.keyboard.press("Enter");
  await isGone();
  await expect.poll(() => textsIn(main)).toContain("buy milk");

  await openPanel(client);
  await expect.poll(shown).toEqual(["Theo", "Running la"]);
  // Moving the caret first keeps the old text, and "te" completes "Running la" to "Running late".
  await panel.keyboard.press("ArrowRight");
  await panel.keyboard.type("te");
  await panel.keyboard.press("Enter");
  await isGone();
  await expect.poll(() => textsIn(theo)).toContain("Running late");
  expect(textsIn(theo)).not.toContain("buy milk");

  // What was sent as it was left is done with.
  await openPanel(client);
  await panel.keyboard.type("call mum");
  await panel.keyboard.press("Escape");
  await isGone();
  // The text was left long ago, but Enter without typing still sends it. It then must not come
  // back after the next message, as a text that was put aside would.
  await comeBackLater();
  await panel.keyboard.press("Enter");
  await isGone();
  await openPanel(client);
  await panel.keyboard.type("water plants");
  await panel.keyboard.press("Enter");
  await isGone();
  await openPanel(client);
  await expect.poll(shown).toEqual(["Vesk", ""]);

  // A new text may begin as the old one did.
  await panel.keyboard.press("Meta+k");
  await panel.keyboard.type("theo");
  await panel.getByRole("option", { name: /Theo/ }).waitFor();
  await panel.keyboard.press("Enter");
  await panel.keyboard.type("I");
  await panel.keyboard.press("Escape");
  await isGone();
  await comeBackLater();
  // The text begins with the very letter that was left for Theo, and still has to count as new,
  // leaving "I" where it was.
  await panel.keyboard.type("I need a doctor");
  await expect.poll(shown).toEqual(["Vesk", "I need a doctor"]);
  await panel.keyboard.press("Enter");
  await isGone();

  // So is what is pasted, also where the client changes it.
  await openPanel(client);
  await expect.poll(shown).toEqual(["Theo", "I"]);
  // A paste made by hand carries both plain text and HTML. It bubbles and can be cancelled, so
  // that the client can take it over and put its own text in, here the link in Markdown.
  await field(panel).evaluate((element) => {
    const clipboardData = new DataTransfer();
    clipboardData.setData("text/plain", "This offer");
    clipboardData.setData("text/html", '<a href="https://example.org/">This offer</a>');
    element.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  });
  await expect.poll(shown).toEqual(["Vesk", "[This offer](<https://example.org/>)"]);
  await panel.keyboard.press("Enter");
  await isGone();
  await openPanel(client);
  await expect.poll(shown).toEqual(["Theo", "I"]);

  service.chat.leave({ thread: theo, by: "theo" });
  await panel.getByRole("alert").getByText("This chat isn’t available").waitFor();
  // Enter does nothing for a chat that is gone, and the text stays with it instead of going to
  // Vesk.
  await panel.keyboard.press("Enter");
  await expect.poll(shown).toEqual(["Theo", "I"]);
});

test("the panel shares the account of the main window, and ends with it", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const panel = await openPanel(client);
  await field(panel).fill("A secret");
  await system.focusWindow();
  await signOut(page);
  await signInPage(page).waitFor();
  // One window left means that the panel is closed, not just hidden, and without an account the
  // shortcut opens none.
  expect(await system.windows()).toHaveLength(1);
  await system.pressGlobalShortcut("Alt+W");
  expect(await system.windows()).toHaveLength(1);

  // From now on every token is about to expire.
  service.signIn.setTokenLifetime(30);
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  // The old panel's page is gone, so this is a new one, and its empty field shows that the text
  // before the sign-out was dropped.
  const next = await openPanel(client);
  expect(await field(next).inputValue()).toBe("");
  // Every answer has a token of its own. The pages' own requests may have come in between.
  await expect.poll(() => shareToken(service, [page, next]), START_WAIT).toBe(true);

  await field(next).fill("Anyone there?");
  // With tokens about to expire, sending needs a new one. Once that is refused, the whole client
  // has to go back to signing in and the panel closes.
  service.signIn.rejectRefreshTokens(service.accounts.ready);
  await next.keyboard.press("Enter");
  await signInPage(page).waitFor();
  await expect.poll(system.windows).toHaveLength(1);
});
