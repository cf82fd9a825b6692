import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { anchorOf, type PaneInsets, type PaneSelection, readPaneSelection } from "./pane-selection";

export type OfferedSelection = PaneSelection & Readonly<{ isAsking: boolean }>;

/** Follows what is selected in the pane, and holds on to it while the person asks about it in the popover. */
export function useOfferedSelection(
  paneRef: RefObject<HTMLElement | null>,
  popoverRef: RefObject<HTMLElement | null>,
  insets: () => PaneInsets,
) {
  const [offered, setOffered] = useState<OfferedSelection>();
  const latest = useRef<OfferedSelection>(undefined);
  const isWriting = useRef(false);

  function set(next: OfferedSelection | undefined): void {
    latest.current = next;
    setOffered(next);
  }

  const read = useEffectEvent((pane: HTMLElement) => {
    const found = readPaneSelection(pane, insets());
    set(found && { ...found, isAsking: false });
  });
  /** The form goes where its text goes. */
  const follow = useEffectEvent((pane: HTMLElement) => {
    const asked = latest.current;
    if (asked) set({ ...asked, anchor: anchorOf(asked.selected.range, pane) ?? asked.anchor });
  });
  /** A question that has been begun is the person's to close. */
  const drop = useEffectEvent(() => {
    if (!isWriting.current) set(undefined);
  });

  useEffect(() => {
    const pane = paneRef.current;
    if (!pane) return;
    const { ownerDocument } = pane;
    const listening = new AbortController();
    const { signal } = listening;
    let isPressed = false;
    /** Looking for a selection forces a layout, and the pane moves with every streamed word. */
    let mayBeSelected = true;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function onPointerDown({ button, target }: PointerEvent): void {
      if (button !== 0 || popoverRef.current?.contains(target as Node)) return;
      isPressed = true;
      drop();
    }
    function onPointerUp(): void {
      if (!isPressed) return;
      isPressed = false;
      clearTimeout(timer);
      // A click clears the former selection only after this event.
      timer = setTimeout(() => pane && !isWriting.current && read(pane));
    }
    function onSelectionChange(): void {
      mayBeSelected = true;
      if (pane && !isPressed && !latest.current?.isAsking) read(pane);
    }
    function onMoved(): void {
      if (!pane) return;
      if (latest.current?.isAsking) follow(pane);
      else if (!isPressed && mayBeSelected) {
        mayBeSelected = ownerDocument.getSelection()?.type === "Range";
        read(pane);
      }
    }

    ownerDocument.addEventListener("pointerdown", onPointerDown, { capture: true, signal });
    ownerDocument.addEventListener("pointerup", onPointerUp, { signal });
    ownerDocument.addEventListener("pointercancel", onPointerUp, { signal });
    ownerDocument.addEventListener("selectionchange", onSelectionChange, { signal });
    pane.addEventListener("scroll", onMoved, { capture: true, passive: true, signal });
    const endWatch = watchSize(pane, onMoved);
    return () => {
      clearTimeout(timer);
      listening.abort();
      endWatch();
    };
  }, [paneRef, popoverRef]);

  return {
    offered,
    /** Typing in the form moves the document's selection, so the range is a copy. */
    startAsking(): void {
      const { current } = latest;
      if (!current) return;
      const { text, range } = current.selected;
      set({ ...current, selected: { text, range: range.cloneRange() }, isAsking: true });
    },
    /** Whether there is a question in the form. */
    noteWriting(isHeld: boolean): void {
      isWriting.current = isHeld;
    },
    /** Only if it is still the one that `text` was taken from. Answers whether it was. */
    close(asked: OfferedSelection): boolean {
      const isOpen = latest.current?.selected.range === asked.selected.range;
      if (isOpen) set(undefined);
      return isOpen;
    },
  };
}
