// `npm run art -- city` draws the map that the city room is built from: renderer/rooms/city/files/city.glb. Its facts are
// written by hand in scripts/art/city.
import { mkdirSync, writeFileSync } from "node:fs";
import { ROOT } from "../setup.mjs";
import { raiseBuildings } from "./city/buildings.mjs";
import { drawLand, growGreens, LAND_SIDE, LAND_STEP } from "./city/land.mjs";
import { packMap, UNIT } from "./city/map-file.mjs";
import { layStreets } from "./city/streets.mjs";
import { drawTerrain, TERRAIN_SIDE, TERRAIN_STEP } from "./city/terrain.mjs";
import { plantTrees } from "./city/trees.mjs";

const land = drawLand();
const streets = layStreets(land);
const buildings = raiseBuildings(land, streets);
/**
 * A Set keeps the order in which names first appear, so streets that share a name share one index,
 * and the list packed below must keep this order.
 */
const names = [...new Set(streets.map(({ name }) => name))];

/** In file steps. @param {number} length */
const steps = (length) => Math.round(length * UNIT);

/**
 * Counts points, not numbers: point 7 begins at number 14 of `streetPoints`, which must list the
 * streets in this same order.
 */
let first = 0;
const records = streets.flatMap(({ name, kind, points }) => {
  // The count fills the low 12 bits, the kind the next four and the name the rest, so a street
  // must stay under 4096 points. Five points, kind 2 and name 3 give 5 + 8192 + 196608 = 204805.
  const record = [first, points.length + kind * 2 ** 12 + names.indexOf(name) * 2 ** 16];
  first += points.length;
  return record;
});

const map = packMap(
  {
    terrain: drawTerrain(land),
    land: growGreens(land, buildings),
    buildings: Uint16Array.from(
      buildings.flatMap(({ x, z, width, depth, angle, height }) => {
        // A rectangle looks the same after half a turn, so angles wrap into 0 to 1 of π: -π/4
        // becomes 0.75, stored as 49151.
        const turn = (((angle / Math.PI) % 1) + 1) % 1;
        return [x, z, width / 2, depth / 2]
          .map(steps)
          .concat(Math.round(turn * 65_535), Math.round(height * 10));
      }),
    ),
    streetPoints: Uint16Array.from(streets.flatMap(({ points }) => points.flat()).map(steps)),
    streets: Uint32Array.from(records),
    trees: Uint16Array.from(
      plantTrees(streets).flatMap(({ spot, species }) => [...spot.map(steps), species]),
    ),
  },
  {
    unit: UNIT,
    terrain: { side: TERRAIN_SIDE, step: TERRAIN_STEP },
    land: { side: LAND_SIDE, step: LAND_STEP },
    names,
  },
);

const folder = `${ROOT}renderer/rooms/city/files`;
mkdirSync(folder, { recursive: true });
writeFileSync(`${folder}/city.glb`, map);
