// `npm run art -- globe` makes what the globe room shows: renderer/rooms/globe/files, and the cities beside them.
import { mkdirSync } from "node:fs";
import { Group } from "three";
import { ROOT } from "../setup.mjs";
import { writeCities } from "./globe/cities.mjs";
import { measureShores } from "./globe/coasts.mjs";
import { paintGouache } from "./globe/gouache.mjs";
import { paintLand, paintWash } from "./globe/land-picture.mjs";
import { named } from "./globe/model-parts.mjs";
import { paintNightSky } from "./globe/night-sky.mjs";
import { makeCactus, makePeak, makePine, makeTree } from "./globe/plants.mjs";
import { raiseLand, writeRelief } from "./globe/relief.mjs";
import { makeSatellite } from "./globe/satellite.mjs";
import { scatterPlaces } from "./globe/scatter.mjs";
import { makeBoat, makeCloud, makePlane } from "./globe/travellers.mjs";
import { makeRocket, makeWhale } from "./globe/wonders.mjs";
import { writeModel } from "./kit/model-file.mjs";

/**
 * A row of pixels spans 360 degrees and a column 180, so the width has to stay twice the height
 * for a pixel to measure the same both ways: here 360 / 2048, about 0.18 degrees. The time
 * `measureShores` takes grows with the product of the two.
 */
const [WIDTH, HEIGHT] = [2048, 1024];

const folder = `${ROOT}renderer/rooms/globe/files`;
// `recursive` also keeps this from throwing when the folder is there from an earlier run.
mkdirSync(folder, { recursive: true });

/**
 * The land's relief, its picture and the scattered places all start from this one measurement, so
 * they agree on where the coast runs. Its numbers count pixel by pixel in rows, so the same width
 * and height must go to `raiseLand`.
 */
const shores = measureShores(WIDTH, HEIGHT);
const heights = raiseLand(shores, WIDTH, HEIGHT);
const wash = paintWash();
await writeRelief(`${folder}/relief.png`, heights);
await paintLand(`${folder}/land.webp`, shores, heights, wash);
await paintGouache(`${folder}/gouache.webp`);
await paintNightSky(`${folder}/night-sky.webp`);

const scatter = named("Scatter", new Group());
// The places come from the same shores, heights and wash as the painted land. This group gets no
// shapes of its own here, just the list as JSON text.
scatter.userData.places = JSON.stringify(scatterPlaces(shores, heights, wash));
// `map` calls `makeCloud` with 0, 1 and 2, and also passes the index and the array as further
// arguments.
await writeModel(`${folder}/globe.glb`, [
  scatter,
  makeTree(),
  makePine(),
  makeCactus(),
  makePeak(),
  ...[0, 1, 2].map(makeCloud),
  makeBoat(),
  makePlane(),
]);
await writeModel(`${folder}/satellite.glb`, [makeSatellite()]);
await writeModel(`${folder}/wonders.glb`, [makeWhale(), makeRocket()]);

// This needs none of the maps above. It writes TypeScript source beside the folder, not into it:
// 22 + 36 + 89 = 147 cities.
writeCities(`${ROOT}renderer/rooms/globe/city-places.ts`);
