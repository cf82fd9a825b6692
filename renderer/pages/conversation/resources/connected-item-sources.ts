import type { ConnectedItemSource } from "@/renderer/composer/attachments/use-connected-sources";
import type { ConnectorSession } from "@/renderer/connectors/connector-services";
import { listConnectedProviders } from "@/renderer/connectors/list-connected-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { untilAborted } from "@/renderer/platform/async/abort";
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
 * What the add menu offers: a picker for each service with a connected account. What is known shows at once, or else what
 * the last such chat offered, and is brought up to date for the next opening: rows that came late would push away what
 * the person is about to press.
 */
export async function listConnectedItemSources(
  { session, threadId, workspaceId = "", inventoryThreadId, open }: Needs,
  signal: AbortSignal,
): Promise<readonly ConnectedItemSource[]> {
  const { queryClient } = session;
  const cache = queryClient.getQueryCache();
  const { accountsQuery } = threadResources(session, threadId, inventoryThreadId);
  const lastOffered = () =>
    cache
      .findAll({ queryKey: connectorQueryKeys.itemSources(workspaceId) })
      .filter(({ state }) => state.data !== undefined)
      .toSorted((one, other) => other.state.dataUpdatedAt - one.state.dataUpdatedAt)[0]?.state.data;
  const listing = queryClient.ensureQueryData({
    queryKey: connectorQueryKeys.itemSources(workspaceId, threadId),
    queryFn: (reading) =>
      listConnectedProviders(
        PROVIDERS,
        (provider) => queryClient.fetchQuery(accountsQuery(provider)),
        reading.signal,
      ),
    initialData: () => lastOffered() as readonly ItemProvider[] | undefined,
    initialDataUpdatedAt: 0,
    staleTime: 0,
    revalidateIfStale: true,
    gcTime: Number.POSITIVE_INFINITY,
  });
  const providers = await untilAborted(listing, signal);
  return providers.map((provider) => ({
    id: provider,
    title: providerTitle(provider),
    brand: provider,
    open: () => open(provider === "notion" ? { kind: provider } : { kind: "google", files: provider }),
  }));
}
