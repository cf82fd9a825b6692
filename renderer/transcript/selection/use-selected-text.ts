/*
 * Reports a pane's selected text to a callback, once at the start and then on the document's
 * `selectionchange`, skipping a value equal to the last one told.
 */
import { type RefObject, useEffect } from "react";

/** Tells which text of the pane is selected, whenever that changes. */
export function useSelectedText(
  paneRef: RefObject<HTMLElement | null>,
  onChange: ((text: string | undefined) => void) | undefined,
): void {
  useEffect(() => {
    const pane = paneRef.current;
    if (!onChange || !pane) return;
    const { ownerDocument } = pane;
    let told: string | undefined;
    const tell = (text: string | undefined) => {
      if (text === told) return;
      told = text;
      onChange(text);
    };
    const read = () => tell(selectedTextIn(pane));
    read();
    ownerDocument.addEventListener("selectionchange", read);
    return () => {
      ownerDocument.removeEventListener("selectionchange", read);
      // Takes the text back when the effect ends, and stays silent if nothing was selected.
      tell(undefined);
    };
  }, [paneRef, onChange]);
}

function selectedTextIn(pane: HTMLElement): string | undefined {
  const selection = pane.ownerDocument.getSelection();
  if (!selection || selection.isCollapsed) return undefined;
  // Both ends must lie in the pane, and a selection of white space alone counts as none.
  const isInside = pane.contains(selection.anchorNode) && pane.contains(selection.focusNode);
  return (isInside && selection.toString().trim()) || undefined;
}
