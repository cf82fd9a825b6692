import { expect, onTestFinished, test, vi } from "vitest";

const NOW = Date.UTC(2026, 1, 1, 12);
const HOUR_MS = 3_600_000;

test("what the service dates comes in time by a clock that is wrong, and by the same clock once it is set right", async () => {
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
  vi.setSystemTime(NOW + 400);
  expect([localTimeOf(NOW), serviceTimeOf(NOW)]).toEqual([NOW, NOW]);
});
