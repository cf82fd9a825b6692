import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { CallSummary, GroupCallRecord, PhoneCallRecord } from "@/renderer/chat/model/call-records";
import type { Gif, ReferralChatActionBlock } from "@/renderer/chat/model/content-block";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import type { Mention, MessageNotice, Reaction, ReplyTarget } from "@/renderer/chat/model/message";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import type { ThreadAppearance } from "@/renderer/chat/model/thread";
import type { TypistActor } from "@/renderer/chat/model/turn";
import type { PersonalNotice } from "@/renderer/transcript/notices/notice-text";
import type { ToolCardState } from "@/renderer/transcript/tools/tool-card";

/** What the transcript draws. A row stays the same object while nothing in it changes. */
export type TranscriptRow =
  | MessageRow
  | SystemNoticeRow
  | GroupCallRow
  | PhoneCallRow
  | CallTranscriptRow
  | NoticesRow
  | DateSeparatorRow
  | UnreadDividerRow
  | WorkingRow
  | TypingRow;

/** A piece of a message, or of a send on its way. */
export type MessageRow = TextRow | AttachmentsRow | ToolRow;

export type Sender = "own" | "other";
export type Delivery = "delivered" | "sending" | "slow" | "unconfirmed" | "failed";
export type ReadState = "read" | "sent";
export type PendingSend = Readonly<{
  clientId: string;
  delivery: Exclude<Delivery, "delivered">;
  /** It carries what no draft can hold, so taking it back would lose that. */
  exceedsDraft?: boolean;
}>;

/** The `author` of whatever the assistant wrote. */
export const ASSISTANT_AUTHOR = "assistant";

/** `authors` are at most three, the newest first. There is no `count` where some may not be loaded. */
export type Replies = Readonly<{
  rootId: string;
  count?: number;
  unread: boolean;
  authors: readonly string[];
}>;

type Row<Kind extends string> = Readonly<{
  kind: Kind;
  /** Unique among the rows. A message keeps the keys of the send that it was. */
  key: string;
}>;

/** A run is what one author wrote in a row. */
type RunFields = Readonly<{
  author: string;
  startsRun: boolean;
  endsRun?: boolean;
  belowSeparator?: boolean;
}>;

type SpacingFields = Readonly<{ spaceAbove?: "run" | "inRun" }>;

/** A send has `pending` and no `messageId`. What stands under a message is on its last row only. */
type MessageFields = Readonly<{
  sender: Sender;
  messageId?: string;
  /** In epoch milliseconds, like `editableUntil`. */
  sentAt?: number;
  isInProgress?: boolean;
  cardId?: string;
  pinned?: boolean;
  forwarded?: boolean;
  replies?: Replies;
  reactions?: readonly Reaction[];
  ownReaction?: string;
  showsActions?: boolean;
  editableUntil?: number;
  forwardable?: boolean;
  deletable?: boolean;
  edited?: boolean;
  readState?: ReadState;
  reservesReadSpace?: boolean;
  pending?: PendingSend;
  /** On the first row that can show it. */
  quote?: ReplyTarget;
}>;

export type TextRow = Row<"text"> &
  RunFields &
  MessageFields &
  Readonly<{
    text: string;
    /** It shows as it was typed, and isn't markdown. */
    isPlain?: boolean;
    isStreaming?: boolean;
    /** A send's are `unresolved`: the service hasn't read them yet. */
    mentions?: readonly Mention[] | "unresolved";
    /** Drawn as large emoji. */
    emoji?: boolean;
    pasted?: Readonly<{ wordCount: number }>;
    linkPreview?: LinkPreview;
    walletReceipt?: WalletFill;
    referral?: Readonly<{ messageId: string }> &
      Pick<ReferralChatActionBlock, "referralId" | "displayName" | "avatarUrl" | "state">;
    /** On the notes of a call, with the file of all that was said. */
    callSummary?: CallSummary;
    callTranscript?: MessageAttachment;
  }>;

export type AttachmentsRow = Row<"attachments"> &
  RunFields &
  MessageFields &
  Readonly<{
    attachments: readonly MessageAttachment[];
    gif?: Gif;
    /** A text row of the same message follows. */
    continues: boolean;
    /** The rows of several messages in one strip, this one's first. */
    documentMembers?: readonly AttachmentsRow[];
  }>;

export type ToolRow = Row<"tool"> &
  RunFields &
  MessageFields &
  ToolCardState &
  // All that share this row, in order, when there are several.
  Readonly<{ members?: readonly ToolCardState[] }>;

export type TextRange = readonly [start: number, end: number];

export type SystemNoticeRow = Row<"systemNotice"> &
  SpacingFields &
  Readonly<{
    messageId: string;
    text: string;
    emphasis?: TextRange;
    noticeKind?: MessageNotice["kind"];
    /** Present when `text` is worded from it, and so can follow the members' names. */
    notice?: MessageNotice;
    /** Who did it. */
    actorId?: string;
    /** On a notice that stands for hidden replies. */
    replyRootId?: string;
    reactions?: readonly Reaction[];
    ownReaction?: string;
    /** Someone else joined, and can be waved at. */
    wavesAt?: boolean;
    ownJoin?: boolean;
    theme?: ThreadAppearance;
  }>;

export type GroupCallRow = Row<"groupCall"> &
  SpacingFields &
  Readonly<{ messageId: string; call: GroupCallRecord; missed: boolean }>;

export type PhoneCallRow = Row<"phoneCall"> &
  SpacingFields &
  Readonly<{ messageId: string; call: PhoneCallRecord }>;

/** Stands for many lines that say who came or went. */
export type NoticesRow = Row<"notices"> &
  SpacingFields &
  Readonly<{
    foldId: string;
    notice: PersonalNotice["kind"];
    lineIds: readonly string[];
    count: number;
    expanded: boolean;
  }>;

export type CallTranscriptRow = Row<"callTranscript"> &
  SpacingFields &
  Readonly<{
    callId: string;
    lineIds: readonly string[];
    lineTexts: readonly string[];
    minutes?: number;
    expanded: boolean;
  }>;

type DateSeparatorRow = Row<"dateSeparator"> & SpacingFields & Readonly<{ at: number }>;
type UnreadDividerRow = Row<"unreadDivider"> & SpacingFields;
export type WorkingRow = Row<"working"> & RunFields & Readonly<{ label?: string }>;
export type TypingRow = Row<"typing"> & Readonly<{ typists: readonly TypistActor[]; label?: string }>;

export function isMessageRow(row: TranscriptRow): row is MessageRow {
  return row.kind === "text" || row.kind === "attachments" || row.kind === "tool";
}

/** Itself, or all that share its strip. */
export function messageRowsIn(row: TranscriptRow | undefined): readonly MessageRow[] {
  if (!row || !isMessageRow(row)) return [];
  return (row.kind === "attachments" && row.documentMembers) || [row];
}

/** Compact messages are lines of text, all from the start edge. */
export function rowSide(sender: Sender, compact: boolean): Sender {
  return compact ? "other" : sender;
}
