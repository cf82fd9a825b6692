/*
 * Draws the review of an app's e-mail from the phase that useAppEmailReview keeps. The hook holds
 * the state and answers the app, while the parts here turn the phase into a body and a footer and
 * pass presses back as send and close. Loading shows a spinner without a footer, review and
 * sending show the draft with Send and Cancel, and a failure shows its message with Close.
 */
import { EmailDraftView } from "@/renderer/cards/email/email-draft-view";
import { SendActionButton } from "@/renderer/cards/kit/send-action-button";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFooter, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./app-email-review-dialog.module.css";
import { type AppEmailReviewOptions, type EmailReviewPhase, useAppEmailReview } from "./use-app-email-review";

/** Shows the person an e-mail that an app wants to send. Nothing goes out but by their press on Send. */
export function AppEmailReviewDialog(props: AppEmailReviewOptions) {
  const { phase, isOpen, canSend, send, close } = useAppEmailReview(props);
  // A load that is under way or has failed has no e-mail, so the title is then the one for a new
  // message.
  const isReply = "email" in phase && phase.email?.isReply;
  // Only a change to closed matters, as opening is decided by isOpen. While sending, the dialog
  // can't be dismissed, and the hook's close does nothing then either.
  return (
    <Dialog
      size="compact"
      open={isOpen}
      onOpenChange={(open) => open || close()}
      dismissible={phase.kind !== "sending"}
    >
      <AnalyticsScreen name="EmailReview">
        <DialogHeader title={rendererCopy[isReply ? "gmail.review.reply" : "gmail.review.title"]} />
        <DialogBody>
          <AppEmailReviewBody phase={phase} />
        </DialogBody>
        {phase.kind !== "loading" && (
          <EmailReviewActions {...{ phase, canSend }} onSend={send} onClose={close} />
        )}
      </AnalyticsScreen>
    </Dialog>
  );
}

function AppEmailReviewBody({ phase }: Readonly<{ phase: EmailReviewPhase }>) {
  if (phase.kind === "loading") {
    return (
      <CenterBox>
        <Spinner label={rendererCopy["gmail.review.loading"]} />
      </CenterBox>
    );
  }
  // Only a failed load gets here without an e-mail, and its message stands in the footer. After a
  // failed send the draft stays in view.
  if (!phase.email) return null;
  return (
    <>
      <EmailDraftView draft={phase.email} />
      <p className={styles.note}>
        {rendererCopy[phase.email.isReply ? "gmail.review.footer_reply" : "gmail.review.footer_send"]}
      </p>
    </>
  );
}

type ActionProps = Readonly<{
  phase: EmailReviewPhase;
  /**
   * False until the e-mail has been in view for a moment.
   */
  canSend: boolean;
  onSend(): void;
  onClose(): void;
}>;

/**
 * The type allows "loading", but the dialog leaves the footer out in that phase.
 */
function EmailReviewActions({ phase, canSend, onSend, onClose }: ActionProps) {
  // There is no second try here: the app has had its one answer by now, so closing is all that is
  // left.
  if (phase.kind === "failed") {
    return (
      <DialogFooter alert={<ValidationMessage>{phase.message}</ValidationMessage>}>
        <Button variant="secondary" size="small" onClick={onClose}>
          {rendererCopy["gmail.review.close"]}
        </Button>
      </DialogFooter>
    );
  }
  // canSend stays true during the send, so the phase is what changes the button, and the hook's
  // send ignores a further press. Cancel is disabled because close would do nothing.
  const isSending = phase.kind === "sending";
  return (
    <DialogFooter
      primary={
        <SendActionButton phase={isSending ? "sending" : "send"} disabled={!canSend} onSend={onSend} />
      }
    >
      <Button variant="secondary" size="small" disabled={isSending} onClick={onClose}>
        {rendererCopy["common.action.cancel"]}
      </Button>
    </DialogFooter>
  );
}
