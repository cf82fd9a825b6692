// `npm run art -- aquarium` makes what the aquarium shows: renderer/rooms/aquarium/files.
import { mkdirSync } from "node:fs";
import sharp from "sharp";
import { ROOT } from "../setup.mjs";
import { makeFish } from "./aquarium/fish.mjs";
import { drawMarkings } from "./aquarium/markings.mjs";
import { SPECIES } from "./aquarium/species.mjs";
import { paintRock, paintSand } from "./aquarium/surfaces.mjs";
import { makeTank } from "./aquarium/tank.mjs";
import { packColors, writeModel } from "./kit/model-file.mjs";

/**
 * ROOT ends in a slash, so paths are joined to it directly.
 */
const folder = `${ROOT}renderer/rooms/aquarium/files`;
mkdirSync(folder, { recursive: true });

await drawMarkings(
  `${folder}/markings.webp`,
  SPECIES.map(({ name }) => name),
);
// The species come first and the tank's parts after them, all with their colours packed before the
// one model file is written.
await writeModel(`${folder}/aquarium.glb`, [...SPECIES.map(makeFish), ...makeTank()].map(packColors));
// The key becomes the file's name: `sand` is painted by paintSand and written to sand.webp.
for (const [name, paint] of Object.entries({ sand: paintSand, rock: paintRock })) {
  await sharp(paint().toBuffer("image/png"))
    .webp({ quality: 82, effort: 6 })
    .toFile(`${folder}/${name}.webp`);
}
