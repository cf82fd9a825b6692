/*
 * Pictures of a flying saucer, its beam, the pool of light and its trail, written as rows of
 * characters for the sprite atlas. The saucer's and the beam's are worked out from parameters, the
 * others stand as they are, and `SAUCER_SPRITES` joins them all in one flat table. Every colour is
 * a lamp, so none of them darkens at night.
 */
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { spriteTop } from "@/renderer/rooms/city/sprites/sprite-tops";

/** Of the longest beam. */
export const BEAM_ROWS = 24;

/** Round the rim, one of four lights after the other is lit. */
export const SPIN_FRAMES = ["saucer0", "saucer1", "saucer2", "saucer3"] as const;

/**
 * The digits in the rim are letters of the legend like the others. `saucer(2)` paints “2” yellow
 * and “0”, “1” and “3” red. The “0” stands at both ends of the rim, so both light up together.
 */
const saucer = (lit: number): PixelSprite => ({
  rows: [
    ".......ccccc.......",
    ".....ccwwcccbb.....",
    "....ccwwccccccb....",
    "....cccccccccbb....",
    "..hhhhhhhhhhhhhhh..",
    ".hmmmmmmmmmmmmmmmd.",
    "h0mmm1mmm2mmm3mmm0d",
    ".dmmmmmmmmmmmmmmdd.",
    "...ddddddddddddd...",
    "......yyyyyyy......",
  ],
  legend: {
    c: { lamp: 0x8fe8d8 },
    w: { lamp: 0xf0fffa },
    b: { lamp: 0x4aa8a0 },
    h: { lamp: 0xdfe6f0 },
    m: { lamp: 0x9aa6ba },
    d: { lamp: 0x5c6680 },
    y: { lamp: 0xd8ffb0 },
    ...Object.fromEntries(
      [0, 1, 2, 3].map((light) => [light, { lamp: light === lit ? 0xfff27a : 0xc4506a }]),
    ),
  },
});

const BEAM: SpriteLegend = { e: { lamp: 0xb8f58a }, f: { lamp: 0xe4ffb8 } };

/** It flickers between two pictures, whose gaps let through what lies behind. */
function beam(turn: 0 | 1): readonly PixelSprite[] {
  // Half the width at the bottom row: the beam widens from 2 at row 0 through 5 at row 12 to 7 at
  // row 23, in a picture 15 columns wide. Turn 0 leaves out rows 0, 4, 8 and so on, turn 1 rows 2,
  // 6, 10.
  const reach = 7;
  const rows = Array.from({ length: BEAM_ROWS }, (_, row) => {
    const half = Math.round(2 + ((reach - 2) * row) / (BEAM_ROWS - 1));
    if ((row + 2 * turn) % 4 === 0) return "";
    return Array.from({ length: 2 * reach + 1 }, (_, column) => {
      const across = Math.abs(column - reach);
      if (across > half) return ".";
      return across === half ? "e" : "f";
    }).join("");
  });
  const whole: PixelSprite = { rows, legend: BEAM };
  // `foot` comes after the spread, so it wins over one from `spriteTop`. Column 7 of the top row
  // is the same point for every length.
  return rows.map((_, index) => ({ ...spriteTop(whole, index + 1), foot: [reach, 0] }));
}

/** From the shortest beam to the longest. */
const BEAM_SPRITES = { a: beam(0), b: beam(1) } as const;

/**
 * Counts from 1, so that the number is the beam's length in rows. The type admits any number, but
 * only 1 to `BEAM_ROWS` have a picture.
 */
const numbered = <Prefix extends string>(
  prefix: Prefix,
  sprites: readonly PixelSprite[],
): Record<`${Prefix}${number}`, PixelSprite> =>
  Object.fromEntries(sprites.map((sprite, index) => [`${prefix}${index + 1}`, sprite])) as Record<
    `${Prefix}${number}`,
    PixelSprite
  >;

/**
 * `satisfies` keeps the exact names, from which the type of `SAUCER_SPRITES` takes its keys.
 */
const WHOLE_SPRITES = {
  saucer0: saucer(0),
  saucer1: saucer(1),
  saucer2: saucer(2),
  saucer3: saucer(3),
  pool: {
    rows: [
      ".....eeeeeeeee.....", //
      "..eeefffffffffeee..",
      ".eeffffffffffffeee.",
      "eeffffffffffffffeee",
      ".eeffffffffffffeee.",
      "..eeefffffffffeee..",
      ".....eeeeeeeee.....",
    ],
    legend: { e: { lamp: 0x86c468 }, f: { lamp: 0xd8f8a0 } },
    foot: [9, 3],
  },
  trail: { rows: [".t.", "ttt", ".t."], legend: { t: { lamp: 0xa8f0d8 } }, foot: [1, 1] },
  trailDim: { rows: ["tt"], legend: { t: { lamp: 0x5a9c98 } } },
} satisfies Record<string, PixelSprite>;

/** `beamA1` is the shortest beam. It hangs from its point. */
export const SAUCER_SPRITES: Readonly<
  Record<keyof typeof WHOLE_SPRITES | `beam${"A" | "B"}${number}`, PixelSprite>
> = { ...WHOLE_SPRITES, ...numbered("beamA", BEAM_SPRITES.a), ...numbered("beamB", BEAM_SPRITES.b) };
