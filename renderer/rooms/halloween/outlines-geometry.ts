/*
 * Fills closed outlines of corner points and puts them all into one geometry.
 */
import { type BufferGeometry, Shape, ShapeGeometry } from "three";

export type Spot = readonly [x: number, y: number];

/** Flat and filled, facing +z. */
export function outlinesGeometry(outlines: readonly (readonly Spot[])[]): BufferGeometry {
  const shapes = outlines.map((spots) => {
    const shape = new Shape();
    for (const [index, [x, y]] of spots.entries()) {
      if (index === 0) shape.moveTo(x, y);
      else shape.lineTo(x, y);
    }
    return shape;
  });
  // The 3 divides curves only; these straight edges stay whole.
  return new ShapeGeometry(shapes, 3);
}
