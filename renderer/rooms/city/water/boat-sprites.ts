import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";

/** Foam breaks up and sinks back into the water's colour. */
const FOAM: SpriteLegend = { w: 0xf2fafa, f: 0xc9e6ea, s: 0x9fcbd6 };

export const BOAT_SPRITES = {
  ripple0: { rows: ["ww"], legend: FOAM },
  ripple1: { rows: ["wf"], legend: FOAM },
  ripple2: { rows: ["f"], legend: FOAM },
  ripple3: { rows: ["s"], legend: FOAM },
  jet0: { rows: ["w", "f"], legend: FOAM },
  jet1: colouredJet(0xff6a5c),
  jet2: colouredJet(0xffa83e),
  jet3: colouredJet(0xffe25a),
  jet4: colouredJet(0x7ee06a),
  jet5: colouredJet(0x62c2ff),
  jet6: colouredJet(0xc88aff),
} as const satisfies Record<string, PixelSprite>;

/** Lit from the boat, so that it shows at night too. */
function colouredJet(colour: number): PixelSprite {
  return { rows: ["j", "j"], legend: { j: { lamp: colour } } };
}
