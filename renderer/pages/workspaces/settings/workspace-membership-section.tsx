/*
 * Shows a person's membership and lets them leave the workspace or, as its owner, delete it. Both
 * go the same way: the row opens a question, and confirming it starts the mutation of
 * useLeaveWorkspace. The role chooses the wording and whether the row for handing over ownership
 * shows. When the mutation succeeds, the dialog is closed if it still shows this workspace, and
 * the workspace is taken out of the cached list.
 */
import { useState } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { EndingShares } from "@/renderer/pages/workspaces/sharing/ending-shares";
import { leaveWorkspace } from "@/renderer/pages/workspaces/sharing/leave-workspace";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { refreshWorkspaceMembership } from "@/renderer/platform/workspaces/workspace-queries";
import type { WorkspaceSectionProps } from "./workspace-section";

export type LeavingProps = Readonly<{
  /** Opens the people, among whom an owner finds the next one. */
  onPeople(): void;
  /** The workspace is no longer the person's. */
  onGone(): void;
  /**
   * Called after onGone, and only if the dialog still shows the workspace that was left. Its
   * result is awaited.
   */
  onLeaveWorkspace(): unknown;
  /**
   * Asked when the leave has succeeded, not when it starts, so it has to answer for that moment.
   */
  isShown(workspaceId: string): boolean;
}>;

type Props = Omit<WorkspaceSectionProps, "onChanged"> & LeavingProps;

/** The person's own place in the workspace. An owner can't leave it, but delete it. */
export function WorkspaceMembershipSection({ session, workspace, onPeople, ...leaving }: Props) {
  const { name, primaryEmail, role } = workspace;
  const isOwner = role === "owner";
  const track = useTrackAction();
  const { mutate, isPending, isError } = useLeaveWorkspace({ session, workspace, ...leaving });
  // Follows the present role, so the row changes as soon as the person becomes the owner or stops
  // being it.
  const copy = isOwner ? DELETING : LEAVING;
  // Holds the wording the person was asked with, not just whether the question is open. It is
  // compared with the present one by identity, which works because both are constants of the
  // module. If they differ, the question closes during the render, and the next pass finds nothing
  // asked, so this doesn't repeat.
  const [asked, setAsked] = useState<typeof DELETING | typeof LEAVING>();
  // Whoever becomes the owner meanwhile was never asked about deleting it.
  if (asked && asked !== copy) setAsked(undefined);
  // Closing clears `asked`, but the wording has to stay while the question fades out. The present
  // copy serves only until something has been asked.
  const { question, consequence, confirm } = useLastDefined(asked) ?? copy;

  // The accounts whose sharing ends are listed only for those who leave, not for an owner who
  // deletes.
  return (
    <Stack gap="xs">
      <OptionGroup title={rendererCopy["workspace.membership.title"]}>
        {primaryEmail && (
          <Row title={rendererCopy["workspace.onboarding.email.label"]} detail={<bdi>{primaryEmail}</bdi>} />
        )}
        {isOwner && (
          <Row
            opens
            multiline
            title={rendererCopy["workspace.people.transfer_leave"]}
            detail={rendererCopy["workspace.people.transfer_leave_detail"]}
            onClick={track("manage_workspace_ownership", () => onPeople())}
          />
        )}
        <Row
          tone="destructive"
          title={copy.title}
          detail={copy.detail}
          busy={isPending}
          aria-haspopup="dialog"
          onClick={track(copy.action, () => setAsked(copy))}
        />
      </OptionGroup>
      {isError && <ValidationMessage>{rendererCopy["workspace.membership.failed"]}</ValidationMessage>}
      <ConfirmDialog
        open={asked !== undefined}
        onOpenChange={() => setAsked(undefined)}
        title={question({ name })}
        description={
          <>
            {consequence}
            {!isOwner && <EndingShares ownerId={session.account.profileId} workspace={workspace} />}
          </>
        }
        confirmLabel={confirm}
        onConfirm={() => mutate()}
      />
    </Stack>
  );
}

/**
 * The `question` is a function that takes the workspace's name, while the other texts are used as
 * they are.
 */
const DELETING = {
  action: "delete_workspace",
  title: rendererCopy["workspace.delete.title"],
  detail: rendererCopy["workspace.delete.detail"],
  question: rendererCopy["workspace.delete.confirm_title"],
  consequence: rendererCopy["workspace.delete.description"],
  confirm: rendererCopy["common.action.delete"],
} as const;

/**
 * Needs the same keys as DELETING, since the section reads either of them through one variable.
 */
const LEAVING = {
  action: "leave_workspace",
  title: rendererCopy["workspace.leave.title"],
  detail: rendererCopy["workspace.leave.detail"],
  question: rendererCopy["workspace.leave.confirm_title"],
  consequence: rendererCopy["workspace.leave.description"],
  confirm: rendererCopy["members.leave.confirm_action"],
} as const;

/**
 * Runs the leave and then tidies up. The tidying goes on even if the section has been unmounted
 * meanwhile, so it relies on isShown rather than on state of its own.
 */
function useLeaveWorkspace(props: Omit<Props, "onPeople">) {
  const { session, workspace, onGone, onLeaveWorkspace, isShown } = props;
  const { queryClient, chat } = session;
  const queryKey = workspaceQueryKeys.list();
  // The key names the workspace, so a leave under way counts for that one and not for another
  // shown later.
  return useWorkspaceChange({
    mutationKey: workspaceQueryKeys.leaving(workspace.id),
    change: () => leaveWorkspace(session, workspace),
    async onSuccess() {
      // A read from before would bring the workspace back.
      await queryClient.cancelQueries({ queryKey });
      // Whoever has closed this meanwhile has something else open, and goes on there.
      const isStillHere = isShown(workspace.id);
      // This comes before the list changes: an open dialog whose workspace disappears would show
      // the notice about a missing membership. The answer of isShown is kept from before, since
      // closing turns it to false.
      if (isStillHere) onGone();
      // If no list has been cached, the updater returns undefined and the cache stays as it is.
      queryClient.setQueryData<readonly Workspace[]>(queryKey, (list) =>
        list?.filter(({ id }) => id !== workspace.id),
      );
      // Started here but awaited last, so that onLeaveWorkspace needn't wait for the refresh,
      // while the mutation still stays pending until both are done.
      const refreshed = refreshWorkspaceMembership(queryClient, chat.threads);
      if (isStillHere) await onLeaveWorkspace();
      await refreshed;
    },
    failure: rendererCopy["workspace.membership.failed"],
  });
}
