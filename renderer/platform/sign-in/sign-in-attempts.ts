import type * as z from "zod/mini";
import { type ApiClient, type ApiRequest, apiPath } from "@/renderer/platform/api/api-client";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import type { IdentityProvider } from "@/renderer/platform/api/credentials";
import { isRefusal } from "@/renderer/platform/api/retries";
import { isAbortError } from "@/renderer/platform/async/abort";
import { AuthenticationError, classifyAuthFailure, failureWithoutAnswer, secondsToWait } from "./auth-errors";
import type { OAuthBrowser, OAuthReservation } from "./oauth-browser";
import type { PasskeyDevice, PasskeyScope } from "./passkey-device";
import type { PhoneNumber } from "./phone-number";
import type { PhoneSignals } from "./phone-signals";
import {
  attemptSchema,
  challengeSchema,
  customTokenSchema,
  isSignInMethod,
  methodsSchema,
  type SignInChallenge,
  type SignInMethod,
  textingSchema,
} from "./sign-in-wire";

/** The methods that are proved on a provider's page. */
type ProviderMethod = (typeof PROVIDER_METHODS)[number];
const PROVIDER_METHODS = ["google", "apple", "microsoft"] as const;

/** Everything here fails with `AuthenticationError`, or with an abort when the person backs out. */
export type SignInAttempts = Readonly<{
  /** Whether this run can use a passkey. */
  passkeys: boolean;
  methods(signal: AbortSignal): Promise<SignInMethod[]>;
  begin(signal: AbortSignal): Promise<SignInAttempt>;
  signInWith(method: ProviderMethod, signal: AbortSignal): Promise<void>;
}>;

/** A record at the service against which methods are proved until it is complete. */
export type SignInAttempt = Readonly<{
  methods: readonly string[];
  /** The answer to a proof was lost. If the service has taken it, it wants no other like it. */
  isUnclear(): boolean;
  prove(
    method: Proof,
    signal: AbortSignal,
    options?: Readonly<{ passkeys?: PasskeyScope }>,
  ): Promise<ProofResult>;
  /** The number that the person can text in place of a further proof. */
  text(signal: AbortSignal): Promise<Readonly<{ veskPhoneNumber?: PhoneNumber }>>;
  /** Signs in with the complete attempt. */
  session(signal: AbortSignal): Promise<Readonly<{ isNewUser: boolean }>>;
}>;

type Proof = Readonly<{ method: SignInMethod | ProviderMethod; subject?: string; bindingId?: string }>;

type ProofResult = Readonly<{ kind: "code"; code: CodeStep } | { kind: "verified"; state: AttemptState }>;

export type CodeStep = Readonly<{
  /** Where the code went. */
  hint: string | undefined;
  retryAfterSeconds: number;
  verify(code: string, signal: AbortSignal): Promise<AttemptState>;
}>;

export type AttemptState = Readonly<{
  complete: boolean;
  /** What may still be proved. */
  methods: readonly SignInMethod[];
  /** The account's own targets of those methods, such as each of its e-mail addresses. */
  bindings: readonly Readonly<{ id: string; method: SignInMethod; hint?: string }>[];
}>;

const COMPLETE: AttemptState = { complete: true, methods: [], bindings: [] };

export type TokenSignIn = Pick<IdentityProvider, "signInWithCustomToken">;

export type SignInOptions = Readonly<{
  platform: "desktop" | "web";
  browser: OAuthBrowser;
  passkeys?: PasskeyDevice;
  browserOrigin?: string;
  signals?: PhoneSignals;
}>;

export function createSignInAttempts(
  api: ApiClient,
  auth: TokenSignIn,
  options: SignInOptions,
): SignInAttempts {
  return {
    passkeys: options.passkeys !== undefined,
    async methods(signal) {
      const { methods } = await send(api, {
        method: "GET",
        path: "api/v1/auth/methods",
        response: methodsSchema,
        signal,
      });
      return methods.filter(isSignInMethod);
    },
    begin: (signal) => begin(options, signal),
    async signInWith(method, signal) {
      const reservation = options.browser.reserve();
      try {
        const attempt = await begin(
          { ...options, browser: { ...options.browser, reserve: () => reservation } },
          signal,
        );
        const result = await attempt.prove({ method }, signal);
        if (result.kind !== "verified" || !result.state.complete) throw unavailable();
        await attempt.session(signal);
      } finally {
        reservation.close();
      }
    },
  };

  async function begin(attemptOptions: SignInOptions, signal: AbortSignal): Promise<SignInAttempt> {
    const { verifier, challenge } = await options.browser.pkce();
    signal.throwIfAborted();
    const { attempt_id, methods } = await send(api, {
      method: "POST",
      path: "api/v1/auth/attempts",
      body: { code_challenge: challenge, intent: "continue", platform: options.platform },
      response: attemptSchema,
      signal,
    });
    return createSignInAttempt(api, auth, attemptOptions, attempt_id, verifier, methods);
  }
}

function createSignInAttempt(
  api: ApiClient,
  auth: TokenSignIn,
  { browser, passkeys, browserOrigin, signals }: SignInOptions,
  attemptId: string,
  verifier: string,
  methods: readonly string[],
): SignInAttempt {
  let exchanged: z.output<typeof customTokenSchema> | undefined;
  let isUnclear = false;

  return {
    methods,
    isUnclear: () => isUnclear,
    async prove({ method, subject, bindingId }, signal, { passkeys: scope = "any" } = {}) {
      // Before the first wait, while the person's click still allows a window.
      const reservation = PROVIDER_METHODS.some((each) => each === method) ? browser.reserve() : undefined;
      try {
        if (isUnclear && (await isComplete(signal))) return { kind: "verified", state: COMPLETE };
        const dispatchId = method === "phone" ? await signals?.dispatch(signal) : undefined;
        signal.throwIfAborted();
        const asked = {
          method,
          subject,
          binding_id: bindingId,
          browser_origin: reservation && browserOrigin,
          dispatch_id: dispatchId,
        };
        const challenge = await post("challenge", asked, challengeSchema, signal);
        return await answer(challenge, { reservation, scope }, signal);
      } catch (error) {
        throw error instanceof AuthenticationError || isAbort(error, signal) ? error : unavailable(error);
      } finally {
        reservation?.close();
      }
    },
    async text(signal) {
      const { vesk_phone_number } = await post("imessage", {}, textingSchema, signal);
      return { veskPhoneNumber: vesk_phone_number ?? undefined };
    },
    async session(signal) {
      const { firebase_custom_token, is_new_user } = await exchange(signal);
      signal.throwIfAborted();
      try {
        await auth.signInWithCustomToken(firebase_custom_token, signal);
      } catch (cause) {
        if (isAbort(cause, signal)) throw cause;
        throw new AuthenticationError(failureWithoutAnswer(cause), { cause });
      }
      return { isNewUser: is_new_user ?? false };
    },
  };

  async function answer(
    challenge: SignInChallenge,
    { reservation, scope }: Readonly<{ reservation: OAuthReservation | undefined; scope: PasskeyScope }>,
    signal: AbortSignal,
  ): Promise<ProofResult> {
    switch (challenge.kind) {
      case "code":
        return {
          kind: "code",
          code: {
            hint: challenge.hint,
            retryAfterSeconds: secondsToWait(challenge.retry_after_seconds),
            verify: (code, verifySignal) => verify(challenge, { code }, verifySignal),
          },
        };
      case "oauth":
      case "firebase": {
        if (!reservation || !challenge.url) throw unavailable();
        const code = await reservation.authorize(challenge.url, challenge.state, signal);
        return { kind: "verified", state: await verify(challenge, { code, state: challenge.state }, signal) };
      }
      case "passkey_get": {
        if (!passkeys) throw unavailable();
        const credential = await passkeys.assert(challenge.options, signal, scope);
        try {
          return { kind: "verified", state: await verify(challenge, { credential }, signal) };
        } catch (error) {
          const code = error instanceof AuthenticationError && errorCodeOf(error.cause);
          if (code === "passkey_not_recognized") passkeys.forget(credential.id);
          throw error;
        }
      }
    }
  }

  async function verify(
    { challenge_id }: SignInChallenge,
    response: object,
    signal: AbortSignal,
  ): Promise<AttemptState> {
    try {
      const state = await post("verify", { challenge_id, response }, attemptSchema, signal);
      isUnclear = false;
      return {
        complete: state.complete,
        methods: state.methods.filter(isSignInMethod),
        bindings: state.bindings.flatMap(({ id, method, hint }) =>
          isSignInMethod(method) ? [{ id, method, hint }] : [],
        ),
      };
    } catch (error) {
      isUnclear ||= !isRefused(error);
      const hasExpired = error instanceof AuthenticationError && error.failure.kind === "expired-code";
      // A proof counts once, and an earlier try may have been taken.
      if (hasExpired && (await isComplete(signal))) return COMPLETE;
      throw error;
    }
  }

  /** Only the session tells. */
  async function isComplete(signal: AbortSignal): Promise<boolean> {
    try {
      await exchange(signal);
      return true;
    } catch (error) {
      if (isRefused(error)) return false;
      throw error;
    }
  }

  /** The service hands the token out once, and signing in with it may have to be tried again. */
  async function exchange(signal: AbortSignal) {
    exchanged ??= await post("session", {}, customTokenSchema, signal);
    return exchanged;
  }

  function post<Output>(step: string, body: object, response: z.core.$ZodType<Output>, signal: AbortSignal) {
    const path = apiPath`api/v1/auth/attempts/${attemptId}/${step}`;
    return send(api, { method: "POST", path, body: { code_verifier: verifier, ...body }, response, signal });
  }
}

async function send<Output>(api: ApiClient, request: ApiRequest<Output>): Promise<Output> {
  try {
    return await api.send(request);
  } catch (cause) {
    throw request.signal?.aborted ? cause : new AuthenticationError(classifyAuthFailure(cause), { cause });
  }
}

function isRefused(error: unknown): boolean {
  return error instanceof AuthenticationError && isRefusal(error.cause);
}

function isAbort(error: unknown, signal: AbortSignal): boolean {
  return signal.aborted || isAbortError(error);
}

function unavailable(cause?: unknown): AuthenticationError {
  return new AuthenticationError({ kind: "unavailable" }, { cause });
}
