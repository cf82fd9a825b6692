/*
 * Keeps one flier for each person in the air and decides who leads and who has gone. `setPeople`
 * admits people, brings them back or sends them off; `follow` picks the leader from the floor;
 * `fly` moves each plane and drops those whose departure is over. They share the `fliers` map,
 * while places come from `order`: a departing flier leaves `order` at once but stays in the map
 * until it has flown off.
 */
import { type Camera, type Scene, Vector3 } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import type { RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import type { SpringMaker } from "@/renderer/rooms/engine/spring-maker";
import type { EventState } from "./event-clock";
import { createFlier, type Flier, makeTrip, putAt } from "./flier";
import { createFlight, WAGGLE } from "./flight";
import type { FormationOrder } from "./formation-order";
import { DESIGNS, type Design } from "./hangar";
import { buildPlane, type FormationKit, type Plane } from "./plane";
import type { Smoke } from "./smoke";

type Needs = Readonly<{
  scene: Scene;
  camera: Camera;
  kit: FormationKit;
  order: FormationOrder;
  events: EventState;
  smoke: Smoke;
  springs: SpringMaker;
}>;

/** Everybody in the air: who comes, who leads, and who leaves. */
export type Squadron = Readonly<{
  setPeople(people: readonly RoomPerson[]): void;
  /** Whoever has held the floor longest leads. */
  follow(floor: readonly string[], time: number): void;
  fly(frame: RoomFrame): void;
  /** A turn around the way of flight, unless one was just flown. */
  roll(id: string, time: number): void;
  /** Also of those who are leaving. */
  count(): number;
  positions(): readonly Vector3[];
  /** Only of those who stay. */
  planeOf(id: string): Plane | undefined;
  dispose(): void;
}>;

/** Where a newcomer comes from, seen from their place. */
const ARRIVAL_OFFSET = new Vector3(-36, -6, 5);
const ARRIVAL_S = 3.2;
const DEPARTURE = { seconds: 3.4, arc: -2 } as const;
/** Whoever has the floor is seen first. */
const SPEAKER_SIZE = 1.4;
const ROLL = { seconds: 1.05, rest: 3 } as const;

export function createSquadron({ scene, camera, kit, order, events, smoke, springs }: Needs): Squadron {
  const { reducedMotion } = kit;
  const fliers = new Map<string, Flier>();
  const positions: Vector3[] = [];
  let localId: string | undefined;
  // `placeAll` doesn't touch this, so the first leader counts as having led forever.
  let leadSince = Number.NEGATIVE_INFINITY;
  let isPlaced = false;
  const flight = createFlight({
    camera,
    order,
    events,
    smoke,
    springs,
    reducedMotion,
    // A function, so that the flight gets whoever leads at the moment it asks.
    leader: () => ({ flier: fliers.get(order.lead() ?? ""), since: leadSince }),
  });

  const flies = (id: string | undefined): id is string =>
    id !== undefined && fliers.has(id) && fliers.get(id)?.leaving === undefined;

  function chooseLead(floor: readonly string[]): string | undefined {
    // With nobody on the floor the present leader stays. Without one, it is the local person, then
    // the first who flies. People on the floor who are leaving are passed over.
    return floor.find(flies) ?? order.lead() ?? (flies(localId) ? localId : [...fliers.keys()].find(flies));
  }

  function lead(id: string | undefined): boolean {
    const flier = fliers.get(id ?? "");
    // False when nothing changes, so `follow` renews the time just for a new leader.
    if (id === undefined || !flier || id === order.lead()) return false;
    order.promote(id);
    flier.waggled = false;
    return true;
  }

  function depart(id: string, flier: Flier): void {
    order.remove(id);
    flier.leaving = DEPARTURE.seconds;
    flier.trip = {
      key: "away",
      from: flier.place.value.clone(),
      arc: DEPARTURE.arc,
      swing: 0,
      progress: springs.spring({ duration: DEPARTURE.seconds, bounce: 0 }),
    };
  }

  function admit(person: RoomPerson): void {
    // The design is chosen before the newcomer is in the map, so it counts the others, also those
    // who are leaving.
    const plane = buildPlane(kit, rarestDesign(fliers.values()), person);
    scene.add(plane.root);
    const flier = createFlier(person, plane, springs);
    fliers.set(person.id, flier);
    order.join(person.id);
    const slot = order.slotOf(person.id);
    if (!slot) return;
    putAt(flier, slot.position);
    if (!isPlaced) return;
    // A clone, as `add` changes the vector and the slot's position has to stay.
    putAt(flier, slot.position.clone().add(ARRIVAL_OFFSET));
    flier.trip = makeTrip(flier, slot.key, slot.position, springs, ARRIVAL_S);
  }

  function update(person: RoomPerson, flier: Flier): void {
    flier.person = person;
    flier.plane.update(person);
    // Someone who returns while flying off keeps the same plane: the departure is dropped and they
    // join the order again.
    if (flier.leaving === undefined) return;
    flier.leaving = undefined;
    flier.trip = undefined;
    order.join(person.id);
  }

  /** The first ones are there at once. */
  function placeAll(): void {
    // Has to come before the loop, as `lead` clears `waggled` and would otherwise leave the first
    // leader due for a waggle.
    lead(chooseLead([]));
    for (const [id, flier] of fliers) {
      const slot = order.slotOf(id);
      if (slot) putAt(flier, slot.position);
      flier.trip = undefined;
      flier.waggled = true;
    }
    isPlaced = true;
  }

  return {
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      // The check on `leaving` keeps a departure from starting anew at each call.
      for (const [id, flier] of fliers) if (!ids.has(id) && flier.leaving === undefined) depart(id, flier);
      for (const person of people) {
        if (person.isLocal) localId = person.id;
        const flier = fliers.get(person.id);
        if (flier) update(person, flier);
        else admit(person);
      }
      // Even an empty first list counts as placed, so whoever comes later flies in.
      if (!isPlaced) placeAll();
    },
    follow(floor, time) {
      if (lead(chooseLead(floor))) leadSince = time;
    },
    fly({ time, dt, floor, level }) {
      // The same array is refilled each frame with the planes' own position vectors, so a caller
      // who wants to keep them has to copy.
      positions.length = 0;
      for (const [id, flier] of fliers) {
        const { isSpeaking } = flier.person;
        // Speaking shows quickly, at a rate of 6, and dies down slowly, at 2.
        flier.speaking += (Number(isSpeaking) - flier.speaking) * smoothing(isSpeaking ? 6 : 2, dt);
        flier.plane.root.scale.setScalar(flier.size.step(floor.includes(id) ? SPEAKER_SIZE : 1, dt));
        const rank = order.slotOf(id)?.rank ?? 0;
        flight.flyPlane(flier, time, dt, rank, level(id));
        flight.playGestures(id, flier, time, rank);
        // A new leader waggles once, after four fifths of the trip; without a trip the progress
        // counts as 1.
        if (
          id === order.lead() &&
          !flier.waggled &&
          !reducedMotion &&
          (flier.trip?.progress.value ?? 1) > 0.8
        ) {
          flier.waggled = true;
          flier.waggle.velocity += WAGGLE.honour;
        }
        if (flier.leaving !== undefined && flier.leaving <= 0) {
          flier.plane.dispose();
          fliers.delete(id);
        } else positions.push(flier.plane.root.position);
      }
    },
    roll(id, time) {
      const flier = fliers.get(id);
      // After a roll at time 10, the next is refused until 13.
      if (!flier || reducedMotion || time < flier.rollAgain) return;
      flier.roll = springs.spring({ duration: ROLL.seconds, bounce: 0 });
      flier.rollAgain = time + ROLL.rest;
    },
    count: () => fliers.size,
    positions: () => positions,
    planeOf: (id) => (flies(id) ? fliers.get(id)?.plane : undefined),
    dispose() {
      for (const { plane } of fliers.values()) plane.dispose();
      fliers.clear();
    },
  };
}

/** The one that the fewest fly. Of equals, the first. */
function rarestDesign(fliers: Iterable<Flier>): Design {
  // Each design starts at 0, so one that nobody flies wins. With counts of 2, 1 and 1, the second
  // is taken.
  const counts = new Map<Design, number>(DESIGNS.map((design) => [design, 0]));
  for (const { plane } of fliers) counts.set(plane.design, (counts.get(plane.design) ?? 0) + 1);
  const fewest = Math.min(...counts.values());
  return DESIGNS.find((design) => counts.get(design) === fewest) ?? DESIGNS[0];
}
