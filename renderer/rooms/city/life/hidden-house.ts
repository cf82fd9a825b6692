import type { CityFeatureContext, CitySite } from "@/renderer/rooms/city/city-feature";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { Finish } from "@/renderer/rooms/city/kit/city-kit";
import { SECRET_PLACES, type SecretSpot } from "./hidden-places";

/** Half its width, half its depth in map units, its walls' and its roof's height in art pixels. */
const SECRET_HOUSE = {
  half: 0.1,
  deep: 0.13,
  height: 12,
  gable: 3,
  wall: "#E8A0A8",
  trim: "#FBF6EA",
  roof: "#5A4A6E",
} as const;

const { x, z } = SECRET_PLACES.house;
const { half, deep } = SECRET_HOUSE;

export const HOUSE_SITE: CitySite = {
  x0: x - half - 0.06,
  z0: z - deep - 0.06,
  x1: x + half + 0.06,
  z1: z + deep + 0.06,
  ground: GroundKind.Grass,
};

/** A house far too tall for its street. Returns where somebody waves from its window. */
export function addTallHouse({ plan, kit }: Pick<CityFeatureContext, "plan" | "kit">): SecretSpot {
  const { height, gable, wall, trim, roof } = SECRET_HOUSE;
  const base = Math.round(plan.heightAt(x, z)) - 1;
  const top = base + height;
  const [x0, z0, x1, z1] = [x - half, z - deep, x + half, z + deep];
  kit
    .box(x0, z0, base, x1, z1, top, { colour: wall, finish: Finish.Windows, storey: 4, bay: 2 })
    .box(x0 - 0.01, z0 - 0.01, top - 1, x1 + 0.01, z1 + 0.01, top, { colour: trim })
    .gable(x0, z0, top, x1, z1, top + gable, "z", { colour: roof }, { colour: wall });
  return { x, z: z1 + 0.01, height: top - 3 };
}
