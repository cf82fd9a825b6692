import { createCanvas } from "@napi-rs/canvas";

/** How far colours run, in pixels. Whatever is scaled down mixes in neighbours from ever farther away. */
const REACHES = [2, 8, 32, 128];

/**
 * A painting's pixels, for `sharp`. What is transparent gets the colours beside it: a graphics card mixes them into the edges,
 * which black would darken.
 * @param {import("@napi-rs/canvas").Canvas} canvas
 */
export function bleedColors(canvas) {
  const { width, height } = canvas;
  const { data } = canvas.getContext("2d").getImageData(0, 0, width, height);
  const isOpen = new Uint8Array(width * height).map((_, pixel) => (data[4 * pixel + 3] ? 0 : 1));
  for (const reach of REACHES) {
    const around = blur(canvas, reach);
    for (let pixel = 0; pixel < isOpen.length; pixel++) {
      // Fainter ones have lost their colour.
      if (!isOpen[pixel] || (around[4 * pixel + 3] ?? 0) < 24) continue;
      isOpen[pixel] = 0;
      for (let part = 4 * pixel; part < 4 * pixel + 3; part++) data[part] = around[part] ?? 0;
    }
  }
  return { data, raw: { width, height, channels: /** @type {const} */ (4) } };
}

/** @param {import("@napi-rs/canvas").Canvas} canvas @param {number} reach */
function blur(canvas, reach) {
  const { width, height } = canvas;
  const small = createCanvas(Math.ceil(width / reach), Math.ceil(height / reach));
  small.getContext("2d").drawImage(canvas, 0, 0, small.width, small.height);
  const context = createCanvas(width, height).getContext("2d");
  context.drawImage(small, 0, 0, width, height);
  return context.getImageData(0, 0, width, height).data;
}
