/*
 * Runs the renderer on a real WebGL 2 context and compares single pixels of its canvas, read
 * through a 2D copy. One test follows the canvas through its life: empty before the pictures load,
 * then with and without bending, then through a lost and restored context. The steps build on each
 * other, so their order matters.
 */
import { expect, onTestFinished, test } from "vitest";
import type { IntroFrame } from "./intro-drawing";
import { createIntroRenderer } from "./intro-renderer";

const RED = "255,0,0,255";
const BLUE = "0,0,255,255";
const NOTHING = "0,0,0,0";

/** An orb to the left, and another in the middle of the lens. */
const FRAME: IntroFrame = {
  width: 70,
  height: 40,
  pixelRatio: 1,
  orbs: [
    { x: 15, y: 20, size: 10, image: 1 },
    { x: 50, y: 20, size: 10, image: 0 },
  ],
  lens: {
    center: { x: 50, y: 20 },
    radius: 16,
    glow: { startRadius: 0, endRadius: 0, scaleY: 1, opacity: 0 },
  },
  refracts: true,
  refractionScale: { x: 120, y: 120 },
};

function pictureOf(color: string): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><rect width="8" height="8" fill="${color}"/></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

test("orbs show once they have loaded, bent by the lens, and again after their context was lost", async () => {
  const renderer = createIntroRenderer(document.body, [pictureOf("red"), pictureOf("blue")]);
  onTestFinished(() => renderer?.dispose());
  const canvas = document.querySelector("canvas");
  // Asking again for the same kind of context returns the renderer's own, so the loss below hits
  // the one it draws with.
  const gl = canvas?.getContext("webgl2");
  if (!renderer || !canvas || !gl) throw new Error("This browser has no WebGL 2");

  /** What is drawn lasts until the page shows it. */
  function colorsOf(frame: IntroFrame | undefined, ...places: readonly (readonly [number, number])[]) {
    if (frame) renderer?.draw(frame);
    const copy = document.createElement("canvas").getContext("2d");
    if (canvas) copy?.drawImage(canvas, 0, 0);
    return places.map(([x, y]) => copy?.getImageData(x, y, 1, 1).data.join());
  }
  const LEFT = [15, 20] as const;
  const MIDDLE = [50, 20] as const;
  /** Beside the orb, and still in the lens. */
  const BESIDE = [63, 20] as const;

  // Nothing has been awaited yet, so the pictures can't have loaded.
  expect(colorsOf(FRAME, LEFT)).toEqual([NOTHING]);
  await expect.poll(() => colorsOf(FRAME, LEFT, MIDDLE, BESIDE)).toEqual([BLUE, RED, RED]);
  // The orb spans 45 to 55, so 63 lies outside it but within the lens's radius of 16 around 50.
  // Red gets there only by bending.
  expect(colorsOf({ ...FRAME, refracts: false }, LEFT, MIDDLE, BESIDE)).toEqual([BLUE, RED, NOTHING]);

  const loss = gl.getExtension("WEBGL_lose_context");
  const hear = (type: string) =>
    new Promise((resolve) => canvas.addEventListener(type, resolve, { once: true }));
  const lost = hear("webglcontextlost");
  loss?.loseContext();
  await lost;
  // There is nothing to draw with now; the renderer only remembers the frame.
  renderer.draw(FRAME);
  // The browser restores no context before it has told of the loss to the end.
  await new Promise(requestAnimationFrame);
  // No frame is passed, so the colors prove that the renderer drew its last one by itself. Its
  // listener was added first and has run by then.
  const restored = hear("webglcontextrestored").then(() => colorsOf(undefined, LEFT, MIDDLE));
  loss?.restoreContext();
  expect(await restored).toEqual([BLUE, RED]);
});
