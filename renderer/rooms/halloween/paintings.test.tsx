/*
 * Checks that the features noted for the house and the tree lie where the real pictures show them.
 * Each picture is drawn on an off-screen canvas, and a sampler then averages the colours around a
 * feature.
 */
import { expect, test } from "vitest";
import { loadBitmap } from "@/renderer/rooms/engine/load-files";
import houseUrl from "./files/house.webp?url";
import treeUrl from "./files/tree.webp?url";
import { type Feature, HOUSE_PAINTING, TREE_PAINTING } from "./paintings";

async function readPainting(url: string, aspect: number) {
  const bitmap = await loadBitmap(url, new AbortController().signal);
  const { width, height } = bitmap;
  expect(width / height).toBeCloseTo(aspect, 2);
  const context = new OffscreenCanvas(width, height).getContext("2d") as OffscreenCanvasRenderingContext2D;
  context.drawImage(bitmap, 0, 0);
  /** Over a small patch, from 0 to 1. */
  return ({ u, v }: Feature) => {
    // `v` counts from the foot but canvas rows from the top, hence 1 - v. Starting 3 pixels before
    // the spot centres the patch of 7 by 7.
    const { data } = context.getImageData(u * width - 3, (1 - v) * height - 3, 7, 7);
    // The data holds four values for each of the 49 pixels, so every fourth one belongs to this
    // channel.
    const mean = (channel: number) =>
      data.reduce((sum, value, index) => sum + (index % 4 === channel ? value : 0), 0) / 49 / 255;
    return { red: mean(0), green: mean(1), blue: mean(2), alpha: mean(3) };
  };
}

test("things are in the house's painting where the room lights and peoples them", async () => {
  const { aspect, windows, chimney, ridge, turret } = HOUSE_PAINTING;
  const colorAt = await readPainting(houseUrl, aspect);
  for (const { u, v, width, height } of windows) {
    const pane = colorAt({ u: u + 0.2 * width, v: v - 0.2 * height });
    expect(pane.red).toBeGreaterThan(pane.blue + 0.15);
  }
  for (const [{ u, v }, up] of [
    [chimney, 0.02],
    [ridge, 0.03],
  ] as const) {
    expect(colorAt({ u, v: v - 0.03 }).alpha).toBeGreaterThan(0.9);
    // The painting has to end just above the spot. The chimney would come to 0.984 + 0.02 = 1.004,
    // beyond the picture, so the sample stops at 0.99.
    expect(colorAt({ u, v: Math.min(0.99, v + up) }).alpha).toBeLessThan(0.5);
  }
  const opening = colorAt(turret);
  expect(opening.alpha).toBe(1);
  expect(opening.green).toBeLessThan(0.25);
});

test("the tree has a dark hole for the eyes that look out of it", async () => {
  const { aspect, knotHole } = TREE_PAINTING;
  const colorAt = await readPainting(treeUrl, aspect);
  // The hole must be dark over at least this width, not just at one point.
  for (const aside of [-0.02, 0, 0.02]) {
    const { red, green, blue, alpha } = colorAt({ u: knotHole.u + aside, v: knotHole.v });
    expect(alpha).toBe(1);
    expect(Math.max(red, green, blue)).toBeLessThan(0.1);
  }
});
