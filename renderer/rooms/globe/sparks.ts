/*
 * Throws short bursts of star-shaped points and lets them slow down and fade. A fixed pool of 72
 * points is used in a circle: burst writes place, colour and birth for the next nine, tick moves
 * them, and the shader takes size and fade from their age. Birth times come from the last tick, so
 * both have to run on the same clock.
 */
import { BufferAttribute, Color, type Scene, type Vector3 } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";

export type Sparks = Readonly<{
  burst(point: Vector3, color: string): void;
  tick(time: number, dt: number): void;
  dispose(): void;
}>;

const SPARKS = 72;
const IN_A_BURST = 9;
const LASTS_S = 0.9;

/** Little stars that fly from whoever cheers. */
export function createSparks(scene: Scene, pixelRatio: number): Sparks {
  const position = new BufferAttribute(new Float32Array(3 * SPARKS), 3);
  const color = new BufferAttribute(new Float32Array(3 * SPARKS), 3);
  // Born long before a clock that starts at 0. With a birth of 0 the whole pool would flash up at
  // the origin.
  const born = new BufferAttribute(new Float32Array(SPARKS).fill(-100), 1);
  const velocities = new Float32Array(3 * SPARKS);
  const now = { value: 0 };
  const tint = new Color();
  let next = 0;
  let burstAt = Number.NEGATIVE_INFINITY;
  const { dispose } = createPointCloud(scene, {
    attributes: { position, color, born },
    uniforms: { now, pixelRatio: { value: pixelRatio } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    renderOrder: 3,
  });
  return {
    burst(point, from) {
      tint.set(from);
      burstAt = now.value;
      for (let spark = 0; spark < IN_A_BURST; spark++) {
        // Nine directions 0.7 radians apart, each shifted by less than 0.4, so they keep their
        // order and leave no large gap.
        const angle = (2 * Math.PI * spark) / IN_A_BURST + 0.4 * Math.random();
        const speed = 0.22 + 0.12 * Math.random();
        velocities[3 * next] = Math.cos(angle) * speed;
        velocities[3 * next + 1] = Math.sin(angle) * speed;
        velocities[3 * next + 2] = 0.3 * speed;
        position.setXYZ(next, point.x, point.y, point.z);
        color.setXYZ(next, tint.r, tint.g, tint.b);
        born.setX(next, burstAt);
        // The pool holds eight bursts. A ninth within 0.9 seconds replaces the oldest.
        next = (next + 1) % SPARKS;
      }
      color.needsUpdate = true;
      born.needsUpdate = true;
    },
    tick(time, dt) {
      now.value = time;
      // Saves the upload while nothing shows. burst leaves the upload of the places to the first
      // tick after it, so that tick has to come before drawing.
      if (time - burstAt > LASTS_S) return;
      // An exponential makes the slowing independent of the frame rate. A spark flies about a
      // quarter of its first speed in all: 0.28 gives 0.07.
      const slowing = Math.exp(-4 * dt);
      const { array } = position;
      for (let index = 0; index < array.length; index++) {
        const velocity = velocities[index] ?? 0;
        array[index] = (array[index] ?? 0) + velocity * dt;
        velocities[index] = velocity * slowing;
      }
      position.needsUpdate = true;
    },
    dispose,
  };
}

/**
 * toFixed writes the life with a decimal point, as a GLSL float needs, but keeps one digit only: a
 * life of 0.25 would differ from the one in tick.
 */
const VERTEX = /* glsl */ `
attribute vec3 color;
attribute float born;
uniform float now;
uniform float pixelRatio;
varying vec3 light;
varying float fade;
void main() {
  float age = (now - born) / ${LASTS_S.toFixed(1)};
  fade = age < 0.0 || age > 1.0 ? 0.0 : 1.0 - age * age;
  light = mix(color, vec3(1.0), 0.45);
  gl_PointSize = fade > 0.0 ? (3.0 + 4.0 * (1.0 - age)) * pixelRatio : 0.0;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

/**
 * The product of q.x and q.y darkens the diagonals and leaves four rays. At (0.5, 0) the star is
 * 0.775, at (0.5, 0.5) it is 0.
 */
const FRAGMENT = /* glsl */ `
varying vec3 light;
varying float fade;
void main() {
  vec2 q = gl_PointCoord * 2.0 - 1.0;
  float star = max(0.0, 1.0 - 14.0 * abs(q.x * q.y) - 0.9 * dot(q, q));
  gl_FragColor = vec4(light * star * fade * 1.5, 1.0);
}
`;
