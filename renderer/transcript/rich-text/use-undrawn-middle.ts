import { use, useEffect, useState } from "react";
import { flushSync } from "react-dom";
import { FirstSideContext } from "./first-side-context";
import { outOfView, type SectionRange, type TextSection } from "./text-sections";

/**
 * The sections of a long text that are yet to be drawn. A reader meets a text at its start or its end, so those, or the
 * one that is known to come into view, are there at once. The rest closes in from both sides, a section a frame.
 * `sectionsAtFirst` is asked only once: what a text gains later is drawn as it comes.
 */
export function useUndrawnMiddle(sectionsAtFirst: () => readonly TextSection[]): SectionRange | undefined {
  const side = use(FirstSideContext);
  const [middle, setMiddle] = useState(() =>
    side === "spot" ? undefined : outOfView(sectionsAtFirst(), window.innerHeight, side),
  );
  useEffect(() => {
    if (!middle) return;
    // Within the frame: the list has then seen the person's scrolling, and corrects for the new height before paint.
    const frame = requestAnimationFrame(() => flushSync(() => setMiddle(narrowed(middle))));
    return () => cancelAnimationFrame(frame);
  }, [middle]);
  return middle;
}

function narrowed({ start, end }: SectionRange): SectionRange | undefined {
  if (end - start === 1) return undefined;
  return (end - start) % 2 === 0 ? { start: start + 1, end } : { start, end: end - 1 };
}
