import { expect, test } from "vitest";
import { followWindowFocus, isPageAttended } from "./page-attention";

test("nobody is at a page whose window hasn't been shown yet, although its document is visible", async () => {
  let tellShown = (_isShown: boolean) => {};
  const open = () =>
    followWindowFocus({
      onScreenLockChanged: () => () => {},
      isScreenLocked: async () => false,
      getWindowShown: async () => false,
      onWindowShownChanged(listener) {
        tellShown = listener;
        return () => {};
      },
    });
  open();
  await expect.poll(isPageAttended).toBe(false);
  tellShown(true);
  expect(isPageAttended()).toBe(true);

  // Shown before the answer is there.
  open();
  tellShown(true);
  await Promise.resolve();
  expect(isPageAttended()).toBe(true);
});

test("nobody is at a page that starts behind a locked screen, until that is unlocked", async () => {
  let tellLocked = (_isLocked: boolean) => {};
  followWindowFocus({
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
