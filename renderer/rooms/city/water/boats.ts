import type { BodyPose } from "@/renderer/rooms/city/kit/body-fleet";
import { type PathPoint, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { Shuttle } from "@/renderer/rooms/city/motion/shuttle";
import {
  BLUE_GOLD_ROUTE,
  FERRY_ROUTE,
  FISHING_ROUTES,
  ISLAND_ROUTE,
  OFF_PIER_39,
  PIER_22,
  PIER_39,
  SAILING_AREAS,
  SHIP_ROUTE,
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
  const shuttle = (route: typeof FERRY_ROUTE, offset: number): Shuttle =>
    new Shuttle({ ...TRIP, ...route, way: routes.course(route.way, COURSE_CLEARANCE) }, offset);
  const byShuttle = (boat: Omit<Boat, "at">, trip: Shuttle): Boat => ({
    ...boat,
    at: (clock, pose) => void trip.at(clock, pose),
  });

  const ferry = shuttle(FERRY_ROUTE, 0);
  return [
    byShuttle({ kind: "ferry", model: "ferry", phase: 0, hull: 0xc8452f }, ferry),
    byShuttle(
      { kind: "ferry", model: "ferry", phase: 1, hull: 0xc8452f },
      new Shuttle(ferry.trip, ferry.period / 2),
    ),
    byShuttle({ kind: "ferry", model: "blueGold", phase: 2, hull: 0x1f4e9a }, shuttle(BLUE_GOLD_ROUTE, 40)),
    byShuttle({ kind: "island", model: "island", phase: 3, hull: 0x1d3b5e }, shuttle(ISLAND_ROUTE, 12)),
    byShuttle({ kind: "ship", model: "ship", phase: 4, hull: 0x1f2a44 }, shuttle(SHIP_ROUTE, 200)),
    ...FISHING_ROUTES.map((route, index) => {
      const colours = index === 1 ? { hull: 0x3c6aa8, trim: 0xf3f1ea } : { hull: 0xf3f1ea, trim: 0xb8402e };
      return byShuttle(
        { kind: "fishing", model: "fishing", phase: 7 + index, ...colours },
        shuttle(route, 137 * index),
      );
    }),
    ...planSailboats(routes, random),
    ...planTow(routes),
  ];
}

export function planFireBoat(routes: WaterRoutes): FireBoat {
  const way = routes.course([PIER_22, PIER_39, OFF_PIER_39, PIER_22], COURSE_CLEARANCE);
  return createFireBoat(new RoundedPath(way, CORNER_RADIUS), PIER_39);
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
