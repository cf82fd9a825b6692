/*
 * Pixel art for the park's animals, boats and van. Each sprite is a list of rows in which a
 * character names a colour in the legend and a dot has none. The foot is a column and a row
 * counted from the top left, and it lies in the bottom row of each picture, so a change in the
 * number of rows must move it too.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

/**
 * Both boats share these colours and the same rows. Each adds its own `h` and `w`, so the two
 * differ in `h` alone.
 */
const PADDLERS = { a: 0xe4b48c, b: 0xa8714a, r: 0xd8483c, u: 0x4a6ab0, k: 0x2e3a44 };
const PADDLE_BOAT = ["..a.b..", "..r.u..", "hhhhhhh", "whhhhhw", ".wwwww."] as const;

/** Both beasts look to the left. */
export const PARK_SPRITES = {
  bison: {
    rows: [
      "...dd......",
      "..dddd.....",
      ".hdddddbb..",
      "dddddddbbbb",
      "kddddddbbbbt",
      ".dddddbbbbb",
      ".kdd.d.b.bb",
      "..d..d.b..b",
    ],
    legend: { d: 0x3e2a20, b: 0x7c5438, h: 0xe4d8bc, k: 0x241a16, t: 0x3e2a20 },
    foot: [5, 7],
  },
  calf: {
    rows: ["oo.....", "oooooo.", "kooooot", ".oo.oo.", ".o...o."],
    legend: { o: 0xc07c46, k: 0x5a3a26, t: 0x8a5a36 },
    foot: [3, 4],
  },
  paddleBoat: { rows: PADDLE_BOAT, legend: { ...PADDLERS, h: 0xf0c040, w: 0xf8f4e8 }, foot: [3, 4] },
  paddleBoatBlue: { rows: PADDLE_BOAT, legend: { ...PADDLERS, h: 0x3f8fd0, w: 0xf8f4e8 }, foot: [3, 4] },
  /** Painted in the colours of a long summer. */
  van: {
    rows: [
      "........ww",
      "......wwgg",
      "....wwgwww",
      "..wwwgwwoo",
      "wwggwwoooo",
      "gwwwppoo..",
      "wwoooo.k..",
      "oooo......",
      "oo........",
      ".k........",
    ],
    legend: { o: 0xe8843a, w: 0xf4f0e2, p: 0xf4f0e2, g: 0x5a7a96, k: 0x26242a },
    foot: [0, 9],
  },
} as const satisfies Record<string, PixelSprite>;
