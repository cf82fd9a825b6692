/*
 * Holds the sea monster's pixel art and derives its poses from a few drawn parts. Two heads share
 * one body, which gives a standing and a roaring figure; each also gets a shorter version for
 * breathing out, and the standing one is cut into the stages of its rise from the water. Roar
 * waves, foam, ripples and splashes join them in one record of sprites.
 */
import { rippleSprites, SPLASH_SPRITES } from "@/renderer/rooms/city/sprites/ripples";
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { growingSprites } from "@/renderer/rooms/city/sprites/sprite-tops";

/** o outline, g green, l light, d dark, y belly, b its shade, s spines, p their shade, w and k the eye, r mouth, t teeth. */
const MONSTER: SpriteLegend = {
  o: 0x12333a,
  g: 0x3a9a78,
  l: 0x6cc892,
  d: 0x24705f,
  y: 0xf0e2a4,
  b: 0xd0b878,
  s: 0xf08a4a,
  p: 0xc25a3a,
  w: 0xfffbe8,
  k: 0x16161c,
  r: 0xb8323c,
  t: 0xfffdf0,
};

/**
 * Goes under either head. Its second row is the one left out when the monster breathes out, so a
 * row added above that changes which part of the neck disappears.
 */
const BODY = [
  "........ppolggggyybo..........",
  ".......sspolgggyyybo..........",
  "........spolgggyyyboo.........",
  ".......ssplggggyyyybgoo.......",
  "......sspolggggbbbbbgggo......",
  "oo.....spolgggggyyyyoggdoo....",
  "olo...ssplgggodgyyyyboodggo...",
  "olgo.sspolgggodgbbbbbbootott..",
  ".olgo.spolgggoddyyyyyybo......",
  ".olgo.spllggggoogyyyyybo......",
  "olggossplggggggodgbbbbbo......",
  "olgdo.splggggggtotyyyyybo.....",
  "olgdo.spllgggggggyyyyyybo.....",
];

const HEAD = [
  "...............oooo...........",
  "............ooollllooooo......",
  "...........sollgggggggggoo....",
  "..........ssolggwwggggggggo...",
  "...........polggwkgggggggkgo..",
  "..........ssolggggggggggggggo.",
  ".........sspolgggdooooooooooo.",
  "..........spolggggdtytytytyo..",
  ".........ssplgggggdyyyyyyyo...",
  "..........spolggggggooooooo...",
];

/**
 * Needs as many rows as `HEAD`, because `breathingOut` finds its cut from `HEAD.length` for both
 * poses: row 10 + 1 = 11, counted from 0, is the second of the body. With a taller head here, the
 * cut would move up, and the body would shift between standing and roaring.
 */
const ROARING_HEAD = [
  "..................oooooo......",
  "...............ooolllgggkoo...",
  "............sollllggggggggto..",
  "...........ssolgwwggggoototo..",
  "..........sspolgwkgggorrto....",
  "...........spolggggggorrr.....",
  "..........ssolgggggggorrrto...",
  ".........sspolggggggddortoto..",
  "..........spolgggggggddyyyyyo.",
  "..........spolgggggyyyyooooo..",
];

const stand: PixelSprite = { rows: [...HEAD, ...BODY], legend: MONSTER };
const roar: PixelSprite = { rows: [...ROARING_HEAD, ...BODY], legend: MONSTER };

/** Breathing out, it loses a row of its neck, so that the head sinks. */
const breathingOut = ({ rows, legend }: PixelSprite): PixelSprite => ({
  rows: rows.filter((_, row) => row !== HEAD.length + 1),
  legend,
});

/**
 * The full height, 10 rows of head and 13 of body, so 23. The versions that breathe out have 22.
 */
export const MONSTER_ROWS = stand.rows.length;

/**
 * The roar's waves use `lamp` colours, as the fireworks' stars do, whereas the foam has plain ones
 * like the monster itself.
 */
const WAVE: SpriteLegend = { w: { lamp: 0xffffff }, v: { lamp: 0xbfe6ee } };
const FOAM: SpriteLegend = { w: 0xf2fafa, f: 0xbfe0e8 };

/**
 * Checked with `satisfies`, so that the exact names survive for the key type of `MONSTER_SPRITES`.
 * Each roar wave has its foot in the left column of its middle row, 3 of 0 to 6 and 4 of 0 to 8,
 * so both spread evenly up and down from where they are put. The two foam pictures share one foot
 * and can take turns without a jump.
 */
const WHOLE_SPRITES = {
  stand,
  roar,
  standOut: breathingOut(stand),
  roarOut: breathingOut(roar),
  ...rippleSprites(),
  ...SPLASH_SPRITES,
  roarNear: {
    rows: [
      "....v.", //
      ".w...v",
      "..w..v",
      "..w..v",
      "..w..v",
      ".w...v",
      "....v.",
    ],
    legend: WAVE,
    foot: [0, 3],
  },
  roarFar: {
    rows: [
      ".......v..", //
      "...w....v.",
      "....w....v",
      "....w....v",
      "....w....v",
      "....w....v",
      "....w....v",
      "...w....v.",
      ".......v..",
    ],
    legend: WAVE,
    foot: [0, 4],
  },
  foamA: {
    rows: [
      "w..w...................w..w", //
      ".ww.fwwfw.wwfww.wfwwf.wwww.",
      "...ww..wwww..wwww..wwww....",
    ],
    legend: FOAM,
    foot: [14, 1],
  },
  foamB: {
    rows: [
      ".w..w.................w..w.", //
      "w.wwwfw.wwfwwwf.wwfww.wfw.w",
      ".....wwww..wwww..www.ww....",
    ],
    legend: FOAM,
    foot: [14, 1],
  },
} satisfies Record<string, PixelSprite>;

/** `rise5` is what shows of it with five rows above the water. */
export const MONSTER_SPRITES: Readonly<Record<keyof typeof WHOLE_SPRITES | `rise${number}`, PixelSprite>> = {
  ...WHOLE_SPRITES,
  ...growingSprites("rise", stand),
};
