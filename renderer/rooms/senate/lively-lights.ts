import type { Material, Object3D } from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { HASH_GLSL } from "@/renderer/rooms/engine/shader-text";
import { litMaterial } from "./senate-model";

export type LivelyLights = Readonly<{
  tick(time: number): void;
  /** Light spreads over the floor. */
  ring(): void;
  /** Light runs along the seats and back. */
  wave(): void;
  /** The tiers light up from the bottom, and a light runs around the top. */
  bell(): void;
}>;

/** Makes the lights of these objects glint, flicker and take part in what happens. */
export function createLivelyLights(objects: readonly Object3D[], reducedMotion: boolean): LivelyLights {
  const never = -100;
  const uniforms = {
    lightsTime: { value: 0 },
    ringAt: { value: never },
    waveAt: { value: never },
    bellAt: { value: never },
  };
  const treated = new Set<Material>();
  for (const object of objects) {
    object.traverse((part) => {
      const material = litMaterial(part);
      const shading = material && LIVELY_SHADING[material.name];
      if (!shading || treated.has(material)) return;
      treated.add(material);
      enliven(material, shading, uniforms);
    });
  }

  if (reducedMotion) return { tick() {}, ring() {}, wave() {}, bell() {} };
  const begin = (at: { value: number }) => () => {
    at.value = uniforms.lightsTime.value;
  };
  return {
    tick(time) {
      uniforms.lightsTime.value = time;
    },
    ring: begin(uniforms.ringAt),
    wave: begin(uniforms.waveAt),
    bell: begin(uniforms.bellAt),
  };
}

function enliven(material: Material, shading: string, uniforms: Record<string, { value: number }>): void {
  material.customProgramCacheKey = () => `senate-lively-${material.name}`;
  material.onBeforeCompile = (shader) => {
    Object.assign(shader.uniforms, uniforms);
    shader.vertexShader = extendStages(shader.vertexShader, {
      common: "varying vec3 lightPoint;",
      begin_vertex: /* glsl */ `
        vec4 lightPlace = vec4(transformed, 1.0);
        #ifdef USE_INSTANCING
          lightPlace = instanceMatrix * lightPlace;
        #endif
        lightPoint = (modelMatrix * lightPlace).xyz;`,
    });
    shader.fragmentShader = extendStages(shader.fragmentShader, {
      common: LIVELY,
      emissivemap_fragment: /* glsl */ `
        float around = atan(lightPoint.z, lightPoint.x);
        float reach = length(lightPoint.xz);
        float lively = 1.0;
        ${shading}
        totalEmissiveRadiance *= lively;`,
    });
  };
}

const LIVELY = /* glsl */ `
varying vec3 lightPoint;
uniform float lightsTime;
uniform float ringAt;
uniform float waveAt;
uniform float bellAt;

${HASH_GLSL}
float during(float age, float rise, float fall) {
  return smoothstep(0.0, rise, age) * (1.0 - smoothstep(fall - 0.8, fall, age));
}
float peak(float away, float width) {
  return exp(-(away / width) * (away / width));
}
// The way round to an angle, from minus to plus half a turn.
float turnTo(float angle) {
  return mod(angle, 6.2832) - 3.1416;
}
`;

/** By the material's name: what its light is multiplied by. */
const LIVELY_SHADING: Readonly<Record<string, string>> = {
  // Each small cell goes dark for a moment of its own.
  Screen: /* glsl */ `
    float seed = hashOf(floor(9.0 * lightPoint));
    float blink = step(0.07, fract(13.0 * seed + lightsTime * (0.04 + 0.1 * seed)));
    lively = 0.2 + 0.8 * blink;`,
  PodLight: /* glsl */ `
    float age = lightsTime - waveAt;
    float at = mod(around, 6.2832);
    float swell = peak(at - 2.05 - 1.9 * age, 0.22);
    if (age >= 3.3) swell += peak(at - 2.05 - 1.9 * (6.6 - age), 0.22);
    lively = 1.0 + 3.5 * swell * during(age, 0.3, 6.6);`,
  StripLight: /* glsl */ `
    float tier = floor((lightPoint.y + 0.4) / 1.45);
    float rung = lightsTime - bellAt;
    float glint = peak(turnTo(1.3 * around - 0.35 * lightsTime - 1.7 * tier), 0.16);
    float climb = tier - 1.8 * rung + 0.5;
    lively = 1.0 + 1.6 * glint + 6.0 * exp(-climb * climb / 0.5) * during(rung, 0.4, 5.0);`,
  Amber: /* glsl */ `
    float spread = lightsTime - ringAt;
    float rung = lightsTime - bellAt;
    float ring = peak(reach - 5.0 * spread, 0.45) * step(lightPoint.y, 0.3) * during(spread, 0.05, 1.8);
    float chase = peak(turnTo(around - 2.6 * rung), 0.5) * step(11.5, reach) * during(rung, 0.3, 5.0);
    lively = 1.0 + 1.3 * ring + 3.0 * chase;`,
};
