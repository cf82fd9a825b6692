import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import {
  app,
  autoUpdater,
  BrowserWindow,
  globalShortcut,
  Notification,
  nativeTheme,
  powerMonitor,
  screen,
  shell,
} from "electron";
import { APP_PAGES_URL } from "@/packages/app-config/service-addresses";
import { ownLink } from "@/packages/desktop-contract/own-link";
import { capabilityArguments } from "@/packages/desktop-contract/page-arguments";
import { createLogger } from "@/packages/log/logger";
import { createAccountGate } from "./account/account-gate";
import { registerAccountOperations } from "./account/account-operations";
import { createAccountScope } from "./account/account-scope";
import { createBackendAuth } from "./account/backend-auth";
import { registerAppOperations } from "./apps/app-operations";
import { createAppViews } from "./apps/app-views";
import { registerAppWindowOperations } from "./apps/windows/app-window-operations";
import { createAppWindows } from "./apps/windows/app-windows";
import { createBackground, systemLoginItems } from "./background/background";
import { registerBackgroundOperations } from "./background/background-operations";
import { createTrayIcon } from "./background/tray-icon";
import { type Capabilities, createCapabilities, grantedCapabilities } from "./bridge/capabilities";
import { createOperationRegistrar } from "./bridge/operation-registrar";
import { createPageAccess, type PageAccess } from "./bridge/page-access";
import { sendEvent } from "./bridge/send-event";
import { createCapture } from "./capture/capture";
import { registerCaptureOperations } from "./capture/capture-operations";
import { createCaptureShortcut } from "./capture/capture-shortcut";
import { offerCaptureKeys } from "./capture/offer-capture-keys";
import { registerAppIconOperations } from "./icons/app-icon-operations";
import { createDockIcon } from "./icons/dock-icon";
import { createWindowStatus } from "./icons/window-status";
import { routeLinks } from "./links/route-links";
import { handleMcp } from "./mcp/mcp-operations";
import { registerCallOperations } from "./media/call-operations";
import { createApplicationMenu } from "./menu/application-menu";
import { captureItem } from "./menu/capture-item";
import { createMenuCommands } from "./menu/menu-commands";
import { registerMenuOperations } from "./menu/menu-operations";
import { registerNativeOperations } from "./native/native-operations";
import { createNotificationService, type NotificationService } from "./notifications/notification-service";
import { handleToastActivation } from "./notifications/toast-activation";
import { openInSystem } from "./pages/open-in-system";
import { wasEndedByMain } from "./pages/page-supervision";
import { savePageWork } from "./pages/page-work";
import { isTrustedUrl } from "./pages/trusted-addresses";
import { secureDefaultSession } from "./pages/web-session";
import { createInbox } from "./requests/inbox";
import { registerIntentOperations } from "./requests/intent-operations";
import { createIntentRelay } from "./requests/intent-relay";
import { createRequests } from "./requests/requests";
import { applyDisplayName, isCheckoutPackage, readDisplayName } from "./run/application-name";
import { readDesktopConfig } from "./run/desktop-config";
import { developerServerSources, readDeveloperServer, switchedBackend } from "./run/developer-server";
import { readDeviceId } from "./run/device-id";
import { logProcessEnds } from "./run/process-ends";
import type { ProcessParts } from "./run/process-setup";
import { handleQuit } from "./run/quit";
import { readRendererAddress } from "./run/renderer-address";
import { resourceFolder } from "./run/resource-folder";
import { startRunRecord } from "./run/run-record";
import { registerRuntimeOperations } from "./run/runtime-operations";
import { registerMacOperations } from "./sources/mac-operations";
import { registerDesktopSourceOperations } from "./sources/source-operations";
import { createArrival } from "./updates/arrival";
import { INSTALL_MARKER } from "./updates/installer";
import { takeUpdateRestart } from "./updates/restart-marker";
import { startUpdates } from "./updates/start-updates";
import { updateItem } from "./updates/update-item";
import { registerUpdateOperations } from "./updates/update-operations";
import { startWalletAuthentication } from "./wallet/start-wallet-authentication";
import { createAppearance } from "./windows/appearance";
import { createCallWindow } from "./windows/call-window";
import { createMainWindow } from "./windows/main-window";
import { createWindows } from "./windows/page-settings";
import { createWindowBounds } from "./windows/window-bounds";
import { registerWindowOperations } from "./windows/window-operations";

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

  const capabilities = createCapabilities({
    authSnapshot: () => auth.getSnapshot(),
    deletesForgotten: config.environment === "production" && !developerServer,
    window: () => mainWindow.window(),
    showApplication: () => mainWindow.showApplication(),
  });
  launchTimes.checkpoint("native-loaded");
  const { native, glass, windowCoverage, directory, focus, jumpList, passkeys, activity, mcp } = capabilities;
  const { files, messages, contacts, displaySharing } = capabilities;
  const accountGate = createAccountGate(apiBaseUrl);
  const menuCommands = createMenuCommands();
  const intents = createIntentRelay();
  const { notifications, notificationAccess, windowsNotifications, push } = createNotificationService({
    native,
    apiBaseUrl,
    account: () => accountGate,
    intents,
    showWindow: (focus) => mainWindow.showWindow(focus),
    onReply: (threadId, text) => requests.reply(threadId, text),
  });
  const requests = createRequests({
    inbox: native && createInbox(join(native.appGroup.path, "Requests")),
    intents,
    signedIn: accountGate,
    notifications,
    showWindow: (focus) => mainWindow.showWindow(focus),
  });

  const { platform } = process;
  const background =
    app.isPackaged && (platform === "darwin" || platform === "win32")
      ? createBackground({
          file: join(userData, "background.json"),
          platform,
          loginItems: systemLoginItems(app, platform),
        })
      : undefined;
  // A client that has no tray icon would be out of reach without its window; a Mac keeps it in the Dock.
  const keepsRunning = () => platform === "darwin" || background?.trayIcon() === true;

  const { pageSettings } = createWindows({ bridgeScript: join(import.meta.dirname, "bridge.cjs") });
  const capture = createCapture({ entry, pageSettings, quitPhase: () => quit.phase() });
  const appViews = createAppViews({
    isDevelopment,
    eraseMark: join(userData, "erase-apps-storage"),
    onState: (owner, change) => sendEvent(owner, "onAppViewState", change),
    onEmailReview: (owner, review) => sendEvent(owner, "onAppViewEmailReview", review),
  });
  const appWindows = createAppWindows({
    entry,
    file: join(userData, "app-windows.json"),
    displayName,
    pageSettings,
    onClosed: appViews.closeOwnedBy,
  });
  const bounds = createWindowBounds({ file: join(userData, "window.json"), screen });
  const callWindow = createCallWindow({
    file: join(userData, "call-window.json"),
    floating: capabilities.floatingWindow,
  });
  const granted = grantedCapabilities(capabilities, {
    isDevelopment,
    platform,
    hasNotifications: notifications !== undefined,
    hasBackground: background !== undefined,
  });
  const access = createPageAccess({
    entry,
    mainWindow: () => mainWindow.window(),
    capture,
    appWindows,
    capabilities: granted,
  });

  const trayPictures = resourceFolder("tray");
  const windowStatus = createWindowStatus({
    window: () => mainWindow.window(),
    pictures: trayPictures,
    inputMute: capabilities.inputMute,
  });

  /** The main page is gone, whether another follows or not. */
  const rendererEnded = () => {
    requests.detach();
    windowStatus.pageEnded();
    logRelay.detach();
    menuCommands.detach();
    messages?.cancel();
    displaySharing?.clear();
    menu.build();
    mainWindow.window()?.setTitle(displayName);
  };

  const mainWindow = createMainWindow({
    entry,
    displayName,
    pageSettings,
    capabilityArguments: capabilityArguments(granted),
    glass,
    bounds,
    launchTimes,
    menuCommands,
    callWindow,
    keepsRunning,
    quitPhase: () => quit.phase(),
    saveWork: () => saveWork(),
    openWebLink: (url) => (ownLink(url) ? links.openWebLink(url) : openInSystem(url)),
    showUnread: windowStatus.showUnread,
    onPageEnded(page, navigated) {
      lockWallet();
      appViews.closeOwnedBy(page);
      if (navigated) launchTimes.pageStarted();
      rendererEnded();
    },
    onReadyToShow: appViews.prewarm,
    onClosed(page) {
      walletAuthentication.cancel();
      appViews.closeOwnedBy(page);
      rendererEnded();
      menuCommands.drop();
      // Hidden, it would keep a client alive that nobody can see.
      if (platform !== "darwin") capture.close();
    },
  });
  const openCapture = () => {
    if (auth.getSnapshot().kind === "authenticated") capture.toggle();
    else mainWindow.showApplication();
  };
  const captureMenuItem = () => captureItem(captureShortcut, openCapture);

  const switched = switchedBackend(join(userData, "last-backend"), apiBaseUrl, config.apiBaseUrl);
  const accountScope = createAccountScope({
    switched,
    isReady: () => app.isReady(),
    requests,
    appWindows,
    appViews,
    directory,
    notifications,
    push,
    setBadge: windowStatus.setBadge,
    jumpList,
    menuCommands,
    clearHistory: () => mainWindow.window()?.webContents.navigationHistory.clear(),
    capture,
    callWindow,
    mcp,
    files,
  });
  const auth = createBackendAuth({
    projects: config.firebase,
    apiBaseUrl,
    onChange(snapshot) {
      // The scope forgets while the gate still names the account that ended. What reads the gate comes after both.
      accountScope.follow(snapshot);
      if (snapshot.kind !== "authenticated") displaySharing?.clear();
      walletAuthentication.follow();
      messages?.follow();
      accountGate.follow(snapshot);
      windowsNotifications?.follow();
      requests.take();
      links.followAuth(snapshot);
      access.sendToSessionPages("onAuthChanged", snapshot);
    },
  });

  const { walletAuthentication, lockWallet, lockWalletIfInactive } = startWalletAuthentication({
    passkeys,
    activity,
    getSnapshot: auth.getSnapshot,
    mainWindow: mainWindow.window,
  });

  const menu = createApplicationMenu({
    displayName,
    menuCommands,
    auth,
    mainWindow,
    capture,
    logFile,
    captureItem: captureMenuItem,
    updateItem: () =>
      updates && updateItem({ displayName, updates, restartToUpdate, mainWindow: mainWindow.window }),
    isDevelopment,
  });

  logProcessEnds({
    app,
    run,
    pageOf(page) {
      if (page === mainWindow.window()?.webContents) return "window";
      if (callWindow.owns(page)) return "call window";
      if (capture.owns(page)) return "capture";
      return appWindows.owns(page) ? "widget" : "app view";
    },
    wasEndedByMain,
  });
  const links = routeLinks({
    app,
    isRelease: app.isPackaged && !isCheckoutPackage(),
    commandLine: process.argv,
    window: mainWindow.window,
    showWindow: mainWindow.showWindow,
    authSnapshot: auth.getSnapshot,
    intents,
    menuCommands,
    openCapture,
    takeRequests: requests.take,
    openExternal: shell.openExternal,
  });

  // An app's widget is drawn in a window too, but has nothing of the client's to save.
  const saveWork = () =>
    savePageWork(
      BrowserWindow.getAllWindows().filter(({ webContents }) => isTrustedUrl(webContents.getURL(), entry)),
    );
  const settleLists = () => settleSystemLists({ directory, windowsNotifications });
  const quit = handleQuit({
    app,
    updater: autoUpdater,
    saves: [bounds.saveForQuit, appWindows.saveForQuit, callWindow.saveForQuit, saveWork],
    settleSystemLists: settleLists,
    keepsRunning,
    onSessionEnd: () => updates?.postpone(),
    onWillQuit() {
      directory?.dispose();
      focus?.dispose();
      // Before that the runtime refuses, and there are none.
      if (app.isReady()) globalShortcut.unregisterAll();
      run.quit();
    },
  });
  const deviceId = readDeviceId(join(userData, "device.json"));

  await app.whenReady();

  launchTimes.ready();
  // Before anything is posted or taken back: without an answer, the system's list is left alone.
  await notificationAccess?.access(false).catch((error: unknown) => {
    log.error("Could not read notification permission", { error });
  });
  if (switched) accountScope.forget();
  const readyUserData = applyDisplayName(displayName);
  app.setAboutPanelOptions({ applicationName: displayName });
  const arrival = createArrival({
    installMarker: join(readyUserData, INSTALL_MARKER),
    versionFile: join(readyUserData, "told-version"),
    version: app.getVersion(),
  });
  const restartMarker = join(readyUserData, "update-restart.json");
  const updateRestart = takeUpdateRestart(restartMarker, app.getVersion(), Date.now());
  const appearance = createAppearance({ file: join(readyUserData, "appearance.json"), nativeTheme });
  const appIcon = createDockIcon();
  const captureShortcut = createCaptureShortcut({
    file: join(readyUserData, "capture-shortcut.json"),
    platform,
    registry: globalShortcut,
    async onPress() {
      const chord = captureShortcut.get();
      if (chord === null || !(await offerCaptureKeys(mainWindow.window(), chord))) openCapture();
    },
    onChange() {
      menu.build();
      trayIcon.refresh();
    },
  });
  const trayIcon = createTrayIcon({
    pictures: trayPictures,
    displayName,
    showApplication: mainWindow.showApplication,
    captureItem: captureMenuItem,
  });
  mainWindow.followAppearance();
  const { updates, updateRequirement, restartToUpdate } = startUpdates({
    apiBaseUrl,
    token: config.updateToken,
    restartMarker,
    mainWindow: mainWindow.window,
    capture,
    inCall: windowStatus.inCall,
    async finishWork() {
      await settleLists();
      await saveWork();
    },
    sendToSessionPages: access.sendToSessionPages,
    onMenuChange: menu.build,
  });
  menu.build();
  jumpList?.clear();
  secureDefaultSession({
    entry,
    pages: join(import.meta.dirname, "../pages"),
    extraSources: developerServer ? developerServerSources(developerServer) : [],
    apiBaseUrl,
    mainWindow: mainWindow.window,
    hasMicrophone: granted.has("microphone"),
    displaySharing,
    messagesMedia: messages?.media,
  });

  followPower(lockWallet, access.sendToSessionPages);
  registerRuntimeOperations(access, {
    config,
    apiBaseUrl,
    developerServer,
    developerServerFile,
    deviceId,
    logFile,
    logRelay,
    launchTimes,
    arrival,
    updates,
    mainWindow: mainWindow.window,
  });
  registerWindowOperations(access, { mainWindow, windowCoverage, appearance });
  if (background) registerBackgroundOperations(access, { background, trayIcon });
  if (appIcon) registerAppIconOperations(access, appIcon);
  registerMenuOperations(access, { menuCommands, displayName, buildMenu: menu.build });
  registerCallOperations(access, {
    entry,
    mainWindow: mainWindow.window,
    displaySharing,
    openGuidedPane: capabilities.openGuidedPane,
    setDisplayAwake: windowStatus.setDisplayAwake,
    showCallControls: windowStatus.showCallControls,
    callWindow,
  });
  registerAccountOperations(access, {
    auth,
    walletAuthentication,
    lockWalletIfInactive,
    apiBaseUrl,
  });
  registerUpdateOperations(access, { updates, updateRequirement, restartToUpdate, arrival });
  registerNativeOperations(access, {
    account: accountGate,
    ...{ directory, focus, jumpList, notificationAccess, notifications, push, switched },
    setBadge: windowStatus.setBadge,
    mainWindow: mainWindow.window,
  });
  registerIntentOperations(access, { intents, requests });
  registerDesktopSourceOperations(access, capabilities);
  registerMacOperations(access, { ...capabilities, apiBaseUrl, mainWindow: mainWindow.window });
  if (mcp) handleMcp(mcp, createOperationRegistrar(access));
  registerAppOperations(access, { appViews });
  registerAppWindowOperations(access, appWindows);
  registerCaptureOperations(access, {
    capture,
    shortcut: captureShortcut,
    showApplication: mainWindow.showApplication,
  });

  appIcon?.apply();
  mainWindow.create({
    focus: links.focusesAtLaunch(),
    hidden: keepsRunning() && (background?.openedAtLogin() === true || updateRestart?.hidden === true),
  });
  mainWindow.window()?.once("ready-to-show", () => {
    contacts?.observe(() => sendEvent(mainWindow.window()?.webContents, "onContactsChanged"));
  });
  // The person has just dragged or opened it in the Finder, which is still in front.
  if (arrival.installed) mainWindow.window()?.once("show", () => app.focus({ steal: true }));
  // Not only once the window is ready to show: of a hidden one Windows may never tell, and the icon leads to it.
  trayIcon.setShown(background?.trayIcon() === true);
  if (notifications && platform === "win32") {
    const { showApplication } = mainWindow;
    handleToastActivation({ Notification, notifications, windowsNotifications, showApplication });
  }
  // While the page loads, so that its first request needn't wait for a token.
  auth.renewAhead().catch((error: unknown) => {
    log.warning("Could not renew the credential ahead of the window", { error });
  });
  requests.take();
  if (updateRestart?.threadId !== undefined) intents.resumeThread(updateRestart.threadId);
}

const DIRECTORY_PATIENCE_MS = 2000;

/** What the system lists of the account outlives the client, so changes that are under way finish first. */
async function settleSystemLists({
  directory,
  windowsNotifications,
}: Pick<Capabilities, "directory"> & Pick<NotificationService, "windowsNotifications">): Promise<void> {
  await Promise.allSettled([
    directory?.busy && Promise.race([directory.idle(), wait(DIRECTORY_PATIENCE_MS)]),
    windowsNotifications?.idle(),
  ]);
}

function followPower(lockWallet: () => void, send: PageAccess["sendToSessionPages"]): void {
  powerMonitor.on("suspend", lockWallet);
  powerMonitor.on("lock-screen", lockWallet);
  powerMonitor.on("suspend", () => send("onSleepChanged", true));
  powerMonitor.on("resume", () => send("onSleepChanged", false));
  powerMonitor.on("lock-screen", () => send("onScreenLockChanged", true));
  powerMonitor.on("unlock-screen", () => send("onScreenLockChanged", false));
}
