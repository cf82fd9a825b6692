import { type RefObject, useLayoutEffect, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { watchSize } from "@/renderer/gpu/kit/watch-size";

export const MOST_TAGS = 3;
/** As in the style sheet. */
const GAP_PX = 6;
const BUTTON_PX = 30;

type Deal = Readonly<{
  deal: string;
  /** Of the whole set. */
  count: number;
  canDismiss: boolean;
}>;

/** How many of the dealt tags fit beside the strip's buttons. None before the deal was measured. */
export function useIdeaCapacity(strip: RefObject<HTMLElement | null>, { deal, count, canDismiss }: Deal) {
  const [measured, setMeasured] = useState({ deal: "", width: 0, capacity: 0 });

  const measure = useStableCallback(() => {
    const width = strip.current?.clientWidth;
    if (!strip.current || !width) return;
    const tags = tagsOf(strip.current).map(({ offsetWidth }) => offsetWidth);
    const fitting = fittingTags(tags, width, (shown) => Number(canDismiss) + Number(canTurn(count, shown)));
    const roomFor = fitting === tags.length ? MOST_TAGS : fitting;
    // At one width it only shrinks, or tags that come and go would push each other out.
    const capacity = width === measured.width ? Math.min(roomFor, measured.capacity) : roomFor;
    if (deal !== measured.deal || width !== measured.width || capacity !== measured.capacity)
      setMeasured({ deal, width, capacity });
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: with each of these there are other tags
  useLayoutEffect(() => {
    if (!strip.current) return;
    measure();
    const stops = [strip.current, ...tagsOf(strip.current)].map((element) => watchSize(element, measure));
    return () => {
      for (const stop of stops) stop();
    };
  }, [strip, measure, deal, count, canDismiss]);

  return measured.deal === deal ? measured.capacity : 0;
}

export function canTurn(count: number, shown: number): boolean {
  return count > Math.max(1, shown);
}

function tagsOf(strip: HTMLElement): HTMLElement[] {
  return [...strip.querySelectorAll<HTMLElement>("[data-idea]:not([data-idea=''])")];
}

/** At least one, which is cut to the width that there is. */
function fittingTags(
  tags: readonly number[],
  width: number,
  buttonsBeside: (shown: number) => number,
): number {
  for (let shown = tags.length; shown > 1; shown--) {
    const row = tags.slice(0, shown).reduce((sum, tag) => sum + tag + GAP_PX, 0);
    if (row - GAP_PX + pillWidth(buttonsBeside(shown)) <= width) return shown;
  }
  return 1;
}

function pillWidth(buttons: number): number {
  return buttons > 0 ? GAP_PX + buttons * BUTTON_PX : 0;
}
