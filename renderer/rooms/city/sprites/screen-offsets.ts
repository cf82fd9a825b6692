import type { Vector3 } from "three";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { PIXELS_PER_UNIT, SCREEN_RIGHT, SCREEN_UP } from "@/renderer/rooms/city/view/pixel-camera";

/** Moves a point by art pixels on the screen, as they are while the whole city shows. */
export function offsetByPixels(point: Vector3, right: number, up: number): Vector3 {
  return point
    .addScaledVector(SCREEN_RIGHT, right / PIXELS_PER_UNIT)
    .addScaledVector(SCREEN_UP, up / PIXELS_PER_UNIT);
}

/** Moves a point over the ground straight to the viewer, so that it shows that many art pixels lower. */
export function towardViewer<Point extends CityPoint>(point: Point, pixels: number): Point {
  point.x -= pixels / 8;
  point.z += pixels / 8;
  return point;
}
