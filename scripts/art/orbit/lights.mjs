// The lights of the world's cities at night, with the roads that join them.

import sharp from "sharp";
import { CITIES } from "../kit/cities.mjs";
import { createRandom } from "../kit/random.mjs";

const [WIDTH, HEIGHT] = [4096, 2048];
const SHADES = 32;

/** People. Smaller places are too dark to be seen from up here. */
const LEAST = 4000;
const LEAST_WITH_ROADS = 150_000;
/** Degrees. */
const LONGEST_ROAD = 5;

/** @typedef {{ x: number, y: number, population: number }} City in pixels */

/** @param {string} file */
export async function paintLights(file) {
  const lights = new Float32Array(WIDTH * HEIGHT);
  const random = createRandom(907);
  const lit = CITIES.filter(({ population }) => population >= LEAST).map(
    ({ population, latitude, longitude }) => ({
      x: ((longitude + 180) / 360) * WIDTH,
      y: ((90 - latitude) / 180) * HEIGHT,
      population,
    }),
  );
  for (const city of lit) shineCity(lights, city, random);
  for (const [from, to] of roadsBetween(lit.filter(({ population }) => population >= LEAST_WITH_ROADS))) {
    shineRoad(lights, from, to, random);
  }

  const pixels = new Uint8Array(3 * WIDTH * HEIGHT);
  lights.forEach((light, index) => {
    if (light < 0.04) return;
    // Neighbours add up, but never burn out.
    const shade = Math.round((1 - Math.exp(-light)) * SHADES) / SHADES;
    pixels.fill(Math.round(shade * 255), 3 * index, 3 * index + 3);
  });
  await sharp(pixels, { raw: { width: WIDTH, height: HEIGHT, channels: 3 } })
    .webp({ lossless: true, exact: true, effort: 6 })
    .toFile(file);
}

/** A bright core, and suburbs along the roads that lead out of it. @param {Float32Array} lights @param {City} city @param {() => number} random */
function shineCity(lights, { x, y, population }, random) {
  const size = Math.log10(population / LEAST);
  shine(lights, x, y, 0.42 + 0.5 * size);
  const arms = 3 + Math.floor(random() * 4);
  const turn = random() * Math.PI;
  const reach = 0.55 * (population / 50_000) ** 0.42;
  const suburbs = Math.floor((population / 30_000) ** 0.72);
  for (let suburb = 0; suburb < suburbs; suburb++) {
    const angle = turn + (Math.floor(random() * arms) / arms) * 2 * Math.PI + (random() - 0.5) * 0.8;
    const away = reach * random() ** 0.8;
    shine(lights, x + squeezed(Math.cos(angle) * away, y), y + Math.sin(angle) * away, 0.55);
  }
}

/** Each city to its three nearest neighbours. @param {readonly City[]} cities @returns {[City, City][]} */
function roadsBetween(cities) {
  const longest = (LONGEST_ROAD / 360) * WIDTH;
  return cities.flatMap((from) =>
    cities
      .filter(
        (to) => to !== from && Math.abs(to.y - from.y) < longest && Math.abs(to.x - from.x) < 2 * longest,
      )
      .map((to) => ({ to, away: Math.hypot((to.x - from.x) * narrowness(from.y), to.y - from.y) }))
      .filter(({ away }) => away < longest)
      .sort((a, b) => a.away - b.away)
      .slice(0, 3)
      .map(({ to }) => /** @type {[City, City]} */ ([from, to])),
  );
}

/** Villages like beads on a string. @param {Float32Array} lights @param {City} from @param {City} to @param {() => number} random */
function shineRoad(lights, from, to, random) {
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const bend = (random() - 0.5) * 0.2 * length;
  const [aside, along] = [(from.y - to.y) / length, (to.x - from.x) / length];
  for (let at = 0; at < length; at += 0.8 + 2.4 * random()) {
    const share = at / length;
    const away = bend * Math.sin(share * Math.PI);
    shine(
      lights,
      from.x + (to.x - from.x) * share + aside * away,
      from.y + (to.y - from.y) * share + along * away,
      0.2 + 0.3 * random(),
    );
  }
}

/** One light, shared by the four pixels around it. @param {Float32Array} lights @param {number} x @param {number} y @param {number} light */
function shine(lights, x, y, light) {
  const [left, top] = [Math.floor(x - 0.5), Math.floor(y - 0.5)];
  const [dx, dy] = [x - 0.5 - left, y - 0.5 - top];
  for (const [right, down, share] of /** @type {const} */ ([
    [0, 0, (1 - dx) * (1 - dy)],
    [1, 0, dx * (1 - dy)],
    [0, 1, (1 - dx) * dy],
    [1, 1, dx * dy],
  ])) {
    const index = Math.min(HEIGHT - 1, Math.max(0, top + down)) * WIDTH + ((left + right + WIDTH) % WIDTH);
    lights[index] = (lights[index] ?? 0) + light * share;
  }
}

/** @param {number} across @param {number} y */
function squeezed(across, y) {
  return across / narrowness(y);
}

/** How long a step to the east is on the ground, beside one to the north. @param {number} y */
function narrowness(y) {
  return Math.max(0.1, Math.sin((y / HEIGHT) * Math.PI));
}
