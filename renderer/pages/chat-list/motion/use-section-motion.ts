import { type RefCallback, useCallback, useLayoutEffect, useRef } from "react";
import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { glideOffsetOf, LEAST_MOVE_PX, type RowBox, rowMovesIn } from "./row-moves";

/**
 * For a plain section whose rows carry `data-row-key`: when `keys` changes, its rows glide, arrive and leave, and
 * its height follows. A change from or to no `keys` is instant. The section must be positioned.
 */
export function useSectionMotion(keys: string | undefined): RefCallback<HTMLElement> {
  const motion = useRef<SectionMotion>(undefined);
  const shownKeys = useRef(keys);

  useLayoutEffect(() => {
    if (keys === shownKeys.current) return;
    const moves = keys !== undefined && shownKeys.current !== undefined;
    shownKeys.current = keys;
    motion.current?.settle(moves);
  }, [keys]);

  return useCallback((section: HTMLElement | null) => {
    if (!section) return;
    const attached = createSectionMotion(section);
    motion.current = attached;
    return () => {
      attached.stop();
      motion.current = undefined;
    };
  }, []);
}

type SectionMotion = Readonly<{ settle(moves: boolean): void; stop(): void }>;
type Place = RowBox & Readonly<{ row: HTMLElement; parent: HTMLElement | null }>;

function createSectionMotion(section: HTMLElement): SectionMotion {
  // Known from the first frame on. To ask sooner would have the whole page laid out an extra time.
  let places: ReadonlyMap<string, Place> | undefined;
  let height = 0;
  let growth: Animation | undefined;

  const stop = watchSize(section, () => {
    places = placesIn(section);
    height = section.offsetHeight;
  });

  function settle(animated: boolean) {
    const before = places;
    const heightBefore = growth?.playState === "running" ? section.offsetHeight : height;
    growth?.cancel();
    places = placesIn(section);
    height = section.offsetHeight;
    const moves = animated && rowMovesIn(section);
    if (!moves || !before) return;

    for (const [key, { row, top }] of places) {
      const topBefore = before.get(key)?.top;
      if (topBefore === undefined) moves.arrive(row);
      else if (Math.abs(topBefore - top) >= LEAST_MOVE_PX)
        moves.glide(row, topBefore - top + glideOffsetOf(row));
    }
    for (const [key, { row, parent, top, ...box }] of before) {
      // The rows may scroll within the section.
      if (!places.has(key)) moves.depart(row, section, { ...box, top: top - (parent?.scrollTop ?? 0) });
    }
    if (height === heightBefore) return;
    growth = section.animate(
      { height: [`${heightBefore}px`, `${height}px`], overflow: ["clip", "clip"] },
      motionTimingOf(section),
    );
  }

  return { settle, stop };
}

function placesIn(section: HTMLElement): ReadonlyMap<string, Place> {
  return new Map(
    [...section.querySelectorAll<HTMLElement>("[data-row-key]")].map((row) => [
      row.dataset.rowKey ?? "",
      { row, parent: row.parentElement, top: row.offsetTop, left: row.offsetLeft, width: row.offsetWidth },
    ]),
  );
}
