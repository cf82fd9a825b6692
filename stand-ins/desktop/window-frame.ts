import type { Rectangle } from "electron";
import { isHeadless } from "./command-line";
import { type DevtoolsSession, passIfGone } from "./devtools-connection";
import { BARS_HEIGHT, type Target } from "./targets";

type FrameState = "normal" | "minimized" | "fullscreen";

/** Brings the browser's own window to where the host wants it. */
export class WindowFrame {
  readonly #window: Promise<BrowserWindowId | undefined>;
  #state: FrameState = "normal";
  #place = "";
  #barsHeight = 0;

  constructor(target: Promise<Target>) {
    // The page reports a window that never opens.
    this.#window = findWindow(target).catch(() => undefined);
  }

  /** Resolves once the browser's window has the state. Only a normal one has a place of its own. */
  async show(state: FrameState, bounds: Rectangle): Promise<void> {
    const window = await this.#window;
    if (!window) return;
    const { session, windowId } = window;
    const isNewState = state !== this.#state;
    const place = JSON.stringify(bounds);
    const isNewPlace = state === "normal" && place !== this.#place;
    const setState = (windowState: FrameState) =>
      session.send("Browser.setWindowBounds", { windowId, bounds: { windowState } }).catch(passIfGone);
    // The browser changes only from and to the normal state.
    if (isNewState && state !== "normal" && this.#state !== "normal") void setState("normal");
    this.#state = state;
    const changed = isNewState ? setState(state) : undefined;
    if (isNewPlace) {
      this.#place = place;
      const { x, y, width, height } = bounds;
      // Its page stands below bars that only a display shows.
      const top = isHeadless() ? y - BARS_HEIGHT : y;
      session.tell("Browser.setWindowBounds", { windowId, bounds: { left: x, top } });
      session.tell("Browser.setContentsSize", { windowId, width, height });
      if (!isHeadless()) await this.#measureBars(window, height);
    }
    await changed;
  }

  /** Where the person has left the window, if it is one of the normal kind. */
  async read(): Promise<Rectangle | undefined> {
    const window = await this.#window;
    if (!window || this.#state !== "normal") return undefined;
    const { left: x = 0, top: y = 0, width = 0, height = 0, windowState } = await readBounds(window);
    if (windowState !== "normal") return undefined;
    const place = { x, y, width, height: height - this.#barsHeight };
    // What comes from there need not go back.
    this.#place = JSON.stringify(place);
    return place;
  }

  /** A display's own title bar stands above what the host knows as the window. */
  async #measureBars(window: BrowserWindowId, pageHeight: number): Promise<void> {
    const { height = pageHeight } = await readBounds(window);
    this.#barsHeight = height - pageHeight;
  }
}

type BrowserWindowId = Readonly<{ session: DevtoolsSession; windowId: number }>;

async function readBounds({ session, windowId }: BrowserWindowId) {
  return (await session.send("Browser.getWindowBounds", { windowId })).bounds;
}

async function findWindow(target: Promise<Target>): Promise<BrowserWindowId> {
  const { targetId, connection } = await target;
  const session = connection.browser;
  const { windowId } = await session.send("Browser.getWindowForTarget", { targetId });
  return { session, windowId };
}
