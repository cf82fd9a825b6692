/*
 * Steps the emitters by hand, a sixtieth of a second at a time, and checks the orbs they place in
 * a field of 100 pixels. The list runs from the youngest to the oldest, so its last orb rose
 * first.
 */
import { expect, test } from "vitest";
import { createOrbEmitter, createStillOrbEmitter, type OrbEmitter } from "./orb-emitter";

const FIELD = { size: 100, left: 0, top: 0 };

function run(emitter: OrbEmitter, frames: number, emits = true): void {
  for (let frame = 0; frame < frames; frame++) emitter.advance(1 / 60, emits);
}

test("orbs rise at a steady rate, outwards and growing, and leave", () => {
  // Always at a quarter: to the left of the middle, for three seconds.
  const emitter = createOrbEmitter(3, () => 0.25);
  run(emitter, 60);
  const pictures = emitter.place(FIELD).map(({ image }) => image);
  // The pause of 0.06 seconds is over with each fourth frame, so orbs rise in frames 1, 5 and so
  // on to 57.
  expect(pictures).toHaveLength(15);
  expect(pictures.slice(-4)).toEqual([0, 2, 1, 0]);

  const first = () => emitter.place(FIELD).at(-1);
  const early = first();
  run(emitter, 100, false);
  const late = first();
  expect(late?.y).toBeLessThan(Number(early?.y) - 40);
  expect(late?.x).toBeLessThan(Number(early?.x));
  expect(late?.size).toBeGreaterThan(90);
  run(emitter, 130, false);
  expect(emitter.place(FIELD)).toEqual([]);
});

test("a burst sends one with every frame", () => {
  const emitter = createOrbEmitter(9);
  emitter.burst();
  run(emitter, 6);
  // Without the burst only two would have risen. This frame adds none, but gives the newest an age
  // and so a size.
  run(emitter, 1, false);
  expect(emitter.place(FIELD).length).toBeGreaterThan(4);
});

test("a still field is full, and stays as it is", () => {
  const emitter = createStillOrbEmitter(9);
  const placed = emitter.place(FIELD);
  expect(placed.length).toBeGreaterThan(30);
  emitter.burst();
  run(emitter, 60);
  expect(emitter.place(FIELD)).toEqual(placed);
});
