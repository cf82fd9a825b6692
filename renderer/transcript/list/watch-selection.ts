import type { ListController } from "./list-controller";

const DRAG_PX = 4;

/** Keeps selected rows drawn, and the list still under a selection that is dragged upwards. Returns the end of it. */
export function watchSelection(scroller: HTMLElement, list: ListController): () => void {
  const document = scroller.ownerDocument;
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true };
  let pressY: number | undefined;
  let hasStoppedList = false;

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
    if (isSelected || !hasStoppedList) return;
    hasStoppedList = false;
    list.followIfAtEnd();
  }

  function onPointerMove(event: PointerEvent) {
    if (event.buttons !== 1) pressY = undefined;
    if (pressY === undefined || event.clientY > pressY - DRAG_PX || document.getSelection()?.isCollapsed)
      return;
    pressY = undefined;
    hasStoppedList = true;
    list.unfollow();
  }

  scroller.addEventListener("pointerdown", (event) => (pressY = event.clientY), options);
  document.addEventListener("pointermove", onPointerMove, options);
  document.addEventListener("selectionchange", onSelectionChange, options);
  return () => listening.abort();
}
