/*
 * Runs the assistant's droid from its arrival to its departure. `setCompanion` records who is
 * there, and the next `frame` acts on it: it eases the moods, asks for a place, flies towards it
 * on a spring and hands the measured motion to the animation. After the companion has gone, frames
 * go on until the droid is out of view. The presence flags and the last frame's time are shared
 * between the two, so arriving and leaving depend on frames being run.
 */
import { type Camera, type Object3D, type Scene, Vector3 } from "three";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { FreeBand } from "./chamber-view";
import { createDroidAnimation, DROID_SPRINGS } from "./droid-animation";
import { createDroidBody } from "./droid-body";
import { createDroidPlace } from "./droid-place";
import type { SenatePerson } from "./senate-pods";

export type SenateDroid = Readonly<{
  /** `lookAt` draws its eyes while nobody holds the floor. */
  frame(frame: RoomFrame, people: readonly SenatePerson[], lookAt: Vector3 | undefined): void;
  setCompanion(companion: RoomCompanion | undefined): void;
  /** Writes where its middle is. False while that isn't in view. */
  middleAt(out: Vector3): boolean;
  fit(band: FreeBand, pixel: number): void;
  dispose(): void;
}>;

type Surroundings = Readonly<{
  scene: Scene;
  camera: Camera;
  reducedMotion: boolean;
  podium: Vector3;
  labelHeight: number;
  /** Where to fly first, so as not to cross the column. */
  waypoint(from: Vector3, to: Vector3): Vector3;
}>;

/** Who joins a room that has stood this long flies in. */
const FLY_IN_AFTER = 1;

/** The assistant, as a small droid that hovers near the podium. */
export function createDroid(model: Object3D, surroundings: Surroundings): SenateDroid {
  const { scene, camera, reducedMotion, podium, labelHeight, waypoint } = surroundings;
  // Against the camera's direction of view, as a heading in which 0 points along z.
  const toViewer = camera.getWorldDirection(new Vector3()).negate();
  const facing = Math.atan2(toViewer.x, toViewer.z);
  const body = createDroidBody(model);
  const { outer, inner } = body;
  outer.visible = false;
  scene.add(outer);
  const places = createDroidPlace({ camera, podium, labelHeight, facing, reducedMotion });

  const { spring, vector } = springMaker(reducedMotion);
  const place = vector(DROID_SPRINGS.follow);
  const feeling = () => spring(DROID_SPRINGS.mood);
  const mood = { talk: feeling(), busy: feeling(), doze: feeling() };
  const voice = spring(DROID_SPRINGS.voice);
  const animate = createDroidAnimation(body, facing, reducedMotion);

  const [target, velocity, acceleration, looked] = [
    new Vector3(),
    new Vector3(),
    new Vector3(),
    new Vector3(),
  ];
  let companion: RoomCompanion | undefined;
  // Stays true while it flies out, after the companion is gone. `needsPlacing` means it has
  // arrived but has no position yet.
  let isPresent = false;
  let needsPlacing = false;
  let fliesIn = false;
  let lastTime = 0;
  let workDoneAt = Number.NEGATIVE_INFINITY;

  function settleAt(point: Vector3): void {
    place.value.copy(point);
    // Clears the spring's speed as well, or it would shoot off with what was left from an earlier
    // visit.
    place.velocity.set(0, 0, 0);
    outer.position.copy(point);
  }

  // Steers for a point 2.5 beyond the nearer side and counts as gone past 1, so it needn't come to
  // rest first. True once it is gone.
  function leave(): boolean {
    places.offScreen(outer.position, target);
    isPresent = places.beyondSides(outer.position) <= 1;
    outer.visible = isPresent;
    return !isPresent;
  }

  function move(to: Vector3, dt: number): void {
    // A frame without elapsed time would otherwise divide by zero.
    const span = Math.max(dt, 0.001);
    // The vectors first hold older values: `acceleration` the last velocity, `velocity` the last
    // position. Moving 0.05 in 0.02 seconds then gives a speed of 2.5. Swapping these lines would
    // lose one of them.
    acceleration.copy(velocity);
    velocity.copy(outer.position);
    outer.position.copy(place.step(to, dt));
    velocity.subVectors(outer.position, velocity).divideScalar(span);
    acceleration.subVectors(velocity, acceleration).divideScalar(span);
  }

  function frame(
    { time, dt, floor, level }: RoomFrame,
    people: readonly SenatePerson[],
    lookAt: Vector3 | undefined,
  ): void {
    // Noted even when nobody is there, because `setCompanion` uses it to tell whether the room has
    // stood for a while.
    lastTime = time;
    outer.visible = companion !== undefined || isPresent;
    if (!outer.visible) return;
    const isSilenced = companion?.isSilenced === true;
    // Being silenced overrules talking and working, and puts it to sleep.
    const talk = mood.talk.step(companion?.isSpeaking && !isSilenced ? 1 : 0, dt);
    const busy = mood.busy.step(companion?.isWorking && !isSilenced ? 1 : 0, dt);
    const doze = mood.doze.step(isSilenced ? 1 : 0, dt);
    const loud = voice.step(companion ? level(companion.id) : 0, dt);

    let goal = target;
    if (companion) {
      places.choose(people, floor, { time, talk, doze }, target);
      // Waits for a frame because the place depends on the people. `acceleration` only lends its
      // storage here, as `move` overwrites it.
      if (needsPlacing) {
        needsPlacing = false;
        velocity.set(0, 0, 0);
        settleAt(fliesIn ? places.offScreen(target, acceleration) : target);
      }
      // Asked again each frame from where it is now, so it turns from the detour to the target by
      // itself.
      goal = waypoint(outer.position, target);
    } else if (leave()) return;
    move(goal, dt);

    const speaker = people.find(({ id }) => id === floor[0]);
    // Looks above the speaker's position rather than at it, and at `lookAt` if the floor's first
    // id matches nobody.
    const seen = speaker ? looked.copy(speaker.position).setY(speaker.position.y + 1.2) : lookAt;
    animate({ time, dt, talk, busy, doze, loud, velocity, acceleration, workDoneAt, lookAt: seen });
  }

  return {
    frame,
    setCompanion(next) {
      // One who returns while the droid is still flying out finds it turning back from where it
      // is, without being placed anew.
      if (next && !isPresent) {
        needsPlacing = true;
        fliesIn = lastTime > FLY_IN_AFTER;
        isPresent = true;
      }
      // Who leaves before the first frame has never been here.
      if (!next && needsPlacing) isPresent = needsPlacing = false;
      // Compares the old companion with the new, so a change of state has to come as a new object.
      // Changing the old one in place would skip the roll.
      if (next && companion?.isWorking && !next.isWorking) workDoneAt = lastTime;
      companion = next;
    },
    middleAt(out) {
      if (!outer.visible) return false;
      // Taken from the inner group, so that it follows the bobbing too. `out` is written even if
      // the point turns out to lie outside the band.
      inner.getWorldPosition(out);
      return places.isInBand(out);
    },
    fit: places.fit,
    dispose: body.dispose,
  };
}
