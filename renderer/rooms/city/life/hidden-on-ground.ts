/*
 * Makes the small scenes that play at street level or fly over it. Each maker does its lookups
 * once and returns a function that draws the scene for a given time. Pose and place follow from
 * that time alone, so a scene can be drawn for any moment without the ones before it. Most reuse
 * one `spot` object for all their draws, so the stage has to use its numbers during the call and
 * not keep the object.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { KERB_STEP, SECRET_PLACES, type SecretSpot } from "./hidden-places";
import type { SecretScene, SecretStage } from "./hidden-stage";
import { type WayPoint, walkAlong } from "./walk-along";

/** Seconds for a round, and its radius in map units. */
export const LLAMA_WALK = { round: 90, across: 0.16 } as const;

/** It grazes in a circle, and lifts its head to chew. */
export function grazingLlama(stage: SecretStage, plan: CityPlan, isStill: boolean): SecretScene {
  const { llama } = SECRET_PLACES;
  const { round, across } = LLAMA_WALK;
  const spot = { x: 0, z: 0, height: 0 };
  const pose = (time: number) => {
    if (isStill) return "llamaStand";
    // Slices of 3 s in rounds of five: it grazes for 9 s, then for 6 s swaps standing and chewing
    // every half second.
    if (Math.floor(time / 3) % 5 < 3) return "llamaGraze";
    return Math.floor(2 * time) % 2 === 0 ? "llamaStand" : "llamaChew";
  };
  return (time) => {
    // The angle moves in tenths of a radian, so the llama takes a small step about every 1.4 s
    // instead of gliding.
    const angle = isStill ? 0 : Math.floor(((2 * Math.PI * time) / round) * 10) / 10;
    spot.x = llama.x + Math.cos(angle) * across;
    spot.z = llama.z + Math.sin(angle) * across;
    spot.height = plan.heightAt(spot.x, spot.z);
    stage.draw(pose(time), spot, 0, 0, Math.sin(angle) > 0);
  };
}

export function wavingPicnic(stage: SecretStage, spot: SecretSpot, isStill: boolean): SecretScene {
  return (time) => {
    // One slice of 1.5 s in seven, so a wave comes every 10.5 s.
    const isWaving = !isStill && Math.floor(time / 1.5) % 7 === 0;
    stage.draw(isWaving ? "picnicWave" : "picnic", spot);
  };
}

const STROLL_STEPS = [
  ["emperorA", "bummerA", "lazarusA"],
  ["emperorB", "bummerB", "lazarusB"],
] as const;
/** In map units, and map units per second. */
const STROLL_LENGTH = 1.2;
const STROLL_SPEED = 0.03;
const STROLL_PAUSE = 6;
/** How far behind him each of his dogs walks, in map units. */
const STROLL_DOGS = [0.13, 0.22] as const;

/** An emperor in all but name, who walks his two dogs up and down his street. */
export function strollingGentleman(
  stage: SecretStage,
  plan: CityPlan,
  streets: StreetGraph,
  isStill: boolean,
): SecretScene | undefined {
  const street = nearestGeary(streets);
  const length = Math.min(STROLL_LENGTH, street?.length ?? 0);
  // Without such a street, or with one of no length, there is no scene at all.
  if (!street || length <= 0) return undefined;
  const { dx, dz, points } = street;
  // The viewer looks from the south-west.
  const side = (dx + dz < 0 ? -1 : 1) * KERB_STEP;
  const way: WayPoint = { x: 0, z: 0, dx: 0, dz: 0 };
  const spot = { x: 0, z: 0, height: 0 };
  // One way along the street with its pause: 1.2 / 0.03 + 6 = 46 s, so a full round takes 92 s.
  const leg = length / STROLL_SPEED + STROLL_PAUSE;
  return (time) => {
    const round = isStill ? 0 : time % (2 * leg);
    const isReturning = round >= leg;
    // Half the pause falls before the walk and half after it, where the clamp holds him at an end.
    // At 20 s he has walked (20 - 3) * 0.03 = 0.51; at 66 s, 20 s into the way back, he is at 1.2
    // - 0.51 = 0.69.
    const walked = Math.min(length, Math.max(0, ((round % leg) - STROLL_PAUSE / 2) * STROLL_SPEED));
    const distance = isReturning ? length - walked : walked;
    const isMoving = !isStill && walked > 0 && walked < length;
    const isOddStep = isMoving && Math.floor(3 * time) % 2 !== 0;
    // Growing x and z both lead to the right on the screen, so the sign of `dx + dz` tells which
    // way the street runs there, and walking back turns that round.
    const isMirrored = isReturning !== dx + dz < 0;
    const [gentleman] = STROLL_STEPS[isOddStep ? 1 : 0];
    const [, ...dogs] = STROLL_STEPS[isOddStep || !isMoving ? 1 : 0];
    const show = (sprite: Parameters<SecretStage["draw"]>[0], at: number): void => {
      walkAlong(points, at, way);
      spot.x = way.x - dz * side;
      spot.z = way.z + dx * side;
      spot.height = plan.heightAt(spot.x, spot.z);
      stage.draw(sprite, spot, 0, 0, isMirrored);
    };
    show(gentleman, distance);
    dogs.forEach((dog, index) => {
      const behind = STROLL_DOGS[index] ?? 0;
      // The dogs trail him in both directions: on the way back, behind means further along the
      // street.
      show(dog, distance + (isReturning ? behind : -behind));
    });
  };
}

function nearestGeary(streets: StreetGraph) {
  const { stroll } = SECRET_PLACES;
  const middle: WayPoint = { x: 0, z: 0, dx: 0, dz: 0 };
  return streets
    .named("GEARY ST")
    .map((street) => {
      // `middle` is overwritten for every street, so the distance is worked out at once and only
      // that number is kept.
      const { x, z } = walkAlong(street.points, street.length / 2, middle);
      return { street, distance: Math.hypot(x - stroll.x, z - stroll.z) };
    })
    .sort((a, b) => a.distance - b.distance)[0]?.street;
}

const SLIDE_EVERY = 9;
const SLIDE_FOR = 1.8;
/** Art pixels to the right and up. */
const SLIDE_FROM = [-4.5, 8.5] as const;
const SLIDE_TO = [2, 0.5] as const;

export function stairSlides(stage: SecretStage, spot: SecretSpot, isStill: boolean): SecretScene {
  return (time) => {
    stage.draw("slides", spot);
    // Runs from 0 to 5 over the 9 s; only the part below 1, the first 1.8 s, is a slide.
    const part = (time % SLIDE_EVERY) / SLIDE_FOR;
    if (isStill || part >= 1) return;
    // Squared, so that the slider starts slowly and speeds up: after 0.9 s only a quarter of the
    // way is done.
    const eased = part * part;
    stage.draw(
      "slider",
      spot,
      SLIDE_FROM[0] + (SLIDE_TO[0] - SLIDE_FROM[0]) * eased,
      SLIDE_FROM[1] + (SLIDE_TO[1] - SLIDE_FROM[1]) * eased,
    );
  };
}

/** In seconds; then map units to each side of home, and art pixels over its ground. */
const BURRITO_FLIGHT = { crossing: 16, rest: 74, reach: 11, height: 26 } as const;

export function flyingBurrito(stage: SecretStage, plan: CityPlan, home: SecretSpot): SecretScene {
  const { crossing, rest, reach, height } = BURRITO_FLIGHT;
  // The height is taken once over home, so the flight stays level whatever the ground below does.
  const spot = { x: 0, z: 0, height: plan.heightAt(home.x, home.z) + height };
  return (time) => {
    const flown = (time % (crossing + rest)) / crossing;
    if (flown >= 1) return;
    // x and z grow by the same amount, which makes the path run straight across the screen from
    // left to right. It is over home after 8 of the 16 s.
    spot.x = home.x + (2 * flown - 1) * reach;
    spot.z = home.z + (2 * flown - 1) * reach;
    stage.draw("burrito", spot);
  };
}
