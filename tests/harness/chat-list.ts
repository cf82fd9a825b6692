import type { Page } from "playwright-core";
import { until } from "./until";

const ROWS = "nav [data-thread-id]";

export const chatRow = (page: Page, threadId: string) => page.locator(`nav [data-thread-id="${threadId}"]`);

/** Scrolls the list until it draws the chat's row. How much room it has depends on what else the sidebar shows. */
export function scrollToChat(page: Page, threadId: string): Promise<boolean> {
  const list = page.locator("nav").filter({ has: page.locator("[data-thread-id]") });
  return until(async () => {
    if ((await chatRow(page, threadId).count()) > 0) return true;
    await list.evaluate(async (element) => {
      const isAtEnd = element.scrollTop + element.clientHeight >= element.scrollHeight - 1;
      element.scrollTop = isAtEnd ? 0 : element.scrollTop + element.clientHeight;
      // The rows are drawn with the frame. Faster steps could skip the same ones each time.
      await new Promise(requestAnimationFrame);
    });
    return false;
  });
}

/** The ids of the chats that are drawn, from the top. */
export function listedChats(page: Page): Promise<(string | undefined)[]> {
  return page
    .locator(ROWS)
    .evaluateAll((rows) =>
      rows
        .toSorted((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        .map((row) => row.dataset.threadId),
    );
}

export async function chooseInRowMenu(page: Page, threadId: string, ...items: string[]): Promise<void> {
  await chatRow(page, threadId).click({ button: "right" });
  await chooseInMenu(page, ...items);
}

/** In the menu that is open. With several items, all but the last open a submenu. */
export async function chooseInMenu(page: Page, ...items: string[]): Promise<void> {
  for (const name of items) await openMenu(page).getByText(name, { exact: true }).click();
}

/** Chooses by typing the item's name, as a person does who has no mouse. */
export async function typeInRowMenu(page: Page, threadId: string, item: string): Promise<void> {
  await chatRow(page, threadId).press("Shift+F10");
  const menu = openMenu(page);
  await menu.locator(":scope:focus-within").waitFor();
  await page.keyboard.type(item.slice(0, 3));
  await menu.getByRole("menuitem", { name: item }).and(page.locator(":focus")).waitFor();
  await page.keyboard.press("Enter");
  await menu.waitFor({ state: "detached" });
}

/** Not the one before, which may still be fading. */
const openMenu = (page: Page) => page.locator("[role=menu][data-open]");

/** Resolves when Enter would take this one. Before a list of chats knows everybody in them, it only leads there. */
export const untilMeant = (page: Page, name: string) =>
  page.locator("[role=option][data-highlighted]:not([data-unchosen])").getByText(name).first().waitFor();
