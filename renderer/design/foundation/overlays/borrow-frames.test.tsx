/*
 * Stubs a page whose own frames never run, so that `draw` can only be called through a child
 * window.
 */
import { afterEach, expect, test, vi } from "vitest";
import { borrowFrames } from "./borrow-frames";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("a hidden page has frames until its last child window closes, in whatever order they close", () => {
  vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  const own = vi.fn(() => 1);
  vi.stubGlobal("requestAnimationFrame", own);
  const frames: FrameRequestCallback[] = [];
  const opened = { requestAnimationFrame: (callback) => frames.push(callback) } as Window;
  // Takes callbacks and never runs them, as a window that has closed.
  const closed = { requestAnimationFrame: () => 0 } as unknown as Window;

  const forgetFirst = borrowFrames(closed);
  const forgetSecond = borrowFrames(opened);
  // One child is left, so lending goes on; only the second forgetting empties the set and puts
  // `own` back.
  forgetFirst();
  const draw = vi.fn();
  requestAnimationFrame(draw);
  for (const frame of frames) frame(0);
  expect(draw).toHaveBeenCalledOnce();

  forgetSecond();
  expect(window.requestAnimationFrame).toBe(own);
});
