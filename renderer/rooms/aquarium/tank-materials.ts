/*
 * Swaps a model's materials for underwater ones, matched by name. `replacementOf` looks the name
 * up in a table and builds the material on first use, which includes submerging it in the water's
 * shader; later calls with that name share the same instance. The map of what was made also serves
 * `get` and `dispose`, so unused looks cost no material.
 */
import {
  DoubleSide,
  type Material,
  MeshPhysicalMaterial,
  MeshStandardMaterial,
  type MeshStandardMaterialParameters,
  type Texture,
} from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import type { PlainShader, Submersion, Water } from "./water";

export type TankTextures = Readonly<{ sand: Texture; rock: Texture }>;

type Look = Readonly<{ settings: MeshStandardMaterialParameters; water?: Submersion; sheen?: true }>;

/** What the room makes of the model's materials, by their names. Each is made once. */
export function createTankMaterials(water: Water, { sand, rock }: TankTextures) {
  const looks: Readonly<Record<string, Look>> = {
    Sand: {
      settings: { color: "#E9D6B4", map: sand, roughness: 1, envMapIntensity: 0.15 },
      water: { ripples: true },
    },
    Rock: {
      settings: { color: "#D2C6B8", roughness: 0.9, envMapIntensity: 0.4 },
      water: { triplanar: rock, key: "live-rock", extend: growOnRock },
    },
    Decor: { settings: { roughness: 0.55 }, water: { glow: 0.55 }, sheen: true },
    Sway: { settings: { roughness: 0.6, side: DoubleSide }, water: { sway: true } },
    Wood: { settings: { roughness: 0.72, side: DoubleSide } },
    Brass: { settings: { color: "#E2AC4E", roughness: 0.3, metalness: 0.55, emissive: "#3A2508" } },
    Gold: {
      settings: {
        color: "#FFC54D",
        roughness: 0.22,
        metalness: 0.7,
        emissive: "#FF9F1C",
        emissiveIntensity: 0.6,
      },
    },
  };
  const made = new Map<string, MeshStandardMaterial>();

  function make(name: string, { settings, water: submersion, sheen }: Look): MeshStandardMaterial {
    // The name is carried over, so handing a replacement in again returns that same replacement.
    const all = { ...settings, name, vertexColors: true };
    // Sheen exists only on the physical material; the others keep to the simpler one.
    const material = sheen
      ? new MeshPhysicalMaterial({ ...all, sheen: 0.4, sheenRoughness: 0.5, sheenColor: "#fff" })
      : new MeshStandardMaterial(all);
    // Looks without a `water` entry are submerged too, just without options.
    water.submerge(material, submersion);
    made.set(name, material);
    return material;
  }

  return {
    /** None for a material that stays the model's own. */
    replacementOf(material: Material): MeshStandardMaterial | undefined {
      // Physical materials carry this flag as well. Other kinds, and names not in the table, give
      // undefined, and the caller keeps what it has.
      const look = "isMeshStandardMaterial" in material ? looks[material.name] : undefined;
      return look && (made.get(material.name) ?? make(material.name, look));
    },
    // Undefined until `replacementOf` has met the name, so ask only after the model's materials
    // were replaced.
    get: (name: string) => made.get(name),
    dispose() {
      for (const material of made.values()) material.dispose();
    },
  };
}

/** Algae on top, and a pink crust on the sides that turns violet under overhangs. */
function growOnRock(shader: PlainShader): void {
  shader.fragmentShader = extendStages(shader.fragmentShader, { normal_fragment_maps: LIVE_ROCK });
}

/**
 * The normal's height decides what grows. At up.y = 0.5 algae reach half their strength and the
 * sides still count 0.74, so both can meet; the crust is mixed in last and covers the green. Its
 * colour is pink at 0.4 and above and fully violet from -0.2 downward. The outer braces keep these
 * names from clashing with the rest of the shader.
 */
const LIVE_ROCK = /* glsl */ `
{
  vec3 up = normalize(vWaterNormal);
  vec3 p = vWater;
  float mottle = texture2D(triplanarMap, vec2(0.9 * p.x + 0.31 * p.y, 0.9 * p.z + 0.31 * p.y)).g;
  float fine = triplanar(2.3 * p + 0.17).r;

  float algae = smoothstep(0.25, 0.75, up.y) * smoothstep(0.38, 0.62, mottle + 0.25 * fine);
  vec3 green = mix(vec3(0.22, 0.42, 0.16), vec3(0.42, 0.56, 0.2), fine);
  diffuseColor.rgb = mix(diffuseColor.rgb, green * 1.15, 0.75 * algae);

  float side = 1.0 - smoothstep(0.35, 0.8, abs(up.y));
  float crust = side * smoothstep(0.62, 0.7, 0.7 * fine + 0.5 * mottle);
  vec3 coralline = mix(vec3(0.82, 0.38, 0.55), vec3(0.55, 0.36, 0.78), smoothstep(-0.4, 0.2, -up.y));
  diffuseColor.rgb = mix(diffuseColor.rgb, coralline, 0.8 * crust);
}
`;
