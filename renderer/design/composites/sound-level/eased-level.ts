/**
 * A level between 0 and 1 that eases to its target, with a clock that runs at the level's own speed: a loop
 * played by that clock slows to a standstill and picks up again without a jump. Times are in seconds.
 */
export class EasedLevel {
  static readonly duration = 0.9;

  readonly target: number;
  readonly origin: number;
  readonly startedAt: number;
  /** The clock's reading at `startedAt`. A level that has never risen keeps no clock. */
  readonly playbackOrigin: number | undefined;

  constructor(target = 0, origin = target, startedAt = 0, playbackOrigin = target > 0 ? 0 : undefined) {
    this.target = target;
    this.origin = origin;
    this.startedAt = startedAt;
    this.playbackOrigin = playbackOrigin;
  }

  value(time: number): number {
    const progress = this.progress(time);
    return this.origin + (this.target - this.origin) * progress ** 2 * (3 - 2 * progress);
  }

  changing(target: number, time: number): EasedLevel {
    if (target === this.target) return this;
    const startsFromRest = this.target === 0 && this.isSettled(time);
    return new EasedLevel(target, this.value(time), time, startsFromRest ? 0 : this.playbackElapsed(time));
  }

  /** The integral of `value` over time. */
  playbackElapsed(time: number): number {
    if (this.playbackOrigin === undefined) return 0;
    const progress = this.progress(time);
    const easing = this.origin * progress + (this.target - this.origin) * progress ** 3 * (1 - progress / 2);
    const settledFor = Math.max(0, time - this.startedAt - EasedLevel.duration);
    return this.playbackOrigin + EasedLevel.duration * easing + this.target * settledFor;
  }

  isSettled(time: number): boolean {
    return this.origin === this.target || time >= this.startedAt + EasedLevel.duration;
  }

  private progress(time: number): number {
    return Math.min(1, Math.max(0, (time - this.startedAt) / EasedLevel.duration));
  }
}
