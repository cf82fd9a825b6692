/*
 * Renders the sidebar's bar over a fake call and checks what it says, what its buttons ask of the
 * call and how it goes away. The rows of the table combine states to show which one wins: the
 * connection's phase comes before the nearing end, and that end before the shared screen.
 */
import { StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { OngoingGroupCallBar } from "./ongoing-group-call-bar";
import "@/renderer/design/foundation/tokens/tokens.css";

const SCREEN = { id: "screen", isMuted: true, isPaused: false };
const SELF = sampleParticipant({ id: "me", userId: "me", isLocal: true });
/**
 * Two and a half minutes, which the bar should call 3, although slightly less is left by the time
 * it renders.
 */
const SOON = { endsAt: Date.now() + 150_000 };
const SHARING = { participants: [{ ...SELF, screen: SCREEN }] };

// The last row puts three participants into the call and expects “2 people”, since somebody who is
// there twice under one `userId` counts once.
test.for<[status: string, state: Partial<GroupCallState>]>([
  ["Connecting…", { phase: "connecting", ...SOON }],
  ["Reconnecting…", { phase: "reconnecting", ...SOON }],
  ["Calling…", { ringing: true }],
  ["Call ends in 3 minutes", { ...SHARING, ...SOON }],
  ["Sharing your screen", SHARING],
  [
    "2 people",
    { participants: [SELF, sampleParticipant(), sampleParticipant({ id: "ana-2", userId: "ana" })] },
  ],
])("the bar says “%s”", async ([status, state]) => {
  await showBar(state);
  await expect.element(page.getByRole("button", { name: `Call ${status}` })).toBeVisible();
});

test("the bar opens, mutes and leaves the call, and keeps what it showed while it folds away", async () => {
  const { call, onOpen } = await showBar({}, { title: "Lisbon weekend" });
  const open = page.getByRole("button", { name: "Lisbon weekend 1 person" });
  await open.click();
  await page.getByRole("button", { name: "Mute" }).click();
  await page.getByRole("button", { name: "Leave call" }).click();
  expect(onOpen).toHaveBeenCalledOnce();
  expect(call.asked).toEqual([["setMuted", true], ["leave"]]);

  // Nobody is left in the new state, so the “1 person” found below can only come from the state
  // before it.
  call.set({ phase: "idle", participants: [] });
  // Catches the bar while it folds: its text is still in the document, but inside an inert part
  // that takes no presses.
  await expect.poll(() => page.getByText("Lisbon weekend").element().closest("[inert]")).not.toBeNull();
  expect(page.getByText("1 person").elements()).not.toHaveLength(0);
  await expect.element(page.getByText("Lisbon weekend")).not.toBeInTheDocument();
});

test("who only listens can't unmute themselves", async () => {
  await showBar({ muted: true, canPublish: false });
  await expect.element(page.getByRole("button", { name: "Unmute" })).toHaveAttribute("aria-disabled", "true");
});

async function showBar(state: Partial<GroupCallState>, { title = "" } = {}) {
  // The text would otherwise stand there twice, once letter by letter.
  if (!title) forceReducedMotion(true);
  // The setting outlasts a single render, so it is taken back even when the test fails.
  onTestFinished(() => forceReducedMotion(false));
  const call = createFakeGroupCall(connectedCall(state));
  const onOpen = vi.fn();
  await render(<OngoingGroupCallBar call={call} title={title} compact={false} onOpen={onOpen} />, {
    wrapper: StrictMode,
  });
  return { call, onOpen };
}
