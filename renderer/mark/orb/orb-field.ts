import tgpu, { d, std } from "typegpu";
import { orbLayout } from "./orb-layout";

/** The atlas holds two recordings of light, a hundred square pictures each, ten in a row. */
const ATLAS = d.vec2f(1940, 3880);
/** With a border of one pixel, so that no sample mixes in the next picture. */
const TILE = 194;
const LAST_PIXEL = 191;

/** One picture of a recording, smooth at any size. */
export const orbField = tgpu.fn(
  [d.vec2f, d.f32, d.f32],
  d.vec3f,
)((uv, frame, recording) => {
  "use gpu";
  const index = (std.round(frame) + 100) % 100;
  const tile = d.vec2f(index % 10, std.floor(index / 10) + 10 * recording);
  const x = splineSamples(uv.x * LAST_PIXEL);
  const y = splineSamples(uv.y * LAST_PIXEL);
  const origin = tile.mul(TILE).add(1.5);
  const upper = std.mix(
    atlasColor(origin.add(d.vec2f(x.x, y.x))),
    atlasColor(origin.add(d.vec2f(x.y, y.x))),
    x.z,
  );
  const lower = std.mix(
    atlasColor(origin.add(d.vec2f(x.x, y.y))),
    atlasColor(origin.add(d.vec2f(x.y, y.y))),
    x.z,
  );
  return std.mix(upper, lower, y.z);
});

/** Plays a recording, which takes ten seconds and starts anew. */
export const orbSequence = tgpu.fn(
  [d.vec2f, d.f32, d.f32],
  d.vec3f,
)((uv, time, recording) => {
  "use gpu";
  const frame = 100 * std.fract(time / 10);
  const index = std.floor(frame);
  const weights = curveWeights(std.fract(frame));
  return std.saturate(
    orbField(uv, index - 1, recording)
      .mul(weights.x)
      .add(orbField(uv, index, recording).mul(weights.y))
      .add(orbField(uv, index + 1, recording).mul(weights.z))
      .add(orbField(uv, index + 2, recording).mul(weights.w)),
  );
});

/** The shares of four values in a row, for a smooth curve (Catmull-Rom) from the second at 0 to the third at 1. */
export const curveWeights = tgpu.fn(
  [d.f32],
  d.vec4f,
)((t) => {
  "use gpu";
  const t2 = t * t;
  const t3 = t2 * t;
  return d.vec4f(-t + 2 * t2 - t3, 2 - 5 * t2 + 3 * t3, t + 4 * t2 - 3 * t3, t3 - t2).mul(0.5);
});

/**
 * A cubic spline mixes four pixels along each axis. Two samples between pixels do the same: this answers where they lie
 * and how much the second one counts.
 */
const splineSamples = tgpu.fn(
  [d.f32],
  d.vec3f,
)((place) => {
  "use gpu";
  const cell = std.floor(place);
  const t = std.fract(place);
  const t2 = t * t;
  const t3 = t2 * t;
  const first = (1 - 3 * t + 3 * t2 - t3) / 6;
  const second = (3 * t3 - 6 * t2 + 4) / 6;
  const third = (3 * t + 3 * t2 - 3 * t3 + 1) / 6;
  const fourth = t3 / 6;
  return d.vec3f(
    std.clamp(cell - 1 + second / (first + second), 0, LAST_PIXEL),
    std.clamp(cell + 1 + fourth / (third + fourth), 0, LAST_PIXEL),
    third + fourth,
  );
});

const atlasColor = tgpu.fn(
  [d.vec2f],
  d.vec3f,
)((pixel) => {
  "use gpu";
  return std.textureSampleLevel(orbLayout.$.atlas, orbLayout.$.atlasSampler, pixel.div(ATLAS), 0).rgb;
});
