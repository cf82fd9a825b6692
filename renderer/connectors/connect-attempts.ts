/*
 * Runs one consent at a time at a provider's own page and turns its end into an outcome or a typed
 * failure. A connect first ends the attempt before it, starts the consent at the service, shows
 * the page through the reserved presenter, then trades the returned code for an account. The
 * attempt under way is the only state kept between calls, and its signal is joined with the
 * caller's, so either can stop the steps.
 */
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import { withSignals } from "@/renderer/platform/async/abort";
import {
  ConnectionFailedError,
  type ConnectionFailure,
} from "@/renderer/platform/host/connection-failed-error";
import { type CallbackTarget, parseConnectCallback } from "@/renderer/platform/sign-in/connect-callback";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { createPkcePair } from "@/renderer/platform/sign-in/pkce";
import type { ConnectorAccount } from "./connector-account";
import { type ConnectorProvider, connectableProviders } from "./connector-providers";
import type { ConnectorAccounts, ConsentAnswer } from "./provider-accounts-api";

/** Connects accounts at the providers' own pages, one at a time. */
export type ConnectAttempts = Readonly<{
  /** Those whose answer can come back to this client. */
  providers: readonly ConnectorProvider[];
  /** Ends the attempt before. Fails with `ConnectionFailedError` or the reason of its signal. */
  connect(request: ProviderConnect): Promise<ConnectOutcome>;
  /**
   * Aborts the attempt with a `session-ended` failure, by which callers tell being replaced from a
   * real failure. Does nothing when none is running.
   */
  cancel(): void;
}>;

export type ProviderConnect = Readonly<{
  provider: ConnectorProvider;
  /** Its assistant gets the account. */
  threadId: string;
  /** The assistant's own request for the account. */
  toolCallId?: string;
  /** Reserved in the person's click. The attempt closes it. */
  presenter: OAuthPresenter;
  signal: AbortSignal;
}>;

export type ConnectOutcome =
  | Readonly<{ kind: "connected"; account: ConnectorAccount }>
  /** The person declined, or closed the page. */
  | Readonly<{ kind: "cancelled" }>;

const CANCELLED: ConnectOutcome = { kind: "cancelled" };

export function createConnectAttempts(
  accounts: ConnectorAccounts,
  callbackTargets: readonly CallbackTarget[],
): ConnectAttempts {
  let running: Readonly<{ controller: AbortController; presenter: OAuthPresenter }> | undefined;

  return {
    providers: connectableProviders(callbackTargets),
    async connect(request) {
      // No await comes before the new attempt is stored, so two calls in a row can't both count as
      // running.
      cancel();
      const { presenter, signal } = request;
      const attempt = { controller: new AbortController(), presenter };
      running = attempt;
      try {
        return await withSignals([signal, attempt.controller.signal], (both) => consent(request, both));
      } finally {
        presenter.close();
        // A later connect may have stored its own attempt by now. Clearing that one would put it
        // out of reach of `cancel`.
        if (running === attempt) running = undefined;
      }
    },
    cancel,
  };

  function cancel(): void {
    running?.controller.abort(new ConnectionFailedError("session-ended"));
    running?.presenter.close();
    running = undefined;
  }

  async function consent(
    { provider, threadId, toolCallId, presenter }: ProviderConnect,
    signal: AbortSignal,
  ): Promise<ConnectOutcome> {
    const targets = callbackTargets.filter((target) => target.provider === provider);
    if (targets.length === 0) throw new ConnectionFailedError("could-not-start");
    // The verifier stays here until `complete`; the start call gets only the challenge.
    const { verifier, challenge } = await createPkcePair();
    const { connectUrl, state } = await accounts[provider]
      .start({ threadId, codeChallenge: challenge, toolCallId }, signal)
      .catch((error: unknown) => failConnect(error, "could-not-start", signal));

    const judge = (address: string) => parseConnectCallback(address, state, targets);
    const address = await presenter.present(connectUrl, {
      accept: (callback) => judge(callback).kind !== "foreign",
      signal,
    });
    // `cancel` closes the page too. Without this check, a null answer after an abort would pass
    // for the person's own cancelling.
    signal.throwIfAborted();
    if (address === null) return CANCELLED;
    const callback = judge(address);
    if (callback.kind === "cancelled") return CANCELLED;
    if (callback.kind !== "authorized") throw new ConnectionFailedError("invalid-callback");
    return complete(provider, { state, code: callback.code, codeVerifier: verifier }, signal);
  }

  async function complete(
    provider: ConnectorProvider,
    answer: ConsentAnswer,
    signal: AbortSignal,
  ): Promise<ConnectOutcome> {
    try {
      return { kind: "connected", account: await accounts[provider].complete(answer, signal) };
    } catch (error) {
      if (errorCodeOf(error) === "access_denied") return CANCELLED;
      // For `gmail`, the code `gmail_pending` gives `still-connecting`; other codes give
      // `unavailable`, unless the client is offline.
      const isPending = errorCodeOf(error) === `${provider}_pending`;
      return failConnect(error, isPending ? "still-connecting" : "unavailable", signal);
    }
  }
}

/**
 * The abort is looked at first, as it can itself make a request fail; its reason then goes out
 * unwrapped. Being offline outranks the failure that the caller names.
 */
function failConnect(cause: unknown, failure: ConnectionFailure, signal: AbortSignal): never {
  if (signal.aborted) throw signal.reason;
  throw new ConnectionFailedError(isOfflineError(cause) ? "network-unavailable" : failure, { cause });
}
