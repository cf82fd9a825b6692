import { type TransitionEvent, useState } from "react";
import { useReducedMotion } from "./reduced-motion";

export type Collapse = Readonly<{
  /** Whether the content must still be rendered. */
  held: boolean;
  onTransitionEnd(event: TransitionEvent): void;
  onTransitionCancel(event: TransitionEvent): void;
}>;

/** Keeps content until it has folded away. The handlers go on the element whose `property` is in transition. */
export function useCollapse(open: boolean, property = "grid-template-rows"): Collapse {
  const isStill = useReducedMotion();
  const [isHeld, setHeld] = useState(open);
  if (isHeld !== open && (open || isStill)) setHeld(open);

  const endsClosing = (event: TransitionEvent) =>
    !open && event.target === event.currentTarget && event.propertyName === property;

  return {
    held: open || (isHeld && !isStill),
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
