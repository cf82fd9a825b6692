/**
 * Bends even progress into eased progress for the mark's motions. Progress outside 0 to 1 is
 * clamped, so a caller may pass times from before a move starts or after it ends.
 */
export type Easing = (progress: number) => number;

const HALVINGS = 24;

export const easeInOut = cubicBezierEasing(0.42, 0, 0.58, 1);
export const easeStrongly = cubicBezierEasing(0.65, 0, 0.35, 1);
export const easeSharply = cubicBezierEasing(0.76, 0, 0.24, 1);

/** Starts and ends with neither speed nor acceleration. */
export function smootherstep(progress: number): number {
  const p = clampToUnit(progress);
  return p ** 3 * (10 + p * (-15 + 6 * p));
}

export function cubicBezierEasing(x1: number, y1: number, x2: number, y2: number): Easing {
  return (progress) => {
    if (progress <= 0 || progress >= 1) return clampToUnit(progress);
    let [low, high] = [0, 1];
    // Halves towards the curve parameter whose x is `progress`. That needs x to rise throughout,
    // so x1 and x2 must lie within 0 to 1.
    for (let step = 0; step < HALVINGS; step++) {
      const middle = (low + high) / 2;
      if (bezier(x1, x2, middle) < progress) low = middle;
      else high = middle;
    }
    return bezier(y1, y2, (low + high) / 2);
  };
}

export function clampToUnit(value: number): number {
  return Math.min(1, Math.max(0, value));
}

function bezier(first: number, second: number, t: number): number {
  return 3 * (1 - t) * t * ((1 - t) * first + t * second) + t ** 3;
}
