import type { RefObject } from "react";

/** What the composer's rules ask of the text field. Without a field on screen nothing happens. */
export type FieldControl = Readonly<{
  focus(): void;
  /** For a request from a menu or a dialog, which hands the focus back to its opener as it closes. */
  focusAtEnd(): void;
  /** The same after something that took its time. Whoever is busy elsewhere by then isn't disturbed. */
  focusAfterWait(): void;
  /** As if it were typed at the end. False when the field couldn't take it. */
  append(text: string): boolean;
  /** The same beside somebody who is writing, and whose caret stays where it is. False when nobody is. */
  appendAside(text: string): boolean;
}>;

export function createFieldControl(ref: RefObject<HTMLTextAreaElement | null>): FieldControl {
  const focus = () => ref.current?.focus({ preventScroll: true });
  const focusAtEnd = () => {
    const field = ref.current;
    if (!field) return;
    focus();
    moveCaretToEnd(field);
    field.ownerDocument.defaultView?.requestAnimationFrame(() => {
      focus();
      // Only now has the frame taken the shape that the text needs.
      field.scrollTop = field.scrollHeight;
    });
  };
  return {
    focus,
    focusAtEnd,
    focusAfterWait() {
      const field = ref.current;
      if (!field) return;
      const { activeElement, body } = field.ownerDocument;
      if (activeElement === body || field.form?.contains(activeElement)) focusAtEnd();
    },
    append(text) {
      const field = ref.current;
      return !!field && typeOver(field, endOf(field), text);
    },
    appendAside(text) {
      const field = ref.current;
      if (!field?.value || field.ownerDocument.activeElement !== field) return false;
      const caret = selectionOf(field);
      const isTyped = typeOver(field, endOf(field), text);
      if (isTyped) field.setSelectionRange(caret.start, caret.end);
      return isTyped;
    },
  };
}

/** Puts another text into the field, with a history of its own. The caret stays beside what it was in, if that is still there. */
export function showText(field: HTMLTextAreaElement, text: string): void {
  const before = field.value;
  const { start, end } = selectionOf(field);
  const shift = text.length - before.length;
  field.value = text;
  forgetHistory(field);
  if (before && text.endsWith(before)) field.setSelectionRange(start + shift, end + shift);
}

/**
 * The browser's history outlives a text that was set, and Undo would lay what was written before into the new one. A moved
 * element has none, while it keeps the focus and the caret.
 */
export function forgetHistory(element: HTMLElement): void {
  element.parentElement?.moveBefore(element, element.nextSibling);
}

export function moveCaretToEnd(field: HTMLTextAreaElement): void {
  field.setSelectionRange(field.value.length, field.value.length);
}

const endOf = ({ value }: HTMLTextAreaElement): TextRange => ({ start: value.length, end: value.length });

export type TextRange = Readonly<{ start: number; end: number }>;

/** Replaces a range as typing would, so that Undo takes it back. When that fails, the selection stays as it was. */
export function typeOver(field: HTMLTextAreaElement, { start, end }: TextRange, text: string): boolean {
  const { ownerDocument, selectionStart, selectionEnd } = field;
  field.focus({ preventScroll: true });
  // The command writes into whatever has the focus, and a field behind a dialog can't take it.
  if (ownerDocument.activeElement !== field) return false;
  field.setSelectionRange(start, end);
  const isTyped = ownerDocument.execCommand("insertText", false, text);
  if (!isTyped) field.setSelectionRange(selectionStart, selectionEnd);
  return isTyped;
}

export function selectionOf({ selectionStart, selectionEnd }: HTMLTextAreaElement): TextRange {
  return { start: selectionStart, end: selectionEnd };
}
