/*
 * Paints the QR card in two palettes with every foil pattern, leans it four ways and checks that a
 * decoder still reads the exact link.
 */
import jsQR from "jsqr";
import { expect, test } from "vitest";
import { FOIL_PATTERNS } from "@/renderer/foil/foil-variant";
import { encodeQrCode } from "./qr-code-model";
import { qrFoilPainter } from "./qr-foil-painter";

/**
 * The "ë" takes two bytes in UTF-8, so this also covers text that is not plain ASCII.
 */
const LINK = "https://vesk.example/zoë_okafor";
const SIDE = 480;

test.each(
  (["cobalt", "peach"] as const).flatMap((palette) => FOIL_PATTERNS.map((pattern) => ({ palette, pattern }))),
)("a camera reads the code in $palette foil with engraving $pattern, however it leans", async (look) => {
  const variant = { ...look, offset: [31, 48], colorPhase: 0.5, colorOffset: [0, 0] } as const;
  const card = await qrFoilPainter(encodeQrCode(LINK), variant).open(SIDE);
  const canvas = Object.assign(document.createElement("canvas"), { width: SIDE, height: SIDE });
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  for (const tilt of [
    [0, 0],
    [0.5, -0.3],
    [-0.5, 0.3],
    [0.2, 0.6],
  ] as const) {
    // The same open card is painted again for each tilt, so paint must fully replace the previous
    // picture.
    card.paint(context, tilt);
    expect(readFromAfar(canvas), `leaning ${tilt}`).toBe(LINK);
  }
  card.release();
});

/** As a camera does that comes closer until it can read. */
function readFromAfar(code: HTMLCanvasElement): string | undefined {
  // A single readable size is enough, and smaller ones may fail.
  for (const side of [200, 280, 360]) {
    const context = new OffscreenCanvas(side, side).getContext("2d");
    if (!context) throw new Error("There is no canvas to read the code on");
    // White surrounds the card by a tenth of the side: at 200 pixels, the card is 160 wide with a
    // margin of 20.
    context.fillStyle = "#ffffff";
    context.fillRect(0, 0, side, side);
    context.drawImage(code, 0.1 * side, 0.1 * side, 0.8 * side, 0.8 * side);
    const { data } = context.getImageData(0, 0, side, side);
    const text = jsQR(data, side, side)?.data;
    if (text) return text;
  }
  return undefined;
}
