/*
 * Checks how ended processes are logged and when recovery is reported, by emitting the app's
 * events on a plain emitter. Log level and reason are compared as one string, while a mock counts
 * the recoveries. The clock moves only when a test calls `wait`.
 */
import { EventEmitter } from "node:events";
import type { App, WebContents } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { configureLogging, type LogEntry } from "@/packages/log/logger";
import { logProcessEnds } from "./process-ends";

let logged: LogEntry[];
beforeEach(() => {
  logged = [];
  configureLogging({ sinks: [{ write: (entry) => logged.push(entry) }], minimumLevel: "info" });
});
afterEach(() => configureLogging({ sinks: [], minimumLevel: "error" }));

function setUp() {
  const events = new EventEmitter();
  const recovered = vi.fn();
  const endedByMain = new Set<WebContents>();
  let time = 0;
  logProcessEnds({
    app: events as unknown as App,
    run: { recovered, previousCrash: Promise.resolve(undefined) },
    pageOf: () => "window",
    // Set.delete answers true only while the page is marked and removes the mark with the same
    // call, so one mark excuses one end.
    wasEndedByMain: (page) => endedByMain.delete(page),
    now: () => time,
  });
  return {
    recovered,
    endedByMain,
    endPage: (page: WebContents, reason: string) =>
      events.emit("render-process-gone", {}, page, { reason, exitCode: 5 }),
    endHelper: (type: string, reason: string) =>
      events.emit("child-process-gone", {}, { type, reason, exitCode: 5, name: "GPU" }),
    wait(duration: number) {
      time += duration;
    },
  };
}

const levels = () => logged.map(({ level, metadata }) => `${level} ${metadata.reason}`);

test("a page's end is an error unless somebody ended it", () => {
  const { endPage, endedByMain, recovered } = setUp();
  const page = {} as WebContents;
  endPage(page, "crashed");
  endPage(page, "killed");
  endedByMain.add(page);
  endPage(page, "crashed");
  // A page that the host ended may still close cleanly. The next crash is its own.
  endedByMain.add(page);
  // The clean end isn't logged, yet it must use up the mark. Otherwise the "oom" that follows
  // would come out as a warning.
  endPage(page, "clean-exit");
  endPage(page, "oom");
  expect(levels()).toEqual(["error crashed", "warning killed", "warning crashed", "error oom"]);
  expect(logged[0]).toMatchObject({
    message: "A page's process ended",
    metadata: { page: "window", reason: "crashed", exitCode: 5 },
  });
  // Five ends, of which the clean one doesn't count.
  expect(recovered).toHaveBeenCalledTimes(4);
});

test("a helper that keeps ending is logged three times in ten minutes, kills and crashes apart", () => {
  const { endHelper, recovered, wait } = setUp();
  // The fourth crash in a row is one too many for the log. The kill and the other helper's crash
  // still get through, since each is counted apart.
  for (let times = 0; times < 4; times++) endHelper("GPU", "crashed");
  endHelper("GPU", "killed");
  endHelper("Utility", "crashed");
  endHelper("GPU", "clean-exit");
  expect(levels()).toEqual([
    "error crashed",
    "error crashed",
    "error crashed",
    "warning killed",
    "error crashed",
  ]);
  // Four GPU crashes, one kill and one Utility crash: the crash left out of the log still counts
  // here, the clean exit doesn't.
  expect(recovered).toHaveBeenCalledTimes(6);
  // Exactly ten minutes is enough for the same crash to be logged again, as the sixth entry.
  wait(600_000);
  endHelper("GPU", "crashed");
  expect(logged).toHaveLength(6);
});
