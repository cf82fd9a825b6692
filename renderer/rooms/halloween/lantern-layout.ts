/*
 * Works out from the people's places where the four lanterns, the post and the fence stand, with
 * fallbacks near the fire or the bank.
 */
import { BANK, FIRE_SPOT, type RoomPlace } from "./places";

type Spot = readonly [x: number, z: number];

export type LanternLayout = Readonly<{
  lanterns: readonly [Spot, Spot, Spot, Spot];
  post: Spot;
  fence: Spot;
}>;

/** Around the people, however many there are. */
export function layoutLanterns(places: readonly RoomPlace[]): LanternLayout {
  const isFront = ({ z }: RoomPlace) => z > FIRE_SPOT.z - 1;
  // Sorting is harmless to the caller's list, because filter has already made a new one.
  const front = places.filter(isFront).sort((a, b) => a.x - b.x);
  const leftFront = front[0] ?? { x: -1, z: FIRE_SPOT.z };
  const rightFront = front.at(-1) ?? { x: 1, z: FIRE_SPOT.z };
  const [leftBack] = places.filter((place) => !isFront(place)).sort((a, b) => a.x - b.x);
  // The 0.6 keeps the result finite for an empty list and the post at x 1.55 or further out.
  const maxX = Math.max(0.6, ...places.map(({ x }) => x));
  const minX = Math.min(-0.6, ...places.map(({ x }) => x));
  const rightZ = Math.max(rightFront.z, FIRE_SPOT.z);
  return {
    lanterns: [
      [leftFront.x - 0.95, leftFront.z + 0.35],
      [-0.95, FIRE_SPOT.z + 0.75],
      leftBack ? [leftBack.x - 0.85, leftBack.z - 0.1] : [0.9, BANK.z],
      [Math.max(rightFront.x, 0) + 0.7, rightZ + 0.75],
    ],
    post: [maxX + 0.95, rightZ - 0.35],
    fence: [minX - 1.5, -2.2],
  };
}
