/*
 * Loads the onboarding state and completes steps, with both requests going through one `send`. It
 * reads the answer leniently, reports the cohorts to the callback and reduces the steps to those
 * that this run can do. Each answer carries the whole state, so a completion needs no load after
 * it. Failures are sorted into offline and server, which is all that callers have to tell apart.
 */
import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import { dropUnreadablePart, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { isAbortError } from "@/renderer/platform/async/abort";

const ONBOARDING_STEPS = [
  "phone",
  "connections",
  "email_connectors",
  "passkey",
  "name",
  "avatar",
  "connectors",
  "assistant_import",
  "notifications",
] as const;
export type OnboardingStep = (typeof ONBOARDING_STEPS)[number];

export type OnboardingState = Readonly<{
  /** Those that are pending and that this run can do, in the service's order. */
  steps: readonly OnboardingStep[];
  emailSkipAllowed: boolean;
  passkeySetupRequired: boolean;
  skipButtons: Readonly<Record<string, boolean>>;
}>;

/** Both fail with `OnboardingRequestError`. */
export type OnboardingApi = Readonly<{
  load(signal: AbortSignal): Promise<OnboardingState>;
  complete(step: OnboardingStep, signal: AbortSignal): Promise<OnboardingState>;
}>;

export type OnboardingFailure = Readonly<{ kind: "offline" } | { kind: "server"; code?: string }>;

export class OnboardingRequestError extends Error {
  override readonly name = "OnboardingRequestError";

  constructor(
    readonly failure: OnboardingFailure,
    options?: ErrorOptions,
  ) {
    super(`Onboarding request failed: ${failure.kind}`, options);
  }
}

type Cohorts = Readonly<Record<string, string | string[]>>;

type Needs = Readonly<{
  api: ApiClient;
  /**
   * Also decides whether skipping the e-mail can be allowed, whatever the service answers.
   */
  hasPasskeys: boolean;
  canSetUpConnectors: boolean;
  onCohorts(cohorts: Cohorts): void;
}>;

const stateSchema = z.object({
  steps: skipUnreadableEntries("onboarding.steps", z.object({ key: z.string() })),
  email_skip_allowed: z.nullish(z.boolean()),
  passkey_setup_required: z.nullish(z.boolean()),
  skip_buttons: z.nullish(z.record(z.string(), z.unknown())),
  cohorts: dropUnreadablePart(
    "onboarding.cohorts",
    z.record(z.string(), z.union([z.string(), z.array(z.string())])),
  ),
});

export function createOnboardingApi({
  api,
  hasPasskeys,
  canSetUpConnectors,
  onCohorts,
}: Needs): OnboardingApi {
  // Worked out once, since neither flag changes for the life of this API object.
  const possible = ONBOARDING_STEPS.filter(
    (step) => (step !== "passkey" || hasPasskeys) && (step !== "connectors" || canSetUpConnectors),
  );

  return {
    load: (signal) => send({ method: "GET", path: "api/v1/onboarding/state", signal }),
    complete: (step, signal) =>
      send({ method: "POST", path: "api/v1/onboarding/step", body: { completed: step }, signal }),
  };

  async function send(request: { method: "GET" | "POST"; path: string; body?: object; signal: AbortSignal }) {
    const state = await api.send({ ...request, response: stateSchema }).catch((cause: unknown) => {
      // An ended request passes through unwrapped, so that callers can tell it from a failed one.
      if (isAbortError(cause)) throw cause;
      const failure: OnboardingFailure = isOfflineError(cause)
        ? { kind: "offline" }
        : { kind: "server", code: errorCodeOf(cause) };
      throw new OnboardingRequestError(failure, { cause });
    });
    // Runs on each answer that could be read, completions included, with an empty object when
    // there are no cohorts.
    onCohorts(state.cohorts ?? {});
    // A value that isn't a boolean loses only its own entry, and the rest of the state stays
    // usable.
    const skipButtons = Object.entries(state.skip_buttons ?? {}).filter(
      (entry): entry is [string, boolean] => typeof entry[1] === "boolean",
    );
    // A key that isn't possible here adds nothing, and the others keep their order: without
    // passkeys, `name`, `passkey`, `avatar` become `name`, `avatar`. A flag that is absent or null
    // counts as false.
    return {
      steps: state.steps.flatMap(({ key }) => possible.find((step) => step === key) ?? []),
      emailSkipAllowed: hasPasskeys && state.email_skip_allowed === true,
      passkeySetupRequired: state.passkey_setup_required === true,
      skipButtons: Object.fromEntries(skipButtons),
    };
  }
}
