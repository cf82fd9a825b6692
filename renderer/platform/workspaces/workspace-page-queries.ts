// For the screens that look after workspaces or lead into one. A start needs none of these.
import { type QueryClient, queryOptions } from "@tanstack/react-query";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "./workspace";
import { retryTransientFailure } from "./workspace-queries";
import type { WorkspacesApi } from "./workspaces-api";

export function workspaceJoinPageQuery(workspaces: WorkspacesApi, token: string) {
  return queryOptions({
    queryKey: workspaceQueryKeys.joinPage(token),
    queryFn: ({ signal }) => workspaces.joinPage(token, signal),
    retry: retryTransientFailure,
  });
}

/** Null while the workspace has no import. */
export function slackImportQuery(workspaces: WorkspacesApi, workspaceId: string) {
  return queryOptions({
    queryKey: workspaceQueryKeys.slackImport(workspaceId),
    queryFn: ({ signal }) => workspaces.slackImport.read(workspaceId, signal),
  });
}

/** Shows what a change answered at once, then reads the list again. Without a record, it only reads. */
export async function updateCachedWorkspace(queryClient: QueryClient, record?: Workspace): Promise<void> {
  const queryKey = workspaceQueryKeys.list();
  if (record)
    queryClient.setQueryData<readonly Workspace[]>(queryKey, (list) =>
      list?.map((workspace) => (workspace.id === record.id ? record : workspace)),
    );
  await invalidateAndRefetch(queryClient, { queryKey });
}
