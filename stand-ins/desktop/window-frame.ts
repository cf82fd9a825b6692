import type { Rectangle } from "electron";
import { browser } from "./browser";
import { passIfGone } from "./devtools-connection";
import type { Target } from "./targets";

type FrameState = "normal" | "minimized" | "fullscreen";

/** Brings the browser's own window to where the host wants it. */
export class WindowFrame {
  readonly #window: Promise<Awaited<ReturnType<typeof findWindow>> | undefined>;
  #state: FrameState = "normal";
  #place = "";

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
    this.#state = state;

    const changed = isNewState
      ? session.send("Browser.setWindowBounds", { windowId, bounds: { windowState: state } })
      : undefined;
    if (isNewPlace) {
      this.#place = place;
      const { x, y, width, height } = bounds;
      session.tell("Browser.setWindowBounds", { windowId, bounds: { left: x, top: y } });
      session.tell("Browser.setContentsSize", { windowId, width, height });
    }
    await changed?.catch(passIfGone);
  }
}

async function findWindow(target: Promise<Target>) {
  const [{ targetId }, { browser: session }] = await Promise.all([target, browser]);
  const { windowId } = await session.send("Browser.getWindowForTarget", { targetId });
  return { session, windowId };
}
