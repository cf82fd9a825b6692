/*
 * Fills the city's curbs with standing cars once, when the feature is built, and draws them with
 * one fleet per kind. The cars are chosen by walking along each curb and drawing kind, presence,
 * paint and gaps from a single seeded sequence. One more or one fewer draw therefore changes the
 * cars that follow. A chosen stretch of curb becomes a slot, which is checked against land and
 * roadways and then turned into a pose.
 */
import { Color } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { type Curb, findCurbs, isParkingArea } from "./curbs";
import { pointAlong } from "./lines";
import { indexRoadways, type RoadwayTest } from "./roadway-index";
import { VehicleFleet, type VehiclePose } from "./vehicle-fleet";
import { paletteColour, type VehicleKind, type VehicleMix, weightedPick } from "./vehicle-kinds";

/** The cars along the curbs, the same at every opening. */
export const parkedCars: CityFeature = {
  build({ scene, plan, light, streets }) {
    const parked = parkCars(plan, streets);
    const fleets = PARKING_MIX.map(({ kind }) => {
      const cars = parked.filter((car) => car.kind === kind);
      // A fleet has room for at least one car, even if none of its kind found a place.
      const fleet = new VehicleFleet(scene, kind, Math.max(1, cars.length), light, {
        scale: CAR_LENGTH,
        parked: true,
      });
      fleet.begin();
      for (const { pose } of cars) fleet.place(pose);
      fleet.end();
      return fleet;
    });
    return {
      dispose() {
        for (const fleet of fleets) fleet.dispose();
      },
    };
  },
};

export type ParkedCar = Readonly<{ kind: VehicleKind; pose: Readonly<VehiclePose> }>;

/** In map units. Smaller than those that drive, which have to pass between two rows of them. */
export const CAR_LENGTH = 0.056;
/**
 * Kept in two ways: all curbs are thinned out alike beforehand, and the walk stops once the number
 * is reached.
 */
const MOST_CARS = 5000;
/** Parts of a car's length. */
const LEAST_GAP = 0.12;
const MOST_GAP = 0.4;
/** Driveways and hydrants. */
const FREE_PLACE = { chance: 0.15, least: 0.6, most: 2 };

export function parkCars(plan: CityPlan, streets: StreetGraph): ParkedCar[] {
  const random = seededRandom(hashText("san francisco parking"));
  const curbs = findCurbs(plan, streets, CAR_LENGTH);
  const isOnRoadway = indexRoadways(streets);
  // The average step from car to car, 0.056 * 1.26 or about 0.071 units. It leaves out free places
  // and longer kinds, so the expected number is rather too high.
  const spacing = CAR_LENGTH * (1 + (LEAST_GAP + MOST_GAP) / 2);
  const expected = curbs.reduce(
    (sum, { start, end, fullness }) => sum + ((end - start) / spacing) * fullness,
    0,
  );
  // With 8000 cars expected this is 0.625, and a curb of fullness 0.8 fills half its places.
  // Without it, the last curbs in the list would stay empty.
  const keep = Math.min(1, MOST_CARS / Math.max(1, expected));
  const cars: ParkedCar[] = [];
  for (const curb of curbs) {
    let along = curb.start + random() * MOST_GAP * CAR_LENGTH;
    while (cars.length < MOST_CARS) {
      const { kind, palette } = weightedPick(PARKING_MIX, random);
      const length = CAR_LENGTH * (LENGTHS[kind] ?? 1);
      // The kind has to be drawn first, as its length decides whether the car still fits before
      // the curb's end.
      if (along + length > curb.end) break;
      if (random() < curb.fullness * keep) {
        const slot = slotAt(curb, along, length);
        // Drawn before the slot is checked, so a refused slot uses up as many random numbers as a
        // free one.
        const paint = paletteColour(palette, random);
        if (isFree(slot, curb, plan, isOnRoadway)) cars.push({ kind, pose: poseIn(slot, plan, paint) });
      }
      // Moves on whether or not a car was put here, by 1.12 to 1.4 lengths, so a skipped place
      // leaves a gap.
      along += length * (1 + LEAST_GAP + random() * (MOST_GAP - LEAST_GAP));
      if (random() < FREE_PLACE.chance) {
        along += length * (FREE_PLACE.least + random() * (FREE_PLACE.most - FREE_PLACE.least));
      }
    }
  }
  return cars;
}

type Slot = Readonly<{
  rear: CityPoint;
  front: CityPoint;
  centre: CityPoint;
  dx: number;
  dz: number;
  length: number;
}>;

/**
 * Both ends lie on the curb's line. In a bend, the slot's length is the straight distance between
 * them, which is shorter than the length asked for.
 */
function slotAt({ line }: Curb, along: number, length: number): Slot {
  const rear = pointAlong(line, along);
  const front = pointAlong(line, along + length);
  const [dx, dz] = [front.x - rear.x, front.z - rear.z];
  const run = Math.hypot(dx, dz) || 1;
  const centre = { x: (rear.x + front.x) / 2, z: (rear.z + front.z) / 2 };
  return { rear, front, centre, dx: dx / run, dz: dz / run, length: run };
}

/**
 * The area is checked again for each slot because the curbs were chosen by their street's middle
 * alone, and a long street can run out of it. The ends are checked too, since a car may reach into
 * a roadway while its centre is clear.
 */
function isFree(slot: Slot, { street }: Curb, plan: CityPlan, isOnRoadway: RoadwayTest): boolean {
  const { rear, front, centre } = slot;
  return (
    isParkingArea(centre) &&
    plan.isLand(centre.x, centre.z) &&
    !isOnRoadway(centre, street, slot, true) &&
    !isOnRoadway(rear, street, slot, false) &&
    !isOnRoadway(front, street, slot, false)
  );
}

/** Nobody should take them for the cars of the call. */
const DUST = { colour: new Color("#8C8A84"), amount: 0.3 };

/**
 * The pitch comes from the ground's heights under both ends. A car that points along positive z
 * gets a heading of minus a quarter turn.
 */
function poseIn({ rear, front, centre, dx, dz, length }: Slot, plan: CityPlan, paint: string): VehiclePose {
  const climb = plan.heightAt(front.x, front.z) - plan.heightAt(rear.x, rear.z);
  return {
    ...centre,
    y: worldHeight(plan.heightAt(centre.x, centre.z)),
    heading: Math.atan2(-dz, dx),
    pitch: Math.atan2(worldHeight(climb), length),
    colour: new Color(paint).lerp(DUST.colour, DUST.amount),
  };
}

/**
 * A kind may stand here only once: each entry gets its own fleet, and a second one would draw the
 * same cars again.
 */
const PARKING_MIX: VehicleMix = [
  {
    kind: "sedan",
    weight: 12,
    palette: ["#E9E7E1", "#9AA0A8", "#2E3138", "#2D3A5A", "#7E2A2A", "#C9C1B0", "#5B6B5E", "#4F7A8C"],
  },
  { kind: "van", weight: 3, palette: ["#E6E2D6", "#5D7B95", "#A8A498"] },
  { kind: "pickup", weight: 3, palette: ["#7C3B2E", "#3B4B5E", "#C2C2BC"] },
  { kind: "convertible", weight: 1, palette: ["#B23A32", "#1F2A44"] },
];

/** Parts of a sedan's. */
const LENGTHS: Readonly<Partial<Record<VehicleKind, number>>> = { pickup: 1.05, convertible: 1.09 };
