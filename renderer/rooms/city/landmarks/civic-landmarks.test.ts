/*
 * Builds the civic landmarks and paints their grounds against a plan decoded from the real city
 * file, then checks what they leave in the scene and where they lie. The plan is made once when
 * the module loads and is shared by the tests, while each scene, kit and painter belongs to the
 * test that makes it.
 */
import { readFileSync } from "node:fs";
import { Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { quadPoint } from "@/renderer/rooms/city/sprites/quads";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { paintCivicGrounds } from "./civic-grounds";
import { civicLandmarks } from "./civic-landmarks";
import { CIVIC_PLAZA, PARK, RAINBOW_CROSSING, SQUARE } from "./civic-places";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * The copy into a fresh Uint8Array matters: a Node Buffer can be a view into a larger shared pool,
 * and its own buffer would then hold other bytes around the model's.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));

test("the civic landmarks take all they built out of the scene again", () => {
  const scene = new Scene();
  const kit = new CityKit();
  const context = { scene, plan, light: createCityLight(), kit, reducedMotion: false };
  const handle = civicLandmarks.build(context as unknown as CityFeatureContext);
  expect(scene.children).toHaveLength(3);
  expect(kit.shadows.length).toBeGreaterThan(0);
  handle?.dispose?.();
  expect(scene.children).toEqual([]);
});

test.each([
  ["the civic plaza", CIVIC_PLAZA],
  ["the square", SQUARE],
  ["the park", PARK],
])("%s lies between streets", (_, quad) => {
  // Kerbs may reach under its edges.
  const inner = [0.25, 0.5, 0.75].flatMap((v) => [0.25, 0.5, 0.75].map((u) => quadPoint(quad, u, v)));
  // Keeps the offending points instead of counting them, so that a failure prints where the quad
  // meets a street or leaves the land.
  expect(inner.filter(({ x, z }) => !plan.isLand(x, z) || plan.streetAt(x, z) !== undefined)).toEqual([]);
});

test("the rainbow crosses streets", () => {
  const texels = 64;
  let inStreets = 0;
  const { x, z } = RAINBOW_CROSSING;
  const area = { x0: x - 0.1, z0: z - 0.1, x1: x + 0.1, z1: z + 0.1 };
  const put = (column: number, row: number): void => {
    if (plan.streetAt((column + 0.5) / texels, (row + 0.5) / texels) !== undefined) inStreets++;
  };
  paintCivicGrounds({ texels, area, get: () => 0, put });
  expect(inStreets).toBeGreaterThan(24);
});
