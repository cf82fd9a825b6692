import { Color, type Scene } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { LAYER_ORDER } from "./layout";
import { paintMaterial, type Uniforms } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { type ScatteredPoint, scatteredPoints } from "./point-sprites";

const TRIES = 1600;
/** In half widths of the picture. */
const WIDEST = 1.2;
/** How often each of the lights' colours comes. */
const SHARES = [0.58, 0.22, 0.08, 0.08, 0.04];

/** The city's lights. They thin out and shrink toward the horizon, and the hill hides the nearest. */
export function createCityLights(scene: Scene, uniforms: Uniforms): Readonly<{ dispose(): void }> {
  const material = paintMaterial(uniforms, VERTEX, FRAGMENT, "light");
  return scatteredPoints(scene, LAYER_ORDER.cityLights, scatterLights(), material);
}

/**
 * `spot` says how far it is from the middle, and how near: 1 at the viewer's feet, 0 on the horizon. `look` is its size, its
 * brightness, how fast it twinkles, and a number to differ by.
 */
function scatterLights(): readonly ScatteredPoint[] {
  const random = seededRandom(73);
  const between = (from: number, to: number) => from + (to - from) * random();
  const tints = CONSTELLATION_PALETTE.lights.map((color) => new Color(color));
  const lights: ScatteredPoint[] = [];
  for (let index = 0; index < TRIES; index++) {
    const depth = 1 + 26 * random() ** 1.6;
    const x = between(-WIDEST, WIDEST) * depth;
    if (densityAt(x, depth) < 0.9 * random()) continue;
    const near = 1 / depth;
    if (Math.abs(x * near) > WIDEST) continue;
    const share = Math.min(1, 1.4 * near);
    lights.push({
      spot: [x * near, near],
      look: [
        (0.9 + 2.3 * share ** 0.9) * between(0.75, 1.3),
        between(0.6, 1.25),
        random() < 0.18 ? between(0.6, 2.2) : 0,
        random(),
      ],
      tint: pickTint(random()),
    });
  }
  return lights;

  function pickTint(draw: number): Color {
    let sum = 0;
    const index = SHARES.findIndex((share) => {
      sum += share;
      return draw < sum;
    });
    return tints[Math.max(0, index)] as Color;
  }
}

/** Quarters and gaps between them. */
function densityAt(x: number, depth: number): number {
  const quarters = Math.sin(1.7 * x + 0.9 * depth) * Math.sin(1.3 * depth - 0.6 * x + 2);
  return 0.5 + 0.3 * quarters + 0.2 * Math.sin(4.1 * x + 3.3 * depth);
}

const VERTEX = /* glsl */ `
attribute vec4 look;
attribute vec3 tint;
uniform vec2 size;
uniform float horizon;
uniform float unit;
uniform float time;
uniform float pixelRatio;
varying vec3 vColour;
void main() {
  vec2 spot = position.xy;
  vec2 at = vec2(size.x / 2.0 + spot.x * max(size.x, 900.0) * 0.5, horizon * (1.0 - spot.y));
  float twinkle = look.z > 0.0 ? 0.6 + 0.4 * sin(time * look.z + 30.0 * look.w) : 1.0;
  // The farthest shimmer in the warm air over the city.
  float shimmer = 1.0 - 0.3 * (1.0 - smoothstep(0.0, 0.08, spot.y)) * (0.5 + 0.5 * sin(3.0 * time + 90.0 * look.w));
  vColour = tint * look.y * twinkle * shimmer * mix(0.55, 1.0, smoothstep(0.0, 0.12, spot.y)) * 0.75;
  gl_Position = projectionMatrix * viewMatrix * vec4(at, 0.0, 1.0);
  gl_PointSize = look.x * unit * pixelRatio * 1.7;
}
`;

const FRAGMENT = /* glsl */ `
varying vec3 vColour;
void main() {
  vec2 q = 2.0 * gl_PointCoord - 1.0;
  float away = dot(q, q);
  gl_FragColor = vec4(vColour * (1.0 - smoothstep(0.12, 0.24, away) + 0.35 * exp(-6.0 * away)), 1.0);
}
`;
