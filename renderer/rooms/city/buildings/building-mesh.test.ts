/*
 * Checks that the ridged box winds its triangles so that their fronts point outwards, both with
 * its roof flat and with its ridge raised.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { ridgeBoxGeometry } from "./building-mesh";

test.each([0, 1])("every face of a building shows its front outside, its roof lifted by %i", (lift) => {
  const box = ridgeBoxGeometry();
  const corners = Array.from({ length: box.index?.count ?? 0 }, (_, at) => {
    const corner = box.index?.getX(at) ?? 0;
    const point = new Vector3().fromBufferAttribute(box.getAttribute("position"), corner);
    point.y += lift * box.getAttribute("ridge").getX(corner);
    return point;
  });
  const outwards: number[] = [];
  for (let at = 0; at < corners.length; at += 3) {
    const [a, b, c] = corners.slice(at, at + 3) as [Vector3, Vector3, Vector3];
    const front = b.clone().sub(a).cross(c.clone().sub(a));
    outwards.push(
      front.dot(
        a
          .clone()
          .add(b)
          .add(c)
          .divideScalar(3)
          .sub(new Vector3(0, 0.5, 0)),
      ),
    );
  }
  // Each half has a side wall of 2 triangles, a gable end of 3 and a roof slope of 2.
  expect(outwards).toHaveLength(14);
  // Zero is allowed: at lift 0, one triangle of a gable end has its three corners in a line.
  expect(Math.min(...outwards)).toBeGreaterThanOrEqual(0);
});
