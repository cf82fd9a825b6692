import type { BrowserWindow, Rectangle, Size } from "electron";
import type { AppWindowMode } from "@/packages/desktop-contract/apps";

export const WIDGET_SIDE = 180;
/** The card and the bar above it. */
const WIDGET: Size = { width: WIDGET_SIDE, height: 224 };
export const MIN_SIZE = 240;
/** Of a full app that was never resized. */
export const APP_SIZE: Size = { width: 360, height: 564 };

export const sizeIn = (mode: AppWindowMode, appSize: Size) => (mode === "app" ? appSize : WIDGET);

/** Gives the window its place in the mode, and lets the person resize only the full app. */
export function takePlace(window: BrowserWindow, mode: AppWindowMode, bounds: Rectangle): void {
  // A window never gets smaller than its least size, and one that is too small for a new one grows at once.
  if (mode === "widget") limitSize(window, mode);
  window.setBounds(bounds);
  if (mode === "app") limitSize(window, mode);
}

export function limitSize(window: BrowserWindow, mode: AppWindowMode): void {
  const { width, height } = sizeIn(mode, { width: MIN_SIZE, height: MIN_SIZE });
  window.setMinimumSize(width, height);
  letResize(window, mode === "app");
}

/** Whether the person may. On Windows nobody can resize a see-through window, which could turn opaque by the change. */
export function letResize(window: BrowserWindow, isResizable: boolean): void {
  if (process.platform !== "win32") window.setResizable(isResizable);
}

/** The smallest box that holds both. */
export function union(one: Rectangle, other: Rectangle): Rectangle {
  const x = Math.min(one.x, other.x);
  const y = Math.min(one.y, other.y);
  return {
    x,
    y,
    width: Math.max(one.x + one.width, other.x + other.width) - x,
    height: Math.max(one.y + one.height, other.y + other.height) - y,
  };
}
