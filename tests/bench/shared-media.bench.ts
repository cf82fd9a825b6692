import type { Page } from "playwright-core";
import { openChat } from "@/tests/harness/conversation";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { watchFrames } from "./watch-frames";
import { withSignedInClient } from "./with-signed-in-client";

const FRAMES_A_RUN = 120;
/** A hard fling. */
const FLING_PX_A_FRAME = 100;

/**
 * The longest frame of the whole client while somebody scrolls through the 3,000 pictures that a chat has shared,
 * beside the same with 90: the median run's.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withPictures(folder, 3_000, (large) =>
    withPictures(folder, 90, (small) => {
      const run = async (page: Page) => ({ "shared-media": await longestFrame(page) });
      return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 5, run });
    }),
  );
}

/** Lends a client that shows the end of a chat's pictures, with all pages of them loaded. */
function withPictures<Result>(folder: string, count: number, use: (page: Page) => Promise<Result>) {
  return withSignedInClient(
    folder,
    ({ chat }) => {
      const thread = chat.createThread({ kind: "group", title: "Pictures", people: ["maya", "theo"] });
      chat.seedPictures({ thread, count });
      // Near the top of the list, where its row is drawn.
      chat.setPreferences({ thread, is_pinned: true });
      return thread;
    },
    async (page, _, threadId) => {
      await openChat(page, threadId);
      await page.keyboard.press("Meta+i");
      await scrollerOf(page).evaluate(async (element) => {
        while (!element.querySelector('[aria-label="picture-1.svg"]')) {
          element.scrollTop = element.scrollHeight;
          await new Promise(requestAnimationFrame);
        }
      });
      return use(page);
    },
  );
}

const scrollerOf = (page: Page) => page.locator("div:has(> div > section > ul > [data-tile])");

async function longestFrame(page: Page): Promise<number> {
  const frames = await page.evaluateHandle(watchFrames, 0);
  const way = await scrollerOf(page).evaluate(
    async (element, { count, px }) => {
      let way = 0;
      // Upwards, and to and fro where that is too short a way.
      let step = -px;
      for (let frame = 0; frame < count; frame++) {
        const before = element.scrollTop;
        element.scrollBy(0, step);
        await new Promise(requestAnimationFrame);
        way += Math.abs(element.scrollTop - before);
        if (element.scrollTop === before) step = -step;
      }
      return way;
    },
    { count: FRAMES_A_RUN, px: FLING_PX_A_FRAME },
  );
  if (way === 0) throw new Error("The pictures didn't move");
  return frames.evaluate(({ longestMs }) => longestMs);
}
