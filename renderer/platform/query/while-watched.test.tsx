/*
 * Checks that a polling query follows the window's attention: it pauses when nobody is there, and
 * catches up at the return only if a read has come due. The attention comes from a stub whose
 * listener the test keeps and calls, and each step counts the reads within a stretch of fake time.
 */
import { QueryClient, QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import { followWindowAttention, isWindowWatched } from "@/renderer/platform/page-attention";
import { pauseWhileUnwatched, whileWatched } from "./while-watched";

const THERE: WindowAttention = { shown: true, focused: true, locked: false, untouched: false };
const MINUTE = 60_000;

test("what is read by the clock rests while nobody is at the window, and is fresh for whoever comes back", async () => {
  let tell = (_attention: WindowAttention) => {};
  followWindowAttention({
    getWindowAttention: async () => THERE,
    onWindowAttentionChanged(listener) {
      tell = listener;
      return () => {};
    },
    isScreenLocked: async () => false,
    onScreenLockChanged: () => () => {},
  });
  await expect.poll(isWindowWatched).toBe(true);
  vi.useFakeTimers();
  const life = new AbortController();
  const client = new QueryClient();
  const read = vi.fn(async () => "fresh");
  const observer = new QueryObserver(client, {
    queryKey: ["counts"],
    queryFn: read,
    refetchInterval: whileWatched(MINUTE),
  });
  const stop = observer.subscribe(() => {});
  onTestFinished(() => {
    stop();
    life.abort();
    vi.useRealTimers();
  });
  pauseWhileUnwatched(client, life.signal);

  const readsWithin = async (ms: number, attention: Partial<WindowAttention> = {}) => {
    read.mockClear();
    tell({ ...THERE, ...attention });
    await vi.advanceTimersByTimeAsync(ms);
    return read.mock.calls.length;
  };
  // Half a minute of offset keeps the ticks off the edges of the next stretch, which then holds
  // exactly ten.
  await vi.advanceTimersByTimeAsync(MINUTE / 2);
  expect(await readsWithin(10 * MINUTE)).toBe(10);
  expect(await readsWithin(10 * MINUTE, { untouched: true })).toBe(0);
  // No time passes here, so this one read is the catch-up for the ten minutes missed.
  expect(await readsWithin(0)).toBe(1);
  expect(await readsWithin(MINUTE / 4, { focused: false })).toBe(0);
  // Only 15 seconds have passed since the last read, less than the interval, so the return adds
  // none to the ten ticks.
  expect(await readsWithin(10 * MINUTE)).toBe(10);
});
