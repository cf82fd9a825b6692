import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import { createLogger } from "@/packages/log/logger";
import { createHostValue } from "./host/host-value";
import { documentEvents, windowEvents } from "./page-events";
import { anyOf } from "./state/emitter";
import { createObservableValue, deriveFrom } from "./state/observable";

const log = createLogger("window");

/** As the host tells it. */
const attention = createObservableValue<Partial<WindowAttention>>({});
const obscured = createObservableValue(false);
const changes = anyOf(
  attention,
  obscured,
  windowEvents("focus", "blur"),
  documentEvents("visibilitychange", "fullscreenchange"),
);

/** Whether the person can see the page at all. */
export function isPageAttended(): boolean {
  const { shown = true, locked = false } = attention.getSnapshot();
  // So that it can paint, a document counts as visible until its window has been shown for the first time.
  return document.visibilityState === "visible" && shown && !locked && !obscured.getSnapshot();
}

/**
 * Whether the person has this window in front, be it with an app beside the page. A video that fills the screen leaves
 * nothing else of it in sight.
 */
export function isWindowFocused(): boolean {
  if (!isPageAttended() || document.fullscreenElement) return false;
  return attention.getSnapshot().focused ?? document.hasFocus();
}

/** Whether somebody is there who sees what comes. A window may have been left in front for hours. */
export function isWindowWatched(): boolean {
  return isWindowFocused() && !attention.getSnapshot().untouched;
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
  told.subscribe(() => attention.set(told.getSnapshot()));
}

/** For what covers the whole page while its document stays visible. */
export const setPageObscured = obscured.set;

/** Hears every change of `isPageAttended`. Returns the end of it. */
export const subscribePageAttention = deriveFrom(changes, isPageAttended).subscribe;

/** Hears every change of `isWindowFocused` and `isWindowWatched`. Returns the end of it. */
export const subscribeWindowFocus = changes.subscribe;
