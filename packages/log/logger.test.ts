/*
 * Exercises one logger against the module's shared sinks and minimum level, first as they are
 * initially and then reconfigured.
 */
import { afterEach, expect, test, vi } from "vitest";
import { configureLogging, consoleSink, createLogger, type LogEntry } from "./logger";

const log = createLogger("people");

// The configuration outlives a test, so it is put back by hand; restoring the mocks affects only
// the console spies.
afterEach(() => {
  vi.restoreAllMocks();
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

// Empty metadata and a missing error add no console arguments, hence the single string for
// `debug`.
test("until a process chooses its sinks, everything goes to the console", () => {
  const debug = vi.spyOn(console, "debug").mockReturnValue();
  const warn = vi.spyOn(console, "warn").mockReturnValue();
  const error = new Error("Offline");
  log.debug("Reading");
  log.warning("Could not read", { metadata: { attempt: 2 }, error });
  expect(debug).toHaveBeenCalledExactlyOnceWith("[people] Reading");
  expect(warn).toHaveBeenCalledExactlyOnceWith("[people] Could not read", { attempt: 2 }, error);
});

// The throwing sink stands first, so the entry reaching the second one proves that the loop goes
// on.
test("a logger follows the configuration made after it, and a failing sink stops nobody", () => {
  const consoleError = vi.spyOn(console, "error").mockReturnValue();
  const failure = new Error("Disk full");
  const entries: LogEntry[] = [];
  configureLogging({
    sinks: [
      {
        write() {
          throw failure;
        },
      },
      { write: (entry) => entries.push(entry) },
    ],
    minimumLevel: "info",
  });
  log.debug("Too low");
  log.info("Ready");
  expect(entries).toEqual([
    { level: "info", category: "people", message: "Ready", metadata: {}, time: expect.any(Number) },
  ]);
  // Once, though two messages were logged: "Too low" ranks 0, below 1 for "info", and returns
  // before any sink runs.
  expect(consoleError).toHaveBeenCalledExactlyOnceWith("A log sink failed", failure);
});
