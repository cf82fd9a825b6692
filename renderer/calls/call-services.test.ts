/*
 * Tests the call services as a whole, with the real parts wired to a scripted API, a fake room and
 * a fake chat. `setUp` signs in, starts the services and returns levers for what comes from
 * outside: events of the service, the reach of the network, messages, removed threads and the
 * closing window. The tests pull these, move the fake clock and compare the requests made, the
 * rings shown and the phases of the call. The order of steps matters, since some results must be
 * there at once and others only after pending promises have run.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { CallCard } from "@/renderer/chat/connection/event-router";
import type { Thread } from "@/renderer/chat/model/thread";
import { playApi, refusal } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { HostCalls } from "@/renderer/platform/host/host";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue, selectFrom } from "@/renderer/platform/state/observable";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { groupCallPresenceQuery } from "./call-queries";
import { createCallServices } from "./call-services";
import { createFakeCallRoom } from "./testing/fake-call-room";

/**
 * Vitest moves `vi.mock` above the imports, so whatever the mock uses has to be hoisted with it.
 * `setUp` fills in the room of each test.
 */
const media = vi.hoisted(() => ({ open: undefined as unknown }));
// The wrapper looks up `media.open` when a room is opened, not when the module loads. Passing the
// function itself would fix it at undefined.
vi.mock("./room/open-call-room", () => ({
  openCallRoom: (...args: unknown[]) => (media.open as (...args: unknown[]) => unknown)(...args),
}));
// Gives back a function that stops nothing, as the caller expects one for its clean-up.
vi.mock("@/renderer/platform/sounds/play-sound-cue", () => ({ followSoundCueSpeaker: () => () => {} }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The cast lets tests give just the fields that matter to them.
 */
const thread = (id: string, kind: Thread["kind"], participantIds: string[] = []) =>
  ({ id, kind, participantIds, createdAt: new Date(0) }) as unknown as Thread;

/**
 * The least that a join answers. Tests that need a call id or call events add them to it.
 */
const ENTRANCE = { server_url: "wss://media.test", participant_token: "token" };

/** A signed-in page whose service offers calls. */
async function setUp() {
  const room = createFakeCallRoom();
  media.open = room.open;
  const answers: Record<string, unknown> = {
    "api/v1/calls/group/availability": { enabled: true, supports_vesk_rooms: true },
    "api/v1/calls/presence": { counts: { hikers: 2 } },
    "api/v1/threads/hikers/call/join": ENTRANCE,
  };
  // The answer is looked up with each request, so a test can change `answers` midway and later
  // requests get the new one. Paths without an entry get an empty object.
  const { api, asked } = playApi(({ path }) => answers[path] ?? {});

  const threads = createObservableValue({
    status: "ready" as const,
    threads: [thread("main", "main_agent"), thread("hikers", "group")],
  });
  // The new chat is in the list before its id is returned, so whoever awaits the id can already
  // find the thread by `peek`.
  const create = vi.fn(async ({ peerId }: { peerId?: string }) => {
    const { threads: listed, status } = threads.getSnapshot();
    threads.set({ status, threads: [...listed, thread(`with-${peerId}`, "direct")] });
    return `with-${peerId}`;
  });
  const peek = (id: string) => threads.getSnapshot().threads.find((each) => each.id === id);
  const updates = createEmitter();
  const catchUps = createEmitter();
  const reach = createObservableValue(true);
  const callCards = createEmitter<CallCard>();
  const removals = createEmitter<string>();
  const markRead = vi.fn(async (_threadId: string, _messageId?: string) => {});
  const chat = {
    threads: { ...threads, peek, create },
    // Whoever names event types follows `updates`, and whoever passes an empty list follows
    // `catchUps`. So `update()` plays any named event, and `catchUp()` the line that is back.
    follow: (types: readonly string[], callback: () => void) =>
      (types.length > 0 ? updates : catchUps).subscribe(callback),
    callCards,
    removals,
    markRead,
  } as unknown as Parameters<typeof createCallServices>[1]["chat"];

  const closed = createEmitter();
  const setDisplayAwake = vi.fn<(on: boolean) => void>();
  const host = {
    microphone: { requestAccess: async () => "allowed" },
    camera: { requestAccess: async () => "allowed" },
    displayCapture: {
      // In the sharing test, the window that ends in 0 belongs to another program and the one that
      // ends in 1 to the application itself.
      sources: async () => ({
        access: "allowed",
        sources: ["screen:1:0", "window:7:0", "window:8:1"].map((id) => ({ id })),
      }),
    },
    audioDevices: createObservableValue({}),
    window: { onClosed: closed.subscribe, setDisplayAwake },
  } as unknown as HostCalls;

  const queryClient = createQueryClient();
  const services = createCallServices(host, { api, viewerId: "me", chat, reach, queryClient });
  // Also narrows the type, as there are no services without a host.
  if (!services) throw new Error("The host has a microphone.");
  onTestFinished(services.dispose);
  onTestFinished(() => queryClient.clear());
  services.start();
  // Moves no time but lets pending promises run, so that the first requests are made before a test
  // begins.
  await vi.advanceTimersByTimeAsync(0);
  const { call, incoming } = services.groupCalls;
  return {
    ...{ services, call, incoming, room, create, markRead, setDisplayAwake, queryClient },
    setReach: reach.set,
    update: updates.emit,
    catchUp: catchUps.emit,
    closeWindow: closed.emit,
    receive: callCards.emit,
    remove: removals.emit,
    // Replaces the whole list: a thread that isn't named here is no longer in it.
    list: (...listed: Thread[]) => threads.set({ status: "ready", threads: listed }),
    asked,
    answer: (more: Record<string, unknown>) => Object.assign(answers, more),
    showIncoming: (body: object) => Object.assign(answers, { "api/v1/calls/incoming": body }),
  };
}

/**
 * The expiry counts from the clock at the time of this call, so make the invitation right where it
 * is needed. Without `caller_id` it is the assistant's.
 */
const calling = (threadId: string, caller_id?: string) => ({
  call: {
    ...{ id: `from-${threadId}`, thread_id: threadId, reason: "", caller_id },
    expires_at: new Date(Date.now() + 30_000).toISOString(),
  },
});

test("without a microphone there are no calls", () => {
  // The second argument may be empty, because without a host nothing of it is read.
  expect(createCallServices(undefined, {} as never)).toBeUndefined();
});

test("it asks who calls once the service offers calls, and again when that says so", async () => {
  const { services, incoming, asked, showIncoming, update, queryClient } = await setUp();
  expect(asked()).toEqual(["GET api/v1/calls/group/availability", "GET api/v1/calls/incoming"]);
  await vi.advanceTimersByTimeAsync(600_000);
  // Counting from here leaves out whatever was asked during the ten minutes before.
  const before = asked().length;
  const presence = groupCallPresenceQuery(services.groupCalls, "hikers");
  // Puts the counts into the cache, so that the end of the test can see them become outdated.
  await queryClient.fetchQuery(presence);

  showIncoming(calling("main"));
  update();
  await vi.advanceTimersByTimeAsync(0);
  expect(asked().slice(before)).toEqual(["POST api/v1/calls/presence", "GET api/v1/calls/incoming"]);
  expect(services.calls.incoming.getSnapshot()?.id).toBe("from-main");
  // The assistant's call rings in its own place and must not appear among the calls of people as
  // well.
  expect(incoming.getSnapshot()).toEqual([]);
  // Nothing watches this query, so it is marked as outdated but not fetched again, and the mark
  // can be checked.
  expect(queryClient.getQueryState(presence.queryKey)?.isInvalidated).toBe(true);
});

test("calls that a broken service denied are there again once the line is", async () => {
  const { services, answer, showIncoming, update, catchUp } = await setUp();
  // With this refusal calls count as not offered, so the invitation that follows must not ring.
  answer({ "api/v1/calls/group/availability": refusal(404) });
  catchUp();
  await vi.advanceTimersByTimeAsync(0);
  showIncoming(calling("main"));
  update();
  await vi.advanceTimersByTimeAsync(0);
  expect(services.calls.incoming.getSnapshot()).toBeUndefined();

  answer({ "api/v1/calls/group/availability": { enabled: true, supports_vesk_rooms: true } });
  // The invitation made above lasts 30 seconds, so it can still ring after these ten.
  await vi.advanceTimersByTimeAsync(10_000);
  catchUp();
  await vi.advanceTimersByTimeAsync(0);
  expect(services.calls.incoming.getSnapshot()?.id).toBe("from-main");
});

test("whoever leaves during an outage is gone from the call as soon as that is over", async () => {
  const { call, setReach, answer, asked } = await setUp();
  const receipts = "api/v1/threads/hikers/call/connection";
  answer({ "api/v1/threads/hikers/call/join": { ...ENTRANCE, call_id: "hike", supports_call_events: true } });
  call.join("hikers");
  // Joining goes through several asynchronous steps, so the phase is waited for.
  await expect.poll(() => call.getSnapshot().phase).toBe("connected");
  setReach(false);
  answer({ [receipts]: refusal(503) });
  void call.leave();
  // Three minutes are enough for the attempts to stop. The next minute shows that nothing is sent
  // without reach, even though the service would answer again.
  await vi.advanceTimersByTimeAsync(180_000);
  answer({ [receipts]: {} });
  const before = asked().length;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(asked()).toHaveLength(before);
  // The regained reach alone has to send the message that the person left.
  setReach(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(asked().slice(before)).toContain(`POST ${receipts}`);
});

test("a call that was taken leaves its chat read, unless there is more in it", async () => {
  const { call, markRead, receive, list } = await setUp();
  const groupCall = { id: "hike", state: "active", event: "started", callerId: "ben", calledAt: new Date() };
  // Two unread messages are more than the call's own, so nothing is marked. In the second row “m3”
  // was read already, and its unread mark must stay. In the third just the call's message is
  // unread. The mock isn't reset between rows, so those that expect no marks have to come first.
  for (const [unreadCount, lastReadMessageId, marks] of [
    [2, "m1", 0],
    // Marked unread by the person.
    [1, "m3", 0],
    [1, "m1", 1],
  ] as const) {
    list({ ...thread("hikers", "group"), unreadCount, lastReadMessageId });
    receive({ id: "m3", threadId: "hikers", groupCall } as CallCard);
    call.join("hikers");
    await expect.poll(() => call.getSnapshot().phase).toBe("connected");
    expect(markRead.mock.calls).toEqual(Array(marks).fill(["hikers", "m3"]));
    void call.leave();
    await vi.advanceTimersByTimeAsync(10_000);
  }
});

test("a first call from somebody rings as soon as there is a chat with them", async () => {
  const { incoming, create, showIncoming, update } = await setUp();
  showIncoming(calling("with-ana", "ana"));
  update();
  await vi.advanceTimersByTimeAsync(0);
  // The chat with the caller didn't exist, and the ring below bears the id that `create` returned.
  expect(create.mock.calls).toEqual([[{ kind: "direct", peerId: "ana", restoreArchived: false }]]);
  expect(incoming.getSnapshot().map(({ threadId }) => threadId)).toEqual(["with-ana"]);
  await vi.advanceTimersByTimeAsync(2000);
  // Time that passes while the call still rings must not make a second chat.
  expect(create).toHaveBeenCalledOnce();
});

test("a call of two people rings once its message has come", async () => {
  const { incoming, receive, list, showIncoming } = await setUp();
  list(thread("ana", "direct"));
  showIncoming(calling("ana", "ana"));
  // No `update()` here: the message alone has to bring the ring.
  receive({ id: "message", threadId: "ana", groupCall: { id: "call", event: "started" } } as CallCard);
  await vi.advanceTimersByTimeAsync(0);
  expect(incoming.getSnapshot()).toMatchObject([{ threadId: "ana" }]);
});

test("a group's call rings by its message", async () => {
  const { incoming, receive } = await setUp();
  const groupCall = { id: "hike", state: "active", event: "started", callerId: "ben", calledAt: new Date() };
  // Nothing is awaited before the check, so the ring must come from the message itself. The second
  // message is in the chat with the assistant, where no group's call rings.
  receive({ id: "message", threadId: "hikers", groupCall } as CallCard);
  receive({ id: "message", threadId: "main", groupCall: { ...groupCall, id: "other" } } as CallCard);
  expect(incoming.getSnapshot().map(({ id }) => id)).toEqual(["hike"]);
});

test("a new group's call rings also when its message comes before the group", async () => {
  const { incoming, receive, list } = await setUp();
  const groupCall = { id: "sail", state: "active", event: "started", callerId: "ben", calledAt: new Date() };
  // The thread isn't known yet, so the call has to be kept until the list brings its group.
  receive({ id: "message", threadId: "sailors", groupCall } as CallCard);
  list(thread("sailors", "group"));
  expect(incoming.getSnapshot()).toMatchObject([{ id: "sail", threadId: "sailors" }]);
});

test("the display stays awake only while there is something to see, and a closed window ends the call", async () => {
  const { call, room, setDisplayAwake, closeWindow } = await setUp();
  call.join("hikers");
  await expect.poll(() => call.getSnapshot().phase).toBe("connected");
  // A participant without a screen gives nothing to watch.
  room.put({ identity: "ana" });
  expect(setDisplayAwake).not.toHaveBeenCalled();
  room.put({ identity: "ana", screen: { id: "screen", isMuted: false, isPaused: false } });
  // A change that leaves the screen in place must not ask the host again. Exactly one true and one
  // false are expected in the end.
  room.put({ identity: "ana", isSpeaking: true });
  closeWindow();
  // Checked without waiting, as a closing window leaves no time for later steps.
  expect([setDisplayAwake.mock.calls, call.getSnapshot().phase]).toEqual([[[true], [false]], "idle"]);
  expect(room.asked.at(-1)).toEqual(["disconnect"]);
});

test("others see what comes by itself while the screen is shared, but not with another program’s window", async () => {
  const { call, room, answer } = await setUp();
  answer({ "api/v1/threads/hikers/call/join": { ...ENTRANCE, supports_screen_share: true } });
  call.join("hikers");
  await expect.poll(() => call.getSnapshot().phase).toBe("connected");
  // Her screen is there throughout and must not be taken for the person's own.
  room.put({ identity: "ana", screen: { id: "hers", isMuted: false, isPaused: false } });
  await call.screenSources();
  const seen: boolean[] = [];
  // Records changes and not states, so an empty list means that nothing changed.
  onTestFinished(screenIsWatched.subscribe(() => seen.push(screenIsWatched.getSnapshot())));
  const publish = () => room.put({ identity: "me", screen: { id: "own", isMuted: false, isPaused: false } });
  const unpublish = () => room.put({ identity: "me", screen: undefined });
  const share = async (source: string) => {
    call.shareScreen(source);
    publish();
    await vi.advanceTimersByTimeAsync(0);
    // Hands over what was recorded and empties the list, so each check sees the changes of its own
    // step.
    return seen.splice(0);
  };

  expect(await share("window:7:0")).toEqual([]);
  // Here the source changes from another program's window to the application's own without an end
  // in between.
  expect(await share("window:8:1")).toEqual([true]);
  unpublish();
  expect(seen.splice(0)).toEqual([false]);

  expect(await share("screen:1:0")).toEqual([true]);
  // While the line is restored, the shared screen goes and comes back. Others should notice no
  // break, so no change may be recorded until the connection is lost for good.
  room.connection("reconnecting");
  unpublish();
  publish();
  room.connection("connected");
  expect(seen).toEqual([]);
  room.connection("disconnected");
  await vi.advanceTimersByTimeAsync(0);
  expect(seen).toEqual([false]);
});

test("a call ends with its chat, and when one of two blocks the other, and nothing offers to call there again", async () => {
  const { call, room, queryClient, answer, list, remove } = await setUp();
  const phases: string[] = [];
  // Follows just the phase, so changes of participants or muting add no entries.
  selectFrom(call, ({ phase }) => phase).subscribe(() => phases.push(call.getSnapshot().phase));
  const relationship = (is_blocked_by: boolean) =>
    answer({ "api/v1/users/ana/relationship": { has_blocked: false, is_blocked_by } });
  const tellOfBlock = () => queryClient.invalidateQueries({ queryKey: peopleQueryKeys.relationship() });
  const join = async (threadId: string) => {
    answer({ [`api/v1/threads/${threadId}/call/join`]: ENTRANCE });
    call.join(threadId);
    await expect.poll(() => call.getSnapshot().phase).toBe("connected");
    // Forgets the phases of joining. Emptying the same array keeps the subscription above writing
    // to it.
    phases.length = 0;
  };
  // The person who blocks is in the group as well as in the direct chat, which shows that a block
  // ends just the call of two.
  list(thread("hikers", "group", ["me", "ana"]), thread("ana", "direct", ["me", "ana"]));
  relationship(true);

  await join("hikers");
  await tellOfBlock();
  // As while a list is read anew, or for a guest of the call, who has no such chat.
  list(thread("ana", "direct", ["me", "ana"]));
  // Another chat's removal must not end this call, and neither does the missing list entry.
  remove("choir");
  await vi.advanceTimersByTimeAsync(0);
  expect(phases).toEqual([]);
  // The removal is what ends it, and it does so at once, with no promise to wait for.
  remove("hikers");
  // The first of them is told.
  expect([phases, room.asked.at(-1)]).toEqual([["ended", "idle"], ["disconnect"]]);

  // What was read of an earlier block doesn't count.
  queryClient.setQueryData(peopleQueryKeys.relationship("ana"), { hasBlocked: true, isBlockedBy: false });
  await tellOfBlock();
  // The service now says that there is no block, while the cache may still hold the earlier one as
  // the call begins.
  relationship(false);
  await join("ana");
  await vi.advanceTimersByTimeAsync(0);
  expect(phases).toEqual([]);
  // The same news that left the group's call alone ends the one between two people.
  relationship(true);
  await tellOfBlock();
  await vi.advanceTimersByTimeAsync(0);
  expect(phases).toEqual(["ended", "idle"]);
});

test("whoever leaves a call isn't counted in it, however late the service hears of it", async () => {
  const { services, call, answer } = await setUp();
  // Replaced below by what answers the held request, and declared here so that the test can call
  // it later.
  let hear = () => {};
  answer({
    "api/v1/calls/presence": { counts: { hikers: 1, choir: 2 } },
    "api/v1/threads/hikers/call/join": {
      ...ENTRANCE,
      ...{ call_id: "hike", supports_call_events: true },
    },
  });
  const counts = async () =>
    Object.fromEntries(await services.groupCalls.presence(["hikers"], NEVER_ABORTED));
  call.join("hikers");
  await expect.poll(() => call.getSnapshot().phase).toBe("connected");
  // The service counts one person in the hikers' call, who is the viewer, so 1 becomes 0. The
  // choir's two stay.
  expect(await counts()).toEqual({ hikers: 0, choir: 2 });

  // The message of leaving stays unanswered until `hear` is called, as with a slow service.
  const heard = new Promise<object>((resolve) => (hear = () => resolve({})));
  answer({ "api/v1/threads/hikers/call/connection": heard });
  void call.leave();
  // Asked while that message is still under way. The counts change before it is answered, so an
  // empty result proves that presence was requested only after the service had heard. A request
  // sent at once would have got the old counts.
  const later = counts();
  await vi.advanceTimersByTimeAsync(1000);
  answer({ "api/v1/calls/presence": { counts: {} } });
  hear();
  expect(await later).toEqual({});
});

test("two people's call is over for whoever has left or declined it, though the other is counted there for a moment", async () => {
  const { services, call, incoming, answer, list, queryClient, showIncoming, update } = await setUp();
  list(thread("ana", "direct", ["me", "ana"]));
  answer({
    "api/v1/calls/presence": { counts: { ana: 2, hikers: 3 } },
    "api/v1/threads/ana/call/join": ENTRANCE,
  });
  const query = groupCallPresenceQuery(services.groupCalls, "ana,hikers");
  const counts = () => Object.fromEntries(queryClient.getQueryData(query.queryKey) ?? []);
  call.join("ana");
  await expect.poll(() => call.getSnapshot().phase).toBe("connected");
  await queryClient.fetchQuery(query);
  // Of ana's two one is the viewer, which leaves 1. The hikers' call isn't theirs and keeps its 3.
  expect(counts()).toEqual({ ana: 1, hikers: 3 });

  // The service still counts the other person for a moment after the viewer has gone.
  answer({ "api/v1/calls/presence": { counts: { ana: 1, hikers: 3 } } });
  void call.leave();
  // Nothing is awaited, so the counts already in the cache must have been corrected. The fetch
  // that follows must not bring the old one back.
  expect(counts()).toEqual({ hikers: 3 });
  await queryClient.fetchQuery(query);
  expect(counts()).toEqual({ hikers: 3 });
  // They have called again.
  await vi.advanceTimersByTimeAsync(10_000);
  // The answer is the same as before, but ten seconds after leaving it is taken for a new call.
  await queryClient.fetchQuery(query);
  expect(counts()).toEqual({ ana: 1, hikers: 3 });

  showIncoming(calling("ana", "ana"));
  update();
  await vi.advanceTimersByTimeAsync(0);
  const [ringing] = incoming.getSnapshot();
  // Declining takes the call out of the cached counts just as leaving does, again without a new
  // fetch.
  incoming.decline(ringing?.id ?? "");
  expect(counts()).toEqual({ hikers: 3 });
});

test("the account's end leaves the call, lets the display sleep and keeps nothing running", async () => {
  const { services, call, room, setDisplayAwake, asked, update, queryClient } = await setUp();
  call.join("hikers");
  await expect.poll(() => call.getSnapshot().phase).toBe("connected");
  room.put({ identity: "ana", screen: { id: "screen", isMuted: false, isPaused: false } });
  services.dispose();
  // Cached queries have timers of their own, which would otherwise show up in the timer count at
  // the end.
  queryClient.clear();
  await vi.advanceTimersByTimeAsync(0);
  expect([setDisplayAwake.mock.lastCall, room.asked.at(-1)]).toEqual([[false], ["disconnect"]]);

  const { length } = asked();
  // After the end neither an event nor a wish to join may reach the service. The minute that
  // follows gives any forgotten timer time to show itself.
  update();
  call.join("hikers");
  await vi.advanceTimersByTimeAsync(60_000);
  expect([asked().length, vi.getTimerCount()]).toEqual([length, 0]);
});
