/*
 * Holds the GLSL pieces that turn a three.js material into the wet ground of the yard. The vertex
 * pieces hand the world position to the fragment shader, where GROUND_PARS declares the uniforms
 * and helpers. GROUND_PAINT then colours the ground and GROUND_REFLECTIONS adds mirrored light.
 * The last two share local variables, so they must end up in the same function, paint first.
 */
import { DINER_LAYOUT } from "./layout";
import { SCENE_GLSL, steppedDiffuse } from "./scene-shader";

/**
 * The mirrored sign is centred on the same point from which findWasher() measures, so moving the
 * puddle in the layout moves both. Where the ground is wet comes from wetMap, which has to agree
 * with it.
 */
const { puddle } = DINER_LAYOUT;

/**
 * GROUND_PARS declares this varying again for the fragment shader. Name and type must match in
 * both, or the program doesn't link.
 */
export const GROUND_VERTEX_PARS = "varying vec3 vGround;";
/**
 * Reads `transformed`, so it has to come after three's begin_vertex chunk, which declares it.
 */
export const GROUND_VERTEX_START = "vGround = (modelMatrix * vec4(transformed, 1.0)).xyz;";

/**
 * In ringsAt() a ripple holds its centre in xy, its age in z and its strength in w; a strength of
 * 0 adds nothing. The front moves out by 0.42 per unit of age: at age 1 it is 0.42 from the
 * centre, and exp(-1.4) has left about a quarter of the strength. In chalkAt() the pixel width px
 * is divided by the cell size of 0.34, which keeps the chalk lines about as thick on screen from
 * near and far.
 */
export const GROUND_PARS = /* glsl */ `
varying vec3 vGround;
uniform sampler2D wetMap;
uniform vec4 wetRect;
uniform vec3 neon;
uniform vec3 signAt;
uniform vec2 signSize;
uniform sampler2D signGlow;
uniform vec3 signLevels;
uniform vec3 pink;
uniform vec3 teal;
uniform vec3 warm;
uniform float warmX;
uniform vec3 night;
uniform float wallZ;
uniform vec4 ripples[4];
uniform float time;
${SCENE_GLSL}

const vec2 MANHOLE = vec2(-1.45, 0.95);
const vec2 HOPSCOTCH = vec2(-2.85, -0.55);
const vec2 DRAIN = vec2(1.95, 0.85);
const vec2 PUDDLE = vec2(${puddle.x.toFixed(2)}, ${puddle.z.toFixed(2)});

/** The grid of a hopscotch, in cells. Pink first, then blue up to the arc that is home. */
vec4 chalkAt(vec2 g, float px) {
  vec2 h = (g - HOPSCOTCH) / 0.34;
  const float TURN = -0.35;
  h = vec2(h.x * cos(TURN) - h.y * sin(TURN), h.x * sin(TURN) + h.y * cos(TURN));
  float line = px / 0.34;
  float row = floor(h.y);
  bool isDouble = row == 2.0 || row == 4.0;
  float halfWide = isDouble ? 1.0 : 0.5;
  bool isInside = h.y >= 0.0 && h.y <= 5.0 && abs(h.x) <= halfWide + line;
  bool isSide = abs(abs(h.x) - halfWide) <= line;
  bool isCross = abs(h.y - floor(h.y + 0.5)) <= line;
  bool isMiddle = isDouble && abs(h.x) <= 0.5 * line;
  bool isHome = h.y >= 5.0 && abs(distance(h, vec2(0.0, 5.0)) - 0.6) <= line;
  bool isDrawn = (isInside && (isSide || isCross || isMiddle)) || isHome;
  float worn = step(0.35, noiseOf(g * 9.0));
  return vec4(row <= 2.0 ? vec3(0.85, 0.62, 0.72) : vec3(0.6, 0.78, 0.9), isDrawn ? worn : 0.0);
}

/** How far the rings on the water push what is mirrored, and how high they stand. */
vec2 ringsAt(vec2 g) {
  vec2 push = vec2(0.0);
  float crest = 0.0;
  for (int i = 0; i < 4; i++) {
    vec4 ring = ripples[i];
    vec2 away = g - ring.xy;
    float d = length(away);
    float front = ring.z * 0.42;
    float wave = sin((d - front) * 70.0);
    float fade = ring.w * exp(-1.4 * ring.z) * (1.0 - smoothstep(front - 0.02, front + 0.04, d))
      * smoothstep(0.0, 0.05, d) * smoothstep(front - 0.35, front - 0.05, d);
    push += away / max(d, 0.0001) * wave * fade;
    crest += max(wave, 0.0) * fade;
  }
  return vec2(length(push) * sign(push.x + push.y), crest);
}
`;

/**
 * Order matters here, as later layers cover earlier ones: stones and cracks, then the manhole
 * cover, the chalk and the drain. The drain raises wetness to at least 0.6 before the last line
 * darkens wet ground, and GROUND_REFLECTIONS reads that raised value too. px is the width of a
 * screen pixel on the ground. Stones are left out once it exceeds their size of 0.03, since they
 * would flicker.
 */
export const GROUND_PAINT = /* glsl */ `
vec2 g = vGround.xz;
vec2 gWidth = fwidth(g);
float px = max(gWidth.x, gWidth.y);
float wetness = texture2D(wetMap, (g - wetRect.xy) / wetRect.zw).r;
diffuseColor.rgb *= noiseOf(g * 0.8) >= 0.62 ? 0.88 : 1.0;
float stone = hashOf(floor(g / 0.03));
if (px <= 0.03) diffuseColor.rgb *= stone >= 0.94 ? 1.16 : stone <= 0.05 ? 0.88 : 1.0;
float crack = noiseOf(g * 1.6 + 11.0);
float crackWidth = fwidth(crack);
if (abs(crack - 0.5) <= 0.6 * crackWidth && noiseOf(g * 0.7 + 3.0) >= 0.56) diffuseColor.rgb *= 0.6;

float cover = distance(g, MANHOLE);
if (cover <= 0.3) {
  diffuseColor.rgb = mix(diffuseColor.rgb, vec3(0.36, 0.35, 0.42), 0.75);
  vec2 stud = abs(fract((g - MANHOLE) / 0.055) - 0.5);
  if (max(stud.x, stud.y) <= 0.18 && cover <= 0.25) diffuseColor.rgb *= 1.35;
  if (abs(cover - 0.28) <= 0.8 * px) diffuseColor.rgb *= 0.5;
}

vec4 chalk = chalkAt(g, px);
diffuseColor.rgb = mix(diffuseColor.rgb, chalk.rgb * 0.75, 0.8 * chalk.a);

vec2 grate = abs(g - DRAIN);
if (grate.x <= 0.17 && grate.y <= 0.1) {
  diffuseColor.rgb = fract((g.x - DRAIN.x) / 0.035) >= 0.5 ? vec3(0.03, 0.03, 0.06) : vec3(0.3, 0.3, 0.36);
  wetness = max(wetness, 0.6);
}
diffuseColor.rgb *= 1.0 - 0.5 * stepsOf(wetness, 2.0);
`;

export const GROUND_LIT = steppedDiffuse(0.22, 4);

/**
 * Needs g and wetness from GROUND_PAINT. Streaks widen and fade away from the wall: 5 units out
 * the pink one is 0.6 wide instead of 0.3 and has exp(-1.1), about a third, of its strength. In
 * the pool, `middle` is where the ray mirrored at the puddle's centre meets the plane of the sign.
 * Subtracting it makes that centre show the middle of the sign. The limits on ray.z and on the
 * camera's distance keep the divisions away from zero. The last term lights just the pool's edge,
 * as pool * (1 - pool) is 0 at both ends.
 */
export const GROUND_REFLECTIONS = /* glsl */ `
vec2 rings = ringsAt(g);
vec3 view = normalize(cameraPosition - vGround);
float sheen = 0.25 + 0.75 * pow(1.0 - view.y, 2.5);
float shakenX = g.x + rings.x * 0.06;
float outward = max(0.0, g.y - wallZ);
float pinkAway = (shakenX - signAt.x) / (0.3 + 0.06 * outward);
float warmAway = (shakenX - warmX) / (0.5 + 0.12 * outward);
float pinkStreak = exp(-pinkAway * pinkAway) * exp(-0.22 * outward);
float warmStreak = exp(-warmAway * warmAway) * exp(-0.4 * outward);
vec3 shine = neon * stepsOf(pinkStreak * 0.85, 2.0) * 0.4 + warm * stepsOf(warmStreak, 2.0) + night * 0.3;
outgoingLight += shine * sheen * stepsOf(wetness, 2.0) * (1.0 + 2.0 * rings.y);

float speck = hashOf(floor(g / 0.035) + 17.0);
if (speck >= 0.985 && wetness >= 0.45 && sin(time * (1.5 + 3.0 * fract(13.0 * speck)) + 60.0 * speck) >= 0.75) {
  outgoingLight += neon * pinkStreak * 1.6 + warm * warmStreak * 1.4 + night * 0.6;
}

float pool = smoothstep(0.78, 0.95, wetness);
if (pool > 0.0) {
  // The view goes on upward from the water, to the plane in which the sign hangs. It is bent so that the puddle always
  // shows the sign, from however near the yard is seen.
  vec3 ray = vec3(-view.x, view.y, -view.z);
  float travel = (signAt.z - g.y) / min(ray.z, -0.001);
  float reach = (PUDDLE.y - signAt.z) / max(cameraPosition.z - PUDDLE.y, 0.1);
  vec2 middle = vec2(PUDDLE.x + (PUDDLE.x - cameraPosition.x) * reach, max(cameraPosition.y, 0.1) * reach);
  vec2 seen = vec2(shakenX + ray.x * travel - middle.x + signAt.x, ray.y * travel * signAt.y / middle.y);
  vec2 uvSeen = (seen - signAt.xy) / signSize + 0.5 + vec2(sin(g.y * 60.0) * 0.004, rings.x * 0.06);
  vec2 inside = smoothstep(vec2(0.0), vec2(0.08), uvSeen) * smoothstep(vec2(0.0), vec2(0.08), 1.0 - uvSeen);
  vec3 glow = textureLod(signGlow, clamp(uvSeen, 0.0, 1.0), 2.0).rgb * inside.x * inside.y;
  vec3 mirror = pink * (glow.r * signLevels.x + glow.g * signLevels.y) * 0.85
    + teal * glow.b * signLevels.z * 0.5
    + night * (0.35 + 0.25 * smoothstep(0.0, 1.0, uvSeen.y));
  outgoingLight = mix(outgoingLight, outgoingLight * 0.25 + mirror * (1.0 + 1.5 * rings.y), 0.9 * pool);
  outgoingLight += vec3(0.07, 0.08, 0.13) * pool * (1.0 - pool) * 3.0;
}
`;
