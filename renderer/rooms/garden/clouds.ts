/*
 * Draws summer clouds as heaps of small painted quads in one instanced mesh. A fixed list says
 * where each cloud stands, how large it is and how long it lives, and `heapUp` spreads billows
 * over it once. From then on the vertex shader grows, fades and places the billows by a shared
 * clock, while `drift` moves the clouds' middles. `reflect` works out a simpler form of the same
 * state for use elsewhere, and has to follow `drift` to see the new places.
 */
import {
  type BufferGeometry,
  type IUniform,
  MathUtils,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  type Texture,
  Vector4,
  type WebGLRenderer,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { SKY_COLOURS } from "./colours";
import { CLOUD_COUNT, preparePainting, type SkyUniforms } from "./sky";

type Cloud = Readonly<{
  /** Its middle and its base, in radians from straight ahead and from the horizon. */
  across: number;
  base: number;
  width: number;
  height: number;
  /** From 0 near to 1 far. */
  far: number;
  /** In which it grows and decays, in seconds, and how far into it the cloud begins. */
  life: number;
  age: number;
  isTower: boolean;
}>;

/**
 * Runs from far to near. The quads write no depth and are drawn in this order, so a near cloud
 * covers those behind it. The shader's arrays are CLOUD_COUNT long, so the list has to match that
 * number.
 */
const GARDEN_CLOUDS: readonly Cloud[] = [
  { across: -0.85, base: 0.055, width: 0.09, height: 0.03, far: 0.6, life: 170, age: 0.2, isTower: false },
  { across: -0.55, base: 0.004, width: 0.26, height: 0.07, far: 0.5, life: 420, age: 0.62, isTower: false },
  { across: 0.7, base: -0.012, width: 0.2, height: 0.15, far: 0.35, life: 480, age: 0.3, isTower: true },
  { across: 0.3, base: 0, width: 0.28, height: 0.075, far: 0.3, life: 380, age: 0.5, isTower: false },
  { across: 0.5, base: 0.13, width: 0.07, height: 0.022, far: 0.25, life: 150, age: 0.55, isTower: false },
  { across: 0.14, base: 0.12, width: 0.08, height: 0.025, far: 0.2, life: 190, age: 0.35, isTower: false },
  { across: -0.45, base: 0.13, width: 0.09, height: 0.028, far: 0.1, life: 210, age: 0.7, isTower: false },
  { across: -0.1, base: -0.02, width: 0.26, height: 0.2, far: 0, life: 540, age: 0.45, isTower: true },
];

/** Radians a second. A cloud that has left the sky comes back at its other side. */
const CLOUD_DRIFT = { speed: 0.0042, loop: 1.05, farther: 0.6, shear: 4 } as const;

export type CloudSprites = Readonly<{
  drift(time: number): void;
  /** Writes where the clouds stand now for the water. */
  reflect(heaps: readonly Vector4[], clock: number): void;
  dispose(): void;
}>;

/** Clouds of many painted billows. */
export function createCloudSprites(
  scene: Scene,
  renderer: WebGLRenderer,
  billows: Texture,
  { billow, afternoon }: SkyUniforms,
  reducedMotion: boolean,
): CloudSprites {
  // The uniform holds these same vectors, so what `drift` writes reaches the shader. With reduced
  // motion they stay as listed.
  const centres = GARDEN_CLOUDS.map(({ across, base }) => new Vector4(across, base, 0, 0));
  // `billow` and `afternoon` are the uniform objects passed in, not copies, so values written to
  // them elsewhere arrive here too.
  const uniforms = {
    sheet: { value: preparePainting(billows, renderer) },
    centres: { value: centres },
    forms: {
      value: GARDEN_CLOUDS.map(({ width, height, far, life }) => new Vector4(width, height, far, 1 / life)),
    },
    ages: { value: GARDEN_CLOUDS.map(({ age }) => age) },
    clock: billow,
    afternoon,
  } satisfies Record<string, IUniform>;
  const material = new ShaderMaterial({
    uniforms,
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
  });
  const { dispose } = addSceneMesh(scene, billowShape(), material, -2);

  return {
    drift(time) {
      if (reducedMotion) return;
      const { speed, loop, farther, shear } = CLOUD_DRIFT;
      GARDEN_CLOUDS.forEach(({ across, base, far }, index) => {
        // Far clouds lag, and each 0.1 of height above the horizon adds 0.4 of the speed. The
        // tower at 0.7 with `far` 0.35 makes 0.0042 × 0.79, about 0.0033 radians a second. It
        // reaches 1.05 after some 105 seconds and goes on from -1.05.
        const way = time * speed * (1 - farther * far) * (1 + shear * Math.max(0, base));
        (centres[index] as Vector4).x = MathUtils.euclideanModulo(across + loop + way, 2 * loop) - loop;
      });
    },
    reflect(heaps, clock) {
      GARDEN_CLOUDS.forEach(({ base, width, height, life, age }, index) => {
        // Follows the cloud's life as the vertex shader does, but with straight lines for its
        // smooth steps. At clock 0 the first cloud has phase 0.2, so `grown` is 0.2 / 0.32 =
        // 0.625, `waning` is 1, the size is 0.7375 and the height about 0.022.
        const phase = MathUtils.euclideanModulo(clock / life + age, 1);
        const grown = Math.min(1, phase / 0.32);
        const waning = 1 - MathUtils.clamp((phase - 0.72) / 0.28, 0, 1);
        const size = (0.3 + 0.7 * grown) * (0.72 + 0.28 * waning) * Math.min(1, 1.6 * grown) * waning;
        // The floor of 0.01 keeps the height above zero while a cloud is gone.
        heaps[index]?.set((centres[index] as Vector4).x, base, width, height * Math.max(0.01, size));
      });
    },
    dispose() {
      dispose();
      // The painting goes with the clouds, so nothing else may still be using it.
      billows.dispose();
    },
  };
}

/**
 * `x` and `y` are parts of the cloud's width and height. The shader measures `size` by the width
 * alone, so billows do not flatten in a low cloud.
 */
type Billow = Readonly<{ x: number; y: number; size: number }>;

function billowShape(): BufferGeometry {
  // The fixed seed gives the same clouds each time. Numbers are drawn in order, so one call more
  // or less, here or in `heapUp`, changes the billows that follow.
  const random = seededRandom(61);
  const spots: number[] = [];
  const cycles: number[] = [];
  GARDEN_CLOUDS.forEach((cloud, index) => {
    for (const { x, y, size } of heapUp(cloud, random)) {
      spots.push(index, x, y, size);
      // Where in its own cycle the billow starts, the cycle's length of 26 to 56 seconds, and
      // which of nine pictures it shows.
      cycles.push(random(), 26 + 30 * random(), Math.floor(9 * random()), 0);
    }
  });
  return instancedShape(new PlaneGeometry(1, 1), spots.length / 4, { spot: spots, cycle: cycles });
}

/** A cloud's billows in a frame of its own: a flat base, fuller edges, and one on top. */
function heapUp({ isTower, width }: Cloud, random: () => number): Billow[] {
  // With the one added on top, towers have 61 billows, wide clouds 37 and small ones 11, which
  // makes 240 for the list above.
  const count = isTower ? 60 : width > 0.15 ? 36 : 10;
  const row = isTower ? 6 : 7;
  const billows: Billow[] = [];
  for (let index = 0; index < row; index++) {
    const x = -0.42 + (0.84 * (index + 0.5)) / row + 0.05 * (random() - 0.5);
    billows.push({ x, y: 0.1, size: 0.2 + 0.05 * random() });
  }
  while (billows.length < count) {
    // The power above 1 crowds a flat cloud's billows toward its base, while 0.9 lifts a tower's
    // slightly.
    const y = 0.15 + 0.72 * random() ** (isTower ? 0.9 : 1.4);
    // Half the width at this height. A tower narrows from about 0.47 low down to 0.29 near its
    // top.
    const half = isTower ? 0.5 * (1 - 0.5 * y ** 1.2) : 0.5 * (1 - 0.15 * y);
    const isEdge = random() < 0.5;
    const side = random() < 0.5 ? -1 : 1;
    // About half the billows go to the outer 0.7 to 0.9 of that half width, which fills out the
    // outline. The rest are spread over the inner 0.7.
    const x = isEdge ? side * half * (0.7 + 0.2 * random()) : (random() - 0.5) * half * 1.4;
    billows.push({ x, y, size: (isTower ? 0.17 : 0.15) * (1.1 - 0.45 * y) * (0.8 + 0.4 * random()) });
  }
  billows.push({ x: -0.04, y: isTower ? 0.86 : 0.7, size: isTower ? 0.14 : 0.12 });
  return billows;
}

/**
 * `spot.x` carries the cloud's number as a float, and adding 0.5 keeps the cast from landing one
 * too low. Billows are placed 1000 units from the camera, wherever it stands, so they show no
 * parallax. Opacity is 0 at both ends of a billow's cycle, which hides its jump back to the start.
 * Picture 5 of the 3 × 3 sheet is column 2, row 1, and the factor 0.92 keeps the edges off the
 * neighbouring pictures.
 */
const VERTEX = /* glsl */ `
attribute vec4 spot;
attribute vec4 cycle;
uniform vec4 centres[${CLOUD_COUNT}];
uniform vec4 forms[${CLOUD_COUNT}];
uniform float ages[${CLOUD_COUNT}];
uniform float clock;
varying vec2 cellPoint;
varying vec2 corner;
varying vec3 heapPoint;
varying float opacity;
void main() {
  int cloud = int(spot.x + 0.5);
  vec4 form = forms[cloud];
  float life = fract(clock * form.w + ages[cloud]);
  float grown = smoothstep(0.0, 0.32, life);
  float waning = 1.0 - smoothstep(0.72, 1.0, life);
  float tall = mix(0.3, 1.0, grown) * mix(0.72, 1.0, waning);

  // Each billow rises to the left out of its seat, fades and begins again.
  float own = fract(clock / cycle.y + cycle.x);
  vec2 a = vec2(spot.y, spot.z * tall) + vec2(-0.1, 0.16) * spot.w * own
    + 0.08 * spot.w * vec2(sin(0.21 * clock + 6.3 * cycle.x), cos(0.17 * clock + 9.1 * cycle.x));
  float size = spot.w * (0.78 + 0.32 * smoothstep(0.0, 0.5, own)) * mix(0.75, 1.0, grown);
  opacity = smoothstep(0.0, 0.16, own) * (1.0 - smoothstep(0.72, 1.0, own)) * min(1.0, 1.6 * grown)
    * smoothstep(0.0, 0.6, waning);

  float across = centres[cloud].x + a.x * form.x;
  float up = centres[cloud].y + a.y * form.y;
  vec3 toward = vec3(sin(across) * cos(up), sin(up), -cos(across) * cos(up));
  vec3 right = normalize(cross(toward, vec3(0.0, 1.0, 0.0)));
  vec3 above = cross(right, toward);
  vec3 place = cameraPosition + 1000.0 * toward
    + (right * position.x + above * position.y) * size * form.x * 1000.0 * 2.3;
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);

  vec2 cell = vec2(mod(cycle.z, 3.0), floor(cycle.z / 3.0));
  cellPoint = (cell + 0.5 + position.xy * 0.92) / 3.0;
  corner = 2.0 * position.xy;
  heapPoint = vec3(a.x, clamp(a.y / max(tall, 0.01), 0.0, 1.0), form.z);
}
`;

/**
 * Light comes from the upper left of the whole heap: at x -0.4 and full height the sum is 1.45,
 * fully lit, while at x 0.4 on the base it is negative and in shade. The paint's brightness gives
 * the strokes, and its tint counts for 0.4. A bright rim is added where alpha is around one half
 * on the side facing the light. Far clouds take up to 0.3 of the low sky's colour.
 */
const FRAGMENT = /* glsl */ `
uniform sampler2D sheet;
uniform float afternoon;
varying vec2 cellPoint;
varying vec2 corner;
varying vec3 heapPoint;
varying float opacity;
void main() {
  vec4 paint = texture2D(sheet, cellPoint);
  float alpha = paint.a * opacity;
  if (alpha < 0.01) discard;

  // The light falls on the cloud as a whole, not on each billow.
  float light = smoothstep(0.0, 0.8, 1.1 * heapPoint.y - heapPoint.x - 0.05);
  float strokes = dot(paint.rgb, vec3(0.3, 0.45, 0.25));
  vec3 colour = mix(vec3(0.6, 0.67, 0.85), vec3(1.0, 0.98, 0.93), light) * (0.78 + 0.3 * strokes);
  colour *= mix(vec3(1.0), paint.rgb / max(strokes, 0.3), 0.4);
  float rim = smoothstep(0.15, 0.5, alpha) * (1.0 - smoothstep(0.5, 0.9, alpha));
  vec2 outward = corner / max(length(corner), 0.001);
  colour += vec3(1.0, 0.98, 0.92) * rim * max(0.0, dot(outward, vec2(-0.7, 0.7))) * 0.35;
  colour = mix(colour, ${glslVec3(SKY_COLOURS.low)}, 0.3 * heapPoint.z);
  colour = mix(colour, colour * vec3(1.06, 0.95, 0.84) + vec3(0.06, 0.03, 0.0), afternoon);
  gl_FragColor = vec4(colour, alpha);
}
`;
