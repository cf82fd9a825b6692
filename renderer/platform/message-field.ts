/** Where people write their messages. A screen may show several. */
export const MESSAGE_FIELD = "[data-message-field]";

/** Also one that takes nothing for now, as during a save: whoever types there doesn't write a message. */
export const TEXT_FIELD =
  ":is(:read-write, textarea, input:not([type=checkbox], [type=radio], [type=range], [type=file]))";

const POPUPS = "[role=menu], [role=listbox], [role=dialog], [role=alertdialog]";

type Press = Readonly<{
  /** From what was pressed outwards, also if that leaves with its press. */
  path: readonly EventTarget[];
  /** What had the keys before. */
  field: HTMLTextAreaElement;
  address: string;
}>;

/** The last one by pointer, unless it was in something that a press had opened: that belongs to the press before. */
let press: Press | undefined;
let lastPath: readonly EventTarget[] = [];
/** Something else has had the focus since. */
let isLeft = false;

/** Returns the end of it. */
export function watchFieldPresses(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const note = (event: PointerEvent) => {
    const { activeElement } = document;
    lastPath = event.composedPath();
    // Also when it is closed by a press beside it.
    if ([event.target, activeElement].some((each) => each instanceof Element && each.closest(POPUPS))) return;
    const field = isMessageField(activeElement) ? activeElement : fieldBehind(activeElement);
    press = field && { path: lastPath, field, address: location.href };
    isLeft = false;
  };
  const follow = ({ target }: FocusEvent) => {
    if (target && !press?.path.includes(target)) isLeft = true;
  };
  const forget = ({ key, shiftKey }: KeyboardEvent) => {
    const { activeElement } = document;
    // The arrows lead to other messages, and Enter then opens the menu of one.
    const isLeading =
      key === "Tab" || (!shiftKey && /^Arrow/.test(key) && activeElement?.matches("[data-message-row]"));
    if (isLeading || isMessageField(activeElement)) press = undefined;
  };
  // A button that sleeps hears of no other event.
  addEventListener("pointerdown", note, options);
  addEventListener("keydown", forget, options);
  addEventListener("focusin", follow, options);
  return () => listening.abort();
}

/** Whoever presses a button by mouse while they write goes on writing: the keys return to the field, and not to the button. */
export function fieldBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  // Another field is where they write now, perhaps a password.
  if (!pressed || !press || pressed.matches(TEXT_FIELD)) return undefined;
  // What had the focus last has gone, and perhaps a dialog with it: the next key is for that.
  if (isLeft && pressed === document.body) return undefined;
  const { path, field, address } = press;
  return path.includes(pressed) && field.isConnected && address === location.href ? field : undefined;
}

/** Where the person is. A click on what takes no focus leaves it with the page. */
export function placeBehind(focused: Element): Element {
  if (focused !== document.body) return focused;
  const isThere = (each: EventTarget): each is Element =>
    each instanceof Element && each.isConnected && !each.closest("[inert]");
  return lastPath.find(isThere) ?? focused;
}

/** The same only where something is written, and the next Enter is for that. */
export function messageBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  const field = fieldBehind(pressed);
  return field?.value ? field : undefined;
}

const isMessageField = (element: Element | null): element is HTMLTextAreaElement =>
  element?.matches(MESSAGE_FIELD) ?? false;
