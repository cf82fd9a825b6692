/*
 * Moves one astronaut by springs that chase slowly waving targets. Each frame first glides the
 * root toward its spot and turns the body to the eye, then steps the voice spring, and last bends
 * the limbs with the loudness that came out. The springs and the last speed are kept between
 * frames, so frame should run once per drawn frame with the time since the one before. It writes
 * straight into the rotations and positions of the objects it was given.
 */
import { MathUtils, type Object3D, type Vector3 } from "three";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { LIMBS, partOf } from "./astronaut-model";

/** How an astronaut floats and holds the limbs. */
export type AstronautMotion = Readonly<{
  /** Returns how loud the voice looks, from 0 to 1. */
  frame(spot: Vector3, eye: Vector3, moment: AstronautMoment): number;
  /** What sets one astronaut's rhythm apart from another's. */
  phase: number;
}>;

/** One object may serve all frames. */
type AstronautMoment = Readonly<{
  time: number;
  dt: number;
  /** How far the astronaut has turned to talking, from 0 to 1. */
  speaking: number;
  level: number;
  isHandRaised: boolean;
}>;

type Parts = Readonly<{
  /** Moves. */
  root: Object3D;
  /** Turns and tilts. */
  body: Object3D;
  /**
   * Must contain all the limbs by name, or creating the motion throws.
   */
  astronaut: Object3D;
}>;

const ASTRONAUT_SPRINGS = {
  glide: { duration: 2.6, bounce: 0.04 },
  turn: { duration: 2.4, bounce: 0.06 },
  limb: { duration: 1.2, bounce: 0.12 },
  talk: { duration: 0.45, bounce: 0.18 },
  voice: { duration: 0.25, bounce: 0.2 },
};
type LimbName = (typeof LIMBS)[number];

const ASTRONAUT_DRIFT = 0.2;
const MOST_LEAN = 0.25;

export function createAstronautMotion(
  { root, body, astronaut }: Parts,
  spot: Vector3,
  reducedMotion: boolean,
): AstronautMotion {
  const rest = restingPose();
  const make = springMaker(reducedMotion);
  const spring = (kind: keyof typeof ASTRONAUT_SPRINGS, value = 0) =>
    make.spring(ASTRONAUT_SPRINGS[kind], value);
  const way = { x: spring("glide", spot.x), y: spring("glide", spot.y), z: spring("glide", spot.z) };
  const turn = {
    heading: spring("turn"),
    pitch: spring("turn", rest.pitch),
    roll: spring("turn", rest.roll),
  };
  const limbs = Object.fromEntries(
    LIMBS.map((name) => {
      // The right forearm makes the talking gesture, which needs a quicker spring than drifting
      // does.
      const kind = name === "ForearmR" ? "talk" : "limb";
      // This is the limb's live rotation object, so writing to it later turns the limb itself.
      return [name, { turned: partOf(astronaut, name).rotation, x: spring(kind), z: spring(kind) }];
    }),
  ) as Record<LimbName, Readonly<{ turned: Object3D["rotation"]; x: Spring; z: Spring }>>;
  const voice = spring("voice");
  const speed = { x: 0, y: 0, z: 0 };
  // With y outermost, pitch and roll are taken relative to where the body faces, whatever its
  // heading.
  body.rotation.order = "YXZ";
  root.position.copy(spot);

  // The phase is multiplied by a different offset for most uses, so the parts do not swing in
  // step. Reduced motion flattens all of it to 0.
  const wave = (time: number, pace: number, offset: number) =>
    reducedMotion ? 0 : Math.sin(time * pace + rest.phase * offset);

  /** Moves along one axis, and returns how much faster than before. */
  function glide(axis: "x" | "y" | "z", target: number, dt: number): number {
    const before = root.position[axis];
    root.position[axis] = way[axis].step(target, dt);
    // Keeps a frame of no length from dividing by zero.
    const past = Math.max(dt, 0.001);
    const next = (root.position[axis] - before) / past;
    const faster = (next - speed[axis]) / past;
    speed[axis] = next;
    return faster;
  }

  function float(spot: Vector3, eye: Vector3, { time, dt, speaking }: AstronautMoment): void {
    // The position has to be stepped before the heading is taken from it. The vertical push is
    // dropped, as only level movement makes the body lean.
    const pushX = glide("x", spot.x + ASTRONAUT_DRIFT * wave(time, 0.11, 1), dt);
    glide("y", spot.y + ASTRONAUT_DRIFT * 0.8 * wave(time, 0.087, 1.7), dt);
    const pushZ = glide("z", spot.z + ASTRONAUT_DRIFT * 0.7 * wave(time, 0.07, 2.3), dt);

    // An eye straight along positive z gives 0, and one along positive x gives a quarter turn.
    const heading = Math.atan2(eye.x - root.position.x, eye.z - root.position.z);
    const sin = Math.sin(heading);
    const cos = Math.cos(heading);
    // Turns the push from room axes into the body's own. At heading 0 forward is the z push and
    // sideways the x push; at a quarter turn forward is the x push.
    const forward = sin * pushX + cos * pushZ;
    const sideways = cos * pushX - sin * pushZ;
    // Whoever speaks holds the gaze steadier: the widest sway drops from 0.32 to 0.128.
    const sway = 0.32 * (1 - 0.6 * speaking) * wave(time, 0.05, 0.9);
    body.rotation.set(
      turn.pitch.step(rest.pitch + 0.1 * wave(time, 0.06, 1.3) + lean(0.12 * forward), dt),
      turn.heading.turn(heading + sway, dt),
      turn.roll.step(rest.roll + 0.12 * wave(time, 0.045, 2.1) - lean(0.12 * sideways), dt),
    );
  }

  function bend(limb: LimbName, axis: "x" | "z", target: number, dt: number): void {
    limbs[limb].turned[axis] = limbs[limb][axis].step(target, dt);
  }

  function pose({ time, dt, speaking, isHandRaised }: AstronautMoment, loudness: number): void {
    // Full speech halves the arms' resting angles, while the legs keep theirs.
    const calm = 1 - 0.5 * speaking;
    const hand = isHandRaised ? 1 : 0;
    const gesture = reducedMotion
      ? 0
      : speaking * (0.25 + 0.6 * loudness) * (0.7 + 0.3 * Math.sin(2.3 * time + rest.phase));
    // A raised hand adds 2.1 radians, about 120 degrees, and the spring turns that jump into a
    // movement.
    bend("ArmL", "z", calm * rest.shoulderL.z + 0.12 * wave(time, 0.21, 3.1) + 2.1 * hand, dt);
    bend("ArmL", "x", calm * rest.shoulderL.x + 0.15 * wave(time, 0.17, 4.3) - 0.2 * hand, dt);
    bend("ForearmL", "x", calm * rest.elbowL + 0.15 * wave(time, 0.23, 5.2) + 0.3 * hand, dt);
    bend("ArmR", "z", -calm * rest.shoulderR.z + 0.12 * wave(time, 0.19, 6.7), dt);
    bend("ArmR", "x", calm * rest.shoulderR.x + 0.15 * wave(time, 0.16, 7.1) - 0.3 * speaking, dt);
    bend("ForearmR", "x", calm * rest.elbowR + 0.15 * wave(time, 0.25, 8.9) - gesture, dt);
    bend("ForearmR", "z", -0.25 * speaking * wave(time, 1.7, 1), dt);
    bend("LegL", "x", rest.hipL + 0.1 * wave(time, 0.13, 9.4), dt);
    bend("LegR", "x", rest.hipR + 0.1 * wave(time, 0.15, 10.2), dt);
    bend("ShinL", "x", rest.kneeL + 0.14 * wave(time, 0.18, 11.6), dt);
    bend("ShinR", "x", rest.kneeR + 0.14 * wave(time, 0.14, 12.8), dt);
  }

  return {
    phase: rest.phase,
    frame(spot, eye, moment) {
      float(spot, eye, moment);
      const loudness = voice.step(moment.level, moment.dt);
      pose(moment, loudness);
      return loudness;
    },
  };
}

/** Nobody floats quite like another. */
function restingPose() {
  const within = (reach: number) => (2 * Math.random() - 1) * reach;
  return {
    phase: 100 * Math.random(),
    pitch: (Math.random() - 0.4) * 0.3,
    roll: (Math.random() - 0.5) * 0.5,
    shoulderL: { z: within(0.25), x: within(0.3) },
    shoulderR: { z: within(0.25), x: within(0.3) },
    elbowL: within(0.3),
    elbowR: within(0.3),
    hipL: within(0.18),
    hipR: within(0.18),
    kneeL: within(0.25),
    kneeR: within(0.25),
  };
}

/**
 * Caps the tilt at 0.25 radians, which a push of about 2.1 reaches after its factor of 0.12.
 * Sudden jumps would otherwise tip the body over.
 */
function lean(push: number): number {
  return MathUtils.clamp(push, -MOST_LEAN, MOST_LEAN);
}
