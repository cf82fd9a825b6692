/*
 * Builds the bridges and the mast from the city's data file and checks where the bridges stand,
 * that each feature empties the scene again, and that the bridges obey reduced motion. The plan
 * and the street graph are made once and shared by the tests. Each build gets its own scene, light
 * and kit, so what one feature adds can't show up in another's count.
 */
import { readFileSync } from "node:fs";
import { InstancedMesh, Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeature, CityFeatureContext, CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { bayBridge } from "./bay-bridge";
import { BAY } from "./bay-bridge-measures";
import { goldenGateBridge } from "./golden-gate-bridge";
import { GATE } from "./golden-gate-measures";
import { mastAndLookout } from "./mast-and-lookout";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * Copying the bytes gives them a buffer of their own. A Node Buffer may be a view into a larger
 * shared one, whose `buffer` would hold foreign bytes too.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);

test("both bridges lead from land to land, over water", () => {
  const { middle } = GATE;
  expect([GATE.north, GATE.south].map((z) => plan.isLand(middle, z))).toEqual([true, true]);
  expect(plan.isLand(middle, (GATE.towers[0] + GATE.towers[1]) / 2)).toBe(false);
  const places = [BAY.westAnchorage[0], 95, BAY.eastAnchorage[1], BAY.spanTower, BAY.east];
  expect(places.map((x) => plan.isLand(x, BAY.middle))).toEqual([true, false, true, false, true]);
});

function build(feature: CityFeature, reducedMotion = false) {
  const scene = new Scene();
  const light = createCityLight();
  const context = { scene, plan, light, streets, reducedMotion, kit: new CityKit() };
  // The cast lets a partial context through, so a feature that reads a further field finds it
  // undefined here.
  const handle = feature.build(context as unknown as CityFeatureContext);
  return { scene, handle };
}

test.each([
  ["the Golden Gate Bridge", goldenGateBridge],
  ["the Bay Bridge", bayBridge],
  ["the mast and the lookout", mastAndLookout],
])("%s takes all it built out of the scene again", (_, feature) => {
  const { scene, handle } = build(feature);
  // Without this, a feature that built nothing would pass the check below.
  expect(scene.children.length).toBeGreaterThan(0);
  handle?.dispose?.();
  expect(scene.children).toEqual([]);
});

test.each([
  ["the Golden Gate Bridge", goldenGateBridge],
  ["the Bay Bridge", bayBridge],
])("everything on %s stands still under reduced motion", (_, feature) => {
  /** Where everything is, after a while. */
  const placesAfter = (seconds: number, reducedMotion: boolean) => {
    const { scene, handle } = build(feature, reducedMotion);
    handle?.frame?.({ dt: seconds, mood: { reactions: 0 } } as CityFeatureFrame);
    return scene.children.map((child) => [
      ...child.position.toArray(),
      ...(child instanceof InstancedMesh ? child.instanceMatrix.array : []),
    ]);
  };
  // The bridges have to move without reduced motion, or the next line would prove nothing.
  expect(placesAfter(5, false)).not.toEqual(placesAfter(0, false));
  expect(placesAfter(5, true)).toEqual(placesAfter(0, true));
});
