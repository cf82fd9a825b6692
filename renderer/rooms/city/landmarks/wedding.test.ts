/*
 * Plays the wedding at chosen times and reads back from the mesh's instances who is drawn and
 * where. The helper builds a fresh wedding on flat ground and returns a function from a time to
 * the list of places. Counts, the couple's walk and the still picture are checked through it.
 */
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { expect, test } from "vitest";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { IDENTITY_PLACEMENT } from "@/renderer/rooms/city/kit/design-placement";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { buildWedding } from "./wedding";

const PARTY = 6;
const GROUND = 4;

function wedding({ reducedMotion = false } = {}) {
  const scene = new Scene();
  const plan = { heightAt: () => GROUND } as unknown as CityPlan;
  const { frame } = buildWedding(scene, createCityLight(), plan, IDENTITY_PLACEMENT, reducedMotion);
  const { geometry } = scene.children[0] as Mesh<InstancedBufferGeometry>;
  /** Where everybody and all confetti is. */
  return (time: number) => {
    frame(time);
    const places = geometry.getAttribute("place");
    // Only the first instanceCount places are drawn. Those after them may be left from an earlier
    // frame.
    return Array.from({ length: geometry.instanceCount }, (_, index) => ({
      x: places.getX(index),
      y: places.getY(index),
      z: places.getZ(index),
    }));
  };
}

test.each([
  ["before the first wedding", 24.9, 0],
  ["once the bride has stepped out", 25.5, 1],
  ["with everybody outside", 31.2, PARTY],
  ["while confetti flies", 33, PARTY + 16],
  ["once it has come down", 34.7, PARTY],
  ["when the last three go in", 57.1, 3],
  ["between two weddings", 100, 0],
  ["at the second wedding", 175.5, 1],
])("the wedding party %s", (_, time, count) => {
  const at = wedding();
  // Shows the whole party first, so that the cases with nobody prove that the picture is cleared.
  at(40);
  expect(at(time)).toHaveLength(count);
});

test("the couple walks out of the doors and stands there", () => {
  const at = wedding();
  // The walk takes 1.6 seconds from 25, so 25.8 is exactly halfway. The first time is just past
  // 25, because at 25 itself nobody is drawn yet.
  const [start, halfway, arrived, later] = [25.01, 25.8, 26.7, 50].map((time) => at(time)[0]?.z ?? 0);
  expect(start).toBeCloseTo(79.2, 3);
  expect(halfway).toBeCloseTo((79.2 + 79.35) / 2, 3);
  // The attribute holds 32-bit floats, so the expected number is rounded likewise.
  expect([arrived, later]).toEqual([Math.fround(79.35), Math.fround(79.35)]);
});

test("under reduced motion the party stands there from the start", () => {
  const at = wedding({ reducedMotion: true });
  const first = at(0);
  expect(first).toHaveLength(PARTY);
  // Second 33 would have confetti in the air if the time still counted.
  expect(at(33)).toEqual(first);
});
