/*
 * Draws bands of mist on wide upright cards that share one plane, each with a material of its own
 * for its thickness, pace and seed. Each frame slides the cards sideways with the camera and moves
 * their clocks on. The noise is read at world positions, so the mist itself does not slide along
 * with its card.
 */
import { Mesh, PlaneGeometry, type Scene, ShaderMaterial, type Vector3 } from "three";
import { glslVec3, NOISE_GLSL } from "@/renderer/rooms/engine/shader-text";
import { FIRE_COLOURS, NIGHT_AIR } from "./palette";
import { BANK, FIRE_SPOT } from "./places";

export type MistBanks = Readonly<{
  /** `cameraRest` is where the camera stands without its sway. */
  frame(time: number, cameraRest: Vector3): void;
  dispose(): void;
}>;

/**
 * For the band that keeps ahead, `z` is an offset from the camera; for the others it is a place in
 * the world, such as 0.42 + 1.6 = 2.02.
 */
const BANDS = [
  { z: FIRE_SPOT.z + 1.6, height: 0.45, thick: 0.18, pace: 0.11 },
  { z: BANK.z - 3.2, height: 1.1, thick: 0.16, pace: 0.07 },
  { z: -40, height: 2.2, thick: 0.12, pace: 0.04, keepsAhead: true },
];
const WIDTH = 120;

export function createMistBanks(scene: Scene, reducedMotion: boolean): MistBanks {
  // With its foot at y = 0, scaling a card by its height grows it upward from the ground.
  const plane = new PlaneGeometry().translate(0, 0.5, 0);
  const bands = BANDS.map((band, index) => {
    const time = { value: 0 };
    const material = new ShaderMaterial({
      uniforms: { time, thick: { value: band.thick }, seed: { value: index * 17.3 } },
      vertexShader: VERTEX,
      fragmentShader: FRAGMENT,
      transparent: true,
      depthWrite: false,
    });
    const mist = new Mesh(plane, material);
    mist.scale.set(WIDTH, band.height, 1);
    mist.renderOrder = 1;
    scene.add(mist);
    return { ...band, time, mist };
  });

  return {
    frame(now, { x, z: cameraZ }) {
      for (const { mist, time, pace, z, keepsAhead } of bands) {
        mist.position.set(x, 0, keepsAhead ? cameraZ + z : z);
        // With reduced motion the mist stands still, though its cards go on following the camera.
        time.value = reducedMotion ? 0 : now * pace;
      }
    },
    dispose() {
      plane.dispose();
      for (const { mist } of bands) {
        scene.remove(mist);
        mist.material.dispose();
      }
    },
  };
}

const VERTEX = /* glsl */ `
varying vec2 at;
varying vec3 worldPoint;
void main() {
  at = uv;
  vec4 world = modelMatrix * vec4(position, 1.0);
  worldPoint = world.xyz;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

/**
 * The swell moves the upper edge of the mist, and smoothsteps fade out both sides and the foot, so
 * no card edge shows. Warmth is 0.55 at the fire and 0.55 / (1 + 0.35 * 4) = 0.23 two units away.
 */
const FRAGMENT = /* glsl */ `
uniform float time;
uniform float thick;
uniform float seed;
varying vec2 at;
varying vec3 worldPoint;
${NOISE_GLSL}
void main() {
  float s = 0.07 * worldPoint.x + time + seed;
  float swell = 0.65 * noiseOf(vec2(s, seed)) + 0.35 * noiseOf(vec2(2.3 * s - 0.5 * time, seed + 3.1));
  float body = 1.0 - smoothstep(0.0, 0.35 + 0.6 * swell, at.y);
  body *= smoothstep(0.0, 0.2, at.x) * (1.0 - smoothstep(0.8, 1.0, at.x)) * smoothstep(0.0, 0.2, at.y);
  vec2 fromFire = worldPoint.xz - vec2(${FIRE_SPOT.x.toFixed(2)}, ${FIRE_SPOT.z.toFixed(2)});
  float warmth = 0.55 / (1.0 + 0.35 * dot(fromFire, fromFire));
  vec3 colour = mix(0.72 * ${glslVec3(NIGHT_AIR.fog)}, 0.85 * ${glslVec3(FIRE_COLOURS.warm)}, warmth);
  gl_FragColor = vec4(colour, body * body * thick * (0.6 + 0.6 * swell));
}
`;
