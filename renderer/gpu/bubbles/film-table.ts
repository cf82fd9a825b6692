/** How far light may fall behind in the film, in nanometres. The table has a colour for each step up to there. */
export const FILM_PATH_NM = 2400;
const STEPS = 256;

const WAVELENGTHS = Array.from({ length: 31 }, (_, index) => 400 + 10 * index);
/** The wavelength that the eye's red, green and blue see best, and how far around it they see. */
const RESPONSES = [
  [610, 45],
  [545, 35],
  [455, 30],
] as const;
/** Where the film reflects next to nothing, it isn't brightened to the full. */
const DARKEST = 0.03;

/** The colours of a soap film, as RGBA: the two reflections of a thin film brighten some wavelengths and cancel others. */
export function buildFilmTable(): Uint8ClampedArray<ArrayBuffer> {
  const table = new Uint8ClampedArray(4 * STEPS);
  for (let step = 0; step < STEPS; step++) {
    const light = RESPONSES.map((response) => reflectedLight((step / (STEPS - 1)) * FILM_PATH_NM, response));
    const brightest = Math.max(DARKEST, ...light);
    table.set([...light.map((value) => 255 * encodeSrgb(value / brightest)), 255], 4 * step);
  }
  return table;
}

function reflectedLight(path: number, [peak, width]: (typeof RESPONSES)[number]): number {
  let light = 0;
  let total = 0;
  for (const wavelength of WAVELENGTHS) {
    const weight = Math.exp(-0.5 * ((wavelength - peak) / width) ** 2);
    light += (weight * (1 - Math.cos((2 * Math.PI * path) / wavelength))) / 2;
    total += weight;
  }
  return light / total;
}

function encodeSrgb(value: number): number {
  return value <= 0.0031308 ? 12.92 * Math.max(0, value) : 1.055 * value ** (1 / 2.4) - 0.055;
}
