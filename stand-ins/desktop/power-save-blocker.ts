/*
 * Keeps started blockers by ids counted up from 1, so the display stays awake until the last
 * "prevent-display-sleep" one is stopped.
 */
import type { PowerSaveBlocker } from "electron";

const started = new Map<number, Parameters<PowerSaveBlocker["start"]>[0]>();
let lastId = 0;

export const powerSaveBlocker = {
  start(type) {
    started.set(++lastId, type);
    return lastId;
  },
  stop: (id) => started.delete(id),
  isStarted: (id) => started.has(id),
} satisfies PowerSaveBlocker;

export function isDisplayKeptAwake(): boolean {
  return [...started.values()].includes("prevent-display-sleep");
}
