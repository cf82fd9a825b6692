// The gas of the galaxy, around the whole sky: how much it glows in red, where it is teal in green and pink in blue.
import sharp from "sharp";
import { crestedNoise, layeredNoise } from "../kit/noise.mjs";
import { clamp, smoothstep } from "../smoothstep.mjs";

const [WIDTH, HEIGHT] = [2048, 512];
/** The picture reaches so far to each side of the galaxy's plane, on a sky of radius 1. */
const ACROSS = 0.55;
const SHADES = 64;

/** @param {string} file */
export async function paintNebula(file) {
  const pixels = new Uint8Array(3 * WIDTH * HEIGHT);
  for (let row = 0; row < HEIGHT; row++) {
    const y = (0.5 - (row + 0.5) / HEIGHT) * 2 * ACROSS;
    for (let column = 0; column < WIDTH; column++) {
      const angle = ((column + 0.5) / WIDTH) * 2 * Math.PI;
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      // Gas swirls: each cloud is bent by a larger one.
      const bend = layeredNoise(x * 1.7, y * 1.7 + 3, z * 1.7, 2);
      const curl = layeredNoise(x * 3.4 + 8, y * 3.4, z * 3.4, 3);
      const at = /** @type {const} */ ([
        x + 0.3 * bend + 0.1 * curl,
        y + 0.26 * curl,
        z - 0.3 * bend + 0.1 * curl,
      ]);
      const reach = Math.exp(-(((y + 0.12 * bend) / 0.42) ** 4));
      const clumps = smoothstep(-0.34, 0.26, layeredNoise(at[0] * 4.4 + 1, at[1] * 5.2, at[2] * 4.4, 4));
      const towers = crestedNoise(at[0] * 6 + 3, at[1] * 7.5, at[2] * 6, 5);
      const dust = smoothstep(0.62, 0.9, crestedNoise(at[0] * 2.6 - 9, at[1] * 3.4, at[2] * 2.6, 4));
      const glow = reach * clumps * (0.3 + 0.85 * towers) * (1 - 0.75 * dust) + 0.12 * reach;
      const kind = layeredNoise(at[0] * 2.9 + 11, at[1] * 3.6, at[2] * 2.9, 2) + 0.5 * (towers - 0.45);
      const teal = 0.85 - 1.5 * (kind + 0.06);
      const pink = 0.45 + 1.5 * (kind - 0.05);
      pixels.set(
        [glow, teal, pink].map((part) => Math.round((Math.round(clamp(part) * SHADES) / SHADES) * 255)),
        3 * (row * WIDTH + column),
      );
    }
  }
  await sharp(pixels, { raw: { width: WIDTH, height: HEIGHT, channels: 3 } })
    .webp({ lossless: true, exact: true, effort: 6 })
    .toFile(file);
}
