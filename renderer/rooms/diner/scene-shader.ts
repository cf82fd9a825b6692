import { NOISE_GLSL, ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";

/** `stepsOf(value, count)` turns a smooth ramp into flat steps with dithered seams, `fill(d)` a distance into a shape. */
export const SCENE_GLSL = /* glsl */ `
${ORDERED_DITHER}
${NOISE_GLSL}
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
