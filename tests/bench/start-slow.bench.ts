/*
 * Times a page's reload on a slowed processor, for the client and for an empty window that runs in
 * a host and profile of its own. `measure` nests the helpers that lend the two pages, so both are
 * open at once and `compareInTurns` can go from one to the other. `reload` picks the reader that
 * suits the page, and both readers count from the start of that page's load.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { readFirstScreen } from "@/tests/harness/first-screen";
import { signedInWindow } from "@/tests/harness/signed-in";
import { until } from "@/tests/harness/until";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { onSlowProcessor } from "./on-slow-processor";
import { withRunningHost } from "./with-running-host";
import { withSignedInClient } from "./with-signed-in-client";
import { writeEmptyWindow } from "./write-empty-window";

/** From a reload on a slow processor to the signed-in window, beside the same of an empty one. */
export async function measure(folder: string): Promise<Figure[]> {
  const host = await writeEmptyWindow(folder);
  const userData = await mkdtemp(join(tmpdir(), "vesk-bench-"));
  const nothing = () => {};
  try {
    return await withSignedInClient(folder, nothing, (page, service) =>
      withRunningHost({ host, userData, service: service.address }, (emptyPage) =>
        compareInTurns({
          large: page,
          small: emptyPage,
          unit: "ms",
          warmUps: 2,
          runs: 7,
          // Only the client has a first screen to look for, so the page itself decides how it is
          // read.
          run: (each) => onSlowProcessor(each, () => reload(each, each === page)),
        }),
      ),
    );
  } finally {
    await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  }
}

async function reload(page: Page, isClient: boolean) {
  await page.reload();
  // The empty window's reader gives 0 while nothing is painted, which keeps `until` asking.
  const ms = isClient ? await readClientPaint(page) : await until(() => page.evaluate(readFirstPaint));
  // Whatever a page leaves for later mustn't run into the next turn.
  await page.waitForTimeout(3000);
  return { "start-signed-in-slow": ms };
}

async function readClientPaint(page: Page): Promise<number> {
  const { shownAt } = await readFirstScreen(signedInWindow(page).first());
  // `shownAt` is a time of day, so the page's own origin is taken off: shown 900 ms after the
  // reload began, it gives 900.
  return shownAt - (await page.evaluate(() => performance.timeOrigin));
}

function readFirstPaint(): number {
  return performance.getEntriesByName("first-paint")[0]?.startTime ?? 0;
}
