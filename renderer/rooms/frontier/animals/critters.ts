/*
 * Runs the traffic of animals and the dust, and draws both in one sprite batch. Each frame ages
 * and draws the puffs first, from slot 0, and the animal takes the slots after them. Between
 * animals a countdown runs; when it ends, the summoned kind or a random other one is spawned,
 * moved by critter.ts until it has left, and the countdown starts anew. The pictures are painted
 * and packed once, at creation.
 */
import type { Scene } from "three";
import { DEPTHS, depthOf, type Terrain } from "@/renderer/rooms/frontier/layout";
import type { PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import { SpriteAtlasPacker, type SpriteCell } from "@/renderer/rooms/frontier/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/frontier/sprites/sprite-batch";
import {
  CRITTER_KINDS,
  type Critter,
  type CritterKind,
  hasLeft,
  moveCritter,
  poseOf,
  spawnCritter,
} from "./critter";
import {
  paintDust,
  paintHawk,
  paintHawkShadow,
  paintJackrabbit,
  paintLizard,
  paintRoadrunner,
  paintTumbleweed,
  RESTING_FRAME,
} from "./critter-pictures";

export type RaiseDust = (x: number, row: number, z: number, size: 1 | 2) => void;

/** What crosses the riders' way, one at a time, and the dust of all that walks there. */
export type Critters = Readonly<{
  dust: RaiseDust;
  /** The next to come, at once if none is there. */
  summon(kind: CritterKind): void;
  frame(time: number, dt: number, terrain: Terrain): void;
  dispose(): void;
}>;

/**
 * Lives until its age runs past the last picture, after 4 * 0.11 seconds.
 */
type Puff = { x: number; readonly y: number; readonly depth: number; readonly size: 1 | 2; age: number };

const [GAP_MIN_S, GAP_MAX_S] = [8, 25];
const PUFF_FRAMES = 4;
const PUFF_FRAME_S = 0.11;
/** Faster than the ground. */
const PUFF_DRIFT = 4;
const MAX_PUFFS = 64;

export function createCritters(scene: Scene, reducedMotion: boolean): Critters {
  const { atlas, critters, hawkShadow, dust } = paintPictures();
  // Room for a full load of puffs and the two sprites of a hawk, its body and its shadow.
  const figures = new SpriteBatch(atlas, MAX_PUFFS + 2);
  scene.add(figures.mesh);

  const puffs: Puff[] = [];
  let critter: Critter | undefined;
  let previous: CritterKind | undefined;
  let summoned: CritterKind | undefined;
  // The first animal comes sooner than later ones, after 4.8 seconds.
  let nextIn = 0.6 * GAP_MIN_S;

  /** Returns how many there are. */
  function drawPuffs(dt: number, { speedAt }: Terrain): number {
    // Where the next living puff goes. It never runs ahead of the loop, so the array can be closed
    // up while it is read.
    let left = 0;
    for (const puff of puffs) {
      puff.age += dt;
      puff.x -= (speedAt(puff.y) + PUFF_DRIFT) * dt;
      const frame = Math.floor(puff.age / PUFF_FRAME_S);
      const cell = dust[puff.size][frame];
      // There is no picture past the last frame: the puff is over and is not carried along.
      if (!cell) continue;
      figures.draw(left, cell, puff.x, puff.y + (frame >= 2 ? 1 : 0), puff.depth);
      puffs[left++] = puff;
    }
    puffs.length = left;
    return left;
  }

  /** Returns how many slots are used then. */
  function drawCritter(slot: number, time: number, shown: Critter): number {
    const { kind, x, y, heading, lift } = shown;
    const { rise, frame } = poseOf(shown, time);
    // The cast holds as long as critter.ts asks for no more frames than `paintPictures` paints for
    // that kind.
    const cell = critters[kind][frame] as SpriteCell;
    // The pictures face right. The tumbleweed is painted rolling left, the way it goes, and
    // mirroring would make it spin backwards.
    const isMirrored = heading < 0 && kind !== "tumbleweed";
    if (kind !== "hawk") {
      figures.draw(slot, cell, x, y + rise, depthOf(y), isMirrored);
      return slot + 1;
    }
    figures.draw(slot, cell, x, y + lift, DEPTHS.flying, isMirrored);
    // The shadow stays on the hawk's row and trails its body by 5 pixels.
    figures.draw(slot + 1, hawkShadow, x - 5 * heading, y, depthOf(y) - 0.05, isMirrored);
    return slot + 2;
  }

  function stepCritter(slot: number, time: number, dt: number, terrain: Terrain): number {
    if (!critter) {
      nextIn -= dt;
      if (nextIn > 0) return slot;
      previous = summoned ?? otherKind(previous);
      summoned = undefined;
      critter = spawnCritter(previous, terrain);
    }
    moveCritter(critter, dt, terrain);
    // Drawn before the check for leaving, so the slots reported still match what was written in
    // this frame.
    const used = drawCritter(slot, time, critter);
    if (hasLeft(critter, terrain)) {
      critter = undefined;
      // A kind summoned meanwhile waits one second, otherwise the gap is 8 to 25.
      nextIn = summoned ? 1 : GAP_MIN_S + (GAP_MAX_S - GAP_MIN_S) * Math.random();
    }
    return used;
  }

  return {
    dust(x, row, z, size) {
      // The oldest puff makes way, which keeps the batch within its slots.
      if (puffs.length >= MAX_PUFFS) puffs.shift();
      puffs.push({ x: x + Math.round(2 * Math.random() - 1), y: row, depth: z, size, age: 0 });
    },
    summon(kind) {
      // There is one place in the queue: a later call replaces an earlier one.
      summoned = kind;
      if (!critter) nextIn = 0;
    },
    frame(time, dt, terrain) {
      const drawn = drawPuffs(dt, terrain);
      // With reduced motion no animal ever comes, whether summoned or not.
      figures.count = reducedMotion ? drawn : stepCritter(drawn, time, dt, terrain);
    },
    dispose() {
      figures.dispose();
      atlas.dispose();
    },
  };
}

/**
 * Leaves out the last kind, so chance does not bring the same one twice running. After a
 * roadrunner, 0.5 * 4 gives index 2, the tumbleweed.
 */
function otherKind(previous: CritterKind | undefined): CritterKind {
  const kinds = CRITTER_KINDS.filter((kind) => kind !== previous);
  return kinds[Math.floor(Math.random() * kinds.length)] as CritterKind;
}

function paintPictures() {
  const packer = new SpriteAtlasPacker(512);
  const paint = (frames: number, picture: (frame: number) => PixelPen) =>
    Array.from({ length: frames }, (_, frame) => packer.addPen(picture(frame)));
  const critters: Readonly<Record<CritterKind, readonly SpriteCell[]>> = {
    roadrunner: paint(RESTING_FRAME + 1, paintRoadrunner),
    jackrabbit: paint(4, paintJackrabbit),
    lizard: paint(2, paintLizard),
    tumbleweed: paint(4, paintTumbleweed),
    hawk: paint(2, paintHawk),
  };
  const hawkShadow = packer.addPen(paintHawkShadow());
  const dust = {
    1: paint(PUFF_FRAMES, (frame) => paintDust(1, frame)),
    2: paint(PUFF_FRAMES, (frame) => paintDust(2, frame)),
  };
  // Built last, when every picture has been added.
  return { critters, hawkShadow, dust, atlas: packer.build() };
}
