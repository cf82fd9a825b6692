/*
 * Checks which one line a call's state yields, and how raised hands are summed up. Each row of the
 * table lays a partial state over a connected call. Several rows set competing states at once, so
 * together they pin down which one wins.
 */
import { expect, test } from "vitest";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { type CallStatus, callStatus, raisedHandsText } from "./call-status";

const JOINED = { connectedAt: 1000 };
const raised = (name: string, handRaisedAt: number, self: Partial<CallParticipant> = {}) =>
  sampleParticipant({ id: name, userId: name, name, isHandRaised: true, handRaisedAt, ...self });
/**
 * Theo's hand went up at 4 and Maya's at 3, but Theo is listed first, so “Maya and Theo” proves
 * the sorting. The first two hands are the person's own, one of them on another device.
 */
const HANDS = [
  raised("Robin Ellery", 1, { isLocal: true }),
  raised("Robin Ellery", 2, { isOtherDevice: true }),
  raised("Theo Lindqvist", 4),
  raised("Maya Okafor", 3),
];
const WITH_VESK = [sampleParticipant(), sampleParticipant({ id: "vesk", isAssistant: true })];

// Rows without a third value pass `minutesLeft` as undefined, which keeps the call's end out of
// the line.
test.for<[state: Partial<GroupCallState>, status: CallStatus, minutesLeft?: number]>([
  [{ phase: "connecting", ringing: true }, { words: "Connecting…" }, 2],
  [{ phase: "reconnecting", mutedByRoom: true }, { words: "Reconnecting…" }, 2],
  [{ ringing: true, mutedByRoom: true }, { words: "Calling…" }, 2],
  [{ mutedByRoom: true, controlFailure: "screen" }, { words: "You were muted" }, 2],
  [{ controlFailure: "screen" }, { words: "Your screen couldn’t be shared. Try again." }, 2],
  [JOINED, { words: "Call ends now" }, -1],
  [JOINED, { people: "1 person", since: 1000 }],
  [
    { ...JOINED, participants: WITH_VESK },
    { people: "1 person · Vesk", since: 1000 },
  ],
  [
    { ...JOINED, participants: WITH_VESK, veskCall: true },
    { people: undefined, since: 1000 },
  ],
  [{ connectedAt: undefined }, { words: "1 person" }],
  [{ connectedAt: undefined, veskCall: true }, { words: "" }],
])("a call that is %j tells %j", ([state, status, minutesLeft]) => {
  expect(callStatus(connectedCall(state), minutesLeft)).toEqual(status);
});

test("raised hands are named in their order, but not one's own", () => {
  expect(raisedHandsText({ participants: HANDS })).toBe("Maya and Theo: Hand raised");
  // With only one's own hands left, there is no text at all.
  expect(raisedHandsText({ participants: HANDS.slice(0, 2) })).toBeUndefined();
});
