/** The shortest turn from one angle to another, with its sign. */
export function shortAngle(from: number, to: number): number {
  return Math.atan2(Math.sin(to - from), Math.cos(to - from));
}

export function blendAngle(from: number, to: number, fraction: number): number {
  return from + shortAngle(from, to) * fraction;
}

/** Which part of its way a value goes in one frame when it eases toward its goal. */
export function smoothing(rate: number, dt: number): number {
  return 1 - Math.exp(-rate * dt);
}
