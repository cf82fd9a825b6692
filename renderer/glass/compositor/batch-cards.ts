import { doOverlap, type ScreenArea } from "./screen-area";

type Placed = Readonly<{ opacity: number; area: ScreenArea }>;

/**
 * What can be drawn at once, from cards in their order from back to front. Who overlaps another one has to bend its
 * picture, and who fades in is mixed in as a whole: these are drawn on their own.
 */
export function batchCards<Card extends Placed>(cards: readonly Card[]): readonly (readonly Card[])[] {
  const batches: Card[][] = [];
  for (const card of cards) {
    const last = batches.at(-1);
    const fits =
      card.opacity >= 1 && last?.every((other) => other.opacity >= 1 && !doOverlap(card.area, other.area));
    if (last && fits) last.push(card);
    else batches.push([card]);
  }
  return batches;
}
