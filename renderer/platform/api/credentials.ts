import {
  type AuthBinding,
  type AuthSnapshot,
  type CredentialFailure,
  isSameBinding,
} from "@/packages/desktop-contract/shared-records";
import { abortError, NEVER_ABORTED, withSignals } from "@/renderer/platform/async/abort";
import type { Observable } from "@/renderer/platform/state/observable";
import type { ApiClient } from "./api-client";

/** Who is signed in on this run. Its operations fail with `CredentialError`. */
export type IdentityProvider = Observable<AuthSnapshot> &
  Readonly<{
    /** Restores the stored identity. Afterwards the snapshot is no longer `restoring`. */
    prepare(signal: AbortSignal): Promise<void>;
    getToken(binding: AuthBinding, signal: AbortSignal): Promise<string>;
    /** Only the main page may sign in and out; elsewhere both fail. */
    signInWithCustomToken(token: string, signal?: AbortSignal): Promise<void>;
    signOut(): Promise<void>;
    dispose(): void;
  }>;

/** Monitoring knows being offline by the exact message. */
export class CredentialError extends Error {
  override readonly name = "CredentialError";

  constructor(
    readonly failure: CredentialFailure,
    options?: ErrorOptions,
  ) {
    super(`Credential operation failed: ${failure}`, options);
  }
}

/** The tokens of one sign-in. */
export type Credentials = Readonly<{ getToken(signal: AbortSignal): Promise<string> }>;

/** A token that arrives after a sign-out, a change of account or the end of the session is never handed out. */
export function bindCredentials(
  auth: Pick<IdentityProvider, "getSnapshot" | "getToken">,
  binding: AuthBinding,
  sessionSignal: AbortSignal,
): Credentials {
  const requireBinding = (signal: AbortSignal) => {
    signal.throwIfAborted();
    const snapshot = auth.getSnapshot();
    if (snapshot.kind !== "authenticated" || !isSameBinding(snapshot.binding, binding)) {
      throw abortError("Authentication binding has ended");
    }
  };
  return {
    getToken: (callSignal) =>
      withSignals([sessionSignal, callSignal], async (signal) => {
        requireBinding(signal);
        const token = await auth.getToken(binding, signal);
        requireBinding(signal);
        return token;
      }),
  };
}

/** Asks for a token for every request that has none. Keeping and renewing them is the provider's business. */
export function createAuthenticatedClient(client: ApiClient, credentials: Credentials): ApiClient {
  return {
    baseUrl: client.baseUrl,
    async send(request) {
      const token = request.token ?? (await credentials.getToken(request.signal ?? NEVER_ABORTED));
      return client.send({ ...request, token });
    },
  };
}
