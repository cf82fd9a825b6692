import type { Details } from "electron";
import { appEvents } from "./app-lifecycle";
import { visibility } from "./app-visibility";
import type { BrowserWindow } from "./browser-window";
import { hostEvent } from "./host-event";
import { nativeTheme } from "./native-theme";
import { setOnline } from "./net";
import { openWindows } from "./open-windows";
import { toBrowserAddress } from "./page-addresses";
import { changeDisplays, movePointer } from "./screen";
import { leaveApplication } from "./window-coverage";

/**
 * What happens to windows from outside. A window is named by its page's address, as the browser shows it; without
 * one the oldest is meant, which is the main window.
 */
export const windowActions = {
  windows: () =>
    openWindows().map((window) => ({
      address: addressOf(window),
      title: window.getTitle(),
      bounds: window.getBounds(),
      isVisible: window.isVisible(),
      isFocused: window.isFocused(),
      isFullScreen: window.isFullScreen(),
      isCrashed: window.webContents.isCrashed(),
      /** Whether it is missing in pictures of the screen. */
      isProtected: window.isContentProtected(),
      /** Otherwise they reach what lies below. */
      takesClicks: !window.look.ignoresMouse,
    })),
  /** The pages that lie over those of windows, such as the assistant's apps, in the order in which they were added. */
  views: () => Promise.all(openWindows().flatMap(describeViews)),
  /** What Windows shows on the window's button in the taskbar. */
  taskbarButton(address?: string) {
    const { unread = "", isFlashing = false } = windowAt(address).look;
    return { unread, isFlashing };
  },
  /** What Windows has under the window's preview while a call is on. */
  callButtons: (address?: string) =>
    (windowAt(address).look.taskbarButtons ?? []).map(({ tooltip = "", flags = [] }) => ({
      tooltip,
      isEnabled: !flags.includes("disabled"),
    })),
  pressCallButton(tooltip: string, address?: string): void {
    const buttons = windowAt(address).look.taskbarButtons ?? [];
    const button = buttons.find((each) => each.tooltip === tooltip && !each.flags?.includes("disabled"));
    if (!button) throw new Error(`The taskbar has no “${tooltip}” to press`);
    button.click();
  },
  focusWindow: (address?: string) => windowAt(address).focus(),
  closeWindow: (address?: string) => windowAt(address).close(),
  /** With the pointer, by the title bar or by the edges. */
  moveWindow(bounds: Parameters<BrowserWindow["setBounds"]>[0], address?: string): void {
    const window = windowAt(address);
    const { width, height } = window.getBounds();
    const isResized = (bounds.width ?? width) !== width || (bounds.height ?? height) !== height;
    // Windows gives a see-through window no edges.
    const hasEdges = window.isResizable() && !(process.platform === "win32" && window.look.transparent);
    if (isResized && !hasEdges) throw new Error("This window has no edges to resize it by");
    window.setBounds(bounds);
  },

  crashPage: (address?: string) => windowAt(address).webContents.forcefullyCrashRenderer(),
  /** As the system sees it: the page itself goes on. */
  setPageResponsive: (isResponsive: boolean, address?: string) =>
    void windowAt(address).webContents.emit(isResponsive ? "responsive" : "unresponsive"),

  /** The page really stands still, so the client hears of both its silence and its return. */
  hangPage: (milliseconds: number, address?: string) => windowAt(address).webContents.hang(milliseconds),
  /** One of the browser's helpers ends, such as the one for graphics. */
  endHelper: (details: Details) => void appEvents.emit("child-process-gone", hostEvent({}), details),
  /** A horizontal swipe on the trackpad. */
  swipe: (direction: "left" | "right", address?: string) =>
    void windowAt(address).emit("swipe", hostEvent({}), direction),

  /** A click on the Dock icon. */
  activateApplication(): void {
    visibility.show();
    visibility.focus();
    appEvents.emit(
      "activate",
      hostEvent({}),
      openWindows().some((window) => window.isVisible()),
    );
  },
  hideApplication: visibility.hide,
  leaveApplication,

  changeDisplays,
  movePointer,
  darkenSystem: (isDark: boolean) => nativeTheme.darkenSystem(isDark),
  setOnline,
};

/** An empty page that another one draws into has no address. */
const addressOf = (window: BrowserWindow) => toBrowserAddress(window.webContents.getURL()) || "about:blank";

function describeViews(window: BrowserWindow) {
  const { width, height } = window.getContentBounds();
  // One without an address may never get a page.
  const views = window.contentView.children.filter(({ webContents }) => webContents.getURL());
  return views.map(async (view) => {
    const { x, y } = view.getBounds();
    return {
      window: addressOf(window),
      address: view.webContents.getURL(),
      /** The browser's own name for the page. */
      targetId: (await view.webContents.target).targetId,
      isShown: view.getVisible() && x < width && y < height,
      /** In the pixels of the window's page. */
      place: view.layer?.placeOf(view),
    };
  });
}

function windowAt(address?: string): BrowserWindow {
  const windows = openWindows();
  const window = address ? windows.find((candidate) => addressOf(candidate) === address) : windows[0];
  if (!window) throw new Error(`No window is open${address ? ` on ${address}` : ""}`);
  return window;
}
