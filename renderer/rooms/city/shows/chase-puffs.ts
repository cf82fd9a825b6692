/*
 * Keeps a fixed pool of puffs that swell, drift upwards and vanish within 0.9 s. `raise` restarts
 * a puff in the pool, and `frame` draws and ages those still alive.
 */
import type { Scene } from "three";
import { buildSpriteAtlas, type PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";

/**
 * Enough for two cars that smoke without pause: a puff every 0.07 s for 0.9 s makes at most 13
 * alive for each, which leaves 6 for landings.
 */
const MOST = 32;
const LIFE_S = 0.9;
/** In map units, to each side. */
const SCATTER = 0.02;

/** Dust and tyre smoke. */
export type ChasePuffs = Readonly<{
  raise(x: number, height: number, z: number): void;
  /** False once none is left. */
  frame(dt: number): boolean;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

export function createChasePuffs(scene: Scene, light: CityLight): ChasePuffs {
  const atlas = buildSpriteAtlas(PUFF_SPRITES, { fine: true });
  const stages = [atlas.cells.puff0, atlas.cells.puff1, atlas.cells.puff2, atlas.cells.puff3];
  const batch = new SpriteBatch(scene, atlas.texture, light, MOST, { dynamic: true });
  // They begin at the end of their life, so none shows before it is raised.
  const puffs = Array.from({ length: MOST }, () => ({ x: 0, height: 0, z: 0, age: LIFE_S }));
  let next = 0;
  return {
    raise(x, height, z) {
      const puff = puffs[next];
      // Goes round the pool, so when it is full the oldest puff gives way.
      next = (next + 1) % MOST;
      if (!puff) return;
      puff.x = x + (Math.random() * 2 - 1) * SCATTER;
      puff.height = height;
      puff.z = z + (Math.random() * 2 - 1) * SCATTER;
      puff.age = 0;
    },
    frame(dt) {
      batch.begin();
      for (const puff of puffs) {
        if (puff.age >= LIFE_S) continue;
        // Four stages of 0.225 s each: at 0.5 s the quotient is 2.2, hence the third sprite.
        const cell = stages[Math.min(stages.length - 1, Math.floor((puff.age / LIFE_S) * stages.length))];
        if (cell) batch.add(cell, puff.x, puff.height + Math.floor(4 * puff.age), puff.z);
        // Aged only after drawing, so a new puff shows its first stage at least once.
        puff.age += dt;
      }
      batch.end();
      // The frame that returns false has also emptied the batch, so callers must not stop before
      // it.
      return batch.added > 0;
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      atlas.texture.dispose();
    },
  };
}

/** In the order of a puff's life. */
const PUFF_SPRITES = {
  puff0: { rows: ["#"], legend: { "#": 0xe4e2de } },
  puff1: { rows: ["##"], legend: { "#": 0xdcdad4 } },
  puff2: { rows: [".#.", "###"], legend: { "#": 0xd2d0ca } },
  puff3: { rows: ["#.#", ".#."], legend: { "#": 0xc6c4be } },
} satisfies Record<string, PixelSprite>;
