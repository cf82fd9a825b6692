/*
 * Draws bursts on a WebGPU device without the frame loop, passing the times by hand, and judges
 * them by their pixels and canvas size. `drawBurst` goes through the real layout and renderer and
 * disposes of the drawing when the test ends.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { prepareRenderer } from "./bubble-renderer";
import { createBurstDrawing } from "./burst-drawing";
import { layoutBurst } from "./burst-layout";

test("bubbles are there from their birth to their pop, in many colours", async () => {
  const { canvas, draw } = await drawBurst({ x: 60, y: 60, width: 80, height: 40, radius: 18 }, 200, 200);
  const coloursAt = (seconds: number) => {
    // Drawn and read in one task. The times must rise, as the simulation can't go back.
    draw(seconds);
    return coloursOf(canvas);
  };
  // One colour means that the whole canvas is still clear.
  expect(coloursAt(0.04)).toBe(1);
  expect(coloursAt(0.3)).toBeGreaterThan(100);
  expect(coloursAt(1.449)).toBe(1);
});

test("a large burst has fewer pixels than the display", async () => {
  vi.stubGlobal("devicePixelRatio", 2);
  onTestFinished(() => void vi.unstubAllGlobals());
  const whole = { x: 0, y: 0, width: 2000, height: 1000, radius: 0 };
  const { canvas } = await drawBurst(whole, 2000, 1000);
  // The pixel limit wins over the ratio of 2: sqrt(900000 / 2000000) is about 0.671, which gives
  // 1342 by 671.
  expect([canvas.width, canvas.height]).toEqual([1342, 671]);
});

async function drawBurst(shape: Parameters<typeof layoutBurst>[0][number], width: number, height: number) {
  const root = await gpuRoot();
  const layout = layoutBurst([shape], 1, { width, height });
  if (!root || !layout) throw new Error("There is nothing to draw, or nothing to draw it with");
  const drawing = createBurstDrawing(await prepareRenderer(root), layout);
  onTestFinished(drawing.dispose);
  return drawing;
}

/** Only in the task that drew it does a canvas still have its picture. */
function coloursOf(canvas: HTMLCanvasElement): number {
  const { width, height } = canvas;
  const copy = new OffscreenCanvas(width, height).getContext("2d");
  copy?.drawImage(canvas, 0, 0);
  // Reads each pixel's four bytes as one number, so the set counts distinct colours.
  return new Set(new Uint32Array(copy?.getImageData(0, 0, width, height).data.buffer ?? [])).size;
}
