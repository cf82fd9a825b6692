/*
 * Checks that hiding waits for the end of full screen and that stay cancels a hide that waits. The
 * tests play the slow way out themselves: hide only requests it, and leaveFullScreen reports it
 * done.
 */
import { expect, test } from "vitest";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createWindowHiding } from "./window-hiding";

function openWindow(size: PlayedWindow["size"]) {
  const window = new PlayedWindow();
  window.show();
  window.size = size;
  /** macOS takes its time: the window reports the end of the way out. */
  const leaveFullScreen = () => {
    window.size = "normal";
    window.emit("leave-full-screen");
  };
  return { window, leaveFullScreen, hiding: createWindowHiding(window.asHost()) };
}

test("a window hides at once, and one in full screen once it left that", () => {
  const plain = openWindow("normal");
  plain.hiding.hide();
  expect(plain.window.isVisible()).toBe(false);

  const { window, hiding, leaveFullScreen } = openWindow("full-screen");
  hiding.hide();
  // hide has only asked to leave full screen so far; the window goes when the event arrives.
  expect(window.isVisible()).toBe(true);
  leaveFullScreen();
  expect(window.isVisible()).toBe(false);
});

test("a window that the person asked for again on its way out of full screen stays", () => {
  const { window, hiding, leaveFullScreen } = openWindow("full-screen");
  hiding.hide();
  hiding.stay();
  leaveFullScreen();
  expect(window.isVisible()).toBe(true);

  // A second way out proves that the cancelled hide was forgotten and not just put off.
  leaveFullScreen();
  expect(window.isVisible()).toBe(true);
});
