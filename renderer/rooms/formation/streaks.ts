/*
 * Draws a fixed set of thin cards in one instanced mesh, each moved by the vertex shader from a
 * single shared clock. Random seeds are drawn once at build time, so blow has just the time to
 * store and no per-streak state changes afterwards. With reduced motion the mesh is hidden, and
 * blow then has no visible effect.
 */
import { PlaneGeometry, type Scene, ShaderMaterial } from "three";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type Streaks = Readonly<{ blow(time: number): void; dispose(): void }>;

const STREAKS = 26;
const SPACE = { back: -26, front: 22, low: -5, high: 6, near: -9, far: 12 } as const;

/** Thin white lines of air that rush past the formation. */
export function buildStreaks(scene: Scene, reducedMotion: boolean): Streaks {
  // Four numbers per streak, read in this order as seed.x to seed.w: height, depth, phase and
  // pace. Pace scales the duration, so a larger one is slower: 0.6 crosses in 1.56 seconds, 1.4 in
  // 3.64.
  const seed = Array.from({ length: STREAKS }).flatMap(() => [
    SPACE.low + (SPACE.high - SPACE.low) * Math.random(),
    SPACE.near + (SPACE.far - SPACE.near) * Math.random(),
    Math.random(),
    0.6 + 0.8 * Math.random(),
  ]);
  // The eight segments along the length let the shader bend the card into a bow.
  const shape = instancedShape(new PlaneGeometry(1, 1, 8, 1), STREAKS, { seed });
  const clock = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { time: clock },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
  });
  const { mesh, dispose } = addSceneMesh(scene, shape, material, 2);
  mesh.visible = !reducedMotion;

  return {
    blow(time) {
      clock.value = time;
    },
    dispose,
  };
}

/**
 * toFixed keeps the decimal point, since GLSL does not take the integer 22 where mix needs a
 * float.
 */
const VERTEX = /* glsl */ `
attribute vec4 seed;
uniform float time;
varying vec2 at;
varying float life;
void main() {
  at = uv;
  float pace = seed.w;
  life = fract(time / (2.6 * pace) + seed.z);
  float x = mix(${SPACE.front.toFixed(1)}, ${SPACE.back.toFixed(1)}, life);
  float bow = sin(uv.x * 3.14159265) * 0.12 * (pace - 1.0);
  vec3 place = vec3(x + position.x * (2.4 + 3.2 * pace), seed.x + bow + position.y * 0.018, seed.y);
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
varying vec2 at;
varying float life;
void main() {
  float head = 1.0 - at.x;
  float along = pow(head, 2.2) * (1.0 - smoothstep(0.85, 1.0, head));
  float fade = smoothstep(0.0, 0.2, life) * (1.0 - smoothstep(0.6, 1.0, life));
  float across = 1.0 - abs(at.y - 0.5) * 2.0;
  gl_FragColor = vec4(vec3(1.0), along * fade * across * 0.55);
}
`;
