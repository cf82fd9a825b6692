import type { BrowserWindow } from "electron";
import type { LaunchTimes as ReportedTimes } from "@/packages/desktop-contract/runtime";
import { createLogger } from "@/packages/log/logger";

export type LaunchTimes = Readonly<{
  /** Logs that a phase of the start is over. */
  checkpoint(phase: string): void;
  /** The runtime is ready. */
  ready(): void;
  opened(window: Pick<BrowserWindow, "once">, hidden: boolean): void;
  /** The main window's page loads, the first time or again. */
  pageStarted(): void;
  /** Gives the times of a launch to the page that it led to, once. */
  take(firstStartOfVersion: boolean): ReportedTimes | null;
}>;

const log = createLogger("performance");

/** Measures how long the client takes to start. Times are in milliseconds since 1970, as pages count them too. */
export function createLaunchTimes(processStart: number, now = readClock): LaunchTimes {
  let lastCheckpoint = processStart;
  let appReady: number | undefined;
  let windowShown: number | undefined;
  let startedHidden: boolean | undefined;
  let startedPages = 0;
  let isTaken = false;

  const checkpoint = (phase: string) => {
    const time = now();
    log.info("Startup phase", {
      metadata: {
        phase,
        elapsed_ms: Math.round(time - processStart),
        phase_ms: Math.round(time - lastCheckpoint),
      },
    });
    lastCheckpoint = time;
  };
  checkpoint("main-entry");

  return {
    checkpoint,
    ready() {
      checkpoint("runtime-ready");
      appReady ??= lastCheckpoint;
    },
    opened(window, hidden) {
      if (startedHidden !== undefined) return;
      startedHidden = hidden;
      checkpoint("window-created");
      if (hidden) return;
      window.once("ready-to-show", () => {
        windowShown = now();
      });
    },
    pageStarted() {
      startedPages++;
    },
    take(firstStartOfVersion) {
      // A page that was reloaded, or whose window was opened again, says nothing of the launch.
      if (isTaken || appReady === undefined || startedPages > 1) return null;
      isTaken = true;
      return {
        processStart,
        appReady,
        ...(windowShown !== undefined && { windowShown }),
        startedHidden: startedHidden ?? false,
        firstStartOfVersion,
      };
    },
  };
}

/** Finer than the system's clock, which may also jump. */
function readClock(): number {
  return performance.timeOrigin + performance.now();
}
