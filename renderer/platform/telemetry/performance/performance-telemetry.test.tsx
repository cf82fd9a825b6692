/*
 * Feeds `createPerformanceTelemetry` sessions, paths and launch times by hand and reads what
 * reaches its sink; the last test calls `summarizeLongFrames` directly. `start` sets this up and
 * stops it after the test, and `open` plays one opening from navigation to placed. Even the launch
 * tests open a chat, because the first one shown is what sets off the launch's report.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { LaunchTimes } from "@/packages/desktop-contract/runtime";
import { setPageObscured } from "@/renderer/platform/page-attention";
import type { SessionSnapshot } from "@/renderer/platform/session/session-snapshot";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { summarizeLongFrames } from "./long-frames";
import { createPerformanceTelemetry } from "./performance-telemetry";

const READY = { kind: "ready", session: {}, gate: "application" } as const;

function start(settled: readonly SessionSnapshot<unknown>[], times: Partial<LaunchTimes> = {}) {
  const sessions = createObservableValue<SessionSnapshot<unknown>>({ kind: "restoring" });
  const navigations = createEmitter<string>();
  const duration = vi.fn();
  // Lies 400 ms before the page's own start, which gives the expected `page_start_ms`.
  const processStart = performance.timeOrigin - 400;
  const launch = {
    processStart,
    appReady: processStart + 100,
    startedHidden: false,
    firstStartOfVersion: true,
    ...times,
  };
  const takeLaunchTimes = () => Promise.resolve(launch);
  const { chatOpens, stop } = createPerformanceTelemetry({
    takeLaunchTimes,
    navigations,
    sessions,
    sink: { duration },
  });
  onTestFinished(stop);
  // Set one by one after the metrics have subscribed, so that each state is seen in order.
  settled.forEach(sessions.set);

  async function open(threadId: string, meanwhile?: () => void) {
    navigations.emit(`/threads/${threadId}`);
    meanwhile?.();
    chatOpens.progress(threadId, { milestone: "shown", source: "cache" });
    chatOpens.progress(threadId, { milestone: "placed" });
    // The launch is reported after an awaited promise. Giving way once lets that finish before a
    // test reads the calls.
    await Promise.resolve();
  }
  const reported = (name: string) =>
    duration.mock.calls.filter(([each]) => each === `duvo.performance.${name}`).map((call) => call[3]);
  return { open, reported, navigations };
}

test("the launch is reported once, and each opening that the person watched to its end", async () => {
  const { open, reported, navigations } = start([READY]);
  await open("a");
  // Going elsewhere ends the opening, so the milestones that follow find nothing to complete.
  await open("left", () => navigations.emit("/"));
  // The page is covered and uncovered again in mid-opening. Its return doesn't bring the opening
  // back.
  await open("hidden", () => [true, false].forEach(setPageObscured));
  await open("b");
  expect(reported("launch")).toMatchObject([
    { app_ready_ms: 100, page_start_ms: 400, first_start_of_version: true },
  ]);
  // Of four openings two remain. `b` isn't cold, since `a` had already shown.
  expect(reported("chat_open")).toMatchObject([{ cold: true, source: "cache" }, { cold: false }]);
});

// In the first two cases an earlier state settles the matter, and the later `READY` comes too late
// to count as a launch.
test.each([
  ["after a sign-in", [{ kind: "signed-out" }, READY], {}],
  ["after onboarding", [{ ...READY, gate: "onboarding" }, READY], {}],
  ["that started hidden", [READY], { startedHidden: true }],
] as const)("a launch %s isn't reported", async (_, settled, times) => {
  const { open, reported } = start(settled, times);
  await open("a");
  expect([reported("launch").length, reported("chat_open").length]).toEqual([0, 1]);
});

test.each([
  ["https://app.test/assets/main.js?v=1", "/assets/main.js:7 draw"],
  ["https://app.test.evil/assets/main.js", undefined],
])("long frames name their longest script only when it is the page's own: %s", (sourceURL, place) => {
  const script = {
    forcedStyleAndLayoutDuration: 4,
    sourceCharPosition: 7,
    invokerType: "event-listener",
    sourceFunctionName: "draw",
  };
  // Ends at 100 + 80 = 180, so rendering took 180 - 160 = 20 ms. The layout start of 0 counts as
  // no layout.
  const frame = {
    startTime: 100,
    duration: 80,
    blockingDuration: 30,
    renderStart: 160,
    styleAndLayoutStart: 0,
  };
  // Both scripts count towards the total of 10 + 45 = 55, but only the second, the longest, may be
  // named.
  const scripts = [
    { ...script, duration: 10, sourceURL: "" },
    { ...script, duration: 45, sourceURL },
  ];
  const summary = summarizeLongFrames([{ ...frame, scripts }], "https://app.test");
  expect(summary).toMatchObject({ script_ms: 55, render_ms: 20, layout_paint_ms: 0 });
  expect(summary.script).toBe(place);
});
