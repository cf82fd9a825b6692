/*
 * Drags three handles of a gallery page with the real mouse and takes the longest frame of each
 * drag. For each measurement longestFrame opens a new page, cuts the list down if few rows are
 * wanted, waits for rest, then watches frames from before the press until everything is still
 * again. A drag that moved nothing is an error, since it would yield a fine figure for no work.
 * The gallery is built once and shared by all the drags.
 */
import type { Locator, Page } from "playwright-core";
import { buildTestPage, type TestPage } from "@/tests/harness/test-page";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { watchFrames } from "./watch-frames";

const STEPS_A_STROKE = 25;

type Rows = "many" | "few";

type Drag = Readonly<{
  /** The gallery's section. */
  section: string;
  prepare?(page: Page): Promise<void>;
  grip(page: Page): Locator;
  /** Where the pointer turns, from where it went down. */
  path: readonly (readonly [x: number, y: number])[];
}>;

const DRAGS: readonly Drag[] = [
  {
    section: "sidebar",
    grip: (page) => page.getByRole("separator", { name: "Resize sidebar" }),
    path: [
      [160, 0],
      [-150, 0],
      [100, 0],
    ],
  },
  {
    section: "side-panel",
    prepare: (page) => page.getByRole("button", { name: "Details" }).click(),
    grip: (page) => page.getByRole("separator", { name: "Resize panel" }),
    path: [
      [-200, 0],
      [40, 0],
      [-100, 0],
    ],
  },
  {
    section: "sortable-list",
    grip: (page) => page.locator('[data-id="Maya Okafor"]'),
    path: [
      [0, 320],
      [0, 20],
      [0, 200],
    ],
  },
];

/** The longest frame from press to rest with 2,000 rows beside what is dragged, and with a few: the median drag's. */
export async function measure(folder: string): Promise<Figure[]> {
  const gallery = await buildTestPage("gallery", folder);
  try {
    const figures: Figure[] = [];
    for (const drag of DRAGS) {
      const run = async (rows: Rows) => ({
        [`drag-${drag.section}`]: await longestFrame(gallery, drag, rows),
      });
      figures.push(
        ...(await compareInTurns<Rows>({
          large: "many",
          small: "few",
          unit: "ms",
          warmUps: 0,
          runs: 3,
          run,
        })),
      );
    }
    return figures;
  } finally {
    await gallery.close();
  }
}

async function longestFrame(gallery: TestPage, drag: Drag, rows: Rows): Promise<number> {
  const page = await gallery.open(`?section=${drag.section}`);
  const list = page.getByRole("group", { name: "2,000 rows" });
  await list.waitFor();
  // Both cases load the same page, and this one then keeps only the first child, so the rows are
  // what differs.
  if (rows === "few")
    await list.evaluate((element) => element.replaceChildren(...[...element.children].slice(0, 1)));
  await drag.prepare?.(page);
  const grip = drag.grip(page);
  await grip.hover();
  // Hovering may scroll the grip into view or start a transition, and a centre measured during
  // that would be out of date at the press.
  await untilAtRest(page);
  const before = await centreOf(grip);
  await page.mouse.move(before.x, before.y);

  // Watching starts once the pointer is in place, so loading and hovering aren't counted. The
  // handle keeps the watcher's object in the page until its result is read.
  const frames = await page.evaluateHandle(watchFrames, 0);
  await page.mouse.down();
  // Offsets add to the press point, not to the previous turn: the sidebar's 160, -150 and 100 make
  // strokes of 160, 310 and 250 px, 25 moves each, ending 100 px to the right.
  for (const [x, y] of drag.path)
    await page.mouse.move(before.x + x, before.y + y, { steps: STEPS_A_STROKE });
  await page.mouse.up();
  await untilAtRest(page);
  const longest = await frames.evaluate(({ longestMs }) => longestMs);

  const after = await centreOf(grip);
  // The paths end 100, 100 and 200 px from where they began, while a grip that stayed put gives
  // about 0.
  if (Math.hypot(after.x - before.x, after.y - before.y) < 20)
    throw new Error(`The ${drag.section} didn't follow`);
  await page.close();
  return longest;
}

function untilAtRest(page: Page): Promise<void> {
  return page.evaluate(async () => {
    // One that follows a scroll position never ends.
    const isMoving = ({ playState, timeline }: Animation) =>
      playState === "running" && timeline === document.timeline;
    // Two frames pass before each look, so that an animation set off by the last input has a
    // chance to start.
    do {
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    } while (document.getAnimations().some(isMoving));
  });
}

async function centreOf(element: Locator): Promise<Readonly<{ x: number; y: number }>> {
  // The box is null for an element that isn't visible.
  const box = await element.boundingBox();
  if (!box) throw new Error("There is nothing to drag");
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}
