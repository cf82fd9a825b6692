/*
 * Checks the grid of dots by its numbers alone, and the rendered card in a real browser. There the
 * tests poll, because tilt and drawing follow only in later frames.
 */
import { expect, onTestFinished, test } from "vitest";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import "@/renderer/design/foundation/tokens/tokens.css";
import { GlareCard } from "./glare-card";
import { layOutDots } from "./glare-dots";
import { readGlareTimings } from "./glare-timings";

// Dots stand 8 apart. A size of 100 fits 12 rows that span 88, which leaves 6 on each side; 192
// fits 24 rows that span 184, which leaves 4.
test.each([
  [192, 24, 4],
  [100, 12, 6],
])("a card of %d has %d rows of dots, %d from its edge", (size, rows, margin) => {
  const dots = layOutDots(size, 0, readGlareTimings(document.body));
  expect(dots).toHaveLength(rows ** 2);
  expect([dots[0]?.x, dots.at(-1)?.y]).toEqual([margin, size - margin]);
});

test("the mouse tilts the card to its edge and no farther, and leaves it at rest", async () => {
  const { tile } = await showCard();
  const move = (pointerType: string) => {
    // Measured anew for each move, as the card keeps wobbling. The point lies 500 pixels beyond
    // the top right corner, so the values have to be clamped to 1 and -1.
    const { right, top } = tile.getBoundingClientRect();
    tile.dispatchEvent(
      new PointerEvent("pointermove", { pointerType, clientX: right + 500, clientY: top - 500 }),
    );
  };
  const tilt = () =>
    ["--pointer-x", "--pointer-y", "--glare"].map((name) => tile.style.getPropertyValue(name));
  move("touch");
  // Gives a tilt the frame in which it would show, so that the empty values mean something.
  await new Promise(requestAnimationFrame);
  expect(tilt()).toEqual(["", "", ""]);
  move("mouse");
  await expect.poll(tilt).toEqual(["1.0000", "-1.0000", "1.0000"]);
  tile.dispatchEvent(new PointerEvent("pointerleave"));
  await expect.poll(tilt).toEqual(["0.0000", "0.0000", "0.0000"]);
});

test("it moves while it is seen, and rests under reduced motion", async () => {
  const { tile, canvas } = await showCard();
  const before = canvas.toDataURL();
  await expect.poll(() => canvas.toDataURL()).not.toBe(before);
  expect(tile.parentElement?.style.transform).toMatch(/^perspective\(700px\) rotateX\(/);

  forceReducedMotion(true);
  // Registered right away, so that the setting is restored even if an expectation below fails.
  onTestFinished(() => forceReducedMotion(false));
  await expect.poll(() => tile.parentElement?.style.transform).toBe("");
  // The last moving picture stays until the resting one is drawn.
  const rests = async () => {
    const picture = canvas.toDataURL();
    // A moving card would change its picture within these frames.
    for (let frame = 0; frame < 5; frame++) await new Promise(requestAnimationFrame);
    return canvas.toDataURL() === picture;
  };
  await expect.poll(rests).toBe(true);
  // A blank canvas would be at rest, too.
  expect(drawsAnything(canvas)).toBe(true);
});

/**
 * Waits for the first drawing, since the canvas starts out blank. The canvas's parent is the tile,
 * and the tile's parent is the element that wobbles.
 */
async function showCard() {
  const { container } = await render(<GlareCard size={96} />);
  const canvas = container.querySelector("canvas") as HTMLCanvasElement;
  const tile = canvas.parentElement as HTMLElement;
  await expect.poll(() => drawsAnything(canvas)).toBe(true);
  return { canvas, tile };
}

function drawsAnything(canvas: HTMLCanvasElement): boolean {
  // A cleared canvas holds only zeros, so one value above that proves a drawing.
  const pixels = canvas.getContext("2d")?.getImageData(0, 0, canvas.width, canvas.height).data ?? [];
  return pixels.some((value) => value > 0);
}
