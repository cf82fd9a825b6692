import { setTimeout as wait } from "node:timers/promises";
import type { Locator } from "playwright-core";

/** How long a slow machine may take to start the client. */
export const START_WAIT = { timeout: 20_000, interval: 10 };

export const untilFocused = (element: Locator) => element.and(element.page().locator(":focus")).waitFor();

/** The first truthy answer. For what measurements use too: the test runner's own waiting works only inside it. */
export async function until<Value>(
  read: () => Value | undefined | Promise<Value | undefined>,
): Promise<Value> {
  const deadline = Date.now() + START_WAIT.timeout;
  while (Date.now() < deadline) {
    const value = await read();
    if (value) return value;
    await wait(START_WAIT.interval);
  }
  throw new Error(`Waited in vain for ${read}`);
}
