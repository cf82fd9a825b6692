/*
 * Plays short calls on the real city map and checks where the participants' cars go, how they look
 * and when they vanish. Each test opens its own call, whose fleets merely record the poses they
 * are given. Time moves only when a test steps it, in slices of 0.05 seconds, so a minute of
 * driving takes no waiting.
 */
import { readFileSync } from "node:fs";
import { Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import type { RoomFaces } from "@/renderer/rooms/engine/room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { ParticipantCars } from "./participant-cars";
import type { VehicleFleets } from "./traffic-drivers";
import type { VehiclePose } from "./vehicle-fleet";
import { VEHICLE_KINDS } from "./vehicle-kinds";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * A Node buffer can be a view into a larger block of memory. The copy has a block of exactly its
 * own size.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));
const streets = createStreetGraph(plan);
const FACES = { show: () => ({ update() {}, release() {} }) } as unknown as RoomFaces;
const ARRIVAL = cityPoint(37.748, -122.4183);

function openCall(ids: readonly string[], reducedMotion = false) {
  const scene = new Scene();
  const cars = new ParticipantCars(scene, plan, streets, FACES, reducedMotion);
  const placed: VehiclePose[] = [];
  // Copies the pose, since a caller may write all its cars into one object.
  const place = (pose: VehiclePose) => void placed.push({ ...pose });
  const fleets = Object.fromEntries(
    VEHICLE_KINDS.map((kind) => [kind, { place }]),
  ) as unknown as VehicleFleets;
  let time = 0;
  const join = (people: readonly string[], raised?: string) =>
    cars.setPeople(people.map((id) => sampleRoomPerson({ id, isHandRaised: id === raised })));
  // These people join before the first frame, which is what makes them count as already there.
  join(ids);
  return {
    cars,
    scene,
    join,
    /** The cars as they are drawn in the end. */
    step(seconds: number, floor: readonly string[] = []): readonly VehiclePose[] {
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        // Leaves only the last frame's poses. The same array is handed out each time, so a later
        // step changes what an earlier one returned.
        placed.length = 0;
        cars.frame({
          time,
          dt: 0.05,
          floor,
          level: () => 0.5,
          ahead: () => Number.POSITIVE_INFINITY,
          fleets,
          zoom: 2,
        });
      }
      return placed;
    },
    placeOf(id: string): Vector3 | undefined {
      const point = new Vector3();
      return cars.at(id, point) ? point : undefined;
    },
  };
}

/**
 * A missing car gives NaN, which fails comparisons in both directions and so can't pass by
 * accident.
 */
const fromArrival = (point: Vector3 | undefined): number =>
  point ? Math.hypot(point.x - ARRIVAL.x, point.z - ARRIVAL.z) : Number.NaN;

test("whoever is there begins at home, and whoever comes later drives in from the south", () => {
  const call = openCall(["ana", "ben"]);
  call.step(0.05);
  expect(fromArrival(call.placeOf("ana"))).toBeGreaterThan(8);
  call.join(["ana", "ben", "cleo"]);
  call.step(0.05);
  expect(fromArrival(call.placeOf("cleo"))).toBeLessThan(1.5);
  call.step(60);
  expect(fromArrival(call.placeOf("cleo"))).toBeGreaterThan(4);
});

test("whoever leaves drives off, and keeps their car when they come back soon", () => {
  const call = openCall(["ana", "ben"]);
  call.step(1);
  const [anas] = call.cars.drivers;
  call.join(["ben"]);
  expect(call.placeOf("ana")).toBeUndefined();
  // Ana has no place any more, but her car is still drawn while it drives off.
  expect(call.step(10)).toHaveLength(2);
  call.join(["ana", "ben"]);
  call.step(40);
  // Looks for the very same driver object, not for one that is like it.
  expect(call.cars.drivers).toContain(anas);
  call.join(["ben"]);
  // This time she stays away for 31 seconds, long enough for her car to be given up.
  expect(call.step(31)).toHaveLength(1);
  expect(call.cars.drivers).not.toContain(anas);
  call.cars.dispose();
  expect(call.scene.children).toEqual([]);
  expect(call.cars.middle(new Vector3())).toBe(false);
});

test("whoever has the floor stops, hops with their voice, and has their name over their face", () => {
  const call = openCall(["ana", "ben"]);
  call.join(["ana", "ben"], "ben");
  const label = new Vector3();
  // How far the label is above the car's own point, or 0 without a label.
  const labelRise = (id: string) => (call.cars.labelAt(id, label) ? label.y - (call.placeOf(id)?.y ?? 0) : 0);
  call.step(3);
  const quiet = labelRise("ana");
  // Gives the car time to stop, so that its place can be compared over the next second.
  call.step(3, ["ana"]);
  const before = call.placeOf("ana");
  // Relies on the poses coming in the order in which the people joined.
  const [ana, ben] = call.step(1, ["ana"]);
  expect(call.placeOf("ana")).toMatchObject({ x: before?.x, z: before?.z });
  expect(ana).toMatchObject({ brake: 1, hazard: 0 });
  expect(ana?.lift).toBeGreaterThan(0.5);
  expect(ben).toMatchObject({ lift: 0, hazard: 1 });
  expect(labelRise("ana")).toBeGreaterThan(4 * quiet);
  // Nobody has the floor now, so the label sinks back to its quiet height.
  call.step(3);
  expect(labelRise("ana")).toBeCloseTo(quiet, 1);
});

test("with less motion the cars stand, and leave at once", () => {
  const call = openCall(["ana"], true);
  // Spread into a new array because the next step empties the one returned.
  const [before] = [...call.step(0.05)];
  call.join(["ana", "ben"]);
  const [ana, ben] = call.step(5, ["ana"]);
  expect(ana).toMatchObject({ x: before?.x, z: before?.z, lift: 0 });
  // Ben came later, yet with less motion he stands far from the arrival point at once instead of
  // driving in.
  expect(fromArrival(new Vector3(ben?.x, 0, ben?.z))).toBeGreaterThan(8);
  call.join(["ben"]);
  expect(call.step(0.05)).toHaveLength(1);
});
