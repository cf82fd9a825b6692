/*
 * Checks the chase against the real city map: first the planned route by itself, then the whole
 * feature run frame by frame on a simulated clock.
 */
import { readFileSync } from "node:fs";
import { type InstancedMesh, Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext, CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { showStage } from "@/renderer/rooms/city/show-stage";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { planChase } from "./chase-route";
import { hillChase } from "./hill-chase";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * A Node `Buffer` may be a view into a larger block, so copying it gives a buffer that holds just
 * the file.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);

test("the way runs over the hills both ways, as fast as brakes and engine allow", () => {
  for (const isUphill of [false, true]) {
    const route = planChase(streets, isUphill);
    const speeds = route?.speeds ?? [];
    expect(route?.length).toBeGreaterThan(8);
    expect(speeds[0]).toBe(0.42);
    expect(Math.max(...speeds)).toBe(1.1);
    for (const [index, speed] of speeds.entries()) {
      // Since v² - u² = 2as, the change in squared speed shows how hard the car accelerates or
      // brakes. The first point has none before it and counts as no change.
      const gain = speed ** 2 - (speeds[index - 1] ?? speed) ** 2;
      expect(gain / 0.02).toBeLessThan(0.9001);
      expect(gain / 0.02).toBeGreaterThan(-2.2001);
    }
    for (const { x, z } of route?.points ?? []) expect(plan.isLand(x, z)).toBe(true);
  }
});

test("a chase waits for a long call and a free stage, and clears the streets in the end", () => {
  const scene = new Scene();
  const context = { scene, plan, streets, light: createCityLight(), reducedMotion: false };
  const chase = hillChase.build(context as unknown as CityFeatureContext);
  const [cars] = scene.children as [InstancedMesh];
  let time = 0;
  // Returns the most cars seen at once; `time` carries on from one call to the next.
  const run = (seconds: number): number => {
    let most = 0;
    for (let left = seconds; left > 0; left -= 0.05) {
      time += 0.05;
      chase?.frame?.({ time, dt: 0.05, mood: { minutes: time / 60 } } as CityFeatureFrame);
      most = Math.max(most, cars.count);
    }
    return most;
  };
  // The first chase is due after 10 to 15 minutes, so none may come in the first 600 s.
  expect(run(600)).toBe(0);
  const stage = showStage(scene);
  // Holds the stage from 600 s to 1000 s, past the latest due time of 900 s, so only the stage
  // keeps the chase back.
  stage.take(time, 400);
  expect(run(400)).toBe(0);
  // Long enough for the chase to start, finish and take its cars away again.
  expect(run(40)).toBe(2);
  expect(cars.count).toBe(0);
  chase?.dispose?.();
  expect(scene.children).toEqual([]);
});
