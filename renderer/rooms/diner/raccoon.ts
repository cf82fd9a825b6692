/*
 * Runs a whole raccoon: its seat, its hops, its trips to the puddle, its crate and its leaving,
 * and it drives the arms and the head. One moment record is shared and rewritten in each frame;
 * earlier steps fill the fields that later ones read, so the order within frame matters. Springs
 * carry the movement between frames, while seats and the washer's role change through sit. After
 * leave, frames must go on until isGone turns true, as the shrinking and the countdown happen
 * there.
 */
import { type Material, type Object3D, Vector3 } from "three";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import type { DinerKit } from "./diner-kit";
import type { Fries } from "./fries";
import { DINER_LAYOUT, type DinerSeat } from "./layout";
import type { DinerPalette } from "./palette";
import { createRaccoonArms } from "./raccoon-arms";
import { createRaccoonHead } from "./raccoon-head";
import type { RaccoonFrame, RaccoonMoment } from "./raccoon-moment";
import { createRaccoonPose, POSE_TIMES } from "./raccoon-pose";
import { buildRaccoonRig, readRaccoonTemplate } from "./raccoon-rig";
import { raccoonSprings } from "./raccoon-springs";
import { createYawns } from "./raccoon-yawn";

export type Raccoon = Readonly<{
  root: Object3D;
  /** Whether it has left for good. */
  isGone(): boolean;
  /** Only the washer takes its food to the puddle. It hops to a new seat unless it `jumps` there at once. */
  sit(seat: DinerSeat, washer: boolean, jumps: boolean): void;
  frame(frame: RaccoonFrame): void;
  /** Writes where its name belongs. False once it leaves. */
  labelAt(point: Vector3): boolean;
  /** From there down to the chin. */
  headHeight(): number;
  leave(): void;
  dispose(): void;
}>;

type Given = Readonly<{
  kit: DinerKit;
  palette: DinerPalette;
  fries: Fries;
  reducedMotion: boolean;
  /** Puts a ring on the wet ground. */
  ripple(x: number, z: number, strength: number): void;
}>;

/**
 * The number wraps round the six colours: raccoon 7 gets index 1.
 */
const CRATE_COLOURS = ["#B9473F", "#3F6CA8", "#D9AA3A", "#4E8C5C", "#D9773A", "#6C5A9E"] as const;

/**
 * This and the head's height are for a figure at scale 1 and are multiplied by its current scale.
 */
const LABEL_LIFT = 0.46;
const HEAD_HEIGHT = 0.56;
/** Whoever speaks draws themselves up by so much. */
const SPEAKER_GROWTH = 0.25;
const LEAVES_S = 0.7;
/**
 * The washing pose ends with this much time for hopping back to the seat.
 */
const STEP_BACK_S = 0.7;

/**
 * Dispose of the raccoons before calling dispose here, as they draw the template's geometry.
 */
export function createRaccoons(given: Given) {
  const template = readRaccoonTemplate(given.kit);
  return {
    /** The number, which counts all that have come, chooses the crate. */
    raccoon: (person: RoomPerson, seat: DinerSeat, washer: boolean, number: number): Raccoon =>
      createRaccoon(given, buildRaccoonRig(template, person.key, given), seat, washer, number),
    dispose: template.dispose,
  };
}

function createRaccoon(
  { fries, reducedMotion, ripple }: Given,
  rig: ReturnType<typeof buildRaccoonRig>,
  firstSeat: DinerSeat,
  isFirstWasher: boolean,
  number: number,
): Raccoon {
  const { root, lift, turn, pop: figure, body, tail, head, crateHolder } = rig;
  const motion = reducedMotion ? 0 : 1;
  // Shifts the waves of breath, sway and speech, so that raccoons side by side do not move in
  // step.
  const phase = number * 7.13 + 100 * Math.random();
  const spring = raccoonSprings(reducedMotion);
  let seat = firstSeat;
  let washer = isFirstWasher;
  // These start at the seat, so a newcomer grows in place instead of sliding in from the origin.
  const [x, z, height] = [spring("scoot", seat.at.x), spring("scoot", seat.at.z), spring("scoot", seat.at.y)];
  const [awayX, awayZ] = [spring("scoot"), spring("scoot")];
  const [hop, pop] = [spring("hop"), spring("pop")];
  const [heading, lean, talk, catching] = [spring("body"), spring("body"), spring("body"), spring("body")];
  const voice = spring("voice");

  const crateMaterial: Material = fries.crateIn(CRATE_COLOURS[number % CRATE_COLOURS.length] as string);
  const crate = fries.crate(crateMaterial);
  crate.rotation.y = 0.1 + 0.15 * Math.sin(phase);
  /** Where it washes food, and where it stands for that. */
  const [water, shore] = [new Vector3(), new Vector3()];

  // Seat, washer and leaving are passed as functions because they change later. isLeaving is
  // declared further down, which works only because createRaccoonPose calls none of them while it
  // is being set up.
  const poses = createRaccoonPose({
    reducedMotion,
    isLeaving: () => isLeaving,
    seat: () => seat,
    isWasher: () => washer,
    toWater: () => Math.hypot(seat.at.x - water.x, seat.at.z - water.z),
    onHop: jump,
  });
  const neck = createRaccoonHead({ rig, poses, spring, reducedMotion, phase });
  // The arms hold the water vector itself, so findShore must go on writing into it and not replace
  // it. The neck has to exist first, as its nod is handed over here.
  const arms = createRaccoonArms({ rig, fries, poses, reducedMotion, phase, water, onBite: neck.nod });
  const yawns = createYawns(reducedMotion);
  const moment: RaccoonMoment = {
    pose: "rest",
    lasted: 0,
    heading: 0,
    cameraward: 0,
    voice: 0,
    talk: 0,
    reach: 0,
    wash: 0,
    yawn: 0,
  };
  let isLeaving = false;
  let leftAt: number | undefined;
  let isGone = false;
  // The length of the move under way, or undefined when there is none.
  let scootsOver: number | undefined;
  let wasWashing = false;
  let swayed = 0;
  let lastRipple = Number.NEGATIVE_INFINITY;

  // Adds to the speed it already has, so two kicks in one frame build on each other. Under reduced
  // motion it adds nothing.
  function jump(speed: number): void {
    hop.velocity += speed * motion;
  }

  // Has to run after each change of seat, since the crate, the cup and the washing spot all depend
  // on it.
  function settle(): void {
    if (seat.kind === "crate") crateHolder.add(crate);
    else crateHolder.remove(crate);
    rig.cup.visible = !seat.near;
    findShore(seat.at, water, shore);
  }

  /** How far it is down at the puddle. It hops there, and back again before the end. */
  function washing(time: number, lasted: number): number {
    // Of the 4.4 s of washing, the first 3.7 are spent at the puddle. The hop comes at both edges
    // of that span, but not when another pose cuts it short: talking brings its own hop.
    const isWashing = poses.pose === "wash" && lasted <= POSE_TIMES.wash - STEP_BACK_S;
    if (isWashing !== wasWashing && poses.pose === "wash") jump(1.6);
    wasWashing = isWashing;
    if (!isWashing) return 0;
    const way = Math.min(1, lasted / 0.4);
    // Ripples wait until it is fully down, 0.4 s in, and then come more than 0.38 s apart.
    if (way === 1 && time - lastRipple > 0.38) {
      lastRipple = time;
      ripple(water.x + (Math.random() - 0.5) * 0.06, water.z, 0.8);
    }
    return way;
  }

  /** Along the ground to its seat, and up onto it. */
  function scoot(dt: number, wash: number): void {
    root.position.set(x.step(seat.at.x, dt), 0, z.step(seat.at.z, dt));
    let arc = 0;
    if (scootsOver !== undefined) {
      const left = Math.hypot(seat.at.x - root.position.x, seat.at.z - root.position.z);
      // The share of the move that is done, read from the real distance so that the arc keeps pace
      // with the spring. Halfway through a move of length 1 the arc is 0.24 high, and it ends once
      // 2% is left.
      const way = 1 - Math.min(1, left / scootsOver);
      arc = motion * Math.sin(Math.PI * way) * (0.12 + 0.12 * scootsOver);
      if (way > 0.98) scootsOver = undefined;
    }
    const down = wash > 0 ? 1 : 0;
    // Offsets from the root, which stays at the seat during washing. down switches at once and the
    // springs smooth it; the clamp on hop keeps it from sinking below the seat.
    lift.position.set(
      awayX.step((shore.x - seat.at.x) * down, dt),
      height.step(seat.at.y * (1 - down), dt) + arc + 0.25 * Math.max(0, hop.step(0, dt)),
      awayZ.step((shore.z - seat.at.z) * down, dt),
    );
  }

  function face({ dt, camera }: RaccoonFrame): void {
    const { position } = root;
    const cameraward = Math.atan2(camera.x - position.x, camera.z - position.z);
    let way = cameraward;
    // Near seats turn 22% of the way from the camera to the origin. With the camera at angle 0 and
    // the origin at 1, that gives 0.22; washing with the water also at 1 then adds 0.6 of the
    // remaining 0.78, which makes 0.688.
    if (seat.near) way += 0.22 * shortAngle(cameraward, Math.atan2(-position.x, -position.z));
    if (poses.pose === "wash") way += 0.6 * shortAngle(way, Math.atan2(water.x - shore.x, water.z - shore.z));
    moment.cameraward = cameraward;
    moment.heading = heading.turn(way, dt);
    turn.rotation.y = moment.heading;
  }

  function breathe({ time, dt }: RaccoonFrame): void {
    const { pose, reach, wash } = moment;
    const talks = pose === "talk" ? 1 : 0;
    body.rotation.x = lean.step(0.3 * reach + (pose === "munch" ? 0.06 : 0) + 0.4 * wash - 0.08 * talks, dt);
    moment.talk = talk.step(talks, dt);
    const breath = motion * 0.012 * Math.sin(1.7 * time + phase);
    body.scale.y = 1 + 0.06 * moment.talk + breath + 0.03 * moment.voice;
    // The absolute value turns the wave into small bounces that never go below the resting height.
    body.position.y = motion * 0.014 * moment.voice * Math.abs(Math.sin(9 * time + phase));
    // Counted up, as the pace changes: with the whole time in it, the tail would whirl late in a call.
    swayed += dt * (0.7 + 2.2 * moment.talk);
    const sway = Math.sin(swayed + phase);
    tail.rotation.set(
      0,
      motion * (0.12 + 0.18 * moment.talk) * sway,
      motion * 0.05 * Math.sin(0.5 * time + 2 * phase),
    );
  }

  settle();
  // Placed before the first frame, so that sit can measure a distance from here even if it is
  // called early.
  root.position.set(seat.at.x, 0, seat.at.z);

  return {
    root,
    isGone: () => isGone,
    sit(next, nextWasher, jumps) {
      washer = nextWasher;
      // The washer's role is already stored above, as it may change while the seat stays the same.
      if (next.at.equals(seat.at) && next.kind === seat.kind) return;
      seat = next;
      // The floor of 0.05 keeps scoot from dividing by 0 when only the height or the kind of seat
      // differs.
      scootsOver = Math.max(0.05, Math.hypot(seat.at.x - root.position.x, seat.at.z - root.position.z));
      if (jumps) {
        // The velocity is cleared along with the value, or the speed left from an earlier move
        // would carry it past the seat.
        Object.assign(x, { value: seat.at.x, velocity: 0 });
        Object.assign(z, { value: seat.at.z, velocity: 0 });
        Object.assign(height, { value: seat.at.y, velocity: 0 });
      }
      settle();
      // The washing spot has just moved with the seat, so a wash under way is broken off.
      poses.stopWashing();
    },
    frame(frame) {
      const { time, dt, talking, level, quiet } = frame;
      if (isLeaving) {
        // The countdown starts at the first frame after leave, as leave itself is given no time.
        leftAt ??= time;
        if (time - leftAt > LEAVES_S) isGone = true;
      }
      const size = pop.step(isLeaving ? 0 : 1, dt);
      // The spring may swing past its target, even below 0, hence the floor. talk is still last
      // frame's value here, since breathe updates it further down.
      figure.scale.setScalar(Math.max(0.001, size * (1 + SPEAKER_GROWTH * moment.talk)));
      // The crate reaches full size when the figure is at about 0.91, and the cap keeps it from
      // swelling with the bounce.
      crateHolder.scale.setScalar(Math.max(0.001, Math.min(1, 1.1 * size)));

      // The pose is chosen before anything reads it, so that pose, time in pose and washing agree
      // within the frame.
      poses.choosePose(time, talking);
      const lasted = poses.lasted(time);
      moment.pose = poses.pose;
      moment.lasted = lasted;
      moment.wash = washing(time, lasted);
      scoot(dt, moment.wash);
      face(frame);
      moment.voice = voice.step(poses.pose === "talk" ? level : 0, dt);
      // Rises and falls once over the 1.1 s of the reach, with its peak of 1 at 0.55 s.
      moment.reach = poses.pose === "reach" ? Math.sin(Math.PI * Math.min(1, lasted / POSE_TIMES.reach)) : 0;
      breathe(frame);
      moment.yawn = yawns(time, quiet, poses.pose === "rest");
      // The arms go before the neck, so a nod kicked by a bite in this step already shows in the
      // same frame.
      arms.frame(frame, moment, seat);
      rig.caught.value = Math.max(0, catching.step(poses.pose === "talk" ? 1 : 0, dt));
      neck.frame(frame, moment, rig.caught.value);
    },
    labelAt(point) {
      if (isLeaving) return false;
      // The lift is added in world space, straight up, however the body leans or the head tilts.
      head.getWorldPosition(point).y += LABEL_LIFT * figure.scale.x;
      return true;
    },
    headHeight: () => HEAD_HEIGHT * figure.scale.x,
    leave() {
      isLeaving = true;
    },
    // The crate's material was made for this raccoon, outside the rig, so it is freed separately.
    dispose() {
      rig.dispose();
      crateMaterial.dispose();
    },
  };
}

/** The puddle's half axes. */
const PUDDLE = { across: 0.74, deep: 0.33 } as const;

/** The nearest spot of the puddle's edge, and one on the ground before it. */
function findShore(seat: Vector3, water: Vector3, shore: Vector3): void {
  const { puddle } = DINER_LAYOUT;
  // Dividing by the half axes turns the ellipse into a circle, where the angle towards the seat is
  // easy to take. A seat straight along x from the middle gives 0, which puts the water spot 0.74
  // * 0.85 = 0.629 from the middle, a little inside the edge.
  const angle = Math.atan2((seat.z - puddle.z) / PUDDLE.deep, (seat.x - puddle.x) / PUDDLE.across);
  water.set(
    puddle.x + PUDDLE.across * 0.85 * Math.cos(angle),
    0,
    puddle.z + PUDDLE.deep * 0.85 * Math.sin(angle),
  );
  // From the water spot 0.2 back towards the seat, at ground height.
  shore.set(seat.x, 0, seat.z).sub(water).setLength(0.2).add(water);
}
