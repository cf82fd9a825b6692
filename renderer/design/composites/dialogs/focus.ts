const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex], [contenteditable="true"]';

/** Where a surface puts its first focus: the first control of its content, or else the surface itself. */
export function firstFocusableIn(container: HTMLElement | null): HTMLElement | null {
  if (!container) return null;
  const first = [...container.querySelectorAll<HTMLElement>(FOCUSABLE)].find(
    (element) => element.tabIndex >= 0 && !element.closest("[data-dialog-actions]") && canTakeFocus(element),
  );
  return first ?? container;
}

export function firstButtonIn(container: Element | null | undefined): HTMLElement | undefined {
  return [...(container?.querySelectorAll("button") ?? [])].find(canTakeFocus);
}

/** Moves the focus without scrolling, since the element may still be sliding in. False if it didn't take it. */
export function focusElement(element: Element | null | undefined): boolean {
  if (!element || !hasFocusMethod(element) || element === element.ownerDocument.body) return false;
  element.focus({ preventScroll: true });
  return element.ownerDocument.activeElement === element;
}

/** An element that has just turned inert keeps the focus until the next frame. */
export function isFocusLost({ activeElement, body }: Document): boolean {
  return !activeElement || activeElement === body || activeElement.closest("[inert]") !== null;
}

function canTakeFocus(element: HTMLElement): boolean {
  return !element.matches(":disabled") && !element.closest("[inert]") && element.checkVisibility();
}

/** Not `instanceof`: a child window has element classes of its own. */
function hasFocusMethod(element: Element): element is HTMLElement {
  return "focus" in element;
}
