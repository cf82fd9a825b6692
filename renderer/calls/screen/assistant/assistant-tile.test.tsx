/*
 * Checks the assistant's tile in two ways: the status text straight from `readAssistantTile`, and
 * the controls by pressing them in a rendered tile. The rendered tests run on a fake call that
 * lists in `asked` what was requested of it, while the tests themselves set the state that would
 * follow. The order of those steps matters, since each button depends on the state set just
 * before.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  type FakeGroupCall,
} from "@/renderer/calls/testing/fake-group-call";
import { SELF, VESK } from "@/renderer/calls/testing/lively-call";
import { useStore } from "@/renderer/platform/state/use-store";
import { AssistantTile } from "./assistant-tile";
import { readAssistantTile } from "./assistant-tile-model";
import "@/renderer/design/foundation/tokens/tokens.css";

/**
 * Expires a minute after this module loads, so it is still current while the tests run.
 */
const BUBBLE = { id: "bubble", emoji: "✅", text: "Asked @maya and @jonas", expiresAt: Date.now() + 60_000 };

// A row holds the expected status, the changes to the assistant and the changes to the call.
// `undefined` leaves the assistant out, while `{}` keeps it unchanged. Rows with several flags
// settle which one wins: speaking while `stopping` reads "Leaving…".
test.for<[status: string, vesk: Partial<CallParticipant> | undefined, state?: Partial<GroupCallState>]>([
  ["Listening", {}],
  ["Speaking", { isSpeaking: true }],
  ["Working", { isWorking: true }],
  ["Looking for ferries", { isWorking: true, activity: "Looking for ferries" }],
  ["Muted", { isSpeaking: true, isMutedForEveryone: true }],
  ["Muted", { isSpeaking: true }, { silenced: new Set(["vesk"]) }],
  ["Leaving…", { isSpeaking: true }, { assistant: "stopping" }],
  ["Joining…", {}, { assistant: "joining" }],
  ["Waiting to join…", undefined],
  ["Couldn’t join", undefined, { assistant: "failed" }],
  ["Not in the call", undefined, { assistant: "absent" }],
  ["Connecting…", {}, { phase: "connecting" }],
])("%s", ([status, vesk, state]) => {
  expect(readAssistantTile(callWith(vesk, state), OPTIONS).status).toBe(status);
});

test("a person manages the assistant in their own call", async () => {
  const call = await show(callWith({ bubble: BUBBLE }), false);
  await expect.element(page.getByText("@maya")).toBeVisible();
  expect(page.getByText("@maya").element().localName).toBe("strong");

  await page.getByRole("button", { name: "How Vesk takes part" }).click();
  await page.getByRole("menuitemradio", { name: "Joins in" }).click();
  await page.getByRole("button", { name: /^Mute Vesk on this/ }).click();
  // The button offers to unmute once the set holds the assistant's id.
  call.set({ silenced: new Set(["vesk"]) });
  await page.getByRole("button", { name: "Unmute Vesk" }).click();
  await page.getByRole("button", { name: "Remove Vesk from the call" }).click();
  // With no assistant among the participants and `absent` as its state, the model says away.
  // `manages` defaults to true in the tile, so the invitation appears.
  call.set(callWith(undefined, { assistant: "absent" }));
  await page.getByRole("button", { name: "Invite" }).click();
  expect(call.asked).toEqual([
    ["setAssistantMode", "active"],
    ["setSilenced", "vesk", true],
    ["setSilenced", "vesk", false],
    ["setAssistant", false],
    ["setAssistant", true],
  ]);
});

test("in a group’s call everybody hears the same assistant, and can send it away", async () => {
  // Without a session id the mute button is there but marked as disabled.
  const call = await show(callWith({}, { assistantSessionId: undefined }), true);
  const mute = page.getByRole("button", { name: "Mute Vesk for everyone" });
  await expect.element(mute).toHaveAttribute("aria-disabled", "true");
  call.set({ assistantSessionId: "session" });
  await mute.click();
  await page.getByRole("button", { name: "Remove Vesk from the call" }).click();
  expect(call.asked).toEqual([
    ["setAssistantMuted", true],
    ["setAssistant", false],
  ]);
  // In a group's call, managing also needs `supports.assistant`. Without it, and with nothing
  // silenced here, `actionsOf` gives `none`.
  call.set({ supports: { ...call.getSnapshot().supports, assistant: false } });
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();

  // Silenced in the person's own call, which went on with others in this one.
  call.set({ silenced: new Set(["vesk"]), assistantSessionId: undefined });
  await expect.element(page.getByText("Muted")).toBeVisible();
  // No name is given, so this needs exactly one button: hearing the assistant again is all that is
  // left to somebody who can't manage it.
  await page.getByRole("button").click();
  expect(call.asked.at(-1)).toEqual(["setSilenced", "vesk", false]);
});

const OPTIONS = { shared: false, manages: true, bubbles: true };

/**
 * `state` is spread last, so it can replace any of the defaults, the participants included.
 */
function callWith(
  vesk: Partial<CallParticipant> | undefined,
  state?: Partial<GroupCallState>,
): GroupCallState {
  return connectedCall({
    assistant: "listening",
    assistantSessionId: "session",
    participants: vesk ? [SELF, { ...VESK, ...vesk }] : [SELF],
    ...state,
  });
}

async function show(state: GroupCallState, shared: boolean): Promise<FakeGroupCall> {
  const call = createFakeGroupCall(state);
  await render(<Tile call={call} shared={shared} />);
  return call;
}

function Tile({ call, shared }: Readonly<{ call: FakeGroupCall; shared: boolean }>) {
  // Reading the fake as a store redraws the tile after each `call.set`.
  return <AssistantTile call={call} state={useStore(call)} shared={shared} centered />;
}
