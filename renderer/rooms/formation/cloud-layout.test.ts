/*
 * Lays out the clouds once and checks for each card that both ends of its lane are out of view,
 * the middle is in view, and the card begins within the lane.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { cameraBasis } from "@/renderer/rooms/engine/framing";
import { type CloudCard, layOutClouds } from "./cloud-layout";

test("a cloud leaves its lane and comes back to it only where nobody sees it", () => {
  const { forward, right } = cameraBasis(0.16, 0.1);
  const position = new Vector3(1.7, 4.2, 41);
  const spread = 0.6;
  const cards = layOutClouds({ position, forward, right, spread });
  // The sum of the layers' counts: 5 + 4 + 5 + 9 + 3 + 2.
  expect(cards).toHaveLength(28);
  const isSeenAt = ({ centre, width, height }: CloudCard, x: number) => {
    const offset = new Vector3(x, centre.y + height / 2, centre.z).sub(position);
    // Compares the card's inner edge with half the view's width at its depth. At 100 units ahead
    // that is 60, so a card 20 wide is hidden from 70 on.
    return Math.abs(offset.dot(right)) - width / 2 < spread * offset.dot(forward);
  };
  for (const card of cards) {
    const { start, length } = card.loop;
    expect(isSeenAt(card, start)).toBe(false);
    expect(isSeenAt(card, start + length)).toBe(false);
    expect(isSeenAt(card, start + length / 2)).toBe(true);
    expect(card.centre.x).toBeGreaterThanOrEqual(start);
    expect(card.centre.x).toBeLessThan(start + length);
  }
  // From far to near, or nearer ones would be painted over.
  const depths = cards.map(({ depth }) => depth);
  expect(depths).toEqual(depths.toSorted((one, other) => other - one));
});
