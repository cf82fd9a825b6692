import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import { createHostValue } from "./host/host-value";
import { windowEvents } from "./page-events";
import { anyOf, createEmitter } from "./state/emitter";

const log = createLogger("window");

let isObscured = false;
/** As the host tells it. */
let attention: Partial<WindowAttention> = {};
const attendedChanges = createEmitter();
const focusChanges = createEmitter();

/** Whether the person can see the page at all. */
export function isPageAttended(): boolean {
  const { shown = true, locked = false } = attention;
  // So that it can paint, a document counts as visible until its window has been shown for the first time.
  return document.visibilityState === "visible" && shown && !locked && !isObscured;
}

/**
 * Whether the person has this window in front, be it with an app beside the page. A video that fills the screen leaves
 * nothing else of it in sight.
 */
export function isWindowFocused(): boolean {
  return isPageAttended() && !document.fullscreenElement && (attention.focused ?? document.hasFocus());
}

/** Whether somebody is there who sees what comes. A window may have been left in front for hours. */
export function isWindowWatched(): boolean {
  return isWindowFocused() && !attention.untouched;
}

export function followWindowAttention({
  getWindowAttention,
  onWindowAttentionChanged,
  isScreenLocked,
  onScreenLockChanged,
}: Pick<
  DesktopBridge,
  "getWindowAttention" | "onWindowAttentionChanged" | "isScreenLocked" | "onScreenLockChanged"
>): void {
  // The pages of the other windows hear only of the lock.
  const readLock = async () => ({ locked: await isScreenLocked() });
  const told = createHostValue<Partial<WindowAttention>>({
    initial: {},
    read: getWindowAttention ?? readLock,
    onFailure: (error) => log.warning("Could not learn whether somebody is at the window", { error }),
  });
  if (onWindowAttentionChanged) onWindowAttentionChanged(told.set);
  else onScreenLockChanged((locked) => told.set({ locked }));
  told.subscribe(() => {
    const wasAttended = isPageAttended();
    attention = told.getSnapshot();
    (isPageAttended() === wasAttended ? focusChanges : attendedChanges).emit();
  });
}

/** For what covers the whole page while its document stays visible. */
export function setPageObscured(obscured: boolean): void {
  if (obscured === isObscured) return;
  isObscured = obscured;
  attendedChanges.emit();
}

/** Hears every change of `isPageAttended`. Returns the end of it. */
export function subscribePageAttention(listener: () => void): () => void {
  const unsubscribe = attendedChanges.subscribe(listener);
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

/** Hears every change of `isWindowFocused` and `isWindowWatched`. Returns the end of it. */
export function subscribeWindowFocus(listener: () => void): () => void {
  const others = [{ subscribe: subscribeFullScreen }, { subscribe: subscribePageAttention }];
  return anyOf(windowEvents("focus", "blur"), focusChanges, ...others).subscribe(listener);
}
