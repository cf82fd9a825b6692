import {
  Color,
  MeshStandardMaterial,
  type MeshStandardMaterialParameters,
  type Texture,
  Vector3,
} from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { createCausticTexture } from "./caustic-texture";
import { TANK } from "./tank-measures";

/** A material's shader before it is compiled. */
export type PlainShader = Parameters<MeshStandardMaterial["onBeforeCompile"]>[0];

export type Submersion = Readonly<{
  /** The current moves it, as far as its vertex colours' alpha says. */
  sway?: boolean;
  /** Lies on it from three sides. There is one for all materials. */
  triplanar?: Texture;
  /** Ripples of sand. */
  ripples?: boolean;
  /** How much of its own light it gives where its vertex colours' alpha says so. */
  glow?: number;
  extend?(shader: PlainShader): void;
  /** Tells materials apart that differ in what `extend` does. */
  key?: string;
}>;

export type Water = ReturnType<typeof createWater>;

/** What all that is in the tank is seen through: moving light, and water that takes the red first. */
export function createWater() {
  const caustics = createCausticTexture();
  const uniforms = {
    waterTime: { value: 0 },
    causticMap: { value: caustics },
    causticStrength: { value: 1.25 },
    hazeDeep: { value: new Color("#06303D") },
    hazeShallow: { value: new Color("#1C7F8F") },
    absorb: { value: new Vector3(0.045, 0.018, 0.016) },
    hazeDensity: { value: 0.045 },
    glassZ: { value: TANK.glass },
    surfaceY: { value: TANK.surface },
    swayReach: { value: 0.5 },
    triplanarMap: { value: caustics as Texture },
  };
  return {
    /** For shaders of the room's own, together with `WATER_PARS`. */
    uniforms,
    submerge(material: MeshStandardMaterial, options: Submersion = {}): void {
      const { sway = false, triplanar, ripples = false, glow = 0, extend, key = "" } = options;
      if (triplanar) uniforms.triplanarMap.value = triplanar;
      const flags = [
        sway && "WATER_SWAY",
        triplanar && "WATER_TRIPLANAR",
        ripples && "WATER_RIPPLES",
        glow > 0 && "WATER_GLOW",
      ];
      const head = flags.flatMap((flag) => (flag ? `#define ${flag}\n` : [])).join("") + WATER_PARS;
      material.onBeforeCompile = (shader) => {
        Object.assign(shader.uniforms, uniforms, { waterGlow: { value: glow } });
        shader.vertexShader = extendStages(shader.vertexShader, { common: head + SWAY, ...VERTEX_STAGES });
        shader.fragmentShader = extendStages(shader.fragmentShader, {
          common: head + BUMP,
          ...FRAGMENT_STAGES,
        });
        extend?.(shader);
      };
      const cacheKey = ["water", ...flags.map((flag) => Boolean(flag)), key].join(":");
      material.customProgramCacheKey = () => cacheKey;
      material.needsUpdate = true;
    },
    tick(time: number): void {
      uniforms.waterTime.value = time;
    },
    dispose: () => caustics.dispose(),
  };
}

export function createWetMaterial(
  water: Water,
  settings: MeshStandardMaterialParameters,
  options?: Submersion,
): MeshStandardMaterial {
  const material = new MeshStandardMaterial(settings);
  water.submerge(material, options);
  return material;
}

/** For both stages. The vertex stage writes `vWater`, the place in the world. */
export const WATER_PARS = /* glsl */ `
uniform float waterTime;
uniform sampler2D causticMap;
uniform float causticStrength;
uniform vec3 hazeDeep;
uniform vec3 hazeShallow;
uniform vec3 absorb;
uniform float hazeDensity;
uniform float glassZ;
uniform float surfaceY;
varying vec3 vWater;

vec3 causticAt(vec3 world) {
  vec2 p = world.xz * 0.17 + world.y * 0.04;
  vec3 a = texture2D(causticMap, p + waterTime * vec2(0.034, 0.021)).rgb;
  vec3 b = texture2D(causticMap, p * 1.37 + vec2(0.31, 0.57) + waterTime * vec2(-0.027, 0.031)).rgb;
  vec3 net = (a + b) * 0.5;
  return net * net * 3.2;
}

float waterPath(vec3 world) {
  float inside = clamp((glassZ - world.z) / max(0.001, cameraPosition.z - world.z), 0.0, 1.0);
  return distance(cameraPosition, world) * inside;
}

vec3 underwater(vec3 color, vec3 world) {
  float path = waterPath(world);
  vec3 haze = mix(hazeDeep, hazeShallow, smoothstep(-1.0, surfaceY + 1.0, world.y));
  return mix(color * exp(-absorb * path), haze, 1.0 - exp(-hazeDensity * path));
}
`;

/** A slow surge through the tank with a quicker flutter over it, both wider higher up. */
const SWAY = /* glsl */ `
uniform float swayReach;
varying vec3 vWaterNormal;

vec3 swayAt(vec3 w, float weight) {
  float surge = 0.7 * sin(0.62 * waterTime - 0.17 * w.x + 0.11 * w.z)
    + 0.3 * sin(1.13 * waterTime + 0.37 * w.x + 0.23 * w.y);
  float flutter = 0.16 * sin(2.1 * waterTime + 1.9 * w.y + 1.3 * w.x);
  float reach = weight * swayReach * (0.25 + 0.11 * max(w.y, 0.0));
  return vec3(surge + flutter, -0.12 * abs(surge), 0.35 * surge + 0.5 * flutter) * reach;
}
`;

const VERTEX_STAGES = {
  project_vertex: /* glsl */ `
vec4 waterPlace = vec4(transformed, 1.0);
#ifdef USE_INSTANCING
  waterPlace = instanceMatrix * waterPlace;
#endif
waterPlace = modelMatrix * waterPlace;
#if defined(WATER_SWAY) && defined(USE_COLOR_ALPHA)
  waterPlace.xyz += swayAt(waterPlace.xyz, color.a);
  mvPosition = viewMatrix * waterPlace;
  gl_Position = projectionMatrix * mvPosition;
#endif
vWater = waterPlace.xyz;
vWaterNormal = normalize(mat3(modelMatrix) * objectNormal);
`,
};

const BUMP = /* glsl */ `
uniform sampler2D triplanarMap;
uniform float waterGlow;
varying vec3 vWaterNormal;

vec4 triplanar(vec3 at) {
  vec3 sides = pow(abs(normalize(vWaterNormal)), vec3(4.0));
  sides /= sides.x + sides.y + sides.z;
  return texture2D(triplanarMap, at.zy) * sides.x
    + texture2D(triplanarMap, at.xz) * sides.y
    + texture2D(triplanarMap, at.xy) * sides.z;
}

vec3 waterBump(vec3 place, vec3 n, float height, float strength, float face) {
  vec3 sigmaX = normalize(dFdx(place));
  vec3 sigmaY = normalize(dFdy(place));
  vec3 r1 = cross(sigmaY, n);
  vec3 r2 = cross(n, sigmaX);
  float det = dot(sigmaX, r1) * face;
  vec2 slope = vec2(dFdx(height), dFdy(height)) * strength;
  return normalize(abs(det) * n - sign(det) * (slope.x * r1 + slope.y * r2));
}
`;

const FRAGMENT_STAGES = {
  map_fragment: /* glsl */ `
float waterHeight = 0.0;
#ifdef WATER_TRIPLANAR
{
  vec4 rock = triplanar(vWater * 0.34);
  diffuseColor *= rock;
  waterHeight = dot(rock.rgb, vec3(0.3, 0.59, 0.11));
}
#endif
#ifdef WATER_RIPPLES
{
  vec2 p = vWater.xz;
  float wave = 0.8 * p.x + 0.45 * p.y + 1.4 * sin(0.7 * p.y + 0.2 * p.x);
  float crest = 0.5 + 0.5 * sin(5.0 * wave);
  waterHeight = crest * crest * 0.6;
  #ifdef USE_MAP
    waterHeight += 0.4 * dot(sampledDiffuseColor.rgb, vec3(0.3, 0.59, 0.11));
  #endif
}
#endif
`,
  // Ripples would only flicker far away and where they are seen from the side.
  normal_fragment_maps: /* glsl */ `
#ifdef WATER_TRIPLANAR
  normal = waterBump(-vViewPosition, normal, waterHeight, 1.6, faceDirection);
#endif
#ifdef WATER_RIPPLES
{
  float facing = clamp(3.0 * abs(dot(normal, normalize(vViewPosition))), 0.0, 1.0);
  float near = 1.0 - smoothstep(16.0, 26.0, length(vViewPosition));
  normal = waterBump(-vViewPosition, normal, waterHeight, 1.2 * facing * near, faceDirection);
}
#endif
`,
  emissivemap_fragment: /* glsl */ `
#if defined(WATER_GLOW) && defined(USE_COLOR_ALPHA)
  totalEmissiveRadiance += diffuseColor.rgb * vColor.a * waterGlow;
#endif
`,
  opaque_fragment: /* glsl */ `
gl_FragColor.rgb += reflectedLight.directDiffuse * causticAt(vWater) * causticStrength;
`,
  fog_fragment: /* glsl */ `
gl_FragColor.rgb = underwater(gl_FragColor.rgb, vWater);
`,
};
