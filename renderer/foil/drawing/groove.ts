import tgpu, { d, std } from "typegpu";

/** The grooves of one family near a point of the pattern. */
export const Groove = d.struct({
  /** How many grooves lie before the point. The crests have whole numbers. */
  phase: d.f32,
  /** How the phase grows along each axis. */
  gradient: d.vec2f,
});

/** Rings around a centre, which lies `displacement` away. */
export const radialGroove = tgpu.fn(
  [d.vec2f, d.f32, d.f32],
  Groove,
)((displacement, cyclesPerUnit, phaseOffset) => {
  "use gpu";
  const radius = std.length(displacement);
  let gradient = d.vec2f();
  if (radius > 0.00001) gradient = displacement.mul(cyclesPerUnit / radius);
  return Groove({ phase: radius * cyclesPerUnit + phaseOffset, gradient });
});

/** Draws the grooves closer together. */
export const denser = tgpu.fn(
  [Groove, d.f32],
  Groove,
)((groove, times) => {
  "use gpu";
  return Groove({ phase: groove.phase * times, gradient: groove.gradient.mul(times) });
});

/** The direction in which the grooves follow one another. */
export const acrossGrooves = tgpu.fn(
  [Groove],
  d.vec2f,
)((groove) => {
  "use gpu";
  return groove.gradient.div(std.max(std.length(groove.gradient), 0.0001));
});
