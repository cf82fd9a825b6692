import { type QueryClient, queryOptions, skipToken } from "@tanstack/react-query";
import { isTransientFailure } from "@/renderer/platform/api/api-errors";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { peopleQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { readOrNone } from "@/renderer/platform/query/read-or-none";
import { whileWatched } from "@/renderer/platform/query/while-watched";
import type { Workspace } from "./workspace";
import type { WorkspaceListApi } from "./workspace-list-api";

const MAX_RETRIES = 3;
const NO_WORKSPACES: readonly Workspace[] = [];

export function workspacesQuery(workspaces: Pick<WorkspaceListApi, "list">) {
  return queryOptions({
    queryKey: workspaceQueryKeys.list(),
    queryFn: (context) => readOrNone(workspaces.list, NO_WORKSPACES, context),
    retry: retryTransientFailure,
  });
}

export function retryTransientFailure(failures: number, error: Error): boolean {
  return failures < MAX_RETRIES && isTransientFailure(error);
}

const PUBLIC_CHATS_REFRESH_MS = 60_000;

/** Asks nothing without a workspace. */
export function publicChatsQuery(
  workspaces: Pick<WorkspaceListApi, "chats">,
  workspaceId: string | undefined,
) {
  return queryOptions({
    queryKey: workspaceQueryKeys.publicChats(workspaceId),
    queryFn: workspaceId ? ({ signal }) => workspaces.chats(workspaceId, signal) : skipToken,
    // No event tells of a chat that the person isn't in.
    refetchInterval: whileWatched(PUBLIC_CHATS_REFRESH_MS),
  });
}

/** Reads again which workspaces the person is in. */
export async function refreshWorkspaces(queryClient: QueryClient): Promise<void> {
  await Promise.all([
    invalidateAndRefetch(queryClient, { queryKey: workspaceQueryKeys.list() }),
    invalidateAndRefetch(queryClient, { queryKey: peopleQueryKeys.emailViews() }),
  ]);
}

/** A workspace comes and goes with its chats. Never fails: each of the reads keeps its own failure. */
export async function refreshWorkspaceMembership(
  queryClient: QueryClient,
  threads: Readonly<{ refresh(): Promise<unknown> }>,
): Promise<void> {
  await Promise.allSettled([refreshWorkspaces(queryClient), threads.refresh()]);
}
