import { toLinear, toScreen } from "../oklab.mjs";

/**
 * The room's film takes some grey out of every colour, which leaves dark ones garish. This puts it in beforehand.
 * @param {Uint8ClampedArray} pixels with four channels, changed in place
 * @param {number} [brighten] above 1 for what only part of the light falls on
 */
export function prepareForFilm(pixels, brighten = 1) {
  const linear = Float64Array.from(
    { length: 256 },
    (_, value) => 1 - (1 - toLinear(value / 255)) ** brighten,
  );
  for (let index = 0; index < pixels.length; index += 4) {
    const color = [0, 1, 2].map((channel) => linear[pixels[index + channel] ?? 0] ?? 0);
    const least = Math.min(...color);
    // What the film takes: 0.04 of light, and less of the darkest colours.
    const grey = least < 0.04 ? Math.sqrt(least / 6.25) - least : 0.04;
    color.forEach((light, channel) => {
      pixels[index + channel] = Math.round(255 * toScreen(light + grey));
    });
  }
}
