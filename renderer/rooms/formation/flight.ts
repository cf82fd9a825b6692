/*
 * Moves one aircraft at a time, once a frame. `flyPlane` finds a target on the way to the slot,
 * adds some wandering, lets a spring follow it and derives the attitude from the speed that
 * results; then the head turns and the metal glints, both from the new position. `playGestures`
 * just kicks the waggle spring and asks for smoke, so its effect on the wings shows the next time
 * the aircraft moves. The vectors for working are shared by these steps, and `target` carries the
 * result from one to the next.
 */
import { type Camera, MathUtils, Vector3 } from "three";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { SpringMaker } from "@/renderer/rooms/engine/spring-maker";
import type { EventState } from "./event-clock";
import { type Flier, makeTrip } from "./flier";
import type { FormationOrder } from "./formation-order";
import type { Smoke } from "./smoke";

/** The sun stands there, seen from the formation. */
export const SUN_LIGHT = new Vector3(-0.55, 0.85, 0.75).normalize();

/** Where somebody who leaves flies to, from where they were. */
const DEPARTURE_OFFSET = new Vector3(-44, -10, 12);

/** Faces stay readable from further away, where many people need it. */
const HEAD = { scale: 1.45, distance: 30, growth: 1.5 } as const;
/** Everybody looks at a new lead for a moment. */
const NEW_LEAD_GLANCE = { seconds: 2.2, angle: 0.4 } as const;
const SMOKE_OUTLET = new Vector3(0, 0.15, -1.1);
const WAVE_EVERY_S = 2.6;
/**
 * Seconds between one rank and the next, and seconds of smoke after a salute begins.
 */
const SALUTE = { apart: 0.4, smoke: 4 } as const;
/** How hard the wings rock. */
export const WAGGLE = { hand: 3.2, honour: 4.6 } as const;

const UP = new Vector3(0, 1, 0);
const AHEAD = new Vector3(0, 0, 1);

type Needs = Readonly<{
  camera: Camera;
  order: FormationOrder;
  events: EventState;
  smoke: Smoke;
  springs: SpringMaker;
  reducedMotion: boolean;
  /** Whom everybody follows, and since when. */
  leader(): Readonly<{ flier: Flier | undefined; since: number }>;
}>;

export type Flight = Readonly<{
  flyPlane(flier: Flier, time: number, dt: number, rank: number, level: number): void;
  playGestures(id: string, flier: Flier, time: number, rank: number): void;
}>;

/** Moves each aircraft and its pilot. */
export function createFlight(needs: Needs): Flight {
  const { camera, order, events, smoke, springs, reducedMotion, leader } = needs;
  const [target, spot, half, shine] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  // A factor that switches idle movement off where it is multiplied in.
  const idle = reducedMotion ? 0 : 1;

  /** Where it should be now. */
  function aim(flier: Flier, dt: number): void {
    const slot = order.slotOf(flier.person.id);
    if (flier.leaving !== undefined) flier.leaving -= dt;
    else if (slot && slot.key !== flier.trip?.key) {
      // Starts from where the aircraft is now, so a slot that changes in mid-flight bends the
      // path. The finished trip is kept, since its key tells which slot the flier already has.
      flier.trip = makeTrip(flier, slot.key, slot.position, springs);
    }
    const { trip } = flier;
    if (!trip) {
      target.copy(slot?.position ?? flier.place.value);
      return;
    }
    const { from, progress, arc, swing } = trip;
    if (flier.leaving !== undefined) spot.addVectors(from, DEPARTURE_OFFSET);
    else spot.copy(slot?.position ?? from);
    // The limit matters for the next line: past 1 the sine turns negative, and a negative number
    // to the power 0.75 is NaN.
    const way = MathUtils.clamp(progress.step(1, dt), 0, 1);
    // The power makes the curve swell sooner: a tenth of the way along it is at 0.41 instead of
    // 0.31.
    const bulge = Math.sin(Math.PI * way) ** 0.75;
    target.lerpVectors(from, spot, way);
    target.y += arc * bulge;
    target.z += swing * bulge;
  }

  function wander(phase: number, time: number, rank: number): void {
    // The same gust reaches one rank after the other.
    const gust = gustAt(0.9 * time - 0.28 * rank);
    target.x += 0.22 * Math.sin(0.31 * time + phase);
    target.y += 0.13 * Math.sin(0.83 * time + 1.7 * phase) + 0.2 * gust;
    target.z += 0.14 * Math.sin(0.47 * time + 2.3 * phase);
  }

  function move(flier: Flier, time: number, dt: number, roll: number): void {
    const { place, velocity, plane, phase, bank, pitch, yaw, waggle } = flier;
    const step = Math.max(dt, 0.001);
    const { root } = plane;
    place.step(target, dt);
    // The root still stands where the last frame left it, so this is the speed really flown. It
    // must be read before the position is copied, and the pull before the old velocity is
    // replaced.
    spot.subVectors(place.value, root.position).divideScalar(step);
    const pull = half.subVectors(spot, velocity).divideScalar(step);
    velocity.copy(spot);
    root.position.copy(place.value);

    const leaning =
      MathUtils.clamp(0.13 * velocity.z + 0.025 * pull.z, -0.4, 0.4) +
      idle * 0.05 * Math.sin(0.6 * time + phase);
    const climbing =
      MathUtils.clamp(-0.06 * velocity.y + 0.008 * pull.x, -0.22, 0.22) +
      idle * 0.025 * Math.sin(0.9 * time + phase);
    // A quarter turn faces along x. Sideways flight turns the nose by 0.3 at most, reached at a
    // speed of 5.
    const heading = Math.PI / 2 - MathUtils.clamp(0.06 * velocity.z, -0.3, 0.3);
    // The roll bypasses the springs so that it makes a full turn exactly. The waggle spring is
    // pulled to 0 and moves just when a gesture gives it velocity.
    root.rotation.set(
      pitch.step(climbing, dt),
      yaw.step(heading, dt),
      bank.step(leaning, dt) + waggle.step(0, dt) + roll,
    );
    root.updateMatrixWorld();
  }

  /** The way from the seat to something, as an angle from straight ahead. */
  function bearing({ plane }: Flier, point: Vector3): number {
    plane.root.worldToLocal(spot.copy(point)).sub(plane.seat);
    return Math.atan2(spot.x, spot.z);
  }

  function turnHead(flier: Flier, time: number, dt: number, level: number): void {
    const { plane, phase, speaking } = flier;
    // About 100 degrees to either side is as far as a neck turns.
    let look = MathUtils.clamp(bearing(flier, camera.position), -1.75, 1.75);
    look += idle * (1 - speaking) * 0.12 * Math.sin(0.37 * time + 3 * phase);
    const { flier: lead, since } = leader();
    const glance = (time - since) / NEW_LEAD_GLANCE.seconds;
    if (lead && lead !== flier && glance < 1 && idle) {
      const { angle } = NEW_LEAD_GLANCE;
      const aside = MathUtils.clamp(bearing(flier, lead.plane.root.position) - look, -angle, angle);
      // Turns toward the lead quickly, holds longest around 1.1 seconds and comes back to the
      // camera, at most 0.4 aside.
      look += aside * Math.sin(Math.PI * glance) ** 0.6;
    }
    plane.head.rotation.y = flier.look.step(look, dt);
    plane.head.rotation.x = idle * Math.sin(7 * time + phase) * 0.09 * level;
    const distance = camera.position.distanceTo(plane.root.position);
    // The scale is 1.45 up to a distance of 30 and grows to 2.175 at 45, where it stops.
    const size = HEAD.scale * MathUtils.clamp(distance / HEAD.distance, 1, HEAD.growth);
    plane.head.scale.setScalar(size * flier.voice.step(1 + 0.06 * speaking + 0.06 * level, dt));
  }

  /** The metal flashes where it throws the sun at the camera. */
  function glintOf({ root }: Flier["plane"]): number {
    // Halfway between the directions to the camera and the sun: a surface that faces this way
    // mirrors the sun into the camera.
    half.subVectors(camera.position, root.position).normalize().add(SUN_LIGHT).normalize();
    shine
      .copy(half)
      .applyAxisAngle(UP, -Math.PI / 2)
      .applyAxisAngle(AHEAD, -0.07);
    // With the usual heading and no pitch, a bank of 0.07 undoes both turns above and lines the
    // two up. The flash begins about 2 degrees off and is full within 0.6, so it stays brief.
    return idle * MathUtils.smoothstep(shine.applyQuaternion(root.quaternion).dot(half), 0.9993, 0.99995);
  }

  return {
    flyPlane(flier, time, dt, rank, level) {
      const { plane, velocity, speaking } = flier;
      const rolled = flier.roll?.step(1, dt) ?? 0;
      // A full turn looks like none, so the roll can be dropped without a jump.
      if (rolled > 0.999) flier.roll = undefined;
      aim(flier, dt);
      if (idle) wander(flier.phase, time, rank);
      move(flier, time, dt, 2 * Math.PI * rolled);
      plane.spin(dt * (34 + 5 * Math.max(0, velocity.x)));
      plane.flutter(time);
      turnHead(flier, time, dt, level);
      plane.shine(glintOf(plane), speaking * (0.75 + 0.25 * level));
    },
    playGestures(id, flier, time, rank) {
      if (reducedMotion || flier.leaving !== undefined) return;
      const { person, waggle, plane } = flier;
      // Resetting the time lets the next raised hand wave at once.
      if (!person.isHandRaised) flier.nextWave = 0;
      else if (time >= flier.nextWave) {
        waggle.velocity += WAGGLE.hand;
        flier.nextWave = time + WAVE_EVERY_S;
      }
      const { salute, saluted, smokeUntil } = events;
      // The wave runs back through the ranks: rank 3 follows 1.2 seconds after the start. The set
      // keeps a flier from saluting twice.
      if (salute !== undefined && !saluted.has(id) && time >= salute + SALUTE.apart * rank) {
        saluted.add(id);
        waggle.velocity += WAGGLE.honour;
      }
      // Either cause is enough for smoke. Without a salute, minus infinity leaves it to the
      // reactions alone.
      if (time >= smokeUntil && time >= (salute ?? Number.NEGATIVE_INFINITY) + SALUTE.smoke) return;
      const tint = lightenColor(outfitColor(person.key), 0.15);
      smoke.puff(id, tint, plane.root.localToWorld(spot.copy(SMOKE_OUTLET)));
    },
  };
}

function gustAt(x: number): number {
  // The weights add up to 1, so the result stays between -1 and 1. The sines differ in pace, which
  // keeps the gusts from sounding a plain rhythm.
  return 0.6 * Math.sin(0.71 * x) * Math.sin(0.23 * x + 1.3) + 0.4 * Math.sin(1.37 * x + 0.4);
}
