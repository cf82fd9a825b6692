/*
 * Turns the droid's current state into a pose and a set of lights. The caller hands over a moment
 * per frame, with moods from 0 to 1, motion and a point to look at, and the returned function
 * writes straight into the body's groups, materials and iris texture. Springs, the glance and the
 * blink timers live in the closure, so one animation belongs to one body. Heading is settled
 * first, since leaning splits the acceleration along it. With reduced motion the idle swinging,
 * glancing, blinking and spinning drop out, while poses that show a mood remain.
 */
import { Color, MathUtils, Vector3 } from "three";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { DROID_CALM, DROID_GLOW, DROID_WARM, type DroidBody, LID_ANGLES } from "./droid-body";

/**
 * How long the full roll lasts with which the droid marks finished work.
 */
const DROID_SPIN_SECONDS = 0.9;

/**
 * `follow`, `voice` and `mood` serve the droid's controller, the others the parts in here. `lid`
 * and `mood` have no bounce, as their values are used as shares from 0 to 1.
 */
export const DROID_SPRINGS = {
  follow: { duration: 1.5, bounce: 0.12 },
  turn: { duration: 0.75, bounce: 0.15 },
  lean: { duration: 0.6, bounce: 0.32 },
  fin: { duration: 0.42, bounce: 0.42 },
  lid: { duration: 0.16, bounce: 0 },
  voice: { duration: 0.22, bounce: 0.3 },
  mood: { duration: 0.7, bounce: 0 },
};

/** How much it talks, works and dozes goes from 0 to 1, and so does how loud it is. */
export type DroidMoment = Readonly<{
  time: number;
  dt: number;
  talk: number;
  busy: number;
  doze: number;
  loud: number;
  velocity: Vector3;
  acceleration: Vector3;
  /**
   * Negative infinity before any work is done, which clamps to a finished roll, so none plays at
   * the start.
   */
  workDoneAt: number;
  lookAt: Vector3 | undefined;
}>;

const [CALM, WARM, GLOW] = [new Color(DROID_CALM), new Color(DROID_WARM), new Color(DROID_GLOW)];

/** Moves the droid's parts and lights. `facing` is the heading that faces the viewer. */
export function createDroidAnimation(
  body: DroidBody,
  facing: number,
  reducedMotion: boolean,
): (moment: DroidMoment) => void {
  const motion = reducedMotion ? 0 : 1;
  const make = springMaker(reducedMotion);
  const spring = (name: keyof typeof DROID_SPRINGS, value = 0) => make.spring(DROID_SPRINGS[name], value);
  const heading = spring("turn", facing);
  const [pitch, roll] = [spring("lean"), spring("lean")];
  const fins = [spring("fin"), spring("fin")] as const;
  const antenna = { pitch: spring("fin", -0.25), spin: spring("fin") };
  const lid = spring("lid");
  const look = new Vector3();
  let glance = 0;
  let nextGlance = 2;
  let nextBlink = 3;
  let blinkUntil = 0;

  /** Returns how far up or down it looks. */
  function turn({ time, dt, talk, busy, doze, lookAt }: DroidMoment, scan: number): number {
    if (time > nextGlance) {
      // Up to 0.75 radians to either side, renewed after 2.2 to 5.2 seconds.
      glance = motion * 1.5 * (Math.random() - 0.5);
      nextGlance = time + 2.2 + 3 * Math.random();
    }
    let goal = facing + glance * (1 - doze) * (1 - busy);
    let lookPitch = 0.08;
    if (lookAt) {
      look.subVectors(lookAt, body.outer.position);
      // At most 0.7 radians, about 40 degrees, off the viewer, so it doesn't turn its back.
      // Something 90 degrees aside gives 0.7, and 0.35 while it talks fully.
      const aside = MathUtils.clamp(shortAngle(facing, Math.atan2(look.x, look.z)), -0.7, 0.7);
      goal = facing + aside * (1 - 0.5 * talk) * (1 - doze);
      // Negated because a positive turn about x tips the front down, so a point above needs a
      // negative pitch.
      lookPitch = MathUtils.clamp(-Math.atan2(look.y, Math.hypot(look.x, look.z)), -0.4, 0.4);
    }
    body.outer.rotation.y = heading.turn(goal + 0.4 * busy * scan, dt);
    return lookPitch;
  }

  function lean(moment: DroidMoment, speed: number, lookPitch: number, finished: number): void {
    const { time, dt, talk, busy, doze, loud, acceleration } = moment;
    const awake = 1 - doze;
    const [sin, cos] = [Math.sin(heading.value), Math.cos(heading.value)];
    // Acceleration split into ahead and sideways. At heading 0 they are z and minus x. With these
    // signs the droid tilts into the direction it speeds up in.
    const push = acceleration.x * sin + acceleration.z * cos;
    const sidePush = acceleration.z * sin - acceleration.x * cos;
    const bob = 0.035 * awake * Math.sin(1.9 * time) + 0.02 * doze * Math.sin(0.8 * time);
    body.inner.position.y = motion * bob + 0.05 * talk * loud;
    // Only the part that comes from flying is sprung and limited. The moods are already eased by
    // the caller and are added on top.
    body.inner.rotation.x =
      pitch.step(MathUtils.clamp(0.035 * push + 0.05 * speed, -0.35, 0.35), dt) +
      lookPitch * awake +
      0.22 * busy +
      0.32 * doze -
      0.08 * talk;
    const sway = awake * 0.05 * Math.sin(0.9 * time + 1.3);
    // Eases in and out over one turn: halfway through, 2π * 0.25 * 2 gives half a turn. At the end
    // it falls back to 0, which looks the same as a full turn.
    const spin = finished < 1 ? 2 * Math.PI * finished * finished * (3 - 2 * finished) : 0;
    body.inner.rotation.z =
      roll.step(MathUtils.clamp(0.05 * sidePush, -0.35, 0.35), dt) + motion * (sway + spin);
    body.inner.scale.setScalar(1 + 0.04 * talk * loud);
  }

  function moveFins({ time, dt, talk, busy, doze, loud }: DroidMoment, travel: number): void {
    const flutter = motion * talk * loud * 0.3 * Math.sin(15 * time);
    const spread = 0.1 + 0.3 * talk - 0.55 * doze + 0.25 * travel + 0.12 * busy + flutter;
    // Opposite signs mirror the fins, so one spread opens both.
    body.fins[0].rotation.z = -fins[0].step(spread, dt);
    body.fins[1].rotation.z = fins[1].step(spread, dt);
  }

  function moveAntenna({ dt, talk, busy, doze, loud }: DroidMoment, travel: number): void {
    const { spin } = antenna;
    if (busy > 0.05 && !reducedMotion) {
      // Driven directly while it works. The speed is kept in the spring, so that `step` takes over
      // from there once work fades.
      spin.velocity = 13 * busy;
      spin.value += spin.velocity * dt;
    } else {
      const round = 2 * Math.PI;
      // Settles at the nearest whole turn instead of unwinding them all: from 20 radians, 3.18
      // turns, it goes back to 18.85.
      spin.step(Math.round(spin.value / round) * round, dt);
    }
    const droop = -0.22 - 0.4 * travel + 0.3 * doze + 0.25 * talk * loud;
    body.antenna.rotation.set(antenna.pitch.step(droop, dt), spin.value, 0);
  }

  function moveLid({ time, dt, busy, doze }: DroidMoment): void {
    if (time > nextBlink) {
      blinkUntil = time + 0.11;
      nextBlink = time + 2.5 + 3.5 * Math.random();
    }
    const drowsy = doze * (0.8 + motion * 0.04 * Math.sin(0.9 * time));
    const isBlinking = !reducedMotion && time < blinkUntil;
    // The strongest reason to close wins: a blink shuts it, work narrows it to 0.32 and a doze
    // leaves it about 0.8 shut.
    const closure = lid.step(isBlinking ? 1 : Math.max(0.32 * busy, drowsy), dt);
    body.lid.rotation.x = LID_ANGLES.open + (LID_ANGLES.shut - LID_ANGLES.open) * closure;
  }

  function shine({ time, talk, busy, doze, loud }: DroidMoment, travel: number, finished: number): void {
    const { lens, strips, lamp, jet, flame } = body;
    const dim = 1 - 0.6 * doze;
    lens.emissive.lerpColors(CALM, WARM, talk);
    lens.emissiveIntensity = (1.4 + talk * (0.3 + 1.2 * loud)) * dim;
    strips.emissive.lerpColors(GLOW, WARM, 0.7 * talk);
    strips.emissiveIntensity = (0.8 + 0.8 * talk * loud) * dim;

    const blink = Math.sin(26 * time) > 0 ? 1 : 0.25;
    // While it works the lamp jumps between 2.2 and 0.85. The sine adds a swell that peaks at 2
    // halfway through the roll and is gone at its end.
    const signal = 1 + 1.6 * talk * loud + busy * (1.8 * blink - 0.6) + 2 * Math.sin(Math.PI * finished);
    lamp.emissive.lerpColors(GLOW, WARM, talk);
    lamp.emissiveIntensity = (1 - doze) * signal + doze * (0.25 + motion * 0.15 * Math.sin(1.3 * time));

    // Shared by jet and flame, so that they flicker together.
    const flicker = motion * 0.15 * Math.sin(31 * time);
    jet.emissiveIntensity = (1.1 + 1.2 * travel + flicker) * (1 - 0.5 * doze);
    flame.material.opacity = (0.12 + 0.22 * travel + 0.3 * flicker) * (1 - 0.5 * doze);
  }

  function scanAhead({ time, busy }: DroidMoment, scan: number): void {
    const { fan, iris } = body;
    iris.offset.x = -0.12 * busy * scan;
    // Hidden when idle, so that an invisible beam isn't drawn.
    fan.visible = busy > 0.01;
    fan.material.opacity = busy * (0.16 + motion * 0.05 * Math.sin(9 * time));
    fan.rotation.set(0.38, scan, 0);
  }

  return (moment) => {
    const speed = Math.hypot(moment.velocity.x, moment.velocity.z);
    const travel = Math.min(1, speed / 2.5);
    const scan = motion * 0.6 * Math.sin(2.4 * moment.time);
    const finished = MathUtils.clamp((moment.time - moment.workDoneAt) / DROID_SPIN_SECONDS, 0, 1);
    // `turn` runs before `lean` because it is an argument, and `lean` relies on the heading it has
    // just stepped.
    lean(moment, speed, turn(moment, scan), finished);
    moveFins(moment, travel);
    moveAntenna(moment, travel);
    moveLid(moment);
    shine(moment, travel, finished);
    scanAhead(moment, scan);
  };
}
