import type { QueryClient } from "@tanstack/react-query";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { authQueryKeys, connectorQueryKeys, peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import type { ConnectOutcome, ProviderConnect } from "./connect-attempts";
import type { ConnectorAccount } from "./connector-account";
import type { ConnectorProvider } from "./connector-providers";
import { type ConnectorSession, connectorServices } from "./connector-services";
import { disconnectAccount } from "./provider-accounts-api";

/** Connects an account, and shows it in the provider's lists. */
export async function connectProvider(
  session: ConnectorSession,
  request: ProviderConnect,
): Promise<ConnectOutcome> {
  const outcome = await connectorServices(session).attempts.connect(request);
  if (outcome.kind === "connected")
    await addCachedConnectorAccount(session.queryClient, request.provider, outcome.account);
  return outcome;
}

/** The same for where nobody needs telling that it was called off, or that another connect has taken its place. */
export async function connectUnlessReplaced(
  session: ConnectorSession,
  request: ProviderConnect,
): Promise<ConnectOutcome> {
  try {
    return await connectProvider(session, request);
  } catch (error) {
    if (error instanceof ConnectionFailedError && error.failure === "session-ended")
      return { kind: "cancelled" };
    throw error;
  }
}

/** `provider` may be one that only the service knows. */
export async function disconnectProvider(
  { api, queryClient }: Pick<ConnectorSession, "api" | "queryClient">,
  { provider, handle }: Readonly<{ provider: string; handle: string }>,
): Promise<void> {
  await disconnectAccount(api, provider, handle);
  await removeCachedConnectorAccount(queryClient, provider, handle);
}

/** The lists of single threads are read again: whether the account belongs there is for the service to say. */
async function addCachedConnectorAccount(
  queryClient: QueryClient,
  provider: ConnectorProvider,
  account: ConnectorAccount,
): Promise<void> {
  queryClient.setQueryData<readonly ConnectorAccount[]>(connectorQueryKeys.accounts(provider), (accounts) =>
    accounts?.some(({ handle }) => handle === account.handle)
      ? accounts.map((each) => (each.handle === account.handle ? account : each))
      : accounts && [...accounts, account],
  );
  await refreshAccounts(queryClient, provider);
}

async function removeCachedConnectorAccount(
  queryClient: QueryClient,
  provider: string,
  removed: string,
): Promise<void> {
  queryClient.setQueriesData<readonly ConnectorAccount[]>(
    { queryKey: connectorQueryKeys.accounts(provider) },
    (accounts) => accounts?.filter(({ handle }) => handle !== removed),
  );
  await refreshAccounts(queryClient, provider);
}

/** For when an account has come or gone. */
export async function readAccountsAgain(queryClient: QueryClient, provider: string): Promise<void> {
  await Promise.all([
    invalidateAndRefetch(queryClient, { queryKey: connectorQueryKeys.accounts(provider) }),
    // After the accounts, from which they are made.
    invalidateAndRefetch(queryClient, { queryKey: connectorQueryKeys.itemSources() }),
  ]);
}

/** Mail accounts also say whose people the client knows and with which address a person can sign in. */
async function refreshAccounts(queryClient: QueryClient, provider: string): Promise<void> {
  const isMail = provider === "gmail" || provider === "mail";
  await Promise.all([
    readAccountsAgain(queryClient, provider),
    invalidateAndRefetch(queryClient, { queryKey: peopleQueryKeys.emailViews() }),
    isMail && invalidateAndRefetch(queryClient, { queryKey: authQueryKeys.primaryEmail() }),
  ]);
}
