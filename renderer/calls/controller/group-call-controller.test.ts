/*
 * Plays whole group calls on fake timers and checks what the person sees, what the room is asked
 * to do and what the service is told. `playCall` takes answers by request name, options for the
 * call, and a function run on room operations that can delay or break them. A test drives the call
 * through its methods and the room through `put`, `connection` and `setMetadata`. Nothing pending
 * moves on until `pass` runs, so what happens between two passes counts as simultaneous. Results
 * are read from `getSnapshot()`, `room.asked` and `sent(...)`, often cut at an index noted earlier
 * to leave out what came before.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { INITIAL_GROUP_CALL_STATE } from "@/renderer/calls/records/group-call-state";
import { DARK_VIDEO } from "@/renderer/calls/testing/fake-group-call";
import { refusal } from "@/renderer/platform/api/testing/play-api";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { OwnPart } from "./group-call-needs";
import { ADMISSION, type PlayedAnswer, playCall } from "./testing/played-call";

let logged: LogEntry[] = [];
beforeEach(() => {
  vi.useFakeTimers();
  // The sink looks up the variable at each write, so a new array is enough to keep entries of one
  // test out of the next.
  logged = [];
  configureLogging({ sinks: [{ write: (entry) => logged.push(entry) }], minimumLevel: "debug" });
});
// Both the clock and the logging setup outlive a test, so they are put back even when an
// expectation fails.
afterEach(() => {
  vi.useRealTimers();
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

/**
 * Even with 0 ms this runs the timers already due and lets settled promises go on, so a plain
 * `pass()` means "let everything that can happen now happen".
 */
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

test("joins, opens the microphone, and is gone without a trace after leaving", async () => {
  const { call, room, requests } = playCall();
  call.join("thread");
  expect(call.getSnapshot()).toMatchObject({ phase: "connecting", threadId: "thread", muted: true });
  // A second join while the first is under way has no effect: the snapshot below still names
  // "thread".
  call.join("another");
  await pass();
  expect(call.getSnapshot()).toMatchObject({
    phase: "connected",
    threadId: "thread",
    callId: "call",
    muted: false,
    hostId: "me",
    devices: { camera: [{ id: "camera", label: "Camera" }] },
  });

  await call.leave();
  expect(call.getSnapshot()).toEqual(INITIAL_GROUP_CALL_STATE);
  // A minute goes by so that a timer surviving the leaving would show up as an additional
  // operation or request in the exact lists below.
  await pass(60_000);
  expect(room.asked.map(([operation]) => operation)).toEqual(["open", "setMicrophone", "disconnect"]);
  const receipt = { call_id: "call", participant_id: "me" };
  // The order matters as much as the content: the service admits first, then hears of the
  // connection, and hears `connected: false` after everything else.
  expect(requests.map(({ action, body }) => [action, body])).toEqual([
    ["join", expect.objectContaining({ supports_auditorium: true })],
    ["connection", { ...receipt, connected: true }],
    ["rooms", { participant_id: "me", host_transfer: true, place: null }],
    ["connection", { ...receipt, connected: false }],
  ]);
});

test("an admission that comes after the person has left is cancelled, and opens no room", async () => {
  // The real resolver is put here once the accept request is made, so `admit` may be called only
  // after a `pass()` that follows the join.
  let admit = (_: unknown) => {};
  const { call, room, sent } = playCall({ accept: () => new Promise((resolve) => (admit = resolve)) });
  call.join("thread", { id: "invitation", requestId: "request" });
  await pass();
  call.leave();
  expect(call.getSnapshot().phase).toBe("idle");
  await pass();
  // Leaving may already have sent cancellations. They are counted and cut off, so that the
  // expectation covers just the one caused by the late admission.
  const cancelledEarly = sent("cancel").length;
  admit(ADMISSION);
  await pass();
  expect(sent("cancel").slice(cancelledEarly)).toEqual([{ request_id: "request" }]);
  expect(room.asked).toEqual([]);
});

test("a room that opens after the person has left is closed, and never shown", async () => {
  let open = () => {};
  // A returned promise holds the operation up until it resolves, while undefined lets the other
  // operations, such as the disconnect, go through.
  const { call, room } = playCall({}, {}, (operation) =>
    operation === "open" ? new Promise<void>((resolve) => (open = resolve)) : undefined,
  );
  call.join("thread");
  await pass();
  call.leave();
  // Subscribing after the leaving means that any entry here would be a change shown to somebody
  // who is already gone.
  const phases: string[] = [];
  call.subscribe(() => phases.push(call.getSnapshot().phase));
  const onLeft = vi.fn();
  call.hasLeft().then(onLeft);
  await pass();
  // `hasLeft` has to wait for the room that is still opening, as that room can be closed only once
  // it is open.
  expect(onLeft).not.toHaveBeenCalled();
  open();
  await pass();
  expect(onLeft).toHaveBeenCalled();
  expect(room.asked.map(([operation]) => operation)).toEqual(["open", "disconnect"]);
  expect(phases).toEqual([]);
});

test.each<[string, PlayedAnswer, object]>([
  ["waits for the host", () => refusal(409, "group_call_waiting"), { waitingForHost: true }],
  [
    "waits to be let in",
    () => refusal(409, "group_call_approval_pending"),
    { waitingForHost: true, waitingForApproval: true },
  ],
  ["has an old link", () => refusal(404), { linkUnavailable: true }],
  ["meets a broken service", () => refusal(500), {}],
])("whoever %s can try again", async (_, answer, why) => {
  // Only `accept` is refused. The retry goes through `join` instead, which is why it can succeed
  // without changing the answers.
  const answers: Record<string, PlayedAnswer> = { accept: answer };
  const { call, sent } = playCall(answers);
  call.join("thread", { id: "invitation", requestId: "request" });
  await pass();
  // Each row lists just the flags it raises; the rest must be false. A plain 500 raises none, so
  // it looks like neither a wait nor an old link.
  const none = { waitingForHost: false, waitingForApproval: false, linkUnavailable: false };
  expect(call.getSnapshot()).toMatchObject({
    phase: "failed",
    threadId: "thread",
    failure: { kind: "unavailable", ...none, ...why },
  });
  call.retry();
  await pass();
  expect(call.getSnapshot().phase).toBe("connected");
  // The retry needs a request id of its own. The pattern matches anywhere in a string, so an id
  // that merely contained "request" would fail too.
  expect(sent("join")).toEqual([
    { request_id: expect.not.stringMatching("request"), supports_auditorium: true },
  ]);
});

test("a microphone that may not be used fails the call, but nobody in the audience is asked for it", async () => {
  const requestMicrophone = vi.fn(async () => "declined" as const);
  const refused = playCall({}, { requestMicrophone });
  refused.call.join("thread");
  await pass();
  expect(refused.call.getSnapshot()).toMatchObject({
    phase: "failed",
    failure: { kind: "microphone", access: "declined" },
  });

  // Both calls share the one mock, so its single call at the end belongs to the refused person,
  // and the audience member caused none.
  const audience = playCall({ join: () => ({ ...ADMISSION, audience: true }) }, { requestMicrophone });
  audience.call.join("thread");
  await pass();
  expect(audience.call.getSnapshot()).toMatchObject({ phase: "connected", muted: true });
  expect(requestMicrophone).toHaveBeenCalledOnce();
});

test.each([
  { others: 4, viewing: false, muted: false },
  { others: 5, viewing: false, muted: true },
  { others: 5, viewing: true, muted: false },
])("with $others others and viewing $viewing, muted is $muted", async ({ others, viewing, muted }) => {
  const { call, room } = playCall({ join: () => ({ ...ADMISSION, supports_screen_context: viewing }) });
  // The people are put in the room before the join, because the choice to start muted depends on
  // who is there on arrival. With four people and the assistant one starts heard, with a fifth
  // person muted, unless the admission supports screen context.
  room.put({ identity: "vesk", attributes: { vesk_role: "assistant" } });
  for (let index = 0; index < others; index += 1) room.put({ identity: `person ${index}` });
  call.join("thread");
  await pass();
  expect(call.getSnapshot().muted).toBe(muted);
});

type Played = ReturnType<typeof playCall>;

// The two booleans are whether the person was muted before `go` and whether they must be muted
// afterwards. `go` has to leave the call in the "connecting" phase, since the test checks that
// before it lets time run.
test.each<[string, go: (played: Played) => unknown, wasMuted: boolean, muted: boolean]>([
  ["moves to a group", ({ call }) => call.moveTo("group"), true, true],
  ["moves to a group", ({ call }) => call.moveTo("group"), false, false],
  [
    "moves to a group while they mute themselves",
    ({ call }) => [call.moveTo("group"), call.toggleMuted()],
    false,
    true,
  ],
  [
    "breaks off and is tried again",
    ({ call, room }) => [room.connection("disconnected"), call.retry()],
    true,
    true,
  ],
  [
    "is taken to a group by another person",
    ({ call, room }) => [room.connection("disconnected"), call.dismiss(), call.joinRunning("group")],
    true,
    true,
  ],
  [
    "is taken to a group by another person, and left for it",
    ({ call }) => [call.leave(), call.joinRunning("group")],
    true,
    true,
  ],
  [
    "ends while they hold a key to talk",
    async ({ call, room }) => {
      // The key lifts the mute for as long as it is held. The connection breaks in between, so the
      // retry must return to the mute from before the key, not to the moment of talking.
      call.talkByKey(true);
      await pass();
      room.connection("disconnected");
      call.talkByKey(false);
      call.retry();
    },
    true,
    true,
  ],
  ["is left and joined again", ({ call }) => [call.leave(), call.joinRunning("thread")], true, true],
  [
    "is left, and joined again at the second try",
    ({ call }) => [call.leave(), call.joinRunning("thread"), call.leave(), call.joinRunning("thread")],
    true,
    true,
  ],
  ["is left for another", ({ call }) => [call.leave(), call.joinRunning("other")], true, false],
  [
    "ends before somebody else calls",
    ({ call, room }) => [room.connection("disconnected"), call.joinRunning("other")],
    true,
    false,
  ],
])(
  "when a call %s, one is muted, and hears nobody silenced, only if it goes on there",
  async (_, go, wasMuted, muted) => {
    // This alone makes "group" the continuation of "thread". For "other" it is false, so there the
    // person starts heard and with nobody silenced.
    const played = playCall({}, { hasMoved: (last, id) => last.threadId === "thread" && id === "group" });
    const { call, room } = played;
    call.join("thread");
    await pass();
    room.put({ identity: "vesk" });
    if (wasMuted) {
      call.setMuted(true);
      call.setSilenced("vesk", true);
    }
    await pass();
    await go(played);
    expect(call.getSnapshot().phase).toBe("connecting");
    // A new connection starts without a microphone. That must not be taken for a mute by the room,
    // hence `mutedByRoom: false` below.
    room.put({ identity: "me", isMicrophoneOn: false });
    const before = room.asked.length;
    await pass();
    // Silencing was done together with muting, so it is expected back just where the person was
    // muted before and the call goes on.
    const silenced = new Set(wasMuted && muted ? ["vesk"] : []);
    expect(call.getSnapshot()).toMatchObject({ phase: "connected", muted, mutedByRoom: false, silenced });
    // Somebody who stays muted must not have the microphone switched at all, not even on and off
    // again, or they could be heard for a moment.
    const switches = room.asked.slice(before).filter(([operation]) => operation === "setMicrophone");
    expect(switches).toEqual(muted ? [] : [["setMicrophone", true]]);
  },
);

test("whoever comes back to a call is muted there, and hears nobody whom they silenced, also after a crash", async () => {
  // Both calls write to and read from this one value, which plays the part of what outlasts the
  // page.
  const ownPart = createObservableValue<OwnPart>({ isMuted: false, silenced: [] });
  let callId = "first";
  const open = async () => {
    const played = playCall({ join: () => ({ ...ADMISSION, call_id: callId }) }, { ownPart });
    played.call.join("thread");
    await pass();
    return played;
  };
  // The assistant returns under another identity each time, so a silencing that held to the
  // identity would be lost. The role is what stays the same.
  const assistant = (identity: string) => ({ identity, attributes: { vesk_role: "assistant" } });
  const { call, room } = await open();
  room.put(assistant("vesk"));
  call.setMuted(true);
  call.setSilenced("vesk", true);
  await pass();

  // No page that crashes has left before.
  const next = await open();
  next.room.put(assistant("vesk, anew"));
  expect(next.call.getSnapshot()).toMatchObject({ muted: true, silenced: new Set(["vesk, anew"]) });
  expect(next.room.asked).toContainEqual(["setAudible", "vesk, anew", false]);
  // Taking the silencing and the mute back has to be remembered as well: the assistant's third
  // identity is heard again.
  next.call.setSilenced("vesk, anew", false);
  next.call.setMuted(false);
  await pass();
  next.room.put(assistant("vesk, once more"));
  expect(next.call.getSnapshot()).toMatchObject({ muted: false, silenced: new Set() });

  next.call.setMuted(true);
  await pass();
  // The mute belongs to a call id, not to the thread. Joining the same thread with the id "second"
  // therefore starts heard, although the last choice in "first" was to be muted.
  callId = "second";
  expect((await open()).call.getSnapshot().muted).toBe(false);
});

/**
 * A participant with another identity but the person's own user id, which is how the call
 * recognises their other computer.
 */
const LAPTOP = { identity: "laptop", attributes: { vesk_user_id: "me" }, isMicrophoneOn: true };

test("whoever goes on at another computer is muted at this one, which doesn't play that, and can come back", async () => {
  const ownPart = createObservableValue<OwnPart>({ isMuted: false, silenced: [] });
  const { call, room } = playCall({}, { ownPart });
  const muted = () => call.getSnapshot().muted;
  call.join("thread");
  await pass();
  room.put({ identity: "ana", isMicrophoneOn: true });
  // The assistant carries the person's user id too, but its role keeps it from being taken for
  // another computer: just the laptop is made inaudible.
  const attributes = { vesk_role: "assistant", vesk_user_id: "me" };
  room.put({ identity: "vesk", attributes, isMicrophoneOn: true });
  room.put({ ...LAPTOP, isMicrophoneOn: false });
  expect(room.asked.filter(([operation]) => operation === "setAudible")).toEqual([
    ["setAudible", "laptop", false],
  ]);
  // The presence of a muted laptop changes nothing, however long it lasts. This computer gives way
  // when the laptop's microphone goes on.
  await pass(10_000);
  expect(muted()).toBe(false);
  room.put(LAPTOP);
  await pass();
  expect(call.getSnapshot()).toMatchObject({ muted: true, mutedByRoom: true });

  // From the laptop, where they still are.
  await call.leave();
  room.put({ identity: "me", isMicrophoneOn: false });
  // The laptop's microphone is on already when this computer joins. Joining here is the more
  // recent choice, so it doesn't give way.
  call.join("thread");
  await pass(10_000);
  expect(muted()).toBe(false);

  room.put({ ...LAPTOP, isMicrophoneOn: false });
  room.put(LAPTOP);
  // For about a second after giving way, unmuting is ignored, as a person who reaches for the mute
  // button would otherwise turn the microphone back on. At 900 ms the toggle, `setMuted(false)`
  // and the key do nothing; 200 ms later the key works.
  await pass(900);
  // They meant to mute it.
  call.toggleMuted();
  call.setMuted(false);
  call.talkByKey(true);
  call.talkByKey(false);
  await pass(200);
  expect(muted()).toBe(true);
  // They are heard already, and so the key takes the microphone over.
  call.talkByKey(true);
  await pass();
  call.talkByKey(false);
  // The laptop has been on all the time, so its speaking is no new switch to it, and this computer
  // keeps the microphone even after the key is released.
  room.put({ ...LAPTOP, isSpeaking: true });
  await pass(10_000);
  expect(call.getSnapshot()).toMatchObject({ muted: false, mutedByRoom: false });
});

test("only what a person has muted themselves is muted in their next call", async () => {
  const ownPart = createObservableValue<OwnPart>({ isMuted: false, silenced: [] });
  const { call, room } = playCall({}, { ownPart });
  // Off comes before on because it is the change to on that makes this computer give way; a laptop
  // that is on already would change nothing.
  const giveWay = async () => {
    room.put({ ...LAPTOP, isMicrophoneOn: false });
    room.put(LAPTOP);
    await pass();
    expect(call.getSnapshot().muted).toBe(true);
  };
  const tryAgain = async () => {
    room.connection("disconnected");
    room.put({ identity: "me", isMicrophoneOn: false });
    call.retry();
    await pass();
    return call.getSnapshot().muted;
  };
  call.join("thread");
  await pass();
  await giveWay();
  // Giving way mutes the call but isn't the person's own mute, so a new try starts heard.
  expect(await tryAgain()).toBe(false);

  call.setMuted(true);
  await pass();
  room.put({ ...LAPTOP, isMicrophoneOn: false });
  // The person is muted by choice and talks by key when the laptop takes over. Neither the key nor
  // the giving way may overwrite that choice, so `isMuted` stays true and the next try is muted.
  call.talkByKey(true);
  await pass();
  expect(call.getSnapshot().muted).toBe(false);
  await giveWay();
  call.talkByKey(false);
  await pass();
  expect(ownPart.getSnapshot().isMuted).toBe(true);
  expect(await tryAgain()).toBe(true);

  call.setMuted(false);
  await pass();
  await giveWay();
  expect(ownPart.getSnapshot().isMuted).toBe(false);
  // At the other computer, too.
  room.put({ ...LAPTOP, isMicrophoneOn: false });
  // Once this computer has given way, the laptop speaks for the person, so a mute there counts as
  // their own. It is stored at once, without a `pass()`.
  expect(ownPart.getSnapshot().isMuted).toBe(true);
  expect(await tryAgain()).toBe(true);
});

test("a computer that comes back from an outage leaves the word to the one that the person has gone to", async () => {
  // Runs whenever the room opens and is exchanged along the way, to make something happen exactly
  // at the moment a new connection is made.
  let onOpen = () => {};
  const ownPart = createObservableValue<OwnPart>({ isMuted: false, silenced: [] });
  const { call, room } = playCall({}, { ownPart }, (operation) => {
    if (operation === "open") onOpen();
  });
  call.join("thread");
  await pass();
  // During "reconnecting" the connection itself survives. The laptop comes in meanwhile, and this
  // computer must notice on its return that the person has moved on.
  room.connection("reconnecting");
  room.put(LAPTOP);
  room.connection("connected");
  await pass();
  expect(call.getSnapshot()).toMatchObject({ phase: "connected", muted: true });

  room.remove("laptop");
  call.setMuted(false);
  await pass();
  // After "lost" the call enters the room anew, and now the laptop is there from the first moment.
  // Unlike a join by the person, this return is no choice of theirs, so the laptop keeps the word.
  onOpen = () => room.put(LAPTOP);
  room.connection("reconnecting");
  room.connection("lost");
  room.put({ identity: "me", isMicrophoneOn: false });
  const before = room.asked.length;
  await pass();
  const hasGivenWay = { phase: "connected", muted: true, mutedByRoom: true };
  expect(call.getSnapshot()).toMatchObject(hasGivenWay);

  // The laptop has no line yet, either.
  onOpen = () => {};
  // The laptop is gone from the room this time. Its absence must not bring the microphone back
  // here, since it may just have lost its own line.
  room.connection("lost");
  room.remove("laptop");
  await pass();
  expect(call.getSnapshot()).toMatchObject(hasGivenWay);
  expect(room.asked.slice(before)).not.toContainEqual(["setMicrophone", true]);
  room.put(LAPTOP);
  expect(ownPart.getSnapshot().isMuted).toBe(false);
});

test("at a computer that has given way, “Unmute” counts during and after an outage, and so does taking the call to a group", async () => {
  let onOpen = () => {};
  const { call, room } = playCall({}, {}, (operation) => {
    if (operation === "open") onOpen();
  });
  const giveWay = async () => {
    // A full second passes here so that unmuting counts again, as it is ignored just after giving
    // way.
    room.put({ ...LAPTOP, isMicrophoneOn: false });
    room.put(LAPTOP);
    await pass(1000);
    expect(call.getSnapshot()).toMatchObject({ muted: true, mutedByRoom: true });
  };
  const isHeard = { phase: "connected", muted: false, mutedByRoom: false };
  call.join("thread");
  await pass();
  await giveWay();
  room.connection("lost");
  await pass();
  call.setMuted(false);
  await pass();
  expect(call.getSnapshot()).toMatchObject(isHeard);

  // The outcome must not depend on whether the laptop is still heard or has muted itself when the
  // connection is lost.
  for (const laptop of [LAPTOP, { ...LAPTOP, isMicrophoneOn: false }]) {
    await giveWay();
    room.put(laptop);
    // Handed over unbound and called as a plain function, so `toggleMuted` must not rely on
    // `this`. It runs while the room opens, before the call is back.
    onOpen = call.toggleMuted;
    room.connection("lost");
    await pass();
    expect(call.getSnapshot()).toMatchObject(isHeard);
  }

  await giveWay();
  // The laptop stays behind in the old room. Whoever moves the call from here goes on here, so the
  // giving way ends with the move.
  onOpen = () => room.remove("laptop");
  call.moveTo("group");
  await pass();
  expect(call.getSnapshot()).toMatchObject(isHeard);
});

test("a camera that is on or opening goes over to the group, unless it is turned off on the way", async () => {
  // The first round moves while the camera is still opening, the second with it already on and
  // then turned off before the new room is entered.
  for (const isTurnedOff of [false, true]) {
    const { call, room } = playCall();
    call.join("thread");
    await pass();
    if (isTurnedOff) room.put({ identity: "me", video: DARK_VIDEO });
    else call.setCamera(true);
    call.moveTo("group");
    expect(call.getSnapshot()).toMatchObject({ phase: "connecting", camera: true });
    if (isTurnedOff) call.setCamera(false);
    // The new connection starts without video, so the call has to turn the camera on again itself.
    room.put({ identity: "me", video: undefined });
    const before = room.asked.length;
    await pass();
    // The pattern takes in both the choice of device and the switching on. The device is chosen in
    // either case, so that a camera turned on later is the right one.
    const cameras = room.asked.slice(before).filter(([operation]) => /Camera|Device/.test(operation));
    const chosen = ["switchDevice", "videoinput", "camera"];
    expect(cameras).toEqual(isTurnedOff ? [chosen] : [chosen, ["setCamera", true]]);
  }
});

test("whoever is heard and seen is so no longer while a meeting has yet to start", async () => {
  const { call, room } = playCall({}, { listScreenSources: async () => ({ access: "denied" }) });
  call.join("thread");
  await pass();
  room.put({ identity: "me", video: DARK_VIDEO });
  // Waiting takes both keys: the auditorium mode and a meeting that hasn't started.
  const wait = (isWaiting: boolean) =>
    room.setMetadata({ vesk_call_mode: "auditorium", vesk_meeting_started: !isWaiting });
  wait(true);
  expect(call.getSnapshot().waitingForMeeting).toBe(true);
  await pass();
  // The snapshot changes at once, whereas the switches follow a `pass()` later. Their order among
  // themselves is left open.
  expect(room.asked.slice(-3)).toEqual(
    expect.arrayContaining([
      ["setMicrophone", false],
      ["setCamera", false],
      ["setScreenShare", undefined],
    ]),
  );
  call.setMuted(false);
  await pass();
  expect(call.getSnapshot().muted).toBe(true);

  // The start of the meeting doesn't turn the microphone back on. The person has to do so, and
  // isn't told that the room muted them.
  wait(false);
  await pass();
  expect(call.getSnapshot()).toMatchObject({ muted: true, mutedByRoom: false });
  call.setMuted(false);
  await pass();
  expect(call.getSnapshot().muted).toBe(false);
});

/** Until it is sure that a call is over. */
const LOOKED_MS = 5000;

test("whoever joins a call that is over rings nobody", async () => {
  // The refusal of an invitation alone doesn't prove that the call is over; only together with
  // empty counts does it end the call.
  const isGone = () => refusal(409, "call_unavailable");
  const ring = { id: "invitation", requestId: "request" };
  const over = playCall({ accept: isGone, presence: () => ({ counts: {} }) });
  over.call.joinRunning("thread", ring);
  await pass(LOOKED_MS);
  expect(over.call.getSnapshot()).toMatchObject({ phase: "ended", threadId: "thread" });
  // A retry looks again rather than joining outright, because a join would start a new call and
  // ring the others.
  over.call.retry();
  await pass(LOOKED_MS);
  expect([over.call.getSnapshot().phase, over.sent("join")]).toEqual(["ended", []]);

  // Or the caller gives up once the service has let one in.
  let isOver = false;
  // The counts turn empty when the room is first asked for something, which is after the
  // admission. The failed opening must then lead to "ended", not to "failed".
  const closed = playCall({ presence: () => ({ counts: isOver ? {} : { thread: 1 } }) }, {}, () => {
    isOver = true;
    throw new Error("Refused");
  });
  closed.call.joinRunning("thread");
  await pass(LOOKED_MS);
  expect(closed.call.getSnapshot().phase).toBe("ended");

  const elsewhere = playCall({ accept: isGone });
  elsewhere.call.joinRunning("thread", ring);
  await pass();
  expect(elsewhere.call.getSnapshot().phase).toBe("connected");
});

test("whoever answers before the caller is there, or is counted, waits for them", async () => {
  // A count of zero may mean that the caller isn't there yet, so it is looked at repeatedly.
  // Nobody at 3 seconds keeps the call connecting, and one person by 4 seconds lets it in.
  let people = 0;
  const { call } = playCall({ presence: () => ({ counts: { thread: people } }) });
  call.joinRunning("thread");
  await pass(3000);
  expect(call.getSnapshot().phase).toBe("connecting");
  people = 1;
  await pass(1000);
  expect(call.getSnapshot().phase).toBe("connected");
  // Nobody else ever appears in the room itself. The person still waits for more than 40 seconds,
  // and the call ends by 45.
  await pass(40_000);
  expect(call.getSnapshot().phase).toBe("connected");
  await pass(5000);
  expect(call.getSnapshot().phase).toBe("ended");

  // Counts that can't be had must not keep anybody out, so the call connects without waiting.
  const uncounted = playCall({ presence: () => refusal(500) });
  uncounted.call.joinRunning("thread");
  await pass();
  expect(uncounted.call.getSnapshot().phase).toBe("connected");
});

test("whose own way into a call is lost comes back as they were, unless the call is over", async () => {
  let counts = (): unknown => ({ counts: { thread: 2 } });
  const { call, room, sent } = playCall({ presence: () => counts() });
  // "lost" makes the call come back by itself, unlike "disconnected", which ends it until somebody
  // retries.
  const lose = async () => {
    room.connection("reconnecting");
    room.connection("lost");
    await pass(LOOKED_MS);
    return call.getSnapshot();
  };
  call.join("thread");
  await pass();
  room.put({ identity: "ana" });
  // The start has to survive each return, or the call's duration would begin again at zero.
  const { connectedAt } = call.getSnapshot();
  expect(await lose()).toMatchObject({ phase: "connected", muted: false, connectedAt });
  call.setMuted(true);
  await pass();
  expect(await lose()).toMatchObject({ phase: "connected", muted: true, connectedAt });

  counts = () => refusal(500);
  expect(await lose()).toMatchObject({ phase: "connected", muted: true });
  // Counts that fail let the person back in, but counts without the thread end the call before
  // another join. That makes four joins: the first and three returns.
  counts = () => ({ counts: {} });
  expect(await lose()).toMatchObject({ phase: "ended", threadId: "thread" });
  expect(sent("join")).toHaveLength(4);
});

test("nobody whose call ended during an outage is taken into the next one", async () => {
  let callId = "first";
  const { call, room } = playCall({
    join: () => ({ ...ADMISSION, call_id: callId }),
    // The service refuses a report for any call but the current one. After the outage "first" is
    // over while the thread counts one person, who is in "second". The counts alone would lead the
    // person into that call.
    connection: ({ call_id }) => (call_id === callId ? {} : refusal(409, "group_call_ended")),
    presence: () => ({ counts: { thread: 1 } }),
  });
  call.join("thread");
  await pass();
  room.put({ identity: "ana" });
  room.connection("reconnecting");
  callId = "second";
  room.connection("lost");
  await pass(3000);
  expect(call.getSnapshot().phase).toBe("ended");
});

test("the call ends on the service's clock", async () => {
  // The service's clock runs 500 seconds ahead of the device's. The first call expired 10 seconds
  // ago there, yet its `expires_at` is 490 seconds away by the local clock, so a direct comparison
  // would keep it open.
  const serverNow = Date.now() / 1000 + 500;
  const endIn = (seconds: number) => ({
    ...ADMISSION,
    server_time: serverNow,
    expires_at: serverNow + seconds,
  });
  const late = playCall({ join: () => endIn(-10) });
  late.call.join("thread");
  await pass(1);
  expect(late.call.getSnapshot()).toMatchObject({ phase: "ended", threadId: "thread" });

  // A month is 2,592,000,000 ms, more than the 2,147,483,647 that a JavaScript timer can hold. A
  // timer set for all of it would fire after 1 ms and end the call at once.
  const month = 30 * 24 * 3600;
  const long = playCall({ join: () => endIn(month) });
  long.call.join("thread");
  await pass(1);
  expect(long.call.getSnapshot()).toMatchObject({ phase: "connected", endsAt: expect.any(Number) });
  // A precision of -2 allows a difference of under 50 ms, enough for the millisecond that has
  // passed. `endsAt` is thus on the device's clock, without the 500 seconds.
  expect((long.call.getSnapshot().endsAt ?? 0) - Date.now()).toBeCloseTo(month * 1000, -2);
  long.call.dispose();
});

test("rings only for who called, and ends when nobody takes it", async () => {
  // The answer reads this variable anew on each request, so an assignment takes effect at the next
  // look, which comes within 2 seconds.
  let ringing: object | null = { status: "ringing", answered: false, caller_id: "me" };
  const { call, room } = playCall({
    join: () => ({ ...ADMISSION, supports_ringing: true }),
    ringing: () => ({ call: ringing }),
  });
  call.join("thread");
  await pass();
  expect(call.getSnapshot().ringing).toBe(true);
  ringing = { status: "ringing", answered: false, caller_id: "ana" };
  await pass(2000);
  expect(call.getSnapshot().ringing).toBe(false);
  ringing = { status: "ringing", answered: false, caller_id: "me" };
  await pass(2000);
  expect(call.getSnapshot().ringing).toBe(true);
  ringing = null;
  room.put({ identity: "ana" });
  await pass(2000);
  expect(call.getSnapshot().ringing).toBe(false);
  // A declined ring ends the call even though "ana" is in the room by now.
  ringing = { status: "declined", answered: false };
  await pass(2000);
  expect(call.getSnapshot().phase).toBe("ended");
});

test("no longer rings as soon as somebody is there, and never for who answers", async () => {
  const rings = {
    join: () => ({ ...ADMISSION, supports_ringing: true }),
    accept: () => ({ ...ADMISSION, supports_ringing: true }),
    ringing: () => ({ call: { status: "ringing", answered: false, caller_id: "me" } }),
  };
  const { call, room } = playCall(rings);
  const states: boolean[] = [];
  call.join("thread");
  await pass();
  // The assistant is no answer to the ring: it goes on until a person comes.
  room.put({ identity: "vesk", attributes: { vesk_role: "assistant" } });
  expect(call.getSnapshot().ringing).toBe(true);
  // The service keeps saying that it rings, so each later state is collected. The set has to hold
  // `false` alone, which also shows that there was at least one change.
  call.subscribe(() => states.push(call.getSnapshot().ringing));
  room.put({ identity: "ana" });
  await pass(4000);
  expect(new Set(states)).toEqual(new Set([false]));

  const answering = playCall({ ...rings, ringing: () => refusal(500) });
  answering.call.join("thread", { id: "invitation", requestId: "request" });
  await pass();
  expect(answering.call.getSnapshot()).toMatchObject({ phase: "connected", ringing: false });
});

test("the service hears of the leaving last, however the entering went", async () => {
  // The report of the entering is tried five times within the minute and then given up. The call
  // stays connected regardless, and the leaving is still reported.
  const { call, sent } = playCall({ connection: () => refusal(500) });
  call.join("thread");
  await pass(60_000);
  const connected = () => sent("connection").map((body) => body.connected);
  expect(connected()).toEqual(Array(5).fill(true));
  expect(call.getSnapshot().phase).toBe("connected");
  call.leave();
  await pass();
  expect(connected().at(-1)).toBe(false);

  let take = (_?: unknown) => {};
  // Each report replaces `take`, so it releases the latest one. The second `take()` below lets the
  // leaving through, not the entering again.
  const slow = playCall({ connection: () => new Promise((resolve) => (take = resolve)) });
  slow.call.join("thread");
  await pass();
  const onGone = vi.fn();
  slow.call.dispose().then(onGone);
  await pass();
  // The leaving waits for the pending report. Sent side by side, the two could arrive in reverse,
  // and the service would count somebody who is gone.
  expect(slow.sent("connection")).toHaveLength(1);
  take();
  await pass();
  expect(slow.sent("connection").map((body) => body.connected)).toEqual([true, false]);
  expect(onGone).not.toHaveBeenCalled();
  take();
  await pass();
  expect(onGone).toHaveBeenCalled();
});

test("a call that is over when the device arrives, or comes back, ends there too", async () => {
  let isOver = false;
  const { call, room } = playCall({
    connection: () => (isOver ? refusal(409, "group_call_ended") : {}),
  });
  call.join("thread");
  await pass();
  room.connection("reconnecting");
  isOver = true;
  // The return is reported to the service as the arrival was, and its refusal is how the device
  // learns that the call ended meanwhile.
  room.connection("connected");
  await pass();
  expect(call.getSnapshot().phase).toBe("ended");
  call.retry();
  await pass();
  expect(call.getSnapshot().phase).toBe("ended");
  // A call that is over is an ordinary outcome, so neither the ending nor the vain retry may log a
  // warning or an error.
  expect(logged.filter(({ level }) => level !== "info")).toEqual([]);
  call.dismiss();
  expect(call.getSnapshot()).toEqual(INITIAL_GROUP_CALL_STATE);
});

test("tells a mute by the room from one by the person and from a lost connection", async () => {
  const { call, room, sent } = playCall();
  call.join("thread");
  await pass();
  const mute = () => room.put({ identity: "me", isMicrophoneOn: false });

  // While the line is down, a microphone that goes off is a result of the outage, so neither
  // `muted` nor `mutedByRoom` may change.
  room.connection("reconnecting");
  mute();
  expect(call.getSnapshot()).toMatchObject({ phase: "reconnecting", muted: false, mutedByRoom: false });
  room.put({ identity: "me", isMicrophoneOn: true });
  room.connection("connected");
  expect(call.getSnapshot()).toMatchObject({ phase: "connected", muted: false });
  // The second report of the rooms comes from the reconnection.
  expect(sent("rooms")).toHaveLength(2);

  mute();
  expect(call.getSnapshot()).toMatchObject({ muted: true, mutedByRoom: true });
  call.setMuted(false);
  await pass();
  expect(call.getSnapshot()).toMatchObject({ muted: false, mutedByRoom: false });
  call.setMuted(true);
  await pass();
  expect(call.getSnapshot()).toMatchObject({ muted: true, mutedByRoom: false });

  call.setMuted(false);
  await pass();
  // The person mutes while the microphone is off anyway, and then the room brings it back on. The
  // call has to switch it off again, or they would be heard while shown as muted.
  room.connection("reconnecting");
  mute();
  call.setMuted(true);
  await pass();
  room.put({ identity: "me", isMicrophoneOn: true });
  room.connection("connected");
  await pass();
  expect(room.asked.at(-1)).toEqual(["setMicrophone", false]);
  expect(call.getSnapshot()).toMatchObject({ muted: true, mutedByRoom: false });

  room.connection("disconnected");
  expect(call.getSnapshot().phase).toBe("ended");
});

test("tells the service what the person looks at, once they have settled and only when it changed", async () => {
  const { call, sent } = playCall({ join: () => ({ ...ADMISSION, supports_screen_context: true }) });
  call.setScreen({ threadId: "thread", selection: "Lisbon" });
  call.join("thread");
  // What was set before the join is kept and sent once the call is connected.
  await pass(1000);
  call.setScreen({ selection: "Porto" });
  await pass(399);
  // Each change starts the 400 ms wait again and adds to the earlier ones. "Porto" is replaced
  // after 399 ms and never sent; the clearing goes out 400 ms after it was made, still with the
  // thread id.
  call.setScreen({ selection: undefined, screen: "chat" });
  await pass(399);
  expect(sent("context")).toHaveLength(1);
  await pass(1);
  // The same value again isn't a change, so the list below stays at two.
  call.setScreen({ screen: "chat" });
  await pass(1000);
  expect(sent("context").map(({ context }) => context)).toEqual([
    { thread_id: "thread", selection: "Lisbon" },
    { thread_id: "thread", screen: "chat" },
  ]);
});

test("what the person looks at, and that this device shows rooms, reaches the service after an outage", async () => {
  // Both answers read this on each request, so the service can go away and return in the middle of
  // the call.
  let isOnline = false;
  const answer = () => (isOnline ? {} : refusal(503));
  const { call, sent } = playCall({
    join: () => ({ ...ADMISSION, supports_screen_context: true }),
    context: answer,
    rooms: answer,
  });
  call.join("thread");
  await pass();
  expect(sent("rooms")).toHaveLength(1);
  isOnline = true;
  await pass(10_000);
  expect(sent("rooms")).toHaveLength(2);
  isOnline = false;
  call.setScreen({ screen: "settings" });
  await pass(1000);
  // The number of vain tries isn't fixed here. What counts is that exactly one request follows
  // once the service is back, as a success must stop the trying.
  const triesBefore = sent("context").length;
  isOnline = true;
  await pass(10_000);
  expect(sent("context").slice(triesBefore)).toMatchObject([{ context: { screen: "settings" } }]);
});

test("where somebody is, the others are told only while the globe shows it", async () => {
  const { call, room, sent } = playCall(
    {},
    { here: () => ({ latitude: 38.7, longitude: -9.1, city: "Lisbon" }) },
  );
  call.join("thread");
  await pass();
  // The first `null` comes from the joining. The garden has no place either and so sends nothing
  // new, the globe sends the place, and the auditorium takes it back although the globe is still
  // set.
  for (const shown of [
    { vesk_room: "garden" },
    { vesk_room: "globe" },
    { vesk_room: "globe", vesk_call_mode: "auditorium" },
  ]) {
    room.setMetadata(shown);
    await pass();
  }
  expect(sent("rooms").map(({ place }) => place)).toEqual([
    null,
    { lat: 38.7, lon: -9.1, city: "Lisbon" },
    null,
  ]);
});

test("a reaction goes when its time is over, and one from before the joining never shows", async () => {
  const { call, room } = playCall();
  const react = (identity: string, at: number) => {
    // Times in the attribute are in seconds, those of `Date.now()` in milliseconds. Each reaction
    // lasts 3 seconds from now, whatever its `at`.
    const reaction = { id: identity, emoji: "👏", at: at / 1000, expires_at: Date.now() / 1000 + 3 };
    room.put({ identity, attributes: { vesk_reaction: JSON.stringify(reaction) } });
  };
  // This one is still valid for 3 seconds when the person joins. It must stay hidden because of
  // its `at`, a second before the joining, not because it has expired.
  react("early", Date.now() - 1000);
  call.join("thread");
  await pass(10);
  react("ana", Date.now());
  const shown = () => call.getSnapshot().participants.flatMap(({ reaction }) => reaction?.id ?? []);
  expect(shown()).toEqual(["ana"]);
  await pass(3000);
  expect(shown()).toEqual([]);
});

test("no participant token reaches a log", async () => {
  // The token sits in the error's own message, as it does when an address that contains it can't
  // be parsed. Logging the error as it came would write the token out.
  const { call } = playCall({}, {}, () => {
    throw new SyntaxError("The URL 'wss://media.test/rtc?access_token=participant-token' is invalid.");
  });
  call.join("thread");
  await pass();
  expect(call.getSnapshot()).toMatchObject({ phase: "failed", failure: { kind: "unavailable" } });
  expect(logged.map(({ message }) => message)).toEqual(["Could not join a group call's room"]);
  // The stack is checked as well, because it usually repeats the message.
  for (const { error } of logged)
    expect(`${error} ${(error as Error).stack}`).not.toContain("participant-token");
});
