/*
 * Runs the window bounds against real files in a temporary folder and a played window. A test
 * moves the window or emits its events, lets the quit save, and then reads the file or creates new
 * bounds from it, as the next run would. Fake timers control when a window counts as rested.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createWindowBounds as createBounds } from "./window-bounds";

const frame = { x: 100, y: 100, width: 900, height: 700 };
/**
 * Large enough that every valid frame used here comes back from placeOnDisplay unchanged.
 */
const screen = {
  getDisplayMatching: () => ({ workArea: { x: 0, y: 0, width: 1600, height: 1000 } }) as Electron.Display,
};

let folder: string;
let file: string;

beforeEach(() => {
  vi.useFakeTimers();
  folder = mkdtempSync(join(tmpdir(), "window-bounds-"));
  file = join(folder, "window.json");
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

/**
 * Each call gets a run of its own, and hands out that run's saveForQuit so that a test can trigger
 * the save of a quit.
 */
function createWindowBounds(needs: Readonly<{ file: string; screen: typeof screen }>) {
  const run = playRun();
  return { ...createBounds({ ...run, ...needs }), saveForQuit: run.saveForQuit };
}

const saved = () => JSON.parse(readFileSync(file, "utf8"));

function openWindow(bounds: ReturnType<typeof createWindowBounds>) {
  const window = new PlayedWindow(frame);
  bounds.track(window.asHost());
  return window;
}

test("the next run opens where the window settled, not where it went on its way to full screen", async () => {
  const bounds = createWindowBounds({ file, screen });
  expect(bounds.place()).toEqual({});
  const window = openWindow(bounds);

  const settled = { ...frame, x: 300 };
  window.setBounds(settled);
  // As long as the saver's rest, so this frame is written and becomes the settled one.
  vi.advanceTimersByTime(400);
  // No rest follows this move, so it never settles, and entering full screen puts the settled
  // frame back.
  window.setBounds({ x: 0, y: 0, width: 1600, height: 1000 });
  window.size = "full-screen";
  window.emit("enter-full-screen");
  await bounds.saveForQuit();

  expect(saved()).toEqual(settled);
  expect(createWindowBounds({ file, screen }).place()).toEqual(settled);
});

test("a maximized window keeps its normal frame and is maximized again when it first shows", async () => {
  // The schema drops the key it doesn't know instead of refusing the file, so it is missing from
  // what is saved below.
  writeFileSync(file, JSON.stringify({ ...frame, maximized: true, later: "key" }));
  const bounds = createWindowBounds({ file, screen });
  expect(bounds.place()).toEqual(frame);

  const window = openWindow(bounds);
  // Until the first show nothing is remembered, or this normal frame would overwrite the saved
  // maximized state.
  window.setBounds({ ...frame, x: 5 });
  expect(window.size).toBe("normal");
  window.emit("show");
  expect(window.size).toBe("maximized");

  // The normal bounds are saved beside the flag, so x is 5 and not that of the maximized window.
  await bounds.saveForQuit();
  expect(saved()).toEqual({ ...frame, x: 5, maximized: true });
});

test("what the quit does to the window is not kept", async () => {
  const bounds = createWindowBounds({ file, screen });
  const window = openWindow(bounds);
  await bounds.saveForQuit();
  window.setBounds({ ...frame, x: 0 });
  // The first save of the quit was the last that reads the window, so neither this event nor the
  // second save writes the new x.
  window.emit("close");
  await bounds.saveForQuit();
  expect(saved()).toEqual(frame);
});

test("a save that fails does not stop the next one", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => undefined);
  // The folder doesn't exist yet, so the write fails. The error is logged and the promise still
  // resolves, which lets the quit go on.
  const bounds = createWindowBounds({ file: join(folder, "later", "window.json"), screen });
  const window = openWindow(bounds);
  window.emit("close");
  await expect.poll(() => log).toHaveBeenCalledOnce();

  mkdirSync(join(folder, "later"));
  await bounds.saveForQuit();
  expect(createWindowBounds({ file: join(folder, "later", "window.json"), screen }).place()).toEqual(frame);
});

// A width of 0 fails the check for positive numbers and 1.5 the one for integers. The whole place
// is then dropped, not just the bad field.
test.each(["", "[]", '{"x":1,"y":1,"width":0,"height":10}', '{"x":1.5,"y":1,"width":10,"height":10}'])(
  "a damaged place (%j) opens the window at its default place",
  (text) => {
    writeFileSync(file, text);
    expect(createWindowBounds({ file, screen }).place()).toEqual({});
  },
);
