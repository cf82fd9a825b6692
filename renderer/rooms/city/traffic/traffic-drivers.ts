/*
 * Makes the city's moving cars and, frame by frame, drives them and hands them to the fleets. The
 * constructor draws each car's kind, start, home, speed and colour from one seeded sequence, so
 * the same plan and streets give the same cars. In a frame every driver moves first, then those in
 * view are written into a shared pose and placed. The caller supplies the distance to the next
 * car, and can file the same driver objects through the public list.
 */
import { Color } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { CITY_BOUNDS, isInBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { Crossing, StreetGraph } from "@/renderer/rooms/city/street-graph";
import { type PixelCamera, worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { slopeUnder } from "./rail-slope";
import { StreetDriver } from "./street-driver";
import type { VehicleFleet, VehiclePose } from "./vehicle-fleet";
import { paletteColour, type VehicleKind, type VehicleMix, weightedPick } from "./vehicle-kinds";

export type VehicleFleets = Readonly<Record<VehicleKind, VehicleFleet>>;

type TrafficCar = Readonly<{ driver: StreetDriver; kind: VehicleKind; colour: Color }>;

/**
 * A thousand crossings give 60 cars.
 */
const CARS_PER_CROSSING = 0.06;
/** Map units beyond the frame of play where cars still drive. */
const MARGIN = 3;
/**
 * Used twice for a freeway car: to find its starting place and to limit where it may drive.
 */
const FREEWAYS = [StreetKind.Freeway, StreetKind.Ramp];
const TOWN_STREETS = [StreetKind.Major, StreetKind.Collector, StreetKind.Street, StreetKind.ParkRoad];

/** The city's own cars, the same at every opening. */
export class TrafficDrivers {
  /**
   * The very objects that frame moves, in the order of the cars, so their positions are always
   * current.
   */
  readonly drivers: readonly StreetDriver[];
  readonly #cars: readonly TrafficCar[];
  readonly #plan: CityPlan;

  constructor(plan: CityPlan, streets: StreetGraph) {
    this.#plan = plan;
    this.#cars = makeCars(streets);
    this.drivers = this.#cars.map(({ driver }) => driver);
  }

  count(kind: VehicleKind): number {
    return this.#cars.filter((car) => car.kind === kind).length;
  }

  /** `ahead` is how far the next car is, in map units. Cars that the camera can't see drive on, but aren't placed. */
  frame(
    dt: number,
    ahead: (driver: StreetDriver) => number,
    fleets: VehicleFleets,
    reducedMotion: boolean,
    { mayShow }: Pick<PixelCamera, "mayShow">,
  ): void {
    // With reduced motion nobody drives, but the cars are still placed below where they stand.
    if (!reducedMotion) for (const { driver } of this.#cars) driver.drive(dt, ahead(driver));
    for (const { driver, kind, colour } of this.#cars) {
      if (!mayShow(driver)) continue;
      standOnStreet(pose, this.#plan, driver);
      pose.colour = colour;
      fleets[kind].place(pose);
    }
  }
}

/**
 * Shared by all cars. That works because a fleet's place copies the numbers into its own buffers
 * before the next car overwrites them.
 */
const pose: VehiclePose = { x: 0, y: 0, z: 0, heading: 0, pitch: 0, colour: 0 };

const PITCH_REACH = 0.35;

/** Writes where a driver's car stands. Its slope is that of a stretch of street, since the ground itself is rougher. */
export function standOnStreet(
  pose: VehiclePose,
  plan: Pick<CityPlan, "heightAt">,
  driver: StreetDriver,
): void {
  const { x, z, heading, braking } = driver;
  pose.x = x;
  pose.y = worldHeight(plan.heightAt(x, z));
  pose.z = z;
  pose.heading = heading;
  // The slope is taken over 0.7 map units of street.
  pose.pitch = slopeUnder(plan, driver, 2 * PITCH_REACH);
  pose.brake = braking ? 1 : 0;
}

/**
 * One random sequence runs through all cars in turn, so one more or one fewer draw for a car
 * changes every car after it.
 */
function makeCars(streets: StreetGraph): TrafficCar[] {
  const random = seededRandom(hashText("san francisco traffic"));
  const { x0, z0, x1, z1 } = CITY_BOUNDS;
  const around = { x0: x0 - MARGIN, z0: z0 - MARGIN, x1: x1 + MARGIN, z1: z1 + MARGIN };
  const crossings = streets.crossings.filter(({ x, z }) => isInBox(around, x, z));
  const cars = Array.from({ length: Math.round(crossings.length * CARS_PER_CROSSING) }, (_, number) =>
    makeCar(number, crossings, streets, random),
  );
  // A car without a starting place is left out, so there may be fewer than the share of crossings
  // asks for.
  return cars.filter((car) => car !== undefined);
}

function makeCar(
  number: number,
  crossings: readonly Crossing[],
  streets: StreetGraph,
  random: () => number,
): TrafficCar | undefined {
  const { kind, palette } = weightedPick(TRAFFIC_MIX, random);
  const crossing = crossings[Math.floor(random() * crossings.length)];
  if (!crossing) return undefined;
  // About one car in seven starts on a freeway, at the point nearest to the crossing that it drew.
  // The others start at the crossing itself.
  const isOnFreeway = random() < 0.15;
  const start = isOnFreeway ? streets.nearest(crossing.x, crossing.z, FREEWAYS) : crossing;
  if (!start) return undefined;
  // The home lies up to 3 units from the start along each axis. Its radius is 12 for a freeway car
  // and from 2 to 5 in town.
  const home = {
    x: homely(start.x + (random() - 0.5) * 6),
    z: homely(start.z + (random() - 0.5) * 6),
    radius: isOnFreeway ? 12 : 2 + 3 * random(),
  };
  // Freeway cars get 0.45 to 0.65, buses 0.14 to 0.24 and the rest 0.18 to 0.28.
  const cruise = isOnFreeway ? 0.45 + 0.2 * random() : (kind === "bus" ? 0.14 : 0.18) + 0.1 * random();
  // The driver has a sequence of its own, seeded by the car's number, so what it draws on the road
  // doesn't disturb how the other cars are made.
  const driver = new StreetDriver({
    start,
    cruise,
    home,
    random: seededRandom(hashText(`car ${number}`)),
    kinds: isOnFreeway ? FREEWAYS : TOWN_STREETS,
  });
  return { driver, kind, colour: new Color(paletteColour(palette, random)) };
}

/** Not at the very edge of the map. */
const homely = (coordinate: number): number => Math.min(156, Math.max(4, coordinate));

/**
 * The weights are relative and add up to 23, of which a sedan has 10. Each kind named here needs a
 * fleet in VehicleFleets.
 */
const TRAFFIC_MIX: VehicleMix = [
  {
    kind: "sedan",
    weight: 10,
    palette: ["#E9E7E1", "#9AA0A8", "#2E3138", "#2D3A5A", "#7E2A2A", "#C9C1B0", "#5B6B5E"],
  },
  { kind: "taxi", weight: 3, palette: ["#F2C230"] },
  { kind: "waymo", weight: 4, palette: ["#F4F4F2"] },
  { kind: "pickup", weight: 2, palette: ["#7C3B2E", "#3B4B5E", "#C2C2BC"] },
  { kind: "van", weight: 2, palette: ["#E6E2D6", "#5D7B95"] },
  { kind: "convertible", weight: 1, palette: ["#B23A32", "#1F2A44"] },
  { kind: "bus", weight: 1, palette: ["#E8E4DA"] },
];
