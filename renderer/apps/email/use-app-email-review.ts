/*
 * Takes an app's e-mail from loading through review to a send, a cancel or a failure, and sees
 * that the app is answered once. The phase drives what the dialog shows, while the isAnswered ref
 * guards the answer, which a failed load, a cancel, an app that stops waiting and an unmount can
 * each try to give. Nothing resets that ref, so another request needs a fresh mount.
 */
import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AppEmail, AppEmails } from "@/renderer/apps/records/app-emails";
import { useDisposal } from "@/renderer/design/foundation/hooks/use-disposal";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { hasNeverLeft } from "@/renderer/platform/api/has-never-left";
import type { EmailReview, EmailReviewAnswer } from "@/renderer/platform/host/app-views";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("apps");

/** The app chooses the moment, and could have the person press where Send is about to appear. */
const FIRST_LOOK_MS = 500;

export type AppEmailReviewOptions = Readonly<{
  appId: string;
  request: EmailReview;
  /** Whether the app still waits for this one. */
  isWaiting: boolean;
  email: AppEmails;
  /** Called once, even if the dialog is gone by then. */
  onAnswer(answer: EmailReviewAnswer): void;
}>;

/**
 * A failure has no email when the load failed, and keeps it when the send did.
 */
export type EmailReviewPhase =
  | Readonly<{ kind: "loading" }>
  | Readonly<{ kind: "review" | "sending"; email: AppEmail }>
  | Readonly<{ kind: "failed"; email?: AppEmail; message: string }>;

/** An app's e-mail on its way past the person. */
export function useAppEmailReview({ appId, request, isWaiting, email, onAnswer }: AppEmailReviewOptions) {
  const { confirmationToken } = request;
  const [phase, setPhase] = useState<EmailReviewPhase>({ kind: "loading" });
  const [isClosed, setClosed] = useState(false);
  const [canSend, setCanSend] = useState(false);
  // A ref and not state, so that a second call sees the change before the next render.
  const isAnswered = useRef(false);

  // The first outcome wins. After Cancel, close answers "cancelled_by_user"; then isOpen turns
  // false and the effect below tries "confirmation_unavailable", which is dropped here.
  const answer = useStableCallback((outcome: EmailReviewAnswer) => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    onAnswer(outcome);
  });

  // The cleanup aborts the load, and both handlers check the signal, so a late result can't change
  // the phase or answer the app.
  useEffect(() => {
    const loading = new AbortController();
    email.reviewEmail(appId, confirmationToken, loading.signal).then(
      (loaded) => loading.signal.aborted || setPhase({ kind: "review", email: loaded }),
      (error: unknown) => {
        if (loading.signal.aborted) return;
        log.warning("An app's email review did not load", { error });
        const message = rendererCopy["gmail.review.request_failed"];
        setPhase({ kind: "failed", message });
        answer({
          status: "failed",
          errorCode: errorCodeOf(error) ?? "request_failed",
          errorMessage: message,
        });
      },
    );
    return () => loading.abort();
  }, [email, appId, confirmationToken, answer]);

  // The timer passes true to setCanSend 500 ms after the review begins. Leaving the review earlier
  // clears it.
  useEffect(() => {
    if (phase.kind !== "review") return;
    const timer = setTimeout(setCanSend, FIRST_LOOK_MS, true);
    return () => clearTimeout(timer);
  }, [phase.kind]);

  // A failure that the app has heard of already stays for the person to read.
  const isOpen = !isClosed && (isWaiting || phase.kind === "sending" || phase.kind === "failed");
  // Answers when the app stops waiting during loading or review. A send or a failure keeps isOpen
  // true, so neither is reported as cancelled.
  useEffect(() => {
    if (!isOpen) answer({ status: "cancelled", reason: "confirmation_unavailable" });
  }, [isOpen, answer]);
  // A dialog that is removed before an answer counts as cancelled by the person.
  useDisposal(useStableCallback(() => answer({ status: "cancelled", reason: "cancelled_by_user" })));

  async function send() {
    // The ref also stops the second press of a double click that comes before "sending" is
    // rendered.
    if (phase.kind !== "review" || !canSend || isAnswered.current) return;
    // Whatever happens to the dialog from here on, the app hears how the send ended.
    isAnswered.current = true;
    setPhase({ kind: "sending", email: phase.email });
    try {
      // Unlike the load, the send gets no signal, so the dialog's going doesn't abort it. Its
      // outcome goes straight to onAnswer, because answer would return at once now that the ref is
      // set.
      const message = await email.sendEmail(appId, confirmationToken);
      onAnswer({ status: "sent", message });
      setClosed(true);
    } catch (error) {
      log.warning("An app's email did not send", { error });
      // A code found in the error is used as it is. Without one, an error that never left becomes
      // "request_failed". For the rest errorCode stays undefined, so the app gets
      // "write_outcome_unknown" and the person reads that the outcome is unclear.
      const errorCode = errorCodeOf(error) ?? (hasNeverLeft(error) ? "request_failed" : undefined);
      const message = rendererCopy[errorCode ? "gmail.review.failed" : "gmail.review.outcome_unknown"];
      onAnswer({
        status: "failed",
        errorCode: errorCode ?? "write_outcome_unknown",
        errorMessage: message,
      });
      setPhase({ kind: "failed", email: phase.email, message });
    }
  }

  function close() {
    // The send has claimed the answer, and its outcome still has to be shown if it fails.
    if (phase.kind === "sending") return;
    answer({ status: "cancelled", reason: "cancelled_by_user" });
    setClosed(true);
  }

  return { phase, isOpen, canSend, send, close };
}
