// `npm run art -- constellation` paints what the constellation room stands in: renderer/rooms/constellation/files.
import { mkdirSync } from "node:fs";
import sharp from "sharp";
import { ROOT } from "../setup.mjs";
import { paintCity } from "./constellation/city.mjs";
import { paintClouds } from "./constellation/clouds.mjs";
import { paintRoad } from "./constellation/road.mjs";
import { paintTrees } from "./constellation/trees.mjs";
import { paintVerge } from "./constellation/verge.mjs";
import { bleedColors } from "./kit/bleed-colors.mjs";

/**
 * ROOT is joined without a slash, so it has to end with one.
 */
const folder = `${ROOT}renderer/rooms/constellation/files`;
mkdirSync(folder, { recursive: true });

// Each key becomes the name of a file, so a renamed key leaves the old picture in the folder and
// writes a new one beside it.
for (const [name, paint] of Object.entries({
  clouds: paintClouds,
  trees: paintTrees,
  verge: paintVerge,
  road: paintRoad,
  city: paintCity,
})) {
  const { data, raw } = bleedColors(paint());
  // Without `exact` the encoder may drop the colours under fully transparent pixels, and those
  // that bleedColors hands over there would be lost.
  await sharp(data, { raw })
    .webp({ quality: 88, alphaQuality: 95, effort: 6, exact: true })
    .toFile(`${folder}/${name}.webp`);
}
