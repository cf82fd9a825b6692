import { type RefCallback, useCallback, useEffect, useLayoutEffect, useRef, useState } from "react";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import {
  type MeasuredTile,
  measureTile,
  type Place,
  planEntry,
  planMove,
  playRegroup,
  runningRegroups,
  shifted,
} from "./regroup-motion";

type Options<Item> = Readonly<{
  /** In the order in which they show. */
  items: readonly Item[];
  keyOf(item: Item): string;
  /** Names the arrangement. A change of it alone moves the tiles too. */
  layout: string;
  /** Whether what goes away is reported in `leaving`. */
  exits?: boolean;
}>;

/**
 * What has gone, for the caller to draw at `rect` outside the flow, inert and hidden from screen readers, until
 * `playRegroupExit` has ended. Its key can be back among the items by then.
 */
export type LeavingTile<Item> = Readonly<{
  key: string;
  item: Item;
  /** In the window. */
  rect: Place;
  /** In which it was last shown. */
  layout: string;
  duration: number;
}>;

type Shown<Item> = Readonly<{
  items: ReadonlyMap<string, Item>;
  layout: string;
  tiles: ReadonlyMap<string, MeasuredTile>;
  scroll: Scroll;
}>;

type Scroll = Readonly<{ left: number; top: number }>;

/**
 * Lets tiles glide to their new places when some come or go or are arranged anew. The style sheet alone lays them out.
 * A tile carries `data-regroup-key`. A part of it keeps its proportions while the tile stretches if it is marked
 * `data-regroup="fit"` or, for what must go on filling the tile, `cover`; with `pin` it keeps its size.
 */
export function useRegroup<Item>({ items, keyOf, layout, exits = true }: Options<Item>) {
  const [container, setContainer] = useState<HTMLElement | null>(null);
  const [leaving, setLeaving] = useState<readonly LeavingTile<Item>[]>([]);
  const shown = useRef<Shown<Item>>(undefined);
  const signature = items.map(keyOf).join();

  // biome-ignore lint/correctness/useExhaustiveDependencies: new items under the same keys move nothing
  useLayoutEffect(() => {
    if (!container) return;
    const before = shown.current;
    for (const animation of runningRegroups(container)) animation.cancel();
    const current = new Map(items.map((item) => [keyOf(item), item]));
    const after = { items: current, layout, ...measure(container) };
    shown.current = after;
    if (!before) return;

    const { scroll } = after;
    const dx = before.scroll.left - scroll.left;
    const dy = before.scroll.top - scroll.top;
    const planned = [...current.keys()].flatMap((key, index) => {
      const to = after.tiles.get(key);
      const from = before.tiles.get(key);
      if (!to) return [];
      return from ? planMove(shifted(from, dx, dy), to, index) : planEntry(to, index);
    });

    const duration = exits ? readDurationMs(container, DURATIONS.fast) : 0;
    const departures = [...before.items].flatMap(([key, item]) => {
      const from = before.tiles.get(key);
      if (current.has(key) || !from || duration === 0) return [];
      return { key, item, rect: shifted(from, dx, dy).place, layout: before.layout, duration };
    });
    if (departures.length > 0) {
      const isOver = ({ key }: LeavingTile<Item>) =>
        current.has(key) || departures.some((departure) => departure.key === key);
      setLeaving((earlier) => [...earlier.filter((tile) => !isOver(tile)), ...departures]);
    }
    playRegroup(planned);
  }, [container, signature, layout, exits]);

  useEffect(() => {
    if (!container) return;
    let isWatched = true;
    const remember = async () => {
      // A tile on its way isn't where it belongs.
      for (
        let running = runningRegroups(container);
        running.length > 0;
        running = runningRegroups(container)
      ) {
        await Promise.allSettled(running.map(({ finished }) => finished));
      }
      if (isWatched && shown.current) shown.current = { ...shown.current, ...measure(container) };
    };
    const stopWatching = watchSize(container, () => void remember());
    return () => {
      isWatched = false;
      stopWatching();
    };
  }, [container]);

  const gone = useCallback((key: string) => {
    setLeaving((tiles) => tiles.filter((tile) => tile.key !== key));
  }, []);
  const containerRef: RefCallback<HTMLElement> = setContainer;
  return { containerRef, leaving, gone };
}

function measure(container: HTMLElement): Pick<Shown<never>, "tiles" | "scroll"> {
  const tiles = container.querySelectorAll<HTMLElement>("[data-regroup-key]");
  return {
    tiles: new Map(Array.from(tiles, (tile) => [tile.dataset.regroupKey ?? "", measureTile(tile)])),
    scroll: { left: container.scrollLeft, top: container.scrollTop },
  };
}
