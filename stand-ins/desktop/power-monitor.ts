import { EventEmitter } from "node:events";
import type { PowerMonitor } from "electron";
import { openPages } from "./open-pages";

let idleSeconds = 0;
let isLocked = false;

export const powerMonitor = Object.assign(new EventEmitter(), {
  getSystemIdleTime: () => idleSeconds,
  getSystemIdleState(idleThreshold: number) {
    if (isLocked) return "locked";
    return idleSeconds >= idleThreshold ? "idle" : "active";
  },
  isOnBatteryPower: () => false,
  onBatteryPower: false,
} satisfies Partial<PowerMonitor>);

/** What the person and the computer do, as the system notices it. */
export const presence = {
  lockScreen(): void {
    isLocked = true;
    powerMonitor.emit("lock-screen");
  },
  unlockScreen(): void {
    isLocked = false;
    idleSeconds = 0;
    powerMonitor.emit("unlock-screen");
  },
  /** A Mac's pages don't count its length: their `performance.now()` is behind by it from then on. */
  async sleep(lengthMs = 0): Promise<void> {
    powerMonitor.emit("suspend");
    if (lengthMs === 0) return;
    const standStill = `{
      const now = performance.now.bind(performance);
      performance.now = () => now() - ${lengthMs};
    }`;
    const loaded = [...openPages.values()].filter((page) => page.getURL() !== "");
    await Promise.all(loaded.map(({ mainFrame }) => mainFrame.executeJavaScript(standStill)));
  },
  wake: () => void powerMonitor.emit("resume"),
  setIdleSeconds(seconds: number): void {
    idleSeconds = seconds;
  },
};
