import * as z from "zod/mini";
import { eventOp, invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import {
  bytesSchema,
  cutTextSchema,
  idSchema,
  patternSchema,
  pngAddressSchema,
  recordSchema,
  textLength,
  textSchema,
  type ValueOf,
  webUrlSchema,
} from "./value-schemas";

const appViewId = patternSchema(/^[A-Za-z\d-]{1,64}$/);
const appFrameUrl = webUrlSchema.check(textLength(1, 8192));
const emailRequestId = textSchema(1, 256);
const size = z.number().check(z.gte(0));

const appViewOpenRequestSchema = z.tuple([
  recordSchema(() => ({
    viewId: appViewId,
    appId: idSchema,
    url: appFrameUrl,
    widget: z.optional(z.boolean()),
  })),
]);
export type AppViewOpening = ValueOf<typeof appViewOpenRequestSchema>[0];

const appViewBoxSchema = recordSchema(() => ({
  x: z.number(),
  y: z.number(),
  width: size,
  height: size,
  radius: size,
  /** The person goes into the app, which gets the keys if it shows. */
  takesKeys: z.optional(z.boolean()),
}));
export type AppViewBox = ValueOf<typeof appViewBoxSchema>;
const appViewPlaceRequestSchema = z.tuple([appViewId, z.nullable(appViewBoxSchema), z.boolean()]);

const appViewStateSchema = recordSchema(() => ({
  viewId: appViewId,
  /**
   * "loading" until the frame's runtime reports ready, "revealing" while its page settles out of sight, "ready"
   * once it shows, "failed" when it never will.
   */
  state: z.enum(["loading", "revealing", "ready", "failed"]),
  /** A widget's picture, to show until its view does. */
  image: z.optional(pngAddressSchema(1_000_000)),
  /** The app has changed, and what the person has done in its earlier version keeps that open. */
  isOutdated: z.optional(z.boolean()),
}));
export type AppViewState = ValueOf<typeof appViewStateSchema>;

export const appViewSnapshotLimit = 8 * 1024 * 1024;
const appViewSnapshotSchema = z.nullable(
  recordSchema(() => ({
    mimeType: z.enum(["image/png", "image/jpeg"]),
    bytes: bytesSchema(1, appViewSnapshotLimit),
  })),
);
export type AppViewSnapshot = ValueOf<typeof appViewSnapshotSchema>;

const appViewEmailReviewSchema = recordSchema(() => ({
  viewId: appViewId,
  requestId: emailRequestId,
  confirmationToken: textSchema(1, 1_000_000),
}));
export type AppViewEmailReview = ValueOf<typeof appViewEmailReviewSchema>;

const sentId = cutTextSchema(256);
const sentAddresses = z
  .array(cutTextSchema(1024))
  .check(z.overwrite((addresses: string[]) => addresses.slice(0, 100)));

/** How an app's request to send an e-mail ended, in the words that the app's frame uses for its own result. */
export const appViewEmailAnswerSchema = z.discriminatedUnion("status", [
  recordSchema(() => ({
    status: z.literal("sent"),
    message: z.strictObject({
      message_id: sentId,
      thread_id: sentId,
      to: sentAddresses,
      cc: sentAddresses,
      subject: cutTextSchema(1000),
    }),
  })),
  recordSchema(() => ({
    status: z.literal("cancelled"),
    reason: z.enum(["cancelled_by_user", "review_busy", "confirmation_unavailable"]),
  })),
  recordSchema(() => ({
    status: z.literal("failed"),
    error_code: z.catch(patternSchema(/^[a-z\d_]{1,64}$/), "request_failed"),
    error_message: cutTextSchema(1000),
  })),
]);
export type AppViewEmailAnswer = ValueOf<typeof appViewEmailAnswerSchema>;

/** What a popped-out window shows: the widget's card or the full app. */
export const appWindowModeSchema = z.enum(["widget", "app"]);
export type AppWindowMode = z.infer<typeof appWindowModeSchema>;

/**
 * A switch of mode, in the page's pixels: for its duration the window holds both sizes, with the current content
 * moved by `shift` and the new one due at `target`.
 */
const appWindowChangeSchema = recordSchema(() => ({
  shift: z.strictObject({ x: z.number(), y: z.number() }),
  target: z.strictObject({
    x: z.number(),
    y: z.number(),
    width: z.number().check(z.gt(0)),
    height: z.number().check(z.gt(0)),
  }),
}));
export type AppWindowChange = ValueOf<typeof appWindowChangeSchema>;

/** A page acts only on the views that it opened: for any other id these operations do nothing. */
export const appsOperations = {
  /**
   * Opens an app over the page's window, or takes back a kept view of the same app and address. An open view that is
   * given another address goes there as soon as that takes nothing from the person, or at once when it is told again.
   */
  openAppView: invokeOp({
    channel: "duvo:app-view-open",
    access: "appHost",
    input: appViewOpenRequestSchema,
    output: nothingSchema,
  }),
  preconnectAppView: invokeOp({
    channel: "duvo:app-view-preconnect",
    access: "appHost",
    input: z.tuple([appFrameUrl]),
    output: nothingSchema,
  }),
  purgeAppViewCache: invokeOp({
    channel: "duvo:app-view-purge-cache",
    access: "appHost",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** No box hides the view. One that isn't shown waits out of sight, where it doesn't paint. */
  placeAppView: invokeOp({
    channel: "duvo:app-view-place",
    access: "appHost",
    input: appViewPlaceRequestSchema,
    output: nothingSchema,
  }),
  /** A still picture, or null unless the view is ready and shown. */
  captureAppView: invokeOp({
    channel: "duvo:app-view-capture",
    access: "appHost",
    input: z.tuple([appViewId]),
    output: appViewSnapshotSchema,
  }),
  setAppViewToken: invokeOp({
    channel: "duvo:app-view-token",
    access: "appHost",
    input: z.tuple([appViewId, textSchema(1, 8192)]),
    output: nothingSchema,
  }),
  /** A ready view stays loaded out of sight, among the few that the host keeps. */
  closeAppView: invokeOp({
    channel: "duvo:app-view-close",
    access: "appHost",
    input: z.tuple([appViewId]),
    output: nothingSchema,
  }),
  onAppViewState: eventOp({
    channel: "duvo:app-view-state",
    access: "appHost",
    payload: appViewStateSchema,
  }),
  /** An app asks to send an e-mail and waits for the person's review. */
  onAppViewEmailReview: eventOp({
    channel: "duvo:app-view-email-review",
    access: "appHost",
    payload: appViewEmailReviewSchema,
  }),
  answerAppViewEmailReview: invokeOp({
    channel: "duvo:app-view-email-answer",
    access: "appHost",
    input: z.tuple([appViewId, emailRequestId, appViewEmailAnswerSchema]),
    output: nothingSchema,
  }),
  /** Pops a conversation's widget out into a window of its own, or brings that window forward. */
  openAppWindow: invokeOp({
    channel: "duvo:app-window-open",
    access: "main",
    input: z.tuple([recordSchema(() => ({ threadId: idSchema, appId: idSchema }))]),
    output: nothingSchema,
  }),
  setAppWindowMode: invokeOp({
    channel: "duvo:app-window-mode",
    access: "popout",
    input: z.tuple([appWindowModeSchema]),
    output: appWindowChangeSchema,
  }),
  /** Ends a switch of mode once the page's motion is done: the window takes its target size. */
  settleAppWindow: invokeOp({
    channel: "duvo:app-window-settle",
    access: "popout",
    input: emptyRequestSchema,
    output: nothingSchema,
  }),
  /** Moves the frameless window with the pointer, whose place on the screen each call names. */
  dragAppWindow: invokeOp({
    channel: "duvo:app-window-drag",
    access: "popout",
    input: z.tuple([z.enum(["start", "move"]), z.number(), z.number()]),
    output: nothingSchema,
  }),
};
