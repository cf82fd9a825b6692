/*
 * Checks that the hook gives up waiting between three and five seconds, and that it never takes
 * its answer back.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useFirstAnswers } from "./use-first-answers";

test.each([
  { afterMs: 3_000, isReady: false },
  { afterMs: 5_000, isReady: true },
])("a screen waits for its first answers, but not for long: %o", async ({ afterMs, isReady }) => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { result, rerender, act } = await renderHook((arePending: boolean = true) =>
    useFirstAnswers(arePending),
  );
  await act(() => void vi.advanceTimersByTime(afterMs));
  expect(result.current).toBe(isReady);
  // The second round says that answers are pending again, which must not turn the result back to
  // false.
  for (const arePending of [false, true]) {
    await rerender(arePending);
    expect(result.current).toBe(true);
  }
});
