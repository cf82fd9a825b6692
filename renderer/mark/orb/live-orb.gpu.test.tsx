/*
 * Renders the orb in a real browser and judges it from outside, by the canvas's computed
 * visibility, its pixels and the animation frames asked for. Each test first pretends that the
 * document has the focus, so that the browser's real focus doesn't decide the result. Expected
 * changes are polled for, while fixed pauses give unwanted ones time to show.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { LiveOrb } from "./live-orb";

test("an orb flows while it is busy, and settles back into its picture", async () => {
  watchFocus();
  const frames = vi.spyOn(window, "requestAnimationFrame");
  const { container, rerender } = await render(<LiveOrb size={48} />);
  await new Promise((resolve) => setTimeout(resolve, 100));
  // An orb that has never moved has no frame ticker, so it must not ask for a single frame.
  expect(frames).not.toHaveBeenCalled();
  const canvas = canvasIn(container);
  expect(getComputedStyle(canvas).visibility).toBe("hidden");

  await rerender(<LiveOrb size={48} isMoving />);
  await expect.poll(() => getComputedStyle(canvas).visibility).toBe("visible");
  const first = canvas.toDataURL();
  await expect.poll(() => canvas.toDataURL()).not.toBe(first);

  // The device goes, as when a computer wakes up, and the orb flows on with another.
  const lost = (await gpuRoot())?.device;
  lost?.destroy();
  await lost?.lost;
  // The canvas keeps its last picture while there is nothing to draw with, so a change proves that
  // the drawing was prepared again.
  const last = canvas.toDataURL();
  await expect.poll(() => canvas.toDataURL()).not.toBe(last);

  await rerender(<LiveOrb size={48} />);
  await expect.poll(() => getComputedStyle(canvas).visibility).toBe("hidden");
  // Forgets the frames of the motion, so that just those asked for after settling count.
  frames.mockClear();
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(frames).not.toHaveBeenCalled();
});

test("an orb that speaks is orange, and blue as soon as it has rested", async () => {
  watchFocus();
  const { container, rerender } = await render(<LiveOrb size={48} isMoving isWarm movesUnwatched />);
  const isOrange = () => {
    // An empty canvas gives zeros, and red is then not greater than blue, so the first poll can't
    // pass before a draw.
    const [red = 0, , blue = 0] = canvasIn(container).getContext("2d")?.getImageData(24, 24, 1, 1).data ?? [];
    return red > blue;
  };
  await expect.poll(isOrange).toBe(true);
  await rerender(<LiveOrb size={48} isMoving movesUnwatched />);
  await expect.poll(isOrange).toBe(false);
});

test("with reduced motion an orb stays a picture", async () => {
  watchFocus();
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  const { container } = await render(<LiveOrb size={48} isMoving />);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(getComputedStyle(canvasIn(container)).visibility).toBe("hidden");
});

const canvasIn = (container: Element) => container.querySelector("canvas") as HTMLCanvasElement;

function watchFocus() {
  vi.spyOn(document, "hasFocus").mockReturnValue(true);
  // Also takes back the first test's spy on the animation frames.
  onTestFinished(() => void vi.restoreAllMocks());
}
