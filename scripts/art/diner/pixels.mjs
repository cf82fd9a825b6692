// A sheet of pixels, each set by hand.
import sharp from "sharp";

/** @typedef {readonly [number, number, number]} Rgb */

/** @param {string} color as “#RRGGBB” @returns {Rgb} */
export function rgb(color) {
  const packed = Number.parseInt(color.slice(1), 16);
  return [packed >> 16, (packed >> 8) & 255, packed & 255];
}

/** @param {number} width @param {number} height */
export function createPixels(width, height) {
  const bytes = new Uint8Array(width * height * 4);
  const pixels = {
    /** From the top left. @param {number} x @param {number} y @param {Rgb} color */
    dot(x, y, color, alpha = 255) {
      if (x < 0 || y < 0 || x >= width || y >= height) return;
      bytes.set([...color, alpha], 4 * (y * width + x));
    },
    /** @param {number} x @param {number} y @param {number} wide @param {number} high @param {Rgb} color */
    rect(x, y, wide, high, color, alpha = 255) {
      for (let row = y; row < y + high; row++) {
        for (let column = x; column < x + wide; column++) pixels.dot(column, row, color, alpha);
      }
    },
    /** Each letter of the drawing stands for a colour, and a dot for none. @param {number} x @param {number} y @param {string} drawing @param {Record<string, string>} colors */
    stamp(x, y, drawing, colors) {
      for (const [row, line] of drawing.trim().split("\n").entries()) {
        for (const [column, letter] of [...line.trim()].entries()) {
          const color = colors[letter];
          if (color) pixels.dot(x + column, y + row, rgb(color));
        }
      }
    },
    /** @param {string} file */
    write: (file) =>
      sharp(bytes, { raw: { width, height, channels: 4 } })
        .png({ compressionLevel: 9, palette: false })
        .toFile(file),
  };
  return pixels;
}
