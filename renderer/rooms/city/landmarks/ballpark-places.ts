import type { CityPoint } from "@/renderer/rooms/city/city-places";

/**
 * The ballpark's own places, counted from home plate: towards centre field, and from there to the side of right field.
 * Angles are in radians from centre field, and positive towards right field.
 */
export type ParkPoint = readonly [along: number, across: number];

/** Map units for one of the park's, which is a real one: true to scale, the stands would hide the game. */
export const PARK_SCALE = 1.6;
export const HOME_PLATE: Readonly<CityPoint> = { x: 91.2, z: 80.25 };
/** A compass's, in degrees. */
const CENTRE_FIELD_BEARING = 85;
const bearing = (CENTRE_FIELD_BEARING * Math.PI) / 180;
/** Unit vectors of the map. */
export const TO_CENTRE_FIELD: Readonly<CityPoint> = { x: Math.sin(bearing), z: -Math.cos(bearing) };
export const TO_RIGHT_FIELD: Readonly<CityPoint> = { x: -TO_CENTRE_FIELD.z, z: TO_CENTRE_FIELD.x };

/** Between two bases. The infield takes more of the field than a real one, so that its players have room. */
export const BASE_PATH = 0.17;
export const MOUND: ParkPoint = [0.115, 0];
const side = BASE_PATH * Math.SQRT1_2;
/** In the order in which they are run. */
export const BASES: readonly ParkPoint[] = [
  [0, 0],
  [side, side],
  [2 * side, 0],
  [side, -side],
];

/** How far home plate is from the fence, from the left foul line to the right one. */
export const FENCE = [0.43, 0.455, 0.47, 0.495, 0.505, 0.53, 0.49, 0.43, 0.395] as const;
/** The foul lines run this far to either side of centre field. */
export const FOUL_LINE = Math.PI / 4;

function fenceAt(angle: number): number {
  const place = Math.min(1, Math.max(0, angle / (2 * FOUL_LINE) + 0.5)) * (FENCE.length - 1);
  const from = Math.min(FENCE.length - 2, Math.floor(place));
  const [near = 0, far = 0] = FENCE.slice(from, from + 2);
  return near + (far - near) * (place - from);
}

export const parkPlace = ([along, across]: ParkPoint): CityPoint => ({
  x: HOME_PLATE.x + PARK_SCALE * (along * TO_CENTRE_FIELD.x + across * TO_RIGHT_FIELD.x),
  z: HOME_PLATE.z + PARK_SCALE * (along * TO_CENTRE_FIELD.z + across * TO_RIGHT_FIELD.z),
});

/** `beyond` the fence at that angle. */
export function placeAtFence(angle: number, beyond = 0): CityPoint {
  const distance = fenceAt(angle) + beyond;
  return parkPlace([distance * Math.cos(angle), distance * Math.sin(angle)]);
}

/** Where the ball of a home run comes down. */
export const SPLASH: ParkPoint = [0.6, 0.42];

/** A place on the water beyond right field: away from the wall, and along it. */
export const covePlace = (out: number, aside: number): CityPoint =>
  parkPlace([0.43 + 0.3 * out + 0.2 * aside, 0.37 + 0.12 * out - 0.06 * aside]);
