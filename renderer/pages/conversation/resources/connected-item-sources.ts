import type { ConnectedItemSource } from "@/renderer/composer/attachments/use-connected-sources";
import type { ConnectorSession } from "@/renderer/connectors/connector-services";
import { listConnectedProviders } from "@/renderer/connectors/list-connected-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { untilAborted } from "@/renderer/platform/async/abort";
import type { ConnectedPage } from "./connected-pages";
import { GOOGLE_FILE_KINDS } from "./resource-request";
import { threadResources } from "./thread-resources";

type Needs = Readonly<{
  session: ConnectorSession;
  threadId: string;
  inventoryThreadId: string | undefined;
  open(page: ConnectedPage): void;
}>;

/** What the add menu offers: a picker for each service with a connected account. */
export async function listConnectedItemSources(
  { session, threadId, inventoryThreadId, open }: Needs,
  signal: AbortSignal,
): Promise<readonly ConnectedItemSource[]> {
  const { accountsQuery } = threadResources(session, threadId, inventoryThreadId);
  const providers = await listConnectedProviders(
    ["notion", ...GOOGLE_FILE_KINDS] as const,
    (provider) => {
      // What is known shows at once, and is brought up to date for the next opening.
      const accounts = session.queryClient.ensureQueryData({
        ...accountsQuery(provider),
        revalidateIfStale: true,
      });
      return untilAborted(accounts, signal);
    },
    signal,
  );
  return providers.map((provider) => ({
    id: provider,
    title: providerTitle(provider),
    brand: provider,
    open: () => open(provider === "notion" ? { kind: provider } : { kind: "google", files: provider }),
  }));
}
