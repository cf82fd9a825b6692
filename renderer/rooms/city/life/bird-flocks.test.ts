/*
 * Runs the flocks at chosen clock values over level ground and judges them by the birds they ask
 * to draw. Nothing is rendered: `watch` turns the draw calls of one frame into a list. Parrots and
 * pigeons remember earlier calls, so each test creates its own flocks and only moves the clock
 * forward.
 */
import { expect, test } from "vitest";
import { createBirdFlocks, type DrawBird, PIGEON_COUNT } from "./bird-flocks";
import type { BirdSprite } from "./bird-sprites";

const plan = { heightAt: () => 10 };

type Drawn = Readonly<{ sprite: BirdSprite; x: number; height: number; z: number }>;

function watch(flock: (draw: DrawBird) => void): readonly Drawn[] {
  const drawn: Drawn[] = [];
  flock((sprite, x, height, z) => drawn.push({ sprite, x, height, z }));
  return drawn;
}

test("a burst of reactions scares the pigeons once, and they land where they were", () => {
  const { pigeons } = createBirdFlocks(plan);
  const at = (clock: number, reactions: number): readonly Drawn[] =>
    watch((draw) => pigeons(clock, reactions, draw));
  const spots = (drawn: readonly Drawn[]): string[] => drawn.map(({ x, z }) => `${x} ${z}`);
  // The ground is at 10, so a bird above 12 has left it; halfway through a flight a pigeon is at
  // 24 or more.
  const flying = (drawn: readonly Drawn[]): number => drawn.filter(({ height }) => height > 12).length;

  const before = at(10, 2);
  expect([before.length, flying(before)]).toEqual([PIGEON_COUNT, 0]);
  at(11, 5);
  expect(flying(at(14, 6))).toBe(PIGEON_COUNT);
  // Seven seconds after the take-off at 11 the flight of six is over, though the reactions have
  // stayed above the limit.
  const landed = at(18, 9);
  expect(flying(landed)).toBe(0);
  expect(spots(landed)).toEqual(spots(before));
  // A call below the limit has to come first, or the next burst would not count as a new one.
  at(20, 0);
  at(21, 5);
  expect(flying(at(24, 5))).toBe(PIGEON_COUNT);
});

test("the parrots fly on from each perch to another one", () => {
  const { parrots } = createBirdFlocks(plan);
  const perches = new Set<string>();
  let last = "";
  for (let clock = 0; clock < 200; clock += 0.1) {
    const drawn = watch((draw) => parrots(clock, 0.1, draw));
    const middle = drawn.reduce((sum, { x }) => sum + x / drawn.length, 0).toFixed(1);
    if (middle === last) perches.add(middle);
    last = middle;
  }
  expect(perches.size).toBeGreaterThan(2);
});

test("pelicans cross the bay in a line, and then none is seen until the next flight", () => {
  const { pelicans } = createBirdFlocks(plan);
  const at = (clock: number): readonly Drawn[] => watch((draw) => pelicans(clock, draw));
  expect(at(0)).toEqual([]);
  const [first, ...others] = at(50);
  expect(others.every(({ x }) => x < (first?.x ?? 0))).toBe(true);
  expect(others.length).toBeGreaterThan(3);
  expect(at(150)).toEqual([]);
  // (220 - 25) % 170 is 25, the same moment of the flight as at 50.
  expect(at(220).length).toBeGreaterThan(3);
});
