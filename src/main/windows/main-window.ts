import {
  app,
  BrowserWindow,
  dialog,
  nativeTheme,
  type WebContents,
  type WebPreferences,
  webContents,
} from "electron";
import { windowKindArgument } from "@/packages/desktop-contract/page-arguments";
import type { WindowChrome } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import { sendEvent } from "@/src/main/bridge/send-event";
import { attachContextMenu } from "@/src/main/menu/context-menu";
import type { MenuCommands } from "@/src/main/menu/menu-commands";
import type { NativeGlass } from "@/src/main/native/native-module";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { openInSystem } from "@/src/main/pages/open-in-system";
import { supervisePage } from "@/src/main/pages/page-supervision";
import { forwardViewerEscape, openViewerLinks } from "@/src/main/pages/pdf-viewer";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import type { LaunchTimes } from "@/src/main/run/launch-times";
import type { QuitPhase } from "@/src/main/run/quit";
import type { CallWindow } from "./call-window";
import { showWhenPainted } from "./first-show";
import { paintGlass, repaintFrame, windowChrome, windowFrame } from "./window-appearance";
import type { WindowBounds } from "./window-bounds";
import { createWindowHiding, type WindowHiding } from "./window-hiding";

export type MainWindow = {
  window(): BrowserWindow | undefined;
  create(options?: Readonly<{ focus?: boolean; hidden?: boolean }>): void;
  /** Brings the client to the front, whatever the person did with its window. */
  showApplication(): void;
  /** For what arrives from outside, which may come before the client has opened its first window. */
  showWindow(focus: boolean): void;
  chrome(): WindowChrome;
  /** Follows changes of the system's colour scheme from now on. */
  followAppearance(): void;
};

type Needs = Readonly<{
  /** The address that the client's own pages load from. */
  entry: string;
  displayName: string;
  pageSettings: WebPreferences;
  capabilityArguments: readonly string[];
  /** Without it the system blurs what lies behind the window. */
  glass?: NativeGlass;
  bounds: WindowBounds;
  launchTimes: LaunchTimes;
  menuCommands: Pick<MenuCommands, "pick">;
  callWindow: Pick<CallWindow, "request" | "adopt">;
  /** Whether the client stays when its window closes. */
  keepsRunning(): boolean;
  quitPhase(): QuitPhase;
  /** Lets all of the client's pages store what the person has just typed. */
  saveWork(): Promise<void>;
  /** Opens a link as one that is clicked in a chat. */
  openWebLink(url: string): void;
  /** Puts the unread count back on the window's taskbar button. */
  showUnread(window: BrowserWindow): void;
  /** The page's process ended, or the page made room for a new one of the client's own. */
  onPageEnded(page: WebContents, navigated: boolean): void;
  /** A new window can show for the first time. */
  onReadyToShow(): void;
  onClosed(page: WebContents): void;
}>;

const log = createLogger("window");

const { platform } = process;

/** Owns the window that runs the workspace. The window comes and goes; this stays for the whole run. */
export function createMainWindow(needs: Needs): MainWindow {
  const { entry, displayName, glass, bounds, launchTimes, callWindow, openWebLink } = needs;
  let current: Readonly<{ window: BrowserWindow; hiding: WindowHiding }> | undefined;
  let hasOpened = false;

  const chrome = () => windowChrome(platform, current?.window);

  const create: MainWindow["create"] = ({ focus = true, hidden = false } = {}) => {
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
        additionalArguments: [windowKindArgument("main"), ...needs.capabilityArguments],
      },
    });
    const page = window.webContents;
    const hiding = createWindowHiding(window);
    current = { window, hiding };
    hasOpened = true;
    const repaintGlass = () => paintGlass(window, glass, nativeTheme.shouldUseDarkColors);
    repaintGlass();
    window.on("focus", repaintGlass);
    window.on("blur", repaintGlass);
    launchTimes.opened(window, hidden);
    bounds.track(window);

    page.on("render-process-gone", () => needs.onPageEnded(page, false));
    page.on("did-start-navigation", ({ url, isMainFrame, isSameDocument }) => {
      if (isMainFrame && !isSameDocument && isTrustedUrl(url, entry)) needs.onPageEnded(page, true);
    });
    window.on("closed", () => {
      current = undefined;
      needs.onClosed(page);
    });
    window.once("ready-to-show", needs.onReadyToShow);

    // The workspace names the window through the menu's state, not through its document.
    window.on("page-title-updated", (event) => event.preventDefault());
    window.on("show", () => {
      sendEvent(page, "onWindowShownChanged", true);
      needs.showUnread(window);
    });
    window.on("hide", () => sendEvent(page, "onWindowShownChanged", false));
    supervisePage(window, {
      page: "window",
      allPages: webContents.getAllWebContents,
      ask: { dialog, displayName },
    });
    window.on("enter-full-screen", () => sendEvent(page, "onWindowChromeChanged", chrome()));
    window.on("leave-full-screen", () => sendEvent(page, "onWindowChromeChanged", chrome()));
    window.on("swipe", (_event, direction) => {
      if (direction === "left") needs.menuCommands.pick("back");
      if (direction === "right") needs.menuCommands.pick("forward");
    });

    page.setWindowOpenHandler((details) => {
      const decision = callWindow.request(details);
      if (decision) return decision;
      openInSystem(details.url);
      return { action: "deny" };
    });
    page.on("did-create-window", (opened) => callWindow.adopt(opened, window));
    confineNavigation(page, (url) => isTrustedUrl(url, entry));
    attachContextMenu(page, openWebLink);
    forwardViewerEscape(page);
    openViewerLinks(page, openWebLink);

    let isSaved = false;
    window.on("close", (event) => {
      const quitPhase = needs.quitPhase();
      if (isSaved || quitPhase === "ready") return;
      event.preventDefault();
      if (quitPhase === "running" && needs.keepsRunning()) {
        sendEvent(page, "onWindowClosed");
        hiding.hide();
        return;
      }
      // The quit that follows would find no page to save: quick capture's goes with this window.
      void needs.saveWork().then(() => {
        isSaved = true;
        if (!window.isDestroyed()) window.close();
      });
    });
    const loaded = window
      .loadURL(entry)
      .catch((error) => log.error("The window's page did not load", { error }));
    if (!hidden) showWhenPainted(window, { loaded, focus });
  };

  /** The first window opens with the start, once everything that it needs is there. */
  const createAgain: typeof create = (options) => {
    if (hasOpened) create(options);
  };

  const showApplication = () => {
    if (!current) {
      createAgain();
      return;
    }
    const { window, hiding } = current;
    hiding.stay();
    if (window.isMinimized()) window.restore();
    window.show();
    if (platform === "darwin") app.focus({ steal: true });
    window.focus();
  };

  // A click on the Dock icon.
  app.on("activate", () => {
    if (!current) {
      createAgain();
      return;
    }
    current.hiding.stay();
    if (!current.window.isVisible()) current.window.show();
  });

  return {
    window: () => current?.window,
    create,
    showApplication,
    showWindow(focus) {
      if (focus) showApplication();
      else if (!current) createAgain({ focus: false });
    },
    chrome,
    followAppearance() {
      nativeTheme.on("updated", () => {
        if (!current) return;
        repaintFrame(current.window, platform, nativeTheme.shouldUseDarkColors);
        paintGlass(current.window, glass, nativeTheme.shouldUseDarkColors);
      });
    },
  };
}
