/*
 * Shows the join flow for a workspace the person is invited to and sends their answer. Accepting
 * goes to the workspace's address first, then responds, then puts the returned workspace into the
 * query cache. Cancelling only leaves the link, while declining has a hook of its own.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { WorkspaceJoinFlow } from "@/renderer/pages/links/join-flow/workspace-join-flow";
import { useDeclineWorkspace } from "@/renderer/pages/links/use-decline-workspace";
import { useLeaveLink, workspaceAddress } from "@/renderer/pages/links/use-leave-link";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { peopleQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Props = Readonly<{
  session: Pick<AccountSession, "api" | "queryClient">;
  /** The person is invited to it. */
  workspace: Workspace;
}>;

export function WorkspaceInvitationAccept({ session, workspace }: Props) {
  const { api, queryClient } = session;
  const { id, name, imageUrl, baseDefaults, emailOnboarding, permissionsVersion, invitationId } = workspace;
  const workspaces = clientFor(api, createWorkspacesApi);
  const leave = useLeaveLink();
  const decline = useDeclineWorkspace(id, invitationId);

  async function accept(primaryEmail?: string): Promise<void> {
    // The page leads on by its address as soon as it hears, from anywhere, that the person is a member.
    await leave(workspaceAddress(id, true));
    try {
      // The version and the invitation come from the workspace as it was rendered, so the request
      // names what the person had before them when they accepted.
      const confirmed = { permissionsVersion, invitationId, primaryEmail };
      const joined = await workspaces.respond(id, true, confirmed);
      // Neither update is awaited, so `accept` resolves as soon as the service has answered.
      void updateCachedWorkspace(queryClient, joined);
      void invalidateAndRefetch(queryClient, { queryKey: peopleQueryKeys.emailViews() });
    } catch (error) {
      // After a failure the cached list may no longer be right, so it is read again. The error is
      // thrown on, so that the promise given to `onJoin` rejects.
      void invalidateAndRefetch(queryClient, { queryKey: workspaceQueryKeys.list() });
      throw error;
    }
  }

  return (
    <WorkspaceJoinFlow
      key={id}
      client={workspaces.onboarding}
      target={{ workspaceId: id }}
      emailRequired={emailOnboarding}
      {...{ name, imageUrl, baseDefaults }}
      action={rendererCopy["workspace.invitation.accept"]}
      onJoin={accept}
      onCancel={() => leave()}
      onDecline={decline}
    />
  );
}
