import { Scene } from "three";
import { describe, expect, test } from "vitest";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { createBallGame } from "./ballpark-game";
import { createKayaks } from "./ballpark-kayaks";
import { covePlace, parkPlace, SPLASH } from "./ballpark-places";
import { homeRunSplash } from "./home-run-splash";

const cove = { covePlace, splash: parkPlace(SPLASH), water: 0 };

describe("a home run", () => {
  /** In which of the first minute's pitches, of ten seconds each, a ball fell into the water. */
  function splashes(reactionsAt: (time: number) => number, reducedMotion = false): number[] {
    // The record outlives a single game, so each run clears it first, or a splash of the run
    // before could be counted.
    homeRunSplash.at = Number.NEGATIVE_INFINITY;
    const light = createCityLight();
    const game = createBallGame({ scene: new Scene(), light, reducedMotion, ground: 2, ...cove });
    const seen = new Set<number>();
    // 1200 frames of 0.05 s make 60 s, which is six pitches, numbered 0 to 5.
    for (let frame = 0; frame < 1200; frame++) {
      const time = frame / 20;
      game.frame(time, 0.05, { reactions: reactionsAt(time) }, 4);
      if (homeRunSplash.at === time) seen.add(Math.floor(time / 10));
    }
    return [...seen];
  }

  const burst = (time: number): number => (time > 22 && time < 55 ? 9 : 0);

  test("follows a burst of reactions, once", () => {
    const unasked = splashes(() => 0);
    expect(unasked).not.toContain(3);
    // The burst lasts from 22 s to 55 s, across several pitches, yet only pitch 3 (30 s to 40 s)
    // may gain a splash.
    expect(splashes(burst)).toEqual([...unasked, 3]);
    expect(splashes((time) => (time > 22 ? 2 : 0))).toEqual(unasked);
  });

  test("doesn't happen under reduced motion", () => expect(splashes(burst, true)).toEqual([]));
});

test("the first kayak at the ball has it, and all paddle home again", () => {
  const placed: string[] = [];
  const batch = { add: (_: unknown, x: number, __: number, z: number) => placed.push(`${x} ${z}`) };
  const kayaks = createKayaks({ random: () => 0.1, reducedMotion: false, ...cove });
  const paddle = (from: number, to: number): string[] => {
    for (let time = from; time < to; time += 0.05) {
      // Emptied before each frame, so that paddle returns the places of its last frame alone.
      placed.length = 0;
      kayaks.frame(time, 0.05, time, batch as never, {} as never);
    }
    return [...placed];
  };
  const atHome = paddle(0, 0.5);
  kayaks.chase();
  expect(paddle(0.5, 1)).not.toEqual(atHome);
  expect(kayaks.hasBall).toBe(false);
  paddle(1, 10);
  expect(kayaks.hasBall).toBe(true);
  const home = paddle(10, 30).map((place) => place.split(" ").map(Number));
  for (const [index, place] of atHome.entries()) {
    const [x = 0, z = 0] = place.split(" ").map(Number);
    expect(Math.hypot((home[index]?.[0] ?? 0) - x, (home[index]?.[1] ?? 0) - z)).toBeLessThan(0.011);
  }
});
