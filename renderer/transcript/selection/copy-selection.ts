import type { Root } from "mdast";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { copiedMarkup, plainText, typedText } from "@/renderer/transcript/rich-text/copied-markdown";
import { selectedTree } from "./selected-tree";

/** `typed` is the text for a chat here, where it differs. */
export type Copied = Readonly<{ text: string; typed?: string; markup: string }>;

/** The clipboard's form for `typed`, which only this program knows. */
export const TYPED_TEXT = "application/x-vesk-typed";

/** What is selected leaves by the clipboard, or is dragged to where it is wanted. */
export type CopyEvent = ClipboardEvent | DragEvent;

/**
 * Copies what is selected anywhere on the page. The browser would leave out the numbers of lists, and take the page's
 * colours along, and the marks that stand around names in a sentence.
 */
export function copySelections(page: Document): void {
  onCopy(page, (event) => {
    const selection = page.getSelection();
    if (!selection || selection.isCollapsed || isInField(event.target)) return;
    const root = selectedTree(page.body, selection.getRangeAt(0));
    if (root.children.length > 0) writeCopied(event, asCopied(root, selection.toString()));
  });
}

export function onCopy(page: Document, copy: (event: CopyEvent) => void, signal?: AbortSignal): void {
  page.addEventListener("copy", copy, { signal });
  page.addEventListener(
    "dragstart",
    (event) => {
      // A link or a picture is dragged by itself, also while something is selected.
      if (!event.dataTransfer?.types.includes("text/uri-list")) copy(event);
    },
    { signal },
  );
}

/** `shown` is the text as the browser lays it out, which is right for all but signs. */
export function asCopied(root: Root, shown?: string): Copied {
  const [only, ...others] = root.children;
  const hasSigns = root.children.some(({ type }) => type === "list" || type === "blockquote");
  // The words of one paragraph go into whatever paragraph they are pasted in.
  const nodes = only?.type === "paragraph" && others.length === 0 ? only.children : root.children;
  const markup = nodes.map(copiedMarkup).join("");
  if (shown !== undefined && !hasSigns) return { text: shown, markup };
  return { text: plainText(root), typed: typedText(root), markup };
}

export function writeCopied(event: CopyEvent, { text, typed = text, markup }: Copied): void {
  const isDragged = "dataTransfer" in event;
  const data = isDragged ? event.dataTransfer : event.clipboardData;
  // A field takes nothing but this from a drag, and that mostly ends in a chat.
  data?.setData("text/plain", stripBidiMarks(isDragged ? typed : text));
  if (typed !== text) data?.setData(TYPED_TEXT, stripBidiMarks(typed));
  data?.setData("text/html", stripBidiMarks(markup));
  // That would end the drag.
  if (!isDragged) event.preventDefault();
}

export function isInField(target: EventTarget | null): boolean {
  return target instanceof Element && target.closest("input, textarea, [contenteditable=true]") !== null;
}
