import type { RefObject } from "react";
import { forgetHistory } from "@/renderer/platform/undo-in-place";
import { watchPerson } from "@/renderer/platform/watch-person";
import { addUndoEffect, forgetUndoEffects, type UndoEffect } from "./undo-effects";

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
    const { hasMovedFocus } = watchPerson();
    field.ownerDocument.defaultView?.requestAnimationFrame(() => {
      // The frame of a window that was hidden can take a second, and by then the person may write in a search.
      const isWritingElsewhere = hasMovedFocus() && field.ownerDocument.activeElement?.matches(":read-write");
      if (!isWritingElsewhere) focus();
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
      if (isTyped) select(field, caret);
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
  forgetUndoEffects(field);
  if (before && text.endsWith(before)) field.setSelectionRange(start + shift, end + shift);
}

export function moveCaretToEnd(field: HTMLTextAreaElement): void {
  field.setSelectionRange(field.value.length, field.value.length);
}

const endOf = ({ value }: HTMLTextAreaElement): TextRange => ({ start: value.length, end: value.length });

export type TextRange = Readonly<{ start: number; end: number }>;

/** Replaces a range as typing would. Undo then leaves the caret where it was. When it fails, the selection stays. */
export function typeOver(field: HTMLTextAreaElement, { start, end }: TextRange, text: string): boolean {
  const { ownerDocument, value: before } = field;
  const caret = selectionOf(field);
  field.focus({ preventScroll: true });
  // The command writes into whatever has the focus, and a field behind a dialog can't take it.
  if (ownerDocument.activeElement !== field) return false;
  field.setSelectionRange(start, end);
  const isTyped = ownerDocument.execCommand("insertText", false, text);
  if (!isTyped) {
    select(field, caret);
    return false;
  }
  // Otherwise what is typed next would belong to the same step.
  select(field, selectionOf(field));
  // The browser selects what it brings back, and the next letter would delete it.
  if (field.value !== before) addUndoEffect(field, before, { undo: () => select(field, caret) });
  return true;
}

/**
 * A step for something that comes with the text, such as an attachment: without one, Undo would take what was written before
 * and leave that. It replaces the range.
 */
export function typeNothing(field: HTMLTextAreaElement, range: TextRange, effect: UndoEffect): void {
  const { ownerDocument, value: before } = field;
  const caret = selectionOf(field);
  const hush = (event: Event) => field.value === before && event.stopImmediatePropagation();
  field.addEventListener("input", hush, true);
  select(field, range);
  // Unlike the insertion of an empty text, this is a step even when it changes nothing.
  const isTyped = ownerDocument.execCommand("insertHTML", false, "");
  field.removeEventListener("input", hush, true);
  if (field.value === before) select(field, caret);
  if (isTyped) addUndoEffect(field, before, effect);
}

const select = (field: HTMLTextAreaElement, { start, end }: TextRange) => field.setSelectionRange(start, end);

export function selectionOf({ selectionStart, selectionEnd }: HTMLTextAreaElement): TextRange {
  return { start: selectionStart, end: selectionEnd };
}
