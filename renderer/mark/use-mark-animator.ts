import { type RefObject, useLayoutEffect, useRef } from "react";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { createMarkAnimator, type MarkAnimator } from "./mark-animator";
import type { TypingMark } from "./mark-choreography";

/** A ref for the element around a mark's drawings, which must stay the same while it is mounted. */
export function useMarkAnimator(
  isTyping: boolean,
  mark: TypingMark,
  isCall = false,
): RefObject<HTMLSpanElement | null> {
  const container = useRef<HTMLSpanElement>(null);
  const animator = useRef<MarkAnimator>(undefined);
  const isReduced = useReducedMotion();

  useLayoutEffect(() => {
    if (!container.current) return;
    animator.current = createMarkAnimator(container.current);
    return animator.current.dispose;
  }, []);
  useLayoutEffect(
    () => animator.current?.update({ isTyping, mark, isCall, isReduced }),
    [isTyping, mark, isCall, isReduced],
  );
  return container;
}
