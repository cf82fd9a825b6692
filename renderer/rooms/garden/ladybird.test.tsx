/*
 * Drives a ladybird through simulated frames and checks on which plant its name shows, if at all.
 * `enter` makes one with its own clock, which moves on in `play` alone, and `plantAt` makes plants
 * that differ in x, so that x tells them apart.
 */
import { Group, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { createLadybird, type LadybirdPlant } from "./ladybird";

const COMPANION = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };

test("the ladybird flies in to the person's own plant, and then to whoever speaks", () => {
  const { set, play, placeOf } = enter();
  const [own, other] = [plantAt(0), plantAt(4)];
  expect(placeOf()).toBeUndefined();
  set(COMPANION);
  // Half a second of a flight of 2.6 is a progress of about 0.19, and `at` answers from 0.4 on.
  play(0.5, undefined, own);
  // Its name would cross the whole picture.
  expect(placeOf()).toBeUndefined();
  play(3, undefined, own);
  // With 0 digits, `toBeCloseTo` accepts a difference below 0.5, ample to tell plants 4 apart.
  expect(placeOf()).toBeCloseTo(0, 0);
  play(3, other, own);
  expect(placeOf()).toBeCloseTo(4, 0);
  // It stays when that person falls quiet.
  play(3, undefined, own);
  expect(placeOf()).toBeCloseTo(4, 0);

  set(undefined);
  // Longer than the 2.6 seconds of the flight out, so it has vanished by the end.
  play(3, undefined, own);
  expect(placeOf()).toBeUndefined();
});

test.each([false, true])("it leaves the plant of somebody who has left (silenced: %s)", (isSilenced) => {
  const { set, play, placeOf } = enter();
  const [own, other] = [plantAt(0), plantAt(4)];
  set(COMPANION);
  play(6, other, own);
  set({ ...COMPANION, isSilenced });
  play(3, own, own);
  // A silenced one stays where it is although somebody else speaks.
  expect(placeOf()).toBeCloseTo(isSilenced ? 4 : 0, 0);
  play(3, isSilenced ? undefined : other, own);
  expect(placeOf()).toBeCloseTo(4, 0);

  other.hasLeft = true;
  // Even a silenced one has to move now, as its host is leaving.
  play(3, undefined, own);
  expect(placeOf()).toBeCloseTo(0, 0);
});

test("without motion it is there at once, and gone at once", () => {
  const { set, play, placeOf } = enter(true);
  set(COMPANION);
  // Exactly one frame.
  play(0.05, undefined, plantAt(2));
  expect(placeOf()).toBeCloseTo(2, 0);
  set(undefined);
  play(0.05, undefined, plantAt(2));
  expect(placeOf()).toBeUndefined();
});

function enter(reducedMotion = false) {
  const ladybird = createLadybird(new Scene(), reducedMotion);
  const point = new Vector3();
  let time = 0;
  return {
    set: ladybird.set,
    play(seconds: number, speaker: LadybirdPlant | undefined, own: LadybirdPlant) {
      // Rounding can add a frame, so the durations in the tests keep clear of the limits they
      // check.
      for (let left = seconds; left > 0; left -= 0.05) {
        time += 0.05;
        ladybird.frame(time, 0.05, 0, speaker, own);
      }
    },
    /** How far to the right, if its name shows. */
    placeOf: () => (ladybird.at(point) ? point.x : undefined),
  };
}

/** One with nothing but a stem. */
function plantAt(x: number): LadybirdPlant & { hasLeft: boolean } {
  const root = new Group();
  root.position.x = x;
  const plant = {
    root,
    hasLeft: false,
    // Reads the flag at each call, so that a test can make the plant leave halfway.
    isLeaving: () => plant.hasLeft,
    // Without leaves it stays on the stem, and the random choice of a leaf plays no part.
    leaves: () => 0,
    perch: (
      _leaf: unknown,
      along: number,
      perch: { position: Vector3; forward: Vector3; normal: Vector3 },
    ) => {
      perch.position.set(x, along, 0);
      perch.forward.set(0, 1, 0);
      perch.normal.set(0, 0, 1);
    },
  };
  return plant;
}
