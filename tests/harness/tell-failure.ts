import type { Page } from "playwright-core";

/**
 * A press that comes without its mouse events was refused. One without any went elsewhere, or came while the page opened a
 * window.
 */
const TOLD = ["pointerdown", "mousedown", "click", "contextmenu", "keydown", "focusin", "focusout", "resize"];
const MOST_EVENTS = 80;

/** Has the page, and those that its browser opens later, keep what they hear of the person, for `tellPage`. */
export async function keepEvents(page: Page): Promise<void> {
  await page.context().addInitScript(listen, [TOLD, MOST_EVENTS] as const);
  await page.evaluate(listen, [TOLD, MOST_EVENTS] as const);
}

/** What shows on a page, and what it heard last: a failure under load seldom comes a second time. */
export async function tellPage(page: Page): Promise<string> {
  try {
    const heard = await page.evaluate(() => (window as Heard).heardEvents ?? []);
    const shown = await page.locator("body").ariaSnapshot({ timeout: 5000 });
    return `${page.url()} heard:\n${heard.join("\n")}\nand shows:\n${shown}`;
  } catch (error) {
    return `${page.url()} can’t be read: ${error}`;
  }
}

type Heard = Window & { heardEvents?: string[] };

/** Runs in the page, so it uses nothing of this module. */
function listen([types, most]: readonly [types: readonly string[], most: number]): void {
  const page = window as Heard;
  if (page.heardEvents) return;
  const events: string[] = [];
  page.heardEvents = events;
  const note = ({ type, target, timeStamp }: Event) => {
    const { localName = "window", ariaLabel, textContent } = target as Partial<Element>;
    events.push(
      `${Math.round(timeStamp)} ${type} ${localName} “${(ariaLabel ?? textContent ?? "").slice(0, 30)}”`,
    );
    if (events.length > most) events.shift();
  };
  for (const type of types) window.addEventListener(type, note, { capture: true, passive: true });
}
