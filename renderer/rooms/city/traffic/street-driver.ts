import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { Crossing, GraphStreet } from "@/renderer/rooms/city/street-graph";
import { offsetLine, pointAlong } from "./lines";

/** The neighbourhood that a car keeps to, in map units. */
export type DriverHome = Readonly<CityPoint & { radius: number }>;

export type DriverOptions = Readonly<{
  start: Crossing;
  /** Its top speed in map units per second. */
  cruise: number;
  home: DriverHome;
  random(): number;
  /** The streets it may take; all of them without. */
  kinds?: readonly StreetKind[];
}>;

/** Whether a street is the other direction of one that ends where it begins. */
export const isWayBack = (street: GraphStreet, from: GraphStreet): boolean =>
  street.to === from.from && street.name === from.name && Math.abs(street.length - from.length) < 0.000001;

/** How far a lane runs to the right of its street's middle. */
const LANE_OFFSET = 0.012;
/** Where a turn begins and ends, measured from the crossing. */
const CORNER = 0.05;
const TURN_STEPS = 4;
const LEAST_ROUTE = 6;
/** The gap to the car ahead, from middle to middle. */
const GAP = 0.12;
const AT_STOP = 0.004;
/** In map units per second, each second. A driver plans to stop gently, and can brake harder than planned. */
const PLANNED_BRAKING = 0.9;
const BRAKING = PLANNED_BRAKING * 1.6;
const PICK_UP = 0.4;
const HARDLY = 0.01;

/** A car that wanders through the streets. It halts at the crossings of small ones and keeps off the car ahead. */
export class StreetDriver {
  x: number;
  z: number;
  heading = 0;
  speed = 0;
  braking = false;
  /** A held car brakes, and stays where it stops. */
  hold = false;
  /** A new home counts from the next crossing on. */
  home: DriverHome;
  readonly cruise: number;
  readonly random: () => number;
  readonly kinds: readonly StreetKind[] | undefined;
  /** The way still to go. The car halts at a `stop`. */
  readonly points: (CityPoint & { stop: boolean })[] = [];
  /** The last street of that way. A car without one stands for good. */
  street: GraphStreet | undefined;
  /** How long it still halts, in seconds. */
  waiting = 0;

  constructor({ start, cruise, home, random, kinds }: DriverOptions) {
    this.x = start.x;
    this.z = start.z;
    this.home = home;
    this.cruise = cruise;
    this.random = random;
    this.kinds = kinds;
    this.street = this.#choose(start);
    if (!this.street) return;
    const along = this.street.length * (0.2 + 0.6 * random());
    const lane = laneOf(this.street);
    ({ x: this.x, z: this.z } = pointAlong(lane, along));
    this.#follow(this.street, lane, along);
    const next = this.points[0];
    if (next) this.#face(next);
  }

  /** `ahead` is how far the next car on its lane is, in map units. */
  drive(dt: number, ahead: number): void {
    if (!this.street) return;
    if (this.points.length < LEAST_ROUTE) this.#plan();
    const target = this.points[0];
    if (!target) return;
    const distance = this.#distanceTo(target);
    const free = Math.min(target.stop ? distance : Number.POSITIVE_INFINITY, Math.max(0, ahead - GAP));
    this.#adjustSpeed(dt, this.hold ? 0 : free);
    if (target.stop && distance < AT_STOP) {
      this.speed = 0;
      this.braking = true;
      if (this.waiting === 0) this.waiting = 0.3 + 0.5 * this.random();
      this.waiting = Math.max(0, this.waiting - dt);
      if (this.waiting === 0) target.stop = false;
      return;
    }
    this.#move(this.speed * dt);
  }

  #adjustSpeed(dt: number, free: number): void {
    const wanted = Math.min(this.cruise, Math.sqrt(2 * PLANNED_BRAKING * free));
    this.braking = wanted < this.speed - HARDLY || (wanted < HARDLY && this.speed < HARDLY);
    this.speed =
      wanted < this.speed
        ? Math.max(wanted, this.speed - BRAKING * dt)
        : Math.min(wanted, this.speed + PICK_UP * dt);
  }

  #move(budget: number): void {
    let left = budget;
    while (left > 0) {
      const next = this.points[0];
      if (!next) return;
      const distance = this.#distanceTo(next);
      if (distance > 0.00001) this.#face(next);
      if (distance > left) {
        this.x += ((next.x - this.x) * left) / distance;
        this.z += ((next.z - this.z) * left) / distance;
        return;
      }
      this.x = next.x;
      this.z = next.z;
      if (next.stop) return;
      left -= distance;
      this.points.shift();
      if (this.points.length < LEAST_ROUTE) this.#plan();
    }
  }

  /** `Math.hypot` takes many times as long, which hundreds of drivers would feel. */
  #distanceTo({ x, z }: CityPoint): number {
    return Math.sqrt((x - this.x) ** 2 + (z - this.z) ** 2);
  }

  #face({ x, z }: CityPoint): void {
    this.heading = Math.atan2(this.z - z, x - this.x);
  }

  /** Adds a turn and the street behind it to the route. */
  #plan(): void {
    if (!this.street) return;
    const next = this.#choose(this.street.to, this.street);
    if (!next) return;
    const [lane, nextLane] = [laneOf(this.street), laneOf(next)];
    const entryAlong = cornerOf(next);
    const exit = pointAlong(lane, cornerOf(this.street), true);
    const entry = pointAlong(nextLane, entryAlong);
    const [end, start] = [lane.at(-1) ?? exit, nextLane[0] ?? entry];
    for (let step = 1; step <= TURN_STEPS; step++) {
      const part = step / TURN_STEPS;
      const bend = (from: number, over: number, to: number): number =>
        from * (1 - part) ** 2 + 2 * over * part * (1 - part) + to * part ** 2;
      this.points.push({
        x: bend(exit.x, (end.x + start.x) / 2, entry.x),
        z: bend(exit.z, (end.z + start.z) / 2, entry.z),
        stop: false,
      });
    }
    this.#follow(next, nextLane, entryAlong);
    this.street = next;
  }

  /** Adds a street's lane to the route, from so far along it up to its corner. */
  #follow(street: GraphStreet, lane: readonly CityPoint[], from: number): void {
    const corner = cornerOf(street);
    let along = 0;
    for (const [index, point] of lane.entries()) {
      const before = lane[index - 1];
      if (!before) continue;
      along += Math.hypot(point.x - before.x, point.z - before.z);
      if (index === lane.length - 1 || along > street.length - corner - 0.0001) break;
      if (along > from + 0.0001) this.points.push({ x: point.x, z: point.z, stop: false });
    }
    const stop = STOPS_AT_END.has(street.kind) && street.to.streets.length >= 4;
    this.points.push({ ...pointAlong(lane, corner, true), stop });
  }

  /** The next street at a crossing: not the way back, if it can be helped, and one that leads home or stays there. */
  #choose(crossing: Crossing, from?: GraphStreet): GraphStreet | undefined {
    const { kinds, home } = this;
    const open = kinds ? crossing.streets.filter(({ kind }) => kinds.includes(kind)) : crossing.streets;
    const onward = from ? open.filter((street) => !isWayBack(street, from)) : open;
    const ways = onward.length > 0 ? onward : open;
    const toHome = ({ x, z }: CityPoint): number => Math.hypot(x - home.x, z - home.z);
    const away = toHome(crossing);
    const homely = ways.filter(({ to }) =>
      away > home.radius ? toHome(to) < away : toHome(to) <= home.radius,
    );
    const choice = homely.length > 0 ? homely : ways;
    return choice[Math.floor(this.random() * choice.length) % choice.length];
  }
}

const STOPS_AT_END: ReadonlySet<StreetKind> = new Set([
  StreetKind.Street,
  StreetKind.Collector,
  StreetKind.ParkRoad,
]);

const laneOf = (street: GraphStreet): CityPoint[] => offsetLine(street.points, LANE_OFFSET);

const cornerOf = ({ length }: GraphStreet): number => Math.min(CORNER, length / 2);
