/*
 * Steps tickers through fake frames, then counts pending requests and draw calls to see when they
 * work and when they rest. Focus is a mocked answer plus the event that announces it, while
 * leaving the view means really moving the element. The helper starts a ticker whose drawing goes
 * on until told otherwise, and clears it away when the test ends.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { createFrameTicker } from "./frame-ticker";

beforeEach(() => {
  // Only frame requests are faked, so the timer count is the number of pending frames, and
  // `expect.poll` can still wait in real time.
  vi.useFakeTimers({ toFake: ["requestAnimationFrame", "cancelAnimationFrame"] });
  setFocused(true);
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test("tickers share one frame request, and leave none when they are done", () => {
  const [first, second] = [startTicker(), startTicker()];
  expect(vi.getTimerCount()).toBe(1);
  first.draw.mockReturnValue(false);
  vi.advanceTimersToNextFrame();
  vi.advanceTimersToNextFrame();
  // `run` draws each once at once. The next frame draws both, and the first then returns false;
  // the frame after draws the second alone: 2 and 3.
  expect([first.draw.mock.calls.length, second.draw.mock.calls.length]).toEqual([2, 3]);

  second.ticker.stop();
  second.ticker.run();
  expect(vi.getTimerCount()).toBe(0);
  first.ticker.run();
  expect(first.draw).toHaveBeenCalledTimes(3);
});

test("without the focus only an `always` ticker draws, and in a hidden page none", () => {
  const [watched, always] = [startTicker(), startTicker({ always: true })];
  const drawsNextFrame = () => {
    // Regaining focus may draw at once, so earlier calls are cleared to count the frame alone.
    for (const { draw } of [watched, always]) draw.mockClear();
    vi.advanceTimersToNextFrame();
    return [watched, always].map(({ draw }) => draw.mock.calls.length > 0);
  };
  setFocused(false);
  expect(drawsNextFrame()).toEqual([false, true]);
  setFocused(true);
  expect(drawsNextFrame()).toEqual([true, true]);
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  document.dispatchEvent(new Event("visibilitychange"));
  expect(drawsNextFrame()).toEqual([false, false]);
});

test("a drawing rests while it is out of view", async () => {
  const { element } = startTicker();
  element.style.cssText = "position: fixed; top: -100px";
  await expect.poll(vi.getTimerCount).toBe(0);
  element.style.top = "0";
  await expect.poll(vi.getTimerCount).toBe(1);
});

function startTicker(options?: { always: boolean }) {
  const element = document.body.appendChild(document.createElement("div"));
  const draw = vi.fn(() => true);
  const ticker = createFrameTicker(draw, element);
  ticker.run(options);
  onTestFinished(() => {
    ticker.stop();
    element.remove();
  });
  return { element, draw, ticker };
}

function setFocused(isFocused: boolean): void {
  vi.spyOn(document, "hasFocus").mockReturnValue(isFocused);
  window.dispatchEvent(new Event(isFocused ? "focus" : "blur"));
}
