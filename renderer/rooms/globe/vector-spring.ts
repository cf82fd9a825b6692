/*
 * Runs one spring per axis, all starting at 0. `step` returns the same vector each time, so a
 * caller that wants to keep a result has to copy it.
 */
import { Vector3 } from "three";
import { Spring } from "@/renderer/rooms/engine/spring";

/** A point that swings to its target. */
export class VectorSpring {
  readonly value = new Vector3();
  readonly #axes: readonly [Spring, Spring, Spring];

  constructor(timing: ConstructorParameters<typeof Spring>[1]) {
    this.#axes = [new Spring(0, timing), new Spring(0, timing), new Spring(0, timing)];
  }

  step(target: Vector3, dt: number): Vector3 {
    const [x, y, z] = this.#axes;
    return this.value.set(x.step(target.x, dt), y.step(target.y, dt), z.step(target.z, dt));
  }
}
