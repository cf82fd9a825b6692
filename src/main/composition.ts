/*
 * Wires the main process together in one function, where the order of the steps matters. What
 * others listen to comes first: the account, the main window, unsaved work and the quit.
 * Everything up to `app.whenReady()` then runs without a pause. After it come the rules for pages,
 * updates, menus, the handlers that pages call and, near the end, the first window. Services get
 * each other as plain arguments, mostly through bundles such as `common`, and what must outlast a
 * run is kept under paths in the user data folder.
 */
import { join } from "node:path";
import { app, autoUpdater, globalShortcut, Notification, nativeTheme, screen, shell } from "electron";
import { APP_PAGES_URL } from "@/packages/app-config/service-addresses";
import { createLogger } from "@/packages/log/logger";
import { registerAccountOperations } from "./account/account-operations";
import { createBackendAuth } from "./account/backend-auth";
import { forgetWebData } from "./account/forget-web-data";
import { registerAppOperations } from "./apps/app-operations";
import { createAppViews } from "./apps/app-views";
import { registerAppWindowOperations } from "./apps/windows/app-window-operations";
import { createAppWindows } from "./apps/windows/app-windows";
import { systemBackground } from "./background/background";
import { registerBackgroundOperations } from "./background/background-operations";
import { createTrayIcon } from "./background/tray-icon";
import { createCapabilities, grantedCapabilities } from "./bridge/capabilities";
import { createPageAccess } from "./bridge/page-access";
import { sendEvent } from "./bridge/send-event";
import { createCapture } from "./capture/capture";
import { registerCaptureOperations } from "./capture/capture-operations";
import { createCaptureShortcut } from "./capture/capture-shortcut";
import { offerCaptureKeys } from "./capture/offer-capture-keys";
import { markDownloads } from "./files/mark-downloads";
import { registerAppIconOperations } from "./icons/app-icon-operations";
import { createDockIcon } from "./icons/dock-icon";
import { createWindowStatus } from "./icons/window-status";
import { createCurrentAccount } from "./lifecycle/current-account";
import { handleQuit } from "./lifecycle/quit";
import { followSleep } from "./lifecycle/sleep";
import { createUnsavedWork } from "./lifecycle/unsaved-work";
import { routeLinks } from "./links/route-links";
import { registerCallOperations } from "./media/call-operations";
import { showApplicationMenu } from "./menu/application-menu";
import { finishDownloads } from "./menu/downloads";
import { createMenuCommands } from "./menu/menu-commands";
import { registerMenuOperations } from "./menu/menu-operations";
import { registerNativeOperations } from "./native/native-operations";
import { createCutOffNotice } from "./notifications/cut-off-notice";
import { createNotificationService } from "./notifications/notification-service";
import { handleToastActivation } from "./notifications/toast-activation";
import { wasEndedByMain } from "./pages/page-supervision";
import { clientWindows, finishPageWork, savePageWork } from "./pages/page-work";
import { secureDefaultSession } from "./pages/web-session";
import { startProxySignIn } from "./proxy/start-proxy-sign-in";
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
import { readRendererAddress } from "./run/renderer-address";
import { resourceFolder } from "./run/resource-folder";
import { startRunRecord } from "./run/run-record";
import { registerRuntimeOperations } from "./run/runtime-operations";
import { startNextRun } from "./run/start-next-run";
import { registerMacOperations } from "./sources/mac-operations";
import { registerDesktopSourceOperations } from "./sources/source-operations";
import { handleMcp } from "./tool-servers/tool-server-operations";
import { createArrival } from "./updates/arrival";
import { INSTALLATION } from "./updates/install-at-quit";
import { INSTALL_MARKER } from "./updates/installer";
import { takeUpdateRestart } from "./updates/restart-marker";
import { startUpdates } from "./updates/start-updates";
import { registerUpdateOperations } from "./updates/update-operations";
import { startWalletAuthentication } from "./vault/start-wallet-authentication";
import { createAppearance } from "./windows/appearance";
import { createCallWindow } from "./windows/call-window";
import { createLeavePageQuestion } from "./windows/leave-page-question";
import { createMainWindow } from "./windows/main-window";
import { clientPageSettings } from "./windows/page-settings";
import { createUnsavedQuestion } from "./windows/unsaved-question";
import { tellWindowAttention } from "./windows/window-attention";
import { createWindowBounds } from "./windows/window-bounds";
import { registerWindowOperations } from "./windows/window-operations";

const log = createLogger("main");

/**
 * Creates every service of the host from those before it, and opens the first window once the desktop runtime is
 * ready. What happens to all of them, such as a quit, each hears where it is written: see `lifecycle`.
 */
export async function composeHost({ logFile, logRelay, launchTimes }: ProcessParts): Promise<void> {
  // This run
  const { platform } = process;
  const version = app.getVersion();
  const userData = app.getPath("userData");
  const dataFile = (name: string) => join(userData, name);
  const displayName = readDisplayName();
  const config = readDesktopConfig();
  // A packaged client doesn't look at the variable, so it opens `APP_PAGES_URL` and
  // `isDevelopment` is false. An unpackaged one counts as development only if an address was
  // found; without one it opens the same pages as a packaged client.
  const rendererAddress = app.isPackaged ? undefined : readRendererAddress(process.env.DUVO_RENDERER_URL);
  const entry = rendererAddress ?? APP_PAGES_URL;
  const isDevelopment = rendererAddress !== undefined;
  const developerServerFile = dataFile("developer-server.json");
  const developerServer = readDeveloperServer(developerServerFile);
  // A developer server wins over the configured address. The services below are given this value
  // and not `config.apiBaseUrl`; one that took the latter would talk to another backend than the
  // rest.
  const apiBaseUrl = developerServer ?? config.apiBaseUrl;
  // Worked out here, beside the addresses that it compares, but acted on only after `whenReady`,
  // when the listeners for an ending account are in place.
  const switched = switchedBackend(dataFile("last-backend"), apiBaseUrl, config.apiBaseUrl);
  const deviceId = readDeviceId(dataFile("device.json"), dataFile("device-computer"));
  // May be undefined, hence each `background?.` below. `keepsRunning` asks for the tray icon anew
  // at each call instead of storing the answer, so it follows a setting that changes during the
  // run.
  const background = systemBackground(app, dataFile("background.json"));
  // A client that has no tray icon would be out of reach without its window; a Mac keeps it in the Dock.
  const keepsRunning = () => platform === "darwin" || background?.trayIcon() === true;
  const run = startRunRecord({ directory: userData, crashDumps: app.getPath("crashDumps"), version });

  // What the others listen to
  const account = createCurrentAccount(apiBaseUrl, dataFile("data-owner.json"));
  // Crash dumps go at each ending of an account, without regard to whether the person may return.
  // The listener further down does make that distinction.
  account.onEnding(run.deleteCrashDumps);
  const mainWindow = createMainWindow();
  const unsavedWork = createUnsavedWork({
    file: dataFile("unsaved-work"),
    mainWindow,
    // `quit` is declared further down, which works because it is read only when this function is
    // called. A call before `handleQuit` has returned would throw a ReferenceError, so
    // `createUnsavedWork` must not ask while it is being created.
    isEnding: () => quit.phase() !== "running",
  });
  // Whoever signs in next has lost nothing.
  account.onEnding((_uid, mayReturn) => {
    // With `mayReturn` true the record of lost work stays, so that the same person can still be
    // told of it.
    if (!mayReturn) unsavedWork.forgetLost();
  });
  const menuCommands = createMenuCommands({ account, mainWindow, unsavedWork });
  const askAboutUnsaved = createUnsavedQuestion({ mainWindow, unsavedWork });
  const savePages = () => savePageWork(clientWindows(entry));
  // The windows are looked up at each call, so ones opened later are included. `endChanges` gets
  // the awaited result, and so runs only when the pages' work has been dealt with.
  const finishPages = async (until: number) =>
    unsavedWork.endChanges(await finishPageWork(clientWindows(entry), until));
  const atQuit = { savePages, finishPages, askAboutUnsaved, startNextRun, keepsRunning };
  // Closes a circle: the quit is given functions that rest on `unsavedWork`, which in turn asks
  // for the quit's phase. That is why one of the two has to be reached through a late lookup.
  const quit = handleQuit({ app, updater: autoUpdater, run, ...atQuit });
  finishDownloads(quit);
  const common = { account, mainWindow, quit };

  // What this computer has
  const deletesForgotten = config.environment === "production" && !developerServer;
  // True only against the production backend itself. With the environment "production" and a
  // developer server set, `!developerServer` is false, and so is the whole.
  const capabilities = createCapabilities({ ...common, deletesForgotten });
  const { native, mcp, contacts, glass, floatingWindow, inputMute } = capabilities;
  launchTimes.checkpoint("native-loaded");

  // What reaches the main page from outside
  const intents = createIntentRelay();
  // `intents` is one shared relay: notifications, requests and links are given it, the page's
  // intent operations are registered with it, and an update's restart resumes a chat through it. A
  // second relay would cut some of them off from the page.
  const notifying = createNotificationService({ ...common, native, apiBaseUrl, intents });
  const { notifications, notificationAccess } = notifying;
  const cutOffFile = dataFile("told-cut-off");
  // Without notifications this is no function but the empty value of `notifications` itself. The
  // proxy sign-in and the updates both receive it in that form and have to allow for it.
  const tellOfCutOff = notifications && createCutOffNotice({ ...common, file: cutOffFile, notifications });
  // Must come before `createBackendAuth`, which makes its requests with `proxy.fetch`.
  const proxy = startProxySignIn({ apiBaseUrl, mainWindow, tellOfCutOff });
  // Requests from outside arrive in the app group's folder, whose path only the native module
  // knows. Without that module there is no inbox, though `createRequests` still runs.
  const inbox = native && createInbox(join(native.appGroup.path, "Requests"));
  const requests = createRequests({ ...common, inbox, intents, notifications });

  // The other windows, and what the system shows beside them
  const pageSettings = clientPageSettings(join(import.meta.dirname, "bridge.cjs"));
  const forWindows = { ...common, entry, displayName, pageSettings };
  const capture = createCapture({ ...forWindows, usedMark: dataFile("capture-used") });
  const appViews = createAppViews({
    ...{ ...common, menuCommands, unsavedWork },
    isDevelopment,
    eraseMark: dataFile("erase-apps-storage"),
    // Goes to the page that owns the view, which needn't be the main window's.
    onState: (owner, change) => sendEvent(owner, "onAppViewState", change),
    onEmailReview: (owner, review) => sendEvent(owner, "onAppViewEmailReview", review),
  });
  const appWindows = createAppWindows({ ...forWindows, file: dataFile("app-windows.json"), appViews });
  const callWindow = createCallWindow({ ...common, file: dataFile("call-window.json"), floatingWindow });
  const bounds = createWindowBounds({ ...common, file: dataFile("window.json"), screen });
  const trayPictures = resourceFolder("tray");
  const windowStatus = createWindowStatus({ ...common, pictures: trayPictures, inputMute });
  logProcessEnds({
    app,
    run,
    // The order decides the name, and the last one is a fallback: a page that none of the four
    // owners claims is logged as "app view". With no main window the first comparison is against
    // undefined and matches no page.
    pageOf(page) {
      if (page === mainWindow.window()?.webContents) return "window";
      if (callWindow.owns(page)) return "call window";
      if (capture.owns(page)) return "capture";
      return appWindows.owns(page) ? "widget" : "app view";
    },
    wasEndedByMain,
  });

  // Who signs in, and where links lead
  const auth = createBackendAuth({
    ...{ projects: config.firebase, apiBaseUrl, fetch: proxy.fetch },
    onChange: account.follow,
  });
  forgetWebData(common);
  // Created before the wait below, since on a Mac the system can hand over the link that started
  // the client before the runtime is ready.
  const links = routeLinks({
    ...{ ...common, app, intents, menuCommands, capture, requests },
    isRelease: app.isPackaged && !isCheckoutPackage(),
    commandLine: process.argv,
    openExternal: shell.openExternal,
  });

  // The first `await` of the function. Until here no other event can come between, so listeners
  // added above miss none. Parts of Electron such as the default session, `screen` and
  // `globalShortcut` work only after this point; above, `screen` is merely passed on.
  await app.whenReady();
  launchTimes.ready();

  // Before anything is posted or taken back: without an answer, the system's list is left alone.
  await notificationAccess?.access(false).catch((error: unknown) => {
    // A failure is only logged and the start goes on, as a client without an answer about
    // notifications is still of use.
    log.error("Could not read notification permission", { error });
  });
  // Before any page is opened, so that none starts with an account that belongs to the backend
  // used earlier.
  if (switched) account.end();
  applyDisplayName(displayName);
  app.setAboutPanelOptions({ applicationName: displayName });
  const arrival = createArrival({
    installMarker: dataFile(INSTALL_MARKER),
    versionFile: dataFile("told-version"),
    version,
  });

  // What pages may do
  const granted = grantedCapabilities({ ...capabilities, isDevelopment, notifications, background });
  // The handlers below are registered through `access`, and it judges by the same `granted` set
  // that the session and the main window get. A capability added later has to enter that set, not
  // just one of the three places.
  const access = createPageAccess({ entry, mainWindow, capture, appWindows, capabilities: granted });
  // Has to precede `mainWindow.open`, or the first page would load without these rules. Without a
  // developer server no further sources are added.
  secureDefaultSession({
    entry,
    pages: join(import.meta.dirname, "../pages"),
    extraSources: developerServer ? developerServerSources(developerServer) : [],
    apiBaseUrl,
    mainWindow,
    hasMicrophone: granted.has("microphone"),
    displaySharing: capabilities.displaySharing,
    messagesMedia: capabilities.messages?.media,
  });
  markDownloads();

  const sleep = followSleep(access);
  const wallet = startWalletAuthentication({ ...common, ...capabilities, sleep });
  const restartMarker = dataFile("update-restart.json");
  // Taken before `startUpdates` is given the same path, so this run reads what the last one left
  // before updates can touch the file. The result is used twice below: for a hidden start and for
  // the chat to resume.
  const updateRestart = takeUpdateRestart(restartMarker, version, Date.now());
  const mayLeavePage = createLeavePageQuestion({ mainWindow, windowStatus, askAboutUnsaved });
  const updating = startUpdates({
    ...{ ...common, sleep, apiBaseUrl, restartMarker, capture, windowStatus, unsavedWork, mayLeavePage },
    ...{ access, appViews, proxy },
    tellOfCutOff,
    installation: dataFile(INSTALLATION),
    token: config.updateToken,
  });

  // Menus, icons and keys
  const captureShortcut = createCaptureShortcut({
    file: dataFile("capture-shortcut.json"),
    platform,
    registry: globalShortcut,
    quit,
    async onPress(chord) {
      // The main window gets the first chance at the keys, and the capture toggles only if the
      // offer is declined. The window is looked up at each press, since it may have been closed or
      // opened again since.
      if (!(await offerCaptureKeys(mainWindow.window(), chord))) capture.toggle();
    },
  });
  const inMenus = { ...common, displayName, capture, captureShortcut };
  const trayIcon = createTrayIcon({ ...inMenus, pictures: trayPictures, windowStatus });
  const forReload = { mayLeavePage, unsavedWork };
  showApplicationMenu({ ...inMenus, ...forReload, menuCommands, updating, logFile, isDevelopment });
  const appIcon = createDockIcon();
  const appearance = createAppearance({ file: dataFile("appearance.json"), nativeTheme });

  // What pages can ask for
  registerRuntimeOperations(access, {
    ...{ config, apiBaseUrl, developerServer, developerServerFile, deviceId, logFile, logRelay, launchTimes },
    ...{ arrival, mainWindow, quit, unsavedWork, updates: updating.updates },
  });
  // This and the other registrations come before `mainWindow.open`, so that the first page finds a
  // handler for its earliest request.
  registerWindowOperations(access, { ...capabilities, mainWindow, windowStatus, appearance });
  tellWindowAttention(access, { mainWindow, windowStatus, sleep });
  // Where the system has no background setting or no changeable icon, the operations aren't
  // registered at all. A page can't count on them on every platform.
  if (background) registerBackgroundOperations(access, { background, trayIcon });
  if (appIcon) registerAppIconOperations(access, appIcon);
  registerMenuOperations(access, { menuCommands, displayName });
  registerCallOperations(access, { ...capabilities, entry, mainWindow, windowStatus, callWindow });
  registerAccountOperations(access, { ...wallet, auth, account, apiBaseUrl });
  registerUpdateOperations(access, { ...updating, mayLeavePage, quit, arrival });
  registerNativeOperations(access, { ...common, ...capabilities, ...notifying, windowStatus, switched });
  registerIntentOperations(access, { intents, requests });
  registerDesktopSourceOperations(access, capabilities);
  registerMacOperations(access, { ...capabilities, apiBaseUrl, mainWindow });
  if (mcp) handleMcp(access, mcp);
  registerAppOperations(access, { appViews });
  registerAppWindowOperations(access, appWindows);
  registerCaptureOperations(access, { capture, captureShortcut, mainWindow });

  // The first window
  appIcon?.apply();
  const windowParts = { bounds, callWindow, windowStatus, appViews, links, menuCommands, launchTimes };
  // Hidden only if the client can be reached without its window. On Windows without a tray icon,
  // `keepsRunning()` is false, so even a start at login shows the window. On a Mac the same start
  // gives true and true, and it stays hidden. The comparisons with `true` turn a missing
  // `background` or `updateRestart` into false.
  mainWindow.open(
    { ...forWindows, ...windowParts, capabilities: granted, glass, askAboutUnsaved, keepsRunning },
    {
      focus: links.focusesAtLaunch(),
      hidden: keepsRunning() && (background?.openedAtLogin() === true || updateRestart?.hidden === true),
    },
  );
  // Prepared ahead only for people who have a shortcut set; for the others, nothing is made ready
  // at the start.
  if (captureShortcut.get() !== null) capture.prepare();
  // Contacts are observed only from the first window's readiness on. Each change looks the window
  // up again, as the one that this listener belongs to may be gone by then.
  mainWindow.window()?.once("ready-to-show", () => {
    contacts?.observe(() => sendEvent(mainWindow.window()?.webContents, "onContactsChanged"));
  });
  // The person has just dragged or opened it in the Finder, which is still in front.
  if (arrival.installed) mainWindow.window()?.once("show", () => app.focus({ steal: true }));
  // Not only once the window is ready to show: of a hidden one Windows may never tell, and the icon leads to it.
  trayIcon.setShown(background?.trayIcon() === true);
  if (notifications && platform === "win32") {
    handleToastActivation({ ...notifying, Notification, notifications, mainWindow });
  }
  // While the page loads, so that its first request needn't wait for a token.
  auth.renewAhead().catch((error: unknown) => {
    // Nobody waits for the renewal, so without this handler a failure would be an unhandled
    // rejection. The start doesn't depend on it.
    log.warning("Could not renew the credential ahead of the window", { error });
  });
  // Near the end, since waiting requests pass through the relay and notifications to handlers that
  // have to exist by now.
  requests.take();
  if (updateRestart?.threadId !== undefined) intents.resumeThread(updateRestart.threadId);
}
