/*
 * Adds up the pauses of one outage until the policy gives null; none reaches 4500 ms, so the sum
 * ends just past the ten minutes allowed.
 */
import { expect, test } from "vitest";
import { reconnectPolicy } from "./reconnect-policy";

test("a call comes back within seconds of a line that was gone for minutes, but not after a quarter of an hour", () => {
  let elapsedMs = 0;
  for (let retryCount = 0; ; retryCount += 1) {
    const pause = reconnectPolicy.nextRetryDelayInMs({ elapsedMs, retryCount });
    if (pause === null) break;
    expect(pause).toBeLessThan(5000);
    elapsedMs += pause;
  }
  expect(elapsedMs / 60_000).toBeGreaterThan(5);
  expect(elapsedMs / 60_000).toBeLessThan(15);
});
