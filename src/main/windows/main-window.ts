import {
  app,
  BrowserWindow,
  dialog,
  nativeTheme,
  screen,
  type WebContents,
  type WebPreferences,
  webContents,
} from "electron";
import type { DesktopCapability } from "@/packages/desktop-contract/operation";
import { ownLink } from "@/packages/desktop-contract/own-link";
import { capabilityArguments, windowKindArgument } from "@/packages/desktop-contract/page-arguments";
import type { WindowChrome } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import type { AppViews } from "@/src/main/apps/app-views";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { WindowStatus } from "@/src/main/icons/window-status";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { Links } from "@/src/main/links/route-links";
import { attachContextMenu } from "@/src/main/menu/context-menu";
import type { MenuCommands } from "@/src/main/menu/menu-commands";
import type { NativeGlass } from "@/src/main/native/native-module";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { handOnKeys } from "@/src/main/pages/hand-on-keys";
import { openInSystem } from "@/src/main/pages/open-in-system";
import { reloadIfEnded, supervisePage } from "@/src/main/pages/page-supervision";
import { forwardViewerEscape, openViewerLinks } from "@/src/main/pages/pdf-viewer";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import type { LaunchTimes } from "@/src/main/run/launch-times";
import type { CallWindow } from "./call-window";
import { showWhenPainted } from "./first-show";
import { placeOnDisplay } from "./place-on-display";
import type { AskAboutUnsaved } from "./unsaved-question";
import { paintGlass, repaintFrame, windowChrome, windowFrame } from "./window-appearance";
import type { WindowBounds } from "./window-bounds";
import { createWindowHiding, type WindowHiding } from "./window-hiding";

/** The window that runs the workspace. It comes and goes; this is there from the start and for the whole run. */
export type MainWindow = Readonly<{
  window(): BrowserWindow | undefined;
  /** One that is about to paint for the first time counts as shown. */
  isShown(): boolean;
  /** Opens the first window. From then on, another follows when the client is wanted without one. */
  open(needs: Needs, options?: Options): void;
  /** Brings the client to the front, whatever the person did with its window. */
  showApplication(): void;
  /** For what arrives from outside, which may come before the client has opened its first window. */
  showWindow(focus: boolean): void;
  chrome(): WindowChrome;
  /** The page is gone, with its process, its document or its window, whether another follows or not. */
  onPageEnded: Listen<[page: WebContents]>;
  onClosed: Listen;
  onShownChanged: Listen;
  /** The person has closed the window, and not asked for it since. One that is only covered or minimized is still there. */
  isPutAway(): boolean;
  onPutAwayChanged: Listen;
}>;

type Options = Readonly<{ focus?: boolean; hidden?: boolean }>;

/** What a window is made with. */
type Needs = Readonly<{
  /** The address that the client's own pages load from. */
  entry: string;
  displayName: string;
  pageSettings: WebPreferences;
  capabilities: ReadonlySet<DesktopCapability>;
  /** Without it the system blurs what lies behind the window. */
  glass?: NativeGlass;
  bounds: Pick<WindowBounds, "place" | "track">;
  launchTimes: Pick<LaunchTimes, "opened" | "pageStarted">;
  menuCommands: Pick<MenuCommands, "pick" | "claimed">;
  callWindow: Pick<CallWindow, "request" | "adopt">;
  windowStatus: Pick<WindowStatus, "showUnread">;
  appViews: Pick<AppViews, "prewarm">;
  links: Pick<Links, "openWebLink">;
  quit: Pick<Quit, "phase" | "savePages" | "finishWork" | "leavesToNextRun" | "onSaving">;
  askAboutUnsaved: AskAboutUnsaved;
  /** Whether the client stays when its window closes. */
  keepsRunning(): boolean;
}>;

type CurrentWindow = {
  readonly window: BrowserWindow;
  readonly hiding: WindowHiding;
  /** The pages' work, after which the window closes. Whoever asks for the window meanwhile keeps it. */
  saving?: Promise<void> | undefined;
  isPutAway: boolean;
};

const log = createLogger("window");

const { platform } = process;

export function createMainWindow(): MainWindow {
  const pageEnd = createMoment<[page: WebContents]>();
  const close = createMoment();
  const shownChange = createMoment();
  const putAwayChange = createMoment();
  let current: CurrentWindow | undefined;
  /** Missing until the start has made everything that a window needs. */
  let parts: Needs | undefined;
  let isShown = false;
  /** The person has asked for the client, maybe while it was still starting. */
  let isWanted = false;

  const chrome = () => windowChrome(platform, current?.window);

  function create(needs: Needs, { focus = true, hidden = false }: Options = {}): void {
    const { entry, displayName, glass, bounds, launchTimes, callWindow } = needs;
    const openLink = (url: string) => (ownLink(url) ? needs.links.openWebLink(url) : openInSystem(url));
    const window = new BrowserWindow({
      width: 1180,
      height: 800,
      ...bounds.place(),
      minWidth: 480,
      minHeight: 480,
      show: false,
      title: displayName,
      autoHideMenuBar: true,
      ...windowFrame(platform, nativeTheme.shouldUseDarkColors, glass),
      webPreferences: {
        ...needs.pageSettings,
        additionalArguments: [windowKindArgument("main"), ...capabilityArguments(needs.capabilities)],
      },
    });
    const page = window.webContents;
    const hiding = createWindowHiding(window);
    const own: CurrentWindow = { window, hiding, isPutAway: false };
    current = own;
    isShown = !hidden;
    const repaintGlass = () => paintGlass(window, glass, nativeTheme.shouldUseDarkColors);
    repaintGlass();
    window.on("focus", repaintGlass);
    window.on("blur", repaintGlass);
    launchTimes.opened(window, hidden);
    bounds.track(window);

    const endPage = () => {
      pageEnd.tell(page);
      current?.window.setTitle(displayName);
    };
    page.on("render-process-gone", endPage);
    page.on("did-start-navigation", ({ url, isMainFrame, isSameDocument }) => {
      if (!isMainFrame || isSameDocument || !isTrustedUrl(url, entry)) return;
      launchTimes.pageStarted();
      endPage();
    });
    window.on("closed", () => {
      current = undefined;
      endPage();
      close.tell();
    });
    window.once("ready-to-show", needs.appViews.prewarm);

    // The workspace names the window through the menu's state, not through its document.
    window.on("page-title-updated", (event) => event.preventDefault());
    window.on("show", () => {
      isShown = true;
      shownChange.tell();
      sendEvent(page, "onWindowShownChanged", true);
      needs.windowStatus.showUnread(window);
    });
    window.on("hide", () => {
      isShown = false;
      shownChange.tell();
      sendEvent(page, "onWindowShownChanged", false);
    });
    supervisePage(window, {
      page: "window",
      allPages: webContents.getAllWebContents,
      ask: { dialog, displayName },
    });
    // The mark that came with the window may have been too early for the taskbar, which had no button for it yet.
    window.on("blur", () => needs.windowStatus.showUnread(window));
    window.on("enter-full-screen", () => sendEvent(page, "onWindowChromeChanged", chrome()));
    window.on("leave-full-screen", () => sendEvent(page, "onWindowChromeChanged", chrome()));
    window.on("swipe", (_event, direction) => {
      if (direction === "left") needs.menuCommands.pick("back");
      if (direction === "right") needs.menuCommands.pick("forward");
    });

    page.setWindowOpenHandler((details) => {
      const decision = callWindow.request(details);
      if (decision) return decision;
      // A middle click comes here past the page, also for what the page itself would have opened.
      openLink(details.url);
      return { action: "deny" };
    });
    page.on("did-create-window", (opened) => callWindow.adopt(opened, window));
    confineNavigation(page, (url) => isTrustedUrl(url, entry));
    attachContextMenu(page, openLink);
    forwardViewerEscape(page);
    // A frame in the page keeps what is pressed in it to itself.
    handOnKeys(page, needs.menuCommands, () => (page.focusedFrame?.parent ? page : undefined));
    openViewerLinks(page, openLink);

    let isSaved = false;
    window.on("close", (event) => {
      const quitPhase = needs.quit.phase();
      if (isSaved || quitPhase === "ready") return;
      event.preventDefault();
      if (quitPhase === "running" && needs.keepsRunning()) {
        putAway();
        hiding.hide();
        return;
      }
      // With a quit, the person was asked before.
      const asked = quitPhase === "running" ? needs.askAboutUnsaved() : undefined;
      if (asked) void asked.then((isAgreed) => isAgreed && saveAndClose());
      else saveAndClose();
    });
    function saveAndClose(): void {
      if (own.saving) return;
      // The quit that follows would find no page to wait for: quick capture's goes with this window.
      const saving = needs.quit.savePages().then(needs.quit.finishWork);
      own.saving = saving;
      putAway();
      hiding.hide();
      void saving.then(() => {
        if (own.saving !== saving || window.isDestroyed()) return;
        isSaved = true;
        window.close();
      });
    }
    const loaded = window
      .loadURL(entry)
      .catch((error) => log.error("The window's page did not load", { error }));
    if (!hidden) showWhenPainted(window, { loaded, focus });
  }

  /** What is heard in the page, or hears the person, must not go on where nobody sees it. */
  function putAway(): void {
    if (!current) return;
    sendEvent(current.window.webContents, "onWindowClosed");
    current.isPutAway = true;
    putAwayChange.tell();
  }

  /** The window that somebody wants to see. Without one another opens, be it in the next run. */
  function wanted(): BrowserWindow | undefined {
    if (!parts || parts.quit.leavesToNextRun()) return undefined;
    if (!current) {
      create(parts);
      return undefined;
    }
    current.saving = undefined;
    current.hiding.stay();
    if (current.isPutAway) {
      current.isPutAway = false;
      putAwayChange.tell();
    }
    reloadIfEnded(current.window.webContents);
    // Its display was unplugged while it was hidden.
    if (!placeOnDisplay(current.window.getNormalBounds(), screen)) current.window.center();
    return current.window;
  }

  const showApplication = () => {
    isWanted = true;
    const window = wanted();
    if (!window) return;
    if (window.isMinimized()) window.restore();
    window.show();
    if (platform === "darwin") app.focus({ steal: true });
    window.focus();
  };

  // A click on the Dock icon.
  app.on("activate", () => {
    const window = wanted();
    if (window && !window.isVisible()) window.show();
  });

  return {
    window: () => current?.window,
    isShown: () => current !== undefined && isShown,
    open(needs, options) {
      parts = needs;
      create(needs, isWanted ? { ...options, hidden: false } : options);
      needs.quit.onSaving(async () => putAway());
      nativeTheme.on("updated", () => {
        if (!current) return;
        repaintFrame(current.window, platform, nativeTheme.shouldUseDarkColors);
        paintGlass(current.window, needs.glass, nativeTheme.shouldUseDarkColors);
      });
    },
    showApplication,
    showWindow(focus) {
      if (focus) showApplication();
      else if (!current && parts && parts.quit.phase() !== "ready") create(parts, { focus: false });
    },
    chrome,
    onPageEnded: pageEnd.listen,
    onClosed: close.listen,
    onShownChanged: shownChange.listen,
    isPutAway: () => current?.isPutAway === true,
    onPutAwayChanged: putAwayChange.listen,
  };
}
