import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { DARK_VIDEO } from "@/renderer/calls/testing/fake-group-call";
import { refusal } from "@/renderer/platform/api/testing/play-api";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { ADMISSION, type PlayedAnswer, playCall } from "./testing/played-call";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

type Played = ReturnType<typeof playCall>;

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

/** In a call with Ana, as its host. */
async function joined(...played: Parameters<typeof playCall>) {
  const parts = playCall(...played);
  parts.room.put({ identity: "ana", joinedAt: 5000, isMicrophoneOn: true });
  parts.call.join("thread");
  await pass();
  const operations = () => parts.room.asked.map(([operation, ...args]) => [operation, ...args]);
  return { ...parts, state: parts.call.getSnapshot, operations };
}

test("the microphone ends at the latest wish, with one switch at a time", async () => {
  const { call, state, operations } = await joined({}, {}, (operation) =>
    operation === "setMicrophone" ? new Promise((resolve) => setTimeout(resolve, 100)) : undefined,
  );
  await pass(100);
  expect(state().muted).toBe(false);
  call.setMuted(true);
  call.setMuted(false);
  call.setMuted(true);
  call.setMuted(false);
  expect(state().changing).toEqual(new Set(["microphone"]));
  await pass(500);
  expect(state()).toMatchObject({ muted: false, changing: new Set() });
  expect(operations().filter(([operation]) => operation === "setMicrophone").length).toBeLessThanOrEqual(3);

  // Whoever goes on typing while it opens isn't muted by the space bar.
  call.setMuted(true);
  await pass(500);
  call.setMuted(false);
  call.talkByKey(true);
  call.talkByKey(false);
  await pass(500);
  expect(state().muted).toBe(false);

  // A key that is pressed twice in a hurry leaves a muted person muted.
  call.setMuted(true);
  await pass(100);
  call.toggleMuted();
  call.toggleMuted();
  await pass(500);
  expect(state().muted).toBe(true);
});

test("a call whose microphone can't be turned off is left", async () => {
  let isBroken = false;
  const { call, state, operations } = await joined({}, {}, () => {
    if (isBroken) throw new Error("Refused");
  });
  isBroken = true;
  call.setMuted(true);
  await pass();
  expect(state()).toMatchObject({ phase: "failed", threadId: "thread", failure: { kind: "unavailable" } });
  expect(operations().at(-1)).toEqual(["disconnect"]);
});

test("without a microphone one stays in the call, is told, and turns on the next one oneself", async () => {
  let failure: Error | undefined = new Error("None is there");
  const { call, state, room } = await joined({}, {}, async (operation, on) => {
    if (operation === "setMicrophone" && on && failure) throw failure;
  });
  const stays = { phase: "connected", muted: true, mutedByRoom: false, changing: new Set() };
  expect(state()).toMatchObject({ ...stays, controlFailure: "microphone" });
  // As a key that is pressed and let go does.
  call.setMuted(false);
  call.setMuted(true);
  await pass();
  call.setMuted(true);
  expect(state()).toMatchObject({ ...stays, controlFailure: "microphone" });
  failure = new DOMException("Turned off in the system's settings", "NotAllowedError");
  call.toggleMuted();
  await pass();
  expect(state()).toMatchObject({ ...stays, controlFailure: "microphoneAccess" });
  failure = undefined;
  call.toggleMuted();
  await pass();
  expect(state()).toMatchObject({ muted: false, controlFailure: undefined });

  room.put({ identity: "me", isMicrophoneOn: false, hasLostMicrophone: true });
  expect(state()).toMatchObject({ ...stays, controlFailure: "microphone" });
  room.handlers()?.onDevices();
  await pass();
  expect(state()).toMatchObject({ ...stays, controlFailure: undefined });
});

test("a microphone that the system silences isn’t there until it is heard again, and stays as the person wants it", async () => {
  const { call, state, room } = await joined();
  const silence = (isMicrophoneSilenced: boolean) => room.put({ identity: "me", isMicrophoneSilenced });
  silence(true);
  expect(state()).toMatchObject({ muted: false, controlFailure: "microphoneSilenced" });
  call.setMuted(true);
  await pass();
  silence(false);
  expect(state()).toMatchObject({ muted: true, controlFailure: undefined });
});

test("whoever comes up from the audience is asked for the microphone first", async () => {
  const requestMicrophone = vi.fn(async (): Promise<"denied" | "allowed"> => "denied");
  const { call, state, room, operations } = await joined(
    { join: () => ({ ...ADMISSION, audience: true }) },
    { requestMicrophone },
  );
  room.put({ identity: "me", canPublish: false });
  call.setMuted(false);
  await pass();
  expect(requestMicrophone).not.toHaveBeenCalled();

  room.put({ identity: "me", canPublish: true });
  call.setMuted(false);
  await pass();
  expect(state()).toMatchObject({ phase: "connected", muted: true, changing: new Set() });
  requestMicrophone.mockResolvedValue("allowed");
  call.setMuted(false);
  await pass();
  expect(state().muted).toBe(false);
  expect(operations()).toEqual([
    ["open", expect.anything(), expect.anything()],
    ["setMicrophone", true],
  ]);
});

test("a refused camera leads to the settings, and a missing one doesn't", async () => {
  let failure: Error | undefined;
  const requestCamera = vi.fn(async (): Promise<"denied" | "allowed"> => "denied");
  const { call, state } = await joined({}, { requestCamera }, (operation) => {
    if (operation === "setCamera" && failure) throw failure;
  });
  const tryCamera = async () => {
    call.setCamera(true);
    expect([state().cameraError, state().changing]).toEqual([undefined, new Set(["camera"])]);
    await pass();
    expect(state().changing).toEqual(new Set());
    return state().cameraError;
  };
  expect(await tryCamera()).toBe("permission");
  requestCamera.mockResolvedValue("allowed");
  failure = new DOMException("Denied", "NotAllowedError");
  expect(await tryCamera()).toBe("permission");
  failure = new DOMException("Gone", "NotFoundError");
  expect(await tryCamera()).toBe("unavailable");
  failure = undefined;
  expect(await tryCamera()).toBeUndefined();
});

test("a camera that can’t be used is forgotten once the next choice works", async () => {
  const { call, state, room } = await joined({}, {}, async (operation, _kind, id) => {
    if (operation === "switchDevice")
      await new Promise((resolve) => setTimeout(resolve, id === "broken" ? 1 : 2));
    if (id === "broken") throw new Error("In use elsewhere");
  });
  room.put({ identity: "me", video: DARK_VIDEO });
  call.setDevice("camera", "broken");
  call.setDevice("camera", "camera");
  await pass(1);
  expect(state().cameraError).toBe("unavailable");
  await pass(1);
  expect(state().cameraError).toBeUndefined();
});

test("a camera that is called back is off at once, whatever is still on its way or asked", async () => {
  const answers: ((access: "allowed") => void)[] = [];
  const requestCamera = () => new Promise<"allowed">((resolve) => answers.push(resolve));
  const { call, state, operations } = await joined(
    {},
    { requestCamera, backgroundBlur: createObservableValue(false) },
  );
  const cameras = () => operations().filter(([operation]) => operation === "setCamera");
  for (const on of [true, false]) {
    call.setCamera(on);
    expect(state().camera).toBe(on);
  }
  answers[0]?.("allowed");
  await pass();
  expect(cameras()).toEqual([["setCamera", false]]);

  // Blurring it meanwhile doesn't call it back.
  call.setCamera(true);
  call.setBackgroundBlur(true);
  expect(state()).toMatchObject({ camera: true, backgroundBlur: true });
  for (const answer of answers) answer("allowed");
  await pass();
  expect(state().changing).toEqual(new Set());
  expect(cameras().slice(1)).toEqual([["setCamera", true]]);
});

test("a background that can't be blurred says so, and the choice stays for the next try", async () => {
  const backgroundBlur = createObservableValue(false);
  const { call, state, room, operations } = await joined({}, { backgroundBlur });
  call.setBackgroundBlur(true);
  expect([state().backgroundBlur, backgroundBlur.getSnapshot()]).toEqual([true, true]);
  await pass();
  expect(operations().at(-1)).toEqual(["setBackgroundBlur", true]);
  room.handlers()?.onBlurFallback?.();
  const failed = { backgroundBlur: true, controlFailure: "blur", changing: new Set() };
  expect(state()).toMatchObject(failed);

  call.setCamera(true);
  expect(state().controlFailure).toBeUndefined();
  await pass();
  room.handlers()?.onBlurFallback?.();
  expect(state()).toMatchObject(failed);
  expect(backgroundBlur.getSnapshot()).toBe(true);
});

test("only a screen from the latest list is shared, and a new choice replaces one on its way", async () => {
  const sources = ["one", "two"].map((id) => ({ id, kind: "screen" as const, name: `Screen ${id}` }));
  const screen = { id: "track", isMuted: false, isPaused: false };
  let finish = () => {};
  const { call, state, room, operations } = await joined(
    {},
    { listScreenSources: async () => ({ access: "allowed", sources }) },
    (operation, id) =>
      operation === "setScreenShare" && id === "one"
        ? new Promise<void>((resolve) => (finish = resolve))
        : undefined,
  );
  call.shareScreen("one");
  expect(state().controlFailure).toBe("screen");
  expect(await call.screenSources()).toEqual({ access: "allowed", sources });
  call.shareScreen("one");
  call.shareScreen("two");
  await pass();
  room.put({ identity: "me", screen });
  finish();
  await pass();
  expect(state()).toMatchObject({ changing: new Set(), controlFailure: undefined });
  expect(state().participants.find(({ isLocal }) => isLocal)?.screen?.source).toBe(sources[1]);
  expect(operations().slice(-2)).toEqual([
    ["setScreenShare", "one"],
    ["setScreenShare", "two"],
  ]);
  call.shareScreen("one");
  call.shareScreen();
  expect(state().changing).toEqual(new Set());
  call.leave();
  expect(await call.screenSources()).toEqual({ access: "unavailable" });
});

test("after quick choices that come to nothing, the screen is still known that the others see", async () => {
  const sources = ["one", "two", "three"].map((id) => ({ id, kind: "screen" as const, name: id }));
  const { call, state, room } = await joined(
    {},
    { listScreenSources: async () => ({ access: "allowed", sources }) },
    (operation, id) => {
      if (operation === "setScreenShare" && id === "two") return new Promise(() => {});
      if (operation === "setScreenShare" && id === "three") throw new Error("Gone");
    },
  );
  await call.screenSources();
  call.shareScreen("one");
  room.put({ identity: "me", screen: { id: "track", isMuted: false, isPaused: false } });
  await pass();
  call.shareScreen("two");
  call.shareScreen("three");
  await pass();
  expect(state().controlFailure).toBe("screen");
  expect(state().participants.find(({ isLocal }) => isLocal)?.screen?.source).toBe(sources[0]);
});

test.each<
  [
    string,
    (call: GroupCallController) => void,
    Record<string, PlayedAnswer>,
    GroupCallState["controlFailure"],
  ]
>([
  ["a hand that the room never shows", (call) => call.setHand(true), {}, "hand"],
  ["a refused hand", (call) => call.setHand(true), { hand: () => refusal(500) }, "hand"],
  [
    "an emoji that isn't taken",
    (call) => call.react("🧨"),
    { reaction: () => refusal(400) },
    "reactionNotTaken",
  ],
  ["reactions in a row", (call) => call.react("👏"), { reaction: () => refusal(429) }, undefined],
  ["a lost reaction", (call) => call.react("👏"), { reaction: () => refusal(503) }, "reaction"],
  [
    "the assistant out of reach",
    (call) => call.setAssistant(true),
    { assistant: () => refusal(500) },
    "assistant",
  ],
  ["a host that never changes", (call) => call.transferHost("ana"), {}, "host"],
  [
    "a host with an old client",
    (call) => call.transferHost("ana"),
    { host: () => refusal(409, "group_call_host_upgrade_required") },
    "hostUpgrade",
  ],
  ["a refused mute", (call) => call.mute("ana"), { mute: () => refusal(500) }, "mute"],
  [
    "an audience that can't be",
    (call) => call.setAuditorium(true),
    { auditorium: () => refusal(500) },
    "auditorium",
  ],
  ["an end that doesn't come", (call) => call.endCall(), { end: () => refusal(500) }, "end"],
])("%s says so, and leaves the control usable", async (_, press, answers, failure) => {
  const admission = { ...ADMISSION, supports_assistant: true, supports_auditorium: true };
  const { call, state } = await joined({ join: () => admission, ...answers });
  press(call);
  await pass(5000);
  expect(state()).toMatchObject({ phase: "connected", changing: new Set() });
  expect(state().controlFailure).toBe(failure);
});

test.each<[string, (call: GroupCallController) => void, string, (room: Played["room"]) => void]>([
  [
    "a hand",
    (call) => call.setHand(true),
    "hand",
    (room) => room.put({ identity: "me", attributes: { vesk_hand_raised: "true" } }),
  ],
  [
    "a mute",
    (call) => call.mute("ana"),
    "mute",
    (room) => room.put({ identity: "ana", isMicrophoneOn: false }),
  ],
  [
    "an audience",
    (call) => call.setAuditorium(true),
    "auditorium",
    (room) => room.setMetadata({ vesk_call_mode: "auditorium", vesk_meeting_started: true }),
  ],
  ["a room", (call) => call.setRoom("garden"), "room", (room) => room.setMetadata({ vesk_room: "garden" })],
])(
  "the failure of %s goes once everybody sees that only the answer was lost",
  async (_, press, action, show) => {
    const admission = { ...ADMISSION, supports_auditorium: true };
    const { call, state, room } = await joined({ join: () => admission, [action]: () => refusal(500) });
    press(call);
    await pass();
    expect(state().controlFailure).toBe(action);
    show(room);
    await pass();
    expect(state().controlFailure).toBeUndefined();
  },
);

test("what the room shows by itself meanwhile is no failure", async () => {
  let refuse = (_: Response) => {};
  const { call, state, room } = await joined({ mute: () => new Promise((resolve) => (refuse = resolve)) });
  call.mute("ana");
  await pass();
  room.put({ identity: "ana", isMicrophoneOn: false });
  refuse(refusal(500));
  await pass();
  expect(state().controlFailure).toBeUndefined();

  call.setHand(true);
  await pass(1000);
  expect(state().changing).toEqual(new Set(["hand"]));
  room.put({ identity: "me", attributes: { vesk_hand_raised: "true" } });
  await pass();
  expect(state().changing).toEqual(new Set());
  expect(state().controlFailure).toBeUndefined();
});

test("only the host ends the call for everyone, also one that is just over", async () => {
  const { call, state, room, sent } = await joined({ end: () => refusal(409, "group_call_ended") });
  const attributes = { vesk_rooms: "true", vesk_host_transfer: "true" };
  room.put({ identity: "ana", attributes: { ...attributes, vesk_host_order: "2" } });
  call.endCall();
  await pass();
  expect(sent("end")).toEqual([]);
  room.put({ identity: "me", attributes: { ...attributes, vesk_host_order: "3" } });
  call.endCall();
  await pass();
  expect(state()).toMatchObject({ phase: "ended", threadId: "thread" });
});

test("a host in a hurry ends in the last room that they picked", async () => {
  const writes: ((answer?: Response) => void)[] = [];
  const { call, state, room, sent } = await joined({
    room: () => new Promise((resolve) => writes.push(resolve)),
  });
  call.setRoom("garden");
  call.setRoom("city");
  // The very room that everybody still sees.
  call.setRoom("gallery");
  room.put({ identity: "ana", isSpeaking: true });
  await pass();
  expect(writes).toHaveLength(1);
  writes[0]?.();
  await pass();
  room.setMetadata({ vesk_room: "garden" });
  expect(state().room).toBe("gallery");
  writes[1]?.();
  await pass();
  room.setMetadata({ vesk_room: "gallery" });
  expect(sent("room").map((body) => body.room)).toEqual(["garden", "gallery"]);

  call.setRoom("orbit");
  await pass();
  writes[2]?.(refusal(500));
  await pass();
  expect(state()).toMatchObject({ room: "gallery", controlFailure: "room" });
});

test("the assistant's state isn't taken from before a change", async () => {
  let read = (_: object) => {};
  const { call, state } = await joined({
    join: () => ({ ...ADMISSION, supports_assistant: true }),
    assistant: (body) =>
      "enabled" in body
        ? { state: "listening", session_id: "session" }
        : new Promise((resolve) => (read = resolve)),
  });
  call.setAssistant(true);
  await pass();
  expect(state()).toMatchObject({ assistant: "listening", assistantSessionId: "session" });
  read({ state: "absent" });
  await pass();
  expect(state().assistant).toBe("listening");
});

test("nobody is heard whom the person has silenced, and the loudest voice counts", async () => {
  const { call, state, room, operations } = await joined();
  call.setSilenced("ana", true);
  expect(state().silenced).toEqual(new Set(["ana"]));
  expect(operations()).toContainEqual(["setAudible", "ana", false]);
  room.put({ identity: "me", isSpeaking: true, isMicrophoneOn: false });
  expect(call.level()).toBe(0);
  room.put({ identity: "ana", isSpeaking: true });
  expect(call.level()).toBe(0.5);
});
