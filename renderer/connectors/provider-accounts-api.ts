/*
 * Lists, connects and disconnects a person's accounts at outside providers. Connecting takes two
 * calls: `start` sends a code challenge and gets the consent page's address with a `state`, then
 * `complete` trades that state, the returned code and the verifier for the account. Listing goes
 * through the scoped reader, which refuses an answer that isn't for the thread asked about. One
 * API is made per provider, and they differ only in the path.
 */
import * as z from "zod/mini";
import { secureUrlSchema } from "@/packages/desktop-contract/value-schemas";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { isTransientFailure, orGoneAlready } from "@/renderer/platform/api/api-errors";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { skipUnreadableEntries, someText, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { type ConnectorAccount, connectorAccountSchema } from "./connector-account";
import { CONNECTOR_PROVIDERS, type ConnectorProvider } from "./connector-providers";
import { scopedList } from "./scoped-list";

export type ConnectorAccounts = Readonly<Record<ConnectorProvider, ProviderAccountsApi>>;

export type ProviderAccountsApi = Readonly<{
  /** With a thread, those that its assistant may use. */
  list(signal: AbortSignal, threadId?: string): Promise<readonly ConnectorAccount[]>;
  start(request: ConnectRequest, signal: AbortSignal): Promise<StartedConnect>;
  complete(answer: ConsentAnswer, signal: AbortSignal): Promise<ConnectorAccount>;
}>;

type ConnectRequest = Readonly<{
  /** Its assistant gets the account. */
  threadId: string;
  codeChallenge: string;
  /** The assistant's own request for the account. */
  toolCallId?: string;
}>;

export type StartedConnect = Readonly<{ connectUrl: string; state: string }>;

/**
 * `codeVerifier` must be the secret from which the `codeChallenge` given to `start` was derived;
 * otherwise the exchange can't be matched to its beginning.
 */
export type ConsentAnswer = Readonly<{ state: string; code: string; codeVerifier: string }>;

export const startedConnectSchema = wireRecord({ connectUrl: secureUrlSchema, state: someText });

export function createConnectorAccounts(api: ApiClient): ConnectorAccounts {
  // Walks the full provider list, so a provider added there gets its API without a change here.
  const entries = CONNECTOR_PROVIDERS.map((provider) => [provider, createProviderAccountsApi(api, provider)]);
  return Object.fromEntries(entries);
}

export function createProviderAccountsApi(api: ApiClient, provider: ConnectorProvider): ProviderAccountsApi {
  const list = scopedList(
    api,
    `api/v1/${provider}/accounts`,
    z.object({ accounts: skipUnreadableEntries("connector.accounts", connectorAccountSchema) }),
  );
  return {
    list: async (signal, threadId) => (await list(signal, threadId)).accounts,
    start: ({ threadId, codeChallenge, toolCallId }, signal) =>
      api.send({
        method: "POST",
        path: `api/v1/${provider}/connect`,
        body: { thread_id: threadId, code_challenge: codeChallenge, tool_call_id: toolCallId },
        response: startedConnectSchema,
        signal,
      }),
    async complete({ state, code, codeVerifier }, signal) {
      // A function and not a promise, so that the retry below sends a fresh request.
      const complete = () =>
        api.send({
          method: "POST",
          path: `api/v1/${provider}/complete`,
          body: { state, code, code_verifier: codeVerifier },
          response: z.object({ account: connectorAccountSchema }),
          signal,
        });
      // The person has agreed already, and would have to do it all again.
      const { account } = await complete().catch((error: unknown) => {
        // Repeats once at most, and only after a transient failure. A refusal is thrown at once,
        // and so is anything after an abort. If the second try fails as well, its error is the one
        // that the caller gets.
        if (signal.aborted || !isTransientFailure(error)) throw error;
        return complete();
      });
      return account;
    },
  };
}

/** `connector` is a provider, or a connector that the service runs. */
export function disconnectAccount(api: ApiClient, connector: string, handle: string) {
  const path = apiPath`api/v1/${connector}/accounts/${handle}`;
  // An account that is gone already counts as disconnected, so a repeat after a lost answer
  // doesn't fail because the first request worked.
  return repeatUntilSettled(() => orGoneAlready(api.send({ method: "DELETE", path, ...NO_ANSWER })));
}
