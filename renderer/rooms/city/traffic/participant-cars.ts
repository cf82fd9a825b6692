import { Color, PlaneGeometry, type Scene, Vector3 } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { FaceBadge } from "./face-badge";
import { type DriverHome, StreetDriver } from "./street-driver";
import { standOnStreet, type VehicleFleets } from "./traffic-drivers";
import type { VehiclePose } from "./vehicle-fleet";
import type { VehicleKind } from "./vehicle-kinds";

export type ParticipantFrame = Readonly<{
  /** Seconds since the room opened. */
  time: number;
  dt: number;
  /** Who holds the floor, by id. */
  floor: readonly string[];
  /** How loud somebody speaks, from 0 to 1. */
  level(id: string): number;
  /** How far the next car is, in map units. */
  ahead(driver: StreetDriver): number;
  fleets: VehicleFleets;
  zoom: number;
}>;

type ParticipantCar = {
  person: RoomPerson;
  /** When the person left, in the room's time. */
  leaving: number | undefined;
  readonly home: DriverHome;
  readonly driver: StreetDriver;
  readonly model: VehicleKind;
  readonly colour: Color;
  readonly bubble: FaceBadge;
  /** How far the voice lifts the car, in art pixels on the screen, and how far it rocks it, in radians. */
  readonly hop: Spring;
  readonly lean: Spring;
  /** How far the name rises over the car, above the bubble. In art pixels. */
  readonly label: Spring;
  /** The car's top. */
  readonly at: Vector3;
};

const STREETS = [StreetKind.Major, StreetKind.Collector];
/** In map units per second. */
const CRUISE = 0.28;
/** These cars are longer than the traffic's, for which drivers keep their distance. In map units. */
const EXTRA_GAP = 0.06;
/** The radius of the part of the city that a car keeps to, in map units. */
export const NEIGHBOURHOOD = 2.2;
/** Art pixels on the screen at every zoom: the car's top over the ground, and the bubble over that. */
const TOP = 2;
const BUBBLE_GAP = 2;
const LABEL_GAP = 1;

/** Everybody in the call drives a car. Whoever holds the floor stops and shows their face. */
export class ParticipantCars {
  /** They change with the people. */
  readonly drivers: StreetDriver[] = [];
  readonly #scene: Scene;
  readonly #plan: CityPlan;
  readonly #streets: StreetGraph;
  readonly #faces: RoomFaces;
  readonly #reducedMotion: boolean;
  readonly #cars = new Map<string, ParticipantCar>();
  readonly #square = new PlaneGeometry();
  readonly #resolution = { columns: 1, rows: 1 };
  #zoom = 1;
  #time = 0;
  #created = 0;
  #isUnderway = false;

  constructor(scene: Scene, plan: CityPlan, streets: StreetGraph, faces: RoomFaces, reducedMotion: boolean) {
    this.#scene = scene;
    this.#plan = plan;
    this.#streets = streets;
    this.#faces = faces;
    this.#reducedMotion = reducedMotion;
  }

  /** The whole list each time. Whoever comes later drives in from the south. */
  setPeople(people: readonly RoomPerson[]): void {
    const present = new Set(people.map(({ id }) => id));
    for (const [id, car] of this.#cars) {
      if (present.has(id) || car.leaving !== undefined) continue;
      if (this.#reducedMotion) this.#remove(id, car);
      else {
        car.leaving = this.#time;
        car.driver.home = EXIT;
      }
    }
    for (const person of people) {
      const car = this.#cars.get(person.id);
      if (car) {
        car.person = person;
        car.leaving = undefined;
        car.driver.home = car.home;
        car.bubble.update(person);
      } else this.#add(person);
    }
    this.#isUnderway = true;
  }

  /** To be called between `begin` and `end` of the fleets. */
  frame(frame: ParticipantFrame): void {
    this.#time = frame.time;
    this.#zoom = frame.zoom;
    for (const [id, car] of this.#cars) {
      if (hasLeft(car, frame.time)) this.#remove(id, car);
      else this.#drive(id, car, frame);
    }
  }

  /** Writes the middle of all cars. False without any. */
  middle(out: Vector3): boolean {
    out.setScalar(0);
    for (const { at } of this.#cars.values()) out.add(at);
    if (this.#cars.size > 0) out.divideScalar(this.#cars.size);
    return this.#cars.size > 0;
  }

  /** The middles of the neighbourhoods in which everybody's cars keep, on the ground. */
  neighbourhoods(): Vector3[] {
    return [...this.#cars.values()]
      .filter(({ leaving }) => leaving === undefined)
      .map(({ home: { x, z } }) => new Vector3(x, worldHeight(this.#plan.heightAt(x, z)), z));
  }

  /** Writes where a person's car is. False for whoever has none or leaves. */
  at(id: string, out: Vector3): boolean {
    const car = this.#cars.get(id);
    if (!car || car.leaving !== undefined) return false;
    out.copy(car.at);
    return true;
  }

  /** Writes where a person's name stands. */
  labelAt(id: string, out: Vector3): boolean {
    const car = this.#cars.get(id);
    if (!car || car.leaving !== undefined) return false;
    const rise = BUBBLE_GAP + Math.max(0, car.label.value) + LABEL_GAP;
    out.copy(car.at).setY(car.at.y + worldHeight(rise / this.#zoom));
    return true;
  }

  headHeight(id: string): number {
    return worldHeight((this.#cars.get(id)?.label.value ?? 0) / this.#zoom);
  }

  /** In art pixels. */
  setResolution(columns: number, rows: number): void {
    Object.assign(this.#resolution, { columns, rows });
    for (const { bubble } of this.#cars.values()) bubble.setResolution(columns, rows);
  }

  dispose(): void {
    for (const [id, car] of this.#cars) this.#remove(id, car);
    this.#square.dispose();
  }

  #add(person: RoomPerson): void {
    const seed = hashText(person.key);
    const home = { ...cityPoint(...carHome(this.#created)), radius: NEIGHBOURHOOD };
    this.#created++;
    const from = this.#isUnderway && !this.#reducedMotion ? ARRIVAL : home;
    const start = this.#streets.nearest(from.x, from.z, STREETS);
    if (!start) return;
    const random = seededRandom(seed);
    const cruise = CRUISE * (0.9 + 0.2 * random());
    const driver = new StreetDriver({ start, cruise, home, random, kinds: STREETS });
    const bubble = new FaceBadge(this.#scene, this.#square, this.#faces, person, this.#reducedMotion);
    bubble.setResolution(this.#resolution.columns, this.#resolution.rows);
    const { spring } = springMaker(this.#reducedMotion);
    this.drivers.push(driver);
    this.#cars.set(person.id, {
      person,
      leaving: undefined,
      home,
      driver,
      model: PARTICIPANT_MODELS[seed % PARTICIPANT_MODELS.length] as VehicleKind,
      colour: new Color(outfitColor(person.key)),
      bubble,
      hop: spring({ duration: 0.28, bounce: 0.45 }),
      lean: spring({ duration: 0.5, bounce: 0.3 }),
      label: spring({ duration: 0.4, bounce: 0.15 }),
      at: new Vector3(driver.x, worldHeight(this.#plan.heightAt(driver.x, driver.z)), driver.z),
    });
  }

  #remove(id: string, { bubble, driver }: ParticipantCar): void {
    bubble.dispose();
    this.#cars.delete(id);
    this.drivers.splice(this.drivers.indexOf(driver), 1);
  }

  #drive(
    id: string,
    car: ParticipantCar,
    { time, dt, floor, level, ahead, fleets, zoom }: ParticipantFrame,
  ): void {
    const { driver, hop, lean, at } = car;
    const hasFloor = car.leaving === undefined && floor.includes(id);
    const voice = hasFloor ? level(id) : 0;
    driver.hold = hasFloor;
    if (!this.#reducedMotion) {
      driver.drive(dt, ahead(driver) - EXTRA_GAP);
      hop.step(2.4 * voice, dt);
      lean.step(0.08 * voice * Math.sin(9 * time), dt);
    }
    standOnStreet(pose, this.#plan, driver);
    // Seen from near, a car would otherwise hop onto the roofs.
    pose.lift = Math.max(0, hop.value) / zoom;
    pose.roll = lean.value;
    pose.colour = car.colour;
    pose.hazard = car.person.isHandRaised ? 1 : 0;
    fleets[car.model].place(pose);

    at.set(pose.x, pose.y + worldHeight(pose.lift + TOP / zoom), pose.z);
    anchor.copy(at).setY(at.y + worldHeight(BUBBLE_GAP / zoom));
    car.bubble.frame(anchor, hasFloor, voice, dt);
    car.label.step(car.bubble.reach, dt);
  }
}

const pose: VehiclePose = { x: 0, y: 0, z: 0, heading: 0, pitch: 0, colour: 0 };
const anchor = new Vector3();

const PARTICIPANT_MODELS: readonly VehicleKind[] = ["sedan", "taxi", "waymo", "van", "pickup", "convertible"];

const ARRIVAL = cityPoint(37.748, -122.4183);
/** Whoever leaves heads for it. */
const EXIT: DriverHome = { x: ARRIVAL.x, z: ARRIVAL.z + 6, radius: 1 };

function hasLeft({ leaving, driver }: ParticipantCar, time: number): boolean {
  if (leaving === undefined) return false;
  return time - leaving > 30 || Math.hypot(driver.x - EXIT.x, driver.z - EXIT.z) < 2;
}

/** Latitude and longitude of a neighbourhood. They are handed out in the order in which people come. */
const carHome = (number: number): readonly [latitude: number, longitude: number] =>
  CAR_HOMES[number % CAR_HOMES.length] ?? CAR_HOMES[0];

export const CAR_HOMES = [
  [37.7763, -122.4346],
  [37.8008, -122.41],
  [37.7946, -122.3999],
  [37.8008, -122.437],
  [37.7814, -122.394],
  [37.792, -122.434],
  [37.792, -122.413],
  [37.7765, -122.424],
  [37.788, -122.4075],
  [37.759, -122.4214],
  [37.77, -122.446],
  [37.762, -122.435],
  [37.8015, -122.4195],
  [37.8065, -122.417],
  [37.7941, -122.4078],
  [37.783, -122.465],
] as const;
