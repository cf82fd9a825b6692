/*
 * Drives the launch timer with a clock set by hand and an event emitter in place of the window.
 * The tests check two results: the report handed to the page, which keeps exact times, and the
 * logged phases, which are rounded.
 */
import { EventEmitter } from "node:events";
import type { BrowserWindow } from "electron";
import { afterEach, beforeEach, expect, test } from "vitest";
import { configureLogging, type LogMetadata } from "@/packages/log/logger";
import { createLaunchTimes } from "./launch-times";

let logged: LogMetadata[];
beforeEach(() => {
  logged = [];
  configureLogging({ sinks: [{ write: ({ metadata }) => logged.push(metadata) }], minimumLevel: "info" });
});
afterEach(() => configureLogging({ sinks: [], minimumLevel: "error" }));

function launch() {
  // Creating the timer logs its first phase at once, so a process start of 900 gives 100 ms for
  // "main-entry".
  let time = 1000;
  const times = createLaunchTimes(900, () => time);
  const window = new EventEmitter() as unknown as BrowserWindow & EventEmitter;
  const at = (moment: number, happen: () => void) => {
    time = moment;
    happen();
  };
  return { times, window, at };
}

test("a launch is measured from the process's start to its first window, and reported once", () => {
  const { times, window, at } = launch();
  // Before the runtime is ready there is nothing to report, and this early call doesn't use up the
  // single report.
  expect(times.take(false)).toBeNull();
  at(1100.4, () => times.ready());
  at(1150, () => times.opened(window, false));
  at(1160, () => times.pageStarted());
  at(1200, () => window.emit("ready-to-show"));
  // Only the first window counts: this one changes neither `startedHidden` nor the log.
  at(5000, () => times.opened(window, true));
  expect(times.take(true)).toEqual({
    processStart: 900,
    appReady: 1100.4,
    windowShown: 1200,
    startedHidden: false,
    firstStartOfVersion: true,
  });
  expect(times.take(true)).toBeNull();
  // Rounding happens per entry. From 1100.4 to 1150 is 49.6 ms, logged as 50, while 1150 - 900
  // gives 250.
  expect(logged).toEqual([
    { phase: "main-entry", elapsed_ms: 100, phase_ms: 100 },
    { phase: "runtime-ready", elapsed_ms: 200, phase_ms: 100 },
    { phase: "window-created", elapsed_ms: 250, phase_ms: 50 },
  ]);
});

test("a window that opens hidden is not shown by the launch", () => {
  const { times, window, at } = launch();
  at(1100, () => times.ready());
  at(1150, () => times.opened(window, true));
  // For a hidden window nobody listens to this event, so the report has no `windowShown`.
  at(9000, () => window.emit("ready-to-show"));
  expect(times.take(false)).toEqual({
    processStart: 900,
    appReady: 1100,
    startedHidden: true,
    firstStartOfVersion: false,
  });
});

test("a reloaded page measures no launch", () => {
  const { times } = launch();
  times.ready();
  times.pageStarted();
  // The second start raises the count of pages above one, after which no report is given, even
  // though none was taken yet.
  times.pageStarted();
  expect(times.take(false)).toBeNull();
});
