/*
 * Makes solids with an ink line from a few unit pieces and later cuts down the number of meshes.
 * `part` hangs the outline on its mesh as a child, `settle` bakes still siblings into merged
 * meshes under the same parent, and `release` frees a root's own things but spares the shared
 * ones. The kit's `dispose` comes last, because it frees the pieces that unmerged parts still draw
 * with. All paints are handed the same light object, so `light` writes into its values and never
 * replaces them.
 */
import {
  BufferGeometry,
  CapsuleGeometry,
  Color,
  ConeGeometry,
  CylinderGeometry,
  type Material,
  Mesh,
  type Object3D,
  SphereGeometry,
  TorusGeometry,
  Vector3,
} from "three";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { oncePer } from "@/renderer/platform/state/once-per";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import { toonKit } from "@/renderer/rooms/engine/toon-kit";
import { type InkFinish, type InkPaint, inkPaint } from "./ink-paint";

export type Triple = readonly [x: number, y: number, z: number];

/** One number for all sides, or two when the depth is as the width. Turns in radians. */
type Placement = Readonly<{
  at?: Triple;
  /**
   * A pair takes its depth from the width: [0.5, 2] scales by 0.5, 2 and 0.5.
   */
  size?: number | readonly [x: number, y: number] | Triple;
  turn?: Triple;
}>;

type InkPieces = ReturnType<typeof createPieces>;

/** What everything solid in the room is made with: unit pieces, paints, and an ink line around all. */
export type InkKit = Readonly<{
  pieces: InkPieces;
  paint(colour: string, glow?: number, finish?: InkFinish): InkPaint;
  part(
    parent: Object3D,
    piece: BufferGeometry,
    paint: Material,
    placement?: Placement,
    inked?: boolean,
  ): Mesh;
  /** Makes few meshes of a finished group's many. What moves by itself hangs under a joint, or is marked by `moves`. */
  settle(root: Object3D): void;
  /** Disposes what hangs there, and leaves what all share. */
  release(...roots: readonly Object3D[]): void;
  /** In CSS pixels. */
  resize(width: number, height: number): void;
  light(fire: Vector3, warmth: number, moonward: Vector3): void;
  dispose(): void;
}>;

const INK = "#1C1A33";
const LINE_PX = 1.35;
const INK_NAME = "Ink";
const ORIGIN: Triple = [0, 0, 0];

export function createInkKit(): InkKit {
  const toon = toonKit({ outline: INK });
  const pieces = createPieces();
  const shellFor = oncePer(shellOf);
  // Pieces and shells in use by many props at once. `settle` and `release` spare what is in here,
  // whereas a geometry brought from outside isn't, and goes with the root that used it.
  const shared = new Set(Object.values(pieces).flatMap((piece) => [piece, shellFor(piece)]));
  const light = {
    fire: { value: new Vector3() },
    warmth: { value: 1 },
    moon: { value: new Vector3(0.3, 0.3, -1).normalize() },
  };

  return {
    pieces,
    paint: (colour, glow = 0, finish = "plain") => inkPaint(colour, glow, finish, light),
    part(parent, piece, paint, { at = ORIGIN, size = 1, turn = ORIGIN } = {}, inked = true) {
      const mesh = new Mesh(piece, paint);
      mesh.position.set(...at);
      if (typeof size === "number") mesh.scale.setScalar(size);
      else mesh.scale.set(size[0], size[1], size[2] ?? size[0]);
      mesh.rotation.set(...turn);
      // The line has no placement of its own and follows its part. `settleNode` looks for it as
      // the first child and bakes it with the part's matrix, so it has to stay untransformed and
      // in front.
      if (inked) mesh.add(inkLine(shellFor(piece), toon.outline));
      parent.add(mesh);
      return mesh;
    },
    settle(root) {
      const before = collectDisposables(root).geometries;
      // `isStill` and `merge` read the local matrices, which don't yet reflect position, turn and
      // size until this call.
      root.updateMatrixWorld(true);
      const nodes: Object3D[] = [];
      // Collects the nodes first, since settling adds and removes children, which would upset a
      // running traversal.
      root.traverse((node) => nodes.push(node));
      for (const node of nodes) settleNode(node);
      const after = collectDisposables(root).geometries;
      for (const geometry of before) {
        // Frees just what the merging left without a user under this root. A geometry that a
        // moving or mirrored part still draws with is found again in `after`.
        if (!after.has(geometry) && !shared.has(geometry)) geometry.dispose();
      }
    },
    release(...roots) {
      const made = collectDisposables(...roots);
      // Shared things have to leave the collection before it is disposed, or props elsewhere would
      // lose theirs.
      for (const geometry of shared) made.geometries.delete(geometry);
      made.materials.delete(toon.outline);
      made.dispose();
    },
    resize: (width, height) => toon.resize(width / LINE_PX, height / LINE_PX),
    light(fire, warmth, moonward) {
      light.fire.value.copy(fire);
      light.warmth.value = warmth;
      light.moon.value.copy(moonward);
    },
    dispose() {
      for (const geometry of shared) geometry.dispose();
      toon.dispose();
    },
  };
}

const INK_COLOUR = new Color(INK);
const WHITE = new Color("#fff");

/** Toward the ink for amounts below 0, else toward white. */
export function tint(colour: string, amount: number): string {
  // An amount of -0.5 goes halfway to the ink, 0 leaves the colour as it is. Amounts belong
  // between -1 and 1, because `lerp` doesn't stop at its ends.
  return `#${new Color(colour).lerp(amount < 0 ? INK_COLOUR : WHITE, Math.abs(amount)).getHexString()}`;
}

/** `cone` and `tube` stand on their foot, `limb` hangs from its top. */
function createPieces() {
  // The capsule is 3 high with its caps, so moving it down by 1.5 and squeezing it to a third
  // makes the limb run from 0 to -1. Every other piece that stands has height 1 as well, so the y
  // size is its length.
  return {
    ball: new SphereGeometry(1, 24, 18),
    pebble: new SphereGeometry(1, 10, 7),
    cone: new ConeGeometry(1, 1, 20).translate(0, 0.5, 0),
    tube: new CylinderGeometry(1, 1, 1, 20).translate(0, 0.5, 0),
    limb: new CapsuleGeometry(1, 1, 4, 12).translate(0, -1.5, 0).scale(1, 1 / 3, 1),
    ring: new TorusGeometry(1, 0.22, 10, 32),
    rim: new TorusGeometry(1, 0.09, 10, 48),
  };
}

/** With normals that part nowhere, so that the line stays closed at hard edges. */
function shellOf(geometry: BufferGeometry): BufferGeometry {
  // Leaves out normals and texture coordinates on purpose: `mergeVertices` joins only points that
  // agree in all attributes, so a hard edge with two normals would stay split.
  const bare = new BufferGeometry().setIndex(geometry.index);
  bare.setAttribute("position", geometry.getAttribute("position"));
  const shell = mergeVertices(bare, 1e-5);
  shell.computeVertexNormals();
  return shell;
}

function inkLine(shell: BufferGeometry, outline: Material): Mesh {
  const line = new Mesh(shell, outline);
  line.name = INK_NAME;
  return line;
}

function settleNode(node: Object3D): void {
  const parts = node.children.filter(isStill);
  // A single part gains nothing from merging and keeps its own line.
  if (parts.length < 2) return;
  const lines = parts.flatMap((part) => {
    const line = part.children[0];
    return line && isMesh(line) ? [{ part, line }] : [];
  });

  const outline = lines[0]?.line.material;
  // One line for all still parts, whatever their paints. If merging fails, the lines stay where
  // they are, and the check further down then keeps their parts too.
  const shell = outline && merge(lines.map(({ part, line }) => ({ geometry: line.geometry, part })));
  if (shell) {
    for (const { part, line } of lines) part.remove(line);
    node.add(inkLine(shell, outline as Material));
  }
  for (const paint of new Set(parts.map(({ material }) => material))) {
    const alike = parts.filter(({ material }) => material === paint);
    // A paint used once stays an ordinary mesh, though its line has already gone into the common
    // one.
    const merged = alike.length > 1 && merge(alike.map((part) => ({ geometry: part.geometry, part })));
    // A line that did not merge hangs on its part, which then has to stay.
    if (!merged || alike.some((part) => part.children.length > 0)) continue;
    node.remove(...alike);
    node.add(new Mesh(merged, paint));
  }
}

/**
 * Whatever can be baked into its parent without a visible change. Mirrored parts have a negative
 * determinant, and baking would reverse their winding. Parts carrying anything besides an ink line
 * are kept, since their children would vanish with them.
 */
function isStill(object: Object3D): object is Mesh {
  return (
    isMesh(object) &&
    object.name !== INK_NAME &&
    !object.userData.moves &&
    !Array.isArray(object.material) &&
    object.children.every(({ name }) => name === INK_NAME) &&
    object.matrix.determinant() > 0
  );
}

/**
 * `mergeGeometries` wants the same attributes everywhere, and an index on all or on none. So only
 * position and normal are taken along, and one piece without an index makes the others give up
 * theirs. The attributes are cloned because `applyMatrix4` changes them in place and would bend
 * the shared pieces.
 */
function merge(parts: readonly Readonly<{ geometry: BufferGeometry; part: Mesh }>[]): BufferGeometry | null {
  const isIndexed = parts.every(({ geometry }) => geometry.index);
  const copies = parts.map(({ geometry, part }) => {
    const copy = new BufferGeometry().setIndex(geometry.index);
    for (const name of ["position", "normal"]) copy.setAttribute(name, geometry.getAttribute(name).clone());
    return (isIndexed || !copy.index ? copy : copy.toNonIndexed()).applyMatrix4(part.matrix);
  });
  return mergeGeometries(copies);
}
