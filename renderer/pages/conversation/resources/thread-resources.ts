import { queryOptions, skipToken } from "@tanstack/react-query";
import type { ConnectedResourceRef } from "@/renderer/connectors/connected-resource";
import type { ConnectionResourcesApi } from "@/renderer/connectors/connection-resources-api";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { type ConnectorSession, connectorServices } from "@/renderer/connectors/connector-services";
import type { DriveFilesApi } from "@/renderer/connectors/drive-files-api";
import type { NotionPagesApi } from "@/renderer/connectors/notion-pages-api";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";

/** The documents of outside accounts, as one chat reaches them. */
export type ThreadResources = Readonly<{
  accountsQuery(provider: ConnectorProvider): ReturnType<typeof connectorAccountsQuery>;
  /** Reads nothing until there is a `resource`. */
  documentQuery(resource: ConnectedResourceRef | undefined): ReturnType<typeof documentQuery>;
  files: DriveFilesApi;
  pages: NotionPagesApi;
}>;

/** With `inventoryThreadId`, only accounts that its assistant may use. */
export function threadResources(
  session: ConnectorSession,
  threadId: string,
  inventoryThreadId?: string,
): ThreadResources {
  const { accounts, driveFiles, notionPages, resources } = connectorServices(session);
  return {
    accountsQuery: (provider) => connectorAccountsQuery(accounts, provider, inventoryThreadId),
    documentQuery: (resource) => documentQuery(resources, threadId, resource),
    files: driveFiles,
    pages: notionPages,
  };
}

/** Read anew at each opening, since others write in it. */
function documentQuery(
  resources: ConnectionResourcesApi,
  threadId: string,
  resource: ConnectedResourceRef | undefined,
) {
  return queryOptions({
    queryKey: connectorQueryKeys.resource(threadId, resource),
    queryFn: resource ? ({ signal }) => resources.read(threadId, resource, signal) : skipToken,
    staleTime: 0,
    gcTime: 0,
    refetchOnReconnect: false,
  });
}
