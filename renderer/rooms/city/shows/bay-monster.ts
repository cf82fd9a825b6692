/*
 * Plays a show of 27 seconds in which a monster rises from the water, looks about, roars twice and
 * sinks again. Each frame asks the timer for the moment of the show; a negative one means that
 * none is running, and then long quiet or a rare chance may begin it. Everything drawn follows
 * from that moment alone, by way of the tables of rings, splashes and poses. With reduced motion
 * the monster simply stands there, without rising, breathing, rings or splashes.
 */
import { MathUtils, Vector3 } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { createShowTimer, showStage } from "@/renderer/rooms/city/show-stage";
import { type RippleHalf, rippleFor } from "@/renderer/rooms/city/sprites/ripples";
import { MONSTER_ROWS, MONSTER_SPRITES } from "./monster-sprites";
import { ShowSprites } from "./show-sprites";

/** Off the northern piers, between the ways of the boats. */
const MONSTER_PLACE = new Vector3(82, 0, 63.25);
/** In seconds, like all that follows. */
const MONSTER_SHOW = 27;
/** How long nobody has to speak. */
const MONSTER_QUIET = 60;
const MONSTER_REST = 213;
/** How long it takes on average until it comes unbidden. */
const MONSTER_CHANCE = 1500;

/** Into the show, like all moments below. */
const RISE = { start: 2.4, end: 5.2 } as const;
const SINK = { start: 21.5, end: 24 } as const;
/**
 * In seconds of the show. The rings at 9.6 and 16.2 come just before the two roars, and the last
 * one ends at 24.4 + 2.2 = 26.6, within the show's 27 seconds.
 */
const RING_STARTS = [0, 0.9, 1.8, 2.7, 3.6, 4.5, 9.6, 16.2, 21.4, 22.4, 23.4, 24.4] as const;
const RING_LIFE = 2.2;

/** Art pixels to the right and up. */
const SPLASHES = [
  { from: 2.4, right: -7, up: 2 },
  { from: 2.5, right: 8, up: 3 },
  { from: 2.9, right: -11, up: 5 },
  { from: 3, right: 11, up: 4 },
  { from: 3.5, right: -13, up: 3 },
  { from: 3.7, right: 13, up: 6 },
  { from: 4.4, right: -12, up: 5 },
  { from: 4.6, right: 12, up: 3 },
  { from: 21.6, right: -12, up: 4 },
  { from: 21.8, right: 12, up: 5 },
  { from: 22.6, right: -9, up: 3 },
  { from: 22.8, right: 9, up: 4 },
  { from: 23.7, right: -4, up: 3 },
  { from: 23.8, right: 5, up: 5 },
] as const;
const SPLASH_S = 0.4;
const BEAD_TIME = 0.18;

type Pose = Readonly<{ from: number; sprite: (typeof BREATHING_POSES)[number]; isMirrored: boolean }>;
const STANDING: Pose = { from: 0, sprite: "stand", isMirrored: false };
/**
 * Must stay in ascending order, since the search takes the last entry that has begun.
 */
const POSES: readonly Pose[] = [
  STANDING,
  { from: 7, sprite: "stand", isMirrored: true },
  { from: 9.2, sprite: "stand", isMirrored: false },
  { from: 9.8, sprite: "roar", isMirrored: false },
  { from: 13, sprite: "stand", isMirrored: false },
  { from: 15.4, sprite: "stand", isMirrored: true },
  { from: 16.4, sprite: "roar", isMirrored: true },
  { from: 19, sprite: "stand", isMirrored: true },
  { from: 20.2, sprite: "stand", isMirrored: false },
];
const BREATH_PERIOD = 1.8;
/**
 * The order must match that of the frames below, which are looked up by the same index.
 */
const BREATHING_POSES = ["stand", "roar"] as const;
/** What each shows while it breathes out. */
const BREATH_FRAMES = ["standOut", "roarOut"] as const;
const ROAR_PERIOD = 0.22;
const ROAR_OFFSET = { right: 14, up: 17 } as const;

/** Comes out of the bay when nobody in the call says a word for long, and roars. */
export const bayMonster: CityFeature = {
  build({ scene, light, reducedMotion }) {
    const timer = createShowTimer(showStage(scene), MONSTER_SHOW, MONSTER_REST);
    const sprites = new ShowSprites(scene, light, MONSTER_SPRITES, 16);
    const { cells } = sprites;
    const point = new Vector3();

    function drawRings(t: number, half: RippleHalf, zoom: number): void {
      for (const start of RING_STARTS) {
        const key = rippleFor(t - start, RING_LIFE, half, point.copy(MONSTER_PLACE));
        // Keeps only 1 / zoom of the ring's offset from the monster: all of it at zoom 1, a
        // quarter at zoom 4. There is no key while a ring isn't to be seen.
        if (key) sprites.put(cells[key], point.lerp(MONSTER_PLACE, 1 - 1 / zoom));
      }
    }

    function drawSplashes(t: number): void {
      for (const { from, right, up } of SPLASHES) {
        const age = t - from;
        // A splash from 2.4 is a bead at 2.5, a pop at 2.7 and gone at 2.9.
        if (age < 0 || age >= SPLASH_S) continue;
        sprites.put(age < BEAD_TIME ? cells.bead : cells.pop, MONSTER_PLACE, right, up);
      }
    }

    function drawStanding(t: number): void {
      const { sprite, isMirrored } = poseAt(t);
      // Half a breath lasts 0.9 s: in from 5.2 to 6.1, out until 7, and so on. Rounding can show
      // the full height shortly before 5.2; the remainder is then -1 and not 1, so it counts as
      // breathed in.
      const isOut = !reducedMotion && Math.floor((t - RISE.end) / (BREATH_PERIOD / 2)) % 2 === 1;
      const shown = (isOut && BREATH_FRAMES[BREATHING_POSES.indexOf(sprite)]) || sprite;
      sprites.put(cells[shown], MONSTER_PLACE, 0, 0, isMirrored);
      if (sprite !== "roar" || reducedMotion) return;
      // Near and far waves take turns every 0.22 s for as long as the pose is a roar.
      const wave = Math.floor(t / ROAR_PERIOD) % 2 === 0 ? cells.roarNear : cells.roarFar;
      const right = isMirrored ? -ROAR_OFFSET.right : ROAR_OFFSET.right;
      // The offset is turned round with the monster, so the waves stay before its mouth. They sink
      // by a pixel while it breathes out.
      sprites.put(wave, MONSTER_PLACE, right, ROAR_OFFSET.up - (isOut ? 1 : 0), isMirrored);
    }

    function drawMonster(t: number): void {
      // With reduced motion it is either wholly there or not at all, from the start of the rise to
      // the end of the sinking.
      const rows = reducedMotion ? (t >= RISE.start && t < SINK.end ? MONSTER_ROWS : 0) : rowsAt(t);
      if (rows === 0) return;
      // Only the full height has poses. Each height from 1 to one below it needs a "rise" sprite
      // of its own.
      if (rows === MONSTER_ROWS) drawStanding(t);
      else sprites.put(cells[`rise${rows}`], MONSTER_PLACE);
      // Foam lies at the waterline whenever some of the body shows, and changes every 0.4 s.
      sprites.put(Math.floor(2.5 * t) % 2 === 0 ? cells.foamA : cells.foamB, MONSTER_PLACE);
    }

    return combineHandles(sprites, {
      frame({ time, dt, mood, zoom }) {
        let t = timer.at(time);
        if (t < 0) {
          const isCalled = mood.quiet >= MONSTER_QUIET;
          // Scaled by the frame's length, so the frame rate doesn't matter: at 60 frames a second
          // the chance is 1 in 90000 each time, which makes 1500 s on average.
          const comes = isCalled || Math.random() < dt / MONSTER_CHANCE;
          // The timer has the last word and can refuse, even when the quiet has lasted long
          // enough.
          if (!comes || !timer.begin(time, isCalled)) return sprites.clear();
          t = 0;
        }
        sprites.begin(zoom);
        if (!reducedMotion) {
          // The far halves of the rings go before the monster and the near halves after it, so
          // that it stands within them.
          drawRings(t, "far", zoom);
          drawSplashes(t);
        }
        drawMonster(t);
        if (!reducedMotion) drawRings(t, "near", zoom);
        sprites.end();
      },
    });
  },
};

/** How much of it is out of the water. */
function rowsAt(t: number): number {
  // Halfway through the rise, at 3.8, half the rows are out. From 5.2 to 21.5 the second formula
  // gives the full height, as the sinking hasn't begun, and from 24 on it gives 0.
  if (t < RISE.end) return Math.round(MathUtils.smoothstep(t, RISE.start, RISE.end) * MONSTER_ROWS);
  return Math.round((1 - MathUtils.smoothstep(t, SINK.start, SINK.end)) * MONSTER_ROWS);
}

function poseAt(t: number): Pose {
  let current = STANDING;
  for (const pose of POSES) if (pose.from <= t) current = pose;
  return current;
}
