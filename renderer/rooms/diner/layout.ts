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

const FRONT_SEATS = 7;

/** As many seats as asked for, in the order in which people take them. */
export function dinerSeats(count: number): DinerSeat[] {
  const { crate } = DINER_LAYOUT;
  const front = Math.min(count, FRONT_SEATS);
  const spacing = Math.max(0.6, 1.4 / (front - 1));
  return Array.from({ length: count }, (_, index): DinerSeat => {
    if (count === 1) return { at: new Vector3(0.6, crate.height, -0.23), kind: "crate", near: true };
    if (index < FRONT_SEATS) {
      const x = (index - (front - 1) / 2) * spacing;
      const at = new Vector3(x, crate.height, Math.min(0.3, -0.66 + 0.32 * x * x));
      return { at, kind: "crate", near: true };
    }
    const perch = PERCHES[index - FRONT_SEATS];
    if (perch) return { at: new Vector3(...perch), kind: "perch", near: false };
    const further = index - FRONT_SEATS - PERCHES.length;
    const side = further % 2 === 0 ? 1 : -1;
    const x = side * (2.45 + Math.floor(further / 2) * 0.6);
    return { at: new Vector3(x, crate.height, 0.3), kind: "crate", near: false };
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
