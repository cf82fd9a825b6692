/*
 * Plays the parts of Electron that the apps' code calls, without a browser. Scripts given to
 * `executeJavaScript` are evaluated for real, with an `AppDocument` as their `window`, which
 * records the messages, tokens and alerts that reach it. `commit` puts a new document into a page
 * and emits the events of a navigation. Flags and fields such as `removesSheets`, `picture` and
 * `failure` let a test choose what the platform does. The session and the lists of views and
 * windows are shared, so they carry over until `resetRuntime` replaces them.
 */
import { EventEmitter } from "node:events";
import { PlayedPage, PlayedWindow } from "@/src/main/lifecycle/testing/play-window";

/** The disk has no room for it. */
export const TOO_LONG = "too long";

/** What runs in an app's page. Its scripts are run for real. */
export class AppDocument {
  /** Every message that the page has heard, its own included. */
  readonly heard: { __veskBridge: boolean; json: string }[] = [];
  readonly tokens: string[] = [];
  /** What it has shown in boxes of the system. */
  readonly messages: string[] = [];
  /**
   * An arrow function keeps its document even when a script takes it off the window and puts it
   * back later, as the scripts that hold and allow messages do.
   */
  alert = (text: string) => void this.messages.push(text);
  readonly #listeners: Readonly<{ type: string; hear(event: object): void }>[] = [];
  fontsLoad: Promise<unknown> = Promise.resolve();
  __vesk?: { updateToken(token: string): void; ready(): unknown };
  readonly location = { origin: "https://apps.example" };
  /**
   * This class and the two below are made anew for each document, so a script that replaces their
   * methods changes them for its own document only.
   */
  readonly Storage = class {
    setItem(_key: string, value: string): void {
      if (value === TOO_LONG) throw new Error("The quota has been exceeded");
    }
  };
  readonly IDBObjectStore = class {
    add(): void {}
    put(): void {}
  };
  readonly WebSocket = class {
    send(): void {}
  };

  /**
   * With null the page has no `__vesk` until a test calls `boot`, like an app whose own script
   * hasn't run yet.
   */
  constructor(ready: (() => unknown) | null = () => {}) {
    if (ready) this.boot(ready);
  }

  /** What an app's own script does first. */
  boot(ready: () => unknown = () => {}): void {
    this.__vesk = { updateToken: (token) => void this.tokens.push(token), ready };
  }

  addEventListener(type: string, hear: (event: object) => void): void {
    this.#listeners.push({ type, hear });
  }

  /**
   * Calls the listeners at once and in the order in which they were added.
   */
  tell(type: string, event: object = {}): void {
    for (const listener of this.#listeners) if (listener.type === type) listener.hear(event);
  }

  postMessage(data: { __veskBridge: boolean; json: string }, target: string): void {
    if (target !== this.location.origin) throw new Error("The message is for another page");
    this.heard.push(data);
    // Delivered within the call, where a browser would do it later. `source` is the document
    // itself, which the relay compares with its `window`.
    this.tell("message", { source: this, data });
  }

  /** What a hand does in a field. */
  enter(field: Field, value: string, inputType: string | undefined = "insertText"): void {
    // Set before the event, so that a listener reads the new text from the field.
    field.value = value;
    this.tell("input", { isTrusted: true, inputType, composedPath: () => [field] });
  }

  async run(code: string): Promise<unknown> {
    const fonts = { ready: this.fontsLoad };
    // A frame takes 16 ms, so a script that waits for two frames goes on after 32 ms of the test's
    // clock.
    const draw = (callback: () => void) => setTimeout(callback, 16);
    // Only these four names are supplied. Whatever else a script uses, such as `setTimeout` or
    // `crypto`, comes from the test's own globals, and so from a faked clock if there is one.
    const script = new Function(
      "window",
      "location",
      "document",
      "requestAnimationFrame",
      `return (${code})`,
    );
    // As the method is async, a script that throws gives a rejected promise.
    return script(this, this.location, { fonts }, draw);
  }
}

export type Field = { type: string; form?: object; value?: string; isConnected: boolean };

/**
 * Goes on counting from test to test, as `resetRuntime` leaves it alone. Ids therefore start at 1
 * but aren't predictable within a later test.
 */
let pages = 0;

export class WebContents extends PlayedPage {
  readonly id = ++pages;
  url = "";
  document: AppDocument | undefined;
  sheets = new Map<string, string>();
  /**
   * When false, `removeInsertedCSS` fails, and with it the attempt to unveil the page.
   */
  removesSheets = true;
  /**
   * True from the start, so a widget that isn't to be shown has to be stopped explicitly.
   */
  isDrawing = true;
  redraws = 0;
  hasFocus = false;
  picture = new Picture();
  readonly navigationHistory = { clear: () => {} };
  override mainFrame = {
    // Before the first `commit` there is nothing to run the code, and the promise never settles.
    // The caller needs a time limit of its own.
    executeJavaScript: (code: string) => this.document?.run(code) ?? new Promise(() => {}),
  };

  isFocused = () => this.hasFocus;
  /**
   * Only sets the flag. Focusing another page doesn't take the focus from this one.
   */
  focus = () => {
    this.hasFocus = true;
  };
  isMuted = false;
  setAudioMuted = (isMuted: boolean) => void Object.assign(this, { isMuted });
  setFrameRate = () => {};
  isPainting = () => this.isDrawing;
  startPainting = () => {
    this.isDrawing = true;
  };
  stopPainting = () => {
    this.isDrawing = false;
  };
  invalidate = () => void this.redraws++;
  capturePage = async () => this.picture;
  /**
   * Records the address and brings no document. A test calls `commit` for that.
   */
  loadURL = async (url: string) => {
    this.url = url;
  };

  async insertCSS(css: string): Promise<string> {
    const key = `${this.sheets.size}`;
    this.sheets.set(key, css);
    return key;
  }
  async removeInsertedCSS(key: string): Promise<void> {
    if (!this.removesSheets) throw new Error("No such sheet");
    this.sheets.delete(key);
  }

  /** A document arrives and its DOM is there. */
  commit(document = new AppDocument()): AppDocument {
    this.document = document;
    // Inserted sheets belong to the document that has gone. They are cleared before the events, so
    // that one inserted by a listener stays.
    this.sheets.clear();
    this.emit("did-navigate", {}, this.url);
    this.emit("dom-ready");
    return document;
  }
}

/**
 * Only the sizes count: `new Picture(0)` is empty, and a large first number with a small second
 * one makes a snapshot fall back to JPEG.
 */
export class Picture {
  constructor(
    readonly pngBytes = 3,
    readonly jpegBytes = 2,
  ) {}
  isEmpty = () => this.pngBytes === 0;
  toPNG = () => Buffer.alloc(this.pngBytes);
  toJPEG = () => Buffer.alloc(this.jpegBytes);
  /**
   * The width stands where the image's data would be, so a test can read from the address which
   * size was asked for.
   */
  resize = ({ width }: { width: number }) => ({ toDataURL: () => `data:image/png;base64,${width}` });
}

export class WebContentsView {
  static made: WebContentsView[] = [];
  readonly webContents = new WebContents();
  bounds = {};
  radius = 0;
  isVisible = true;

  constructor() {
    // Lets a test reach views that the code under test has made by itself.
    WebContentsView.made.push(this);
  }

  setBackgroundColor = () => {};
  setBounds = (bounds: object) => void Object.assign(this, { bounds });
  setBorderRadius = (radius: number) => void Object.assign(this, { radius });
  setVisible = (isVisible: boolean) => void Object.assign(this, { isVisible });
}

export class BrowserWindow extends PlayedWindow {
  static override opened: BrowserWindow[] = [];
  override readonly webContents = new WebContents();
  readonly shown = new Set<WebContentsView>();
  readonly contentView = {
    addChildView: (view: WebContentsView) => void this.shown.add(view),
    removeChildView: (view: WebContentsView) => void this.shown.delete(view),
  };

  /** Its page, whose apps these are. */
  get owner() {
    return this.webContents.asHost();
  }
}

/** The apps' web session, whose erasures a test can let fail. */
class Partition extends EventEmitter {
  cleared: string[] = [];
  failure: Error | undefined;
  connected: string[] = [];
  /** Tells the host of a request that a page has got an answer to. */
  complete = (_details: object) => {};
  webRequest = {
    // Keeps the latest listener, which a test then calls through `complete`.
    onCompleted: (complete: (details: object) => void) => void Object.assign(this, { complete }),
  };

  setPermissionRequestHandler = () => {};
  setPermissionCheckHandler = () => {};
  preconnect = ({ url }: { url: string }) => void this.connected.push(url);
  clearStorageData = () => this.#clear("storage");
  clearCache = () => this.#clear("cache");

  /**
   * While `failure` is set, both kinds of clearing reject and nothing is added to `cleared`.
   */
  async #clear(what: string): Promise<void> {
    if (this.failure) throw this.failure;
    this.cleared.push(what);
  }
}

/**
 * `fromPartition` looks the partition up at each call, so code that asks after a reset gets the
 * new one, while a session fetched earlier stays the old one.
 */
export const runtime = {
  partition: new Partition(),
  openedOutside: [] as string[],
  WebContentsView,
  BrowserWindow,
  app: { whenReady: async () => {}, getPath: () => "" },
  session: { fromPartition: () => runtime.partition },
  shell: { openExternal: async (url: string) => void runtime.openedOutside.push(url) },
};

/**
 * Replaces the contents and not `runtime` itself, since the mocked module goes on using that
 * object.
 */
export function resetRuntime(): void {
  WebContentsView.made = [];
  BrowserWindow.opened = [];
  runtime.partition = new Partition();
  runtime.openedOutside = [];
}
