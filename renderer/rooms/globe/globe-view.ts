import { MathUtils, Quaternion, Vector3 } from "three";
import type { RoomInsets, RoomPerson } from "@/renderer/rooms/engine/room";
import { placeVector } from "./planet-places";

type Place = Readonly<{ latitude: number; longitude: number }>;

/** From top to bottom, in degrees. */
export const FIELD_OF_VIEW = 26;

/** How high above the globe's middle the place in focus stands, in degrees. */
const VIEW_TILT = 26;
export const DEFAULT_FOCUS: Place = { latitude: 22, longitude: 5 };

const NAME_PX = 84;
/** How far out those fly who have no place, in radii of the globe, and what a face needs to the side of the window. */
const ORBIT = { across: 1.66, high: 1.22, marginPx: 40 };

const [RIGHT, UP] = [new Vector3(1, 0, 0), new Vector3(0, 1, 0)];
const aside = new Quaternion();

/** Turns the globe so that a place comes to the front, with the north up. */
export function globeTurn({ latitude, longitude }: Place, out = new Quaternion()): Quaternion {
  out.setFromAxisAngle(RIGHT, MathUtils.degToRad(latitude - VIEW_TILT));
  return out.multiply(aside.setFromAxisAngle(UP, -MathUtils.degToRad(longitude)));
}

/** The middle of where everybody lives. The local person counts twice. */
export function crowdCentre(people: readonly RoomPerson[]): Place {
  const sum = new Vector3();
  let weights = 0;
  for (const { place, isLocal } of people) {
    if (!place) continue;
    const weight = isLocal ? 2 : 1;
    sum.addScaledVector(placeVector(place.latitude, place.longitude), weight);
    weights += weight;
  }
  if (weights === 0) return DEFAULT_FOCUS;
  const length = sum.length();
  // People all around the globe have no middle.
  if (length < 0.15 * weights) return people.find(({ isLocal }) => isLocal)?.place ?? DEFAULT_FOCUS;
  return {
    latitude: MathUtils.clamp(MathUtils.radToDeg(Math.asin(sum.y / length)), -25, 35),
    longitude: MathUtils.radToDeg(Math.atan2(sum.x, sum.z)),
  };
}

/** How the globe lies between the call's bars. */
export function frameGlobe(width: number, height: number, { top, bottom }: RoomInsets) {
  const free = Math.max(1, height - top - bottom);
  const radius = Math.min(0.36 * free, 0.3 * width);
  const reach = Math.tan(MathUtils.degToRad(FIELD_OF_VIEW / 2));
  const across = Math.min(ORBIT.across, Math.max(1, (width / 2 - ORBIT.marginPx) / radius));
  return {
    /** Of the camera, so that the globe's outline has just that radius in pixels. */
    distance: Math.sqrt(1 + (height / (2 * radius * reach)) ** 2),
    /** Pixels from the top of the view. */
    centre: top + 0.55 * free,
    /** People stay readable on a small globe. */
    signs: MathUtils.clamp(240 / radius, 1, 1.6),
    /** How long the globe's edge has to be for a name, in radii. */
    name: NAME_PX / radius,
    /** Higher where it can't be as wide. */
    orbit: { across, high: (ORBIT.high * ORBIT.across) / across },
  };
}
