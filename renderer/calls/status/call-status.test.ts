import { expect, test } from "vitest";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { type CallStatus, callStatus } from "./call-status";

const JOINED = { connectedAt: 1000 };
const WITH_VESK = [sampleParticipant(), sampleParticipant({ id: "vesk", isAssistant: true })];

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
