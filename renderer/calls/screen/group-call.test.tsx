/*
 * Renders the whole call screen in a browser, against a fake controller, and checks what a person
 * can see, focus and press. `show` sets up the window and returns the fake. A test then moves the
 * call on with `set` and reads in `asked` which requests the screen made, in their order. Since
 * the screen follows the controller's state, the tests wait for the page to catch up before they
 * go on.
 */
import type { ReactNode } from "react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { livelyCall, SELF, sharedScreen, VESK, withPerson } from "@/renderer/calls/testing/lively-call";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { GroupCall } from "./group-call";
import "@/renderer/design/foundation/tokens/tokens.css";

// Vitest runs the returned function after each test, so the setting doesn't reach beyond the one
// it was made for.
beforeEach(() => {
  forceReducedMotion(true);
  return () => forceReducedMotion(false);
});

test("a call that has ended can be tried again, or left for the chat", async () => {
  const call = await show(livelyCall(3, "off"));
  const leave = page.getByRole("button", { name: "Leave call" });
  const screen = page.getByRole("region", { name: /^Call/ });
  await expect.element(leave).toBeVisible();
  await expect.element(screen).toHaveFocus();
  // The call still goes on, so this press must ask for nothing. The list at the end would show an
  // extra "dismiss" first.
  await userEvent.keyboard("{Escape}");
  // Puts the focus on a button that is about to vanish, to prove that the screen takes it back.
  leave.element().focus();
  call.set({ phase: "failed", failure: { kind: "unavailable" } });
  await expect.element(page.getByRole("heading", { level: 2 })).toBeVisible();
  await expect.element(leave).not.toBeInTheDocument();
  await expect.element(screen).toHaveFocus();
  await page.getByRole("button", { name: "Try again" }).click();
  await page.getByRole("button", { name: "Back to chat" }).click();
  await userEvent.keyboard("{Escape}");
  // One retry, then a dismissal from the button and another from the second Escape.
  expect(call.asked).toEqual([["retry"], ["dismiss"], ["dismiss"]]);
});

test("where a call has ended, whoever calls next is answered rather than called back", async () => {
  const call = createFakeGroupCall({ phase: "ended", threadId: "ana" });
  const onAnswer = vi.fn();
  const { rerender } = await render(<GroupCall call={call} />);
  // Resolves once the mouse button is down. The click holds it for 300 ms, so the next call
  // arrives in the middle of the press.
  const isHeld = new Promise((resolve) => addEventListener("mousedown", resolve, { once: true }));
  const nextCall = { threadId: "group", line: "Ana started a call", onAnswer };
  const ring = () => rerender(<GroupCall call={call} nextCall={nextCall} />);
  await Promise.all([
    page.getByRole("button", { name: "Try again" }).click({ delay: 300 }),
    isHeld.then(ring),
  ]);
  // The press began on "Try again" and ended after "Join" had taken its place, so neither may act.
  expect([call.asked, onAnswer.mock.calls]).toEqual([[], []]);
  await expect.element(page.getByRole("region", { name: /^Call/ })).toHaveFocus();
  await expect.element(page.getByText("Ana started a call")).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Try again" })).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Join" }).click();
  expect(onAnswer).toHaveBeenCalledOnce();
});

// Each row gives a title, the state laid over a call of three, and the lines expected in their
// order. The end times are set as the table is built, so slightly less than 90 seconds remain when
// a row runs, and that has to read as 2 minutes.
test.for<[what: string, state: Partial<GroupCallState>, lines: string[]]>([
  ["nothing while all is well", {}, []],
  [
    "that it reconnects, rather than when it ends",
    { phase: "reconnecting", endsAt: Date.now() + 90_000 },
    ["Reconnecting…"],
  ],
  ["when it ends", { endsAt: Date.now() + 90_000 }, ["Call ends in 2 minutes"]],
  [
    "who was muted, and what failed",
    { mutedByRoom: true, controlFailure: "hand" },
    ["You were muted", "Your hand couldn’t be raised or lowered. Try again."],
  ],
  ["that there is no camera", { cameraError: "unavailable" }, ["The camera isn’t available"]],
  // A sheet says so, with the way to the settings.
  ["nothing of a camera that isn’t allowed", { cameraError: "permission" }, []],
])("the call says %s", async ([, state, lines]) => {
  await show({ ...livelyCall(3, "off"), ...state });
  const region = document.querySelector("[aria-live=polite]");
  expect([...(region?.querySelectorAll("p") ?? [])].map(({ textContent }) => textContent)).toEqual(lines);
});

test("a room that can’t be drawn leaves its place to the people, and the call says so", async () => {
  // The spy sits on the prototype, so no canvas on the page gets a context. It has to be undone,
  // or later tests couldn't draw either.
  const drawing = vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(null);
  onTestFinished(() => drawing.mockRestore());
  await show({ ...livelyCall(3, "off"), room: "globe" });
  await expect.element(page.getByText("This room can’t be shown on this computer")).toBeVisible();
  expect(page.getByRole("button", { name: /^Focus on/ }).elements()).toHaveLength(3);
});

test("the host starts a meeting, in which the audience sits below the stage", async () => {
  const { participants } = livelyCall(5, "off");
  const call = await show(connectedCall({ participants, auditorium: true, waitingForMeeting: true }));
  await expect.element(page.getByText("The meeting hasn’t started yet")).toBeVisible();
  await page.getByRole("button", { name: "Start meeting" }).click();
  expect(call.asked).toEqual([["startMeeting"]]);

  // Of the places 0 to 4, those above 2 become audience: two people in the strip, and three tiles
  // left on the stage.
  call.set({
    waitingForMeeting: false,
    participants: participants.map((person, place) => ({ ...person, isAudience: place > 2 })),
  });
  const audience = page.getByRole("list", { name: "Audience" });
  await expect.poll(() => audience.getByRole("listitem").elements().length).toBe(2);
  expect(page.getByRole("button", { name: /^Focus on/ }).elements()).toHaveLength(3);
});

test("a screen that somebody shares comes to the front, and the space bar there presses its tile", async () => {
  const call = await show({ ...livelyCall(4, "off"), muted: true });
  call.set(withPerson(call.getSnapshot(), "2", { screen: sharedScreen() }));
  const tile = page.getByRole("button", { name: "Focus on Jonas Lindqvist’s screen" });
  await expect.element(tile).toHaveAttribute("aria-pressed", "true");
  // Tabs once and tells where the focus landed. Polling repeats it until the tile is reached, so
  // the test doesn't depend on how many controls come before it.
  const moveOn = () => userEvent.keyboard("{Tab}").then(() => document.activeElement);
  await expect.poll(moveOn).toBe(tile.element());
  await userEvent.keyboard("{ }");
  await expect.element(tile).toHaveAttribute("aria-pressed", "false");
  // The space bar pressed the tile and nothing else: the call, which is muted, wasn't asked to
  // change that.
  expect(call.asked).toEqual([]);
});

test("in a low window the assistant stands between the call's title and its controls", async () => {
  const participants = [SELF, VESK];
  await show(connectedCall({ participants, veskCall: true, assistantSessionId: "vesk" }), [480, 340]);
  const tile = document.querySelector("[data-layout=centre]") as HTMLElement;
  // Its place in the middle of the stage: what is too high reaches over both.
  await expect.poll(() => tile.offsetHeight - (tile.parentElement?.offsetHeight ?? 0)).toBeLessThan(0);
});

test.each([480, 1000])("in %s px, guests at the door leave the controls in reach", async (width) => {
  // Guests 2000 px high in a window of 500 would cover the controls if their list didn't stay
  // within bounds.
  await show(livelyCall(3, "off"), [width, 500], <div style={{ blockSize: 2000 }} />);
  for (const name of ["Mute", "Leave call"]) {
    const button = page.getByRole("button", { name }).element();
    const { x, y, width, height } = button.getBoundingClientRect();
    // Asks what lies on top at the button's centre. An icon inside the button counts as well as
    // the button itself.
    expect(button.contains(document.elementFromPoint(x + width / 2, y + height / 2))).toBe(true);
  }
});

/**
 * The window gets its size before anything renders, so the first measurements are already right.
 * The grid around the screen gives it the window's full height to fill.
 */
async function show(state: GroupCallState, [width, height] = [1000, 720], guestRequests?: ReactNode) {
  const call = createFakeGroupCall(state);
  await page.viewport(width, height);
  await render(
    <div style={{ display: "grid", blockSize: "100vh" }}>
      <GroupCall call={call} title="Lisbon weekend" guestRequests={guestRequests} />
    </div>,
  );
  return call;
}
