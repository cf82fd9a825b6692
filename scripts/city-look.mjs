// How a pointer brings a place of the drawn city into the middle of the room.
import { spotOf } from "./art/city/places.mjs";

/** Where the camera is at home, in map units, and how close. */
const HOME = { x: 80.532, z: 72.323, zoom: 2 };
/** What the call's own controls cover. */
const INSETS = { top: 64, bottom: 124 };
const NOTCH_S = 0.6;

/**
 * The gestures end just before the picture is taken, as the address of /dev/rooms has them.
 *
 * @param {string} place latitude, longitude and zoom, or a place in map units and the zoom
 * @param {{ width: number; height: number; at: number }} picture
 */
export function gesturesTo(place, { width, height, at }) {
  const [first = 0, second = 0, zoom = 4] = place.split(",").map(Number);
  const [x, z] = second < 0 ? spotOf([first, second]) : [first, second];
  const [dx, dz] = [x - HOME.x, z - HOME.z];
  const middle = [width / 2, INSETS.top + (height - INSETS.top - INSETS.bottom) / 2];
  const [right, up] = [(dx + dz) * 16 * HOME.zoom, (dx - dz) * 8 * HOME.zoom];
  const notches = Math.abs(zoom - HOME.zoom);
  const from = Math.max(0, at - (notches + 2) * NOTCH_S);
  return [
    `drag:${[(middle[0] ?? 0) + right, (middle[1] ?? 0) - up, ...middle].map(Math.round)}@${from.toFixed(2)}`,
    ...Array.from(
      { length: notches },
      (_, notch) =>
        `wheel:${middle.map(Math.round)},${Math.sign(HOME.zoom - zoom)}@${(from + (notch + 1) * NOTCH_S).toFixed(2)}`,
    ),
  ].join(";");
}
