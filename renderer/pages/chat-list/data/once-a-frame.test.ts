/*
 * Drives a paced observable with frames drawn by hand and fake timers. `follow` subscribes one
 * listener and returns the handles to change the source, draw a frame and count the reads.
 */
import { afterEach, expect, it, vi } from "vitest";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { onceAFrame } from "./once-a-frame";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

function follow() {
  // Comes before the stubs, so that they are the frame functions that stay in place.
  vi.useFakeTimers();
  const frames = new Set<() => void>();
  // `add` returns the set, which is truthy, so the callback itself serves as the handle that
  // cancelling deletes.
  vi.stubGlobal("requestAnimationFrame", (callback: () => void) => frames.add(callback) && callback);
  vi.stubGlobal("cancelAnimationFrame", (callback: () => void) => frames.delete(callback));
  const source = createObservableValue(0);
  const read = vi.fn(source.getSnapshot);
  const paced = onceAFrame({ ...source, getSnapshot: read });
  const heard: number[] = [];
  const unsubscribe = paced.subscribe(() => heard.push(paced.getSnapshot()));
  const drawFrame = () => {
    // Walks a copy, since catching up cancels its own frame.
    for (const callback of [...frames]) callback();
  };
  // Forgets the read made by subscribing.
  read.mockClear();
  return { source, read, paced, heard, unsubscribe, frames, drawFrame };
}

it("reads and tells a burst once, in the next frame", () => {
  const { source, read, paced, heard, frames, drawFrame } = follow();
  for (const value of [1, 2, 3]) source.set(value);
  expect(paced.getSnapshot()).toBe(0);
  drawFrame();
  expect([heard, read.mock.calls.length, frames.size, vi.getTimerCount()]).toEqual([[3], 1, 0, 0]);
  source.set(4);
  drawFrame();
  expect(heard).toEqual([3, 4]);
});

it("goes on in a window that gets no frames", () => {
  const { source, heard } = follow();
  for (const value of [1, 2]) {
    source.set(value);
    vi.advanceTimersByTime(100);
  }
  expect(heard).toEqual([1, 2]);
});

it("lets go with its last listener, and is up to date for the next", () => {
  const { source, paced, unsubscribe, frames } = follow();
  source.set(1);
  unsubscribe();
  // Nobody follows now, so the snapshot comes straight from the source.
  source.set(2);
  expect([paced.getSnapshot(), frames.size, vi.getTimerCount()]).toEqual([2, 0, 0]);
});
