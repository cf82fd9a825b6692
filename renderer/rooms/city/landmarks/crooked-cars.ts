/*
 * Drives a few small cars down the crooked street in an endless loop. The street's curve, with a
 * straight piece at each end, is turned so that it starts at the higher end, and a descent then
 * maps time to a distance along it. Each frame asks the descent for each car's distance, and from
 * the path and the ground's height works out its pose. Cars share one descent and differ only by a
 * shift in time.
 */
import { Color, type Scene } from "three";
import type { CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { type PathPoint, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { VehicleFleet, type VehiclePose } from "@/renderer/rooms/city/traffic/vehicle-fleet";
import type { VehicleKind } from "@/renderer/rooms/city/traffic/vehicle-kinds";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { blendAngle } from "@/renderer/rooms/engine/easing";
import { crookedCurve } from "./crooked-ground";

const CARS: readonly Readonly<{ kind: VehicleKind; colour: string }>[] = [
  { kind: "convertible", colour: "#D8453A" },
  { kind: "sedan", colour: "#3F7FB8" },
  { kind: "taxi", colour: "#F2C230" },
];
const CAR_SCALE = 0.06;
/** How far ahead a car looks for its way. */
const LOOK_AHEAD = 0.08;
const TURN_RATE = 6;

/** Cars that creep down the crooked street one after another, for ever. */
export function buildCrookedCars(
  scene: Scene,
  plan: CityPlan,
  light: CityLight,
  reducedMotion: boolean,
): CityFeatureHandle {
  const descent = createDescent(downhill(plan));
  const cars = CARS.map(({ kind, colour }) => ({
    fleet: new VehicleFleet(scene, kind, 1, light, { scale: CAR_SCALE }),
    pose: {
      x: 0,
      y: 0,
      z: 0,
      heading: 0,
      pitch: 0,
      brake: 0,
      colour: new Color(colour),
    } satisfies VehiclePose,
  }));
  const ahead = { x: 0, z: 0, heading: 0 };
  const place = (time: number, dt: number): void => {
    for (const [number, { fleet, pose }] of cars.entries()) {
      // Spreads the cars evenly over the loop in time, not in distance, so they stand closer
      // together in the slow bends.
      const at = descent.distanceAt(time + (number * descent.loopS) / cars.length);
      // Read before the path writes into the pose, since the turn has to start from the heading of
      // the last frame.
      const before = pose.heading;
      descent.path.at(at, pose);
      descent.path.at(at + LOOK_AHEAD, ahead);
      const [dx, dz] = [ahead.x - pose.x, ahead.z - pose.z];
      // Turns by a share of what is left: a tenth at 60 frames a second. The limit of 1 stops a
      // long frame from turning past the goal.
      pose.heading = blendAngle(before, Math.atan2(-dz, dx), Math.min(1, TURN_RATE * dt));
      pose.y = worldHeight(plan.heightAt(pose.x, pose.z));
      const rise = worldHeight(plan.heightAt(ahead.x, ahead.z)) - pose.y;
      pose.pitch = Math.atan2(rise, Math.hypot(dx, dz));
      pose.brake = descent.isInBends(at) ? 1 : 0;
      fleet.begin();
      fleet.place(pose);
      fleet.end();
    }
  };
  // A step of one second makes the turning share 1, so the cars face along the road at once. With
  // reduced motion this is the only placement they get.
  place(0, 1);
  const moving: CityFeatureHandle = reducedMotion ? {} : { frame: ({ time, dt }) => place(time, dt) };
  return combineHandles(...cars.map(({ fleet }) => ({ dispose: () => fleet.dispose() })), moving);
}

/** Straight parts of the way before and after the bends. */
const APPROACH = 0.05;

/**
 * The two points added at each end put the curve's own ends third and third to last, where the
 * descent looks for the bends. That holds after reversing as well.
 */
function downhill(plan: CityPlan): PathPoint[] {
  const bends = crookedCurve.map(({ x, z }): PathPoint => [x, z]);
  const west: PathPoint = bends[0] ?? [0, 0];
  const east: PathPoint = bends.at(-1) ?? [0, 0];
  const way: PathPoint[] = [
    [west[0] - APPROACH, west[1]],
    [west[0] - APPROACH / 2, west[1]],
    ...bends,
    [east[0] + APPROACH / 2, east[1]],
    [east[0] + APPROACH, east[1]],
  ];
  return plan.heightAt(...west) < plan.heightAt(...east) ? way.reverse() : way;
}

/** In map units a second. */
const SPEED = 0.16;
const BEND_SPEED = 0.07;

/** When a car is where. The bends lie between the third point and the third to last. */
export function createDescent(points: readonly PathPoint[]) {
  // With the test's path, the bends start after 2 / 0.16 = 12.5 seconds and take 3 / 0.07 = 42.9,
  // so a loop lasts about 67.9. At 20 seconds a car is at 2 + 7.5 * 0.07 = 2.525.
  const path = new RoundedPath(points, 0);
  const [start, end] = [path.along[2] ?? 0, path.along.at(-3) ?? path.length];
  const bendsFromS = start / SPEED;
  const bendsToS = bendsFromS + (end - start) / BEND_SPEED;
  const loopS = bendsToS + (path.length - end) / SPEED;
  return {
    path,
    loopS,
    isInBends: (distance: number): boolean => distance >= start && distance <= end,
    /** At its end, the way begins again. */
    distanceAt(time: number): number {
      // The remainder keeps the sign of the time, so times below zero would give distances before
      // the start.
      const left = time % loopS;
      if (left < bendsFromS) return left * SPEED;
      if (left < bendsToS) return start + (left - bendsFromS) * BEND_SPEED;
      return end + (left - bendsToS) * SPEED;
    },
  };
}
