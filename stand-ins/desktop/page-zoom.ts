import type { DevtoolsSession } from "./devtools-connection";

type Size = Readonly<{ width: number; height: number }>;

/** One zoom level makes everything a fifth larger. */
const LEVEL = 1.2;

export const factorOf = (level: number) => LEVEL ** level;

/** Zooms a page by giving it a smaller window with finer pixels, which is what the browser's own zoom does. */
export class PageZoom {
  factor = 1;
  #size: Size = { width: 0, height: 0 };

  constructor(
    private readonly tell: DevtoolsSession["tell"],
    /** Whether the page fills a window. Once zoomed, it no longer does so by itself. */
    private followsWindow: boolean,
  ) {}

  get level(): number {
    return Math.log(this.factor) / Math.log(LEVEL);
  }

  set(factor: number): void {
    this.factor = factor;
    this.followsWindow = false;
    this.#apply();
  }

  resize(size: Size): void {
    this.#size = size;
    if (!this.followsWindow) this.#apply();
  }

  #apply(): void {
    this.tell("Emulation.setDeviceMetricsOverride", {
      width: Math.round(this.#size.width / this.factor),
      height: Math.round(this.#size.height / this.factor),
      deviceScaleFactor: this.factor,
      mobile: false,
    });
  }
}
