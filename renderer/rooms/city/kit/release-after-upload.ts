import {
  type BufferAttribute,
  type BufferGeometry,
  type DataTexture,
  InterleavedBufferAttribute,
} from "three";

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
