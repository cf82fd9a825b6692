/*
 * Decides where a link to a workspace leads, from the person's workspaces, the email views and the
 * `setup` search parameter. `WorkspacePage` supplies the frame and keys the entry by workspace id,
 * so another id starts with fresh state. `WorkspaceEntry` selects an active workspace in an effect
 * and goes to "/" on a later render, once the selection has arrived. An invitation is shown in
 * place, and its acceptance comes back through the same queries.
 */
import { useQuery } from "@tanstack/react-query";
import { getRouteApi, Navigate, useRouteContext } from "@tanstack/react-router";
import { type ReactNode, useEffect } from "react";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { OnboardingStage } from "@/renderer/pages/onboarding/frame/onboarding-stage";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useKeptWorkspace } from "@/renderer/pages/workspaces/use-kept-workspace";
import { emailViewsQuery } from "@/renderer/platform/people/people-api";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { WorkspaceInvitationAccept } from "./workspace-invitation-accept";
import { WorkspacePageLoading, WorkspacePageUnavailable } from "./workspace-page-states";
import { WorkspaceToolsStep } from "./workspace-tools-step";

const route = getRouteApi("/_account/_application/_workspace/workspace/$workspaceId");

type Props = Readonly<{
  /** What the person can connect to a chat. */
  renderConnections(threadId: string): ReactNode;
}>;

/** Where a link to one workspace leads: into it, or first to its invitation or to the person's tools. */
export function WorkspacePage(props: Props) {
  const { workspaceId } = route.useParams();
  // Each connector has a page of its own.
  const stack = useNavStackModel({ isColumn: true });
  return (
    <NavStack stack={stack}>
      <OnboardingStage>
        <WorkspaceEntry key={workspaceId} workspaceId={workspaceId} {...props} />
      </OnboardingStage>
    </NavStack>
  );
}

function WorkspaceEntry({ workspaceId, renderConnections }: Props & Readonly<{ workspaceId: string }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const { setup } = route.useSearch();
  const { selected, select } = useWorkspaceScope();
  // The person may have joined a moment ago.
  const list = useQuery({ ...workspacesQuery(session.workspaces), refetchOnMount: "always" });
  const views = useQuery({ ...emailViewsQuery(session.people), refetchOnMount: "always" });
  const workspace = useKeptWorkspace(
    workspaceId,
    list.data?.find(({ id }) => id === workspaceId),
  );
  const isActive = workspace?.status === "active";
  const isSelected = selected === workspaceId;

  // Selecting changes state outside this component, so it happens after the render. Once
  // `selected` matches, the effect does nothing more.
  useEffect(() => {
    if (isActive && !isSelected) select(workspaceId);
  }, [isActive, isSelected, select, workspaceId]);

  // This comes before the redirect below, which would otherwise take a member with a selected
  // workspace to "/" without the tools step.
  if (isActive && setup === "tools") return <WorkspaceToolsStep {...{ workspaceId, renderConnections }} />;
  // An answer cached before the mount may predate joining, so only one fetched since then counts.
  const isWithoutScopes = views.isFetchedAfterMount && views.isSuccess && !views.data.enabled;
  if (isActive && (isSelected || isWithoutScopes)) return <Navigate to="/" replace />;
  if (workspace?.status === "invited") {
    return <WorkspaceInvitationAccept session={session} workspace={workspace} />;
  }
  const isWaiting = !list.isFetchedAfterMount || !views.isFetchedAfterMount;
  // The second case is the gap before the selection arrives: the workspace is active and views are
  // enabled, but another workspace is still selected. The spinner stays until the effect's
  // `select` shows up in `selected`.
  if (isWaiting || (isActive && views.isSuccess)) return <WorkspacePageLoading />;
  // Reached once both queries have settled, with the workspace neither active nor invited, or
  // active while the views failed to load.
  return (
    <WorkspacePageUnavailable
      joined={isActive}
      retrying={list.isFetching || views.isFetching}
      retry={() => void Promise.all([list.refetch(), views.refetch()])}
    />
  );
}
