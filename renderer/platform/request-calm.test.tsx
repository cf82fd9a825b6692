/*
 * Checks the fallback for a busy page: the wait of a minute, the pause after scrolling, and that
 * the work runs once.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { requestCalm } from "./request-calm";

test("on a page that never rests the work comes after a minute, but not into a scroll", () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const work = vi.fn();
  const scrollFor = (ms: number) => {
    for (let passed = 0; passed < ms; passed += 100) {
      document.body.dispatchEvent(new Event("scroll"));
      vi.advanceTimersByTime(100);
    }
  };

  // All in one task, so the page has no idle period.
  requestCalm(work);
  // The minute ends during this, but a scroll each 100 ms keeps restarting the pause of 250 ms.
  scrollFor(65_000);
  expect(work).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1_000);
  expect(work).toHaveBeenCalledOnce();
  scrollFor(100);
  vi.advanceTimersByTime(1_000);
  expect(work).toHaveBeenCalledOnce();
});
