import {
  type AuthBinding,
  type AuthSnapshot,
  type CredentialFailure,
  isSameBinding,
} from "@/packages/desktop-contract/shared-records";
import { abortError, NEVER_ABORTED, withSignals } from "@/renderer/platform/async/abort";
import type { Observable } from "@/renderer/platform/state/observable";
import type { ApiClient } from "./api-client";
import { hasStatus } from "./api-errors";

/** Who is signed in on this run. Its operations fail with `CredentialError`. */
export type IdentityProvider = Observable<AuthSnapshot> &
  Readonly<{
    /** Restores the stored identity. Afterwards the snapshot is no longer `restoring`. */
    prepare(signal: AbortSignal): Promise<void>;
    /** Another one than `refused`, if it can get one. */
    getToken(binding: AuthBinding, signal: AbortSignal, refused?: string): Promise<string>;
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
export type Credentials = Readonly<{ getToken(signal: AbortSignal, refused?: string): Promise<string> }>;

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
    getToken: (callSignal, refused) =>
      withSignals([sessionSignal, callSignal], async (signal) => {
        requireBinding(signal);
        const token = await auth.getToken(binding, signal, refused);
        requireBinding(signal);
        return token;
      }),
  };
}

/** Runs a request, and once more where the service refuses its token: with another, if that one isn't new itself. */
export async function withToken<Answer>(
  { getToken }: Credentials,
  signal: AbortSignal,
  request: (token: string) => Promise<Answer>,
): Promise<Answer> {
  const token = await getToken(signal);
  try {
    return await request(token);
  } catch (error) {
    if (!hasStatus(error, 401)) throw error;
    return request(await getToken(signal, token));
  }
}

/** Gets a token for every request that has none. */
export function createAuthenticatedClient(client: ApiClient, credentials: Credentials): ApiClient {
  return {
    baseUrl: client.baseUrl,
    send: (request) =>
      request.token
        ? client.send(request)
        : withToken(credentials, request.signal ?? NEVER_ABORTED, (token) =>
            client.send({ ...request, token }),
          ),
  };
}
