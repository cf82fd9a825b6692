/*
 * Connects the page to what the system shows outside the client's windows. Intents from there
 * reach the page through `observe`, which hands each one to a handler; a send request also gets an
 * answer back. The chat directory, Focus filter, notifications and push registration stand beside
 * it, each present only where the bridge has it. The two notification adapters share one emitter,
 * so a notification that the system blocks while showing is heard by those who listen through the
 * access adapter.
 */
import type { BridgeFunction, DesktopBridge } from "@/packages/desktop-contract/contract";
import type {
  NativeFocusFilter,
  NativeIntent,
  NativeLink,
  NativeRequestAnswer,
  NativeSendRequest,
} from "@/packages/desktop-contract/native";
import { createEmitter } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { createHostValue } from "./host-value";
import { logRefusal } from "./log-refusal";
import {
  adaptNotificationAccess,
  adaptNotifications,
  type NotificationAccess,
  type Notifications,
} from "./notifications";
import { offers } from "./offers";

/** Where the system shows the client outside its windows, and what people ask of it from there. */
export type NativeSurfaces = Readonly<{
  /** Intents that waited for the page come first. Returns the end of it. */
  observe(handlers: NativeIntentHandlers): () => void;
  directory?: Readonly<{ publish: BridgeFunction<"publishNativeThreads"> }>;
  focus?: FocusFilter;
  notifications?: Notifications;
  notificationPermission?: NotificationAccess;
  push?: Readonly<{ register: BridgeFunction<"registerForPush"> }>;
}>;

export type NativeIntentHandlers = Readonly<{
  openThread(threadId: string, at?: PlaceInThread): void;
  openGroupLink(token: string, options?: Readonly<{ call: boolean }>): void;
  openLink(link: NativeLink): void;
  markRead(threadId: string, messageId: string): void;
  send(request: NativeSendRequest): Promise<NativeRequestAnswer>;
}>;

type PlaceInThread = Pick<Extract<NativeIntent, { kind: "open-thread" }>, "messageId" | "notification">;

export function adaptNativeSurfaces(bridge: DesktopBridge): NativeSurfaces | undefined {
  // These three requests carry the intents. Without them the whole adapter is absent, even if the
  // bridge could show notifications.
  if (!offers(bridge, "onNativeIntent", "nativeIntentsReady", "answerNativeRequest")) return undefined;
  const { publishNativeThreads, registerForPush } = bridge;
  const blocked = createEmitter();

  return {
    observe(handlers) {
      const stopListening = bridge.onNativeIntent(async (intent) => {
        // Other kinds are handed over and done: nothing goes back to the host for them.
        if (intent.kind !== "send") return dispatch(intent, handlers);
        // `send` turns a failed handler into an answer, so the host gets a reply under the
        // request's id either way.
        const answer = await send(intent.request, handlers);
        await bridge
          .answerNativeRequest(intent.request.id, answer)
          .catch(logRefusal("Could not answer a native request"));
      });
      // Comes after the subscription, so that a listener is in place once the host hears that the
      // page is ready.
      bridge.nativeIntentsReady().catch(logRefusal("Could not take native intents"));
      return stopListening;
    },
    directory: publishNativeThreads && { publish: publishNativeThreads },
    focus: adaptFocusFilter(bridge),
    notifications: adaptNotifications(bridge, blocked.emit),
    notificationPermission: adaptNotificationAccess(bridge, blocked),
    push: registerForPush && { register: registerForPush },
  };
}

function dispatch(intent: Exclude<NativeIntent, { kind: "send" }>, handlers: NativeIntentHandlers): void {
  switch (intent.kind) {
    case "open-thread": {
      const { threadId, messageId, notification } = intent;
      // Either field is enough to name a place: an intent with only a `messageId` passes that and
      // an undefined `notification`. With neither, `at` is left out altogether.
      if (messageId === undefined && notification === undefined) handlers.openThread(threadId);
      else handlers.openThread(threadId, { messageId, notification });
      break;
    }
    case "open-group-link":
      if (intent.call) handlers.openGroupLink(intent.token, { call: true });
      else handlers.openGroupLink(intent.token);
      break;
    case "open-link":
      handlers.openLink(intent.link);
      break;
    case "mark-read":
      handlers.markRead(intent.threadId, intent.messageId);
  }
}

/** The extension waits for an answer, so a failure is one too. */
async function send(
  request: NativeSendRequest,
  handlers: NativeIntentHandlers,
): Promise<NativeRequestAnswer> {
  // The copying is inside the `try` as well, so an attachment that can't be copied also ends as
  // "failed".
  try {
    // What crossed the bridge may be a view of a larger buffer.
    const attachments = request.attachments.map((file) => ({ ...file, bytes: new Uint8Array(file.bytes) }));
    return await handlers.send({ ...request, attachments });
  } catch (error) {
    logRefusal("A native request failed")(error);
    return { outcome: "failed" };
  }
}

/** The chats that the system's current Focus shows. Null shows all. */
export type FocusFilter = Observable<Readonly<{ threadIds: ReadonlySet<string> }> | null>;

export function adaptFocusFilter(bridge: DesktopBridge): FocusFilter | undefined {
  if (!offers(bridge, "getNativeFocusFilter", "onNativeFocusFilterChanged")) return undefined;
  // Null must stay null and not become an empty set: null shows all chats, while an empty set
  // names none.
  const asSet = (filter: NativeFocusFilter) => filter && { threadIds: new Set(filter.threadIds) };
  const { getSnapshot, subscribe, set, load } = createHostValue({
    initial: null,
    read: () => bridge.getNativeFocusFilter().then(asSet),
    onFailure: logRefusal("Could not read the Focus filter"),
  });
  // Once a change has come this way, the answer to a read still under way is dropped, so an older
  // filter can't replace a newer one. The listener is never detached, so it lasts beyond any
  // subscriber.
  bridge.onNativeFocusFilterChanged((filter) => set(asSet(filter)));
  // Ahead of the chat list, which would otherwise show everything for a moment.
  load();
  return { getSnapshot, subscribe };
}
