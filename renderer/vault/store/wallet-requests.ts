import type { ApiClient, ApiRequest } from "@/renderer/platform/api/api-client";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";

export type SendWallet = <Output>(
  request: ApiRequest<Output> & Readonly<{ signal: AbortSignal }>,
  /** May still stop it. */
  beforeLeaving?: () => void,
) => Promise<Output>;

/** Sends what is about the vault. Nothing of an answer gets into a failure. */
export function createWalletSender(api: ApiClient, credentials: Credentials): SendWallet {
  return async (request, beforeLeaving) => {
    const answer = await withToken(credentials, request.signal, (token) => {
      request.signal.throwIfAborted();
      beforeLeaving?.();
      return api.send({ ...request, token });
    }).catch((error: unknown) => {
      throw withoutAnswer(error);
    });
    request.signal.throwIfAborted();
    return answer;
  };
}

/** The cause of an unreadable answer quotes it, and it may be a password. */
function withoutAnswer(error: unknown): unknown {
  const isUnreadable = error instanceof ApiTransportError && error.failure === "invalid-response";
  return isUnreadable ? new ApiTransportError(error.failure) : error;
}

/** What fails before it is sent fails with neither of these. */
export function mayHaveHappened(error: unknown): boolean {
  if (error instanceof ApiTransportError) return !error.neverLeft;
  return error instanceof ApiStatusError && error.status >= 500;
}
