import { NOISE_GLSL } from "@/renderer/rooms/engine/shader-text";

/**
 * What the painted layers draw with. Shapes are distances in pixels to their edge, below 0 inside, which `fill` turns into
 * paint: so every edge is soft over one pixel at any size.
 */
export const CONSTELLATION_GLSL = /* glsl */ `
${NOISE_GLSL}
float fill(float d) {
  return clamp(0.5 - d / max(fwidth(d), 0.00001), 0.0, 1.0);
}
vec2 turned(vec2 p, float angle) {
  float c = cos(angle);
  float s = sin(angle);
  return vec2(c * p.x - s * p.y, s * p.x + c * p.y);
}
float ellipse(vec2 p, vec2 radii) {
  return (length(p / radii) - 1.0) * min(radii.x, radii.y);
}
float capsule(vec2 p, vec2 a, vec2 b, float r) {
  vec2 way = b - a;
  return length(p - a - way * clamp(dot(p - a, way) / dot(way, way), 0.0, 1.0)) - r;
}
float box(vec2 p, vec2 size, float r) {
  vec2 q = abs(p) - size + r;
  return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - r;
}
/** Half as wide as given at its bottom and at its top, and half as high as \`tall\`. */
float trapezoid(vec2 p, float bottom, float top, float tall) {
  vec2 q = vec2(abs(p.x), p.y) - vec2(bottom, -tall);
  vec2 side = vec2(top - bottom, 2.0 * tall);
  vec2 toSide = q - side * clamp(dot(q, side) / dot(side, side), 0.0, 1.0);
  vec2 toEnd = vec2(max(0.0, abs(p.x) - (p.y < 0.0 ? bottom : top)), abs(p.y) - tall);
  bool isInside = toEnd.y < 0.0 && side.x * q.y > side.y * q.x;
  return sqrt(min(dot(toSide, toSide), dot(toEnd, toEnd))) * (isInside ? -1.0 : 1.0);
}
/** So many radians to either side of straight up. */
float arc(vec2 p, float aperture, float radius, float thickness) {
  vec2 q = vec2(abs(p.x), p.y);
  vec2 end = vec2(sin(aperture), cos(aperture));
  bool isBeside = end.x * q.y >= end.y * q.x;
  return (isBeside ? abs(length(q) - radius) : distance(q, radius * end)) - thickness;
}
`;

/** The top of the hill at x, with the three numbers that the layout has for it. */
export const CREST_GLSL = /* glsl */ `
uniform vec3 crest;
float crestHeight(float x) {
  return crest.x + crest.y * (1.0 - smoothstep(0.0, crest.z, x));
}
`;
