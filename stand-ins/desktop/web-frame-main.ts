import type { WebFrameMain as DesktopFrame } from "electron";
import type { DevtoolsSession } from "./devtools-connection";
import { toHostAddress } from "./page-addresses";

type Offered = "executeJavaScript" | "isDestroyed" | "name" | "origin" | "url";

/** One frame of a page. It stays the same object while documents come and go in it. */
export class WebFrameMain implements Pick<DesktopFrame, Offered> {
  name = "";
  url = "";
  origin = "";
  session: DevtoolsSession | undefined;
  /** The page's own script world in this frame. */
  context: number | undefined;
  isDetached = false;

  constructor(
    readonly frameToken: string,
    readonly parent: WebFrameMain | null,
    readonly children = new Set<WebFrameMain>(),
  ) {}

  get top(): WebFrameMain {
    return this.parent?.top ?? this;
  }

  get frames(): WebFrameMain[] {
    return [...this.children];
  }

  /** This frame and all below it. */
  get framesInSubtree(): WebFrameMain[] {
    return [this, ...this.frames.flatMap((frame) => frame.framesInSubtree)];
  }

  isDestroyed(): boolean {
    return this.isDetached;
  }

  async executeJavaScript(code: string, userGesture = false): Promise<unknown> {
    if (!this.session) throw new Error("The frame is gone");
    return runScript(this.session, code, userGesture, this.parent ? this.context : undefined);
  }
}

/** Runs code in a page. Without a context it is the main frame's own script world. */
export async function runScript(
  session: DevtoolsSession,
  code: string,
  userGesture: boolean,
  contextId?: number,
): Promise<unknown> {
  const { result, exceptionDetails } = await session.send("Runtime.evaluate", {
    expression: code,
    userGesture,
    awaitPromise: true,
    returnByValue: true,
    ...(contextId !== undefined && { contextId }),
  });
  if (exceptionDetails) {
    const { exception, text } = exceptionDetails;
    throw new Error(exception?.description ?? String(exception?.value ?? text));
  }
  return result.value;
}

/** Keeps the tree of a page's frames. */
export class PageFrames {
  readonly main = new WebFrameMain("", null);
  readonly #frames = new Map<string, WebFrameMain>();
  /** The frames of all script worlds, as others than the page's own scripts run in them too. */
  readonly #contexts = new WeakMap<DevtoolsSession, Map<number, WebFrameMain>>();

  /** Follows the frames that one session shows: those of the page's own process, or of another site's frame in it. */
  follow(session: DevtoolsSession, rootFrame: string): void {
    if (this.#frames.size === 0) this.#frames.set(rootFrame, this.main);
    this.#adopt(rootFrame, session);
    const contexts = new Map<number, WebFrameMain>();
    this.#contexts.set(session, contexts);
    session.on("Page.frameAttached", ({ frameId, parentFrameId }) => {
      const parent = this.#frames.get(parentFrameId);
      if (!parent || this.#frames.has(frameId)) return;
      const frame = new WebFrameMain(frameId, parent);
      frame.session = session;
      parent.children.add(frame);
      this.#frames.set(frameId, frame);
    });
    session.on(
      "Page.frameNavigated",
      ({ frame: { id, url, urlFragment = "", name = "", securityOrigin } }) => {
        const frame = this.#adopt(id, session);
        if (!frame) return;
        frame.name = name;
        frame.url = toHostAddress(url + urlFragment);
        frame.origin = securityOrigin === "://" ? "null" : toHostAddress(securityOrigin);
        for (const child of frame.children) this.#drop(child);
      },
    );
    session.on("Page.navigatedWithinDocument", ({ frameId, url }) => {
      const frame = this.#frames.get(frameId);
      if (frame) frame.url = toHostAddress(url);
    });
    session.on("Page.frameDetached", ({ frameId, reason }) => {
      const frame = this.#frames.get(frameId);
      // A frame that only moves to another process lives on there.
      if (frame && reason === "remove") this.#drop(frame);
    });
    session.on("Runtime.executionContextCreated", ({ context }) => {
      const { frameId, isDefault } = context.auxData as unknown as { frameId: string; isDefault: boolean };
      const frame = this.#frames.get(frameId);
      if (!frame) return;
      contexts.set(context.id, frame);
      if (isDefault) frame.context = context.id;
    });
    session.on("Runtime.executionContextsCleared", () => contexts.clear());
  }

  find(frameToken: string): WebFrameMain | undefined {
    return this.#frames.get(frameToken);
  }

  ofContext(session: DevtoolsSession, contextId: number): WebFrameMain {
    return this.#contexts.get(session)?.get(contextId) ?? this.main;
  }

  #adopt(frameId: string, session: DevtoolsSession): WebFrameMain | undefined {
    const frame = this.#frames.get(frameId);
    if (frame) frame.session = session;
    return frame;
  }

  #drop(frame: WebFrameMain): void {
    for (const child of frame.children) this.#drop(child);
    frame.isDetached = true;
    frame.parent?.children.delete(frame);
    for (const [id, known] of this.#frames) if (known === frame) this.#frames.delete(id);
  }
}
