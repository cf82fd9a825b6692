import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import type { CallCard } from "@/renderer/chat/connection/event-router";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createIncomingGroupCalls } from "./incoming-group-calls";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The group “hikers” and the direct chats “ana” and “ben” may ring, until they are muted. */
function setUp() {
  const invitations = createEmitter<IncomingCallInvitation | undefined>();
  const call = createFakeGroupCall();
  const decline = vi.fn(async (_id: string) => {});
  const muted = new Set<string>();
  const calls = createIncomingGroupCalls({
    viewerId: "me",
    call,
    client: { decline },
    invitations,
    rings: (threadId) => !muted.has(threadId),
    fromCards: (threadId) => threadId === "hikers",
    nameIn: (_threadId, callerId) => (callerId === "ben" ? "Ben (@ben_b)" : undefined),
  });
  onTestFinished(calls.dispose);
  const ringing = () => calls.getSnapshot().map(({ id }) => id);
  return { calls, call, decline, muted, ringing, tell: invitations.emit };
}

function card(groupCall: Partial<CallCard["groupCall"]> = {}, threadId = "hikers"): CallCard {
  const started = { id: "hike", state: "active", event: "started", callerId: "ben", callerName: "Ben" };
  return {
    id: "message",
    threadId,
    groupCall: { ...started, calledAt: new Date(), ...groupCall },
  } as CallCard;
}

test("a call that the service tells of rings until another one replaces it, it expires, or it is over", () => {
  const { calls, ringing, tell } = setUp();
  const changes = vi.fn();
  calls.subscribe(changes);
  const fromAna = sampleInvitation({ roomCallId: "room" });
  tell(fromAna);
  tell({ ...fromAna });
  expect([ringing(), changes.mock.calls.length]).toEqual([["room"], 1]);

  tell(sampleInvitation({ id: "ben", threadId: "ben" }));
  expect(ringing()).toEqual(["ben"]);
  vi.advanceTimersByTime(29_999);
  expect(ringing()).toEqual(["ben"]);
  vi.advanceTimersByTime(1);
  expect(ringing()).toEqual([]);

  tell(sampleInvitation());
  tell(undefined);
  expect(ringing()).toEqual([]);
  tell(sampleInvitation({ callerId: undefined }));
  expect(ringing()).toEqual([]);
});

test("a call that rang before another one rings on after it, though its message has come", () => {
  const { calls, ringing, tell } = setUp();
  const fromAna = sampleInvitation({ roomCallId: "room" });
  tell(fromAna);
  calls.receive(card({ id: "room" }, "ana"));
  tell(sampleInvitation({ id: "ben", threadId: "ben" }));
  tell(fromAna);
  expect(ringing()).toEqual(["room"]);
});

test("a declined call stays silent while the service still tells of it", () => {
  const { calls, decline, ringing, tell } = setUp();
  decline.mockRejectedValue(new Error("Offline"));
  tell(sampleInvitation({ roomCallId: "room" }));
  calls.decline("room");
  tell(sampleInvitation({ roomCallId: "room" }));
  // Its message comes late.
  calls.receive(card({ id: "room" }));
  expect([ringing(), decline.mock.calls]).toEqual([[], [["invitation"]]]);
});

test("a call that rang when the computer fell asleep is over soon after it wakes", () => {
  const { calls, ringing, tell } = setUp();
  calls.receive(card());
  tell(sampleInvitation());
  vi.setSystemTime(Date.now() + 3_600_000);
  vi.advanceTimersByTime(1000);
  expect(ringing()).toEqual([]);
});

test("a group's new call rings for 45 s beside the one that the service tells of, and is ignored only here", () => {
  const { calls, decline, ringing, tell } = setUp();
  calls.receive(card());
  tell(sampleInvitation());
  expect(ringing()).toEqual(["hike", "invitation"]);
  expect(calls.announced("message")?.callerName).toBe("Ben (@ben_b)");
  tell(undefined);
  vi.advanceTimersByTime(45_000);
  expect(ringing()).toEqual([]);
  calls.receive(card());
  expect(ringing()).toEqual([]);

  calls.receive(card({ id: "second" }));
  calls.decline("second");
  expect([ringing(), decline.mock.calls]).toEqual([[], []]);
  // The service hasn't heard of it.
  calls.receive(card({ id: "second", state: "ended", missedBy: ["me"] }));
  expect(calls.outcome("message")).toBe("over");
});

test("a call that rings keeps its place while the service goes on telling of it", () => {
  const { calls, ringing, tell } = setUp();
  tell(sampleInvitation());
  calls.receive(card());
  tell(sampleInvitation());
  expect(ringing()).toEqual(["invitation", "hike"]);
});

test.each<[string, Partial<CallCard["groupCall"]>]>([
  ["of the viewer's own", { callerId: "me" }],
  ["that began more than a minute ago", { calledAt: new Date(0) }],
  ["without a time", { calledAt: undefined }],
  ["that somebody has joined", { event: "joined" }],
])("a call %s doesn’t ring", (_name, groupCall) => {
  const { calls, ringing } = setUp();
  calls.receive(card(groupCall));
  expect(ringing()).toEqual([]);
});

test("a call in a muted chat can still ring once that may, but not after a minute", () => {
  const { calls, muted, ringing } = setUp();
  muted.add("hikers");
  const begun = new Date();
  calls.receive(card({ calledAt: begun }));
  calls.receive(card({ id: "later", calledAt: begun }));
  muted.clear();
  calls.receive(card({ calledAt: begun }));
  expect(ringing()).toEqual(["hike"]);
  vi.advanceTimersByTime(60_001);
  calls.receive(card({ id: "later", calledAt: begun }));
  expect(ringing()).toEqual([]);
});

test("one call that both the service and its message tell of rings once, and declining it reaches the service", () => {
  for (const isServiceFirst of [true, false]) {
    const { calls, decline, ringing, tell } = setUp();
    const told = sampleInvitation({ threadId: "hikers", roomCallId: "hike" });
    if (isServiceFirst) tell(told);
    calls.receive(card());
    tell(told);
    expect([ringing(), calls.announced("message")?.invitation?.id]).toEqual([["hike"], "invitation"]);
    calls.decline("hike");
    tell(told);
    expect([ringing(), decline.mock.calls]).toEqual([[], [["invitation"]]]);
  }
});

test("joining a chat's call silences all that rings there, and a call that is over says who missed it", () => {
  const { calls, call, ringing, tell } = setUp();
  calls.receive(card());
  call.set({ phase: "connecting", threadId: "hikers" });
  expect(ringing()).toEqual([]);
  tell(sampleInvitation({ threadId: "hikers" }));
  expect(ringing()).toEqual([]);

  call.set({ phase: "idle", threadId: undefined });
  tell(sampleInvitation({ roomCallId: "room" }));
  calls.receive(card({ id: "room", state: "ended", missedBy: ["me"] }, "ana"));
  tell(sampleInvitation({ roomCallId: "room" }));
  expect([ringing(), calls.outcome("message"), calls.outcome("another")]).toEqual([[], "missed", undefined]);
});

test("after its end nothing rings, and no timer is left", () => {
  const { calls, ringing, tell } = setUp();
  tell(sampleInvitation());
  calls.receive(card());
  calls.dispose();
  tell(sampleInvitation({ id: "another" }));
  expect([ringing(), vi.getTimerCount()]).toEqual([[], 0]);
});
