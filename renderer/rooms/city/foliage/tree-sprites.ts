/*
 * Holds the trees' pictures as rows of letters, top row first, with a legend that gives each
 * letter its colour; a dot has no entry in the legends. The keys double as the tree kinds, so a
 * sprite added here is a new kind at once.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

/**
 * From h through m to d the green darkens, and t is the brown of the bottom row.
 */
const LEAVES = { h: 0x9cc86a, m: 0x5f9a45, d: 0x3f6b35, t: 0x6b4a33 };
const NEEDLES = { h: 0x6a9a62, m: 0x3e6a44, d: 0x24452c, t: 0x5a3e2c };

export const TREE_SPRITES = {
  tree: { rows: [".h.", "hmd", "mdd", ".t."], legend: LEAVES },
  small: { rows: ["hm", "md"], legend: LEAVES, foot: [0, 1] },
  big: { rows: [".hm.", "hmmd", "mmdd", ".dd.", "..t."], legend: LEAVES },
  conifer: { rows: [".h.", ".m.", "hmd", "mdd", ".t."], legend: NEEDLES },
  cypress: { rows: ["hm.", "mmd", "mdd", ".t."], legend: NEEDLES },
  gum: {
    rows: [".h.", "hm.", ".md", "hmd", ".dd", ".t."],
    legend: { h: 0x9dc0a4, m: 0x6e9a7e, d: 0x4a6e5c, t: 0xb59a7a },
  },
  palm: {
    rows: ["h.h", ".m.", ".t.", ".t.", ".t."],
    legend: { h: 0x8cc460, m: 0x5e9a48, d: 0x3f7436, t: 0xa88a5e },
  },
  blossom: {
    rows: [".h.", "hmd", "mdd", ".t."],
    legend: { h: 0xf8d0dc, m: 0xe596b0, d: 0xb86a86, t: 0x6b4a33 },
  },
} as const satisfies Record<string, PixelSprite>;

export type TreeKind = keyof typeof TREE_SPRITES;
