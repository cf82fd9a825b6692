/*
 * Runs a 0.05 s timer through ten simulated seconds at three frame rates, expecting about 200 hits
 * each.
 */
import { expect, test } from "vitest";
import { every } from "./every";

test.for([20, 60, 144])("comes as often at %i frames a second", (rate) => {
  const isDue = every(0.05);
  const count = Array.from({ length: 10 * rate }, (_, frame) => isDue(frame / rate)).filter(Boolean).length;
  expect(Math.abs(count - 200)).toBeLessThanOrEqual(2);
});
