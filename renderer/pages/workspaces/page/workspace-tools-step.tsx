import { useQuery } from "@tanstack/react-query";
import { Navigate, useRouteContext } from "@tanstack/react-router";
import type { ReactNode } from "react";
import { useLeaveLink, workspaceAddress } from "@/renderer/pages/links/use-leave-link";
import { emailViewsQuery } from "@/renderer/platform/people/people-api";
import { WorkspacePageLoading, WorkspacePageUnavailable } from "./workspace-page-states";
import { WorkspaceToolsOnboarding } from "./workspace-tools-onboarding";

type Props = Readonly<{ workspaceId: string; renderConnections(threadId: string): ReactNode }>;

/** Only where the service divides the person's chats do tools belong to a workspace. */
export function WorkspaceToolsStep({ workspaceId, renderConnections }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const leave = useLeaveLink();
  const views = useQuery({ ...emailViewsQuery(session.people), refetchOnMount: "always" });

  // Joining may just have changed the answer. What is asked later must not take away what the person is doing.
  if (!views.isFetchedAfterMount) return <WorkspacePageLoading />;
  if (views.data?.enabled) {
    return (
      <WorkspaceToolsOnboarding
        workspaceId={workspaceId}
        threads={session.chat.threads}
        pendingWorkspaceTools={session.pendingWorkspaceTools}
        onOpenWorkspace={() => void leave(workspaceAddress(workspaceId, false))}
        renderConnections={renderConnections}
      />
    );
  }
  if (views.isSuccess) return <Navigate to="/" replace />;
  return <WorkspacePageUnavailable joined retrying={views.isFetching} retry={() => void views.refetch()} />;
}
