import { fieldBehind, MESSAGE_FIELD } from "@/renderer/platform/message-field";
import { isTypingAhead, openerBehind } from "@/renderer/platform/typing-ahead";
import { isPersonWriting } from "@/renderer/platform/watch-person";

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex], [contenteditable="true"]';

/** Where a surface puts its first focus: the first control of its content, or else the surface itself. */
export function firstFocusableIn(container: HTMLElement | null): HTMLElement | null {
  if (!container) return null;
  return tabStopsIn(container).find((element) => !element.closest("[data-dialog-actions]")) ?? container;
}

/** What Tab reaches, in the document's order. */
export function tabStopsIn(container: Element): HTMLElement[] {
  const chosen = [...container.querySelectorAll<HTMLInputElement>("input[type=radio]:checked")];
  const isPassedOver = (element: HTMLElement) =>
    element.matches("input[type=radio]:not(:checked)") &&
    chosen.some(({ name }) => name === element.getAttribute("name"));
  return [...container.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && !isPassedOver(element) && canTakeFocus(element),
  );
}

export function firstButtonIn(container: Element | null | undefined): HTMLElement | undefined {
  return [...(container?.querySelectorAll("button") ?? [])].find(canTakeFocus);
}

/** Moves the focus without scrolling, since the element may still be sliding in. False if it didn't take it. */
export function focusElement(element: Element | null | undefined): boolean {
  if (!canTakeFocus(element)) return false;
  element.focus({ preventScroll: true });
  return element.ownerDocument.activeElement === element;
}

/** Where the focus should return to. A menu's entry is gone by then, so its trigger stands for it. */
export function currentOpener(document: Document): Element | null {
  const focused = openerBehind(document.activeElement);
  const triggerId = focused?.closest("[role=menu]")?.getAttribute("aria-labelledby");
  const opener = triggerId ? document.getElementById(triggerId) : focused;
  return opener === document.body ? opener : (fieldBehind(opener) ?? opener);
}

export type Place = () => Element | null;

/** Answers with the element for as long as it is there, and then with what has its place, or lies around that. */
export function keepPlace(element: Element | null): Place {
  // The field of the chat that comes up now isn't there yet.
  if (element && isTypingAhead(element)) return () => document.querySelector(MESSAGE_FIELD);
  const levels: Readonly<{ parent: Element; index: number }>[] = [];
  // What lies there directly, as a popup that has closed, has nothing to do with its neighbours.
  for (let child = element; child?.parentElement?.matches("body > * *"); child = child.parentElement)
    levels.push({ parent: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  return () => {
    if (!element || element.isConnected) return element;
    const left = levels.find(({ parent }) => parent.isConnected);
    if (!left || left.parent.matches(FOCUSABLE)) return left?.parent ?? null;
    const neighbours = [...left.parent.children];
    const inOrder = [...neighbours.slice(left.index), ...neighbours.slice(0, left.index).reverse()];
    const found = inOrder.flatMap((each) => [each, ...each.querySelectorAll(FOCUSABLE)]).find(isControl);
    return found ?? left.parent.closest("[tabindex]");
  };
}

const isControl = (element: Element) => element.matches(FOCUSABLE) && canTakeFocus(element);

/**
 * Whether the opener is a field, and the next letters aren't for it: an answer has closed the dialog or the page under the
 * hands of somebody who writes in it.
 */
export function takesStrayWords(opener: Element | null): boolean {
  return isPersonWriting() && (opener?.matches(":read-write") ?? false);
}

/** An element that has just turned inert keeps the focus until the next frame. */
export function isFocusLost({ activeElement, body }: Document): boolean {
  return !activeElement || activeElement === body || activeElement.closest("[inert]") !== null;
}

export function canTakeFocus(element: Element | null | undefined): element is HTMLElement {
  if (!element || element === element.ownerDocument.body) return false;
  return !element.matches(":disabled") && !element.closest("[inert]") && element.checkVisibility();
}
