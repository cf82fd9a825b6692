import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { FigureKit } from "@/renderer/rooms/city/kit/figure-kit";
import { type PropPlacement, placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { buildCrookedCars } from "./crooked-cars";
import { CROOKED_BLOCK, paintCrookedBlock } from "./crooked-ground";
import { addCrookedHouses, HOUSE_ROW } from "./crooked-houses";

/** Low ones only: between the viewer and the road, a tree would hide all of it. */
const PROPS: readonly PropPlacement[] = [
  ["hydrangea", 80.16, 69.66],
  ["hydrangea", 80.3, 69.64, true],
];

const { x0, x1, z1 } = CROOKED_BLOCK;

/** A steep block whose road winds down between flower beds. */
export const crookedStreet: CityFeature = {
  sites: [
    { ...CROOKED_BLOCK, ground: GroundKind.Grass },
    HOUSE_ROW.site(0, -1.25, (x1 - x0) / HOUSE_ROW.scale, 0),
    // The gardens on the viewer's side, where houses would hide the road.
    { x0, z0: z1, x1, z1: z1 + 0.29, ground: GroundKind.Grass },
  ],
  paint: paintCrookedBlock,
  build({ scene, plan, light, kit, reducedMotion }) {
    const houses = new FigureKit().placed(HOUSE_ROW, (figures) => addCrookedHouses(figures, plan));
    houses.castShadows(kit);
    return combineHandles(
      houses.build(scene, light),
      placeProps(scene, light, plan, PROPS),
      buildCrookedCars(scene, plan, light, reducedMotion),
    );
  },
};
