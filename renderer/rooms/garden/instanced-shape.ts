import { type BufferGeometry, InstancedBufferAttribute, InstancedBufferGeometry } from "three";

/** Copies of a shape, with four numbers of each name for every copy. */
export function instancedShape(
  shape: BufferGeometry,
  values: Readonly<Record<string, ArrayLike<number>>>,
): InstancedBufferGeometry {
  const instanced = new InstancedBufferGeometry();
  instanced.setIndex(shape.index);
  instanced.setAttribute("position", shape.getAttribute("position"));
  for (const [name, numbers] of Object.entries(values)) {
    instanced.setAttribute(name, new InstancedBufferAttribute(new Float32Array(numbers), 4));
    instanced.instanceCount = numbers.length / 4;
  }
  return instanced;
}
