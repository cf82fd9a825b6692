/*
 * Takes the capture panel through its life with Electron's window and screen replaced by played
 * ones. startHost builds a capture on a played run. A first toggle creates the panel, and only a
 * fit lets it show, so most tests call the two in that order. The opened windows are a list shared
 * by all tests, which is why it is emptied before each.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { BrowserWindow, Rectangle } from "electron";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { QuitPhase } from "@/src/main/lifecycle/quit";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createCapture } from "./capture";

const pointer = vi.hoisted(() => ({ x: 0, y: 0 }));
vi.mock("electron", () => ({
  // vi.mock is hoisted above the class below, so a getter puts off reading Panel until a window is
  // created.
  get BrowserWindow() {
    return Panel;
  },
  app: {},
  webContents: { getAllWebContents: () => [] },
  screen: {
    getCursorScreenPoint: () => pointer,
    getDisplayNearestPoint: ({ x }: Rectangle) => (x < 1600 ? first : second),
    getDisplayMatching: ({ x }: Rectangle) => (x < 1600 ? first : second),
  },
}));

/** It has the keyboard only once it is told to take it. */
class Panel extends PlayedWindow {
  override show = () => this.showInactive();
}

const first = { workArea: { x: 0, y: 25, width: 1600, height: 1000 } };
const second = { workArea: { x: 1600, y: 0, width: 1000, height: 700 } };

beforeEach(() => {
  PlayedWindow.opened = [];
  pointer.x = 0;
});

const newMark = () => join(mkdtempSync(join(tmpdir(), "vesk-capture-")), "used");

function startHost({ usedMark = newMark(), isSignedIn = true, hasWindow = true } = {}) {
  let phase: QuitPhase = "running";
  const run = playRun(() => (hasWindow ? ({} as BrowserWindow) : undefined));
  if (isSignedIn) run.signIn();
  const quit = { ...run.quit, phase: () => phase };
  const capture = createCapture({ ...run, entry: "vesk://app/", pageSettings: {}, usedMark, quit });
  // This close isn't a method of the capture itself: it ends the account, upon which the capture
  // destroys its panel.
  return {
    capture: { ...capture, close: run.endAccount },
    quit() {
      phase = "ready";
    },
    panel() {
      const window = PlayedWindow.opened.at(-1);
      if (!window) throw new Error("No panel was opened");
      return window;
    },
  };
}

test("the first press waits for the page's height, and every second one takes it back", () => {
  const { capture, panel } = startHost();
  capture.toggle();
  // The second press withdraws the first, so the fit that follows records the height without
  // showing the panel. The third press can then show it at once.
  capture.toggle();
  capture.fit(200);
  expect(panel().state).toBe("hidden");
  capture.toggle();
  expect([panel().state, panel().webContents.sent.length]).toEqual(["focused", 1]);

  // Another application took the keyboard.
  panel().state = "shown";
  capture.toggle();
  expect(panel().state).toBe("focused");
  capture.toggle();
  expect(panel().state).toBe("hidden");
  expect(PlayedWindow.opened).toHaveLength(1);
});

test("the panel opens where the pointer is, as high as its page but not beyond the display", () => {
  const { capture, panel } = startHost();
  capture.toggle();
  capture.fit(200);
  // Centred across the display: (1600 - 704) / 2 = 448. The top edge lies at 25 + 1000 * 0.22 =
  // 245.
  expect(panel().bounds).toEqual({ x: 448, y: 245, width: 704, height: 200 });
  capture.fit(800);
  expect(panel().bounds.height).toBe(720);
  // The work area ends at 25 + 1000 = 1025, which leaves 100 below this edge for a page that wants
  // 300.
  panel().bounds.y = 925;
  capture.fit(300);
  expect(panel().bounds.height).toBe(100);

  capture.hide();
  panel().webContents.zoom = 1.25;
  pointer.x = 2000;
  capture.toggle();
  // The zoom of 1.25 makes the width 704 * 1.25 = 880 and the height 300 * 1.25 = 375. On the
  // second display x is 1600 + (1000 - 880) / 2 = 1660, and y is 700 * 0.22 = 154.
  expect(panel().bounds).toEqual({ x: 1660, y: 154, width: 880, height: 375 });
});

test("the keys that close a window only hide the panel, until the client quits or the account ends", () => {
  const { capture, panel, quit } = startHost();
  capture.toggle();
  capture.fit(200);
  panel().close();
  expect([panel().state, capture.window()]).toEqual(["hidden", panel()]);

  capture.close();
  expect([panel().state, capture.window()]).toEqual(["closed", undefined]);
  // Without a panel this height is dropped, so the panel that the next press creates still waits
  // for its own.
  capture.fit(200);
  capture.toggle();
  expect(panel().state).toBe("hidden");
  // Only in the running phase is the close event prevented, so now the window really closes.
  quit();
  panel().close();
  expect(capture.window()).toBeUndefined();
});

test("whoever has used the panel finds it loaded at the first press of their next run", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const usedMark = newMark();
  const opensAfterStart = (options: Parameters<typeof startHost>[0]) => {
    PlayedWindow.opened = [];
    const host = startHost({ usedMark, ...options });
    host.capture.prepare();
    expect(PlayedWindow.opened).toEqual([]);
    // Well beyond the ten seconds that prepare waits before it creates the panel.
    vi.advanceTimersByTime(60_000);
    return PlayedWindow.opened.length > 0 ? host : undefined;
  };
  // No mark was written yet, which counts as a last use too long ago. The toggle below writes it.
  expect(opensAfterStart({})).toBeUndefined();
  startHost({ usedMark }).capture.toggle();

  for (const missing of [{ isSignedIn: false }, { hasWindow: false }])
    expect(opensAfterStart(missing)).toBeUndefined();
  const host = opensAfterStart({});
  // Nobody has pressed the keys, so the height alone must not show the panel.
  host?.capture.fit(200);
  expect(host?.panel().state).toBe("hidden");
  host?.capture.toggle();
  expect(host?.panel().state).toBe("focused");
  expect(PlayedWindow.opened).toHaveLength(1);
});
