/*
 * Checks the waterfront against the real map of the city: piers must join land to water, floating
 * things must lie on water, and a disposed waterfront must leave the scene empty. The plan is
 * decoded once and shared by the tests.
 */
import { readFileSync } from "node:fs";
import { Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { waterfront } from "./waterfront";
import { FISHING_DOCK, lionFloats, MARINA, PIER_39, PIERS, SUBMARINE_PIER } from "./waterfront-places";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * Node may hand out a view into a larger buffer. The copy has a buffer with just the file's bytes.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));

test("piers start at the shore and end in the water, where the boats and the sea lions are", () => {
  const sheds = PIERS.filter(({ kind }) => kind !== "promenade");
  for (const { start, bearing, length } of sheds) {
    const angle = (bearing * Math.PI) / 180;
    // Bearings run clockwise from north, which is -z: 0 leads to a smaller z, 90 to a larger x.
    const end = [start.x + length * Math.sin(angle), start.z - length * Math.cos(angle)] as const;
    // The start is probed 0.1 inland, to the south-west, as it lies on the shore itself.
    expect([plan.isLand(start.x - 0.1, start.z + 0.1), plan.isLand(...end)]).toEqual([true, false]);
  }
  for (const { x0, x1, z0, z1 } of [PIER_39, SUBMARINE_PIER]) {
    expect([plan.isLand((x0 + x1) / 2, z1), plan.isLand((x0 + x1) / 2, z0)]).toEqual([true, false]);
  }
  const afloat = [
    ...lionFloats,
    ...[MARINA, FISHING_DOCK].map(({ x0, z0 }) => ({ x: x0 + 0.1, z: z0 + 0.3 })),
  ];
  expect(afloat.filter(({ x, z }) => plan.isLand(x, z))).toEqual([]);
});

test("nothing of the waterfront stays behind", () => {
  const scene = new Scene();
  const context = { scene, plan, kit: new CityKit(), light: createCityLight(), reducedMotion: false };
  const handle = waterfront.build(context as unknown as CityFeatureContext);
  // Without this, a build that adds nothing would pass the check below.
  expect(scene.children.length).toBeGreaterThan(0);
  handle?.dispose?.();
  expect(scene.children).toEqual([]);
});
