/*
 * Draws foil cards through WebGPU onto 2D canvases and compares their pixels. The first test opens
 * the same variant with and without its mark, so that what differs can be laid to the mark. The
 * second opens two patterns on one device and then destroys that device, so whatever needs the
 * graphics card is checked before that.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import type { Tilt } from "./drawing/foil-frame";
import { ticketPainter } from "./foil-cards";
import type { FoilVariant } from "./foil-variant";
import { openInviteFoil } from "./open-invite-foil";

const SIDE = 200;
const VARIANT: FoilVariant = {
  pattern: 8,
  palette: "peach",
  offset: [31, 48],
  colorPhase: 0.5,
  colorOffset: [0, 0],
};

test.each<[string, Tilt, boolean]>([
  ["hides its five dots while it lies flat", [0, 0], false],
  ["shows them when it leans towards the light", [0.5, -0.3], true],
  ["hides them when it leans another way", [0.3, 0.64], false],
])("a card %s", async (_, tilt, isShown) => {
  const draw = async (hasMark: boolean) => {
    const foil = await openInviteFoil(VARIANT, { width: 150, side: SIDE, hasMark });
    onTestFinished(() => foil?.release());
    const context = openContext();
    // Without foil this is undefined and fails, so two empty canvases can't pass as a hidden mark.
    expect(foil?.draw(context, tilt)).toBe(true);
    return context.getImageData(0, 0, SIDE, SIDE).data;
  };
  const [plain, marked] = await Promise.all([draw(false), draw(true)]);
  // Counts colour and alpha bytes that differ by more than 16. There are 200 * 200 * 4 = 160000,
  // so a shown mark must change over 3200.
  const changed = plain.filter((channel, index) => Math.abs(channel - (marked[index] ?? 0)) > 16);
  // The dots cover a twentieth of the card.
  expect(changed.length / plain.length > 0.02).toBe(isShown);
});

test("cards share what draws them, and are plain once the graphics card is gone", async () => {
  const root = await gpuRoot();
  if (!root) throw new Error("The browser has no WebGPU");
  const compile = vi.spyOn(root.device, "createRenderPipelineAsync");
  const waitForLoss = vi.spyOn(root.device.lost, "then");
  const cards = await Promise.all(
    ([2, 8] as const).map((pattern) => ticketPainter({ ...VARIANT, pattern }).open(SIDE)),
  );
  // Zero passes too, since a pipeline made before the spy was set isn't counted.
  expect(compile.mock.calls.length).toBeLessThan(2);
  // The device would keep every card that waits for its loss, long after the card was released.
  expect(waitForLoss).not.toHaveBeenCalled();
  const paint = () =>
    cards.map((card) => {
      const context = openContext();
      card.paint(context, [0.4, 0]);
      return context.canvas.toDataURL();
    });
  const [stones, rings] = paint();
  expect(stones).not.toBe(rings);

  root.device.destroy();
  await root.device.lost;
  const [plain, same] = paint();
  expect(plain).toBe(same);
  // Two blank canvases would match as well, so the plain card must also differ from an empty one.
  expect(plain).not.toBe(openContext().canvas.toDataURL());
  for (const card of cards) card.release();
});

function openContext(): CanvasRenderingContext2D {
  const canvas = Object.assign(document.createElement("canvas"), { width: SIDE, height: SIDE });
  return canvas.getContext("2d") as CanvasRenderingContext2D;
}
