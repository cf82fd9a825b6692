/*
 * Builds the geometry of a single fry and arranges copies of it in two ways. cupFries() bakes its
 * copies into one merged geometry, while heapPlaces() returns just matrices, one for each fry of
 * the heap. Both count on a fry that starts at the origin and hangs down -y, so a turn near PI
 * stands it up on its pale end.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  Float32BufferAttribute,
  Matrix4,
  Quaternion,
  Vector3,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";

const LENGTH = 0.1;
const THICK = 0.016;

/** Hangs from its pale end to its browned tip. */
export function fryShape(): BufferGeometry {
  const fry = new BoxGeometry(THICK, LENGTH, THICK, 1, 4, 1).translate(0, -LENGTH / 2, 0);
  const positions = fry.getAttribute("position");
  // The four height segments put vertices at along = 0, 0.25, 0.5, 0.75 and 1. So the pale tint
  // sits on the top ring and the brown on the bottom one, and each fades out over a quarter of the
  // length.
  const colors = Array.from({ length: positions.count }, (_, index) => {
    const along = -positions.getY(index) / LENGTH;
    if (along < 0.05) return [1.12, 1.12, 1.12];
    return along > 0.8 ? [0.68, 0.58, 0.51] : [1, 1, 1];
  });
  fry.setAttribute("color", new Float32BufferAttribute(colors.flat(), 3));
  return fry;
}

const CUP_FRIES = 6;

/** A ring of them that stands in a cup, tips up. */
export function cupFries(fry: BufferGeometry, random: () => number): BufferGeometry {
  const standing = Array.from({ length: CUP_FRIES }, (_, index) => {
    const angle = (index / CUP_FRIES) * 2 * Math.PI;
    // Works on a clone, so the shape passed in stays as it was. At index 0 the angle is 0: the fry
    // leans 0.25 toward +x and also moves 0.022 that way, so the ring splays outward.
    return fry
      .clone()
      .rotateZ(0.25 * Math.cos(angle))
      .rotateX(Math.PI + 0.25 * Math.sin(angle))
      .translate(0.022 * Math.cos(angle), 0.13 + 0.03 * random(), 0.022 * Math.sin(angle));
  });
  const merged = mergeGeometries(standing);
  for (const each of standing) each.dispose();
  return merged;
}

export const HEAP_FRIES = 26;

/** Where each fry of the heap lies in the tray, the lowest first. */
export function heapPlaces(random: () => number): Matrix4[] {
  const places = Array.from({ length: HEAP_FRIES }, () => {
    const x = (random() - 0.5) * 0.17;
    const z = (random() - 0.5) * 0.1;
    const central = 1 - Math.min(1, Math.hypot(x / 0.09, z / 0.05));
    const axis = new Vector3(random() - 0.5, 0, random() - 0.5).normalize();
    // Leans 0.25 from upright in the middle of the heap and up to 0.8 at its rim, to either side.
    const turn = Math.PI - (0.25 + 0.55 * (1 - central)) * (random() > 0.5 ? 1 : -1);
    const position = new Vector3(x, 0.01 + 0.03 * central + 0.02 * random(), z);
    const size = new Vector3(1, 0.7 + 0.6 * random(), 1);
    const place = new Matrix4().compose(position, new Quaternion().setFromAxisAngle(axis, turn), size);
    return { place, height: position.y };
  });
  // Sorted by the height of the root, so a caller that draws just the first n places keeps the
  // lowest ones.
  return places.sort((a, b) => a.height - b.height).map(({ place }) => place);
}
