/*
 * Runs the lane traffic in a bare scene and reads the cars' positions back from the instance
 * matrices, so the tests check what would be drawn rather than inner state.
 */
import { type InstancedMesh, Matrix4, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { buildLaneTraffic, type TrafficLane } from "./lane-traffic";

/**
 * Flat for 10 units, then a climb over 10 more. The ground length is 20, so a lap with its hidden
 * part takes 1.35 * 20 = 27 seconds at speed 1.
 */
const RAMP: TrafficLane = {
  road: [
    [0, 0, 5],
    [10, 0, 5],
    [20, 40, 5],
  ],
  cars: 12,
  speed: 1,
};

function openBridge(seed: string, still = false) {
  const scene = new Scene();
  const traffic = buildLaneTraffic(scene, createCityLight(), [RAMP, { ...RAMP, cars: 0 }], { seed, still });
  const places = (): Vector3[] =>
    (scene.children as InstancedMesh[]).flatMap((mesh) =>
      Array.from({ length: mesh.count }, (_, index) => {
        const matrix = new Matrix4();
        mesh.getMatrixAt(index, matrix);
        return new Vector3().setFromMatrixPosition(matrix);
      }),
    );
  return { scene, traffic, places };
}

test("the cars of a lane flow over it, rise with it, and come back after a while", () => {
  const { scene, traffic, places } = openBridge("a bridge");
  const seen = new Set<number>();
  const starts: Vector3[][] = [];
  for (let lap = 0; lap < 2; lap++) {
    traffic.frame(0);
    starts.push(places());
    // Exactly one lap in 54 steps. Halves add up without rounding, so the second lap can be
    // compared with the first for equality.
    for (let time = 0; time < 27; time += 0.5) {
      traffic.frame(0.5);
      for (const { x, y } of places()) {
        expect(x).toBeGreaterThanOrEqual(0);
        expect(x).toBeLessThanOrEqual(20);
        expect(y).toBeCloseTo(x < 10 ? 0 : ((x - 10) * 4) / 9.798, 2);
      }
      seen.add(places().length);
    }
  }
  expect(starts[1]).toEqual(starts[0]);
  // On average, 12 * 20 / 27 or about 9 cars are in view, and the rest are in the hidden part.
  expect(Math.min(...seen)).toBeGreaterThan(6);
  expect(Math.max(...seen)).toBeLessThan(12);
  traffic.dispose();
  expect(scene.children).toEqual([]);
});

test("the same name gives the same cars, which stand when they are to be still", () => {
  const [one, same, other] = [openBridge("a bridge", true), openBridge("a bridge"), openBridge("another")];
  for (const { traffic } of [one, same, other]) traffic.frame(0);
  const begin = one.places();
  expect(same.places()).toEqual(begin);
  expect(other.places()).not.toEqual(begin);
  // Time passes only here, so a car that moved would show.
  one.traffic.frame(5);
  expect(one.places()).toEqual(begin);
});
