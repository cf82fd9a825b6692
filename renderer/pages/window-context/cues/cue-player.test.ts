/*
 * Sends cues through a player built on fake calls, one listed thread and observable settings, and
 * reads what reached the mocked playSoundCue. A table varies the conditions for a call cue, an
 * action and an alert, and a timeline then pins the spacing. The clock is faked because the player
 * takes the spacing from performance.now() and the end of a pause from the date.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import {
  DEFAULT_NOTIFICATION_SETTINGS,
  type NotificationSettings,
} from "@/renderer/platform/settings/desktop-settings";
import { playSoundCue } from "@/renderer/platform/sounds/play-sound-cue";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { type CuePlayer, createCuePlayer } from "./cue-player";

vi.mock("@/renderer/platform/sounds/play-sound-cue", () => ({ playSoundCue: vi.fn(() => vi.fn()) }));

const NOW = 1_800_000_000_000;
beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => {
  vi.useRealTimers();
  // Otherwise heard() would still hold the cues of the case before.
  vi.clearAllMocks();
});

type Conditions = Partial<
  Record<"callSounds" | "messageSounds" | "isForeground" | "isMuted" | "isInCall", boolean> & {
    notifications: Partial<NotificationSettings>;
  }
>;

function playerUnder({
  callSounds = true,
  messageSounds = true,
  isForeground = true,
  isMuted = false,
  isInCall = false,
  notifications,
}: Conditions) {
  const { call, calls, groupCalls } = createFakeSessionCalls();
  // The call is in another thread than the cues, which are for ada: a call anywhere silences
  // message cues.
  if (isInCall) call.set({ phase: "connected", threadId: "bo" });
  return createCuePlayer(
    { calls, groupCalls, chat: { threads: sampleStore(sampleList([sampleThread("ada", { isMuted })])) } },
    { callSounds: createObservableValue(callSounds), messageSounds: createObservableValue(messageSounds) },
    notifications && createObservableValue({ ...DEFAULT_NOTIFICATION_SETTINGS, ...notifications }),
    () => isForeground,
  );
}

const heard = () => vi.mocked(playSoundCue).mock.calls.flat().join(" ");

test.each<[Conditions, string]>([
  [{}, "joined sent received"],
  [{ callSounds: false }, "sent received"],
  [{ messageSounds: false }, "joined"],
  [{ isForeground: false }, "joined"],
  [{ isInCall: true }, "joined"],
  [{ isMuted: true }, "joined sent"],
  [{ notifications: { enabled: false } }, "joined sent"],
  [{ notifications: { pausedUntil: NOW + 60_000 } }, "joined sent"],
  [{ notifications: { pausedUntil: NOW } }, "joined sent received"],
])("under %j the person hears: %s", (conditions, expected) => {
  const play = playerUnder(conditions);
  for (const cue of ["joined", "sent", "received"] as const) {
    play(cue, "ada");
    // More than the 400 ms of spacing, so that the conditions alone decide what is silent.
    vi.advanceTimersByTime(1000);
  }
  expect(heard()).toBe(expected);
});

test("message cues keep 400 ms from the last that was heard, in any thread, but a failure always sounds", () => {
  const play = playerUnder({ isMuted: true });
  const steps: [number, ...Parameters<CuePlayer>][] = [
    [0, "done", "ada"],
    [0, "joined"],
    [0, "received", "bo"],
    [399, "message"],
    [1, "sent", "cy"],
    [100, "failed", "ada"],
    [399, "done", "bo"],
  ];
  // The muted done and the call cue start no spacing, so received sounds at 0 ms. The message at
  // 399 is too early and sent at 400 is in time. The failure at 500 sounds regardless and starts
  // the spacing again, so done at 899 is too early.
  for (const [ms, cue, threadId] of steps) {
    vi.advanceTimersByTime(ms);
    play(cue, threadId);
  }
  expect(heard()).toBe("joined received sent failed");
});
