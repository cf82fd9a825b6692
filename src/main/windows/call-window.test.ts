/*
 * Runs the call window's whole life against played windows, a faked clock and a real file in a
 * temporary folder. `startCall` wires a fresh instance to a parent window, and its `open` hands a
 * new window over for adoption, as if the page had opened it. The file is shared within a test, so
 * a second `startCall` finds the place that the first one saved.
 */
import { mkdtemp, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { type PlayedPage, PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createCallWindow } from "./call-window";

/**
 * vi.mock is moved above the imports, so what its factory returns has to be hoisted as well.
 */
const runtime = vi.hoisted(() => ({
  pointer: { x: 0, y: 0 },
  screen: {
    // Read anew at each call, so a test moves the pointer by replacing the object.
    getCursorScreenPoint: () => runtime.pointer,
    getDisplayMatching: () => ({ workArea: { x: 0, y: 0, width: 1600, height: 1000 } }),
  },
}));
vi.mock("electron", () => runtime);

class CallWindow extends PlayedWindow {
  setContentProtection = vi.fn();
  setIgnoreMouseEvents = vi.fn();
}

const REQUEST = { url: "about:blank", frameName: "vesk-call" };
const SETTLE_MS = 400;

let folder: string;
let file: string;
let started: ReturnType<typeof playRun>[];
beforeEach(async () => {
  // The clock has to be faked before a window exists, so that the timers it starts obey the tests.
  vi.useFakeTimers();
  folder = await mkdtemp(join(tmpdir(), "vesk-call-"));
  file = join(folder, "call-window.json");
  started = [];
});
afterEach(async () => {
  // The real clock returns first, so no save can hang on a timer that stands still. The saves then
  // finish before their folder is removed.
  vi.useRealTimers();
  await Promise.all(started.map((calls) => calls.saveForQuit()));
  await rm(folder, { recursive: true });
});

function startCall() {
  const run = playRun();
  const { endAccount: close, saveForQuit } = run;
  const calls = { ...createCallWindow({ ...run, file }), close, saveForQuit };
  started.push(run);
  const parent = new PlayedWindow({ width: 1180, height: 800 });
  // Any other object as the opener plays a frame that isn't the page's main one.
  const open = (opener: object = parent.webContents.mainFrame) => {
    const opened = new CallWindow({}, { opener, zoom: 1.25 });
    calls.adopt(opened.asHost(), parent.asHost());
    return opened;
  };
  return { calls, parent, open };
}

test("there is one window at a time, and only the page itself opens it", () => {
  const { calls, open } = startCall();
  expect(calls.request({ url: "https://vesk.example/", frameName: "vesk-call" })).toBeUndefined();
  expect(calls.request({ url: "about:blank", frameName: "" })).toBeUndefined();
  expect(calls.request(REQUEST)?.action).toBe("allow");

  // Such a window is closed on adoption and doesn't take the single place, so the next one still
  // shows.
  expect(open({}).state).toBe("closed");
  const window = open();
  expect(window.state).toBe("shown");
  expect(calls.request(REQUEST)).toEqual({ action: "deny" });
  expect(open().state).toBe("closed");

  window.destroy();
  expect(calls.request(REQUEST)?.action).toBe("allow");
});

test.each<[string, isGone: boolean, end: (parent: PlayedWindow) => void]>([
  ["its parent closes", true, (parent) => parent.destroy()],
  ["the page's process ends", true, ({ webContents }) => webContents.end("crashed")],
  ["the page loads another document", true, ({ webContents }) => navigate(webContents, false)],
  ["the page only changes its route", false, ({ webContents }) => navigate(webContents, true)],
])("when %s, the window closes: %s", (_case, isGone, end) => {
  const { parent, open } = startCall();
  const window = open();
  end(parent);
  expect(window.isDestroyed()).toBe(isGone);
});

const navigate = (page: PlayedPage, isSameDocument: boolean) =>
  page.emit("did-start-navigation", { isMainFrame: true, isSameDocument });

test("the place where the person leaves the window is kept, in full view, also by a quit right after", async () => {
  const { calls, open } = startCall();
  const window = open();
  // In the page's pixels, which are a quarter larger.
  expect(window.bounds).toEqual({ x: 1134, y: 16, width: 450, height: 375 });
  // The size grows to 250 by 150 at a zoom of 1.25. The right edge stays at 1134 + 450 = 1584,
  // which puts the left one at 1334.
  calls.fit({ width: 200, height: 120 });
  expect(window.bounds).toEqual({ x: 1334, y: 16, width: 250, height: 150 });

  // Here the window would reach 1750 across and 1050 down on a display of 1600 by 1000. It is left
  // alone until it has rested for the full time, then moves to 1350 and 850.
  window.setPosition(1500, 900);
  vi.advanceTimersByTime(SETTLE_MS - 1);
  expect(window.bounds.x).toBe(1500);
  vi.advanceTimersByTime(1);
  expect(window.bounds).toMatchObject({ x: 1350, y: 850 });

  window.setPosition(-50, 300);
  // The clock hasn't advanced since the move, so the quit itself has to correct the place and
  // write it.
  await calls.saveForQuit();
  const place = { x: 0, y: 300, width: 250, height: 150 };
  expect(JSON.parse(await readFile(file, "utf8"))).toEqual(place);
  expect(startCall().open().bounds).toEqual(place);
});

test("the page's wish to be left out of recordings holds for the next window too", () => {
  const { calls, open } = startCall();
  const first = open();
  calls.protect(true);
  expect(first.setContentProtection).toHaveBeenLastCalledWith(true);
  // Closing ends the played account, yet the same instance remembers the wish and applies it to
  // the window opened next.
  calls.close();
  expect(open().setContentProtection).toHaveBeenLastCalledWith(true);
});

test("clicks beside what the page draws pass through, wherever the pointer goes", () => {
  const { calls, open } = startCall();
  const window = open();
  window.setBounds({ x: 0, y: 0 });
  // At a zoom of 1.25 the area covers 10 to 135 across and 10 to 60 down. The pointer at 0, 0 is
  // in the window but beside the area, so clicks pass through.
  calls.takeClicks({ x: 8, y: 8, width: 100, height: 40 });
  expect(window.setIgnoreMouseEvents).toHaveBeenLastCalledWith(true, { forward: true });
  runtime.pointer = { x: 20, y: 20 };
  // No event tells of the pointer's move. Letting time pass must be enough for the window to
  // notice it.
  vi.advanceTimersByTime(20);
  expect(window.setIgnoreMouseEvents).toHaveBeenLastCalledWith(false, { forward: true });

  calls.show(false);
  expect([window.state, vi.getTimerCount()]).toEqual(["hidden", 1]);
  calls.close();
  // A timer that outlived the close would go on working for a window that is gone.
  expect(vi.getTimerCount()).toBe(0);
});
