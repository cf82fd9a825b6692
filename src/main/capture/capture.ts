import { statSync, writeFileSync } from "node:fs";
import {
  BrowserWindow,
  type Display,
  screen,
  type WebContents,
  type WebPreferences,
  webContents,
} from "electron";
import { windowKindArgument } from "@/packages/desktop-contract/page-arguments";
import { createLogger } from "@/packages/log/logger";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import { desktopLinks } from "@/src/main/links/desktop-link";
import { attachContextMenu } from "@/src/main/menu/context-menu";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { supervisePage } from "@/src/main/pages/page-supervision";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import type { MainWindow } from "@/src/main/windows/main-window";
import { panelOptions, showInAllSpaces } from "@/src/main/windows/panel";

/** The small window over all others in which the person writes a message from any application. */
export type Capture = Readonly<{
  /** Absent until it was first wanted, or prepared. From then on it stays loaded while it is hidden. */
  window(): BrowserWindow | undefined;
  owns(page: WebContents): boolean;
  /**
   * Loads the panel once the client has come to rest, for somebody who has used it in an earlier run: it takes a second to
   * show for the first time, in which what they type goes elsewhere. For all others, its page would be there for nothing.
   */
  prepare(): void;
  /**
   * What the shortcut does: shows the panel, brings the keyboard back to it, or hides it. While nobody is signed in, it
   * leads to the main window.
   */
  toggle(): void;
  /** Gives it the height of its page's content. It first shows once it knows that. */
  fit(contentHeight: number): void;
  hide(): void;
  /** Shows the panel again, and leaves the keyboard to whatever the person does by now. */
  comeBack(): void;
}>;

type Needs = Readonly<{
  /** The address that the client's own pages load from. */
  entry: string;
  pageSettings: WebPreferences;
  /** The file that is written whenever somebody first uses the panel in a run. */
  usedMark: string;
  quit: Pick<Quit, "phase" | "leavesToNextRun">;
  account: Pick<CurrentAccount, "snapshot" | "onEnding">;
  mainWindow: Pick<MainWindow, "window" | "showApplication" | "onClosed">;
}>;

type Panel = {
  readonly window: BrowserWindow;
  contentHeight: number;
  isFitted: boolean;
  /** The person waits for it to show. */
  isAwaited: boolean;
};

const log = createLogger("window");

const WIDTH = 704;
const INITIAL_HEIGHT = 160;
const MAX_HEIGHT = 720;
/** Where its top edge lies, in the height of the work area. */
const TOP_FRACTION = 0.22;
/** A start takes a few seconds on a slow computer. */
const REST_MS = 10_000;
/** Whoever has opened the panel once, perhaps by mistake, needn't have it loaded for ever. */
const USED_FOR_MS = 30 * 24 * 60 * 60 * 1000;

export function createCapture(needs: Needs): Capture {
  const { entry, pageSettings, usedMark, quit, account, mainWindow } = needs;
  let panel: Panel | undefined;
  let isUsed = false;
  account.onEnding(close);
  mainWindow.onClosed(() => {
    // Hidden, it would keep a client alive that nobody can see.
    if (process.platform !== "darwin") close();
  });

  function create(): Panel {
    const window = new BrowserWindow({
      ...panelOptions(),
      width: WIDTH,
      height: INITIAL_HEIGHT,
      webPreferences: {
        ...pageSettings,
        additionalArguments: [windowKindArgument("capture")],
        // It answers at once when it is called, and still sends after it was hidden.
        backgroundThrottling: false,
      },
    });
    const created: Panel = { window, contentHeight: INITIAL_HEIGHT, isFitted: false, isAwaited: false };
    showInAllSpaces(window);
    // The keys that close a window put this one away, with what is written in it.
    window.on("close", (event) => {
      if (quit.phase() !== "running") return;
      event.preventDefault();
      window.hide();
    });
    window.on("closed", () => {
      if (panel === created) panel = undefined;
    });

    const page = window.webContents;
    page.setWindowOpenHandler(() => ({ action: "deny" }));
    confineNavigation(page, (url) => isTrustedUrl(url, entry));
    attachContextMenu(page);
    supervisePage(window, { page: "capture", allPages: webContents.getAllWebContents });
    window.loadURL(new URL("capture", entry).href).catch((error) => {
      if (panel !== created) return;
      log.error("Quick capture did not load", { error });
      // So that the next press tries again.
      close();
    });
    return created;
  }

  function noteUse(): void {
    isUsed = true;
    try {
      writeFileSync(usedMark, "");
    } catch (error) {
      log.warning("Could not note that quick capture is used", { error });
    }
  }

  function close(): void {
    const closed = panel;
    panel = undefined;
    closed?.window.destroy();
  }

  return {
    window: () => panel?.window,
    owns: (page) => page === panel?.window.webContents,
    prepare() {
      const usedAt = statSync(usedMark, { throwIfNoEntry: false })?.mtimeMs ?? 0;
      if (Date.now() - usedAt > USED_FOR_MS) return;
      setTimeout(() => {
        const isWanted = mainWindow.window() && account.snapshot().kind === "authenticated";
        if (isWanted && quit.phase() === "running") panel ??= create();
      }, REST_MS);
    },
    toggle() {
      if (quit.leavesToNextRun(desktopLinks.quickCapture)) return;
      if (account.snapshot().kind !== "authenticated") {
        mainWindow.showApplication();
        return;
      }
      if (!isUsed) noteUse();
      panel ??= create();
      const { window, isFitted } = panel;
      if (window.isVisible()) {
        if (window.isFocused()) window.hide();
        else window.focus();
      } else if (isFitted) reveal(panel);
      // A second press takes the first back.
      else panel.isAwaited = !panel.isAwaited;
    },
    fit(contentHeight) {
      if (!panel) return;
      panel.contentHeight = contentHeight;
      panel.isFitted = true;
      resize(panel, screen.getDisplayMatching(panel.window.getBounds()));
      if (!panel.isAwaited) return;
      panel.isAwaited = false;
      reveal(panel);
    },
    hide: () => panel?.window.hide(),
    comeBack() {
      if (!panel || panel.window.isVisible()) return;
      place(panel);
      panel.window.showInactive();
    },
  };
}

function reveal(panel: Panel): void {
  const { window } = panel;
  place(panel);
  window.show();
  window.focus();
  sendEvent(window.webContents, "onCaptureShown");
}

/** On the display where the person is. */
function place(panel: Panel): void {
  const { window } = panel;
  const display = screen.getDisplayNearestPoint(screen.getCursorScreenPoint());
  const { workArea } = display;
  const width = Math.round(WIDTH * window.webContents.getZoomFactor());
  window.setBounds({
    x: workArea.x + Math.round((workArea.width - width) / 2),
    y: workArea.y + Math.round(workArea.height * TOP_FRACTION),
    width,
  });
  resize(panel, display);
}

function resize({ window, contentHeight }: Panel, { workArea }: Display): void {
  const room = workArea.y + workArea.height - window.getBounds().y;
  const height = Math.ceil(contentHeight * window.webContents.getZoomFactor());
  window.setBounds({ height: Math.max(1, Math.min(height, MAX_HEIGHT, room)) });
}
