import { Color, type ColorRepresentation } from "three";

/** A colour as a constant, in the linear light in which materials and textures give theirs. */
export function glslVec3(color: ColorRepresentation): string {
  const { r, g, b } = new Color(color);
  return `vec3(${[r, g, b].map((part) => part.toFixed(5)).join(", ")})`;
}

/** The value of a constant array with as many entries. */
export function glslVec3List(colors: readonly ColorRepresentation[]): string {
  return `vec3[${colors.length}](${colors.map(glslVec3).join(", ")})`;
}

/** For a painted surface: hands its `uv` on as `at`. */
export const UV_VERTEX = /* glsl */ `
varying vec2 at;
void main() {
  at = uv;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/** `hashOf(p)`, of a `vec2` or a `vec3`, lies between 0 and 1 and jumps from point to point. */
export const HASH_GLSL = /* glsl */ `
float hashOf(vec2 p) {
  return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453);
}
float hashOf(vec3 p) {
  return fract(sin(dot(p, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}
`;

/** `HASH_GLSL`, and `noiseOf(p)`, which lies between 0 and 1 too and has lumps of about 1. */
export const NOISE_GLSL = /* glsl */ `
${HASH_GLSL}
float noiseOf(vec2 p) {
  vec2 cell = floor(p);
  vec2 f = fract(p);
  f = f * f * (3.0 - 2.0 * f);
  float low = mix(hashOf(cell), hashOf(cell + vec2(1.0, 0.0)), f.x);
  float high = mix(hashOf(cell + vec2(0.0, 1.0)), hashOf(cell + vec2(1.0, 1.0)), f.x);
  return mix(low, high, f.y);
}
`;

/** `ordered(pixel)` is a threshold from -0.5 to 0.4375 that repeats every four pixels. */
export const ORDERED_DITHER = /* glsl */ `
float pattern(vec2 a) {
  a = floor(a);
  return fract(dot(a, vec2(0.5, a.y * 0.75)));
}
float ordered(vec2 pixel) {
  return pattern(pixel * 0.5) * 0.25 + pattern(pixel) - 0.5;
}
`;
