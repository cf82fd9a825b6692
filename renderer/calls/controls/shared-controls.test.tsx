import { StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { CallBar } from "./call-bar";
import { CallPhaseSounds } from "./call-phase-sounds";
import { useLevelPulse } from "./use-level-pulse";
import "@/renderer/design/foundation/tokens/tokens.css";

/**
 * "ringing" is no phase of the state. It's short for a connected call whose `ringing` flag is set.
 */
type Phases = readonly (GroupCallState["phase"] | "ringing")[];

// Each row pairs the phases with what is heard. In the first, "connecting" starts a cue that goes
// on through "ringing"; "connected" stops it, which is noted as "silence", and then plays its own
// cue.
test.for<[Phases, string]>([
  [["connecting", "ringing", "connected"], "connecting, silence, connected"],
  [["connected", "reconnecting", "connected", "idle"], "hangUp"],
  [["ringing", "ended", "idle"], "connecting, silence, hangUp"],
  [["idle", "connecting", "failed", "connecting"], "connecting, silence, hangUp, connecting"],
])("a call that is %j sounds like %s", async ([phases, heard]) => {
  const [first, ...later] = phases.map((phase) =>
    phase === "ringing" ? ({ phase: "connected", ringing: true } as const) : { phase, ringing: false },
  );
  if (!first) return;
  const call = createObservableValue(first);
  const sounds: string[] = [];
  // Notes the cue, and notes "silence" when the returned function is called. A cue without
  // "silence" after it was left to play out.
  const play = (cue: string) => {
    sounds.push(cue);
    return () => void sounds.push("silence");
  };
  const { unmount } = await render(<CallPhaseSounds call={call} play={play} />);
  // The sounds are compared right after this loop without waiting, so each state has to be heard
  // as it's set.
  for (const state of later) call.set(state);
  expect(sounds.join(", ")).toBe(heard);

  // Whatever still rings ends with the screen, and a hang-up is heard to its end.
  const isRinging = heard.endsWith("connecting");
  await unmount();
  expect(sounds.join(", ")).toBe(isRinging ? `${heard}, silence` : heard);
});

test("a button grows with a voice, stands still in silence, and never moves under reduced motion", async () => {
  onTestFinished(() => forceReducedMotion(false));
  // Read through the closure on each frame, so a new value needs no new render.
  let level = 0.8;
  await render(<Pulse getLevel={() => level} />, { wrapper: StrictMode });
  const { style } = page.getByRole("button").element() as HTMLElement;
  // With a gain of 0.5, a level of 0.8 gives 1 + 0.5 × 0.8 = 1.4.
  await expect.poll(() => style.scale).toBe("1.4");
  // Below the noise floor of 0.05, so it counts as 0 and the button shrinks back to exactly 1.
  level = 0.02;
  await expect.poll(() => style.scale).toBe("1");
  level = 0.8;
  await expect.poll(() => style.scale).toBe("1.4");
  forceReducedMotion(true);
  // Under reduced motion the effect is cleaned up, which removes both properties instead of
  // setting them to a resting value.
  await expect.poll(() => [style.scale, style.willChange]).toEqual(["", ""]);
});

function Pulse({ getLevel }: Readonly<{ getLevel(): number }>) {
  return (
    <button ref={useLevelPulse(getLevel, 0.5)} type="button">
      Mute
    </button>
  );
}

test("the bar opens its call, and mutes only while it can", async () => {
  const calls = { onOpen: vi.fn(), onMute: vi.fn(), onEnd: vi.fn() };
  const bar = (compact: boolean) => (
    <CallBar
      {...calls}
      indicator={<svg aria-hidden="true" />}
      name="Lisbon weekend"
      status="Connecting…"
      muted
      canMute={false}
      endLabel="Leave call"
      compact={compact}
    />
  );
  const { rerender } = await render(bar(false));
  const unmute = page.getByRole("button", { name: "Unmute" });
  // Enter presses a focused button, so this would reach `onMute` if the bar let it. It's tried in
  // the wide bar and again in the compact one.
  unmute.element().focus();
  await userEvent.keyboard("{Enter}");
  await rerender(bar(true));
  unmute.element().focus();
  await userEvent.keyboard("{Enter}");
  // The name and the status together make the accessible name of the compact bar's opener.
  await page.getByRole("button", { name: "Lisbon weekend, Connecting…" }).click();
  await page.getByRole("button", { name: "Leave call" }).click();
  expect([calls.onMute, calls.onOpen, calls.onEnd].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 1]);
});
