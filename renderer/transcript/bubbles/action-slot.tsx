import { type ReactNode, useLayoutEffect, useRef } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import styles from "./action-slot.module.css";
import { type LastPiece, measureLastPiece } from "./last-piece";

type ActionPlacement = "beside" | "above" | "inside";

/** Where the list shows its rows: a header and the dock cover its ends. */
type View = Readonly<{ top: number; coveredTop: number; coveredBottom: number }>;

const GAP_PX = 4;

/**
 * Holds a message's actions where they fit: beside its bubble, else above it, else on it. They stay in sight for as long as
 * any of it is.
 */
export function ActionSlot({ sender, children }: Readonly<{ sender: Sender; children: ReactNode }>) {
  const ref = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const actions = ref.current;
    const slot = actions?.parentElement;
    const frame = slot?.parentElement;
    const row = frame?.closest("[data-bubble-row]");
    if (!actions || !slot || !frame || !row) return;
    const place = () => {
      const piece = measureLastPiece(frame);
      const view = viewAround(row);
      slot.dataset.placement = placementOf(actions, frame, row, sender, piece, view);
      const lengths = {
        "piece-inset": piece.inset,
        "piece-top": piece.top,
        height: actions.offsetHeight,
        "covered-top": view.coveredTop,
        "covered-bottom": view.coveredBottom,
      };
      for (const [name, px] of Object.entries(lengths)) slot.style.setProperty(`--${name}`, `${px}px`);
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
    <div className={styles.slot} data-side={sender}>
      <div ref={ref} className={styles.actions}>
        {children}
      </div>
    </div>
  );
}

function placementOf(
  actions: HTMLElement,
  frame: Element,
  row: Element,
  sender: Sender,
  piece: LastPiece,
  view: View,
): ActionPlacement {
  const frameBox = frame.getBoundingClientRect();
  const rowBox = row.getBoundingClientRect();
  const standsRight = (sender === "own") === (inlineDirectionSign(row) === 1);
  const roomBeside = standsRight ? frameBox.left - rowBox.left : rowBox.right - frameBox.right;
  if (roomBeside + piece.inset >= actions.offsetWidth + GAP_PX) return "beside";
  const roomAbove = frameBox.top - view.top - view.coveredTop;
  return piece.top === 0 && roomAbove >= actions.offsetHeight + GAP_PX ? "above" : "inside";
}

function viewAround(element: Element): View {
  for (let ancestor = element.parentElement; ancestor; ancestor = ancestor.parentElement) {
    const { overflowY, scrollPaddingTop, scrollPaddingBottom } = getComputedStyle(ancestor);
    // What only clips scrolls along with the row.
    if (overflowY === "visible" || overflowY === "clip") continue;
    return {
      top: ancestor.getBoundingClientRect().top,
      coveredTop: Number.parseFloat(scrollPaddingTop) || 0,
      coveredBottom: Number.parseFloat(scrollPaddingBottom) || 0,
    };
  }
  return { top: Number.NEGATIVE_INFINITY, coveredTop: 0, coveredBottom: 0 };
}
