/*
 * Runs the feature through scripted talk in steps of half a second and checks when the earth
 * begins and ceases to shake. A beginning is seen by the call of the mocked `shake`, an end by the
 * stage's tremor falling back to 0. The times expected are therefore steps of the loop.
 */
import { Scene, Vector3 } from "three";
import { expect, test, vi } from "vitest";
import type { CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { showStage } from "@/renderer/rooms/city/show-stage";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { earthquake } from "./earthquake";

/** Plays so many seconds for each number of people who talk at once, and returns when the earth began and ceased to shake. */
function shakes(talk: readonly (readonly [seconds: number, talking: number])[], stageTakenFor = 0): number[] {
  const [scene, shake] = [new Scene(), vi.fn()];
  const stage = showStage(scene);
  // Stands for another show that holds the stage from the beginning; 0 seconds leave it free.
  stage.take(0, stageTakenFor);
  const handle = earthquake.build({
    scene,
    shake,
    light: createCityLight(),
    plan: { heightAt: () => 2 },
    reducedMotion: false,
    focus: new Vector3(),
  } as never);
  const changes: number[] = [];
  let time = 0;
  let isShaking = false;
  for (const [seconds, talking] of talk) {
    for (const end = time + seconds; time < end; time += 0.5) {
      handle?.frame?.({ time, dt: 0.5, zoom: 4, mood: { talking } } as unknown as CityFeatureFrame);
      // Each earthquake adds one call and two changes, so there are more calls than half the
      // changes only from a beginning until its end is noted.
      if (shake.mock.calls.length > changes.length / 2 !== isShaking) {
        isShaking = !isShaking;
        changes.push(time);
      }
      // The step that noted the beginning can't note the end as well.
      if (isShaking && stage.tremor === 0 && time > (changes.at(-1) ?? 0)) {
        isShaking = false;
        changes.push(time);
      }
    }
  }
  return changes;
}

test.each([
  ["three people talk at once for a while, and again after a rest", [[130, 3]], 0, [3.5, 17.5, 107.5, 121.5]],
  ["two people talk at once", [[60, 2]], 0, []],
  [
    "the talk calms down for a moment",
    [
      [3, 4],
      [0.5, 1],
      [3, 4],
      [20, 0],
    ],
    0,
    [],
  ],
  ["another show is still running", [[40, 3]], 20, [20, 34]],
] as const)("the earth shakes as it should when %s", (_, talk, taken, expected) => {
  // In the first case the eighth step, at 3.5, completes 4 loud seconds. The show lasts 14 s until
  // 17.5, and 90 s of rest lead to 107.5.
  expect(shakes(talk, taken)).toEqual(expected);
});
