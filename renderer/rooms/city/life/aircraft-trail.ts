import type { SpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import type { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";

type Puff = { x: number; y: number; z: number; ageS: number };

const LIFE_S = 9;

/** The smoke behind all aircraft. A new puff takes the place of the oldest. */
export class AircraftTrail {
  readonly #puffs: Puff[];
  #next = 0;

  constructor(size: number) {
    this.#puffs = Array.from({ length: size }, () => ({ x: 0, y: 0, z: 0, ageS: LIFE_S }));
  }

  /** `y` in art pixels. */
  lay(x: number, y: number, z: number): void {
    const puff = this.#puffs[this.#next];
    if (puff) Object.assign(puff, { x, y, z, ageS: 0 });
    this.#next = (this.#next + 1) % this.#puffs.length;
  }

  draw(dt: number, batch: SpriteBatch, cells: SpriteAtlas<"trail" | "trailThin">["cells"]): void {
    this.#puffs.forEach((puff, index) => {
      puff.ageS += dt;
      const age = puff.ageS / LIFE_S;
      // Old smoke thins out.
      if (age >= 1 || (age > 0.55 && index % 2 === 0)) return;
      batch.add(age < 0.3 ? cells.trail : cells.trailThin, puff.x, puff.y, puff.z);
    });
  }
}
