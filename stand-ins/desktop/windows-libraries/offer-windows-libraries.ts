/*
 * Registers a koffi module whose load can answer for some Windows libraries itself, while the rest
 * of koffi is passed on as it is. Windows reach those libraries as bigint handles, both to check a
 * handle and to name the focused one.
 */
import { authenticator } from "@/stand-ins/desktop/authenticator";
import type { BrowserWindow } from "@/stand-ins/desktop/browser-window";
import { offerModule } from "@/stand-ins/desktop/offer-module";
import { openWindows } from "@/stand-ins/desktop/open-windows";
import { askPerson } from "@/stand-ins/desktop/system-sheet";
import { focusedWindow } from "@/stand-ins/desktop/window-focus";
import { loadForeignFunctions } from "./foreign-functions";
import { createWindowsLibraries } from "./windows-libraries";

/** Has the host find the libraries of Windows on this machine. */
export function offerWindowsLibraries(): void {
  const koffi = loadForeignFunctions();
  const { load } = createWindowsLibraries({
    koffi,
    authenticator,
    askPerson,
    isWindow: (handle) => openWindows().some((window) => handleOf(window) === handle),
    focusedWindow() {
      const window = focusedWindow();
      return window && handleOf(window);
    },
  });
  offerModule("koffi", { default: { ...koffi, load } });
}

/**
 * Reads the handle's first eight bytes as one little-endian integer. Bigints compare by value with
 * ===, which two buffers wouldn't.
 */
const handleOf = (window: BrowserWindow) => window.getNativeWindowHandle().readBigUInt64LE();
