/*
 * Keeps the onboarding snapshot that decides between the onboarding and the application, and
 * updates it from loads and completed steps. Both draw a number from one counter, and an answer is
 * taken over only if no later request has started, so an old answer can't overwrite a newer one.
 * What is taken over also updates the seen steps, from which the progress comes, and the stored
 * completion flag that sets the entry at the next start. A completion that was overtaken loads
 * again to learn its outcome.
 */
import { createLogger } from "@/packages/log/logger";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { abortError, isAbortError } from "@/renderer/platform/async/abort";
import type { SessionGate } from "@/renderer/platform/session/session-snapshot";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { OnboardingCompletion } from "@/renderer/platform/storage/profile-records";
import {
  type OnboardingApi,
  type OnboardingFailure,
  OnboardingRequestError,
  type OnboardingState,
  type OnboardingStep,
} from "./onboarding-api";

const log = createLogger("onboarding");

/** A single one is mostly over before anybody has read of it. */
const SHOWN_FAILURE = 2;

export type OnboardingController = Observable<OnboardingSnapshot> &
  Readonly<{
    /** Never rejects: a failure stands in the snapshot. */
    refresh(): Promise<void>;
    complete(step: OnboardingStep): Promise<CompletionOutcome>;
  }>;

type OnboardingSnapshot = Omit<OnboardingState, "steps"> &
  Readonly<{
    /** Absent until a load has succeeded. */
    steps?: readonly OnboardingStep[];
    /** From 0 to 1. It never falls while steps remain, not even over a restart. */
    progress: number;
    entry: SessionGate;
    loadFailure?: OnboardingFailure;
    completing?: OnboardingStep;
    /**
     * Stays until the next completion is sent; a load doesn't clear it.
     */
    completionFailure?: OnboardingFailure;
  }>;

/** `stale` says that there was nothing to complete, or nobody left to tell. */
export type CompletionOutcome = Readonly<
  { kind: "advanced" | "stale" } | { kind: "failed"; failure: OnboardingFailure }
>;

type Needs = Readonly<{
  api: OnboardingApi;
  completion: OnboardingCompletion;
  /** Those that were ever pending, until none is. */
  seenSteps: Pick<LocalSetting<readonly string[]>, "getSnapshot" | "set">;
  reach: ServiceReach;
  signal: AbortSignal;
}>;

export function createOnboardingController({
  api,
  completion,
  seenSteps,
  reach,
  signal,
}: Needs): OnboardingController {
  const { getSnapshot, subscribe, set } = createObservableValue<OnboardingSnapshot>({
    progress: 0,
    // Who has been through it gets in at once, also without the network.
    entry: completion.read() ? "application" : "onboarding",
    emailSkipAllowed: false,
    passkeySetupRequired: false,
    skipButtons: {},
  });
  const change = (changes: Partial<OnboardingSnapshot>) => set({ ...getSnapshot(), ...changes });
  // Holds a step only while its completion runs, so that repeated calls share one request and one
  // outcome.
  const inFlight = new Map<OnboardingStep, Promise<CompletionOutcome>>();
  /** Only the answer to the latest request is sure to be the service's present state. */
  let latestRequest = 0;
  let latestLoad = Promise.resolve();

  return {
    getSnapshot,
    subscribe,
    refresh,
    complete(step) {
      // The `finally` callback runs in a later microtask at the earliest, so the delete can't come
      // before the set below.
      const outcome = inFlight.get(step) ?? sendCompletion(step).finally(() => inFlight.delete(step));
      inFlight.set(step, outcome);
      return outcome;
    },
  };

  function refresh(): Promise<void> {
    // Raising the number makes all earlier loads and completions out of date at once.
    latestLoad = load(++latestRequest);
    return latestLoad;
  }

  /** Settles with the answer or the failure. It goes on after one that may pass, which shows until then. */
  function load(request: number): Promise<void> {
    if (getSnapshot().loadFailure) change({ loadFailure: undefined });
    const read = async () => {
      // An overtaken load ends here instead of sending another read.
      if (request !== latestRequest) throw abortError("A later request has taken over");
      return api.load(signal);
    };
    return new Promise((settle) => {
      // Can run twice for one load, at the second failure and when the reading ends; settling
      // again has no effect. An abort settles too, so that nobody waits forever, but it isn't
      // logged.
      const fail = (error: unknown) => {
        if (!isAbortError(error)) log.warning("Onboarding check failed", { error });
        if (request === latestRequest && !signal.aborted) change({ loadFailure: failureOf(error) });
        settle();
      };
      const onFailure = (error: unknown, failures: number) => {
        if (failures === SHOWN_FAILURE) fail(error);
      };
      readUntilAnswered(read, { reach, signal, onFailure })
        .then((state) => {
          // May come after the promise has settled with a failure. The late answer still counts,
          // and clears the failure.
          if (request === latestRequest) take(state);
          settle();
        })
        .catch(fail);
    });
  }

  async function sendCompletion(step: OnboardingStep): Promise<CompletionOutcome> {
    // Before the first successful load no step is pending, so a completion then is stale and sends
    // nothing.
    if (signal.aborted || !isPending(step)) return { kind: "stale" };
    // A load already under way may have read the state from before this step, so its answer must
    // no longer count.
    const request = ++latestRequest;
    change({ completing: step, completionFailure: undefined });
    try {
      const state = await api.complete(step, signal);
      // The `await` keeps this inside the `try`, so `completing` is cleared only after the reload.
      if (request !== latestRequest) return await outcomeAfterReload(step);
      take(state);
      return { kind: "advanced" };
    } catch (error) {
      if (signal.aborted) return { kind: "stale" };
      const failure = failureOf(error);
      // The service doesn't know the step, so the list here is out of date: load it anew rather
      // than show a failure.
      if (failure.kind === "server" && failure.code === "onboarding_unknown_step") {
        await refresh();
        return { kind: "stale" };
      }
      log.warning("An onboarding step did not complete", { metadata: { step }, error });
      change({ completionFailure: failure });
      return { kind: "failed", failure };
    } finally {
      // Another step's completion may have begun meanwhile, and its mark must stay.
      if (getSnapshot().completing === step) change({ completing: undefined });
    }
  }

  async function outcomeAfterReload(step: OnboardingStep): Promise<CompletionOutcome> {
    await refresh();
    // The reload may have been overtaken in its turn.
    await latestLoad;
    const failure = getSnapshot().loadFailure;
    if (failure) return { kind: "failed", failure };
    return { kind: isPending(step) ? "stale" : "advanced" };
  }

  function isPending(step: OnboardingStep): boolean {
    return getSnapshot().steps?.includes(step) ?? false;
  }

  function take(state: OnboardingState): void {
    const before = getSnapshot();
    const isComplete = state.steps.length === 0;
    const seen = new Set([...seenSteps.getSnapshot(), ...state.steps]);
    // With steps left, `seen` contains them and can't be empty, so there is no division by zero.
    // The set counts a repeated step once.
    const share = isComplete ? 1 : 1 - new Set(state.steps).size / seen.size;
    // Only after the share is worked out, so that steps asked for later start a new count.
    if (isComplete) seen.clear();
    // Steps are only added or all cleared, so a different size is enough to show a change.
    if (seen.size !== seenSteps.getSnapshot().length) seenSteps.set([...seen]);
    // A failed write costs only the quick entry at the next start; the snapshot below still
    // changes.
    try {
      completion.write(isComplete);
    } catch (error) {
      log.warning("Could not store whether onboarding is complete", { error });
    }
    // The earlier progress is a floor only while steps were pending before. After completion it
    // stood at 1, and new steps would otherwise show a full bar.
    change({
      ...state,
      loadFailure: undefined,
      progress: before.steps?.length ? Math.max(before.progress, share) : share,
      entry: isComplete ? "application" : "onboarding",
    });
  }
}

function failureOf(error: unknown): OnboardingFailure {
  return error instanceof OnboardingRequestError ? error.failure : { kind: "server" };
}
