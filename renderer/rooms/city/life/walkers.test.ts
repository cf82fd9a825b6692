/*
 * Checks how many figures the walkers feature draws at given times, zooms and degrees of night,
 * over a city planned once from the model file on disk. Every openCity call builds the feature in
 * a scene of its own and returns readers for the mesh's instance count and two of its attributes.
 * A test runs a frame through count before it reads those attributes. The event routes are checked
 * directly on the street graph, without a scene.
 */
import { readFileSync } from "node:fs";
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext, CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight, HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { BAY_TO_BREAKERS, CRITICAL_MASS, findEventRoute } from "./street-events";
import { walkers } from "./walkers";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);

/** A city of flat ground, without any building. */
const FLAT = new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE).fill(1);

function openCity({ reducedMotion = false, heights = FLAT } = {}) {
  const scene = new Scene();
  const light = createCityLight();
  light.setHeights(heights);
  const handle = walkers.build({ scene, plan, light, streets, reducedMotion } as CityFeatureContext);
  const { geometry } = scene.children[0] as Mesh<InstancedBufferGeometry>;
  return {
    /** How many people and dogs show. */
    count(time: number, { night = 0, zoom = 4 } = {}): number {
      handle?.frame?.({ time, dt: 0.05, night, zoom } as CityFeatureFrame);
      return geometry.instanceCount;
    },
    // Spreading copies the numbers, so a snapshot keeps its values when a later frame writes to
    // the attribute's array.
    places: () => [...(geometry.getAttribute("place").array as Float32Array)],
    sprites: () => [...(geometry.getAttribute("cells").array as Float32Array)],
  };
}

test("the race runs from the bay to the ocean, and the ride comes home", () => {
  const race = findEventRoute(BAY_TO_BREAKERS, streets);
  const ride = findEventRoute(CRITICAL_MASS, streets);
  expect(race?.xs.at(0)).toBeGreaterThan(89);
  expect(race?.xs.at(-1)).toBeLessThan(47);
  const [start, end] = [0, -1].map((index) => ({ x: ride?.xs.at(index) ?? 0, z: ride?.zs.at(index) ?? 0 }));
  // With 0 digits, toBeCloseTo accepts a difference below 0.5 map units, so the ride needn't end
  // on the very point where it began.
  expect(start?.x).toBeCloseTo(end?.x ?? 0, 0);
  expect(start?.z).toBeCloseTo(end?.z ?? 0, 0);
  // Whoever set off last still arrives before the next race begins.
  const { starting, speed, every } = BAY_TO_BREAKERS;
  expect(starting + (race?.length ?? 0) / speed[0]).toBeLessThan(every);
});

test("the pavements fill once the city stands, and are drawn only from near by", () => {
  const near = openCity().count(1);
  expect(near).toBeGreaterThan(900);
  const far = openCity().count(1, { zoom: 2 });
  expect(far).toBeLessThan(near / 5);
  expect(far).toBeGreaterThan(50);
  // With every height at 0 even the near view shows only as many as the far one: what zooming in
  // adds depends on the height map.
  expect(openCity({ heights: new Uint8Array(FLAT.length) }).count(1)).toBe(far);
});

test("by night the runners are gone, while the riders still ride", () => {
  const city = openCity();
  const [calm, raceOnly] = [city.count(1, { zoom: 2 }), city.count(70, { zoom: 2 })];
  expect(raceOnly).toBeGreaterThan(calm + 20);
  const calmNight = city.count(70, { zoom: 2, night: 1 });
  expect(calmNight).toBeLessThan(calm);
  // The exact sum holds two rules: every rider shows at night, and the rest of the night's count
  // is the same at 70 s and at 150 s.
  expect(city.count(150, { zoom: 2, night: 1 })).toBe(calmNight + CRITICAL_MASS.people);
  // Only the quarters that never sleep.
  const late = city.count(70, { night: 1 }) - calmNight;
  expect(late).toBeGreaterThan(20);
  // Both sides subtract the far count from the near one at 70 s, which leaves just those whom
  // zooming in adds.
  expect(late).toBeLessThan((city.count(70) - raceOnly) / 4);
});

test("under reduced motion everybody stands, and no event begins", () => {
  const still = openCity({ reducedMotion: true });
  const count = still.count(1);
  const [places, sprites] = [still.places(), still.sprites()];
  expect(still.count(200)).toBe(count);
  expect(still.places()).toEqual(places);
  expect(still.sprites()).toEqual(sprites);
});
