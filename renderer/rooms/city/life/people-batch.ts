import type { Texture } from "three";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import type { SpriteCell } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { Look } from "./walker-cast";

/** The moment that a frame shows. */
export type WalkMoment = Readonly<{
  /** Seconds since the room opened, or 0 while nothing may move. */
  clock: number;
  /** Seconds that people walk on in this frame. */
  step: number;
  /** From 0 by day to 1 at night. */
  night: number;
  zoom: number;
}>;

const STEPS_PER_SECOND = 4;

/** Draws people where they stand on the ground. `isMirrored` ones look to the left. */
export class PeopleBatch {
  readonly #batch: SpriteBatch;
  readonly #heightAt: CityFeatureContext["plan"]["heightAt"];
  #clock = 0;

  constructor(
    { scene, plan, light }: Pick<CityFeatureContext, "scene" | "plan" | "light">,
    texture: Texture,
    capacity: number,
  ) {
    this.#batch = new SpriteBatch(scene, texture, light, capacity, { dynamic: true, depthBias: 0.3 });
    this.#heightAt = plan.heightAt;
  }

  begin(clock: number): void {
    this.#clock = clock;
    this.#batch.begin();
  }

  stand(cell: SpriteCell, x: number, z: number, isMirrored: boolean): void {
    this.#batch.add(cell, x, this.#heightAt(x, z), z, isMirrored);
  }

  /** `seed` keeps people out of step, and `rate` is how quick their feet are. */
  walk([standing, stepping]: Look, x: number, z: number, isMirrored: boolean, seed: number, rate = 1): void {
    // At the very start nobody has taken a step yet, nor will they where nothing may move.
    const steps = this.#clock === 0 ? 0 : Math.floor(this.#clock * STEPS_PER_SECOND * rate + seed * 7);
    this.stand(steps % 2 === 0 ? standing : stepping, x, z, isMirrored);
  }

  /** Leaves so many people as the last frame drew them. Only whoever comes first in every frame can ask for that. */
  keep(count: number): void {
    this.#batch.keep(count);
  }

  end(): void {
    this.#batch.end();
  }

  setResolution(columns: number, rows: number): void {
    this.#batch.setResolution(columns, rows);
  }

  dispose(): void {
    this.#batch.dispose();
  }
}
