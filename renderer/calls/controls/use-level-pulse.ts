import { type RefCallback, useEffect, useEffectEvent, useState } from "react";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { followFrames } from "./follow-frames";

/** A room's hum reads as silence. */
const NOISE_FLOOR = 0.05;
const RELEASE_SECONDS = 0.18;

/**
 * Lets an element grow with a voice: by `gain` at the full level of 1. It rises with the sound at once, and falls
 * slowly enough that a pause between two words doesn't make it flicker.
 */
export function useLevelPulse(
  getLevel: () => number,
  gain: number,
  enabled = true,
): RefCallback<HTMLElement> {
  const [element, setElement] = useState<HTMLElement | null>(null);
  const readLevel = useEffectEvent(getLevel);
  const isStill = useReducedMotion() || !enabled;

  useEffect(() => {
    if (!element || isStill) return;
    let envelope = 0;
    let applied = 1;
    let step = 0;
    element.style.willChange = "scale";

    const stop = followFrames(element, ({ elapsed }) => {
      const heard = readLevel();
      const level = heard < NOISE_FLOOR ? 0 : heard;
      envelope =
        level >= envelope ? level : level + (envelope - level) * Math.exp(-elapsed / RELEASE_SECONDS);
      if (level === 0 && gain * envelope < step) envelope = 0;

      const scale = 1 + gain * envelope;
      if (scale === applied) return;
      // Asked only when a voice begins, since it can cost a layout.
      if (applied === 1) step = smallestVisibleStep(element);
      if (envelope !== 0 && Math.abs(scale - applied) < step) return;
      element.style.scale = String(scale);
      applied = scale;
    });
    return () => {
      stop();
      element.style.removeProperty("scale");
      element.style.removeProperty("will-change");
    };
  }, [element, gain, isStill]);

  return setElement;
}

/** Moves the element's edge by a quarter of a device's pixel. */
function smallestVisibleStep(element: HTMLElement): number {
  const side = Math.max(element.offsetWidth, element.offsetHeight, 1);
  return 0.5 / (side * (element.ownerDocument.defaultView?.devicePixelRatio ?? 1));
}
