/*
 * Takes the rat through its states and draws it on one plane. `set` chooses the state; `frame`
 * first calls `move` for the place and then, unless the rat has vanished, `look` for the pose,
 * which goes through springs into the shader's uniforms and ends in `breathe`, where the mesh is
 * placed. These steps share `x`, `y`, `shown` and `state`, so their order matters. Nothing is
 * drawn before `layout` has been called.
 */
import { MathUtils, PlaneGeometry, type Scene, type Vector3, Vector4 } from "three";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { type ConstellationLayout, crestHeight, LAYER_ORDER } from "./layout";
import { paintMaterial } from "./paint-layer";
import { createFidgets } from "./rat-fidgets";
import { RAT_FRAGMENT, RAT_FRAME, RAT_VERTEX } from "./rat-shader";
import type { Spot } from "./star-spots";

/**
 * `set` leads from away or leaving to arriving or sitting, and back to leaving. `move` turns
 * arriving into sitting at the seat, and leaving into away once nothing is shown.
 */
type State = "away" | "arriving" | "sitting" | "leaving";

/** Of a layout's unit, a second. */
const RUN = 210;
const RUN_OFF = 0.7 * RUN;
/** Slower than so many pixels a second, it shuffles without taking steps. */
const WALKS_FROM = 30;
const SIZE = 25;
/** It sits on the road, a little below the kerb. */
const SEAT = { right: 46, down: 3.4 + 8 };

/** The assistant: a rat in a blue scarf, which sits under the street lamp. */
export function createRatCompanion(scene: Scene, reducedMotion: boolean) {
  const { spring } = springMaker(reducedMotion);
  const springs = {
    scurry: spring({ duration: 0.35, bounce: 0.1 }),
    tall: spring({ duration: 0.35, bounce: 0.1 }, 1),
    curl: spring({ duration: 1.1, bounce: 0 }),
    head: spring({ duration: 0.5, bounce: 0.2 }, 0.62),
    ears: spring({ duration: 0.3, bounce: 0.3 }, 0.6),
    paws: spring({ duration: 0.3, bounce: 0.1 }),
    eyes: spring({ duration: 0.12, bounce: 0 }, 1),
  };
  const uniforms = {
    pose: { value: new Vector4(0, 0, 1, 0.9) },
    face: { value: new Vector4(0.6, 0, 1, 1) },
    motion: { value: new Vector4(0, 0, 0, 1) },
    crumb: { value: 0 },
  };
  const material = paintMaterial(uniforms, RAT_VERTEX, RAT_FRAGMENT, "glow");
  const { mesh, dispose } = addSceneMesh(scene, new PlaneGeometry(), material, LAYER_ORDER.companion);
  mesh.visible = false;

  const fidgets = createFidgets(reducedMotion);
  const anchor = { x: 0, y: 0 };
  let state: State = "away";
  let layout: ConstellationLayout | undefined;
  let companion: RoomCompanion | undefined;
  let isSeenBefore = false;
  let x = 0;
  let y = 0;
  let shown = 1;
  let facing: 1 | -1 = 1;
  let stride = 0;

  function takePlace(): void {
    if (!layout) return;
    if (state === "arriving") x = -40 * layout.unit;
    else x = seatOf(layout).x;
  }

  /** Returns whether it is on its feet. */
  function move({ unit, lamp }: ConstellationLayout, seat: Spot, time: number, dt: number): boolean {
    // Set afresh in each frame, so that the climb added below does not pile up.
    y = seat.y;
    if (state === "arriving") {
      facing = 1;
      x = Math.min(seat.x, x + RUN * unit * dt);
      if (x >= seat.x) state = "sitting";
      return x < seat.x;
    }
    if (state === "leaving") {
      facing = -1;
      x -= RUN_OFF * unit * dt;
      // It climbs toward the lamp's foot, and is gone behind it.
      const way = MathUtils.clamp((seat.x - x) / (seat.x - lamp.x + 20 * unit), 0, 1);
      y += way * way * 20 * unit;
      // Whole until 0.7 of the way, then fading: at 0.85 half of it is left, at 1 nothing. Under
      // reduced motion it is gone within a single frame.
      shown = reducedMotion ? 0 : 1 - Math.max(0, (way - 0.7) / 0.3);
      if (shown <= 0) state = "away";
      return true;
    }
    const next = seat.x + fidgets.move(companion, time, dt) * unit;
    // Compared as a speed: with a `dt` of 0.05, a shift of more than 1.5 pixels counts as walking.
    const isMoving = Math.abs(next - x) > WALKS_FROM * dt;
    facing = isMoving && next < x ? -1 : 1;
    x = next;
    return isMoving;
  }

  function look(
    { time, dt, level }: RoomFrame,
    seat: Spot,
    focus: Spot | undefined,
    isMoving: boolean,
  ): void {
    const isSilenced = companion?.isSilenced ?? false;
    const isWorking = !isSilenced && (companion?.isWorking ?? false);
    const isSpeaking = !isSilenced && (companion?.isSpeaking ?? false);
    const voice = companion && !isSilenced ? level(companion.id) : 0;
    // Somebody silenced on the run keeps running, and curls up only once seated.
    const isAsleep = isSilenced && state === "sitting";
    const isNibbling = isWorking && !isMoving;
    const { isWashing, isSniffing } = fidgets;
    const still = reducedMotion ? 0 : 1;

    let head = 0.62 + still * 0.1 * Math.sin(0.31 * time);
    // Up at the star of whoever holds the floor.
    if (focus) {
      // The distance to the right counts as at least 1, so the angle never turns past upright for
      // a star on the left. A star 300 to the right and 300 up gives 0.785 * 0.8 = 0.63.
      const up = Math.atan2(focus.y - seat.y, Math.max(1, focus.x - seat.x));
      head = MathUtils.clamp(0.8 * up, 0.25, 0.9);
    }
    if (isNibbling) head = 0.15;
    else if (isWashing) head = 0.3;
    const paws = isNibbling ? 1 : isWashing ? 0.85 + 0.15 * Math.sin(12 * time) : 0;
    // `blink` is asked first because its timers advance only when it is called, so they keep
    // running while the rat sleeps.
    const eyes = fidgets.blink(time, dt) ? 0.08 : isAsleep ? 0 : 1;
    // Added after the head's spring, which would otherwise smooth out so quick a nod.
    const bob = isSpeaking ? still * voice * 0.18 * Math.sin(8 * time) : 0;
    // A phase in radians for the paws, about four strides a second. It halts with the rat and goes
    // on from the same point.
    if (isMoving) stride += still * 26 * dt;

    const { pose, face, motion, crumb } = uniforms;
    pose.value.set(
      springs.curl.step(isAsleep ? 1 : 0, dt),
      springs.scurry.step(isMoving ? 1 : 0, dt),
      springs.tall.step(isSpeaking ? 1.12 + 0.05 * voice : 1, dt),
      springs.head.step(head, dt) + bob,
    );
    face.value.set(
      springs.ears.step(isSpeaking || focus ? 1 : 0.55, dt),
      springs.paws.step(paws, dt),
      springs.eyes.step(eyes, dt),
      facing,
    );
    const twitch = isSniffing || isWashing || isNibbling ? 0.09 : 0.025;
    const sway = Math.sin(0.9 * time) + 0.4 * Math.sin(2.3 * time);
    const pace = isSniffing || isWashing ? 30 : 9;
    motion.value.set(still * sway, still * twitch * Math.sin(time * pace), stride, shown);
    crumb.value = isNibbling && springs.paws.value > 0.6 ? 1 : 0;
    // Called with 0 when the rat is awake, since this also places the mesh.
    breathe(isAsleep ? still * 0.01 * Math.sin(1.6 * time) : 0);
  }

  function breathe(breath: number): void {
    if (!layout) return;
    const size = SIZE * layout.unit;
    Object.assign(anchor, { x, y });
    // A plane is placed by its middle, which lies 1.4 / 2 - 0.15 = 0.55 sizes above the feet; at a
    // unit of 1 that is 13.75.
    mesh.position.set(x, y + (RAT_FRAME.height / 2 - RAT_FRAME.foot) * size, 0);
    mesh.scale.set(RAT_FRAME.width * size, RAT_FRAME.height * size * (1 + breath), 1);
    mesh.visible = true;
  }

  return {
    layout(next: ConstellationLayout): void {
      layout = next;
      // Only a seated rat jumps to the new seat, which would otherwise look like a sudden walk. A
      // running one keeps its `x` and carries on from there.
      if (state === "sitting") takePlace();
    },
    set(next: RoomCompanion | undefined): void {
      if (next && (state === "away" || state === "leaving")) {
        // Only the very first call can find the rat already seated. Even a first call with
        // `undefined` counts, so whoever comes after it runs in, unless motion is reduced.
        state = isSeenBefore && !reducedMotion ? "arriving" : "sitting";
        shown = 1;
        takePlace();
      } else if (!next && state !== "away") {
        state = "leaving";
      }
      companion = next;
      isSeenBefore = true;
    },
    /** It looks up at the `focus`. */
    frame(frame: RoomFrame, focus: Spot | undefined): void {
      if (!layout || state === "away") return;
      const seat = seatOf(layout);
      const isMoving = move(layout, seat, frame.time, frame.dt);
      // Moving can end in being gone.
      if (shown <= 0) mesh.visible = false;
      else look(frame, seat, focus, isMoving);
    },
    at(point: Vector3): boolean {
      // After a spell away the mesh stays hidden until the next frame, and until then the anchor
      // is still the old one.
      if (!layout || state === "away" || !mesh.visible || shown < 0.5) return false;
      point.set(anchor.x, anchor.y + 0.4 * SIZE * layout.unit, 0);
      return true;
    },
    dispose,
  };
}

function seatOf({ lamp, crest, road, unit }: ConstellationLayout): Spot {
  const x = lamp.bulb.x + SEAT.right * unit;
  return { x, y: crestHeight(crest, x) - road.verge - SEAT.down * unit };
}
