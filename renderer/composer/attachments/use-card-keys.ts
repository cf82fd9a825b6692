import { useState } from "react";
import type { PastedText } from "@/renderer/chat/model/draft";

/** The key of each card's tile. An edit makes a new card in the old one's place, which takes over its tile and focus. */
export function useCardKeys(cards: readonly PastedText[]): ReadonlyMap<string, string> {
  const [known, setKnown] = useState(() => ({ cards, keys: new Map(cards.map(({ id }) => [id, id])) }));
  if (known.cards === cards) return known.keys;

  const keyOf = ({ id }: PastedText, index: number) => {
    const before = known.cards[index]?.id;
    const isEdited = cards.length === known.cards.length && !cards.some((card) => card.id === before);
    return known.keys.get(id) ?? known.keys.get((isEdited && before) || id) ?? id;
  };
  const keys = new Map(cards.map((card, index) => [card.id, keyOf(card, index)]));
  setKnown({ cards, keys });
  return keys;
}
