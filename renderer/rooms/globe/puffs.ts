/*
 * Draws short-lived dots from a ring of fixed size. Laying a puff stores its place, drift and time
 * of birth; from then on the vertex shader works out age, size and fade from the current time, so
 * nothing is updated dot by dot. `tick` has to run before the puffs of a frame, or they are born
 * with the time of the last one.
 */
import { BufferAttribute, Color, NormalBlending, type Object3D, type Vector3 } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";

export type PuffStyle = Readonly<{
  /**
   * Laying more than this within `lasts` seconds replaces puffs that are still visible.
   */
  count: number;
  /** Seconds. */
  lasts: number;
  /** Pixels. */
  size: number;
  /** By which share a puff grows over its life. */
  swell: number;
  /** How fast it drifts. */
  spread: number;
  color: string;
  opacity: number;
}>;

export type Puffs = Readonly<{
  /** One more, in the oldest one's place. Without a drift it stays where it was laid. */
  puff(point: Vector3, drift?: Vector3): void;
  tick(time: number): void;
  dispose(): void;
}>;

/** Foam, smoke and contrails: a fixed number of soft dots that age by themselves. */
export function createPuffs(parent: Object3D, style: PuffStyle, pixelRatio: number): Puffs {
  const { count, lasts, size, swell, spread, color, opacity } = style;
  const position = new BufferAttribute(new Float32Array(3 * count), 3);
  const aside = new BufferAttribute(new Float32Array(3 * count), 3);
  // Born long ago, so that dots not yet laid count as faded from the first frame, as long as
  // `lasts` is under 100.
  const born = new BufferAttribute(new Float32Array(count).fill(-100), 1);
  const now = { value: 0 };
  let next = 0;
  // Positions are in the parent's space, so puffs move with it. With `lasts` 2, a puff one second
  // old has age 0.5 and half its opacity.
  const { dispose } = createPointCloud(parent, {
    attributes: { position, aside, born },
    uniforms: { now, pixelRatio: { value: pixelRatio }, tint: { value: new Color(color) } },
    vertexShader: /* glsl */ `
      attribute vec3 aside;
      attribute float born;
      uniform float now;
      uniform float pixelRatio;
      varying float fade;
      void main() {
        float age = (now - born) / ${lasts.toFixed(3)};
        fade = age < 0.0 || age > 1.0 ? 0.0 : (1.0 - age) * smoothstep(0.0, 0.08, age);
        vec3 at = position + aside * (now - born) * ${spread.toFixed(4)};
        gl_PointSize = fade > 0.0 ? ${size.toFixed(2)} * pixelRatio * max(0.0, 1.0 + ${swell.toFixed(2)} * age) : 0.0;
        gl_Position = projectionMatrix * modelViewMatrix * vec4(at, 1.0);
      }`,
    fragmentShader: /* glsl */ `
      uniform vec3 tint;
      varying float fade;
      void main() {
        vec2 q = gl_PointCoord * 2.0 - 1.0;
        gl_FragColor = vec4(tint, (1.0 - smoothstep(0.1, 1.0, length(q))) * fade * ${opacity.toFixed(2)});
      }`,
    blending: NormalBlending,
  });
  return {
    // Only numbers are kept, so the caller may reuse its vectors.
    puff(point, drift) {
      position.setXYZ(next, point.x, point.y, point.z);
      // Zeros have to be written too, or the new puff would inherit the drift of the one it
      // replaces.
      aside.setXYZ(next, drift?.x ?? 0, drift?.y ?? 0, drift?.z ?? 0);
      born.setX(next, now.value);
      next = (next + 1) % count;
      for (const attribute of [position, aside, born]) attribute.needsUpdate = true;
    },
    tick(time) {
      now.value = time;
    },
    dispose,
  };
}
