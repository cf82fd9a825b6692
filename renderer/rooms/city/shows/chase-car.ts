/*
 * Moves a car along a planned route and hands its pose to the fleet, with jumps over crests,
 * slides in bends, smoke and dust. The route gives speed, place and heading; the plan gives the
 * ground's height, from which a small simulation decides whether the car flies or rolls. `start`
 * has to come before the first `drive`, since each step compares the new heading and ground with
 * the last ones.
 */
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { VehicleFleet, VehiclePose } from "@/renderer/rooms/city/traffic/vehicle-fleet";
import { PARTICIPANT_CAR_SCALE } from "@/renderer/rooms/city/traffic/vehicle-kinds";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import { type ChaseRoute, placeOnRoute, speedOnRoute, TOP_SPEED } from "./chase-route";

/** Called where a car raises dust or smoke; the height in art pixels. */
export type RaisePuff = (x: number, height: number, z: number) => void;

// Heights in art pixels, angles in radians, lengths in map units, times in seconds.
const GRAVITY = 30;
/**
 * Gaps this small count as contact, or the car would hop over every unevenness.
 */
const FLYING = 0.05;
/** Higher jumps show: the nose drops, and the landing squats and raises dust. */
const JUMP = 1;
const NOSE_DOWN = -0.12;
const SQUAT_S = 0.12;
/** Down to its wheels' rims. */
const SQUAT_DEPTH = PARTICIPANT_CAR_SCALE;
const SMOKY_TURN = 2.5;
const SMOKE_EVERY_S = 0.07;
const LEAST_STEP_S = 0.001;
const HALF_LENGTH = PARTICIPANT_CAR_SCALE / 2;

/** One of the two. It leaves the ground where the street falls away faster than the car does. */
export class ChaseCar {
  readonly #plan: CityPlan;
  readonly #raisePuff: RaisePuff;
  readonly #pose: VehiclePose;
  readonly #place = { x: 0, z: 0, heading: 0 };
  #along = 0;
  #height = 0;
  #rising = 0;
  #ground = 0;
  /** How high above the ground this jump went. */
  #peak = 0;
  #slide = 0;
  #squatS = 0;
  #smokedAt = 0;

  constructor(plan: CityPlan, colour: VehiclePose["colour"], raisePuff: RaisePuff) {
    this.#plan = plan;
    this.#raisePuff = raisePuff;
    this.#pose = { x: 0, y: 0, z: 0, heading: 0, pitch: 0, colour };
  }

  /** `behind` the route's start. */
  start(route: ChaseRoute, behind: number): void {
    // Takes heading and ground from the route's first point, so the first step sees neither a
    // sudden turn nor a drop.
    placeOnRoute(route, 0, this.#place);
    // Negative until the car reaches the start. It rolls up at the route's first speed, so a
    // larger distance means a later entry.
    this.#along = -behind;
    this.#ground = this.#plan.heightAt(this.#place.x, this.#place.z);
    this.#height = this.#ground;
    this.#rising = 0;
    this.#peak = 0;
    this.#slide = 0;
    this.#squatS = 0;
    // Lets the first sharp bend smoke at once.
    this.#smokedAt = Number.NEGATIVE_INFINITY;
    this.#pose.pitch = 0;
  }

  hasArrived(route: ChaseRoute): boolean {
    return this.#along > route.length;
  }

  drive(route: ChaseRoute, time: number, dt: number, fleet: VehicleFleet): void {
    const speed = speedOnRoute(route, this.#along);
    this.#along += speed * dt;
    // Before the start and after the end the car moves on but isn't handed to the fleet.
    if (this.#along < 0 || this.hasArrived(route)) return;
    const place = this.#place;
    // Must be read before the next line overwrites it. The divisor's lower bound guards against a
    // step of 0 seconds.
    const before = place.heading;
    placeOnRoute(route, this.#along, place);
    const turning = shortAngle(before, place.heading) / Math.max(dt, LEAST_STEP_S);
    const ground = this.#plan.heightAt(place.x, place.z);
    // Needs the ground of the step before, so the field is renewed only afterwards.
    this.#rise(ground, dt);
    this.#ground = ground;
    this.#squatS = Math.max(0, this.#squatS - dt);
    // Eases towards a slide that grows with the turn: 5 radians a second aim at 0.3, 10 at the
    // limit of 0.4. The factor is capped at 1 so that a long step can't overshoot.
    this.#slide += (clamp(0.06 * turning, 0.4) - this.#slide) * Math.min(1, 8 * dt);
    if (Math.abs(turning) > SMOKY_TURN && time - this.#smokedAt > SMOKE_EVERY_S) {
      this.#smokedAt = time;
      const { x, z, heading } = place;
      // The middle of the rear end. A heading of 0 points to +x and a quarter turn to -z, hence
      // the opposite signs.
      this.#raisePuff(x - HALF_LENGTH * Math.cos(heading), this.#height, z + HALF_LENGTH * Math.sin(heading));
    }

    const pose = this.#pose;
    pose.x = place.x;
    pose.y = worldHeight(this.#height);
    pose.z = place.z;
    pose.heading = place.heading + this.#slide;
    pose.roll = clamp(-0.015 * turning, 0.1);
    pose.lift = this.#squatS > 0 ? -SQUAT_DEPTH : 0;
    pose.brake = speed < 0.8 * TOP_SPEED ? 1 : 0;
    fleet.place(pose);
  }

  /** Flies on, or follows the ground. */
  #rise(ground: number, dt: number): void {
    const pose = this.#pose;
    // Where the car would be in free fall. Example: on level ground with a step of 0.1 s it falls
    // 0.15; if the street drops by 0.5, it is 0.35 above it and flies.
    const flown = this.#height + this.#rising * dt - (GRAVITY * dt * dt) / 2;
    if (flown > ground + FLYING) {
      this.#height = flown;
      this.#rising -= GRAVITY * dt;
      this.#peak = Math.max(this.#peak, flown - ground);
      if (flown > ground + JUMP) pose.pitch += (NOSE_DOWN - pose.pitch) * Math.min(1, 3 * dt);
      return;
    }
    // Only on the step that ends a high enough jump, as the peak is cleared right after.
    if (this.#peak >= JUMP) {
      this.#squatS = SQUAT_S;
      this.#raisePuff(this.#place.x, ground, this.#place.z);
    }
    this.#peak = 0;
    // On the ground the car takes on the street's own climb or fall, and this carries it over a
    // crest.
    this.#rising = (ground - this.#ground) / Math.max(dt, LEAST_STEP_S);
    this.#height = ground;
    pose.pitch = this.#slope();
  }

  #slope(): number {
    const { x, z, heading } = this.#place;
    const [dx, dz] = [HALF_LENGTH * Math.cos(heading), -HALF_LENGTH * Math.sin(heading)];
    const climb = this.#plan.heightAt(x + dx, z + dz) - this.#plan.heightAt(x - dx, z - dz);
    // Compares the heights under nose and tail; positive when the nose is higher.
    return Math.atan2(worldHeight(climb), 2 * HALF_LENGTH);
  }
}

const clamp = (value: number, most: number): number => Math.min(most, Math.max(-most, value));
