/*
 * Pictures of the wedding party and its confetti, all drawn with one legend. Figures are three
 * letters wide and five high and stand on the middle of their bottom row, so any of them can be
 * placed by its feet. Confetti is a single pixel.
 */
import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

const legend = {
  a: 0xe4b48c,
  A: 0xa86e48,
  w: 0xfbf8f2,
  v: 0xe8e4f0,
  k: 0x26242a,
  r: 0xc8443a,
  b: 0x4a78c8,
  y: 0xe8c040,
  p: 0xd87aa0,
  g: 0x5a9a5a,
  f: 0xf2a0b8,
};
const figure = (...rows: string[]): PixelSprite => ({ rows, legend, foot: [1, 4] });
/**
 * The type admits only letters of the legend, so no piece can lack a colour.
 */
const confetti = (letter: keyof typeof legend): PixelSprite => ({ rows: [letter], legend, foot: [0, 0] });

export const WEDDING_SPRITES = {
  bride: figure("va.", "wwf", "ww.", "www", "www"),
  groom: figure(".A.", "kwk", ".k.", ".k.", "k.k"),
  guestPink: figure(".a.", "ppp", ".p.", ".p.", "p.p"),
  guestBlue: figure(".A.", "bbb", ".b.", ".k.", "k.k"),
  guestYellow: figure(".a.", "yyy", ".y.", ".y.", "y.y"),
  photographer: figure(".ak", "gkk", ".g.", ".k.", "k.k"),
  confettiRed: confetti("r"),
  confettiYellow: confetti("y"),
  confettiPink: confetti("f"),
  confettiBlue: confetti("b"),
  confettiWhite: confetti("w"),
} as const;
