import { type RefCallback, useLayoutEffect, useReducer, useRef } from "react";
import { useReducedMotion } from "./reduced-motion";

type Keyed = Readonly<{ key: string | number }>;

/** `resting` has been there from the start, or came without animation. */
type Entry<Item> = Readonly<{ item: Item; phase: "resting" | "arriving" | "leaving" }>;

export type AnimatedItem<Item> = Readonly<{
  item: Item;
  isLeaving: boolean;
  /** For the item's element, whose style sheet animates these states. */
  props: Readonly<{ "data-arriving"?: ""; "data-leaving"?: ""; ref?: RefCallback<Element> }>;
}>;

/** The items, and in their old places those that have gone, until their elements' animations have ended. */
export function useAnimatedItems<Item extends Keyed>(
  items: readonly Item[],
  isAnimated = true,
): AnimatedItem<Item>[] {
  const isStill = useReducedMotion() || !isAnimated;
  const shown = useRef<readonly Entry<Item>[]>(undefined);
  const [, renderAgain] = useReducer((renders: number) => renders + 1, 0);

  const entries = nextEntries(items, isStill ? undefined : shown.current);
  useLayoutEffect(() => {
    shown.current = entries;
  });

  const forget = (key: Keyed["key"]) => {
    shown.current = shown.current?.filter(({ item }) => item.key !== key);
    renderAgain();
  };
  return entries.map(({ item, phase }) => ({
    item,
    isLeaving: phase === "leaving",
    props:
      phase === "leaving"
        ? { "data-leaving": "", ref: afterAnimations(() => forget(item.key)) }
        : { "data-arriving": phase === "arriving" ? "" : undefined },
  }));
}

function nextEntries<Item extends Keyed>(items: readonly Item[], before: readonly Entry<Item>[] | undefined) {
  const entries = items.map((item): Entry<Item> => {
    const rests = !before || before.some((entry) => entry.item.key === item.key && entry.phase === "resting");
    return { item, phase: rests ? "resting" : "arriving" };
  });
  before?.forEach(({ item }, index) => {
    if (!items.some(({ key }) => key === item.key)) entries.splice(index, 0, { item, phase: "leaving" });
  });
  return entries;
}

/** Unlike `animationend`, this also comes for a hidden element, which runs no animation. */
function afterAnimations(onEnd: () => void): RefCallback<Element> {
  return (element) => {
    let isWanted = true;
    const endings = element?.getAnimations().map((animation) => animation.finished) ?? [];
    void Promise.allSettled(endings).then(() => isWanted && onEnd());
    return () => {
      isWanted = false;
    };
  };
}
