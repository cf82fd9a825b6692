/*
 * Leads through up to three dialogs: a confirmation that blocks the person, an offer to report
 * them, and the report itself. The caller holds the open state of the first, while `next` holds
 * that of the other two, so these are never open together. Between the steps `useQuestionEnd`
 * holds the next dialog back until the last question has dealt with the focus.
 */
import { useRef, useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ReportDialog } from "./report-dialog";
import { type ModerationSession, useModerationActions } from "./use-moderation-actions";

type Props = Readonly<{
  session: ModerationSession;
  person: Readonly<{ id: string; name: string }>;
  /** Of the first question. */
  open: boolean;
  onOpenChange(open: boolean): void;
}>;

/** Asks before it blocks somebody, and then offers to report them. */
export function BlockSuggestionDialog({ session, person, open, onOpenChange }: Props) {
  const { id: userId, name } = person;
  const { block } = useModerationActions(session);
  const track = useTrackAction();
  // Undefined while neither of the later steps is open.
  const [next, setNext] = useState<"suggestion" | "report">();
  const question = useQuestionEnd();

  async function confirm() {
    // Taken before the request, since the question may close while `block` is still running. Asked
    // for afterwards, the promise could miss that end and never resolve, and the suggestion
    // wouldn't come.
    const ended = question.ended();
    try {
      await block(userId);
    } catch {
      // The person has been told.
      return;
    }
    await ended;
    setNext("suggestion");
  }

  async function openReport() {
    // The suggestion has to close first, because its end is what the next line waits for. The
    // state change takes effect with a later render, so the promise is in place by then.
    setNext(undefined);
    await question.ended();
    setNext("report");
  }

  return (
    <>
      <ConfirmDialog
        open={open}
        onOpenChange={onOpenChange}
        title={rendererCopy["moderation.block.confirmation"]({ name })}
        description={rendererCopy["moderation.block.message"]({ name })}
        confirmLabel={rendererCopy["public_profile.block"]}
        onConfirm={track("block_confirm", confirm)}
        onCancel={track("block_cancel")}
        finalFocus={question.finalFocus}
      />
      <ConfirmDialog
        open={next === "suggestion"}
        onOpenChange={() => setNext(undefined)}
        title={rendererCopy["moderation.report_suggestion.title"]({ name })}
        description={rendererCopy["moderation.report_suggestion.message"]({ name })}
        confirmLabel={rendererCopy["public_profile.report"]}
        onConfirm={track("report_suggestion_confirm", openReport)}
        cancelLabel={rendererCopy["common.action.not_now"]}
        onCancel={track("report_suggestion_cancel")}
        finalFocus={question.finalFocus}
      />
      <ReportDialog
        session={session}
        subject={{ kind: "user", userId }}
        open={next === "report"}
        onOpenChange={() => setNext(undefined)}
      />
    </>
  );
}

/** A step that opens before the last has given the focus back couldn't know where to leave it. */
function useQuestionEnd() {
  const waiting = useRef<() => void>(undefined);
  return {
    ended: () =>
      new Promise<void>((resolve) => {
        // There is room for one waiting step; a later call replaces the resolver of an earlier
        // one.
        waiting.current = resolve;
      }),
    finalFocus() {
      // The frame lets this function return first, so the dialog has its answer about the focus
      // before the next step opens. After a cancel there may be nobody waiting, and resolving an
      // old promise again does nothing.
      requestAnimationFrame(() => waiting.current?.());
      return true;
    },
  };
}
