import { PlaneGeometry } from "three";
import { crownAt } from "./crown";

const SEGMENTS = 32;

/** A plane that follows a tile's face, for the plate that lies on it. */
export function createLabelGeometry(curvature: number): PlaneGeometry {
  const plane = new PlaneGeometry(1, 1, SEGMENTS, SEGMENTS);
  const position = plane.getAttribute("position");
  for (let vertex = 0; vertex < position.count; vertex++) {
    position.setZ(vertex, crownAt(position.getX(vertex), position.getY(vertex), curvature).height);
  }
  plane.computeBoundingSphere();
  return plane;
}
