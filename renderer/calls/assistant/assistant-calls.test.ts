/*
 * Tests how the assistant's call and its ring work together, with fake timers, a fake group call
 * and an emitter that plays the poller. `setUp` joins the two real parts, so an answered ring ends
 * up in `groupCall.asked`. The tests rest on a sample invitation that lasts until about 30 seconds
 * after it is made.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { createFakeGroupCall, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createAssistantCall } from "./assistant-call";
import { createIncomingAssistantCall } from "./incoming-assistant-call";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The chats “main” and “notes” are with the assistant. */
function setUp() {
  const groupCall = createFakeGroupCall();
  const call = createAssistantCall({
    call: groupCall,
    mainThreadId: () => "main",
    isPersonal: (threadId) => threadId === "main" || threadId === "notes",
  });
  const invitations = createEmitter<IncomingCallInvitation | undefined>();
  const recheck = vi.fn();
  const decline = vi.fn(async (_id: string) => {});
  const incoming = createIncomingAssistantCall({
    client: { decline },
    invitations: { subscribe: invitations.subscribe, recheck },
    call,
    enabled: () => true,
  });
  onTestFinished(incoming.dispose);
  const shown = () => incoming.getSnapshot()?.id;
  return { groupCall, call, incoming, shown, recheck, decline, tell: invitations.emit };
}

/**
 * Without a `callerId` the call is the assistant's. One that has it is a person's, and `canRing`
 * turns it away.
 */
const fromVesk = (given: Partial<IncomingCallInvitation> = {}) =>
  sampleInvitation({ threadId: "main", callerId: undefined, ...given });

test("it shows the page's call only in the person's chats with the assistant", () => {
  const { groupCall, call } = setUp();
  // The same object must come back afterwards, not an equal one: a call in somebody else's chat
  // mustn't wake those who follow the state.
  const idle = call.getSnapshot();
  groupCall.set({ phase: "connected", threadId: "hikers", muted: false });
  expect(call.getSnapshot()).toBe(idle);

  const vesk = sampleParticipant({ isAssistant: true, isSpeaking: true });
  groupCall.set({ phase: "reconnecting", threadId: "notes", participants: [vesk] });
  expect(call.getSnapshot()).toEqual({ phase: "connecting", muted: false, veskSpeaking: true });
});

test("it starts and answers calls there, and nowhere else", () => {
  const { groupCall, call } = setUp();
  call.start();
  call.start("notes");
  call.start("hikers");
  call.answer("invitation", "main");
  expect(groupCall.asked).toEqual([
    ["join", "main"],
    ["join", "notes"],
    ["joinRunning", "main", { id: "invitation", requestId: expect.any(String) }],
  ]);
});

test("the assistant's call shows until it expires, is declined or answered, and no person's call does", () => {
  const { groupCall, incoming, shown, decline, tell } = setUp();
  tell(sampleInvitation());
  expect(shown()).toBeUndefined();
  tell(fromVesk());
  // Nobody acts, so the timer of the ring itself ends it and records it as missed.
  vi.advanceTimersByTime(30_000);
  expect(shown()).toBeUndefined();
  expect(incoming.wasMissed("invitation")).toBe(true);

  tell(fromVesk({ id: "declined" }));
  incoming.decline();
  // A poll may still bring the call that was just declined. Its id is remembered, so it doesn't
  // ring again.
  tell(fromVesk({ id: "declined" }));
  expect([shown(), decline.mock.calls]).toEqual([undefined, [["declined"]]]);

  tell(fromVesk({ id: "late" }));
  // This moves the clock without running timers, so the ring is still shown when its time is over.
  // Answering must then notice the lateness itself and not join.
  vi.setSystemTime(Date.now() + 30_000);
  incoming.answer();
  expect([shown(), groupCall.asked]).toEqual([undefined, []]);
  tell(fromVesk({ id: "answered" }));
  incoming.answer();
  expect(groupCall.asked).toEqual([["joinRunning", "main", expect.objectContaining({ id: "answered" })]]);
});

// The service's end counts as missed within two seconds of the expiry: 28.5 + 2 is past 30, while
// 20 + 2 is not. What the person does here counts as their answer up to the expiry itself.
test.each<[string, boolean, afterMs: number, end: (parts: ReturnType<typeof setUp>) => void]>([
  ["that the service ends a little early", true, 28_500, ({ tell }) => tell(undefined)],
  ["that another device takes or turns away", false, 20_000, ({ tell }) => tell(undefined)],
  ["that is declined here at the last moment", false, 29_500, ({ incoming }) => incoming.decline()],
  ["that is answered here at the last moment", false, 29_500, ({ incoming }) => incoming.answer()],
])("a call %s counts as missed: %s", (_, isMissed, afterMs, end) => {
  const parts = setUp();
  parts.tell(fromVesk());
  vi.advanceTimersByTime(afterMs);
  end(parts);
  // The service's own end follows whatever happened here and mustn't change the verdict, as
  // nothing is shown by then.
  parts.tell(undefined);
  expect([parts.shown(), parts.incoming.wasMissed("invitation")]).toEqual([undefined, isMissed]);
});

test("it waits while the person talks with the assistant, and is asked for again afterwards", () => {
  const { groupCall, shown, recheck, tell } = setUp();
  tell(fromVesk());
  groupCall.set({ phase: "connecting", threadId: "main" });
  expect(shown()).toBeUndefined();
  // Going from connecting to connected is still the same talk, so nothing is asked again until it
  // ends.
  groupCall.set({ phase: "connected" });
  tell(fromVesk());
  expect([shown(), recheck.mock.calls.length]).toEqual([undefined, 0]);

  groupCall.set({ phase: "ended" });
  expect(recheck).toHaveBeenCalledOnce();
  tell(fromVesk());
  expect(shown()).toBe("invitation");
});
