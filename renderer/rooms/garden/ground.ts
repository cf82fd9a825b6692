/*
 * Builds the meadow as one mesh and works out its colour per pixel: the tiled painting, drifts of
 * flowers, a path of sand, soil beds and pond water go over one another in that order, then cloud
 * shade and haze. `createGardenGround` keeps the bed slots and the time as uniforms, which the
 * returned methods rewrite in place without touching the material. Heights and normals come from
 * `groundAt` and `groundSlope`. The vertex shader uses positions as world coordinates without a
 * model matrix, so moving the mesh would change nothing. The shader texts are joined in
 * `FRAGMENT`, where a function has to stand above its first use.
 */
import {
  BufferGeometry,
  Float32BufferAttribute,
  type IUniform,
  RepeatWrapping,
  type Scene,
  ShaderMaterial,
  type Texture,
  Vector4,
  type WebGLRenderer,
} from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3, glslVec3List } from "@/renderer/rooms/engine/shader-text";
import { GROUND_COLOURS, SKY_COLOURS, WILDFLOWER_COLOURS } from "./colours";
import { glslSun } from "./painted-light";
import { PONDS } from "./ponds";
import { preparePainting, SKY, type SkyUniforms } from "./sky";
import { CLOUD_SHADE, groundAt, groundSlope, NOISE } from "./weather";

/** The soil under a plant: how far it reaches, and how much of a shadow the plant throws. */
export type Bed = Readonly<{ x: number; z: number; reach: number; size: number }>;

export type GardenGround = Readonly<{
  /** What the grass keeps out of, too. */
  placed: IUniform<readonly Vector4[]>;
  /** Plants beyond the last slot stand in the grass. */
  beds(beds: readonly Bed[]): void;
  frame(time: number): void;
  dispose(): void;
}>;

/**
 * Also the length of the `beds` array in the shader and the number of turns of its loop, which
 * runs for each pixel of ground, so a higher number costs time there too.
 */
export const MAX_BEDS = 20;

/** A path of sand across the meadow, before the plants. */
export const PATH = { middle: 1.55, half: 0.42 } as const;

/** How much of the meadow one painting covers. */
export const CARPET_SIZE = 5.2;

export function createGardenGround(
  scene: Scene,
  renderer: WebGLRenderer,
  sky: SkyUniforms,
  meadow: Texture,
): GardenGround {
  const carpet = preparePainting(meadow, renderer, 8);
  // The shader reads the painting at world position / 5.2, far outside 0 to 1. Without repeating,
  // its border pixels would be drawn out across the meadow.
  carpet.wrapS = RepeatWrapping;
  carpet.wrapT = RepeatWrapping;
  // The vectors are made once and changed in place, so whoever holds this uniform through `placed`
  // sees new beds without being told.
  const placed = { value: Array.from({ length: MAX_BEDS }, () => new Vector4()) };
  const time = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { ...sky, carpet: { value: carpet }, beds: placed, time },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  const { dispose } = addSceneMesh(scene, groundShape(), material);

  return {
    placed,
    beds(beds) {
      // Goes over the slots rather than the beds. With 3 beds, slots 3 to 19 are zeroed, and a
      // reach of 0 makes the shader skip them, so no soil stays behind where a plant has gone.
      // Beds from index 20 on are left out.
      placed.value.forEach((slot, index) => {
        const bed = beds[index];
        if (bed) slot.set(bed.x, bed.z, bed.reach, bed.size);
        else slot.set(0, 0, 0, 0);
      });
    },
    frame(now) {
      time.value = now;
    },
    dispose() {
      dispose();
      // The caller hands `meadow` over: it is released together with the ground, so nothing else
      // should still draw with it.
      meadow.dispose();
    },
  };
}

const COLUMNS = 64;

/** Rows lie close together only where the bank curves. */
function groundShape(): BufferGeometry {
  // From z 6 down in steps of 0.08: 13 / 0.08 is 162.5, rounded to 163, so there are 164 rows and
  // the last lies at -7.04, still short of the -8 that follows.
  const bank = Array.from({ length: Math.round((6 + 7) / 0.08) + 1 }, (_, index) => 6 - 0.08 * index);
  // Has to fall from first to last. The order of corners in the triangles below counts on it, and
  // a row out of turn would make its faces look downward.
  const rows = [
    ...[40, 26, 17, 11, 8],
    ...bank,
    ...[-8, -9.5, -11, -13, -16, -20, -26, -34, -45, -60, -80, -110, -150, -220, -320],
  ];
  const positions: number[] = [];
  const normals: number[] = [];
  const indices: number[] = [];
  rows.forEach((z, row) => {
    // Half the width, growing with distance to fill a widening view: 70 up to z = 0, and 70 + 1.2
    // * 320 = 454 to either side in the last row.
    const width = 70 + 1.2 * Math.max(0, -z);
    const slope = groundSlope(z);
    const length = Math.hypot(1, slope);
    for (let column = 0; column <= COLUMNS; column++) {
      positions.push(width * ((2 * column) / COLUMNS - 1), groundAt(z), z);
      // Fits a surface that falls by `slope` for each unit toward +z. Height does not depend on x,
      // so the first number is 0.
      normals.push(0, 1 / length, slope / length);
      // A cell needs a row and a column before it. At row 1, column 1, `here` is 66 and `nearer`
      // is 1, which gives the triangles 0, 1, 65 and 1, 66, 65, both facing up.
      if (row === 0 || column === 0) continue;
      const here = row * (COLUMNS + 1) + column;
      const nearer = here - COLUMNS - 1;
      indices.push(nearer - 1, nearer, here - 1, nearer, here, here - 1);
    }
  });
  const shape = new BufferGeometry();
  shape.setAttribute("position", new Float32BufferAttribute(positions, 3));
  shape.setAttribute("normal", new Float32BufferAttribute(normals, 3));
  return shape.setIndex(indices);
}

const VERTEX = /* glsl */ `
varying vec3 worldPoint;
varying vec3 facing;
void main() {
  worldPoint = position;
  facing = normal;
  gl_Position = projectionMatrix * viewMatrix * vec4(position, 1.0);
}
`;

const GROUND = Object.fromEntries(
  Object.entries(GROUND_COLOURS).map(([name, colour]) => [name, glslVec3(colour)]),
) as Record<keyof typeof GROUND_COLOURS, string>;

/** The painted meadow, read twice so that it never shows where it repeats, with drifts of flowers further off. */
const CARPET = /* glsl */ `
uniform sampler2D carpet;
const vec3 WILDFLOWERS[${WILDFLOWER_COLOURS.length}] = ${glslVec3List(WILDFLOWER_COLOURS)};
/** 1 while a pixel shows less than a spot of noise, and 0 where spots would flicker. */
float plain(float spots) {
  return 1.0 - smoothstep(0.4, 1.2, spots);
}
vec3 carpetAt(vec2 at, float pixel) {
  vec3 near = texture2D(carpet, at / ${CARPET_SIZE.toFixed(1)}).rgb;
  vec3 turned = texture2D(carpet, mat2(0.8, -0.6, 0.6, 0.8) * at / 7.9 + 0.31).rgb;
  vec3 colour = mix(near, turned, smoothstep(0.35, 0.65, noise(0.13 * at)));
  float broad = mix(0.5, smoothstep(0.3, 0.72, fbm(at * vec2(0.06, 0.14))), plain(pixel * 0.2));
  return colour * mix(0.84, 1.12, broad);
}
vec3 driftsOver(vec3 colour, vec2 at, float far, float pixel) {
  float strongest = -1.0;
  vec3 flowers = colour;
  for (int kind = 0; kind < ${WILDFLOWER_COLOURS.length}; kind++) {
    float drift = noise(at * vec2(0.07, 0.3) + 17.31 * float(kind));
    if (drift > strongest) {
      strongest = drift;
      flowers = WILDFLOWERS[kind];
    }
  }
  // Only behind the plants, however far the camera steps back for many people, and in dabs rather than as a veil.
  float density = smoothstep(0.62, 0.8, strongest) * smoothstep(14.0, 30.0, far) * smoothstep(3.0, 14.0, -at.y);
  density *= plain(pixel * 0.3) * mix(1.0, 1.6 * smoothstep(0.4, 0.6, noise(at * vec2(2.3, 3.1))), plain(pixel * 3.0));
  return mix(colour, mix(colour, flowers, 0.55), 0.6 * density);
}
`;

/**
 * In `pathOver`, `inside` is the distance to the nearer edge of the sand: without the wobble 0.42
 * at z 1.55, 0 at 1.97 and negative beyond. In `bedAt`, a bed is x, z, reach and size, and
 * dividing by 0.8 makes it an ellipse that is shorter in depth. The ring has 26 places for
 * pebbles, and a pixel tests just the one in its own direction. Where beds overlap, the later one
 * gives the colour and the larger coverage counts.
 */
const PATH_AND_BEDS = /* glsl */ `
uniform vec4 beds[${MAX_BEDS}];
vec3 pathOver(vec3 colour, vec2 at, float pixel) {
  float wobble = 0.07 * sin(1.3 * at.x) + 0.1 * (noise(at * vec2(1.6, 0.5)) - 0.5);
  float inside = ${PATH.half.toFixed(2)} + wobble - abs(at.y - ${PATH.middle.toFixed(2)});
  float sand = edgeStep(-pixel, pixel, inside);
  if (sand <= 0.0) return colour;
  vec3 path = mix(${GROUND.sandShade}, ${GROUND.sand}, smoothstep(0.3, 0.7, noise(9.0 * at)));
  float pebble = step(0.86, hash(floor(5.0 * at))) * (1.0 - smoothstep(0.18, 0.24, length(fract(5.0 * at) - 0.5)));
  path = mix(path, 0.92 * ${GROUND.sandShade}, pebble) * (0.88 + 0.12 * smoothstep(0.0, 0.18, inside));
  return mix(colour, path, sand);
}
/** The soil and its ring of pebbles, and how much of it covers the meadow. */
vec4 bedAt(vec2 at, float pixel) {
  vec4 covered = vec4(0.0);
  for (int index = 0; index < ${MAX_BEDS}; index++) {
    vec4 bed = beds[index];
    if (bed.z <= 0.0) continue;
    float number = float(index);
    vec2 offset = (at - bed.xy) / vec2(1.0, 0.8);
    float edge = bed.z * (1.0 + 0.12 * (noise(6.0 * offset + 3.7 * number) - 0.5));

    float slot = floor(atan(offset.y, offset.x) / 6.28318531 * 26.0);
    float middle = (slot + 0.5) / 26.0 * 6.28318531;
    vec2 stone = at - bed.xy - vec2(cos(middle), 0.8 * sin(middle)) * (edge + 0.01);
    float size = 0.032 + 0.014 * hash(vec2(number, slot));
    float pebble = (1.0 - edgeStep(size - pixel, size + pixel, length(stone))) * step(0.25, hash(vec2(slot, number + 7.0)));
    float soil = 1.0 - edgeStep(edge - pixel, edge + pixel, length(offset));
    if (soil <= 0.0 && pebble <= 0.0) continue;

    vec3 colour = mix(${GROUND.soilDark}, ${GROUND.soil}, smoothstep(0.35, 0.65, noise(14.0 * at)));
    float shadow = 1.0 - smoothstep(0.0, 0.75 * bed.z, distance(at, bed.xy + vec2(0.095, -0.073) * bed.w));
    colour *= 1.0 - 0.4 * shadow * bed.w;
    float lit = smoothstep(-0.4, 0.5, dot(stone / size, vec2(-0.6, -0.8)));
    colour = mix(colour, mix(${GROUND.pebbleShade}, ${GROUND.pebble}, lit), pebble);
    covered = vec4(colour, max(covered.a, max(soil, pebble)));
  }
  return covered;
}
`;

/**
 * Expects `pond` above 0. The ripple tilts the normal by a few hundredths at most, enough to stir
 * the reflected sky. A dark rim at the shore fades out by 0.14 plus a pixel, and glints come in
 * between 0.2 and 0.6. They are gone once a pixel spans 0.4 units, where they would flicker.
 */
const WATER = /* glsl */ `
uniform float time;
vec3 waterAt(vec3 point, float pond, float pixel) {
  vec3 view = normalize(point - cameraPosition);
  vec3 ripple = normalize(vec3(
    0.012 * sin(1.7 * point.x + 0.9 * time) + 0.008 * sin(3.1 * point.z - 0.7 * time),
    1.0,
    0.03 * sin(4.3 * point.z + 1.1 * time + 0.4 * point.x)
  ));
  vec3 colour = mix(${GROUND.water}, skyAt(reflect(view, ripple)), 0.82);
  float glint = step(0.88, noise(point.xz * vec2(1.4, 9.0) + vec2(0.15 * time, 0.0))) * plain(pixel * 3.0);
  colour = mix(colour, vec3(1.0), 0.35 * glint * smoothstep(0.2, 0.6, pond));
  return mix(colour, 0.8 * ${GROUND.shadow}, 0.85 * (1.0 - smoothstep(0.0, 0.14 + pixel, pond)));
}
`;

/**
 * `pixel` is how much ground one pixel spans, by which the layers soften edges and drop fine
 * detail. Light from the slope is applied before path and beds, so it reaches the meadow alone.
 * The ground darkens by up to 0.3 toward the shore, and water is worked out just where `pond` is
 * positive. Haze comes last so that it covers the other layers: at a distance of 150, 1 - exp(-1),
 * or about 0.63, of the colour is horizon.
 */
const FRAGMENT = /* glsl */ `
varying vec3 worldPoint;
varying vec3 facing;
${NOISE}
${CLOUD_SHADE}
${SKY}
${PONDS}
${CARPET}
${PATH_AND_BEDS}
${WATER}
void main() {
  vec2 at = worldPoint.xz;
  float pixel = length(fwidth(at));
  float far = distance(worldPoint, cameraPosition);
  float pond = pondAt(at);

  vec3 colour = driftsOver(carpetAt(at, pixel), at, far, pixel);
  colour *= 0.82 + 0.25 * dot(normalize(facing), ${glslSun(3)});
  colour = pathOver(colour, at, pixel);
  vec4 bed = bedAt(at, pixel);
  colour = mix(colour, bed.rgb, bed.a);
  colour *= 1.0 - 0.3 * smoothstep(-0.35, 0.0, pond) * (1.0 - step(0.0, pond));
  if (pond > 0.0) colour = mix(colour, waterAt(worldPoint, pond, pixel), edgeStep(0.0, pixel, pond));

  colour = shaded(colour, cloudShadeAt(at.x, at.y, billow));
  colour *= mix(vec3(1.0), vec3(1.07, 0.99, 0.84), afternoon);
  gl_FragColor = vec4(mix(colour, ${glslVec3(SKY_COLOURS.horizon)}, 1.0 - exp(-far / 150.0)), 1.0);
}
`;
