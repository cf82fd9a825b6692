import { MathUtils } from "three";

/** The ground rises behind the front row, so that the back row shows above it. */
const BANK = { from: 0.75, to: 1.75, height: 0.55 } as const;

/** When the light of the afternoon begins to show, and when it has come in full. */
const AFTERNOON_MINUTES = { from: 25, full: 60 } as const;

/** How high the ground lies. */
export function groundAt(z: number): number {
  return BANK.height * MathUtils.smoothstep(-z, BANK.from, BANK.to);
}

/** How much it rises a unit further back. */
export function groundSlope(z: number): number {
  const way = MathUtils.clamp((-z - BANK.from) / (BANK.to - BANK.from), 0, 1);
  return (BANK.height * 6 * way * (1 - way)) / (BANK.to - BANK.from);
}

/** From 0 in the sun to 1 in the shadow of a passing cloud. The ground's shader has the same, and the plants stand on it. */
export function cloudShadeAt(x: number, z: number, clock: number): number {
  const u = x - 1.1 * clock;
  const cover =
    0.55 * Math.sin(0.105 * u + 1.3) * Math.sin(0.16 * z + 0.03 * u) +
    0.35 * Math.sin(0.061 * u - 0.083 * z + 4) +
    0.25 * Math.sin(0.19 * u + 0.12 * z + 2.1);
  return MathUtils.smoothstep(cover, 0.3, 0.64);
}

/** From 0 to 1: gusts that run over the meadow. */
export function breezeAt(x: number, z: number, time: number): number {
  const front = (x + 0.35 * z - 2.6 * time) / 9;
  const swell = 0.5 + 0.5 * Math.sin(2 * Math.PI * front);
  const wander = 0.5 + 0.5 * Math.sin(0.23 * time + 0.05 * x);
  return swell * swell * (0.45 + 0.55 * wander);
}

/** From 0 to 1, by how long the room has been open. */
export function afternoonAt(seconds: number): number {
  return MathUtils.smoothstep(seconds / 60, AFTERNOON_MINUTES.from, AFTERNOON_MINUTES.full);
}

/** `groundAt(z)`. */
export const GROUND_HEIGHT = /* glsl */ `
float groundAt(float z) {
  float way = clamp((-z - ${BANK.from.toFixed(3)}) / ${(BANK.to - BANK.from).toFixed(3)}, 0.0, 1.0);
  return ${BANK.height.toFixed(3)} * way * way * (3.0 - 2.0 * way);
}
`;

/** `cloudShadeAt(x, z, clock)`, and `shaded(colour, shade)`, which is cool. */
export const CLOUD_SHADE = /* glsl */ `
float cloudShadeAt(float x, float z, float clock) {
  float u = x - 1.1 * clock;
  float cover = 0.55 * sin(0.105 * u + 1.3) * sin(0.16 * z + 0.03 * u)
    + 0.35 * sin(0.061 * u - 0.083 * z + 4.0)
    + 0.25 * sin(0.19 * u + 0.12 * z + 2.1);
  return smoothstep(0.3, 0.64, cover);
}
vec3 shaded(vec3 colour, float shade) {
  return colour * mix(vec3(1.0), vec3(0.760, 0.808, 0.928), shade);
}
`;

/** `breezeAt(x, z, time)`. */
export const BREEZE = /* glsl */ `
float breezeAt(float x, float z, float time) {
  float front = (x + 0.35 * z - 2.6 * time) / 9.0;
  float swell = 0.5 + 0.5 * sin(6.28318531 * front);
  float wander = 0.5 + 0.5 * sin(0.23 * time + 0.05 * x);
  return swell * swell * (0.45 + 0.55 * wander);
}
`;

/** `edgeStep`, a smoothstep whose ends may meet, `hash`, `noise` and `fbm`. */
export const NOISE = /* glsl */ `
float edgeStep(float from, float to, float x) {
  float way = clamp((x - from) / max(to - from, 0.000001), 0.0, 1.0);
  return way * way * (3.0 - 2.0 * way);
}
float hash(vec2 cell) {
  vec3 p = fract(cell.xyx * 0.1031);
  p += dot(p, p.yzx + 33.33);
  return fract((p.x + p.y) * p.z);
}
float noise(vec2 p) {
  vec2 cell = floor(p);
  vec2 f = fract(p);
  vec2 weight = f * f * (3.0 - 2.0 * f);
  return mix(
    mix(hash(cell), hash(cell + vec2(1.0, 0.0)), weight.x),
    mix(hash(cell + vec2(0.0, 1.0)), hash(cell + vec2(1.0, 1.0)), weight.x),
    weight.y
  );
}
float fbm(vec2 p) {
  return 0.55 * noise(p) + 0.3 * noise(2.07 * p + 13.1) + 0.15 * noise(4.13 * p + 7.7);
}
`;
