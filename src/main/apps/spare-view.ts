import type { WebContents, WebContentsView } from "electron";
import { isAlive } from "./hosted-app-view";

export type SpareView = Readonly<{
  /** Makes the view unless there is one. */
  prewarm(): void;
  /** Hands it over, if it can still be used. */
  take(): WebContentsView | undefined;
}>;

/** Keeps one empty view ready, so that the next app needn't wait for a new process. */
export function createSpareView(createView: () => WebContentsView): SpareView {
  let spare: Readonly<{ view: WebContentsView; contents: WebContents }> | undefined;

  const drop = () => {
    const dropped = spare?.contents;
    spare = undefined;
    if (dropped && !dropped.isDestroyed()) dropped.close();
  };

  return {
    prewarm() {
      if (spare) return;
      const view = createView();
      const contents = view.webContents;
      spare = { view, contents };
      contents.once("render-process-gone", drop);
      // One that didn't load its empty page is as good as a new one.
      contents.loadURL("about:blank").catch(() => {});
    },
    take() {
      if (spare && !isAlive(spare.contents)) drop();
      const taken = spare;
      spare = undefined;
      taken?.contents.off("render-process-gone", drop);
      return taken?.view;
    },
  };
}
