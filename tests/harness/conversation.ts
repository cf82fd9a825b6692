import type { Locator, Page } from "playwright-core";
import { PNG } from "pngjs";
import { chatRow, chooseInMenu, scrollToChat } from "./chat-list";
import type { RoutedWindow } from "./session";
import { until } from "./until";

/** These are the chat's own. A chain of replies beside it has another of each. */
export const transcript = (page: Page) => page.getByRole("log").first();
export const composer = (page: Page) => page.locator("main textarea[aria-label=Message]").first();

/** The last drawn row with this text. */
export const messageRow = (page: Page, text: string | RegExp) =>
  transcript(page).locator("[data-message-row]").filter({ hasText: text }).last();

export function isInView(row: Locator): Promise<boolean> {
  return row.evaluate((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });
}

export async function openChat(page: Page, threadId: string): Promise<void> {
  await until(async () => {
    await scrollToChat(page, threadId);
    // This very element: a locator would wait for one that may be drawn only after more scrolling.
    const [row] = await chatRow(page, threadId).elementHandles();
    return row?.click().then(
      () => true,
      async (error) => {
        // While chats still arrive, the list can push the row out of what it draws.
        if (await row.evaluate((element) => element.isConnected)) throw error;
        return false;
      },
    );
  });
  await untilOpen(page, threadId);
}

/** Resolves when the chat's own transcript stands still. */
export async function untilOpen(page: Page, threadId: string): Promise<void> {
  await untilShown(page, new RegExp(`^/threads/${threadId}$`));
  await page.locator("[role=log]:not([aria-busy=true])").waitFor();
}

/** Resolves when the screen of such an address shows. The one before stays for a while after the address has changed. */
export async function untilShown(page: Page, path: RegExp): Promise<void> {
  const shows = (wanted: RegExp) => {
    // A page that has just loaded has no router yet.
    const { status, location } = (window as Partial<RoutedWindow>).__TSR_ROUTER__?.state ?? {};
    return status === "idle" && location !== undefined && wanted.test(location.pathname);
  };
  await page.waitForFunction(shows, path, { polling: 20 });
}

/** Looks at one screenful after the other, from where the chat is up to its first message. */
export async function lookUpwards(
  page: Page,
  firstMessageId: string | undefined,
  look: () => Promise<unknown>,
): Promise<void> {
  const list = transcript(page);
  const first = list.locator(`[data-row-key*="${firstMessageId}"]`);
  for (let isAtTop = false; !isAtTop; ) {
    isAtTop = (await first.count()) > 0 && (await list.evaluate(({ scrollTop }) => scrollTop < 1));
    await look();
    await list.evaluate(async (element) => {
      element.scrollBy(0, -element.clientHeight);
      // The rows that came into view are drawn with the frame after the scroll's own.
      for (let frames = 0; frames < 2; frames++) await new Promise(requestAnimationFrame);
    });
  }
}

export async function chooseInMessageMenu(row: Locator, item: string): Promise<void> {
  await row.locator("[data-message-text]").click({ button: "right" });
  await chooseInMenu(row.page(), item);
}

/** As the clipboard would give it: texts by their type. */
export async function pasteInComposer(page: Page, texts: Readonly<Record<string, string>>): Promise<void> {
  await composer(page).evaluate((field, given) => {
    const clipboardData = new DataTransfer();
    for (const [type, text] of Object.entries(given)) clipboardData.setData(type, text);
    field.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  }, texts);
}

/** A list of one thing, as a drag from elsewhere would bring it. */
export async function dropFile(target: Locator): Promise<void> {
  const dataTransfer = await target.page().evaluateHandle(() => {
    const transfer = new DataTransfer();
    transfer.items.add(new File(["Milk"], "list.txt", { type: "text/plain" }));
    return transfer;
  });
  await target.dispatchEvent("drop", { dataTransfer });
}

/** Through the file chooser. Resolves when it can be sent, which may be before its upload is done. */
export async function attachPicture(page: Page, name: string): Promise<void> {
  const picture = { width: 320, height: 200, data: Buffer.alloc(320 * 200 * 4, "28a0c8ff", "hex") };
  const chooser = page.waitForEvent("filechooser");
  // The driver takes the chooser over in its own time, and the key must not be quicker.
  await composer(page).waitFor();
  await page.keyboard.press("Meta+u");
  await (await chooser).setFiles({ name, mimeType: "image/png", buffer: PNG.sync.write(picture) });
  await page.locator("main form button[type=submit]:enabled:not([aria-disabled=true])").waitFor();
}
