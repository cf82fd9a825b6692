/*
 * Shows that the signals can fail, hang or be switched off without stopping a sign-in, and that
 * only an abort gets through as an error. Fake timers stand in for the wait, and a log sink
 * collects the warnings.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createPhoneSignals } from "./phone-signals";

const never = () => new Promise<string>(() => {});
const fail = () => Promise.reject(new Error("Blocked"));
let logged: string[];

beforeEach(() => {
  vi.useFakeTimers();
  logged = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "info" });
});
afterEach(() => vi.useRealTimers());

// Without a key `send` must not run at all: it would fail here and leave a warning.
test.each([
  { when: "they arrive", key: "sdk_1", send: async () => "id", id: "id", warnings: [] },
  { when: "the build has no key", key: undefined, send: fail, warnings: [] },
  { when: "they fail", key: "sdk_1", send: fail, warnings: ["Phone verification signals unavailable"] },
  { when: "they hang", key: "sdk_1", send: never, warnings: ["Phone verification signals timed out"] },
])("a sign-in goes on when $when", async ({ key, send, id, warnings }) => {
  const dispatching = createPhoneSignals(key, "1.0.0", send).dispatch(NEVER_ABORTED);
  // Exactly the time limit, so the hanging case gives up here. The others have settled by then.
  await vi.advanceTimersByTimeAsync(4000);
  expect(await dispatching).toBe(id);
  expect(logged).toEqual(warnings);
});

test("an abort is passed on without a warning", async () => {
  const attempt = new AbortController();
  const dispatching = createPhoneSignals("sdk_1", undefined, never).dispatch(attempt.signal);
  attempt.abort();
  await expect(dispatching).rejects.toBe(attempt.signal.reason);
  // A timer that outlived the abort would fire now and log its timeout.
  await vi.runAllTimersAsync();
  expect(logged).toEqual([]);
});
