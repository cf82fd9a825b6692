import { MathUtils } from "three";
import { smoothHash } from "./unit-hash";

/** Where somebody stands; `y` is the ground there. */
export type RoomPlace = Readonly<{ x: number; y: number; z: number }>;

export const FIRE_SPOT = { x: 0, z: 0.42 } as const;

/** The raised ground behind the fire, on which the back row stands. */
export const BANK = { z: -1.8, height: 1, width: 6.8, ends: 3.6, depth: 2.5 } as const;

/** Leads away behind the fire. `heading` is how far right it goes for each step back. */
export const PATH = { heading: 0.32, wind: 1.15, bend: 0.4, width: 0.52 } as const;

/** How far behind the bank's middle uneven ground begins, is highest and ends. Nobody stands there. */
const MOUNDS = { from: 0.4, full: 1, to: 2.4, low: 0.08, high: 0.56 };

const SPACING = 1.5;
const BACK_SPACING = SPACING * 1.15;

export function groundHeight(x: number, z: number): number {
  const along = 1 - MathUtils.smoothstep(Math.abs(x), BANK.width, BANK.width + BANK.ends);
  const across = 1 - MathUtils.smoothstep(Math.abs(z - BANK.z), 0.18 * BANK.depth, BANK.depth);
  return along * (BANK.height * across + moundHeight(x, BANK.z - z));
}

/** Without mounds the bank would end in a straight line before the far meadow. */
function moundHeight(x: number, behind: number): number {
  const { from, full, to, low, high } = MOUNDS;
  const rise = MathUtils.smoothstep(behind, from, full) * (1 - MathUtils.smoothstep(behind, full, to));
  return rise * MathUtils.lerp(low, high, 0.7 * smoothHash(0.55 * x + 11) + 0.3 * smoothHash(1.7 * x + 20));
}

/** The middle of the path at this depth. */
export function pathX(z: number, from: Readonly<{ x: number; z: number }>): number {
  const behind = Math.max(from.z - z, 0);
  return from.x + PATH.heading * behind + PATH.wind * Math.sin(behind * PATH.bend);
}

/** In a narrow window three rows stand close together, each in the gaps of the one behind, and nobody behind the flames. */
const NARROW = {
  from: 6,
  spacing: 1,
  rows: [
    { z: BANK.z, beside: 1.1 },
    { z: -0.25, beside: 0.6 },
    { z: 0.9, beside: 1.1 },
  ],
} as const;

function narrowPlaces(count: number): RoomPlace[] {
  const { rows, spacing } = NARROW;
  return Array.from({ length: count }, (_, index) => {
    const { z, beside } = rows[index % rows.length] as (typeof rows)[number];
    const inRow = Math.floor(index / rows.length);
    const side = inRow % 2 === 0 ? -1 : 1;
    return placeAt(side * (beside + Math.floor(inRow / 2) * spacing), z);
  });
}

/** An arc before the fire that opens toward the viewer, and from three people on a row on the bank. */
export function placesFor(count: number, isNarrow = false): RoomPlace[] {
  if (isNarrow && count >= NARROW.from) return narrowPlaces(count);
  const back = count <= 2 ? 0 : Math.floor(count / 2);
  // Nobody stands behind the flames.
  const aside = back % 2 === 1 ? 0.5 : 0;
  const backRow = Array.from({ length: back }, (_, index) => {
    const x = (index - (back - 1) / 2 + aside) * BACK_SPACING;
    return placeAt(x, BANK.z + 0.035 * x ** 2);
  });
  const steps = Array.from({ length: count - back }, (_, index) => {
    const step = Math.floor(index / 2) + 1;
    return index % 2 === 0 ? -step : step;
  });
  const frontArc = steps
    .sort((a, b) => a - b)
    .map((step) => placeAt(SPACING * step, 0.32 + 0.11 * (step ** 2 - 1)));
  return [...backRow, ...frontArc];
}

/** Whoever was there goes to the nearest place, those furthest out first. The others take what is left, in order. */
export function assignPlaces(
  ids: readonly string[],
  places: readonly RoomPlace[],
  previous: ReadonlyMap<string, Readonly<{ x: number; z: number }>>,
): Map<string, RoomPlace> {
  const free = [...places];
  const assigned = new Map<string, RoomPlace>();
  const stayers = ids.flatMap((id) => {
    const from = previous.get(id);
    return from ? [{ id, from }] : [];
  });
  stayers.sort((a, b) => Math.abs(b.from.x) - Math.abs(a.from.x));
  for (const { id, from } of stayers) {
    const distances = free.map(({ x, z }) => (x - from.x) ** 2 + (z - from.z) ** 2);
    const [place] = free.splice(distances.indexOf(Math.min(...distances)), 1);
    if (place) assigned.set(id, place);
  }
  for (const id of ids) {
    const place = assigned.has(id) ? undefined : free.shift();
    if (place) assigned.set(id, place);
  }
  return assigned;
}

function placeAt(x: number, z: number): RoomPlace {
  return { x, y: groundHeight(x, z), z };
}
