import { type PointerEvent, useRef } from "react";
import { DRAG_DISTANCE_PX } from "@/renderer/design/composites/events/drag-distance";

/** Hears where on the screen the pointer took hold of the window, and then of every place it comes to. */
export type OnWindowDrag = (phase: "start" | "move", x: number, y: number) => void;

export type WindowDrag = Readonly<{
  handlers: Readonly<
    Record<
      "onPointerDown" | "onPointerMove" | "onPointerUp" | "onPointerCancel",
      (event: PointerEvent<HTMLElement>) => void
    >
  >;
  /** Whether the press that a click ends has moved the window. */
  endedDrag(): boolean;
}>;

type Press = { readonly x: number; readonly y: number; isDrag: boolean };

const PRIMARY_BUTTON = 1;

/** Moves the frameless window with whatever has these handlers. A press that stays in its place is a click. */
export function useWindowDrag(onDrag: OnWindowDrag | undefined): WindowDrag {
  const press = useRef<Press>(undefined);
  return {
    handlers: {
      onPointerDown({ button, screenX, screenY }) {
        press.current = button === 0 ? { x: screenX, y: screenY, isDrag: false } : undefined;
      },
      onPointerMove({ buttons, screenX, screenY, pointerId, currentTarget }) {
        const from = press.current;
        if (!from || !(buttons & PRIMARY_BUTTON)) return;
        if (!from.isDrag) {
          if (Math.hypot(screenX - from.x, screenY - from.y) < DRAG_DISTANCE_PX) return;
          from.isDrag = true;
          currentTarget.setPointerCapture(pointerId);
          onDrag?.("start", from.x, from.y);
        }
        onDrag?.("move", screenX, screenY);
      },
      onPointerUp() {
        const ended = press.current;
        // The click is still to come.
        setTimeout(() => {
          if (press.current === ended) press.current = undefined;
        });
      },
      onPointerCancel() {
        press.current = undefined;
      },
    },
    endedDrag: () => press.current?.isDrag === true,
  };
}
