/*
 * Runs the pose machine on a simulated clock and checks the order of eating, washing and talking.
 * Math.random is fixed at 0.2, so the waiting times are known: a first rest of 1.8 s and later
 * ones of 3.6 s. The helper also plays the part of the arms, taking a fry midway through a reach.
 */
import { Vector3 } from "three";
import { afterEach, expect, test, vi } from "vitest";
import type { DinerSeat } from "./layout";
import { createRaccoonPose } from "./raccoon-pose";

const CRATE: DinerSeat = { at: new Vector3(), kind: "crate", near: true };

afterEach(() => void vi.restoreAllMocks());

function createEater({ reducedMotion = false, isWasher = false, seat = CRATE } = {}) {
  vi.spyOn(Math, "random").mockReturnValue(0.2);
  const onHop = vi.fn();
  const poses = createRaccoonPose({
    reducedMotion,
    onHop,
    isLeaving: () => false,
    seat: () => seat,
    isWasher: () => isWasher,
    toWater: () => 0.5,
  });
  let time = 0;
  return {
    poses,
    onHop,
    /** What it did meanwhile, each once in a row. */
    live(seconds: number, talking = false): string {
      const seen: string[] = [];
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        poses.choosePose(time, talking);
        // Without this grab the food would stay at 0 through the whole munch.
        if (poses.pose === "reach" && poses.lasted(time) > 0.55) poses.grab();
        if (poses.pose !== seen.at(-1)) seen.push(poses.pose);
      }
      return seen.join(" ");
    },
  };
}

test("raccoons reach, munch and rest, and only the one at the puddle washes its food", () => {
  // 1.8 s of rest, 1.1 of reaching, 2.7 of munching and 3.6 of rest make 9.2, so the second reach
  // shows within 9.5 s.
  expect(createEater().live(9.5)).toBe("rest reach munch rest reach");
  expect(createEater({ isWasher: true }).live(10)).toBe("rest reach wash munch");
  expect(createEater({ isWasher: true, seat: { ...CRATE, kind: "perch" } }).live(5)).toBe("rest reach munch");
});

test("whoever speaks goes on eating afterwards, without the bites that are gone", () => {
  const { poses, live, onHop } = createEater();
  live(3.6);
  expect(poses.pose).toBe("munch");
  expect([poses.bite(0), poses.bite(0), poses.bite(1)]).toEqual([true, false, true]);
  const left = poses.food;
  expect(live(2, true)).toBe("talk");
  expect(onHop).toHaveBeenCalledWith(0.9);
  // The rest after talking lasts 0.8 + 1.5 * 0.2 = 1.1 s, and the food left over leads straight to
  // munch without another reach.
  expect(live(1.5)).toBe("rest munch");
  expect(poses.food).toBe(left);
  expect([poses.bite(1), poses.bite(2)]).toEqual([false, true]);
});

test("under reduced motion raccoons only rest and talk", () => {
  const { live, onHop } = createEater({ reducedMotion: true });
  expect([live(20), live(1, true), live(20)]).toEqual(["rest", "talk", "rest"]);
  expect(onHop).not.toHaveBeenCalled();
});
