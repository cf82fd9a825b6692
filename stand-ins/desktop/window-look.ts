/*
 * Records window settings in one `look` object instead of drawing anything. The setters write into
 * it and the getters answer from it, with a default where a setting was never given, so the host
 * reads a change back at once. Other modules read the same object directly: the window actions
 * take clicks, flashing, unread text and taskbar buttons from it, and the focus code takes the
 * window's type.
 */
import { EventEmitter } from "node:events";
import type {
  BrowserWindowConstructorOptions,
  BrowserWindow as DesktopWindow,
  ThumbarButton,
} from "electron";

type Offered =
  | "flashFrame"
  | "getBackgroundColor"
  | "invalidateShadow"
  | "isAlwaysOnTop"
  | "isContentProtected"
  | "isFocusable"
  | "isResizable"
  | "isVisibleOnAllWorkspaces"
  | "setAlwaysOnTop"
  | "setContentProtection"
  | "setFocusable"
  | "setHasShadow"
  | "setIgnoreMouseEvents"
  | "setOverlayIcon"
  | "setResizable"
  | "setSkipTaskbar"
  | "setThumbarButtons"
  | "setTitleBarOverlay"
  | "setVibrancy"
  | "setVisibleOnAllWorkspaces";

/** What the system draws around a page, or does with the window among others. */
export type WindowLook = BrowserWindowConstructorOptions & {
  isContentProtected?: boolean;
  isOnAllWorkspaces?: boolean;
  ignoresMouse?: boolean;
  /** Hiding the client leaves it where it is. */
  staysWithoutClient?: boolean;
  unread?: string;
  isFlashing?: boolean;
  taskbarButtons?: readonly ThumbarButton[];
};

/** Keeps what only a real desktop could show, so that the host reads back what it has set. */
export class WindowWithLook extends EventEmitter implements Pick<DesktopWindow, Offered> {
  excludedFromShownWindowsMenu = false;

  /**
   * The object is held, not copied, so the setters change what the caller passed in. Two windows
   * built from one options object would share their settings.
   */
  constructor(readonly look: WindowLook) {
    super();
  }

  getBackgroundColor = () => this.look.backgroundColor ?? "#FFFFFF";
  isAlwaysOnTop = () => this.look.alwaysOnTop ?? false;
  isContentProtected = () => this.look.isContentProtected ?? false;
  /**
   * A window takes focus and can be resized unless the options say otherwise, whereas the other
   * flags start as false.
   */
  isFocusable = () => this.look.focusable ?? true;
  isResizable = () => this.look.resizable ?? true;
  isVisibleOnAllWorkspaces = () => this.look.isOnAllWorkspaces ?? false;

  invalidateShadow() {}

  flashFrame(isFlashing: boolean) {
    this.look.isFlashing = isFlashing;
  }
  setAlwaysOnTop(alwaysOnTop: boolean) {
    this.look.alwaysOnTop = alwaysOnTop;
  }
  setContentProtection(isContentProtected: boolean) {
    this.look.isContentProtected = isContentProtected;
  }
  setFocusable(focusable: boolean) {
    this.look.focusable = focusable;
  }
  setHasShadow(hasShadow: boolean) {
    this.look.hasShadow = hasShadow;
  }
  setIgnoreMouseEvents(ignoresMouse: boolean) {
    this.look.ignoresMouse = ignoresMouse;
  }
  /**
   * Only the description is kept, and `taskbarButton` reports it as unread.
   */
  setOverlayIcon(_picture: unknown, description: string) {
    this.look.unread = description;
  }
  setResizable(resizable: boolean) {
    this.look.resizable = resizable;
  }
  setSkipTaskbar(skipTaskbar: boolean) {
    this.look.skipTaskbar = skipTaskbar;
  }
  setThumbarButtons(taskbarButtons: readonly ThumbarButton[]) {
    // The host's own button objects stay here, so `pressCallButton` can run their `click`. A new
    // list replaces the old one whole.
    this.look.taskbarButtons = taskbarButtons;
    return true;
  }
  setTitleBarOverlay(titleBarOverlay: NonNullable<WindowLook["titleBarOverlay"]>) {
    this.look.titleBarOverlay = titleBarOverlay;
  }
  setVibrancy(vibrancy: WindowLook["vibrancy"] | null) {
    // The option's type has no null, so null is stored as not set.
    this.look.vibrancy = vibrancy ?? undefined;
  }
  setVisibleOnAllWorkspaces(isOnAllWorkspaces: boolean) {
    this.look.isOnAllWorkspaces = isOnAllWorkspaces;
  }
}
