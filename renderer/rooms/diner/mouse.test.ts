/*
 * Runs the mouse through simulated time, with a bare object in place of the fries, and watches
 * where its body is and whether it shows. Time adds up over the calls of step(), so each wait
 * follows on from the last.
 */
import { Mesh, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import type { Fries } from "./fries";
import { createMouse } from "./mouse";
import { createDinerPalette } from "./palette";

function createYard(reducedMotion = false) {
  const scene = new Scene();
  let isThere = true;
  const fries = {
    fry: () => new Mesh(),
    dropped: new Vector3(-0.42, 0.008, 0.62),
    droppedThere: () => isThere,
    showDropped(shown: boolean) {
      isThere = shown;
    },
  } as unknown as Fries;
  const mouse = createMouse(scene, createDinerPalette(), fries, reducedMotion);
  // Takes the first child of the scene for the mouse, so createMouse() has to add its root before
  // anything else.
  const [body] = scene.children;
  if (!body) throw new Error("The yard has no mouse");
  let time = 0;
  return {
    body,
    fries,
    step(seconds: number, speaker?: string) {
      // Rounded to whole steps of 0.05 s, so a division that isn't exact can't add an extra frame.
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        mouse.frame(time, 0.05, speaker);
      }
      return body.position.x;
    },
  };
}

test("the mouse comes for the fry, carries it off, and comes again only for another", () => {
  const { body, fries, step } = createYard();
  step(69);
  expect(body.visible).toBe(false);
  step(12);
  expect(body.visible).toBe(true);
  expect(fries.droppedThere()).toBe(true);
  step(25);
  expect(fries.droppedThere()).toBe(false);
  expect(body.visible).toBe(false);
  step(300);
  expect(body.visible).toBe(false);
  fries.showDropped(true);
  // One second is enough, as the long first wait isn't repeated for a new fry.
  step(1);
  expect(body.visible).toBe(true);
});

test("somebody new who speaks has it freeze, and then run", () => {
  const { step } = createYard();
  const before = step(72);
  expect(step(0.5, "ana")).toBe(before);
  // It flees toward -x, so the distance is the old x minus the new one.
  const ran = before - step(1.5, "ana");
  expect(ran).toBeGreaterThan(2);
});

test("under reduced motion there is none", () => {
  const { body, step } = createYard(true);
  step(100);
  expect(body.visible).toBe(false);
});
