/*
 * Turns a person and a costume into something that stands, breathes, looks about, gestures, talks
 * and leaves. Springs and a few timers in the closure hold the state, and frame advances them from
 * a time and a step given by the caller. In a frame the speaking value is eased first, then the
 * root is placed, then body, head and arms are posed, and the costume's animate comes last so that
 * it can add to or replace those poses. Hand and label places are read from the state that the
 * last frame left.
 */
import { Box3, Group, type IUniform, type Material, MathUtils, type Vector3 } from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { shortAngle, smoothing } from "@/renderer/rooms/engine/easing";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { Costume, CostumeContext } from "./costumes/costume-kit";
import type { CostumeEntry } from "./costumes/wardrobe";
import type { RoomPlace } from "./places";
import { unitHash } from "./unit-hash";

type FigureFrame = Readonly<{
  time: number;
  dt: number;
  /** Whether the person holds the floor, and how loud they are. */
  talking: boolean;
  level: number;
  camera: Vector3;
  /** Who holds the floor first. Not given to those who hold it. */
  speaker: Vector3 | undefined;
  /** Where something frightening looks out, and how frightening it is, from 0 to 1. */
  scare: Vector3 | undefined;
  fright: number;
}>;

/** Somebody in the call, in a costume. */
export type Figure = Readonly<{
  root: Group;
  costume: Costume;
  /** The costume's name. */
  kind: string;
  person(): RoomPerson;
  update(person: RoomPerson): void;
  /** Whoever comes back before they are gone stays who they were. */
  leave(isLeaving: boolean): void;
  isLeaving(): boolean;
  isGone(): boolean;
  frame(place: RoomPlace, frame: FigureFrame): void;
  /** Writes where a light may sit over a raised hand. False while there is none. */
  handAt(point: Vector3): boolean;
  labelAt(point: Vector3): Vector3;
  /** How far the chin is beneath that place. */
  headHeight(): number;
  dispose(): void;
}>;

const FIGURE_SPRINGS = {
  shuffle: { duration: 1.4, bounce: 0.08 },
  stretch: { duration: 0.5, bounce: 0.3 },
  hop: { duration: 0.6, bounce: 0.2 },
  lean: { duration: 0.6, bounce: 0.25 },
  arm: { duration: 0.38, bounce: 0.35 },
  look: { duration: 0.7, bounce: 0.2 },
  nod: { duration: 0.22, bounce: 0.3 },
  glow: { duration: 0.5, bounce: 0 },
  appear: { duration: 0.7, bounce: 0.4 },
  vanish: { duration: 0.45, bounce: 0 },
} as const;

const HEAD_TURN = 0.6;
/**
 * Radians from hanging straight down, about 135 degrees, so a raised arm points up and outwards.
 */
const RAISED_ARM = 2.35;
const LABEL_LIFT = 0.1;
/** Beneath the joint that a head turns on. */
const CHIN = 0.08;
/** Whoever speaks stands taller, in the fire's light. */
const SPEAKER_GROWTH = 0.3;
const SPEAKER_LIGHT = 0.55;

/** `appearing` has it grow out of the ground. */
export function createFigure(
  context: CostumeContext,
  first: RoomPerson,
  { name, make }: CostumeEntry,
  place: RoomPlace,
  appearing: boolean,
): Figure {
  const { ink, reducedMotion } = context;
  const costume = make(context, outfitColor(first.key));
  const { body, head, arms } = costume;
  ink.settle(body);
  // Measured before the body has a parent and before the first frame, so it is in the body's own
  // units. Later growth is multiplied in by labelAt and headHeight.
  const height = new Box3().setFromObject(body).max.y;
  const root = new Group();
  root.add(body);
  root.position.set(place.x, place.y, place.z);
  // Gathered once, after settle, so a material put on the figure later would not take part in the
  // speaker's light.
  const lifts = [...collectDisposables(root).materials].flatMap(liftOf);

  const springs = springMaker(reducedMotion);
  const spring = (value: number, name: keyof typeof FIGURE_SPRINGS) =>
    springs.spring(FIGURE_SPRINGS[name], value);
  const x = spring(place.x, "shuffle");
  const y = spring(place.y, "shuffle");
  const z = spring(place.z, "shuffle");
  const stretch = spring(1, "stretch");
  const hop = spring(0, "hop");
  const lean = spring(0, "lean");
  const armRolls = [spring(costume.rest, "arm"), spring(costume.rest, "arm")] as const;
  const armReach = spring(0, "arm");
  const lookYaw = spring(0, "look");
  const lookRoll = spring(0, "look");
  const nod = spring(0, "nod");
  const glow = spring(0, "glow");
  const appear = spring(appearing ? 0 : 1, "appear");
  const vanish = spring(1, "vanish");

  const moves = reducedMotion ? 0 : 1;
  // Nobody breathes in step with the others.
  const phase = unitHash(first.key.length + (first.key.charCodeAt(0) || 0)) * 100 + Math.random() * 10;
  let person = first;
  let isLeaving = false;
  let speaking = 0;
  let wasTalking = false;
  let shiverAt = 4 + 10 * Math.random();
  let shiverUntil = 0;
  let glance = 0;
  let glanceAt = 3 + 8 * Math.random();

  function move(place: RoomPlace, { time, dt, camera }: FigureFrame): void {
    const bob = costume.hover > 0 ? moves * 0.05 * Math.sin(1.7 * time + phase) : 0;
    const up = costume.hover + bob + speaking * (costume.rise ?? 0);
    // Arrival and departure are separate springs whose product is the size, so somebody may leave
    // while still growing.
    const scale = appear.step(1, dt) * vanish.step(isLeaving ? 0 : 1, dt);
    // From 0.8 below ground at the start to 0 when fully grown. The cap at 1 keeps an overshoot of
    // the spring from lifting the figure.
    const sunk = (1 - Math.min(1, appear.value)) * 0.8;
    root.position.set(
      x.step(place.x, dt),
      y.step(place.y, dt) + up + 0.35 * Math.max(0, hop.step(0, dt)) - sunk,
      z.step(place.z, dt),
    );
    root.scale.setScalar(Math.max(0.001, scale * (1 + SPEAKER_GROWTH * speaking)));
    root.rotation.y = Math.atan2(camera.x - root.position.x, camera.z - root.position.z);
  }

  function breathe({ time, dt, level, fright }: FigureFrame): void {
    const breath = moves * 0.014 * Math.sin(1.5 * time + phase);
    const voice = moves * speaking * (0.045 + 0.1 * level * (0.6 + 0.4 * Math.sin(11 * time + phase)));
    const tall = stretch.step(1 + breath + voice, dt);
    // Width falls as height grows, so the volume stays the same: 1.1 tall gives 0.953 both ways.
    // Below 0.6 the height no longer counts, which caps the width at about 1.29.
    const wide = 1 / Math.sqrt(Math.max(0.6, tall));
    body.scale.set(wide, tall, wide);

    if (time > shiverAt) {
      shiverUntil = time + 0.7;
      shiverAt = time + 9 + 16 * Math.random();
    }
    // A passing shiver and a fright do not add up, the stronger one counts, and speech quells
    // both.
    const shake = Math.max(time < shiverUntil ? 1 : 0, fright) * (1 - speaking) * moves;
    body.rotation.z = moves * 0.025 * Math.sin(0.7 * time + phase) + 0.035 * shake * Math.sin(55 * time);
    body.rotation.x = lean.step(0.12 * speaking + 0.05 * level * speaking, dt);
  }

  function turnTo(point: Vector3): number {
    return shortAngle(root.rotation.y, Math.atan2(point.x - root.position.x, point.z - root.position.z));
  }

  function look({ time, dt, level, speaker, scare, fright }: FigureFrame): void {
    if (time > glanceAt) {
      const looksAside = glance === 0 && !reducedMotion;
      // Glances alternate: a look aside lasts 0.9 to 1.7 seconds, then the head stays ahead for 5
      // to 14. Under reduced motion it remains 0.
      glance = looksAside ? (Math.random() < 0.5 ? -0.35 : 0.35) : 0;
      glanceAt = time + (looksAside ? 0.9 + 0.8 * Math.random() : 5 + 9 * Math.random());
    }
    let aside = glance * (1 - speaking);
    // Something frightening outranks the speaker, and the speaker outranks an idle glance. A
    // speaker 1.5 radians away gives 0.9, which the clamp then cuts to 0.6.
    if (scare && fright > 0.05) aside = turnTo(scare);
    else if (speaker) aside = 0.6 * turnTo(speaker);
    head.rotation.y = lookYaw.step(MathUtils.clamp(aside, -HEAD_TURN, HEAD_TURN), dt);
    head.rotation.z = lookRoll.step(moves * 0.08 * Math.sin(0.43 * time + phase), dt);
    const chatter = moves * 0.12 * speaking * level * Math.sin(9 * time + phase);
    head.rotation.x = nod.step(chatter - 0.04 * fright, dt);
  }

  function gesture({ time, dt, level, fright }: FigureFrame): void {
    const lively = speaking * moves;
    const wave = (offset: number) => 0.5 + 0.5 * Math.sin(4.2 * time + offset + phase);
    const isRaised = person.isHandRaised;
    const left = costume.rest + lively * (0.35 + 0.75 * level * wave(0));
    const right = isRaised ? RAISED_ARM : costume.rest + lively * (0.25 + 0.85 * level * wave(1.9));
    arms[0].rotation.z = -armRolls[0].step(left + 0.5 * fright, dt);
    arms[1].rotation.z = armRolls[1].step(right + 0.5 * fright, dt);
    const reach = (costume.reach ?? 0) + armReach.step(-0.35 * lively - 0.3 * fright, dt);
    arms[0].rotation.x = reach;
    arms[1].rotation.x = isRaised ? 0 : reach;
  }

  return {
    root,
    costume,
    kind: name,
    person: () => person,
    update(next) {
      person = next;
    },
    leave(next) {
      isLeaving = next;
    },
    isLeaving: () => isLeaving,
    // Asks for the flag as well, so whoever returns in time grows back and is not taken for gone.
    isGone: () => isLeaving && vanish.value < 0.02,
    frame(place, frame) {
      const { time, dt, talking, level, fright } = frame;
      // Eased at different speeds for starting and stopping. What follows uses this fraction more
      // than the plain flag, so poses fade in and out.
      speaking += ((talking ? 1 : 0) - speaking) * smoothing(talking ? 7 : 2.5, dt);
      // A kick for the one frame in which talk begins; wasTalking must be updated after this test
      // or it would never be true.
      if (talking && !wasTalking && !reducedMotion) {
        hop.velocity += 1.4;
        stretch.velocity += 1.2;
      }
      wasTalking = talking;
      move(place, frame);
      breathe(frame);
      look(frame);
      gesture(frame);
      const lift = glow.step(speaking * (SPEAKER_LIGHT + 0.13 * level), dt);
      for (const uniform of lifts) uniform.value = lift;
      costume.animate({ time, dt, speaking, level, fright });
    },
    handAt(point) {
      // Asks for 2.05 of the 2.35 radians, so a light waits until the arm is nearly up. The point
      // is left untouched when the answer is false.
      if (!person.isHandRaised || isLeaving || armRolls[1].value < RAISED_ARM - 0.3) return false;
      arms[1].localToWorld(point.set(0, -costume.hand - 0.08, 0.12));
      return true;
    },
    labelAt(point) {
      point.copy(root.position);
      // Leaves out the sizes of arriving and leaving. A height of 1.8 at full speech and a body
      // scale of 1 gives 1.8 * 1.3 + 0.1 = 2.44 above the root.
      point.y += height * body.scale.y * (1 + SPEAKER_GROWTH * speaking) + LABEL_LIFT;
      return point;
    },
    headHeight: () =>
      (height - head.position.y + CHIN) * body.scale.y * (1 + SPEAKER_GROWTH * speaking) + LABEL_LIFT,
    dispose() {
      root.removeFromParent();
      ink.release(root);
    },
  };
}

function liftOf(material: Material): IUniform<number>[] {
  // A missing lift becomes an empty array, which flat removes, so the result holds one uniform or
  // none.
  return "uniforms" in material ? [(material.uniforms as { lift?: IUniform<number> }).lift ?? []].flat() : [];
}
