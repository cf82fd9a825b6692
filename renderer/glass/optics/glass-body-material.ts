/*
 * Makes the physical materials for three kinds of glass. `writeGlassShaders` writes one shader per
 * kind, and `createGlassMaterial` joins such a shader with the studio's reflections, the surface
 * values that three.js knows and the optical values that only the custom shader reads. The
 * settings are copied into numbers at creation, whereas the background's uniform objects are
 * shared, so a new value in them reaches every material made with them.
 */
import { type IUniform, MeshPhysicalMaterial, type Texture, type Vector2 } from "three";
import { flatGlassMaterial, type GlassMaterialSettings } from "@/renderer/glass/glass-material";
import { type GlassShader, writeGlassShader } from "./glass-shader";
import type { Studio } from "./studio";

export type GlassKind = "tile" | "circle" | "light";

/** What all glass looks through at: the picture of everything behind it. */
export type Background = Readonly<{
  transmissionSamplerMap: IUniform<Texture | null>;
  transmissionSamplerSize: IUniform<Vector2>;
}>;

/** Made before anything else, since they fail where the scene graph's own shader has changed. */
export function writeGlassShaders(): Readonly<Record<GlassKind, GlassShader>> {
  // At the rim, a circle turns more metallic and its roughness is halved, though not below 0.035:
  // 0.2 becomes 0.1, and 0.05 becomes 0.035. Towards the middle `rimWeight` falls to 0 and both
  // factors keep their values.
  return {
    tile: writeGlassShader(),
    circle: writeGlassShader(`
      metalnessFactor = mix(metalnessFactor, 0.22, rimWeight());
      roughnessFactor = mix(roughnessFactor, max(0.035, 0.5 * roughnessFactor), rimWeight());`),
    light: writeGlassShader("metalnessFactor = mix(metalnessFactor, 0.08, rimWeight());"),
  };
}

const SHADER_KEYS: Readonly<Record<GlassKind, string>> = {
  tile: "vesk-layered-glass-v1",
  circle: "vesk-layered-circle-v1",
  light: "vesk-light-badge-v1",
};

export function createGlassMaterial(
  kind: GlassKind,
  shader: GlassShader,
  settings: GlassMaterialSettings,
  studio: Studio,
  background: Background,
): MeshPhysicalMaterial {
  const material = new MeshPhysicalMaterial({ ...studio, ...surfaceOf(kind, settings) });
  // The material's own transmission stays 0: the scene graph would draw a background of its own for it.
  const uniforms = { ...background, ...opticsOf(kind, settings) };
  // By default three.js derives this key from the source text of `onBeforeCompile`, which is the
  // same for every kind. Without keys of their own, a circle could be given the program compiled
  // for a tile.
  material.customProgramCacheKey = () => SHADER_KEYS[kind];
  material.onBeforeCompile = (parameters) => {
    Object.assign(parameters, shader);
    Object.assign(parameters.uniforms, uniforms);
  };
  return material;
}

function surfaceOf(kind: GlassKind, settings: GlassMaterialSettings) {
  if (kind === "light") {
    const { roughness, ior, clearcoat } = flatGlassMaterial(settings);
    return {
      roughness,
      ior,
      clearcoat,
      clearcoatRoughness: 0.2,
      envMapIntensity: 0.85 * settings.reflection,
      specularIntensity: settings.highlights,
    };
  }
  const isCircle = kind === "circle";
  // Frost roughens the surface but not the clear coat. Roughness 0.3 with frost 0.5 gives 0.41,
  // and the sum is capped at 1.
  return {
    roughness: Math.min(1, settings.roughness + 0.22 * settings.frost),
    ior: settings.ior,
    clearcoat: settings.clearcoat,
    clearcoatRoughness: settings.roughness,
    envMapIntensity: settings.reflection * (isCircle ? 1.12 : 1),
    specularIntensity: settings.highlights * (isCircle ? 1.16 : 1),
  };
}

function opticsOf(kind: GlassKind, settings: GlassMaterialSettings): Record<string, IUniform<number>> {
  const isLight = kind === "light";
  const glass = isLight ? flatGlassMaterial(settings) : settings;
  const isCircle = kind === "circle";
  // Half the depth, because the shader measures from the slab's middle plane: a depth of 0.2 gives
  // 0.1. On a tile one unit wide, a radius of 0.5 turns the outline into a circle. The shader
  // divides by `opticalDepth` and `opticalRail`, so neither may be 0.
  return {
    transmission: { value: glass.transmission },
    opticalDepth: { value: glass.depth / 2 },
    opticalRadius: { value: kind === "tile" ? glass.radius : 0.5 },
    opticalRail: { value: glass.rail },
    opticalCurvature: { value: glass.curvature },
    opticalFrost: { value: glass.frost },
    opticalRefraction: { value: glass.refraction * (isCircle ? 1.5 : 1) },
    opticalDispersion: { value: glass.dispersion },
    opticalSplay: { value: glass.splay * (isCircle ? 1.2 : 1) },
    opticalEdgesOnly: { value: glass.edgesOnly && !isLight ? 1 : 0 },
    opticalEdgeWidth: { value: glass.edgeWidth },
    opticalEdgeSoftness: { value: glass.edgeSoftness },
  };
}
