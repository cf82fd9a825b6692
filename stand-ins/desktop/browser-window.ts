/*
 * Plays the desktop runtime's window on top of a browser page. The flags and rectangles kept here
 * are the record that getters answer from, and #reflect passes them on to the frame and the page.
 * Changes of place or size go through #moveTo, which rounds, applies the minimum and emits the
 * events. On a display the flow also runs backwards: focus and resize reports from the page make
 * the window read its real place and adopt it. Both ways of ending, destroy and the page's own
 * end, meet in #forget, which acts once.
 */
import type { BrowserWindowConstructorOptions, BrowserWindow as DesktopWindow, Rectangle } from "electron";
import { appName } from "./app-folders";
import { appEvents, lifecycle, noteWindowClosed } from "./app-lifecycle";
import { isHeadless } from "./command-line";
import { DrawnPage } from "./drawn-page";
import { hostEvent, isAllowed } from "./host-event";
import { nativeTheme } from "./native-theme";
import { forgetWindow, openWindows, rememberWindow } from "./open-windows";
import { screen } from "./screen";
import { openTarget, type Target } from "./targets";
import { ViewLayer } from "./view-layer";
import { WebContents } from "./web-contents";
import { ContentView } from "./web-contents-view";
import { focusedWindow, moveFocus, passFocusOn } from "./window-focus";
import { WindowFrame } from "./window-frame";
import { WindowWithLook } from "./window-look";

/**
 * The part of the runtime's window that is played here. The class implements a Pick of these
 * names, so a signature that strays from the real one fails to compile.
 */
type Offered =
  | "blur"
  | "center"
  | "close"
  | "destroy"
  | "focus"
  | "getBounds"
  | "getContentBounds"
  | "getContentSize"
  | "getNativeWindowHandle"
  | "getNormalBounds"
  | "getPosition"
  | "getSize"
  | "getTitle"
  | "hide"
  | "isDestroyed"
  | "isFocused"
  | "isFullScreen"
  | "isMaximized"
  | "isMinimized"
  | "isVisible"
  | "loadURL"
  | "maximize"
  | "minimize"
  | "restore"
  | "setBackgroundColor"
  | "setBounds"
  | "setContentBounds"
  | "setContentSize"
  | "setFullScreen"
  | "setMinimumSize"
  | "setPosition"
  | "setSize"
  | "setTitle"
  | "show"
  | "showInactive"
  | "unmaximize";

let lastId = 0;
/** On a display. */
const FOCUS_SETTLES_MS = 50;

/** A window of the client. It has no frame of its own, so its page fills it. */
export class BrowserWindow extends WindowWithLook implements Pick<DesktopWindow, Offered> {
  readonly id = ++lastId;
  readonly webContents: WebContents;
  readonly contentView: ContentView;
  readonly #frame: WindowFrame;
  /** A page that must keep its pace while it is hidden. */
  readonly #staysAwake: boolean;
  #title: string;
  #bounds: Rectangle;
  /** Where the window was before it was maximized. */
  #normalBounds: Rectangle;
  /** Where it was before it filled the screen. */
  #windowedBounds: Rectangle;
  #minimum: Readonly<{ width: number; height: number }>;
  #isShown = false;
  #wasShown = false;
  #isMinimized = false;
  #isMaximized = false;
  #isFullScreen = false;
  #isDestroyed = false;

  static getAllWindows = openWindows;
  static getFocusedWindow = () => focusedWindow() ?? null;
  static fromId = (id: number) => openWindows().find((window) => window.id === id) ?? null;
  static fromWebContents = (page: unknown) =>
    openWindows().find((window) => window.webContents === page) ?? null;

  /** Without a target, which comes with a page that another page opened, the browser opens a new one. */
  constructor(options: BrowserWindowConstructorOptions = {}, opened?: Promise<Target>) {
    super({ ...options });
    // Node warns once an event has more than ten listeners; zero lifts that limit.
    this.setMaxListeners(0);
    const { title = appName(), minWidth = 0, minHeight = 0, show = true, webPreferences = {} } = options;
    this.#title = title;
    this.#minimum = { width: minWidth, height: minHeight };
    this.#staysAwake = webPreferences.backgroundThrottling === false;
    // The three rectangles may share one object, because #moveTo replaces #bounds and never
    // changes it in place. The getters hand out copies for the same reason.
    this.#bounds = openingBounds(options);
    this.#normalBounds = this.#bounds;
    this.#windowedBounds = this.#bounds;

    // A page with a partition is given no browser target here, even if one was passed in, and
    // further down it doesn't follow the person either.
    this.webContents = webPreferences.partition
      ? new DrawnPage(webPreferences)
      : new WebContents(opened ?? openTarget(this.#bounds), webPreferences);
    this.contentView = new ContentView(new ViewLayer(this.webContents));
    this.#frame = new WindowFrame(this.webContents.target);
    this.#reflect();
    this.#paint();
    this.#followPage();
    if (!isHeadless() && !webPreferences.partition) this.#followPerson();
    // The window is registered before it is announced, and shown only afterwards, so listeners of
    // "browser-window-created" can still subscribe to "show", which is emitted synchronously.
    rememberWindow(this);
    appEvents.emit("browser-window-created", hostEvent({}), this);
    if (show) this.show();
  }

  loadURL(url: string): Promise<void> {
    return this.webContents.loadURL(url);
  }

  getTitle = () => this.#title;

  setTitle(title: string): void {
    this.#title = title;
  }

  setBackgroundColor(color: string): void {
    this.look.backgroundColor = color;
    this.#paint();
  }

  /** Names the window to the system's libraries. */
  getNativeWindowHandle(): Buffer {
    // Eight bytes in the machine's byte order: on a little-endian one, id 3 becomes 03 followed by
    // seven zero bytes.
    return Buffer.from(BigUint64Array.of(BigInt(this.id)).buffer);
  }

  isVisible = () => this.#isShown && !this.#isMinimized;
  isFocused = () => focusedWindow() === this;
  isMinimized = () => this.#isMinimized;
  isMaximized = () => this.#isMaximized;
  isFullScreen = () => this.#isFullScreen;
  isDestroyed = () => this.#isDestroyed;

  show(): void {
    this.showInactive();
    this.focus();
  }

  showInactive(): void {
    if (this.#isShown) return;
    this.#isShown = true;
    this.#wasShown = true;
    this.#reflect();
    this.emit("show");
  }

  hide(): void {
    if (!this.#isShown) return;
    this.#isShown = false;
    this.#reflect();
    // By now isVisible() answers false for this window, so the flag has to change before the focus
    // is passed on. The same order holds in minimize().
    passFocusOn(this);
    this.emit("hide");
  }

  focus(): void {
    if (!this.isVisible() || !this.isFocusable()) return;
    moveFocus(this);
    if (!isHeadless()) this.webContents.tell("Page.bringToFront");
  }

  blur(): void {
    passFocusOn(this);
  }

  minimize(): void {
    if (this.#isMinimized) return;
    this.#isMinimized = true;
    this.#reflect();
    passFocusOn(this);
    this.emit("minimize");
  }

  restore(): void {
    // Undoes one step at a time: a window that was maximized and then minimized comes back
    // maximized, and only a second call gives it its former size.
    if (!this.#isMinimized) {
      this.unmaximize();
      return;
    }
    this.#isMinimized = false;
    this.#reflect();
    this.emit("restore");
    this.focus();
  }

  maximize(): void {
    if (this.#isMaximized) return;
    // Must be saved before #moveTo overwrites #bounds, or unmaximize() would have nothing to
    // return to.
    this.#normalBounds = this.#bounds;
    this.#isMaximized = true;
    this.#moveTo(screen.getDisplayMatching(this.#bounds).workArea);
    this.emit("maximize");
  }

  unmaximize(): void {
    if (!this.#isMaximized) return;
    this.#isMaximized = false;
    this.#moveTo(this.#normalBounds);
    this.emit("unmaximize");
  }

  /** Takes a moment, as the system's own transition does, which resizes the window before it reports its end. */
  setFullScreen(isFullScreen: boolean): void {
    const state = isFullScreen ? "fullscreen" : "normal";
    void this.#frame.show(state, this.#windowedBounds).then(() => {
      // The frame answers later, so the window may be gone by then, or an earlier call may have
      // brought it to the same state already. Two quick calls with true therefore emit
      // "enter-full-screen" once.
      if (this.#isDestroyed || isFullScreen === this.#isFullScreen) return;
      const bounds = isFullScreen ? screen.getDisplayMatching(this.#bounds).bounds : this.#windowedBounds;
      // The two rectangles trade places. An 800×600 window on a 1920×1080 display keeps 800×600
      // here while #bounds becomes 1920×1080, and leaving swaps them back. The flag is set before
      // #moveTo, since #reflect chooses the frame's state by it.
      this.#windowedBounds = this.#bounds;
      this.#isFullScreen = isFullScreen;
      this.#moveTo(bounds);
      this.emit(isFullScreen ? "enter-full-screen" : "leave-full-screen");
    });
  }

  getBounds = () => ({ ...this.#bounds });
  getContentBounds = this.getBounds;

  getNormalBounds(): Rectangle {
    // Being maximized takes precedence: a window that was maximized before it filled the screen
    // still reports its place from before both.
    const windowed = this.#isFullScreen ? this.#windowedBounds : this.#bounds;
    return { ...(this.#isMaximized ? this.#normalBounds : windowed) };
  }

  getSize = () => [this.#bounds.width, this.#bounds.height];
  getContentSize = this.getSize;
  getPosition = () => [this.#bounds.x, this.#bounds.y];

  setBounds(bounds: Partial<Rectangle>): void {
    this.#moveTo({ ...this.#bounds, ...bounds });
  }

  setContentBounds(bounds: Rectangle): void {
    this.setBounds(bounds);
  }

  setSize(width: number, height: number): void {
    this.setBounds({ width, height });
  }

  setContentSize(width: number, height: number): void {
    this.setBounds({ width, height });
  }

  setPosition(x: number, y: number): void {
    this.setBounds({ x, y });
  }

  setMinimumSize(width: number, height: number): void {
    // Takes effect with the next #moveTo; the present size is left as it is.
    this.#minimum = { width, height };
  }

  center(): void {
    this.setBounds(centred(this.#bounds));
  }

  close(): void {
    // Listeners of "close" may refuse here, whereas destroy() asks nobody.
    if (!this.#isDestroyed && isAllowed(this, "close", {})) this.destroy();
  }

  destroy(): void {
    if (this.#isDestroyed) return;
    this.webContents.close();
    this.#forget();
  }

  #paint(): void {
    const { backgroundColor, transparent, vibrancy } = this.look;
    // A colour of its own wins, then transparency, then vibrancy. With none of them the page's
    // background is left alone.
    const color = backgroundColor ?? (transparent ? "#00000000" : vibrancy && vibrantColor());
    if (color) this.webContents.paintBehind(color);
  }

  #followPage(): void {
    const page = this.webContents;
    page.once("first-paint", () => {
      // Windows may not tell of a hidden window whose page lies under the system's buttons.
      const isCovered = process.platform === "win32" && !!this.look.titleBarOverlay;
      if (this.#isShown || !isCovered) this.emit("ready-to-show");
    });
    page.once("destroyed", () => this.#forget());
    page.on("page-title-updated", (_event, title, isExplicit) => {
      if (isAllowed(this, "page-title-updated", {}, title, isExplicit)) this.#title = title;
    });
    const repaint = () => this.#paint();
    // The theme outlives the window, so the listener has to be taken off at the end; otherwise it
    // would keep the closed window in memory and go on painting it.
    nativeTheme.on("updated", repaint);
    this.once("closed", () => nativeTheme.off("updated", repaint));
    page.on("unresponsive", () => this.emit("unresponsive"));
    page.on("responsive", () => this.emit("responsive"));
    // Windows that the page opens come from this same constructor, so they follow their pages in
    // the same way.
    page.openWindow = (options, opened) => new BrowserWindow(options, opened && Promise.resolve(opened));
  }

  /** On a display the person moves, focuses and closes the browser's windows by hand. */
  #followPerson(): void {
    const adoptPlace = async () => {
      const place = await this.#frame.read();
      // The window may have been destroyed while its place was read. A place that equals the known
      // one ends early in #moveTo, so adopting it doesn't set off another round.
      if (place && !this.#isDestroyed) this.#moveTo(place);
    };
    let leaving: NodeJS.Timeout | undefined;
    this.webContents.on("page-focus", (hasFocus) => {
      clearTimeout(leaving);
      if (hasFocus) moveFocus(this);
      // When a window closes, the next one gets the focus, loses it and gets it again.
      else leaving = setTimeout(() => this.isFocused() && moveFocus(undefined), FOCUS_SETTLES_MS);
      void adoptPlace();
    });
    this.webContents.on("page-resize", adoptPlace);
    this.once("closed", () => {
      // There is neither a Dock nor a tray from which the client could come back.
      if (!openWindows().some((window) => window.isVisible())) lifecycle.quit();
    });
  }

  /**
   * The order matters. The flag comes first, so that a second call, as from the page's "destroyed"
   * after destroy(), does nothing. The window leaves the list before "closed" is emitted, because
   * a listener there looks for visible windows among the open ones, and this one's own flags may
   * still say that it is shown.
   */
  #forget(): void {
    if (this.#isDestroyed) return;
    this.#isDestroyed = true;
    forgetWindow(this);
    passFocusOn(this);
    this.emit("closed");
    noteWindowClosed();
  }

  /** A window that was never shown stays open in the browser, so that its page paints before it shows. */
  #reflect(): void {
    // Three cases: never shown counts as open, hidden after being shown counts as minimized, and a
    // page that must stay awake is never minimized in the browser, although isMinimized() may say
    // so.
    const isHidden = this.#isMinimized || (this.#wasShown && !this.#isShown);
    const state = isHidden && !this.#staysAwake ? "minimized" : this.#isFullScreen ? "fullscreen" : "normal";
    void this.#frame.show(state, this.#bounds);
    this.webContents.resize(this.#bounds);
  }

  /**
   * The one place where #bounds changes after construction. Sizes are rounded and then raised to
   * the minimum: with a minimum width of 400, a wanted 300.6 becomes 301 and then 400. If nothing
   * differs after that, neither the browser nor a listener hears of it. Listeners run last and so
   * read the new bounds.
   */
  #moveTo(wanted: Rectangle): void {
    const previous = this.#bounds;
    this.#bounds = {
      x: Math.round(wanted.x),
      y: Math.round(wanted.y),
      width: Math.max(Math.round(wanted.width), this.#minimum.width),
      height: Math.max(Math.round(wanted.height), this.#minimum.height),
    };
    const { x, y, width, height } = this.#bounds;
    const isMoved = x !== previous.x || y !== previous.y;
    const isResized = width !== previous.width || height !== previous.height;
    if (!isMoved && !isResized) return;
    this.#reflect();
    if (isResized) this.emit("resize");
    if (isResized) this.emit("resized");
    if (isMoved) this.emit("move");
    if (isMoved) this.emit("moved");
  }
}

/** Something like what a Mac lets through of the desktop. */
function vibrantColor(): string {
  return nativeTheme.shouldUseDarkColors ? "#2A2A2A" : "#ECECEC";
}

/**
 * A position counts only when both coordinates are given; with x alone the window is centred.
 */
function openingBounds({ x, y, width = 800, height = 600 }: BrowserWindowConstructorOptions): Rectangle {
  return x === undefined || y === undefined ? centred({ width, height }) : { x, y, width, height };
}

/**
 * Centres within the primary display's work area, whose own offset is added: 800×600 in an area of
 * 1920×1040 that starts at 0, 40 lands at 560, 260.
 */
function centred({ width, height }: Readonly<{ width: number; height: number }>): Rectangle {
  const { workArea } = screen.getPrimaryDisplay();
  return {
    x: workArea.x + Math.round((workArea.width - width) / 2),
    y: workArea.y + Math.round((workArea.height - height) / 2),
    width,
    height,
  };
}
