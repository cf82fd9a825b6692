import { shortAngle } from "./easing";

const STEP_S = 1 / 240;

/** A number that swings to its target. Its fields may be written, to make it jump. */
export class Spring {
  value: number;
  velocity = 0;
  readonly stiffness: number;
  readonly damping: number;

  /** `duration` in seconds. A `bounce` of 0 never overshoots. */
  constructor(value: number, { duration, bounce }: Readonly<{ duration: number; bounce: number }>) {
    this.value = value;
    this.stiffness = ((2 * Math.PI) / duration) ** 2;
    this.damping = (4 * Math.PI * (1 - bounce)) / duration;
  }

  step(target: number, dt: number): number {
    const { stiffness, damping } = this;
    // Written back once: the browser may make an object of each number that a field gets, and a room has hundreds of springs.
    let { value, velocity } = this;
    for (let left = dt; left > 0; left -= STEP_S) {
      const step = Math.min(left, STEP_S);
      velocity += (stiffness * (target - value) - damping * velocity) * step;
      value += velocity * step;
    }
    this.velocity = velocity;
    this.value = value;
    return value;
  }

  /** Toward an angle the short way round. The value itself keeps counting turns. */
  turn(angle: number, dt: number): number {
    return this.step(this.value + shortAngle(this.value, angle), dt);
  }
}
