/*
 * Draws a fixed number of fading sparkles as one point cloud. The code writes only a place and a
 * time of birth for each; the shaders work out age, size and brightness from the current time.
 */
import { BufferAttribute, type Scene } from "three";
import { createPointCloud } from "@/renderer/rooms/engine/point-cloud";
import { radialGradient } from "./light-in-air";

/**
 * At one sparkle every 0.4 seconds a slot is used again after 6.4, long after its last one faded.
 */
const COUNT = 16;
const LASTS_S = 3.2;

export type SweepTrail = Readonly<{
  /** In the place of the oldest one. */
  sparkle(x: number, z: number, time: number): void;
  tick(time: number): void;
  dispose(): void;
}>;

export function createSweepTrail(scene: Scene): SweepTrail {
  const position = new BufferAttribute(new Float32Array(3 * COUNT).fill(-10), 3);
  // Born long ago, so unused points have faded entirely from the first frame.
  const born = new BufferAttribute(new Float32Array(COUNT).fill(-100), 1);
  const dot = radialGradient(32, [
    [0, "#FFFFFF"],
    [0.35, "#7A7A7A"],
    [1, "#000000"],
  ]);
  const uniforms = { now: { value: 0 }, spark: { value: dot } };
  const cloud = createPointCloud(scene, {
    attributes: { position, born },
    uniforms,
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
  });
  let next = 0;
  return {
    sparkle(x, z, time) {
      position.setXYZ(next, x, 0.1, z);
      born.setX(next, time);
      // Runs from 0 to 15 and round again.
      next = (next + 1) % COUNT;
      position.needsUpdate = true;
      born.needsUpdate = true;
    },
    tick(time) {
      uniforms.now.value = time;
    },
    dispose() {
      cloud.dispose();
      dot.dispose();
    },
  };
}

/**
 * A sparkle 1.6 seconds old has a fade of 0.5. toFixed keeps a decimal point in the number, as
 * GLSL wants for a float, even if it is whole.
 */
const VERTEX = /* glsl */ `
attribute float born;
uniform float now;
varying float fade;

void main() {
  float age = now - born;
  fade = clamp(1.0 - age / ${LASTS_S.toFixed(1)}, 0.0, 1.0);
  float twinkle = 0.6 + 0.4 * sin(9.0 * age + 31.0 * born);
  gl_PointSize = 7.0 * fade * twinkle;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
uniform sampler2D spark;
varying float fade;

void main() {
  gl_FragColor = vec4(vec3(0.86, 0.91, 1.0) * texture2D(spark, gl_PointCoord).r * fade * 0.8, 1.0);
}
`;
