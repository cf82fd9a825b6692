/*
 * Makes two surfaces that fit each other: a grooved ball of radius 1 before it is pressed, and a
 * flat face bent onto an ellipsoid that already has the size of PUMPKIN_HEAD. The caller has to
 * scale the ball to that size for the face to lie on it. Both move the vertices of a ready
 * geometry one by one and then recompute the normals, since the old ones belong to the old shape.
 */
import { type BufferGeometry, SphereGeometry } from "three";
import { outlinesGeometry, type Spot } from "@/renderer/rooms/halloween/outlines-geometry";

/** Half the width, height and depth of the head that `carvedFaceGeometry` lies on. */
export const PUMPKIN_HEAD = { width: 0.34, height: 0.29, depth: 0.31 } as const;

/** A ball with a groove between its lobes, pressed flat. */
export function pumpkinGeometry(
  lobes = 9,
  squash = 0.82,
  segments: readonly [around: number, down: number] = [40, 24],
): BufferGeometry {
  const pumpkin = new SphereGeometry(1, ...segments);
  const position = pumpkin.getAttribute("position");
  for (let index = 0; index < position.count; index++) {
    const [x, y, z] = [position.getX(index), position.getY(index), position.getZ(index)];
    // It is 0 at the front, where a lobe faces +z, and 1 midway between lobes. The next line draws
    // that in by 9 percent at the equator and by nothing at the poles.
    const groove = Math.max(0, 0.5 - 0.5 * Math.cos(lobes * Math.atan2(x, z))) ** 0.6;
    const inward = 1 - 0.09 * groove * (1 - Math.abs(y));
    position.setXYZ(index, x * inward, y * squash, z * inward);
  }
  pumpkin.computeVertexNormals();
  return pumpkin;
}

/** Eyes, a nose and a jagged grin, bent onto the front of the head. */
export function carvedFaceGeometry(): BufferGeometry {
  const upper = Array.from({ length: 11 }, (_, tooth): Spot => {
    const x = -0.72 + 0.144 * tooth;
    return [x, -0.22 - 0.24 * (1 - (x / 0.72) ** 2) + ([3, 5, 7].includes(tooth) ? 0.12 : 0)];
  });
  const lower = Array.from({ length: 11 }, (_, tooth): Spot => {
    const x = -0.62 + 0.124 * tooth;
    return [x, -0.32 - 0.36 * (1 - (x / 0.62) ** 2) - (tooth % 3 === 1 ? 0.09 : 0)];
  });
  // The lower lip is reversed so that the mouth is one loop, out along the top and back along the
  // bottom.
  const face = outlinesGeometry([
    [
      [-0.55, 0.18],
      [-0.12, 0.08],
      [-0.36, 0.5],
    ],
    [
      [0.55, 0.18],
      [0.12, 0.08],
      [0.36, 0.5],
    ],
    [
      [-0.07, -0.02],
      [0.07, -0.02],
      [0, 0.1],
    ],
    [...upper, ...lower.reverse()],
  ]);
  const position = face.getAttribute("position");
  for (let index = 0; index < position.count; index++) {
    const [x, y] = [position.getX(index), position.getY(index)];
    const bulge = Math.sqrt(Math.max(0, 1 - x ** 2 - y ** 2));
    const { width, height, depth } = PUMPKIN_HEAD;
    // The 0.008 lifts the face off the rind, so the two surfaces don't fight for the same depth.
    position.setXYZ(index, width * x, height * y, depth * bulge + 0.008);
  }
  face.computeVertexNormals();
  return face;
}
