/*
 * Flies the bird over a flat city with a single tower, in steps of 0.05 s, and checks where its
 * name would go and how many sprites are drawn. `flying` sets up a new scene for each test and
 * keeps the time, so one `pass` goes on where the last one ended. Expected heights go through
 * `worldHeight`, because the bird reports its place in the units of the scene.
 */
import { type InstancedBufferGeometry, type Mesh, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { createCityLight, HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { buildCompanionBird } from "./companion-bird";

const IDLE: RoomCompanion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };
const SILENCED = { ...IDLE, isSilenced: true };
/**
 * The corner of the tower, not its middle. The map has 8 texels per unit, so the corner falls on
 * whole texels, 676 and 572.
 */
const TOWER = { x: 84.5, z: 71.5, height: 90 };

function flying({ reducedMotion = false } = {}) {
  const scene = new Scene();
  const heights = new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE).fill(10);
  // Four by four texels make it half a unit wide, the same as the steps in which the bird looks
  // for a roof, so one of them hits it.
  for (let row = TOWER.z * 8; row < TOWER.z * 8 + 4; row++) {
    const start = row * HEIGHT_MAP_SIDE + TOWER.x * 8;
    heights.fill(TOWER.height, start, start + 4);
  }
  const plan = { heightAt: () => 10 } as unknown as CityPlan;
  const bird = buildCompanionBird(scene, plan, createCityLight(), heights, reducedMotion);
  const cars = new Vector3(84, 0, 72);
  let time = 0;
  return {
    bird,
    pass(seconds: number, middle: Vector3 | undefined = cars) {
      for (const end = time + seconds; time < end; time += 0.05) bird.frame(time, 0.05, middle);
    },
    at() {
      const point = new Vector3();
      return bird.middle(point) ? point : undefined;
    },
    // Relies on the batch's mesh being the first child of the scene.
    drawn: () => (scene.children[0] as Mesh<InstancedBufferGeometry>).geometry.instanceCount,
  };
}

test("Nothing flies without an assistant", () => {
  const { bird, pass, at, drawn } = flying();
  pass(1);
  expect([drawn(), at()]).toEqual([0, undefined]);
  bird.set(IDLE);
  pass(0.1);
  // The bird and its shadow.
  expect(drawn()).toBe(2);
  bird.set(undefined);
  // The sprites go with the next frame, not with `set`.
  pass(0.1);
  expect([drawn(), at()]).toEqual([0, undefined]);
});

test("The bird circles over the cars, and where it is once they are gone", () => {
  const { bird, pass, at } = flying();
  bird.set(IDLE);
  pass(20);
  const before = at();
  pass(3, undefined);
  const after = at();
  for (const point of [before, after]) {
    expect(Math.hypot((point?.x ?? 0) - 84, (point?.z ?? 0) - 72)).toBeLessThan(0.75);
    // The ground at 10 and a flight 34 above it, less a bob of 2, give at least 42.
    expect(point?.y).toBeGreaterThan(worldHeight(40));
  }
  // In 3 s at 0.32 radians a second it turns by about 0.96 radians.
  expect(before?.x).not.toBeCloseTo(after?.x ?? 0, 1);
});

// The landing spring has a duration of 2.4 s, so 5 s are ample; with reduced motion a single frame
// has to do.
test.each([
  { reducedMotion: false, seconds: 5 },
  { reducedMotion: true, seconds: 0.05 },
])("A silenced bird sits on the highest roof around, and rises again: %o", ({ reducedMotion, seconds }) => {
  const { bird, pass, at, drawn } = flying({ reducedMotion });
  bird.set(IDLE);
  pass(20);
  bird.set(SILENCED);
  pass(seconds);
  const perched = at();
  expect(perched?.y).toBeCloseTo(worldHeight(TOWER.height + 2), 1);
  // The far corner of the tower is 0.71 from the one given in `TOWER`.
  expect(Math.hypot((perched?.x ?? 0) - TOWER.x, (perched?.z ?? 0) - TOWER.z)).toBeLessThan(0.8);
  // On the perch the shadow is gone.
  expect(drawn()).toBe(1);
  bird.set(IDLE);
  pass(seconds);
  // Back in the air it is at 46 at most, and its name 2 above that.
  expect(at()?.y).toBeLessThan(worldHeight(60));
});
