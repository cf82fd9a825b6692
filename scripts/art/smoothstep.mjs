/** @param {number} value */
export function clamp(value, low = 0, high = 1) {
  return Math.min(high, Math.max(low, value));
}

/** Slow at both ends of the way from 0 to 1. @param {number} from @param {number} to @param {number} value */
export function smoothstep(from, to, value) {
  const share = clamp((value - from) / (to - from));
  return share * share * (3 - 2 * share);
}
