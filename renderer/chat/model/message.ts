import type { Person } from "@/renderer/platform/people/person";
import type { MessageAttachment } from "./attachment";
import type { CallSummary, GroupCallRecord, PhoneCallRecord } from "./call-records";
import type { ContentBlock } from "./content-block";
import type { LinkPreview } from "./link-preview";
import type { ReadPositions } from "./members";
import type { ConnectorRegistration, WalletFill } from "./receipts";
import type { ThreadAppearance } from "./thread";
import type { TurnState } from "./turn";

export const MESSAGE_ROLES = ["user", "assistant", "system", "tool"] as const;
export const MESSAGE_STATUSES = ["in_progress", "completed", "cancelled", "failed"] as const;
export const NOTICE_KINDS = [
  "joined",
  "invited",
  "left",
  "removed",
  "renamed",
  "theme_changed",
  "cover_changed",
  "proactivity_changed",
  "widget_added",
  "widget_removed",
  "status_changed",
] as const;
export const REPLY_KINDS = ["text", "image", "video", "audio", "file", "document", "gif", "card"] as const;

export type Message = Readonly<{
  /** Compared as text, ids give the order of a thread. */
  id: string;
  threadId: string;
  /** Of two copies the later has the higher revision, then generation, then sequence. */
  revision: number;
  streamGeneration: number;
  contentSequence: number;
  role: (typeof MESSAGE_ROLES)[number];
  status: (typeof MESSAGE_STATUSES)[number];
  blocks: readonly ContentBlock[];
  attachments: readonly MessageAttachment[];
  reactions: readonly Reaction[];
  /** Among others `typed` and `voice`. */
  source: string;
  userId?: string;
  clientId?: string;
  replyTo?: ReplyTarget;
  forwarded: boolean;
  /** The root of the reply branch. On the main line it is absent or the message's own id. */
  conversationBranchId?: string;
  createdAt: Date;
  editedAt?: Date;
  editableUntil?: Date;
  deletedAt?: Date;
  turnId?: string;
  isFinalMessage: boolean;
  walletFill?: WalletFill;
  connectorRegistration?: ConnectorRegistration;
  mentions: readonly Mention[];
  linkPreviews: readonly LinkPreview[];
  groupCall?: GroupCallRecord;
  phoneCall?: PhoneCallRecord;
  callSummary?: CallSummary;
  /** The call in which this was said. */
  callId?: string;
  notice?: MessageNotice;
  internal: boolean;
}>;

export type Reaction = Readonly<{ userId: string; reaction: string }>;
export type Mention = Readonly<{ userId: string; username: string }>;

export type MessageNotice = Readonly<{
  kind: (typeof NOTICE_KINDS)[number];
  user?: Person;
  theme?: ThreadAppearance;
}>;

/** The message, or the card of one, that a reply answers, with enough of it to draw a quote. */
export type ReplyTarget = Readonly<{
  messageId: string;
  cardId?: string;
  kind: (typeof REPLY_KINDS)[number];
  /** The start of the text, or the name of the file or card. */
  preview: string;
  /** Absent when the assistant wrote it. */
  senderId?: string;
  thumbnail?: Readonly<{ url: string }>;
  /** Where the message has no words but several files. The others show the first. */
  attachmentCount?: number;
  deleted?: boolean;
}>;

export type MessagePage = Readonly<{
  /** Oldest first. */
  messages: readonly Message[];
  /** Present when there are older messages: what to ask for as `before`. */
  olderBeforeId?: string;
  /** Present when there are newer messages: what to ask for as `after`. */
  newerAfterId?: string;
  historyRevision?: number;
  turnState?: TurnState;
  lastReadMessageId?: string;
  readPositions: ReadPositions;
}>;

/** Transcripts, previews and counts skip these. */
export function isInternalMessage(message: Pick<Message, "internal">): boolean {
  return message.internal;
}

export function isInProgress(message: Message): boolean {
  return message.status === "in_progress";
}

/** All text blocks, without pasted texts. */
export function writtenTextOf({ blocks }: Message): string {
  let text = "";
  for (const block of blocks) {
    if (block.type === "text" && /\S/.test(block.text)) text += text ? `\n\n${block.text}` : block.text;
  }
  return text;
}
