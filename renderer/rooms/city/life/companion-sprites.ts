/*
 * Small pixel pictures of one bird in its different poses, and of its shadow. Each picture is a
 * list of text rows in which a character stands for one pixel; its `legend` turns characters into
 * colours, and a dot has no entry there. `foot` is the column and the row, counted from the top
 * left, of the point that the picture is placed by.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

/**
 * One palette for the bird's poses, so a change here recolours them together; `chip` spreads it
 * and adds `o`.
 */
const SEABIRD = {
  W: 0xf6f4ee,
  w: 0xd8d8d4,
  g: 0x9aa2ae,
  k: 0x2a2a30,
  y: 0xf2c43a,
} as const;

/** In the air the bird's point is its breast, on a perch its feet. */
export const COMPANION_SPRITES = {
  glide: {
    rows: [
      "k.......k", //
      "gg.....gg",
      ".ggWWWgg.",
      "...WWWy..",
      "....w....",
    ],
    legend: SEABIRD,
    foot: [4, 2],
  },
  up: {
    rows: [
      ".k.....k.", //
      ".g.....g.",
      "..g...g..",
      "...WWWy..",
      "....w....",
    ],
    legend: SEABIRD,
    foot: [4, 3],
  },
  down: {
    rows: [
      "...WWWy..", //
      ".ggwWW.gg",
      "gg..w...g",
      "k.......k",
    ],
    legend: SEABIRD,
    foot: [4, 0],
  },
  squawk: {
    rows: [
      "k.......k..", //
      "gg.....gg..",
      ".ggWWWgg.y.",
      "...WWWy....",
      "....w...y..",
    ],
    legend: SEABIRD,
    foot: [4, 2],
  },
  chip: {
    rows: [
      "k.......k..", //
      "gg.....gg..",
      ".ggWWWgg...",
      "...WWWyoo..",
      "....w......",
    ],
    legend: { ...SEABIRD, o: 0xf0c060 },
    foot: [4, 2],
  },
  perched: {
    rows: [
      "..WW.", //
      ".WWWW",
      "gggW.",
      ".ggw.",
      "..y.y",
    ],
    legend: SEABIRD,
    foot: [2, 4],
  },
  awake: {
    rows: [
      "...Wy", //
      "..WW.",
      ".WWWW",
      "gggW.",
      "..y.y",
    ],
    legend: SEABIRD,
    foot: [2, 4],
  },
  shadow: {
    rows: ["sss", ".s."],
    legend: { s: 0x1a2236 },
    foot: [1, 0],
  },
} as const satisfies Readonly<Record<string, PixelSprite>>;
