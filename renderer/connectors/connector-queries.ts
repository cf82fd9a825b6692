/*
 * Pairs each connector list's cache key with the call that fills it, so that whoever uses the same
 * options shares one cache entry. The thread goes into both key and call, which keeps one thread's
 * list from showing up as another's.
 */
import { queryOptions } from "@tanstack/react-query";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";
import type { ConnectorProvider } from "./connector-providers";
import type { ConnectorSetupsApi } from "./connector-setups-api";
import type { PhoneSourcesApi } from "./phone-sources-api";
import type { ConnectorAccounts } from "./provider-accounts-api";
import type { ServerConnectorsApi } from "./server-connectors-api";

// With a thread, each reads what that thread's assistant may use.

export function connectorAccountsQuery(
  accounts: ConnectorAccounts,
  provider: ConnectorProvider,
  threadId?: string,
) {
  return queryOptions({
    queryKey: connectorQueryKeys.accounts(provider, threadId),
    queryFn: ({ signal }) => accounts[provider].list(signal, threadId),
  });
}

export function connectorServersQuery(server: ServerConnectorsApi, threadId?: string) {
  return queryOptions({
    queryKey: connectorQueryKeys.servers(threadId),
    // The query's own signal is handed on, so cancelling the query can stop the request.
    queryFn: ({ signal }) => server.list(signal, threadId),
    staleTime: 0,
  });
}

/**
 * With a `staleTime` of 0 a cached list is stale at once: a newly mounted reader can show it, but
 * by default reads again.
 */
export function connectorSetupsQuery(setups: ConnectorSetupsApi, threadId?: string) {
  return queryOptions({
    queryKey: connectorQueryKeys.setups(threadId),
    queryFn: ({ signal }) => setups.list(signal, threadId),
    staleTime: 0,
  });
}

export function phoneSourcesQuery(phoneSources: PhoneSourcesApi) {
  return queryOptions({
    queryKey: connectorQueryKeys.phoneSources(),
    queryFn: ({ signal }) => phoneSources.connected(signal),
  });
}
