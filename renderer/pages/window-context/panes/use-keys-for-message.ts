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

/** What has letters of its own, or opens something for them. */
const OWN_KEYS = [
  `${TEXT_FIELD}, select, iframe, webview, object, embed, video, [aria-busy=true]`,
  "[role=dialog] *, [role=alertdialog] *, [role=menu] *, [role=listbox] *, [role=grid] *, [role=combobox]",
].join();

/**
 * Whoever has clicked an empty spot, a message or a button, and writes, means the message: its field takes the keys with the
 * first letter, and before something is pasted. From there, the keys that turn pages are for the chat.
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
      const begun = messageBehind(target);
      // A slip in it is taken back where it was made.
      const corrects = begun !== undefined && event.key === "Backspace";
      if (!(corrects || isPaste(event) || isLetter(event)) || !beginsToWrite()) return;
      if (target.matches(MESSAGE_FIELD)) return;
      const isForMessage = target !== row && !target.matches(OWN_KEYS) && isUncovered(undefined);
      const nearest = isForMessage ? nearestMessageField(placeBehind(target)) : undefined;
      if (nearest) giveKeys(canTakeFocus(begun) ? begun : nearest);
      // A chat that comes up in the middle of a sentence isn't meant by the rest of it.
      else if (isLetter(event)) expectStrayWords();
    };
    const listening = new AbortController();
    const { signal } = listening;
    addEventListener("focusin", follow, { signal });
    addEventListener("keydown", lead, { signal });
    addEventListener("keydown", sendFromMessage, { capture: true, signal });
    addEventListener("click", goOnWriting, { signal });
    return () => listening.abort();
  }, []);
}

/** A button that opens something or is busy still needs the keys. */
const DONE_BUTTON =
  "input:not([type=range]), button:not([aria-haspopup], [aria-expanded=true], [aria-busy=true])";

/** In the middle of a message, the next Enter sends that, and doesn't press once more what was clicked last. */
function goOnWriting({ detail }: MouseEvent): void {
  // Keys click without a count.
  if (detail === 0) return;
  const address = location.href;
  setTimeout(() => {
    const { activeElement: pressed } = document;
    const field = messageBehind(pressed);
    const isDone = location.href === address && isUncovered(undefined);
    if (pressed?.matches(DONE_BUTTON) && isDone && nearestMessageField(pressed) && canTakeFocus(field))
      giveKeys(field);
  });
}

/** A clicked message keeps the focus, since one may go on to select its text. */
function sendFromMessage(event: KeyboardEvent): void {
  const { key, target, ctrlKey, metaKey, altKey, shiftKey } = event;
  if (key !== "Enter" || ctrlKey || metaKey || altKey || shiftKey || isComposing(event)) return;
  if (!(target instanceof Element) || !target.matches("body, [role=log], [data-message-row]")) return;
  const field = messageBehind(target);
  if (!canTakeFocus(field) || !isUncovered(undefined)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  giveKeys(field);
  field.dispatchEvent(new KeyboardEvent(event.type, event));
}

function giveKeys(field: HTMLTextAreaElement | undefined): void {
  field?.focus({ preventScroll: true });
  // What was selected there is out of mind by now.
  field?.setSelectionRange(field.selectionEnd, field.selectionEnd);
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
