import type { Page } from "playwright-core";
import type { System } from "@/tests/harness/system";
import { until } from "@/tests/harness/until";
import type { Figure } from "./figure";
import { median } from "./median";
import { withSignedInClient } from "./with-signed-in-client";

const CLIENTS = 5;
const LATER_OPENS = 10;

/** From the chord to the focused field of quick capture: any later time, beside the first of a run. */
export async function measure(folder: string): Promise<Figure[]> {
  const first: number[] = [];
  const later: number[] = [];
  const nothing = () => {};
  for (let client = 0; client < CLIENTS; client++) {
    await withSignedInClient(folder, nothing, async (page, _service, _seeded, system) => {
      const open = () => openPanel(page, system);
      first.push(await open());
      for (let times = 0; times < LATER_OPENS; times++) later.push(await open());
    });
  }
  return [{ name: "capture-open", unit: "ms", value: median(later), baseline: median(first) }];
}

async function openPanel(page: Page, system: System): Promise<number> {
  const find = () =>
    page
      .context()
      .pages()
      .find((each) => each.url().endsWith("/capture"));
  // The panel that is there hears of the chord at once. Its first opening is what makes it.
  const known = find()?.evaluate(timeOfFocus);
  const pressedAt = Date.now();
  await system.pressGlobalShortcut("Alt+W");
  const panel = await until(find);
  const focusedAt = await (known ?? panel.evaluate(timeOfFocus));
  await panel.keyboard.press("Escape");
  await until(async () => (await system.windows())[1]?.isVisible === false);
  // What the closing has set off must not count for the next opening.
  await page.waitForTimeout(200);
  return focusedAt - pressedAt;
}

/** Runs in the page. */
async function timeOfFocus(): Promise<number> {
  while (!document.hasFocus() || !document.activeElement?.matches("textarea")) {
    const { port1, port2 } = new MessageChannel();
    await new Promise((resolve) => {
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
  }
  return Date.now();
}
