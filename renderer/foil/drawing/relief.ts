import tgpu, { d, std } from "typegpu";
import { acrossGrooves, Groove } from "./groove";

/** The surface of a groove at a point. */
const Relief = d.struct({
  slope: d.vec2f,
  /** 1 on the crest. */
  crest: d.f32,
  /** 1 on the edge beside the crest. */
  bevel: d.f32,
  /** How squarely the groove faces the light. */
  catchLight: d.f32,
});

/** No surface leans further. */
const STEEPEST = 0.58;

/** What light finds at a groove of a pattern. `halfway` lies between the light and the eye, and `span` is a pixel's. */
export const reliefOf = tgpu.fn(
  [Groove, d.f32, d.vec2f, d.f32],
  Relief,
)((groove, pattern, halfway, span) => {
  "use gpu";
  const prismatic = prismaticRelief(groove, halfway, span);
  if (pattern < 8) return prismatic;
  return fineRelief(groove, span, prismatic.catchLight);
});

/** Wide grooves, shaped like waves. */
const prismaticRelief = tgpu.fn(
  [Groove, d.vec2f, d.f32],
  Relief,
)((groove, halfway, span) => {
  "use gpu";
  const footprint = footprintOf(groove, span);
  const resolved = resolvedShare(footprint);
  const blur = std.max(0.5 * footprint, 0.025);
  const turn = 2 * Math.PI;
  const steepness = -0.00082 * turn * std.sin(turn * groove.phase) * resolved;
  const fromCrest = std.abs(groove.phase - std.floor(groove.phase + 0.5));
  const fromBevel = std.abs(std.fract(groove.phase + 0.24) - 0.5);
  const alignment = (std.abs(std.dot(acrossGrooves(groove), halfway)) - 0.23) / 0.15;
  return Relief({
    slope: limitSlope(groove.gradient.mul(steepness)),
    crest: lineMask(fromCrest, 0.055, blur) * resolved,
    bevel: lineMask(fromBevel, 0.04, blur) * resolved,
    catchLight: std.exp(-alignment * alignment),
  });
});

/** Narrow raised lines. */
const fineRelief = tgpu.fn(
  [Groove, d.f32, d.f32],
  Relief,
)((groove, span, catchLight) => {
  "use gpu";
  const footprint = footprintOf(groove, span);
  const resolved = resolvedShare(footprint);
  const offCenter = std.fract(groove.phase + 0.5) - 0.5;
  const width = std.max(0.045, 0.55 * footprint);
  const t = offCenter / width;
  const ridge = std.exp((-t * t) / 2) * resolved;
  return Relief({
    slope: acrossGrooves(groove).mul(-0.34 * t * ridge),
    crest: lineMask(std.abs(offCenter), 0.012, std.max(0.5 * footprint, 0.008)) * resolved,
    bevel: 0.45 * ridge * std.smoothstep(0, width, offCenter),
    catchLight,
  });
});

export const limitSlope = tgpu.fn(
  [d.vec2f],
  d.vec2f,
)((slope) => {
  "use gpu";
  return slope.mul(std.min(1, STEEPEST / std.max(std.length(slope), 0.0001)));
});

/** How many grooves one pixel covers. */
const footprintOf = tgpu.fn(
  [Groove, d.f32],
  d.f32,
)((groove, span) => {
  "use gpu";
  return std.max((std.abs(groove.gradient.x) + std.abs(groove.gradient.y)) * span, 0.0001);
});

/** Grooves that pixels can't show fade, or they would flicker. */
const resolvedShare = tgpu.fn(
  [d.f32],
  d.f32,
)((footprint) => {
  "use gpu";
  return 1 - std.smoothstep(0.28, 0.58, footprint);
});

const lineMask = tgpu.fn(
  [d.f32, d.f32, d.f32],
  d.f32,
)((distance, halfWidth, blur) => {
  "use gpu";
  return 1 - std.smoothstep(halfWidth, halfWidth + blur, distance);
});
