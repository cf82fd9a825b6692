import { type ReactNode, useLayoutEffect, useRef } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import styles from "./action-slot.module.css";
import { type LastPiece, measureLastPiece } from "./last-piece";

type ActionPlacement = "beside" | "above" | "inside";

const GAP_PX = 4;

/** Holds a message's actions where they fit: beside its bubble, else above it, else on it. */
export function ActionSlot({ sender, children }: Readonly<{ sender: Sender; children: ReactNode }>) {
  const ref = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const slot = ref.current;
    const frame = slot?.parentElement;
    const row = frame?.closest("[data-bubble-row]");
    if (!slot || !frame || !row) return;
    const place = () => {
      const piece = measureLastPiece(frame);
      slot.dataset.placement = placementOf(slot, frame, row, sender, piece);
      slot.style.setProperty("--piece-inset", `${piece.inset}px`);
      slot.style.setProperty("--piece-top", `${piece.top}px`);
    };
    place();
    // A streaming bubble takes the room away under a resting pointer, and a focused row keeps its actions for long.
    const stops = [frame, row].map((element) => watchSize(element, place));
    row.addEventListener("pointerenter", place);
    return () => {
      for (const stop of stops) stop();
      row.removeEventListener("pointerenter", place);
    };
  }, [sender]);

  return (
    <div ref={ref} className={styles.slot} data-side={sender}>
      {children}
    </div>
  );
}

function placementOf(
  slot: HTMLElement,
  frame: Element,
  row: Element,
  sender: Sender,
  piece: LastPiece,
): ActionPlacement {
  const frameBox = frame.getBoundingClientRect();
  const rowBox = row.getBoundingClientRect();
  const standsRight = (sender === "own") === (inlineDirectionSign(row) === 1);
  const roomBeside = standsRight ? frameBox.left - rowBox.left : rowBox.right - frameBox.right;
  if (roomBeside + piece.inset >= slot.offsetWidth + GAP_PX) return "beside";
  return piece.top === 0 && frameBox.top - visibleTopAround(row) >= slot.offsetHeight + GAP_PX
    ? "above"
    : "inside";
}

function visibleTopAround(element: Element): number {
  for (let ancestor = element.parentElement; ancestor; ancestor = ancestor.parentElement) {
    const { contain, overflowY, scrollPaddingTop } = getComputedStyle(ancestor);
    // A scroller's padding is what a header covers.
    if (overflowY !== "visible" || /paint|content|strict/.test(contain))
      return ancestor.getBoundingClientRect().top + (Number.parseFloat(scrollPaddingTop) || 0);
  }
  return Number.NEGATIVE_INFINITY;
}
