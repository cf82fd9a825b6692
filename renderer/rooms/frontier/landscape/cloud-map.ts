/*
 * Paints a map of clouds that marks what part of a cloud a pixel is, not its final colour. Streaks
 * are first stamped into one raster, then a second pass looks at the pixels above and below to
 * tell undersides and tops from the body. The seed is fixed, so the map comes out the same each
 * time.
 */
import { PixelRaster } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { mulberry32 } from "@/renderer/rooms/frontier/sprites/random";

export const CLOUD_MAP = { width: 640, height: 200 } as const;

/** What a cloud's pixel has below or above it, as colours of the map. */
const [BODY, UNDERSIDE, TOP_EDGE] = [0xff0000, 0xffff00, 0xff00ff];

/** Red where there is a cloud, with its undersides green and its tops blue. It repeats sideways. */
export function paintCloudMap(): PixelRaster {
  const { width, height } = CLOUD_MAP;
  const marked = new PixelRaster(width, height);
  const draw = mulberry32(17);

  // Higher rows are shorter: at a length of 100, row 1 loses 20 columns and starts 10 farther in,
  // before the slant is added.
  const streak = (x: number, base: number, length: number, rows: number, slant: number) => {
    for (let row = 0; row < rows; row++) {
      const shrink = Math.round(row * (0.18 * length + 2));
      const start = Math.floor(x + Math.round(row * slant) + Math.round(shrink / 2));
      for (let column = 0; column < length - shrink; column++) {
        const wrapped = (((start + column) % width) + width) % width;
        marked.put(wrapped, height - 1 - (base + row), BODY);
      }
    }
  };
  for (let thin = 0; thin < 20; thin++) {
    streak(width * draw(), 4 + Math.round(46 * draw()), 24 + 120 * draw(), 1, 0);
  }
  // Later pieces of a bank lie to one side and lower, by 2 to 4 rows for each step.
  for (let bank = 0; bank < 14; bank++) {
    const x = width * draw();
    const base = 46 + Math.round(124 * draw());
    const direction = draw() < 0.65 ? 1 : -1;
    const pieces = 2 + Math.floor(4 * draw());
    for (let piece = 0; piece < pieces; piece++) {
      streak(
        x + direction * piece * (12 + 16 * draw()),
        base - piece * (2 + Math.round(2 * draw())),
        40 + 100 * draw(),
        2 + Math.round(3 * draw()),
        direction * (3 + 5 * draw()),
      );
    }
  }

  const map = new PixelRaster(width, height);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (!marked.has(x, y)) continue;
      // Raster rows run downwards, so y + 1 is below. The underside is tested first, and so a
      // streak of a single row is all underside.
      map.put(x, y, !marked.has(x, y + 1) ? UNDERSIDE : marked.has(x, y - 1) ? BODY : TOP_EDGE);
    }
  }
  return map;
}
