import type { BrowserWindow, BrowserWindowConstructorOptions } from "electron";

/** A window over all others that shows nothing but what its page draws. */
export function panelOptions(): BrowserWindowConstructorOptions {
  return {
    show: false,
    frame: false,
    transparent: true,
    backgroundColor: "#00000000",
    hasShadow: false,
    resizable: false,
    minimizable: false,
    maximizable: false,
    fullscreenable: false,
    skipTaskbar: true,
    alwaysOnTop: true,
    // The application that the person is in stays the active one.
    ...(process.platform === "darwin" && { type: "panel" }),
  };
}

/** On a Mac, also in other spaces and over whatever fills the screen. */
export function showInAllSpaces(window: BrowserWindow): void {
  if (process.platform !== "darwin") return;
  // With the transformation the client would lose its icon in the Dock.
  window.setVisibleOnAllWorkspaces(true, { visibleOnFullScreen: true, skipTransformProcessType: true });
}
