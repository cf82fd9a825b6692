/*
 * Drives the control bar in a real browser against a fake call, which records what it is asked in
 * `asked` and changes state when a test calls `set`. The table checks which buttons appear in
 * which state; the tests after it check focus, double presses, the screen picker and the host's
 * question. State changes are played by hand after a press, so a test decides exactly when the
 * call reacts.
 */
import { StrictMode } from "react";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  type FakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { CallControlBar } from "./call-control-bar";
import "@/renderer/design/foundation/tokens/tokens.css";

const SELF = sampleParticipant({ id: "me", userId: "me", isLocal: true });
/**
 * In the order of the bar, since the table compares whole lists and a swapped pair fails.
 */
const ALL = ["Mute", "Turn camera on", "Camera", "Share screen", "Raise hand", "React"];
const LEAVING = ["Leave call", "Ways to leave"];
/**
 * Has no source yet; the sharing test adds the one that was picked.
 */
const SCREEN = { id: "screen", isMuted: true, isPaused: false };

// Animations would leave closing elements around for a while. The returned function runs after
// each test and turns them on again.
beforeEach(() => {
  forceReducedMotion(true);
  return () => forceReducedMotion(false);
});

// Each row holds a title, the state laid over a connected call, the expected labels and whether
// people can be invited. A label in parentheses is a button that is shown but disabled: “(Unmute)”
// is there and can't be used.
test.for<[what: string, state: Partial<GroupCallState>, controls: string[], invitable?: boolean]>([
  ["among people", {}, [...ALL, ...LEAVING]],
  ["alone", { participants: [SELF] }, ["Mute", "Share screen", ...LEAVING]],
  ["alone, but able to invite", { participants: [SELF] }, [...ALL, ...LEAVING], true],
  [
    "alone, with everything on",
    { participants: [{ ...SELF, isHandRaised: true }], camera: true },
    ["Mute", "Turn camera off", "Camera", "Share screen", "Lower hand", ...LEAVING],
  ],
  [
    "in the audience",
    { canPublish: false, muted: true, hostId: "ana" },
    ["(Unmute)", "Raise hand", "React", "Leave call"],
  ],
  [
    "in the audience, still heard",
    { canPublish: false, hostId: "ana" },
    ["Mute", "Raise hand", "React", "Leave call"],
  ],
  [
    "while a screen and the camera are on their way",
    { camera: true, changing: new Set(["screen", "camera", "microphone"]), hostId: "ana" },
    ["Mute", "Turn camera off", "Camera", "Stop sharing", "Raise hand", "React", "Leave call"],
  ],
  [
    "while connecting",
    { ...createFakeGroupCall().getSnapshot(), phase: "connecting" },
    ["(Unmute)", "Leave call"],
  ],
  [
    // None of them comes in later, and pushes another from under the pointer.
    "while a call with others is opening",
    { phase: "connecting", canPublish: false },
    ["Mute", "(Turn camera on)", "Camera", "(Share screen)", "(Raise hand)", "(React)", ...LEAVING],
  ],
  [
    "without blur and with one camera",
    { supports: { ...connectedCall().supports, backgroundBlur: false, endCall: false } },
    ["Mute", "Turn camera on", "Share screen", "Raise hand", "React", "Leave call"],
  ],
])("%s, a person sees what they can use", async ([, state, controls, invitable]) => {
  await showBar(state, invitable);
  // Reads the buttons once, without retrying, so the bar has to be rendered by now.
  const shown = page
    .getByRole("button")
    .elements()
    .map((button) => {
      const name = button.getAttribute("aria-label");
      // Checks the ARIA attribute, because a disabled control here can stay focusable and needn't
      // carry the native one.
      return button.getAttribute("aria-disabled") === "true" ? `(${name})` : name;
    });
  expect(shown).toEqual(controls);
});

test("a press keeps the focus in its place, and two in a hurry leave one muted", async () => {
  const call = await showBar();
  const mute = page.getByRole("button", { name: "Mute" });
  mute.element().focus();
  await userEvent.keyboard("{Enter}");
  call.set({ muted: true });
  const unmute = page.getByRole("button", { name: "Unmute" });
  // Focus was put on “Mute”, so this holds only if the same element has taken the new label
  // instead of being replaced.
  await expect.element(unmute).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  call.set({ muted: false });
  // React handles the first click at its root, below the document, so the call turns muted after
  // that press and before the second. The second then lands on “Unmute”.
  document.addEventListener("click", () => call.set({ muted: true }), { once: true });
  await mute.dblClick();
  await expect.element(unmute).toBeVisible();
  // Two presses of Enter and one from the double click. A fourth entry would mean that the second
  // click had unmuted the person again.
  expect(call.asked).toEqual([
    ["setMuted", true],
    ["setMuted", false],
    ["setMuted", true],
  ]);
});

test("a screen is shared from the picker, replaced from the menu, and stopped by one press or two", async () => {
  const call = await showBar();
  call.sources = { access: "allowed", sources: [{ id: "display", kind: "screen", name: "Display" }] };
  await page.getByRole("button", { name: "Share screen" }).click();
  const picker = page.getByRole("dialog");
  await picker.getByRole("button", { name: "Share" }).click();
  await expect.element(picker).not.toBeInTheDocument();

  // Plays the sharing that the pick led to. Its source is what the picker has to show as checked
  // when it opens again.
  call.set({ participants: [{ ...SELF, screen: { ...SCREEN, source: call.sources.sources[0] } }] });
  await page.getByRole("button", { name: "Sharing options" }).click();
  await page.getByRole("menuitem", { name: "Share something else" }).click();
  await expect.element(picker.getByRole("radio", { name: "Display" })).toBeChecked();
  // Looks for the latest request, as opening and closing the picker each send one.
  const lastRest = () => call.asked.findLast(([operation]) => operation === "restScreen");
  // The running share rests while the picker is open, and goes on once Escape has closed it
  // without a choice.
  expect(lastRest()).toEqual(["restScreen", true]);
  await userEvent.keyboard("{Escape}");
  await expect.element(picker).not.toBeInTheDocument();
  expect(lastRest()).toEqual(["restScreen", false]);

  const stop = page.getByRole("button", { name: "Stop sharing" });
  // The sharing has ended before the second press of a double one.
  document.addEventListener("click", () => call.set({ participants: [SELF] }), { once: true });
  // After the first press the button in this place reads “Share screen”, so a second press that
  // got through would open the picker.
  await stop.dblClick();
  await expect.element(page.getByRole("button", { name: "Share screen" })).toBeVisible();
  await expect.element(picker).not.toBeInTheDocument();
  // The entry with a source starts the sharing, and the one without stops it.
  expect(call.asked.filter(([operation]) => operation === "shareScreen")).toEqual([
    ["shareScreen", "display"],
    ["shareScreen"],
  ]);
});

test("only the host ends the call for everyone, and is asked until somebody else hosts", async () => {
  const call = await showBar();
  const ask = async () => {
    await page.getByRole("button", { name: "Ways to leave" }).click();
    await page.getByRole("menuitem", { name: "End for everyone" }).click();
  };
  const question = page.getByRole("alertdialog");
  await ask();
  await expect.element(question).toBeVisible();
  // Losing the host's role takes the open question away, as its answer would no longer be allowed.
  call.set({ hostId: "ana" });
  await expect.element(question).not.toBeInTheDocument();
  call.set({ hostId: "me" });
  // Waits until the bar shows the host's menu again; without this, the next check could pass
  // before the bar has caught up.
  await expect.element(page.getByRole("button", { name: "Ways to leave" })).toBeVisible();
  // Becoming host again must not bring back a question that was asked before.
  expect(question.query()).toBeNull();

  await ask();
  await expect.element(question).toBeVisible();
  // A line that is bad for a moment takes nothing from under the pointer.
  call.set({ phase: "reconnecting" });
  call.set({ phase: "connected" });
  await question.getByRole("button", { name: "End for everyone" }).click();
  await expect.element(question).not.toBeInTheDocument();
  // Compares the whole record, so the first question, which went unanswered, must have sent
  // nothing.
  expect(call.asked).toEqual([["endCall"]]);
});

/**
 * Starts with the person and one other. `state` is spread last, so { participants: [SELF] } leaves
 * the person alone.
 */
async function showBar(state: Partial<GroupCallState> = {}, invitable?: boolean): Promise<FakeGroupCall> {
  const call = createFakeGroupCall(connectedCall({ participants: [SELF, sampleParticipant()], ...state }));
  await render(<CallControlBar call={call} invitable={invitable} />, { wrapper: StrictMode });
  return call;
}
