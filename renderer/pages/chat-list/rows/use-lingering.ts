import { type AnimationEvent, useState } from "react";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";

/**
 * The value, or the last one until its element's leaving animation has ended. Every row has two of these, so
 * unlike `useAnimatedItems` it has no effect and no subscription.
 */
export function useLingering<Value extends string | number | boolean>(value: Value | undefined) {
  const [last, setLast] = useState(value);
  if (value !== last && (value !== undefined || prefersReducedMotion())) setLast(value);
  const isLeaving = value === undefined && last !== undefined;
  return {
    shown: value ?? last,
    isLeaving,
    onAnimationEnd({ target, currentTarget }: AnimationEvent) {
      if (isLeaving && target === currentTarget) setLast(undefined);
    },
  };
}
