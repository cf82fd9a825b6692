/*
 * Plays a short sideways shake when an error message changes, and remembers the last message so
 * that other renders stay quiet.
 */
import { type RefObject, useEffect, useRef } from "react";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";

const SHAKE_MOTION = { amplitude: 4, swings: 3, steps: 30, duration: 350, easing: "ease-in-out" } as const;

/** Shakes the element whenever the message changes to another error. An error that it starts with is no news. */
export function useShakeOnError(ref: RefObject<Element | null>, message: string | undefined): void {
  const seen = useRef(message);
  useEffect(() => {
    if (message === seen.current) return;
    // Recorded even when the message goes away, so the same error shakes again if it returns.
    seen.current = message;
    if (message && !prefersReducedMotion()) shake(ref.current);
  }, [ref, message]);
}

function shake(element: Element | null): void {
  const { amplitude, swings, steps, duration, easing } = SHAKE_MOTION;
  const keyframes = Array.from({ length: steps + 1 }, (_, step) => {
    // Each swing is half a sine wave. Step 0 and step 30 give 0, so the element starts and ends in
    // place, while step 5 gives 4px and step 15 gives -4px.
    const offset = amplitude * Math.sin((step / steps) * swings * Math.PI);
    return { translate: `${offset.toFixed(2)}px` };
  });
  element?.animate(keyframes, { duration, easing });
}
