import { spawn } from "node:child_process";
import { EventEmitter } from "node:events";
import type { App, RelaunchOptions } from "electron";
import { folderOf } from "./app-folders";
import { endBrowser } from "./browser";
import { hostEvent, isAllowed } from "./host-event";
import { keptRecord } from "./kept-record";
import { machineProgram } from "./machine-platform";
import { openWindows } from "./open-windows";
import { startReally } from "./programs/play-programs";
import { finishHandover, hasInstanceLock, releaseInstanceLock, takeInstanceLock } from "./single-instance";

export const appEvents = new EventEmitter().setMaxListeners(0);

let state: "starting" | "ready" | "quitting" | "ended" = "starting";
let nextRun: RelaunchOptions | undefined;
const handedOver = keptRecord("next-arguments");

const ready = new Promise<void>((resolve) => appEvents.once("ready", () => resolve()));

export const lifecycle = {
  isReady: () => state !== "starting",
  whenReady: () => ready,

  quit() {
    if (state === "quitting" || state === "ended" || !isAllowed(appEvents, "before-quit", {})) return;
    const isReady = state === "ready";
    state = "quitting";
    for (const window of openWindows()) {
      window.close();
      if (window.isDestroyed()) continue;
      // A window that stays open calls the quit off.
      state = isReady ? "ready" : "starting";
      return;
    }
    if (!isAllowed(appEvents, "will-quit", {})) {
      state = isReady ? "ready" : "starting";
      return;
    }
    void end(0);
  },
  exit(exitCode = 0) {
    if (state === "ended") return;
    state = "quitting";
    for (const window of openWindows()) window.destroy();
    void end(exitCode);
  },
  relaunch(options = {}) {
    nextRun = options;
  },

  requestSingleInstanceLock(additionalData = {}) {
    const start = { commandLine: process.argv, workingDirectory: process.cwd(), additionalData };
    return takeInstanceLock(
      folderOf("userData"),
      start,
      ({ commandLine, workingDirectory, additionalData }) => {
        appEvents.emit("second-instance", hostEvent({}), commandLine, workingDirectory, additionalData);
      },
    );
  },
  hasSingleInstanceLock: hasInstanceLock,
  releaseSingleInstanceLock: releaseInstanceLock,
} satisfies Partial<App>;

export function isEnding(): boolean {
  return state === "quitting" || state === "ended";
}

export function announceReady(): void {
  state = "ready";
  appEvents.emit("ready", hostEvent({}), {});
}

/** The last window's end is the client's, unless the host has other plans. */
export function noteWindowClosed(): void {
  if (openWindows().length > 0 || isEnding()) return;
  if (!appEvents.emit("window-all-closed")) lifecycle.quit();
}

async function end(exitCode: number): Promise<void> {
  // The host may have asked for another exit code when it heard that it quits.
  if (state === "ended") return;
  state = "ended";
  appEvents.emit("quit", hostEvent({}), exitCode);
  await Promise.all([endBrowser(), finishHandover()]);
  releaseInstanceLock();
  leave(exitCode);
}

/** As when the system or another program ends the client: nobody hears of it, and nothing more is written. */
export function endByForce(): never {
  return leave(1);
}

/** What an installer does that ends the new run too. */
export function dropNextRun(): void {
  nextRun = undefined;
}

/** What the last run wanted this one to start with, where somebody else has started it. */
export function takeHandedArguments(): void {
  const { added = [] } = handedOver.read();
  if (!Array.isArray(added) || added.length === 0) return;
  process.argv.push(...added);
  handedOver.set({ added: [] });
}

function leave(exitCode: number): never {
  if (!nextRun) process.exit(exitCode);
  const { execPath = machineProgram, args = process.argv.slice(1) } = nextRun;
  // Whoever started this run may want to start the next one, too.
  const relaunchCode = Number(process.env.VESK_RELAUNCH_CODE);
  if (relaunchCode) {
    handedOver.set({
      // An installer starts each version with this, also the second in a row.
      added: args.filter((argument) => argument === "--updated" || !process.argv.includes(argument)),
    });
    process.exit(relaunchCode);
  }
  const parameters = [...process.execArgv, ...args];
  startReally(() => spawn(execPath, parameters, { stdio: "inherit", detached: true })).unref();
  process.exit(exitCode);
}
