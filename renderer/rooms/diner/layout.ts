import { Vector3 } from "three";

/** The yard behind the diner. x runs along the wall, y up, and z out of the wall toward the camera. */
export const DINER_LAYOUT = {
  wall: -2,
  roof: 2.95,
  door: { x: -1.5, width: 0.96, height: 2.05, sill: 0.36 },
  sign: { x: 0.42, y: 1.92, z: -1.86, width: 1.75, height: 0.82 },
  vent: { x: 2.3, y: 1.86 },
  dumpster: { x: 2.05, z: -1.45, lid: 1.06 },
  cans: [
    { x: -2.5, z: -1.67, turn: 0.3 },
    { x: -3.12, z: -1.7, turn: -0.5 },
  ],
  can: { lid: 0.76 },
  boxes: { x: -4.12, z: -1.7, top: 0.8 },
  puddle: { x: 0.78, z: 0.42 },
  crate: { width: 0.36, height: 0.3 },
  tray: { y: 0.3 },
} as const;

/** Where one raccoon sits. */
export type DinerSeat = Readonly<{
  /** Its height is where it sits. */
  at: Vector3;
  /** On a crate of its own, or on something that stands in the yard. */
  kind: "crate" | "perch";
  /** Near ones reach the tray. The others eat from a cup. */
  near: boolean;
}>;

/** How many sit side by side at most. */
const ABREAST = { wide: 7, narrow: 5 } as const;
const SPACING = 0.6;
/** On the ground, in arcs before those around the tray. Every second one is a little aside. */
const ROWS = { first: 1, apart: 1.25, bend: 0.06, aside: 0.15, wide: 0.82, narrow: 0.62 } as const;

/**
 * As many seats as asked for, in the order in which people take them. A crowd sits in rows, one before the other, and so
 * does whoever is too many for a narrow window.
 */
export function dinerSeats(count: number, isNarrow: boolean): DinerSeat[] {
  const { crate } = DINER_LAYOUT;
  const most = isNarrow ? ABREAST.narrow : ABREAST.wide;
  const hasRows = isNarrow || count > most + PERCHES.length;
  const front = hasRows ? Math.ceil(count / Math.ceil(count / most)) : Math.min(count, most);
  const spacing = Math.max(SPACING, 1.4 / (front - 1));
  return Array.from({ length: count }, (_, index): DinerSeat => {
    if (count === 1) return { at: new Vector3(0.6, crate.height, -0.23), kind: "crate", near: true };
    const perch = hasRows ? undefined : PERCHES[index - front];
    if (perch) return { at: new Vector3(...perch), kind: "perch", near: false };
    const place = (index % front) - (front - 1) / 2;
    const row = Math.floor(index / front);
    if (row === 0) {
      const x = place * spacing;
      const at = new Vector3(x, crate.height, Math.min(0.3, -0.66 + 0.32 * x * x));
      return { at, kind: "crate", near: true };
    }
    const x = place * (isNarrow ? ROWS.narrow : ROWS.wide) + (row % 2 === 0 ? -ROWS.aside : ROWS.aside);
    const z = ROWS.first + (row - 1) * ROWS.apart + ROWS.bend * x * x;
    return { at: new Vector3(x, 0, z), kind: "perch", near: false };
  });
}

const { dumpster, cans, can, boxes } = DINER_LAYOUT;

const PERCHES = [
  [dumpster.x - 0.45, dumpster.lid, dumpster.z + 0.12],
  [cans[0].x, can.lid, cans[0].z],
  [dumpster.x + 0.35, dumpster.lid, dumpster.z + 0.05],
  [cans[1].x, can.lid, cans[1].z],
  [boxes.x, boxes.top, boxes.z],
] as const;

const PUDDLE_RADIUS = 0.5;
const WASHING_REACH = 1.1;

/** Which seat is close enough to the puddle to wash food in it. None is -1. */
export function findWasher(seats: readonly DinerSeat[]): number {
  const { puddle } = DINER_LAYOUT;
  let washer = -1;
  let nearest = WASHING_REACH;
  seats.forEach(({ at, near }, index) => {
    const away = Math.hypot(at.x - puddle.x, at.z - puddle.z) - PUDDLE_RADIUS;
    if (!near || away >= nearest) return;
    nearest = away;
    washer = index;
  });
  return washer;
}
