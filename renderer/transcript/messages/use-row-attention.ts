import { type FocusEvent, type PointerEvent, useEffect, useRef, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { isStill } from "@/renderer/design/composites/events/is-still";

/** `isShown` is false for the focus that a click leaves behind, which shouldn't keep the hover bar up. */
type Focus = Readonly<{ row: HTMLElement; isShown: boolean }>;

/** The way to a button above a message leads over the one before it. Whoever means something there comes back later. */
const REACHING_MS = 400;

/** Whether someone is at a row: with the pointer, with the keyboard, or in a popup that is declared in it. */
export function useRowAttention() {
  const [hover, setHover] = useState<"here" | "left">();
  /** How the pointer came in. */
  const entry = useRef<PointerEvent>(undefined);
  const [focus, setFocus] = useState<Focus>();

  useEffect(() => {
    if (hover !== "left") return;
    const timer = setTimeout(() => setHover(undefined), REACHING_MS);
    return () => clearTimeout(timer);
  }, [hover]);

  // A control that is removed while it has the focus reports no blur.
  useEffect(() => {
    if (!focus) return;
    const { ownerDocument } = focus.row;
    const leave = ({ target }: Event) => focus.row.contains(target as Node) || setFocus(undefined);
    ownerDocument.addEventListener("focusin", leave, true);
    return () => ownerDocument.removeEventListener("focusin", leave, true);
  }, [focus]);

  const handlers = {
    onPointerOver(event: PointerEvent) {
      entry.current ??= event;
    },
    onPointerMove(event: PointerEvent) {
      const { current: came } = entry;
      // The list also moves rows under a hand that rests on a button, and shakes a little. The next press there would be for
      // another message.
      if (came && came.timeStamp < event.timeStamp && isStill(came, event)) return;
      setHover(isFromPortal(event) ? undefined : "here");
    },
    // Not leave: it counts popups as inside, and one that closes under the pointer is never left.
    onPointerOut({ currentTarget: row, relatedTarget }: PointerEvent) {
      if (relatedTarget instanceof Node && row.contains(relatedTarget)) return;
      entry.current = undefined;
      setHover((before) => before && "left");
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
  const isShown = hover === "here" || focus?.isShown === true;
  return { isShown, isLeft: !isShown && hover === "left", hasFocus: !!focus, handlers };
}
