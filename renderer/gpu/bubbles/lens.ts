import tgpu, { d, std } from "typegpu";

/** Where a point lies on a bubble's disc, whose rim is at 1. */
export const Lens = d.struct({
  radiusSquared: d.f32,
  radial: d.f32,
  /** How much of the radius one pixel covers. */
  antialias: d.f32,
  /** 1 on the disc. */
  mask: d.f32,
  direction: d.vec2f,
});

export const lensAt = tgpu.fn(
  [d.vec2f],
  Lens,
)((point) => {
  "use gpu";
  const radiusSquared = std.dot(point, point);
  const radial = std.sqrt(radiusSquared);
  const antialias = std.max(std.fwidth(radial), 0.012);
  const mask = 1 - std.smoothstep(1 - antialias, 1 + antialias, radial);
  let direction = d.vec2f(1, 0);
  if (radial > 0.001) direction = point.div(radial);
  return Lens({ radiusSquared, radial, antialias, mask, direction });
});
