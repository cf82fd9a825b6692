import { type RefObject, useEffect, useState } from "react";

const CROP_MARGIN_PX = 32;

/** The side of the largest square that fits the stage with a margin, and 0 until that is measured. */
export function useCropSide(stage: RefObject<HTMLElement | null>): number {
  const [side, setSide] = useState(0);
  useEffect(() => {
    const element = stage.current;
    if (!element) return;
    const resizing = new ResizeObserver(() => {
      setSide(Math.max(0, Math.min(element.clientWidth, element.clientHeight) - CROP_MARGIN_PX));
    });
    resizing.observe(element);
    return () => resizing.disconnect();
  }, [stage]);
  return side;
}
