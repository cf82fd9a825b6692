/*
 * Holds the shader texts for the meadow's ground, with path, puddles, firelight and mist. Palette
 * colours and the path's numbers are written into the text when the module loads, while fire,
 * moon, feet and pools arrive as uniforms each frame can change. The fragment text strings the
 * pieces together in order: the layers bring the noise the others call, and all of them come after
 * the uniforms they read.
 */
import { glslVec3, NOISE_GLSL } from "@/renderer/rooms/engine/shader-text";
import { FIRE_COLOURS, LIGHT_COLOURS, NIGHT_AIR } from "./palette";
import { PATH } from "./places";

/**
 * Fixes the length of the feet array in the shader. Entries with a w of 0 or less are skipped, so
 * spare ones can be left at zero.
 */
export const MAX_FEET = 18;
/**
 * The loop over pools runs through all of them; a w of 0 adds no light.
 */
export const MAX_POOLS = 6;

/**
 * Patterns are laid out by world position, so they don't move with the mesh. The normal is passed
 * on unturned, which fits the world only as long as the mesh isn't rotated.
 */
export const MEADOW_VERTEX = /* glsl */ `
varying vec3 worldPoint;
varying vec3 facing;
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  worldPoint = world.xyz;
  facing = normal;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

const FAR = glslVec3(NIGHT_AIR.far);
const HAZE = glslVec3(NIGHT_AIR.haze);
const FOG = glslVec3(NIGHT_AIR.fog);
const MOON = glslVec3(LIGHT_COLOURS.moon);
const RIM = glslVec3(LIGHT_COLOURS.rim);
const WARM = glslVec3(FIRE_COLOURS.warm);
const EMBER = glslVec3(FIRE_COLOURS.ember);
const CANDLE = glslVec3(FIRE_COLOURS.candle);
const FIRE_POOL = glslVec3("#E0A050");

/**
 * Four decimals also give a whole number its point, 1 becoming 1.0000, since GLSL won't multiply a
 * float by an integer literal.
 */
const [HEADING, WIND, BEND, WIDTH] = [PATH.heading, PATH.wind, PATH.bend, PATH.width].map((part) =>
  part.toFixed(4),
);

/**
 * The second reading of a painting is turned and 1.31 times larger, so its repeats don't line up
 * with the first. In cover, strokes of 0.5 leave the amount as it is, while 1 adds 0.35 and 0
 * takes as much away; the border therefore frays most where the amount is near a half.
 */
const LAYERS = /* glsl */ `
uniform sampler2D grass;
uniform sampler2D earth;
uniform sampler2D leaves;
uniform sampler2D moss;
${NOISE_GLSL}
/** Noise that comes to rest where a pixel covers more than a lump of it, so that the far meadow doesn't shimmer. */
float calm(vec2 q) {
  vec2 width = fwidth(q);
  return mix(noiseOf(q), 0.5, smoothstep(0.25, 0.7, max(width.x, width.y)));
}
/** A painting, read twice so that it never shows where it repeats. */
vec3 layerAt(sampler2D painting, vec2 p, float tile, float offset) {
  vec3 straight = texture2D(painting, p / tile).rgb;
  vec2 turned = vec2(0.8 * p.x + 0.6 * p.y, -0.6 * p.x + 0.8 * p.y);
  vec3 aside = texture2D(painting, turned / (1.31 * tile) + offset).rgb;
  return mix(straight, aside, smoothstep(0.35, 0.65, calm(0.21 * p + offset)));
}
/** Noise alone has upright edges. */
vec2 bent(vec2 p) {
  return p + 1.6 * (vec2(calm(0.7 * p + 13.0), calm(0.7 * p + 41.0)) - 0.5);
}
float lightness(vec3 colour) {
  return dot(colour, vec3(0.3, 0.55, 0.15));
}
/** One layer takes over from another along its brush strokes. */
float cover(float amount, float strokes) {
  float edge = amount + 0.7 * (strokes - 0.5);
  float w = max(fwidth(edge), 0.02);
  return smoothstep(0.5 - w, 0.5 + w, edge);
}
`;

/**
 * The path winds off behind the fire, toward smaller z. Dividing by the root of 1 plus slope
 * squared turns the sideways distance into roughly the distance square to the path, or it would
 * look thinner wherever it runs aslant. The strongest of trodden ring, path and bare patches wins,
 * so overlaps don't add up.
 */
const WORN_GROUND = /* glsl */ `
float pathAt(vec2 p) {
  float behind = fire.z - p.y;
  float d = max(behind, 0.0);
  float middle = fire.x + ${HEADING} * d + ${WIND} * sin(${BEND} * d);
  float slope = ${HEADING} + ${WIND} * ${BEND} * cos(${BEND} * d);
  float across = abs(p.x - middle) / sqrt(1.0 + slope * slope);
  float width = ${WIDTH} * (0.85 + 0.3 * calm(0.9 * p + 2.0));
  return (1.0 - smoothstep(0.5 * width, width, across)) * smoothstep(0.3, 1.0, behind);
}
float wornAt(vec2 p, float fromFire) {
  float trodden = 1.0 - smoothstep(0.95, 1.7, fromFire + 0.5 * (calm(1.4 * p) - 0.5));
  float bare = smoothstep(0.62, 0.78, calm(0.42 * bent(p) + 3.7)) * (1.0 - smoothstep(7.0, 16.0, fromFire));
  return max(max(trodden, pathAt(p)), 0.9 * bare);
}
`;

/**
 * Treats the puddle as a flat mirror and looks up sky, moon and flames along the reflected view,
 * which has to be of length 1. The higher the power, the smaller the glint.
 */
const WATER = /* glsl */ `
vec3 waterAt(vec3 view, vec2 p, float low) {
  vec3 back = reflect(view, vec3(0.0, 1.0, 0.0));
  vec3 water = mix(1.15 * ${HAZE}, ${FAR}, smoothstep(0.05, 0.4, back.y));
  float moonlit = max(dot(back, normalize(moonward)), 0.0);
  water += ${MOON} * (0.12 * pow(moonlit, 60.0) + 1.4 * pow(moonlit, 900.0));
  vec3 flames = normalize(fire + vec3(0.0, 0.7, 0.0) - worldPoint);
  water += ${WARM} * 0.7 * fireLight * pow(max(dot(back, flames), 0.0), 90.0);
  float ripples = smoothstep(0.85, 1.0, sin(40.0 * p.y + 6.0 * calm(3.0 * p)));
  return water + ${RIM} * 0.06 * ripples;
}
`;

/**
 * In each foot, xz is the spot and w the radius. The x of the result is the shadow thrown away
 * from the fire, the y the dark right underneath. With fireLight at 1, a foot 2 from the fire has
 * a reach of 2.2 and its shadow rounds off from 1.32 on. A brighter fire shortens it. Taking the
 * maximum keeps crossing shadows from going black.
 */
const SHADOWS = /* glsl */ `
/** How dark the ground is thrown by what stands between it and the fire, and right under that. */
vec2 shadowsAt(vec2 p) {
  float flicker = max(1.15 - 0.15 * fireLight, 0.5);
  vec2 dark = vec2(0.0);
  for (int index = 0; index < ${MAX_FEET}; index++) {
    vec4 foot = feet[index];
    float w = foot.w;
    if (w <= 0.0) continue;
    vec2 offset = p - foot.xz;
    vec2 away = foot.xz - fire.xz;
    float fall = length(away);
    away /= max(fall, 0.001);
    float forth = dot(offset, away);
    float side = dot(offset, vec2(-away.y, away.x));
    float reach = (1.0 + 0.6 * fall) * flicker;
    float spread = w * (0.95 + 0.5 * clamp(forth / reach, 0.0, 1.0));
    float tip = max(forth / reach - 0.6, 0.0) / 0.4;
    float thrown = (1.0 - smoothstep(0.82, 1.0, length(vec2(side / spread, tip)))) * smoothstep(-w, 0.0, forth);
    float near = length(offset) / w;
    dark = max(dark, vec2(thrown, exp(-2.2 * near * near)));
  }
  return dark;
}
`;

/**
 * The order matters: earth, moss and leaves are laid first, then moonlight, fire and lantern
 * pools, then shadows. Water comes after those, so the shadows don't darken reflections, and mist
 * and distance go over everything. In full shadow the fire's pool drops to a quarter, and the
 * colour is then multiplied by 0.34. A lantern pool mixes in by a half at most, however bright it
 * is.
 */
export const MEADOW_FRAGMENT = /* glsl */ `
uniform vec3 fire;
uniform float fireLight;
uniform vec3 moonward;
uniform vec4 feet[${MAX_FEET}];
uniform vec4 pools[${MAX_POOLS}];
varying vec3 worldPoint;
varying vec3 facing;
${LAYERS}
${WORN_GROUND}
${WATER}
${SHADOWS}
void main() {
  vec2 p = worldPoint.xz;
  vec3 view = worldPoint - cameraPosition;
  float reach = length(view);
  view /= reach;
  float fromFire = distance(p, fire.xz);

  vec3 green = layerAt(grass, p, 2.6, 0.0);
  vec3 brown = layerAt(earth, p, 2.0, 0.37);
  vec3 litter = layerAt(leaves, p, 1.3, 0.61);
  vec3 soft = layerAt(moss, p, 1.8, 0.13) * vec3(0.72, 0.8, 0.82);

  float patches = 0.6 * calm(0.16 * p) + 0.4 * calm(0.4 * p + 4.0);
  float tone = 0.6 * patches + 0.4 * calm(0.03 * p + 7.0);
  float worn = wornAt(p, fromFire);
  float onEarth = cover(worn, 1.0 - 2.2 * lightness(green));
  vec3 colour = mix(green * (0.8 + 0.45 * tone), brown * (0.85 + 0.3 * tone), onEarth);

  float hollows = calm(0.33 * bent(p) + 21.0) + 0.12 * (1.0 - smoothstep(-9.0, -1.0, p.x));
  float mossy = smoothstep(0.58, 0.74, hollows) * (1.0 - onEarth);
  colour = mix(colour, soft, 0.9 * cover(mossy, 2.5 * lightness(soft)));

  float edges = clamp(4.0 * worn * (1.0 - worn), 0.0, 1.0) * smoothstep(0.35, 0.7, calm(1.1 * p + 8.0));
  edges *= 1.0 - smoothstep(16.0, 34.0, reach);
  vec2 blown = vec2(0.94 * p.x + 0.34 * p.y, -0.34 * p.x + 0.94 * p.y) * vec2(0.45, 1.1);
  float drifts = smoothstep(0.64, 0.8, calm(blown + 11.0)) * (1.0 - smoothstep(9.0, 24.0, reach));
  float leafy = max(0.85 * edges, drifts);
  colour = mix(colour, litter * vec3(1.05, 0.95, 0.92), cover(leafy, 2.0 * lightness(litter)));

  float wet = calm(p * vec2(0.7, 1.1) + 5.0) + 0.05 * (calm(7.0 * p) - 0.5);
  colour = mix(colour, colour * vec3(0.5, 0.52, 0.6), onEarth * smoothstep(0.56, 0.64, wet));
  float low = 0.45 * wet + 0.55 * calm(p * vec2(1.2, 1.9) + 31.0);
  float shore = smoothstep(0.7, 0.7 + max(1.5 * fwidth(low), 0.002), low);
  float puddle = onEarth * (1.0 - leafy) * smoothstep(0.0, 0.3, fromFire - 1.6) * shore;
  vec3 water = waterAt(view, p, low);
  float lip = smoothstep(0.702, 0.72, low);

  float slope = max(dot(normalize(facing), normalize(vec3(0.5, 0.7, -0.6))), 0.0);
  float catches = smoothstep(0.62, 0.72, tone + 0.25 * slope);
  float open = smoothstep(2.5, 9.0, fromFire) * (1.0 - smoothstep(8.0, 30.0, reach));
  colour += ${RIM} * (0.05 * catches + 0.25 * lightness(green)) * open * (1.0 - onEarth);

  vec2 dark = shadowsAt(p);
  float pool = fireLight / (1.0 + 0.7 * fromFire * fromFire) * (1.0 - 0.75 * dark.x);
  colour = colour * (1.0 + 2.2 * pool * ${FIRE_POOL}) + 0.05 * pool * ${FIRE_POOL};
  float close = fireLight / (1.0 + 2.4 * fromFire * fromFire);
  colour += ${EMBER} * 0.22 * close * close;
  for (int index = 0; index < ${MAX_POOLS}; index++) {
    vec2 offset = p - pools[index].xz;
    float k = clamp(pools[index].w / (1.0 + 6.0 * dot(offset, offset)), 0.0, 0.5);
    colour = mix(colour, 0.4 * colour + 0.4 * ${CANDLE}, k);
  }
  colour *= (1.0 - 0.4 * dark.y) * (1.0 - 0.66 * dark.x);
  colour = mix(colour, water, puddle * (0.6 + 0.4 * lip)) + ${RIM} * 0.07 * puddle * (1.0 - lip);

  float mist = smoothstep(0.45, 0.85, calm(p * vec2(0.07, 0.22) + 1.7));
  mist *= (0.12 + 0.18 * smoothstep(4.0, 12.0, reach)) * (1.0 - smoothstep(60.0, 160.0, reach));
  colour = mix(colour, 0.3 * ${FOG}, mist);
  colour = mix(colour, ${FAR}, 1.0 - exp2(-reach / 120.0));
  float moonPath = pow(max(dot(normalize(view.xz), normalize(moonward.xz)), 0.0), 140.0);
  colour = mix(colour, ${RIM}, moonPath * smoothstep(10.0, 60.0, reach) * (0.06 + 0.06 * patches));
  colour = mix(colour, ${HAZE}, 0.5 * smoothstep(150.0, 1100.0, reach));
  gl_FragColor = vec4(colour, 1.0);
}
`;
