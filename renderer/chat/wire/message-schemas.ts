/*
 * Reads messages, lists of them and pages of history, joining the schemas for blocks, attachments,
 * calls, receipts and people into one record. Whatever resolves addresses gets the API base passed
 * down from the outermost schema. Most fields have a fallback or may be missing, so that a message
 * with gaps can still be shown. The page adds the positions from which to load further and what
 * people have read.
 */
import * as z from "zod/mini";
import {
  MESSAGE_ROLES,
  MESSAGE_STATUSES,
  type Message,
  type MessagePage,
  NOTICE_KINDS,
  REPLY_KINDS,
} from "@/renderer/chat/model/message";
import { lenientRecord, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { attachmentSchema, linkPreviewSchema } from "./attachment-schemas";
import { blockSchema } from "./block-schemas";
import { callSummarySchema, groupCallSchema, phoneCallSchema } from "./call-schemas";
import {
  address,
  count,
  countOrZero,
  flag,
  id,
  listOf,
  mapped,
  optionalId,
  perBaseUrl,
  person,
  type Schema,
  textOrEmpty,
  time,
  timeOrLongAgo,
  wordOr,
} from "./fields";
import { readPositionsSchema } from "./member-schemas";
import { connectorRegistrationSchema, walletFillSchema } from "./receipt-schemas";
import { appearanceSchema, turnStateSchema } from "./thread-schemas";
import { withoutTableMarks } from "./without-table-marks";

/** Whatever stands there, the message is gone. */
const deletionTime = mapped(z.unknown(), (at) =>
  at ? (z.safeParse(time, at).data ?? new Date(0)) : undefined,
);

/**
 * `id` and `threadId` have no fallback; without them a message doesn't read. `blocks` is a plain
 * array because `blockSchema` turns bad entries into unknown blocks and so keeps every index,
 * whereas the `listOf` fields drop theirs. An unknown role reads as "system" and an unknown status
 * as "completed". A `deletedAt` of `true` is no time but still marks the message as deleted, with
 * the date 0, while `null` or `false` leaves it undeleted.
 */
export const messageSchema = perBaseUrl(
  (baseUrl): Schema<Message> =>
    lenientRecord({
      id,
      threadId: id,
      revision: countOrZero,
      streamGeneration: countOrZero,
      contentSequence: countOrZero,
      role: wordOr("message.role", MESSAGE_ROLES, "system"),
      status: wordOr("message.status", MESSAGE_STATUSES, "completed"),
      blocks: z._default(z.array(blockSchema(baseUrl)), []),
      attachments: listOf("message.attachments", attachmentSchema(baseUrl)),
      reactions: listOf("message.reactions", lenientRecord({ userId: id, reaction: id })),
      source: z._default(z.string(), "typed"),
      userId: optionalId,
      clientId: optionalId,
      replyTo: z.optional(
        lenientRecord({
          messageId: id,
          cardId: optionalId,
          kind: wordOr("reply_to.kind", REPLY_KINDS, "text"),
          preview: mapped(textOrEmpty, (text) => withoutTableMarks(text)),
          senderId: optionalId,
          thumbnail: z.optional(lenientRecord({ url: address(baseUrl) })),
          deleted: z.optional(z.boolean()),
        }),
      ),
      forwarded: flag,
      conversationBranchId: optionalId,
      createdAt: timeOrLongAgo,
      editedAt: z.optional(time),
      editableUntil: z.optional(time),
      deletedAt: z.optional(deletionTime),
      turnId: optionalId,
      isFinalMessage: flag,
      walletFill: z.optional(walletFillSchema),
      connectorRegistration: z.optional(connectorRegistrationSchema),
      mentions: listOf("message.mentions", lenientRecord({ userId: id, username: z.string() })),
      linkPreviews: listOf("message.link_previews", linkPreviewSchema(baseUrl)),
      groupCall: z.optional(groupCallSchema),
      phoneCall: z.optional(phoneCallSchema),
      callSummary: z.optional(callSummarySchema),
      callId: optionalId,
      notice: z.optional(
        lenientRecord({
          kind: z.enum(NOTICE_KINDS),
          user: z.optional(person(baseUrl)),
          theme: z.optional(appearanceSchema),
        }),
      ),
      internal: flag,
    }),
);

/**
 * One bad message costs just itself, so the result can be shorter than the list on the wire.
 */
export const messageListSchema = perBaseUrl((baseUrl) =>
  skipUnreadableEntries("messages", messageSchema(baseUrl)),
);

/**
 * The messages come under `items`. An empty or missing `olderBeforeId` or `newerAfterId` reads as
 * undefined. `historyRevision` stays absent when missing, so that it can be told from a revision
 * of 0, and missing read positions give an empty map.
 */
export const messagePageSchema = perBaseUrl(
  (baseUrl): Schema<MessagePage> =>
    lenientRecord(
      {
        messages: messageListSchema(baseUrl),
        olderBeforeId: optionalId,
        newerAfterId: optionalId,
        historyRevision: z.optional(count),
        turnState: z.optional(turnStateSchema),
        lastReadMessageId: optionalId,
        readPositions: readPositionsSchema,
      },
      { messages: ["items"] },
    ),
);
