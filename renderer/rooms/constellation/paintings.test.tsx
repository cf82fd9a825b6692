/*
 * The paintings are checked against the numbers that the room's code keeps about them, so that a
 * new picture can't silently disagree with its cut-outs or proportions. The files are decoded and
 * drawn into an offscreen canvas, and the tests then read real pixels from it. This needs an
 * environment that has `OffscreenCanvas`.
 */
import { expect, test } from "vitest";
import { loadBitmap } from "@/renderer/rooms/engine/load-files";
import { CITY_PAINTING } from "./city-band";
import { CLOUD_CUT_OUTS } from "./drifting-clouds";
import cityUrl from "./files/city.webp?url";
import cloudsUrl from "./files/clouds.webp?url";
import treesUrl from "./files/trees.webp?url";
import vergeUrl from "./files/verge.webp?url";
import { VERGE_ASPECT } from "./grass-layers";
import { PLANT_CUT_OUTS } from "./ground-and-road";
import type { CutOut } from "./sprite-sheet";

async function readPainting(url: string) {
  const bitmap = await loadBitmap(url, new AbortController().signal);
  const { width, height } = bitmap;
  const context = new OffscreenCanvas(width, height).getContext("2d") as OffscreenCanvasRenderingContext2D;
  context.drawImage(bitmap, 0, 0);
  return {
    width,
    height,
    read: (x: number, y: number, w: number, h: number) => context.getImageData(x, y, w, h),
  };
}

/** How much of a part of the painting is covered at all, from 0 to 1. */
function coverOf({ data }: ImageData): number {
  // Every fourth byte is an alpha, and up to 12 of 255 counts as empty. With 25 such bytes above
  // that among 400, the result is 25 / 100 = 0.25.
  return data.filter((value, index) => index % 4 === 3 && value > 12).length / (data.length / 4);
}

test.each([
  ["clouds", cloudsUrl, CLOUD_CUT_OUTS, ["top", "left", "right", "foot"]],
  // The hill hides their feet.
  ["plants", treesUrl, PLANT_CUT_OUTS, ["top", "left", "right"]],
] as const)("%s lie whole in what the room cuts out of their painting", async (_, url, cutOuts, open) => {
  const { width, height, read } = await readPainting(url);
  for (const [name, { u, v, ...size }] of Object.entries<CutOut>(cutOuts)) {
    // `v` counts from the bottom, but the canvas from the top: a `v` of 0.5 and a height of 0.25
    // begin a quarter of the way down.
    const [left, top] = [Math.ceil(u * width), Math.ceil((1 - v - size.height) * height)];
    // Rounded inwards, so that no pixel beyond the cut-out is read.
    const [wide, tall] = [Math.floor(size.width * width) - 1, Math.floor(size.height * height) - 1];
    const edges = {
      top: read(left, top, wide, 1),
      foot: read(left, top + tall - 1, wide, 1),
      left: read(left, top, 1, tall),
      right: read(left + wide - 1, top, 1, tall),
    };
    // The name stands on both sides so that a failure tells which cut-out it was.
    expect([name, ...open.map((edge) => coverOf(edges[edge]))]).toEqual([name, ...open.map(() => 0)]);
    // Empty edges alone would also pass for a cut-out with nothing in it.
    expect(coverOf(read(left, top, wide, tall))).toBeGreaterThan(0.2);
  }
});

test.each([
  ["city", cityUrl, CITY_PAINTING.aspect],
  ["verge", vergeUrl, VERGE_ASPECT],
])("the %s has the proportions that the room gives it", async (_, url, aspect) => {
  const { width, height } = await readPainting(url);
  // Two digits allow a difference of less than 0.005.
  expect(width / height).toBeCloseTo(aspect, 2);
});
