import { Vector3 } from "three";

/** The water, in the room's units: y is up, and whoever looks in stands at the far end of z. */
export const TANK = { glass: 2.6, surface: 8.8, back: -8.6, side: 17 } as const;

/** Where people's fish swim. */
export const SWIM_BOX = { back: -5.4, front: 0.1, low: 1.45, high: TANK.surface - 1.3 } as const;

/** Stays free around whoever speaks, up to their name, so that nobody swims before their face. */
export const SPEAKER_LANE = { across: 3.3, high: 6.4, front: -1.6 } as const;

/** Toward the sun. */
export const SUN_DIRECTION = new Vector3(-0.28, 1, -0.12).normalize();

/** The edges of what can be seen at some depth. */
export type Bounds = { left: number; right: number; low: number; high: number };

/** Something to swim around: a ball in the water. */
export type Obstacle = Readonly<{ centre: Vector3; radius: number }>;

/** How high the sand lies at a place. */
export type SandHeight = (x: number, z: number) => number;
