import { useQuery } from "@tanstack/react-query";
import { getRouteApi, useRouteContext } from "@tanstack/react-router";
import { useEffect } from "react";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WorkspaceJoinPage } from "@/renderer/platform/workspaces/workspace-joining";
import { workspaceJoinPageQuery } from "@/renderer/platform/workspaces/workspace-page-queries";
import {
  refreshWorkspaceMembership,
  workspacesQuery,
} from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi, isWorkspaceMissing } from "@/renderer/platform/workspaces/workspaces-api";
import { JoinRequestSentScreen, JoinStepScreen } from "./join-flow/join-screens";
import { WorkspaceJoinFlow } from "./join-flow/workspace-join-flow";
import { expectTools, joinThroughLink } from "./join-through-link";
import { useDeclineWorkspace } from "./use-decline-workspace";
import { useLeaveLink, workspaceAddress } from "./use-leave-link";
import { WorkspaceLinkFrame, WorkspaceLinkLoading } from "./workspace-link-frame";

const route = getRouteApi("/_account/workspace/link/$token");

/** Where a link leads that a member of a workspace shares with many. */
export function WorkspaceJoinLinkPage() {
  const { token } = route.useParams();
  return (
    <WorkspaceLinkFrame>
      <WorkspaceJoinLink key={token} token={token} />
    </WorkspaceLinkFrame>
  );
}

function WorkspaceJoinLink({ token }: Readonly<{ token: string }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const leave = useLeaveLink();
  const goBack = () => leave();
  const workspaces = clientFor(session.api, createWorkspacesApi);
  // It isn't kept: whoever opens the link again may have been let in meanwhile.
  const reading = useQuery({ ...workspaceJoinPageQuery(workspaces, token), gcTime: 0 });
  // A link can end while the person looks at it.
  const isMissing = isWorkspaceMissing(reading.error);
  const page = isMissing ? undefined : reading.data;
  useFollowStanding(page);

  if (reading.isPending || (isMissing && reading.isFetching) || page?.status === "active") {
    return <WorkspaceLinkLoading />;
  }
  if (page?.status === "requested") {
    return <SentRequest workspaceId={page.workspaceId} onLetIn={reading.refetch} onDone={goBack} />;
  }
  if (page) return <JoinLinkFlow token={token} page={page} readAgain={reading.refetch} />;
  return (
    <JoinStepScreen
      screen="WorkspaceJoinLink"
      step={isMissing ? "unavailable" : "open_failed"}
      title={rendererCopy[isMissing ? "workspace.invitation.unavailable" : "workspace.link.open_failed"]}
      detail={isMissing ? rendererCopy["workspace.invitation.ask_admin"] : undefined}
      action={rendererCopy["common.action.retry"]}
      onAction={reading.refetch}
      onCancel={goBack}
    />
  );
}

/** Whoever is in goes to the workspace, and sets their tools up there if they came in by a link. */
function useFollowStanding(page: WorkspaceJoinPage | undefined): void {
  const { session } = useRouteContext({ from: "/_account" });
  const leave = useLeaveLink();
  const { status, workspaceId } = page ?? {};
  useEffect(() => {
    if (workspaceId === undefined) return;
    if (status === "requested") expectTools(session, workspaceId);
    if (status === "active") {
      void refreshWorkspaceMembership(session.queryClient, session.chat.threads);
      const needsTools = session.pendingWorkspaceTools.getSnapshot().includes(workspaceId);
      void leave(workspaceAddress(workspaceId, needsTools));
    }
  }, [session, leave, status, workspaceId]);
}

type SentRequestProps = Readonly<{ workspaceId: string; onLetIn(): unknown; onDone(): void }>;

/** An admin may say yes while the person still looks at it. */
function SentRequest({ workspaceId, onLetIn, onDone }: SentRequestProps) {
  const { session } = useRouteContext({ from: "/_account" });
  const { data } = useQuery(workspacesQuery(session.workspaces));
  const isLetIn = data?.some(({ id, status }) => id === workspaceId && status === "active");
  useEffect(() => {
    if (isLetIn) onLetIn();
  }, [isLetIn, onLetIn]);
  return <JoinRequestSentScreen onDone={onDone} />;
}

type FlowProps = Readonly<{ token: string; page: WorkspaceJoinPage; readAgain(): Promise<unknown> }>;

function JoinLinkFlow({ token, page, readAgain }: FlowProps) {
  const { session } = useRouteContext({ from: "/_account" });
  const workspaces = clientFor(session.api, createWorkspacesApi);
  const leave = useLeaveLink();
  const decline = useDeclineWorkspace(page.workspaceId);
  const isInvited = page.status === "invited";
  const isLetIn = isInvited || !page.requiresApproval;

  async function join(email?: string) {
    try {
      await joinThroughLink(session, token, page, email);
    } catch (error) {
      void readAgain();
      throw error;
    }
  }

  return (
    <WorkspaceJoinFlow
      client={workspaces.onboarding}
      target={{ workspaceId: page.workspaceId, linkToken: token }}
      name={page.name}
      imageUrl={page.imageUrl}
      baseDefaults={page.baseDefaults}
      action={rendererCopy[isLetIn ? "workspace.invitation.accept" : "workspace.link.ask_to_join"]}
      emailRequired={page.emailOnboarding}
      onJoin={join}
      onCancel={() => leave()}
      onDecline={isInvited ? decline : undefined}
    />
  );
}
