import type { DevtoolsSession } from "./devtools-connection";

type Size = Readonly<{ width: number; height: number }>;

/** One zoom level makes everything a fifth larger. */
const LEVEL = 1.2;

/** Zooms a page by giving it a smaller window with finer pixels, which is what the browser's own zoom does. */
export class PageZoom {
  factor = 1;
  #size: Size = { width: 0, height: 0 };
  #wasZoomed = false;

  constructor(private readonly tell: DevtoolsSession["tell"]) {}

  get level(): number {
    return Math.log(this.factor) / Math.log(LEVEL);
  }

  set(factor: number): void {
    this.factor = factor;
    this.#wasZoomed = true;
    this.#apply();
  }

  setLevel(level: number): void {
    this.set(LEVEL ** level);
  }

  /** Once zoomed, a page no longer follows its window by itself. */
  resize(size: Size): void {
    this.#size = size;
    if (this.#wasZoomed) this.#apply();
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
