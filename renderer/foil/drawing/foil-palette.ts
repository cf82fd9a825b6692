/*
 * Puts the foil palettes into shader constants and blends the frame's palette into one smooth
 * curve. Palettes lie one after another in a flat array, padded to equal length, while their true
 * lengths are kept apart so that the padding doesn't stretch the phase.
 */
import tgpu, { d, std } from "typegpu";
import { channelsOf } from "@/renderer/design/foundation/tokens/channels-of";
import { FOIL_PALETTES } from "@/renderer/foil/foil-variant";
import { foilLayout } from "./foil-frame";

const MOST_STOPS = 5;

const palettes = Object.values(FOIL_PALETTES);
const stopCounts = tgpu.const(
  d.arrayOf(d.f32, palettes.length),
  palettes.map((colors) => colors.length),
);
/** Those with fewer colours repeat their last one. */
const PALETTE_STOPS = tgpu.const(
  d.arrayOf(d.vec3f, palettes.length * MOST_STOPS),
  palettes.flatMap((colors) =>
    Array.from({ length: MOST_STOPS }, (_, index) =>
      d.vec3f(...channelsOf(colors[index] ?? colors.at(-1) ?? "")),
    ),
  ),
);

/** The colour of the frame's foil at a phase from 0 to 1, without any edge between its stops. */
export const palette = tgpu.fn(
  [d.f32],
  d.vec3f,
)((phase) => {
  "use gpu";
  const last = (stopCounts.$[paletteIndex()] as number) - 1;
  const place = std.saturate(phase) * last;
  // Keeps phase 1 inside the last span: with five stops the place is 4, the index 3 and `t` 1.
  const index = std.min(std.floor(place), last - 1);
  const t = place - index;
  const left = 1 - t;
  const t2 = t * t;
  const t3 = t2 * t;
  // Weights of a uniform cubic B-spline, which add up to 6. At an inner stop the colour is 1/6,
  // 4/6 and 1/6 of three neighbours, so the curve passes near the stops, not through them.
  return paletteStop(std.max(index - 1, 0))
    .mul(left * left * left)
    .add(paletteStop(index).mul(3 * t3 - 6 * t2 + 4))
    .add(paletteStop(index + 1).mul(3 * t2 + 3 * t + 1 - 3 * t3))
    .add(paletteStop(std.min(index + 2, last)).mul(t3))
    .div(6);
});

const paletteStop = tgpu.fn(
  [d.f32],
  d.vec3f,
)((index) => {
  "use gpu";
  // Adding 0.5 before the cut to an integer rounds to the nearest stop.
  return d.vec3f(PALETTE_STOPS.$[MOST_STOPS * paletteIndex() + d.u32(index + 0.5)] as d.v3f);
});

const paletteIndex = tgpu.fn(
  [],
  d.u32,
)(() => {
  "use gpu";
  return d.u32(foilLayout.$.frame.paletteIndex + 0.5);
});
