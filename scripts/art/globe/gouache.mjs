// Brush strokes in grey, with which the globe's land and sea are painted over.
import { createCanvas } from "@napi-rs/canvas";
import sharp from "sharp";
import { createRandom } from "../kit/random.mjs";
import { repeating, stroke, sweep } from "../kit/strokes.mjs";

const SIZE = 768;
/** How far the greys spread around the middle, as their standard deviation. */
const SPREAD = 30;

const LAYERS = [
  { count: 260, width: 78, length: 300, contrast: 70 },
  { count: 420, width: 44, length: 190, contrast: 75 },
  { count: 420, width: 20, length: 110, contrast: 80 },
];

/** @param {string} file */
export async function paintGouache(file) {
  const context = createCanvas(SIZE, SIZE).getContext("2d");
  context.fillStyle = "#808080";
  context.fillRect(0, 0, SIZE, SIZE);
  const random = createRandom(77);
  for (const { count, width, length, contrast } of LAYERS) {
    for (let index = 0; index < count; index++) {
      const grey = 128 + (random() - 0.5) * 2 * contrast;
      const path = sweep(
        [random() * SIZE, random() * SIZE],
        -0.5 + (random() - 0.5) * 1.5,
        length * (0.6 + random()),
        0.7,
      );
      const seed = 1 + Math.floor(random() * 1e6);
      repeating(context, {}, () =>
        stroke(context, path, {
          width,
          color: [grey, grey, grey],
          opacity: 0.62,
          unevenness: 16,
          dryness: 0.4,
          random: createRandom(seed),
        }),
      );
    }
  }

  // Strokes must neither lighten nor darken the globe as a whole.
  const { data } = context.getImageData(0, 0, SIZE, SIZE);
  const greys = Float64Array.from({ length: SIZE * SIZE }, (_, index) => data[4 * index] ?? 0);
  const mean = greys.reduce((sum, grey) => sum + grey, 0) / greys.length;
  const spread = Math.sqrt(greys.reduce((sum, grey) => sum + (grey - mean) ** 2, 0) / greys.length);
  const pixels = Uint8Array.from(greys, (grey) =>
    Math.min(255, Math.max(0, 127.5 + ((grey - mean) / spread) * SPREAD)),
  );
  await sharp(pixels, { raw: { width: SIZE, height: SIZE, channels: 1 } })
    .webp({ quality: 84, effort: 6 })
    .toFile(file);
}
