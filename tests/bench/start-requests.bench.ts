import { readFirstScreen } from "@/tests/harness/first-screen";
import { signedInWindow } from "@/tests/harness/signed-in";
import type { Figure } from "./figure";
import { withSignedInClient } from "./with-signed-in-client";

/** What a start leaves for later has been asked for by then. */
const SETTLED_MS = 5000;

/**
 * What a page asks the service for when a signed-in person opens it, pictures aside: `start-requests` are all requests
 * beside the different ones, `start-requests-early` those before the first screen beside all.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withSignedInClient(
    folder,
    () => {},
    async (page, service) => {
      await page.waitForTimeout(SETTLED_MS);
      await page.reload();
      const { shownAt } = await readFirstScreen(signedInWindow(page).first());
      await page.waitForTimeout(SETTLED_MS);
      const requests = await page.evaluate(() =>
        performance.getEntriesByType("resource").map((entry) => ({
          address: entry.name,
          at: performance.timeOrigin + entry.startTime,
        })),
      );
      const asked = requests.filter(({ address }) => address.startsWith(`${service.address}api/`));
      const different = new Set(asked.map(({ address }) => address)).size;
      const early = asked.filter(({ at }) => at < shownAt).length;
      return [
        { name: "start-requests", unit: "requests", value: asked.length, baseline: different },
        { name: "start-requests-early", unit: "requests", value: early, baseline: asked.length },
      ];
    },
  );
}
