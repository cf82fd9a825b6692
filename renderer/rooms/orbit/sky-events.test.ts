/*
 * Runs the sky director through simulated minutes in steps of 0.05 seconds and checks at which
 * whole seconds each event begins. `beginnings` feeds it voices and reactions from functions of
 * the time, and notes each change from not happening to happening.
 */
import { expect, test } from "vitest";
import { createSkyEvents, type SkyEvents } from "./sky-events";

const STEP = 0.05;

/** The seconds at which something begins to happen. */
function beginnings(
  happens: (events: Readonly<SkyEvents>) => boolean,
  { seconds = 600, floor = () => [], reducedMotion = false, reacted = () => [] }: Scenario = {},
): number[] {
  const director = createSkyEvents(reducedMotion);
  const found: number[] = [];
  let before = false;
  for (let step = 0; step * STEP < seconds; step++) {
    const time = step * STEP;
    const now = happens(director.frame({ time, dt: STEP, floor: floor(time), reacted: reacted(time) }));
    if (now && !before) found.push(Math.round(time));
    before = now;
  }
  return found;
}

type Scenario = Readonly<{
  seconds?: number;
  reducedMotion?: boolean;
  floor?: (time: number) => readonly string[];
  reacted?: (time: number) => readonly string[];
}>;

/**
 * True only in the step that falls on the second, so a reaction is heard once.
 */
const at = (time: number, second: number) => Math.abs(time - second) < STEP / 2;

test("meteors fall into a long silence, and not again soon", () => {
  const isShower = ({ shower }: SkyEvents) => shower !== undefined;
  expect(beginnings(isShower, { seconds: 400 })).toEqual([30, 180, 330]);
  // One second of talk in every 25 leaves silences of about 24, short of the 30 that meteors need.
  const talk = (time: number) => (time % 25 < 1 ? ["ana"] : []);
  expect(beginnings(isShower, { floor: talk })).toEqual([]);
});

test("a comet follows three reactions at once", () => {
  const isComet = ({ comet }: SkyEvents) => comet !== undefined;
  const react = (times: readonly number[]) => (time: number) =>
    times.flatMap((second) => (at(time, second) ? ["ana"] : []));
  expect(beginnings(isComet, { reacted: react([10, 13, 17]) })).toEqual([17]);
  expect(beginnings(isComet, { reacted: react([10, 13, 19]) })).toEqual([]);
  // The comet of second 12 is over at 28, so another at 32 would be listed. The 60 seconds of rest
  // prevent it, and have passed by 82.
  expect(beginnings(isComet, { reacted: react([10, 11, 12, 30, 31, 32, 80, 81, 82]) })).toEqual([12, 82]);
});

test("the station and the wrench come by on their own, and the sun every half hour", () => {
  expect(beginnings(({ station }) => station !== undefined)).toEqual([45, 285, 525]);
  expect(beginnings(({ wrench }) => wrench !== undefined)).toEqual([110, 320, 530]);
  expect(beginnings(({ sunrise }) => sunrise > 0, { seconds: 3700 })).toEqual([1800, 3600]);
});

test("reduced motion leaves only the sunrise and the chorus of voices", () => {
  const floor = (time: number) => (time > 60 ? ["ana", "ben", "cem"] : []);
  // With full motion, the same scenario would bring meteors at 30, the station at 45 and the
  // wrench at 110.
  const calm = { reducedMotion: true, floor, seconds: 1900 };
  const passes = ({ shower, comet, station, wrench }: SkyEvents) =>
    [shower, comet, station, wrench].some((progress) => progress !== undefined);
  expect(beginnings(passes, calm)).toEqual([]);
  expect(beginnings(({ chorus }) => chorus > 0.5, calm)).toEqual([61]);
  expect(beginnings(({ sunrise }) => sunrise > 0, calm)).toEqual([1800]);
});
