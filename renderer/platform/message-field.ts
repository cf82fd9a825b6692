/** Where people write their messages. A screen may show several. */
export const MESSAGE_FIELD = "[data-message-field]";

const POPUPS = "[role=menu], [role=listbox], [role=dialog], [role=alertdialog]";

/** The last press by mouse, and the field that had the keys before it. */
let press: Readonly<{ on: Element; field: HTMLTextAreaElement }> | undefined;

/** Returns the end of it. */
export function watchFieldPresses(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const note = ({ target }: MouseEvent) => {
    const { activeElement } = document;
    // What a press has opened belongs to it, also when it is closed by one beside it.
    if (!(target instanceof Element) || target.closest(POPUPS) || activeElement?.closest(POPUPS)) return;
    const field = isMessageField(activeElement) ? activeElement : fieldBehind(activeElement);
    press = field && { on: target, field };
  };
  const forget = ({ key }: KeyboardEvent) => {
    if (key === "Tab" || isMessageField(document.activeElement)) press = undefined;
  };
  addEventListener("mousedown", note, options);
  addEventListener("keydown", forget, options);
  return () => listening.abort();
}

/** Whoever presses a button by mouse while they write goes on writing: the keys return to the field, and not to the button. */
export function fieldBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  // Another field is where they write now, perhaps a password.
  if (pressed?.matches(":read-write")) return undefined;
  return press?.field.isConnected && pressed?.contains(press.on) ? press.field : undefined;
}

/** The same only where something is written, and the next Enter is for that. */
export function messageBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  const field = fieldBehind(pressed);
  return field?.value ? field : undefined;
}

const isMessageField = (element: Element | null): element is HTMLTextAreaElement =>
  element?.matches(MESSAGE_FIELD) ?? false;
