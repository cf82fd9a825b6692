/*
 * Follows two moments, taken before and after the service's time is known, through two jumps of
 * the computer's clock.
 */
import { expect, onTestFinished, test, vi } from "vitest";

const NOW = Date.UTC(2026, 1, 1, 12);
const HOUR_MS = 3_600_000;

test("a clock that is set makes nothing older, and a sleep does", async () => {
  // The service's time must not reach other tests.
  vi.resetModules();
  vi.useFakeTimers({ now: NOW });
  onTestFinished(() => {
    vi.useRealTimers();
    vi.resetModules();
  });
  const { noteServiceTime } = await import("@/renderer/platform/service-clock");
  const { createAges } = await import("./ages");
  const { present, ageOf } = createAges(Date.now);
  const early = present();
  noteServiceTime(NOW);
  const moment = present();

  vi.setSystemTime(NOW + 8 * HOUR_MS);
  noteServiceTime(NOW + 1000);
  expect(ageOf(moment)).toBe(1000);
  vi.setSystemTime(NOW + 10 * HOUR_MS);
  // No newer service time came, so the two further hours count in full. `early` has none to
  // compare with and goes by the computer's clock.
  expect([ageOf(moment), ageOf(early)]).toEqual([2 * HOUR_MS + 1000, 10 * HOUR_MS]);
});
