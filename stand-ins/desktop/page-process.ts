import { setTimeout as wait } from "node:timers/promises";
import { passIfGone } from "./devtools-connection";
import type { Target } from "./targets";

/** Both sides measure processor time in steps of 10 ms. */
const STEP_SECONDS = 0.011;
const ATTEMPTS = 10;
const ATTEMPT_MS = 200;

/**
 * Finds the operating system's process of a page. The browser names no page's process, but both tell how long it
 * has been computing, which soon differs from one process to the next.
 */
export function findProcessId(target: Target): Promise<number> {
  return compareTimes(target).catch((error) => {
    // A page that is gone has none.
    passIfGone(error);
    return 0;
  });
}

async function compareTimes({ session: page, connection }: Target): Promise<number> {
  await page.send("Performance.enable");
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const [{ metrics }, { processInfo }] = await Promise.all([
      page.send("Performance.getMetrics"),
      connection.browser.send("SystemInfo.getProcessInfo"),
    ]);
    const seconds = metrics.find(({ name }) => name === "ProcessTime")?.value ?? 0;
    const matching = processInfo.filter(
      ({ type, cpuTime }) => type === "renderer" && Math.abs(cpuTime - seconds) < STEP_SECONDS,
    );
    if (matching[0] && matching.length === 1) return matching[0].id;
    await wait(ATTEMPT_MS);
  }
  return 0;
}
