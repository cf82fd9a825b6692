/*
 * Pictures for the waterfront, drawn as rows of letters in which one letter is one pixel and the
 * legend gives its colour. Boats, flags and the carousel come from small functions, so that
 * variants share one drawing and differ in colours or in a few rows. The finished pictures are
 * gathered by name in a single table, together with the sea lions and the Balclutha, which are
 * drawn elsewhere. Moving things have two entries of the same size, such as flagRed and flagRed1,
 * so that one can take the other's place without a jump.
 */
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SEA_LION_SPRITES } from "./sea-lion-sprites";
import { balcluthaPicture } from "./waterfront-balclutha";

/**
 * Equal to the #D8D4C8 of the flagpoles that shoppingPier builds as boxes, so a change to one
 * alone makes the two kinds of pole differ.
 */
const POLE = 0xd8d4c8;

/**
 * The trim colours both the cabin's roof (c) and the two ends of the hull (t). Boats made here
 * differ in nothing but these two colours.
 */
const fishingBoat = (hull: number, trim: number): PixelSprite => ({
  rows: [
    "...m.......",
    "...mm......",
    "...m.m.cc..",
    "...m..wwww.",
    "...m..wggw.",
    "t..m..wwwwt",
    "thhhhhhhhht",
    ".hhhhhhhhh.",
  ],
  legend: { m: 0x8a6a48, c: trim, w: 0xf6f2e6, g: 0x3c5a74, t: trim, h: hull },
});

/** It waves in two pictures. */
const flag = (colour: number, shade: number, isSecond: boolean): PixelSprite => ({
  rows: isSecond
    ? ["p.ff..", "pfffff", "pffFFF", "pFF.F.", "p.....", "p.....", "p....."]
    : ["pff...", "pfffff", "pFFfff", "p..FF.", "p.....", "p.....", "p....."],
  legend: { p: POLE, f: colour, F: shade },
  foot: [0, 6],
});

/**
 * Just the four rows with the horses change between the pictures, along with the colour of h. Both
 * variants must keep four rows of 13 letters, or the roof and the base would shift as it turns.
 */
const carousel = (isSecond: boolean): PixelSprite => ({
  rows: [
    "......y......",
    "......r......",
    "....rrwrr....",
    "..rrwwrwwrr..",
    "rrwwrrwrrwwrr",
    "yoyoyoyoyoyoy",
    ...(isSecond
      ? [".p..p...p..p.", ".ph.p..hp..p.", "hhp.phh.p.hhp", ".h..p.h.p.h.p"]
      : [".p..p...p..p.", ".p.hp...ph.p.", ".phhp.hhp..hh", ".ph.p.h.p..h."]),
    "gbgbgbgbgbgbg",
    ".ggggggggggg.",
  ],
  legend: {
    y: { lamp: 0xffd860 },
    o: { lamp: 0xffa03c },
    r: 0xd8443a,
    w: 0xfaf4e4,
    p: 0xe0c070,
    h: isSecond ? 0xe8e2d4 : 0xb8785a,
    g: 0x4a7a9c,
    b: 0xf0d890,
  },
});

/**
 * From white at the top to a greyer c along the lower edge. The three clouds share it and grow
 * from 4 by 2 to 8 by 4 and 12 by 6 pixels.
 */
const FOG: SpriteLegend = { a: 0xffffff, b: 0xe4edf1, c: 0xc8d6de };

/**
 * The satisfies clause checks the entries but keeps their names in the type, so a misspelt name
 * fails to compile. The sea lions are spread first, so an entry below with the same name would
 * replace theirs. A foot is a column and a row counted from the top left: [0, 7] is the bottom of
 * the flag's pole.
 */
export const WATERFRONT_SPRITES = {
  ...SEA_LION_SPRITES,
  usFlag: {
    rows: ["pbbbrrrr", "pbwbwwww", "pbbbrrrr", "pwwwwwww", "prrrrrrr", "p.......", "p.......", "p......."],
    legend: { p: POLE, b: 0x2f4a8c, w: 0xf8f6f0, r: 0xd23c34 },
    foot: [0, 7],
  },
  pierLamp: { rows: ["o", "p", "p", "p"], legend: { o: { lamp: 0xffe2a0 }, p: 0x3c4a48 } },
  balclutha: balcluthaPicture(),
  /** The old side-wheel ferry. */
  eureka: {
    rows: [
      "...........kk...........",
      "...........kk...........",
      ".......c...rr...c.......",
      "......wwwwwwwwwwww......",
      "....wwgwgwgwwgwgwgww....",
      "...wwwwwwwwwwwwwwwwww...",
      "..wgwgwgwgyyyygwgwgwgw..",
      ".wwwwwwwwyyoyoyywwwwwww.",
      "hhhhhhhhhyooyooyhhhhhhhh",
      ".hhhhhhhhhyyyyyhhhhhhhh.",
    ],
    legend: {
      k: 0x26262c,
      r: 0xc0402e,
      c: 0xc8c2b4,
      w: 0xf6f3ea,
      g: 0x4c6a80,
      y: 0xd8b060,
      o: 0x8a6a3c,
      h: 0x3c3a40,
    },
  },
  /** The steam tug. */
  hercules: {
    rows: [
      "....m..kk.....",
      "....m..kk.....",
      "....m..oo..m..",
      "...wwwwoo..m..",
      "...wgwgwwwwm..",
      "h..rrrrrrrrmhh",
      "hhhhhhhhhhhhh.",
      ".ddddddddddd..",
    ],
    legend: {
      m: 0x8a6a48,
      k: 0x24242a,
      o: 0xd8a04a,
      w: 0xf2ead6,
      g: 0x4c6a80,
      r: 0xa8483a,
      h: 0x2e3a38,
      d: 0x7a2e26,
    },
  },
  submarine: {
    rows: [
      "..........m.m.........",
      "..........m.m.........",
      ".........lllll........",
      ".........gg9gg...k....",
      "..k......ggggg..kk....",
      ".llllllllllllllllllll.",
      "ggggggggggggggggggggg.",
      ".ddddddddddddddddddd..",
    ],
    legend: { m: 0x9aa0a4, l: 0x9aa4a8, g: 0x6a747a, d: 0x3a4248, k: 0x4a5258, 9: 0xf4f2ea },
  },
  /** Moored, with its sail tied to the boom. */
  sailboat: {
    rows: [
      "....m....",
      "....m....",
      "....mr...",
      "....m....",
      "....m....",
      ".cccm....",
      "wwwwwwwww",
      ".bbbbbbb.",
    ],
    legend: { m: 0xb8a888, r: 0xe0503c, c: 0x3f6fa8, w: 0xfaf8f2, b: 0xd8d2c4 },
  },
  boatBlue: fishingBoat(0x2f6ba6, 0xf2d06a),
  boatRed: fishingBoat(0xc2402f, 0xf6f2e6),
  boatGreen: fishingBoat(0x3a8a5c, 0xf2e3c0),
  boatYellow: fishingBoat(0xe0b040, 0x3a5a8c),
  carousel0: carousel(false),
  carousel1: carousel(true),
  flagRed: flag(0xe0483a, 0xb0342a, false),
  flagRed1: flag(0xe0483a, 0xb0342a, true),
  flagBlue: flag(0x3f7fc0, 0x2c5c94, false),
  flagBlue1: flag(0x3f7fc0, 0x2c5c94, true),
  flagGold: flag(0xf2c440, 0xc8982c, false),
  flagGold1: flag(0xf2c440, 0xc8982c, true),
  fog1: { rows: [".aa.", "abbc"], legend: FOG },
  fog2: { rows: ["..aaa...", ".aaabba.", "aabbbbbc", ".bbccc.."], legend: FOG },
  fog3: {
    rows: ["...aaaa.....", ".aaaaaaaaa..", "aaabbbaabbba", "abbbbbbbbbbc", ".bbccbbbccc.", "...cc..cc..."],
    legend: FOG,
  },
} as const satisfies Record<string, PixelSprite>;
