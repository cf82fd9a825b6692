/*
 * Steps a wave over a curtain of 70 strands to check when it starts, how far it runs and when it
 * may start again.
 */
import { expect, test } from "vitest";
import { NO_PULSE } from "@/renderer/rooms/city/kit/strand-curtain";
import { createCurtainWave } from "./bay-bridge-wave";

test("several reactions in a row send one wave along the whole curtain", () => {
  const wave = createCurtainWave(70);
  expect(wave.frame(0.05, 0)).toBe(NO_PULSE);
  // 400 frames at 1.1 strands each come to 440, far enough for the wave to run out.
  const places = [1, 1, 2, 3, ...Array.from({ length: 400 }, () => 3)].map((recent) =>
    wave.frame(0.05, recent),
  );
  const run = places.filter((place) => place !== NO_PULSE);
  expect(run[0]).toBe(0);
  expect(run).toEqual([...run].sort((a, b) => a - b));
  expect(Math.max(...run)).toBeGreaterThan(70);
  expect(places.at(-1)).toBe(NO_PULSE);

  // Reactions that fade from memory are no news; the next one is.
  expect(wave.frame(0.05, 1)).toBe(NO_PULSE);
  expect(wave.frame(0.05, 2)).toBe(0);
});
