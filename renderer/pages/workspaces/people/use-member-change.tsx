import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { EndingShares } from "@/renderer/pages/workspaces/sharing/ending-shares";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { hasJoined } from "./has-joined";
import { type MemberChange, memberChangeDetail, memberChangeTitle } from "./member-change";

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
  const [proposed, setProposed] = useState<MemberChange>();
  // The answer may have come from elsewhere meanwhile, or the viewer's right to give it gone.
  if (proposed && !isStillOpen(proposed, workspace)) setProposed(undefined);
  const shown = useLastDefined(proposed);
  const { mutate, reset, isPending, isError } = useWorkspaceChange({
    async change({ member, role }: MemberChange) {
      const workspaces = clientFor(api, createWorkspacesApi);
      if (role) await workspaces.setRole(workspace.id, member.id, role);
      else {
        if (member.status === "invited" && (await hasJoined(workspaces, workspace.id, member.id)))
          throw new Error("The invitation was accepted");
        await workspaces.removeMember(workspace.id, member.id);
      }
    },
    onSuccess: () => onChanged(),
    failure: rendererCopy["workspace.people.change_failed"],
  });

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
