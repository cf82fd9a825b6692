/*
 * Checks two rows of houses and a tower against the real city data: that no house corner lies on a
 * road, and that disposing empties the scene. The plan and street graph are made once and shared,
 * while each build gets its own scene and kit, so what a test counts there comes from one feature
 * alone. House positions are read from the shadow rectangles that a build leaves in the kit.
 */
import { readFileSync } from "node:fs";
import { Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { metresToUnits } from "@/renderer/rooms/city/city-places";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { STREET_LAYOUT } from "@/renderer/rooms/city/ground-kinds";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { crookedStreet } from "./crooked-street";
import { pyramidTower } from "./pyramid-tower";
import { victorianRow } from "./victorian-row";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * Copying the bytes gives a buffer that holds just the file, since a Node buffer may be a view
 * into a larger one.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);

function build(feature: typeof victorianRow) {
  const context = {
    scene: new Scene(),
    plan,
    light: createCityLight(),
    streets,
    kit: new CityKit(),
    reducedMotion: false,
  };
  return { ...context, handle: feature.build(context as unknown as CityFeatureContext) };
}

/** How far a place lies from the nearest road's edge; negative on a road. */
function besideRoads(x: number, z: number): number {
  const gaps = streets.crossings.flatMap((crossing) =>
    crossing.streets.map(({ from, to, kind }) => {
      const [dx, dz] = [to.x - from.x, to.z - from.z];
      // Where the nearest point lies along the street, 0 at its start and 1 at its end. A street
      // of no length would divide by zero, hence the 1.
      const part = ((x - from.x) * dx + (z - from.z) * dz) / (dx * dx + dz * dz || 1);
      // Held between the ends, so a place beyond a street is measured to its end and not to the
      // endless line through it.
      const share = Math.min(1, Math.max(0, part));
      const roadWidth = STREET_LAYOUT[kind]?.road ?? 0;
      // Road widths are in metres and the map is not, so half the width is converted before it is
      // taken off.
      return Math.hypot(x - from.x - dx * share, z - from.z - dz * share) - metresToUnits(roadWidth / 2);
    }),
  );
  return Math.min(...gaps);
}

test.each([
  ["the painted row", victorianRow],
  ["the row by the crooked street", crookedStreet],
])("no house of %s stands in a street", (_, feature) => {
  const { kit } = build(feature);
  // Four corners for each shadow rectangle. A road that crossed a rectangle without reaching a
  // corner would go unnoticed.
  const corners = kit.shadows.flatMap(([x0, z0, x1, z1]) =>
    [x0, x1].flatMap((x) => [z0, z1].map((z) => besideRoads(x, z))),
  );
  // The smallest of an empty list is Infinity, which would pass the next check, so more than four
  // rectangles must be there first.
  expect(corners.length).toBeGreaterThan(16);
  expect(Math.min(...corners)).toBeGreaterThan(0);
});

test.each([
  ["pyramid tower", pyramidTower],
  ["painted row", victorianRow],
  ["crooked street", crookedStreet],
])("the %s takes all it built out of the scene again", (_, feature) => {
  const { scene, handle } = build(feature);
  // Without this, a feature that built nothing would pass the check for an empty scene.
  expect(scene.children.length).toBeGreaterThan(0);
  handle?.dispose?.();
  expect(scene.children).toEqual([]);
});
