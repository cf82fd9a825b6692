/*
 * Checks the shape of the paths, the time trips take and the places made up beyond the model's
 * own. Expected numbers follow from the distances and limits in the code under test.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { columnDetour, columnWaypoint, placesOf, planTrip, tripPath } from "./trips";

const place = (x: number, y: number, z: number) => ({ position: new Vector3(x, y, z), heading: 0 });
const reachOf = ({ x, z }: Vector3) => Math.hypot(x, z);

test("a pod backs out of the tiers, passes the column where it is seen, and comes down on the rostrum", () => {
  const seat = new Vector3(-6, 5, -6);
  const rostrum = new Vector3(0, 4.6, 0);
  const path = tripPath(seat, rostrum);
  // Rounded to one decimal. The seat is 8.5 from the axis, so backing out by 1.8 leaves 79% of x
  // and z, which gives -4.7. Next come a point 3.3 from the axis on the same side, and one 1.3
  // above the rostrum.
  const points = path.points.map((point) => point.toArray().map((part) => Math.round(part * 10) / 10));
  expect(points).toEqual([
    [-6, 5, -6],
    [-4.7, 5.5, -4.7],
    [-2.3, 5.6, -2.3],
    [0, 5.9, 0],
    [0, 4.6, 0],
  ]);

  const across = tripPath(new Vector3(5, 2, -5), new Vector3(-5, 3, 5));
  const closest = Math.min(...across.getPoints(60).map(reachOf));
  expect(closest).toBeGreaterThan(2.5);
  // The 4.01 keeps the two from lying exactly opposite, where neither way around would be the
  // shorter.
  const [first, second] = [new Vector3(4, 2, -4), new Vector3(-4, 3, 4.01)];
  // The camera looks from where x and z are positive.
  for (const detour of [columnDetour(first, second), columnDetour(second, first)]) {
    expect(detour.x).toBeGreaterThan(0);
    expect(detour.z).toBeGreaterThan(0);
    expect(detour.y).toBeCloseTo(3.3);
  }
  // The rostrum is within the column's clearance, so no detour is made and the same vector comes
  // back.
  expect(columnWaypoint(first, rostrum)).toBe(rostrum);
  // This line passes the axis at a distance of 4, which is clear of the column.
  expect(columnWaypoint(first, new Vector3(4, 2, 4))).toEqual(new Vector3(4, 2, 4));
});

test("a trip takes from one second to 2.6, also to where the pod is", () => {
  const durationTo = (x: number) => {
    const { progress } = planTrip(0, new Vector3(4, 1, 4), 0, place(x, 1, 4));
    // Recovers the duration from the spring, whose stiffness is the square of 2π divided by it.
    return (2 * Math.PI) / Math.sqrt(progress.stiffness);
  };
  expect(durationTo(4)).toBeCloseTo(1);
  expect(durationTo(4.8)).toBeCloseTo(1);
  expect(durationTo(0.5)).toBeCloseTo(0.85 + 3.5 / 6);
  expect(durationTo(-60)).toBeCloseTo(2.6);
});

test("there is a place for everybody, however few the model has", () => {
  const { seatPlace, spotPlace } = placesOf({
    seats: [place(1, 2, 3)],
    spots: [place(0, 4, 0), place(3, 2, 1)],
  });
  expect(seatPlace(0).position.toArray()).toEqual([1, 2, 3]);
  expect(seatPlace(1).position.toArray()).toEqual([6.4, 6.6, 0]);
  // Neighbours on the ring are 0.9 radians apart, about 5.6 at this radius.
  expect(seatPlace(2).position.distanceTo(seatPlace(1).position)).toBeGreaterThan(5);
  expect(spotPlace(1).position.toArray()).toEqual([3, 2, 1]);
  // Spot 3 is the second beyond the last one, so it lies two steps from it.
  expect(spotPlace(3).position.distanceTo(new Vector3(4.2, 2.8, -0.2))).toBeCloseTo(0);
  expect(placesOf({ seats: [], spots: [] }).spotPlace(5).position.toArray()).toEqual([2.6, 2.8, 2.6]);
});
