/*
 * Holds the pictures of the sea lions and two tables that turn a pose into the name of a picture,
 * one for ordinary lions and one for the captain. Code that moves the lions can thus speak of
 * poses alone, and the table decides how each one looks.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

export type SeaLionPose = "lying" | "dozing" | "up" | "flop" | "ball" | "splash" | "swimming";

/**
 * `w` is also a key in `BALL` and in `FOAM`, with different whites. A legend that spread both
 * would keep only the later one.
 */
const HIDE = { l: 0xb98f66, b: 0x8a6244, d: 0x5c3f2e, k: 0x1e1714 };
const BALL = { r: 0xe0483a, w: 0xf8f4ea };
const FOAM = { w: 0xf4fafc, s: 0xa9d4e2 };
/** The captain is bigger, darker, and wears a cap. */
const CAPTAIN = { l: 0x8f6b4c, b: 0x64462f, d: 0x432f22, k: 0x15100e, w: 0xf8f6f0, y: 0xe8b83c, n: 0x24304e };

/**
 * `lionBall1` has the same body as `lionBall0`, with the ball one row higher and one column
 * further right. The pose table names only the first.
 */
export const SEA_LION_SPRITES = {
  lionLying: { rows: ["....lb.", ".llbbbk", "dbbbdd."], legend: HIDE },
  lionDozing: { rows: ["..llbb.", "dbbbbbk"], legend: HIDE },
  lionUp: { rows: ["...lbk", "...lb.", ".llbb.", "dbbbd."], legend: HIDE },
  lionFlop: { rows: [".d...d.", "dlbbblk", ".bllll."], legend: HIDE },
  lionBall0: {
    rows: ["...rw.", "...wr.", "...bk.", "..lb..", ".lbb..", "dbbd.."],
    legend: { ...HIDE, ...BALL },
  },
  lionBall1: {
    rows: ["....wr", "....rw", "......", "...bk.", "..lb..", ".lbb..", "dbbd.."],
    legend: { ...HIDE, ...BALL },
  },
  lionSplash: { rows: ["w..w..w", "..w.w..", ".wsdsw.", "wswwwsw"], legend: { ...HIDE, ...FOAM } },
  lionSwimming: { rows: ["...lb..", "s.lbbk.", ".swwwws"], legend: { ...HIDE, ...FOAM } },
  captainLying: {
    rows: ["....www..", "....nyn..", "..llbbbk.", ".lbbbbb..", "dbbbbbbb.", "d.ddd.dd."],
    legend: CAPTAIN,
  },
  captainDozing: { rows: ["....www..", "..llnyn..", ".lbbbbbbk", "dbbbbbbd."], legend: CAPTAIN },
  captainUp: {
    rows: ["....www.", "....nyn.", "....bbbk", "...lbb..", "..lbbb..", ".lbbbb..", "dbbbbbd."],
    legend: CAPTAIN,
  },
  captainFlop: { rows: [".d....www", "dd.d..nyn", ".lbbbbbbk", "..llllll."], legend: CAPTAIN },
} as const satisfies Record<string, PixelSprite>;

/**
 * Each table must have an entry for every pose, and each entry must name an existing picture, so a
 * new pose won't compile until both tables know it.
 */
type PoseSprites = Readonly<Record<SeaLionPose, keyof typeof SEA_LION_SPRITES>>;

export const LION_POSES: PoseSprites = {
  lying: "lionLying",
  dozing: "lionDozing",
  up: "lionUp",
  flop: "lionFlop",
  ball: "lionBall0",
  splash: "lionSplash",
  swimming: "lionSwimming",
};

/** The captain never plays, and never leaves its float. */
export const CAPTAIN_POSES: PoseSprites = {
  lying: "captainLying",
  dozing: "captainDozing",
  up: "captainUp",
  flop: "captainFlop",
  ball: "captainUp",
  splash: "captainFlop",
  swimming: "captainLying",
};
