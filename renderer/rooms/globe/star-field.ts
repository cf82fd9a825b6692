/*
 * Scatters a fixed set of points over a sphere around the origin and hands them to one point
 * cloud, whose shaders do the twinkling. Place, tint and look are worked out once, at creation,
 * from hashes of the star's index. After that `tick` changes a single shared uniform, the time.
 */
import { BufferAttribute, Color, type Scene } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { sceneryHash } from "./scenery-hash";

export type StarField = Readonly<{ tick(time: number): void; dispose(): void }>;

const STARS = 1100;
const DISTANCE = 40;
const COLORS = ["#FFF6E6", "#DCE7FF", "#FFE1EC"].map((color) => new Color(color));

/** Twinkling stars all around the scene. */
export function createStarField(scene: Scene, pixelRatio: number, reducedMotion: boolean): StarField {
  const positions = new Float32Array(3 * STARS);
  const colors = new Float32Array(3 * STARS);
  const looks = new Float32Array(4 * STARS);
  for (let star = 0; star < STARS; star++) {
    // An even draw of height from -1 to 1, with the ring radius that belongs to it, spreads points
    // evenly over a sphere; even latitudes would crowd them at the poles. The hash has to stay
    // within 0 to 1, or the square root gets a negative number.
    const height = 2 * sceneryHash(3 * star + 1) - 1;
    const turn = 2 * Math.PI * sceneryHash(3 * star + 2);
    const around = Math.sqrt(1 - height * height);
    positions.set(
      [around * Math.cos(turn) * DISTANCE, height * DISTANCE, around * Math.sin(turn) * DISTANCE],
      3 * star,
    );
    const isBright = sceneryHash(7 * star + 5) > 0.97;
    // The cube favours small stars: a hash of 0.5 gives 1.8 + 3.4 * 0.125, about 2.2.
    const size = isBright ? 10 + 7 * sceneryHash(star + 9) : 1.8 + 3.4 * sceneryHash(5 * star + 3) ** 3;
    const phase = 6.28 * sceneryHash(11 * star + 7);
    // The vertex shader relies on this order: size, phase, speed of twinkling, bright flag.
    looks.set([size, phase, 0.4 + 1.2 * sceneryHash(13 * star), isBright ? 1 : 0], 4 * star);
    COLORS[star % COLORS.length]?.toArray(colors, 3 * star);
  }

  const time = { value: 0 };
  const { dispose } = createPointCloud(scene, {
    attributes: {
      position: new BufferAttribute(positions, 3),
      look: new BufferAttribute(looks, 4),
      color: new BufferAttribute(colors, 3),
    },
    uniforms: { time, pixelRatio: { value: pixelRatio } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    renderOrder: -2,
  });
  return {
    tick(now) {
      // With reduced motion the time stays 0, so a star keeps the brightness its phase gives it.
      if (!reducedMotion) time.value = now;
    },
    dispose,
  };
}

const VERTEX = /* glsl */ `
attribute vec4 look;
attribute vec3 color;
uniform float time;
uniform float pixelRatio;
varying vec3 light;
varying float bright;
void main() {
  bright = look.w;
  float twinkle = 0.65 + 0.35 * sin(time * look.z + look.y);
  light = color * twinkle * mix(1.3, 1.4, bright);
  gl_PointSize = look.x * pixelRatio * mix(1.0, 0.85 + 0.15 * twinkle, bright);
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/**
 * The rays lie along both axes of the point and fade out at its rim. Beyond the rim their factor
 * turns negative, hence the `max`.
 */
const FRAGMENT = /* glsl */ `
varying vec3 light;
varying float bright;
void main() {
  vec2 q = gl_PointCoord * 2.0 - 1.0;
  float core = exp(-dot(q, q) * mix(4.5, 18.0, bright));
  float rays = bright * (exp(-26.0 * abs(q.x)) + exp(-26.0 * abs(q.y))) * (1.0 - length(q));
  gl_FragColor = vec4(light * clamp(core + 0.8 * max(rays, 0.0), 0.0, 1.0), 1.0);
}
`;
