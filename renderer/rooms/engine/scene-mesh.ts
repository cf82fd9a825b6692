import { type BufferGeometry, type Material, Mesh, type Object3D, type Points } from "three";

export type SceneMesh<
  Surface extends Material = Material,
  Shape extends BufferGeometry = BufferGeometry,
> = Readonly<{
  mesh: Mesh<Shape, Surface>;
  /** Takes the mesh away, and releases what it is made of. */
  dispose(): void;
}>;

/** A mesh that is drawn wherever the camera looks. */
export function addSceneMesh<Surface extends Material, Shape extends BufferGeometry>(
  parent: Object3D,
  geometry: Shape,
  material: Surface,
  order = 0,
): SceneMesh<Surface, Shape> {
  const mesh = new Mesh(geometry, material);
  return { mesh, dispose: addDrawn(parent, mesh, order) };
}

type Drawn = Mesh<BufferGeometry, Material> | Points<BufferGeometry, Material>;

/** Returns what takes it away again, with all that it is made of. */
export function addDrawn(parent: Object3D, drawn: Drawn, order = 0): () => void {
  drawn.frustumCulled = false;
  drawn.renderOrder = order;
  parent.add(drawn);
  return () => {
    drawn.removeFromParent();
    drawn.geometry.dispose();
    drawn.material.dispose();
  };
}
