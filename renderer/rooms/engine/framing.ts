import { MathUtils, Vector3 } from "three";
import type { RoomInsets } from "./room";

/** Where a camera looks, as unit vectors. */
export type CameraBasis = Readonly<{ forward: Vector3; right: Vector3; up: Vector3 }>;

export type View = Readonly<{
  /** From top to bottom, in degrees. */
  fov: number;
  width: number;
  height: number;
  insets: RoomInsets;
  /** How much of the half view may be filled. */
  fill: Readonly<{ up: number; across: number }>;
}>;

/** Of a camera that looks at the origin from there. Angles in radians. */
export function cameraBasis(azimuth: number, elevation: number): CameraBasis {
  const forward = new Vector3(
    -Math.sin(azimuth) * Math.cos(elevation),
    -Math.sin(elevation),
    -Math.cos(azimuth) * Math.cos(elevation),
  );
  const right = forward
    .clone()
    .cross(new Vector3(0, 1, 0))
    .normalize();
  return { forward, right, up: right.clone().cross(forward).normalize() };
}

/** Where the camera looks, and from how far, so that it sees all points between the insets. */
export function fitPoints(
  points: readonly Vector3[],
  { forward, right, up }: CameraBasis,
  { fov, width, height, insets, fill }: View,
): { centre: Vector3; distance: number } {
  const reach = Math.tan(MathUtils.degToRad(fov) / 2);
  const reachUp = reach * (Math.max(1, height - insets.top - insets.bottom) / height) * fill.up;
  const reachAcross = reach * (width / height) * fill.across;

  const centre = new Vector3();
  for (const point of points) centre.addScaledVector(point, 1 / points.length);
  const mean = centre.clone();
  for (const axis of [right, up]) {
    const extents = points.map((point) => point.clone().sub(mean).dot(axis));
    centre.addScaledVector(axis, (Math.min(...extents) + Math.max(...extents)) / 2);
  }

  const distances = points.flatMap((point) => {
    const offset = point.clone().sub(centre);
    const depth = offset.dot(forward);
    return [Math.abs(offset.dot(right)) / reachAcross - depth, Math.abs(offset.dot(up)) / reachUp - depth];
  });
  return { centre, distance: Math.max(0, ...distances) };
}
