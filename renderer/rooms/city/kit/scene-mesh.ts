import {
  type BufferAttribute,
  type BufferGeometry,
  type DataTexture,
  InterleavedBufferAttribute,
  type Material,
  Mesh,
  type Scene,
} from "three";

export type SceneMesh<Surface extends Material = Material> = Readonly<{
  mesh: Mesh<BufferGeometry, Surface>;
  /** Takes the mesh out of the scene, and releases what it is made of. */
  dispose(): void;
}>;

export function addSceneMesh<Surface extends Material>(
  scene: Scene,
  geometry: BufferGeometry,
  material: Surface,
): SceneMesh<Surface> {
  const mesh = new Mesh(geometry, material);
  mesh.frustumCulled = false;
  scene.add(mesh);
  return {
    mesh,
    dispose() {
      scene.remove(mesh);
      geometry.dispose();
      material.dispose();
    },
  };
}

/** Leaves the graphics card the only copy: a lost context is met by building the room again. */
export function releaseAfterUpload<Attribute extends BufferAttribute>(attribute: Attribute): Attribute {
  attribute.onUpload(() => {
    attribute.array = new Float32Array(0);
  });
  return attribute;
}

export function releaseGeometryAfterUpload(geometry: BufferGeometry): BufferGeometry {
  // It needs the positions, and the renderer asks for it when it sorts.
  geometry.computeBoundingSphere();
  for (const attribute of Object.values(geometry.attributes)) {
    if (!(attribute instanceof InterleavedBufferAttribute)) releaseAfterUpload(attribute);
  }
  if (geometry.index) releaseAfterUpload(geometry.index);
  return geometry;
}

export function releaseTextureAfterUpload<Texture extends DataTexture>(texture: Texture): Texture {
  texture.onUpdate = () => {
    texture.image.data = null;
  };
  return texture;
}
