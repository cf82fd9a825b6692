import { useQueryClient } from "@tanstack/react-query";
import { useSyncExternalStore } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import type { Person } from "@/renderer/platform/people/person";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

type TitleOf = (thread: Thread, members: readonly Person[], viewerId: string) => string;

/**
 * Names chats where those of all workspaces stand together: the assistant has one in each. Only reads the workspaces
 * that the window has asked for.
 */
export function useTitleAmongWorkspaces(): TitleOf {
  const queryClient = useQueryClient();
  const workspaces = useSyncExternalStore(
    (onChange) => queryClient.getQueryCache().subscribe(onChange),
    () => queryClient.getQueryData<readonly Workspace[]>(workspaceQueryKeys.list()),
  );
  return (thread, members, viewerId) => {
    const title = threadDisplayTitle(thread, members, viewerId);
    if (thread.kind !== "main_agent") return title;
    const workspace = workspaces?.find(({ id }) => id === thread.workspaceId);
    return workspace ? `${title} · ${workspace.name}` : title;
  };
}
