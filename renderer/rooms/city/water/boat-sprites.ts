import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";

/** Foam breaks up and sinks back into the water's colour. */
const FOAM: SpriteLegend = { w: 0xf2fafa, f: 0xc9e6ea, s: 0x9fcbd6 };

/** For a fine atlas: seen from afar, foam as coarse as an art pixel would bury the small boats. */
export const BOAT_SPRITES = {
  ripple0: { rows: ["ww", "ww"], legend: FOAM },
  ripple1: { rows: ["ww", "ff"], legend: FOAM },
  ripple2: { rows: ["ff", "ff"], legend: FOAM },
  ripple3: { rows: ["ss", "ss"], legend: FOAM },
  fleck0: { rows: ["w"], legend: FOAM },
  fleck1: { rows: ["f"], legend: FOAM },
  fleck2: { rows: ["f"], legend: FOAM },
  fleck3: { rows: ["s"], legend: FOAM },
  jet0: { rows: ["ww", "ww", "ff", "ff"], legend: FOAM },
  jet1: colouredJet(0xff6a5c),
  jet2: colouredJet(0xffa83e),
  jet3: colouredJet(0xffe25a),
  jet4: colouredJet(0x7ee06a),
  jet5: colouredJet(0x62c2ff),
  jet6: colouredJet(0xc88aff),
} as const satisfies Record<string, PixelSprite>;

/** Lit from the boat, so that it shows at night too. */
function colouredJet(colour: number): PixelSprite {
  return { rows: ["jj", "jj", "jj", "jj"], legend: { j: { lamp: colour } } };
}
