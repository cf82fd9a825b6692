/*
 * Runs a whole colony on a made-up clock and checks which poses are seen over time. The seed is
 * fixed, so each run gives the same lions and the same choices.
 */
import { describe, expect, test } from "vitest";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { SeaLionPose } from "./sea-lion-sprites";
import { createSeaLionColony, settleSeaLions } from "./sea-lions";
import { lionFloats } from "./waterfront-places";

/**
 * One generator first settles the lions and then drives the colony, so the order of these calls is
 * part of the outcome.
 */
function openColony(reducedMotion = false) {
  const random = seededRandom(7);
  const lions = settleSeaLions(lionFloats, random);
  const colony = createSeaLionColony(lions, random, reducedMotion);
  let time = 0;
  /** Returns how each lion was seen in every frame. */
  const play = (seconds: number, reactions = 0): SeaLionPose[][] =>
    Array.from({ length: seconds * 10 }, () => {
      // The clock lives outside `play`, so later calls go on from where the last one stopped, ten
      // frames to the second.
      time += 0.1;
      colony.frame(time, reactions);
      return lions.map((lion) => colony.poseOf(lion));
    });
  return { lions, play };
}

describe("the sea lions", () => {
  test("do all that they can in ten minutes, but their captain neither plays nor swims", () => {
    const { lions, play } = openColony();
    const seen = play(600);
    expect(new Set(seen.flat())).toEqual(
      new Set(["lying", "dozing", "up", "flop", "ball", "splash", "swimming"]),
    );
    const captain = lions.findIndex(({ isCaptain }) => isCaptain);
    expect(new Set(seen.map((poses) => poses[captain]))).toEqual(new Set(["lying", "dozing", "up", "flop"]));
    // Whoever splashes in swims next, and comes back to lie down.
    const changes = lions.flatMap((_, lion) => {
      const poses = seen.map((frame) => frame[lion]);
      // Keeps only the changes of pose, as pairs of before and after. The first frame has nothing
      // before it and yields a pair that starts with undefined, which `followers` never matches.
      return poses.flatMap((pose, frame) => (pose === poses[frame - 1] ? [] : [[poses[frame - 1], pose]]));
    });
    const followers = (pose: SeaLionPose) =>
      new Set(changes.filter(([from]) => from === pose).map(([, to]) => to));
    expect([followers("splash"), followers("swimming")]).toEqual([new Set(["swimming"]), new Set(["lying"])]);
  });

  test.each([false, true])("sit up at a burst of reactions (reduced motion: %s)", (reducedMotion) => {
    const { play } = openColony(reducedMotion);
    const isResting = (pose: SeaLionPose) => pose === "lying" || pose === "dozing";
    expect(play(5, 2).flat().some(isResting)).toBe(true);
    // From 2 to 9 reactions is the burst, and no lion may rest in any of the 20 frames after it.
    expect(play(2, 9).flat().some(isResting)).toBe(false);
    // As many reactions as before are no new burst.
    expect(play(10, 9).at(-1)?.some(isResting)).toBe(true);
  });

  test("only lie there when nothing may move", () => {
    expect(new Set(openColony(true).play(300).flat())).toEqual(new Set(["lying"]));
  });
});
