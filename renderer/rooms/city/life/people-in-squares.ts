/*
 * Fills squares, a lookout and a shore path with people. Each `create` function casts its people
 * once, and its `frame` draws them into a `PeopleBatch` that has already begun. Strollers carry
 * their place and rest from frame to frame and move by `step`, while onlookers and joggers follow
 * from the clock alone.
 */
import { type CityPoint, cityPoint } from "@/renderer/rooms/city/city-places";
import type { PeopleBatch, WalkMoment } from "./people-batch";
import type { WalkerCast } from "./walker-cast";
import { WALK_SPEED } from "./walkers-on-streets";

type Square = Readonly<{ middle: CityPoint; reach: number; people: number }>;

/** Only such as no tower hides. */
const SQUARES: readonly Square[] = [
  // Washington Square
  { middle: cityPoint(37.8008, -122.4101), reach: 0.2, people: 8 },
  // At the sea lions' pier
  { middle: cityPoint(37.8084, -122.4102), reach: 0.2, people: 16 },
  // Before City Hall
  { middle: cityPoint(37.7777, -122.4192), reach: 0.14, people: 10 },
  // Dolores Park
  { middle: cityPoint(37.7597, -122.4269), reach: 0.35, people: 9 },
  // Alamo Square
  { middle: cityPoint(37.7764, -122.4347), reach: 0.3, people: 10 },
  // The beach of Aquatic Park
  { middle: cityPoint(37.8071, -122.4236), reach: 0.1, people: 8 },
];
/**
 * 61 strollers. Their dogs are not counted, though each is drawn as one more figure.
 */
export const SQUARE_PEOPLE = SQUARES.reduce((sum, { people }) => sum + people, 0);

/**
 * Also keeps the division by `distance` below away from zero.
 */
const ARRIVED = 0.01;

/** People who stroll about a few squares and stop now and then. */
export function createSquarePeople(cast: WalkerCast, random: () => number) {
  // Anywhere in a square with sides of twice `reach`: with 0.2, a random 0.75 lands 0.1 from the
  // middle.
  const spot = ({ middle, reach }: Square): CityPoint => {
    const x = middle.x + (2 * random() - 1) * reach;
    return { x, z: middle.z + (2 * random() - 1) * reach };
  };
  const strollers = SQUARES.flatMap((square) =>
    Array.from({ length: square.people }, () => {
      const at = spot(square);
      return {
        square,
        at,
        target: { ...at },
        rest: random() * 6,
        look: cast.walker(),
        seed: random(),
        lateness: random(),
        dog: cast.dog(0.08),
      };
    }),
  );
  return {
    frame({ step, night }: WalkMoment, people: PeopleBatch): void {
      for (const stroller of strollers) {
        const { square, at, target, look, dog, seed, lateness } = stroller;
        // By day nobody is skipped, and at full night those below 0.7 are. They keep their place
        // and rest until they are back.
        if (lateness < 0.7 * night) continue;
        const [dx, dz] = [target.x - at.x, target.z - at.z];
        const distance = Math.hypot(dx, dz);
        const isWalking = stroller.rest <= 0 && distance >= ARRIVED;
        if (stroller.rest > 0) stroller.rest -= step;
        else if (isWalking) {
          // Never more than the whole way, so nobody runs past the target and turns back.
          const part = Math.min(distance, 0.8 * WALK_SPEED * step) / distance;
          at.x += dx * part;
          at.z += dz * part;
        } else {
          // Chosen before the rest of 1.5 to 8.5 seconds, so people already face where they will
          // go next.
          stroller.target = spot(square);
          stroller.rest = 1.5 + 7 * random();
        }
        // Both axes count: 0.1 along x and -0.3 along z make -0.2, so the stroller looks to the
        // left.
        const isMirrored = dx + dz < 0;
        if (isWalking) people.walk(look, at.x, at.z, isMirrored, seed);
        else people.stand(look[0], at.x, at.z, isMirrored);
        if (!dog) continue;
        if (isWalking) people.walk(dog, at.x - 0.03, at.z + 0.015, isMirrored, seed, 1.6);
        else people.stand(dog[0], at.x - 0.03, at.z + 0.015, isMirrored);
      }
    },
  };
}

/** Below the crooked street, to look up at it. */
export const CROWD = { middle: { x: 80.45, z: 69.36 }, people: 12 } as const;

/** People who stay where they are, by day and by night, and look this way and that. */
export function createCrowd(cast: WalkerCast, random: () => number) {
  const { middle } = CROWD;
  const onlookers = Array.from({ length: CROWD.people }, () => ({
    x: middle.x + (random() - 0.5) * 0.12,
    z: middle.z + (random() - 0.5) * 0.08,
    look: cast.walker(),
    seed: random() * 20,
  }));
  return {
    frame({ clock }: WalkMoment, people: PeopleBatch): void {
      for (const { x, z, look, seed } of onlookers) {
        // One swing takes about 31 seconds, and they look to the left for some 13 of them.
        people.stand(look[0], x, z, Math.sin(0.2 * clock + seed) > 0.3);
      }
    },
  };
}

const JOG_SPEED = 0.07;
/** Along the northern shore. */
export const JOG_PATH = {
  from: cityPoint(37.8061, -122.466),
  to: cityPoint(37.8061, -122.4555),
  joggers: 12,
} as const;

/** Joggers who run up and down a path until it gets dark. */
export function createJoggers(cast: WalkerCast, random: () => number) {
  const { from, to } = JOG_PATH;
  const joggers = Array.from({ length: JOG_PATH.joggers }, () => ({
    phase: random(),
    speed: JOG_SPEED * (0.8 + 0.4 * random()),
    lane: (random() - 0.5) * 0.06,
    look: cast.walker(),
  }));
  return {
    frame({ clock, night }: WalkMoment, people: PeopleBatch): void {
      if (night >= 0.6) return;
      for (const { phase, speed, lane, look } of joggers) {
        // A tenth of the speed in laps a second: at 0.07 there and back takes about 143 seconds.
        const lap = (phase + clock * speed * 0.1) % 1;
        const isReturning = lap >= 0.5;
        // Runs from 0 to 1 and back: laps of 0.25 and 0.75 are both halfway, in opposite
        // directions.
        const part = isReturning ? 2 - 2 * lap : 2 * lap;
        const x = from.x + (to.x - from.x) * part;
        people.walk(look, x, from.z + (to.z - from.z) * part + lane, isReturning, phase, 1.8);
      }
    },
  };
}
