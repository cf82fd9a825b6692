import { EventEmitter } from "node:events";
import type { PowerMonitor } from "electron";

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
  sleep: () => void powerMonitor.emit("suspend"),
  wake: () => void powerMonitor.emit("resume"),
  setIdleSeconds(seconds: number): void {
    idleSeconds = seconds;
  },
};
