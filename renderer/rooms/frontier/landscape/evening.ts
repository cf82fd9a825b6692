/*
 * Runs the evening from the time and step given to each frame. Dusk, light and the evening star
 * follow from the time alone, while train, smoke, flock, flash and meteor carry state from one
 * frame to the next. A frame sets the night's light, moves things, draws them into a sprite batch
 * and last hands the shared state to the sky. With reduced motion the moving part is skipped, and
 * only the slow changes remain.
 */
import { type Scene, Vector3 } from "three";
import { DEPTHS, depthOf, type Terrain } from "@/renderer/rooms/frontier/layout";
import { SpriteAtlasPacker, type SpriteCell } from "@/renderer/rooms/frontier/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/frontier/sprites/sprite-batch";
import { paintBird, paintSmoke, paintTrain, paintTrainLights, SMOKE_FRAMES } from "./evening-pictures";
import { AFTER_NIGHTFALL, createNightfall } from "./nightfall";
import type { Sky } from "./sky";

/** In seconds since the room opened. A range is drawn from anew each time. */
const EVENING_SCHEDULE = {
  train: { first: 75, again: [240, 360] },
  flock: { first: 40, again: [150, 240] },
  flash: { first: [240, 420], again: [240, 480], lasts: 0.36 },
  venus: { from: 600, to: 720 },
  dusk: { from: 1200, to: 3600 },
  meteor: { fromDusk: 0.6, again: [45, 100], lasts: 0.8 },
} as const;

/** The evening that comes while people talk, and what passes in it far away. */
export type Evening = Readonly<{
  layout(columns: number, rows: number): void;
  /** Returns the dusk, from 0 to 1. */
  frame(time: number, dt: number, terrain: Terrain): number;
  dispose(): void;
}>;

type Smoke = { x: number; y: number; age: number };

const DAY_LIGHT = new Vector3(1, 1, 1);
/**
 * Red falls the most and blue the least, so the light turns bluish as it fades.
 */
const NIGHT_LIGHT = new Vector3(0.46, 0.5, 0.74);
const TRAIN_SPEED = 10;
const FLOCK_SPEED = 12;
/** Behind the bird that leads. */
const FLOCK = [
  [0, 0],
  [4, 2],
  [5, -2],
  [9, 3],
  [10, -3],
] as const;
/**
 * A puff lives for 3 frames of 1.4 seconds and one comes every 0.3, so about 14 are in the air at
 * once.
 */
const MAX_SMOKE = 16;
const SMOKE_EVERY_S = 0.3;
const SMOKE_FRAME_S = 1.4;

export function createEvening(scene: Scene, sky: Sky, reducedMotion: boolean): Evening {
  const { atlas, trainCells, trainLights, smokeCells, birdCells } = paintPictures();
  // Room for the train, all the smoke and the whole flock; draw can fill no more slots than this.
  const figures = new SpriteBatch(atlas, 1 + MAX_SMOKE + FLOCK.length);
  const lights = new SpriteBatch(atlas, 1);
  // The lights have a batch of their own because renderOrder holds for a whole mesh.
  lights.mesh.renderOrder = AFTER_NIGHTFALL;
  scene.add(figures.mesh, lights.mesh);
  const nightfall = createNightfall(scene);

  const { train, flock, flash, venus, dusk: duskTimes, meteor } = EVENING_SCHEDULE;
  let trainX: number | undefined;
  let trainDue: number = train.first;
  const smoke: Smoke[] = [];
  let smokeIn = 0;
  let flockAt: { x: number; y: number } | undefined;
  let flockDue: number = flock.first;
  let flashLeft = 0;
  let flashDue = within(flash.first);
  // A progress of -1 means that no meteor is falling; in flight it runs from 0 to 1. The state
  // below holds this same object, so changes here reach the sky.
  const star = { x: 0, y: 0, progress: -1, length: 0 };
  let starDue = 0;
  const state = { dusk: 0, light: new Vector3(), twinkle: 0, venus: 0, flash: 0, meteor: star };

  function stepTrain(time: number, dt: number, { columns, horizon }: Terrain): void {
    // Starts out of view on the left, as the picture is less than 48 wide.
    if (trainX === undefined && time >= trainDue) trainX = -48;
    if (trainX === undefined) return;
    trainX += TRAIN_SPEED * dt;
    smokeIn -= dt;
    const row = horizon - 3;
    if (smokeIn <= 0 && smoke.length < MAX_SMOKE) {
      smokeIn = SMOKE_EVERY_S;
      // Column 38 and row 6 are just above the chimney in paintTrain.
      smoke.push({ x: trainX + 38, y: row + 6, age: 0 });
    }
    if (trainX > columns + 8) {
      trainX = undefined;
      // The next train is timed from when this one leaves, so two can't overlap.
      trainDue = time + within(train.again);
    }
  }

  function stepFlock(time: number, dt: number, { columns, horizon }: Terrain): void {
    if (!flockAt && time >= flockDue) {
      flockAt = { x: columns + 16, y: horizon + 80 + Math.round(50 * Math.random()) };
    }
    if (!flockAt) return;
    flockAt.x -= FLOCK_SPEED * dt;
    // The last bird flies 10 behind the leader and is then at -14, out of view too.
    if (flockAt.x < -24) {
      flockAt = undefined;
      flockDue = time + within(flock.again);
    }
  }

  function stepLights(time: number, dt: number, { columns, horizon }: Terrain): void {
    // Time is taken off before a new flash is set, so that it keeps its full length in its first
    // frame, even when that frame was a long one.
    flashLeft = Math.max(0, flashLeft - dt);
    if (time >= flashDue) {
      flashLeft = flash.lasts;
      flashDue = time + within(flash.again);
    }
    if (star.progress >= 0) star.progress += dt / meteor.lasts;
    if (star.progress > 1) star.progress = -1;
    // Dusk reaches 0.6 at 1200 + 0.6 * 2400 = 2640 seconds. As starDue begins at 0, the first
    // meteor falls right then.
    if (star.progress < 0 && state.dusk >= meteor.fromDusk && time >= starDue) {
      star.x = Math.round(columns * (0.35 + 0.6 * Math.random()));
      star.y = Math.round(horizon + 120 + 60 * Math.random());
      star.length = 9;
      star.progress = 0;
      starDue = time + within(meteor.again);
    }
  }

  // Fills the slots from 0 without gaps and returns how many are in use, which becomes the batch's
  // count.
  function draw(time: number, dt: number, { horizon, speedAt }: Terrain): number {
    let slot = 0;
    const row = horizon - 3;
    if (trainX !== undefined) {
      figures.draw(slot++, trainCells[Math.floor(4 * time) % 2] as SpriteCell, trainX, row, depthOf(row));
      lights.draw(0, trainLights, trainX, row, depthOf(row) + 0.01);
    }
    // Here slot is 1 with a train and 0 without, so this has to stand before smoke and birds take
    // slots.
    lights.count = slot;
    let left = 0;
    for (const puff of smoke) {
      puff.age += dt;
      puff.y += 3 * dt;
      // Smoke falls back with the land at the train's row, and a little faster.
      puff.x -= (speedAt(row) + 3) * dt;
      const cell = smokeCells[Math.floor(puff.age / SMOKE_FRAME_S)];
      if (!cell) continue;
      figures.draw(slot++, cell, puff.x, puff.y, depthOf(row) - 0.01);
      // Living puffs are moved to the front of the same array. It never writes ahead of the puff
      // being read, and the cut after the loop drops the rest.
      smoke[left++] = puff;
    }
    smoke.length = left;
    if (flockAt) {
      const { x, y } = flockAt;
      FLOCK.forEach(([behind, up], bird) => {
        // The 0.7 for each bird keeps the flock from beating its wings in step.
        const cell = birdCells[Math.floor(3 * time + 0.7 * bird) % 2] as SpriteCell;
        figures.draw(slot++, cell, x + behind, y + up, DEPTHS.flying);
      });
    }
    return slot;
  }

  return {
    layout: nightfall.layout,
    frame(time, dt, terrain) {
      state.dusk = partOf(time, duskTimes);
      state.light.lerpVectors(DAY_LIGHT, NIGHT_LIGHT, state.dusk);
      nightfall.setLight(state.light);
      state.venus = partOf(time, venus);
      if (!reducedMotion) {
        stepTrain(time, dt, terrain);
        stepFlock(time, dt, terrain);
        stepLights(time, dt, terrain);
        figures.count = draw(time, dt, terrain);
        state.twinkle = time;
      }
      // Full for the first 0.18 seconds, then 0.4 until it is over.
      state.flash = flashLeft > flash.lasts / 2 ? 1 : flashLeft > 0 ? 0.4 : 0;
      sky.evening(state);
      return state.dusk;
    },
    dispose() {
      nightfall.dispose();
      figures.dispose();
      lights.dispose();
      atlas.dispose();
    },
  };
}

function within([from, to]: readonly [number, number]): number {
  return from + (to - from) * Math.random();
}

/**
 * Held between 0 and 1 outside the range: for dusk, 2400 gives 1200 / 2400 = 0.5.
 */
function partOf(time: number, { from, to }: Readonly<{ from: number; to: number }>): number {
  return Math.min(1, Math.max(0, (time - from) / (to - from)));
}

function paintPictures() {
  const packer = new SpriteAtlasPacker(128);
  // The members are evaluated in the order written, so the atlas must stay last, after all pens
  // have been added.
  return {
    trainCells: [0, 1].map((frame) => packer.addPen(paintTrain(frame))),
    trainLights: packer.addPen(paintTrainLights()),
    smokeCells: Array.from({ length: SMOKE_FRAMES }, (_, frame) => packer.addPen(paintSmoke(frame))),
    birdCells: [0, 1].map((frame) => packer.addPen(paintBird(frame))),
    atlas: packer.build(),
  };
}
