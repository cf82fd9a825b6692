import { useQuery } from "@tanstack/react-query";
import { getRouteApi, useRouteContext } from "@tanstack/react-router";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { WorkspaceInvitationPreview } from "@/renderer/platform/workspaces/workspace-joining";
import { refreshWorkspaceMembership } from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { InvitationCodeBlock } from "./invitation-code-block";
import { JoinStepScreen } from "./join-flow/join-screens";
import { useSentCode } from "./join-flow/use-sent-code";
import { WorkspaceJoinFlow } from "./join-flow/workspace-join-flow";
import { useLeaveLink, workspaceAddress } from "./use-leave-link";
import { WorkspaceLinkFrame, WorkspaceLinkLoading } from "./workspace-link-frame";

const route = getRouteApi("/_account/workspace/join/$token");

/** Where a link leads that invites one person into a workspace. */
export function WorkspaceInvitationPage() {
  const { token } = route.useParams();
  return (
    <WorkspaceLinkFrame>
      <WorkspaceInvitation key={token} token={token} />
    </WorkspaceLinkFrame>
  );
}

function WorkspaceInvitation({ token }: Readonly<{ token: string }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const { slackImport } = clientFor(session.api, createWorkspacesApi);
  const leave = useLeaveLink();
  const { data, error, isPending, isFetching, refetch } = useQuery({
    queryKey: workspaceQueryKeys.invitation(token),
    queryFn: ({ signal }) => slackImport.invitation(token, signal),
    // Whoever opens it again may have joined meanwhile.
    gcTime: 0,
  });
  // An invitation can end while the person looks at it.
  const hasEnded = hasStatus(error, 403, 404, 410);

  if (isPending || (hasEnded && isFetching)) return <WorkspaceLinkLoading />;
  if (data && !hasEnded) return <InvitationJoin token={token} invitation={data} readAgain={refetch} />;
  return (
    <JoinStepScreen
      screen="WorkspaceInvitation"
      step="unavailable"
      title={rendererCopy["workspace.invitation.unavailable"]}
      detail={rendererCopy["workspace.invitation.ask_admin"]}
      action={rendererCopy["common.action.retry"]}
      onAction={refetch}
      onCancel={() => leave()}
    />
  );
}

type JoinProps = Readonly<{
  token: string;
  invitation: WorkspaceInvitationPreview;
  readAgain(): Promise<unknown>;
}>;

function InvitationJoin({ token, invitation, readAgain }: JoinProps) {
  const { workspace_id: workspaceId, name, image_url, permissions_version, is_member } = invitation;
  const { session } = useRouteContext({ from: "/_account" });
  const { onboarding, slackImport } = clientFor(session.api, createWorkspacesApi);
  const leave = useLeaveLink();
  const code = useSentCode(() => slackImport.sendCode(token));
  // Without a work address, the code alone shows that the invitation is theirs.
  const needsCode = !invitation.email_onboarding && !invitation.can_accept;

  async function join() {
    try {
      const joined = await slackImport.accept(token, code.text, permissions_version);
      void refreshWorkspaceMembership(session.queryClient, session.chat.threads);
      const refreshed = session.onboarding.refresh();
      // The workspace's own page asks whether the onboarding is done, which joining may have changed.
      if (session.onboarding.getSnapshot().entry !== "application") await refreshed;
      await leave(workspaceAddress(joined.workspace_id, !is_member));
    } catch (error) {
      code.noteFailure(error);
      await readAgain();
      throw error;
    }
  }

  return (
    <WorkspaceJoinFlow
      client={onboarding}
      target={{ workspaceId, invitationToken: token }}
      name={name}
      imageUrl={image_url ?? undefined}
      baseDefaults={invitation.base_defaults}
      action={rendererCopy[is_member ? "workspace.invitation.join_channels" : "workspace.invitation.accept"]}
      emailRequired={invitation.email_onboarding}
      joinDisabled={needsCode && (code.isSending || !code.isComplete)}
      reviewDetail={needsCode && <InvitationCodeBlock hint={invitation.email_hint} code={code} />}
      onJoin={join}
      onCancel={() => leave()}
    />
  );
}
