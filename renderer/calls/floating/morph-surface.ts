import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { type SurfaceShape, shapeOf } from "./measure-frame";

/** Leads the surface from the shape that it had to that of its new content. Returns the end of it. */
export function morphSurface(
  frame: HTMLElement,
  surface: HTMLElement,
  content: HTMLElement,
  from: SurfaceShape,
): () => void {
  const duration = readDurationMs(surface, DURATIONS.move);
  if (duration === 0) return () => {};

  const to = shapeOf(surface);
  const { width, height } = frame.getBoundingClientRect();
  // Large enough for both shapes from the start: the window changes its size once before the way, and once after it.
  frame.style.width = `${Math.ceil(Math.max(from.width, to.width) + width - to.width)}px`;
  frame.style.height = `${Math.ceil(Math.max(from.height, to.height) + height - to.height)}px`;

  const morph = surface.animate(
    {
      width: [`${from.width}px`, `${to.width}px`],
      height: [`${from.height}px`, `${to.height}px`],
      borderRadius: [from.borderRadius, to.borderRadius],
    },
    { duration, easing: EASINGS.move },
  );
  content.animate(
    { opacity: [0, 1] },
    { duration: readDurationMs(content, DURATIONS.fast), easing: EASINGS.settle },
  );
  const end = () => {
    frame.style.removeProperty("width");
    frame.style.removeProperty("height");
  };
  morph.onfinish = end;
  return () => {
    morph.cancel();
    end();
  };
}
