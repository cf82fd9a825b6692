/*
 * Drives followWindowChrome with a bridge whose answer and change events the test releases by
 * hand, so their order is fixed.
 */
import { expect, test } from "vitest";
import type { WindowChrome } from "@/packages/desktop-contract/window";
import { followWindowChrome } from "./window-chrome";

test("the page shows the window's newest chrome, also when a change overtakes the first answer", async () => {
  const page = document.createElement("div");
  const read = () => [
    page.style.getPropertyValue("--window-inset-top"),
    page.hasAttribute("data-translucent"),
  ];
  // Both are replaced before followWindowChrome first waits, so they can be called as soon as it
  // has returned its promise.
  let change = (_chrome: WindowChrome) => {};
  let answer = (_chrome: WindowChrome) => {};
  const following = followWindowChrome(
    {
      getWindowChrome: () =>
        new Promise((resolve) => {
          answer = resolve;
        }),
      onWindowChromeChanged: (listener) => {
        change = listener;
        return () => {};
      },
    },
    page,
  );

  change({ insetTop: 0, translucent: true });
  // The answer comes after the change, so its 52 is ignored and the inset stays 0.
  answer({ insetTop: 52, translucent: true });
  await following;
  expect(read()).toEqual(["0px", true]);

  change({ insetTop: 48, translucent: false });
  expect(read()).toEqual(["48px", false]);
});
