/*
 * Moves one animal after its place in the herd and draws it with its shadow and, while silenced, a
 * rising Z. The caller sets the companion's state with set and then calls frame, which chooses an
 * action, moves the animal, raises dust and picks the picture, in that order, because each step
 * reads what the earlier ones left behind. Taking the companion away does not hide the animal at
 * once: it stays shown until it has dropped out of sight on the left. Actions such as a glance or
 * a fright are merely noted and take effect with the next frame.
 */
import type { Scene } from "three";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";
import { DEPTHS } from "@/renderer/rooms/frontier/layout";
import { castShadow } from "@/renderer/rooms/frontier/sprites/cast-shadow";
import { type PaceLimits, paceFollow } from "@/renderer/rooms/frontier/sprites/pace-follow";
import { SpriteAtlasPacker, type SpriteCell } from "@/renderer/rooms/frontier/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/frontier/sprites/sprite-batch";
import { BALL_FRAMES, type CompanionPicture, paintCompanion, paintDoze } from "./companion-pictures";
import type { RaiseDust } from "./critters";

/** The assistant, as an animal that trots along in front of the herd. */
export type FrontierCompanion = Readonly<{
  /** Without one, the animal stays behind and is gone. */
  set(companion: RoomCompanion | undefined): void;
  frame(input: CompanionInput): void;
  /** Has it at its place with the next frame. */
  jump(): void;
  /** Curls up in fright. */
  startle(): void;
  /** Looks up to the riders. */
  glance(): void;
  /** Where its name belongs. */
  middle(): Readonly<{ x: number; y: number }> | undefined;
  dispose(): void;
}>;

type CompanionInput = Readonly<{
  time: number;
  dt: number;
  /** Its place, and the row on which it walks. */
  to: number;
  row: number;
  /** How fast the ground passes there. */
  trail: number;
  /**
   * Loudness of its voice, which sets the height of the hops. From about 0.56 upwards they are at
   * their highest.
   */
  level: number;
  /** Whether somebody holds the floor. */
  led: boolean;
  depth: number;
  /** Out of sight on the left. */
  behind: number;
  /**
   * Right of this position the shadow is mirrored.
   */
  sunX: number;
}>;

type Needs = Readonly<{ scene: Scene; reducedMotion: boolean; pace: number; dust: RaiseDust }>;

type ActionKind = "sniff" | "look" | "roll" | "dig" | "sift";

const ACTION_S: Readonly<Record<ActionKind, number>> = {
  sniff: 1.2,
  look: 1.5,
  roll: 1.6,
  dig: 1.4,
  sift: 0.7,
};
const STARTLED_S = 2.6;
/** From one hole that it digs to the next. */
const WORK_WAIT_S = 1.2;
const DIG_DUST_S = 0.28;
const DOZE_S = 2.4;
const LIMITS: PaceLimits = { slowest: 0.4, fastest: 4.5, turned: 0.6, easing: 3 };
const TROT_FRAMES = 4;
const TROT_STRIDE = 10;
/** How far the ball rolls while it turns by one radian. */
const BALL_RADIUS = 5.2;
const HOP_HEIGHT = 2;
/**
 * The Z has the last slot, so lowering the batch's count from 3 to 2 hides it.
 */
const [BODY_SLOT, SHADOW_SLOT, DOZE_SLOT] = [0, 1, 2];

export function createCompanionAnimal({ scene, reducedMotion, pace, dust }: Needs): FrontierCompanion {
  const { atlas, pictures, shadow, doze } = paintPictures();
  const figures = new SpriteBatch(atlas, 3);
  scene.add(figures.mesh);

  const position = new Spring(0, { duration: 1.6, bounce: 0 });
  let companion: RoomCompanion | undefined;
  let isShown = false;
  let isPlaced = false;
  // Whether the next placing starts out of sight on the left or right at its place.
  let entersFromBehind = false;
  let wasSet = false;
  let facing = 1;
  let trotPhase = 0;
  let rollAngle = 0;
  let action: { kind: ActionKind; left: number } | undefined;
  // Seconds until the next action of its own accord. They run down just while it is free to begin
  // one.
  let idleFor = 6;
  let lastHop = 0;
  let lastTrotFrame = 0;
  let row = 0;
  let digDustIn = 0;

  const begin = (kind: ActionKind, left = ACTION_S[kind]) => {
    action = { kind, left };
  };
  // Without a companion nothing applies, and silence overrules speaking, so callers need not check
  // for both.
  const mood = () => {
    const isSilenced = companion?.isSilenced ?? false;
    return {
      isSilenced,
      isWorking: companion?.isWorking ?? false,
      isSpeaking: !isSilenced && (companion?.isSpeaking ?? false),
    };
  };

  function stepAction({ dt, to, led }: CompanionInput): void {
    const { isSilenced, isWorking, isSpeaking } = mood();
    if (action) {
      action.left -= dt;
      if (action.left <= 0) {
        // A dig is followed by a sift. While it works the cycle is 1.4 seconds of digging, 0.7 of
        // sifting and a wait of 1.2; otherwise the wait is 6 to 14 seconds.
        const isDug = action.kind === "dig";
        action = undefined;
        if (isDug) begin("sift");
        idleFor = isWorking ? WORK_WAIT_S : 6 + 8 * Math.random();
      }
    } else if (
      companion &&
      !reducedMotion &&
      !isSilenced &&
      !isSpeaking &&
      Math.abs(position.value - to) < 12
    ) {
      // Work that starts during a long idle wait shortens it to 1.2 seconds at most.
      idleFor = Math.min(idleFor, isWorking ? WORK_WAIT_S : idleFor) - dt;
      if (idleFor <= 0) {
        // It looks up just when somebody holds the floor.
        const idle = led ? (["sniff", "look", "roll"] as const) : (["sniff", "roll"] as const);
        begin(isWorking ? "dig" : (idle[Math.floor(Math.random() * idle.length)] ?? "sniff"));
      }
    }
    // Also ends an action begun from outside, so speaking cuts a fright short.
    if (isSilenced || isSpeaking) action = undefined;
  }

  /** Returns how fast it goes over the ground. */
  function move({ dt, to, trail, behind }: CompanionInput): number {
    const isBusy = action !== undefined && action.kind !== "roll";
    // During an action other than a roll, and when left behind, it stands on the ground and is
    // carried along with it. Reduced motion leaves this out.
    const stands = !reducedMotion && (!companion || isBusy);
    // While speaking it steps 4 ahead. The goal for leaving lies 40 beyond the edge, so that it
    // really crosses the edge and frame can hide it.
    const target = companion ? to + (mood().isSpeaking ? 4 : 0) : behind - 40;
    const speed = paceFollow(position, target, dt, trail, pace, LIMITS, stands);
    // Below this speed it keeps its direction, so tiny corrections do not flip it back and forth.
    if (Math.abs(speed) > 0.5) facing = Math.sign(speed);
    // One stride covers 10 units: at a speed of 20, a tenth of a second adds 0.2, not quite one of
    // the four frames.
    trotPhase = (trotPhase + (Math.abs(speed) / TROT_STRIDE) * dt) % 1;
    // Distance divided by radius is the angle in radians, so the ball does not seem to slide.
    rollAngle = (rollAngle + (Math.abs(speed) / BALL_RADIUS) * dt) % (2 * Math.PI);
    return Math.abs(speed);
  }

  function raiseTrotDust(frame: number, speed: number, depth: number): void {
    if (frame === lastTrotFrame) return;
    // Noted before the speed is tested, so a slow step is spent and raises no dust later.
    lastTrotFrame = frame;
    if (speed > 2.4 * pace && !reducedMotion) {
      dust(Math.round(position.value) - facing * 2, row, depth + 0.002, 1);
    }
  }

  function raiseDigDust({ dt, depth }: CompanionInput): void {
    if (reducedMotion) return;
    digDustIn -= dt;
    if (digDustIn > 0) return;
    digDustIn = DIG_DUST_S;
    dust(Math.round(position.value) - facing * 10, row, depth + 0.002, 2);
  }

  // The first match wins: the ball covers silence and fright, then come the actions, then the
  // sniffing of an animal left behind, and finally speaking or trotting.
  function pictureOf(time: number, speed: number, trotFrame: number): SpriteCell | undefined {
    const { isSilenced, isSpeaking } = mood();
    // Nearly at rest, it stands in the first frame and does not freeze in mid-stride.
    const strideFrame = speed < 1 ? 0 : trotFrame;
    const beat = (perSecond: number) => Math.floor(time * perSecond) % 2;
    if (isSilenced || action?.kind === "roll") {
      // Half a turn gives picture 4 of 8.
      const turned = Math.floor((rollAngle / (2 * Math.PI)) * BALL_FRAMES) % BALL_FRAMES;
      return pictures.ball[reducedMotion ? 0 : turned];
    }
    if (action?.kind === "look") return pictures.look[0];
    if (action?.kind === "dig") return pictures.dig[beat(9)];
    if (action?.kind === "sift") return pictures.sniff[beat(4)];
    if (action?.kind === "sniff" || !companion) return pictures.sniff[beat(5)];
    return pictures[isSpeaking ? "perk" : "trot"][strideFrame];
  }

  /** With its own voice. */
  function stepHop({ time, level, depth }: CompanionInput): number {
    const isHopping = mood().isSpeaking && !reducedMotion;
    // Whole pixels from 0 to 2. At level 0.2 the peak is 0.72, which rounds to a hop of 1.
    const hop = isHopping
      ? Math.round(Math.abs(Math.sin(9 * time)) * Math.min(1, 1.8 * level) * HOP_HEIGHT)
      : 0;
    // Dust rises as it lands, when the hop returns to 0 after being above it.
    if (isHopping && hop === 0 && lastHop > 0) dust(Math.round(position.value), row, depth, 1);
    lastHop = hop;
    return hop;
  }

  return {
    set(next) {
      // An animal still on its way out skips this and simply turns back from where it is. The
      // first one ever appears at its place; after any earlier call, even one without a companion,
      // it comes in from behind.
      if (next && !isShown) {
        isShown = true;
        isPlaced = false;
        entersFromBehind = wasSet;
        action = undefined;
      }
      companion = next;
      wasSet = true;
    },
    jump() {
      // One that is leaving must not be brought back to its place.
      if (!companion) return;
      isPlaced = false;
      entersFromBehind = false;
    },
    frame(input) {
      if (!isShown) {
        figures.count = 0;
        return;
      }
      const { time, to, depth, behind, sunX } = input;
      row = input.row;
      if (!isPlaced) {
        position.value = entersFromBehind ? behind : to;
        // Clears the old speed, which would carry it away from where it was just put.
        position.velocity = 0;
        isPlaced = true;
      }
      stepAction(input);
      const speed = move(input);
      const trotFrame = Math.floor(trotPhase * TROT_FRAMES) % TROT_FRAMES;
      raiseTrotDust(trotFrame, speed, depth);
      if (action?.kind === "dig" || action?.kind === "sift") raiseDigDust(input);
      const hop = stepHop(input);

      const x = Math.round(position.value);
      const picture = pictureOf(time, speed, trotFrame);
      if (picture) figures.draw(BODY_SLOT, picture, x, row + hop, depth, facing < 0);
      // Stays on the ground while the body hops.
      figures.draw(SHADOW_SLOT, shadow, x, row, DEPTHS.shadows, x > sunX);
      const risen = reducedMotion ? 0 : (time % DOZE_S) / DOZE_S;
      // The Z rises for 1.92 of every 2.4 seconds and is gone for the rest. With reduced motion it
      // stays at its lowest point.
      const isDozing = mood().isSilenced && risen < 0.8;
      if (isDozing) {
        figures.draw(
          DOZE_SLOT,
          doze,
          x + 4 + Math.round(3 * risen),
          row + 12 + Math.round(7 * risen),
          depth + 0.001,
        );
      }
      figures.count = isDozing ? 3 : 2;
      // Tested after drawing, so the batch is emptied with the next frame.
      if (!companion && position.value < behind) isShown = false;
    },
    startle() {
      // Replaces whatever it was doing. A silenced animal is rolled up already.
      if (isShown && !mood().isSilenced) begin("roll", STARTLED_S);
    },
    glance() {
      const { isSilenced, isSpeaking, isWorking } = mood();
      // Unlike a fright, a glance never interrupts anything.
      if (isShown && companion && !action && !isSilenced && !isSpeaking && !isWorking) begin("look");
    },
    // Undefined between set or jump and the next frame, as the position is not valid until then.
    middle: () => (isShown && isPlaced ? { x: Math.round(position.value), y: row + 5 } : undefined),
    dispose() {
      figures.dispose();
      atlas.dispose();
    },
  };
}

function paintPictures() {
  const packer = new SpriteAtlasPacker(256);
  const paint = (kind: CompanionPicture, frames: number) =>
    Array.from({ length: frames }, (_, frame) => packer.addPen(paintCompanion(kind, frame)));
  // The frame counts must match how pictureOf picks: trot and perk share the stride frame, while
  // sniff and dig alternate between two.
  const pictures: Readonly<Record<CompanionPicture, readonly SpriteCell[]>> = {
    trot: paint("trot", TROT_FRAMES),
    perk: paint("perk", TROT_FRAMES),
    sniff: paint("sniff", 2),
    look: paint("look", 1),
    dig: paint("dig", 2),
    ball: paint("ball", BALL_FRAMES),
  };
  // One shadow, cast from the first trotting frame, serves every pose.
  const shadow = packer.addPen(castShadow([{ pen: paintCompanion("trot", 0), x: 0, y: 0 }], 12, 12));
  const doze = packer.addPen(paintDoze());
  // Built last, once every picture has been added to the packer.
  return { pictures, shadow, doze, atlas: packer.build() };
}
