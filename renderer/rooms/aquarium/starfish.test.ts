import { Box3, Scene, Vector3 } from "three";
import { expect, test, vi } from "vitest";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { createStarfish } from "./starfish";
import type { Obstacle } from "./tank-measures";
import { createWater } from "./water";

const ASSISTANT: RoomCompanion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };
const SEEN = { left: -7, right: 7, low: 0, high: 9 };

function createScene({ reducedMotion = false, obstacles = [] as readonly Obstacle[], lead = 2 } = {}) {
  const scene = new Scene();
  const starfish = createStarfish(scene, createWater(), () => 0, reducedMotion);
  const emit = vi.fn();
  const speaker = { position: new Vector3(lead, 3, 1) };
  let time = 0;
  return {
    starfish,
    scene,
    emit,
    step(seconds: number) {
      // The clock runs on over several calls, as the starfish compares times between frames.
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        const frame = { time, dt: 0.05, floor: [], reacted: [], level: () => 0.5 };
        starfish.creep(frame, {
          people: { all: () => [speaker], lead: () => speaker },
          view: { frameAt: () => SEEN },
          obstacles,
          bubbles: { emit },
        });
      }
    },
    place() {
      const point = new Vector3();
      return starfish.at(point) ? point.x : undefined;
    },
  };
}

test("the assistant creeps in from the left, stays near the middle, and leaves", () => {
  const { starfish, step, place } = createScene();
  starfish.set(ASSISTANT);
  step(0.1);
  // It starts at -7.6, and a label needs more than -6.8, so it has no place yet although it is
  // already creeping.
  expect(place()).toBeUndefined();
  step(2);
  // At 0.9 units a second, 2.1 s take it no farther than about -5.7.
  expect(place()).toBeLessThan(-4);
  step(20);
  expect(place()).toBeCloseTo(2, 0);
  starfish.set(undefined);
  // From about 2 the right edge is nearer. The 5.8 units to 7.8 take some 6.5 s at full pace, well
  // within this wait.
  step(14);
  expect(place()).toBeUndefined();
});

test("it leans toward the viewer without an arm in the sand", () => {
  const { starfish, step, scene } = createScene();
  starfish.set(ASSISTANT);
  step(30);
  // `true` measures the posed vertices themselves; a box turned along with the mesh would reach
  // lower than any arm.
  const { min, max } = new Box3().setFromObject(scene, true);
  expect(min.y).toBeGreaterThan(-0.02);
  expect(max.y).toBeGreaterThan(0.25);
});

test("it goes around what lies in its way, and rests there without motion", () => {
  const obstacles = [{ centre: new Vector3(0.5, 0, 0.3), radius: 0.6 }];
  const { starfish, step, place } = createScene({ reducedMotion: true, obstacles });
  starfish.set(ASSISTANT);
  step(0.1);
  // The reach is 0.6 + 0.4 = 1 and the obstacle lies 0.3 off the track, so half the blocked
  // stretch is √(1 - 0.09). The resting x of 0.1 is left of 0.5 and moves to about -0.45.
  expect(place()).toBeCloseTo(0.5 - Math.sqrt(1 - 0.09));
  starfish.set(undefined);
  step(0.05);
  expect(place()).toBeUndefined();
});

test("it blows bubbles while it works, unless it is silenced", () => {
  // Each call builds its own scene, so the two counts cannot mix.
  const bubblesOf = (companion: RoomCompanion) => {
    const { starfish, step, emit } = createScene();
    starfish.set(companion);
    step(10);
    return emit.mock.calls.length;
  };
  // Gaps last at most about 2.4 s, so 10 s have room for three bubbles even when chance is slow.
  expect(bubblesOf({ ...ASSISTANT, isWorking: true })).toBeGreaterThan(2);
  expect(bubblesOf({ ...ASSISTANT, isWorking: true, isSilenced: true })).toBe(0);
});
