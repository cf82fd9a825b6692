import { type MouseEvent, type PointerEvent, useRef } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { rowElementIn, rowKeyAt } from "./row-elements";

/** Farther than this, and it was the pointer that left the row. */
const SLIP_PX = 4;

/**
 * A press belongs to the row that it began on. When that row moves away under a resting pointer, the browser clicks
 * whatever holds both it and the row that came instead; here the click goes to the pressed row.
 */
export function useSteadyPress() {
  const press = useRef<Readonly<{ key: string; x: number; y: number }>>(undefined);
  const isSpent = useRef(false);

  return {
    onPointerDownCapture(event: PointerEvent) {
      const key = event.button === 0 && !isFromPortal(event) ? rowKeyAt(event.target) : undefined;
      press.current = key === undefined ? undefined : { key, x: event.clientX, y: event.clientY };
    },

    onPointerUp(event: PointerEvent) {
      const began = press.current;
      press.current = undefined;
      if (!began || isFromPortal(event) || rowKeyAt(event.target) === began.key) return;
      if (Math.hypot(event.clientX - began.x, event.clientY - began.y) > SLIP_PX) return;
      const { shiftKey, metaKey, ctrlKey, altKey } = event;
      const click = { bubbles: true, cancelable: true, detail: 1, shiftKey, metaKey, ctrlKey, altKey };
      rowElementIn(event.currentTarget, began.key)?.dispatchEvent(new window.MouseEvent("click", click));
      // The browser's own click follows in this task, if at all.
      isSpent.current = true;
      setTimeout(() => {
        isSpent.current = false;
      });
    },

    /** Stops the click of a press that has had its own, and tells whether this was one. */
    swallows(event: MouseEvent): boolean {
      if (!isSpent.current) return false;
      event.preventDefault();
      event.stopPropagation();
      return true;
    },
  };
}
