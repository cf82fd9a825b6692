let isObscured = false;
const listeners = new Set<() => void>();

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
  for (const listener of listeners) listener();
}

/** Hears every change of `isPageAttended`. Returns the end of it. */
export function subscribePageAttention(listener: () => void): () => void {
  listeners.add(listener);
  document.addEventListener("visibilitychange", listener);
  return () => {
    listeners.delete(listener);
    document.removeEventListener("visibilitychange", listener);
  };
}
