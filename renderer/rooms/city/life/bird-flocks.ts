/*
 * Works out where each bird is and which picture it shows, and hands both to a `draw` callback, at
 * most once per bird and call. Gulls and pelicans follow from the clock alone. Parrots and pigeons
 * keep their last hop or take-off between calls, so theirs have to be called frame by frame, in
 * order of time. What sets the birds of a flock apart is drawn at random once, when the flocks are
 * created.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { type CityPoint, cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import type { BirdSprite } from "./bird-sprites";

/** `height` is in height units above the sea. */
export type DrawBird = (
  sprite: BirdSprite,
  x: number,
  height: number,
  z: number,
  isMirrored: boolean,
) => void;

export type BirdFlocks = Readonly<{
  /** `clock` is in seconds since the room opened, and `step` in seconds since the last frame. */
  gulls(clock: number, draw: DrawBird): void;
  pelicans(clock: number, draw: DrawBird): void;
  /**
   * The hop goes by `step`; `clock` only times the wing beats.
   */
  parrots(clock: number, step: number, draw: DrawBird): void;
  /** They are scared when the call's reactions rise. */
  pigeons(clock: number, reactions: number, draw: DrawBird): void;
}>;

export const GULL_COUNT = 23;
export const PELICAN_COUNT = 7;
export const PARROT_COUNT = 6;
export const PIGEON_COUNT = 13;

export function createBirdFlocks(plan: Pick<CityPlan, "heightAt">): BirdFlocks {
  // Gulls, parrots and pigeons draw from this one generator in the order below, so another count
  // or one more random value in a flock shifts the layout of those after it.
  const random = seededRandom(hashText("san francisco birds"));
  return {
    gulls: createGulls(random),
    parrots: createParrots(random, plan),
    pigeons: createPigeons(random, plan),
    pelicans: drawPelicans,
  };
}

/** Along the shore, from the ballpark round to the ocean. */
const GULL_CENTRES: readonly CityPoint[] = [
  cityPoint(37.8105, -122.4105),
  cityPoint(37.7962, -122.3915),
  cityPoint(37.8094, -122.4178),
  cityPoint(37.803, -122.3985),
  cityPoint(37.8078, -122.4245),
  cityPoint(37.7775, -122.3862),
  cityPoint(37.8082, -122.4385),
  cityPoint(37.789, -122.3865),
  cityPoint(37.7785, -122.5165),
];

function createGulls(random: () => number): BirdFlocks["gulls"] {
  const gulls = Array.from({ length: GULL_COUNT }, (_, index) => {
    // 23 gulls on nine centres: the first five get three each, the others two.
    const centre = GULL_CENTRES[index % GULL_CENTRES.length] ?? { x: 86, z: 62 };
    return {
      x: centre.x + (random() - 0.5) * 0.8,
      z: centre.z + (random() - 0.5) * 0.8,
      radius: 0.25 + 0.6 * random(),
      height: 10 + 26 * random(),
      speed: (0.06 + 0.05 * random()) * (random() < 0.5 ? -1 : 1),
      phase: 2 * Math.PI * random(),
      flapEvery: 3 + 5 * random(),
      seed: 10 * random(),
    };
  });
  return (clock, draw) => {
    for (const { x, z, radius, height, speed, phase, flapEvery, seed } of gulls) {
      // `speed` runs along the circle, so a small circle is turned faster: 0.08 at a radius of 0.4
      // gives 0.2 radians a second, or a full turn in about 31 s.
      const angle = phase + (clock * speed) / radius;
      const [across, down] = [Math.cos(angle), Math.sin(angle)];
      // The seed keeps the gulls from beating in step. Each one flaps for the first 0.9 s of its 3
      // to 8 s and glides for the rest.
      const own = clock + seed;
      const flap = isOdd(6 * own) ? "gullUp" : "gullDown";
      // `across * 0.8 - down` is how x + z changes with the angle. Times `speed`, it is negative
      // while the gull flies to the left, and then the picture is mirrored.
      draw(
        own % flapEvery < 0.9 ? flap : "gullGlide",
        x + across * radius,
        height + 3 * Math.sin(0.3 * clock + seed),
        z + down * radius * 0.8,
        (across * 0.8 - down) * speed < 0,
      );
    }
  };
}

/** Before the northern shore, out of the Golden Gate and round to the bay. */
const PELICAN_LINE = {
  first: 25,
  every: 170,
  from: cityPoint(37.8135, -122.458),
  to: cityPoint(37.8118, -122.386),
  speed: 0.45,
} as const;

function drawPelicans(clock: number, draw: DrawBird): void {
  const { first, every, from, to, speed } = PELICAN_LINE;
  // This also keeps the bay empty for a clock that stands at 0.
  if (clock <= first) return;
  const time = (clock - first) % every;
  const [dx, dz] = [to.x - from.x, to.z - from.z];
  const length = Math.hypot(dx, dz);
  for (let index = 0; index < PELICAN_COUNT; index += 1) {
    // Each bird follows 0.12 map units behind the one before it. Below 0 it has yet to set out,
    // and above 1 it has arrived, so the line appears and disappears bird by bird.
    const part = (time * speed - 0.12 * index) / length;
    if (part < 0 || part > 1) continue;
    // A quarter of a second later for each bird, so the wing strokes run down the line.
    const own = time - 0.25 * index;
    draw(
      modulo(own, 7) < 0.8 && isOdd(4 * own) ? "pelicanUp" : "pelicanGlide",
      from.x + dx * part + 0.02 * Math.sin(1.7 * index),
      3 + 0.6 * Math.sin(0.8 * time + index),
      from.z + dz * part + 0.015 * index,
      false,
    );
  }
}

/**
 * `height` counts from the ground at the perch, unlike the one that `DrawBird` takes.
 */
type Perch = CityPoint & Readonly<{ height: number }>;

/** On the lawn below the tower, and in a tree of each of two squares. */
const PERCHES: readonly Perch[] = [
  { x: 84.9, z: 69.64, height: 0.5 },
  { x: 83.48, z: 69.83, height: 0.5 },
  { x: 82.39, z: 73.88, height: 0.5 },
];
const HOP_S = 2.6;

function createParrots(random: () => number, plan: Pick<CityPlan, "heightAt">): BirdFlocks["parrots"] {
  const parrots = Array.from({ length: PARROT_COUNT }, () => ({
    dx: (random() - 0.5) * 0.12,
    dz: (random() - 0.5) * 0.1,
    lag: 0.5 * random(),
    seed: 10 * random(),
  }));
  const perchAt = (index: number): Perch => PERCHES[index % PERCHES.length] as Perch;
  // `seconds` counts from the last landing: the flock sits for `rest` and then flies for `HOP_S`.
  const hop = { from: 0, to: 1, seconds: 0, rest: 6 };
  return (clock, step, draw) => {
    hop.seconds += step;
    // 0 while they sit. With a rest of 6, 7.3 s give (7.3 - 6) / 2.6 = 0.5, half of the hop.
    let flown = Math.min(1, Math.max(0, (hop.seconds - hop.rest) / HOP_S));
    if (flown === 1) {
      // `from` has to take the old `to` before that one changes. With three perches the step is 1
      // or 2, so perch 2 leads to 0 or 1.
      hop.from = hop.to;
      // Never the perch on which they sit.
      hop.to = (hop.to + 1 + Math.floor(random() * (PERCHES.length - 1))) % PERCHES.length;
      hop.seconds = 0;
      hop.rest = 5 + 10 * random();
      // Left at 1, it would show the flock around the next perch for one frame.
      flown = 0;
    }
    const [from, to] = [perchAt(hop.from), perchAt(hop.to)];
    // The next perch is chosen on landing, so they already face it while they sit.
    const isMirrored = to.x + to.z < from.x + from.z;
    for (const { dx, dz, lag, seed } of parrots) {
      // Staggers the flock: with a lag of 0.2 a parrot leaves after 1/7 of the hop and arrives
      // after 6/7.
      const part = Math.min(1, Math.max(0, 1.4 * flown - lag));
      // Starts and ends slowly.
      const eased = part * part * (3 - 2 * part);
      const x = from.x + (to.x - from.x) * eased + dx;
      const z = from.z + (to.z - from.z) * eased + dz;
      // The sine adds an arc to the straight line between the perches, 3 units high at the middle.
      const height = from.height + (to.height - from.height) * eased + 3 * Math.sin(Math.PI * eased);
      const isFlying = part > 0 && part < 1;
      const beats = isFlying || Math.sin(0.7 * clock + 3 * seed) >= 0.6;
      const isUp = beats && isOdd((isFlying ? 9 : 1.5) * (clock + seed));
      draw(isUp ? "parrotUp" : "parrotDown", x, plan.heightAt(x, z) + height, z, isMirrored);
    }
  };
}

/** The pavement before City Hall, which nothing hides from the viewer. */
const PIGEON_AREA = { x0: 79.65, z0: 80.58, x1: 80.35, z1: 80.84 } as const;
/** Reactions within ten seconds. */
const PIGEON_REACTIONS = 5;
/** In seconds: how often they fly up by themselves, and for how long. */
const PIGEON_PERIOD = 75;
const PIGEON_FLIGHT = 6;

function createPigeons(random: () => number, plan: Pick<CityPlan, "heightAt">): BirdFlocks["pigeons"] {
  const { x0, z0, x1, z1 } = PIGEON_AREA;
  const pigeons = Array.from({ length: PIGEON_COUNT }, () => {
    const x = x0 + random() * (x1 - x0);
    const z = z0 + random() * (z1 - z0);
    // One look at the ground is enough, as the flight is measured from this spot and ends on it.
    return { x, z, ground: plan.heightAt(x, z), seed: 10 * random() };
  });
  // Makes `flown` infinite until the first take-off, so they start out standing.
  let tookOff = Number.NEGATIVE_INFINITY;
  let wereScared = false;
  let period = 0;
  return (clock, reactions, draw) => {
    const areScared = reactions >= PIGEON_REACTIONS;
    const nextPeriod = Math.floor(clock / PIGEON_PERIOD);
    // Only the step up to the limit counts: if staying there did too, they would take off anew in
    // each frame and not get away from the ground. The other condition sends them up at 75 s, 150
    // s and so on.
    if ((areScared && !wereScared) || nextPeriod !== period) tookOff = clock;
    wereScared = areScared;
    period = nextPeriod;
    const flown = (clock - tookOff) / PIGEON_FLIGHT;
    for (const { x, z, ground, seed } of pigeons) {
      if (flown < 1) {
        const angle = 2 * Math.PI * flown + seed;
        // 0 at both ends, which brings each pigeon back to its own spot. At the middle it is 14 to
        // 24 units up and 0.3 to the side.
        const rise = Math.sin(Math.PI * flown);
        draw(
          isOdd(8 * (clock + seed)) ? "pigeonFly" : "pigeonStand",
          x + Math.cos(angle) * 0.3 * rise,
          ground + rise * (14 + seed),
          z + Math.sin(angle) * 0.3 * rise,
          Math.cos(angle) < 0,
        );
      } else {
        const isPecking = Math.sin(2.2 * clock + 5 * seed) > 0.4;
        draw(isPecking ? "pigeonPeck" : "pigeonStand", x, ground, z, Math.sin(0.15 * clock + 7 * seed) > 0);
      }
    }
  };
}

/**
 * Changes once per unit, so `isOdd(6 * t)` flips six times a second, which makes three full wing
 * beats.
 */
const isOdd = (value: number): boolean => modulo(Math.floor(value), 2) === 1;

/**
 * Stays between 0 and `by` for negative values too: modulo(-1, 2) is 1, where -1 % 2 is -1 and
 * would not pass for odd.
 */
const modulo = (value: number, by: number): number => ((value % by) + by) % by;
