// The cities whose lights show at night, each with its share of the light.
import { writeFileSync } from "node:fs";
import { CITIES } from "../kit/cities.mjs";

/** @typedef {readonly [latitude: number, longitude: number, weight: number]} City */

/** The brightest ones, so that the globe is known at night too. @type {readonly City[]} */
const BRIGHTEST = [
  [40.7, -74, 3],
  [34.1, -118.2, 3],
  [19.4, -99.1, 3],
  [-23.6, -46.6, 3],
  [-34.6, -58.4, 3],
  [51.5, -0.1, 3],
  [48.9, 2.4, 3],
  [55.8, 37.6, 3],
  [41, 29, 3],
  [30, 31.2, 3],
  [6.5, 3.4, 3],
  [24.9, 67, 3],
  [28.6, 77.2, 3],
  [19.1, 72.9, 3],
  [23.8, 90.4, 3],
  [-6.2, 106.9, 3],
  [14.6, 121, 3],
  [39.9, 116.4, 3],
  [31.2, 121.5, 3],
  [23.1, 113.3, 3],
  [37.6, 127, 3],
  [35.7, 139.7, 3],
];

/** How many there are of each weight, and who is always among them. */
const OTHERS = /** @type {const} */ ([
  {
    weight: 2,
    count: 36,
    always: [
      [-33.9, 151.2],
      [-22.9, -43.2],
    ],
  },
  {
    weight: 1,
    count: 89,
    always: [
      [47.6, -122.3],
      [-41.3, 174.8],
    ],
  },
]);

/** Degrees. Closer cities would melt into one light. */
const APART = 3.2;

/** @param {string} file */
export function writeCities(file) {
  /** @type {City[]} */
  const chosen = [...BRIGHTEST];
  /** @type {Map<string, number>} */
  const shares = new Map();
  const large = CITIES.filter(({ population }) => population > 180_000).map(
    ({ country, population, latitude, longitude }) => ({
      country,
      population,
      at: /** @type {const} */ ([round(latitude), round(longitude)]),
    }),
  );
  const isFree = (/** @type {readonly [number, number]} */ [latitude, longitude]) =>
    chosen.every(([otherLatitude, otherLongitude]) => {
      const squeeze = Math.cos((latitude * Math.PI) / 180);
      return Math.hypot(latitude - otherLatitude, (longitude - otherLongitude) * squeeze) > APART;
    });

  for (const { weight, count, always } of OTHERS) {
    for (const at of always) chosen.push([...at, weight]);
    for (let left = count - always.length; left > 0; left--) {
      // A country's next city counts less, or two countries would have most of the lights.
      const rank = (/** @type {(typeof large)[number]} */ { country, population }) =>
        population / (1 + (shares.get(country) ?? 0)) ** 1.4;
      const next = large
        .filter(({ at }) => isFree(at))
        .reduce((best, city) => (rank(city) > rank(best) ? city : best));
      shares.set(next.country, (shares.get(next.country) ?? 0) + 1);
      chosen.push([...next.at, weight]);
    }
  }

  writeFileSync(
    file,
    `// \`npm run art -- globe\` chooses them from GeoNames (CC BY 4.0).

/** Large cities by latitude and longitude, with a weight from 1 to 3. Their order decides where their suburbs shine. */
export const CITY_LIGHTS: readonly (readonly [latitude: number, longitude: number, weight: number])[] = [
${chosen.map((city) => `  [${city.join(", ")}],\n`).join("")}];
`,
  );
}

/** @param {number} degrees */
function round(degrees) {
  return Math.round(degrees * 10) / 10;
}
