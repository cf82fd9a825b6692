import { type ClipboardEvent, type SyntheticEvent, useId, useRef } from "react";
import { AttachmentStrip } from "@/renderer/composer/attachments/attachment-strip";
import { transferredFiles } from "@/renderer/composer/attachments/transferred-files";
import { ComposerNoticeText } from "@/renderer/composer/frame/composer-notice-text";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { FileChooser } from "@/renderer/design/composites/fields/file-chooser";
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { DebugIcon, PhotosIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { BugReportFailureReason, BugReportResult } from "./bug-reports-api";
import styles from "./developer.module.css";
import { type BugReporter, isScreenshot, useBugReportDraft } from "./use-bug-report-draft";

type Props = Readonly<{
  reporter: BugReporter;
  /** The chat that the report is about. */
  threadId: string | undefined;
}>;

/** Sends the makers of the client what went wrong, with pictures of it. */
export function BugReportForm({ reporter, threadId }: Props) {
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  const titleId = useId();
  const chooser = useRef<HTMLInputElement>(null);
  const draft = useBugReportDraft(reporter, threadId);
  useHoldDialogUnsaved(!draft.isSending && (draft.text.trim() !== "" || draft.items.length > 0));

  function submit(event: SyntheticEvent) {
    event.preventDefault();
    if (draft.canSend) track("send_bug_report", send)();
  }

  async function send(): Promise<void> {
    const result = await draft.submit();
    if (result?.kind === "failed") tellUnseen({ message: FAILURES[result.reason], typed: draft.text });
  }

  function paste(event: ClipboardEvent) {
    const files = transferredFiles(event.clipboardData);
    if (!files.some(isScreenshot)) return;
    event.preventDefault();
    draft.attach(files);
  }

  return (
    <section aria-labelledby={titleId}>
      <SectionHeading id={titleId} className={styles.heading}>
        <DebugIcon size={16} />
        {rendererCopy["dev.bug_report.title"]}
      </SectionHeading>
      <form method="dialog" className={styles.form} onSubmit={submit}>
        <TextArea
          size="regular"
          rows={4}
          label={rendererCopy["dev.bug_report.placeholder"]}
          value={draft.text}
          disabled={draft.isSending}
          error={draft.isTooLong ? rendererCopy["dev.bug_report.too_long"] : undefined}
          invalid={draft.isTooLong}
          onValueChange={draft.setText}
          onPaste={paste}
        />
        {draft.items.length > 0 && (
          <AttachmentStrip items={draft.items} onRemove={draft.remove} onRetry={draft.retry} />
        )}
        <ValidationMessage>{draft.notice && <ComposerNoticeText notice={draft.notice} />}</ValidationMessage>
        <FileChooser ref={chooser} accept="image/*" onChoose={draft.attach} />
        <ButtonRow
          leading={
            <Button
              variant="secondary"
              leading={<PhotosIcon size={16} />}
              disabled={draft.isSending}
              onClick={track("add_screenshots", () => chooser.current?.click())}
            >
              {rendererCopy["dev.bug_report.add_screenshots"]}
            </Button>
          }
          primary={
            <Button
              type="submit"
              loading={draft.isSending}
              disabled={!draft.canSend}
              // A sent report leaves nothing to send, and the focus here.
              focusableWhenDisabled
            >
              {rendererCopy["dev.bug_report.send"]}
            </Button>
          }
        />
        {draft.outcome && <BugReportOutcome outcome={draft.outcome} />}
      </form>
    </section>
  );
}

const FAILURES: Readonly<Record<BugReportFailureReason, string>> = {
  "not-admin": rendererCopy["dev.bug_report.error.not_admin"],
  "not-configured": rendererCopy["dev.bug_report.error.not_configured"],
  unconfirmed: rendererCopy["dev.bug_report.error.unconfirmed"],
  "chat-unavailable": rendererCopy["dev.bug_report.error.chat_unavailable"],
  "endpoint-missing": rendererCopy["dev.bug_report.error.endpoint_missing"],
  failed: rendererCopy["dev.bug_report.error.failed"],
};

function BugReportOutcome({ outcome }: Readonly<{ outcome: BugReportResult }>) {
  if (outcome.kind === "failed") return <ValidationMessage>{FAILURES[outcome.reason]}</ValidationMessage>;
  const { ticket } = outcome;
  return (
    <Text role="status" className={styles.outcome}>
      <DoneMark size={16} />
      {ticket
        ? rendererCopy["dev.bug_report.created"]({ issue: ticket.issue })
        : rendererCopy["dev.bug_report.sent"]}
      {ticket && (
        <a href={ticket.url} target="_blank" rel="noopener noreferrer">
          {rendererCopy["dev.bug_report.open_ticket"]}
        </a>
      )}
    </Text>
  );
}
