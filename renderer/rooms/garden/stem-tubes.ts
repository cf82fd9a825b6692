/*
 * Draws a plant's stems as tubes in one mesh, with room for a fixed number of shoots. The index is
 * built once, as the way corners join doesn't change, while `write` computes positions, normals
 * and tints anew from the shoots' points and tangents. It has to be called again whenever the
 * shoots move, since nothing here watches them.
 */
import {
  BufferAttribute,
  BufferGeometry,
  Color,
  DynamicDrawUsage,
  type Material,
  Mesh,
  Vector3,
} from "three";
import { PLANT_COLOURS } from "./colours";
import { SHOOT_PIECES, type Shoot } from "./plant-parts";

/** Later shoots than these are drawn without a stem. */
const MAX_TUBES = 24;
const SIDES = 7;
/**
 * Pieces lie between rings, so there is one ring more than pieces.
 */
const RINGS = SHOOT_PIECES + 1;

export type StemTubes = Readonly<{
  mesh: Mesh;
  /** Around the shoots as they are laid out now. */
  write(shoots: readonly Shoot[], growth: number): void;
  dispose(): void;
}>;

/** A plant's stems in one shape. The material is the caller's. */
export function createStemTubes(material: Material): StemTubes {
  const shape = new BufferGeometry();
  const attribute = (name: string) => {
    const values = new BufferAttribute(new Float32Array(MAX_TUBES * RINGS * SIDES * 3), 3);
    shape.setAttribute(name, values.setUsage(DynamicDrawUsage));
    return values;
  };
  const positions = attribute("position");
  const normals = attribute("normal");
  const tints = attribute("tint");
  shape.setIndex(tubeIndices());
  const mesh = new Mesh(shape, material);
  // three.js would measure the bounds once and keep them, and stems that have grown or swayed
  // since could vanish at the picture's edge.
  mesh.frustumCulled = false;

  const writeTube = (tube: number, shoot: Shoot, thickness: number) => {
    const { points, tangents } = shoot;
    // A shoot reaches its full thickness at a third of its length: 0.2 gives 0.6 of it, and zero
    // or less gives a tube without width.
    const radius = shoot.radius * thickness * Math.min(1, 3 * Math.max(0, shoot.length.value));
    // Starts afresh for each tube, because the vector still holds the last ring of the tube
    // before.
    side.set(1, 0, 0);
    for (let ring = 0; ring < RINGS; ring++) {
      const point = points[ring] as Vector3;
      const tangent = tangents[ring] as Vector3;
      // Carried along the shoot, so that the tube doesn't twist.
      side.addScaledVector(tangent, -side.dot(tangent)).normalize();
      second.crossVectors(tangent, side);
      const along = ring / SHOOT_PIECES;
      const tint = 0.82 + 0.18 * along;
      for (let corner = 0; corner < SIDES; corner++) {
        const index = (tube * RINGS + ring) * SIDES + corner;
        // `normal` serves twice: it is stored as a unit direction first and then scaled and moved
        // to become the corner's position, so this order matters. The tube tapers to half its
        // radius at the tip.
        normal.copy(side).multiplyScalar(COSINES[corner] as number);
        normal.addScaledVector(second, SINES[corner] as number);
        normals.setXYZ(index, normal.x, normal.y, normal.z);
        normal.multiplyScalar(radius * (1 - 0.5 * along)).add(point);
        positions.setXYZ(index, normal.x, normal.y, normal.z);
        tints.setXYZ(index, STEM.r * tint, STEM.g * tint, STEM.b * tint);
      }
    }
  };

  return {
    mesh,
    write(shoots, growth) {
      const count = Math.min(MAX_TUBES, shoots.length);
      for (let tube = 0; tube < count; tube++) writeTube(tube, shoots[tube] as Shoot, 0.55 + 0.45 * growth);
      // A piece has 7 sides of two triangles, which is 42 indices. Tubes left from an earlier,
      // longer list stay in the buffers but aren't drawn.
      shape.setDrawRange(0, count * SHOOT_PIECES * SIDES * 6);
      for (const values of [positions, normals, tints]) values.needsUpdate = true;
    },
    dispose: () => shape.dispose(),
  };
}

function tubeIndices(): number[] {
  const indices: number[] = [];
  for (let tube = 0; tube < MAX_TUBES; tube++) {
    for (let ring = 0; ring < SHOOT_PIECES; ring++) {
      const start = (tube * RINGS + ring) * SIDES;
      for (let corner = 0; corner < SIDES; corner++) {
        // The last corner joins the first again: after 6 comes 0.
        const [here, next] = [start + corner, start + ((corner + 1) % SIDES)];
        indices.push(here, next, here + SIDES, next, next + SIDES, here + SIDES);
      }
    }
  }
  return indices;
}

const STEM = new Color(PLANT_COLOURS.stem);
const ANGLES = Array.from({ length: SIDES }, (_, corner) => (2 * Math.PI * corner) / SIDES);
const COSINES = ANGLES.map(Math.cos);
const SINES = ANGLES.map(Math.sin);

/**
 * Scratch vectors shared by all plants, which works because `write` runs through without a pause
 * and keeps nothing in them.
 */
const side = new Vector3();
const second = new Vector3();
const normal = new Vector3();
