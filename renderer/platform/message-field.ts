/** Where people write their messages. A screen may show several. */
export const MESSAGE_FIELD = "[data-message-field]";

/** Also one that takes nothing for now, as during a save: whoever types there doesn't write a message. */
export const TEXT_FIELD =
  ":is(:read-write, textarea, input:not([type=checkbox], [type=radio], [type=range], [type=file]))";

const POPUPS = "[role=menu], [role=listbox], [role=dialog], [role=alertdialog]";

/** The last press by mouse, and the field that had the keys before it. */
let press: Readonly<{ on: Element; field: HTMLTextAreaElement }> | undefined;
let lastPressed: Element | undefined;
/** Something else has had the focus since. */
let isLeft = false;

/** Returns the end of it. */
export function watchFieldPresses(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const note = ({ target }: MouseEvent) => {
    const { activeElement } = document;
    if (target instanceof Element) lastPressed = target;
    // What a press has opened belongs to it, also when it is closed by one beside it.
    if (!(target instanceof Element) || target.closest(POPUPS) || activeElement?.closest(POPUPS)) return;
    const field = isMessageField(activeElement) ? activeElement : fieldBehind(activeElement);
    press = field && { on: target, field };
    isLeft = false;
  };
  const follow = ({ target }: FocusEvent) => {
    if (target instanceof Element && !target.contains(press?.on ?? null)) isLeft = true;
  };
  const forget = ({ key, shiftKey }: KeyboardEvent) => {
    const { activeElement } = document;
    // The arrows lead to other messages, and Enter then opens the menu of one.
    const isLeading =
      key === "Tab" || (!shiftKey && /^Arrow/.test(key) && activeElement?.matches("[data-message-row]"));
    if (isLeading || isMessageField(activeElement)) press = undefined;
  };
  addEventListener("mousedown", note, options);
  addEventListener("keydown", forget, options);
  addEventListener("focusin", follow, options);
  return () => listening.abort();
}

/** Whoever presses a button by mouse while they write goes on writing: the keys return to the field, and not to the button. */
export function fieldBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  // Another field is where they write now, perhaps a password.
  if (pressed?.matches(TEXT_FIELD)) return undefined;
  // What had the focus last has gone, and perhaps a dialog with it: the next key is for that.
  if (isLeft && pressed === document.body) return undefined;
  return press?.field.isConnected && pressed?.contains(press.on) ? press.field : undefined;
}

/** Where the person is. A click on what takes no focus leaves it with the page. */
export function placeBehind(focused: Element): Element {
  const isThere = lastPressed?.isConnected && !lastPressed.closest("[inert]");
  return focused === document.body && lastPressed && isThere ? lastPressed : focused;
}

/** The same only where something is written, and the next Enter is for that. */
export function messageBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  const field = fieldBehind(pressed);
  return field?.value ? field : undefined;
}

const isMessageField = (element: Element | null): element is HTMLTextAreaElement =>
  element?.matches(MESSAGE_FIELD) ?? false;
