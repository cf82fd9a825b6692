import { useRouteContext } from "@tanstack/react-router";
import { clientFor } from "@/renderer/platform/api/client-for";
import { refreshWorkspaceMembership } from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { useLeaveLink } from "./use-leave-link";

/** Gives the function that says no to an invitation, and then leaves its page. */
export function useDeclineWorkspace(workspaceId: string, invitationId?: string) {
  const { session } = useRouteContext({ from: "/_account" });
  const leave = useLeaveLink();
  return async () => {
    await clientFor(session.api, createWorkspacesApi).respond(workspaceId, false, { invitationId });
    void refreshWorkspaceMembership(session.queryClient, session.chat.threads);
    await leave();
  };
}
