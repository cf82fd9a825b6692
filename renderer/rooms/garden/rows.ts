import { Vector3 } from "three";
import { groundAt } from "./weather";

/** Where a plant stands. */
export type Place = Readonly<{ x: number; y: number; z: number; isBack: boolean }>;

const SPACING = { across: 1.6, deep: 2.4 } as const;
/** The ground rises behind the front row. */
const SECOND_ROW_Z = -2.1;

/** How much room a plant takes in the picture around its place. */
const FRAMING_MARGINS = { side: 0.7, front: 0.55, back: 0.35, over: 0.7 } as const;
const PLANT_HEIGHT = 2.6;

/** The back row first, each from left to right. `aspect` is the free picture's width by its height. */
export function layoutGardenRows(count: number, aspect: number): Place[] {
  const longest = Math.ceil(Math.sqrt(1.4 * aspect * count));
  const rows = Math.ceil(count / longest);
  const places: Place[] = [];
  let isBetween: boolean | undefined;
  for (let index = 0; index < rows; index++) {
    const length = Math.ceil((count - places.length) / (rows - index));
    // Two rows behind each other would hide each other.
    const stagger = isBetween === (length % 2 === 0) ? 0.5 : 0;
    isBetween = (length % 2 === 0) !== stagger > 0;
    places.unshift(...row(length, index, stagger));
  }
  return places;
}

function row(count: number, index: number, stagger: number): Place[] {
  const z = index === 0 ? 0 : SECOND_ROW_Z - (index - 1) * SPACING.deep;
  return Array.from({ length: count }, (_, place) => ({
    x: (place - (count - 1) / 2 + stagger) * SPACING.across,
    y: groundAt(z),
    z,
    isBack: index > 0,
  }));
}

/** Everybody stays as near as they can to where they stand. Who stands nowhere yet takes what is left. */
export function assignGardenPlaces(
  ids: readonly string[],
  places: readonly Place[],
  positions: ReadonlyMap<string, Readonly<{ x: number; z: number }>>,
): Map<string, Place> {
  const ways = ids
    .flatMap((id) => {
      const from = positions.get(id);
      return from
        ? places.map((place) => ({ id, place, way: Math.hypot(place.x - from.x, place.z - from.z) }))
        : [];
    })
    .sort((a, b) => a.way - b.way);
  const assigned = new Map<string, Place>();
  const free = new Set(places);
  for (const { id, place } of ways) {
    if (!assigned.has(id) && free.delete(place)) assigned.set(id, place);
  }
  for (const id of ids) {
    const [place] = free;
    if (assigned.has(id) || !place) continue;
    free.delete(place);
    assigned.set(id, place);
  }
  return assigned;
}

/** What the camera has to see. */
export function gardenFramingPoints(places: readonly Place[]): Vector3[] {
  if (places.length === 0) return [new Vector3()];
  const { side, front, back, over } = FRAMING_MARGINS;
  return places.flatMap(({ x, y, z }) => [
    new Vector3(x - side, y - 0.08, z + front),
    new Vector3(x + side, y - 0.08, z + front),
    new Vector3(x - side, y, z - back),
    new Vector3(x + side, y, z - back),
    new Vector3(x, y + PLANT_HEIGHT + over, z),
  ]);
}

/** Before the middle of the front row, between two plants. */
export function frogSpot(places: readonly Place[]): Vector3 | undefined {
  const front = places.filter(({ isBack }) => !isBack);
  const middle = Math.floor(front.length / 2);
  const right = front[middle]?.x;
  if (right === undefined) return undefined;
  const left = front[middle - 1]?.x ?? right - SPACING.across;
  return new Vector3((left + right) / 2, 0, 0.78);
}
