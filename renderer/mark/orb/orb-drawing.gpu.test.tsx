/*
 * Draws orbs with the real shader and an atlas made for counting, then reads single pixels back.
 * Red tells which picture of a recording was shown, and green betrays one that the sunset should
 * skip. The tests share one drawing, whose inner canvas keeps its size from one draw to the next.
 */
import { beforeAll, expect, test } from "vitest";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { type OrbDrawing, prepareOrbDrawing } from "./orb-drawing";
import type { OrbMaterialFrame } from "./orb-material-frame";

/**
 * Has to equal the tile in orb-field.ts: ten by twenty of them make the 1940 by 3880 pixels by
 * which the shader divides.
 */
const TILE = 194;
/** How much more red there is in each picture of the test's recordings than in the one before. */
const STEP = 2.5;
const STILL: OrbMaterialFrame = {
  seconds: 0,
  restTime: 1.95,
  resting: 1,
  warm: 0,
  warmAccent: 0,
  sunset: 0,
  themed: 0,
  tint: [0, 0, 0],
};
const MOVING = { ...STILL, resting: 0 };

let drawing: OrbDrawing;

beforeAll(async () => {
  const root = await gpuRoot();
  if (!root) throw new Error("The browser has no WebGPU");
  drawing = await prepareOrbDrawing(root, await countingAtlas());
});

// The last number is a place in a recording, also between two pictures: 91.1 means a red of 91.1 ×
// 2.5 = 227.75.
test.each([
  ["at rest, whatever it did before", { ...STILL, seconds: 3, warm: 1, warmAccent: 1 }, 4.1],
  ["in blue", MOVING, 91.1],
  ["in orange, which a warm orb takes", { ...MOVING, warm: 1 }, 43.8],
  ["half way between both", { ...MOVING, warm: 0.5 }, (91.1 + 43.8) / 2],
  ["half at rest", { ...MOVING, resting: 0.5 }, (91.1 + 4.1) / 2],
])("shows the recording %s", (_, frame, picture) => {
  // A precision of -0.5 allows a difference of about 1.58, less than the 2.5 between neighbouring
  // pictures.
  expect(colorsOf(frame)(0.5, 0.5)[0]).toBeCloseTo(picture * STEP, -0.5);
});

test("the sunset leaps over the pictures that don't belong to it", () => {
  const greens = Array.from(
    { length: 40 },
    (_, index) => colorsOf({ ...MOVING, sunset: 1, seconds: index / 4 })(0.3, 0.6)[1] ?? 0,
  );
  // Softening gives even pure red some green, so the limit can't be zero.
  expect(Math.max(...greens)).toBeLessThan(200);
});

// The order matters: 300 enlarges the shared canvas, and 96 is then drawn into just its first 192
// pixels each way.
test.each([
  [40, 40],
  [100, 60],
  [300, 300],
  [96, 96],
])("an orb of %i by %i fills its canvas to the edges, also after a larger one", (width, height) => {
  const color = colorsOf(STILL, width, height);
  const isFilled = (x: number, y: number) => (color(x, y)[3] ?? 0) > 240;
  const edges = [isFilled(0.03, 0.5), isFilled(0.97, 0.5), isFilled(0.5, 0.03), isFilled(0.5, 0.97)];
  expect(edges).toEqual([true, true, true, true]);
  // The place 0.1, 0.1 lies about 1.13 from the middle, beyond the rim at 1.
  const corners = [color(0.1, 0.1), color(0.9, 0.1), color(0.1, 0.9), color(0.9, 0.9)];
  expect(corners.map((corner) => corner[3])).toEqual([0, 0, 0, 0]);
});

/** Draws, and answers with the colour at a place from 0 to 1. */
function colorsOf(frame: OrbMaterialFrame, width = 48, height = 48) {
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  drawing.draw(context, frame);
  return (x: number, y: number) => [...context.getImageData(x * width, y * height, 1, 1).data];
}

/** Each picture has one colour, from which it can be told. Green are those that the sunset leaves out. */
async function countingAtlas(): Promise<HTMLImageElement> {
  const canvas = Object.assign(document.createElement("canvas"), { width: 10 * TILE, height: 20 * TILE });
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  for (let index = 0; index < 200; index++) {
    // These are pictures 81 to 87 of the second recording. Its 80 and 88 stay red, because the
    // curve over the gap starts and ends on them.
    const isLeftOut = index > 180 && index < 188;
    context.fillStyle = isLeftOut ? "#0f0" : `rgb(${(index % 100) * STEP} 0 0)`;
    context.fillRect((index % 10) * TILE, Math.floor(index / 10) * TILE, TILE, TILE);
  }
  const picture = new Image();
  picture.src = canvas.toDataURL();
  await picture.decode();
  return picture;
}
