import tgpu, { d, std } from "typegpu";
import { foilLayout } from "./foil-frame";
import { acrossGrooves, Groove } from "./groove";
import { patternAt, patternScale } from "./patterns";
import { limitSlope, reliefOf } from "./relief";

/** What light finds at a point of the engraved card. */
const Engraving = d.struct({
  slope: d.vec2f,
  crest: d.f32,
  bevel: d.f32,
  catchLight: d.f32,
  /** The direction in which the main grooves follow one another. */
  across: d.vec2f,
  /** How deep the engraving looks while the card lies flat. */
  restingDepth: d.f32,
});

/** Linked rings would crowd a card that lies flat. */
const LINKED_LOOPS = 8;

/** `picture` is how much the point belongs to the picture in the foil, whose grooves don't meet those around it. */
export const engravingAt = tgpu.fn(
  [d.vec2f, d.f32, d.vec2f],
  Engraving,
)((uv, picture, halfway) => {
  "use gpu";
  const frame = foilLayout.$.frame;
  const index = std.round(frame.variant.x);
  const scale = patternScale(index);
  const place = uv.sub(0.5).div(scale).add(0.5);
  const p = place.mul(d.vec2f(1, frame.resolution.y / std.max(frame.resolution.x, 1))).add(frame.variant.zw);
  const span = 1 / (scale * std.max(frame.engravingWidth, 1));

  const pattern = patternAt(p, index);
  const shift = 0.08 * picture;
  const a = reliefOf(shifted(pattern.a, shift), index, halfway, span);
  const b = reliefOf(shifted(pattern.b, shift), index, halfway, span);
  const weight = std.saturate(pattern.secondWeight);
  return Engraving({
    slope: limitSlope(a.slope.add(b.slope.mul(weight)).div(std.sqrt(1 + weight * weight))),
    crest: std.max(a.crest * (0.2 + 0.8 * a.catchLight), weight * b.crest * (0.2 + 0.8 * b.catchLight)),
    bevel: std.max(a.bevel * a.catchLight, weight * b.bevel * b.catchLight),
    catchLight: std.max(a.catchLight, weight * b.catchLight),
    across: acrossGrooves(pattern.a),
    restingDepth: std.select(d.f32(0.9), d.f32(0.45), index === LINKED_LOOPS),
  });
});

const shifted = tgpu.fn(
  [Groove, d.f32],
  Groove,
)((groove, shift) => {
  "use gpu";
  return Groove({ phase: groove.phase + shift, gradient: groove.gradient });
});
