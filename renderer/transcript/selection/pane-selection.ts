import { typedText } from "@/renderer/transcript/rich-text/copied-markdown";
import { selectedTree } from "./selected-tree";

type SelectedText = Readonly<{ text: string; range: Range }>;

/** Where the selection stands in its pane, in pixels from the pane's top left corner. */
export type Anchor = Readonly<{ top: number; bottom: number; center: number }>;

/** What header and dock cover of the pane. */
export type PaneInsets = Readonly<{ top: number; bottom: number }>;

export type PaneSelection = Readonly<{ selected: SelectedText; anchor: Anchor }>;

/** Text that was selected inside one message, while some of it can be seen. */
export function readPaneSelection(pane: HTMLElement, insets: PaneInsets): PaneSelection | undefined {
  const selection = pane.ownerDocument.getSelection();
  // The type of a caret, as in the composer, is known without a layout.
  if (selection?.type !== "Range" || selection.isCollapsed) return undefined;
  const text = selection.toString().trim();
  const range = rangeInMessage(selection.getRangeAt(0), text);
  if (!range || !pane.contains(range.commonAncestorContainer)) return undefined;
  const anchor = text ? anchorOf(range, pane) : undefined;
  const isInView = anchor && anchor.bottom > insets.top && anchor.top < pane.clientHeight - insets.bottom;
  // The pane moves with every streamed word, and reading a long text back takes a while.
  const selected = {
    range,
    get text() {
      return typedText(selectedTree(pane, range));
    },
  };
  return isInView ? { selected, anchor } : undefined;
}

/** Nothing for a range whose text is no longer drawn. */
export function anchorOf(range: Range, pane: HTMLElement): Anchor | undefined {
  const { top, bottom, left, width, height } = range.getBoundingClientRect();
  if (width === 0 && height === 0) return undefined;
  const origin = pane.getBoundingClientRect();
  return { top: top - origin.top, bottom: bottom - origin.top, center: left + width / 2 - origin.left };
}

/** Three clicks on a paragraph select it up to the start of the next, which may be another message's. */
function rangeInMessage(range: Range, text: string): Range | undefined {
  const message = messageTextAround(range.startContainer);
  if (!message) return undefined;
  if (message.contains(range.endContainer)) return range;
  const within = range.cloneRange();
  within.setEnd(message, message.childNodes.length);
  return withoutSpaces(within.toString()) === withoutSpaces(text) ? within : undefined;
}

const withoutSpaces = (text: string) => text.replace(/\s+/g, "");

function messageTextAround(node: Node): Element | null | undefined {
  const element = node instanceof Element ? node : node.parentElement;
  return element?.closest("[data-message-text]");
}
