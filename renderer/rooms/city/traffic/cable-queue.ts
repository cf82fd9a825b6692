import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { WALKER_CLOTHES, WALKER_SKINS, WALKER_SPRITES } from "@/renderer/rooms/city/life/walker-sprites";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CableCar } from "./cable-lines";
import { type CableMoment, readSchedule } from "./cable-schedule";
import { hashUnit } from "./rail-hash";

/** The people who wait where the first line starts. */
export const CABLE_QUEUE = {
  least: 3,
  most: 11,
  /** How many seconds after a departure it's at its longest again. */
  refill: 70,
  /** Where on the line it begins, and how far apart and how far aside people stand, in map units. */
  gap: 0.22,
  spacing: 0.055,
  side: 0.055,
} as const;

/** Somebody of the queue now and then takes a step. */
const STEPS_ABOVE = 0.85;

export type CableQueue = Readonly<{
  /** `taken` tells each car's seats. */
  frame(clock: number, taken: readonly (readonly boolean[])[]): void;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

type Needs = Pick<CityFeatureContext, "scene" | "plan" | "light"> &
  Readonly<{
    /** Those that start where the queue is. The first one's line leads along it. */
    cars: readonly CableCar[];
  }>;

export function createCableQueue({ scene, plan, light, cars }: Needs): CableQueue | undefined {
  const path = cars[0]?.path;
  if (!path) return undefined;
  const { texture, cells } = buildSpriteAtlas(WALKER_SPRITES);
  const people = Array.from({ length: CABLE_QUEUE.most }, (_, person) => {
    const clothes = Math.floor(hashUnit(person, 5, 1) * WALKER_CLOTHES.length);
    const skin = Math.floor(hashUnit(person, 6, 2) * WALKER_SKINS.length);
    return ([0, 1] as const).map((frame) => cells[`walk-${clothes}-${skin}-${frame}`]);
  });
  const batch = new SpriteBatch(scene, texture, light, CABLE_QUEUE.most, { dynamic: true, depthBias: 0.3 });
  const pose = { x: 0, z: 0, heading: 0 };
  return {
    frame(clock, taken) {
      const length = queueLength(cars, clock, taken);
      batch.begin();
      for (let place = 0; place < length; place++) {
        path.at(CABLE_QUEUE.gap + place * CABLE_QUEUE.spacing, pose);
        const x = pose.x + Math.sin(pose.heading) * CABLE_QUEUE.side + (hashUnit(place, 9, 3) - 0.5) * 0.02;
        const z = pose.z + Math.cos(pose.heading) * CABLE_QUEUE.side;
        const steps = Math.sin(0.6 * clock + 1.3 * place) > STEPS_ABOVE;
        // People leave at the front, and everybody behind them moves up.
        const look = people[CABLE_QUEUE.most - length + place]?.[steps ? 1 : 0];
        if (look) batch.add(look, x, plan.heightAt(x, z), z, hashUnit(place, 2, 2) < 0.3);
      }
      batch.end();
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
    },
  };
}

const moment: CableMoment = { leg: 0, into: 0, t: 0, loop: 0, distance: 0 };

/** It shrinks as people board, and grows from when the last car left. */
export function queueLength(
  cars: readonly CableCar[],
  clock: number,
  taken: readonly (readonly boolean[])[],
): number {
  const { least, most, refill } = CABLE_QUEUE;
  let sinceDeparture = Number.POSITIVE_INFINITY;
  for (const [index, { legs, offset }] of cars.entries()) {
    const { leg, t, distance } = readSchedule(legs, clock + offset, moment);
    if (legs[leg]?.doing === "Load" && distance < 0.01) {
      const seated = taken[index]?.reduce((sum, isTaken) => sum + (isTaken ? 1 : 0), 0) ?? 0;
      return Math.max(0, most - seated);
    }
    sinceDeparture = Math.min(sinceDeparture, t - (legs[0]?.duration ?? 0));
  }
  return Math.round(least + (most - least) * Math.min(1, Math.max(0, sinceDeparture) / refill));
}
