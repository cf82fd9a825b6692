import { expect, onTestFinished, test, vi } from "vitest";
import type { NativeSendRequest, SurfaceNotification } from "@/packages/desktop-contract/native";
import { keepPushToken } from "@/renderer/account/native-surfaces/keep-push-token";
import { publishSessionNotifications } from "@/renderer/account/native-surfaces/publish-session-notifications";
import { publishThreadDirectory } from "@/renderer/account/native-surfaces/publish-thread-directory";
import { createPushTokensApi } from "@/renderer/account/native-surfaces/push-tokens-api";
import { sendNativeRequest } from "@/renderer/account/native-surfaces/send-native-request";
import { tellOfFailedSends } from "@/renderer/account/native-surfaces/tell-of-failed-sends";
import { tellOfPhoneQuestions } from "@/renderer/account/native-surfaces/tell-of-phone-questions";
import { createIncomingGroupCalls } from "@/renderer/calls/incoming/incoming-group-calls";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import { countedUnread } from "@/renderer/chat/threads/ordered-rows";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import { clientsOf } from "@/tests/chat/api-clients";
import { createChatDevice, pass } from "@/tests/chat/chat-device";

const MEMBERS = "GET api/v1/threads/:thread/members";

async function startSession() {
  const device = createChatDevice();
  const { engine, kill } = await device.openWindow();
  const lifetime = new AbortController();
  const { id: profileId, uid } = device.service.accounts.ready;
  const session = {
    account: { environment: "", auth: { projectId: "", tenantId: null, uid }, profileId },
    chat: engine,
    device: undefined,
    queryClient: createQueryClient(),
    signal: lifetime.signal,
  };
  const end = () => {
    lifetime.abort();
    kill();
  };
  return { ...device, engine, session, end };
}

/** Nobody is at the window. An earlier run knew of nothing that happens in `since`. */
async function startNotifying(since?: (parts: Awaited<ReturnType<typeof startSession>>) => void) {
  vi.stubGlobal("document", { visibilityState: "hidden" });
  onTestFinished(() => void vi.unstubAllGlobals());
  const parts = await startSession();
  const lastKnown = since && parts.engine.threads.getSnapshot().threads;
  since?.(parts);
  await pass();
  const invitations = createEmitter<IncomingCallInvitation | undefined>();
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
  const notifications = {
    configure: vi.fn(),
    show: vi.fn((notification: SurfaceNotification) => void shown.push(notification)),
    clear: vi.fn<Notifications["clear"]>(),
    remove: vi.fn<Notifications["remove"]>(),
    setBadge: vi.fn<Notifications["setBadge"]>(),
  };
  const settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  const focus = createObservableValue<ReturnType<FocusFilter["getSnapshot"]>>(null);
  publishSessionNotifications({
    ...{ session: { ...parts.session, groupCalls }, notifications, settings, focus, lastKnown },
    visibleThread: createObservableValue<string | undefined>(undefined),
  });
  // What an earlier run left is gone.
  notifications.remove.mockClear();
  return { ...parts, shown, notifications, settings, focus, invite: invitations.emit };
}

test("a message notifies with the names that it needs, counts, and is taken back once it was read", async () => {
  const { chat, threads, shown, notifications, session, settings, end } = await startNotifying();
  const { uid } = session.account.auth;
  const unread = session.chat.threads.getSnapshot().unreadTotal;
  expect(notifications.setBadge.mock.calls).toEqual([[unread, uid]]);

  const { id } = chat.write({ thread: threads.theo, by: "theo", text: "Running late" });
  await pass(1_000);
  // Answered from another device, which has yet to show what came before.
  chat.write({ thread: threads.theo, text: "No hurry" });
  await pass(1_000);
  expect(shown).toEqual([{ id, threadId: threads.theo, title: "Theo", body: "Running late", silent: false }]);
  expect(notifications.setBadge.mock.lastCall).toEqual([unread + 1, uid]);
  settings.set({ ...settings.getSnapshot(), badge: false });
  expect(notifications.setBadge.mock.lastCall).toEqual([0, uid]);

  chat.read({ thread: threads.theo });
  await pass();
  expect(notifications.clear.mock.lastCall).toEqual([[threads.theo]]);

  end();
  chat.write({ thread: threads.theo, by: "theo", text: "Too late" });
  await pass(1_000);
  expect(shown).toHaveLength(1);
});

test("nothing shows of what was read elsewhere at once, or deleted while its names were being fetched", async () => {
  const { chat, threads, shown, notifications, service } = await startNotifying();
  chat.write({ thread: threads.theo, by: "theo", text: "Read at once" });
  await pass(100);
  chat.read({ thread: threads.theo });
  await pass(1_000);

  service.faults.next(MEMBERS, { delayMs: 500 });
  const { id } = chat.write({ thread: threads.maya, by: "maya", text: "Never mind" });
  await pass(1_100);
  chat.deleteMessage({ thread: threads.maya, by: "maya", message: id });
  await pass(1_000);
  expect(shown.map(({ body }) => body)).toEqual([]);
  expect(notifications.remove.mock.calls).toEqual([[[id]]]);

  // Without its names it still tells what is new.
  service.faults.next(MEMBERS, { refuse: { status: 500 } });
  chat.write({ thread: threads.lisbon, by: "ines", text: "Dinner is booked" });
  await pass(1_000);
  expect(shown).toMatchObject([{ title: "Lisbon weekend", body: "Dinner is booked" }]);
});

test("who has paused notifications sees none that was on its way, nor an edit of an earlier one", async () => {
  const { chat, threads, shown, notifications, settings, service } = await startNotifying();
  const { id } = chat.write({ thread: threads.theo, by: "theo", text: "At sevn" });
  await pass(1_000);
  service.faults.next(MEMBERS, { delayMs: 500 });
  chat.write({ thread: threads.maya, by: "maya", text: "Just for you" });
  await pass(1_100);
  settings.set({ ...settings.getSnapshot(), pausedUntil: Date.now() + 3_600_000 });
  chat.edit({ thread: threads.theo, by: "theo", message: id, text: "At seven" });
  await pass(1_000);
  expect(shown.map(({ body }) => body)).toEqual(["At sevn"]);
  expect(notifications.remove.mock.calls).toContainEqual([[id]]);
});

test("what comes at once is heard once, and one line stands for many chats until one of them is read", async () => {
  const { chat, shown, notifications, engine } = await startNotifying(({ chat, threads }) => {
    chat.write({ thread: threads.theo, by: "theo", text: "Good night" });
    chat.write({ thread: threads.maya, by: "maya", text: "Sleep well" });
  });
  await pass(1_000);
  expect(shown.map(({ silent }) => silent)).toEqual([false, true]);

  const topics = chat.seedThreads({ count: 7 });
  for (const thread of topics) chat.post({ thread, blocks: [{ type: "text", text: "Good morning" }] });
  await pass(1_000);
  const unread = engine.threads.getSnapshot().threads.filter((thread) => countedUnread(thread) > 0);
  expect(shown.slice(2)).toMatchObject([{ id: "summary", body: `${unread.length} unread chats` }]);
  chat.read({ thread: topics[3] ?? "" });
  await pass();
  expect(notifications.remove.mock.calls).toEqual([[["summary"]]]);
});

test("an edited message shows its new text without a sound, and a card without any text is told of, too", async () => {
  const { chat, threads, shown } = await startNotifying();
  const { id } = chat.write({ thread: threads.theo, by: "theo", text: "At sevn" });
  await pass(1_000);
  chat.edit({ thread: threads.theo, by: "theo", message: id, text: "At seven" });
  await pass(1_000);
  expect(shown).toMatchObject([
    { id, body: "At sevn", silent: false },
    { id, body: "At seven", silent: true },
  ]);

  const use = { name: "ask", kind: "generic", label: "Asked you", loading_label: "Asking", summary: "" };
  chat.streamReply({ thread: threads.main, reply: [{ ...use, input: {} }] });
  await pass(60_000);
  expect(shown.slice(2)).toMatchObject([{ threadId: threads.main, body: "Message", silent: false }]);
});

test("a call is incoming while it rings here, missed when nobody answered, and else nothing", async () => {
  const { service, threads, shown, notifications, invite } = await startNotifying();
  const ring = async () => {
    service.calls.ring({ by: "maya" });
    await pass(3_000);
    return shown.at(-1)?.id;
  };
  const missed = await ring();
  expect(shown).toMatchObject([{ threadId: threads.maya, body: "Incoming call", silent: true }]);
  service.calls.end();
  await pass(1_000);
  expect(shown.slice(1)).toMatchObject([{ id: missed, body: "Missed call", silent: false }]);

  const answered = await ring();
  const roomCallId = service.calls.running()[0]?.id;
  invite(sampleInvitation({ threadId: threads.maya, roomCallId }));
  expect(notifications.remove.mock.calls).toEqual([]);
  invite(undefined);
  expect(notifications.remove.mock.calls).toEqual([[[answered]]]);
});

test("the list of chats follows the thread list, a second late, and is repeated after a failure", async () => {
  const { chat, threads, session } = await startSession();
  const publish = vi.fn(async () => {});
  publishThreadDirectory({ publish }, session);
  await pass(5_000);
  expect(publish).toHaveBeenCalledOnce();

  publish.mockRejectedValueOnce(new Error("The disk is full"));
  for (const text of ["One", "Two"]) chat.write({ thread: threads.maya, by: "maya", text });
  await pass(1_000);
  chat.read({ thread: threads.maya });
  await pass(1_000);
  expect(publish).toHaveBeenCalledTimes(3);
  const row = { id: threads.maya, lastMessageText: "Two", unreadCount: 0 };
  expect(publish).toHaveBeenLastCalledWith(
    expect.arrayContaining([expect.objectContaining(row)]),
    session.account.auth.uid,
  );
});

test("the push token is saved with the settings, in words that the service knows", async () => {
  const { service } = createChatDevice();
  const api = createPushTokensApi(clientsOf(service).api);
  const { id } = service.accounts.ready;
  const settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  const token = "ab".repeat(32);
  const register = vi.fn(async (): Promise<string | null> => token);
  register.mockRejectedValueOnce(new Error("Offline"));
  const lifetime = new AbortController();
  const ended = keepPushToken({ register, api, settings }, lifetime.signal).catch(() => "ended");

  await pass(29_000);
  expect(service.pushTokens.has(id)).toBe(false);
  await pass(1_000);
  expect(service.pushTokens.get(id)).toMatchObject({ token, notification_settings: settings.getSnapshot() });

  const refuse = { status: 400, error_code: "invalid_request" };
  for (let time = 0; time < 2; time++) service.faults.next("POST api/v1/push/save-token", { refuse });
  settings.set({ ...settings.getSnapshot(), sound: false });
  await pass();
  expect(service.pushTokens.get(id)).toEqual({ token });

  lifetime.abort();
  expect(await ended).toBe("ended");
  await api.remove(NEVER_ABORTED);
  expect(service.pushTokens.size).toBe(0);
});

test("whoever isn't looking at a chat hears of a message that it couldn't deliver, once, until they come", async () => {
  vi.stubGlobal("document", { visibilityState: "hidden" });
  onTestFinished(() => void vi.unstubAllGlobals());
  const { engine, service, threads, session } = await startSession();
  const notifications = {
    configure: vi.fn(),
    show: vi.fn(),
    clear: vi.fn(),
    remove: vi.fn(),
    setBadge: vi.fn(),
  };
  const settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  const visibleThread = createObservableValue<string | undefined>(threads.maya);
  tellOfFailedSends({ session, notifications, settings, visibleThread });
  const told = () => notifications.show.mock.calls.map(([{ threadId, body }]) => [threadId, body]);
  const listed = () => engine.threads.getSnapshot().undeliveredByThreadId.get(threads.theo)?.text;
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
  expect(told()).toEqual([
    [threads.theo, "One"],
    [threads.theo, "Two"],
  ]);
  const target = { kind: "thread", threadId: threads.theo } as const;
  const reply = async (text: string, delayMs: number) => {
    fail(delayMs);
    const answer = sendNativeRequest({ id: crypto.randomUUID(), target, text, attachments: [] }, session);
    await pass(6_000);
    return (await answer).outcome;
  };
  expect([await reply("Refused at once", 100), await reply("Refused late", 4_000)]).toEqual([
    "failed",
    "accepted",
  ]);
  expect(told().slice(2)).toEqual([[threads.theo, "Refused late"]]);

  const { getSnapshot, retry, discard } = engine.conversation(threads.theo);
  const left = () => notifications.show.mock.calls.length - notifications.remove.mock.calls.length;
  const seen = [[listed(), left()]];
  for (const { clientId, text } of getSnapshot().sends.toReversed()) {
    if (text === "One") visibleThread.set(threads.theo);
    else await (text === "Two" ? retry : discard)(clientId);
    await pass();
    seen.push([listed(), left()]);
  }
  expect(seen).toEqual([
    ["Refused late", 3],
    ["Refused at once", 2],
    ["Two", 2],
    ["One", 1],
    ["One", 0],
  ]);
});

test("what was written outside the window goes out once and leaves the chat's draft alone", async () => {
  const { engine, service, threads, textsIn, session } = await startSession();
  await session.queryClient.fetchQuery(threadMembersQueryOptions(engine.threads, threads.theo));
  const file = { filename: "list.txt", mimeType: "text/plain", bytes: new TextEncoder().encode("Milk") };
  const send = async (request: Partial<NativeSendRequest>) => {
    const target = { kind: "thread", threadId: threads.theo } as const;
    const id = crypto.randomUUID();
    const answer = sendNativeRequest({ id, target, text: "", attachments: [], ...request }, session);
    await pass();
    return answer;
  };
  const conversation = engine.conversation(threads.theo);
  conversation.setDraft({ text: "Half a thought", attachments: [], pastedTexts: [] });

  expect(await send({ text: " On my way\n", attachments: [file] })).toMatchObject({
    outcome: "accepted",
    threadId: threads.theo,
    threadTitle: "Theo",
  });
  expect(textsIn(threads.theo).filter((text) => text === "On my way")).toHaveLength(1);
  expect(conversation.getDraft().text).toBe("Half a thought");
  expect(await send({ text: "Plan my day", target: { kind: "main" } })).toMatchObject({
    threadTitle: "Vesk",
  });

  service.faults.next("POST api/v1/threads/:thread/messages", { refuse: { status: 422 } });
  expect(await send({ text: "Too late" })).toEqual({ outcome: "failed", threadId: threads.theo });
  expect(await send({ text: " " })).toEqual({ outcome: "failed" });
  const gone = { kind: "thread", threadId: "gone" } as const;
  expect(await send({ text: "Hello?", target: gone })).toEqual({ outcome: "unavailable" });
  service.faults.next("POST api/v1/media/upload", {});
  service.faults.next("POST api/v1/media/upload", { refuse: { status: 413 } });
  expect(await send({ attachments: [file, file] })).toEqual({ outcome: "failed" });
  await pass(1_000);
  expect(service.chat.looseUploads()).toEqual([]);
});

test("what the assistant is asked on the phone is told once to whoever isn't looking, until it needs no answer", async () => {
  vi.stubGlobal("document", { visibilityState: "hidden" });
  const stored = new Map<string, string>();
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => void stored.set(key, value),
  });
  onTestFinished(() => void vi.unstubAllGlobals());
  const device = createChatDevice();
  const { chat, threads, service } = device;
  const thread = threads.main;
  const { id: profileId, uid } = service.accounts.ready;
  const settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  const visibleThread = createObservableValue<string | undefined>(undefined);
  const [show, remove] = [vi.fn(), vi.fn()];
  const notifications = { configure: vi.fn(), show, clear: vi.fn(), remove, setBadge: vi.fn() };
  const openPage = async () => {
    const window = await device.openWindow();
    const session = {
      account: { environment: "", auth: { projectId: "", tenantId: null, uid }, profileId },
      ...{ chat: window.engine, queryClient: createQueryClient(), signal: new AbortController().signal },
    };
    tellOfPhoneQuestions({ session, notifications, settings, visibleThread });
    return window;
  };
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
  const id = `call-${messageId}`;
  const first = await openPage();

  await ask("Only at nine. Would that do?");
  const asked = { subtitle: "Needs your answer", body: "Only at nine. Would that do?" };
  expect(show.mock.calls).toEqual([[{ id, threadId: thread, title: "Vesk", silent: false, ...asked }, uid]]);
  visibleThread.set(thread);
  expect(remove.mock.calls).toEqual([[[id]]]);
  visibleThread.set(undefined);
  await react("👍");
  visibleThread.set(thread);
  await ask("Inside or outside?");
  visibleThread.set(undefined);
  await react("🎉");
  expect(show).toHaveBeenCalledOnce();

  settings.set({ ...settings.getSnapshot(), preview: false });
  await ask("Under which name?");
  expect(show.mock.lastCall?.[0]).toMatchObject({ body: "Needs your answer", silent: false });
  first.kill();
  const next = await openPage();
  await react("👀");
  expect(show.mock.calls.slice(2).flat()).toMatchObject([{ id, silent: true }, uid]);

  const takenBack = () => remove.mock.calls.splice(0).flat(2);
  takenBack();
  // Nobody hears of it.
  Object.assign(call()?.phone_call ?? {}, { state: "ended" });
  await next.reconnect();
  expect(takenBack()).toContain(id);
  const unheard = begin();
  await pass();
  const question = { id: "unheard", deadline: new Date(Date.now() + 60_000).toISOString() };
  Object.assign(call()?.phone_call ?? {}, { question });
  service.faults.next("GET api/v1/threads/:thread/messages", { refuse: { status: 503 } });
  await next.reconnect();
  await pass(10_000);
  expect(show.mock.lastCall?.[0]).toMatchObject({ id: `call-${unheard}`, silent: false });

  const cancelled = begin();
  await ask("How many are you?");
  next.kill();
  const last = await openPage();
  await last.engine.conversation(thread).cancelPhoneCall("table", cancelled);
  await pass();
  expect(takenBack()).toContain(`call-${cancelled}`);

  const deleted = begin({ role: "user", user_id: profileId });
  await ask("And for tomorrow?");
  chat.deleteMessage({ thread, message: deleted });
  await pass();
  expect(takenBack()).toContain(`call-${deleted}`);
});
