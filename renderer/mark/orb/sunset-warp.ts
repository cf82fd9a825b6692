import tgpu, { d, std } from "typegpu";
import { curveWeights } from "./orb-field";

/** The time of the recording to show at each eighth of a second, so that its light lingers and hurries. */
const SUNSET_WARP = tgpu.const(
  d.arrayOf(d.f32, 81),
  // biome-ignore format: ten values a line are quicker to count
  [
    0, 0.0351, 0.0678, 0.0994, 0.131, 0.1633, 0.1971, 0.2331, 0.2726, 0.3163,
    0.365, 0.4213, 0.4867, 0.5647, 0.6602, 0.778, 0.9235, 1.1021, 1.3333, 1.5941,
    1.8471, 2.1145, 2.4123, 2.6994, 2.9513, 3.1655, 3.3512, 3.5139, 3.667, 3.8054,
    3.9356, 4.0636, 4.203, 4.3668, 4.5625, 4.7959, 5.0462, 5.3127, 5.6074, 5.8683,
    6.076, 6.251, 6.4184, 6.578, 6.7277, 6.8644, 6.9898, 7.1052, 7.2133, 7.3143,
    7.4068, 7.4891, 7.561, 7.6234, 7.6791, 7.7303, 7.7788, 7.8267, 7.8761, 7.9305,
    7.9982, 8.1012, 8.2528, 8.4102, 8.5805, 8.7412, 8.8457, 8.9301, 9.0155, 9.1078,
    9.2017, 9.2933, 9.385, 9.4785, 9.5745, 9.6726, 9.7684, 9.8499, 9.9119, 9.9599,
    10,
  ],
);
const LAST = 80;

/** Smooth through all of these times, and into the next lap. */
export const sunsetWarpedTime = tgpu.fn(
  [d.f32],
  d.f32,
)((time) => {
  "use gpu";
  const place = LAST * std.fract(time / 10);
  const index = std.min(d.i32(place), LAST - 1);
  const from = SUNSET_WARP.$[index] as number;
  const to = SUNSET_WARP.$[index + 1] as number;
  let before = -(SUNSET_WARP.$[1] as number);
  if (index > 0) before = SUNSET_WARP.$[index - 1] as number;
  let after = 10 + (SUNSET_WARP.$[1] as number);
  if (index + 2 <= LAST) after = SUNSET_WARP.$[index + 2] as number;
  return std.dot(d.vec4f(before, from, to, after), curveWeights(place - d.f32(index)));
});
