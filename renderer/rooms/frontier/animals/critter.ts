import type { Terrain } from "@/renderer/rooms/frontier/layout";
import { RESTING_FRAME } from "./critter-pictures";

export const CRITTER_KINDS = ["roadrunner", "jackrabbit", "lizard", "tumbleweed", "hawk"] as const;
export type CritterKind = (typeof CRITTER_KINDS)[number];

export type Critter = {
  readonly kind: CritterKind;
  x: number;
  /** The row of the ground on or over which it is. */
  readonly y: number;
  /** 1 to the right. */
  readonly heading: 1 | -1;
  age: number;
  /** For how long it still stands. */
  resting: number;
  /** How high a hawk flies. */
  readonly lift: number;
  /** Where a tumbleweed is in its bounce. */
  bounce: number;
};

const GIVEN_UP_S = 40;

/** Out of sight, on the side from which it comes. */
export function spawnCritter(kind: CritterKind, { columns, lanes }: Terrain): Critter {
  const heading = kind === "roadrunner" || (kind === "hawk" && Math.random() < 0.5) ? 1 : -1;
  return {
    kind,
    x: heading > 0 ? -24 : columns + 24,
    y: rowOf(kind, lanes),
    heading,
    age: 0,
    resting: 0,
    lift: 62 + 40 * Math.random(),
    bounce: 0,
  };
}

/** Over the ground, which passes below. */
export function moveCritter(critter: Critter, dt: number, { speedAt }: Terrain): void {
  critter.resting = Math.max(0, critter.resting - dt);
  critter.age += dt;
  critter.bounce += 2.6 * dt;
  const speed = MANNERS[critter.kind].speed(critter, dt);
  critter.x += (critter.heading * speed - speedAt(critter.y)) * dt;
}

/** How high it is above its row, and which of its pictures shows. `time` is the room's. */
export function poseOf(critter: Critter, time: number): Readonly<{ rise: number; frame: number }> {
  const { rise, frame } = MANNERS[critter.kind];
  return { rise: rise?.(critter) ?? 0, frame: frame(critter, time) };
}

export function hasLeft({ x, heading, age }: Critter, { columns }: Terrain): boolean {
  return age > GIVEN_UP_S || (heading > 0 ? x > columns + 30 : x < -30);
}

/** Tumbleweeds and hawks come among the riders, the others on either side of them. */
function rowOf(kind: CritterKind, lanes: readonly number[]): number {
  const [near = 0, far = 0] = [lanes[0], lanes.at(-1)];
  if (kind === "tumbleweed" || kind === "hawk") return near + Math.round((far - near) * Math.random()) + 1;
  if (kind === "lizard") return near - 2 - Math.round(2 * Math.random());
  return Math.random() < 0.5
    ? far + 3 + Math.round(6 * Math.random())
    : near - 3 - Math.round(3 * Math.random());
}

type Manner = Readonly<{
  speed(critter: Critter, dt: number): number;
  rise?(critter: Critter): number;
  frame(critter: Critter, time: number): number;
}>;

const MANNERS: Readonly<Record<CritterKind, Manner>> = {
  roadrunner: {
    speed(critter, dt) {
      // It stops once to look.
      if (critter.age > 1.6 && critter.age - dt <= 1.6) critter.resting = 0.9 + 0.8 * Math.random();
      return critter.resting > 0 ? 0 : 86;
    },
    frame: ({ resting, age }) => (resting > 0 ? RESTING_FRAME : Math.floor(16 * age) % 4),
  },
  jackrabbit: {
    speed: ({ age }) => (hopOf(age) > 0 ? 62 : 0),
    rise: ({ age }) => Math.round(4 * hopOf(age)),
    frame({ age }) {
      const ends = [0.2, 0.27, 0.45, 0.53];
      const frame = ends.findIndex((end) => age % HOP_CYCLE_S < end);
      return Math.max(0, frame);
    },
  },
  lizard: {
    speed(critter, dt) {
      if (critter.resting === 0 && Math.random() < 1.4 * dt) critter.resting = 0.35 + 0.7 * Math.random();
      return critter.resting > 0 ? 0 : 52;
    },
    frame: ({ resting, age }) => (resting > 0 ? 0 : Math.floor(14 * age) % 2),
  },
  tumbleweed: {
    speed: () => 24,
    rise: ({ age, bounce }) => Math.round(Math.abs(Math.sin(bounce)) * (4 + 2 * Math.sin(0.7 * age))),
    frame: ({ age }) => Math.floor(10 * age) % 4,
  },
  hawk: {
    speed: () => 24,
    frame: (_, time) => (Math.floor(2.2 * time) % 3 === 0 ? 1 : 0),
  },
};

const HOP_CYCLE_S = 0.62;

/** One leap in each cycle, from 0 to 1. */
function hopOf(age: number): number {
  const part = ((age % HOP_CYCLE_S) - 0.22) / 0.28;
  return part > 0 && part < 1 ? Math.sin(Math.PI * part) : 0;
}
