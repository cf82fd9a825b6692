import { Object3D, Vector3 } from "three";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { VectorSpring } from "@/renderer/rooms/engine/vector-spring";
import type { Aquarium } from "./aquarium";
import { createFaceBubble, type FaceBubble } from "./face-bubble";
import { createFishBody, type FishBody } from "./fish-body";
import type { FishKind } from "./fish-kinds";
import { SWIM_BOX } from "./tank-measures";

/** Somebody in the call. */
export type Fish = {
  person: RoomPerson;
  readonly kind: FishKind;
  /** Its number among the fish, which gives it its home. */
  readonly place: number;
  /** Turned by its heading; `tilt` in it by nose and sides, and `sized` in that by its size. */
  readonly root: Object3D;
  readonly tilt: Object3D;
  readonly sized: Object3D;
  readonly body: FishBody;
  readonly face: FaceBubble;
  /** Swims freely by writing it, and swings to a spot. */
  readonly motion: VectorSpring;
  readonly position: Vector3;
  readonly velocity: Vector3;
  readonly goal: Vector3;
  goalUntil: number;
  readonly home: Vector3;
  readonly yaw: Spring;
  readonly pitch: Spring;
  readonly roll: Spring;
  readonly bend: Spring;
  readonly size: Spring;
  readonly faceSize: Spring;
  /** The face's size as its person speaks. */
  readonly voice: Spring;
  readonly puff: Spring;
  /** Carries the face after the head. */
  readonly bubble: VectorSpring;
  /** Which way it faces in the middle of the front. */
  side: number;
  lastYaw: number;
  /** From 0 to 1. */
  speaking: number;
  /** A part of a bubble that is still to come. */
  owed: number;
  /** Among those in front, or -1. */
  spot: number;
  leftAt: number;
  readonly seed: number;
  readonly pace: number;
  /** A roll that is under way. */
  flip: Spring | undefined;
  cheerUntil: number;
};

const SPRINGS = {
  stage: { duration: 1, bounce: 0.16 },
  turn: { duration: 0.45, bounce: 0.05 },
  lean: { duration: 0.55, bounce: 0.22 },
  grow: { duration: 0.7, bounce: 0.3 },
  bubble: { duration: 0.4, bounce: 0.3 },
  voice: { duration: 0.22, bounce: 0.3 },
  puff: { duration: 0.5, bounce: 0.45 },
} as const;

/** It is there at once, where it starts. */
export function createFish(
  tank: Aquarium,
  person: RoomPerson,
  kind: FishKind,
  place: number,
  home: Vector3,
): Fish {
  const { scene, reducedMotion } = tank;
  const make = springMaker(reducedMotion);
  const spring = (name: keyof typeof SPRINGS, value: number) => make.spring(SPRINGS[name], value);
  const color = outfitColor(person.key);
  const body = createFishBody(kind, color, tank);
  const sized = new Object3D().add(body.body);
  const tilt = new Object3D().add(sized);
  const root = new Object3D().add(tilt);
  scene.add(root);

  const motion = make.vector(SPRINGS.stage);
  const start = reducedMotion ? home : randomStart(tank);
  motion.value.copy(start);
  root.position.copy(start);
  const heading = start.x > 0 ? -Math.PI / 2 : Math.PI / 2;
  motion.velocity.set(Math.sin(heading) * kind.look.cruise * 0.5, 0, 0);
  const bubble = make.vector(SPRINGS.bubble);
  bubble.value.copy(start).y += 1;

  return {
    person,
    kind,
    place,
    root,
    tilt,
    sized,
    body,
    face: createFaceBubble(tank, person, color),
    motion,
    position: motion.value,
    velocity: motion.velocity,
    goal: start.clone(),
    goalUntil: 0,
    home,
    yaw: spring("turn", reducedMotion ? -Math.sign(home.x) * 1.2 : heading),
    pitch: spring("lean", 0),
    roll: spring("lean", 0),
    bend: spring("lean", 0),
    size: spring("grow", 1),
    faceSize: spring("grow", 1),
    voice: spring("voice", 1),
    puff: spring("puff", 0),
    bubble,
    side: start.x > 0 ? -1 : 1,
    lastYaw: heading,
    speaking: 0,
    owed: 0,
    spot: -1,
    leftAt: Number.NEGATIVE_INFINITY,
    seed: 100 * Math.random(),
    pace: 0.85 + 0.3 * Math.random(),
    flip: undefined,
    cheerUntil: 0,
  };
}

export function removeFish({ root, body, face }: Fish): void {
  root.removeFromParent();
  body.dispose();
  face.dispose();
}

function randomStart({ view }: Aquarium): Vector3 {
  const { left, right, low, high } = view.swimBounds(-2);
  return new Vector3(
    left + (right - left) * Math.random(),
    low + (high - low) * Math.random(),
    SWIM_BOX.back + (SWIM_BOX.front - SWIM_BOX.back) * Math.random(),
  );
}
