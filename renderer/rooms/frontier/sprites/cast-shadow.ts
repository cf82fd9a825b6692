import { makePen, type PixelPen } from "./pixel-pen";

/** How far a point's shadow falls to the left and down, for each row of its height. */
const [BACK, DOWN] = [1.15, 0.24];
const [CONTACT, HALF_TONE] = [0x74404e, 0x94585e];

/** The long shadow under a low sun on the right, of figures that stand together. They are `length` high. */
export function castShadow(
  placed: readonly Readonly<{ pen: PixelPen; x: number; y: number }>[],
  length: number,
  pad: number,
): PixelPen {
  const back = Math.ceil(length * BACK) + pad;
  const down = Math.ceil(length * DOWN) + 2;
  const shadow = makePen(back + pad + 4, down + 3, back + 2, down + 1);
  for (const { pen, x, y } of placed) {
    for (let row = 0; row < pen.raster.height; row++) {
      const height = pen.originY - row + y;
      if (height < 0) continue;
      for (let column = 0; column < pen.raster.width; column++) {
        if (!pen.raster.has(column, row)) continue;
        const shadowX = Math.round(column - pen.originX + x - BACK * height);
        const shadowY = -Math.round(DOWN * height);
        if (shadowY === 0) shadow.dot(shadowX, shadowY, CONTACT);
        else if ((shadowX + shadowY) % 2 === 0) shadow.dot(shadowX, shadowY, HALF_TONE);
      }
    }
  }
  return shadow;
}
