/*
 * Paints the walls of landmarks in the fragment shader, from numbers that the vertex shader hands
 * over unchanged for each triangle. The fragment's place in the world gives its column and row in
 * art pixels, and the finish picks a branch that sets the daylight colour, the glow and how far
 * the glow replaces it. Floodlight comes after that and spares what already shines at half
 * strength or more, so lit windows keep their colour; the outline's bulbs come last and override
 * both. The slopes for the picture on a lattice are taken before any branch or discard, as
 * derivatives need neighbouring fragments to run the same steps.
 */
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { PIXELS_PER_RISE } from "@/renderer/rooms/city/view/pixel-camera";
import { LandmarkFinish } from "./landmark-kit";

/**
 * The names of the attributes must match the keys that LandmarkKit.geometry() passes, and the
 * varyings must match the fragment shader's declarations. The flat ones reach a fragment from a
 * single corner without blending, which loses nothing because LandmarkKit.triangle() gives all
 * three corners the same style and span. World and facing are blended across the triangle, so the
 * fragment shader normalizes facing again. The normal goes through the model matrix itself, not
 * its inverse transpose, so it stays square to the wall under turns and even scaling, but not if a
 * mesh is stretched along one axis.
 */
export const LANDMARK_VERTEX = /* glsl */ `
attribute vec3 colour;
attribute vec3 accent;
attribute float finish;
attribute vec4 params;
attribute vec4 span;
varying vec3 world;
varying vec3 facing;
flat varying vec3 wallColour;
flat varying vec3 wallAccent;
flat varying float wallFinish;
flat varying vec4 wallParams;
flat varying vec4 wallSpan;
void main() {
  vec4 place = modelMatrix * vec4(position, 1.0);
  world = place.xyz;
  facing = mat3(modelMatrix) * normal;
  wallColour = colour;
  wallAccent = accent;
  wallFinish = finish;
  wallParams = params;
  wallSpan = span;
  gl_Position = projectionMatrix * viewMatrix * place;
}
`;

/** What lattices play at night: four programs in turn, each fading into the next. */
const LIGHT_SHOW = /* glsl */ `
float showProgram(int program, vec2 pixel, float t) {
  if (program == 0) return 0.2 + 0.7 * noiseOf(vec2(0.16 * pixel.x + 0.22 * t, 0.3 * pixel.y - 0.05 * t));
  if (program == 1) {
    float sway = 1.6 * sin(0.21 * pixel.x + 0.15 * t);
    return 0.25 + 0.6 * (0.5 + 0.5 * sin(0.8 * pixel.y - 0.9 * t + sway));
  }
  if (program == 2) {
    return 0.2 + 0.7 * pow(0.5 + 0.5 * sin(0.7 * t + 40.0 * hashOf(floor(pixel))), 5.0);
  }
  float sweep = mod(0.09 * pixel.x - 0.25 * t, 2.0 * PI) - PI;
  return 0.2 + 0.7 * exp(-1.5 * sweep * sweep);
}

float lightShow(vec2 pixel, float t) {
  float cycle = t / 45.0;
  int program = int(mod(floor(cycle), 4.0));
  float next = smoothstep(0.8, 1.0, fract(cycle));
  float level = showProgram(program, pixel, t);
  return next > 0.0 ? mix(level, showProgram((program + 1) % 4, pixel, t), next) : level;
}
`;

/**
 * One GLSL constant for each finish, such as "const int WINDOWS = 1;", so that the branches below
 * compare names with the very numbers the kit writes. A renamed key breaks the shader only when it
 * is compiled on the graphics card, not in TypeScript, and a new finish without a branch shows as
 * its plain colour. Values must stay below 16, as the code is split by remainder: 33 gives 33 % 16
 * = 1, windows, and 33 / 32 % 2 = 1, floodlit. With params of 3, 3, 1, 1, windows then fill the
 * columns divisible by 3, in the second row of each floor.
 */
const finishCases = Object.entries(LandmarkFinish)
  .map(([name, value]) => `const int ${name.toUpperCase()} = ${value};`)
  .join("\n");

// Walls are painted in art pixels: a column across the screen, and a row up from the pattern's foot.
export const LANDMARK_FRAGMENT = /* glsl */ `
uniform float showTime;
uniform float clockHours;
uniform sampler2D face;
uniform float faceMix;
uniform vec4 faceCrop;
uniform vec4 faceRect;
uniform vec3 uplight;
varying vec3 world;
varying vec3 facing;
flat varying vec3 wallColour;
flat varying vec3 wallAccent;
flat varying float wallFinish;
flat varying vec4 wallParams;
flat varying vec4 wallSpan;
${CITY_SHADING}
const float PI = 3.14159265;
const vec3 LAMPLIGHT = vec3(1.0, 0.80, 0.42);
${finishCases}
${LIGHT_SHOW}

float turnBetween(float a, float b) {
  return abs(mod(a - b + PI, 2.0 * PI) - PI);
}

// Somebody comes home or leaves every 40 seconds, each at a moment of their own.
bool isRoomLit(vec2 room, float chanceAtNight) {
  float change = floor(cityTime / 40.0 + 9.0 * hashOf(vec3(room, wallColour.r)));
  return hashOf(vec3(room.x + change, room.y, wallColour.g * 31.0)) < mix(0.04, chanceAtNight, night);
}

void main() {
  vec3 towards = normalize(facing) * (gl_FrontFacing ? 1.0 : -1.0);
  int code = int(wallFinish + 0.5);
  int finish = code % 16;
  bool isWall = towards.y < 0.5;
  vec4 p = wallParams;

  float height = world.y * ${PIXELS_PER_RISE.toFixed(5)};
  vec2 onScreen = vec2((world.x + world.z) * 8.0, (world.x - world.z) * 4.0 + height);
  float column = floor(onScreen.x);
  float row = floor(onScreen.y);
  float rise = floor(height - wallSpan.x);
  bool isTopRow = height >= wallSpan.y - 1.0;

  vec2 onFace = (onScreen - faceRect.xy) / faceRect.zw;
  // Neighbours may take another way through what follows, so the slopes are measured before it.
  vec2 acrossFace = dFdx(onFace) * faceCrop.xy;
  vec2 upFace = dFdy(onFace) * faceCrop.xy;

  vec3 albedo = wallColour;
  vec3 glow = vec3(0.0);
  float emission = 0.0;
  float lights = smoothstep(0.0, 0.4, night);

  if (isWall && (finish == WINDOWS || finish == CURTAIN)) {
    vec2 room = floor(vec2(column, rise) / p.xy);
    vec2 within = vec2(column, rise) - room * p.xy;
    if (finish == WINDOWS) {
      bool isPane = rise >= 0.0 && !isTopRow && within.x < p.z && within.y >= 1.0 && within.y < 1.0 + p.w;
      if (isPane) {
        albedo = wallAccent;
        if (p.w > 1.5 && within.y < 2.0) albedo = mix(albedo, vec3(0.62, 0.72, 0.84), 0.45);
        if (isRoomLit(room, 0.5)) {
          glow = LAMPLIGHT;
          emission = lights;
        }
      }
    } else if (within.y >= 1.0 && !isTopRow) {
      albedo = wallAccent;
      if (within.y < 2.0) albedo = mix(albedo, vec3(1.0), 0.3);
      if (within.x < 1.0) albedo = mix(albedo, wallColour, 0.45);
      vec2 glint = normalize(normalize(sunDir.xz) + vec2(-0.7071, 0.7071));
      if (sunDir.y >= 0.0 && dot(normalize(towards.xz), glint) >= 0.985) {
        albedo = mix(albedo, vec3(1.0, 0.97, 0.9), 0.55 * (1.0 - night));
      }
      if (within.x >= 1.0 && isRoomLit(room, 0.55)) {
        glow = mix(LAMPLIGHT, vec3(0.95, 0.93, 0.85), 0.5);
        emission = lights;
      }
    }
  } else if (finish == LATTICE) {
    bool isInFace = all(greaterThan(onFace, vec2(0.0))) && all(lessThan(onFace, vec2(1.0)));
    if (!gl_FrontFacing) discard;
    bool isGap = isWall && mod(column, p.x) >= 1.0 && mod(rise, p.y) >= 1.0;
    if (isGap && !(faceMix > 0.5 && isInFace)) discard;
    float level = 0.3 + 0.75 * lightShow(vec2(column, rise), showTime);
    if (faceMix > 0.0 && isInFace) {
      vec3 seen = textureGrad(face, onFace * faceCrop.xy + faceCrop.zw, acrossFace, upFace).rgb;
      float brightness = dot(seen, vec3(0.3, 0.59, 0.11));
      level = mix(level, 0.08 + 0.95 * smoothstep(0.08, 0.85, brightness), faceMix);
    }
    vec3 tint = mix(vec3(0.78, 0.86, 1.0), vec3(1.0, 0.93, 0.82), 0.5 + 0.5 * sin(0.05 * showTime));
    glow = tint * level;
    emission = smoothstep(0.1, 0.7, night) * p.z;
  } else if (isWall && finish == ARCADE) {
    float opening = floor((column - p.w) / p.x);
    float within = column - p.w - opening * p.x;
    bool isOpen = within < p.y && rise >= 0.0 && rise < p.z;
    bool isArch = p.y >= 3.0 && rise >= p.z - 1.0;
    if (isArch && (within < 1.0 || within >= p.y - 1.0)) isOpen = false;
    // Faces have solid edges, but those of a round wall are too narrow for any.
    bool isRound = wallSpan.w - wallSpan.z < 1.5;
    if (isOpen && (isRound || (column >= wallSpan.z + 1.0 && column < wallSpan.w - 1.0))) {
      albedo = wallAccent;
      if (code >= 64 && hashOf(vec3(opening, wallColour.r, 5.0)) < 0.8) {
        glow = LAMPLIGHT * 0.85;
        emission = lights;
      }
    }
  } else if (isWall && finish == BRACE) {
    bool isFrame = mod(rise, p.y) < 1.0 || mod(column, p.x) < 1.0;
    bool isBrace = mod(column + 2.0 * rise, 2.0 * p.z) < 2.0 || mod(column - 2.0 * rise, 2.0 * p.z) < 2.0;
    if (!isBrace) albedo = isFrame ? mix(wallAccent, wallColour, 0.35) : wallAccent;
    if (!isBrace && !isFrame) {
      if (hashOf(vec3(floor(column / p.x), floor(rise / p.y), 3.0)) < mix(0.04, 0.5, night)) {
        glow = LAMPLIGHT;
        emission = lights;
      }
    }
  } else if (isWall && finish == FLUTE) {
    if (mod(column, p.x) < 1.0) albedo *= 0.7;
  } else if (finish == CLOCK) {
    vec2 hand = vec2(column, row) - p.xy;
    float reach = length(hand);
    if (reach > p.z) discard;
    float angle = atan(hand.x, hand.y);
    glow = wallColour;
    emission = 0.15 + 0.85 * night;
    if (reach >= p.z - 0.7) {
      albedo = vec3(0.45, 0.38, 0.28);
      emission = 0.0;
    } else if (reach <= 0.5 || turnBetween(angle, fract(clockHours) * 2.0 * PI) < 0.4) {
      albedo = wallAccent;
      emission = 0.0;
    } else if (turnBetween(angle, clockHours / 12.0 * 2.0 * PI) < 0.4) {
      albedo = mix(wallAccent, wallColour, 0.45);
      glow = albedo;
    }
  } else if (finish == SEATS) {
    if (mod(row, p.x) < 1.0) albedo = wallAccent;
    // Half an art pixel each, or spectators would be larger than players.
    vec2 seat = floor(2.0 * onScreen);
    if (hashOf(vec3(seat, 2.0)) < p.y) {
      float shirt = hashOf(vec3(seat, 9.0));
      albedo = shirt < 0.35 ? vec3(0.95, 0.94, 0.9)
        : shirt < 0.6 ? vec3(0.96, 0.45, 0.12)
        : shirt < 0.8 ? vec3(0.16, 0.15, 0.16)
        : vec3(0.8, 0.62, 0.48);
    }
  } else if (finish == NEON) {
    glow = wallColour;
    emission = 0.25 + 0.75 * night;
  } else if (finish == LAMP) {
    glow = wallColour;
    emission = 0.35 + 0.65 * night;
  }

  bool isUplit = code / 32 % 2 == 1;
  if (isUplit && night > 0.0 && emission < 0.5) {
    float up = clamp((height - wallSpan.x) / max(1.0, wallSpan.y - wallSpan.x), 0.0, 1.0);
    glow = albedo * uplight * (0.95 - 0.45 * up);
    emission = 0.9 * lights;
  }
  bool isOutlined = code / 16 % 2 == 1;
  if (isOutlined && isWall) {
    bool isWestEdge = towards.x < -0.5 && column < wallSpan.z + 1.0;
    if (isTopRow || column >= wallSpan.w - 1.0 || isWestEdge) {
      glow = vec3(1.0, 0.98, 0.92);
      emission = lights * (mod(column + row, 2.0) < 1.0 ? 1.0 : 0.55);
    }
  }

  vec3 shown = mix(nightfall(lit(albedo, sunOn(world, towards))), glow, clamp(emission, 0.0, 1.0));
  FOG_OF_WAR(shown, world);
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;
