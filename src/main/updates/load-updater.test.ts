/*
 * Sends one message through each case's log method and reads the entry from a sink that accepts
 * even debug, since the updater's info is lowered to that level.
 */
import { expect, test, vi } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { updaterLog } from "./load-updater";

// A certificate error also begins with net::ERR_ but is not among the network failures, so it
// stays an error.
test.each<[keyof typeof updaterLog, unknown, string, string]>([
  ["debug", "block map", "debug", "Updater"],
  ["info", "Checking for update", "debug", "Updater"],
  ["warn", new Error("Odd"), "warning", "The updater reported a problem"],
  ["error", "Error: net::ERR_TIMED_OUT at", "info", "The updater could not reach the network"],
  ["error", new Error("net::ERR_CERT_DATE_INVALID"), "error", "The updater failed"],
  [
    "error",
    "Cannot download differentially, fallback to full download: Error: status 404",
    "info",
    "The updater downloads the whole version",
  ],
])("the updater's %s of %j is logged as %s", (level, detail, expected, message) => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "debug" });
  updaterLog[level](detail as string);
  // Exactly one entry may arrive, with an Error's detail turned into text.
  expect(write.mock.calls).toMatchObject([
    [{ level: expected, category: "updates", message, metadata: { detail: String(detail) } }],
  ]);
});
