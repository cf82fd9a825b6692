import * as z from "zod/mini";
import { invokeOp, signalOp } from "./operation";
import {
  accessDeniedSchema,
  accessRequestSchema,
  allowedSchema,
  connectorAccessSchema,
  emptyRequestSchema,
  nothingSchema,
} from "./shared-records";
import {
  base64Schema,
  integerSchema,
  listSchema,
  patternSchema,
  recordSchema,
  textSchema,
  trimmedTextSchema,
  type ValueOf,
} from "./value-schemas";

const chatIdSchema = textSchema(1, 300);
/** The number of a row of the computer's own Messages store. */
const localIdSchema = patternSchema(/^[1-9]\d{0,18}$/);
const timeSchema = textSchema(1, 40);
const nullableTimeSchema = z.nullable(timeSchema);
const querySchema = trimmedTextSchema(1, 200);
const answeredTimeSchema = textSchema(0, 40);
const transportSchema = z.optional(z.enum(["iMessage", "RCS", "SMS", "unknown"]));
const hostSchema = textSchema(0, 253);

/** Names a file that is created in a folder of the host's choosing, so it must not lead out of it. */
const isFileName = (name: string): boolean => !/[\\/\0]/.test(name) && name !== "." && name !== "..";

/** A file to send. It crosses as content: a page never names a local path. */
export const messagesAttachmentSchema = recordSchema(() => ({
  name: textSchema(1, 200).check(z.refine(isFileName)),
  content: base64Schema(20 * 1024 * 1024),
}));
export type MessagesAttachment = ValueOf<typeof messagesAttachmentSchema>;

const PHONE_NUMBER = /^\+[1-9]\d{6,14}$/;
export const messagesRecipientSchema = trimmedTextSchema(0, 200).check(
  z.refine((recipient) => PHONE_NUMBER.test(recipient) || z.regexes.email.test(recipient)),
);

/** Of a text to send. */
export const MAX_MESSAGES_TEXT = 4000;
const sentTextSchema = textSchema(0, MAX_MESSAGES_TEXT);
const attachmentsSchema = listSchema(messagesAttachmentSchema, 4);

/**
 * One request to Messages. Those named "inbox" serve the client's own inbox; the others the service's device
 * calls, in whose words they are.
 */
export const messagesRequestSchema = z.discriminatedUnion("op", [
  recordSchema(() => ({ op: z.literal("chats"), limit: integerSchema(1, 25) })),
  recordSchema(() => ({
    op: z.literal("inbox"),
    offset: integerSchema(0),
    pinned: z.optional(listSchema(chatIdSchema, 50)),
  })),
  recordSchema(() => ({
    op: z.literal("read"),
    chat_id: chatIdSchema,
    before: nullableTimeSchema,
    limit: integerSchema(1, 50),
  })),
  recordSchema(() => ({
    op: z.literal("inbox_read"),
    chat_id: localIdSchema,
    before: nullableTimeSchema,
    before_id: z.nullable(chatIdSchema),
    around_id: z.optional(chatIdSchema),
    after_id: z.optional(chatIdSchema),
  })),
  recordSchema(() => ({ op: z.literal("inbox_search"), query: querySchema })),
  recordSchema(() => ({ op: z.literal("inbox_find"), recipient: messagesRecipientSchema })),
  recordSchema(() => ({
    op: z.literal("search"),
    query: querySchema,
    chat_id: z.nullable(chatIdSchema),
    since: nullableTimeSchema,
    limit: integerSchema(1, 25),
  })),
  recordSchema(() => ({ op: z.literal("chat"), chat_id: chatIdSchema })),
  recordSchema(() => ({
    op: z.literal("send"),
    chat_id: chatIdSchema,
    text: textSchema(1, MAX_MESSAGES_TEXT),
  })),
  recordSchema(() => ({
    op: z.literal("inbox_send"),
    chat_id: chatIdSchema,
    text: sentTextSchema,
    attachments: attachmentsSchema,
  })),
  recordSchema(() => ({
    op: z.literal("inbox_send_new"),
    recipient: messagesRecipientSchema,
    text: sentTextSchema,
    attachments: attachmentsSchema,
  })),
  /** The verification code that a web site sent. */
  recordSchema(() => ({
    op: z.literal("code"),
    since: timeSchema,
    message_id: z.nullable(chatIdSchema),
    host: hostSchema.check(
      z.regex(/^(?:[a-z\d](?:[a-z\d-]{0,61}[a-z\d])?\.)+[a-z\d](?:[a-z\d-]{0,61}[a-z\d])?$/),
    ),
  })),
]);
export type MessagesRequest = ValueOf<typeof messagesRequestSchema>;

const handleSchema = textSchema(0, 200);
const nullableNameSchema = z.nullable(handleSchema);
const countSchema = integerSchema(0);
const optionalLocalIdSchema = z.optional(localIdSchema);

const personSchema = recordSchema(() => ({
  /** A phone number or an address, as the store holds it. */
  handle: handleSchema,
  avatar_url: z.optional(
    textSchema(0, 100_000).check(z.regex(/^data:image\/jpeg;base64,[A-Za-z\d+/]+={0,2}$/)),
  ),
  name: nullableNameSchema,
}));
export type MessagesPerson = ValueOf<typeof personSchema>;

const chatFields = () => ({
  id: textSchema(0, 300),
  name: nullableNameSchema,
  participants: listSchema(personSchema, 20),
  group: z.boolean(),
  service: textSchema(0, 20),
  last_message_transport: transportSchema,
  last_at: z.nullable(answeredTimeSchema),
  unread: countSchema,
});
const chatSchema = recordSchema(chatFields);
export type MessagesChat = ValueOf<typeof chatSchema>;

/** An address under the app's own scheme, where the host serves the file to the page. */
const attachmentUrlSchema = z.optional(textSchema(0, 500));

const messageFields = () => ({
  id: textSchema(0, 300),
  local_id: optionalLocalIdSchema,
  at: answeredTimeSchema,
  from_me: z.boolean(),
  delivery: z.optional(z.enum(["pending", "sent", "failed"])),
  transport: transportSchema,
  sender: z.nullable(personSchema),
  truncated: z.boolean(),
  attachments: listSchema(
    recordSchema(() => ({
      name: handleSchema,
      type: textSchema(0, 100),
      id: optionalLocalIdSchema,
      size: z.optional(countSchema),
      url: attachmentUrlSchema,
      /** The file as the store keeps it, unconverted. */
      download_url: attachmentUrlSchema,
    })),
    10,
  ),
});
const wholeMessageSchema = recordSchema(() => ({ ...messageFields(), text: z.string() }));
const messageSchema = recordSchema(() => ({ ...messageFields(), text: textSchema(0, 1000) }));
const neighbourSchema = z.nullable(recordSchema(() => ({ ...messageFields(), text: textSchema(0, 300) })));
export type MessagesMessage = ValueOf<typeof wholeMessageSchema>;

const nullableChatSchema = z.nullable(chatSchema);

export const messagesResultSchema = z.union([
  accessDeniedSchema,
  /** To "chats". */
  recordSchema(() => ({ access: allowedSchema, chats: listSchema(chatSchema, 25) })),
  /** To "inbox". */
  recordSchema(() => ({
    access: allowedSchema,
    inbox: listSchema(
      z.strictObject({ ...chatFields(), local_id: localIdSchema, latest: z.nullable(messageSchema) }),
      50,
    ),
    more: z.boolean(),
  })),
  /** To "inbox_find". */
  recordSchema(() => ({
    access: allowedSchema,
    found: z.nullable(z.strictObject({ ...chatFields(), local_id: localIdSchema })),
  })),
  /** To "inbox_read". */
  recordSchema(() => ({
    access: allowedSchema,
    local: z.literal(true),
    chat: nullableChatSchema,
    messages: listSchema(wholeMessageSchema, 50),
    more: z.boolean(),
  })),
  /** To "read". */
  recordSchema(() => ({
    access: allowedSchema,
    chat: nullableChatSchema,
    messages: listSchema(messageSchema, 50),
    more: z.boolean(),
  })),
  /** To "chat". */
  recordSchema(() => ({ access: allowedSchema, chat: nullableChatSchema })),
  /** To "send", "inbox_send" and "inbox_send_new". */
  recordSchema(() => ({
    access: allowedSchema,
    status: z.enum(["submitted", "sent", "not_sent", "unknown", "not_allowed"]),
  })),
  /** To "code". */
  recordSchema(() => ({
    access: allowedSchema,
    /** The web site that the person approved. */
    approved_host: z.nullish(hostSchema),
    code: z.nullable(
      z.strictObject({
        id: chatIdSchema,
        text: textSchema(0, 1000),
        sender: nullableNameSchema,
        at: answeredTimeSchema,
      }),
    ),
  })),
  /** To "search" and "inbox_search". */
  recordSchema(() => ({
    access: allowedSchema,
    matches: listSchema(
      z.strictObject({
        chat_id: textSchema(0, 300),
        chat_name: textSchema(0, 300),
        local_chat_id: optionalLocalIdSchema,
        message: messageSchema,
        before: neighbourSchema,
        after: neighbourSchema,
      }),
      25,
    ),
  })),
]);
export type MessagesResult = ValueOf<typeof messagesResultSchema>;

/** A verification code that goes to the assistant only once the person has said so. */
const messageCodeReviewSchema = recordSchema(() => ({
  id: z.uuid(),
  /** The conversation that asks. */
  threadId: chatIdSchema,
  host: hostSchema,
  sender: nullableNameSchema,
  at: answeredTimeSchema,
  /** The message that holds the code. */
  text: textSchema(0, 1000),
}));
export type MessageCodeReview = ValueOf<typeof messageCodeReviewSchema>;

/** The people the person wrote to over the last year, most first. */
export const messagesAffinitySchema = z.union([
  accessDeniedSchema,
  recordSchema(() => ({
    access: allowedSchema,
    people: listSchema(
      z.strictObject({
        /** Those of one address-book card, else a single one. */
        handles: listSchema(textSchema(1, 200), 10).check(z.minLength(1)),
        /** Weeks without messages are left out. */
        weeks: listSchema(
          z.strictObject({
            week: patternSchema(/^\d{4}-\d{2}-\d{2}$/),
            sent: countSchema,
            received: countSchema,
            /** A group's message counts for each of its people in part. */
            groups: z.number().check(z.gte(0)),
          }),
          52,
        ).check(z.minLength(1)),
      }),
      200,
    ),
  })),
]);
export type MessagesAffinity = ValueOf<typeof messagesAffinitySchema>;

export const messagesOperations = {
  getMessagesAccess: invokeOp({
    channel: "duvo:messages-access",
    access: "main",
    capability: "messages",
    input: accessRequestSchema,
    output: connectorAccessSchema,
  }),
  openMessagesSettings: invokeOp({
    channel: "duvo:messages-settings",
    access: "main",
    capability: "messages",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** A "code" request also names the conversation that asks, which the person sees in the review. */
  callMessages: invokeOp({
    channel: "duvo:messages-call",
    access: "main",
    capability: "messages",
    input: z.tuple([messagesRequestSchema, z._default(z.nullable(chatIdSchema), null)]),
    output: messagesResultSchema,
  }),
  /** The code that waits for the person, if one does. */
  getMessageCodeReview: invokeOp({
    channel: "duvo:message-code-review",
    access: "main",
    capability: "messages",
    input: emptyRequestSchema,
    output: z.nullable(messageCodeReviewSchema),
  }),
  /** Names the review, and whether the person lets the code go. */
  answerMessageCode: invokeOp({
    channel: "duvo:message-code-answer",
    access: "main",
    capability: "messages",
    input: z.tuple([z.uuid(), z.boolean()]),
    output: nothingSchema,
  }),
  onMessageCodeReviewChanged: signalOp({
    channel: "duvo:message-code-review-changed",
    access: "main",
    capability: "messages",
  }),
  getMessagesAffinity: invokeOp({
    channel: "duvo:messages-affinity",
    access: "main",
    capability: "messages-affinity",
    input: emptyRequestSchema,
    output: messagesAffinitySchema,
  }),
};
