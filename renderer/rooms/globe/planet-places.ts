import { MathUtils, Vector3 } from "three";

/** The globe has the radius 1. Its north is up, and longitude 0 faces the viewer. */
export function placeVector(latitude: number, longitude: number, out = new Vector3()): Vector3 {
  const north = MathUtils.degToRad(latitude);
  const east = MathUtils.degToRad(longitude);
  const around = Math.cos(north);
  return out.set(around * Math.sin(east), Math.sin(north), around * Math.cos(east));
}

/** Whether the globe stands between two points. */
export function crossesPlanet(from: Vector3, to: Vector3): boolean {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const dz = to.z - from.z;
  const length = dx * dx + dy * dy + dz * dz;
  const along = from.x * dx + from.y * dy + from.z * dz;
  const discriminant = along * along - length * (from.lengthSq() - 1);
  if (discriminant <= 0) return false;
  const share = (-along - Math.sqrt(discriminant)) / length;
  return share > 0 && share < 1;
}

const HOUR_MS = 3_600_000;

/** Where the sun stands overhead. */
export function sunDirection(date: Date, out = new Vector3()): Vector3 {
  const time = date.getTime();
  const day = (time - Date.UTC(date.getUTCFullYear(), 0, 0)) / (24 * HOUR_MS);
  const latitude = -23.44 * Math.cos(((2 * Math.PI) / 365) * (day + 10));
  const hour = (time / HOUR_MS) % 24;
  return placeVector(latitude, (12 - hour) * 15, out);
}
