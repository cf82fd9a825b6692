/*
 * Holds the ballpark's pictures as rows of letters, each letter a colour in the picture's legend;
 * a dot has no entry in any of them. `foot` is a column and a row, counted from 0. The kayaks'
 * pictures are made while the table is being built, so the colours and keys they are made from
 * have to be declared above it.
 */
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";

/** The city's team bats, in cream and orange; the guests, in grey and blue, hold the field. */
const HOSTS: SpriteLegend = { c: 0x26221f, f: 0xd9a27a, u: 0xf6eeda, o: 0xf2762e, b: 0xc89a5c, s: 0x26221f };
const GUESTS: SpriteLegend = { c: 0x2a4ea0, f: 0xc98f68, u: 0xc3cbd6, o: 0x2a4ea0, g: 0x7a4426, s: 0x26221f };
const JUDGE: SpriteLegend = { c: 0x1c1e26, f: 0xd9a27a, u: 0x23283a, o: 0x5a6070, s: 0x1c1e26 };
/**
 * A letter means what its own legend says: `f` is a skin tone for the players and a pale blue
 * here.
 */
const SPRAY: SpriteLegend = { w: 0xffffff, f: 0xcfe9f2, s: 0x9cc8dc };

const KAYAK_COLOURS = {
  kayakYellow: 0xf6c83a,
  kayakRed: 0xe2503c,
  kayakOrange: 0xf58a2e,
  kayakBlue: 0x4aa0e0,
  kayakGreen: 0x6cc05a,
} as const;
export type KayakColour = keyof typeof KAYAK_COLOURS;
/**
 * `Object.keys` returns plain strings, so the cast restores the names. Their order is that of the
 * colours above, and `createKayaks` hands them out in it.
 */
export const KAYAK_KEYS = Object.keys(KAYAK_COLOURS) as KayakColour[];

/**
 * All rows of a picture are equally wide. `foot` keeps a body still when its picture changes: the
 * bat takes the first column of `batter`, so its foot is in column 2, against column 1 in
 * `batterSwing`.
 */
export const BALLPARK_SPRITES = {
  pitcherSet: { rows: [".cc.", ".ff.", "uoug", ".uu.", ".uu.", ".ss."], legend: GUESTS, foot: [1, 5] },
  pitcherKick: { rows: ["..cc.", "..ff.", "guouf", ".uuu.", ".u.us", ".s..."], legend: GUESTS, foot: [1, 5] },
  fielder: { rows: [".cc.", ".ff.", "uoug", ".uu.", "u..u", "s..s"], legend: GUESTS, foot: [1, 5] },
  batter: {
    rows: ["b....", ".bcc.", ".bff.", ".fuo.", "..uu.", ".u.u.", ".s.s."],
    legend: HOSTS,
    foot: [2, 6],
  },
  batterSwing: {
    rows: [".cc...", ".ff...", "uoufbb", ".uu...", "u..u..", "s..s.."],
    legend: HOSTS,
    foot: [1, 5],
  },
  catcher: { rows: [".cc.", ".ffg", "uuu.", "susu"], legend: GUESTS, foot: [1, 3] },
  umpire: { rows: [".cc.", ".ff.", "uouu", ".uu.", "s..s"], legend: JUDGE, foot: [1, 4] },
  ball: { rows: ["ww", "ww"], legend: { w: { lamp: 0xffffff } }, foot: [0, 1] },
  runner: { rows: ["..cc", "..ff", ".uof", "fuu.", ".u.u", "s..s"], legend: HOSTS, foot: [1, 5] },
  splash: {
    rows: [
      "...w...w...",
      ".w..w.w..w.",
      "..w.www.w..",
      ".w.wfwfw.w.",
      "..wwfffww..",
      ".wffsssffw.",
      "..wwwwwww..",
    ],
    legend: SPRAY,
    foot: [5, 5],
  },
  ripple: {
    rows: ["...fffff...", ".ff.....ff.", "f...www...f", ".ff.....ff.", "...fffff..."],
    legend: SPRAY,
    foot: [5, 2],
  },
  ...kayaks(),
  bottle: {
    rows: [".rrr.", ".hgG.", ".hgG.", "hggGG", "wwwww", "wrrrw", "wwwww", "hggGG", "hggGG"],
    legend: { r: 0xd8402e, g: 0x3f8a58, G: 0x2c6a44, h: 0x7cc08a, w: 0xf4f0e6 },
  },
  /** It has caught a ball. */
  glove: {
    rows: [
      "..bb.bb..",
      ".bbdbbdb.",
      ".bbdbbdbb",
      "bbbdbbdbb",
      "bbbwwbbbb",
      "bdbwwddbb",
      ".bbbddbb.",
      "..bbbbb..",
    ],
    legend: { b: 0xb9783e, d: 0x7c4a24, w: 0xf8f4ea },
  },
} as const satisfies Record<string, PixelSprite>;

/** Two pictures of each: the paddle dips on one side, then on the other. */
function kayaks(): Record<KayakColour | `${KayakColour}1`, PixelSprite> {
  const sprites = {} as Record<KayakColour | `${KayakColour}1`, PixelSprite>;
  for (const key of KAYAK_KEYS) {
    const legend: SpriteLegend = {
      k: KAYAK_COLOURS[key],
      h: 0x3a2a20,
      o: 0xf2762e,
      p: 0xf4e8c8,
      w: 0xe8f6fa,
    };
    sprites[key] = {
      rows: ["p...h....", ".p..o....", "..ppopp..", "kkkkkkkpk", ".kkkkkk.w"],
      legend,
      foot: [4, 4],
    };
    // The first picture mirrored. The foot is in the middle of nine columns, so the hull does not
    // jump between strokes. `createKayaks` finds this one by the same added 1.
    sprites[`${key}1`] = {
      rows: ["....h...p", "....o..p.", "..ppopp..", "kpkkkkkkk", "w.kkkkkk."],
      legend,
      foot: [4, 4],
    };
  }
  return sprites;
}
