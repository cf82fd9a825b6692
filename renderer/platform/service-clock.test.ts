/*
 * Checks the conversion between service time and a computer clock that starts two hours ahead, as
 * that clock jumps forward and back.
 */
import { expect, onTestFinished, test, vi } from "vitest";

const NOW = Date.UTC(2026, 1, 1, 12);
const HOUR_MS = 3_600_000;

test("what the service dates comes in time by a clock that is wrong, also after a sleep and once it is set right", async () => {
  // What it learns must not reach other tests.
  vi.resetModules();
  vi.useFakeTimers({ now: NOW + 2 * HOUR_MS });
  onTestFinished(() => {
    vi.useRealTimers();
    vi.resetModules();
  });
  const { noteServiceTime, localTimeOf, serviceTimeOf } = await import("./service-clock");
  expect([localTimeOf(NOW), serviceTimeOf(NOW)]).toEqual([NOW, NOW]);

  noteServiceTime(NOW);
  vi.advanceTimersByTime(400);
  expect([localTimeOf(NOW), serviceTimeOf(NOW + 2 * HOUR_MS)]).toEqual([NOW + 2 * HOUR_MS, NOW]);
  // The page's timers and its own clock have stood still meanwhile.
  vi.setSystemTime(NOW + 3 * HOUR_MS);
  // The clock has moved an hour and the page's timer just 400 ms; the larger counts as passed,
  // which leaves the two hours.
  expect([localTimeOf(NOW), serviceTimeOf(NOW + 2 * HOUR_MS)]).toEqual([NOW + 2 * HOUR_MS, NOW]);
  // Set back, the clock shows less than when the time was noted, so the 400 ms count and the
  // difference is zero.
  vi.setSystemTime(NOW + 400);
  expect([localTimeOf(NOW), serviceTimeOf(NOW)]).toEqual([NOW, NOW]);
});
