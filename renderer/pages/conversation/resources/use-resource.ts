import { useQueries, useQuery } from "@tanstack/react-query";
import type { ConnectedResourceRef, ResourceProvider } from "@/renderer/connectors/connected-resource";
import type { ConnectedResource } from "@/renderer/connectors/connection-resources-api";
import { needsReconnect } from "@/renderer/connectors/connector-account";
import { isProviderNotConfigured } from "@/renderer/connectors/connector-providers";
import type { ResourceRequest } from "./resource-request";
import type { ThreadResources } from "./thread-resources";

type Waiting = Readonly<{ kind: "loading" | "unconnected" } | { kind: "failed"; retry(): void }>;

/** Reads a document through the account that the request names, or through the first connected one that may have it. */
export function useResource(
  resources: ThreadResources,
  request: ResourceRequest,
): Waiting | Readonly<{ kind: "read"; document: ConnectedResource }> {
  const account = useReadingAccount(resources, request);
  const found = account.kind === "found" ? account.resource : undefined;
  const { data: document, isError, refetch } = useQuery(resources.documentQuery(found));
  if (account.kind !== "found") return account;
  if (document) return { kind: "read", document };
  return isError ? { kind: "failed", retry: () => void refetch() } : { kind: "loading" };
}

function useReadingAccount(
  resources: ThreadResources,
  { provider, account, resourceId }: ResourceRequest,
): Waiting | Readonly<{ kind: "found"; resource: ConnectedResourceRef }> {
  const providers = account ? [] : providersThatRead(provider);
  const lists = useQueries({ queries: providers.map(resources.accountsQuery) });
  if (account) return { kind: "found", resource: { provider, account, resourceId } };

  for (const [index, via] of providers.entries()) {
    const list = lists[index];
    if (!list || list.isPending) return { kind: "loading" };
    const connected = list.data?.find((each) => !needsReconnect(each));
    if (connected)
      return { kind: "found", resource: { provider: via, account: connected.handle, resourceId } };
    if (!list.data && !isProviderNotConfigured(list.error, via))
      return { kind: "failed", retry: () => void list.refetch() };
  }
  // What is remembered may be from before the person connected one.
  return { kind: lists.some(({ isFetching }) => isFetching) ? "loading" : "unconnected" };
}

/** Drive has the documents of Google's other services too. */
function providersThatRead(provider: ResourceProvider): readonly ResourceProvider[] {
  return provider === "docs" || provider === "sheets" ? [provider, "drive"] : [provider];
}
