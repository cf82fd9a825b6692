/*
 * Checks what the page answers about being seen, in front and watched, with a fake host in place
 * of the bridge. Each test gives a first read and keeps the listener that it is handed, so that it
 * can send the host's later messages by hand. Both follow into the same state of the module, which
 * outlives a test.
 */
import { expect, test } from "vitest";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import { followWindowAttention, isPageAttended, isWindowFocused, isWindowWatched } from "./page-attention";

const THERE: WindowAttention = { shown: true, focused: true, locked: false, untouched: false };

test("the host tells whether somebody is at the window, whatever its document believes", async () => {
  let tell = (_attention: WindowAttention) => {};
  followWindowAttention({
    // A document counts as visible before its window has been shown.
    getWindowAttention: async () => ({ ...THERE, shown: false }),
    onWindowAttentionChanged(listener) {
      tell = listener;
      return () => {};
    },
    isScreenLocked: async () => false,
    onScreenLockChanged: () => () => {},
  });
  await expect.poll(isPageAttended).toBe(false);
  const ways = [{}, { untouched: true }, { focused: false }, { locked: true }, { shown: false }];
  expect(
    ways.map((way) => {
      // Each message lays one change over THERE, so nothing carries over from the way before.
      // `untouched` costs the last answer alone, a lost focus the last two, a lock or an unshown
      // window all three.
      tell({ ...THERE, ...way });
      return [isPageAttended(), isWindowFocused(), isWindowWatched()];
    }),
  ).toEqual([
    [true, true, true],
    [true, true, false],
    [true, false, false],
    [false, false, false],
    [false, false, false],
  ]);
});

test("a page of another window hears only of the lock", async () => {
  let tellLocked = (_isLocked: boolean) => {};
  // Without `getWindowAttention` the first read falls back on the lock, and `shown` counts as
  // true.
  followWindowAttention({
    isScreenLocked: async () => true,
    onScreenLockChanged(listener) {
      tellLocked = listener;
      return () => {};
    },
  });
  await expect.poll(isPageAttended).toBe(false);
  tellLocked(false);
  expect(isPageAttended()).toBe(true);
});
