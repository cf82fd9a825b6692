/*
 * Shows one person as a rider on a horse and moves them from frame to frame. The pictures are
 * painted once from the person's key and packed into one atlas, while the face has a texture and a
 * batch of its own. Each `ride` moves the springs, takes facing and gait from the speed over the
 * ground, and then places horse, shadow, body, head and hat. A `jump` shows only with the next
 * `ride`.
 */
import type { Scene } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { RaiseDust } from "@/renderer/rooms/frontier/animals/critters";
import { AFTER_NIGHTFALL } from "@/renderer/rooms/frontier/landscape/nightfall";
import { DEPTHS } from "@/renderer/rooms/frontier/layout";
import { castShadow } from "@/renderer/rooms/frontier/sprites/cast-shadow";
import { hexColour } from "@/renderer/rooms/frontier/sprites/colours";
import { type PaceLimits, paceFollow } from "@/renderer/rooms/frontier/sprites/pace-follow";
import { makePen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import { keyPick } from "@/renderer/rooms/frontier/sprites/random";
import { SpriteAtlasPacker, type SpriteCell } from "@/renderer/rooms/frontier/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/frontier/sprites/sprite-batch";
import { createFacePortrait, PORTRAIT_SIZE } from "./face-portrait";
import { BODY_BOBS, GAIT_FRAMES, type Gait, HOOF_FALLS, HORSE_COATS, paintHorseSet, STRIDES } from "./horse";
import {
  FACE,
  HAT,
  HAT_STYLES,
  HAT_TILTS,
  LEVEL_HAT,
  paintHat,
  paintRider,
  RIDER_POSES,
  type RiderPose,
  TIPPED_HAT,
} from "./rider-pictures";

/** One person on their horse. */
export type FrontierRider = Readonly<{
  /** Where the horse stands, in whole pixels. */
  x: number;
  y: number;
  headX: number;
  update(person: RoomPerson): void;
  ride(input: RideInput): void;
  /** Puts them there at once. */
  jump(x: number, y: number): void;
  dispose(): void;
}>;

type RideInput = Readonly<{
  time: number;
  dt: number;
  to: Readonly<{ x: number; y: number }>;
  groundSpeed(row: number): number;
  /** How loud they speak. */
  level: number;
  /**
   * Of the horse. Body, head and hat lie up to 0.006 in front of it, so riders whose depths differ
   * by less would interleave.
   */
  depth: number;
  sunX: number;
}>;

export type RiderNeeds = Readonly<{
  scene: Scene;
  faces: RoomFaces;
  reducedMotion: boolean;
  pace: number;
  dust: RaiseDust;
}>;

const LIMITS: PaceLimits = { slowest: 0.4, fastest: 4, turned: 0.6, easing: 1.5 };
/** Of the pace. Between the two a horse keeps the gait that it has. */
const [TROT_FROM, TROT_UNTIL] = [1.45, 1.2];
const STANDS_BELOW = 2;
const STRIPE = 0xf2e2c0;
const [HORSE_SLOT, BODY_SLOT, HAT_SLOT, SHADOW_SLOT] = [0, 1, 2, 3];
const FACE_CELL: SpriteCell = {
  x: 0,
  y: 0,
  width: PORTRAIT_SIZE,
  height: PORTRAIT_SIZE,
  anchorX: PORTRAIT_SIZE / 2,
  anchorY: PORTRAIT_SIZE / 2,
};

export function createRider(
  { scene, faces, reducedMotion, pace, dust }: RiderNeeds,
  person: RoomPerson,
  x: number,
  y: number,
): FrontierRider {
  const { atlas, horse, poses, hats, shadow } = paintPictures(person.key);
  const figures = new SpriteBatch(atlas, 4);
  const portrait = createFacePortrait(faces, person);
  const head = new SpriteBatch(portrait.texture, 1);
  figures.count = 4;
  head.count = 1;
  // Nobody's face is lost in the night.
  head.mesh.renderOrder = AFTER_NIGHTFALL;
  scene.add(figures.mesh, head.mesh);

  const { spring } = springMaker(reducedMotion);
  const along = spring({ duration: 2.6, bounce: 0 }, x);
  const across = spring({ duration: 1.8, bounce: 0 }, y);
  const arm = spring({ duration: 0.45, bounce: 0.1 });
  let { isSpeaking, isHandRaised } = person;
  let gait: Gait = reducedMotion ? "stand" : "walk";
  // A random start, so that riders who set off together do not step in time.
  let phase = Math.random();
  let shownStep = -1;
  let bob = 0;
  let previousBob = 0;
  let speaking = 0;
  let facing = 1;

  /** Returns the frame of the gait. */
  function stepGait(speed: number, dt: number): number {
    gait = nextGait(gait, speed, pace);
    if (gait === "stand") return 0;
    // The phase grows with the distance covered and not with time: half a stride adds 0.5 at any
    // speed.
    phase = (phase + (speed / STRIDES[gait]) * dt) % 1;
    return Math.floor(phase * GAIT_FRAMES) % GAIT_FRAMES;
  }

  function raiseDust(frame: number, depth: number): void {
    if (gait === "stand" || reducedMotion) return;
    for (const offset of HOOF_FALLS[gait][frame] ?? []) {
      if (gait === "walk" && Math.random() >= 0.45) continue;
      dust(rider.x + facing * offset, rider.y, depth + 0.005, gait === "trot" ? 2 : 1);
    }
  }

  // Speech or a raised hand pulls a spring from 0 to 2, and its rounded value picks the pose, so
  // the hat is tipped around 1, on the way up and down alike. `speaking` rises at a rate of 8 but
  // fades at 2.5, so that short pauses do not drop the arm.
  function stepArm(dt: number): RiderPose {
    const target = isSpeaking ? 1 : 0;
    speaking += (target - speaking) * smoothing(isSpeaking ? 8 : 2.5, dt);
    const raised = Math.round(arm.step(speaking > 0.5 || isHandRaised ? 2 : 0, dt));
    if (raised <= 0) return "reins";
    if (raised === 1) return "tip";
    return speaking > 0.5 ? "raised" : "hand";
  }

  function drawHat(pose: RiderPose, time: number, level: number, depth: number): void {
    // A level of 0.5 or more swings the hat by up to two tilts each way, while 0.1 gives at most
    // 0.4 and rounds to none. So `hats` needs two entries on either side of LEVEL_HAT.
    const waved = Math.round(Math.sin(9 * time) * Math.min(2, 4 * level));
    const tilt =
      pose === "tip" ? TIPPED_HAT : pose === "raised" && !reducedMotion ? LEVEL_HAT + waved : LEVEL_HAT;
    const held = RIDER_POSES[pose].hat;
    const [hatX, hatY] = held ?? HAT;
    // A hat in the hand moves with the body, one on the head lags a frame behind like the face.
    const hatBob = held ? bob : previousBob;
    const cell = hats[tilt] as SpriteCell;
    figures.draw(HAT_SLOT, cell, rider.x + facing * hatX, rider.y + hatBob + hatY, depth + 0.006, facing < 0);
  }

  const rider: FrontierRider = {
    get x() {
      return Math.round(along.value);
    },
    get y() {
      return Math.round(across.value);
    },
    get headX() {
      return rider.x + facing * FACE[0];
    },
    update(next) {
      ({ isSpeaking, isHandRaised } = next);
      portrait.update(next);
    },
    jump(x, y) {
      // The velocity goes too, or `paceFollow` would carry on from the old speed at the new place.
      Object.assign(along, { value: x, velocity: 0 });
      Object.assign(across, { value: y, velocity: 0 });
    },
    ride({ time, dt, to, groundSpeed, level, depth, sunX }) {
      // Over the ground, not on the screen: a rider who slips left at 6 on ground that runs at 10
      // rides at 4 and still faces right.
      const speed = paceFollow(along, to.x, dt, groundSpeed(across.value), pace, LIMITS);
      across.step(to.y, dt);
      // The threshold keeps a horse that has almost stopped from flipping about, and `facing` from
      // becoming 0.
      if (Math.abs(speed) > 0.5) facing = Math.sign(speed);
      const frame = stepGait(Math.abs(speed), dt);
      const isMirrored = facing < 0;
      const { x, y } = rider;

      const horseCell = gait === "stand" ? horse.stand : (horse[gait][frame] as SpriteCell);
      figures.draw(HORSE_SLOT, horseCell, x, y, depth, isMirrored);
      // The painted shadow falls to the left, so it is mirrored for riders on the right of the
      // sun.
      figures.draw(SHADOW_SLOT, shadow, x, y, DEPTHS.shadows, x > sunX);

      // One number for gait and frame together, so that going from walk to trot counts as a new
      // step even on the same frame.
      const step = gait === "stand" ? -1 : frame + (gait === "trot" ? GAIT_FRAMES : 0);
      if (step !== shownStep) {
        shownStep = step;
        // The head follows the body one frame later.
        previousBob = bob;
        bob = BODY_BOBS[gait][frame] as number;
        raiseDust(frame, depth);
      }

      const pose = stepArm(dt);
      figures.draw(BODY_SLOT, poses[pose], x, y + bob, depth + 0.002, isMirrored);
      portrait.tick(time);
      head.draw(0, FACE_CELL, rider.headX, y + previousBob + FACE[1], depth + 0.004);
      drawHat(pose, time, level, depth);
    },
    dispose() {
      portrait.release();
      head.dispose();
      figures.dispose();
      atlas.dispose();
    },
  };
  return rider;
}

/**
 * The gap between the two limits keeps a horse from switching back and forth. At a pace of 10 a
 * walk becomes a trot above 14.5 and a trot becomes a walk below 12, so 13 keeps either, while a
 * standing horse starts to walk at 13.
 */
function nextGait(gait: Gait, speed: number, pace: number): Gait {
  if (speed < STANDS_BELOW) return "stand";
  if (gait !== "trot" && speed > TROT_FROM * pace) return "trot";
  if (gait !== "walk" && speed < pace * (gait === "trot" ? TROT_UNTIL : TROT_FROM)) return "walk";
  return gait;
}

/** A person's coat, hat and colours are the same in every call. */
function paintPictures(key: string) {
  const outfit = hexColour(outfitColor(key));
  const hat = HAT_STYLES[keyPick(key, 20973, HAT_STYLES.length)] as (typeof HAT_STYLES)[number];
  const coat = HORSE_COATS[keyPick(key, 40503, HORSE_COATS.length)] as (typeof HORSE_COATS)[number];
  const packer = new SpriteAtlasPacker();
  const horse = paintHorseSet(packer, coat, { ground: outfit, stripe: STRIPE });
  const pose = (name: RiderPose) => packer.addPen(paintRider(outfit, name));
  const poses = { reins: pose("reins"), tip: pose("tip"), raised: pose("raised"), hand: pose("hand") };
  const hats = HAT_TILTS.map((tilt) => packer.addPen(paintHat(hat, tilt)));

  // A disc takes the portrait's place in the shadow. Its colour does not matter, as `castShadow`
  // only asks which pixels are painted.
  const head = makePen(16, 16, 8, 8);
  head.ellipse(0, 0, 8, 8, outfit);
  const shadow = castShadow(
    [
      { pen: horse.standing, x: 0, y: 0 },
      { pen: paintRider(outfit, "reins"), x: 0, y: 0 },
      { pen: head, x: FACE[0], y: FACE[1] },
      { pen: paintHat(hat, 0), x: HAT[0], y: HAT[1] },
    ],
    50,
    26,
  );
  // The order matters: the shadow has to be added before `build` places the cells and copies their
  // pixels.
  return { horse, poses, hats, shadow: packer.addPen(shadow), atlas: packer.build() };
}
