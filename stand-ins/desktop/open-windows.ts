import type { BrowserWindow } from "./browser-window";

const windows = new Set<BrowserWindow>();

/** In the order in which they were opened. */
export function openWindows(): BrowserWindow[] {
  return [...windows];
}

export function rememberWindow(window: BrowserWindow): void {
  windows.add(window);
}

export function forgetWindow(window: BrowserWindow): void {
  windows.delete(window);
}
