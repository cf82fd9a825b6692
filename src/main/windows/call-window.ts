import {
  type BrowserWindow,
  type BrowserWindowConstructorOptions,
  type HandlerDetails,
  type Rectangle,
  screen,
  type WebContents,
  type WindowOpenHandlerResponse,
} from "electron";
import * as z from "zod/mini";
import type { CallWindowClickArea, CallWindowSize } from "@/packages/desktop-contract/call-window";
import { readJsonFile } from "@/src/main/files/read-json-file";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { FloatingWindow } from "@/src/main/native/native-module";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { anchoredBounds, openingBounds, takesClickAt } from "./call-window-place";
import { panelOptions, showInAllSpaces } from "./panel";
import { fitInto } from "./place-on-display";
import { createPlaceSaver } from "./place-saver";

/**
 * The small window that keeps a call in sight over other applications. The main page opens it empty and draws the
 * call into it, so that the call stays with one page. Sizes and places are in that page's pixels.
 */
export type CallWindow = Readonly<{
  /** Answers what becomes of a window that the main page wants to open. Nothing when it isn't this one. */
  request(details: Pick<HandlerDetails, "url" | "frameName">): WindowOpenHandlerResponse | undefined;
  /** Takes the window that the main page has opened. */
  adopt(window: BrowserWindow, parent: BrowserWindow): void;
  show(visible: boolean): void;
  /** Gives it the size of what the page draws. */
  fit(size: CallWindowSize): void;
  /** Keeps it out of screen captures, also the windows that come later. */
  protect(hidden: boolean): void;
  takeClicks(area: CallWindowClickArea): void;
  /** Whether the page is or was one of these windows. */
  owns(page: WebContents): boolean;
}>;

type Needs = Readonly<{
  /** Where the window's place is kept. */
  file: string;
  /** Without it the window hides with the client on a Mac. */
  floatingWindow?: FloatingWindow;
  account: Pick<CurrentAccount, "onEnding">;
  quit: Pick<Quit, "onSaving">;
}>;

const CALL_WINDOW_URL = "about:blank";
const CALL_WINDOW_NAME = "vesk-call";
const SIZE = { width: 360, height: 300 };
/** Short enough that a press never comes before the window knows where the pointer is. */
const POINTER_CHECK_MS = 16;

const savedPlace = z.strictObject({
  x: z.int(),
  y: z.int(),
  width: z.int().check(z.positive()),
  height: z.int().check(z.positive()),
});

export function createCallWindow({ file, floatingWindow, account, quit }: Needs): CallWindow {
  const pages = new WeakSet<WebContents>();
  let current: BrowserWindow | undefined;
  let isProtected = false;
  let saved = readJsonFile(file, savedPlace);
  let moved: BrowserWindow | undefined;
  let clickArea: CallWindowClickArea = null;
  let clicksPass = false;
  let pointerChecks: NodeJS.Timeout | undefined;

  account.onEnding(close);
  const saver = createPlaceSaver({ file, quit, read: settle });

  function follow(window: BrowserWindow, parent: BrowserWindow): void {
    window.on("move", () => {
      moved = window;
      saver.saveSoon();
    });
    window.on("close", saver.save);

    const end = () => {
      if (window === current) close();
    };
    const endWithDocument = (navigation: Readonly<{ isMainFrame: boolean; isSameDocument: boolean }>) => {
      if (navigation.isMainFrame && !navigation.isSameDocument) end();
    };
    const parentPage = parent.webContents;
    parent.on("closed", end);
    parentPage.on("render-process-gone", end);
    parentPage.on("did-start-navigation", endWithDocument);
    window.on("closed", () => {
      if (window === current) forget();
      if (parent.isDestroyed()) return;
      parent.off("closed", end);
      parentPage.off("render-process-gone", end);
      parentPage.off("did-start-navigation", endWithDocument);
    });
  }

  /** Brings a window that was left half off its display back into view, and keeps its place. */
  function settle(): Rectangle | undefined {
    const window = moved;
    if (!window || window.isDestroyed()) return undefined;
    const bounds = window.getBounds();
    saved = fitInto(bounds, screen.getDisplayMatching(bounds).workArea);
    if (saved.x !== bounds.x || saved.y !== bounds.y) window.setPosition(saved.x, saved.y);
    moved = undefined;
    return saved;
  }

  /** The page may be busy when a press comes, so the host decides ahead who gets it. */
  function followPointer(): void {
    if (!current) return;
    const zoom = current.webContents.getZoomFactor();
    const passes = !takesClickAt(screen.getCursorScreenPoint(), current.getContentBounds(), clickArea, zoom);
    if (passes === clicksPass) return;
    clicksPass = passes;
    current.setIgnoreMouseEvents(passes, { forward: true });
  }

  function show(visible: boolean): void {
    if (!current) return;
    if (visible) {
      current.showInactive();
      pointerChecks ??= setInterval(followPointer, POINTER_CHECK_MS);
    } else {
      current.hide();
      stopPointerChecks();
    }
  }

  function stopPointerChecks(): void {
    clearInterval(pointerChecks);
    pointerChecks = undefined;
  }

  function forget(): void {
    current = undefined;
    stopPointerChecks();
  }

  function close(): void {
    const closed = current;
    saver.save();
    forget();
    closed?.destroy();
  }

  return {
    request(details) {
      if (!isCallWindowRequest(details)) return undefined;
      if (current) return { action: "deny" };
      return { action: "allow", overrideBrowserWindowOptions: callWindowOptions() };
    },
    adopt(window, parent) {
      if (current || !isFromMainFrame(window, parent)) {
        window.destroy();
        return;
      }
      const page = window.webContents;
      current = window;
      pages.add(page);
      window.setContentProtection(isProtected);
      showInAllSpaces(window);
      window.excludedFromShownWindowsMenu = true;
      floatingWindow?.floatWindow(window.getNativeWindowHandle());
      page.setWindowOpenHandler(() => ({ action: "deny" }));
      confineNavigation(page, (url) => url === CALL_WINDOW_URL);
      follow(window, parent);

      const size = saved ?? scaled(SIZE, page.getZoomFactor());
      window.setBounds(openingBounds(saved, size, parent.getBounds(), screen));
      clickArea = null;
      clicksPass = false;
      show(true);
    },
    show,
    fit(size) {
      if (!current) return;
      const bounds = current.getBounds();
      const { workArea } = screen.getDisplayMatching(bounds);
      current.setBounds(anchoredBounds(bounds, scaled(size, current.webContents.getZoomFactor()), workArea));
    },
    protect(hidden) {
      isProtected = hidden;
      current?.setContentProtection(hidden);
    },
    takeClicks(area) {
      clickArea = area;
      followPointer();
    },
    owns: (page) => pages.has(page),
  };
}

function isCallWindowRequest({ url, frameName }: Pick<HandlerDetails, "url" | "frameName">): boolean {
  return url === CALL_WINDOW_URL && frameName === CALL_WINDOW_NAME;
}

/** A frame in the page, such as a document of others, could ask for a window under the same name. */
function isFromMainFrame(window: BrowserWindow, parent: BrowserWindow): boolean {
  return window.webContents.opener === parent.webContents.mainFrame;
}

function callWindowOptions(): BrowserWindowConstructorOptions {
  return {
    ...panelOptions(),
    ...SIZE,
    useContentSize: true,
    focusable: false,
    acceptFirstMouse: true,
    // It draws the call at once when it shows again.
    webPreferences: { backgroundThrottling: false },
  };
}

const scaled = ({ width, height }: CallWindowSize, zoom: number) => ({
  width: Math.round(width * zoom),
  height: Math.round(height * zoom),
});
