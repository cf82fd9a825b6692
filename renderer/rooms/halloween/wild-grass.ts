/*
 * Builds grass as loose triangles, one per blade, gathered into two geometries so that each shade
 * can have its own material. Both growers get the same blade function, which picks a shade's list
 * and adds three corners to it; the lists become geometries at the end. Variety comes from hashed
 * seeds, with no random calls here.
 */
import { BufferGeometry, Float32BufferAttribute, MathUtils } from "three";
import { BANK, FIRE_SPOT, groundHeight, PATH, pathX } from "./places";
import { smoothHash, unitHash } from "./unit-hash";

/** Along the bank's far edge. */
const EDGE = { blades: 2200, near: BANK.z - 0.5, far: BANK.z - 1.5, low: 0.05, high: 0.34 };
/** Tussocks on the open meadow, from the foot of the bank far into it. */
const OPEN = { tussocks: 90, near: -6, far: -70, blades: 14, reach: 0.45, high: 0.6 };

type Blade = (x: number, z: number, height: number, seed: number) => void;

/** High grass where nobody stands, in two shades. Its blades are flat and face the viewer. */
export function growWildGrass(): [BufferGeometry, BufferGeometry] {
  const shades: [number[], number[]] = [[], []];
  const blade: Blade = (x, z, height, seed) => {
    const y = groundHeight(x, z) - 0.03;
    const half = 0.012 + 0.06 * height;
    const lean = 0.9 * height * (unitHash(seed) - 0.5);
    // Left, right, tip: this order turns the blade's front toward positive z, and the reverse
    // would turn it away.
    shades[unitHash(seed + 0.5) < 0.6 ? 0 : 1].push(x - half, y, z, x + half, y, z, x + lean, y + height, z);
  };
  growEdge(blade);
  growTussocks(blade);
  return [bladesOf(shades[0]), bladesOf(shades[1])];
}

function growEdge(blade: Blade): void {
  const reach = BANK.width + BANK.ends;
  for (let index = 0; index < EDGE.blades; index++) {
    const x = MathUtils.lerp(-reach, reach, unitHash(index));
    const z = MathUtils.lerp(EDGE.near, EDGE.far, unitHash(index + 0.3));
    // Two scales of noise make thick and bare stretches. A clump of 0.5 squares to 0.25, which
    // gives a height of 0.1225 before the last factor; at 0.3 or less nothing grows.
    const clump = 0.6 * smoothHash(1.3 * x) + 0.4 * smoothHash(4.1 * x + 50);
    const height = MathUtils.lerp(EDGE.low, EDGE.high, clump ** 2) * (0.5 + 0.7 * unitHash(index + 0.6));
    if (clump > 0.3 && !isOnPath(x, z, 0)) blade(x, z, height, index + 0.9);
  }
}

function growTussocks(blade: Blade): void {
  for (let tussock = 0; tussock < OPEN.tussocks; tussock++) {
    // The offsets used below reach 16 at most, so with 40 between them no two tussocks share a
    // seed.
    const seed = 5000 + 40 * tussock;
    const z = MathUtils.lerp(OPEN.near, OPEN.far, unitHash(seed) ** 1.5);
    // The strip widens with distance: up to 13.6 to either side at z -6, and 52 at -70.
    const x = (unitHash(seed + 1) - 0.5) * 2 * (10 - 0.6 * z);
    if (isOnPath(x, z, OPEN.reach)) continue;
    const size = 0.4 + 0.6 * unitHash(seed + 2);
    for (let index = 0; index < OPEN.blades; index++) {
      const aside = 2 * (unitHash(seed + 3 + index) - 0.5);
      const height = OPEN.high * size * (1 - 0.6 * aside ** 2) * (0.6 + 0.4 * unitHash(seed + 0.5 + index));
      blade(
        x + OPEN.reach * size * aside,
        z + 0.1 * unitHash(seed + 0.2 + index),
        height,
        seed + 0.7 + index,
      );
    }
  }
}

function isOnPath(x: number, z: number, margin: number): boolean {
  return Math.abs(x - pathX(z, FIRE_SPOT)) < PATH.width + margin;
}

/** With an index, as all that is merged with them has one. */
function bladesOf(corners: readonly number[]): BufferGeometry {
  // The remainder walks through x, y and z, so all corners get the same normal, tilted slightly
  // up, and blades are lit alike.
  const normals = corners.map((_, index) => [0, 0.3, 0.95][index % 3] as number);
  return new BufferGeometry()
    .setAttribute("position", new Float32BufferAttribute(corners, 3))
    .setAttribute("normal", new Float32BufferAttribute(normals, 3))
    .setIndex(Array.from({ length: corners.length / 3 }, (_, corner) => corner));
}
