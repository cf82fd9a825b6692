/*
 * Drives the raft in steps of one second and reads the outcome off its mesh, the first thing put
 * into an empty scene. Each `pass` goes on from where the last one stopped.
 */
import { type Mesh, Scene } from "three";
import { expect, test } from "vitest";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { createEscapeRaft } from "./alcatraz-raft";

function watchRaft() {
  const scene = new Scene();
  const raft = createEscapeRaft(scene, createCityLight());
  const mesh = scene.children[0] as Mesh;
  return {
    mesh,
    /** Whether the raft is out after so many seconds of such a night. */
    pass(seconds: number, night: number): boolean {
      for (let passed = 0; passed < seconds; passed++) raft.frame(1, night);
      return mesh.visible;
    },
  };
}

test("a raft sets out in a dark night, steps over the water and sinks", () => {
  const { mesh, pass } = watchRaft();
  // Too light for the countdown to run, however long it lasts.
  expect(pass(600, 0.6)).toBe(false);
  expect(pass(80, 1)).toBe(true);
  expect(mesh.position.y).toBeCloseTo(0);
  pass(20, 1);
  expect(mesh.position.x % 0.125).toBeCloseTo(0);
  // Now 45 of the 48 seconds are over, and the raft lies two pixels deep.
  expect(pass(20, 1)).toBe(true);
  expect(mesh.position.y).toBeLessThan(0);
  expect(pass(10, 1)).toBe(false);
});

test("daybreak takes the raft away", () => {
  const { pass } = watchRaft();
  expect(pass(80, 1)).toBe(true);
  expect(pass(1, 0.4)).toBe(false);
  expect(pass(100, 0.6)).toBe(false);
});
