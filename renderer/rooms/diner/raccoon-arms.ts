/*
 * Moves both arms of a raccoon and shows what its hands hold. On each frame a resting direction
 * and length are set for each arm, the current pose, a yawn and a raised hand then write over them
 * in that order, and springs carry the joints towards the result. Food is kept in `poses`:
 * reaching grabs it, munching bites it away, and the fry in the hand is drawn to match. `point` is
 * shared scratch space, so its content counts only until the next use.
 */
import { type Object3D, Quaternion, Vector3 } from "three";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { Fries } from "./fries";
import type { DinerSeat } from "./layout";
import type { RaccoonFrame, RaccoonMoment } from "./raccoon-moment";
import type { RaccoonPoses } from "./raccoon-pose";
import type { RaccoonRig } from "./raccoon-rig";
import { RACCOON_SPRINGS } from "./raccoon-springs";

/**
 * The length an arm has at a stretch of 1. Distances are divided by it to find the stretch.
 */
const ARM_LENGTH = 0.155;
const LONGEST = 1.9;
const DOWN = new Vector3(0, -1, 0);

type Given = Readonly<{
  rig: RaccoonRig;
  fries: Fries;
  poses: RaccoonPoses;
  reducedMotion: boolean;
  phase: number;
  /** Where it washes its food, in the world. */
  water: Vector3;
  onBite(): void;
}>;

/** Both arms, with what the hands hold. */
export function createRaccoonArms({ rig, fries, poses, reducedMotion, phase, water, onBite }: Given) {
  const motion = reducedMotion ? 0 : 1;
  const left = createArm(rig.arms.left, reducedMotion);
  const right = createArm(rig.arms.right, reducedMotion);
  const point = new Vector3();
  const cup = new Vector3();
  const upright = new Quaternion();

  /** Writes the way from a shoulder to a spot of the world, and returns how far it is. */
  function toward(arm: Object3D, spot: Vector3): number {
    // Both ends have to be in the body's space before they are subtracted, as that is where the
    // shoulder's position is given.
    rig.body.worldToLocal(point.copy(spot)).sub(arm.position);
    const away = point.length();
    point.normalize();
    return away;
  }

  function reachOut({ reach, lasted }: RaccoonMoment, near: boolean): void {
    const from = near ? fries.tray : rig.cup.getWorldPosition(cup);
    // Safe to change, because away from the tray `from` is the scratch vector `cup`. Doing this
    // near it would lift the tray's own position a little more on each frame.
    if (!near) from.y += 0.1;
    const away = toward(rig.arms.right, from);
    right.way.lerp(point, reach);
    // A spot 0.31 away asks for a stretch of 2, which is cut to 1.9. With `reach` at 0.5 the arm
    // gets 1.45.
    right.stretch = 1 + (Math.min(LONGEST, away / ARM_LENGTH) - 1) * reach;
    // `grab` is asked before `near`, so a raccoon at a far seat gets its food too, but the shared
    // tray loses nothing.
    if (lasted > 0.55 && poses.grab() && near) fries.take();
  }

  function eat({ lasted }: RaccoonMoment): void {
    if (lasted > 0.3 && lasted < 2.2) {
      right.way.set(0.5, 0.75, 0.45);
      right.stretch = 1.12;
    }
    // Bites are numbered from 0, one for each 0.6 seconds: at 1.3 seconds this asks for bite 1.
    // `onBite` follows only if `bite` says yes, since the same number is asked for on many frames.
    if (lasted >= 0.6 && poses.food > 0 && poses.bite(Math.floor((lasted - 0.6) / 0.6))) onBite();
    if (lasted > 2.2) poses.finish();
  }

  function gesture(time: number, voice: number): void {
    const wave = motion * Math.sin(7 * time + phase) * (0.25 + 0.75 * voice);
    right.way.set(-0.45, 0.15 + 0.45 * wave, 0.85);
    left.way.set(0.4, -0.35 + 0.25 * voice, 0.8);
    right.stretch = 1.05;
  }

  function scrub(time: number, wash: number): void {
    // The two hands get opposite signs and so rub against each other.
    const rub = motion * 0.2 * Math.sin(14 * time + phase);
    for (const [arm, joint, aside] of [
      [right, rig.arms.right, rub],
      [left, rig.arms.left, -rub],
    ] as const) {
      toward(joint, water);
      arm.way.copy(point);
      arm.way.x += aside;
      arm.stretch = 1 + 0.3 * wash;
    }
  }

  return {
    frame({ time, dt, handRaised }: RaccoonFrame, moment: RaccoonMoment, { near }: DinerSeat): void {
      const { pose, voice, wash, yawn } = moment;
      // Every frame starts from rest. Whatever a pose doesn't set goes back here by itself, with
      // the springs smoothing the way.
      if (near) left.way.set(0.3, -0.75, 0.6);
      else left.way.set(-0.15, -0.5, 0.9);
      right.way.set(-0.3, -0.75, 0.6);
      left.stretch = 1;
      right.stretch = 1;
      if (pose === "reach") reachOut(moment, near);
      if (pose === "munch") eat(moment);
      if (pose === "talk") gesture(time, voice);
      if (pose === "wash" && wash > 0) scrub(time, wash);
      if (yawn > 0) {
        left.way.lerp(point.set(0.7, 1, 0.15), yawn);
        right.way.lerp(point.set(-0.7, 1, 0.15), yawn);
        left.stretch = 1 + 1.2 * yawn;
        right.stretch = left.stretch;
      }
      // Comes last, so a raised hand wins over pose and yawn. Its stretch goes past `LONGEST`,
      // which limits reaching alone.
      if (handRaised) {
        left.way.set(0.75 + motion * 0.2 * Math.sin(5 * time + phase), 1, 0.2);
        left.stretch = 2.6;
      }
      left.step(dt);
      right.step(dt);

      rig.fry.visible = poses.food > 0;
      // Kept above 0, since a scale of 0 would leave a matrix that can't be inverted.
      rig.fry.scale.y = Math.max(0.05, poses.food);
      // Takes back the left arm's turn so that the cup doesn't tip with it. It must follow
      // `left.step`, or it would lag a frame behind.
      rig.cup.quaternion.copy(upright.copy(rig.arms.left.quaternion).invert());
    },
  };
}

function createArm(joint: Object3D, reducedMotion: boolean) {
  const { spring, vector } = springMaker(reducedMotion);
  const swing = vector(RACCOON_SPRINGS.arm);
  swing.value.set(0, -1, 0.3);
  const length = spring(RACCOON_SPRINGS.arm, 1);
  const way = new Vector3();
  return {
    /** Where it wants to point, and how long it wants to be. */
    way: new Vector3(),
    stretch: 1,
    step(dt: number): void {
      // Copied first, because `normalize` below changes its vector and must not touch what the
      // spring returned.
      way.copy(swing.step(this.way, dt));
      // A spring swinging to the opposite side can pass close to zero, where there is no direction
      // to normalise.
      if (way.lengthSq() < 1e-6) way.copy(DOWN);
      joint.quaternion.setFromUnitVectors(DOWN, way.normalize());
      joint.scale.y = length.step(this.stretch, dt);
    },
  };
}
