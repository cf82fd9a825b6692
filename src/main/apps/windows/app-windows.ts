import {
  BrowserWindow,
  type Point,
  type Rectangle,
  type Size,
  screen,
  type WebContents,
  type WebPreferences,
  webContents,
} from "electron";
import type { AppWindowChange, AppWindowMode } from "@/packages/desktop-contract/apps";
import { windowKindArgument } from "@/packages/desktop-contract/page-arguments";
import { createLogger } from "@/packages/log/logger";
import type { AppViews } from "@/src/main/apps/app-views";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import { attachContextMenu } from "@/src/main/menu/context-menu";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { supervisePage } from "@/src/main/pages/page-supervision";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import { showWhenPainted } from "@/src/main/windows/first-show";
import { fitInto, placeOnDisplay } from "@/src/main/windows/place-on-display";
import { createPlaceSaver } from "@/src/main/windows/place-saver";
import { lastWindows, readSavedWindows, type SavedWindow } from "./saved-windows";
import { edgesAt, type HeldEdges, pullEdges } from "./window-edges";
import { APP_SIZE, letResize, limitSize, sizeIn, takePlace, union } from "./window-sizes";

/** The small windows over all others that each show one app, as its widget's card or in full. */
export type AppWindows = Readonly<{
  /** Opens the app's window, or brings it forward. */
  open(request: AppWindowRequest): void;
  /** Makes room for both modes. The page moves into the new one and then settles. */
  setMode(page: WebContents, mode: AppWindowMode): AppWindowChange;
  settle(page: WebContents): void;
  /**
   * The window has no title bar, so its page tells where the pointer is on the screen. On Windows it has no edges
   * either: held there, a full app is resized.
   */
  drag(page: WebContents, phase: "start" | "move", x: number, y: number): void;
  owns(page: WebContents): boolean;
  pages(): readonly WebContents[];
}>;

type AppWindowRequest = Readonly<{ threadId: string; appId: string }>;

type Needs = Readonly<{
  /** The address that the client's own pages load from. */
  entry: string;
  /** Where the open windows are kept for the next run. */
  file: string;
  displayName: string;
  pageSettings: WebPreferences;
  appViews: Pick<AppViews, "closeOwnedBy">;
  account: Pick<CurrentAccount, "key" | "onEnding" | "onResumed">;
  quit: Pick<Quit, "onSaving">;
}>;

type AppWindowEntry = {
  readonly window: BrowserWindow;
  request: AppWindowRequest;
  mode: AppWindowMode;
  /** Of the full app, while the window shows the widget. */
  appSize: Size;
  /** While the window has room for both modes: the new one's place in it. */
  switching?: Readonly<{ target: Size; offset: Point }>;
  /** Where the pointer and the window were when the drag began. */
  drag?: Readonly<{ pointer: Point; origin: Rectangle; edges: HeldEdges | undefined }>;
};

const log = createLogger("widgets");

export function createAppWindows(needs: Needs): AppWindows {
  const { entry, file, displayName, pageSettings, appViews, account, quit } = needs;
  /** By app, in the order in which they opened. */
  const entries = new Map<string, AppWindowEntry>();

  account.onResumed(restore);
  account.onEnding(closeAll, "The popped-out widgets were not cleared");
  const { save, saveSoon } = createPlaceSaver({ file, quit, read });

  const entryOf = (page: WebContents) =>
    [...entries.values()].find(({ window }) => !window.isDestroyed() && window.webContents === page);

  function create(request: AppWindowRequest, saved?: SavedWindow): void {
    const mode = saved ? (saved.mode ?? "app") : "widget";
    const appSize = saved?.appSize ?? (saved && mode === "app" ? saved.bounds : APP_SIZE);
    const window = new BrowserWindow({
      ...((saved && placeOnDisplay(saved.bounds, screen)) ?? centredAtPointer(sizeIn(mode, appSize))),
      show: false,
      title: displayName,
      frame: false,
      transparent: true,
      backgroundColor: "#00000000",
      hasShadow: true,
      fullscreenable: false,
      maximizable: false,
      minimizable: false,
      acceptFirstMouse: true,
      webPreferences: { ...pageSettings, additionalArguments: [windowKindArgument("popout")] },
    });
    window.setAlwaysOnTop(true, "floating");
    limitSize(window, mode);
    const created: AppWindowEntry = { window, request, mode, appSize };
    entries.set(request.appId, created);
    follow(created);
    // Those of the last run come back without taking the keyboard from where the person is.
    showWhenPainted(window, { loaded: load(created), focus: !saved });
  }

  function follow(own: AppWindowEntry): void {
    const { window } = own;
    const page = window.webContents;
    window.on("move", saveSoon);
    window.on("resize", () => {
      redrawShadow(window);
      saveSoon();
    });
    window.on("closed", () => {
      appViews.closeOwnedBy(page);
      if (entries.get(own.request.appId) !== own) return;
      entries.delete(own.request.appId);
      save();
    });
    page.on("did-start-navigation", ({ url, isMainFrame, isSameDocument }) => {
      if (!isMainFrame || isSameDocument || !isTrustedUrl(url, entry)) return;
      appViews.closeOwnedBy(page);
      // The new document knows nothing of a switch that the old one had begun.
      const mode = modeOf(url);
      if (!own.switching && mode === own.mode) return;
      const target = enter(own, mode);
      own.switching = undefined;
      takePlace(window, mode, target);
      save();
    });
    page.setWindowOpenHandler(() => ({ action: "deny" }));
    confineNavigation(page, (url) => isTrustedUrl(url, entry));
    attachContextMenu(page);
    supervisePage(window, { page: "widget", allPages: webContents.getAllWebContents });
  }

  async function load({ window, request, mode }: AppWindowEntry): Promise<void> {
    try {
      await window.loadURL(new URL(pathOf(request, mode), entry).href);
    } catch (error) {
      log.error("A popped-out widget did not load", { error });
    }
  }

  function read(): readonly SavedWindow[] | undefined {
    // Those of whoever hasn't signed out wait in the file.
    if (account.key === undefined) return undefined;
    return lastWindows(
      [...entries.values()].map((own) => ({
        ...own.request,
        bounds: placeOf(own),
        mode: own.mode,
        appSize: appSizeOf(own),
      })),
    );
  }

  function restore(): void {
    if (entries.size > 0) return;
    for (const saved of readSavedWindows(file)) {
      const { threadId, appId } = saved;
      if (!entries.has(appId)) create({ threadId, appId }, saved);
    }
  }

  async function closeAll(_uid: string | undefined, mayReturn: boolean): Promise<void> {
    const windows = [...entries.values()].map(({ window }) => window);
    entries.clear();
    for (const window of windows) window.destroy();
    // Also while the client quits, when nothing else is saved any more.
    if (!mayReturn) await writeFileAtomically(file, "[]");
  }

  return {
    open(request) {
      const own = entries.get(request.appId);
      if (!own || own.window.isDestroyed()) {
        create(request);
        save();
        return;
      }
      const { window } = own;
      if (own.request.threadId !== request.threadId) {
        own.request = request;
        void load(own);
        save();
      }
      if (window.isMinimized()) window.restore();
      window.show();
      window.focus();
    },
    setMode(page, mode) {
      const own = entryOf(page);
      if (!own) throw new Error("No widget window for this page");
      const { window } = own;
      const target = enter(own, mode);
      const current = window.getBounds();
      const room = union(current, target);
      own.switching = { target, offset: between(room, target) };
      letResize(window, false);
      window.setBounds(room);
      save();
      const zoom = page.getZoomFactor();
      const inPage = ({ x, y }: Point) => ({ x: x / zoom, y: y / zoom });
      return {
        shift: inPage(between(room, current)),
        target: {
          ...inPage(between(room, target)),
          width: target.width / zoom,
          height: target.height / zoom,
        },
      };
    },
    settle(page) {
      const own = entryOf(page);
      if (!own?.switching) return;
      const place = placeOf(own);
      own.switching = undefined;
      takePlace(own.window, own.mode, place);
      // The page has changed its outline, even where the window keeps its size.
      redrawShadow(own.window);
      save();
    },
    drag(page, phase, x, y) {
      const own = entryOf(page);
      if (!own) return;
      if (phase === "start") {
        const pointer = { x, y };
        const origin = own.window.getBounds();
        const hasEdges = process.platform === "win32" && own.mode === "app" && !own.switching;
        own.drag = { pointer, origin, edges: hasEdges ? edgesAt(origin, pointer) : undefined };
      }
      if (phase === "start" || !own.drag) return;
      const { pointer, origin, edges } = own.drag;
      const travel = between(pointer, { x, y });
      if (edges) own.window.setBounds(pullEdges(origin, edges, travel));
      // With its size: a position alone makes Windows round that anew, and the window grow, between two scales.
      else
        own.window.setBounds({
          ...origin,
          x: Math.round(origin.x + travel.x),
          y: Math.round(origin.y + travel.y),
        });
    },
    owns: (page) => entryOf(page) !== undefined,
    pages: () =>
      [...entries.values()].flatMap(({ window }) => (window.isDestroyed() ? [] : window.webContents)),
  };
}

/** The page's address within the client. */
function pathOf({ threadId, appId }: AppWindowRequest, mode: AppWindowMode): string {
  return `popout/${encodeURIComponent(threadId)}/${encodeURIComponent(appId)}?mode=${mode}`;
}

function modeOf(url: string): AppWindowMode {
  return new URL(url).searchParams.get("mode") === "widget" ? "widget" : "app";
}

function centredAtPointer({ width, height }: Size): Rectangle {
  const { workArea } = screen.getDisplayNearestPoint(screen.getCursorScreenPoint());
  return {
    x: Math.round(workArea.x + (workArea.width - width) / 2),
    y: Math.round(workArea.y + (workArea.height - height) / 2),
    width,
    height,
  };
}

/** Puts the window's record into the mode, and returns the place that the window has there. */
function enter(own: AppWindowEntry, mode: AppWindowMode): Rectangle {
  own.appSize = appSizeOf(own);
  own.mode = mode;
  const bounds = own.window.getBounds();
  const { width, height } = sizeIn(mode, own.appSize);
  return fitInto({ x: bounds.x, y: bounds.y, width, height }, screen.getDisplayMatching(bounds).workArea);
}

function appSizeOf(own: AppWindowEntry): Size {
  if (own.mode === "widget") return own.appSize;
  const { width, height } = placeOf(own);
  return { width, height };
}

/** Where the window is, or will be once its switch has settled. */
function placeOf({ window, switching }: AppWindowEntry): Rectangle {
  const bounds = window.getNormalBounds();
  if (!switching) return bounds;
  const { target, offset } = switching;
  return {
    x: bounds.x + offset.x,
    y: bounds.y + offset.y,
    width: target.width,
    height: target.height,
  };
}

const between = (from: Point, to: Point): Point => ({ x: to.x - from.x, y: to.y - from.y });

/** A Mac draws it around what the page has painted, and keeps it until it is told of a new outline. */
function redrawShadow(window: BrowserWindow): void {
  if (process.platform === "darwin") window.invalidateShadow();
}
