import { sendPhaseOf } from "@/renderer/cards/approval/send-phase-of";
import type { SendPhase } from "@/renderer/cards/kit/send-action-button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** "approved" while the assistant has the person's word and hasn't sent the e-mail yet. */
type EmailPhase = SendPhase | "approved";

export type EmailSendView = Readonly<{
  phase: EmailPhase;
  /** The sheet has a send action, or shows what became of it. */
  canSend: boolean;
  labels: Partial<Record<SendPhase, string>>;
  /** The edits didn't reach the service. */
  failure: string | undefined;
}>;

type Known = Readonly<{
  busy: boolean;
  status: string | undefined;
  isUnsaved: boolean;
  isEditable: boolean;
  /** The assistant sends the e-mail by itself, at a time of its own. */
  isForLater: boolean;
  hasSaveFailed: boolean;
  /** Something that was typed here will never be sent. */
  isOvertaken: boolean;
  /** The e-mail can't be changed any more. Until then, whatever was typed can still be typed anew. */
  isSettled: boolean;
}>;

/** Where the sending of an e-mail stands, in words. An approval doesn't reach to what was edited after it. */
export function emailSendView(known: Known): EmailSendView {
  const { busy, status, isUnsaved, isEditable, isForLater, hasSaveFailed, isOvertaken, isSettled } = known;
  const isApproved = status === "approved";
  const counting = isApproved && isUnsaved ? undefined : status;
  const phase = isApproved && !isUnsaved ? "approved" : sendPhaseOf(counting, busy);
  const send = rendererCopy[isForLater ? "chat.email.approve" : "gmail.review.send"];
  return {
    phase,
    canSend: isEditable || phase !== "send",
    labels: {
      send,
      sending: isForLater && counting === undefined ? send : rendererCopy["gmail.review.sending"],
      sent: rendererCopy["chat.email.sent"],
      failed: rendererCopy["chat.email.failed"],
    },
    failure:
      isOvertaken && !isSettled
        ? rendererCopy["chat.tool.changed"]
        : isOvertaken || (hasSaveFailed && isUnsaved && counting === undefined)
          ? rendererCopy["chat.email.save_failed"]
          : undefined,
  };
}
