import { readFileSync } from "node:fs";
import { Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { civicLandmarks } from "./civic-landmarks";
import { RAINBOW_CROSSING } from "./civic-places";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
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

test("no street crosses the plaza, the square or the park, and the rainbow lies on one", () => {
  const texels = 64;
  const painted = { grounds: 0, streets: 0, rainbow: 0 };
  civicLandmarks.paint?.(
    {
      texels,
      area: { x0: 70, z0: 70, x1: 90, z1: 95 },
      get: () => 0,
      put(column, row) {
        const [x, z] = [(column + 0.5) / texels, (row + 0.5) / texels];
        const isRainbow = Math.hypot(x - RAINBOW_CROSSING.x, z - RAINBOW_CROSSING.z) < 0.1;
        const isStreet = plan.streetAt(x, z) !== undefined;
        if (isRainbow && isStreet) painted.rainbow++;
        if (!isRainbow) painted[isStreet ? "streets" : "grounds"]++;
      },
    },
    plan,
    undefined as never,
  );
  expect(painted.grounds).toBeGreaterThan(2000);
  expect(painted.streets).toBe(0);
  expect(painted.rainbow).toBeGreaterThan(24);
});
