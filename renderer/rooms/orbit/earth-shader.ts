/*
 * Makes the GLSL text for a flat plane that covers the view. The vertex shader turns a corner into
 * a ray in the room, and the fragment shader turns that ray into the Earth's frame and meets it
 * with a ball of radius 1. A hit is painted by `ground` under a thin haze, a miss by `sky`. The
 * palette is written into the text as constants when the module loads, so a changed colour needs a
 * newly built shader. One dither value per pixel, `noise`, is handed down through the painting
 * functions, which shift their thresholds by it.
 */
import { glslVec3, glslVec3List, HASH_GLSL, ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";
import { ORBIT_PALETTE } from "./palette";

/** How high the air reaches, in radii of the Earth. */
export const AIR = 0.03;

/** Fills the view whatever the camera does, and knows in which direction of the room each pixel lies. */
export const EARTH_VERTEX = /* glsl */ `
varying vec3 vRay;
void main() {
  vec4 corner = inverse(projectionMatrix) * vec4(position.xy, 1.0, 1.0);
  vRay = transpose(mat3(viewMatrix)) * (corner.xyz / corner.w);
  gl_Position = vec4(position.xy, 1.0, 1.0);
}
`;

/**
 * These two lists are taken out because their entries mean different things and get a GLSL name
 * each. The colours left over are looked up by name below.
 */
const { city, sunrise, ...colors } = ORBIT_PALETTE;

/**
 * A key becomes the name of a GLSL array, as long as its list. The shader indexes without
 * checking, so a list must reach the highest index used: 3 for the ocean, land, snow and clouds,
 * where 0 is the night, and 4 for the three limbs, because `air` counts four edges. SPACE, AURORA
 * and the nebulas need three entries. DUSK holds two pairs, first for ground and thin cloud, then
 * from index 2 for thick cloud.
 */
const BANDS = {
  SPACE: colors.space,
  NEBULA: colors.nebula,
  NEBULA_TEAL: colors.nebulaTeal,
  NEBULA_PINK: colors.nebulaPink,
  OCEAN: colors.ocean,
  GREEN: colors.green,
  SAND: colors.sand,
  SNOW: colors.snow,
  CLOUD: colors.cloud,
  DUSK: colors.dusk,
  LIMB: colors.limb,
  LIMB_DUSK: colors.limbDusk,
  LIMB_NIGHT: colors.limbNight,
  AURORA: colors.aurora,
};
/**
 * These become plain `vec3` constants. The shader multiplies several of them by more than 1, for
 * example CITY_CORE by 1.9, so the palette's value is not the final brightness.
 */
const SINGLE_COLORS = {
  CITY: city[0],
  CITY_CORE: city[1],
  CITY_LED: city[2],
  SHALLOWS: colors.shallows,
  AIRGLOW: colors.airglow,
  SUNRISE_CORE: sunrise[0],
  SUNRISE_GOLD: sunrise[1],
};

/**
 * `toFixed` gives AIR a decimal point, so 0.03 is written as 0.030. A bare whole number would be
 * an integer in GLSL and could not initialise a float. It also rounds to three decimals, so a
 * finer height would differ here from the exported one. SEAM scales the dither in `band`: a noise
 * of 0.5 moves an edge by 0.025.
 */
const CONSTANTS = `
${Object.entries(BANDS)
  .map(([name, list]) => `const vec3 ${name}[${list.length}] = ${glslVec3List(list)};`)
  .join("\n")}
${Object.entries(SINGLE_COLORS)
  .map(([name, color]) => `const vec3 ${name} = ${glslVec3(color)};`)
  .join("\n")}
const float PI = 3.14159265;
const float AIR = ${AIR.toFixed(3)};
const float SEAM = 0.05;
`;

/**
 * `band` needs its edges in rising order: a value of 0.2 against -0.02, 0.16 and 0.42 without
 * noise passes two of them and gives 2. `sphere` leaves out the squared length of the direction,
 * so that has to be 1. From 1.32 straight down at radius 1 it gives 0.32 and 2.32. A ball behind
 * the origin gives negative distances too, so testing for more than 0 covers both that and a miss.
 * `read` takes its slopes from the caller, and a softness of 4 reads about two mipmap levels
 * coarser.
 */
const TOOLS = /* glsl */ `
/** How many of the edges lie below, with the seams between the bands dithered. */
int band(float value, vec3 edges, float noise) {
  vec3 below = step(edges, vec3(value + noise * SEAM));
  return int(below.x + below.y + below.z);
}

/** The nearest and the farthest distance at which a ray meets a ball around the centre, or -1. */
vec2 sphere(vec3 origin, vec3 direction, float radius) {
  float b = dot(origin, direction);
  float inside = b * b - dot(origin, origin) + radius * radius;
  if (inside < 0.0) return vec2(-1.0);
  return vec2(-b - sqrt(inside), -b + sqrt(inside));
}

/** Where on a map something lies, and how far its neighbours on the screen are. */
struct Place {
  vec2 at;
  vec2 dx;
  vec2 dy;
};

vec4 read(sampler2D map, Place place, float softness) {
  return textureGrad(map, place.at, place.dx * softness, place.dy * softness);
}
`;

/**
 * The level is the height as a share of AIR: 0.015 without noise gives 0.5, which passes 0.12 and
 * 0.3 and picks entry 2. The alpha is either 0 or 1, so callers can test it or scale by it. The
 * lowest band is brightened except at night, and the airglow is a thin line near level 0.6, in the
 * sky alone. For the ground, `main` passes a made-up height that stays below AIR only where the
 * ray grazes the surface, within about an eighth of a right-angled look.
 */
const AIR_BANDS = /* glsl */ `
/** The colour of the air at a height, with an alpha of 0 where there is none. */
vec4 air(float height, float day, float noise, bool isSky) {
  float level = height / AIR + noise * 0.06;
  if (level >= 1.0) return vec4(0.0);
  vec4 below = step(vec4(0.12, 0.3, 0.55, 0.8), vec4(level));
  int index = int(dot(below, vec4(1.0)));
  float when = day + noise * 0.04;
  vec3 color = when > 0.1 ? LIMB[index] : when > -0.08 ? LIMB_DUSK[index] : LIMB_NIGHT[index];
  if (index == 0 && when > -0.08) color *= 1.6;
  if (isSky && when < -0.12 && abs(level - 0.6) < 0.035) color = mix(color, AIRGLOW, 0.6);
  return vec4(color, 1.0);
}
`;

/**
 * `cover` weighs the fine pattern with a much larger reading of the same map, so that its repeats
 * are harder to see. Fine 0.6 and broad 0.5 give 0.6, which is thick cloud, but over full desert
 * only 0.15, which is clear. `moved` keeps the slopes, so both readings compare at the same
 * softness. In `towardSun`, the small addend keeps `normalize` from a zero vector where the sun
 * has no sideways part, and the 2.5 undoes the widening that `main` gives the clouds' slopes.
 */
const CLOUDS = /* glsl */ `
float cover(Place place, float desert) {
  float fine = read(clouds, place, 1.0).r;
  Place wide = Place(place.at * 0.17 + vec2(0.31, 0.57), place.dx, place.dy);
  float broad = read(clouds, wide, 4.0).r;
  return fine * (0.45 + 1.1 * broad) * (1.0 - 0.75 * desert);
}

Place moved(Place place, vec2 way) {
  return Place(place.at + way, place.dx, place.dy);
}

/** On the clouds' map, two pixels of the screen toward the sun. */
vec2 towardSun(vec3 normal, Place place) {
  vec3 body = spin * normal;
  vec3 east = normalize(vec3(body.z, 0.0, -body.x));
  vec3 north = cross(body, east);
  vec3 mapSun = spin * sun;
  vec2 sunward = normalize(vec2(dot(mapSun, east), dot(mapSun, north)) + 0.0001);
  return sunward * length(place.dx) * 0.8 / 2.5;
}
`;

/**
 * The steps in `ground` paint over one another, so their order counts: surface, coast, cloud or
 * its shadow, dusk, city lights, lightning. A cloud with clear sky one step toward the sun is a
 * lit edge and goes up a shade, and one with clear sky behind it goes down. Relief compares the
 * land with its blurred surroundings: 0.04 brighter gives 0.36, enough for one band more. At clock
 * 0 `isStruck` is within its first flash, so `lightning` has to be 0 for a still picture.
 */
const GROUND = /* glsl */ `
const vec3 BRIGHTNESS = vec3(0.3, 0.5, 0.2);

vec3 landColor(vec3 land, float relief, float desert, int light, float noise) {
  int rise = light == 0 ? 0 : relief >= 0.35 ? 1 : relief <= -0.35 ? -1 : 0;
  int lit = clamp(light + rise, 0, 3);
  float ice = smoothstep(0.55, 0.8, dot(land, BRIGHTNESS));
  if (ice + noise * 0.2 > 0.5) return SNOW[lit];
  return desert + noise * 0.2 > 0.5 ? SAND[lit] : GREEN[lit];
}

vec3 seaColor(float seaAround, vec2 uv, int light, float noise) {
  vec3 color = OCEAN[light];
  if (light > 0 && seaAround + noise * 0.12 < 0.7) color = mix(OCEAN[min(light + 1, 3)], SHALLOWS, 0.3);
  float wave = hashOf(vec3(floor(uv * vec2(4096.0, 2048.0)), 0.0));
  if (light > 1 && wave > 0.9985 && fract(wave * 97.0 + clock * 0.4) < 0.5) color = OCEAN[3] * 1.5;
  return color;
}

vec3 cityLights(vec3 color, Place place, float noise) {
  float city = read(lights, place, 1.0).r;
  float which = fract(sin(dot(floor(place.at * vec2(2048.0, 1024.0)), vec2(39.3468, 11.135))) * 24634.6345);
  if (city * city > 0.07 + (noise + 0.5) * 0.25) {
    return city > 0.6 ? CITY_CORE * 1.9 : which > 0.86 ? CITY_LED * 1.4 : CITY * 1.4;
  }
  return read(lights, place, 4.0).r + noise * 0.12 > 0.32 ? mix(color, CITY, 0.35) : color;
}

/** Two flickers a beat, in few of the clouds' cells. */
bool isStruck(vec2 cloudAt) {
  vec2 cell = cloudAt * 5.0;
  float strike = hashOf(vec3(floor(cell) + floor(clock * 1.5) * vec2(17.0, 31.0), 0.0));
  float within = fract(clock * 1.5);
  bool flashes = within < 0.08 || (within > 0.18 && within < 0.24);
  vec2 away = fract(cell) - 0.5;
  return strike > 0.993 && flashes && dot(away, away) < 0.1;
}

vec3 ground(vec3 normal, Place place, Place cloudPlace, float noise) {
  vec4 land = read(surface, place, 1.0);
  vec4 about = read(surface, place, 7.0);
  float day = dot(normal, sun);
  int light = band(day, vec3(-0.02, 0.16, 0.42), noise);
  float desert = smoothstep(0.12, 0.35, land.r - land.b);
  float relief = dot(land.rgb - about.rgb, BRIGHTNESS) * 9.0 + noise * 0.5;

  vec3 color = land.a + noise * 0.1 > 0.5
    ? seaColor(about.a, place.at, light, noise)
    : landColor(land.rgb, relief, desert, light, noise);
  if (light > 1 && land.a < 0.5 && about.a + noise * 0.1 > 0.42) color = SAND[3];

  vec2 sunStep = towardSun(normal, cloudPlace);
  float density = cover(cloudPlace, desert) + noise * 0.05;
  bool isThick = density > 0.58;
  bool isCloudy = density > 0.4;
  if (isCloudy) {
    int shade = isThick ? min(light + 1, 3) : light;
    if (light > 0) {
      if (cover(moved(cloudPlace, sunStep), desert) < 0.4) shade = min(shade + 1, 3);
      else if (cover(moved(cloudPlace, -sunStep), desert) < 0.4) shade = max(shade - 1, 0);
    }
    color = CLOUD[shade];
  } else if (light > 0 && cover(moved(cloudPlace, 2.0 * sunStep), desert) > 0.5) {
    color *= 0.72;
  }

  float dusk = day + noise * 0.015;
  if (dusk > -0.008 && dusk < (isThick ? 0.04 : 0.018)) color = DUSK[(isThick ? 2 : 0) + (dusk > 0.008 ? 1 : 0)];

  if (light == 0 && !isThick) color = cityLights(color, place, noise);
  if (light == 0 && isCloudy && lightning > 0.0 && isStruck(cloudPlace.at)) color = CLOUD[3] * 1.5;
  return color;
}
`;

/**
 * `space` works in the room's frame, where the galaxy's axis is given, while `direction`,
 * `closest`, `sun` and `dawn` are in the Earth's. It reads with `textureLod` because the angle
 * from `atan` jumps by a full turn, which would spoil automatic slopes. Level 0 returns early, so
 * `level - 1` stays a valid index. In `curtains`, `rise` runs from 0 at the foot to 1 at the top.
 * `rising` measures in radii of the sun's disc and comes last, so the sun lies over air and
 * aurora.
 */
const SKY = /* glsl */ `
vec3 space(vec3 ray, float above, float noise) {
  float ring = above + noise * SEAM * 0.5;
  vec3 color = ring < 0.085 ? SPACE[2] : ring < 0.2 ? SPACE[1] : SPACE[0];

  vec3 first = normalize(cross(galaxy, vec3(0.0, 0.0, 1.0)));
  float along = atan(dot(ray, cross(galaxy, first)), dot(ray, first));
  float across = dot(ray, galaxy);
  vec3 gas = textureLod(nebula, vec2(along / (2.0 * PI) + 0.5, 0.5 + (across + 0.04) / 1.1), 0.0).rgb;
  float wisps = textureLod(clouds, vec2(along * 1.6, across * 9.0) + vec2(0.62, 0.27), 2.5).r;
  float glow = (gas.r * 1.1 + (wisps - 0.45) * 0.3) * smoothstep(0.1, 0.25, above);
  int level = band(glow, vec3(0.24, 0.48, 0.72), noise * 1.3);
  if (level == 0) return color;
  if (gas.b > 0.45 && glow > 0.4) return NEBULA_PINK[level - 1];
  return gas.g > 0.85 ? NEBULA_TEAL[level - 1] : NEBULA[level - 1];
}

/** The aurora: curtains of rays, which stand higher where they are brighter. \`along\` is the angle around the Earth. */
vec3 curtains(vec3 color, float along, float above, float dark, float noise) {
  float fold = 0.6 + 0.4 * sin(29.0 * along + 1.8 * sin(11.0 * along + 0.3 * clock) + 0.4 * clock);
  float ray = sin(260.0 * along + 3.0 * sin(23.0 * along - 0.5 * clock));
  float broad = sin(97.0 * along + 2.0 * sin(31.0 * along + 0.2 * clock));
  float shine = fold * (0.55 + 0.25 * ray * ray + 0.2 * broad * broad);

  float foot = 0.006 + 0.003 * sin(31.0 * along + 0.25 * clock);
  float height = (0.03 + 0.012 * sin(17.0 * along - 0.18 * clock)) * (0.7 + 0.9 * shine);
  float rise = (above - foot) / height;
  if (rise < 0.0 || rise > 1.0) return color;
  float glow = shine * (1.0 - 0.75 * rise) * dark * (0.3 + 0.7 * aurora);
  if (glow + noise * 0.3 < 0.24) return color;
  return mix(color, AURORA[rise < 0.3 ? 0 : rise < 0.65 ? 1 : 2], 0.4 + min(0.3, 0.42 * glow));
}

/** The sun on the horizon, with its beams. */
vec3 rising(vec3 color, vec3 direction, float noise) {
  if (sunrise <= 0.0 || dot(direction, dawn) < 0.0) return color;
  vec3 right = normalize(cross(dawn, vec3(0.0, 1.0, 0.0)));
  vec2 at = vec2(dot(direction, right), dot(direction, cross(right, dawn))) / 0.011;
  float reach = length(at);
  if (reach < 1.0) return SUNRISE_CORE * (1.0 + 1.6 * sunrise);
  float beams = max(exp(-3.0 * abs(at.x)), exp(-3.0 * abs(at.y))) * (1.0 - smoothstep(1.0, 8.0, reach));
  float slants = max(exp(-2.5 * abs(at.x - at.y)), exp(-2.5 * abs(at.x + at.y))) * (1.0 - smoothstep(1.0, 4.5, reach));
  float halo = 1.0 - smoothstep(1.0, 3.2, reach);
  float shine = max(beams, max(0.7 * slants, 0.65 * halo)) * sunrise;
  return shine + noise * 0.4 > 0.45 ? mix(color, SUNRISE_GOLD * 1.6, 0.85) : color;
}

vec3 sky(vec3 ray, vec3 direction, vec3 closest, float noise) {
  float above = length(closest) - 1.0;
  float day = dot(normalize(closest), sun);
  vec4 limb = air(above, day, noise, true);
  vec3 color = limb.a > 0.0 ? limb.rgb : space(ray, above, noise);

  float aside = acos(clamp(dot(normalize(closest.xz), normalize(dawn.xz)), -1.0, 1.0));
  if (limb.a > 0.0 && sunrise * (1.0 - smoothstep(0.0, 0.4, aside)) + noise * 0.3 > 0.4) {
    color = mix(color, SUNRISE_GOLD * 1.3, 0.5);
  }
  float dark = 1.0 - smoothstep(-0.14, 0.0, day);
  if (aurora > 0.0 && dark > 0.0) color = curtains(color, atan(closest.x, -closest.z), above, dark, noise);
  return rising(color, direction, noise);
}
`;

/**
 * The uniform names must match the keys in `createEarth`, and they stand before the joined parts,
 * which read them. The parts keep their order because GLSL needs a function declared before its
 * use. The slopes are taken outside the branch, where derivatives are defined. Where `uv.x` jumps
 * from 0.999 to 0.001, its slope is -0.998 but that of `other` is 0.002, so the smaller one is
 * right.
 */
export const EARTH_FRAGMENT = /* glsl */ `
uniform mat3 toPlanet;
uniform mat3 spin;
uniform vec3 sun;
uniform float altitude;
uniform float cloudDrift;
uniform vec3 galaxy;
uniform float clock;
uniform float lightning;
uniform float aurora;
uniform float sunrise;
uniform vec3 dawn;
uniform sampler2D surface;
uniform sampler2D lights;
uniform sampler2D clouds;
uniform sampler2D nebula;
varying vec3 vRay;
${[CONSTANTS, ORDERED_DITHER, HASH_GLSL, TOOLS, AIR_BANDS, CLOUDS, GROUND, SKY].join("")}
void main() {
  vec3 ray = normalize(vRay);
  vec3 direction = toPlanet * ray;
  vec3 eye = vec3(0.0, 1.0 + altitude, 0.0);
  float nearest = sphere(eye, direction, 1.0).x;
  bool isGround = nearest > 0.0;
  float noise = ordered(gl_FragCoord.xy);

  // Beyond the limb the map goes on at the ray's closest approach, so that its slopes have no jump there.
  vec3 closest = eye + direction * max(-dot(eye, direction), 0.0);
  vec3 normal = normalize(isGround ? eye + direction * nearest : closest);
  vec3 body = spin * normal;
  float latitude = asin(clamp(body.y, -1.0, 1.0));
  float longitude = atan(body.x, body.z);
  vec2 uv = vec2(fract(longitude / (2.0 * PI) + 0.5), latitude / PI + 0.5);
  // One of the two has no seam here.
  vec2 other = vec2(fract(longitude / (2.0 * PI) + 1.0) - 0.5, uv.y);
  vec4 across = vec4(dFdx(uv), dFdx(other));
  vec4 down = vec4(dFdy(uv), dFdy(other));
  vec2 dx = abs(across.x) < abs(across.z) ? across.xy : across.zw;
  vec2 dy = abs(down.x) < abs(down.z) ? down.xy : down.zw;

  vec3 color;
  if (isGround) {
    const vec2 REPEATS = vec2(18.0, 9.0);
    vec2 cloudAt = vec2((longitude + cloudDrift) / (2.0 * PI), latitude / PI) * REPEATS;
    Place cloudPlace = Place(cloudAt, dx * REPEATS * 2.5, dy * REPEATS * 2.5);
    color = ground(normal, Place(uv, dx, dy), cloudPlace, noise);
    float rim = 1.0 - abs(dot(normal, direction));
    vec4 haze = air((1.0 - rim) * AIR * 8.0, dot(normal, sun), noise, false);
    color = mix(color, haze.rgb, 0.5 * haze.a);
  } else {
    color = sky(ray, direction, closest, noise);
  }
  gl_FragColor = vec4(color, 1.0);
}
`;
