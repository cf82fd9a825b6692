import tgpu, { d, std } from "typegpu";

/** One soap bubble, as it was seeded. Lengths are in CSS pixels of the stage, times in seconds. */
export const Bubble = d.struct({
  /** Where it was in the chat bubble, its radius and its depth. */
  placement: d.vec4f,
  /** The velocity at the start, the time of its birth and its seed. */
  impulse: d.vec4f,
  /** Where it starts, when it pops, and how long it grows. */
  lifecycle: d.vec4f,
});
/** For an element of an array, which a shader knows to be there. */
export type BubbleValue = d.InferGPU<typeof Bubble>;

/** What every step of the simulation changes. */
export const BubbleState = d.struct({
  /** Position and velocity. */
  motion: d.vec4f,
  /** How much it is squeezed and how fast that changes, then the same of the angle at which it is. */
  deformation: d.vec4f,
});
export type BubbleStateValue = d.InferGPU<typeof BubbleState>;

export const Step = d.struct({
  /** At the step's end. */
  time: d.f32,
  dt: d.f32,
  count: d.u32,
});

export const Frame = d.struct({ stage: d.vec2f, elapsed: d.f32 });

const bubbles = { storage: d.arrayOf(Bubble) } as const;

export const simulationLayout = tgpu.bindGroupLayout({
  step: { uniform: Step },
  bubbles,
  previous: { storage: d.arrayOf(BubbleState) },
  next: { storage: d.arrayOf(BubbleState), access: "mutable" },
});

export const sceneLayout = tgpu.bindGroupLayout({
  frame: { uniform: Frame },
  bubbles,
  states: { storage: d.arrayOf(BubbleState) },
  film: { texture: d.texture2d() },
  filmSampler: { sampler: "filtering" },
});

/** From 0 to 1. */
export const seededRandom = tgpu.fn(
  [d.f32],
  d.f32,
)((seed) => {
  "use gpu";
  return std.fract(std.sin(seed * 127.1 + 311.7) * 43758.5453);
});

/** Near bubbles are a little larger. */
export const grownRadius = tgpu.fn(
  [d.vec4f, d.f32, d.f32],
  d.f32,
)((placement, birthDuration, age) => {
  "use gpu";
  const grown = std.smoothstep(0, std.max(0.001, birthDuration), age);
  return std.max(1, placement.z) * grown * (0.91 + 0.12 * std.saturate(placement.w));
});

/** By an angle that is given as its cosine and sine. */
export const rotate = tgpu.fn(
  [d.vec2f, d.vec2f],
  d.vec2f,
)((point, rotation) => {
  "use gpu";
  return d.vec2f(point.x * rotation.x - point.y * rotation.y, point.x * rotation.y + point.y * rotation.x);
});
