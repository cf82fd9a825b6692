/*
 * Checks the arithmetic behind the globe's view: how it turns to a place, where a crowd's middle
 * lies, how it fits between the bars, how the sky is cropped and how the turning spring settles.
 * Expected values are worked out by hand.
 */
import { Quaternion, Vector3 } from "three";
import { expect, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { crowdCentre, DEFAULT_FOCUS, frameGlobe, globeTurn } from "./globe-view";
import { coverView } from "./night-sky";
import { placeVector } from "./planet-places";
import { QuaternionSpring } from "./quaternion-spring";

const at = (latitude: number, longitude: number, isLocal = false) =>
  sampleRoomPerson({ id: `${latitude} ${longitude}`, isLocal, place: { latitude, longitude, city: "" } });

// The latitude turn is -33 - 26 = -59 degrees, which lifts the place to 26 degrees above the
// middle. Ten degrees further north must then lie straight above it, with no shift in x.
test("a place comes to the front with the north up", () => {
  const turn = globeTurn({ latitude: -33, longitude: 151 });
  const seen = placeVector(-33, 151).applyQuaternion(turn);
  expect(seen.distanceTo(placeVector(26, 0))).toBeLessThan(1e-9);
  const north = placeVector(-23, 151).applyQuaternion(turn).sub(seen);
  expect(Math.abs(north.x)).toBeLessThan(1e-9);
  expect(north.y).toBeGreaterThan(0);
});

// Weights 2 at longitude 0 and 1 at 90 give atan2(1, 2), which is 26.565 degrees. Latitude -60 is
// clamped to -25. In the last case the vectors cancel, so the local person's own place is taken.
test.each([
  ["nobody has a place", [sampleRoomPerson()], DEFAULT_FOCUS],
  ["one lives far in the south", [at(-60, 20)], { latitude: -25, longitude: 20 }],
  ["the local person counts twice", [at(0, 0, true), at(0, 90)], { latitude: 0, longitude: 26.565 }],
  ["two live opposite each other", [at(10, 30), at(-10, -150)], DEFAULT_FOCUS],
  [
    "three are spread evenly",
    [at(0, 0, true), at(0, 120), at(0, -120), at(0, 180)],
    { latitude: 0, longitude: 0 },
  ],
])("the globe shows the crowd's middle when %s", (_, people, { latitude, longitude }) => {
  const centre = crowdCentre(people);
  expect(centre.latitude).toBeCloseTo(latitude, 3);
  expect(centre.longitude).toBeCloseTo(longitude, 3);
});

test("the globe stands between the call's bars, and its sky covers any view", () => {
  const { distance, centre, signs } = frameGlobe(1000, 800, { top: 64, bottom: 124 });
  expect([distance, centre, signs].map((part) => part.toFixed(2))).toEqual(["7.93", "400.60", "1.09"]);
  expect(frameGlobe(1, 1, { top: 64, bottom: 124 }).signs).toBe(1.6);

  const [repeat, offset] = [new Vector3(), new Vector3()];
  coverView({ repeat, offset } as never, 1.6, 3.2);
  expect([repeat.x, repeat.y, offset.x, offset.y]).toEqual([1, 0.5, 0, 0.25]);
});

// From 170 to -170 is 20 degrees across the date line. The steps are added up, so that a detour of
// 340 degrees or a swing past the target would show.
test("a turn takes the short way, and comes to rest", () => {
  const spring = new QuaternionSpring(globeTurn({ latitude: 0, longitude: 170 }), { duration: 1, bounce: 0 });
  const target = globeTurn({ latitude: 0, longitude: -170 });
  // The same turn, written the other way round.
  const same = new Quaternion(-target.x, -target.y, -target.z, -target.w);
  let way = 0;
  for (let frame = 0; frame < 80; frame++) {
    const before = spring.value.clone();
    way += before.angleTo(spring.towards(same, 0.05));
  }
  expect(spring.value.angleTo(target)).toBeLessThan(0.001);
  expect(way).toBeCloseTo((20 * Math.PI) / 180, 2);
  expect(spring.spin.length()).toBeLessThan(0.001);
});
