/*
 * Draws arcs of dots that run from one point of the globe to another and then vanish from behind.
 * A flight writes the dots' places once; from then on `tick` moves a head and a tail along the
 * arc, and the vertex shader shows what lies between them. Two trails take turns, so a new arc can
 * start while the last one still fades.
 */
import { BufferAttribute, Color, MathUtils, type Object3D, Vector3 } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { axisBetween } from "./on-the-ground";

export type Trails = Readonly<{
  fly(from: Vector3, to: Vector3, color: string, time: number): void;
  tick(time: number): void;
  dispose(): void;
}>;

const DOTS = 56;
/** Radians. Neighbours need no trail between them. */
const LEAST_ANGLE = 0.05;

/** Dotted arcs over the globe, from who spoke to who speaks now. They turn with the globe. */
export function createTrails(planet: Object3D, pixelRatio: number): Trails {
  const trails = [createTrail(planet, pixelRatio), createTrail(planet, pixelRatio)] as const;
  return {
    fly(from, to, color, time) {
      // Besides sparing a pointless arc, this keeps out directions so close that they hardly
      // define an axis to turn about.
      if (from.angleTo(to) < LEAST_ANGLE) return;
      const [first, second] = trails;
      // The trail that started longer ago is taken over, even in mid-flight. Unused ones count as
      // started at minus infinity, and on a tie the first is taken.
      (second.startedAt() < first.startedAt() ? second : first).fly(from, to, color, time);
    },
    tick: (time) => {
      for (const trail of trails) trail.tick(time);
    },
    dispose() {
      for (const trail of trails) trail.dispose();
    },
  };
}

function createTrail(planet: Object3D, pixelRatio: number) {
  const position = new BufferAttribute(new Float32Array(3 * DOTS), 3);
  const along = Float32Array.from({ length: DOTS }, (_, dot) => dot / (DOTS - 1));
  const uniforms = {
    tint: { value: new Color() },
    head: { value: 0 },
    tail: { value: 0 },
    pixelRatio: { value: pixelRatio },
  };
  const { points, dispose } = createPointCloud(planet, {
    attributes: { position, along: new BufferAttribute(along, 1) },
    uniforms,
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  points.visible = false;
  const [point, axis] = [new Vector3(), new Vector3()];
  // Makes the age infinite before the first flight, so `tick` finds the tail at 1 and keeps the
  // dots hidden.
  let startedAt = Number.NEGATIVE_INFINITY;
  return {
    startedAt: () => startedAt,
    fly(from: Vector3, to: Vector3, color: string, time: number) {
      const angle = from.angleTo(to);
      // Longer ways arch higher: a quarter turn gives 0.05 + 0.5 * 0.32 = 0.21, so the top is at
      // radius 1.245. The radii hold only if `from` has length 1.
      const height = 0.05 + (angle / Math.PI) * 0.32;
      axisBetween(from, to, axis);
      along.forEach((share, dot) => {
        const radius = 1.035 + height * Math.sin(Math.PI * share);
        point
          .copy(from)
          .applyAxisAngle(axis, share * angle)
          .multiplyScalar(radius);
        position.setXYZ(dot, point.x, point.y, point.z);
      });
      // Without this flag three.js would keep drawing the places of the former flight.
      position.needsUpdate = true;
      uniforms.tint.value.set(color);
      startedAt = time;
      points.visible = true;
    },
    tick(time: number) {
      const age = time - startedAt;
      // The head rushes off and slows down, arriving after 1 s; at 0.5 s it has already gone 0.875
      // of the way.
      uniforms.head.value = 1 - (1 - MathUtils.clamp(age, 0, 1)) ** 3;
      // The tail sets off at 0.75 s, before the head has arrived, and ends at 1.85 s. At 1.3 s it
      // is halfway.
      uniforms.tail.value = easeInOut(MathUtils.clamp((age - 0.75) / 1.1, 0, 1));
      points.visible = age >= 0 && uniforms.tail.value < 1;
    },
    dispose,
  };
}

function easeInOut(share: number): number {
  return share < 0.5 ? 4 * share ** 3 : 1 - (2 - 2 * share) ** 3 / 2;
}

/**
 * Dots outside the stretch get size 0. Those within 0.08 behind the head swell from 4.6 up to 10.6
 * and turn whiter.
 */
const VERTEX = /* glsl */ `
attribute float along;
uniform float head;
uniform float tail;
uniform float pixelRatio;
varying float lead;
void main() {
  lead = tail >= 0.999 ? 0.0 : smoothstep(head - 0.08, head, along);
  bool isShown = along >= tail && along <= head;
  gl_PointSize = isShown ? (4.6 + 6.0 * lead) * pixelRatio : 0.0;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
uniform vec3 tint;
varying float lead;
void main() {
  vec2 q = gl_PointCoord * 2.0 - 1.0;
  float speck = 1.0 - smoothstep(0.55, 1.0, length(q));
  gl_FragColor = vec4(mix(tint, vec3(1.0), 0.18 + 0.5 * lead) * speck * (1.3 + lead), 1.0);
}
`;
