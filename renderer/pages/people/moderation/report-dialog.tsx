/*
 * Takes a person from a list of reasons to a sent report inside one dialog. The chosen reason
 * opens either a confirmation or the details form, and both feed the same mutation, so they share
 * its pending state and its error. A success closes the dialog if the flow is still mounted, and a
 * failure leaves it open for another try. `onReported` waits until the flow has unmounted, and the
 * outcome is kept in a ref for that moment.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { InlineError } from "@/renderer/pages/people/picker/picker-page";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import {
  createModerationApi,
  type ReportOutcome,
  type ReportReason,
  type ReportSubject,
} from "./moderation-api";
import { ReportDetailsForm } from "./report-details-form";
import { type ModerationSession, useModerationActions } from "./use-moderation-actions";

type FlowProps = Readonly<{
  session: ModerationSession;
  subject: ReportSubject;
  /** The dialog is gone by then. */
  onReported?(): void;
}>;
type Props = FlowProps & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

/** Leads from a reason to a filed report. */
export function ReportDialog({ open, onOpenChange, ...flow }: Props) {
  // A report on a user belongs to no thread, so its screen event goes out without properties.
  // Chats and messages both carry a `threadId`.
  const threadId = flow.subject.kind === "user" ? undefined : flow.subject.threadId;
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <AnalyticsScreen name="Report" properties={threadId ? { thread_id: threadId } : undefined}>
        <ReportFlow {...flow} onClose={() => onOpenChange(false)} />
      </AnalyticsScreen>
    </Dialog>
  );
}

function ReportFlow({ session, subject, onReported, onClose }: FlowProps & Readonly<{ onClose(): void }>) {
  const { report } = useModerationActions(session);
  const track = useTrackAction();
  const [reason, setReason] = useState<ReportReason>();
  // Undefined means the list of reasons. Going back clears only the step and leaves `reason` set,
  // so ConfirmDialog stays mounted with its text while its `open` turns false.
  const [step, setStep] = useState<"confirmation" | "details">();
  const backToReasons = () => setStep(undefined);

  // A ref, because it is read after the flow has unmounted, when state can no longer be updated.
  // It has to be set before `onClose` is called, since closing leads to that read.
  const outcome = useRef<ReportOutcome>(undefined);
  const tellUnseen = useUnseenFailure();
  const lifetime = useLifetimeController();
  const sending = useSingleMutation({
    run: ({ reason, text }: Readonly<{ reason: ReportReason; text: string }>) =>
      report(subject, reason, text),
    onSuccess(result) {
      outcome.current = result;
      // Whoever has left may have opened it again.
      if (isLifetimeAlive(lifetime)) onClose();
    },
    // The text tells the two ways apart. The confirmation sends "", so its failure is told with
    // the subject's title as `detail`, while a failed details form passes on what was typed, so
    // "He keeps calling" arrives as `typed`.
    onError: (error, { text }) =>
      tellUnseen({ ...(text ? { typed: text } : { detail: reportSubjectTitle(subject) }), error }),
  });
  // Leaving without a report keeps the ref undefined, and a report that ended as unavailable
  // stores another outcome. Neither calls `onReported`.
  useWhenGone(() => outcome.current === "reported" && onReported?.());
  // It stays so while the dialog fades out after a report.
  const isSending = sending.isPending || sending.isSuccess;
  const error = sending.isError ? rendererCopy["common.error.generic.desc"] : undefined;
  const note = noteOn(subject);
  // This takes `isPending` and not `isSending`, which stays true after a success and would keep
  // the dialog busy just when it has to close.
  useHoldDialogBusy(sending.isPending);

  // The reset comes first because one mutation serves every reason: without it, the error of an
  // earlier try would show beside the new choice. A reason with `requiresComment` leads to
  // "details", any other to "confirmation".
  function choose(chosen: ReportReason) {
    sending.reset();
    setReason(chosen);
    setStep(chosen.requiresComment ? "details" : "confirmation");
  }

  // One error has two places. In the details step the form shows it under its text, and the list
  // behind gets undefined, so that it doesn't appear twice.
  return (
    <>
      <DialogHeader title={reportSubjectTitle(subject)} />
      <DialogBody>
        <ReasonList
          session={session}
          sent={isSending ? reason : undefined}
          onChoose={track("report_reason", choose)}
        />
        <InlineError error={step === "details" ? undefined : error} />
      </DialogBody>
      {reason && (
        <ConfirmDialog
          open={step === "confirmation"}
          onOpenChange={backToReasons}
          title={rendererCopy["moderation.report.submit"]}
          description={[rendererCopy["moderation.report.confirmation"]({ reason: reason.text }), note]
            .filter(Boolean)
            .join(" ")}
          confirmLabel={rendererCopy["common.action.submit"]}
          destructive={false}
          onConfirm={track("report_submit_confirm", () => sending.mutate({ reason, text: "" }))}
        />
      )}
      {reason && step === "details" && (
        <NavPage label={rendererCopy["moderation.details.title"]} onBack={backToReasons}>
          <ReportDetailsForm
            unfinished={session.chat.unfinished}
            subjectId={idOf(subject)}
            reason={reason}
            note={note}
            error={error}
            isSending={isSending}
            onEdit={sending.reset}
            onSubmit={(text) => sending.mutate({ reason, text })}
          />
        </NavPage>
      )}
    </>
  );
}

/** What follows a dialog opens once that has given the focus back, so that it knows where to leave it. */
function useWhenGone(callback: () => void): void {
  // The stable function keeps the effect from running again, so its cleanup happens at unmount
  // only. With a new function on each render, the cleanup would call back while the dialog is
  // still there. The animation frame puts the call after the work of the unmount itself.
  const run = useStableCallback(callback);
  useEffect(() => () => void requestAnimationFrame(run), [run]);
}

type ReasonListProps = Readonly<{
  session: ModerationSession;
  /** The one that is being sent. */
  sent: ReportReason | undefined;
  onChoose(reason: ReportReason): void;
}>;

function ReasonList({ session, sent, onChoose }: ReasonListProps) {
  // Passing the signal on lets the query cancel its request when the result is no longer wanted.
  const { data, isError, isFetching, refetch } = useQuery({
    queryKey: peopleQueryKeys.reportReasons(),
    queryFn: ({ signal }) => clientFor(session.api, createModerationApi).reportReasons(signal),
  });
  // Data is looked at before the error, so a list that has loaded once stays usable when a later
  // fetch fails.
  if (data) {
    // While one reason is being sent, all rows are disabled but only the one with the same id
    // looks busy. With `sent` undefined, no id matches and all are free.
    return (
      <OptionGroup>
        {data.map((reason) => (
          <Row
            key={reason.id}
            title={reason.text}
            opens={reason.requiresComment}
            disabled={sent !== undefined}
            busy={reason.id === sent?.id}
            onClick={() => onChoose(reason)}
          />
        ))}
      </OptionGroup>
    );
  }
  // An error counts only once no fetch is running, so pressing retry brings the spinner back in
  // place of the notice.
  if (isError && !isFetching) {
    const retry = { label: rendererCopy["common.action.retry"], onClick: () => void refetch() };
    return <Notice action={retry}>{rendererCopy["common.error.generic.desc"]}</Notice>;
  }
  return (
    <CenterBox>
      <Spinner label={rendererCopy["moderation.report.loading"]} />
    </CenterBox>
  );
}

/**
 * The details form keeps its text under this id. A message goes by its own id and not its
 * thread's, so the text for a message and the text for its chat stay apart.
 */
function idOf(subject: ReportSubject): string {
  if (subject.kind === "user") return subject.userId;
  return subject.kind === "chat" ? subject.threadId : subject.messageId;
}

function reportSubjectTitle(subject: ReportSubject): string {
  if (subject.kind === "user") return rendererCopy["moderation.report.subject.user"];
  if (subject.kind === "chat") return rendererCopy["moderation.report.subject.group_chat"];
  const { content } = subject;
  if (content.kind === "message") return rendererCopy["moderation.report.subject.message"];
  // Everything that is neither a text message nor a video is called an image: an attachment with
  // `isVideo` false ends there, and so does any other kind of content.
  const isVideo = content.kind === "attachment" && content.isVideo;
  return rendererCopy[isVideo ? "moderation.report.subject.video" : "moderation.report.subject.image"];
}

/**
 * Undefined for users and chats. The confirmation filters it out before joining, so its
 * description doesn't end in a stray space.
 */
function noteOn({ kind }: ReportSubject): string | undefined {
  return kind === "message" ? rendererCopy["moderation.report.message_note"] : undefined;
}
