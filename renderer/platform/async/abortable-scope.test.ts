/*
 * Checks how interruptible work starts, gets replaced and ends. Effects here either hang until
 * their signal aborts or note the signal or item they were given, so that order and survival can
 * be read from arrays and settled promises. The serial runner and the queue start their work
 * through a scope's fork, while the lock and the snapshot wait stand without a scope.
 */
import { expect, test, vi } from "vitest";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { NEVER_ABORTED, untilAborted } from "./abort";
import { createAbortableScope } from "./abortable-scope";
import { createLatestQueue } from "./latest-queue";
import { createMutex } from "./mutex";
import { createSerialRunner } from "./serial-runner";
import { waitForSnapshot } from "./wait-for-snapshot";

const logger = () => ({ debug: vi.fn(), info: vi.fn(), warning: vi.fn(), error: vi.fn() });
const forever = (signal: AbortSignal) => untilAborted(new Promise(() => {}), signal);
/**
 * A timer fires after the promise callbacks that are already queued, so chains that need no timer
 * of their own have settled by then.
 */
const turn = () => new Promise((resolve) => setTimeout(resolve));

test("closing interrupts what runs and starts nothing more; only a real failure is logged", async () => {
  const log = logger();
  const session = new AbortController();
  const scope = createAbortableScope(log, session.signal);
  scope.fork(forever);
  scope.fork(() => Promise.reject(new Error("broken")));
  scope.defer(() => Promise.reject(new Error("clean-up")));
  const running = scope.run(forever);
  // The "broken" failure has to reach its handler before the abort. Afterwards its task would
  // count as interrupted and nothing would be logged.
  await turn();
  session.abort();

  await expect(running).rejects.toMatchObject({ name: "AbortError", message: "Cancelled" });
  await expect(scope.join()).rejects.toThrow("clean-up");
  await expect(scope.run(forever)).rejects.toThrow("The scope is closed");
  expect(scope.fork(forever)).toBeUndefined();
  expect(log.error.mock.calls).toEqual([["Background operation failed", { error: new Error("broken") }]]);
  expect(createAbortableScope(log, session.signal).isClosed).toBe(true);
});

test("a serial runner keeps only its latest task", () => {
  const runner = createSerialRunner(createAbortableScope(logger()));
  const signals: AbortSignal[] = [];
  // Fork enters an effect synchronously, so both signals are there without a wait. The second run
  // aborts the first signal even though that function has already returned.
  for (const _ of [1, 2]) runner.run(async (signal) => signals.push(signal));
  expect(signals.map(({ aborted }) => aborted)).toEqual([true, false]);
});

test("a burst of offers during a run causes one more, also after a failure", async () => {
  const handled: number[] = [];
  const offer = createLatestQueue(createAbortableScope(logger()), async (item: number) => {
    handled.push(item);
    await Promise.resolve();
    if (item === 0) throw new Error("broken");
  });
  // Offer 0 starts at once; 1 to 9 replace one another as the waiting item, so 9 is what runs
  // after 0 throws.
  for (let item = 0; item < 10; item += 1) offer(item);
  await turn();
  expect(handled).toEqual([0, 9]);
});

test("a lock runs one function at a time, past one that throws", async () => {
  const lock = createMutex();
  const order: string[] = [];
  const outcomes = await Promise.allSettled([
    lock(() => turn().then(() => order.push("slow"))),
    lock(() => {
      throw new Error("broken");
    }),
    lock(() => order.push("quick")),
  ]);
  expect(order).toEqual(["slow", "quick"]);
  expect(outcomes.map(({ status }) => status)).toEqual(["fulfilled", "rejected", "fulfilled"]);
});

test("waiting for a snapshot takes null as a value and ends with its signal", async () => {
  const store = createObservableValue<null | undefined>(undefined);
  const left = new AbortController();
  const aborted = waitForSnapshot(store, () => undefined, left.signal);
  const found = waitForSnapshot(store, (value) => value, NEVER_ABORTED);
  // This select finds nothing in any snapshot, so the signal alone can end that wait, with its
  // reason unchanged.
  left.abort("left");
  store.set(null);
  await expect(aborted).rejects.toBe("left");
  expect(await found).toBeNull();
});
