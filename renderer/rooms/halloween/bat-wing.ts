import { type BufferGeometry, ExtrudeGeometry, Shape } from "three";

/** Toward +x, with a scalloped lower edge. It is a quarter wide, and thick enough for an ink line. */
export function batWingGeometry(): BufferGeometry {
  const wing = new Shape()
    .moveTo(0, 0.04)
    .lineTo(0.12, 0.1)
    .lineTo(0.27, 0.06)
    .quadraticCurveTo(0.22, -0.01, 0.2, -0.06)
    .quadraticCurveTo(0.15, -0.02, 0.12, -0.08)
    .quadraticCurveTo(0.08, -0.03, 0.04, -0.07)
    .quadraticCurveTo(0.03, -0.02, 0, -0.04)
    .closePath() as Shape;
  const depth = 0.008;
  return new ExtrudeGeometry(wing, { depth, bevelEnabled: false, curveSegments: 4 }).translate(
    0,
    0,
    -depth / 2,
  );
}
