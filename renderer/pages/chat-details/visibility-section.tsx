/*
 * Shows who can see a chat and lets those who may edit switch it between public and private. Going
 * public passes through a confirmation, while going private is saved at once; both end in the same
 * mutation. The toggle follows the thread it is given, so it moves only when the thread itself
 * changes.
 */
import { useMutation } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import { useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { ThreadVisibilityToggle } from "@/renderer/threads/thread-visibility-toggle";
import { FailureLine } from "./failure-line";
import styles from "./thread-details.module.css";
import { useLateFailure } from "./use-late-failure";
import { whoCanSee } from "./who-can-see";

type Props = Readonly<{ thread: Thread; workspaceId: string; canEdit: boolean }>;

/** Whether everybody in its workspace can find the chat. It shows what the service says, not what was asked for. */
export function VisibilitySection({ thread, workspaceId, canEdit }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const { workspaces, queryClient } = session;
  const tellLate = useLateFailure();
  const [isAsking, setAsking] = useState(false);
  // An absent flag counts as not public.
  const isPublic = thread.isWorkspaceVisible === true;
  const save = useMutation({
    mutationFn: async (visible: boolean) => {
      // A failure is thrown on by `tellLate`, which skips the step below and sets `save.isError`,
      // and that opens the failure line under the row.
      await tellLate(workspaces.moveThread(thread.id, workspaceId, visible));
      // Not awaited, so the toggle is enabled again once the move is saved, without waiting for
      // the workspace list.
      void queryClient.invalidateQueries({ queryKey: workspaceQueryKeys.list() });
    },
  });
  // Switching to public only opens the dialog, and nothing is sent until it is confirmed.
  // Dismissing it needs no undoing, since the toggle hasn't moved.
  return (
    <div className={styles.changeable}>
      <OptionGroup>
        <Row
          title={rendererCopy["thread_settings.visibility.title"]}
          detail={whoCanSee(thread)}
          action={
            <ThreadVisibilityToggle
              isPublic={isPublic}
              disabled={!canEdit || save.isPending}
              onChange={(wantsPublic) => (wantsPublic ? setAsking(true) : save.mutate(false))}
            />
          }
        />
      </OptionGroup>
      <FailureLine open={save.isError} gap={8} />
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={rendererCopy["thread_settings.visibility.confirm_title"]}
        description={rendererCopy["thread_settings.visibility.confirm_description"]}
        confirmLabel={rendererCopy["thread_settings.visibility.make_public"]}
        onConfirm={() => save.mutate(true)}
      />
    </div>
  );
}
