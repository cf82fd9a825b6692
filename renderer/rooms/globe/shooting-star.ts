/*
 * Lets a streak of light fall in the background once nobody has spoken for 25 seconds, with more
 * than 120 seconds between two starts. Each call of frame decides whether a star starts, then
 * derives its place, length and brightness from the share of its 0.9 seconds that has passed, so
 * nothing adds up between frames. The minus infinity in startedAt hides the streak before the
 * first star and spares that star the 120 seconds.
 */
import { AdditiveBlending, PlaneGeometry, type Scene, ShaderMaterial, Vector3 } from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { UV_VERTEX } from "@/renderer/rooms/engine/shader-text";

export type ShootingStar = Readonly<{
  frame(time: number, isAnyoneSpeaking: boolean): void;
  dispose(): void;
}>;

/** Seconds. */
const TIMING = { afterSilence: 25, every: 120, lasts: 0.9 };

/** A star that falls behind the globe when the call has been quiet for a while. */
export function createShootingStar(scene: Scene): ShootingStar {
  const fade = { value: 0 };
  const material = new ShaderMaterial({
    transparent: true,
    blending: AdditiveBlending,
    depthWrite: false,
    uniforms: { fade },
    vertexShader: UV_VERTEX,
    fragmentShader: FRAGMENT,
  });
  const { mesh: streak, dispose } = addSceneMesh(scene, new PlaneGeometry(1, 1), material, -1);
  streak.visible = false;
  const [start, way] = [new Vector3(), new Vector3()];
  let spokenAt = 0;
  let startedAt = Number.NEGATIVE_INFINITY;

  return {
    frame(time, isAnyoneSpeaking) {
      if (isAnyoneSpeaking) spokenAt = time;
      if (time - spokenAt > TIMING.afterSilence && time - startedAt > TIMING.every) {
        startedAt = time;
        const side = Math.random() < 0.5 ? -1 : 1;
        start.set(side * (2.2 + Math.random()), 0.9 + 0.9 * Math.random(), -6);
        way.set(-side, -0.45 - 0.2 * Math.random(), 0).normalize();
      }
      const share = (time - startedAt) / TIMING.lasts;
      streak.visible = share < 1;
      if (!streak.visible) return;
      // Longest at a share of 0.36, and down to 0.001 from 0.71 on. That least length keeps the
      // scale from becoming zero.
      const length = Math.max(0.001, 0.9 * Math.sin(Math.PI * Math.min(1, 1.4 * share)));
      // The head is 2.6 * share along the way. The plane is centred on its position, so it sits
      // half a length behind.
      streak.position.copy(start).addScaledVector(way, 2.6 * share - length / 2);
      streak.rotation.z = Math.atan2(way.y, way.x);
      streak.scale.set(length, 0.035, 1);
      fade.value = Math.sin(Math.PI * share);
    },
    dispose,
  };
}

const FRAGMENT = /* glsl */ `
uniform float fade;
varying vec2 at;
void main() {
  float light = pow(at.x, 2.4) * (1.0 - smoothstep(0.0, 0.5, abs(at.y - 0.5)));
  gl_FragColor = vec4(vec3(0.85, 0.92, 1.0) * light * fade * 1.6, 1.0);
}
`;
