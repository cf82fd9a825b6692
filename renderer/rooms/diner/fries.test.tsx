/*
 * Takes fries from a tray made of plain boxes and moves the clock by hand, to see both reasons for
 * a refill: few are left, or half an hour is over.
 */
import { BoxGeometry, Group, InstancedMesh, Mesh, Scene, Texture } from "three";
import { expect, test } from "vitest";
import { createDinerKit } from "./diner-kit";
import { createFries } from "./fries";
import { createDinerPalette } from "./palette";

test("an emptied tray is filled again after a while, and so is one that nobody touches", () => {
  const model = new Group();
  for (const name of ["Crate", "Tray"]) model.add(Object.assign(new Mesh(new BoxGeometry()), { name }));
  const scene = new Scene();
  const kit = createDinerKit(model, new Texture(), new Texture());
  const fries = createFries(scene, kit, createDinerPalette(), false);
  let heap: InstancedMesh | undefined;
  scene.traverse((part) => {
    if (part instanceof InstancedMesh) heap = part;
  });

  // Each third take removes a fry, so 53 takes remove 17 of 26. The 54th, below, leaves 8, which
  // counts as low.
  for (let take = 0; take < 53; take++) fries.take();
  fries.frame(10, 0.05, 1);
  fries.frame(20, 0.05, 1);
  expect(heap?.count).toBe(9);
  fries.take();
  fries.frame(21, 0.05, 1);
  fries.frame(24.9, 0.05, 1);
  expect(heap?.count).toBe(8);
  fries.showDropped(false);
  // Low since 21, so 24.9 was too early and 25.1 is late enough.
  fries.frame(25.1, 0.05, 1);
  expect(heap?.count).toBe(26);
  expect(fries.droppedThere()).toBe(true);
  expect(heap?.parent?.scale.x).toBeGreaterThan(1.5);

  for (let take = 0; take < 3; take++) fries.take();
  // The early refill has not moved the one due at 1800.
  fries.frame(1799, 0.05, 1);
  expect(heap?.count).toBe(25);
  fries.frame(1801, 0.05, 1);
  expect(heap?.count).toBe(26);
  fries.dispose();
  expect(scene.children).toEqual([]);
});
