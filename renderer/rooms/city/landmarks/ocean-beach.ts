/*
 * Joins the parts of the city's western edge into one feature: ground paint, cliff models, props,
 * figures and surf. Building looks up the ocean's shore once and hands the same shore to the
 * figures and the surf, so both follow one line. The props are worked out from the plan, along the
 * cliff's edge and on the sand.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { type PropPlacement, placeProps } from "@/renderer/rooms/city/sprites/place-props";
import { buildBeachFigures } from "./beach-figures";
import { paintBeaches } from "./beach-ground";
import { CLIFFS, cliffEdge, isDry, NORTH_BEACH, oceanShore, WEST_BEACH } from "./beach-places";
import { buildSurf } from "./beach-surf";
import { buildCliffModels, CLIFF_HOUSE_SITE } from "./cliff-models";

/** The city's edge to the sea: the ocean's surf, the headland with its old baths, and the beaches round it. */
export const oceanBeach: CityFeature = {
  sites: [CLIFF_HOUSE_SITE],
  paint: paintBeaches,
  build(context) {
    const { scene, plan, light, reducedMotion } = context;
    const shore = oceanShore(plan);
    return combineHandles(
      buildCliffModels(context),
      placeProps(scene, light, plan, beachProps(plan)),
      buildBeachFigures(context, shore),
      buildSurf(scene, light, shore, reducedMotion),
    );
  },
};

function beachProps(plan: CityPlan): PropPlacement[] {
  const props: PropPlacement[] = [];
  for (let x = CLIFFS.x0 + 0.6; x <= CLIFFS.x1 - 0.4; x += 0.9) {
    const tree = Math.round(3 * x) % 2 === 0 ? "pine" : "cypress";
    props.push([tree, x, cliffEdge(plan, x) + 0.45, Math.round(x) % 2 === 0]);
  }
  // Trail figures stand 0.28 behind the edge and the trees 0.45, so the figures keep between the
  // drop and the trees.
  const onTrail = (x: number): [x: number, z: number] => [x, cliffEdge(plan, x) + 0.28];
  const onSand = (x: number): [x: number, z: number] => {
    let z = NORTH_BEACH.z0 + 0.35;
    // Walks inland in steps of 0.05 until the spot 0.1 nearer the water is dry too. If none is,
    // the walk ends at the beach's far limit, so the loop always stops.
    while (z < NORTH_BEACH.z1 && !isDry(plan, x, z - 0.1)) z += 0.05;
    return [x, z];
  };
  const middle = (NORTH_BEACH.x0 + NORTH_BEACH.x1) / 2;
  return [
    ...props,
    ["stander", ...onTrail(CLIFFS.x0 + 2.2)],
    ["standerGreen", ...onTrail(CLIFFS.x0 + 3.4)],
    ["blanketBlue", (WEST_BEACH.x0 + WEST_BEACH.x1) / 2, (WEST_BEACH.z0 + WEST_BEACH.z1) / 2],
    ["blanketRed", ...onSand(middle)],
    ["standerPink", ...onSand(middle + 0.6)],
    ["dog", ...onSand(middle + 0.75)],
  ];
}
