/**
 * Tells a document of its window's focus, with what a browser on a display sends and in that order. Nothing else about
 * the focused element changes: it keeps its place, and whether it shows a focus ring. Runs in the page, so it uses
 * nothing of this module.
 */
export function showWindowFocus(hasFocus: boolean, isNews: boolean): void {
  document.hasFocus = () => hasFocus;
  const { activeElement, body } = document;
  // Of all frames, only the one with the focus hears of it.
  if (!isNews || activeElement instanceof HTMLIFrameElement) return;
  const element = activeElement === body ? null : activeElement;
  const send = (target: EventTarget | null, type: string, bubbles = false) =>
    target?.dispatchEvent(new FocusEvent(type, { bubbles, composed: true }));
  if (hasFocus) send(window, "focus");
  send(element, hasFocus ? "focus" : "blur");
  send(element, hasFocus ? "focusin" : "focusout", true);
  if (!hasFocus) send(window, "blur");
}
