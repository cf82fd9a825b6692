/*
 * Scatters fixed points of light over the sky: some spread across all of it, others gathered along
 * a slanting band. Places are kept as shares from 0 to 1, and the vertex shader turns them into
 * positions from the size and horizon uniforms, so a resize needs no new points. Each point's look
 * and tint are drawn once; afterwards only the time changes its brightness.
 */
import { Color, type Scene } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { LAYER_ORDER } from "./layout";
import { paintMaterial, type Uniforms } from "./paint-layer";
import { CONSTELLATION_PALETTE } from "./palette";
import { type ScatteredPoint, scatteredPoints } from "./point-sprites";

/** It falls from the upper left, by shares of the sky's height over the horizon. */
export const MILKY_WAY = { high: 0.98, fall: 0.72, width: 0.1 } as const;

const SKY_STARS = 280;
const MILKY_WAY_STARS = 420;

/** Stars without anybody's face. They lie by shares of the sky, and so follow its size by themselves. */
export function createFarStars(scene: Scene, uniforms: Uniforms): Readonly<{ dispose(): void }> {
  const material = paintMaterial(uniforms, VERTEX, FRAGMENT, "light");
  return scatteredPoints(scene, LAYER_ORDER.farStars, scatterStars(), material);
}

/** `look` is its size, a number to differ by, 1 for one that sparkles, and its brightness. */
function scatterStars(): readonly ScatteredPoint[] {
  // The seed is fixed, and all values come from this one sequence. Adding, removing or reordering
  // a draw changes every star after it.
  const random = seededRandom(31);
  const tints = CONSTELLATION_PALETTE.stars.map((color) => new Color(color));
  // Indices 0 to 2 are asked for, so the palette needs at least three star colours; the cast would
  // hide a missing one.
  const tintAt = (index: number) => tints[index] as Color;
  const stars: ScatteredPoint[] = [];
  for (let index = 0; index < SKY_STARS; index++) {
    const isSparkle = random() < 0.07;
    stars.push({
      // More of them stand high.
      spot: [random(), random() ** 0.7],
      look: [
        isSparkle ? 1.6 + 0.8 * random() : 0.8 + 1.6 * random() ** 3,
        random(),
        isSparkle ? 1 : 0,
        isSparkle ? 1.4 : 0.45 + 0.75 * random(),
      ],
      tint: random() < 0.7 ? tintAt(0) : tintAt(1 + Math.floor(2 * random())),
    });
  }
  for (let index = 0; index < MILKY_WAY_STARS; index++) {
    const x = random();
    // Two even draws become one normally distributed number (Box-Muller). The lower bound keeps
    // the logarithm finite when the draw is 0.
    const deviation = Math.sqrt(-2 * Math.log(Math.max(1e-6, random()))) * Math.cos(2 * Math.PI * random());
    // Halfway across, the band's middle lies at 0.98 - 0.36 = 0.62; a deviation of 1 lifts a star
    // by 0.055 to 0.675.
    const y = MILKY_WAY.high - MILKY_WAY.fall * x + deviation * MILKY_WAY.width * 0.55;
    // Stars outside the sky or close to the horizon are dropped, not moved, so fewer than 420 may
    // remain.
    if (y < 0.12 || y > 1) continue;
    stars.push({
      spot: [x, y],
      look: [0.55 + 0.5 * random(), random(), 0, 0.3 + 0.4 * random()],
      tint: tintAt(random() < 0.6 ? 0 : 1),
    });
  }
  return stars;
}

/**
 * A share of 0 lies 10 above the horizon and 1 at the top edge. Stars fade in over the lowest
 * 0.18.
 */
const VERTEX = /* glsl */ `
attribute vec4 look;
attribute vec3 tint;
uniform vec2 size;
uniform float horizon;
uniform float time;
uniform float pixelRatio;
varying vec3 vColour;
varying float vSparkle;
void main() {
  vec2 spot = position.xy;
  vec2 at = vec2(spot.x * size.x, horizon + 10.0 + spot.y * (size.y - horizon - 10.0));
  float twinkle = 0.62 + 0.38 * sin(time * (0.7 + 2.4 * look.y) + 40.0 * look.y);
  vColour = tint * look.w * twinkle * smoothstep(0.0, 0.18, spot.y);
  vSparkle = look.z;
  gl_Position = projectionMatrix * viewMatrix * vec4(at, 0.0, 1.0);
  gl_PointSize = look.x * pixelRatio * (look.z > 0.5 ? 7.0 : 2.6);
}
`;

/**
 * The rays run along both axes and reach 0 at the sprite's edge, so its square outline doesn't
 * show.
 */
const FRAGMENT = /* glsl */ `
varying vec3 vColour;
varying float vSparkle;
void main() {
  vec2 q = abs(2.0 * gl_PointCoord - 1.0);
  float away = dot(q, q);
  float rays = exp(-26.0 * q.y) * (1.0 - q.x) + exp(-26.0 * q.x) * (1.0 - q.y);
  float light = vSparkle > 0.5 ? 1.6 * exp(-30.0 * away) + 0.9 * rays : exp(-7.0 * away);
  gl_FragColor = vec4(vColour * light, 1.0);
}
`;
