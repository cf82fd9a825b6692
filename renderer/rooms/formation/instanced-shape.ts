/*
 * Builds one geometry that draws a shape many times, with a row of numbers for each copy. Callers
 * write into the arrays in `values`, then call `update`, since the attributes hold those same
 * arrays. Position and uv are shared with the shape, not copied, and `dispose` ends both
 * geometries.
 */
import {
  type BufferGeometry,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
} from "three";

/** Copies of a shape, one for each row of values. `update` sends changed values to the card. */
export type InstancedShape = Readonly<{
  geometry: InstancedBufferGeometry;
  values: Readonly<Record<string, Float32Array>>;
  update(): void;
  /** With the shape itself. */
  dispose(): void;
}>;

export function instancedShape(
  shape: BufferGeometry,
  rows: Readonly<Record<string, readonly (readonly number[])[]>>,
): InstancedShape {
  const geometry = new InstancedBufferGeometry();
  geometry.setIndex(shape.index);
  for (const name of ["position", "uv"]) {
    if (shape.hasAttribute(name)) geometry.setAttribute(name, shape.getAttribute(name));
  }
  const attributes = Object.entries(rows).map(([name, of]) => {
    // The first row sets the size for all: two rows of three numbers give six floats, the second
    // copy reading from index 3.
    const attribute = new InstancedBufferAttribute(Float32Array.from(of.flat()), of[0]?.length ?? 1);
    attribute.setUsage(DynamicDrawUsage);
    geometry.setAttribute(name, attribute);
    // Each name overwrites the count, so all lists need the same length.
    geometry.instanceCount = of.length;
    return [name, attribute] as const;
  });
  return {
    geometry,
    values: Object.fromEntries(attributes.map(([name, { array }]) => [name, array as Float32Array])),
    update() {
      for (const [, attribute] of attributes) attribute.needsUpdate = true;
    },
    dispose() {
      geometry.dispose();
      shape.dispose();
    },
  };
}
