import { Color, type ColorRepresentation, type Scene, Vector2, Vector3, Vector4 } from "three";
import { ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";
import { DEPTHS } from "@/renderer/rooms/frontier/layout";
import { type PixelRaster, pixelTexture } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { createBackdrop } from "./backdrop";
import { CLOUD_MAP } from "./cloud-map";

/** What the evening has come to. All but the meteor go from 0 to 1. */
export type EveningState = Readonly<{
  dusk: number;
  /** How much of each colour the night leaves. */
  light: Vector3;
  /** The time by which stars and rays move. */
  twinkle: number;
  venus: number;
  /** Of the green light that a setting sun can end with. */
  flash: number;
  /** Where a shooting star began, how far it is from 0 to 1, and its length. */
  meteor: Readonly<{ x: number; y: number; progress: number; length: number }>;
}>;

export type Sky = Readonly<{
  layout(
    columns: number,
    rows: number,
    horizon: number,
    sun: Readonly<{ x: number; y: number; radius: number }>,
  ): void;
  setSun(x: number, y: number): void;
  evening(state: EveningState): void;
  /** How far the clouds have gone. */
  drift(amount: number): void;
  dispose(): void;
}>;

/** From the horizon upwards, each with the height at which it begins. */
const BANDS: readonly (readonly [color: ColorRepresentation, from: number])[] = [
  ["#FFE6A8", 0],
  ["#FCC774", 5],
  ["#FBA552", 11],
  ["#FC8A44", 19],
  ["#FB7739", 28],
  ["#EE6A3E", 40],
  ["#D46A5A", 54],
  ["#B87072", 65],
  ["#9C7690", 73],
  ["#7E84B2", 81],
  ["#6489C6", 88],
  ["#578ECF", 98],
  ["#4A7BC0", 127],
  ["#3A60A2", 174],
  ["#2E4580", 220],
  ["#262E5C", 267],
];
/** From its middle outwards. */
const SUN_RINGS = ["#FFF6D8", "#FFEBB4", "#FDDA98", "#FCC97E"];
const STARS = ["#FFF6DC", "#C8CCF0", "#7C84C0"];

const linear = (colors: readonly ColorRepresentation[]) => colors.map((color) => new Color(color));

export function createSky(scene: Scene, cloudMap: PixelRaster): Sky {
  const clouds = pixelTexture(cloudMap, { data: true });
  const sky = createBackdrop(
    scene,
    DEPTHS.sky,
    {
      bands: { value: linear(BANDS.map(([color]) => color)) },
      stops: { value: BANDS.map(([, from]) => from) },
      sunColours: { value: linear(SUN_RINGS) },
      starColours: { value: linear(STARS) },
      sun: { value: new Vector3(0, 0, 1) },
      horizon: { value: 0 },
      top: { value: 0 },
      clouds: { value: clouds },
      cloudShift: { value: 0 },
      /** How far the bands are raised around the sun, and close to it. */
      glow: { value: new Vector2(18, 30) },
      dusk: { value: 0 },
      light: { value: new Vector3(1, 1, 1) },
      twinkle: { value: 0 },
      venus: { value: 0 },
      flash: { value: 0 },
      meteor: { value: new Vector4(0, 0, -1, 0) },
    },
    FRAGMENT,
  );
  const { uniforms } = sky;
  return {
    layout(columns, rows, horizon, { x, y, radius }) {
      sky.place(0, 0, columns, rows);
      uniforms.horizon.value = horizon;
      uniforms.top.value = rows;
      uniforms.sun.value.set(Math.round(x), Math.round(y), radius);
    },
    setSun(x, y) {
      uniforms.sun.value.setX(Math.round(x)).setY(Math.round(y));
    },
    evening({ dusk, light, twinkle, venus, flash, meteor }) {
      uniforms.dusk.value = dusk;
      uniforms.light.value.copy(light);
      uniforms.twinkle.value = twinkle;
      uniforms.venus.value = venus;
      uniforms.flash.value = flash;
      uniforms.meteor.value.set(meteor.x, meteor.y, meteor.progress, meteor.length);
    },
    drift(amount) {
      uniforms.cloudShift.value = Math.floor(amount) % CLOUD_MAP.width;
    },
    dispose() {
      sky.dispose();
      clouds.dispose();
    },
  };
}

const FRAGMENT = /* glsl */ `
${ORDERED_DITHER}
uniform vec3 bands[${BANDS.length}];
uniform float stops[${BANDS.length}];
uniform vec3 sunColours[${SUN_RINGS.length}];
uniform vec3 starColours[${STARS.length}];
uniform vec3 sun;
uniform float horizon;
uniform float top;
uniform sampler2D clouds;
uniform int cloudShift;
uniform vec2 glow;
uniform float dusk;
uniform vec3 light;
uniform float twinkle;
uniform float venus;
uniform float flash;
uniform vec4 meteor;

// Whole numbers, since others fall into lines that differ from card to card.
float hash(vec2 point) {
  uint mixed = uint(point.x) * 1597334677u ^ uint(point.y) * 3812015801u;
  mixed = (mixed ^ (mixed >> 15)) * 2246822519u;
  mixed = (mixed ^ (mixed >> 13)) * 3266489917u;
  return float((mixed ^ (mixed >> 16)) >> 8) / 16777216.0;
}

vec3 bandAt(float height, float dither) {
  float dithered = height + 3.0 * dither;
  vec3 colour = bands[0];
  for (int index = 1; index < ${BANDS.length}; index++) {
    if (stops[index] <= dithered) colour = bands[index];
  }
  return colour;
}

void main() {
  vec2 pixel = floor(place);
  vec2 middle = pixel + 0.5;
  float dither = ordered(pixel) + 0.03125;
  float radius = sun.z;
  vec2 fromSun = middle - sun.xy;
  float away = length(fromSun);
  float above = middle.y - horizon;

  // The warm bands reach higher around the sun, and the night comes from overhead.
  float halo = max(0.0, 1.0 - length(vec2(fromSun.x, 1.3 * fromSun.y)) / (2.8 * radius));
  float broad = exp(-pow(fromSun.x / (6.0 * radius), 2.0));
  float height = above - (1.0 - 0.7 * dusk) * (glow.x * broad + glow.y * halo * halo);
  height += 1.6 * max(0.0, middle.y - (top - 70.0 - 70.0 * dusk)) + 60.0 * dusk;

  float angle = atan(fromSun.y, fromSun.x) + 0.02 * sin(0.05 * twinkle);
  float beam = step(0.62, fract(angle * 5.0 / 3.14159 + 0.13));
  float reach = fromSun.y < -0.3 * radius ? 0.0 : 1.0 - smoothstep(1.1 * radius, 4.8 * radius, away);
  height -= 8.0 * beam * reach * (1.0 - dusk);

  vec3 colour = bandAt(height, dither);
  bool shines = false;
  bool isSun = away < radius;
  if (isSun) {
    shines = true;
    float ring = (away + 1.5 * dither) / radius;
    colour = sunColours[ring < 0.55 ? 0 : ring < 0.8 ? 1 : ring < 0.93 ? 2 : 3];
    if (flash > 0.0 && fromSun.y > 0.9 * radius) {
      colour = flash > 0.5 ? vec3(0.42, 0.88, 0.45) : vec3(0.19, 0.73, 0.32);
    }
  } else {
    float plenty = 0.0035 * dusk * smoothstep(90.0, 170.0, above);
    float star = hash(pixel);
    if (star < plenty) {
      float wink = hash(pixel + floor(1.5 * twinkle + 400.0 * star));
      colour = starColours[wink < 0.12 ? 2 : star < 0.3 * plenty ? 0 : 1];
      shines = true;
    }
    if (venus > 0.0) {
      vec2 beside = abs(pixel - floor(vec2(sun.x, horizon) + vec2(-1.9, 1.7) * radius));
      float steps = beside.x + beside.y;
      if (steps < (venus > 0.6 ? 1.5 : 0.5)) {
        colour = starColours[steps < 0.5 ? 0 : 2];
        shines = true;
      }
    }
  }

  if (meteor.z >= 0.0 && meteor.z <= 1.0) {
    vec2 heading = normalize(vec2(-1.0, -0.42));
    vec2 fromHead = middle - meteor.xy - 70.0 * meteor.z * heading;
    float behind = -dot(fromHead, heading);
    float across = abs(dot(fromHead, vec2(-heading.y, heading.x)));
    if (across < 0.6 && behind >= 0.0 && behind < meteor.w) {
      colour = starColours[behind < 0.35 * meteor.w ? 0 : 1];
      shines = true;
    }
  }

  int row = ${CLOUD_MAP.height - 1} - int(floor(above));
  if (row >= 0 && row < ${CLOUD_MAP.height}) {
    vec4 cloud = texelFetch(clouds, ivec2((int(pixel.x) + cloudShift) % ${CLOUD_MAP.width}, row), 0);
    if (cloud.r > 0.5) {
      // A cloud shows the colours of the sky below it, its underside the warmest.
      float lift = cloud.g > 0.5 ? 30.0 + 16.0 * halo : cloud.b > 0.5 ? 12.0 : dither > 0.22 ? 26.0 : 21.0;
      colour = bandAt(isSun ? height + 22.0 : height - lift, dither);
      shines = false;
    }
  }

  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
  if (!shines) gl_FragColor.rgb *= light;
}
`;
