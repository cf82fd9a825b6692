import { RepeatWrapping, type Scene, type Texture, Vector2, Vector3 } from "three";
import { GROUND } from "./ground-shader";
import { type ConstellationLayout, crestHeight, LAYER_ORDER } from "./layout";
import { paintLayer } from "./paint-layer";
import { spriteSheetLayer } from "./sprite-sheet";

/** Where each is in the painting; `aspect` is its width for a height of 1. */
export const PLANT_CUT_OUTS = {
  tree: { u: 0, v: 0.082, width: 0.3711, height: 0.918, aspect: 0.809 },
  bush: { u: 0.373, v: 0.4502, width: 0.4395, height: 0.5498, aspect: 1.599 },
} as const;

/** The hill on which the viewer stands: its street, and what grows on its top. */
export function createGroundAndRoad(scene: Scene, trees: Texture, road: Texture) {
  road.wrapS = RepeatWrapping;
  const uniforms = {
    crest: { value: new Vector3() },
    unit: { value: 1 },
    road: { value: new Vector2() },
    lane: { value: road },
    /** How far one copy of the painted road runs. */
    laneLength: { value: 1 },
  };
  // The ground hides the plants' feet.
  const plants = spriteSheetLayer(scene, trees, 3, LAYER_ORDER.trees, AT_NIGHT);
  const ground = paintLayer(scene, LAYER_ORDER.ground, uniforms, GROUND, "glow");
  return {
    layout({ crest, unit, road: { near, verge }, width, lamp }: ConstellationLayout): void {
      uniforms.crest.value.set(crest.base, crest.rise, crest.until);
      uniforms.unit.value = unit;
      uniforms.road.value.set(near, verge);
      uniforms.laneLength.value = Math.max(3 * (crest.base - verge - near), 0.8 * width);
      ground.cover(0, 0, width, crest.base + crest.rise + 4 * unit);

      const stand = (index: number, of: keyof typeof PLANT_CUT_OUTS, x: number, plant: Plant) => {
        const cutOut = PLANT_CUT_OUTS[of];
        const height = plant.height * unit;
        const y = crestHeight(crest, x) - plant.sinks * unit;
        const wide = height * cutOut.aspect * (plant.isMirrored ? -1 : 1);
        plants.place(index, cutOut, { x, y, width: wide, height }, [plant.isLamplit ? 1 : 0, 0, 0, 0]);
      };
      stand(0, "tree", lamp.x - 66 * unit, { sinks: 8, height: 262, isLamplit: true });
      stand(1, "bush", lamp.x + 58 * unit, { sinks: 16, height: 96, isLamplit: true, isMirrored: true });
      stand(2, "bush", width + 10 * unit, { sinks: 18, height: 120 });
    },
    dispose(): void {
      plants.dispose();
      ground.dispose();
    },
  };
}

type Plant = Readonly<{ sinks: number; height: number; isLamplit?: true; isMirrored?: true }>;

/** Warm paint cools down in the moonlight, but less so near the lamp. The hill shades the feet. */
const AT_NIGHT = /* glsl */ `
float warm = clamp((colour.r - colour.b) * 2.5, 0.0, 1.0);
float grey = dot(colour, vec3(0.3, 0.55, 0.15));
colour = mix(colour, grey * vec3(0.72, 0.92, 1.18), warm * (1.0 - 0.55 * vLook.x));
colour *= mix(0.42, 0.74, smoothstep(0.0, 0.45, vUv.y));
`;
