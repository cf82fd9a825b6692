/*
 * Keeps one pod for each person in the room and moves them all every frame. A new list of people
 * adds, renews and removes pods; a frame then takes in voices and reactions, gives each pod a
 * destination by its person's place on the floor, and flies it there. Pods are kept by id in a map
 * that every method reads, so positions handed out are the moving ones. The flight steps the
 * springs along the trip and passes the motion it measured on to the rider's animation.
 */
import { MathUtils, type Scene, Vector3 } from "three";
import { blendAngle, smoothing } from "@/renderer/rooms/engine/easing";
import { lowestFree } from "@/renderer/rooms/engine/lowest-free";
import type { RoomFaces, RoomFrame, RoomPerson } from "@/renderer/rooms/engine/room";
import { createEmptyPods } from "./pod-templates";
import { animateRider } from "./rider";
import type { SenateModel } from "./senate-model";
import { createSenatePod, type SenatePod } from "./senate-pod";
import { createSpeakerBeams } from "./speaker-beam";
import { type placesOf, planTrip, type SenateTrip } from "./trips";

/** A person as the droid sees them. The position is the pod's own, and moves with it. */
export type SenatePerson = Readonly<{ id: string; position: Vector3; isLocal: boolean }>;

export type SenatePods = Readonly<{
  people(): readonly SenatePerson[];
  positionOf(id: string): Vector3 | undefined;
  /** Beside the model's. */
  sizeOf(id: string): number;
  anyoneSpeaks(): boolean;
  setPeople(people: readonly RoomPerson[]): void;
  /** Returns the loudest voice, and where the first person on the floor is. */
  frame(frame: RoomFrame): Readonly<{ loudest: number; speaker: Vector3 | undefined }>;
  dispose(): void;
}>;

type Needs = Readonly<{
  model: SenateModel;
  scene: Scene;
  faces: RoomFaces;
  places: ReturnType<typeof placesOf>;
  reducedMotion: boolean;
}>;

/** Whoever has the floor is seen first, in front of full tiers too. */
const SPEAKER_SIZE = { onRostrum: 1.5, beside: 1.3 };

/**
 * Without a trip, or with one to a seat, a pod has the model's size. Spot 0 gives 1.5, and each
 * further spot 1.3.
 */
function sizeAt(to: SenateTrip["to"] | undefined): number {
  if (typeof to !== "number") return 1;
  return to === 0 ? SPEAKER_SIZE.onRostrum : SPEAKER_SIZE.beside;
}

export function createSenatePods(needs: Needs): SenatePods {
  const { model, scene, faces, places, reducedMotion } = needs;
  const empty = createEmptyPods(model, scene);
  const beams = createSpeakerBeams();
  const pods = new Map<string, SenatePod>();
  const flight = createFlight(reducedMotion);
  let people: readonly SenatePerson[] = [];
  let speaks = false;

  function podOf(person: RoomPerson): SenatePod {
    const known = pods.get(person.id);
    if (known) return known;
    // setPeople removes those who left before it comes here, so their seats are open again.
    const seat = lowestFree(occupiedSeats());
    const pod = createSenatePod(person, seat, places.seatPlace(seat), { model, faces, beams, reducedMotion });
    pods.set(person.id, pod);
    scene.add(pod.root);
    return pod;
  }

  const occupiedSeats = () => new Set([...pods.values()].map(({ seat }) => seat));

  /** Those who hold the floor stand at the rostrum in their order, all others at their seats. */
  function send(id: string, pod: SenatePod, floor: readonly string[]): void {
    const spot = floor.indexOf(id);
    const to = spot < 0 ? "seat" : spot;
    // This runs every frame, but a trip is planned only when the destination changes. If the floor
    // goes from [a, b] to [b], b's spot turns from 1 to 0 and b flies on. A new pod has no trip
    // yet and gets one to its own seat.
    if (pod.trip?.to === to) return;
    const place = spot < 0 ? places.seatPlace(pod.seat) : places.spotPlace(spot);
    // Starts from where the springs are now, so a pod sent elsewhere in mid-flight doesn't jump.
    pod.trip = planTrip(to, pod.place.value, pod.springs.yaw.value, place);
  }

  return {
    people: () => people,
    positionOf: (id) => pods.get(id)?.root.position,
    sizeOf: (id) => pods.get(id)?.root.scale.y ?? 1,
    anyoneSpeaks: () => speaks,
    setPeople(next) {
      speaks = next.some(({ isSpeaking }) => isSpeaking);
      const listed = new Set(next.map(({ id }) => id));
      // A Map allows the entry being visited to be deleted during the loop.
      for (const [id, pod] of pods) {
        if (listed.has(id)) continue;
        pods.delete(id);
        pod.dispose();
      }
      // Someone known keeps their pod, with its seat and motion. Only the person's data and face
      // are renewed.
      for (const person of next) {
        const pod = podOf(person);
        pod.person = person;
        pod.face.update(person);
      }
      // Comes after both loops, when it is settled which seats are taken.
      empty.show(occupiedSeats());
      people = [...pods].map(([id, { root, person }]) => ({
        id,
        position: root.position,
        isLocal: person.isLocal,
      }));
    },
    frame({ time, dt, floor, reacted, level }) {
      let loudest = 0;
      for (const [id, pod] of pods) {
        loudest = Math.max(loudest, level(id));
        // Speaking rises at a rate of 6 and fades at 2, so a short pause doesn't end it abruptly.
        const [goal, rate] = pod.person.isSpeaking ? [1, 6] : [0, 2];
        pod.speaking += (goal - pod.speaking) * smoothing(rate, dt);
        if (!reacted.includes(id)) continue;
        pod.reactedAt = time;
        // Added to the present velocity, so a reaction during a hop pushes it further. With
        // reduced motion only the time is noted.
        if (!reducedMotion) pod.springs.hop.velocity += 2.4;
      }
      // Leaves out those on the floor who have no pod, so they leave no gap at the rostrum: with
      // [x, b] and no pod for x, b gets spot 0. The list itself is reused when nobody is missing.
      const present = floor.every((id) => pods.has(id)) ? floor : floor.filter((id) => pods.has(id));
      // send goes first, because the flight does nothing without a trip and the size is chosen by
      // its destination.
      for (const [id, pod] of pods) {
        send(id, pod, present);
        flight.step(pod, time, dt, level(id));
        pod.root.scale.setScalar(pod.springs.size.step(sizeAt(pod.trip?.to), dt));
      }
      const [first] = present;
      return { loudest, speaker: first === undefined ? undefined : pods.get(first)?.root.position };
    },
    dispose() {
      for (const pod of pods.values()) pod.dispose();
      pods.clear();
      people = [];
      empty.dispose();
      beams.dispose();
    },
  };
}

/** Moves pods along their trips. What it reckons with is made once. */
function createFlight(reducedMotion: boolean) {
  // These vectors serve all pods in turn, and moment holds the same acceleration vector. Whoever
  // needs a value beyond one step must copy it.
  const [goal, ahead, acceleration] = [new Vector3(), new Vector3(), new Vector3()];
  const moment = { time: 0, dt: 0, acceleration, travelHeading: 0, level: 0, reducedMotion };

  function step(pod: SenatePod, time: number, dt: number, level: number): void {
    const { trip, place, velocity, root, springs } = pod;
    if (!trip) return;
    // Clamped, because a spring may pass its goal and the path ends at 1.
    const progress = Math.min(1, Math.max(0, trip.progress.step(1, dt)));
    // Turns the share of the length flown into the curve's own parameter, so that widely spaced
    // points don't make the pod faster.
    const at = trip.path.getUtoTmapping(progress, progress * trip.path.getLength());
    // The direction comes from a point just ahead and one just behind. goal holds the latter for a
    // moment and gets the real point only afterwards.
    trip.path.getPoint(Math.min(1, at + NEARBY), ahead);
    trip.path.getPoint(Math.max(0, at - NEARBY), goal);
    ahead.sub(goal).normalize();
    trip.path.getPoint(at, goal);

    // On a steep climb or descent little of the direction is horizontal, and a heading taken from
    // it would be erratic. The destination's heading is used there.
    const travelHeading = Math.hypot(ahead.x, ahead.z) > 0.3 ? Math.atan2(ahead.x, ahead.z) : trip.heading;
    // The pod turns into its direction of travel between 3% and 22% of the way, and to its final
    // heading between 55% and 93%.
    const underway = blendAngle(trip.fromHeading, travelHeading, MathUtils.smoothstep(progress, 0.03, 0.22));
    const heading = blendAngle(underway, trip.heading, MathUtils.smoothstep(progress, 0.55, 0.93));

    // Keeps a frame of no duration from dividing by zero.
    const span = Math.max(dt, 0.001);
    // Until the new values are known, acceleration holds the old velocity and velocity the old
    // position, so the order of these lines matters. Going from 1 to 1.1 in 0.05 s gives a
    // velocity of 2; if it was 1 before, the acceleration is 20.
    acceleration.copy(velocity);
    velocity.copy(root.position);
    root.position.copy(place.step(goal, dt));
    velocity.subVectors(root.position, velocity).divideScalar(span);
    acceleration.subVectors(velocity, acceleration).divideScalar(span);
    root.rotation.y = springs.yaw.turn(heading, dt);

    animateRider(pod, Object.assign(moment, { time, dt, travelHeading, level }));
  }

  return { step };
}

/** How far around a point its path's direction is measured. */
const NEARBY = 0.0001;
