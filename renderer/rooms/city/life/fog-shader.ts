import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { PIXELS_PER_UNIT, SCREEN_RIGHT } from "@/renderer/rooms/city/view/pixel-camera";

/** A ball keeps its size on the screen at every zoom, like the city's sprites, and drifts an art pixel at a time. */
export const FOG_VERTEX = /* glsl */ `
attribute vec4 puff;
attribute vec2 look;
uniform vec2 resolution;
varying vec2 offset;
flat varying vec2 extent;
flat varying float seed;
flat varying float depth;
flat varying float thickness;

void main() {
  vec4 centre = projectionMatrix * viewMatrix * vec4(puff.xyz, 1.0);
  vec2 middle = floor((centre.xy * 0.5 + 0.5) * resolution) + 0.5;
  extent = vec2(1.0, look.x) * puff.w * ${PIXELS_PER_UNIT.toFixed(5)};
  offset = position.xy * (extent + 1.0);
  seed = look.y;
  depth = centre.z;
  // What the depth buffer makes of the ball's radius.
  thickness = -projectionMatrix[2][2] * puff.w;
  gl_Position = vec4((middle + offset) / resolution * 2.0 - 1.0, centre.z, 1.0);
}
`;

/** Painted like a cloud in four tones: the sun warms the tops, and the body keeps the shade's cool light. */
export const FOG_FRAGMENT = /* glsl */ `
varying vec2 offset;
flat varying vec2 extent;
flat varying float seed;
flat varying float depth;
flat varying float thickness;
${CITY_SHADING}
const vec3 FOG = vec3(0.98, 0.98, 0.97);
const vec3 MOONLIT = vec3(0.26, 0.3, 0.46);

void main() {
  float dither = ordered(floor(gl_FragCoord.xy * 0.5));
  vec2 p = floor(offset + 0.5) / max(extent, 0.5);
  float angle = atan(p.y, p.x);
  float r = length(p) / (1.0 + 0.07 * sin(5.0 * angle + 40.0 * seed) + 0.05 * sin(9.0 * angle - 17.0 * seed));
  if (1.0 - smoothstep(0.8, 1.0, r) <= dither + 0.5) discard;

  float bulge = sqrt(max(0.0, 1.0 - min(1.0, r * r)));
  vec3 normal = normalize(vec3(p, bulge));
  float sunSide = clamp(-1.5 * dot(sunDir, vec3(${SCREEN_RIGHT.toArray().map((part) => part.toFixed(5))})), 0.0, 1.0);
  vec3 toLight = normalize(vec3(-0.35 - 0.35 * sunSide, 0.8, 0.55));
  float tone = clamp(0.75 * dot(normal, toLight) + 0.35, 0.0, 1.0);
  float band = floor(3.0 * tone + 0.45 * dither + 0.5) / 3.0;
  vec3 colour = FOG * mix(shadeTint * 1.25, sunTint, mix(0.22, 1.05, band * band));
  colour = mix(nightfall(colour), FOG * MOONLIT * (0.7 + 0.5 * band), night * 0.7);

  gl_FragColor = vec4(colour, 1.0);
  gl_FragDepth = (depth - thickness * bulge) * 0.5 + 0.5;
  #include <colorspace_fragment>
}
`;
