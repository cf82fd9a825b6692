import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { AWAY_SECONDS } from "@/packages/desktop-contract/window";
import { onAbort } from "@/renderer/platform/async/abort";
import { windowEvents } from "@/renderer/platform/page-events";
import { anyOf, createEmitter } from "@/renderer/platform/state/emitter";
import type { PersonActivity } from "./presence-store";

/** Only the main window is told how the person uses the computer. */
export function adaptPersonActivity(bridge: DesktopBridge, signal: AbortSignal): PersonActivity | undefined {
  const { getWindowActivity } = bridge;
  if (!getWindowActivity) return undefined;
  const returns = createEmitter();
  let isAsleep = false;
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

  return {
    subscribe: anyOf(returns, windowEvents("focus")).subscribe,
    async isActive() {
      const [{ focused, uncovered, idleSeconds }, isLocked] = await Promise.all([
        getWindowActivity(),
        bridge.isScreenLocked(),
      ]);
      return (focused || uncovered) && idleSeconds < AWAY_SECONDS && !isAsleep && !isLocked;
    },
  };
}
