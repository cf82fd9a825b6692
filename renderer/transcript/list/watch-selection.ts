import { type CopyEvent, onCopy } from "@/renderer/transcript/selection/copy-selection";
import type { ListController } from "./list-controller";

/**
 * Keeps the rows at both ends of a selection drawn, and the list still while there is one. `copy` hears whenever
 * something is copied. Returns the end of it.
 */
export function watchSelection(
  scroller: HTMLElement,
  list: ListController,
  copy: (event: CopyEvent) => void,
): () => void {
  const document = scroller.ownerDocument;
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true };
  let hasStoppedList = false;
  /** Where the list stood when it was stopped by a press that still lasts. */
  let pressedAt: number | undefined;

  function rowKeyOf(node: Node | null | undefined): string[] {
    const element = node instanceof Element ? node : node?.parentElement;
    const key =
      scroller.contains(element ?? null) && element?.closest<HTMLElement>("[data-row-key]")?.dataset.rowKey;
    return key ? [key] : [];
  }

  function onSelectionChange() {
    const selection = document.getSelection();
    // A caret counts too: a click with Shift makes it the other end.
    const keys = [...rowKeyOf(selection?.anchorNode), ...rowKeyOf(selection?.focusNode)];
    list.drawn.hold("selection", keys);
    const isSelected = keys.length > 0 && !selection?.isCollapsed;
    if (isSelected || pressedAt !== undefined || !hasStoppedList) return;
    hasStoppedList = false;
    list.followIfAtEnd();
  }

  /** What is pressed would run on under the pointer while an answer streams. */
  function onPress({ target, button }: PointerEvent) {
    if (button !== 0 || target === scroller || !list.status.getSnapshot().isFollowing) return;
    hasStoppedList = true;
    list.unfollow();
    pressedAt = scroller.scrollTop;
  }

  /** Dragged over the header or the dock, a selection would reach to the list's very start or end. */
  function endInSight() {
    const selection = document.getSelection();
    if (!selection || selection.isCollapsed) return;
    const { anchorNode, focusNode } = selection;
    if (rowKeyOf(anchorNode).length === 0 || rowKeyOf(focusNode).length > 0) return;
    const isUp = selection.getRangeAt(0).endContainer === anchorNode;
    const { top, height } = list.clearView();
    const row = list.geometry.rows()[list.geometry.indexAt(isUp ? top : top + height)];
    const element = row && list.surface.rowElement(row.key);
    if (element) selection.extend(element, isUp ? 0 : element.childNodes.length);
  }

  function onRelease() {
    endInSight();
    const hasStayed = pressedAt === scroller.scrollTop;
    if (pressedAt === undefined) return;
    pressedAt = undefined;
    if (hasStayed && document.getSelection()?.isCollapsed) list.goToEnd();
    else onSelectionChange();
  }

  scroller.addEventListener("pointerdown", onPress, options);
  document.addEventListener("pointerup", onRelease, options);
  document.addEventListener("pointercancel", onRelease, options);
  document.addEventListener("selectionchange", onSelectionChange, options);
  onCopy(document, copy, listening.signal);
  return () => listening.abort();
}
