/*
 * Paints the ground as a tile in which a row stands for a depth below the horizon, so that rows
 * can later slide at different speeds. Each row gets its band's colour with some grain, then
 * streaks, then specks; the trail goes over the finished rows. A fixed seed makes the same ground
 * each time.
 */
import { type Colour, mixColour } from "@/renderer/rooms/frontier/sprites/colours";
import { PixelRaster } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { mulberry32 } from "@/renderer/rooms/frontier/sprites/random";

export const GROUND_MAP = { width: 512, height: 160 } as const;

/** Each colour with the depth at which it begins. */
const GROUND_STOPS: readonly (readonly [depth: number, colour: Colour])[] = [
  [0, 0x8e86b0],
  [1, 0x9c88aa],
  [3, 0xa87e94],
  [6, 0xb77e88],
  [10, 0xc6847a],
  [15, 0xd48c6f],
  [21, 0xdf9771],
  [31, 0xe6a277],
  [52, 0xd69070],
  [59, 0xbc7663],
  [65, 0x9a5e5a],
  [71, 0x72444f],
  [78, 0x4e2e42],
  [86, 0x352034],
  [96, 0x26192c],
];

/** The depths of the trail's two. */
const RUTS = { near: 42, far: 29 };

/**
 * Takes the last stop at or above a depth, without blending: depth 12 has the colour of 10. The
 * stops must therefore ascend and begin at 0.
 */
const GROUND_COLOURS = Array.from(
  { length: GROUND_MAP.height },
  (_, depth) => GROUND_STOPS.findLast(([from]) => from <= depth)?.[1],
);

/** One row for each depth, the horizon's first. It repeats sideways. */
export function paintGround(): PixelRaster {
  const { width, height } = GROUND_MAP;
  const ground = new PixelRaster(width, height);
  const draw = mulberry32(41);
  const drawColumn = () => Math.floor(width * draw());

  for (let depth = 0; depth < height; depth++) {
    for (let x = 0; x < width; x++) {
      // About one pixel in seven borrows the colour from two rows up or down, which frays the
      // borders between bands.
      const off = draw() < 0.14 ? 2 * Math.sign(draw() - 0.5) : 0;
      ground.put(x, depth, groundColour(depth + off));
    }
    const base = groundColour(depth);
    const nearness = Math.min(1, depth / 45);
    // From 20 short streaks at the horizon to 11 longer ones from depth 45 on.
    const streaks = Math.round(width / (26 + 22 * nearness));
    for (let streak = 0; streak < streaks; streak++) {
      const start = drawColumn();
      const length = Math.round((5 + 22 * draw()) * (0.6 + 1.6 * nearness));
      const colour =
        draw() < 0.5 ? mixColour(base, 0xffc08a, depth < 52 ? 0.22 : 0.1) : mixColour(base, 0x5a3450, 0.22);
      for (let x = 0; x < length; x++) ground.put((start + x) % width, depth, colour);
    }
    // Only depths 3 to 25 get specks.
    if (depth <= 2 || depth >= 26) continue;
    const speck = mixColour(base, 0x4a2e4a, 0.45);
    for (let count = 0; count < 8; count++) {
      const x = drawColumn();
      ground.put(x, depth, speck);
      if (draw() < 0.5) ground.put(x + 1, depth, speck);
    }
  }

  const { near, far } = RUTS;
  for (const depth of [near, far]) {
    const rut = mixColour(groundColour(depth), 0x7a4652, 0.35);
    for (let x = 0; x < width; x++) if (draw() < 0.82) ground.put(x, depth, rut);
  }
  for (let count = 0; count < 260; count++) {
    // Gives 29 to 41, so these marks can fall on the far rut but not on the near one.
    const depth = far + Math.floor((near - far) * draw());
    ground.put(drawColumn(), depth, mixColour(groundColour(depth), 0x8a5058, 0.3));
  }
  return ground;
}

function groundColour(depth: number): Colour {
  // The grain asks for depths from -2 to 161, which are held to the first and last row.
  return GROUND_COLOURS[Math.min(GROUND_MAP.height - 1, Math.max(0, depth))] as Colour;
}
