import type { KitStyle } from "@/renderer/rooms/city/kit/city-kit";

/** A wharf along the eastern shore, with the water to its west. Places are in map units. */
export type Berth = Readonly<{
  /** The x of the wharf's edge. */
  edge: number;
  z0: number;
  z1: number;
  cranes: readonly (readonly [z: number, isBoomDown: boolean])[];
}>;

/** The outer harbour north of the Bay Bridge, and the terminal south of it. */
export const BERTHS: readonly Berth[] = [
  {
    edge: 112.125,
    z0: 66.25,
    z1: 70.25,
    cranes: [
      [68.75, true],
      [69.75, false],
    ],
  },
  {
    edge: 112.5,
    z0: 70.5,
    z1: 75,
    cranes: [
      [71.5, true],
      [72.75, true],
      [74.25, false],
    ],
  },
  {
    edge: 111.75,
    z0: 77.125,
    z1: 78.375,
    cranes: [[77.75, false]],
  },
];

/** At the second berth, under the lowered booms. */
export const MOORED_SHIP = { x0: 111.375, z0: 70.875, x1: 112.25, z1: 73.875 } as const;

/** Nearer than the real ones, which would stand beyond all that is drawn. */
export const OAKLAND_TOWERS = { x: 123.5, z: 70 } as const;

/** At the first berth's free end. `walk` says how far along z it goes. */
export const WALKING_CRANE = { edge: 112.125, z: 66.75, walk: 1.25 } as const;

export const CRANE_STYLE: KitStyle = { colour: "#E6E4DC" };
