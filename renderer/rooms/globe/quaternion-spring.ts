/*
 * Swings a quaternion towards a target as a damped spring, cutting each frame into slices of at
 * most 1/240 s so that a long frame stays stable. `value` and `spin` carry over between calls.
 */
import { Quaternion, Vector3 } from "three";
import type { Spring } from "@/renderer/rooms/engine/spring";

type Timing = ConstructorParameters<typeof Spring>[1];

const STEP_S = 1 / 240;

/** A turn that swings to its target the short way round. */
export class QuaternionSpring {
  readonly value: Quaternion;
  /** In radians a second, about the scene's axes. */
  readonly spin = new Vector3();
  stiffness = 0;
  damping = 0;
  readonly #error = new Quaternion();
  readonly #pull = new Vector3();

  constructor(value: Quaternion, timing: Timing) {
    this.value = value.clone();
    this.retune(timing);
  }

  retune({ duration, bounce }: Timing): void {
    this.stiffness = ((2 * Math.PI) / duration) ** 2;
    // Without bounce this is twice the root of the stiffness, critical damping: a duration of 1
    // gives about 39.5 and 12.6.
    this.damping = (4 * Math.PI * (1 - bounce)) / duration;
  }

  towards(target: Quaternion, dt: number): Quaternion {
    for (let left = dt; left > 0; left -= STEP_S) this.#step(target, Math.min(left, STEP_S));
    return this.value;
  }

  #step(target: Quaternion, dt: number): void {
    const error = this.#error.copy(this.value).invert().premultiply(target);
    // A quaternion and its negative are the same turn, so a negative `w` is flipped to avoid the
    // long way.
    const sign = error.w < 0 ? -1 : 1;
    const angle = Math.acos(Math.min(1, sign * error.w));
    const sine = Math.sin(angle);
    // Scales the axis part to the full angle; near zero the quotient tends to 2.
    const length = sine > 1e-6 ? (2 * angle) / sine : 2;
    this.#pull.set(error.x, error.y, error.z).multiplyScalar(sign * length * this.stiffness);
    this.spin.addScaledVector(this.#pull.addScaledVector(this.spin, -this.damping), dt);

    const speed = this.spin.length();
    if (speed === 0) return;
    error.setFromAxisAngle(this.#pull.copy(this.spin).divideScalar(speed), speed * dt);
    this.value.premultiply(error).normalize();
  }
}
