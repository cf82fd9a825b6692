/*
 * Plays a short call of two people in exact steps and checks who holds the floor, and in which
 * order, right at the time limits.
 */
import { expect, test } from "vitest";
import { createFloor } from "./floor";

test("the floor is taken by speaking on, and lost by a silence that others end sooner", () => {
  const { floor, speak, step } = openFloor("ann", "ben");

  speak("ann");
  expect(step(0.25)).toEqual([]);
  // What was said before a pause doesn't count.
  speak();
  step(STEP_S);
  speak("ann");
  // Exactly 0.25 s isn't enough; it takes more.
  expect(step(0.25)).toEqual([]);
  expect(step(STEP_S)).toEqual(["ann"]);

  speak();
  expect(step(1.375)).toEqual(["ann"]);
  // The quiet now adds up to 1.40625 s, past the 1.4 s allowed while nobody speaks.
  expect(step(STEP_S)).toEqual([]);

  // Both at once: in the order in which they came.
  speak("ann", "ben");
  expect(step(0.5)).toEqual(["ann", "ben"]);
  speak("ben");
  expect(step(0.5)).toEqual(["ann", "ben"]);
  expect(step(STEP_S)).toEqual(["ben"]);
  speak("ann", "ben");
  // Ben never lost the floor, so he stands before ann, who took it anew.
  expect(step(0.5)).toEqual(["ben", "ann"]);

  // Whoever comes back begins anew.
  floor.setPeople([{ id: "ann", isSpeaking: true }]);
  expect(step(0)).toEqual(["ann"]);
  speak("ann", "ben");
  expect(step(0.25)).toEqual(["ann"]);
});

/** They add up exactly. */
const STEP_S = 1 / 32;

function openFloor(...ids: readonly string[]) {
  const floor = createFloor();
  let steps = 0;
  const speak = (...speakers: readonly string[]) =>
    floor.setPeople(ids.map((id) => ({ id, isSpeaking: speakers.includes(id) })));
  speak();
  return {
    floor,
    speak,
    step(seconds: number): readonly string[] {
      // `now` is a plain counter, since only its order matters.
      for (let left = seconds; left > 0; left -= STEP_S) floor.step(++steps, STEP_S);
      return floor.step(++steps, 0);
    },
  };
}
