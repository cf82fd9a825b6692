/*
 * Checks that a new message in a chat gets its one banner and stays unread, even if an earlier
 * message was read shortly before and the service's moods disturb the traffic. startSession opens
 * a window on a simulated device, playSystem stands for the system's notifications, and
 * startNotifying joins both and collects what is shown. The test then plays the same twelve rounds
 * for each of two seeds, reading the first message in different ways and after different waits.
 * Misses are gathered with a trace of the chat's row and judged together at the end.
 */
import { afterAll, expect, onTestFinished, test, vi } from "vitest";
import type { NativeSendRequest, SurfaceNotification } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { SessionDevice } from "@/renderer/account/device/session-device";
import { followNotices } from "@/renderer/account/follow-notices";
import { keepPushToken } from "@/renderer/account/native-surfaces/keep-push-token";
import { publishSessionNotifications } from "@/renderer/account/native-surfaces/publish-session-notifications";
import { publishThreadDirectory } from "@/renderer/account/native-surfaces/publish-thread-directory";
import { createPushTokensApi } from "@/renderer/account/native-surfaces/push-tokens-api";
import { sendNativeRequest } from "@/renderer/account/native-surfaces/send-native-request";
import { tellOfFailedSends } from "@/renderer/account/native-surfaces/tell-of-failed-sends";
import { tellOfInvitations } from "@/renderer/account/native-surfaces/tell-of-invitations";
import { tellOfPhoneQuestions } from "@/renderer/account/native-surfaces/tell-of-phone-questions";
import { createIncomingGroupCalls } from "@/renderer/calls/incoming/incoming-group-calls";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import { countedUnread } from "@/renderer/chat/threads/ordered-rows";
import type { MessagesInboxSnapshot } from "@/renderer/messages-inbox/messages-inbox";
import { sampleChat, sampleMessage } from "@/renderer/messages-inbox/testing/sample-messages";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import type { FocusFilter, NativeSurfaces } from "@/renderer/platform/host/native-surfaces";
import type { Notifications } from "@/renderer/platform/host/notifications";
import {
  createWindowNotices,
  type InWindow,
  type WindowNotice,
} from "@/renderer/platform/host/window-notices";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { noteServiceTime } from "@/renderer/platform/service-clock";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import type { HideReplies } from "@/renderer/platform/settings/hide-replies";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { clientsOf } from "@/tests/chat/api-clients";
import { pass, ROUTES, textOf } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

const HOUR_MS = 3_600_000;
// Files that share the thread and play another date would take the service's time from here.
afterAll(() => void vi.resetModules());

const MEMBERS = "GET api/v1/threads/:thread/members";

/**
 * Gives a session the parts that publishing needs, with empty account fields where only the ids
 * matter. The caller has to call `end` before starting another one.
 */
async function startSession() {
  const device = createPunctualDevice();
  const { engine, kill, surroundings } = await device.openWindow();
  const lifetime = new AbortController();
  const { id: profileId, uid } = device.service.accounts.ready;
  const session = {
    account: { environment: "", auth: { projectId: "", tenantId: null, uid }, profileId },
    chat: engine,
    device: undefined,
    queryClient: createQueryClient(),
    signal: lifetime.signal,
  };
  // The signal is aborted first, so whatever hangs on the session stops before its window is
  // killed.
  const end = () => {
    lifetime.abort();
    kill();
  };
  const hideReplies = createObservableValue<HideReplies>("groups");
  return { ...device, engine, surroundings, session, hideReplies, end };
}

/** The system's notifications behind what decides how each thing reaches the person. */
function playSystem({
  settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS),
  visibleThread = createObservableValue<string | undefined>(undefined),
  callIn = (): ReturnType<InWindow["callIn"]> => undefined,
} = {}) {
  // show answers true by default, as a system that accepts the notification would; startNotifying
  // swaps in its own version to record them.
  const system = {
    configure: vi.fn(),
    show: vi.fn<Notifications["show"]>(() => true),
    clear: vi.fn<Notifications["clear"]>(),
    remove: vi.fn<Notifications["remove"]>(),
    setBadge: vi.fn<Notifications["setBadge"]>(),
  };
  const { notifications, notices } = createWindowNotices(system, settings, {
    threadInSight: visibleThread,
    callIn,
  });
  return { system, notifications, notices, settings, visibleThread };
}

/** Nobody is at the window, unless the test says so. An earlier run knew of nothing that happens in `since`. */
async function startNotifying(since?: (parts: Awaited<ReturnType<typeof startSession>>) => void) {
  // Left mutable on purpose: hasFocus and callIn look into it at every call, so a test can move
  // the focus or start a call after the set-up.
  const window: { isFocused?: boolean; call?: ReturnType<InWindow["callIn"]> } = {};
  const toasts: WindowNotice[] = [];
  vi.stubGlobal("document", { visibilityState: "visible", hasFocus: () => window.isFocused === true });
  onTestFinished(() => void vi.unstubAllGlobals());
  const parts = await startSession();
  // Taken before `since` runs, so whatever that does is missing from it and counts as news for
  // this run. Without `since` it is undefined, meaning that no earlier run is known.
  const lastKnown = since && parts.engine.threads.getSnapshot().threads;
  since?.(parts);
  await pass();
  const invitations = createEmitter<IncomingCallInvitation | undefined>();
  // Calls are built from fakes: every one may ring, and only those in the Lisbon thread are taken
  // from cards.
  const incoming = createIncomingGroupCalls({
    viewerId: parts.session.account.profileId,
    ...{ call: createFakeGroupCall(), client: { decline: async () => {} }, invitations },
    rings: () => true,
    fromCards: (threadId) => threadId === parts.threads.lisbon,
    nameIn: () => undefined,
  });
  parts.engine.callCards.subscribe(incoming.receive);
  const groupCalls = { ...createFakeSessionCalls().groupCalls, incoming };
  const shown: SurfaceNotification[] = [];
  const { system, notifications, notices, settings, visibleThread } = playSystem({
    callIn: () => window.call,
  });
  notices.foregroundMessages.subscribe((notice) => toasts.push(notice));
  // push returns the new length, at least 1, so the comparison both records the notification and
  // reports it as shown.
  system.show.mockImplementation((notification) => shown.push(notification) > 0);
  const focus = createObservableValue<ReturnType<FocusFilter["getSnapshot"]>>(null);
  const noMessages = { chats: [], notificationChats: [], more: false, storageFailed: false };
  const inbox = createObservableValue<MessagesInboxSnapshot>({ status: "loading", ...noMessages });
  // Only the inbox is filled in, hence the cast; anything else read from this device would be
  // undefined.
  const device = createObservableValue({ messagesInbox: inbox }) as unknown as SessionDevice;
  publishSessionNotifications({
    ...{ session: { ...parts.session, groupCalls, device }, notifications, settings, focus, lastKnown },
    visibleThread,
  });
  // What an earlier run left is gone.
  system.remove.mockClear();
  /** What the system has shown since the last look, in brackets where it made no sound. */
  const banners = () => shown.splice(0).map(({ body, silent }) => (silent ? `(${body})` : body));
  return {
    ...{ ...parts, shown, banners, toasts, notifications: system, settings, focus, inbox, window },
    invite: invitations.emit,
  };
}


test("moods", async () => {
  const lost: string[] = [];
  // Each seed gets a new device and session, so nothing read or shown under the first can colour
  // the second.
  for (const seed of [6, 22]) {
    const { chat, threads, shown, service, engine, end } = await startNotifying();
    // Set once the session is up, so the start itself isn't subject to this seed.
    service.moods.set(seed);
    // The subscription keeps the conversation open through all rounds, and the three seconds let
    // it load before the first message.
    const { conversation } = await (async () => { const conversation = engine.conversation(threads.maya); conversation.subscribe(() => {}); await pass(3000); return { conversation }; })();
    let lastRow = "";
    const trace: string[] = [];
    // Notes the row only when one of these fields has changed, with ids and times cut to their
    // last digits to keep the trace readable. It serves the failure message alone.
    engine.threads.subscribe(() => {
      const row = engine.threads.peek(threads.maya);
      const now = JSON.stringify([row?.lastMessageText, row?.lastMessageId?.slice(-8), row?.unreadCount, row?.lastReadMessageId?.slice(-8), Number(row?.updatedAt) % 1e7]);
      if (now !== lastRow) trace.push(`${Date.now() % 1e7} ${now}`);
      lastRow = now;
    });
    for (let round = 0; round < 12; round++) {
      // Emptied in place, as the subscriber above holds on to this very array.
      trace.length = 0;
      const text = `News ${round}`;
      // The ways of reading take turns: 0 reads on the service's side, 1 through the open
      // conversation, 2 through the thread list, and 3 leaves the message unread. With the second
      // wait changing every three rounds out of step with these four, twelve rounds pair each way
      // with each of the waits 0, 100 and 500 ms once.
      const how = round % 4;
      const { id } = chat.write({ thread: threads.maya, by: "maya", text });
      // This wait stays the same for three rounds at a time. Round 7, for example, waits 50 ms
      // here (7 / 3 rounds down to 2), leaves the message unread (7 % 4 is 3) and waits 100 ms
      // before the second one.
      await pass([6000, 300, 50, 1200][Math.floor(round / 3)] ?? 0);
      if (how === 0) chat.read({ thread: threads.maya });
      else if (how === 1) conversation.markRead(id);
      else if (how === 2) void engine.threads.markRead(threads.maya, id);
      await pass([0, 100, 500, 900][round % 3] ?? 0);
      const next = `Second ${round}`;
      chat.write({ thread: threads.maya, by: "maya", text: next });
      // Long enough for a delayed banner, or a wrongly repeated one, to turn up before the count.
      await pass(8000);
      // Takes the banners of both messages and empties the list for the next round.
      const bodies = shown.splice(0).map(({ body }) => body);
      // Exactly one banner is right for the second message: none means that the earlier reading
      // swallowed it, two that it was announced again. The first message's banner isn't judged,
      // since a quick read may forestall it.
      if (bodies.filter((body) => body === next).length !== 1) lost.push(`${seed}.${round} ${how} ${bodies}\n${trace.join("\n")}`);
      const row = engine.threads.peek(threads.maya);
      // Nobody has read the second message yet, so a count of zero means that the earlier reading
      // was stretched over it.
      if (row?.unreadCount === 0) lost.push(`${seed}.${round} row ${JSON.stringify(row)}`);
      // Clears the chat and lets that settle, so every round starts with nothing unread.
      chat.read({ thread: threads.maya });
      await pass(3000);
    }
    // Both must happen before the next seed sets up its own device, or the old session would go on
    // beside it.
    end();
    vi.useRealTimers();
  }
  // Prints at most forty misses with their traces, since the assertion below would only give their
  // number.
  console.log(lost.length, lost.slice(0, 40).join("\n"));
  expect(lost.length).toBe(0);
}, 300_000);
