/*
 * Checks both ways a credential operation can end: with its value, or with a code from the
 * contract while the log alone gets the error. Log entries are caught in an array to compare their
 * level.
 */
import { afterEach, expect, test } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { credentialResult } from "./credential-result";

afterEach(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));

test("An answer crosses with its value", async () => {
  expect(await credentialResult("refresh", async () => "token")).toEqual({ ok: true, value: "token" });
});

// The last three rows all fall back to "unavailable": an unknown code, an error without a code,
// and a plain object that has a valid code but isn't an Error.
test.each([
  [Object.assign(new Error("offline"), { failure: "network-unavailable" }), "network-unavailable", "warning"],
  [
    Object.assign(new Error("refused"), { failure: "credentials-rejected" }),
    "credentials-rejected",
    "warning",
  ],
  [
    Object.assign(new Error("locked"), { failure: "persistence-unavailable" }),
    "persistence-unavailable",
    "error",
  ],
  [Object.assign(new Error("odd"), { failure: "something-else" }), "unavailable", "error"],
  [new Error("plain"), "unavailable", "error"],
  [{ failure: "network-unavailable" }, "unavailable", "error"],
])("Of the failure %o only the code %j crosses", async (error, failure, level) => {
  const entries: LogEntry[] = [];
  configureLogging({ sinks: [{ write: (entry) => entries.push(entry) }], minimumLevel: "debug" });
  const fail = () => {
    throw error;
  };
  expect(await credentialResult("refresh", fail)).toEqual({ ok: false, failure });
  expect(entries).toMatchObject([{ level, error, metadata: { operation: "refresh", failure } }]);
});
