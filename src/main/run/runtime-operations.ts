/*
 * Answers what pages ask about the run they belong to: its facts, logs and process figures, lost
 * work, and the backend of the next launch. One call registers the handlers through a registrar
 * made from the page access. The developer's server is read from its file on each request, so a
 * new choice shows at once as the next one while the active one stays. Host log entries go the
 * other way, pushed to a page once it says that it is ready.
 */
import { app, type BrowserWindow, powerMonitor } from "electron";
import { firebaseProjectFor } from "@/packages/app-config/firebase-project";
import type { WindowKind } from "@/packages/desktop-contract/operation";
import { type ProcessMetrics, processMetricsSchema } from "@/packages/desktop-contract/runtime";
import { CONTRACT_VERSION, runtimeInfoSchema } from "@/packages/desktop-contract/shared-records";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess, PageRequest } from "@/src/main/bridge/page-access";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { UnsavedWork } from "@/src/main/lifecycle/unsaved-work";
import { forcedDirection } from "@/src/main/localization/copy";
import { systemLocale } from "@/src/main/localization/system-locale";
import type { LogFile, LogOrigin } from "@/src/main/logs/log-file";
import type { LogRelay } from "@/src/main/logs/log-relay";
import type { Updates } from "@/src/main/updates/updates";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { DesktopConfig } from "./desktop-config";
import { readDeveloperServer, writeDeveloperServer } from "./developer-server";
import type { LaunchTimes } from "./launch-times";

type Needs = Readonly<{
  config: DesktopConfig;
  /** The backend of this launch. */
  apiBaseUrl: string;
  /** The same, where a developer chose it in place of the build's. */
  developerServer: string | undefined;
  developerServerFile: string;
  deviceId: Promise<string>;
  logFile: Pick<LogFile, "append" | "read">;
  logRelay: Pick<LogRelay, "attach" | "detach">;
  launchTimes: Pick<LaunchTimes, "take">;
  /** Knows whether this version starts for the first time, without which a launch isn't reported. */
  arrival?: Readonly<{ firstStartOfVersion: boolean }>;
  updates?: Pick<Updates, "postpone"> | undefined;
  mainWindow: Pick<MainWindow, "window" | "onPageEnded">;
  quit: Pick<Quit, "restart">;
  unsavedWork: Pick<UnsavedWork, "hasLost" | "forgetLost">;
}>;

/**
 * The type asks for an entry per page kind, so a new kind doesn't compile until it has an origin
 * here.
 */
const LOG_ORIGINS: Readonly<Record<WindowKind, LogOrigin>> = {
  main: "window",
  capture: "capture",
  popout: "widget",
};

const LOCK_IDLE_SECONDS = 60;

/** Tells pages about this run, takes their log entries, and starts the client again. */
export function registerRuntimeOperations(access: PageAccess, needs: Needs): void {
  const { config, apiBaseUrl, developerServer, developerServerFile, logFile, logRelay, arrival } = needs;
  const handle = createOperationRegistrar(access);

  // A request whose page has no known kind ends here with an error, before anything is told or
  // logged for it.
  const windowKindOf = (request: PageRequest) => {
    const windowKind = access.windowKind(request);
    if (!windowKind) throw new Error("Unauthorized desktop request");
    return windowKind;
  };

  handle("getRuntimeInfo", async (request) => {
    const windowKind = windowKindOf(request);
    // parse throws on a record that doesn't fit the contract, so the request fails and no
    // half-right answer goes out.
    return runtimeInfoSchema.parse({
      contractVersion: CONTRACT_VERSION,
      platform: process.platform,
      windowKind,
      // The page compares these with its own build's, so a developer's backend stays out of them.
      apiBaseUrl: config.apiBaseUrl,
      firebaseProjectId: firebaseProjectFor(config.firebase, config.apiBaseUrl).projectId,
      developerServer,
      deviceId: await needs.deviceId,
      appVersion: app.getVersion(),
      region: app.getLocaleCountryCode(),
      locale: systemLocale(app.getSystemLocale()),
      direction: forcedDirection,
    });
  });
  // The seconds only part active from idle, and neither counts here. An unknown state answers
  // false as well.
  handle("isScreenLocked", () => powerMonitor.getSystemIdleState(LOCK_IDLE_SECONDS) === "locked");
  handle("readDiagnosticLogs", () => logFile.read());
  // The origin comes from what the host knows of the page, not from the entry that the page wrote.
  handle("writeLog", (entry, request) => logFile.append(entry, LOG_ORIGINS[windowKindOf(request)]));
  handle("mainLogReady", ({ sender: page }) => {
    // The page is asked again for each entry, since it may end between two of them. False tells
    // the relay that this one wasn't sent.
    logRelay.attach((entry) => {
      if (page.isDestroyed() || page.isCrashed()) return false;
      sendEvent(page, "onMainLog", entry);
      return true;
    });
  });
  // Handed over without its object, as are hasLost and forgetLost below, so none of them may rely
  // on `this`.
  needs.mainWindow.onPageEnded(logRelay.detach);
  handle("getProcessMetrics", () => readProcessMetrics(needs.mainWindow.window()));
  // Decided once, at registration: without arrival the operation gets no handler.
  if (arrival) handle("takeLaunchTimes", () => needs.launchTimes.take(arrival.firstStartOfVersion));

  handle("hasLostWork", needs.unsavedWork.hasLost);
  handle("forgetLostWork", needs.unsavedWork.forgetLost);

  // With the build's server active and staging just chosen, build and active name the first and
  // next the second. Without a choice, next is null.
  handle("getDeveloperServer", () => ({
    build: config.apiBaseUrl,
    active: apiBaseUrl,
    next: readDeveloperServer(developerServerFile) ?? null,
  }));
  handle("setDeveloperServer", (url) => writeDeveloperServer(developerServerFile, url, config.apiBaseUrl));
  handle("relaunch", () => {
    needs.updates?.postpone();
    needs.quit.restart();
  });
}

/**
 * Without a main window, mainProcess is undefined and equals no pid, so each row keeps its own
 * name. If that window's page runs as process 4120, the row of 4120 is called "application
 * window". Other rows fall back to the service name when they have no name.
 */
function readProcessMetrics(mainWindow: BrowserWindow | undefined): ProcessMetrics {
  const mainProcess = mainWindow?.webContents.getOSProcessId();
  const rows = app.getAppMetrics().map(({ type, name, serviceName, pid, cpu, memory }) => ({
    type,
    name: pid === mainProcess ? "application window" : (name ?? serviceName),
    pid,
    cpuSeconds: cpu.cumulativeCPUUsage,
    memoryKB: memory.workingSetSize,
    peakMemoryKB: memory.peakWorkingSetSize,
  }));
  return processMetricsSchema.parse(rows);
}
