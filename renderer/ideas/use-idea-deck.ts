import { useState } from "react";
import type { IdeaSet } from "@/renderer/chat/model/ideas";
import { MOST_TAGS } from "./use-idea-capacity";

type Deck = Readonly<{
  set: IdeaSet;
  /** Where in the set the dealt ideas begin. */
  start: number;
  turns: number;
  /** Which of the strip's controls Tab reaches. */
  active: number;
}>;

/** Deals a few ideas of a set at a time. Another set waits while the person is at the strip. */
export function useIdeaDeck(incoming: IdeaSet, isHeld: boolean) {
  const [deck, setDeck] = useState(() => deckOf(incoming));
  const { set, start, turns, active } = deck;
  const count = set.ideas.length;
  const hasOnlyGrown = set.setId !== undefined && set.setId === incoming.setId;
  if (set !== incoming && !isHeld) setDeck(hasOnlyGrown ? { ...deck, set: incoming } : deckOf(incoming));

  return {
    set,
    /** Changes with every set and every turn. */
    deal: `${set.setId ?? "generic"} ${turns}`,
    /** Their positions in the set. */
    candidates: Array.from({ length: Math.min(count, MOST_TAGS) }, (_, index) => (start + index) % count),
    active,
    setActive: (next: number) =>
      setDeck((latest) => (latest.active === next ? latest : { ...latest, active: next })),
    turn(shown: number) {
      const isSame = set === incoming || hasOnlyGrown;
      const next = { set: incoming, start: (start + shown) % count, turns: turns + 1, active: 0 };
      setDeck(isSame ? next : deckOf(incoming));
    },
  };
}

function deckOf(set: IdeaSet): Deck {
  return { set, start: 0, turns: 0, active: 0 };
}
