/*
 * Plays scripted answers against the settling of changes, under fake timers. In the tables one
 * list feeds both the change and whatever follows it, lookups or repeats: an error in it is
 * thrown, and any other entry is returned. The count of unclear changes and the set that holds a
 * quit belong to the module, not to a test, so a change left unsettled would reach into the next
 * one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { abortError } from "@/renderer/platform/async/abort";
import { ApiStatusError, ApiTransportError } from "./api-errors";
import {
  finishChanges,
  holdQuit,
  repeatUntilSettled,
  settleChange,
  settleStep,
  unclearChanges,
} from "./settle-change";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const lost = new ApiTransportError("network");
const neverLeft = new ApiTransportError("network", {}, true);
const invalid = new ApiStatusError(422);
const refused = new ApiStatusError(409);
const broken = new ApiStatusError(500);
const ended = abortError();
const unreadable = new ApiTransportError("invalid-response", {
  cause: new Error("revision: expected number"),
});
/**
 * The cause makes the difference to `unreadable`: after this one the lookup goes on, while that
 * one ends it at once with the first error.
 */
const hotelPage = new ApiTransportError("invalid-response", { cause: new SyntaxError("<!doctype") });

test.each([
  { name: "a refusal is a no", answers: [invalid], finds: 0, outcome: invalid },
  {
    name: "so is one after which nothing has happened",
    answers: [refused, undefined],
    finds: 1,
    outcome: refused,
  },
  {
    name: "a request that the browser sent twice has happened",
    answers: [refused, "done"],
    finds: 1,
    outcome: "done",
  },
  { name: "so is a request that never left", answers: [neverLeft], finds: 0, outcome: neverLeft },
  { name: "a lost answer is looked up", answers: [lost, "done"], finds: 1, outcome: "done" },
  { name: "without a network too", answers: [lost, neverLeft, lost, "done"], finds: 3, outcome: "done" },
  {
    name: "a slow service gets its time",
    answers: [lost, undefined, undefined, "done"],
    finds: 3,
    outcome: "done",
  },
  { name: "one that gave up has", answers: [broken, undefined], finds: 1, outcome: broken },
  { name: "an answer that nobody can read stays so", answers: [lost, unreadable], finds: 1, outcome: lost },
  { name: "a hotel's page is none", answers: [lost, hotelPage, "done"], finds: 2, outcome: "done" },
])("$name", async ({ answers, finds, outcome }) => {
  const rest = [...answers];
  // Serves as change and as `find`, hence the `1 + finds` calls below.
  const answer = vi.fn(async () => {
    const next = rest.shift();
    if (next instanceof Error) throw next;
    return next;
  });
  // Caught at once, so that a rejection while the timers advance is handled, and either outcome
  // can be compared as a value.
  const settled = settleChange(answer as () => Promise<string>, answer).catch((error: unknown) => error);
  // Runs the change and the first lookup, but no wait. Only rows that need a second lookup are
  // still unclear then.
  await vi.advanceTimersByTimeAsync(0);
  expect(unclearChanges.getSnapshot()).toBe(finds > 1 ? 1 : 0);
  // Enough for the longest row: two failed lookups bring waits of at most 2 and 4 s.
  await vi.advanceTimersByTimeAsync(8_000);
  expect(await settled).toBe(outcome);
  expect(answer).toHaveBeenCalledTimes(1 + finds);
  expect(unclearChanges.getSnapshot()).toBe(0);
});

// What is left in a list shows that nothing was sent again. After the 409 the repeat gives up
// without sending; after two 500s there is no third try.
test.each([
  { name: "until the service answers", answers: [lost, neverLeft, lost, "done"], outcome: "done" },
  { name: "not after a refusal", answers: [refused, "done"], outcome: refused },
  { name: "not for ever where it fails", answers: [broken, broken, "done"], outcome: broken },
  { name: "not after its account has ended", answers: [lost, ended, "done"], outcome: ended },
])("a change that may be repeated is: $name", async ({ answers, outcome }) => {
  const rest = [...answers];
  const settled = repeatUntilSettled(async () => {
    const next = rest.shift();
    if (next instanceof Error) throw next;
    return next;
  }).catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(8_000);
  expect(await settled).toBe(outcome);
  expect(unclearChanges.getSnapshot()).toBe(0);
});

test("what never happened fails once the service can't be at work on it any more", async () => {
  const find = vi.fn(async () => undefined);
  const settled = settleChange<string>(() => Promise.reject(lost), find).catch((error: unknown) => error);
  // Lookups that find nothing are at most 2 s apart, so the first one past the 10 s comes before
  // 12 s.
  await vi.advanceTimersByTimeAsync(12_000);
  expect(await settled).toBe(lost);
});

test("during an outage it asks less often, but never so seldom that its end goes unnoticed", async () => {
  const askedAt: number[] = [];
  const find = async () => {
    askedAt.push(Date.now());
    if (askedAt.length < 9) throw lost;
    return "done";
  };
  const settled = settleChange<string>(() => Promise.reject(lost), find);
  // Eight failed lookups wait at most 2 + 4 + 6 × 8 = 54 s.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await settled).toBe("done");
  const pauses = askedAt.slice(1).map((at, index) => at - (askedAt[index] ?? 0));
  expect(Math.max(...pauses)).toBeLessThanOrEqual(8_000);
  // The longest back-off of 8 s loses up to a fifth, which leaves 6.4 s at least.
  expect(pauses.at(-1)).toBeGreaterThan(6_000);
});

test.each([
  { name: "one that fails", end: () => Promise.reject(invalid), outcome: invalid },
  { name: "one that was given up", end: () => Promise.reject(ended), outcome: "finished" },
  {
    name: "a part that fails and is made up for",
    // `settleStep` doesn't hold the quit itself. Only the promise around it does, and that one
    // resolves.
    end: () => settleStep(() => Promise.reject(invalid), answerNothing).catch(() => "done"),
    outcome: "finished",
  },
])(
  "a quit waits for all changes, also for those that follow from others, and hears of $name",
  async ({ end, outcome }) => {
    const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
    const first = holdQuit(pause(200).then(end));
    const second = afterStepsBetween(first).then(() => repeatUntilSettled(() => pause(2000)));
    let isOver = false;
    const finished = finishChanges().then(
      () => "finished",
      (error: unknown) => error,
    );
    void finished.then(() => (isOver = true));
    // The second change runs from about 200 to 2200 ms. A quit that waited only for the first
    // would be over by now.
    await vi.advanceTimersByTimeAsync(2050);
    expect(isOver).toBe(false);
    await vi.advanceTimersByTimeAsync(200);
    await second;
    expect(await finished).toBe(outcome);
  },
);

/**
 * Never asked here, since a 422 is a clear no.
 */
const answerNothing = async () => undefined;

async function afterStepsBetween(change: Promise<unknown>): Promise<void> {
  await change.catch(() => {});
  // Puts the second change's start some microtasks after the first has left the running set, the
  // gap that `finishChanges` has to bridge.
  for (let step = 0; step < 10; step++) await undefined;
}
