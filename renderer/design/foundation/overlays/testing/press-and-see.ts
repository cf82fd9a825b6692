import { expect } from "vitest";
import type { Locator } from "vitest/browser";

/** For what shows for a moment only. It can be gone by the time at which a busy machine reports the press. */
export async function pressAndSee(pressed: Locator, shown: Locator): Promise<void> {
  await Promise.all([expect.element(shown.first()).toBeVisible(), pressed.click()]);
}
