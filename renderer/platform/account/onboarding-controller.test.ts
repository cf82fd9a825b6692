/*
 * Drives the onboarding controller with fake timers and an API whose requests stay open until the
 * test answers them. That lets a test choose the order of answers, and so play out a load that
 * overtakes a completion. The cases cover progress, entry with and without the network, and the
 * outcome of overtaken completions.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { OnboardingRequestError, type OnboardingState, type OnboardingStep } from "./onboarding-api";
import { createOnboardingController } from "./onboarding-controller";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/** The test answers each request, in any order. One that fails is asked again, and fails as well. */
function setUp(wasComplete = false, seenSteps = createObservableValue<readonly string[]>([])) {
  // Loads and completions share this list in the order in which they were asked, so an index
  // counts the requests that are still open.
  const requests: { resolve(state: OnboardingState): void; reject(error: unknown): void }[] = [];
  const ask = () => new Promise<OnboardingState>((resolve, reject) => requests.push({ resolve, reject }));
  const stored = { isComplete: wasComplete };
  const controller = createOnboardingController({
    api: { load: ask, complete: ask },
    completion: { read: () => stored.isComplete, write: (flag) => (stored.isComplete = flag), clear() {} },
    seenSteps,
    reach: createObservableValue(true),
    signal: NEVER_ABORTED,
  });
  const answer = async (outcome: OnboardingStep[] | Error, index = 0) => {
    const [request] = requests.splice(index, 1);
    if (outcome instanceof Error) {
      request?.reject(outcome);
      // A load shows its failure only from the second one on, so the time moves on for the repeat,
      // which is then rejected too.
      await vi.advanceTimersByTimeAsync(1_000);
      requests.pop()?.reject(outcome);
    } else
      request?.resolve({
        steps: outcome,
        emailSkipAllowed: false,
        passkeySetupRequired: false,
        skipButtons: {},
      });
    // Moving by nothing still lets waiting promise callbacks run, so the snapshot is up to date
    // when the test reads it.
    await vi.advanceTimersByTimeAsync(0);
  };
  return { ...controller, answer, stored, seenSteps };
}

const OFFLINE = new OnboardingRequestError({ kind: "offline" });

test("opens the gate when no step is left, with a progress that never falls on the way", async () => {
  const { refresh, complete, answer, getSnapshot, stored, seenSteps } = setUp();
  refresh();
  await answer(["name", "avatar"]);
  const outcome = complete("name");
  // A second call while the first is under way gets the same promise and sends no request.
  expect(complete("name")).toBe(outcome);
  // Two steps were seen and one is left: 1 - 1/2 = 0.5.
  await answer(["avatar"]);
  expect([await outcome, getSnapshot().progress]).toEqual([{ kind: "advanced" }, 0.5]);
  refresh();
  // Now three of four seen steps are pending, which alone would give 0.25, so the earlier 0.5
  // stands.
  await answer(["avatar", "phone", "connections"]);
  expect(getSnapshot()).toMatchObject({ progress: 0.5, entry: "onboarding" });
  expect(await complete("name")).toEqual({ kind: "stale" });

  // A restart goes on where the bar stood.
  const restarted = setUp(false, seenSteps);
  // The new controller has no earlier progress, but the shared seen steps number four with two
  // pending: 1 - 2/4 = 0.5.
  restarted.refresh();
  await restarted.answer(["avatar", "phone"]);
  expect(restarted.getSnapshot().progress).toBe(0.5);

  complete("avatar");
  await answer([]);
  expect(getSnapshot()).toMatchObject({ progress: 1, entry: "application", completing: undefined });
  expect(stored.isComplete).toBe(true);
});

test("who has been through it gets in without the network, until the service asks for a step", async () => {
  const { refresh, answer, getSnapshot, stored } = setUp(true);
  refresh();
  await answer(OFFLINE);
  expect(getSnapshot()).toMatchObject({ entry: "application", loadFailure: { kind: "offline" } });
  refresh();
  await answer(["phone"]);
  expect(getSnapshot()).toMatchObject({ entry: "onboarding", progress: 0, loadFailure: undefined });
  expect(stored.isComplete).toBe(false);
});

// The last load decides: the step is gone, is still pending, or the load itself fails.
test.each([
  [["avatar"], { kind: "advanced" }],
  [["name"], { kind: "stale" }],
  [OFFLINE, { kind: "failed", failure: { kind: "offline" } }],
] as [OnboardingStep[] | Error, object][])(
  "a completion that a load overtook asks again: %o",
  async (reloaded, expected) => {
    const { refresh, complete, answer } = setUp();
    refresh();
    await answer(["name", "avatar"]);
    const outcome = complete("name");
    refresh();
    // Index 1 is the load, as the older completion is still open at 0.
    await answer(["name", "avatar"], 1);
    await answer(["avatar"]);
    await answer(reloaded);
    expect(await outcome).toEqual(expected);
  },
);
