import { EventEmitter } from "node:events";
import type { BrowserWindow, Rectangle, WebContents } from "electron";

type OpenHandler = (details: { url: string }) => Readonly<{ action: string }>;

/** What the host's services see of a page, apart from what runs in it. */
export class PlayedPage extends EventEmitter {
  readonly session = new EventEmitter();
  readonly sent: unknown[][] = [];
  mainFrame: object = {};
  opener: object | null = null;
  process = 7;
  isRunning = true;
  isGone = false;
  reloads = 0;
  zoom = 1;
  open: OpenHandler = () => ({ action: "allow" });

  isDestroyed = () => this.isGone;
  isCrashed = () => !this.isRunning;
  isLoading = () => false;
  getOSProcessId = () => (this.isRunning ? this.process : 0);
  getZoomFactor = () => this.zoom;
  setWindowOpenHandler = (open: OpenHandler) => void Object.assign(this, { open });
  send = (...message: unknown[]) => void this.sent.push(message);
  forcefullyCrashRenderer = () => this.end("crashed");
  reload(): void {
    this.isRunning = true;
    this.reloads += 1;
  }

  end(reason: string): void {
    this.isRunning = false;
    this.emit("render-process-gone", {}, { reason });
  }
  close(): void {
    this.isGone = true;
    this.emit("destroyed");
  }
  asHost = () => this as unknown as WebContents;
}

/** What they see of a window, which has no screen to keep to. */
export class PlayedWindow extends EventEmitter {
  static opened: PlayedWindow[] = [];

  readonly webContents = new PlayedPage();
  state: "hidden" | "shown" | "focused" | "closed" = "hidden";
  size: "normal" | "minimized" | "maximized" | "full-screen" = "normal";
  bounds: Rectangle;
  minimum: readonly [width: number, height: number] = [0, 0];
  isResizable = true;
  address = "";
  #normalBounds: Rectangle | undefined;

  constructor(
    { x = 100, y = 100, width = 900, height = 700 }: Partial<Rectangle> = {},
    page: Partial<PlayedPage> = {},
  ) {
    super();
    this.bounds = { x, y, width, height };
    Object.assign(this.webContents, page);
    new.target.opened.push(this);
  }

  isDestroyed = () => this.state === "closed";
  isVisible = () => this.state === "shown" || this.state === "focused";
  isFocused = () => this.state === "focused";
  isMinimized = () => this.size === "minimized";
  isMaximized = () => this.size === "maximized";
  isFullScreen = () => this.size === "full-screen";
  getBounds = () => ({ ...this.bounds });
  getContentBounds = this.getBounds;
  getNormalBounds = () => this.#normalBounds ?? this.getBounds();
  center = () => this.setPosition(100, 100);
  setPosition = (x: number, y: number) => this.setBounds({ x, y });
  setResizable = (isResizable: boolean) => void Object.assign(this, { isResizable });
  setAlwaysOnTop = () => {};
  setVisibleOnAllWorkspaces = () => {};
  setFullScreen = () => {};
  setTitle = () => {};
  invalidateShadow = () => {};

  /** Also what a reload does. */
  async loadURL(url: string): Promise<void> {
    this.address = url;
    this.webContents.emit("did-start-navigation", { url, isMainFrame: true, isSameDocument: false });
  }
  setMinimumSize(...minimum: [width: number, height: number]): void {
    this.minimum = minimum;
    this.setBounds({});
  }
  setBounds(change: Partial<Rectangle>): void {
    const { x, y, width, height } = { ...this.bounds, ...change };
    const [wide, high] = [Math.max(width, this.minimum[0]), Math.max(height, this.minimum[1])];
    const last = this.bounds;
    this.bounds = { x, y, width: wide, height: high };
    if (x !== last.x || y !== last.y) this.emit("move");
    if (wide !== last.width || high !== last.height) this.emit("resize");
  }
  maximize(): void {
    this.#normalBounds = this.bounds;
    this.size = "maximized";
    this.setBounds({ x: 0, y: 0, width: 1600, height: 1000 });
  }
  show(): void {
    this.state = "focused";
    this.emit("show");
  }
  showInactive(): void {
    this.state = "shown";
    this.emit("show");
  }
  focus(): void {
    if (this.isVisible()) this.state = "focused";
  }
  hide(): void {
    this.state = "hidden";
  }
  destroy(): void {
    this.state = "closed";
    this.webContents.close();
    this.emit("closed");
  }

  /** What the button in the window's corner does, and the keys for it. */
  close(): void {
    let isHeld = false;
    this.emit("close", { preventDefault: () => (isHeld = true) });
    if (!isHeld) this.destroy();
  }
  asHost = () => this as unknown as BrowserWindow;
}
