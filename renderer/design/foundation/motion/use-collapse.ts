import { type RefObject, type TransitionEvent, useEffect, useRef, useState } from "react";
import { useReducedMotion } from "./reduced-motion";

export type Collapse = Readonly<{
  /** Whether the content must still be rendered. */
  held: boolean;
  ref: RefObject<HTMLDivElement | null>;
  onTransitionEnd(event: TransitionEvent): void;
  onTransitionCancel(event: TransitionEvent): void;
}>;

/** Keeps content until it has folded away. All but `held` go on the element whose `property` is in transition. */
export function useCollapse(open: boolean, property = "grid-template-rows"): Collapse {
  const isStill = useReducedMotion();
  const [isHeld, setHeld] = useState(open);
  if (isHeld !== open && (open || isStill)) setHeld(open);

  const ref = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // Closed before it began to open, it has no transition whose end would come.
    if (!open && isHeld && ref.current && !isInTransition(ref.current, property)) setHeld(false);
  }, [open, isHeld, property]);

  const endsClosing = (event: TransitionEvent) =>
    !open && event.target === event.currentTarget && event.propertyName === property;

  return {
    held: open || (isHeld && !isStill),
    ref,
    onTransitionEnd(event) {
      if (endsClosing(event)) setHeld(false);
    },
    onTransitionCancel(event) {
      // Closing halfway cancels the opening transition, and starts the one to wait for.
      if (endsClosing(event) && !isInTransition(event.currentTarget, property)) setHeld(false);
    },
  };
}

function isInTransition(element: Element, property: string): boolean {
  return element
    .getAnimations()
    .some((animation) => "transitionProperty" in animation && animation.transitionProperty === property);
}
