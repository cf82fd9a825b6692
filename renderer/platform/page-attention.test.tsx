import { expect, test } from "vitest";
import { followWindowFocus, isPageAttended, subscribePageAttention } from "./page-attention";

test("nobody is at a page whose window hasn't been shown yet, although its document is visible", () => {
  let tellShown = (_isShown: boolean) => {};
  followWindowFocus({
    onScreenLockChanged: () => () => {},
    onWindowShownChanged(listener) {
      tellShown = listener;
      return () => {};
    },
  });
  const seen: boolean[] = [];
  const stop = subscribePageAttention(() => seen.push(isPageAttended()));
  for (const isShown of [false, true]) tellShown(isShown);
  stop();
  expect(seen).toEqual([false, true]);
});
