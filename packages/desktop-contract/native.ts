import * as z from "zod/mini";
import { GROUP_LINK_TOKEN } from "@/packages/app-config/client-routes";
import { eventOp, invokeOp } from "./operation";
import { USE_CASE_REFERENCE } from "./own-link";
import { accessRequestSchema, emptyRequestSchema, nothingSchema } from "./shared-records";
import {
  bytesSchema,
  idSchema,
  integerSchema,
  listSchema,
  patternSchema,
  recordSchema,
  secureUrlSchema,
  textLength,
  textSchema,
  type ValueOf,
} from "./value-schemas";

export const threadIdSchema = idSchema;
const notificationIdSchema = idSchema;
const groupLinkTokenSchema = patternSchema(GROUP_LINK_TOKEN);
const useCaseReferenceSchema = patternSchema(USE_CASE_REFERENCE);

/**
 * The account that the page believes signed in. The host acts only for the account it holds, so a page that still
 * works for an earlier one reaches nothing of the next.
 */
const accountUidSchema = textSchema(1, 128);

/** In hexadecimal. Tokens have 32 bytes today, and may grow to 100. */
export const apnsDeviceTokenSchema = patternSchema(/^(?:[\da-f]{2}){32,100}$/i);

/** A link that the client opens itself. */
export const nativeLinkSchema = z.discriminatedUnion("kind", [
  recordSchema(() => ({ kind: z.literal("use-case"), reference: useCaseReferenceSchema })),
  recordSchema(() => ({ kind: z.literal("invitation"), token: idSchema })),
  recordSchema(() => ({ kind: z.literal("workspace-invitation"), token: groupLinkTokenSchema })),
  recordSchema(() => ({ kind: z.literal("workspace-link"), token: groupLinkTokenSchema })),
  recordSchema(() => ({ kind: z.literal("workspace"), workspaceId: idSchema })),
  recordSchema(() => ({ kind: z.literal("app"), appId: idSchema })),
  recordSchema(() => ({ kind: z.literal("account-invites") })),
  /** A coding agent asks to connect. */
  recordSchema(() => ({ kind: z.literal("connect-agent"), requestId: patternSchema(/^[\w-]{22,64}$/) })),
]);
export type NativeLink = ValueOf<typeof nativeLinkSchema>;

/** What the host takes of one request of the share and intents extensions. */
export const nativeRequestLimits = {
  attachments: 4,
  /** Of all attachments together. */
  attachmentBytes: 20 * 1024 * 1024,
  textBytes: 100 * 1024,
} as const;

/** An extension asks to send something. */
export const nativeSendRequestSchema = recordSchema(() => ({
  id: z.uuid(),
  target: z.discriminatedUnion("kind", [
    /** The assistant's main conversation. */
    z.strictObject({ kind: z.literal("main") }),
    z.strictObject({
      kind: z.literal("thread"),
      threadId: threadIdSchema,
      /** What the person had before them as they wrote. */
      messageId: z.optional(idSchema),
    }),
  ]),
  text: textSchema(0, nativeRequestLimits.textBytes),
  attachments: listSchema(
    z.strictObject({
      filename: textSchema(1, 255),
      mimeType: textSchema(1, 255),
      bytes: bytesSchema(0, nativeRequestLimits.attachmentBytes),
    }),
    nativeRequestLimits.attachments,
  ),
}));
export type NativeSendRequest = ValueOf<typeof nativeSendRequestSchema>;

const nativeRequestAnswerSchema = recordSchema(() => ({
  /** "setup" when the account hasn't finished setting up, "unconfirmed" when it may have been sent all the same. */
  outcome: z.enum(["accepted", "signed-out", "setup", "unavailable", "too-large", "failed", "unconfirmed"]),
  /** Where the request went. After a failure, where its text still waits. */
  threadId: z.optional(threadIdSchema),
  threadTitle: z.optional(textSchema(0, 200)),
}));
export type NativeRequestAnswer = ValueOf<typeof nativeRequestAnswerSchema>;

const openedMessageSchema = z.optional(textSchema(0, 128));

/** What the system handed the client for the page to do. */
export const nativeIntentSchema = z.discriminatedUnion("kind", [
  recordSchema(() => ({
    kind: z.literal("open-thread"),
    threadId: threadIdSchema,
    messageId: openedMessageSchema,
    /** There when the person chose a notification. */
    notification: z.optional(z.strictObject({ messageId: openedMessageSchema })),
  })),
  recordSchema(() => ({
    kind: z.literal("open-group-link"),
    token: groupLinkTokenSchema,
    /** The link also joins the group's call. */
    call: z.optional(z.boolean()),
  })),
  recordSchema(() => ({ kind: z.literal("open-link"), link: nativeLinkSchema })),
  recordSchema(() => ({ kind: z.literal("send"), request: nativeSendRequestSchema })),
  recordSchema(() => ({ kind: z.literal("mark-read"), threadId: threadIdSchema, messageId: idSchema })),
]);
export type NativeIntent = ValueOf<typeof nativeIntentSchema>;

/** A chat as the system's own surfaces show it. */
const nativeThreadSummarySchema = recordSchema(() => ({
  id: threadIdSchema,
  title: textSchema(0, 200),
  kind: z.enum(["main_agent", "private", "direct", "group", "unknown"]),
  unreadCount: integerSchema(0),
  isPinned: z.boolean(),
  isMuted: z.boolean(),
  lastMessageText: z.optional(textSchema(0, 280)),
  lastMessageAt: z.optional(z.iso.datetime()),
  mainColor: z.optional(patternSchema(/^#[\da-f]{6}$/i)),
}));
export type NativeThreadSummary = ValueOf<typeof nativeThreadSummarySchema>;

const threadIdsSchema = listSchema(threadIdSchema, 500);

/** The chats that the system's current Focus shows, or null when none filters the client. */
export const nativeFocusFilterSchema = z.nullable(recordSchema(() => ({ threadIds: threadIdsSchema })));
export type NativeFocusFilter = ValueOf<typeof nativeFocusFilterSchema>;

export const notificationPermissionSchema = z.enum(["not-determined", "denied", "authorized"]);
export type NotificationPermission = z.infer<typeof notificationPermissionSchema>;

const actionSchema = textSchema(1, 100);
const replyFailureSchema = textSchema(1, 200);

/** The words on notifications, in the person's language. */
const notificationCopySchema = recordSchema(() => ({
  replyPlaceholder: actionSchema,
  replyFailed: replyFailureSchema,
  replyUnconfirmed: replyFailureSchema,
  markRead: actionSchema,
  reply: actionSchema,
  copy: actionSchema,
  dismiss: actionSchema,
}));
export type NotificationCopy = ValueOf<typeof notificationCopySchema>;

const notificationTitleSchema = textSchema(1, 200);
const notificationBodySchema = textSchema(0, 500);

export const surfaceNotificationSchema = z.union([
  /** Of a message. */
  recordSchema(() => ({
    id: notificationIdSchema,
    threadId: threadIdSchema,
    title: notificationTitleSchema,
    subtitle: z.optional(notificationTitleSchema),
    picture: z.optional(secureUrlSchema.check(textLength(1, 2048))),
    body: notificationBodySchema,
    silent: z.boolean(),
    /** Someone is calling. */
    call: z.optional(z.literal(true)),
  })),
  /** Of a workspace. */
  recordSchema(() => ({
    id: notificationIdSchema,
    workspaceId: idSchema,
    title: notificationTitleSchema,
    body: notificationBodySchema,
    silent: z.boolean(),
  })),
]);
export type SurfaceNotification = ValueOf<typeof surfaceNotificationSchema>;

const notificationShowRequestSchema = z.tuple([surfaceNotificationSchema, accountUidSchema]);

/** "blocked" by the system's settings; "dropped" by the host, as for another account. */
const notificationShowAnswerSchema = z.enum(["posted", "blocked", "dropped"]);
export type NotificationShowAnswer = z.infer<typeof notificationShowAnswerSchema>;

export const nativeOperations = {
  onNativeIntent: eventOp({
    channel: "duvo:native-intent",
    access: "main",
    payload: nativeIntentSchema,
  }),
  /** From here on the page takes intents, those that waited first. */
  nativeIntentsReady: invokeOp({
    channel: "duvo:native-intents-ready",
    access: "main",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Answers an intent to send, named by its request's id. */
  answerNativeRequest: invokeOp({
    channel: "duvo:native-request-answer",
    access: "main",
    input: z.tuple([z.uuid(), nativeRequestAnswerSchema]),
    output: nothingSchema,
  }),
  /** Replaces the whole list that the system's search and lists of chats show. */
  publishNativeThreads: invokeOp({
    channel: "duvo:native-threads-publish",
    access: "main",
    capability: "thread-directory",
    input: z.tuple([listSchema(nativeThreadSummarySchema, 500), accountUidSchema]),
    output: nothingSchema,
  }),
  getNativeFocusFilter: invokeOp({
    channel: "duvo:native-focus",
    access: "main",
    capability: "native",
    input: emptyRequestSchema,
    output: nativeFocusFilterSchema,
  }),
  onNativeFocusFilterChanged: eventOp({
    channel: "duvo:native-focus-changed",
    access: "main",
    capability: "native",
    payload: nativeFocusFilterSchema,
  }),
  /** The push token, or null where there is no push service. */
  registerForPush: invokeOp({
    channel: "duvo:push-register",
    access: "main",
    capability: "native",
    input: z.tuple([accountUidSchema]),
    output: z.nullable(apnsDeviceTokenSchema),
  }),
  notificationAccess: invokeOp({
    channel: "duvo:notification-access",
    access: "main",
    capability: "notifications",
    input: accessRequestSchema,
    output: notificationPermissionSchema,
  }),
  openNotificationSettings: invokeOp({
    channel: "duvo:notification-settings",
    access: "main",
    capability: "notifications",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  configureNotifications: invokeOp({
    channel: "duvo:notifications-configure",
    access: "main",
    capability: "notifications",
    input: z.tuple([notificationCopySchema]),
    output: nothingSchema,
  }),
  showNotification: invokeOp({
    channel: "duvo:notification-show",
    access: "main",
    capability: "notifications",
    input: notificationShowRequestSchema,
    output: notificationShowAnswerSchema,
  }),
  /** Takes away the notifications of chats that were read. */
  clearNotifications: invokeOp({
    channel: "duvo:notifications-clear",
    access: "main",
    capability: "notifications",
    input: z.tuple([threadIdsSchema]),
    output: nothingSchema,
  }),
  /** Takes away the notifications of messages that are gone. */
  removeNotifications: invokeOp({
    channel: "duvo:notifications-remove",
    access: "main",
    capability: "notifications",
    input: z.tuple([listSchema(notificationIdSchema, 500)]),
    output: nothingSchema,
  }),
  /** The count of unread messages on the application's icon. */
  setBadge: invokeOp({
    channel: "duvo:badge",
    access: "main",
    capability: "notifications",
    input: z.tuple([integerSchema(0), accountUidSchema]),
    output: nothingSchema,
  }),
};
