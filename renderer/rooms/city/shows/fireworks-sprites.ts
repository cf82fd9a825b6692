/*
 * Holds the fireworks' pixel art as rows of characters, with a legend that gives each character
 * its colour. The stars and their glints are derived from `HUES`, so a new hue there brings its
 * own sprites, while the other pictures are drawn by hand.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { HUES, type Hue } from "./fireworks-programme";

type HueKey = `${Hue}${0 | 1 | 2}` | `${Hue}Glint`;

/**
 * Turns each hue into four entries: `red` gives `red0` to `red2`, one pixel each, and `redGlint`
 * in the dimmest shade.
 */
function hueSprites(): Record<HueKey, PixelSprite> {
  const sprites = Object.entries(HUES).flatMap(([hue, shades]) => [
    ...shades.map((lamp, stage) => [`${hue}${stage}`, { rows: ["#"], legend: { "#": { lamp } } }]),
    [`${hue}Glint`, { rows: ["#", ".", "#", "#"], legend: { "#": { lamp: shades[2] } } }],
  ]);
  // `Object.fromEntries` forgets the exact keys, so this cast restores them unchecked: the names
  // built above must match `HueKey`.
  return Object.fromEntries(sprites) as Record<HueKey, PixelSprite>;
}

/** `red0` to `red2` are a red star's shades from bright to dim, and `redGlint` is its light on the water. */
export const FIREWORK_SPRITES = {
  ...hueSprites(),
  flash: { rows: [".w.", "www", ".w."], legend: { w: { lamp: 0xffffff } }, foot: [1, 1] },
  spark: { rows: ["w", "g"], legend: { w: { lamp: 0xfff2c0 }, g: { lamp: 0xe0a83a } }, foot: [0, 0] },
  sparkTail: { rows: ["#"], legend: { "#": { lamp: 0x8e6a2a } } },
  smoke0: { rows: ["##", "##"], legend: { "#": 0xe2e0dc } },
  smoke1: { rows: [".##.", "####", ".##."], legend: { "#": 0xdedcd6 } },
  smoke2: { rows: [".###.", "#####", "#####", ".###."], legend: { "#": 0xd6d4ce } },
  smoke3: { rows: ["#.#.#", ".#.#.", "#.#.#", "...#."], legend: { "#": 0xcecbc4 } },
  barge: {
    rows: [
      ".oto.oto.oto", //
      ".ooo.ooo.ooo",
      "dddddddddddd",
      "ohhhhhhhhhho",
    ],
    legend: { o: 0x2a2c30, t: 0x3e4046, d: 0x9a9ea4, h: 0x6a6e74 },
    foot: [6, 3],
  },
} satisfies Record<string, PixelSprite>;
