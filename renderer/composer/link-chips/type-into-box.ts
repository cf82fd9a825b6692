import { forgetHistory } from "@/renderer/platform/undo-in-place";
import { editableForm, textOfForm } from "./editable-form";

/** Shows another text than the one that the person has written. */
export function fillBox(box: HTMLElement, text: string): void {
  box.replaceChildren(editableForm(text));
  keepLastLine(box);
  forgetHistory(box);
  if (document.activeElement === box) moveCaretToEnd(box);
}

/** Puts a text in the place of the selection, with its links as chips, so that Undo takes it back. */
export function typeIntoBox(box: HTMLElement, text: string): void {
  const selection = document.getSelection();
  if (!selection) return;
  const isAtEnd = textBesideSelection(box, "after") === "";
  leaveChipPlace(selection);
  const holder = document.createElement("div");
  holder.append(editableForm(text));
  document.execCommand("insertHTML", false, holder.innerHTML);

  // The browser leaves the caret in a last chip, and before a last line break.
  const place = chipPlaceOf(selection.anchorNode);
  if (isAtEnd) moveCaretToEnd(box);
  else if (place && selection.anchorNode !== place) selection.collapse(place, place.childNodes.length);
}

function moveCaretToEnd(box: HTMLElement): void {
  document.getSelection()?.collapse(box, box.childNodes.length - 1);
  box.scrollTop = box.scrollHeight;
}

/** A line break in a chip's place would leave nowhere for the caret between the two. */
function leaveChipPlace(selection: Selection): void {
  const { anchorNode, anchorOffset, isCollapsed } = selection;
  const place = chipPlaceOf(anchorNode);
  const chip = place?.querySelector("a");
  if (!anchorNode || !place || !chip || !isCollapsed) return;
  const isBefore = selection.getRangeAt(0).comparePoint(chip, 0) > 0;
  while (place.firstChild && place.firstChild !== chip) place.before(place.firstChild);
  while (place.lastChild && place.lastChild !== chip) place.after(place.lastChild);
  const outside = document.createRange();
  outside.selectNode(place);
  if (anchorNode !== place) selection.collapse(anchorNode, anchorOffset);
  else selection.collapse(place.parentNode, isBefore ? outside.startOffset : outside.endOffset);
}

function chipPlaceOf(node: Node | null): Element | null | undefined {
  return (node instanceof Element ? node : node?.parentElement)?.closest("[data-chip-place]");
}

export function textBesideSelection(box: HTMLElement, side: "before" | "after"): string {
  const selection = document.getSelection();
  if (!selection || selection.rangeCount === 0) return "";
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
  const range = document.createRange();
  range.selectNodeContents(box);
  if (side === "before") range.setEnd(startContainer, startOffset);
  else range.setStart(endContainer, endOffset);
  return textOfForm(range.cloneContents());
}

const lastBreaks = new WeakMap<HTMLElement, HTMLBRElement>();

/**
 * An empty last line has a height, and a place for the caret, only before a break element. A box has one, and always
 * the same, since the history knows it.
 */
export function keepLastLine(box: HTMLElement): void {
  const lastBreak = lastBreaks.get(box) ?? document.createElement("br");
  lastBreaks.set(box, lastBreak);
  for (const each of box.querySelectorAll("br")) if (each !== lastBreak) each.remove();
  if (box.lastChild !== lastBreak) box.append(lastBreak);
}
