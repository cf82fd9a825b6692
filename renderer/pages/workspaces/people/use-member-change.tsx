import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { EndingShares } from "@/renderer/pages/workspaces/sharing/ending-shares";
import { endConnectorShares } from "@/renderer/pages/workspaces/sharing/update-workspace-connectors";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { orGoneAlready } from "@/renderer/platform/api/api-errors";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { type MemberChange, memberChangeDetail, memberChangeTitle } from "./member-change";
import { readMemberStatus } from "./member-status";

type Needs = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Workspace;
  onChanged(): unknown;
  finalFocus: ConfirmDialogProps["finalFocus"];
}>;

/** Asks before anything about a member changes. */
export function useMemberChange({ session, workspace, onChanged, finalFocus }: Needs) {
  const { api } = session;
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  const [proposed, setProposed] = useState<MemberChange>();
  // The answer may have come from elsewhere meanwhile, or the viewer's right to give it gone.
  if (proposed && !isStillOpen(proposed, workspace)) setProposed(undefined);
  const shown = useLastDefined(proposed);
  const { mutate, reset, isPending, isError } = useWorkspaceChange({
    async change({ member, role }: MemberChange) {
      const workspaces = clientFor(api, createWorkspacesApi);
      const { id, status } = member;
      if (role) return workspaces.setRole(workspace.id, id, role);
      if (status === "invited" && (await readMemberStatus(workspaces, workspace.id, id)) === "active") {
        // First, so that whoever reads of the failure sees them among the members.
        await onChanged();
        throw new Error("The invitation was accepted");
      }
      await orGoneAlready(workspaces.removeMember(workspace.id, id));
      await endShares(id);
    },
    onSuccess: () => onChanged(),
    failure: rendererCopy["workspace.people.change_failed"],
  });

  /** The service goes on sharing them. Removed the member is, whatever becomes of this. */
  async function endShares(memberId: string): Promise<void> {
    const isTheirs = ({ ownerId }: WorkspaceConnectorShare) => ownerId === memberId;
    if (!workspace.connectors.some(isTheirs)) return;
    const message = rendererCopy["workspace.settings.shared_accounts_failed"];
    await endConnectorShares(session, workspace.id, isTheirs).catch((error) =>
      tellUnseen({ message, error, hasNoPlace: true }),
    );
  }

  return {
    isChanging: isPending,
    hasFailed: isError,
    propose(change: MemberChange) {
      reset();
      setProposed(change);
    },
    question: shown && (
      <ConfirmDialog
        open={proposed !== undefined}
        onOpenChange={() => setProposed(undefined)}
        title={memberChangeTitle(shown)}
        description={
          <>
            {memberChangeDetail(shown)}
            {!shown.role && <EndingShares ownerId={shown.member.id} workspace={workspace} />}
          </>
        }
        confirmLabel={rendererCopy["workspace.people.confirm"]}
        destructive={!shown.role}
        finalFocus={finalFocus}
        onConfirm={track("confirm_workspace_member_change", () => mutate(shown))}
      />
    ),
  };
}

function isStillOpen({ member: { id, status }, role }: MemberChange, workspace: Workspace): boolean {
  const member = workspace.members.find((each) => each.id === id);
  if (!workspace.isAdmin || member?.status !== status || member.role === "owner") return false;
  return role === undefined || (role !== member.role && (role !== "owner" || workspace.role === "owner"));
}
