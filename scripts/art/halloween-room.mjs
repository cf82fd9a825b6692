// `npm run art -- halloween` paints what the halloween room stands in: renderer/rooms/halloween/files.
import { mkdirSync } from "node:fs";
import sharp from "sharp";
import { ROOT } from "../setup.mjs";
import { paintClouds } from "./halloween/clouds.mjs";
import { paintEarth, paintGrass, paintLeaves, paintMoss } from "./halloween/ground.mjs";
import { paintHills } from "./halloween/hills.mjs";
import { paintHouse } from "./halloween/house.mjs";
import { paintTree } from "./halloween/tree.mjs";

/**
 * Makes the target folder if need be, then paints the eight pictures one after another and writes
 * each there as a WebP named after its key.
 */
const folder = `${ROOT}renderer/rooms/halloween/files`;
mkdirSync(folder, { recursive: true });

for (const [name, paint] of Object.entries({
  house: paintHouse,
  tree: paintTree,
  clouds: paintClouds,
  hills: paintHills,
  meadow: paintGrass,
  earth: paintEarth,
  leaves: paintLeaves,
  moss: paintMoss,
})) {
  // PNG loses nothing on the way, so only the WebP step costs quality.
  await sharp(paint().toBuffer("image/png"))
    .webp({ quality: 86, alphaQuality: 95, effort: 6 })
    .toFile(`${folder}/${name}.webp`);
}
