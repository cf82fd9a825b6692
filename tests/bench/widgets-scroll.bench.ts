/*
 * Measures how evenly the widgets' page scrolls with many apps and with few. `withWidgets` seeds
 * the apps, opens the page and lends it once the last tile is there, so loading stays out of the
 * runs. `longestFrame` then starts `watchFrames` in the page, scrolls, and reads the longest gap
 * that was seen meanwhile.
 */
import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { watchFrames } from "./watch-frames";
import { withSignedInClient } from "./with-signed-in-client";

const FRAMES_A_RUN = 120;
const PX_A_FRAME = 60;

/** The longest frame while the widgets' page scrolls to and fro over 100 apps, beside the same with 12. */
export function measure(folder: string): Promise<Figure[]> {
  return withWidgets(folder, 100, (large) =>
    withWidgets(folder, 12, (small) =>
      compareInTurns({
        large,
        small,
        unit: "ms",
        warmUps: 1,
        runs: 7,
        run: async (page) => ({ "widgets-scroll": await longestFrame(page) }),
      }),
    ),
  );
}

function withWidgets<Result>(folder: string, count: number, use: (page: Page) => Promise<Result>) {
  // The service's world may have apps already, so only the rest are added. The tile waited for
  // below depends on the total being exact.
  const seed = ({ chat }: ServiceStandIn) =>
    chat.addApps({ count: count - Object.keys(chat.world.apps).length });
  return withSignedInClient(folder, seed, async (page) => {
    await page.keyboard.press("Meta+Shift+W");
    await tilesOf(page)
      .nth(count - 1)
      .waitFor();
    return use(page);
  });
}

const tilesOf = (page: Page) => page.getByRole("list", { name: "Widgets" }).getByRole("listitem");

async function longestFrame(page: Page): Promise<number> {
  const scroller = await page
    .getByRole("region", { name: "Widgets" })
    .locator("header + div")
    .elementHandle();
  if (!scroller) throw new Error("There are no widgets");
  // The handle leaves the record in the page, where it goes on changing during the scroll. 0 adds
  // no work to the frames.
  const frames = await page.evaluateHandle(watchFrames, 0);
  await scroller.evaluate(
    async (element, { count, step }) => {
      for (let frame = 0; frame < count; frame++) {
        // Frames 0 to 59 go down, 3,600 px at most, and 60 to 119 go back up, so the next run
        // begins at the top again.
        element.scrollBy(0, frame < count / 2 ? step : -step);
        await new Promise(requestAnimationFrame);
      }
    },
    { count: FRAMES_A_RUN, step: PX_A_FRAME },
  );
  return frames.evaluate(({ longestMs }) => longestMs);
}
