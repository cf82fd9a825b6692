import tgpu, { d, std } from "typegpu";
import { orbLab, orbRGB } from "./orb-colors";
import { orbSequence } from "./orb-field";
import { orbLayout } from "./orb-layout";

/** The recording that both of its lights are parts of. */
const ESFERA = 0;
const TURN = 2 * Math.PI;

/** The assistant's own look: blue and lavender, or orange while it speaks. It always rests in blue. */
export const esferaMaterial = tgpu.fn(
  [d.vec2f, d.f32],
  d.vec3f,
)((uv, rest) => {
  "use gpu";
  const frame = orbLayout.$.frame;
  let color = d.vec3f();
  if (rest < 1) {
    // Each lap hurries and tarries, but never turns back.
    const phase = std.fract(frame.seconds / 5);
    const flowing = 5 * (phase + 0.115 * std.sin(TURN * (phase - 0.63)));
    const warm = std.saturate(frame.warm);
    if (warm < 1) color = esferaState(uv, flowing, false);
    if (warm > 0) {
      let orange = esferaState(uv, flowing, true);
      const accent = std.saturate(frame.warmAccent);
      if (accent > 0) orange = std.mix(orange, esferaRed(orange), accent);
      color = std.mix(color, orange, warm);
    }
  }
  if (rest > 0) color = std.mix(color, esferaState(uv, frame.restTime, false), rest);
  return color;
});

/** A lap of five seconds, which ends as it began. */
const esferaState = tgpu.fn(
  [d.vec2f, d.f32, d.bool],
  d.vec3f,
)((uv, time, isWarm) => {
  "use gpu";
  let phase = std.fract(time / 5);
  if (isWarm) return esferaOrange(uv, phase);
  if (phase < 0.08) {
    const entry = phase / 0.08;
    phase = 0.08 * entry * entry * (2 - entry);
  }
  const moving = orbSequence(uv, 8.75 + 4.25 * phase, ESFERA);
  const closing = std.smoothstep(0.88, 1, phase);
  if (closing <= 0) return moving;
  return std.mix(moving, orbSequence(uv, 8.75, ESFERA), closing);
});

const ORANGE_START = 3.55;
const ORANGE_END = 7.95;
/** For so long the end of a lap shows over the start of the next. */
const ORANGE_OVERLAP = 0.5;

const esferaOrange = tgpu.fn(
  [d.vec2f, d.f32],
  d.vec3f,
)((uv, phase) => {
  "use gpu";
  const time = std.mix(ORANGE_START + ORANGE_OVERLAP, ORANGE_END, phase);
  const outgoing = orbSequence(uv, time, ESFERA);
  const elapsed = time - (ORANGE_END - ORANGE_OVERLAP);
  if (elapsed < 0) return outgoing;
  const incoming = orbSequence(uv, ORANGE_START + elapsed, ESFERA);
  const t = std.saturate(elapsed / ORANGE_OVERLAP);
  return std.mix(outgoing, incoming, t * t * t * (t * (6 * t - 15) + 10));
});

/** Turns orange towards red, and yellow further than that. */
const esferaRed = tgpu.fn(
  [d.vec3f],
  d.vec3f,
)((color) => {
  "use gpu";
  const lab = orbLab(color);
  const yellowness = std.smoothstep(-0.4, 0.5, lab.z / std.max(std.length(lab.yz), 0.001));
  const turn = std.mix(-0.24, -0.48, yellowness);
  const sin = std.sin(turn);
  const cos = std.cos(turn);
  return orbRGB(d.vec3f(lab.x, lab.y * cos - lab.z * sin, lab.y * sin + lab.z * cos));
});
