import { EventEmitter } from "node:events";
import type {
  WebContents as DesktopPage,
  IpcMainInvokeEvent,
  RenderProcessGoneDetails,
  WebPreferences,
} from "electron";
import { appEvents } from "./app-lifecycle";
import type { DevtoolsSession } from "./devtools-connection";
import { hostEvent } from "./host-event";
import { answerInvoke } from "./ipc-main";
import { answerPageCalls, sendToPage } from "./page-calls";
import { followDocuments, type PageDocuments } from "./page-documents";
import { session } from "./session";
import type { Target } from "./targets";
import { PageFrames, runScript, type WebFrameMain } from "./web-frame-main";

type Offered =
  | "executeJavaScript"
  | "getTitle"
  | "getURL"
  | "isCrashed"
  | "isDestroyed"
  | "isLoading"
  | "loadURL"
  | "reload"
  | "send";

type OpenPage = Readonly<{ session: DevtoolsSession; documents: PageDocuments }>;

const pages = new Map<number, WebContents>();
let lastId = 0;

/** One page, with its process and its frames. */
export class WebContents extends EventEmitter implements Pick<DesktopPage, Offered> {
  readonly id = ++lastId;
  readonly #frames = new PageFrames();
  readonly #page: Promise<OpenPage>;
  #documents: PageDocuments | undefined;
  #title = "";
  #isCrashed = false;
  #isDestroyed = false;

  static getAllWebContents(): WebContents[] {
    return [...pages.values()];
  }

  static fromId(id: number): WebContents | undefined {
    return pages.get(id);
  }

  /** The page's first commands queue up until the browser has opened it. */
  constructor(target: Promise<Target>, preferences: WebPreferences = {}) {
    super();
    this.setMaxListeners(0);
    this.#page = target.then((opened) => this.#setUp(opened, preferences));
    pages.set(this.id, this);
    appEvents.emit("web-contents-created", hostEvent({}), this);
  }

  readonly session = session.defaultSession;

  get mainFrame(): WebFrameMain {
    return this.#frames.main;
  }

  getURL = () => this.mainFrame.url;
  getTitle = () => this.#title;
  isLoading = () => this.#documents?.isLoading() ?? false;
  isCrashed = () => this.#isCrashed;
  isDestroyed = () => this.#isDestroyed;

  loadURL(url: string): Promise<void> {
    const loaded = this.#page.then(({ documents }) => documents.load(url));
    // A host that doesn't ask how the load ended must not fail over it.
    loaded.catch(() => {});
    return loaded;
  }

  reload(): void {
    this.tell("Page.reload");
  }

  async executeJavaScript(code: string, userGesture = false): Promise<unknown> {
    const { session } = await this.#page;
    return runScript(session, code, userGesture);
  }

  send(channel: string, ...values: unknown[]): void {
    void this.#page.then(({ session }) => sendToPage(session, channel, values));
  }

  /** Commands in the browser's protocol, which reach the page in the order in which they are told. */
  tell(...command: Parameters<DevtoolsSession["tell"]>): void {
    void this.#page.then(({ session }) => session.tell(...command));
  }

  #setUp({ targetId, session, notices }: Target, { preload, additionalArguments }: WebPreferences): OpenPage {
    this.#frames.follow(session, targetId);
    const documents = followDocuments({ session, page: this, frames: this.#frames, mainFrameId: targetId });
    this.#documents = documents;
    notices.on("title", (title) => {
      this.#title = title;
      this.emit("page-title-updated", hostEvent({}), title, true);
    });
    notices.on("crash", (status, exitCode) => this.#end(status, exitCode));
    session.on("close", () => this.#forget());
    session.on("Page.frameNavigated", ({ frame }) => {
      if (!frame.parentId) this.#isCrashed = false;
    });

    session.tell("Page.enable");
    session.tell("Page.setLifecycleEventsEnabled", { enabled: true });
    session.tell("Runtime.enable");
    if (preload) {
      answerPageCalls({
        session,
        file: preload,
        pageArguments: additionalArguments ?? [],
        answer: (channel, values) => answerInvoke(this.#requestEvent(), channel, values),
      });
    }
    session.tell("Runtime.runIfWaitingForDebugger");
    return { session, documents };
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

  #forget(): void {
    this.#isDestroyed = true;
    pages.delete(this.id);
    this.emit("destroyed");
  }
}
