// What the hall's screens show: lines of signs, or the bars of a count.
import { block } from "./shapes.mjs";

/** @typedef {{ radius: number, height: number, around: number, size: readonly [across: number, high: number] }} Screen its middle */

/** @param {Screen} screen @param {() => number} random */
export function readout({ radius, height, around, size: [across, high] }, random) {
  /** All from 0 to 1. @param {number} left @param {number} right @param {number} low @param {number} top */
  const bar = (left, right, low, top) =>
    block(
      [(right - left) * across, (top - low) * high, 0.02],
      radius,
      height + ((low + top) / 2 - 0.5) * high,
      around + (((left + right) / 2 - 0.5) * across) / radius,
      0,
    );
  if (random() < 0.4) {
    const bars = Math.round(across / 0.085);
    return Array.from({ length: bars }, (_, index) =>
      bar(index / bars, (index + 0.7) / bars, 0, 0.2 + 0.8 * random()),
    );
  }
  const lines = Math.round(high / 0.075);
  return Array.from({ length: lines }, (_, line) => {
    const split = 0.15 + 0.55 * random();
    const end = split + 0.08 + (0.92 - split) * random();
    const [low, top] = [line / lines, (line + 0.6) / lines];
    return [bar(0, split, low, top), bar(split + 0.06, end, low, top)];
  }).flat();
}
