import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

const SWAN = { w: 0xf8f6ee, o: 0xe88a3a };

export const PALACE_SPRITES = {
  /** It has a string in its raised hand. */
  flyer: {
    rows: [".a.y", "rrry", ".r..", ".u..", ".u.."],
    legend: { a: 0xe4b48c, y: 0xe4b48c, r: 0xd8583a, u: 0x3a5a8c },
    foot: [1, 4],
  },
  swan: { rows: ["..wo", "www."], legend: SWAN, foot: [1, 1] },
  swanLeft: { rows: ["ow..", ".www"], legend: SWAN, foot: [2, 1] },
  /** A diamond with its tail. The foot is the string's end. */
  kite: {
    rows: ["..r..", ".ryr.", "ryyyb", ".byb.", "..b..", ".t...", "..t..", ".t..."],
    legend: { r: 0xe0503c, y: 0xf4c840, b: 0x3f7fc0, t: 0xf4f0e6 },
    foot: [1, 7],
  },
} as const satisfies Record<string, PixelSprite>;
