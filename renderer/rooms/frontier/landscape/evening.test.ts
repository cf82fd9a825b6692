import { Scene } from "three";
import { expect, test, vi } from "vitest";
import { layTerrain } from "@/renderer/rooms/frontier/layout";
import { createEvening } from "./evening";
import type { EveningState, Sky } from "./sky";

const TERRAIN = layTerrain(800, 600, { top: 0, bottom: 0 }, 0);

function openEvening() {
  let latest: EveningState | undefined;
  const sky = {
    evening(state: EveningState) {
      // The evening changes one state object in place, so without copies the earlier results would
      // turn into the latest one.
      latest = { ...state, meteor: { ...state.meteor } };
    },
  } as Sky;
  const evening = createEvening(new Scene(), sky, false);
  return (time: number, dt = 0.05): EveningState => {
    evening.frame(time, dt, TERRAIN);
    return latest as EveningState;
  };
}

test("an hour brings the evening star, the night and shooting stars", () => {
  const at = openEvening();
  expect(at(599)).toMatchObject({ venus: 0, dusk: 0 });
  expect(at(720)).toMatchObject({ venus: 1, dusk: 0 });
  expect(at(2400).dusk).toBe(0.5);
  expect(at(2400).meteor.progress).toBe(-1);
  expect(at(3600).dusk).toBe(1);
  expect(at(3600).meteor.progress).toBeGreaterThanOrEqual(0);
  // A step of 0.9 seconds outlasts the meteor's 0.8, and the next is at least 45 seconds off.
  expect(at(3601, 0.9).meteor.progress).toBe(-1);
});

test("the sun's green flash is short, and comes again", () => {
  // Must come before the evening is created, which already draws the first flash's time; 0 picks
  // the earliest, 240.
  vi.spyOn(Math, "random").mockReturnValue(0);
  const at = openEvening();
  expect([at(239), at(240), at(240.05, 0.2), at(240.3, 0.2)].map(({ flash }) => flash)).toEqual([
    0, 1, 0.4, 0,
  ]);
});
