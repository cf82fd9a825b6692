/*
 * Sends made-up error events through the listeners and compares what reaches the log. Logging is
 * set up for the whole module, so it is put back after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { listenForUncaughtErrors } from "./uncaught-errors";

afterEach(() => {
  vi.unstubAllGlobals();
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

test("what nothing handled is logged, except for aborted work and what is no error", () => {
  // A bare EventTarget takes the place of window, so the events reach only the listeners under
  // test.
  const page = new EventTarget();
  vi.stubGlobal("window", page);
  const entries: LogEntry[] = [];
  configureLogging({ sinks: [{ write: (entry) => entries.push(entry) }], minimumLevel: "info" });
  // A plain Event has no error, message or reason, so they are assigned onto it.
  const send = (type: string, details: object) => page.dispatchEvent(Object.assign(new Event(type), details));
  const failure = new Error("broken");

  const stop = listenForUncaughtErrors();
  send("error", { error: failure, message: "Uncaught Error: broken" });
  // Without an error object the message is logged in its place, unless it is a ResizeObserver
  // notice, as in the next event.
  send("error", { error: null, message: "Script error." });
  send("error", { message: "ResizeObserver loop completed with undelivered notifications." });
  send("unhandledrejection", { reason: AbortSignal.abort().reason });
  send("unhandledrejection", { reason: failure });
  stop();
  send("error", { error: failure, message: "" });

  expect(entries.map(({ message, error }) => [message, error])).toEqual([
    ["Uncaught error", failure],
    ["Uncaught error", "Script error."],
    ["Unhandled rejection", failure],
  ]);
});
