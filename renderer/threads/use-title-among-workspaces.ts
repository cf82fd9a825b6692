import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { useSyncExternalStore } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import type { Person } from "@/renderer/platform/people/person";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

type TitleOf = (thread: Thread, members: readonly Person[] | undefined, viewerId: string) => string;

/** `titleAmongWorkspaces`, which changes as the workspaces do. */
export function useTitleAmongWorkspaces(): TitleOf {
  const queryClient = useQueryClient();
  const workspaces = useSyncExternalStore(
    (onChange) => queryClient.getQueryCache().subscribe(onChange),
    () => knownWorkspaces(queryClient),
  );
  return (thread, members, viewerId) => titleAmong(workspaces, thread, members, viewerId);
}

/**
 * Names a chat where those of all workspaces stand together: the assistant and a colleague have one in each. Only reads the
 * workspaces that the window has asked for.
 */
export function titleAmongWorkspaces(queryClient: QueryClient, ...chat: Parameters<TitleOf>): string {
  return titleAmong(knownWorkspaces(queryClient), ...chat);
}

/** Tells when the names of workspaces may have changed. Returns the end of it. */
export function watchWorkspaces(queryClient: QueryClient, listener: () => void): () => void {
  let known = knownWorkspaces(queryClient);
  return queryClient.getQueryCache().subscribe(() => {
    const latest = knownWorkspaces(queryClient);
    if (latest === known) return;
    known = latest;
    listener();
  });
}

const knownWorkspaces = (queryClient: QueryClient) =>
  queryClient.getQueryData<readonly Workspace[]>(workspaceQueryKeys.list());

function titleAmong(
  workspaces: readonly Workspace[] | undefined,
  ...[thread, members, viewerId]: Parameters<TitleOf>
): string {
  const title = threadDisplayTitle(thread, members, viewerId);
  const workspace = workspaces?.find(({ id }) => id === thread.workspaceId);
  return workspace ? `${title} · ${workspace.name}` : title;
}
