/*
 * Flies the companion beside its anchor, from its arrival to its departure. `set` only picks the
 * phase and prepares a trip; the movement happens in `fly`, which fades the moods, finds a goal
 * clear of the planes, moves `place` toward it and then poses the body and runs the rotor. These
 * steps share the vectors and springs of one closure, so their order matters: the goal must exist
 * before the companion can appear, and the pose measures speed from the place just reached. With
 * reduced motion it comes and goes at once, without darts, blinks, sway or steam.
 */
import { type Camera, Group, MathUtils, type Scene, Vector3 } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { buildCompanionBody } from "./companion-body";
import { createExhaust } from "./exhaust";
import type { FormationKit } from "./plane";

export type Companion = Readonly<{
  set(companion: RoomCompanion | undefined): void;
  /** Beside `anchor`, and out of the way of the planes. */
  fly(frame: RoomFrame, anchor: Vector3, planes: readonly Vector3[]): void;
  at(point: Vector3): boolean;
  dispose(): void;
}>;

type Phase = "away" | "arriving" | "here" | "leaving";

/**
 * The body is built with a ball of radius 1, so this is the radius of the ball in the scene.
 */
const SIZE = 0.17;
const START_OFFSET = new Vector3(-30, -5, 5);
const LEAVE_DIRECTION = new Vector3(-26, -6, -6);
const TALKING_OFFSET = new Vector3(0.3, 0.12, 0);
const DOZING_OFFSET = new Vector3(-0.35, -0.25, 0);
const KEEP_AWAY = 1.6;
/** Turns a second. */
const ROTOR = { dozing: 1.2, rest: 14, talking: 19, working: 22 } as const;
const DARTS = { reach: 0.28, every: [1.6, 3.8], hold: 0.5 } as const;
/**
 * The pause counts from the end of one turn to the start of the next.
 */
const PIROUETTE = { seconds: 1.1, every: 2.8 } as const;
const PUFF_EVERY_S = 0.42;

const COMPANION_SPRINGS = {
  follow: { duration: 0.6, bounce: 0.2 },
  dart: { duration: 0.32, bounce: 0.15 },
  lean: { duration: 0.6, bounce: 0.25 },
  look: { duration: 0.7, bounce: 0.15 },
  blink: { duration: 0.18, bounce: 0 },
  rock: { duration: 0.45, bounce: 0.55 },
  voice: { duration: 0.3, bounce: 0.35 },
  arrive: { duration: 3.4, bounce: 0 },
  leave: { duration: 4.6, bounce: 0 },
} as const;

/** A small flying machine that keeps the formation company. */
export function buildCompanion(scene: Scene, camera: Camera, kit: FormationKit): Companion {
  const { reducedMotion } = kit;
  const { spring, vector } = springMaker(reducedMotion);
  const body = buildCompanionBody(kit);
  const exhaust = createExhaust(scene);
  // Three nested groups keep the movements apart: the outer one holds the position, the middle one
  // leans along the axes of the scene, and the inner one turns and nods. With the order YXZ the
  // nod is about the companion's own sideways axis, wherever it looks.
  const spin = new Group().add(body.root);
  spin.rotation.order = "YXZ";
  spin.scale.setScalar(SIZE);
  const lean = new Group().add(spin);
  const outer = new Group().add(lean);
  outer.visible = false;
  scene.add(outer);

  const { follow, dart, look, blink, rock, voice } = COMPANION_SPRINGS;
  const swing = {
    follow: vector(follow),
    dart: vector(dart),
    roll: spring(COMPANION_SPRINGS.lean),
    pitch: spring(COMPANION_SPRINGS.lean),
    nod: spring(COMPANION_SPRINGS.lean),
    look: spring(look, Math.PI / 2),
    blink: spring(blink, 1),
    rock: spring(rock),
    voice: spring(voice),
  };
  const state = { talking: 0, working: 0, dozing: 0 };
  const [place, previous, goal, dartTo, scratch] = Array.from({ length: 5 }, () => new Vector3()) as [
    Vector3,
    Vector3,
    Vector3,
    Vector3,
    Vector3,
  ];

  let phase: Phase = "away";
  let companion: RoomCompanion | undefined;
  let trip: { from: Vector3 | undefined; progress: Spring } | undefined;
  let isNamed = false;
  // Moments on the clock of the room, not time left.
  const next = { dart: 2, blink: 2, puff: 0 };
  // Minus infinity lets the first pirouette start without a pause.
  let [dartEnd, blinkEnd, pirouetteEnd] = [0, 0, Number.NEGATIVE_INFINITY];
  let pirouette: number | undefined;
  let rotorSpeed: number = ROTOR.rest;
  let bob = 20 * Math.random();

  /** What the assistant does fades in and out. True while it works. */
  function feel(dt: number): boolean {
    const isSilenced = companion?.isSilenced === true;
    const isTalking = companion?.isSpeaking === true && !isSilenced;
    const isWorking = companion?.isWorking === true && !isSilenced;
    const toward = (name: keyof typeof state, is: boolean, rising: number, falling: number) => {
      // Closes a share of the gap, so moods blend when one takes over from another. Speech shows
      // quickly at rate 5 and lingers at 1.6.
      state[name] += (Number(is) - state[name]) * smoothing(is ? rising : falling, dt);
    };
    toward("talking", isTalking, 5, 1.6);
    toward("working", isWorking, 3, 3);
    toward("dozing", isSilenced, 1.2, 3);
    // A clock of its own that slows to 0.4 of its pace in a doze. Adding up small steps keeps the
    // swaying smooth while the pace changes; scaling the time itself would make it jump.
    bob += dt * (1 - 0.6 * state.dozing);
    return isWorking;
  }

  // The planes are handled in turn, each from where the one before left the goal, so the last has
  // the final word.
  function findGoal(anchor: Vector3, planes: readonly Vector3[], dt: number): void {
    const { talking, dozing } = state;
    goal.copy(anchor).addScaledVector(TALKING_OFFSET, talking).addScaledVector(DOZING_OFFSET, dozing);
    if (!reducedMotion) {
      const awake = 1 - 0.7 * dozing;
      goal.x += 0.12 * Math.sin(0.61 * bob + 1.1) * awake;
      goal.y += 0.06 * Math.sin(2.3 * bob) * awake + 0.05 * Math.sin(0.83 * bob);
      goal.z += 0.08 * Math.sin(0.77 * bob + 0.4) * awake;
    }
    for (const plane of planes) {
      const distance = scratch.subVectors(goal, plane).length();
      // Right on top of a plane there is no direction to move in, and the division below would
      // fail.
      if (distance < 0.0001 || distance >= KEEP_AWAY) continue;
      if (!reducedMotion) {
        // The nearer the plane, the harder the rocking: at a distance of 0.8 it gains 4 a second.
        // Multiplying by `dt` keeps that independent of the frame rate.
        swing.rock.velocity += (scratch.z >= 0 ? 1 : -1) * (KEEP_AWAY - distance) * 5 * dt;
      }
      // Moves the goal straight out to the edge: 0.8 away is stretched by 2, to 1.6.
      goal.copy(plane).addScaledVector(scratch, KEEP_AWAY / distance);
    }
  }

  function appear(): void {
    outer.visible = true;
    place.copy(goal);
    if (!reducedMotion) place.add(START_OFFSET);
    rest();
    // Without this the first pose would take the jump from the old place for speed.
    previous.copy(place);
  }

  // Holds the follow spring at the current place while a trip moves the companion, so that the
  // spring can take over without a jump.
  function rest(): void {
    swing.follow.value.copy(place);
    swing.follow.velocity.set(0, 0, 0);
  }

  function disappear(): void {
    phase = "away";
    isNamed = false;
    outer.visible = false;
  }

  /** False when it has gone. */
  function travel(dt: number): boolean {
    // Filled in here and not in `set`, because a companion that was away has no place until it has
    // appeared.
    if (trip && !trip.from) trip.from = place.clone();
    const from = trip?.from;
    if (phase === "arriving" && !reducedMotion && trip && from) {
      const way = Math.min(1, trip.progress.step(1, dt));
      // The goal is read anew each frame, so the path still ends there when the formation moves.
      // The sine adds a climb of 1.2 halfway and nothing at either end.
      place.lerpVectors(from, goal, way).y += 1.2 * Math.sin(Math.PI * way);
      isNamed = way > 0.5;
      rest();
      // A spring without bounce creeps through its last stretch. At 0.94 the follow spring takes
      // over, with some 1.8 of the 30 along x still to go. The kicks must come after `rest`, which
      // clears the velocity.
      if (way > 0.94) {
        phase = "here";
        swing.follow.velocity.y += 1.4;
        swing.rock.velocity += 3;
      }
    } else if (phase === "leaving" && trip && from) {
      const way = reducedMotion ? 1 : trip.progress.step(1, dt);
      // Squaring makes it leave slowly and gather speed: at half the progress it has covered a
      // quarter of the way.
      place.copy(from).addScaledVector(LEAVE_DIRECTION, way * way);
      isNamed = way < 0.35;
      if (way >= 0.98) {
        disappear();
        return false;
      }
    } else {
      // Arrivals with reduced motion end up here as well, and have arrived at once.
      phase = "here";
      isNamed = true;
      place.copy(swing.follow.step(goal, dt));
    }
    return true;
  }

  function startDart(time: number): void {
    if (!reducedMotion && phase === "here" && time > next.dart) {
      const { reach, every, hold } = DARTS;
      dartTo.set(Math.random() - 0.5, (Math.random() - 0.4) * 0.8, Math.random() - 0.5);
      // The random direction is stretched to one length, so a dart differs in where it goes but
      // not in how far. A doze shortens it.
      dartTo.setLength(reach * (1 - state.dozing));
      dartEnd = time + hold;
      next.dart = time + every[0] + (every[1] - every[0]) * Math.random();
    }
    // Stands outside the condition above so that a dart also ends when the companion leaves
    // halfway through it.
    if (time > dartEnd) dartTo.set(0, 0, 0);
  }

  /** The turn of one that works, on top of where it looks. */
  function turnAround(time: number, isWorking: boolean): number {
    if (reducedMotion) return 0;
    if (pirouette === undefined) {
      if (phase !== "here" || !isWorking || time - pirouetteEnd <= PIROUETTE.every) return 0;
      pirouette = time;
    }
    const way = Math.min(1, (time - pirouette) / PIROUETTE.seconds);
    // Eases in and out, with half a turn at half the time. It ends on a full turn, which looks the
    // same as the 0 returned afterwards. Once begun it is finished, even when the work stops.
    if (way < 1) return 2 * Math.PI * way * way * (3 - 2 * way);
    pirouette = undefined;
    pirouetteEnd = time;
    return 0;
  }

  function pose(time: number, dt: number, loudness: number, isWorking: boolean): void {
    const { talking, dozing } = state;
    // Needs the place of the last frame, so `previous` is updated right after. The lower limit
    // keeps a frame of no length from dividing by zero.
    const velocity = scratch.subVectors(place, previous).divideScalar(Math.max(dt, 0.001));
    previous.copy(place);
    const roll = -0.14 - MathUtils.clamp(0.05 * velocity.x, -0.3, 0.3);
    lean.rotation.z = swing.roll.step(roll, dt);
    // The rocking spring is pulled to 0; other methods just add to its velocity and let it swing
    // out.
    lean.rotation.x =
      swing.pitch.step(MathUtils.clamp(0.08 * velocity.z, -0.3, 0.3), dt) + swing.rock.step(0, dt);

    const toViewer = Math.atan2(camera.position.x - place.x, camera.position.z - place.z);
    const sway = reducedMotion ? 0 : 0.15 * Math.sin(0.31 * bob) * (1 - dozing);
    // Looks partly at the viewer and partly ahead. With the camera straight along z the angle is
    // about 0.71, or 40 degrees, and while talking about 0.24, or 14 degrees, before the sway.
    const yaw = toViewer + (Math.PI / 2 - toViewer) * (0.45 - 0.3 * talking) + sway;
    // The pirouette is added after the spring, which would otherwise lag behind it.
    spin.rotation.y = swing.look.turn(yaw, dt) + turnAround(time, isWorking);
    spin.rotation.x = swing.nod.step(0.35 * dozing - 0.12 * loudness, dt);

    if (!reducedMotion && time > next.blink) {
      blinkEnd = time + 0.14;
      next.blink = time + 2.5 + 4 * Math.random();
    }
    const openness = time < blinkEnd ? 0.1 : 1 - 0.65 * dozing;
    body.eye.scale.y = Math.max(0.08, swing.blink.step(openness, dt));
  }

  function runMachine(dt: number, level: number): void {
    const { talking, working, dozing } = state;
    const { rest: idle } = ROTOR;
    const awake = idle + (ROTOR.talking - idle + 3 * level) * talking + (ROTOR.working - idle) * working;
    rotorSpeed += (MathUtils.lerp(awake, ROTOR.dozing, dozing) - rotorSpeed) * smoothing(2, dt);
    if (!reducedMotion) {
      body.rotor.rotation.y += 2 * Math.PI * rotorSpeed * dt;
      body.key.rotation.z += dt * (1.2 * (1 - dozing) + 9 * working);
    }
    // Blades show up to 2 turns a second and the disc is full from 5, so single blades are seen
    // just in a doze.
    body.blur(reducedMotion ? 0 : (rotorSpeed - 2) / 3);
    body.glow(talking, working, dozing, level);
  }

  return {
    set(value) {
      const isIn = phase === "arriving" || phase === "here";
      // One called back while leaving turns round from where it is. Another companion that takes
      // over while one is here needs no trip.
      if (value && !isIn) {
        phase = "arriving";
        trip = { from: undefined, progress: spring(COMPANION_SPRINGS.arrive) };
      } else if (!value && companion && phase !== "away") {
        // `companion` is already empty during a departure, so a repeated call does not start it
        // again.
        phase = "leaving";
        trip = { from: undefined, progress: spring(COMPANION_SPRINGS.leave) };
      }
      companion = value;
    },
    fly(frame, anchor, planes) {
      const { time, dt } = frame;
      // Comes before the early return so that steam left behind still fades once the companion has
      // gone.
      exhaust.drift(dt);
      if (phase === "away") return;
      const isWorking = feel(dt);
      const level = companion ? frame.level(companion.id) : 0;
      findGoal(anchor, planes, dt);
      if (!outer.visible) appear();
      if (!travel(dt)) return;
      startDart(time);
      const loudness = reducedMotion ? 0 : swing.voice.step(level * state.talking, dt);
      // Darts are added to what is shown and not to `place`, so neither the follow spring nor the
      // lean reacts to them.
      outer.position.addVectors(place, swing.dart.step(dartTo, dt));
      outer.position.y += 0.08 * loudness;
      pose(time, dt, loudness, isWorking);
      runMachine(dt, level);
      outer.updateMatrixWorld();
      if (!reducedMotion && state.working > 0.5 && phase === "here" && time > next.puff) {
        next.puff = time + PUFF_EVERY_S * (0.8 + 0.4 * Math.random());
        exhaust.puff(body.exhaust.getWorldPosition(scratch));
      }
    },
    // Leaves `point` untouched when it returns false.
    at(point) {
      if (!isNamed || !outer.visible) return false;
      point.copy(outer.position);
      return true;
    },
    dispose() {
      scene.remove(outer);
      body.dispose();
      exhaust.dispose();
    },
  };
}
