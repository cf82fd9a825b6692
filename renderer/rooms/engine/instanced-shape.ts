import { type BufferGeometry, InstancedBufferAttribute, InstancedBufferGeometry } from "three";

/** So many copies of a shape. Each name of `values` lists the same amount of numbers for every copy. */
export function instancedShape(
  shape: BufferGeometry,
  count: number,
  values: Readonly<Record<string, ArrayLike<number>>>,
): InstancedBufferGeometry {
  const instanced = new InstancedBufferGeometry();
  instanced.instanceCount = count;
  instanced.setIndex(shape.index);
  for (const name of ["position", "uv"]) {
    if (shape.hasAttribute(name)) instanced.setAttribute(name, shape.getAttribute(name));
  }
  for (const [name, numbers] of Object.entries(values)) {
    const width = count === 0 ? 1 : numbers.length / count;
    instanced.setAttribute(name, new InstancedBufferAttribute(new Float32Array(numbers), width));
  }
  return instanced;
}
