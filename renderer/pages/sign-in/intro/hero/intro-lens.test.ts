/*
 * Checks the lens as a plain model, without a page: the tests feed it pointer offsets, velocities
 * and seconds, and read its getters. Time passes only through `advance`, so nothing depends on a
 * clock. The tests start from `pulledLens`, which holds a drag that hasn't ended yet, on a stage
 * where the way from rest to the bottom edge is 600 pixels.
 */
import { expect, test } from "vitest";
import { createIntroLens, type IntroLens } from "./intro-lens";

const STAGE = { width: 800, height: 1000, restingY: 400 };
const STILL = { x: 0, y: 0 };

function openLens(): IntroLens {
  const lens = createIntroLens();
  lens.configure(STAGE);
  return lens;
}

/** The pointer waits there until the lens has come. */
function pulledLens(distance: number): IntroLens {
  const lens = openLens();
  // The first offset only marks where the drag starts, so its 10 pixels drop out and the lens
  // heads for 400 + `distance`.
  lens.dragChanged({ x: 0, y: 10 });
  lens.dragChanged({ x: 0, y: 10 + distance });
  // The dragging spring counts as arrived after about 0.54 seconds, so the lens stands exactly on
  // its target.
  lens.advance(1);
  return lens;
}

// At 45 pixels, 555 of 600 are left, a progress of 0.925: the radius is 240 - 196 * 0.925, about
// 59, the content moves 0.075 * 280 = 21, and the plus shows at 0.075 / 0.15 = 0.5.
test.each([
  // Past its limits it gives way less and less, and the content follows.
  { distance: -400, radius: 32, contentOffset: -34, glow: 0, lift: 1, plus: 1 },
  { distance: 0, radius: 44, contentOffset: 0, glow: 0, lift: 1, plus: 1 },
  { distance: 45, radius: 59, contentOffset: 21, glow: 0, lift: 1, plus: 0.5 },
  { distance: 500, radius: 207, contentOffset: 233, glow: 1, lift: 0.91, plus: 0 },
  { distance: 600, radius: 240, contentOffset: 280, glow: 0, lift: 0, plus: 0 },
])("pulled down by $distance pixels the lens looks its part", ({ distance, ...look }) => {
  const { radius, contentOffset, glow, dismissalProgress, plusOpacity } = pulledLens(distance);
  expect({
    radius: Math.round(radius),
    contentOffset: Math.round(contentOffset),
    glow: Number(glow.opacity.toFixed(2)),
    lift: Number(dismissalProgress.toFixed(2)),
    plus: Number(plusOpacity.toFixed(2)),
  }).toEqual(look);
});

// The nearer end to where the throw would land wins, and the middle is at 700. From 450, a speed
// of 400 lands near 650 and returns, while 600 lands near 749 and parks.
test.each([
  { from: 50, speed: 0, parks: false },
  { from: 50, speed: 400, parks: false },
  { from: 50, speed: 600, parks: true },
  { from: 400, speed: 0, parks: true },
  { from: 400, speed: -300, parks: false },
])("let go $from pixels below its rest at $speed pixels a second: parks $parks", ({ from, speed, parks }) => {
  const lens = pulledLens(from);
  expect(lens.particlesActive).toBe(false);
  lens.dragEnded({ x: 0, y: speed });
  // The content waits 0.6 seconds and then needs about 2.2 to arrive, so three seconds cover both.
  lens.advance(3);
  expect(lens.center).toEqual({ x: 400, y: parks ? 1000 : 400 });
  expect(lens.isContentInteractive).toBe(!parks);
  expect(lens.particlesActive).toBe(!parks);
  expect(lens.isAnimating).toBe(false);
});

test("a tap lifts a parked lens, and the buttons return once it is on its way", () => {
  const lens = pulledLens(500);
  // Does nothing, as the drag is still going on; the lens parks when it ends.
  lens.tapped();
  lens.dragEnded(STILL);
  lens.advance(3);
  lens.tapped();
  // Still within the 0.6 seconds for which the content waits.
  lens.advance(0.5);
  expect(lens.center.y).toBeLessThan(600);
  expect(lens.contentOpacity).toBe(0);
  lens.advance(3);
  expect(lens.isContentInteractive).toBe(true);
});

test("a resize and a return to rest leave nothing moving, and a window without a size changes nothing", () => {
  const lens = pulledLens(500);
  lens.configure({ ...STAGE, height: 0 });
  expect(lens.center.y).toBe(900);
  lens.restore();
  expect(lens.center.y).toBe(400);
  // `restore` has already ended the drag, so this late cancel must not start the springs.
  lens.dragCancelled();
  expect(lens).toMatchObject({ isAnimating: false, isContentInteractive: true, particlesActive: true });

  const parked = pulledLens(500);
  parked.dragEnded(STILL);
  parked.configure({ width: 600, height: 700, restingY: 300 });
  expect(parked).toMatchObject({ isAnimating: false, center: { x: 300, y: 700 }, contentOpacity: 0 });
});
