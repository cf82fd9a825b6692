import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createFakeGroupCall, sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { type CallCue, followCallCues } from "./call-cues";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const me = sampleParticipant({ id: "me", isLocal: true });
const someone = (id: string) => sampleParticipant({ id });

function listen() {
  const call = createFakeGroupCall({ phase: "connected", muted: false, participants: [me] });
  const heard: CallCue[] = [];
  followCallCues(call, (cue) => heard.push(cue));
  return { call, heard };
}

test("people who come and go within 400 ms are heard once", () => {
  const { call, heard } = listen();
  call.set({ participants: [me, someone("ana")] });
  vi.advanceTimersByTime(300);
  call.set({ participants: [me, someone("ana"), someone("ben")] });
  vi.advanceTimersByTime(200);
  call.set({ participants: [me, someone("ana"), someone("ben"), someone("ana’s tablet")] });
  expect(heard).toEqual(["joined", "joined"]);
  vi.advanceTimersByTime(500);
  call.set({ participants: [me, someone("carl")] });
  vi.advanceTimersByTime(500);
  call.set({ participants: [me] });
  expect(heard.slice(2)).toEqual(["joined", "left"]);
});

test("of one change all is heard, in order, but not the person's own hand", () => {
  const { call, heard } = listen();
  call.set({
    participants: [
      { ...me, isHandRaised: true },
      { ...someone("ana"), isHandRaised: true },
    ],
    muted: true,
  });
  call.set({ participants: [me, { ...someone("ana"), isHandRaised: true }], muted: false });
  expect(heard).toEqual(["joined", "handRaised", "muted", "unmuted"]);
});

test("who came while the connection was lost isn't announced, and nobody leaves with the call's end", () => {
  const { call, heard } = listen();
  call.set({ phase: "reconnecting" });
  call.set({ phase: "connected", participants: [me, someone("ana")], muted: true });
  call.set({ phase: "ended", participants: [] });
  expect(heard).toEqual([]);
});
