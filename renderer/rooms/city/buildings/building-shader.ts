/*
 * Puts together the shader text that places the buildings and paints their walls and roofs pixel
 * by pixel. The vertex stage stretches the unit box to a building's size, raises its ridge, turns
 * it and moves it to its place, then hands on the building's own numbers. The fragment stage
 * decides from the normal whether a pixel is roof or wall, measures it in frame pixels and lets a
 * painting function choose the colour. Those functions read globals that main must set first, and
 * besides the colour they return they may change the globals for lamp, shade and surface.
 */
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import {
  PIXELS_PER_RISE,
  PIXELS_PER_UNIT,
  SCREEN_RIGHT,
  SCREEN_UP,
  TOWARD_CAMERA,
} from "@/renderer/rooms/city/view/pixel-camera";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { BUILDING_PALETTE, Frontage } from "./building-styles";

/**
 * Writes two numbers into the shader text as a constant, rounded to five places: 1 and 0.5 become
 * vec2(1.00000, 0.50000).
 */
const vec2 = (x: number, y: number): string => `vec2(${x.toFixed(5)}, ${y.toFixed(5)})`;

/** Frame pixels at zoom 1 across the screen for a map unit, and up it for a unit of the world's height. */
const ACROSS_SCALE = (2 * PIXELS_PER_UNIT).toFixed(4);
/**
 * Multiplying a world height by this and by the zoom gives rows of frame pixels. The fixed
 * decimals matter here: GLSL does not multiply a float by a bare 8, but it does by 8.0000.
 */
const UP_SCALE = (2 * PIXELS_PER_RISE).toFixed(4);
/**
 * The screen's rightward direction on the ground. Its dot product with a wall's direction tells
 * how much of the wall runs across the screen: at 0.5, a map unit of wall covers half of the full
 * scale's pixels.
 */
const SCREEN_ACROSS = vec2(SCREEN_RIGHT.x, SCREEN_RIGHT.z);

/**
 * Both stages include this one text, so their declarations cannot drift apart. The flat values are
 * the same over a whole triangle and must not be blended, since the colours are palette places and
 * the last detail is a set of packed bits. Only the two points are interpolated, and from them
 * each pixel learns where on the building it lies.
 */
const BUILDING_VARYINGS = /* glsl */ `
varying vec3 worldPoint;
// In the building's own axes, in map units and world height, from its corner.
varying vec3 local;
flat varying vec3 localNormal;
flat varying vec3 worldNormal;
// Width, height of the walls, depth, and a number of the building's own.
flat varying vec4 size;
flat varying vec4 colours;
// The gable's rise, how high the street stands at the walls in view, and the style bits.
flat varying vec4 detail;
// Cosine and sine of the building's angle.
flat varying vec2 turn;
// Frame pixels across the screen for a map unit along this face, at zoom 1.
flat varying float alongScale;
`;

/**
 * The turn has to be set before turned() is called, because that function reads it. Adding half
 * the width and depth moves the origin of the local point from the middle to a corner, so that
 * walls are measured from 0. A roof's normal is rebuilt from the rise and half the width: a rise
 * of 0 gives one that points straight up, which is how a flat roof comes out of the same two
 * slopes. A wall that faces along the building's x runs along its z, hence the choice of direction
 * for the pixel scale.
 */
export const BUILDING_VERTEX = /* glsl */ `
attribute float ridge;
attribute vec4 iPlace;
attribute vec4 iSize;
attribute vec4 iColours;
attribute vec4 iDetail;
${BUILDING_VARYINGS}
vec3 turned(vec3 own) {
  return vec3(own.x * turn.x - own.z * turn.y, own.y, own.x * turn.y + own.z * turn.x);
}
void main() {
  turn = vec2(cos(iPlace.w), sin(iPlace.w));
  size = iSize;
  colours = iColours;
  detail = iDetail;
  vec3 scaled = position * iSize.xyz;
  scaled.y += ridge * iDetail.x;
  worldPoint = iPlace.xyz + turned(scaled);
  local = scaled + vec3(iSize.x / 2.0, 0.0, iSize.z / 2.0);
  localNormal = normal.y > 0.5 ? normalize(vec3(normal.x * iDetail.x, iSize.x / 2.0, 0.0)) : normal;
  worldNormal = turned(localNormal);
  vec2 along = abs(normal.x) > 0.5 ? vec2(-turn.y, turn.x) : turn;
  alongScale = abs(dot(along, ${SCREEN_ACROSS})) * ${ACROSS_SCALE};
  gl_Position = projectionMatrix * viewMatrix * vec4(worldPoint, 1.0);
}
`;

/** What the painting functions read, and beside the colour that they return, what they leave behind. */
const BUILDING_STATE = /* glsl */ `
uniform vec3 palette[${BUILDING_PALETTE.length}];
uniform float pixelsPerTile;
const vec3 GLASS = vec3(0.24, 0.31, 0.42);
const vec3 SHEEN = vec3(0.58, 0.68, 0.80);
const vec3 LAMP = vec3(1.0, 0.80, 0.42);
const vec3 OPENING = ${glslVec3("#3A3836")};
const vec3 STEP = ${glslVec3("#C8C5BE")};

float zoom;
float level;
// Close enough for trim, stoops and awnings.
bool isFine;
vec3 wall;
vec3 roof;
vec3 trim;
vec3 accent;
float seed;
float frontage;
float storey;
float bay;

vec3 surface;
float shade = 1.0;
float lamp = 0.0;

// How brightly a window is lit. Each is drawn afresh every 40 seconds, at a moment of its own.
float lamplight(float column, float floorNumber, float chance) {
  if (night < 0.05) return 0.0;
  float turnOf = floor(cityTime / 40.0 + 9.0 * hashOf(vec3(seed, column, floorNumber)));
  if (hashOf(vec3(seed + turnOf, column, floorNumber)) >= mix(0.05, chance, night)) return 0.0;
  return 0.8 + 0.2 * hashOf(vec3(column, floorNumber, seed));
}
`;

/**
 * In both wall functions the first test that matches wins, so their order is part of the drawing.
 * Tower storeys are counted from two pixels above the floor: with storeys of 2, a point at 4.3 is
 * 0.3 into floor 1 and shows sheen. House storeys are counted from the street, so that a slope
 * does not bury them: with a ground floor and storeys of 3, a point 7.5 above the street is 1.5
 * into floor 1 and can be a window. Whoever returns a window's glass sets the lamp first, and main
 * turns that into light.
 */
const WALLS = /* glsl */ `
// A tower keeps the whole city's windows at every zoom.
vec3 towerWall(float along, float span, float up, float top) {
  if (up > top - 1.0) return mix(wall, vec3(1.0), 0.3);
  if (up <= 2.0 || along <= 0.25 || along >= span - 0.25) return wall;
  float column = floor(along / bay);
  float floorNumber = floor((up - 2.0) / storey);
  float inFloor = up - 2.0 - floorNumber * storey;
  if (along - column * bay >= 1.0 || inFloor >= storey - 1.0) return wall;
  lamp = lamplight(column, floorNumber, 0.5);
  return inFloor < 0.5 ? SHEEN : mix(GLASS, wall, 0.25);
}

// All in frame pixels: along the wall, from its margin, and over the street.
vec3 groundFloor(float along, float inside, bool inWidth, float above, float ground, bool isTrimmed) {
  bool isLintel = above >= ground - 1.0;
  if (frontage == ${Frontage.Homes}.0) {
    if (isLintel) return isTrimmed ? trim : wall;
    if (!inWidth) return wall;
    // Some rows start with a garage, some with a door.
    float slot = mod(inside + (hashOf(vec3(seed, 3.0, 7.0)) < 0.6 ? 0.0 : 3.0), 5.0);
    if (slot < 2.0) return mix(wall, OPENING, 0.55);
    if (slot >= 3.0 && slot < 4.0) return isFine && above < 1.0 ? STEP : accent;
    return wall;
  }
  if (frontage == ${Frontage.Shops}.0) {
    if (isLintel) return isFine ? accent : wall;
    if (mod(along, 4.0) < 1.0) return wall;
    lamp = lamplight(floor(along / 4.0), -1.0, 0.8);
    return GLASS;
  }
  float slot = mod(along, 7.0);
  return slot >= 1.0 && slot < 5.0 ? mix(accent, OPENING, 0.4) : wall;
}

vec3 gableEnd(float along, float span, float overEaves, bool isTrimmed) {
  if (!isTrimmed) return wall;
  float perUp = ${UP_SCALE} * zoom;
  float peak = size.y + detail.x * (1.0 - abs(local.x - size.x / 2.0) / (size.x / 2.0));
  if ((peak - local.y) * perUp < 1.0) return trim;
  bool isAttic = detail.x * perUp >= 4.0 && abs(along - span / 2.0) < 0.5 && overEaves >= 1.0 && overEaves < 2.0;
  return isAttic ? GLASS : wall;
}

vec3 houseWall(bool isAcross, float along, float span, float up, float top) {
  bool isHouse = detail.x > 0.0;
  // A house's front is its gable end; a block's every wall is one.
  bool isFront = !isHouse || !isAcross;
  bool isTrimmed = isFine && isHouse && isFront;
  float street = (isAcross ? detail.y : detail.z) * 2.0 * zoom;
  float above = up - street;
  float ground = isFine ? 3.0 : 2.0;
  if (above < 0.0) return wall * 0.8;
  if (up >= top) return gableEnd(along, span, up - top, isTrimmed);
  if (up >= top - 1.0) return trim;
  if (isFine && up >= top - 2.0 && top - street >= 8.0) return wall * 0.78;
  if (level <= 1.0 || (!isFront && above < ground)) return wall;

  float margin = span >= 4.0 ? 1.0 : 0.0;
  float inside = along - margin;
  bool inWidth = inside >= 0.0 && along < span - margin;
  if (above < ground) return groundFloor(along, inside, inWidth, above, ground, isTrimmed);
  if (!inWidth) return wall;
  float floorHeight = isFine ? storey : max(2.0, storey - 1.0);
  float floorNumber = floor((above - ground) / floorHeight);
  float spacing = isFront ? bay : bay + 1.0;
  float column = floor(inside / spacing);
  if (inside - column * spacing < 1.0 && above - ground - floorNumber * floorHeight >= 1.0) {
    lamp = lamplight(column, floorNumber, 0.62);
    return GLASS;
  }
  return isTrimmed && span >= 4.0 ? trim : wall;
}
`;

/**
 * Each pixel looks only into its own lot, so a box must fit there together with its lean on the
 * screen; where no room is left, the roof stays bare. boxOnRoof follows the line of sight through
 * the heights at which it lies over the footprint. The greatest of these is what the viewer meets
 * first: the box's top if it reaches that far, otherwise the side where the line leaves. A lean
 * near zero becomes 0.0001 to keep the division finite. The same function finds shadows when the
 * lean points away from the sun. Sizes follow the rounded level, so boxes keep whole pixels.
 */
const ROOFS = /* glsl */ `
const vec3 SKYLIGHT = ${glslVec3("#A9C3D6")};
const vec3 PLANT = ${glslVec3("#D2D5D6")};
const vec3 TIMBER = ${glslVec3("#8C6648")};
const vec3 TANK_LID = ${glslVec3("#4E4640")};
const vec3 TRESTLE = ${glslVec3("#3C3834")};

// Ridge cap and eaves, so that a row's roofs read as a rhythm of gables.
vec3 gableRoof(float pixel) {
  float fromRidge = abs(local.x - size.x / 2.0) / pixel;
  float slope = size.x / 2.0 / pixel;
  if (slope >= 2.0 && fromRidge < 1.0) return mix(roof, trim, 0.35);
  return slope >= 3.0 && slope - fromRidge < 1.0 ? roof * 0.68 : roof;
}

const int BOX_TOP = 1;
const int BOX_ACROSS = 2;

// What a point of the roof shows of a box that stands on it between two heights: nothing (0), its top, its side across
// the width, or (3) the one across the depth. The lean is how far a height shifts what is seen.
int boxOnRoof(vec2 p, vec4 footprint, float from, float to, vec2 lean) {
  vec2 way = mix(lean, vec2(0.0001), vec2(lessThan(abs(lean), vec2(0.0001))));
  vec2 a = (p - footprint.zw) / way;
  vec2 b = (p - footprint.xy) / way;
  vec2 enters = min(a, b);
  vec2 leaves = max(a, b);
  float leave = min(min(leaves.x, leaves.y), to);
  if (max(max(enters.x, enters.y), from) > leave) return 0;
  if (leave >= to) return BOX_TOP;
  return leaves.x < leaves.y ? BOX_ACROSS : 3;
}

vec2 inOwnAxes(vec2 world) {
  return vec2(dot(world, turn), dot(world, vec2(-turn.y, turn.x)));
}

// Map units that a frame pixel spans along a direction of the ground.
float pixelAlong(vec2 way) {
  float up = dot(way, ${vec2(SCREEN_UP.x, SCREEN_UP.z)});
  return 1.0 / (length(vec2(dot(way, ${SCREEN_ACROSS}), up)) * ${ACROSS_SCALE} * level);
}

// Air conditioning, stair housings, water tanks and skylights, one at most in each lot of 11 pixels.
vec3 clutteredRoof() {
  vec2 pixel = vec2(pixelAlong(turn), pixelAlong(vec2(-turn.y, turn.x)));
  float pixelUp = 1.0 / (${UP_SCALE} * level);
  vec2 lots = floor(size.xz / (pixel * 11.0));
  if (min(lots.x, lots.y) < 1.0) return roof;
  vec2 lotSize = size.xz / lots;
  vec2 lot = min(floor(local.xz / lotSize), lots - 1.0);
  vec2 at = local.xz - lot * lotSize;

  float thrown = hashOf(vec3(lot, 53.0 * seed));
  float other = hashOf(vec3(lot.yx, 71.0 * seed));
  if (thrown < 0.3) return roof;
  vec2 foot = vec2(3.0 + floor(2.0 * other), 2.0);
  vec3 body = PLANT;
  float legs = 0.0;
  float top = 0.0;
  bool isTank = thrown >= 0.76 && thrown < 0.86;
  if (thrown < 0.58) {
    foot = vec2(2.0 + floor(2.0 * other), 2.0);
    top = (1.0 + floor(1.99 * other)) * pixelUp;
  } else if (thrown < 0.76) {
    foot = vec2(3.0, 3.0 + floor(2.0 * other));
    top = 3.0 * pixelUp;
    body = mix(wall, trim, 0.35);
  } else if (isTank) {
    foot = vec2(2.0);
    legs = 2.0 * pixelUp;
    top = legs + 3.0 * pixelUp;
    body = TIMBER;
  }
  foot *= pixel;

  // A point at a height shows where the ground this far away does.
  vec2 view = inOwnAxes(${vec2(-TOWARD_CAMERA.x / TOWARD_CAMERA.y, -TOWARD_CAMERA.z / TOWARD_CAMERA.y)});
  vec2 shown = view * top;
  vec2 least = 1.5 * pixel + max(-shown, 0.0);
  vec2 room = lotSize - 1.5 * pixel - foot - max(shown, 0.0) - least;
  if (min(room.x, room.y) < 0.0) return roof;
  vec2 corner = least + room * vec2(hashOf(vec3(lot, 13.0 * seed)), hashOf(vec3(lot, 29.0 * seed)));
  vec4 footprint = vec4(corner, corner + foot);

  if (top == 0.0) {
    if (any(lessThan(at, footprint.xy)) || any(greaterThan(at, footprint.zw))) return roof;
    lamp = lamplight(lot.x, lot.y + 40.0, 0.3);
    return mod(floor((at.x - footprint.x) / pixel.x), 2.0) < 1.0 ? SKYLIGHT : trim;
  }
  int seen = boxOnRoof(at, footprint, legs, top, view);
  if (seen == BOX_TOP) return isTank ? TANK_LID : body;
  if (seen != 0) {
    surface = seen == BOX_ACROSS
      ? vec3(turn.x, 0.0, turn.y) * -sign(view.x)
      : vec3(-turn.y, 0.0, turn.x) * -sign(view.y);
    return body;
  }
  vec4 trestle = footprint + vec4(pixel, -pixel) / 2.0;
  if (isTank && boxOnRoof(at, trestle, 0.0, legs, view) != 0) return TRESTLE;
  if (sunDir.y > 0.005) {
    vec2 toSun = inOwnAxes(sunDir.xz) / sunDir.y;
    toSun *= min(1.0, 2.0 / max(0.001, length(toSun)));
    if (boxOnRoof(at, footprint, 0.0, top, -toSun) != 0) shade = 0.0;
  }
  return roof;
}

vec3 flatRoof(vec2 pixel) {
  vec2 edges = min(local.xz, size.xz - local.xz) / pixel;
  return min(edges.x, edges.y) < 1.0 ? mix(roof, trim, 0.45) : clutteredRoof();
}
`;

/**
 * The style number holds the tower flag in bit 0, the frontage in the next two, the storey in the
 * next four and the bay above them: 275 is a tower with frontage 1, storeys of 2 and bays of 2.
 * The roof's pixel size is taken before any branch, as derivatives are undefined inside one that
 * neighbouring pixels may not share. Level is the rounded zoom, so fine detail starts at a zoom of
 * 2.5. Lamps are mixed in after nightfall, which would otherwise darken them, and the fog goes
 * over both.
 */
export const BUILDING_FRAGMENT = /* glsl */ `
${BUILDING_VARYINGS}
${CITY_SHADING}
${BUILDING_STATE}
${WALLS}
${ROOFS}
vec3 paletteColour(float place) {
  return palette[int(place + 0.5)];
}
void main() {
  zoom = pixelsPerTile / ${ACROSS_SCALE};
  level = floor(zoom + 0.5);
  isFine = level >= 3.0;
  vec2 roofPixel = max(abs(dFdx(local.xz)), abs(dFdy(local.xz)));
  surface = normalize(worldNormal);
  seed = size.w;
  wall = paletteColour(colours.x);
  roof = paletteColour(colours.y);
  trim = paletteColour(colours.z);
  accent = paletteColour(colours.w);
  float bits = floor(detail.w + 0.5);
  bool isTower = mod(bits, 2.0) > 0.5;
  frontage = mod(floor(bits / 2.0), 4.0);
  storey = mod(floor(bits / 8.0), 16.0);
  bay = floor(bits / 128.0);

  vec3 albedo;
  if (localNormal.y > 0.01) {
    albedo = detail.x > 0.0 ? gableRoof(roofPixel.x) : flatRoof(roofPixel);
  } else {
    bool isAcross = abs(localNormal.x) > 0.5;
    float closeness = isTower ? 1.0 : zoom;
    float along = (isAcross ? local.z : local.x) * alongScale * closeness;
    float span = (isAcross ? size.z : size.x) * alongScale * closeness;
    float up = local.y * ${UP_SCALE} * closeness;
    float top = size.y * ${UP_SCALE} * closeness;
    albedo = isTower ? towerWall(along, span, up, top) : houseWall(isAcross, along, span, up, top);
  }

  vec3 shown = nightfall(lit(albedo, banded(towardSun(surface) * sunlit(worldPoint, surface) * shade, 6.0)));
  if (lamp > 0.0) shown = mix(shown, LAMP * lamp, smoothstep(0.0, 0.4, night));
  FOG_OF_WAR(shown, worldPoint);
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;
