import { Vector3 } from "three";
import { Spring } from "./spring";

const AXES = ["x", "y", "z"] as const;

/** A point that swings to its target. Its place and speed may be written, to make it jump or to hand over a motion. */
export class VectorSpring {
  readonly value = new Vector3();
  readonly velocity = new Vector3();
  readonly #axis: Spring;

  constructor(timing: ConstructorParameters<typeof Spring>[1]) {
    this.#axis = new Spring(0, timing);
  }

  step(target: Vector3, dt: number): Vector3 {
    for (const axis of AXES) {
      this.#axis.value = this.value[axis];
      this.#axis.velocity = this.velocity[axis];
      this.value[axis] = this.#axis.step(target[axis], dt);
      this.velocity[axis] = this.#axis.velocity;
    }
    return this.value;
  }
}
