/*
 * Holds the whale's pixel art as rows of letters, with legends that give the letters their
 * colours. The body parts go through `growingSprites`, which makes a sprite for each stage of
 * rising, while spouts, ripples and the drip are added as they are. The animation builds its keys
 * from a part's name and a number of rows, such as `fluke10`, so names and row counts here decide
 * which sprites it asks for.
 */
import { rippleSprites } from "@/renderer/rooms/city/sprites/ripples";
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { growingSprites } from "@/renderer/rooms/city/sprites/sprite-tops";

/** o outline, d dark, b body, l light, w white, p pale. */
const WHALE: SpriteLegend = {
  o: 0x1a2430,
  d: 0x2d3a4a,
  b: 0x44566c,
  l: 0x6a7f96,
  w: 0xe6ecf0,
  p: 0xb4c0cc,
};
const SPOUT: SpriteLegend = { w: 0xf4f8fa, m: 0xc8dce4 };

/** It swims to the right. */
export const WHALE_PARTS = {
  head: {
    rows: [
      "...ooooooo..", //
      ".oolllwwlboo",
      "olbbbbbbbbbo",
      "bbbbbbddddoo",
    ],
    legend: WHALE,
  },
  back: {
    rows: [
      "...oo.............", //
      "..olbooooooooo....",
      ".olbbbllwwllbbboo.",
      "olbbbbbbbbbbbbbbdo",
      "obbbddddddddddddoo",
    ],
    legend: WHALE,
  },
  arch: {
    rows: [
      ".....oooooo.....", //
      "...oollwwlboo...",
      "..ollbbbbbbbbo..",
      ".olbbbbbbbbbbdo.",
      "olbbbbbbbbbbdddo",
      "obbbbbddddddddoo",
    ],
    legend: WHALE,
  },
  fluke: {
    rows: [
      "oo...........oo", //
      "oboo.......oobo",
      "obwboo...oobwbo",
      ".obwwboobbwwbo.",
      ".obwwwpbpwwwbo.",
      "..oobwpbpwboo..",
      "....oobbboo....",
      "......obo......",
      "......obo......",
      ".....oblbo.....",
    ],
    legend: WHALE,
  },
} as const satisfies Record<string, PixelSprite>;

/**
 * Taken from the art itself, so a timeline can't name a part that has no rows.
 */
export type WhalePart = keyof typeof WHALE_PARTS;

/**
 * The order is the order in time: the animation takes the stage at four times the elapsed share,
 * rounded down. At 0.6 of a spout that is 2, `blowFull`. A stage more or less needs that factor
 * changed too.
 */
export const SPOUT_STAGES = ["blowStart", "blowRise", "blowFull", "blowFade"] as const;

/**
 * Keyed by the stages, so one without a sprite doesn't compile.
 */
const SPOUTS: Readonly<Record<(typeof SPOUT_STAGES)[number], PixelSprite>> = {
  blowStart: { rows: [".w.", "www", ".w."], legend: SPOUT },
  blowRise: { rows: [".www.", "wwmww", ".www.", "..w..", "..w..", "..w.."], legend: SPOUT },
  blowFull: {
    rows: [".ww.ww.", "wwmwmww", "wmwwwmw", "m.www.m", "...w...", "..ww...", "...w...", "...w..."],
    legend: SPOUT,
  },
  blowFade: { rows: [".m...m.", "m.mm..m", "..m.m..", "m...m.m", "..m....", "...m..."], legend: SPOUT },
};

/** Each part of the whale comes out of the water row by row: `head1` is the top of its head. */
export const WHALE_SPRITES = {
  ...growingSprites("head", WHALE_PARTS.head),
  ...growingSprites("back", WHALE_PARTS.back),
  ...growingSprites("arch", WHALE_PARTS.arch),
  ...growingSprites("fluke", WHALE_PARTS.fluke),
  ...SPOUTS,
  ...rippleSprites(),
  drip: { rows: ["w"], legend: { w: 0xeaf6f6 } },
} satisfies Record<string, PixelSprite>;
