/*
 * Scatters 6000 points on a sphere that travels with the camera, and leaves the rest to the
 * shaders. Direction, kind, tint and a number of its own are fixed once for each star. From these
 * and the time, the vertex shader derives the twinkling, hides what the planet covers and snaps
 * the others to the room's pixels. `resize` has to come before the first frame.
 */
import {
  type BufferAttribute,
  type Camera,
  Float32BufferAttribute,
  type Scene,
  Vector2,
  Vector3,
} from "three";
import { numberHash } from "@/renderer/rooms/engine/number-hash";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { glslVec3List } from "@/renderer/rooms/engine/shader-text";
import type { Earth } from "./earth";
import { GALAXY_AXIS } from "./galaxy";
import { ORBIT_PALETTE } from "./palette";

export type Stars = Readonly<{
  /** In the room's large pixels. */
  resize(columns: number, rows: number): void;
  frame(camera: Camera, time: number): void;
  dispose(): void;
}>;

const STAR_COUNT = 6000;
const RADIUS = 400;

/** Stars that twinkle in steps, and set behind the Earth. */
export function createStars(
  scene: Scene,
  { toPlanet, altitude, air }: Pick<Earth, "toPlanet" | "altitude" | "air">,
  reducedMotion: boolean,
): Stars {
  const uniforms = {
    time: { value: 0 },
    resolution: { value: new Vector2(1, 1) },
    toPlanet: { value: toPlanet },
    altitude: { value: altitude },
    air: { value: air },
  };
  const { points, dispose } = createPointCloud(scene, {
    attributes: scatterStars(),
    uniforms,
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    renderOrder: -5,
  });
  return {
    // At the initial size of 1 by 1, every star in view would snap to the middle of the picture.
    resize: (columns, rows) => void uniforms.resolution.value.set(columns, rows),
    frame(camera, time) {
      // Moving along with the camera keeps the stars equally far away, so they never shift against
      // each other.
      points.position.copy(camera.position);
      // A time that stays 0 freezes the beat, but each star keeps a look of its own.
      if (!reducedMotion) uniforms.time.value = time;
    },
    dispose,
  };
}

/** Two of five lie in the galaxy's band. */
function scatterStars(): Record<string, BufferAttribute> {
  const positions = new Float32Array(3 * STAR_COUNT);
  const looks = new Float32Array(3 * STAR_COUNT);
  const direction = new Vector3();
  for (let star = 0; star < STAR_COUNT; star++) {
    direction
      .set(hash(3 * star + 1), hash(3 * star + 2), hash(3 * star + 3))
      .subScalar(0.5)
      .normalize();
    if (star % 5 < 2) {
      // Takes away 91 to 109 percent of the part along the axis, so the star ends up near the
      // plane across it, a little to either side.
      const pull = 1 - 0.18 * (hash(7 * star) - 0.5);
      direction.addScaledVector(GALAXY_AXIS, -direction.dot(GALAXY_AXIS) * pull).normalize();
    }
    direction.multiplyScalar(RADIUS).toArray(positions, 3 * star);
    // The power favours the first tints: a hash of 0.5 gives 0.22 * 6 = 1.3, so index 1 and not 3.
    const tint = Math.floor(hash(19 * star + 2) ** 2.2 * ORBIT_PALETTE.stars.length);
    looks.set([kindOf(star), tint, hash(17 * star + 3)], 3 * star);
  }
  return {
    position: new Float32BufferAttribute(positions, 3),
    look: new Float32BufferAttribute(looks, 3),
  };
}

/** 0 is dim, 1 bright, 2 sparkles with arms that change, and 3 is a steady cross. */
function kindOf(star: number): number {
  const rarity = hash(11 * star + 5);
  if (rarity < 0.02) return 2;
  if (rarity < 0.055) return 3;
  return hash(13 * star + 1) < 0.25 ? 1 : 0;
}

const hash = numberHash(127.1, 311.7);

/**
 * The planet is a unit ball at the origin, and `lowest` is the least height of the line of sight
 * above it; `max` leaves out what lies behind the eye. As for snapping, 0.11 across in 320 columns
 * gives 177.6 and then 177.5, the centre of a pixel. The result is multiplied by `w` because the
 * GPU divides by it.
 */
const VERTEX = /* glsl */ `
const vec3 TINTS[${ORBIT_PALETTE.stars.length}] = ${glslVec3List(ORBIT_PALETTE.stars)};
attribute vec3 look;
uniform float time;
uniform vec2 resolution;
uniform mat3 toPlanet;
uniform float altitude;
uniform float air;
varying vec3 vColor;
varying float vKind;
varying float vArms;
void main() {
  float kind = look.x;
  vec3 direction = toPlanet * normalize(position);
  vec3 eye = vec3(0.0, 1.0 + altitude, 0.0);
  float lowest = length(eye + direction * max(-dot(eye, direction), 0.0)) - 1.0;
  bool isSeen = lowest > air * 1.15;

  float beat = floor(time * (0.6 + 1.4 * look.z) + 40.0 * look.z);
  float flicker = fract(sin(12.9898 * beat + 78.233 * look.z) * 43758.5453);
  vKind = kind;
  vArms = kind > 2.5 ? 1.0 : kind > 1.5 ? 1.0 + floor(3.0 * flicker) : 0.0;
  float brightness = kind > 0.5 ? 1.25 : 0.45 + (flicker >= 0.5 ? 0.35 : 0.0);
  vColor = TINTS[int(look.y)] * brightness * (kind > 2.5 ? 0.9 : 1.0);

  gl_PointSize = !isSeen ? 0.0 : kind > 1.5 ? 7.0 : 1.0;
  vec4 place = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
  vec2 pixel = floor((place.xy / place.w * 0.5 + 0.5) * resolution) + 0.5;
  gl_Position = vec4((pixel / resolution * 2.0 - 1.0) * place.w, place.zw);
  // A point without a size may still be drawn.
  if (!isSeen) gl_Position = vec4(2.0, 2.0, 2.0, 1.0);
}
`;

/**
 * Splits a point of 7 by 7 pixels into cells counted from its centre and keeps those on the two
 * axes. For a sparkle with two arms, the centre gets 1.6, the next cell 1.0 and the tip 0.55, and
 * the cells beyond are discarded.
 */
const FRAGMENT = /* glsl */ `
varying vec3 vColor;
varying float vKind;
varying float vArms;
void main() {
  float shine = 1.0;
  if (vKind > 1.5) {
    vec2 cell = abs(floor(gl_PointCoord * 7.0) - 3.0);
    float reach = max(cell.x, cell.y);
    if (min(cell.x, cell.y) > 0.5 || reach > vArms + 0.5) discard;
    shine = reach < 0.5 ? 1.6 : vKind > 2.5 ? 0.4 : reach > vArms - 0.5 ? 0.55 : 1.0;
  }
  gl_FragColor = vec4(vColor * shine, 1.0);
}
`;
