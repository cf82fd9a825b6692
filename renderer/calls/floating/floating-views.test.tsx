/*
 * Renders the floating window's views one at a time in the page itself, without the window or its
 * measuring, and checks their buttons, texts and reports. startCall makes a fake call whose asked
 * list records what is requested of it, in order, and show wraps a view in analytics whose taps
 * can be read back. Tests then change the call through set, or press buttons, and compare what is
 * shown, asked and reported.
 */
import { type ReactNode, StrictMode } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { AnalyticsProvider } from "@/renderer/design/foundation/analytics/analytics-provider";
import { createScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { FloatingCallCapsule } from "./floating-call-capsule";
import { FloatingCallCard } from "./floating-call-card";
import { FloatingCallControls } from "./floating-call-controls";
import type { FloatingLook } from "./floating-controls-state";
import { FloatingSharingBar } from "./floating-sharing-bar";
import "@/renderer/design/foundation/tokens/tokens.css";

const SELF = sampleParticipant({ id: "me", userId: "me", name: "Me", isLocal: true });
const MAYA = sampleParticipant({ id: "maya", userId: "maya", name: "Maya Okafor" });
/**
 * Spread into a participant to make them share; a pause is laid over it where needed.
 */
const SCREEN = { id: "screen", isMuted: true, isPaused: false };
const LISTENS = { canPublish: false, muted: true };

beforeEach(() => forceReducedMotion(true));
afterEach(() => {
  forceReducedMotion(false);
  vi.useRealTimers();
});

// Each last entry lists the buttons in page order, with those that are disabled in parentheses.
// The sharing case has no shared screen in its state, so the look alone brings "Stop sharing".
test.for<[what: string, look: FloatingLook, state: Partial<GroupCallState>, buttons: string]>([
  ["among people", "capsule", {}, "Mute, Turn camera on, Share screen, Leave call, Return to call"],
  ["alone", "capsule", { participants: [SELF] }, "Mute, Share screen, Leave call, Return to call"],
  [
    "alone with a camera",
    "card",
    { participants: [SELF], camera: true },
    "Mute, Turn camera off, Share screen, Leave call, More",
  ],
  ["listening", "card", LISTENS, "(Unmute), Leave call, More"],
  ["sharing", "sharing", {}, "Mute, Turn camera on, Stop sharing, Leave call, Return to call"],
  [
    "with Vesk",
    "capsule",
    { participants: [SELF], veskCall: true },
    "Mute, Share screen, End call, Return to call",
  ],
  [
    "on the way in",
    "capsule",
    { phase: "connecting" },
    "Mute, (Turn camera on), (Share screen), Leave call, Return to call",
  ],
])("%s, a person reaches what they need", async ([, look, state, buttons]) => {
  const call = startCall(state);
  await show(<FloatingCallControls call={call} look={look} onExpand={() => {}} onShareScreen={() => {}} />);
  const shown = page
    .getByRole("button")
    .elements()
    .map((button) => {
      const name = button.getAttribute("aria-label") ?? button.textContent;
      // Disabled controls are told by aria-disabled, not by the disabled attribute, so that is
      // what is read.
      return button.getAttribute("aria-disabled") === "true" ? `(${name})` : name;
    });
  expect(shown.join(", ")).toBe(buttons);
});

test("the window's controls act on the call, and say from where", async () => {
  const [onExpand, onShareScreen] = [vi.fn(), vi.fn()];
  const call = startCall();
  const { reported } = await show(
    <FloatingCallControls call={call} look="card" onExpand={onExpand} onShareScreen={onShareScreen} />,
  );
  const press = (name: string) => page.getByRole("button", { name }).click();
  await press("Mute");
  await press("Turn camera on");
  await press("Share screen");
  await press("More");
  // Keys sent before the menu is open would miss its items.
  await expect.element(page.getByRole("menuitem", { name: "Raise hand" })).toBeVisible();
  // A press in this window is one beside the floating one.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  await press("Leave call");
  // Sharing isn't in the list, because that button calls onShareScreen and asks nothing of the
  // call.
  expect(call.asked).toEqual([["setMuted", true], ["setCamera", true], ["setHand", true], ["leave"]]);
  expect(onShareScreen).toHaveBeenCalledOnce();
  // Mute, for one, is expected as "call_mute" with the look "card", and the hand's entry shows
  // that the menu passes its look on.
  expect(reported()).toEqual(
    ["mute", "camera_on", "screen_choose", "more_open", "hand_raise", "end"].map((action) => [
      `call_${action}`,
      { look: "card" },
    ]),
  );

  // Switching muted makes each step a real change, even where the error stays the same. Permission
  // newly appears twice, at the first and the last step, which gives the two calls; a repeat and
  // "unavailable" add none.
  for (const cameraError of ["permission", "permission", undefined, "unavailable", "permission"] as const)
    call.set({ cameraError, muted: !call.getSnapshot().muted });
  expect(onExpand).toHaveBeenCalledTimes(2);
});

test("the bar counts the time in the call, until there is something to say", async () => {
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"] });
  // Seconds are rounded, not cut off: after 600 ms the call is 59.6 seconds old and reads "1 min",
  // and a second later 60.6 reads "1 min 1 sec".
  const call = startCall({ connectedAt: Date.now() - 59_000 });
  await show(<FloatingCallCapsule call={call} title="" picture={null} onExpand={() => {}} />);
  // The empty title is replaced by a fallback name, hence "Call call".
  const says = (status: string) =>
    expect.element(page.getByRole("region")).toHaveAccessibleName(`Call call, ${status}`);
  await says("2 people · 59 sec");
  vi.advanceTimersByTime(600);
  await says("2 people · 1 min");
  vi.advanceTimersByTime(1000);
  await says("2 people · 1 min 1 sec");
  call.set({ phase: "reconnecting" });
  await says("Reconnecting…");
  // Once a notice takes the time's place, nothing may go on ticking.
  expect(vi.getTimerCount()).toBe(0);
});

test("the card shows one person large, and the others beside them", async () => {
  const call = startCall({ participants: [SELF, { ...MAYA, screen: SCREEN }] });
  await show(
    <FloatingCallCard call={call} title="Lisbon weekend" audioDevices={undefined} onExpand={() => {}} />,
  );
  await expect.element(page.getByText("Maya", { exact: true })).toBeVisible();
  const initials = () =>
    [...document.querySelectorAll("[data-initials]")].map((face) => face.getAttribute("data-initials"));
  expect(initials()).toEqual([]);
  const others = ["Ana", "Bo", "Cleo", "Dana", "Eli", "Finn", "Gina", "Hugo", "Ida"].map((name) =>
    sampleParticipant({ id: name, userId: name, name }),
  );
  // Nine people join: seven get a face and "+2" stands for the rest.
  call.set({ participants: [SELF, { ...MAYA, screen: SCREEN }, ...others] });
  await expect.element(page.getByText("+2")).toBeVisible();
  expect(initials()).toHaveLength(7);
});

test("whoever shares their screen sees so, when the others see it stand still, and who raises a hand", async () => {
  const call = startCall({ participants: [{ ...SELF, screen: SCREEN }, MAYA] });
  await show(<FloatingSharingBar call={call} title="Lisbon weekend" onExpand={() => {}} />);
  const bar = page.getByRole("region");
  await expect.element(bar).toHaveAccessibleName("Lisbon weekend call, Sharing your screen");
  call.set({ participants: [{ ...SELF, screen: { ...SCREEN, isPaused: true } }, MAYA] });
  await expect.element(bar).toHaveAccessibleName("Lisbon weekend call, Sharing your screen · Paused");
  // The screen is no longer paused here, so "Paused" goes and the hand takes its place.
  call.set({
    participants: [
      { ...SELF, screen: SCREEN },
      { ...MAYA, isHandRaised: true },
    ],
  });
  await expect
    .element(bar)
    .toHaveAccessibleName("Lisbon weekend call, Sharing your screen · Maya: Hand raised");
  await page.getByRole("button", { name: "Stop sharing" }).click();
  // Ending the share goes through shareScreen too, without an argument.
  expect(call.asked).toEqual([["shareScreen"]]);
});

function startCall(state: Partial<GroupCallState> = {}) {
  // A case's own participants replace these two, since state is spread last.
  return createFakeGroupCall(connectedCall({ participants: [SELF, MAYA], ...state }));
}

async function show(view: ReactNode) {
  const analytics = { track: vi.fn(), elementTapped: vi.fn(), screenView: vi.fn() };
  const tracker = createScreenTracker({ analytics, pageVisibility: createObservableValue(true) });
  await render(
    <AnalyticsProvider analytics={analytics} tracker={tracker}>
      {view}
    </AnalyticsProvider>,
    { wrapper: StrictMode },
  );
  // Reads the mock when called, so it has to be called after the presses. Screen views aren't
  // included.
  return { reported: () => analytics.elementTapped.mock.calls };
}
