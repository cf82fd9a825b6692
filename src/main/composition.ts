import { join } from "node:path";
import { app, globalShortcut, nativeTheme, powerMonitor, screen } from "electron";
import { APP_PAGES_URL } from "@/packages/app-config/service-addresses";
import { capabilityArguments } from "@/packages/desktop-contract/page-arguments";
import { createLogger } from "@/packages/log/logger";
import { createAppearance } from "./appearance";
import { applyDisplayName, readDisplayName } from "./application-name";
import { grantedCapabilities } from "./capabilities";
import { readDesktopConfig } from "./desktop-config";
import { developerServerSources, readDeveloperServer, switchedBackend } from "./developer-server";
import { readDeviceId } from "./device-id";
import { createMainWindow } from "./main-window";
import { openInSystem } from "./open-in-system";
import { createPageAccess, type PageAccess } from "./page-access";
import { wasEndedByMain } from "./page-supervision";
import { logProcessEnds } from "./process-ends";
import type { ProcessParts } from "./process-setup";
import { handleQuit } from "./quit";
import { readRendererAddress } from "./renderer-address";
import { startRunRecord } from "./run-record";
import { registerRuntimeOperations } from "./runtime-operations";
import { secureDefaultSession } from "./web-session";
import { createWindowBounds } from "./window-bounds";
import { registerWindowOperations } from "./window-operations";
import { createWindows } from "./windows";

const log = createLogger("main");

/**
 * Creates every service of the host, in the order in which they need each other, and opens the first window once
 * the desktop runtime is ready. Services made early get accessors of those made later; nothing calls them before
 * the runtime is ready.
 */
export async function composeHost({ logFile, logRelay, launchTimes }: ProcessParts): Promise<void> {
  const userData = app.getPath("userData");
  const displayName = readDisplayName();
  const config = readDesktopConfig();

  const run = startRunRecord({
    directory: userData,
    crashDumps: app.getPath("crashDumps"),
    version: app.getVersion(),
  });
  void run.previousCrash.then((crash) => {
    if (crash) log.error("The previous run crashed", { metadata: crash });
  });

  const rendererAddress = app.isPackaged ? undefined : readRendererAddress(process.env.DUVO_RENDERER_URL);
  const entry = rendererAddress ?? APP_PAGES_URL;
  const isDevelopment = rendererAddress !== undefined;

  const developerServerFile = join(userData, "developer-server.json");
  const developerServer = readDeveloperServer(developerServerFile);
  const apiBaseUrl = developerServer ?? config.apiBaseUrl;

  // A client that has no tray icon would be out of reach without its window; a Mac keeps it in the Dock.
  const keepsRunning = () => process.platform === "darwin";

  const { pageSettings } = createWindows({ bridgeScript: join(import.meta.dirname, "bridge.cjs") });
  const bounds = createWindowBounds({ file: join(userData, "window.json"), screen });
  const capabilities = grantedCapabilities({ isDevelopment });
  const access = createPageAccess({ entry, mainWindow: () => mainWindow.window(), capabilities });

  /** The main page is gone, whether another follows or not. */
  const rendererEnded = () => {
    logRelay.detach();
    mainWindow.window()?.setTitle(displayName);
  };

  const mainWindow = createMainWindow({
    entry,
    displayName,
    pageSettings,
    capabilityArguments: capabilityArguments(capabilities),
    bounds,
    launchTimes,
    keepsRunning,
    isQuitting: () => quit.isQuitting(),
    openWebLink: openInSystem,
    onPageEnded(_page, navigated) {
      if (navigated) launchTimes.pageStarted();
      rendererEnded();
    },
    onClosed: rendererEnded,
  });

  switchedBackend(join(userData, "last-backend"), apiBaseUrl, config.apiBaseUrl);

  logProcessEnds({
    app,
    run,
    pageOf: (page) => (page === mainWindow.window()?.webContents ? "window" : "app view"),
    wasEndedByMain,
  });
  // A second start hands its command line over and ends.
  app.on("second-instance", () => mainWindow.showWindow(true));

  const quit = handleQuit({
    app,
    windows: [bounds],
    keepsRunning,
    onWillQuit() {
      globalShortcut.unregisterAll();
      run.quit();
    },
  });
  const deviceId = readDeviceId(join(userData, "device.json"));

  await app.whenReady();

  launchTimes.ready();
  const readyUserData = applyDisplayName(displayName);
  app.setAboutPanelOptions({ applicationName: displayName });
  const appearance = createAppearance({ file: join(readyUserData, "appearance.json"), nativeTheme });
  mainWindow.followAppearance();
  secureDefaultSession({
    entry,
    pages: join(import.meta.dirname, "../pages"),
    extraSources: developerServer ? developerServerSources(developerServer) : [],
    apiBaseUrl,
    mainWindow: mainWindow.window,
    hasMicrophone: process.platform !== "linux",
  });

  followPower(access.sendToSessionPages);
  registerRuntimeOperations(access, {
    config,
    apiBaseUrl,
    developerServer,
    developerServerFile,
    deviceId,
    logFile,
    logRelay,
    launchTimes,
    mainWindow: mainWindow.window,
  });
  registerWindowOperations(access, { mainWindow, appearance });

  mainWindow.create();
}

function followPower(send: PageAccess["sendToSessionPages"]): void {
  powerMonitor.on("suspend", () => send("onSleepChanged", true));
  powerMonitor.on("resume", () => send("onSleepChanged", false));
  powerMonitor.on("lock-screen", () => send("onScreenLockChanged", true));
  powerMonitor.on("unlock-screen", () => send("onScreenLockChanged", false));
}
