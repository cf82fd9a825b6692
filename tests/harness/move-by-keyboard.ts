import type { Locator } from "playwright-core";

/** Moves an item of a list that can be arranged by one place. Each step is announced once it is done. */
export async function moveByKeyboard(item: Locator, arrow: "ArrowDown" | "ArrowRight"): Promise<void> {
  const page = item.page();
  const steps = [
    ["Space", /^Picked up /],
    [arrow, / is at place /],
    ["Space", / dropped at place /],
  ] as const;
  await item.focus();
  for (const [key, announcement] of steps) {
    await page.keyboard.press(key);
    await page.getByText(announcement).waitFor({ state: "attached" });
  }
}
