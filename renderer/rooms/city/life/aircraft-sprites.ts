import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

/** All fly to the right. Smoke lies behind its point, and what leaves some has its point at the tail. */
export const AIRCRAFT_SPRITES = {
  plane: {
    rows: [
      "rr.......................",
      "rrr........ggg...........",
      "rrrr......gggg...........",
      ".rrrr....ggggg...........",
      ".WWWWWWWWWWWWWWWWWWWW....",
      "WWWWkWkWkWkWkWkWkWWWbbWW.",
      ".wwwwwwwwwwwwwwwwwwwwwwww",
      "..ggwwwwwWWWWWwwwwwwwww..",
      "gggg....WWWWWW...........",
      ".......WWWWWkk...........",
      "......WWWWW..............",
      ".....WWWW................",
    ],
    legend: { W: 0xf4f4f0, w: 0xc4ccd8, g: 0xa4aebe, k: 0x54607a, b: 0x2c3a54, r: 0xc8403c },
    foot: [4, 6],
  },
  blimp: {
    rows: [
      "..bb.......WWWWWWWWWWW.........",
      "..bbb...WWWWWWWWWWWWWWWWWW.....",
      "...bbbWWWWWWWWWWWWWWWWWWWWWW...",
      "....bWWWWWWWWWWWWWWWWWWWWWWWW..",
      "bbbbbbbbbbbbbbbbbbbbbbbbbbbbbbb",
      "bbbbbyyyyyyyyyyyyyyyyyyyyyyyyyy",
      "....bwwwwwwwwwwwwwwwwwwwwwwwww.",
      "...bbbwwwwwwwwwwwwwwwwwwwwwww..",
      "..bbb...sssssssssssssssssss....",
      "..bb.......sssssssssssss.......",
      ".............gkgkgkggg.........",
      "..............ggggggg..........",
    ],
    legend: {
      W: 0xf2f2ee,
      w: 0xccd2de,
      s: 0xa2aabc,
      b: 0x2f5fa8,
      y: 0xf2c23c,
      g: 0x5a6478,
      k: { lamp: 0xffe9a8 },
    },
    foot: [16, 11],
  },
  blimpShadow: {
    rows: [
      "......s.s.s.s.s.s......",
      "...s.s.s.s.s.s.s.s.s...",
      "..s.s.s.s.s.s.s.s.s.s..",
      "...s.s.s.s.s.s.s.s.s...",
      "......s.s.s.s.s.s......",
    ],
    legend: { s: 0x243050 },
    // The ground hides what shows below the point.
    foot: [11, 4],
  },
  heliA: {
    rows: [
      "....kkkkkkkkkkkkkkk..",
      "k..........g.........",
      "kr......rrrrrr.......",
      "rrrrrrrrrrrrrbbbb....",
      "..rrrrrrrwwwwbbbbb...",
      "........wwwwwwwww....",
      ".........g....g......",
      ".......ggggggggggg...",
    ],
    legend: { r: 0xd8483a, w: 0xf0f0ea, b: 0x3a5a80, g: 0x6a7484, k: 0x343a48 },
    foot: [11, 7],
  },
  heliB: {
    rows: [
      ".........kkkkk.......",
      "...........g.........",
      "krk.....rrrrrr.......",
      "rrrrrrrrrrrrrbbbb....",
      "..rrrrrrrwwwwbbbbb...",
      "........wwwwwwwww....",
      ".........g....g......",
      ".......ggggggggggg...",
    ],
    legend: { r: 0xd8483a, w: 0xf0f0ea, b: 0x3a5a80, g: 0x6a7484, k: 0x343a48 },
    foot: [11, 7],
  },
  jet: {
    rows: [
      "yy....................",
      "bbb.....bb............",
      ".bbb....bbbb..........",
      "..bbbbbbbbbbbkkbb.....",
      "oBBBBBBBBBBBBBBBBBBbb.",
      "..yyyyyyyyyyyyyyyyyyyy",
      "..bb.bbbbbbbb.........",
      ".bb.bbbbbbb...........",
      "...yyyyy..............",
    ],
    legend: { b: 0x2a5cc4, B: 0x4a84e4, y: 0xf8cc34, k: 0x16203a, o: { lamp: 0xffb050 } },
    foot: [2, 4],
  },
  trail: {
    rows: [
      "..WWWWWWWWWWWWW..", //
      "WWWWWWWWWWWWWWWWW",
      ".wwwwwwwwwwwwwww.",
    ],
    legend: { W: 0xf8f8f6, w: 0xccd4e4 },
    foot: [12, 1],
  },
  trailThin: {
    rows: [
      "..WWWWW...WWWWW..", //
      "WW...WWWWWW..WWWW",
    ],
    legend: { W: 0xe6eaf2 },
    foot: [12, 1],
  },
} as const satisfies Readonly<Record<string, PixelSprite>>;
