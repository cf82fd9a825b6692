import { type FocusEvent, type PointerEvent, useEffect, useRef, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";

/** `isShown` is false for the focus that a click leaves behind, which shouldn't keep the hover bar up. */
type Focus = Readonly<{ row: HTMLElement; isShown: boolean }>;

/** By then, a press that was for a button of the row has ended, however slowly the hand let go. */
const PRESS_MS = 800;

/** Whether someone is at a row: with the pointer, with the keyboard, or in a popup that is declared in it. */
export function useRowAttention() {
  const [hover, setHover] = useState<"here" | "slid-away">();
  /** Where the hand has gone to a button. */
  const aim = useRef<Readonly<{ x: number; y: number }>>(undefined);
  const [focus, setFocus] = useState<Focus>();

  // A control that is removed while it has the focus reports no blur.
  useEffect(() => {
    if (!focus) return;
    const { ownerDocument } = focus.row;
    const leave = ({ target }: Event) => focus.row.contains(target as Node) || setFocus(undefined);
    ownerDocument.addEventListener("focusin", leave, true);
    return () => ownerDocument.removeEventListener("focusin", leave, true);
  }, [focus]);

  useEffect(() => {
    if (hover !== "slid-away") return;
    const timer = setTimeout(() => setHover(undefined), PRESS_MS);
    return () => clearTimeout(timer);
  }, [hover]);

  const handlers = {
    // Not enter and leave: they count popups as inside, and one that closes under the pointer is never left.
    onPointerOver: (event: PointerEvent) => setHover(isFromPortal(event) ? undefined : "here"),
    onPointerMove({ target, clientX: x, clientY: y }: PointerEvent) {
      aim.current = (target as Element).closest("button") ? { x, y } : undefined;
    },
    /** Then it is the person who moves the row. */
    onWheel() {
      aim.current = undefined;
    },
    onPointerOut({ currentTarget: row, relatedTarget, clientX, clientY }: PointerEvent) {
      if (relatedTarget instanceof Node && row.contains(relatedTarget)) return;
      // A new message has moved the row, and the button must be there still for `guardPresses` to press it.
      const hasSlidAway = aim.current?.x === clientX && aim.current.y === clientY;
      setHover(hasSlidAway ? "slid-away" : undefined);
      aim.current = undefined;
    },
    onFocus: (event: FocusEvent<HTMLElement>) =>
      setFocus({
        row: event.currentTarget,
        isShown: isFromPortal(event) || event.target.matches(":focus-visible"),
      }),
    onBlur({ currentTarget: row, target, relatedTarget }: FocusEvent<HTMLElement>) {
      // When the window goes to the back, its focus stays where it is.
      if (!relatedTarget && row.ownerDocument.activeElement !== target) setFocus(undefined);
    },
  };
  return { isAttended: hover !== undefined || focus?.isShown === true, hasFocus: !!focus, handlers };
}
