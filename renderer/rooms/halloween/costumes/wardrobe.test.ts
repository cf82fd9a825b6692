/*
 * Runs real figures and costumes frame by frame with a fixed time step and no renderer, then asks
 * them for hand, label, pose and departure. A helper dresses a sample person and advances its own
 * clock, so successive calls to step continue one timeline. The wardrobe's choice is tested apart
 * from that, on names alone.
 */
import { Box3, type Group, Vector3 } from "three";
import { expect, onTestFinished, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { createFigure } from "@/renderer/rooms/halloween/figure";
import { createInkKit } from "@/renderer/rooms/halloween/ink-kit";
import { COSTUMES, pickCostume } from "./wardrobe";

const PLACE = { x: 2, y: 0, z: 0.3 };
const CAMERA = new Vector3(0, 2, 14);
const STEP_S = 0.05;

function dress(name: string, { reducedMotion = false, isHandRaised = false } = {}) {
  const ink = createInkKit();
  onTestFinished(ink.dispose);
  const entry = COSTUMES.find((costume) => costume.name === name) ?? pickCostume(name, new Set());
  const person = sampleRoomPerson({ isHandRaised });
  const figure = createFigure({ ink, reducedMotion }, person, entry, PLACE, false);
  let time = 0;
  return {
    figure,
    step(seconds: number, talking = false) {
      // Rounding turns the seconds into a whole number of frames: 7.3 / 0.05 gives 146, whatever
      // the division leaves behind the point.
      for (let left = Math.round(seconds / STEP_S); left > 0; left--) {
        time += STEP_S;
        const level = talking ? 0.8 : 0;
        const calm = { speaker: undefined, scare: undefined, fright: 0 };
        figure.frame(PLACE, { time, dt: STEP_S, talking, level, camera: CAMERA, ...calm });
      }
    },
  };
}

test("nobody wears what another one wears, until all costumes are taken", () => {
  const taken = new Set<string>();
  for (let guest = 0; guest < COSTUMES.length; guest++) taken.add(pickCostume(`guest-${guest}`, taken).name);
  expect(taken.size).toBe(COSTUMES.length);
  // With everything taken the search finds nothing and falls back to the key's own first choice,
  // which is also what an empty set gives.
  expect(pickCostume("late", taken)).toBe(pickCostume("late", new Set()));
});

test.each(COSTUMES.map(({ name }) => name))(
  "the %s stands on its place, speaks and raises a hand",
  (name) => {
    const { figure, step } = dress(name, { isHandRaised: true });
    const hand = new Vector3();
    // The arm still hangs at its rest angle, short of the angle that handAt asks for.
    expect(figure.handAt(hand)).toBe(false);
    step(2, true);
    expect(figure.handAt(hand)).toBe(true);
    expect(hand.y).toBeGreaterThan(figure.root.position.y + 1);
    // The name floats right above the head.
    const top = new Box3().setFromObject(figure.root).max.y;
    expect(figure.labelAt(new Vector3()).y).toBeGreaterThan(top - 0.5);
    figure.leave(true);
    // No frame has run since, as leaving alone withdraws the hand.
    expect(figure.handAt(hand)).toBe(false);
    step(1);
    expect(figure.isGone()).toBe(true);
  },
);

test("without motion a figure stands still until something happens", () => {
  const pose = (root: Group) => {
    const places: number[] = [];
    root.updateMatrixWorld(true);
    root.traverse((part) => places.push(...part.matrixWorld.elements));
    return places.map((part) => part.toFixed(4));
  };
  for (const { name } of COSTUMES) {
    const { figure, step } = dress(name, { reducedMotion: true });
    // Gives the springs time to come to rest before the first pose is taken.
    step(20);
    const before = pose(figure.root);
    step(7.3);
    expect(pose(figure.root)).toEqual(before);
  }
});
