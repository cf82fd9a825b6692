import { useEffect, useRef, useState } from "react";
import { ApprovalCardFrame } from "@/renderer/cards/approval/approval-card-frame";
import { type ApprovalHost, useActionApproval } from "@/renderer/cards/approval/use-action-approval";
import { sameDecision } from "@/renderer/cards/approval/use-decision-state";
import { SendActionButton } from "@/renderer/cards/kit/send-action-button";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useOnVisible } from "@/renderer/design/composites/menus/use-on-visible";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { finishBeforeQuit } from "@/renderer/platform/page-events";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { isToolRunning } from "@/renderer/transcript/tools/tool-invocations";
import { EmailDraftView } from "./email-draft-view";
import { EmailEditForm } from "./email-edit-form";
import { type EmailEditStore, uneditedEmail, useEmailEdits } from "./email-edits";
import { canBeSent, commitRecipients, hasWrongAddress } from "./email-fields";
import { type EmailEdit, readEmailRequest } from "./email-request";
import { EmailRetryRequest } from "./email-retry-request";
import styles from "./email-review-card.module.css";
import { emailSendView } from "./email-send-view";
import { EmailSummary } from "./email-summary";
import { RepliedMessage } from "./replied-message";

export type EmailHost = ApprovalHost &
  Readonly<{
    /** Gives the service the edited e-mail, without sending it. */
    saveEmail(threadId: string, toolUseId: string, email: EmailEdit, messageId: string): Promise<void>;
  }>;

type Props = ToolCardProps & Readonly<{ host: EmailHost; edits: EmailEditStore; type: string }>;

const NO_EMAIL: EmailDraft = { from: "", to: [], cc: [], bcc: [], subject: "", body: "", attachments: [] };

/** So long an approved e-mail stays approved though it was changed, for a slip of the hand that is undone at once. */
const HOLD_BACK_MS = 1000;
const TRY_AGAIN_MS = 10_000;

/**
 * An e-mail that its owner reads, changes and sends. What they changed reaches the service when the sheet goes, be it with
 * another chat or a quit. One that is approved may leave at any moment, so the service has to hear of the first change.
 */
export function EmailReviewCard({ edits: store, type, ...props }: Props) {
  const { state, context, host } = props;
  const { messageId, use } = state.invocation;
  const card = { threadId: context.threadId, id: use.id };
  const approval = useActionApproval(props, {
    read: readEmailRequest,
    // What they type themselves is no news to them.
    termsOf(asked) {
      const { from, to, cc, bcc, subject, body, attachments } = uneditedEmail(store, card, asked);
      const files = attachments.map(({ name }) => name);
      return [from, to.join(", "), cc.join(", "), bcc.join(", "), subject, body, files.join(", ")];
    },
    isText: true,
    hasSheet: true,
    failed: rendererCopy["gmail.review.failed"],
  });
  const { request, busy, status, ready, isOwner, canEdit } = approval;
  const isSettled = approval.decision !== undefined && !canEdit;
  const isInUse = approval.open || busy;
  const edits = useEmailEdits(store, card, request, { isSettled, isInUse });
  const [isSaving, setSaving] = useState(false);
  /** It stands until a save has worked, so that nobody hears of it anew at each try. */
  const [hasFailed, setFailed] = useState(false);
  const [changedUnder, setChangedUnder] = useState<ToolDecision>();
  const leftRead = useRef(new Set<number>());
  const review = useRef<HTMLDivElement>(null);
  const tellUnseen = useUnseenFailure();

  const isWorking = isToolRunning(state.invocation);
  const isUnsaved = edits !== undefined && !edits.isSaved(edits.email);
  const left = edits?.left ?? [];
  const view = emailSendView({
    busy,
    status,
    isUnsaved,
    isEditable: canEdit,
    isForLater: type !== "send_email",
    // An approved one goes out as the service has it, also when the save failed before this card was drawn.
    hasSaveFailed: hasFailed || (!isSaving && status === "approved" && !approval.open),
    isOvertaken: edits?.isLeftUnread ?? false,
    isSettled,
  });
  const { phase, labels } = view;
  const shown = request && edits && { ...request.draft, ...edits.email };
  const isWrong = canEdit && edits !== undefined && hasWrongAddress(edits.fields);
  const hasRecipients =
    edits && [edits.email.to, edits.email.cc, edits.email.bcc].some(({ length }) => length);
  const isSendable = canEdit && phase === "send" && hasRecipients && !isWrong;
  // Whoever was added elsewhere is written to as well.
  const versions = [request?.draft, request?.email, edits?.email];
  const title = shown
    ? shown.subject || rendererCopy["chat.email.no_subject"]
    : rendererCopy[isWorking ? "chat.email.writing" : "chat.email.unavailable"];

  async function save(email: EmailEdit): Promise<void> {
    edits?.offer(email);
    await host.saveEmail(context.threadId, use.id, email, messageId);
    edits?.keep(email);
    // The service holds an approval back once the e-mail is another.
    if (status === "approved") approval.withdraw();
  }

  async function send(): Promise<void> {
    if (!edits || !isSendable) return;
    const { email } = edits;
    if (!canBeSent(email)) {
      // What was still being typed is no address, which shows once it is in its place.
      edits.change(commitRecipients(edits.fields));
      return;
    }
    edits.offer(email);
    // It always goes along: the service may have been given another one elsewhere.
    const isSent = await approval.approve({ email }, status === "approved" ? () => save(email) : undefined);
    setFailed(!isSent);
    if (!isSent) return;
    edits.keep(email);
    letGo();
  }

  /** Of what was typed here and will never be sent, if all of it was in view. */
  function letGo(): void {
    if (left.length > 0 && leftRead.current.size === left.length) edits?.letGo();
  }

  const saveEdits = useStableCallback(async (): Promise<void> => {
    // An approved one is held back only by another that the service has, be it one without anybody to send it to.
    if (!canEdit || !edits || !(status === "approved" || canBeSent(edits.email))) return;
    setSaving(true);
    try {
      // Judged after the save before it, which may have been of a text that was restored since.
      await approval.save(async () => edits.isSaved(edits.email) || save(edits.email));
      setFailed(false);
    } catch (error) {
      setFailed(true);
      tellUnseen({ message: rendererCopy["chat.email.save_failed"], detail: title, error });
    } finally {
      setSaving(false);
    }
  });

  // Whoever left the sheet open may have approved the e-mail on their phone, as it was.
  const isCorrected = changedUnder !== undefined && sameDecision(changedUnder, approval.decision);
  const mustHoldBack = approval.open && isCorrected && isUnsaved && !isSaving;
  const pauseMs = hasFailed ? TRY_AGAIN_MS : HOLD_BACK_MS;
  useEffect(() => {
    if (!mustHoldBack) return undefined;
    const pause = setTimeout(saveEdits, pauseMs);
    return () => clearTimeout(pause);
  }, [mustHoldBack, pauseMs, saveEdits]);

  const leave = useStableCallback(async () => {
    if (approval.open && (status !== "approved" || isCorrected)) await saveEdits();
  });
  useEffect(() => {
    const shown = new AbortController();
    // It is stored here, too, so that a quit needn't wait for a service that doesn't answer.
    finishBeforeQuit(leave, shown.signal);
    return () => {
      shown.abort();
      void leave();
    };
  }, [leave]);

  function changeOpen(open: boolean): void {
    if (!open) {
      void saveEdits();
      letGo();
    }
    approval.setOpen(open);
  }

  const sendAction = (
    <SendActionButton
      phase={phase === "approved" ? "send" : phase}
      labels={labels}
      disabled={!isSendable}
      isAskedFor
      onSend={() => void send()}
    />
  );
  const notice = approval.notice ?? (view.failure && <Notice>{view.failure}</Notice>);

  return (
    <ApprovalCardFrame
      label={rendererCopy["chat.email.title"]}
      title={<span dir="auto">{title}</span>}
      lines={2}
      isWorking={isWorking}
    >
      {shown && (
        <EmailSummary
          email={shown}
          view={view}
          notice={notice}
          open={approval.open}
          awaited={approval.awaited}
          isReviewable={(canEdit || left.length > 0) && !busy}
          onReview={() => changeOpen(true)}
          failedStatus={
            phase === "failed" &&
            isOwner &&
            context.canSend && (
              <EmailRetryRequest context={context} quote={{ messageId, cardId: use.id, preview: title }} />
            )
          }
        />
      )}
      {request && shown && ready && (
        <Sheet
          open={approval.open}
          onOpenChange={changeOpen}
          title={rendererCopy["chat.email.title"]}
          closeLabel={rendererCopy["gmail.review.close"]}
          isFilledIn={isUnsaved}
          // The first control removes a recipient, which a second Enter on the card's button would do.
          initialFocus={review}
          alert={
            isWrong ? (
              <Notice>{rendererCopy["settings.backup_email.error.invalid_email"]}</Notice>
            ) : (
              (notice ?? (edits?.isUnstored && <Notice>{rendererCopy["chat.draft.unsaved"]}</Notice>))
            )
          }
          primary={
            phase === "approved" ? (
              <StatusPill tone="success" icon={<CheckIcon size={14} />}>
                {rendererCopy["chat.email.approved"]}
              </StatusPill>
            ) : (
              view.canSend && sendAction
            )
          }
        >
          <AnalyticsScreen name="EmailReview">
            <div ref={review} tabIndex={-1} className={styles.review}>
              {request.original && <RepliedMessage message={request.original} />}
              <section className={styles.response}>
                {request.original && (
                  <h3 className={styles.heading}>{rendererCopy["gmail.review.response"]}</h3>
                )}
                {canEdit && edits ? (
                  <EmailEditForm
                    fields={edits.fields}
                    onChange={(fields) => {
                      edits.change(fields);
                      setChangedUnder(approval.decision);
                    }}
                    sender={request.draft.from}
                    attachments={request.draft.attachments}
                    showsCc={versions.some((email) => email?.cc?.length)}
                    showsBcc={versions.some((email) => email?.bcc?.length)}
                    disabled={busy}
                  />
                ) : (
                  <EmailDraftView draft={shown} />
                )}
              </section>
              {left.length > 0 && (
                <section className={styles.response}>
                  <h3 className={styles.heading}>{rendererCopy["chat.email.draft"]}</h3>
                  {left.map((email, index) => (
                    <LeftEmail
                      // biome-ignore lint/suspicious/noArrayIndexKey: They only become more.
                      key={index}
                      draft={{ ...NO_EMAIL, subject: shown.subject, ...email }}
                      onRead={() => leftRead.current.add(index)}
                    />
                  ))}
                </section>
              )}
            </div>
          </AnalyticsScreen>
        </Sheet>
      )}
    </ApprovalCardFrame>
  );
}

/** It has been read once its end was in view. */
function LeftEmail({ draft, onRead }: Readonly<{ draft: EmailDraft; onRead(): void }>) {
  return (
    <div>
      <EmailDraftView draft={draft} />
      <div ref={useOnVisible<HTMLDivElement>(onRead)} />
    </div>
  );
}
