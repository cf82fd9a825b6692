/*
 * Decides whether a value from storage can be used as a draft record, a thread list or a
 * conversation, and counts the unsent work in it. Each reader tests the shape and returns either
 * the value or undefined. The two caches must also match in version and profile. Small parts are
 * checked with schemas, the long lists of threads and messages by plain functions.
 */
import * as z from "zod/mini";
import type { Draft } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import { hasContent, ownPartOf } from "@/renderer/chat/outbox/draft-content";
import { isDraftPart } from "@/renderer/chat/outbox/draft-parts";
import type { ChatCodec } from "@/renderer/platform/storage/chat-storage";
import {
  CACHE_VERSION,
  type ChatRecord,
  type ConversationCacheRecord,
  type StoredShapes,
  type ThreadListCacheRecord,
} from "./stored-shapes";

/**
 * Only the engine writes these records, so the codec checks what tells another build's record from its own and hands
 * on the value itself: a field that it doesn't look at survives the next write.
 */
export const chatCodec: ChatCodec<StoredShapes> = {
  // Shape alone decides here: no version or profile is compared, so unsent work isn't dropped when
  // `CACHE_VERSION` changes.
  readRecord: (value) => (fits<ChatRecord>(recordSchema, value) ? value : undefined),
  readThreadList: (value, profileId) =>
    fits<ThreadListCacheRecord>(threadListSchema, value) && acceptsEnvelope(value, profileId)
      ? value
      : undefined,
  // The thread is compared as well, so a conversation of `t2` is not handed out for `t1`.
  readConversation: (value, profileId, threadId) =>
    fits<ConversationCacheRecord>(conversationSchema, value) &&
    acceptsEnvelope(value, profileId) &&
    value.threadId === threadId
      ? value
      : undefined,
  acceptsEnvelope,
  unsentWorkOf: ({ draft, sends }) => ({ messages: sends.length, drafts: hasContent(draft) ? 1 : 0 }),
  countsAsDraft(place, value) {
    if (isDraftPart(place)) return false;
    // A reply for which only “Reply” was pressed is no work.
    return !isDraft(value) || hasContent(ownPartOf(value));
  },
};

function acceptsEnvelope(envelope: { version: unknown; profileId: unknown }, profileId: string): boolean {
  // Strict equality refuses a newer version just as it does an older one.
  return envelope.version === CACHE_VERSION && envelope.profileId === profileId;
}

/**
 * Only `success` is used. The parsed output of `z.object` leaves out unknown keys, so returning it
 * would lose them on the next write.
 */
function fits<Shape>(schema: z.ZodMiniType, value: unknown): value is Shape {
  return schema.safeParse(value).success;
}

/**
 * Shared by drafts and sends, so a field made required here refuses stored records of both kinds
 * that lack it.
 */
const content = {
  text: z.string(),
  attachments: z.array(z.object({ id: z.string(), filename: z.string(), mimeType: z.string() })),
  pastedTexts: z.array(z.object({ id: z.string(), text: z.string() })),
  replyTo: z.optional(z.object({ messageId: z.string() })),
};

const draftSchema = z.object(content);

/** For drafts that are stored by themselves. */
export const isDraft = (value: unknown): value is Draft => fits(draftSchema, value);

/**
 * One send that doesn't fit refuses the whole record, with its draft and its other sends. A new
 * `deliveryState` or request kind therefore has to be added here before it is stored.
 */
const recordSchema = z.object({
  threadId: z.string(),
  draft: z.object({ version: z.int(), writtenAt: z.optional(z.date()), ...content }),
  sends: z.array(
    z.object({
      ...content,
      clientId: z.string(),
      createdAt: z.date(),
      deliveryState: z.enum(["sending", "failed", "uncertain"]),
      forwarded: z.boolean(),
      request: z.union([
        z.object({ kind: z.literal("message"), body: z.object({ client_id: z.string() }) }),
        z.object({ kind: z.literal("forward"), threadId: z.string(), messageId: z.string() }),
      ]),
    }),
  ),
  started: z.optional(
    z.object({
      status: z.enum(["creating", "failed", "blank"]),
      kind: z.enum(["private", "group"]),
      requestId: z.string(),
      participantIds: z.array(z.string()),
      createdAt: z.date(),
    }),
  ),
});

/**
 * Version and profile are left to `acceptsEnvelope`.
 */
const threadListSchema = z.object({
  threads: z.custom((value) => isListOf(value, isThread)),
  unreadTotal: z.number(),
});

const conversationSchema = z.object({
  writtenAt: z.number(),
  messages: z.custom((value) => isListOf(value, isMessage)),
  olderBeforeId: z.optional(z.string()),
  historyRevision: z.number(),
});

/**
 * Makes each field optional and unknown, so the compiler accepts no use of one before its type is
 * tested.
 */
type Unchecked<Shape> = { [Field in keyof Shape]?: unknown };

// By hand, since thousands of rows stand between the page's start and its first picture.
function isListOf(value: unknown, isEntry: (entry: object) => boolean): boolean {
  // `typeof null` is "object", so the second test keeps null from reaching `isEntry`, where
  // reading a field would throw. An empty list passes.
  return Array.isArray(value) && value.every((entry) => typeof entry === "object" && entry && isEntry(entry));
}

/**
 * The arrays are tested for being arrays, not for what they contain. A missing one fails, while
 * `lastMessageAt` may be absent.
 */
function isThread(thread: Unchecked<Thread>): boolean {
  return (
    typeof thread.id === "string" &&
    typeof thread.kind === "string" &&
    typeof thread.title === "string" &&
    typeof thread.unreadCount === "number" &&
    thread.appearance instanceof Object &&
    thread.createdAt instanceof Date &&
    thread.updatedAt instanceof Date &&
    (thread.lastMessageAt === undefined || thread.lastMessageAt instanceof Date) &&
    [thread.participantIds, thread.recentSpeakerIds, thread.appIds, thread.appOrder].every(Array.isArray)
  );
}

/**
 * A single message that fails refuses its whole conversation: `{ id: "m1" }` already fails at
 * `revision`.
 */
function isMessage(message: Unchecked<Message>): boolean {
  return (
    typeof message.id === "string" &&
    typeof message.revision === "number" &&
    message.createdAt instanceof Date &&
    [message.blocks, message.attachments, message.reactions, message.mentions, message.linkPreviews].every(
      Array.isArray,
    )
  );
}
