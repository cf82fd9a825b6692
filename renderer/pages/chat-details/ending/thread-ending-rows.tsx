/*
 * Offers to leave, report or archive a chat, and holds the dialogs for the first two. Archiving
 * starts with the click, whereas leaving starts from the confirmation or from within the report
 * dialog. The work itself and its state come in from `useThreadEnding`: while either one runs, the
 * rows for leaving and archiving are both disabled, and the one at work shows as busy.
 */
import { useRouteContext } from "@tanstack/react-router";
import { useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ArchiveIcon, LeaveIcon, ReportIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { LeaveSuggestionDialog } from "@/renderer/pages/people/moderation/leave-suggestion-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ThreadEnding } from "./use-thread-ending";

/**
 * Without `failed`, these rows show that something runs but not that it went wrong; that is left
 * to whoever calls the hook.
 */
type Props = Omit<ThreadEnding, "failed"> & Readonly<{ thread: Thread; canLeave: boolean }>;

/** The last rows of a chat's details: leave it, report it, put it away. */
export function ThreadEndingRows({ thread, canLeave, running, archive, leave }: Props) {
  const { id, kind, isWorkspaceVisible: isPublic } = thread;
  // Reporting depends on the kind alone, so an owner, who can't leave, still gets that row. The
  // dialog is told by `canLeave`.
  const isGroup = kind === "group";
  const { session } = useRouteContext({ from: "/_account" });
  const track = useTrackAction();
  // One value for both dialogs, so they can't be open at the same time.
  const [dialog, setDialog] = useState<"leave" | "report">();
  // Ignores the value that the dialogs pass, because they are opened by the rows alone and any
  // change they announce is taken as closing.
  const close = () => setDialog(undefined);
  return (
    <>
      {canLeave && (
        <Row
          leading={<LeaveIcon size={18} />}
          title={rendererCopy["thread_settings.leave_group"]}
          disabled={running !== undefined}
          busy={running === "leave"}
          aria-haspopup="dialog"
          onClick={track("leave_thread", () => setDialog("leave"))}
        />
      )}
      {isGroup && (
        <Row
          leading={<ReportIcon size={18} />}
          title={rendererCopy["moderation.report.action"]}
          aria-haspopup="dialog"
          onClick={track("report", () => setDialog("report"))}
        />
      )}
      <Row
        leading={<ArchiveIcon size={18} />}
        title={rendererCopy["threads.home.action.archive"]}
        disabled={running !== undefined}
        busy={running === "archive"}
        onClick={track("archive_thread", archive)}
      />
      <ConfirmDialog
        open={dialog === "leave"}
        onOpenChange={close}
        title={rendererCopy["members.leave.confirm_title"]}
        description={rendererCopy[isPublic ? "members.public_message" : "members.leave.confirm_message"]}
        confirmLabel={rendererCopy["members.leave.confirm_action"]}
        onConfirm={track("member_action_confirm", leave)}
      />
      {isGroup && (
        <LeaveSuggestionDialog
          session={session}
          threadId={id}
          open={dialog === "report"}
          onOpenChange={close}
          {...{ canLeave, isPublic }}
          onLeave={leave}
        />
      )}
    </>
  );
}
