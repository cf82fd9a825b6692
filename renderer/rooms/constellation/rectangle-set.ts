import { Mesh, PlaneGeometry, type Scene, type ShaderMaterial } from "three";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addDrawn } from "@/renderer/rooms/engine/scene-mesh";

export type RectangleSet<Attribute extends string> = Readonly<{
  /** Four numbers of one rectangle. They count from the next `show`. */
  write(attribute: Attribute, index: number, x: number, y: number, z: number, w: number): void;
  /** The first ones are drawn. */
  show(count: number): void;
  dispose(): void;
}>;

/** Many rectangles in one go. What each looks like and where it lies is in attributes of four numbers. */
export function createRectangleSet<const Attribute extends string>(
  scene: Scene,
  order: number,
  capacity: number,
  attributes: readonly Attribute[],
  material: ShaderMaterial,
): RectangleSet<Attribute> {
  const empty = Object.fromEntries(attributes.map((name) => [name, new Float32Array(capacity * 4)]));
  const geometry = instancedShape(new PlaneGeometry(), capacity, empty);
  geometry.instanceCount = 0;
  const lists = new Map(attributes.map((name) => [name, geometry.getAttribute(name)]));
  return {
    write(attribute, index, x, y, z, w) {
      lists.get(attribute)?.setXYZW(index, x, y, z, w);
    },
    show(count) {
      geometry.instanceCount = count;
      for (const list of lists.values()) list.needsUpdate = true;
    },
    dispose: addDrawn(scene, new Mesh(geometry, material), order),
  };
}
