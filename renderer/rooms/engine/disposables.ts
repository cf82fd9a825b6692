import type { BufferGeometry, Material, Mesh, Object3D, SkinnedMesh } from "three";

/** What was taken out of the sets is kept. Textures are never released. */
export type Disposables = Readonly<{
  geometries: Set<BufferGeometry>;
  materials: Set<Material>;
  dispose(): void;
}>;

/** What the meshes under these objects are made of, each once. */
export function collectDisposables(...roots: readonly Object3D[]): Disposables {
  const geometries = new Set<BufferGeometry>();
  const materials = new Set<Material>();
  for (const root of roots) {
    root.traverse((object) => {
      if (!isMesh(object)) return;
      geometries.add(object.geometry);
      for (const material of [object.material].flat()) materials.add(material);
    });
  }
  return {
    geometries,
    materials,
    dispose() {
      for (const geometry of geometries) geometry.dispose();
      for (const material of materials) material.dispose();
    },
  };
}

export function isMesh(object: Object3D): object is Mesh {
  return "isMesh" in object;
}

export function isSkinnedMesh(object: Object3D): object is SkinnedMesh {
  return "isSkinnedMesh" in object;
}
