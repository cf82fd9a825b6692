/*
 * Holds the bounds, corner radius and visibility of a page that lies over a window's page. Setters
 * store the new value before they call the layer, since the layer reads it back from the view.
 * Without a layer the values wait until the view is added to a window, which places it by them.
 */
import type { WebContentsView as DesktopView, Rectangle, WebContentsViewConstructorOptions } from "electron";
import { DrawnPage } from "./drawn-page";
import type { ViewLayer } from "./view-layer";

type Offered =
  "getBounds" | "getVisible" | "setBackgroundColor" | "setBorderRadius" | "setBounds" | "setVisible";

/** A page that lies over the page of a window. */
export class WebContentsView implements Pick<DesktopView, Offered> {
  readonly webContents: DrawnPage;
  /** The layer of the window that has the view. */
  layer: ViewLayer | undefined;
  bounds: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  radius = 0;
  #isVisible = true;

  constructor({ webPreferences = {} }: WebContentsViewConstructorOptions = {}) {
    this.webContents = new DrawnPage(webPreferences);
    this.webContents.once("destroyed", () => this.layer?.remove(this));
    this.webContents.on("page-takes-focus", () => this.layer?.focus(this));
  }

  getBounds = () => ({ ...this.bounds });
  getVisible = () => this.#isVisible;

  setBounds(bounds: Rectangle): void {
    const { width, height } = this.bounds;
    this.bounds = { ...bounds };
    // A mere move, say x from 0 to 50 at the same size, doesn't resize the page.
    if (bounds.width !== width || bounds.height !== height) this.webContents.resize(bounds);
    this.layer?.place(this);
  }

  setBorderRadius(radius: number): void {
    this.radius = radius;
    this.layer?.place(this);
  }

  setVisible(isVisible: boolean): void {
    this.#isVisible = isVisible;
    this.layer?.place(this);
  }

  setBackgroundColor(color: string): void {
    this.webContents.paintBehind(color);
  }
}

/** The content of a window, which takes views above the window's own page. */
export class ContentView {
  constructor(private readonly layer: ViewLayer) {}

  get children(): WebContentsView[] {
    return this.layer.views;
  }

  addChildView(view: WebContentsView): void {
    // Leaving first, even when it is the same layer, puts the view last among the children.
    view.layer?.remove(view);
    view.layer = this.layer;
    this.layer.add(view);
  }

  removeChildView(view: WebContentsView): void {
    // A view that has since moved to another window stays there.
    if (view.layer !== this.layer) return;
    view.layer = undefined;
    this.layer.remove(view);
  }
}
