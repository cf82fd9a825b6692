/** `smoothNoise(p)` lies between 0 and 1 and has lumps of about 1. */
export const NOISE_GLSL = /* glsl */ `
float cellHash(vec2 p) {
  return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453);
}
float smoothNoise(vec2 p) {
  vec2 cell = floor(p);
  vec2 f = fract(p);
  f = f * f * (3.0 - 2.0 * f);
  return mix(
    mix(cellHash(cell), cellHash(cell + vec2(1.0, 0.0)), f.x),
    mix(cellHash(cell + vec2(0.0, 1.0)), cellHash(cell + vec2(1.0, 1.0)), f.x),
    f.y
  );
}
`;
