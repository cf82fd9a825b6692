import type { BrowserWindow } from "electron";

export type WindowHiding = Readonly<{
  hide(): void;
  /** The person asked for the window again, so a hide that still waits must not follow. */
  stay(): void;
}>;

/** Hides a window. One in full screen leaves it first: hidden there, it would leave an empty space behind. */
export function createWindowHiding(window: BrowserWindow): WindowHiding {
  let waits = false;
  window.on("leave-full-screen", () => {
    if (waits) window.hide();
    waits = false;
  });
  return {
    hide() {
      if (!window.isFullScreen()) {
        window.hide();
        return;
      }
      waits = true;
      window.setFullScreen(false);
    },
    stay() {
      waits = false;
    },
  };
}
