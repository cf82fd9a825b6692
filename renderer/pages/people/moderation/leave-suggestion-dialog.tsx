/*
 * Shows the report dialog for a group and, once that says it has reported, a question whether to
 * leave. The caller holds the open state of the report, but the question has its own here, so it
 * can appear after the report has closed. This component must therefore stay mounted when `open`
 * turns false.
 */
import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ReportDialog } from "./report-dialog";
import type { ModerationSession } from "./use-moderation-actions";

type Props = Readonly<{
  session: ModerationSession;
  threadId: string;
  /** Of the report. */
  open: boolean;
  onOpenChange(open: boolean): void;
  /**
   * When false, a report ends without the question.
   */
  canLeave: boolean;
  /** Whoever leaves still finds the group in their workspace. */
  isPublic?: boolean;
  onLeave(): void;
}>;

/** Reports a group, and then offers to leave it. */
export function LeaveSuggestionDialog({ session, threadId, canLeave, isPublic, onLeave, ...report }: Props) {
  // What remains in `report` is `open` and `onOpenChange`, which concern the first dialog alone.
  const track = useTrackAction();
  // Set by the report whether or not the viewer can leave; `canLeave` is checked at rendering.
  const [isSuggested, setSuggested] = useState(false);
  return (
    <>
      <ReportDialog
        {...report}
        session={session}
        subject={{ kind: "chat", threadId }}
        onReported={() => setSuggested(true)}
      />
      <ConfirmDialog
        open={isSuggested && canLeave}
        onOpenChange={setSuggested}
        title={rendererCopy["moderation.leave_suggestion.title"]}
        description={
          rendererCopy[isPublic ? "members.public_message" : "moderation.leave_suggestion.message"]
        }
        confirmLabel={rendererCopy["members.leave.confirm_action"]}
        onConfirm={track("leave_suggestion_confirm", onLeave)}
        cancelLabel={rendererCopy["common.action.not_now"]}
        onCancel={track("leave_suggestion_cancel")}
      />
    </>
  );
}
