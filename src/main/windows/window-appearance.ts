import type { BrowserWindow, BrowserWindowConstructorOptions, TitleBarOverlayOptions } from "electron";
import type { WindowChrome } from "@/packages/desktop-contract/window";
import type { NativeGlass } from "@/src/main/native/native-module";

type Platform = NodeJS.Platform;

/** Painted before and around the page, so that a window never flashes in another colour. */
function windowBackground(isDark: boolean): string {
  return isDark ? "#131210" : "#FBFAF7";
}

/** The window buttons stand centred in the strip that the page keeps clear at its top. */
const MAC_STRIP_HEIGHT = 52;
const MAC_BUTTON_RADIUS = 7;
const WINDOWS_STRIP_HEIGHT = 48;

/** How the window looks around the page: what shows through it, and the system's buttons over it. */
export function windowFrame(
  platform: Platform,
  isDark: boolean,
  glass?: NativeGlass,
): BrowserWindowConstructorOptions {
  if (platform === "darwin") {
    return {
      // A background colour would cover what shows through.
      ...(glass ? { transparent: true } : { vibrancy: "under-window", visualEffectState: "active" }),
      titleBarStyle: "hiddenInset",
      trafficLightPosition: { x: 20, y: MAC_STRIP_HEIGHT / 2 - MAC_BUTTON_RADIUS },
    };
  }
  const backgroundColor = windowBackground(isDark);
  if (platform !== "win32") return { backgroundColor };
  return { backgroundColor, titleBarStyle: "hidden", titleBarOverlay: captionButtons(isDark) };
}

/** The glass leans toward the window's colour, and looks different behind a window without the focus. */
export function paintGlass(window: BrowserWindow, glass: NativeGlass | undefined, isDark: boolean): void {
  const colour = windowBackground(isDark);
  glass?.glass(window.getNativeWindowHandle(), `${colour}40`, `${colour}FF`, window.isFocused());
}

/** Brings an open window's frame to the system's new colour scheme. */
export function repaintFrame(window: BrowserWindow, platform: Platform, isDark: boolean): void {
  if (platform === "darwin") return;
  window.setBackgroundColor(windowBackground(isDark));
  if (platform === "win32") window.setTitleBarOverlay(captionButtons(isDark));
}

/** The page runs under the buttons that Windows draws. */
function captionButtons(isDark: boolean): TitleBarOverlayOptions {
  return {
    color: "#00000000",
    // A call, the vault and an opened picture are dark in the light scheme too. This grey shows on them and on white.
    symbolColor: isDark ? "#FBFAF8" : "#807E7A",
    height: WINDOWS_STRIP_HEIGHT,
  };
}

/** What the page keeps clear at its top, and whether the desktop shows through it. */
export function windowChrome(platform: Platform, window: BrowserWindow | undefined): WindowChrome {
  const hasButtons = window !== undefined && !window.isFullScreen();
  return {
    insetTop: hasButtons ? stripHeight(platform) : 0,
    translucent: platform === "darwin",
  };
}

function stripHeight(platform: Platform): number {
  if (platform === "darwin") return MAC_STRIP_HEIGHT;
  return platform === "win32" ? WINDOWS_STRIP_HEIGHT : 0;
}
