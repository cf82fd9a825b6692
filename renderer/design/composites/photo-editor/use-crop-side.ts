import { type RefObject, useEffect, useState } from "react";
import { watchSize } from "@/renderer/gpu/kit/watch-size";

const CROP_MARGIN_PX = 32;

/** The side of the largest square that fits the stage with a margin, and 0 until that is measured. */
export function useCropSide(stage: RefObject<HTMLElement | null>): number {
  const [side, setSide] = useState(0);
  useEffect(() => {
    const element = stage.current;
    if (!element) return;
    return watchSize(element, () => {
      setSide(Math.max(0, Math.min(element.clientWidth, element.clientHeight) - CROP_MARGIN_PX));
    });
  }, [stage]);
  return side;
}
