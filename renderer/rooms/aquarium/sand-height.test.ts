/*
 * Checks the height reader on a tiny grid of four corners, and its refusal of sand that is no
 * grid.
 */
import { BufferAttribute, BufferGeometry, Mesh } from "three";
import { expect, test } from "vitest";
import { readSandHeight } from "./sand-height";

function sandOf(...corners: readonly (readonly [number, number, number])[]): Mesh {
  const geometry = new BufferGeometry();
  geometry.setAttribute("position", new BufferAttribute(Float32Array.from(corners.flat()), 3));
  return new Mesh(geometry);
}

test("the sand's height lies between its corners, and goes on beyond its edge", () => {
  const sand = sandOf([0, 0, 0], [0.5, 1, 0], [0, 2, 0.25], [0.5, 3, 0.25]);
  sand.position.set(10, 1, 0);
  const height = readSandHeight(sand);
  // Halfway along both axes, so the mean of 0, 1, 2 and 3, plus 1 for the mesh's own height.
  expect(height(10.25, 0.125)).toBeCloseTo(2.5);
  expect(height(10.5, 0)).toBeCloseTo(2);
  expect(height(99, 99)).toBeCloseTo(4);
  expect(height(-99, -99)).toBeCloseTo(1);
});

test("sand in a single line is refused", () => {
  // A gap of 0.01 counts as the same line, so no step is found in depth.
  expect(() => readSandHeight(sandOf([0, 0, 0], [1, 0, 0.01]))).toThrow("The aquarium's sand is not a grid");
});
