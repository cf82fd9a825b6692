import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { placeHouse, STEP } from "./shores-grid";

const WALLS: KitStyle = { colour: "#F3F0E6" };
const ROOFS: KitStyle = { colour: "#A5483A" };

/** The officers' houses stand round the parade ground of the old fort, open towards the cove. */
const HOUSES = [
  [59.25, 54.625],
  [59, 54.25],
  [59, 53.875],
  [59.25, 53.5],
  [59.75, 53.375],
  [60.125, 53.625],
] as const;

/** The white fort by the cove behind the Golden Gate Bridge, with its boathouse on a jetty. */
export function buildCoveFort(kit: CityKit, plan: CityPlan): void {
  for (const [x, z] of HOUSES) {
    placeHouse(kit, plan, { x0: x, z0: z, x1: x + 2 * STEP, z1: z + 2 * STEP }, [4, 2], WALLS, ROOFS);
  }
  const [x, z] = [59, 55.125];
  kit
    .box(x, z, -2, x + STEP, z + 5 * STEP, 2, { colour: "#8F8470" })
    .box(x - STEP, z + 5 * STEP, -2, x + 2 * STEP, z + 8 * STEP, 2, { colour: "#8F8470" })
    .box(x - STEP, z + 6 * STEP, 2, x + 2 * STEP, z + 8 * STEP, 5, WALLS)
    .gable(x - STEP, z + 6 * STEP, 5, x + 2 * STEP, z + 8 * STEP, 7, "x", ROOFS, WALLS);
}
