/*
 * Turns the modelled astronaut into a template that can be copied for each person. Painting comes
 * first, because merging sorts the meshes by their painted materials. Merging then bakes the
 * toon-painted shapes into one skinned body and all shapes into one skinned outline, both hung on
 * bones inside the limbs, so turning a limb bends them. Lamp and glass stay separate meshes. The
 * model owns the template, the face disc and the beacon, and its dispose frees them.
 */
import {
  Bone,
  BufferAttribute,
  type BufferGeometry,
  CircleGeometry,
  Color,
  type Material,
  type Matrix4,
  Mesh,
  MeshBasicMaterial,
  MeshToonMaterial,
  type Object3D,
  Skeleton,
  SkinnedMesh,
  SphereGeometry,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import type { ToonKit } from "@/renderer/rooms/engine/toon-kit";
import astronautUrl from "./files/astronaut.glb?url";
import { GLASS_ORDER, pixelLit, pixelLitStriped, visorGlass } from "./lit-pixels";
import { ORBIT_PALETTE } from "./palette";

/** What all astronauts are copies of. */
export type AstronautModel = Readonly<{
  template: Object3D;
  /** Of radius 1, bulging toward whoever looks. */
  faceDisc: BufferGeometry;
  /** The light at a raised wrist. */
  beacon: Mesh;
  /**
   * The face's height within its parent, which lets a growing astronaut keep the helmet in place.
   */
  helmetHeight: number;
  dispose(): void;
}>;

/**
 * The order sets the bone numbers: bone 0 is the root, so ArmL is 1 and LegL is 5.
 */
export const LIMBS = ["ArmL", "ArmR", "ForearmL", "ForearmR", "LegL", "LegR", "ShinL", "ShinR"] as const;

const { suit, dark, aurora } = ORBIT_PALETTE;
const COLORS: Readonly<Record<string, string>> = {
  Suit: suit,
  Shell: ORBIT_PALETTE.shell,
  Gear: ORBIT_PALETTE.gear,
  Housing: dark,
  Glove: ORBIT_PALETTE.glove,
  Metal: ORBIT_PALETTE.metal,
  Dark: dark,
  Gold: ORBIT_PALETTE.gold,
  Cap: ORBIT_PALETTE.cap,
  Lamp: ORBIT_PALETTE.lamp,
};
/** In place of a colour: here the body takes that of its person's outfit. */
const STRIPE = [-1, -1, -1];
const BULGE = 0.22;

export async function loadAstronaut(toon: ToonKit, signal: AbortSignal): Promise<AstronautModel> {
  const { scene } = await loadModel(astronautUrl, signal);
  return prepareAstronaut(scene, toon);
}

/** Paints what was modelled, and joins it to as few meshes as a large crew can afford. */
export function prepareAstronaut(scene: Object3D, toon: ToonKit): AstronautModel {
  const template = scene.getObjectByName("Astronaut");
  if (!template) throw new Error("The Orbit room's model has no astronaut");
  template.removeFromParent();
  const painted = paintMeshes(template, toon);
  mergeBody(template, toon);
  const face = template.getObjectByName("Face");
  if (!face) throw new Error("The Orbit room's astronaut has no face");

  const used = collectDisposables(template);
  // Merging took most painted meshes away, so paints that nothing in the template wears any more
  // are freed here.
  for (const material of painted) if (!used.materials.has(material)) material.dispose();
  const faceDisc = bulgingDisc();
  const glow = new MeshBasicMaterial({ color: new Color(aurora[0]).multiplyScalar(1.7) });
  const beacon = new Mesh(new SphereGeometry(0.026, 6, 4), glow);
  return {
    template,
    faceDisc,
    beacon,
    helmetHeight: face.position.y,
    dispose() {
      const made = collectDisposables(template, beacon);
      // The outline material came from the toon kit and is not the model's to free.
      made.materials.delete(toon.outline);
      made.dispose();
      faceDisc.dispose();
    },
  };
}

export function partOf(astronaut: Object3D, name: string): Object3D {
  const part = astronaut.getObjectByName(name);
  if (!part) throw new Error(`The Orbit room's astronaut has no ${name}`);
  return part;
}

/**
 * Gives meshes that shared a modelled material one shared paint as well. What it returns is the
 * map's iterator, which can be walked only once.
 */
function paintMeshes(root: Object3D, toon: ToonKit): Iterable<Material> {
  const paints = new Map<Material, Material>();
  root.traverse((object) => {
    if (!isMesh(object) || Array.isArray(object.material)) return;
    const paint = paints.get(object.material) ?? paintNamed(object.material.name, toon);
    paints.set(object.material, paint);
    object.material = paint;
    if (paint.name === "Glass") object.renderOrder = GLASS_ORDER;
  });
  for (const modelled of paints.keys()) modelled.dispose();
  return paints.values();
}

function paintNamed(name: string, toon: ToonKit): Material {
  if (name === "Glass") return visorGlass(ORBIT_PALETTE.glass);
  // A name without a colour falls back to the suit's. Stripe is such a name, and mergeBody
  // replaces its colour later.
  const paint = pixelLit(toon.paint(COLORS[name] ?? suit, name));
  if (name === "Lamp") {
    paint.emissive.set(ORBIT_PALETTE.lamp);
    paint.emissiveIntensity = 0.9;
  }
  return paint;
}

/** One mesh for the body and one for the line around everything. Both bend where the limbs do. */
function mergeBody(root: Object3D, toon: ToonKit): void {
  // The root comes first, so whatever hangs on no limb lands on bone 0 and moves with the body.
  const parts = [root, ...LIMBS.map((name) => partOf(root, name))];
  // The inverse below and the mesh matrices must be current, or shapes would be baked in the wrong
  // place.
  root.updateMatrixWorld(true);
  const toRoot = root.matrixWorld.clone().invert();
  const bodies: BufferGeometry[] = [];
  const outlines: BufferGeometry[] = [];
  const merged: Mesh[] = [];
  root.traverse((object) => {
    if (!isMesh(object)) return;
    const shape = boundShape(object, toRoot, parts);
    outlines.push(shape);
    const { material } = object;
    // The outline has already taken the shape by now. Glass is no toon material, and lamps keep
    // their own mesh because their glow changes by person.
    if (!(material instanceof MeshToonMaterial) || material.name === "Lamp") return;
    // The body needs a copy, since colours added to the shape itself would leave the outlines with
    // unequal attributes.
    bodies.push(colored(shape.clone(), material.name === "Stripe" ? STRIPE : material.color.toArray()));
    merged.push(object);
  });
  // Removal waits for the end of the walk, because taking children away during traverse upsets it.
  for (const mesh of merged) {
    mesh.removeFromParent();
    mesh.geometry.dispose();
  }

  const skeleton = new Skeleton(
    parts.map((part) => {
      const bone = new Bone();
      part.add(bone);
      // Skeleton stores the inverse of each bone's world matrix when it is made, so the matrix
      // must be up to date before that.
      bone.updateMatrixWorld();
      return bone;
    }),
  );
  const paint = pixelLitStriped(toon.paint(suit, "Body"));
  paint.vertexColors = true;
  addSkinned(root, skeleton, bodies, paint);
  addSkinned(root, skeleton, outlines, toon.outline);
}

/** The shape where the root has it, moving with the nearest limb above it. */
function boundShape(mesh: Mesh, toRoot: Matrix4, parts: readonly Object3D[]): BufferGeometry {
  const shape = mesh.geometry.clone().applyMatrix4(toRoot.clone().multiply(mesh.matrixWorld));
  // Merging needs the same attributes on all shapes, so extras such as texture coordinates go.
  for (const name of Object.keys(shape.attributes)) {
    if (name !== "position" && name !== "normal") shape.deleteAttribute(name);
  }
  let part: Object3D | null = mesh;
  // The search starts at the mesh and climbs. Something on ForearmL stops there, at bone 3, and
  // never gets to ArmL above it.
  while (part && !parts.includes(part)) part = part.parent;
  const bone = part ? parts.indexOf(part) : 0;
  const count = shape.getAttribute("position").count;
  shape.setAttribute("skinIndex", new BufferAttribute(repeated(Uint16Array, count, [bone, 0, 0, 0]), 4));
  // The whole weight lies on one bone, so each piece stays rigid and turns only at its joint.
  shape.setAttribute("skinWeight", new BufferAttribute(repeated(Float32Array, count, [1, 0, 0, 0]), 4));
  return shape;
}

function colored(shape: BufferGeometry, color: readonly number[]): BufferGeometry {
  const count = shape.getAttribute("position").count;
  return shape.setAttribute("color", new BufferAttribute(repeated(Float32Array, count, color), 3));
}

function repeated<Numbers extends Uint16Array | Float32Array>(
  Kind: new (length: number) => Numbers,
  count: number,
  values: readonly number[],
): Numbers {
  // Two corners with the values 1, 0, 0, 0 make eight numbers, written in two runs of four.
  const all = new Kind(count * values.length);
  for (let index = 0; index < count; index++) all.set(values, index * values.length);
  return all;
}

function addSkinned(
  root: Object3D,
  skeleton: Skeleton,
  shapes: readonly BufferGeometry[],
  material: Material,
): void {
  const geometry = mergeGeometries([...shapes]);
  // Merging copies the numbers, so the sources can go, even when it failed and returned null.
  for (const shape of shapes) shape.dispose();
  if (!geometry) throw new Error("The Orbit room's astronaut did not merge");
  const mesh = new SkinnedMesh(geometry, material);
  // The bounds are measured once, in this pose, and a limb reaching out of them must not make the
  // figure vanish.
  mesh.frustumCulled = false;
  root.add(mesh);
  // Binding without a matrix takes the mesh's world matrix, which has to include its new parents
  // first.
  mesh.updateWorldMatrix(true, false);
  mesh.bind(skeleton);
  // Copies take it over. Each would otherwise measure all its bent corners before it is first drawn.
  mesh.computeBoundingSphere();
}

function bulgingDisc(): BufferGeometry {
  const disc = new CircleGeometry(1, 40);
  const positions = disc.getAttribute("position");
  for (let index = 0; index < positions.count; index++) {
    // A circle has corners only at its centre and rim. The centre moves out to 0.22 and the rim
    // stays at about 0.
    positions.setZ(index, BULGE * (1 - positions.getX(index) ** 2 - positions.getY(index) ** 2));
  }
  disc.computeVertexNormals();
  return disc;
}
