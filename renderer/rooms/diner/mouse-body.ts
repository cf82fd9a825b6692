/*
 * Assembles a mouse from a few simple shapes and poses it from the time alone, so pose() keeps
 * nothing between calls. The caller places and turns `root`; the bobbing group inside carries the
 * small movements, so the two don't disturb each other.
 */
import {
  type BufferGeometry,
  CatmullRomCurve3,
  ConeGeometry,
  Group,
  type Material,
  Mesh,
  type Scene,
  SphereGeometry,
  TubeGeometry,
  Vector3,
} from "three";
import type { DinerPalette } from "./palette";

const SIZE = 1.6;
const TAIL = [
  new Vector3(0, 0.008, -0.03),
  new Vector3(0.012, 0.01, -0.06),
  new Vector3(-0.006, 0.015, -0.09),
  new Vector3(0.01, 0.022, -0.115),
];

/** Looks toward z, a fry across its snout when that one is shown. Hidden at first. */
export function createMouseBody(scene: Scene, palette: DinerPalette, carried: Mesh) {
  const grey = palette.fur("#8C8291", false).material;
  const pink = palette.fur("#D69AA6", false).material;
  const dark = palette.fur("#151018", false).material;
  const trunk = new SphereGeometry(0.024, 10, 8);
  const snout = new ConeGeometry(0.017, 0.035, 8).rotateX(Math.PI / 2);
  const ear = new SphereGeometry(0.011, 8, 6);
  const bead = new SphereGeometry(0.004, 6, 4);
  const tailShape = new TubeGeometry(new CatmullRomCurve3(TAIL), 12, 0.0025, 4);

  const bobbing = new Group();
  const root = new Group().add(bobbing);
  root.scale.setScalar(SIZE);
  root.visible = false;
  scene.add(root);

  function part(
    shape: BufferGeometry,
    paint: Material,
    x: number,
    y: number,
    z: number,
    inked = false,
  ): Mesh {
    const mesh = new Mesh(shape, paint);
    mesh.position.set(x, y, z);
    // The ink is a child with the same shape, so it takes on the position and scale that its part
    // is given.
    if (inked) mesh.add(new Mesh(shape, palette.ink));
    bobbing.add(mesh);
    return mesh;
  }
  part(trunk, grey, 0, 0.02, 0, true).scale.set(1, 0.85, 1.4);
  part(snout, grey, 0, 0.024, 0.045, true);
  for (const side of [1, -1]) {
    part(ear, pink, side * 0.013, 0.04, 0.03, true).scale.set(1, 1, 0.4);
    part(bead, dark, side * 0.008, 0.03, 0.052);
  }
  part(bead, pink, 0, 0.022, 0.063);
  // Its mesh stays at the origin, so the sway in pose() turns the tail about the middle of the
  // body.
  const tail = part(tailShape, pink, 0, 0, 0);

  carried.position.set(0.045, 0.024, 0.065);
  // A fry that hangs down -y now points toward -x, sideways across the snout.
  carried.rotation.z = -Math.PI / 2;
  // Cancels the scale of root: 1.6 * 0.625 is 1, so the fry keeps its own size.
  carried.scale.setScalar(1 / SIZE);
  carried.visible = false;
  bobbing.add(carried);

  return {
    root,
    carried,
    pose(time: number, does: "runs" | "nibbles" | "sniffs"): void {
      const runs = does === "runs";
      bobbing.position.y = runs ? 0.006 * Math.abs(Math.sin(30 * time)) : 0;
      const sniffing = runs ? 0 : -0.08 * Math.sin(20 * time);
      // Nibbling dips the nose and shakes it around 0.25, sniffing rocks it around level, and
      // running holds it still.
      bobbing.rotation.x = does === "nibbles" ? 0.25 + 0.12 * Math.sin(18 * time) : sniffing;
      tail.rotation.y = 0.5 * Math.sin(time * (runs ? 14 : 3));
    },
    dispose(): void {
      scene.remove(root);
      // The ink belongs to the palette and the carried mesh to the caller, so neither is disposed
      // here.
      for (const made of [grey, pink, dark, trunk, snout, ear, bead, tailShape]) made.dispose();
    },
  };
}
