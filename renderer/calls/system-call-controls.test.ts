/*
 * Binds the system's controls to an assistant call that is built on the same fake group call. The
 * thread decides which of the two counts as running: “main” belongs to the assistant, and “hikers”
 * to people. An emitter plays the system's presses, and a mock records what the system is shown.
 */
import { expect, test, vi } from "vitest";
import type { CallControl, CallControls } from "@/packages/desktop-contract/call-window";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createAssistantCall } from "./assistant/assistant-call";
import type { GroupCallState } from "./records/group-call-state";
import { bindSystemCallControls } from "./system-call-controls";
import { createFakeGroupCall } from "./testing/fake-group-call";

function setUp() {
  const groupCall = createFakeGroupCall();
  const isPersonal = (threadId: string) => threadId === "main";
  const assistantCall = createAssistantCall({ call: groupCall, mainThreadId: () => "main", isPersonal });
  const presses = createEmitter<CallControl>();
  const show = vi.fn<(state: CallControls) => void>();
  const unbind = bindSystemCallControls(assistantCall, groupCall, { show, onPress: presses.subscribe });
  return { groupCall, show, unbind, press: presses.emit };
}

const people = { phase: "connected", threadId: "hikers", canPublish: true } as const;

// The last two rows differ in `muted`: somebody in the audience can't unmute, but a microphone
// that is still on can be turned off.
test.each<[string, Partial<GroupCallState>, CallControls]>([
  [
    "with the assistant, before it is there",
    { phase: "connecting", threadId: "main", muted: false },
    { muted: false, canMute: false, group: false },
  ],
  [
    "with the assistant",
    { phase: "connected", threadId: "main", muted: false },
    { muted: false, canMute: true, group: false },
  ],
  ["with people", { ...people, muted: true }, { muted: true, canMute: true, group: true }],
  ["in the audience", { ...people, canPublish: false }, { muted: true, canMute: false, group: true }],
  [
    "heard, but put into the audience",
    { ...people, canPublish: false, muted: false },
    { muted: false, canMute: true, group: true },
  ],
])("the system shows a call %s", (_name, state, shown) => {
  const { groupCall, show, unbind } = setUp();
  // Binding alone shows nothing, since no call runs yet.
  expect(show).not.toHaveBeenCalled();
  groupCall.set(state);
  // Ringing is no part of what the system shows, so this change must not lead to another `show`.
  groupCall.set({ ringing: true });
  unbind();
  expect(show.mock.calls).toEqual([[shown], [null]]);
});

test("a press reaches the running call", () => {
  const { groupCall, press } = setUp();
  // No call runs at this point, so this press must leave no trace in `asked`.
  press("end");
  groupCall.set(people);
  press("unmute");
  press("mute");
  press("end");
  expect(groupCall.asked).toEqual([["setMuted", false], ["setMuted", true], ["leave"]]);
});
