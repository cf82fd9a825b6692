/*
 * Runs the traffic and the parking on the real city data instead of a made-up plan. Both tests
 * share the plan and street graph that are built once as the module loads. The first drives all
 * cars for 90 seconds and looks for any that stand still or leave the street; the second checks
 * the parked cars.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { CAR_LENGTH, parkCars } from "./parked-cars";
import { TrafficDrivers } from "./traffic-drivers";
import { TrafficGrid } from "./traffic-grid";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * Copies the bytes first, since a Node buffer can be a view into a larger block of memory, and its
 * buffer would then hold more than the file.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);

/** The plan's streets are coarse: they are as good as met in the next texel. */
function isByStreet(x: number, z: number): boolean {
  // Nine probes in all: the point itself and one texel to each side and corner.
  const steps = [0, -1 / plan.streetTexels, 1 / plan.streetTexels];
  return steps.some((dx) => steps.some((dz) => plan.streetAt(x + dx, z + dz) !== undefined));
}

test("the traffic keeps to the streets, and nobody waits for ever", () => {
  const { drivers } = new TrafficDrivers(plan, streets);
  const grid = new TrafficGrid();
  const places = drivers.map(({ x, z }) => ({ x, z, since: 0 }));
  const offRoad = new Set<number>();
  const DT = 1 / 20;
  let time = 0;
  for (; time < 90; time += DT) {
    grid.file(drivers);
    for (const [index, driver] of drivers.entries()) {
      driver.drive(DT, grid.ahead(driver));
      const place = places[index];
      // Measured from the last noted place, not from the last step, so slow cars count as moving
      // too. At 0.14 units a second a step covers 0.007, and the third one passes 0.02.
      if (place && Math.hypot(driver.x - place.x, driver.z - place.z) > 0.02) {
        Object.assign(place, { x: driver.x, z: driver.z, since: time });
      }
      if (!isByStreet(driver.x, driver.z)) offRoad.add(index);
    }
  }
  // Without enough cars the two checks below would pass with nothing to look at.
  expect(drivers.length).toBeGreaterThan(200);
  expect(places.filter(({ since }) => time - since > 15)).toEqual([]);
  expect([...offRoad]).toEqual([]);
});

test("cars park the same way each time, on land, and clear of each other", () => {
  const cars = parkCars(plan, streets);
  expect(parkCars(plan, streets)).toEqual(cars);
  expect(cars.length).toBeGreaterThan(2000);
  expect(cars.filter(({ pose }) => !plan.isLand(pose.x, pose.z))).toEqual([]);
  const sorted = cars.map(({ pose }) => pose).sort((a, b) => a.x - b.x);
  const touching = sorted.filter((car, index) => {
    // Sorted by x, so the search can stop at the first car too far along. Past the end of the list
    // Infinity stops it.
    for (let next = index + 1; (sorted[next]?.x ?? Infinity) - car.x < CAR_LENGTH / 4; next++) {
      if (Math.abs((sorted[next]?.z ?? 0) - car.z) < CAR_LENGTH / 4) return true;
    }
    return false;
  });
  expect(touching).toEqual([]);
});
