/*
 * Follows one outage in steps of 5 ms and notes each change of state.
 */
import { expect, test } from "vitest";
import { flickerOff, outageSteps } from "./flicker";

test("an outage sputters, stays dark, sputters back, and is over", () => {
  const outage = outageSteps(() => 0.5, 10);
  const changes: string[] = [];
  for (let ms = 9_900; ms < 13_000; ms += 5) {
    const isOff = flickerOff(outage, ms / 1000);
    const state = isOff === undefined ? "over" : isOff ? "off" : "on";
    if (state !== changes.at(-1)) changes.push(state);
  }
  expect(changes.join(" ")).toBe("on off on off on off on off on off on over");
  // With 0.5 for each random number, the long dark spell runs from 10.33 to 11.68.
  expect(flickerOff(outage, 11.6)).toBe(true);
});
