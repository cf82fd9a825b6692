import { passIfGone } from "./devtools-connection";
import type { DrawnPage } from "./drawn-page";
import { drawViews, type ViewInput, type ViewPlace } from "./drawn-views";
import { hostEvent } from "./host-event";
import { REPORT, WATCHER_WORLD } from "./page-watcher";
import type { WebContents } from "./web-contents";
import type { WebContentsView } from "./web-contents-view";
import { runScript } from "./web-frame-main";

/** Draws a window's views over its page, and hands them what the person does there. */
export class ViewLayer {
  readonly #views = new Map<number, WebContentsView>();
  readonly #page: WebContents;
  /** Those that the page's present document shows. */
  readonly #shown = new Set<number>();
  /** The script world of the page's present document in which the views are drawn. */
  #world: Promise<number> | undefined;

  constructor(page: WebContents) {
    this.#page = page;
    const placeAll = () => {
      for (const view of this.views) this.place(view);
    };
    page.on("page-zoom", placeAll);
    page.on("did-navigate", () => {
      this.#world = undefined;
      this.#shown.clear();
      placeAll();
    });
    page.on("page-takes-focus", () => this.#shown.size > 0 && this.#run("focus"));
    page.on("view-input", (input: ViewInput) => this.#takeInput(input));
  }

  get views(): WebContentsView[] {
    return [...this.#views.values()];
  }

  add(view: WebContentsView): void {
    this.#views.set(view.webContents.id, view);
    this.place(view);
  }

  remove(view: WebContentsView): void {
    this.#hide(view.webContents);
    this.#views.delete(view.webContents.id);
  }

  /** A view that doesn't show takes no focus. */
  focus({ webContents: { id } }: WebContentsView): void {
    if (this.#shown.has(id)) void this.#run("focus", id);
  }

  /** Also for a view that has come to show or no longer does. */
  place(view: WebContentsView): void {
    const contents = view.webContents;
    contents.show = (picture) => this.#run("draw", contents.id, picture);
    if (!view.getVisible()) {
      this.#hide(contents);
      return;
    }
    void this.#run("place", contents.id, this.placeOf(view));
    if (this.#shown.has(contents.id)) return;
    this.#shown.add(contents.id);
    // What it has drawn before shows until it draws again.
    if (contents.picture) void this.#run("draw", contents.id, contents.picture);
    contents.startPainting();
  }

  placeOf({ bounds, radius }: WebContentsView): ViewPlace {
    const scale = this.#page.getZoomFactor();
    return {
      x: bounds.x / scale,
      y: bounds.y / scale,
      width: bounds.width / scale,
      height: bounds.height / scale,
      radius: radius / scale,
      scale,
    };
  }

  #hide(contents: DrawnPage): void {
    if (!this.#shown.delete(contents.id)) return;
    contents.stopPainting();
    void this.#run("remove", contents.id);
  }

  async #run(action: "place" | "remove" | "draw" | "focus", ...parameters: unknown[]): Promise<void> {
    this.#world ??= this.#install();
    try {
      const [{ session }, contextId] = await Promise.all([this.#page.target, this.#world]);
      const values = parameters.map((value) => JSON.stringify(value)).join();
      await runScript(session, `drawnViews.${action}(${values})`, false, contextId);
    } catch (error) {
      // The next document gets all views anew.
      passIfGone(error);
    }
  }

  async #install(): Promise<number> {
    const { session, targetId } = await this.#page.target;
    const { executionContextId } = await session.send("Page.createIsolatedWorld", {
      frameId: targetId,
      worldName: WATCHER_WORLD,
    });
    await runScript(session, `(${drawViews})(${REPORT})`, false, executionContextId);
    return executionContextId;
  }

  #takeInput(input: ViewInput): void {
    const contents = this.#views.get(input.view)?.webContents;
    if (!contents) return;
    if (input.kind === "focus") {
      // The window itself keeps the focus: it only passes from one of its pages to another.
      this.#page.showFocus(!input.hasFocus);
      contents.showFocus(input.hasFocus);
      return;
    }
    const { type } = input.event;
    contents.emit("input-event", hostEvent({}), { type: INPUT_TYPES[type] });
    if (input.kind === "key") contents.tell("Input.dispatchKeyEvent", input.event);
    else contents.tell("Input.dispatchMouseEvent", input.event);
  }
}

/** The runtime's names for what the browser's protocol calls otherwise. */
const INPUT_TYPES = {
  mousePressed: "mouseDown",
  mouseReleased: "mouseUp",
  mouseMoved: "mouseMove",
  mouseWheel: "mouseWheel",
  keyDown: "rawKeyDown",
  rawKeyDown: "rawKeyDown",
  keyUp: "keyUp",
} as const;
