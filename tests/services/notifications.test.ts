/*
 * Everything that reaches a person outside the chat window is driven here from a simulated
 * service: banners, toasts, badges, chat lists, push tokens and replies typed into notifications.
 * A session is opened on a device, the code under test is attached to its engine, and mocks record
 * what arrives at the system. Tests then change the service's data, let time go by and compare the
 * records. Timing carries much of the meaning, since a banner waits a moment for names, edits and
 * reads, and a changed one waits up to half a minute.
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
 * Opens a window for the ready account and builds the session around its engine. The session's
 * signal belongs to this function, so only end() aborts it.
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
  // The signal is aborted before the window is killed, so whatever listens to the session is told
  // to stop first.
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
  // Only the system's side is mocked. Settings, the thread in sight and the window's calls pass
  // through the real notices, so a recorded call is what is left after their decisions. show
  // answers true, as if the system had displayed it.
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
  // This object is read through closures each time, so a test can change the focus or the call
  // state long after everything was started.
  const window: { isFocused?: boolean; call?: ReturnType<InWindow["callIn"]> } = {};
  const toasts: WindowNotice[] = [];
  vi.stubGlobal("document", { visibilityState: "visible", hasFocus: () => window.isFocused === true });
  onTestFinished(() => void vi.unstubAllGlobals());
  const parts = await startSession();
  // The snapshot has to be taken before since runs. Taken afterwards, it would already hold the
  // new messages, and nothing would count as having happened between two runs.
  const lastKnown = since && parts.engine.threads.getSnapshot().threads;
  since?.(parts);
  await pass();
  const invitations = createEmitter<IncomingCallInvitation | undefined>();
  const groupCall = createFakeGroupCall();
  const incoming = createIncomingGroupCalls({
    viewerId: parts.session.account.profileId,
    ...{ call: groupCall, client: { decline: async () => {} }, invitations },
    rings: () => true,
    fromCards: (threadId) => threadId === parts.threads.lisbon,
    nameIn: () => undefined,
  });
  parts.engine.callCards.subscribe(incoming.receive);
  const groupCalls = { ...createFakeSessionCalls().groupCalls, call: groupCall, incoming };
  // One array holds all banners, and banners() empties it. A test that reads shown directly leaves
  // its entries there for the next banners() call.
  const shown: SurfaceNotification[] = [];
  const { system, notifications, notices, settings, visibleThread } = playSystem({
    callIn: () => window.call,
  });
  notices.foregroundMessages.subscribe((notice) => toasts.push(notice));
  // push returns the new length, which is at least 1, so this both records the notification and
  // answers true.
  system.show.mockImplementation((notification) => shown.push(notification) > 0);
  const focus = createObservableValue<ReturnType<FocusFilter["getSnapshot"]>>(null);
  const noMessages = { chats: [], notificationChats: [], more: false, storageFailed: false };
  // The Messages inbox starts as loading and empty, so it contributes nothing until a test fills
  // it and sets it to ready.
  const inbox = createObservableValue<MessagesInboxSnapshot>({ status: "loading", ...noMessages });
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
    ...{ ...parts, shown, banners, toasts, notifications: system, settings, focus, inbox, window, groupCall },
    invite: invitations.emit,
  };
}

test("a message notifies with the names that it needs, counts, and is taken back once it was read", async () => {
  const { chat, threads, shown, notifications, session, settings, end } = await startNotifying();
  const { uid } = session.account.auth;
  const unread = session.chat.threads.getSnapshot().unreadTotal;
  // The badge is set exactly once at the start, with the account's uid beside the count.
  expect(notifications.setBadge.mock.calls).toEqual([[unread, uid]]);

  const { id } = chat.write({ thread: threads.theo, by: "theo", text: "Running late" });
  await pass(1_000);
  // Answered from another device, which has yet to show what came before.
  chat.write({ thread: threads.theo, text: "No hurry" });
  await pass(1_000);
  // Two messages were written but one is shown: the person's own reply makes no banner. It doesn't
  // count either, so the badge goes up by one, for Theo's line alone.
  expect(shown).toEqual([{ id, threadId: threads.theo, title: "Theo", body: "Running late", silent: false }]);
  expect(notifications.setBadge.mock.lastCall).toEqual([unread + 1, uid]);
  settings.set({ ...settings.getSnapshot(), badge: false });
  // No time passes between the change and this check, so the badge has to drop to 0 in the same
  // step as the setting.
  expect(notifications.setBadge.mock.lastCall).toEqual([0, uid]);

  chat.read({ thread: threads.theo });
  await pass();
  expect(notifications.clear.mock.lastCall).toEqual([[threads.theo]]);

  end();
  chat.write({ thread: threads.theo, by: "theo", text: "Too late" });
  await pass(1_000);
  // The length is still 1 because the ended session must no longer react to the service, though
  // the mocks are still in place.
  expect(shown).toHaveLength(1);
});

test("nothing shows of what was read elsewhere at once, or deleted while its names were being fetched", async () => {
  const { chat, threads, shown, notifications, service } = await startNotifying();
  chat.write({ thread: threads.theo, by: "theo", text: "Read at once" });
  // Only 100 ms go by before the chat is read, while a banner may take up to a second. The read
  // therefore has to cancel a banner that is still waiting.
  await pass(100);
  chat.read({ thread: threads.theo });
  await pass(1_000);

  // The names arrive 500 ms late, so after 1,100 ms the message still has no banner, and the
  // delete falls into that gap.
  service.faults.next(MEMBERS, { delayMs: 500 });
  const { id } = chat.write({ thread: threads.maya, by: "maya", text: "Never mind" });
  await pass(1_100);
  chat.deleteMessage({ thread: threads.maya, by: "maya", message: id });
  await pass(1_000);
  expect(shown.map(({ body }) => body)).toEqual([]);
  // The removal is asked for even though no banner came up; it is the only one, so the message
  // that was read at once needed none.
  expect(notifications.remove.mock.calls).toEqual([[[id]]]);

  // Without its names it still tells what is new.
  service.faults.next(MEMBERS, { refuse: { status: 500 } });
  chat.write({ thread: threads.lisbon, by: "ines", text: "Dinner is booked" });
  await pass(1_000);
  // A refused member list costs neither the banner nor the chat's title. Waiting for names must
  // not swallow a message.
  expect(shown).toMatchObject([{ title: "Lisbon weekend", body: "Dinner is booked" }]);
});

test("a message notifies though its thread tells of it first, while the one before is being marked as read", async () => {
  const { chat, threads, banners, service, engine } = await startNotifying();
  const from = { thread: threads.maya, by: "maya" };
  const conversation = engine.conversation(threads.maya);
  conversation.subscribe(() => {});
  const { id } = chat.write({ ...from, text: "Are you there?" });
  await pass(1_000);
  // Marking the first message takes a second, so the second message is written while that request
  // is still under way.
  service.faults.next(ROUTES.mark, { delayMs: 1_000 });
  conversation.markRead(id);
  // The disorder has to be set up before the write it applies to. The thread's new state then gets
  // ahead of the message event, and the late event must still count as news.
  service.events.disturb({ kind: "disorder", type: "message_persisted" });
  chat.write({ ...from, text: "Coffee at nine?" });
  await pass(2_000);
  expect(banners()).toEqual(["Are you there?", "Coffee at nine?"]);
});

test("who has paused notifications sees none that was on its way, nor an edit of an earlier one", async () => {
  const { chat, threads, shown, notifications, settings, service } = await startNotifying();
  const { id } = chat.write({ thread: threads.theo, by: "theo", text: "At sevn" });
  await pass(1_000);
  // Maya's message is held up by its names until after the pause is set, so the pause must be
  // checked when the banner is due and not just when the message arrives.
  service.faults.next(MEMBERS, { delayMs: 500 });
  chat.write({ thread: threads.maya, by: "maya", text: "Just for you" });
  await pass(1_100);
  settings.set({ ...settings.getSnapshot(), pausedUntil: Date.now() + 3_600_000 });
  chat.edit({ thread: threads.theo, by: "theo", message: id, text: "At seven" });
  // Half a minute is long enough for an edited message to be shown anew. With notifications
  // paused, the old banner with its outdated words is taken away and no new one comes.
  await pass(30_000);
  expect(shown.map(({ body }) => body)).toEqual(["At sevn"]);
  expect(notifications.remove.mock.calls).toContainEqual([[id]]);
});

test("what comes at once is heard once, and one line stands for many chats until all are read, or one of them at the window", async () => {
  // These two messages are written after the earlier run's snapshot, so both are news at the
  // start. They come together, so the first makes a sound and the second doesn't.
  const { chat, shown, notifications, engine, window } = await startNotifying(({ chat, threads }) => {
    chat.write({ thread: threads.theo, by: "theo", text: "Good night" });
    chat.write({ thread: threads.maya, by: "maya", text: "Sleep well" });
  });
  await pass(1_000);
  expect(shown.map(({ silent }) => silent)).toEqual([false, true]);

  const topics = chat.seedThreads({ count: 7 });
  for (const thread of topics) chat.post({ thread, blocks: [{ type: "text", text: "Good morning" }] });
  await pass(1_000);
  // The number in the summary covers the unread chats of the whole list and not just the seven
  // topics, so it is worked out from the engine.
  const unread = engine.threads.getSnapshot().threads.filter((thread) => countedUnread(thread) > 0);
  const summary = {
    id: "summary",
    threadId: topics[0],
    body: `${unread.length} unread chats`,
    silent: false,
  };
  // The first two entries are the messages from the start, still in the array. Seven posts at once
  // add a single line to them, with a sound, that leads to the first topic.
  expect(shown.splice(0).slice(2)).toMatchObject([summary]);

  // Reads the chats one by one, a minute apart, and returns the new banners and the removals since
  // the last look. Both records are emptied, so each result covers its own step.
  const read = async (threads: readonly string[]) => {
    for (const thread of threads) {
      chat.read({ thread });
      await pass(60_000);
    }
    return [shown.splice(0), notifications.remove.mock.calls.splice(0)];
  };
  // Away from the window, reading two of the seven changes nothing: the summary isn't shown again
  // with a lower number.
  expect(await read(topics.slice(0, 2))).toEqual([[], []]);
  window.isFocused = true;
  // At the window a single read is enough to take the summary away, and the second read must not
  // remove it again.
  expect(await read(topics.slice(2, 4))).toEqual([[], [[["summary"]]]]);
  window.isFocused = false;
  for (const thread of topics) chat.post({ thread, blocks: [{ type: "text", text: "Good night" }] });
  await pass(1_000);
  // The same summary fits again: four topics were read, then all seven got a new message, so the
  // number of unread chats is back where it was.
  expect(shown.splice(0)).toMatchObject([summary]);
  // Some have waited unread since long before.
  expect(await read(topics)).toEqual([[], [[["summary"]]]]);
});

test("a notification says within half a minute what its message does by now, whatever has followed it", async () => {
  const { chat, threads, banners, notifications, end } = await startNotifying();
  const from = { thread: threads.theo, by: "theo" };
  const { id } = chat.write({ ...from, text: "Dinner at 7" });
  const edit = (text: string) => chat.edit({ ...from, message: id, text });
  await pass(100);
  edit("Dinner at 9");
  await pass(100);
  chat.write({ ...from, text: "See you" });
  await pass(1_000);
  // The edit came before the first banner was out, so the banner has the new words at once and no
  // correction follows. The second message comes too soon after the first to make a sound.
  expect(banners()).toEqual(["Dinner at 9", "(See you)"]);

  edit("Dinner at 6");
  // The half minute runs from the first edit. With 29,000 + 900 ms gone there is nothing yet, and
  // at 30,000 ms one silent banner has the latest words without their markup. A second edit
  // neither restarts the wait nor gets its own banner.
  await pass(29_000);
  edit("Dinner at **8**");
  await pass(900);
  expect(banners()).toEqual([]);
  await pass(100);
  expect(banners()).toEqual(["(Dinner at 8)"]);
  // A reaction changes the message but not its words, so there is nothing to correct.
  chat.react({ ...from, message: id, reaction: "👍" });
  await pass(60_000);
  expect(banners()).toEqual([]);
  // Twelve edits, ten seconds apart, take 120 seconds, and one correction per 30 seconds makes
  // four. If each edit restarted the wait, steady editing would put off the correction until it
  // stopped.
  for (let time = 0; time < 12; time++) {
    edit(`Dinner at 8:${time + 10}`);
    await pass(10_000);
  }
  expect(banners()).toHaveLength(4);

  // Whoever has muted the chat since finds nothing that isn't so.
  chat.setPreferences({ thread: threads.theo, is_muted: true });
  edit("Lunch at 1");
  await pass(30_000);
  // The mute doesn't remove the banner by itself here; the edit that follows makes its words
  // untrue, and as a corrected one may not be shown, it is taken away.
  expect(notifications.remove.mock.calls).toEqual([[[id]]]);
  chat.setPreferences({ thread: threads.theo, is_muted: false });
  edit("Lunch at 2");
  await pass(1_000);
  // The chat is read one second after the edit, while the correction would still be waiting, so
  // the correction has to be dropped.
  chat.read({ thread: threads.theo });
  await pass(60_000);
  const { id: last } = chat.write({ ...from, text: "Bring wine" });
  await pass(1_000);
  chat.edit({ ...from, message: last, text: "Bring bread" });
  await pass(1_000);
  // The session ends one second after an edit, with its correction still to come. That timer must
  // not outlive the session.
  end();
  await pass(60_000);
  // Everything since the four corrections is gathered here: both lunches and the bread are absent,
  // and only the new message was shown.
  expect(banners()).toEqual(["Bring wine"]);
});

test("no toast keeps old words for whoever has left the window, and nobody there hears of an edit", async () => {
  const { chat, threads, banners, toasts, window } = await startNotifying();
  const from = { thread: threads.theo, by: "theo" };
  window.isFocused = true;
  const { id } = chat.write({ ...from, text: "Dinner at 7" });
  await pass(1_000);
  const [toast] = toasts;
  expect(toast).toMatchObject({ toast: "passes", notification: { body: "Dinner at 7" } });
  chat.edit({ ...from, message: id, text: "Dinner at 8" });
  await pass(60_000);
  // Whoever is at the window got the message as a toast that passes, so an edit brings neither a
  // second toast nor a banner.
  expect([toasts.length, banners()]).toEqual([1, []]);

  const { id: next } = chat.write({ ...from, text: "Bring wine" });
  await pass(1_000);
  window.isFocused = false;
  // Leaving the window doesn't end the toast; only the edit makes its words wrong.
  expect(toasts[1]?.signal.aborted).toBe(false);
  chat.edit({ ...from, message: next, text: "Bring bread" });
  await pass(30_000);
  // The toast's signal is aborted and the corrected words go to the system instead. They are
  // silent, since the message was already told once.
  expect([toasts[1]?.signal.aborted, banners()]).toEqual([true, ["(Bring bread)"]]);
});

test("an answer's text replaces what was told of it as soon as it is there", async () => {
  const { chat, threads, shown, banners } = await startNotifying();
  const use = { name: "ask", kind: "generic", label: "Asked you", loading_label: "Asking", summary: "" };
  chat.streamReply({ thread: threads.main, reply: [{ ...use, input: {} }] });
  await pass(60_000);
  // The reply consists of a tool's use and has no text yet, so after a minute the banner says just
  // that there is a message.
  expect(shown).toMatchObject([{ threadId: threads.main, body: "Message", silent: false }]);

  const message = chat.messages({ thread: threads.main }).at(-1);
  for (const text of ["The 9:41", "The 9:41 is on time"]) {
    // The text is put straight into the stored message, which sends nothing by itself. The
    // reaction that follows makes the service tell of the message again, now with its text.
    message?.blocks.splice(0, 1, { type: "text", text });
    chat.react({ thread: threads.main, message: message?.id ?? "", reaction: "👀" });
    await pass();
  }
  // No half minute goes by between these: growing text is shown at once, and silently. The first
  // entry is the one already checked above, still in the array.
  expect(banners()).toEqual(["Message", "(The 9:41)", "(The 9:41 is on time)"]);
});

test("what comes hours late says when it was written, by the clock of those who say so", async () => {
  const { chat, threads, shown, banners, surroundings, inbox } = await startNotifying();
  surroundings.online.set(false);
  chat.write({ thread: threads.theo, by: "theo", text: "I'm downstairs" });
  await pass(3 * HOUR_MS);
  surroundings.online.set(true);
  await pass(2_000);
  // The pattern wants a weekday and then a digit, such as Friday 9, since three hours after the
  // fact the time alone belongs in the subtitle but the exact value depends on the clock.
  const written = expect.stringMatching(/^\w+day \d/);
  expect(shown).toMatchObject([{ body: "I'm downstairs", subtitle: written }]);

  // This computer's clock is late, and Messages goes by it.
  noteServiceTime(Date.now() + 2 * HOUR_MS);
  // The service's clock is shared by the whole module, so it is set right again for the tests that
  // follow.
  onTestFinished(() => noteServiceTime(Date.now()));
  chat.write({ thread: threads.theo, by: "theo", text: "Still here" });
  await pass();
  // The inbox names a chat's key id where the sample has local_id, and it carries only the latest
  // message, so the sample is reshaped before use.
  const { messages: _, local_id: id, ...fields } = sampleChat(1, { unread: 1 });
  const receive = (local_id: number, text: string) => {
    const latest = sampleMessage(local_id, { text, at: new Date().toISOString() });
    inbox.set({ ...inbox.getSnapshot(), notificationChats: [{ ...fields, id, latest, last_at: latest.at }] });
  };
  // This message arrives while the inbox is still loading, so it belongs to what was there before.
  // Once the status is ready, only message 2 is news.
  receive(1, "Known");
  inbox.set({ ...inbox.getSnapshot(), status: "ready" });
  receive(2, "Dinner at 7");
  await pass(1_000);
  // With the service's clock two hours ahead, a message just written there by the computer's time
  // looks two hours old and gets the subtitle. The one from Messages is measured by the computer's
  // own clock and looks fresh.
  expect(shown.slice(1)).toMatchObject([{ subtitle: written }, { body: "Dinner at 7" }]);
  // toMatchObject would let an extra subtitle pass, so its absence is checked separately.
  expect(shown[2]).not.toHaveProperty("subtitle");
  banners();
  // Both have the id of the message already shown, so they count as edits: one silent banner after
  // half a minute, with the later words.
  receive(2, "Dinner at 9");
  receive(2, "Dinner at 8");
  await pass(30_000);
  expect(banners()).toEqual(["(Dinner at 8)"]);
});

test("a call is incoming while it rings here, missed when nobody answered, and else nothing", async () => {
  const { service, threads, shown, notifications, window, invite } = await startNotifying();
  // The window itself rings, so the system's notification for the call has to be silent or the
  // person would hear both.
  window.call = "rings";
  const ring = async () => {
    service.calls.ring({ by: "maya" });
    await pass(3_000);
    return shown.at(-1)?.id;
  };
  const missed = await ring();
  expect(shown).toMatchObject([{ threadId: threads.maya, body: "Incoming call", silent: true }]);
  service.calls.end();
  await pass(1_000);
  // The missed call takes the same id, so it replaces the incoming one. It makes a sound because
  // nothing else tells of it.
  expect(shown.slice(1)).toMatchObject([{ id: missed, body: "Missed call", silent: false }]);

  // As during another call.
  window.call = "shows";
  // Here the window shows the call without ringing, so the sound is left to the notification.
  const answered = await ring();
  expect(shown.at(-1)).toMatchObject({ body: "Incoming call", silent: false });
  const roomCallId = service.calls.running()[0]?.id;
  // The invitation has the running call's id, so it is the same call reaching the client by a
  // second way. The notification that is already up must stay.
  invite(sampleInvitation({ threadId: threads.maya, roomCallId }));
  expect(notifications.remove.mock.calls).toEqual([]);
  invite(undefined);
  // The invitation goes away while the service's call still runs, so the notification is removed
  // and not turned into a missed call.
  expect(notifications.remove.mock.calls).toEqual([[[answered]]]);
});

test("whoever talks with the assistant isn't told what it says, and all the same what else it writes", async () => {
  const { chat, threads, banners, groupCall } = await startNotifying();
  // Both the thread and the call id count: a message is kept quiet only if it carries the id of
  // the call that the person is in, since they hear it spoken there.
  groupCall.set({ phase: "connected", threadId: threads.main, callId: "call" });
  const say = (text: string, call_id?: string) =>
    chat.post({ thread: threads.main, blocks: [{ type: "text", text }], call_id });
  say("The last ferry leaves at ten past one", "call");
  await pass(3_000);
  expect(banners()).toEqual([]);
  // This one is in the same thread during the same call, but without a call id, so nobody has
  // spoken it and it must be told.
  say("Which card shall I pay with?");
  await pass(3_000);
  expect(banners()).toEqual(["Which card shall I pay with?"]);
});

test("the list of chats follows the thread list, a second late, and is repeated after a failure", async () => {
  const { chat, threads, session } = await startSession();
  const publish = vi.fn(async () => {});
  publishThreadDirectory({ publish }, session);
  await pass(5_000);
  expect(publish).toHaveBeenCalledOnce();

  // The rejection applies to the next publish, which is the one for the two messages below.
  publish.mockRejectedValueOnce(new Error("The disk is full"));
  for (const text of ["One", "Two"]) chat.write({ thread: threads.maya, by: "maya", text });
  await pass(1_000);
  chat.read({ thread: threads.maya });
  await pass(1_000);
  // One call came at the start, one for both messages together, which failed, and one after the
  // read. The last makes up for the failure too, as it carries the second text and no unread
  // messages.
  expect(publish).toHaveBeenCalledTimes(3);
  const row = { id: threads.maya, lastMessageText: "Two", unreadCount: 0 };
  expect(publish).toHaveBeenLastCalledWith(
    expect.arrayContaining([expect.objectContaining(row)]),
    session.account.auth.uid,
  );
});

test("a taskbar's menu gets the latest chats only, though pinned ones lead the list", async () => {
  const { chat, engine, session } = await startSession();
  const topics = chat.seedThreads({ count: 40 });
  // The engine has to know the seeded topics before one of them can be pinned.
  await engine.threads.refresh();
  await engine.threads.setPreferences(topics[39] ?? "", { isPinned: true });
  const publish = vi.fn<NonNullable<NativeSurfaces["directory"]>["publish"]>(async () => {});
  publishThreadDirectory({ publish }, session, { isForMenu: true });
  await pass(5_000);
  const ids = publish.mock.lastCall?.[0].map(({ id }) => id);
  expect(ids).toHaveLength(25);
  // Of the 25 places 15 are checked for the newest topics, which leaves ten to other chats of the
  // account.
  expect(ids).toEqual(expect.arrayContaining(topics.slice(0, 15)));
  // The pinned topic is the last of the forty. Being pinned puts it at the top of the list but
  // doesn't make it one of the latest.
  expect(ids).not.toContain(topics[39]);
});

test("the push token is saved with the settings, in words that the service knows", async () => {
  const { service } = createPunctualDevice();
  const api = createPushTokensApi(clientsOf(service).api);
  const { id } = service.accounts.ready;
  const settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  const token = "ab".repeat(32);
  const register = vi.fn(async (): Promise<string | null> => token);
  register.mockRejectedValueOnce(new Error("Offline"));
  const lifetime = new AbortController();
  // The promise settles only when the signal is aborted, and then by rejecting, which the catch
  // turns into a word that can be checked.
  const ended = keepPushToken({ register, api, settings }, lifetime.signal).catch(() => "ended");

  await pass(29_000);
  expect(service.pushTokens.has(id)).toBe(false);
  // The failed registration is tried again after 30 seconds: nothing is saved at 29,000 ms, and
  // the token is there at 30,000.
  await pass(1_000);
  expect(service.pushTokens.get(id)).toMatchObject({ token, notification_settings: settings.getSnapshot() });

  const refuse = { status: 400, error_code: "invalid_request" };
  // The service calls the request invalid twice. The token matters more than the settings, so in
  // the end it is saved without them.
  for (let time = 0; time < 2; time++) service.faults.next("POST api/v1/push/save-token", { refuse });
  settings.set({ ...settings.getSnapshot(), sound: false });
  await pass();
  expect(service.pushTokens.get(id)).toEqual({ token });

  lifetime.abort();
  expect(await ended).toBe("ended");
  // The session's signal is already aborted, so the removal needs one that isn't. Ending the
  // session leaves the token in place until this call.
  await api.remove(NEVER_ABORTED);
  expect(service.pushTokens.size).toBe(0);
});

test("whoever isn't looking at a chat hears of a message that it couldn't deliver, once, until they come", async () => {
  vi.stubGlobal("document", { visibilityState: "hidden" });
  onTestFinished(() => void vi.unstubAllGlobals());
  const { engine, service, threads, session, hideReplies } = await startSession();
  const { system, ...needs } = playSystem();
  const { visibleThread } = needs;
  visibleThread.set(threads.maya);
  tellOfFailedSends({ session, ...needs });
  const told = () =>
    system.show.mock.calls.map(([notice]) => ["threadId" in notice && notice.threadId, notice.body]);
  const listed = () => engine.threads.getSnapshot().undeliveredByThreadId.get(threads.theo)?.text;
  // Prepares the refusal of the next message only, so it has to be called before each send that
  // should fail.
  const fail = (delayMs = 0) =>
    service.faults.next("POST api/v1/threads/:thread/messages", { delayMs, refuse: { status: 422 } });
  const send = async (threadId: string, text: string) => {
    fail();
    await engine.conversation(threadId).send({ text, attachments: [], pastedTexts: [] });
    await pass(2_000);
  };

  await send(threads.maya, "In sight");
  await send(threads.theo, "One");
  await send(threads.theo, "Two");
  // Maya's chat is the thread in sight, so its failure isn't told. The two in Theo's chat are two
  // seconds apart and get a notification each.
  expect(told()).toEqual([
    [threads.theo, "One"],
    [threads.theo, "Two"],
  ]);
  const target = { kind: "thread", threadId: threads.theo } as const;
  const reply = async (text: string, delayMs: number) => {
    fail(delayMs);
    const answer = sendNativeRequest(
      { id: crypto.randomUUID(), target, text, attachments: [] },
      session,
      hideReplies,
    );
    await pass(6_000);
    return (await answer).outcome;
  };
  // A refusal after 100 ms still reaches the caller as failed. After 4,000 ms the request has
  // already been answered as accepted, so the failure has to be told in another way.
  expect([await reply("Refused at once", 100), await reply("Refused late", 4_000)]).toEqual([
    "failed",
    "accepted",
  ]);
  // Only the late refusal gets a notification, because the caller of the early one already knows.
  expect(told().slice(2)).toEqual([[threads.theo, "Refused late"]]);

  const { getSnapshot, retry, discard } = engine.conversation(threads.theo);
  // Each notification and each removal is one call, so the difference is the number still
  // standing.
  const left = () => system.show.mock.calls.length - system.remove.mock.calls.length;
  const seen = [[listed(), left()]];
  // Goes from the newest unsent message to the oldest and uses a different way out for them: the
  // two refused replies are discarded, Two is sent again, and One is merely seen.
  for (const { clientId, text } of getSnapshot().sends.toReversed()) {
    if (text === "One") visibleThread.set(threads.theo);
    else await (text === "Two" ? retry : discard)(clientId);
    await pass();
    seen.push([listed(), left()]);
  }
  // Three notifications stand at first, for One, Two and Refused late. Discarding the late one
  // leaves 2; the one refused at once had none, so it stays 2. Sending Two again leaves 1, and
  // seeing the chat leaves 0, though One is still listed as undelivered.
  expect(seen).toEqual([
    ["Refused late", 3],
    ["Refused at once", 2],
    ["Two", 2],
    ["One", 1],
    ["One", 0],
  ]);

  for (const text of ["Three", "Four"]) {
    fail();
    await engine.conversation(threads.maya).send({ text, attachments: [], pastedTexts: [] });
  }
  await pass(2_000);
  // Theo's chat is now in sight, so Maya's failures are told. Both come close together in one
  // chat, and only the later is shown.
  expect(told().slice(3)).toEqual([[threads.maya, "Four"]]);
});

test("an invitation to a group is told of once, for as long as it waits for an answer", async () => {
  vi.stubGlobal("document", { visibilityState: "hidden" });
  onTestFinished(() => void vi.unstubAllGlobals());
  const { chat, engine, session, surroundings, threads } = await startSession();
  const { system, ...needs } = playSystem();
  const focus = createObservableValue<ReturnType<FocusFilter["getSnapshot"]>>(null);
  const scope = createAbortableScope(createLogger("test"));
  onTestFinished(scope.close);
  // The notices are followed before anything tells of invitations, so both work on the same
  // session while the first one loads.
  followNotices(session, scope);
  tellOfInvitations({ session, ...needs, focus });
  await pass();
  const invite = async (title: string) => {
    const thread = chat.createThread({ by: "noor", kind: "group", title });
    const token = chat.invite({ by: "noor", thread });
    await pass();
    return { thread, token };
  };
  const told = () => system.show.mock.calls.splice(0).map(([notice]) => notice);
  // Flattening twice goes from calls over arguments to the ids themselves.
  const takenBack = () => system.remove.mock.calls.splice(0).flat(2);

  const { thread, token } = await invite("Bouldering");
  const id = expect.stringMatching(/^call-\w+$/);
  const first = told();
  // The mock has been recording since the start, so a single entry also shows that an invitation
  // already waiting then isn't told as new.
  expect(first).toEqual([
    { id, threadId: thread, title: "Bouldering", body: "Invited by Noor", silent: false },
  ]);
  await invite("");
  // A group without a title is called by the name of whoever invites, and the body no longer needs
  // to repeat it.
  expect(told()).toMatchObject([{ title: "Noor", body: "You were invited" }]);
  needs.settings.set({ ...needs.settings.getSnapshot(), preview: false });
  await invite("Secret");
  // With previews off, neither the group's title nor the inviter's name may appear.
  expect(told()).toMatchObject([{ title: "You were invited", body: "Open Vesk to see who invites you." }]);
  focus.set({ threadIds: new Set([threads.maya]) });
  await invite("Later");
  focus.set(null);
  surroundings.wake.emit();
  await pass();
  // The invitation that the focus kept back isn't told later either, even when the focus ends and
  // the computer wakes up. Nor does a wake repeat the earlier ones.
  expect([told(), takenBack()]).toEqual([[], []]);

  await engine.threads.declineInvitation({ token });
  await pass();
  expect(takenBack()).toEqual([first[0]?.id]);
  vi.setSystemTime(Date.now() + 15 * 24 * HOUR_MS);
  surroundings.wake.emit();
  // Fifteen days on, the invitations have run out. Four were made and one was declined, so three
  // are left, and the older one makes four.
  await pass();
  // With the one that was there before.
  expect(takenBack()).toHaveLength(4);
});

test("what was written outside the window goes out once and leaves the chat's draft alone", async () => {
  const { engine, service, threads, textsIn, session, hideReplies } = await startSession();
  await session.queryClient.fetchQuery(threadMembersQueryOptions(engine.threads, threads.theo));
  const file = { filename: "list.txt", mimeType: "text/plain", bytes: new TextEncoder().encode("Milk") };
  const send = async (request: Partial<NativeSendRequest>) => {
    const target = { kind: "thread", threadId: threads.theo } as const;
    const id = crypto.randomUUID();
    const answer = sendNativeRequest(
      { id, target, text: "", attachments: [], ...request },
      session,
      hideReplies,
    );
    await pass();
    return answer;
  };
  const conversation = engine.conversation(threads.theo);
  conversation.setDraft({ text: "Half a thought", attachments: [], pastedTexts: [] });

  // The space and the line break around the text are trimmed, as the next check looks for the bare
  // words.
  expect(await send({ text: " On my way\n", attachments: [file] })).toMatchObject({
    outcome: "accepted",
    threadId: threads.theo,
    threadTitle: "Theo",
  });
  expect(textsIn(threads.theo).filter((text) => text === "On my way")).toHaveLength(1);
  // The reply goes out through the same conversation as the draft, so sending must not clear what
  // is half written in the window.
  expect(conversation.getDraft().text).toBe("Half a thought");
  expect(await send({ text: "Plan my day", target: { kind: "main" } })).toMatchObject({
    threadTitle: "Vesk",
  });

  service.faults.next("POST api/v1/threads/:thread/messages", { refuse: { status: 422 } });
  // The thread's id comes with the failure here, because the words have become an unsent message
  // in that chat. Blank text fails before it gets that far and has no thread to name.
  expect(await send({ text: "Too late" })).toEqual({ outcome: "failed", threadId: threads.theo });
  expect(await send({ text: " " })).toEqual({ outcome: "failed" });
  const gone = { kind: "thread", threadId: "gone" } as const;
  expect(await send({ text: "Hello?", target: gone })).toEqual({ outcome: "unavailable" });
  // Faults are used up in order: the empty one lets the first upload through, and the second
  // upload is refused.
  service.faults.next("POST api/v1/media/upload", {});
  service.faults.next("POST api/v1/media/upload", { refuse: { status: 413 } });
  expect(await send({ attachments: [file, file] })).toEqual({ outcome: "failed" });
  await pass(1_000);
  // One file was already uploaded when the send failed, so it has to be deleted again or it would
  // stay behind without a message.
  expect(service.chat.looseUploads()).toEqual([]);
});

test("what is typed into a notification reaches whoever asked, also where the chat has moved on", async () => {
  const { chat, service, threads, session, hideReplies } = await startSession();
  const { lisbon, theo, main } = threads;
  const ask = (by: string, thread: string, text: string, replyTo?: string) =>
    chat.write({ by, thread, text, replyTo }).id;
  const say = (thread: string, text: string) => chat.post({ thread, blocks: [{ type: "text", text }] }).id;
  const plan = ask("maya", lisbon, "The hotel has two rooms left");
  const chained = ask("theo", lisbon, "Shall I book it now?", plan);
  const plain = ask("maya", lisbon, "Or shall we cancel the whole trip?");
  const asked = say(lisbon, "Castle or aquarium?");
  const alone = say(main, "Shall I remind you?");
  const overtaken = ask("theo", theo, "Shall I lock up?");
  const latest = ask("theo", theo, "Or are you still at work?");

  // Sends an answer to one message and returns what the thread's last message then says, what it
  // replies to, and which branch it belongs to.
  const answer = async (threadId: string, messageId: string, text: string, waitMs = 0) => {
    const target = { kind: "thread", threadId, messageId } as const;
    const answered = sendNativeRequest(
      { id: crypto.randomUUID(), target, text, attachments: [] },
      session,
      hideReplies,
    );
    await pass(waitMs);
    expect(await answered).toMatchObject({ outcome: "accepted", threadId });
    const sent = chat.messages({ thread: threadId }).at(-1);
    return [textOf(sent), sent?.reply_to?.message_id, sent?.conversation_branch_id];
  };
  // The question was itself a reply, so the answer stays in its chain: it replies to the question,
  // in the branch that began with the message about the rooms.
  expect(await answer(lisbon, chained, "Yes, do that")).toEqual(["Yes, do that", chained, plan]);
  // Replies are hidden in groups, so this answer is a plain message although others have followed
  // the question.
  expect(await answer(lisbon, plain, "No")).toEqual(["No", undefined, undefined]);
  // In a group the assistant must be addressed by name to know that it is meant. In the main chat,
  // checked next, it isn't needed.
  expect(await answer(lisbon, asked, "Aquarium")).toEqual(["@vesk Aquarium", undefined, undefined]);
  expect(await answer(main, alone, "Yes")).toEqual(["Yes", undefined, undefined]);
  // Nothing has been said since this question, so the answer needs no link to it.
  expect(await answer(theo, latest, "I am")).toEqual(["I am", undefined, undefined]);
  // A later question stands in between, so the answer has to name the one it belongs to, and that
  // message becomes the root of a new branch.
  expect(await answer(theo, overtaken, "No")).toEqual(["No", overtaken, overtaken]);
  hideReplies.set("always");
  // The same overtaken question now gets a plain answer, because replies are hidden everywhere.
  expect(await answer(theo, overtaken, "Not yet")).toEqual(["Not yet", undefined, undefined]);

  // Whatever the service holds back or lacks, the words go out, and in their order.
  const old = chat.messages({ thread: lisbon })[0]?.id ?? "";
  service.faults.next(ROUTES.message, { delayMs: 60_000 });
  // Looking up a message takes 60 seconds, yet both answers must be accepted long before that.
  // Their return values are ignored, since each reads the last message of a thread that both write
  // to.
  await Promise.all([answer(lisbon, old, "One moment", 4_000), answer(lisbon, "gone", "Here I am", 4_000)]);
  expect(chat.messages({ thread: lisbon }).slice(-2).map(textOf)).toEqual(["One moment", "Here I am"]);
});

test("a reply to a chat that is gone fails, though the list and the event stream come late", async () => {
  const { chat, service, threads, session, hideReplies, end, openWindow } = await startSession();
  await pass(20_000);
  end();
  // The chat is deleted while no window is open, so the next window can learn of it only from the
  // list or the events, and both are five seconds late.
  chat.deleteThread({ thread: threads.theo });
  service.faults.next(ROUTES.list, { delayMs: 5_000 });
  service.faults.next(ROUTES.events, { delayMs: 5_000 });
  const { engine } = await openWindow();
  const target = { kind: "thread", threadId: threads.theo } as const;
  // end() has aborted the old session's signal and killed its engine, so the request gets the new
  // window's engine and a signal that stays open.
  const answered = sendNativeRequest(
    { id: crypto.randomUUID(), target, text: "Just a minute", attachments: [] },
    { ...session, chat: engine, signal: NEVER_ABORTED },
    hideReplies,
  );
  await pass(10_000);
  expect(await answered).toMatchObject({ outcome: "failed" });
});

test("what the assistant is asked on the phone is told once to whoever isn't looking, until it needs no answer", async () => {
  // The map outlives each window that the test opens, so a later window can know what an earlier
  // one has told.
  const stored = new Map<string, string>();
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => void stored.set(key, value),
  });
  onTestFinished(() => void vi.unstubAllGlobals());
  const device = createPunctualDevice();
  const { chat, threads, service } = device;
  const thread = threads.main;
  const { id: profileId, uid } = service.accounts.ready;
  const { system, notices, ...needs } = playSystem();
  const { settings, visibleThread } = needs;
  // Whoever sees a chat is at the window.
  const isHere = () => visibleThread.getSnapshot() !== undefined;
  vi.stubGlobal("document", {
    hasFocus: isHere,
    // A getter is needed because the visibility follows the thread in sight, which changes during
    // the test.
    get visibilityState() {
      return isHere() ? "visible" : "hidden";
    },
  });
  const heard: WindowNotice[] = [];
  notices.foregroundMessages.subscribe((notice) => heard.push(notice));
  const { show, remove } = system;
  // Opens another window of the same device, with a session of its own but the same system and
  // settings, as after a restart.
  const openPage = async () => {
    const window = await device.openWindow();
    const session = {
      account: { environment: "", auth: { projectId: "", tenantId: null, uid }, profileId },
      ...{ chat: window.engine, queryClient: createQueryClient(), signal: new AbortController().signal },
    };
    tellOfPhoneQuestions({ session, ...needs });
    return window;
  };
  // The latest call counts, so after a further begin() the helpers work on the new call.
  const call = () => chat.messages({ thread }).findLast(({ phone_call }) => phone_call);
  const begin = (author = {}) => {
    const phone_call = { id: "table", title: "Casa Mira", state: "live", lines: [] };
    chat.post({ thread, phone_call, ...author });
    return call()?.id ?? "";
  };
  const ask = async (text: string) => {
    chat.askByPhone({ thread, text });
    await pass();
  };
  const react = async (reaction: string) => {
    chat.react({ thread, message: call()?.id ?? "", reaction });
    await pass();
  };
  const messageId = begin();
  // The notification's id comes from the message of the call, so a later question in the same call
  // replaces the earlier one.
  const id = `call-${messageId}`;
  const first = await openPage();

  await ask("Only at nine. Would that do?");
  const asked = { subtitle: "Needs your answer", body: "Only at nine. Would that do?" };
  expect(show.mock.calls).toEqual([[{ id, threadId: thread, title: "Vesk", silent: false, ...asked }, uid]]);
  visibleThread.set(thread);
  expect(remove.mock.calls).toEqual([[[id]]]);
  visibleThread.set(undefined);
  // The reaction updates the call's message while its question is still open. Having been told and
  // seen, the question must not be told again.
  await react("👍");
  visibleThread.set(thread);
  await ask("Inside or outside?");
  visibleThread.set(undefined);
  await react("🎉");
  // The second question was asked with the chat in sight, so it was heard in the window. Leaving
  // and another update don't bring it to the system either.
  expect(show).toHaveBeenCalledOnce();
  const notification = { body: "Inside or outside?" };
  expect(heard).toMatchObject([{ cue: "handRaised", toast: "passes", notification }]);

  settings.set({ ...settings.getSnapshot(), preview: false });
  await ask("Under which name?");
  // With previews off the question itself is kept back, and the line that was the subtitle becomes
  // the body.
  expect(show.mock.lastCall?.[0]).toMatchObject({ body: "Needs your answer", silent: false });
  first.kill();
  const next = await openPage();
  await react("👀");
  // The new window shows the open question again under the same id, but silently, as an earlier
  // window already made the sound. Flattening the one remaining call leaves the notification and
  // the uid.
  expect(show.mock.calls.slice(2).flat()).toMatchObject([{ id, silent: true }, uid]);

  const takenBack = () => remove.mock.calls.splice(0).flat(2);
  takenBack();
  // Nobody hears of it.
  Object.assign(call()?.phone_call ?? {}, { state: "ended" });
  // The call's state was changed without an event, so only the reload after reconnecting can
  // reveal that it is over.
  await next.reconnect();
  expect(takenBack()).toContain(id);
  const unheard = begin();
  await pass();
  const question = { id: "unheard", deadline: new Date(Date.now() + 60_000).toISOString() };
  Object.assign(call()?.phone_call ?? {}, { question });
  // The first reload of the messages is refused, so the question, also set without an event, must
  // be found by a later attempt. Its deadline is a minute away, well beyond the ten seconds given.
  service.faults.next("GET api/v1/threads/:thread/messages", { refuse: { status: 503 } });
  await next.reconnect();
  await pass(10_000);
  // Nobody was told of this question before, so it makes a sound even though it was found by
  // reloading.
  expect(show.mock.lastCall?.[0]).toMatchObject({ id: `call-${unheard}`, silent: false });

  const cancelled = begin();
  await ask("How many are you?");
  next.kill();
  const last = await openPage();
  // The question was told by a window that is now gone. Cancelling from the new one must still
  // take its notification back.
  await last.engine.conversation(thread).cancelPhoneCall("table", cancelled);
  await pass();
  expect(takenBack()).toContain(`call-${cancelled}`);

  const deleted = begin({ role: "user", user_id: profileId });
  await ask("And for tomorrow?");
  chat.deleteMessage({ thread, message: deleted });
  await pass();
  // Deleting the message also ends the question, although the call itself was never ended or
  // cancelled.
  expect(takenBack()).toContain(`call-${deleted}`);

  const seen = begin();
  visibleThread.set(thread);
  await ask("Until when?");
  // In the window the question is a notice with a signal, still open while the call waits; its
  // text is hidden here too, as previews are still off.
  expect(heard.at(-1)).toMatchObject({
    notification: { body: "Needs your answer" },
    signal: { aborted: false },
  });
  await last.engine.conversation(thread).cancelPhoneCall("table", seen);
  await pass();
  // A cancelled call takes its notice out of the window by aborting the signal, as a removal does
  // at the system.
  expect(heard.at(-1)?.signal.aborted).toBe(true);
});
