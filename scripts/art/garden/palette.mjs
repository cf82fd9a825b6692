// How the garden's paintings mix their colors.
import { labOf, rgbOf } from "../oklab.mjs";

/** @typedef {[red: number, green: number, blue: number]} Rgb from 0 to 255 */

/** From the first color to the last. @param {string[]} colors @returns {(share: number) => Rgb} */
export function ramp(...colors) {
  const labs = colors.map(labOf);
  return (share) => {
    const place = Math.min(1, Math.max(0, share)) * (labs.length - 1);
    const from = Math.min(labs.length - 2, Math.floor(place));
    const [lower, upper] = /** @type {[Rgb, Rgb]} */ (/** @type {unknown} */ (labs.slice(from, from + 2)));
    const [red, green, blue] = rgbOf(blend(lower, upper, place - from));
    return [255 * red, 255 * green, 255 * blue];
  };
}

/** @param {Rgb} from @param {Rgb} to @param {number} share @returns {Rgb} */
export function blend(from, to, share) {
  return [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share,
    from[2] + (to[2] - from[2]) * share,
  ];
}
