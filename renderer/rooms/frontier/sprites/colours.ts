/** Packed as 0xRRGGBB. */
export type Colour = number;

/** Around figures, and for their eyes. */
export const OUTLINE: Colour = 0x1e1222;
/** What things in the dusk's shadow turn toward. */
export const SHADE: Colour = 0x2c2448;
/** The low sun's light on faces. */
export const WARM: Colour = 0xff9a52;
/** The low sun's light along upper and sunward edges. */
export const HIGHLIGHT: Colour = 0xffd898;

/** Reads “#RRGGBB”. */
export function hexColour(text: string): Colour {
  return Number.parseInt(text.slice(1), 16);
}

/** Part of the way from one colour to another. */
export function mixColour(from: Colour, to: Colour, part: number): Colour {
  let mixed = 0;
  for (let shift = 16; shift >= 0; shift -= 8) {
    const start = (from >> shift) & 255;
    mixed |= Math.round(start + (((to >> shift) & 255) - start) * part) << shift;
  }
  return mixed;
}

export function shadeColour(colour: Colour, part = 0.38): Colour {
  return mixColour(colour, SHADE, part);
}
