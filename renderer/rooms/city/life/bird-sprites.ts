/*
 * Draws the birds as rows of text, in which a letter picks a colour from the legend, a dot stays
 * empty, and `foot` is the column and row, counted from 0, that lies at the bird's place.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

/**
 * A letter holds only within its own palette: `d` is a different colour for each bird that has it.
 */
const GULL = { w: 0xf6f6f0, g: 0xaab4c0, k: 0x2e3138, y: 0xf0a830 };
const PELICAN = { b: 0x6a5444, d: 0x3e3028, w: 0xf2ead8, y: 0xe8b45c };
const PARROT = { g: 0x4fae3c, d: 0x2c7a34, r: 0xd8322c };
const PIGEON = { g: 0x8a93a6, d: 0x4c5468, h: 0x3e4a66, w: 0xdfe3ea, y: 0xd8b48c };

/** All fly and look to the right. */
export const BIRD_SPRITES = {
  gullGlide: { rows: ["..ww.ww..", "kgg.w.ggk", "....wwy.."], legend: GULL, foot: [4, 2] },
  gullUp: { rows: ["k.....k", "gw...wg", ".ww.ww.", "...wwy."], legend: GULL, foot: [3, 3] },
  gullDown: { rows: ["...wwy.", ".ww.ww.", "gw...wg", "k.....k"], legend: GULL, foot: [3, 1] },
  pelicanGlide: { rows: ["dbb.w..", ".bbbwyy"], legend: PELICAN, foot: [3, 1] },
  pelicanUp: { rows: ["db.....", ".bb.w..", "..bbwyy"], legend: PELICAN, foot: [3, 2] },
  parrotUp: { rows: ["g.g", "dgr"], legend: PARROT, foot: [1, 1] },
  parrotDown: { rows: [".r", "gg", "d."], legend: PARROT, foot: [0, 2] },
  pigeonStand: { rows: ["..hy", ".wg.", "dgg."], legend: PIGEON, foot: [2, 2] },
  pigeonPeck: { rows: ["dgg.", ".ghy"], legend: PIGEON, foot: [2, 1] },
  pigeonFly: { rows: ["w.w..", ".wwhy", "dgg.."], legend: PIGEON, foot: [2, 2] },
} as const satisfies Record<string, PixelSprite>;

/**
 * Taken from the table, so a flock that names a picture which isn't there fails to compile.
 */
export type BirdSprite = keyof typeof BIRD_SPRITES;
