import { windowEvents } from "./page-events";
import { anyOf, createEmitter } from "./state/emitter";

let isObscured = false;
const obscuredChanges = createEmitter();

/** Whether the person can see the page at all. */
export function isPageAttended(): boolean {
  return document.visibilityState === "visible" && !isObscured;
}

/** Whether the person is looking at this window right now. */
export function isWindowFocused(): boolean {
  return isPageAttended() && document.hasFocus();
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

/** Hears the person come back: the window gets the focus, or `isPageAttended` changes. Returns the end of it. */
export function subscribeWindowReturn(listener: () => void): () => void {
  return anyOf(windowEvents("focus"), { subscribe: subscribePageAttention }).subscribe(listener);
}
