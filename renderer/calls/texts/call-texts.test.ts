/*
 * Checks the wording of calls against the English copy itself, so a changed text fails here just
 * as changed logic does. The functions are called directly with small objects and nothing is
 * rendered.
 */
import { expect, test } from "vitest";
import { INITIAL_GROUP_CALL_STATE } from "@/renderer/calls/records/group-call-state";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { callStatusText, countCallPeople, endsInMinutesText, screenSharingLine } from "./call-status-texts";
import { incomingCallNoticeLabels } from "./incoming-call-texts";

test("the status says what a call waits for, or why it failed", () => {
  // Each case names only the fields that matter to it; the initial state fills in the others, and
  // the first case relies on it not ringing.
  const textOf = (state: object) => callStatusText({ ...INITIAL_GROUP_CALL_STATE, ...state });
  expect(textOf({ phase: "connected" })).toBeUndefined();
  expect(textOf({ phase: "connected", ringing: true })).toBe("Calling…");
  expect(textOf({ phase: "failed", failure: { kind: "microphone", access: "denied" } })).toMatch(
    "microphone",
  );
});

test("whoever isn’t let in reads why", () => {
  // Matched by place with the texts below. The first has both flags, which shows that an open
  // request goes before the need for a host, and the empty one gets the general text.
  const reasons = [
    { waitingForHost: true, waitingForApproval: true },
    { waitingForHost: true },
    { linkUnavailable: true },
    {},
  ];
  const textOf = (reason: object) =>
    callStatusText({ phase: "failed", ringing: false, failure: { kind: "unavailable", ...reason } });
  expect(reasons.map(textOf)).toEqual([
    "The host hasn’t answered your request yet",
    "The host has to let you in first",
    "This call isn’t available anymore",
    "The call couldn’t be connected",
  ]);
});

test("people are counted once, whatever they have with them", () => {
  // Ana's two devices make one and the guest counts by id, so 2. The assistant has a user id here,
  // too, by default, so only `isAssistant` keeps it out.
  const participants = [
    sampleParticipant({ id: "laptop", userId: "ana" }),
    sampleParticipant({ id: "phone", userId: "ana" }),
    sampleParticipant({ id: "guest", userId: undefined }),
    sampleParticipant({ id: "vesk", isAssistant: true }),
  ];
  expect(countCallPeople(participants)).toBe(2);
  expect([[], ["Ana"], ["Ana", "Bo"]].map(screenSharingLine)).toEqual([
    undefined,
    "Ana is sharing their screen",
    "2 people are sharing their screens",
  ]);
  // Compared with the text for zero, so the wording itself doesn't matter here.
  expect(endsInMinutesText(-3)).toBe(endsInMinutesText(0));
});

test("a call of one person is answered or declined, a group's is joined or ignored", () => {
  // The card already says that a call comes in, so that general line gives way to "Voice call". A
  // line that says more, as below, is kept.
  expect(incomingCallNoticeLabels(true, "Incoming call")).toEqual({
    line: "Voice call",
    answer: "Answer",
    decline: "Decline",
  });
  expect(incomingCallNoticeLabels(false, "Ana started a call")).toEqual({
    line: "Ana started a call",
    answer: "Join",
    decline: "Ignore",
  });
});
