import { useEffect } from "react";
import { canTakeFocus } from "@/renderer/design/composites/dialogs/focus";
import { isUncovered } from "@/renderer/design/foundation/shortcuts/scope-stack";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import {
  MESSAGE_FIELD,
  messageBehind,
  placeBehind,
  TEXT_FIELD,
  watchFieldPresses,
} from "@/renderer/platform/message-field";
import { beginsToWrite, expectStrayWords } from "@/renderer/platform/watch-person";

/** What has letters of its own, or opens something for them. In a chat, only what says so does that when it is no longer busy. */
const OWN_KEYS = [
  `${TEXT_FIELD}, select, iframe, webview, object, embed, video`,
  "[aria-busy=true]:is([aria-haspopup], :not([role=log] *))",
  "[role=dialog] *, [role=alertdialog] *, [role=menu] *, [role=listbox] *, [role=grid] *, [role=combobox]",
].join();

/** Beside that, the arrows move a slider. */
const KEEPS_FOCUS = `${OWN_KEYS}, [aria-haspopup], [type=range]`;

/**
 * A message that is begun keeps the keys when something else is clicked. Without one, they go to the field with the first
 * letter, and before something is pasted. From there, the keys that turn pages are for the chat.
 */
export function useKeysForMessage(): void {
  useEffect(watchFieldPresses, []);
  useEffect(() => {
    /** A row to which one has gone by keys is meant itself, and not the open chat. Any letter gives it its ring. */
    let row: Element | undefined;
    const follow = ({ target }: FocusEvent) => {
      row = target instanceof Element && target.matches("nav a:focus-visible") ? target : undefined;
    };
    const lead = (event: KeyboardEvent) => {
      const { target } = event;
      if (event.defaultPrevented || isComposing(event) || !(target instanceof Element)) return;
      if (turnsPage(event, target)) return turnPage(event, target);
      if (!(isPaste(event) || isLetter(event)) || !beginsToWrite() || target.matches(MESSAGE_FIELD)) return;
      const isForMessage = target !== row && !target.matches(OWN_KEYS) && isUncovered(undefined);
      const field = isForMessage && (begunBehind(target) ?? nearestMessageField(placeBehind(target)));
      if (field) giveKeys(field);
      // A chat that comes up in the middle of a sentence isn't meant by the rest of it.
      else if (isLetter(event)) expectStrayWords();
    };
    const listening = new AbortController();
    const { signal } = listening;
    addEventListener("focusin", follow, { signal });
    addEventListener("keydown", lead, { signal });
    addEventListener("keydown", goOnWriting, { capture: true, signal });
    addEventListener("mousedown", selectFromClick, { signal });
    // A finger gives the focus only with its click, and a button that sleeps has none.
    for (const end of ["pointerup", "click"] as const)
      addEventListener(end, returnKeys, { capture: true, signal });
    return () => listening.abort();
  }, []);
}

/** Where text was clicked last, from which another click with Shift selects. */
let clicked: Range | undefined;
let isReturning = false;

/** With the end of a press. What it has selected keeps the keys: text that one may copy, or chats. */
function returnKeys({ ctrlKey, metaKey, shiftKey }: MouseEvent): void {
  if (ctrlKey || metaKey || shiftKey) return;
  isReturning = true;
  // What was pressed may open something first.
  setTimeout(() => {
    isReturning = false;
    const field = interrupted();
    const selection = getSelection();
    if (!field || (hasSelected(selection) && !document.activeElement?.matches("a, button, input"))) return;
    clicked = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
    giveKeys(field);
  });
}

/** The field would select its own text, and the next letter would replace that. */
function selectFromClick({ shiftKey, target, defaultPrevented }: MouseEvent): void {
  const { activeElement: field } = document;
  if (shiftKey && !defaultPrevented && target !== field && field?.matches(MESSAGE_FIELD))
    getSelection()?.collapse(clicked?.startContainer ?? null, clicked?.startOffset);
}

/** From selected text, and right after a press, also what else writes is for the message, and does there what it always does. */
function goOnWriting(event: KeyboardEvent): void {
  const writes = /^(Enter|Backspace| )$/.test(event.key) && !isComposing(event) && beginsToWrite();
  const field = writes && (isReturning || hasSelected(getSelection())) && interrupted();
  if (!field) return;
  event.stopImmediatePropagation();
  giveKeys(field);
  if (!field.dispatchEvent(new KeyboardEvent(event.type, event))) event.preventDefault();
}

const hasSelected = (selection: Selection | null) => selection?.isCollapsed === false;

function interrupted(): HTMLTextAreaElement | undefined {
  const { activeElement: pressed } = document;
  return pressed?.matches(KEEPS_FOCUS) ? undefined : begunBehind(pressed);
}

/** The message that somebody is in the middle of who has pressed something else, unless that keeps what is written to itself. */
function begunBehind(pressed: Element | null): HTMLTextAreaElement | undefined {
  const field = messageBehind(pressed);
  if (!pressed || !canTakeFocus(field) || !isUncovered(undefined)) return undefined;
  const around = placeBehind(pressed).closest(KEEPS_KEYS);
  return !around || around.contains(field) ? field : undefined;
}

function giveKeys(field: HTMLTextAreaElement): void {
  field.focus({ preventScroll: true });
  // What was selected there is out of mind by now.
  field.setSelectionRange(field.selectionEnd, field.selectionEnd);
}

/** A space presses a button. With Alt, some layouts write another character than the key's own. */
function isLetter(event: KeyboardEvent): boolean {
  const { key, ctrlKey, metaKey, altKey } = event;
  const isShortcut = metaKey || (ctrlKey && !event.getModifierState("AltGraph"));
  return /^\S$/u.test(key) && !isShortcut && !(altKey && /[a-z\d]/i.test(key));
}

function isPaste({ key, code, ctrlKey, metaKey, shiftKey }: KeyboardEvent): boolean {
  // Keyboards without Latin letters have it in the same place.
  const isV = /^[a-z]$/i.test(key) ? key.toLowerCase() === "v" : code === "KeyV";
  return isV ? ctrlKey || metaKey : key === "Insert" && shiftKey;
}

/** In a field that shows all its text, they are for reading. */
function turnsPage({ key, ctrlKey, metaKey, altKey, shiftKey }: KeyboardEvent, target: Element): boolean {
  const isAlone = !ctrlKey && !metaKey && !altKey && !shiftKey;
  const { scrollHeight, clientHeight } = target;
  return isAlone && /^Page/.test(key) && target.matches(MESSAGE_FIELD) && scrollHeight <= clientHeight;
}

function turnPage(event: KeyboardEvent, field: Element): void {
  event.preventDefault();
  nearestOf("[role=log]", field)?.dispatchEvent(new KeyboardEvent(event.type, event));
}

/**
 * That of the replies for what lies beside them, and the chat's for all else. A form and what opens beside the chat keep to
 * themselves: a password would go to everybody there.
 */
export const nearestMessageField = (from: Element) =>
  nearestOf<HTMLTextAreaElement>(MESSAGE_FIELD, from, KEEPS_KEYS);

const KEEPS_KEYS = `[data-keeps-keys], :is(section, form):has(${TEXT_FIELD}:not(${MESSAGE_FIELD}, search *, [aria-hidden]))`;

function nearestOf<Found extends HTMLElement>(
  selector: string,
  from: Element,
  end?: string,
): Found | undefined {
  for (let around: Element | null = from; around; around = around.parentElement) {
    const found = [...around.querySelectorAll<Found>(selector)].find(canTakeFocus);
    if (found) return found;
    if (end && around.matches(end)) return undefined;
  }
  return undefined;
}
