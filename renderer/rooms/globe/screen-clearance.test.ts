/*
 * Checks, with a real camera and a screen of 1000 by 800, that something in orbit is pushed aside
 * only when a sign is in its way and a direction outward exists.
 */
import { PerspectiveCamera, Vector2, Vector3 } from "three";
import { expect, test } from "vitest";
import { createScreenClearance } from "./screen-clearance";

test.each([
  ["makes way outward for a sign in front of the globe", [0.4, -0.5, 1.2], [0.4, -0.5, 1.15], true],
  ["stays where nobody is", [0.4, -0.5, 1.2], [-0.6, 0.5, 1], false],
  ["stays behind the globe", [0.4, -0.5, -1.2], [0.4, -0.5, -1.2], false],
  ["stays in the middle of the globe, from where no way leads outward", [0, 0, 1.36], [0, 0, 1.2], false],
] as const)("what orbits the globe %s", (_, orbit, sign, moves) => {
  const camera = new PerspectiveCamera(26, 1000 / 800, 0.1, 120);
  camera.position.z = 8;
  // Nothing is rendered here, so the matrices that projecting relies on have to be brought up to
  // date by hand.
  camera.updateMatrixWorld();
  const head = new Vector3(...sign);
  const label = head.clone().setY(head.y + 0.09);
  const screen = createScreenClearance(camera, (visit) => visit(head, 0.076, label));
  screen.setSize(1000, 800);

  const { x, y } = screen.offsetOf(new Vector3(...orbit), new Vector2());
  // A row that moves has to move by more than 20 pixels; the others must not move at all.
  expect(Math.hypot(x, y) > 20).toBe(moves);
  // To the lower right, as the globe's middle lies to the upper left.
  if (moves) expect(Math.min(x, y)).toBeGreaterThan(0);
  else expect([x, y]).toEqual([0, 0]);
});
