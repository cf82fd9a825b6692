import { EventEmitter } from "node:events";
import type {
  BrowserWindowConstructorOptions,
  WebContents as DesktopPage,
  IpcMainInvokeEvent,
  RenderProcessGoneDetails,
  WebPreferences,
} from "electron";
import { appEvents } from "./app-lifecycle";
import { playsGpu } from "./chromium";
import { readColor } from "./colors";
import { isHeadless } from "./command-line";
import { copyImage } from "./copy-image";
import { type DevtoolsSession, passIfGone } from "./devtools-connection";
import { followEmbeddedFrames } from "./embedded-frames";
import { hostEvent } from "./host-event";
import { answerInvoke } from "./ipc-main";
import { followColorScheme } from "./native-theme";
import { openPages } from "./open-pages";
import { followOpenedPages } from "./opened-pages";
import { toBrowserAddress } from "./page-addresses";
import { MEDIA_CHANNEL, type MediaWish } from "./page-bridge";
import { answerPageCalls, messageScript } from "./page-calls";
import { followDocuments, type PageDocuments } from "./page-documents";
import { showWindowFocus } from "./page-focus";
import { answerMedia, grantPermissions, refusePermissions } from "./page-permissions";
import { findProcessId } from "./page-process";
import { followReports } from "./page-reports";
import { holdDocument, whenKeyIsGiven } from "./page-server";
import { factorOf, PageZoom } from "./page-zoom";
import { holdBehindProxy } from "./proxy";
import { requestDownload } from "./request-download";
import { watchResponses } from "./response-watch";
import { type Session, session } from "./session";
import { presentAsHardware } from "./software-gpu";
import type { Target } from "./targets";
import { PageFrames, runScript, type WebFrameMain } from "./web-frame-main";
import { changeHeaders, PartitionRequests } from "./web-request";

type EditingCommand =
  "undo" | "redo" | "cut" | "copy" | "paste" | "pasteAndMatchStyle" | "delete" | "selectAll";

type Offered =
  | EditingCommand
  | "close"
  | "copyImageAt"
  | "downloadURL"
  | "executeJavaScript"
  | "focus"
  | "forcefullyCrashRenderer"
  | "getOSProcessId"
  | "getTitle"
  | "getURL"
  | "getZoomFactor"
  | "getZoomLevel"
  | "isCrashed"
  | "isDestroyed"
  | "isFocused"
  | "isLoading"
  | "loadURL"
  | "reload"
  | "replaceMisspelling"
  | "send"
  | "setWindowOpenHandler"
  | "setZoomFactor"
  | "setZoomLevel"
  | "showDefinitionForSelection"
  | "toggleDevTools";

type OpenPage = Pick<Target, "session" | "isEmpty"> &
  Readonly<{
    documents: PageDocuments;
    /** Settles when the page's process has taken all that was told to it so far. */
    isSetUp: Promise<unknown>;
  }>;
type PageWindow = Readonly<{ webContents: WebContents; loadURL(url: string): unknown; destroy(): void }>;
type OpenHandler = Parameters<DesktopPage["setWindowOpenHandler"]>[0];

const { defaultSession } = session;
let lastId = 0;

/** One page, with its process and its frames. */
export class WebContents extends EventEmitter implements Pick<DesktopPage, Offered> {
  readonly id = ++lastId;
  readonly navigationHistory = {
    clear: () => void this.#page.then(({ documents }) => documents.clearHistory()).catch(passIfGone),
  };
  /** Makes the window for a page that this one opens. A page without it opens none. */
  openWindow: ((options: BrowserWindowConstructorOptions, page?: Target) => PageWindow) | undefined;
  focusedFrame: WebFrameMain | null = null;
  /** The frame that opened this page, and can draw into it. */
  opener: WebFrameMain | null = null;
  readonly #frames = new PageFrames();
  readonly #watchResponse = watchResponses(this);
  readonly #zoom: PageZoom;
  readonly #page: Promise<OpenPage>;
  #documents: PageDocuments | undefined;
  #decideOpening: OpenHandler = () => ({ action: "allow" });
  #title = "";
  #isFocused = false;
  #processId = 0;
  #isCrashed = false;
  #isDestroyed = false;

  static getAllWebContents(): WebContents[] {
    return [...openPages.values()];
  }

  static fromId(id: number): WebContents | undefined {
    return openPages.get(id);
  }

  /** The page's first commands queue up until the browser has opened it. */
  constructor(
    readonly target: Promise<Target>,
    preferences: WebPreferences = {},
    readonly session: Session = defaultSession,
  ) {
    super();
    this.setMaxListeners(0);
    this.#zoom = new PageZoom((...command) => this.tell(...command), !session.browser);
    this.#page = target.then((opened) => this.#setUp(opened, preferences));
    openPages.set(this.id, this);
    appEvents.emit("web-contents-created", hostEvent({}), this);
  }

  get mainFrame(): WebFrameMain {
    return this.#frames.main;
  }

  getURL = () => this.mainFrame.url;
  getTitle = () => this.#title;
  isLoading = () => this.#documents?.isLoading() ?? false;
  isCrashed = () => this.#isCrashed;
  isDestroyed = () => this.#isDestroyed;
  isFocused = () => this.#isFocused;
  /** None until the page has loaded and its process was found. */
  getOSProcessId = () => this.#processId;

  loadURL(url: string): Promise<void> {
    // The browser goes to an address at once, and a slow page process would get the bridge script too late.
    const loaded = this.#page.then(async ({ documents, isEmpty, isSetUp }) => {
      await isEmpty;
      if (!holdDocument(url, isSetUp)) await isSetUp;
      await whenKeyIsGiven();
      return documents.load(url);
    });
    // A host that doesn't ask how the load ended must not fail over it.
    loaded.catch(() => {});
    return loaded;
  }

  reload(): void {
    this.tell("Page.reload");
  }

  close(): void {
    this.#tellBrowser("Target.closeTarget");
  }

  /** Waits for all that the document names. A frame's own function doesn't. */
  async executeJavaScript(code: string, userGesture = false): Promise<unknown> {
    const { session } = await this.#page;
    if (this.isLoading()) await new Promise<void>((resolve) => this.once("did-stop-loading", resolve));
    return runScript(session, code, userGesture);
  }

  send(channel: string, ...values: unknown[]): void {
    const script = messageScript(channel, values);
    void this.#page.then(({ session }) => this.#run(session, script));
  }

  setWindowOpenHandler(handler: OpenHandler): void {
    this.#decideOpening = handler;
  }

  downloadURL(url: string): void {
    void this.#page.then(({ session }) => requestDownload(this, session, url));
  }

  hasFrame(frameId: string): boolean {
    return this.#frames.find(frameId) !== undefined;
  }

  undo = () => this.#edit("undo");
  redo = () => this.#edit("redo");
  cut = () => this.#edit("cut");
  copy = () => this.#edit("copy");
  paste = () => this.#edit("paste");
  pasteAndMatchStyle = () => this.#edit("pasteAndMatchStyle");
  delete = () => this.#edit("delete");
  selectAll = () => this.#edit("selectAll");

  replaceMisspelling(text: string): void {
    this.tell("Input.insertText", { text });
  }

  /** The system's own panel, which only it could show. */
  showDefinitionForSelection(): void {}

  copyImageAt(x: number, y: number): void {
    void this.#page.then(({ session }) => copyImage(session, x, y));
  }

  getZoomFactor = () => this.#zoom.factor;
  getZoomLevel = () => this.#zoom.level;
  setZoomFactor(factor: number): void {
    this.#zoom.set(factor);
    this.emit("page-zoom");
  }
  setZoomLevel = (level: number) => this.setZoomFactor(factorOf(level));

  forcefullyCrashRenderer(): void {
    this.tell("Page.crash");
  }

  toggleDevTools(): void {
    this.#tellBrowser("Target.openDevTools");
  }

  /** Commands in the browser's protocol, which reach the page in the order in which they are told. */
  tell(...command: Parameters<DevtoolsSession["tell"]>): void {
    this.#page.then(({ session }) => session.tell(...command)).catch(passIfGone);
  }

  #tellBrowser(command: "Target.closeTarget" | "Target.openDevTools"): void {
    this.target
      .then(({ connection, targetId }) => connection.browser.tell(command, { targetId }))
      .catch(passIfGone);
  }

  /** The window's colour, which shows until the page has painted and wherever it paints nothing. */
  paintBehind(color: string): void {
    this.tell("Emulation.setDefaultBackgroundColorOverride", { color: readColor(color) });
  }

  resize(size: Readonly<{ width: number; height: number }>): void {
    this.#zoom.resize(size);
  }

  /** Within its window, where one of the views may have it. */
  focus(): void {
    this.emit("page-takes-focus");
  }

  showFocus(hasFocus: boolean): void {
    if (this.#isFocused === hasFocus) return;
    this.#isFocused = hasFocus;
    this.#pretendFocus(true);
  }

  /** Keeps the page from doing anything else for a while. */
  hang(milliseconds: number): void {
    const script = `for (const end = Date.now() + ${milliseconds}; Date.now() < end; );`;
    void this.#page.then(({ session }) => {
      this.#watchResponse(session.send("Runtime.evaluate", { expression: script }), NOTICED_HANG_MS);
    });
  }

  #run(session: DevtoolsSession, expression: string, contextId?: number): void {
    const context = contextId === undefined ? {} : { contextId };
    this.#watchResponse(session.send("Runtime.evaluate", { expression, ...context }));
  }

  #edit(command: EditingCommand): void {
    this.tell("Input.dispatchKeyEvent", { type: "rawKeyDown", commands: [command] });
  }

  /** Every page of a browser without a display believes that it has the focus. */
  #pretendFocus(isNews: boolean): void {
    if (!isHeadless()) return;
    const expression = `(${showWindowFocus})(${this.#isFocused}, ${isNews})`;
    this.tell("Runtime.evaluate", { expression });
    const frame = this.focusedFrame;
    if (frame?.parent && !frame.isDestroyed() && frame.context !== undefined)
      frame.session?.tell("Runtime.evaluate", { expression, contextId: frame.context });
  }

  #setUp(target: Target, { preload, additionalArguments = [] }: WebPreferences): OpenPage {
    const { connection, targetId, session, isEmpty, notices } = target;
    const isClients = !this.session.browser;
    const page = { session, page: this, frames: this.#frames };
    this.#frames.follow(session, targetId);
    const documents = followDocuments({ ...page, mainFrameId: targetId, holdsRequests: !isClients });
    this.#documents = documents;
    this.on("did-finish-load", async () => {
      this.#processId = await findProcessId(target);
    });
    notices.on("title", (title) => {
      // Until a document names itself, the browser shows a part of its address.
      if (toBrowserAddress(this.getURL()).includes(title)) return;
      this.#title = title;
      this.emit("page-title-updated", hostEvent({}), title, true);
    });
    session.on("Page.frameResized", () => this.emit("page-resize"));
    notices.on("crash", (status, exitCode) => this.#end(status, exitCode));
    session.on("close", () => this.forget());
    session.on("Page.frameNavigated", ({ frame }) => {
      if (frame.parentId) return;
      this.#isCrashed = false;
      if (!this.#isFocused) this.#pretendFocus(false);
    });

    session.tell("Page.enable");
    session.tell("Page.setLifecycleEventsEnabled", { enabled: true });
    session.tell("Runtime.enable");
    const askToOpen = followOpenedPages({
      opener: target,
      decide: (details) => {
        const decision = this.#decideOpening(details);
        return this.openWindow ? decision : { action: "deny" };
      },
      open: (details, options, opened) => {
        const window = this.openWindow?.(options, opened);
        if (!window) return;
        if (opened) window.webContents.opener = this.#frames.find(opened.openerFrameId) ?? null;
        else window.loadURL(details.url);
        this.once("destroyed", () => window.destroy());
        this.emit("did-create-window", window, { ...details, options });
      },
    });
    const listen = (part: DevtoolsSession) =>
      followReports({
        ...page,
        session: part,
        onOpen: askToOpen,
        opensOwn: isClients,
        onLeave: documents.leave,
        onFocus: (frame, hasFocus) => {
          const { focusedFrame } = this;
          // Frames tell in any order, and one that tells late has only given it to another.
          if (!hasFocus && focusedFrame !== frame && focusedFrame?.isDestroyed() === false) return;
          if (hasFocus) this.focusedFrame = frame;
          this.emit("page-focus", hasFocus);
        },
      });
    listen(session);
    if (preload) {
      answerPageCalls({
        session,
        run: (script, contextId) => this.#run(session, script, contextId),
        file: preload,
        pageArguments: additionalArguments,
        answer: (channel, values) =>
          channel === MEDIA_CHANNEL
            ? answerMedia(this, values[0] as MediaWish)
            : answerInvoke(this.#requestEvent(), channel, values),
      });
      const grant = () => {
        // On a display a window starts on an empty document, which has no origin to grant anything to.
        if (this.mainFrame.origin === "null") return;
        this.off("did-navigate", grant);
        void grantPermissions(this);
      };
      this.on("did-navigate", grant);
    }
    followColorScheme(session);
    if (isClients) holdBehindProxy(this, session);
    if (this.session.webRequest instanceof PartitionRequests)
      this.session.webRequest.follow(this.id, session);
    if (playsGpu)
      session.tell("Page.addScriptToEvaluateOnNewDocument", { source: `(${presentAsHardware})()` });
    followEmbeddedFrames(connection, session, this.#frames, (frame) => {
      listen(frame);
      if (isClients) changeHeaders(frame);
    });
    const isSetUp = Promise.all([
      session.send("Runtime.runIfWaitingForDebugger"),
      isClients || refusePermissions(this, connection),
    ]);
    // Only a load needs to know that the page went away before it.
    isSetUp.catch(() => {});
    return { session, documents, isEmpty, isSetUp };
  }

  /** Only the main frame has a bridge. */
  #requestEvent(): IpcMainInvokeEvent {
    return hostEvent({
      sender: this,
      senderFrame: this.mainFrame,
      type: "frame",
    }) as unknown as IpcMainInvokeEvent;
  }

  #end(status: string, exitCode: number): void {
    this.#isCrashed = true;
    const details: RenderProcessGoneDetails = {
      reason: status === "killed" || status === "oom" ? status : "crashed",
      exitCode,
    };
    this.emit("render-process-gone", hostEvent({}), details);
    appEvents.emit("render-process-gone", hostEvent({}), this, details);
  }

  protected forget(): void {
    if (this.#isDestroyed) return;
    this.#isDestroyed = true;
    openPages.delete(this.id);
    this.emit("destroyed");
  }
}

/** Tests that make a page hang don't wait for the host to notice by itself. */
const NOTICED_HANG_MS = 100;
