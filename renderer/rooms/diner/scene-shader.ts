import { ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";

/** `stepsOf(value, count)` turns a smooth ramp into flat steps with dithered seams, `fill(d)` a distance into a shape. */
export const SCENE_GLSL = /* glsl */ `
${ORDERED_DITHER}
float hashOf(vec2 cell) {
  return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}
float noiseOf(vec2 at) {
  vec2 cell = floor(at);
  vec2 f = fract(at);
  f = f * f * (3.0 - 2.0 * f);
  float low = mix(hashOf(cell), hashOf(cell + vec2(1.0, 0.0)), f.x);
  float high = mix(hashOf(cell + vec2(0.0, 1.0)), hashOf(cell + vec2(1.0, 1.0)), f.x);
  return mix(low, high, f.y);
}
float stepsOf(float value, float count) {
  float raised = clamp(value, 0.0, 1.0) * count + ordered(gl_FragCoord.xy) * 0.7 + 0.15;
  return clamp(floor(raised), 0.0, count) / count;
}
float fill(float d) {
  return step(d, 0.0);
}
`;

/** Where a spot is in the world, and where on its own thing. */
export const WORLD_VARYINGS = /* glsl */ `
varying vec3 vWorld;
varying vec3 vOwn;
`;

export const FILL_WORLD_VARYINGS = /* glsl */ `
vOwn = position;
vWorld = (modelMatrix * vec4(transformed, 1.0)).xyz;
`;

/** Light in `count` flat steps up to `band`, whatever it falls on. It keeps its hue. */
export function steppedDiffuse(band: number, count: number): string {
  const steps = count.toFixed(1);
  const reach = (band * count).toFixed(3);
  return /* glsl */ `
{
  vec3 direct = reflectedLight.directDiffuse;
  float paint = max(max(diffuseColor.r, max(diffuseColor.g, diffuseColor.b)), 0.02) * RECIPROCAL_PI;
  float amount = max(direct.r, max(direct.g, direct.b)) / paint;
  float stepped = stepsOf(amount / ${reach}, ${steps}) * ${reach};
  reflectedLight.directDiffuse = direct * stepped / max(amount, 0.0001);
}
`;
}
