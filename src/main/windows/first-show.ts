import type { BrowserWindow } from "electron";

/** How long a page that has loaded may take to paint. On a slow machine the window is then empty for a moment. */
const PAINT_PATIENCE_MS = 500;

type Options = Readonly<{
  /** Settles when the page has loaded or failed to. */
  loaded: Promise<unknown>;
  focus: boolean;
}>;

/** Shows a new window when its page has painted, unless the person has brought it up before. */
export function showWhenPainted(window: BrowserWindow, { loaded, focus }: Options): void {
  let isAwaited = true;
  window.once("show", () => {
    isAwaited = false;
  });
  const show = () => {
    if (!isAwaited || window.isDestroyed()) return;
    if (focus) window.show();
    else window.showInactive();
  };
  window.once("ready-to-show", show);
  // A page that didn't load may never paint, and Windows may not tell of a hidden one that lies under its buttons.
  void loaded.then(() => setTimeout(show, PAINT_PATIENCE_MS));
}
