import type { MessageAttachment } from "./attachment";
import type { Gif } from "./content-block";
import type { LinkPreview, PastedLinkPreview } from "./link-preview";
import type { ReplyTarget } from "./message";
import type { ConnectorRegistration, WalletFill } from "./receipts";
import { replyTargetsEqual } from "./reply-target";

export type PastedText = Readonly<{ id: string; text: string; preview: string; wordCount: number }>;

/** While its file waits to be uploaded, its id is the client's own, and `WAITING_FILE` has the file. */
export type DraftAttachment = MessageAttachment & Readonly<{ isWaiting?: boolean }>;

export type Draft = Readonly<{
  text: string;
  attachments: readonly DraftAttachment[];
  pastedTexts: readonly PastedText[];
  replyTo?: ReplyTarget;
}>;

/** A draft with what only a send carries. */
export type SendDraft = Draft &
  Readonly<{
    source?: "typed" | "voice";
    idea?: Readonly<{ setId: string; ideaId: string }>;
    pastedLinkPreview?: PastedLinkPreview;
    gif?: Gif;
    cardSelection?: Readonly<{ messageId: string; cardId: string }>;
    walletFill?: WalletFill;
    connectorRegistration?: ConnectorRegistration;
    /** For what may be sent again after a crash. The service takes it once. */
    clientId?: string;
  }>;

/** The open app, and the tiles in view in their order. */
export type PageContext = Readonly<{ openAppId?: string; visibleAppIds: readonly string[] }>;

/** `uncertain`: the service may or may not have the message. */
export type DeliveryState = "sending" | "failed" | "uncertain";

/** What couldn't leave for so long would read as if it had just been said, and the person may not mean it any more. */
export const LATE_MS = 3_600_000;

/** A message on its way, shown until the service's own copy with the same client id arrives. */
export type OutgoingSend = Draft &
  Readonly<{
    clientId: string;
    createdAt: Date;
    deliveryState: DeliveryState;
    errorCode?: string;
    isHidden: boolean;
    gif?: Gif;
    linkPreview?: LinkPreview;
    walletFill?: WalletFill;
    connectorRegistration?: ConnectorRegistration;
    forwarded: boolean;
  }>;

export const EMPTY_DRAFT: Draft = { text: "", attachments: [], pastedTexts: [] };

/** What the person added to the draft since `sent` left it. */
export function draftAfterSend(current: Draft, sent: Draft): Draft {
  const notIn = (gone: readonly { id: string }[]) => (item: { id: string }) =>
    !gone.some(({ id }) => id === item.id);
  return {
    text: textAfterSend(current.text, sent.text.trim()),
    attachments: current.attachments.filter(notIn(sent.attachments)),
    pastedTexts: current.pastedTexts.filter(notIn(sent.pastedTexts)),
    replyTo: replyTargetsEqual(current.replyTo, sent.replyTo) ? undefined : current.replyTo,
  };
}

/** A text that no longer starts with the sent one was rewritten, and all of it stays. */
function textAfterSend(current: string, sent: string): string {
  const text = current.trimStart();
  return sent && text.startsWith(sent) ? text.slice(sent.length).trimStart() : current;
}
