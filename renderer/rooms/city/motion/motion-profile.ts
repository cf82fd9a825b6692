/** A run from standstill to standstill that gains and loses speed smoothly. */
export class MotionProfile {
  readonly duration: number;
  /** The speed it reaches; on a short run, less than it could. */
  readonly top: number;
  /** The seconds it takes to get there, and again to stop. */
  readonly speedUp: number;

  constructor(
    readonly distance: number,
    topSpeed: number,
    speedUp: number,
  ) {
    const share = Math.min(1, Math.sqrt(distance / (topSpeed * speedUp)));
    this.top = topSpeed * share;
    this.speedUp = speedUp * share;
    this.duration = share < 1 ? 2 * this.speedUp : 2 * speedUp + (distance - topSpeed * speedUp) / topSpeed;
  }

  /** How far it has come after so many seconds. */
  at(seconds: number): number {
    const t = this.#clamp(seconds);
    if (t <= this.speedUp) return this.#ramp(t);
    if (t <= this.duration - this.speedUp) {
      return (this.top * this.speedUp) / 2 + this.top * (t - this.speedUp);
    }
    return this.distance - this.#ramp(this.duration - t);
  }

  /** How fast it runs then, from 0 to 1 for its top speed. */
  pace(seconds: number): number {
    const t = this.#clamp(seconds);
    const toStandstill = Math.min(t, this.duration - t);
    if (toStandstill >= this.speedUp) return this.speedUp > 0 ? 1 : 0;
    return (1 - Math.cos((Math.PI * toStandstill) / this.speedUp)) / 2;
  }

  #clamp(seconds: number): number {
    return Math.min(this.duration, Math.max(0, seconds));
  }

  #ramp(t: number): number {
    if (this.speedUp === 0) return 0;
    return (this.top * (t - (Math.sin((Math.PI * t) / this.speedUp) * this.speedUp) / Math.PI)) / 2;
  }
}
