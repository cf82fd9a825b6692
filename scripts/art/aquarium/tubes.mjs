import { CatmullRomCurve3, TubeGeometry, Vector3 } from "three";

/**
 * A round stem along these points.
 * @param {readonly Vector3[]} points @param {number} radius
 * @param {(share: number) => number} thickAt of the radius
 * @param {{ along?: number, around?: number }} [grid]
 */
export function stem(points, radius, thickAt, { along = 8, around = 6 } = {}) {
  const path = new CatmullRomCurve3([...points]);
  const tube = new TubeGeometry(path, along, radius, around);
  const positions = tube.getAttribute("position");
  const [middle, corner] = [new Vector3(), new Vector3()];
  for (let index = 0; index < positions.count; index++) {
    const share = Math.floor(index / (around + 1)) / along;
    path.getPointAt(share, middle);
    corner.fromBufferAttribute(positions, index).sub(middle).multiplyScalar(thickAt(share)).add(middle);
    positions.setXYZ(index, corner.x, corner.y, corner.z);
  }
  tube.computeVertexNormals();
  return tube;
}
