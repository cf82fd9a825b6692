/*
 * Builds the GLSL text that city materials share for sunlight, night, lamp glow and fog. A
 * fragment's light comes from sunOn, which multiplies how far the surface faces the sun by a march
 * through the height texture, and lit turns that into colour between the shade's tint and the
 * sun's. The march takes 72 steps of at most 0.0625 map units over the ground, so no shadow
 * reaches farther than 4.5. The fog macros come last because they replace or grey the finished
 * colour: fogOfWar sorts a fragment by its distance outside the frame of play, and the macro then
 * keeps, greys, shrouds or discards it.
 */
import { CITY_BOUNDS, CITY_SIDE } from "@/renderer/rooms/city/city-places";
import { glslVec3, NOISE_GLSL, ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";
import { MAX_CLEAR_AREAS, ROOM_BACKDROP } from "./city-light";
import { PIXELS_PER_RISE } from "./pixel-camera";

/**
 * Writes a number as a GLSL float literal. The fixed decimals matter: a plain 16 would be an int
 * in the shader, which GLSL ES doesn't convert by itself, while this gives 16.00000. Anything
 * finer than five decimals is lost. The scale of the heights goes through here too: 255 /
 * PIXELS_PER_RISE is about 26.03, so a red value of 1 in the texture stands for 255 art pixels of
 * height.
 */
const float = (value: number): string => value.toFixed(5);
/**
 * The shader packs these into one vec4 in the order x0, z0, x1, z1, and reads xy as the least
 * corner and zw as the greatest. Swapped corners would leave no place with a negative distance in
 * outsideFrame, and would break the column test in frontOfFrame.
 */
const { x0, z0, x1, z1 } = CITY_BOUNDS;

/**
 * What every material of the city lights its fragments with. It goes before a shader's own functions, in either stage, and
 * takes the light's `uniforms`. It brings `ORDERED_DITHER` and `NOISE_GLSL` along. Last of all, a fragment calls `FOG_OF_WAR(colour, world)`, or the ground's
 * `FOG_OF_WAR_GROUND(colour, world)`: both change the `vec3` variable `colour`.
 */
export const CITY_SHADING = /* glsl */ `
uniform sampler2D cityHeights;
uniform sampler2D cityGlow;
uniform vec3 sunDir;
uniform vec3 sunTint;
uniform vec3 shadeTint;
uniform float night;
uniform float cityTime;
uniform vec4 cityClear[${MAX_CLEAR_AREAS}];
${ORDERED_DITHER}${NOISE_GLSL}
// The world's y of the tallest thing at a place of the ground.
float tallestAt(vec2 xz) {
  return textureLod(cityHeights, xz / ${float(CITY_SIDE)}, 0.0).r * ${float(255 / PIXELS_PER_RISE)};
}

// 1 where the sun reaches a surface. Each step toward it goes half a texel of the heights over the ground.
float sunlit(vec3 point, vec3 normal) {
  if (sunDir.y < 0.005 || dot(normal, sunDir) <= 0.0) return 0.0;
  vec3 way = sunDir / max(0.05, length(sunDir.xz)) * 0.0625;
  vec3 at = point + normal * 0.09;
  for (int i = 0; i < 72; i++) {
    at += way;
    if (at.y > 16.0) return 1.0;
    if (tallestAt(at.xz) > at.y + 0.02) return 0.0;
  }
  return 1.0;
}

// How much a surface faces the sun, which shines over it however low it stands.
float towardSun(vec3 normal) {
  return clamp(dot(normal, sunDir) / max(0.12, sunDir.y), 0.0, 1.25);
}

float stepped(float value, float levels, vec2 pixel) {
  return floor(value * levels + ordered(pixel) * 0.9 + 0.5) / levels;
}

float banded(float value, float levels) {
  return floor(value * levels + 0.5) / levels;
}

// How brightly the sun shines on a surface, in a few steps.
float sunOn(vec3 point, vec3 normal) {
  return banded(towardSun(normal) * sunlit(point, normal), 4.0);
}

vec3 lit(vec3 albedo, float light) {
  return albedo * mix(shadeTint, sunTint, clamp(light, 0.0, 1.4));
}

vec3 nightfall(vec3 colour) {
  return colour * mix(vec3(1.0), vec3(0.27, 0.31, 0.54), night);
}

// How much light the street lamps give there.
float glowAt(vec2 xz) {
  return textureLod(cityGlow, xz / ${float(CITY_SIDE)}, 0.0).r;
}

const vec4 FRAME_OF_PLAY = vec4(${[x0, z0, x1, z1].map(float).join(", ")});

// Map units to the frame of play, whose edge is ragged; negative inside it.
float outsideFrame(vec2 xz) {
  vec2 beyond = max(FRAME_OF_PLAY.xy - xz, xz - FRAME_OF_PLAY.zw);
  float away = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0);
  return away + (noiseOf(xz * 0.7) + 0.5 * noiseOf(xz * 2.1) - 0.75) * 1.4;
}

// Whether something that stands there would hide a part of the frame of play.
bool frontOfFrame(vec2 xz) {
  float column = xz.x + xz.y;
  if (column < FRAME_OF_PLAY.x + FRAME_OF_PLAY.y || column > FRAME_OF_PLAY.z + FRAME_OF_PLAY.w) return false;
  return xz.y - xz.x > 2.0 * min(FRAME_OF_PLAY.w, column - FRAME_OF_PLAY.x) - column;
}

bool clearOfFog(vec2 xz) {
  for (int i = 0; i < ${MAX_CLEAR_AREAS}; i++) {
    if (all(greaterThanEqual(xz, cityClear[i].xy)) && all(lessThanEqual(xz, cityClear[i].zw))) return true;
  }
  return false;
}

const int FOG_DROPPED = -1;
const int FOG_NONE = 0;
const int FOG_GREY = 1;
const int FOG_SHROUD = 2;

int fogOfWar(vec3 world, vec2 pixel, bool standing) {
  float outside = outsideFrame(world.xz);
  float dither = ordered(pixel);
  if (outside < dither * 1.5) return FOG_NONE;
  if (standing && clearOfFog(world.xz)) return FOG_NONE;
  if (standing && frontOfFrame(world.xz)) return FOG_DROPPED;
  if (outside > 30.0 + dither * 6.0) return standing ? FOG_DROPPED : FOG_SHROUD;
  return FOG_GREY;
}

vec3 greyed(vec3 colour) {
  float level = dot(colour, vec3(0.299, 0.587, 0.114));
  return mix(vec3(level), colour, 0.18) * 0.58 + vec3(0.02, 0.03, 0.06);
}

// No functions: only a fragment shader may drop its fragment and knows its pixel.
#define FOG_OF_WAR(colour, world) { int fogHere = fogOfWar(world, gl_FragCoord.xy, true); if (fogHere == FOG_DROPPED) discard; if (fogHere == FOG_GREY) colour = greyed(colour); }
#define FOG_OF_WAR_GROUND(colour, world) { int fogHere = fogOfWar(world, gl_FragCoord.xy, false); if (fogHere == FOG_SHROUD) colour = ${glslVec3(ROOM_BACKDROP)}; if (fogHere == FOG_GREY) colour = greyed(colour); }
`;
