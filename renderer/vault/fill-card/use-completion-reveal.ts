/*
 * Animates a card from its old height to its new one when it becomes complete after mounting. A
 * watcher keeps the last reported height in a ref, and a layout effect reads it before the browser
 * paints the completed card. The caller has to attach both returned refs, as the box is measured
 * and the detail fades in.
 */
import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { measureSize } from "@/renderer/transcript/motion/measure-size";
import type { Confirmed } from "./fill-card-state";

type CompletionReveal = Readonly<{
  check: Confirmed;
  box: RefObject<HTMLDivElement | null>;
  detail: RefObject<HTMLSpanElement | null>;
}>;

/** Lets a card that is answered while somebody looks grow into its new state. */
export function useCompletionReveal(isComplete: boolean): CompletionReveal {
  // State keeps the value of the first render, so a card that mounts complete never animates and
  // its check is "still".
  const [wasComplete] = useState(isComplete);
  const box = useRef<HTMLDivElement>(null);
  const detail = useRef<HTMLSpanElement>(null);
  const lastHeight = useRef<number>(undefined);

  useEffect(() => {
    const element = box.current;
    if (!element) return;
    return watchSize(element, () => {
      lastHeight.current = measureSize(element).height;
    });
  }, []);

  useLayoutEffect(() => {
    const element = box.current;
    if (!isComplete || wasComplete || !element || lastHeight.current === undefined) return;
    // Filling backwards applies the first keyframe during the delay. Without it the card would
    // jump to its new height, then back to the old one as the animation starts.
    const timing = (duration: string) => ({
      duration: readDurationMs(element, duration),
      delay: readDurationMs(element, DURATIONS.fast),
      fill: "backwards" as const,
    });
    // The old height comes first: 80 and 140 give keyframes from 80px to 140px.
    const heights = [lastHeight.current, measureSize(element).height];
    const animations = [
      element.animate(
        heights.map((height) => ({ blockSize: `${height}px`, overflow: "clip" })),
        { ...timing(DURATIONS.move), easing: EASINGS.move },
      ),
      detail.current?.animate({ opacity: [0, 1] }, { ...timing(DURATIONS.enter), easing: EASINGS.settle }),
    ];
    return () => {
      for (const animation of animations) animation?.cancel();
    };
  }, [isComplete, wasComplete]);

  return { check: wasComplete ? "still" : true, box, detail };
}
