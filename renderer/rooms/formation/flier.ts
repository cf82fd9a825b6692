import { Vector3 } from "three";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import type { SpringMaker } from "@/renderer/rooms/engine/spring-maker";
import type { VectorSpring } from "@/renderer/rooms/engine/vector-spring";
import type { Plane } from "./plane";

/** A person in the air. */
export type Flier = {
  person: RoomPerson;
  readonly plane: Plane;
  /** Lets each one idle in its own time. */
  readonly phase: number;
  trip: Trip | undefined;
  /** Seconds until it is gone, for one that departs. */
  leaving: number | undefined;
  readonly place: VectorSpring;
  /** Of the last frame, a second. */
  readonly velocity: Vector3;
  readonly bank: Spring;
  readonly pitch: Spring;
  readonly yaw: Spring;
  readonly waggle: Spring;
  readonly look: Spring;
  readonly voice: Spring;
  readonly size: Spring;
  speaking: number;
  /** False while a new lead has yet to waggle. */
  waggled: boolean;
  roll: Spring | undefined;
  rollAgain: number;
  nextWave: number;
};

/** A change of place, flown in a curve. */
export type Trip = Readonly<{
  /** Of the slot it leads to. */
  key: string;
  from: Vector3;
  /** How far it bulges up and to the side. */
  arc: number;
  swing: number;
  progress: Spring;
}>;

const FLIGHT_SPRINGS = {
  follow: { duration: 0.9, bounce: 0.06 },
  bank: { duration: 0.75, bounce: 0.22 },
  pitch: { duration: 0.6, bounce: 0.18 },
  yaw: { duration: 0.8, bounce: 0.12 },
  waggle: { duration: 0.5, bounce: 0.62 },
  look: { duration: 0.7, bounce: 0.18 },
  voice: { duration: 0.25, bounce: 0.3 },
  size: { duration: 1.4, bounce: 0 },
} as const;

export function createFlier(person: RoomPerson, plane: Plane, { spring, vector }: SpringMaker): Flier {
  return {
    person,
    plane,
    phase: 2 * Math.PI * Math.random(),
    trip: undefined,
    leaving: undefined,
    place: vector(FLIGHT_SPRINGS.follow),
    velocity: new Vector3(),
    bank: spring(FLIGHT_SPRINGS.bank),
    pitch: spring(FLIGHT_SPRINGS.pitch),
    yaw: spring(FLIGHT_SPRINGS.yaw, Math.PI / 2),
    waggle: spring(FLIGHT_SPRINGS.waggle),
    look: spring(FLIGHT_SPRINGS.look),
    voice: spring(FLIGHT_SPRINGS.voice, 1),
    size: spring(FLIGHT_SPRINGS.size, 1),
    speaking: 0,
    waggled: true,
    roll: undefined,
    rollAgain: 0,
    nextWave: 0,
  };
}

/** There at once, and at rest. */
export function putAt({ place, plane }: Flier, position: Vector3): void {
  place.value.copy(position);
  place.velocity.set(0, 0, 0);
  plane.root.position.copy(position);
}

const AVERAGE_REACH = 1.45;

/** A climb on the way up the V, and a dip on the way back. `seconds` follow from the distance unless they are given. */
export function makeTrip(
  { place, plane }: Flier,
  key: string,
  target: Vector3,
  { spring }: SpringMaker,
  seconds?: number,
): Trip {
  const from = place.value.clone();
  const distance = from.distanceTo(target);
  const room = (plane.reach / AVERAGE_REACH) * Math.min(1, distance / 2.5);
  const side = Math.sign(Math.abs(target.z) > 0.1 ? target.z : from.z);
  const isForward = target.x > from.x;
  return {
    key,
    from,
    arc: (isForward ? 1 : -1) * Math.min(2.6, 0.9 + 0.16 * distance) * room,
    swing: (isForward ? side * (1 + 0.18 * distance) : -side * (0.7 + 0.08 * distance)) * room,
    progress: spring({ duration: seconds ?? Math.min(2.8, 1.5 + distance / 9), bounce: 0 }),
  };
}
