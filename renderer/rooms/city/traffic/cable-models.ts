import {
  BodyKit,
  BodyShine,
  type BodyStyle,
  bodyStyle,
  primaryStyle,
  secondaryStyle,
} from "@/renderer/rooms/city/kit/body-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";

/** A place for somebody in a car's own frame, at the height of what they sit or stand on. */
export type CableSeat = Corner;

const CREAM = 0xf0e2bc;
const PANES = bodyStyle(CREAM, BodyShine.Window);
const POSTS = bodyStyle(CREAM);
const BELT = bodyStyle(0xe2b552);
const BENCHES = bodyStyle(0xb98a55);
const UNDERFRAME = bodyStyle(0x2f2a2c);
const HEADLAMP = bodyStyle(0xfff3c4, BodyShine.Lamp);
const SIGN = bodyStyle(0xffe4a8, BodyShine.Lamp);
const RAILS = bodyStyle(0xc9c4b8);

/** Open at the front, where the gripman stands, with a saloon behind and a platform for the conductor. */
export function singleEndedCar(): BodyKit {
  const kit = addFrame(new BodyKit(), -0.74, 0.72);
  addSaloon(kit, -0.6, 0.02);
  addOpenEnd(kit, 0.02, 0.74);
  return kit
    .box(-0.76, -0.2, 2, -0.7, 0.2, 4.6, secondaryStyle())
    .box(-0.76, -0.2, 7.6, -0.6, 0.2, 8.2, primaryStyle())
    .box(-0.74, -0.2, 4.6, -0.7, -0.16, 7.6, POSTS)
    .box(-0.74, 0.16, 4.6, -0.7, 0.2, 7.6, POSTS)
    .box(-0.62, -0.1, 8.2, 0.6, 0.1, 9, POSTS);
}

/** Open at both ends, with a saloon between them. */
export function doubleEndedCar(): BodyKit {
  const kit = addFrame(new BodyKit(), -0.8, 0.8);
  addSaloon(kit, -0.28, 0.28);
  addOpenEnd(kit, 0.28, 0.86);
  addOpenEnd(kit, -0.28, -0.86);
  return kit.box(-0.7, -0.1, 8.2, 0.7, 0.1, 9, POSTS);
}

/** On both benches of an open end, and outside on its running boards. */
const openSeats = (xs: readonly number[]): CableSeat[] =>
  xs.flatMap((x): CableSeat[] => [
    [x, 2.7, 0.13],
    [x, 2.7, -0.13],
    [x + 0.06, 1.9, 0.25],
    [x + 0.06, 1.9, -0.25],
  ]);

export const SINGLE_ENDED_SEATS: readonly CableSeat[] = openSeats([0.14, 0.32, 0.5]);
export const DOUBLE_ENDED_SEATS: readonly CableSeat[] = openSeats([0.36, 0.62, -0.48, -0.74]);

/** Somebody in a shirt of the first colour, with skin of the second. */
export const rider = (): BodyKit =>
  new BodyKit()
    .box(-0.04, -0.04, 0, 0.05, 0.04, 0.9, bodyStyle(0x34405c))
    .box(-0.04, -0.05, 0.9, 0.04, 0.05, 2.7, primaryStyle())
    .box(-0.035, -0.035, 2.7, 0.035, 0.035, 4, secondaryStyle());

const TABLE_SIDES = 14;
const TABLE_RADIUS = 0.44;

/** A wooden disc with the rails across it. */
export function turntable(): BodyKit {
  const kit = new BodyKit();
  const cornerAt = (side: number, height: number): Corner => {
    const angle = (2 * Math.PI * side) / TABLE_SIDES;
    return [TABLE_RADIUS * Math.cos(angle), height, -TABLE_RADIUS * Math.sin(angle)];
  };
  const [planks, rim] = [bodyStyle(0x8a6846), bodyStyle(0x5e4630)];
  for (let side = 0; side < TABLE_SIDES; side++) {
    const [near, next] = [cornerAt(side, TABLE_TOP), cornerAt(side + 1, TABLE_TOP)];
    kit.triangle([0, TABLE_TOP, 0], near, next, planks);
    kit.quad(cornerAt(side, 0), cornerAt(side + 1, 0), next, near, rim);
  }
  for (const z of [-0.19, 0.19]) kit.box(-0.4, z - 0.03, TABLE_TOP, 0.4, z + 0.03, 0.85, RAILS);
  return kit;
}

export const TABLE_TOP = 0.6;

/** What runs on the rails, under all of it. */
const addFrame = (kit: BodyKit, x0: number, x1: number): BodyKit =>
  kit.box(x0, -0.14, 0.3, x1, 0.14, 2, UNDERFRAME);

function addSaloon(kit: BodyKit, x0: number, x1: number): void {
  const paint = primaryStyle();
  kit
    .box(x0, -0.2, 2, x1, 0.2, 4.4, paint)
    .box(x0, -0.21, 4.4, x1, 0.21, 4.8, BELT)
    .box(x0 + 0.02, -0.19, 4.8, x1 - 0.02, 0.19, 7.3, PANES)
    .box(x0, -0.2, 7.3, x1, 0.2, 8.2, paint)
    .box(x0, -0.21, 7.3, x1, 0.21, 7.6, POSTS);
  const panes = Math.max(2, Math.round((x1 - x0) / 0.16));
  for (let post = 0; post <= panes; post++) {
    const x = x0 + ((x1 - x0 - 0.04) * post) / panes;
    kit.box(x, -0.2, 4.8, x + 0.04, 0.2, 7.3, POSTS);
  }
}

/** From the saloon's end to the car's own, at `outer`. */
function addOpenEnd(kit: BodyKit, inner: number, outer: number): void {
  const [x0, x1] = [Math.min(inner, outer), Math.max(inner, outer)];
  const ahead = Math.sign(outer - inner);
  const [first, middle, last] = [x0 + 0.01, (x0 + x1) / 2, x1 - 0.06];
  /** A box across the car, whichever way it faces. */
  const across = (from: number, to: number, half: number, y0: number, y1: number, style: BodyStyle): void =>
    void kit.box(Math.min(from, to), -half, y0, Math.max(from, to), half, y1, style);

  across(outer - 0.08 * ahead, outer, 0.2, 2, 4.6, secondaryStyle());
  across(outer - 0.08 * ahead, outer, 0.21, 4.3, 4.7, BELT);
  across(outer, outer + 0.02 * ahead, 0.05, 3, 4.1, HEADLAMP);
  for (const [near, far] of [
    [-0.28, -0.2],
    [0.2, 0.28],
  ] as const) {
    kit.box(x0 + 0.02, near, 1.5, x1 - 0.06, far, 1.9, BENCHES);
  }
  for (const [near, far] of [
    [-0.18, -0.07],
    [0.07, 0.18],
  ] as const) {
    kit.box(x0 + 0.04, near, 2, x1 - 0.1, far, 2.7, BENCHES);
  }
  across(x0 + 0.04, x1 - 0.1, 0.07, 2, 3.9, primaryStyle());
  for (const x of [first, middle - 0.02, last]) {
    for (const z of [-0.2, 0.155]) kit.box(x, z, 2, x + 0.045, z + 0.045, 8.2, POSTS);
  }
  across(middle - 0.12, middle + 0.12, 0.05, 7.8, 8.2, SIGN);
  across(x0, x1, 0.21, 7.6, 8.2, primaryStyle());
}
