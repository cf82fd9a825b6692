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
