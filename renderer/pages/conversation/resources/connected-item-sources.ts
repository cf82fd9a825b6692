import { queryOptions } from "@tanstack/react-query";
import type { ConnectedItemSource } from "@/renderer/composer/attachments/use-connected-sources";
import type { ConnectorSession } from "@/renderer/connectors/connector-services";
import { listConnectedProviders } from "@/renderer/connectors/list-connected-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { untilAborted } from "@/renderer/platform/async/abort";
import { ALWAYS_STALE } from "@/renderer/platform/query/query-client";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";
import type { ConnectedPage } from "./connected-pages";
import { GOOGLE_FILE_KINDS } from "./resource-request";
import { threadResources } from "./thread-resources";

type Needs = Readonly<{
  session: ConnectorSession;
  threadId: string;
  /** Of the chat. */
  workspaceId: string | undefined;
  inventoryThreadId: string | undefined;
  open(page: ConnectedPage): void;
}>;

const PROVIDERS = ["notion", ...GOOGLE_FILE_KINDS] as const;
type ItemProvider = (typeof PROVIDERS)[number];

/**
 * What the add menu offers: a picker for each service with a connected account. What is known shows at once, and is
 * brought up to date for the next opening: rows that came late would push away what the person is about to press.
 */
export async function listConnectedItemSources(
  { session, threadId, workspaceId = "", inventoryThreadId, open }: Needs,
  signal: AbortSignal,
): Promise<readonly ConnectedItemSource[]> {
  const { queryClient } = session;
  const { accountsQuery } = threadResources(session, threadId, inventoryThreadId);
  const queryKey = connectorQueryKeys.itemSources(workspaceId, inventoryThreadId);
  const query = queryOptions({
    queryKey,
    queryFn: (reading) =>
      listConnectedProviders(
        PROVIDERS,
        (provider) => queryClient.fetchQuery(accountsQuery(provider)),
        reading.signal,
        queryClient.getQueryData<readonly ItemProvider[]>(queryKey),
      ),
    gcTime: Number.POSITIVE_INFINITY,
  });
  // Whoever has just connected an account waits for it instead.
  const listing = queryClient.fetchQuery({ ...query, staleTime: Number.POSITIVE_INFINITY });
  void queryClient.prefetchQuery({ ...query, staleTime: ALWAYS_STALE });
  const providers = await untilAborted(listing, signal);
  return providers.map((provider) => ({
    id: provider,
    title: providerTitle(provider),
    brand: provider,
    open: () => open(provider === "notion" ? { kind: provider } : { kind: "google", files: provider }),
  }));
}
