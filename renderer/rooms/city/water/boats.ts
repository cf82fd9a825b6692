import type { BodyPose } from "@/renderer/rooms/city/kit/body-fleet";
import { type PathPoint, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { Shuttle, type ShuttleTrip } from "@/renderer/rooms/city/motion/shuttle";
import {
  BLUE_GOLD_ROUTE,
  FERRY_ROUTE,
  FISHING_ROUTES,
  ISLAND_ROUTE,
  OFF_PIER_39,
  PIER_22,
  PIER_27,
  PIER_39,
  SAILING_AREAS,
  SHIP_ROUTE,
  type ShuttleRoute,
  TUG_LOOP,
} from "./bay-places";
import { createFireBoat, type FireBoat } from "./fire-boat";
import type { WaterRoutes } from "./water-routes";

export type BoatKind = "ferry" | "island" | "ship" | "fishing" | "sail" | "tug" | "barge";

/** A boat whose place follows from the clock alone. */
export type Boat = Readonly<{
  kind: BoatKind;
  /** Sailboats have a model for each tack instead. */
  model?: "ferry" | "blueGold" | "island" | "ship" | "fishing" | "tug" | "barge";
  /** So that no two rock in step. */
  phase: number;
  hull: number;
  /** Its second colour; without one, the hull's. */
  trim?: number;
  /** Writes place, heading and pace. `clock` in seconds. */
  at(clock: number, pose: BodyPose): void;
}>;

export type BoatSize = Readonly<{
  scale: number;
  /** Makes it taller than its scale does. */
  height: number;
  /** Its hull at the waterline, in the model's own units. */
  length: number;
  halfBeam: number;
}>;

export const BOAT_SIZES: Readonly<Record<BoatKind | "fire", BoatSize>> = {
  ferry: { scale: 0.5, height: 1, length: 1.7, halfBeam: 0.24 },
  island: { scale: 0.5, height: 1, length: 1.2, halfBeam: 0.2 },
  ship: { scale: 0.6, height: 1, length: 3.6, halfBeam: 0.3 },
  fishing: { scale: 0.5, height: 1, length: 0.7, halfBeam: 0.12 },
  sail: { scale: 0.55, height: 0.9, length: 0.72, halfBeam: 0.1 },
  tug: { scale: 0.6, height: 1, length: 0.56, halfBeam: 0.13 },
  barge: { scale: 0.6, height: 1, length: 0.8, halfBeam: 0.17 },
  fire: { scale: 0.6, height: 1, length: 0.9, halfBeam: 0.17 },
};

const COURSE_CLEARANCE = 0.75;
const CORNER_RADIUS = 0.9;
const TRIP = {
  radius: CORNER_RADIUS,
  ease: 6,
  turn: 7,
  keep: { right: 0.15, ease: 2 },
} as const;
/** In map units per second. */
const SAIL_SPEED = 0.2;
const TUG_SPEED = 0.16;
/** From the tug's middle to the barge's. */
const TOW_LENGTH = 0.45;

const SAILBOAT_HULLS = [0xf3f1ea, 0x2f6ba6, 0xb8412f, 0x24505a, 0xe2b23e];
const SAILS = [0xf6f4ee, 0xf6f4ee, 0xf2e3c0, 0xe8795a, 0x8fc3d8];

/** All that move through the bay but the fire boat. `random` decides where the sailboats start and what they look like. */
export function planBoats(routes: WaterRoutes, random: () => number): Boat[] {
  const byShuttle = (boat: Omit<Boat, "at">, shuttle: Shuttle): Boat => ({
    ...boat,
    at: (clock, pose) => void shuttle.at(clock, pose),
  });
  const onRoute = (boat: Omit<Boat, "at">, route: ShuttleRoute, offset: number): Boat =>
    byShuttle(boat, new Shuttle(planTrip(routes, boat.kind, route), offset));

  const ferry = new Shuttle(planTrip(routes, "ferry", FERRY_ROUTE), 0);
  return [
    byShuttle({ kind: "ferry", model: "ferry", phase: 0, hull: 0xc8452f }, ferry),
    byShuttle(
      { kind: "ferry", model: "ferry", phase: 1, hull: 0xc8452f },
      new Shuttle(ferry.trip, ferry.period / 2),
    ),
    onRoute({ kind: "ferry", model: "blueGold", phase: 2, hull: 0x1f4e9a }, BLUE_GOLD_ROUTE, 40),
    onRoute({ kind: "island", model: "island", phase: 3, hull: 0x1d3b5e }, ISLAND_ROUTE, 12),
    onRoute({ kind: "ship", model: "ship", phase: 4, hull: 0x1f2a44 }, SHIP_ROUTE, 200),
    ...FISHING_ROUTES.map((route, index) => {
      const colours = index === 1 ? { hull: 0x3c6aa8, trim: 0xf3f1ea } : { hull: 0xf3f1ea, trim: 0xb8402e };
      return onRoute({ kind: "fishing", model: "fishing", phase: 7 + index, ...colours }, route, 137 * index);
    }),
    ...planSailboats(routes, random),
    ...planTow(routes),
  ];
}

/** Beside the cruise terminal, along the shore: across the way in which the water widens. */
export function findBerth(routes: WaterRoutes): BodyPose {
  const [x, z] = routes.course([PIER_27, PIER_27], 0.3)[0] ?? PIER_27;
  const eastward = routes.offing(x + 0.3, z) - routes.offing(x - 0.3, z);
  const southward = routes.offing(x, z + 0.3) - routes.offing(x, z - 0.3);
  return { x, y: 0, z, heading: Math.atan2(-eastward, -southward) };
}

export function planFireBoat(routes: WaterRoutes): FireBoat {
  const station = withRoomToTurn(routes, "fire", PIER_22, PIER_39);
  const way = routes.course([station, PIER_39, OFF_PIER_39, station], COURSE_CLEARANCE);
  return createFireBoat(new RoundedPath(way, CORNER_RADIUS), PIER_39);
}

function planTrip(routes: WaterRoutes, kind: BoatKind, { way, ...route }: ShuttleRoute): ShuttleTrip {
  const places = way.map((place, index) => {
    const inward = index === 0 ? way[1] : index === way.length - 1 ? way[index - 1] : undefined;
    return inward ? withRoomToTurn(routes, kind, place, inward) : place;
  });
  return { ...TRIP, ...route, way: routes.course(places, COURSE_CLEARANCE) };
}

/** A boat turns on the spot at its pier, so it stops short of it, on the way to the next place. */
function withRoomToTurn(
  { offing }: WaterRoutes,
  kind: keyof typeof BOAT_SIZES,
  [x, z]: PathPoint,
  [nextX, nextZ]: PathPoint,
): PathPoint {
  const { length, scale } = BOAT_SIZES[kind];
  const room = (length * scale) / 2 + 0.25;
  const steps = Math.ceil(8 * Math.hypot(nextX - x, nextZ - z));
  for (let step = 0; step <= steps; step++) {
    const place: PathPoint = [x + ((nextX - x) * step) / steps, z + ((nextZ - z) * step) / steps];
    if (offing(...place) >= room) return place;
  }
  return [x, z];
}

function planSailboats(routes: WaterRoutes, random: () => number): Boat[] {
  const pick = (colours: readonly number[], otherwise: number): number =>
    colours[Math.floor(random() * colours.length)] ?? otherwise;
  return SAILING_AREAS.flatMap(({ way, boats }) => {
    const loop = planLoop(routes, way);
    return Array.from({ length: boats }, (_, index) => {
      const start = (loop.length * (index + 0.4 * random())) / boats;
      const speed = SAIL_SPEED * (0.85 + 0.3 * random());
      return {
        kind: "sail",
        hull: pick(SAILBOAT_HULLS, 0xf3f1ea),
        trim: pick(SAILS, 0xf6f4ee),
        phase: 10 * random(),
        at: (clock, pose) => followLoop(loop, start + clock * speed, pose),
      } satisfies Boat;
    });
  });
}

function planTow(routes: WaterRoutes): Boat[] {
  const loop = planLoop(routes, TUG_LOOP);
  const tugAt = (clock: number): number => clock * TUG_SPEED + 40;
  return [
    {
      kind: "tug",
      model: "tug",
      phase: 3,
      hull: 0x26282e,
      trim: 0xb8402e,
      at: (clock, pose) => followLoop(loop, tugAt(clock), pose),
    },
    {
      kind: "barge",
      model: "barge",
      phase: 5,
      hull: 0xf3f1ea,
      at(clock, pose) {
        followLoop(loop, tugAt(clock) - TOW_LENGTH, pose);
        pose.pace = 0;
      },
    },
  ];
}

/** Starts in the middle of a side, so that every corner is rounded. */
function planLoop(routes: WaterRoutes, places: readonly PathPoint[]): RoundedPath {
  const course = routes.course([...places, ...places.slice(0, 1)], COURSE_CLEARANCE);
  const [[x0, z0] = [0, 0], [x1, z1] = [0, 0]] = course;
  const seam: PathPoint = [(x0 + x1) / 2, (z0 + z1) / 2];
  return new RoundedPath([seam, ...course.slice(1), seam], CORNER_RADIUS);
}

function followLoop(loop: RoundedPath, distance: number, pose: BodyPose): void {
  loop.at(((distance % loop.length) + loop.length) % loop.length, pose).pace = 1;
}
