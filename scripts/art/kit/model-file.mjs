// Writes models: a tree of `three` objects with their names, shapes and materials, as a GLB file.
import { Document, NodeIO } from "@gltf-transform/core";
import { BufferAttribute, Color, Mesh, Vector3 } from "three";

/** @typedef {import("three").Object3D} Object3D */
/** @typedef {import("three").BufferGeometry} BufferGeometry */

/** What a shape may carry, and its name in the file. */
const ATTRIBUTES = {
  position: "POSITION",
  normal: "NORMAL",
  color: "COLOR_0",
  uv: "TEXCOORD_0",
  uv1: "TEXCOORD_1",
};

/**
 * The roots stand in the file's scene by themselves. Shapes and materials that objects share are written once.
 * @param {string} file @param {readonly Object3D[]} roots
 */
export async function writeModel(file, roots) {
  const model = new Document();
  const buffer = model.createBuffer();
  const scene = model.createScene();

  const materialOf = once((/** @type {import("three").MeshStandardMaterial} */ material) => {
    const { name, color, roughness, metalness, emissive, emissiveIntensity, transparent, opacity } = material;
    return model
      .createMaterial(name)
      .setBaseColorFactor([color.r, color.g, color.b, opacity])
      .setRoughnessFactor(roughness)
      .setMetallicFactor(metalness)
      .setEmissiveFactor(/** @type {any} */ (emissive.clone().multiplyScalar(emissiveIntensity).toArray()))
      .setAlphaMode(transparent ? "BLEND" : "OPAQUE")
      .setDoubleSided(material.side === 2);
  });
  const accessor = (/** @type {import("three").BufferAttribute} */ { array, itemSize, normalized }) =>
    model
      .createAccessor()
      .setType(/** @type {const} */ (["SCALAR", "VEC2", "VEC3", "VEC4"])[itemSize - 1] ?? "SCALAR")
      .setArray(/** @type {any} */ (array))
      .setNormalized(normalized)
      .setBuffer(buffer);
  const shapeOf = once((/** @type {BufferGeometry} */ geometry) => ({
    index: geometry.index && accessor(geometry.index),
    attributes: Object.entries(ATTRIBUTES).flatMap(([name, semantic]) => {
      const attribute = geometry.getAttribute(name);
      return attribute ? [/** @type {const} */ ([semantic, accessor(/** @type {any} */ (attribute))])] : [];
    }),
  }));

  /** @param {Object3D} object */
  function nodeOf(object) {
    const node = model
      .createNode(object.name)
      .setExtras(object.userData)
      .setTranslation(/** @type {any} */ (object.position.toArray()))
      .setRotation(/** @type {any} */ (object.quaternion.toArray()))
      .setScale(/** @type {any} */ (object.scale.toArray()));
    if (object instanceof Mesh) {
      const { index, attributes } = shapeOf(object.geometry);
      const primitive = model.createPrimitive().setMaterial(materialOf(object.material));
      if (index) primitive.setIndices(index);
      for (const [semantic, values] of attributes) primitive.setAttribute(semantic, values);
      node.setMesh(model.createMesh(object.geometry.name || object.name).addPrimitive(primitive));
    }
    for (const child of object.children) node.addChild(nodeOf(child));
    return node;
  }

  for (const root of roots) scene.addChild(nodeOf(root));
  await new NodeIO().write(file, model);
}

/**
 * Colours the corners of a shape, in the material's place or over it.
 * @template {BufferGeometry} Geometry
 * @param {Geometry} geometry
 * @param {(position: import("three").Vector3, normal: import("three").Vector3) => import("three").ColorRepresentation} colorAt
 * @returns {Geometry}
 */
export function tint(geometry, colorAt) {
  const [positions, normals] = [geometry.getAttribute("position"), geometry.getAttribute("normal")];
  const colors = new Uint16Array(4 * positions.count);
  const [position, normal] = [new Vector3(), new Vector3()];
  const color = new Color();
  for (let index = 0; index < positions.count; index++) {
    position.fromBufferAttribute(positions, index);
    normal.fromBufferAttribute(normals, index);
    color.set(colorAt(position, normal));
    colors.set(
      [color.r, color.g, color.b, 1].map((part) => Math.round(65_535 * Math.min(1, Math.max(0, part)))),
      4 * index,
    );
  }
  geometry.setAttribute("color", new BufferAttribute(colors, 4, true));
  return geometry;
}

/** @template {object} Key @template Value @param {(key: Key) => Value} make */
function once(make) {
  /** @type {Map<Key, Value>} */
  const made = new Map();
  return (/** @type {Key} */ key) => {
    const known = made.get(key) ?? make(key);
    made.set(key, known);
    return known;
  };
}

/** Colours take a byte a channel, which is fine enough where paint and light lie over them. @param {import("three").Object3D} root */
export function packColors(root) {
  root.traverse((part) => {
    const geometry = /** @type {import("three").Mesh} */ (part).geometry;
    const colors = geometry?.getAttribute("color");
    if (!colors) return;
    const bytes = Uint8Array.from(colors.array, (value) => Math.round(value / 257));
    geometry.setAttribute("color", new BufferAttribute(bytes, colors.itemSize, true));
  });
  return root;
}
