import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { createLogger } from "@/packages/log/logger";
import { createHostValue } from "./host/host-value";
import { windowEvents } from "./page-events";
import { anyOf, createEmitter } from "./state/emitter";

const log = createLogger("window");

let isObscured = false;
/** Whoever locks the screen has left, though the document stays visible and the window keeps its focus. */
let isLocked = false;
const obscuredChanges = createEmitter();
/** The window's, while another of its pages has the focus. */
let hasWindowFocus = false;
const windowFocusChanges = createEmitter();

/** Whether the person can see the page at all. */
export function isPageAttended(): boolean {
  return document.visibilityState === "visible" && !isObscured && !isLocked;
}

/**
 * Whether the person is at this window right now, be it in an app beside the page. A video that fills the screen leaves
 * nothing else of it in sight.
 */
export function isWindowFocused(): boolean {
  return isPageAttended() && !document.fullscreenElement && (document.hasFocus() || hasWindowFocus);
}

export function followWindowFocus({
  onWindowFocusChanged,
  getWindowShown,
  onWindowShownChanged,
  isScreenLocked,
  onScreenLockChanged,
}: Pick<
  DesktopBridge,
  | "onWindowFocusChanged"
  | "getWindowShown"
  | "onWindowShownChanged"
  | "isScreenLocked"
  | "onScreenLockChanged"
>): void {
  const lock = createHostValue({
    initial: false,
    read: isScreenLocked,
    onFailure: (error) => log.warning("Could not learn whether the screen is locked", { error }),
  });
  onScreenLockChanged(lock.set);
  lock.subscribe(() => {
    isLocked = lock.getSnapshot();
    obscuredChanges.emit();
  });
  // So that it can paint, a document counts as visible until its window has been shown for the first time. From then on
  // it tells by itself.
  let hasShown = false;
  onWindowShownChanged?.((isShown) => {
    hasShown ||= isShown;
    if (isShown) setPageObscured(false);
  });
  getWindowShown?.().then(
    (isShown) => setPageObscured(!isShown && !hasShown),
    (error: unknown) => log.warning("Could not learn whether the window shows", { error }),
  );
  if (!onWindowFocusChanged) return;
  const follow = (hasFocus: boolean) => {
    hasWindowFocus = hasFocus;
    windowFocusChanges.emit();
  };
  onWindowFocusChanged(follow);
  // A window that had it before the page was there tells of no change.
  if (document.hasFocus()) follow(true);
}

/** For what covers the whole page while its document stays visible. */
export function setPageObscured(obscured: boolean): void {
  if (obscured === isObscured) return;
  isObscured = obscured;
  obscuredChanges.emit();
}

/** Hears every change of `isPageAttended`. Returns the end of it. */
export function subscribePageAttention(listener: () => void): () => void {
  const unsubscribe = obscuredChanges.subscribe(listener);
  document.addEventListener("visibilitychange", listener);
  return () => {
    unsubscribe();
    document.removeEventListener("visibilitychange", listener);
  };
}

function subscribeFullScreen(listener: () => void): () => void {
  document.addEventListener("fullscreenchange", listener);
  return () => document.removeEventListener("fullscreenchange", listener);
}

/** Hears every change of `isWindowFocused`. Returns the end of it. */
export function subscribeWindowFocus(listener: () => void): () => void {
  const attention = { subscribe: subscribePageAttention };
  const fullScreen = { subscribe: subscribeFullScreen };
  return anyOf(windowEvents("focus", "blur"), fullScreen, windowFocusChanges, attention).subscribe(listener);
}
