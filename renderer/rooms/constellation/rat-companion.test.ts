/*
 * Drives the rat through its comings and goings in steps of 0.05 seconds and checks where `at`
 * reports it, once with motion and once with reduced motion. Positions are compared with the seat
 * found at the start, so the tests need few fixed numbers from the layout.
 */
import { Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { layoutConstellation } from "./layout";
import { createRatCompanion } from "./rat-companion";

const VESK: RoomCompanion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };

function watchRat(reducedMotion: boolean) {
  const rat = createRatCompanion(new Scene(), reducedMotion);
  rat.layout(layoutConstellation(1280, 860, { top: 64, bottom: 124 }));
  let time = 0;
  return {
    set: rat.set,
    /** Returns where it is then, from the left. */
    after(seconds: number): number | undefined {
      // Counting whole steps first keeps rounding from costing or adding a frame: 2 seconds are 40
      // steps. `time` runs on from one call to the next.
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        rat.frame({ time, dt: 0.05, floor: [], reacted: [], level: () => 0.5 }, undefined);
      }
      const point = new Vector3();
      return rat.at(point) ? point.x : undefined;
    },
  };
}

test("the rat sits there when a room opens, runs off with the assistant, and runs in again", () => {
  const { set, after } = watchRat(false);
  set(VESK);
  const seat = after(0.1);
  expect(seat).toBeGreaterThan(150);
  set(undefined);
  expect(after(0.2)).toBeLessThan(seat ?? 0);
  expect(after(2)).toBeUndefined();
  set(VESK);
  // It starts 40 units left of the edge, and 0.1 seconds at 210 units a second bring it only to
  // -19.
  expect(after(0.1)).toBeLessThan(0);
  expect(after(2)).toBeCloseTo(seat ?? 0, 5);
});

test("under reduced motion it is there or gone, and never runs", () => {
  const { set, after } = watchRat(true);
  set(undefined);
  expect(after(1)).toBeUndefined();
  set(VESK);
  const seat = after(0.05);
  expect(seat).toBeGreaterThan(150);
  // Exactly equal, since no fidget begins under reduced motion.
  expect(after(20)).toBe(seat);
  set(undefined);
  expect(after(0.05)).toBeUndefined();
});
