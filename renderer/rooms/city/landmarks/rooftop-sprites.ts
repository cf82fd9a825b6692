/*
 * Pictures of two kinds of tree and a gondola for the rooftop park. Both trees take their colours
 * from one legend, while the gondola has its own, in which the panes `g` are lamps.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

const LEAVES = { O: 0x2f5230, d: 0x46763a, m: 0x5f9442, l: 0x7cb04e, t: 0x6a4e38 };

export const ROOFTOP_SPRITES = {
  tall: {
    rows: ["..l..", ".lld.", ".lld.", "lldmd", "lmdmd", "mddOO", ".OdO.", "..t..", "..t.."],
    legend: LEAVES,
  },
  tree: { rows: [".lll.", "llldd", "lmdmd", "OmdOO", "..t.."], legend: LEAVES },
  /** A round cabin under its hanger. */
  gondola: {
    rows: ["...kk...", "...kk...", ".wwwwww.", "wggwggww", "wggwggww", "wggwggww", "wrrrrrrw", ".wwwwww."],
    legend: { k: 0x4a4e54, w: 0xf2f2ee, g: { lamp: 0x9fd0e0 }, r: 0xd85a48 },
  },
} as const satisfies Record<string, PixelSprite>;
