/*
 * Pixel art for the earthquake: pigeons that fly, peck and perch, and the lights and sound waves
 * of car alarms. Each foot gives the column and row that is laid on the sprite's place in the
 * world.
 */
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";

const PIGEON: SpriteLegend = { g: 0x7e879c, G: 0x474e60, n: 0x4e8a84, b: 0xf0b04a, l: 0xe0705a };
const ALARM: SpriteLegend = { a: { lamp: 0xff9a2e }, A: { lamp: 0xffe08a }, w: { lamp: 0xfff0b8 } };

/**
 * Both wave sprites have their middle one and a half rows above the foot, so they stay concentric
 * when they take turns.
 */
export const QUAKE_SPRITES = {
  wingsUp: { rows: ["G...G..", "GG.GG..", ".GggGnn", "..gggnb"], legend: PIGEON, foot: [3, 3] },
  wingsDown: { rows: ["....nn.", ".ggggnb", "GGgGG..", "G..G..."], legend: PIGEON, foot: [3, 3] },
  peck: { rows: [".ggg..", "GGggn.", "..l.nn", "..l..b"], legend: PIGEON, foot: [2, 3] },
  perch: { rows: ["...nn.", "...nnb", ".gggn.", "GGgg..", "..l..."], legend: PIGEON, foot: [2, 4] },
  blinker: { rows: [".a...a.", "aAa.aAa", ".a...a."], legend: ALARM, foot: [3, 1] },
  wavesNear: { rows: [".w...w.", "w.....w", "w.....w", ".w...w."], legend: ALARM, foot: [3, 3] },
  wavesFar: {
    rows: [".w.......w.", "w..w...w..w", "w.w.....w.w", "w.w.....w.w", "w..w...w..w", ".w.......w."],
    legend: ALARM,
    foot: [5, 4],
  },
} as const satisfies Record<string, PixelSprite>;
