/*
 * Builds an even tube and then pulls its vertices toward the curve, ring by ring, down to `end` at
 * the last point.
 */
import { CatmullRomCurve3, TubeGeometry, Vector3 } from "three";

/** A tube along these points that narrows to `end` of its radius. */
export function createTaperedTube(
  points: readonly Vector3[],
  radius: number,
  end = 0.15,
  { along = 20, around = 6 } = {},
): TubeGeometry {
  const path = new CatmullRomCurve3([...points]);
  const tube = new TubeGeometry(path, along, radius, around);
  const positions = tube.getAttribute("position");
  const [middle, corner] = [new Vector3(), new Vector3()];
  for (let index = 0; index < positions.count; index++) {
    // Each ring has `around + 1` vertices, since the seam is doubled: with 6 around, vertices 7 to
    // 13 form ring 1, at 1/20 of the way.
    const share = Math.floor(index / (around + 1)) / along;
    path.getPointAt(share, middle);
    corner.fromBufferAttribute(positions, index).sub(middle);
    corner.multiplyScalar(1 - (1 - end) * share).add(middle);
    positions.setXYZ(index, corner.x, corner.y, corner.z);
  }
  tube.computeVertexNormals();
  return tube;
}
