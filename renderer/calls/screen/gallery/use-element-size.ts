/*
 * Measures an element before the browser paints, then again whenever its size is reported to
 * change, and hands the result to the component as state.
 */
import { useLayoutEffect, useState } from "react";
import { watchSize } from "@/renderer/gpu/kit/watch-size";

export type ElementSize = Readonly<{ width: number; height: number }>;

/** Without its borders, in whole pixels. Nothing before it has been measured. */
export function useElementSize(element: HTMLElement | null): ElementSize {
  const [size, setSize] = useState<ElementSize>(UNMEASURED);
  useLayoutEffect(() => {
    if (!element) return;
    const measure = () => {
      const { clientWidth: width, clientHeight: height } = element;
      // Handing back the last object lets React skip a render when both numbers are the same.
      setSize((last) => (last.width === width && last.height === height ? last : { width, height }));
    };
    measure();
    return watchSize(element, measure);
  }, [element]);
  return size;
}

const UNMEASURED: ElementSize = { width: 0, height: 0 };
