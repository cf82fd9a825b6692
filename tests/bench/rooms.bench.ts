import type { Page } from "playwright-core";
import { buildTestPage } from "@/tests/harness/test-page";
import type {} from "@/tests/pages/measured-rooms";
import { compressedSize } from "./compressed-size";
import type { Figure } from "./figure";
import { longestTaskDuring } from "./longest-task";
import { usedHeap } from "./used-heap";

const CROWD = 12;
/** Each of them has a neighbourhood of their own. */
const CITY_CROWD = 16;
const OPENINGS = 10;
const STEPS = 400;

/**
 * What each drawn room costs, in software, where only the script's own time means something: a step without drawing with a
 * crowd beside two people, and an hour after the opening beside a minute; the bytes that a step allocates; the calls and
 * triangles of a frame; the programs compiled after the first frame beside those before; its files and the longest task of
 * its opening beside an empty room with the same film; and what stays: the geometries and textures after people have come
 * and gone, and after the room has closed, and the heap after ten openings beside one.
 */
export async function measure(folder: string): Promise<Figure[]> {
  const { folder: built, open, close } = await buildTestPage("rooms", folder);
  try {
    const names = await (await open()).evaluate(() => rooms.names);
    const figures: Figure[] = [];
    for (const name of names) {
      const page = await open();
      figures.push(...(await measureRoom(page, name, built)));
      await page.close();
    }
    return figures;
  } finally {
    await close();
  }
}

async function measureRoom(page: Page, name: string, folder: string): Promise<Figure[]> {
  const figures: Figure[] = [];
  const add = (what: string, unit: string, value: number, baseline: number) =>
    figures.push({ name: `room-${name}-${what}`, unit, value, baseline });
  const openRoom = (people = 2) =>
    page.evaluate(([room, count]) => rooms.open(room, { people: count }), [name, people] as const);
  const closeRoom = () => page.evaluate(() => rooms.close());

  const crowd = name === "city" ? CITY_CROWD : CROWD;
  const engine = await loadedFiles(page);
  const opening = await longestTaskDuring(page, () => openRoom());
  const own = (await loadedFiles(page)).filter((file) => !engine.includes(file));
  add("bytes", "kB", await compressedSize(folder, own), await compressedSize(folder, engine));

  const become = (people: number) => page.evaluate((count) => rooms.become(count), people);
  const first = await page.evaluate(() => rooms.drawFrame());
  const two = await become(2);
  const [twoTime, twoBytes] = [await page.evaluate(() => rooms.timeStep()), await allocatedAStep(page)];
  const many = await become(crowd);
  add("step", "ms", await page.evaluate(() => rooms.timeStep()), twoTime);
  add("bytes-a-step", "kB", await allocatedAStep(page), twoBytes);
  add("draw-calls", "calls", many.calls, two.calls);
  add("triangles", "triangles", many.triangles, two.triangles);
  add("programs", "programs", many.programs, first.programs);
  const { held } = await become(2);
  await become(crowd);
  add("held-after-people", "objects", (await become(2)).held, held);
  const left = await closeRoom();

  const emptyOpening = await longestTaskDuring(page, () =>
    page.evaluate((room) => rooms.open(room, { isEmpty: true }), name),
  );
  add("longest-task", "ms", opening, emptyOpening);
  await page.evaluate(() => rooms.drawFrame());
  add("held-after-closing", "objects", left, await closeRoom());

  const stepAfter = async (minutes: number) => {
    await openRoom(crowd);
    await page.evaluate((leap) => rooms.jump(leap), minutes);
    await page.evaluate(() => rooms.step(100));
    const time = await page.evaluate(() => rooms.timeStep());
    await closeRoom();
    return time;
  };
  const minute = await stepAfter(1);
  add("step-after-an-hour", "ms", await stepAfter(60), minute);

  const heap = await usedHeap(page);
  for (let count = 0; count < OPENINGS; count++) {
    await openRoom();
    await closeRoom();
  }
  add("heap", "MB", await usedHeap(page), heap);
  return figures;
}

/** Also what has been collected again, in kB. */
async function allocatedAStep(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send("HeapProfiler.startSampling", {
    samplingInterval: 1024,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  await page.evaluate((steps) => rooms.step(steps), STEPS);
  const { profile } = await session.send("HeapProfiler.stopSampling");
  await session.detach();
  return sizeOf(profile.head) / STEPS / 1000;
}

type Sampled = Readonly<{ selfSize: number; children: readonly Sampled[] }>;

function sizeOf({ selfSize, children }: Sampled): number {
  return children.reduce((sum, child) => sum + sizeOf(child), selfSize);
}

const loadedFiles = (page: Page) =>
  page.evaluate(() => {
    const paths = performance.getEntriesByType("resource").map(({ name }) => new URL(name).pathname);
    return [...new Set(paths)].filter((path) => path.startsWith("/assets/"));
  });
