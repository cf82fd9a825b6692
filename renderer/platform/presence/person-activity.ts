/*
 * Turns what the desktop host reports about window, screen and sleep into one question, whether
 * the person is here, and one signal, that they are back. The host's events feed the signal, while
 * the question asks the host anew when it is put. Sleep is the exception: it is remembered from
 * its events. The subscriptions are tied to the abort signal.
 */
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { AWAY_SECONDS } from "@/packages/desktop-contract/window";
import { onAbort } from "@/renderer/platform/async/abort";
import { isWindowWatched, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import { createEmitter } from "@/renderer/platform/state/emitter";
import type { PersonActivity } from "./presence-store";

/** Only the main window is told how the person uses the computer. */
export function adaptPersonActivity(bridge: DesktopBridge, signal: AbortSignal): PersonActivity | undefined {
  const { getWindowActivity } = bridge;
  if (!getWindowActivity) return undefined;
  const returns = createEmitter();
  let isAsleep = false;
  let wasWatched = isWindowWatched();
  onAbort(
    signal,
    bridge.onScreenLockChanged((isLocked) => isLocked || returns.emit()),
  );
  onAbort(
    signal,
    bridge.onSleepChanged((sleeps) => {
      isAsleep = sleeps;
      if (!sleeps) returns.emit();
    }),
  );
  onAbort(
    signal,
    subscribeWindowFocus(() => {
      // A focus event need not change whether the window is watched. Comparing with the last known
      // state keeps a repeated event from passing for a return.
      if (wasWatched === isWindowWatched()) return;
      wasWatched = !wasWatched;
      if (wasWatched) returns.emit();
    }),
  );

  return {
    subscribe: returns.subscribe,
    async isActive() {
      // `isAsleep` is read after both answers are in, so a sleep that begins meanwhile still
      // counts.
      const [{ focused, uncovered, idleSeconds, inCall }, isLocked] = await Promise.all([
        getWindowActivity(),
        bridge.isScreenLocked(),
      ]);
      const isAtWindow = (focused || uncovered) && idleSeconds < AWAY_SECONDS;
      // Whoever talks or listens touches nothing, and often has another window in front.
      return (isAtWindow || inCall) && !isAsleep && !isLocked;
    },
  };
}
