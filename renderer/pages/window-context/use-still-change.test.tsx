import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useStillChange } from "./use-still-change";

test.each([
  ["a pointer", "pointermove"],
  ["a file", "dragover"],
])(
  "what comes by itself waits for %s that is on its way, and what was asked for doesn't",
  async (_, move) => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const { result, rerender, act } = await renderHook(
      ({ value, asked }: Readonly<{ value: string; asked?: string }> = { value: "nothing" }) =>
        useStillChange(value, asked),
    );
    const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
    dispatchEvent(new Event(move));
    await rerender({ value: "one" });
    await pass(400);
    dispatchEvent(new Event(move));
    await pass(400);
    // What changes meanwhile waits no longer.
    await rerender({ value: "two" });
    expect(result.current).toBe("nothing");
    await pass(100);
    expect(result.current).toBe("two");
    await rerender({ value: "three" });
    expect(result.current).toBe("three");

    dispatchEvent(new Event(move));
    await rerender({ value: "four", asked: "four" });
    expect(result.current).toBe("four");
  },
);
