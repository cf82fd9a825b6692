/*
 * Draws the cable cars, their riders and the turntables afresh in each frame. Cars, seats and
 * tables are planned once in `build`; after that the clock and each car's timetable decide where
 * everything is. Cars are driven before the tables are placed, because a car on a table sets its
 * heading, and the queue comes last, since it reads the seats that driving has just updated. All
 * cars share one `pose`, `moment` and car matrix, so one must be finished before the next begins.
 */
import { MathUtils, Matrix4 } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { type BodyPose, createBodyFleet, poseMatrix } from "@/renderer/rooms/city/kit/body-fleet";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { CABLE_LINES, type CableCar, planCableCars } from "./cable-lines";
import {
  type CableSeat,
  DOUBLE_ENDED_SEATS,
  doubleEndedCar,
  rider,
  SINGLE_ENDED_SEATS,
  singleEndedCar,
  TABLE_TOP,
  turntable,
} from "./cable-models";
import { createCableQueue } from "./cable-queue";
import { type CableMoment, readSchedule, seatRiders } from "./cable-schedule";
import { hashUnit } from "./rail-hash";
import { createRailPainter } from "./rail-lines";
import { slopeUnder } from "./rail-slope";
import { layTurntables, TURNTABLE_SQUARES, type TurntableEnds } from "./turntables";

/** True to scale, nobody would see a cable car: as long as half a block, it still fits its street. */
const CAR_SCALE = 0.22;
/** Taller than that, so that it shows between the houses. */
const CAR_HEIGHT = 1.5;
/** Wide enough to show round the car. */
const TABLE_SCALE = 1.4 * CAR_SCALE;
/**
 * How far a car is raised on a turntable: 0.6 × 0.308 × 1.5, about 0.277.
 */
const TABLE_LIFT = TABLE_TOP * TABLE_SCALE * CAR_HEIGHT;
const RIDER_SCALE = 1.1;

const MAROON = { primary: 0x9c2a30, secondary: 0x7a1f2a } as const;
const GREEN = { primary: 0x2f7350, secondary: 0x24573f } as const;
/** How many of Powell's trips a green car makes. */
const GREEN_SHARE = 0.3;
const UNIFORM = 0x3b3a4a;
const SHIRTS = [0xe8e2d4, 0x3f74b8, 0xe0a63a, 0x4f9a6a, 0xd86a5a, 0x8a6ab0, 0x5ab0b8, 0xf0c8b0];
const SKINS = [0xf1c9a5, 0xd9a072, 0xa8714a, 0x6f4630];

const STEEPEST_DOWN = -0.42;
const STEEPEST_UP = 0.42;
/** In the car's own units: where its slope is measured. */
const WHEELBASE = 1.2;

/** Where the car stands still when nothing may move. */
const STILL_CLOCK_S = 30;

type Person = Readonly<{ shirt: number; skin: number }>;
type DrawnCar = CableCar &
  Readonly<{ ends: TurntableEnds; seats: readonly CableSeat[]; riders: readonly Person[] }>;

/** The three lines that climb over the hills, with the turntables that their crews push round. */
export const cableCars: CityFeature = {
  sites: TURNTABLE_SQUARES,
  paint: createRailPainter(CABLE_LINES, [0]),
  build({ scene, plan, light, streets, reducedMotion }) {
    const planned = planCableCars(streets);
    const { turntables, ends } = layTurntables(planned);
    const cars = planned.map((car, index): DrawnCar => {
      const seats = car.kind === "powell" ? SINGLE_ENDED_SEATS : DOUBLE_ENDED_SEATS;
      return {
        ...car,
        ends: ends[index] ?? [-1, -1],
        seats,
        riders: seats.map((_, seat) => dress(car.id, seat)),
      };
    });
    const fleets = {
      single: createBodyFleet(scene, singleEndedCar(), 4, light),
      double: createBodyFleet(scene, doubleEndedCar(), 4, light),
      riders: createBodyFleet(scene, rider(), 96, light),
      turntables: createBodyFleet(scene, turntable(), 4, light),
    };
    const everyFleet = Object.values(fleets);
    // `ends` holds indices into `turntables` for the path's start and end, so these are the cars
    // that start on the first table.
    const boarding = cars.filter(({ ends: [start] }) => start === 0);
    const queue = createCableQueue({ scene, plan, light, cars: boarding });

    const pose: BodyPose = { x: 0, y: 0, z: 0, heading: 0, scale: CAR_SCALE, height: CAR_HEIGHT };
    const moment: CableMoment = { leg: 0, into: 0, t: 0, loop: 0, distance: 0 };
    // One flag for each seat, updated in place. `boarded` below holds the same inner arrays in the
    // order of `boarding`, so replacing one instead of writing into it would cut the queue off
    // from the changes.
    const taken = cars.map(({ seats }) => seats.map(() => false));
    const boarded = boarding.map((car) => taken[cars.indexOf(car)] ?? []);
    const [carMatrix, riderMatrix, riderSize] = [new Matrix4(), new Matrix4(), new Matrix4()];
    riderSize.makeScale(RIDER_SCALE, RIDER_SCALE, RIDER_SCALE);
    const placeRider = (x: number, y: number, z: number, shirt: number, skin: number): void => {
      // Works on the figure from right to left: enlarge it, move it to its seat, then take it
      // along with the car. Enlarging first keeps the seat's own offset unscaled.
      riderMatrix.makeTranslation(x, worldHeight(y), z).premultiply(carMatrix).multiply(riderSize);
      fleets.riders.placeMatrix(riderMatrix, shirt, skin);
    };

    function drive(car: DrawnCar, clock: number, seated: boolean[]): void {
      const { id, kind, path, legs, ends, seats, riders } = car;
      readSchedule(legs, clock + car.offset, moment);
      const leg = legs[moment.leg];
      if (!leg) return;
      const isPowell = kind === "powell";
      path.at(moment.distance, pose);
      // The path's heading is that of the way out, so a car on its way back faces half a turn
      // round.
      if (leg.back) pose.heading += Math.PI;
      const isTurning = isPowell && leg.doing === "Turn";
      // Eases through exactly half a turn: after a quarter of the leg the car has turned by
      // 0.15625 × 180°, about 28°, and halfway by 90°.
      if (isTurning) pose.heading += Math.PI * MathUtils.smoothstep(moment.into, 0, leg.duration);

      // Away from both ends the index is -1, which finds no table, so the car follows the street's
      // slope and height.
      const end = moment.distance < AT_END ? ends[0] : moment.distance > path.length - AT_END ? ends[1] : -1;
      const table = turntables[end];
      if (table) table.heading = pose.heading;
      pose.pitch = table
        ? 0
        : Math.min(STEEPEST_UP, Math.max(STEEPEST_DOWN, slopeUnder(plan, pose, WHEELBASE * CAR_SCALE)));
      pose.y = plan.heightAt(pose.x, pose.z) + (table ? TABLE_LIFT : 0);

      // The loop is part of the hash, so a car's colour is drawn anew for each loop and holds
      // throughout it.
      const livery = isPowell && hashUnit(id, moment.loop, 3) < GREEN_SHARE ? GREEN : MAROON;
      poseMatrix(pose, carMatrix);
      (isPowell ? fleets.single : fleets.double).placeMatrix(carMatrix, livery.primary, livery.secondary);

      // Must run before the return for a turning car, or the seats would keep their flags from the
      // leg before.
      seatRiders(id, legs, moment, seated);
      // The crew borrow the skins of the first two seats' riders, but wear the uniform.
      const [gripman, conductor] = riders;
      if (!gripman || !conductor) return;
      if (isTurning) {
        // Beyond the rim, one at each end: 0.86 × 0.22 is about 0.19 from the middle, against a
        // table radius of 0.44 × 0.308, about 0.14. The car's matrix takes them round with it.
        placeRider(0.86, -TABLE_TOP, 0.12, UNIFORM, gripman.skin);
        placeRider(-0.86, -TABLE_TOP, -0.12, UNIFORM, conductor.skin);
        return;
      }
      for (const [seat, [x, y, z]] of seats.entries()) {
        const person = riders[seat];
        if (person && seated[seat]) placeRider(x, y, z, person.shirt, person.skin);
      }
      placeRider(isPowell ? 0.36 : 0.58, 1.7, 0, UNIFORM, gripman.skin);
      if (isPowell) placeRider(-0.68, 2, 0.06, UNIFORM, conductor.skin);
    }

    // Copied before any car has been driven, so it carries no pitch from a slope.
    const tablePose: BodyPose = { ...pose, scale: TABLE_SCALE };
    return {
      frame({ time }) {
        const clock = reducedMotion ? STILL_CLOCK_S : time;
        for (const fleet of everyFleet) fleet.begin();
        // Has to precede the driving: a table that no car stands on goes back to its rest, and a
        // car on one then overrides this.
        for (const table of turntables) table.heading = table.rest;
        for (const [index, car] of cars.entries()) drive(car, clock, taken[index] ?? []);
        for (const { x, z, heading } of turntables) {
          tablePose.x = x;
          tablePose.z = z;
          tablePose.y = plan.heightAt(x, z);
          tablePose.heading = heading;
          fleets.turntables.place(tablePose, 0xffffff);
        }
        for (const fleet of everyFleet) fleet.end();
        queue?.frame(clock, boarded);
      },
      setResolution: (columns, rows) => queue?.setResolution(columns, rows),
      dispose() {
        for (const fleet of everyFleet) fleet.dispose();
        queue?.dispose();
      },
    };
  },
};

/** How near to its path's end a car stands on the turntable. */
const AT_END = 0.01;

/**
 * A hash of 0.5 picks the fifth of eight shirts or the third of four skins. The differing last
 * arguments, 7 and 11, draw the two separately.
 */
const dress = (car: number, seat: number): Person => ({
  shirt: SHIRTS[Math.floor(hashUnit(car, seat, 7) * SHIRTS.length)] ?? 0xffffff,
  skin: SKINS[Math.floor(hashUnit(car, seat, 11) * SKINS.length)] ?? 0xf1c9a5,
});
