/**
 * `outlineAt(kind, across, along, detail)` is positive within a petal, in halves of its width. The kinds are those of
 * `PETAL_OUTLINES`, `across` runs from -1 to 1 and `along` from 0 to 1.
 */
export const PETAL_OUTLINE_SHAPES = /* glsl */ `
float arch(float along) {
  return max(0.0, sin(3.14159265 * along));
}
float roundAt(float a, float u, float v, float detail) {
  float width = sqrt(arch(pow(v, 1.35))) * mix(0.3, 1.0, smoothstep(0.0, 0.42, v));
  return width * (1.0 + 0.05 * detail * sin(38.0 * v + 5.0 * a)) - u;
}
float strapAt(float a, float u, float v, float detail) {
  float width = sqrt(clamp((1.0 - v) / 0.16, 0.0, 1.0)) * mix(0.5, 1.0, smoothstep(0.0, 0.3, v));
  return width - u - 0.08 * detail * step(0.9, v) * abs(sin(4.7 * a));
}
float notchedAt(float a, float u, float v) {
  float top = 0.94 + 0.06 * cos(9.42 * a);
  return min(mix(0.22, 1.0, smoothstep(0.0, 0.85, v)) - u, 2.5 * (top - v));
}
float frillAt(float a, float u, float v, float detail) {
  float top = 0.84 + 0.16 * abs(sin(5.5 * a + detail));
  return min(mix(0.28, 1.0, sqrt(v)) - u, 2.5 * (top - v));
}
float heartAt(float u, float v) {
  float side = 1.05 * arch(pow(v, 0.62)) - u;
  return u < 0.4 ? min(side, 2.0 * (v - 0.13 * (1.0 - u / 0.4))) : side;
}
float toothedAt(float u, float v) {
  return pow(arch(pow(v, 0.8)), 0.85) * (1.0 - 0.16 * fract(8.0 * v - 0.6 * u)) - u;
}
float featherAt(float u, float v) {
  float leaflets = 1.6 * (0.2 - abs(fract(7.0 * v - 1.3 * u) - 0.5));
  return max(2.0 * (0.09 - u), min(pow(arch(v), 0.7) - u, leaflets));
}
float leaningOval(vec2 at, vec2 middle, vec2 axis, vec2 reach) {
  vec2 o = at - middle;
  return 1.0 - length(vec2(dot(o, axis), dot(o, vec2(axis.y, -axis.x))) / reach);
}
/** A long wing before, and a round one behind it. */
float wingAt(float a, float v) {
  vec2 at = vec2(0.65 * a, v);
  float fore = leaningOval(at, vec2(0.24, 0.5), vec2(0.5, 0.866), vec2(0.5, 0.25));
  float hind = leaningOval(at, vec2(-0.24, 0.33), vec2(-0.707, 0.707), vec2(0.36, 0.27));
  return 0.5 * max(fore, hind);
}
float lobedAt(float a, float v) {
  vec2 o = vec2(a, v - 0.52);
  return 2.0 * (0.48 * (1.0 + 0.09 * cos(5.0 * atan(o.x, o.y))) - length(vec2(0.5 * o.x, o.y)));
}
float outlineAt(int kind, float across, float along, float detail) {
  float u = abs(across);
  float v = clamp(along, 0.0, 1.0);
  if (kind == 0) return roundAt(across, u, v, detail);
  if (kind == 1) return strapAt(across, u, v, detail);
  if (kind == 2) return notchedAt(across, u, v);
  if (kind == 3) return pow(arch(pow(v, 0.85)), 0.8) - u;
  if (kind == 4) return frillAt(across, u, v, detail);
  if (kind == 5) return heartAt(u, v);
  if (kind == 6) return toothedAt(u, v);
  if (kind == 7) return featherAt(u, v);
  if (kind == 8) return wingAt(across, v);
  return lobedAt(across, v);
}
`;
