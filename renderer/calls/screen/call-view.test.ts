/*
 * Checks what `callViewOf` derives from a call's state: the middle of the stage, the line under
 * the title and the settings on offer. Each case changes a few fields of a connected call, and the
 * helper at the end fills in a room without a scene.
 */
import { expect, test } from "vitest";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { callViewOf } from "./call-view";

const SELF = sampleParticipant({ id: "me", userId: "me", isLocal: true });
const PHONE = sampleParticipant({ id: "phone", userId: "me", isOtherDevice: true });
const ANA = sampleParticipant({ id: "ana", name: "Ana" });
const VESK = sampleParticipant({ id: "vesk", isAssistant: true });
const PEOPLE = { kind: undefined, scene: undefined, seesEveryone: false };

// The last row differs from the fourth only by the person's phone: a second device is enough to
// turn the assistant's stage into the one for people.
test.for<[what: string, state: Partial<GroupCallState>, middle: string, observes: boolean]>([
  ["with people", { participants: [SELF, ANA] }, "people", true],
  ["on the way in", { phase: "connecting", participants: [] }, "connecting", false],
  ["before the meeting", { auditorium: true, waitingForMeeting: true }, "lobby", true],
  ["with the assistant", { veskCall: true, participants: [SELF, VESK] }, "vesk", false],
  ["on the way to the assistant", { veskCall: true, phase: "connecting", participants: [] }, "vesk", false],
  [
    "with the assistant on two devices",
    { veskCall: true, participants: [SELF, PHONE, VESK] },
    "people",
    true,
  ],
])("%s, the stage shows what there is to see", ([, state, middle, observes]) => {
  expect(viewOf(state)).toMatchObject({ middle, observes });
});

test("the line under the title counts people, and names whoever hosts them together", () => {
  const participants = [SELF, PHONE, ANA, VESK];
  // Four participants make two people: the phone belongs to the same user as this device, and the
  // assistant isn't counted.
  expect(viewOf({ participants }).line).toEqual({ count: "2 people", host: "You’re the host" });
  expect(viewOf({ participants, hostId: "ana" }).line?.host).toBe("Ana is the host");
  expect(viewOf({ participants, sharesRoom: false }).line?.host).toBeUndefined();
  // Connecting takes away the count and separate rooms take away the host, so no line is left.
  expect(viewOf({ participants, phase: "connecting", sharesRoom: false }).line).toBeUndefined();
  expect(viewOf({ participants, phase: "ended" }).line).toBeUndefined();
  expect(viewOf({ participants: [SELF], ringing: true }).line).toEqual({ count: "Calling…" });
});

test("the host chooses how and where the call is held, and everybody where each has their own room", () => {
  const participants = [SELF, ANA];
  const settingsOf = (state: Partial<GroupCallState>, choices = 2) => viewOf(state, choices).settings;
  expect(settingsOf({ participants })).toEqual({ offersMode: true, offersRooms: true });
  expect(settingsOf({ participants }, 1)).toEqual({ offersMode: true, offersRooms: false });
  expect(settingsOf({ participants, hostId: "ana" })).toBeUndefined();
  // Without a shared room anybody may choose their own, but the mode stays with the host.
  expect(settingsOf({ participants, hostId: "ana", sharesRoom: false })).toEqual({
    offersMode: false,
    offersRooms: true,
  });
  expect(settingsOf({ participants, phase: "connecting" })).toBeUndefined();
});

function viewOf(state: Partial<GroupCallState>, choices = 2) {
  // Only the number of choices is read, so an array of empty slots will do.
  return callViewOf(connectedCall(state), false, PEOPLE, Array(choices));
}
