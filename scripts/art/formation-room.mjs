// `npm run art -- formation` makes what the formation room shows: renderer/rooms/formation/files.
import { mkdirSync } from "node:fs";
import sharp from "sharp";
import { ROOT } from "../setup.mjs";
import { makeCaproni } from "./formation/caproni.mjs";
import { paintClouds } from "./formation/clouds.mjs";
import { paintCountryside } from "./formation/countryside.mjs";
import { makeCamel, makeTriplane } from "./formation/fighters.mjs";
import { makeGull } from "./formation/gull.mjs";
import { makeMonoplane } from "./formation/monoplane.mjs";
import { makePilot } from "./formation/pilot.mjs";
import { writeModel } from "./kit/model-file.mjs";

const folder = `${ROOT}renderer/rooms/formation/files`;
mkdirSync(folder, { recursive: true });

await writeModel(`${folder}/formation.glb`, [
  makeCamel(),
  makeTriplane(),
  makeMonoplane(),
  makeGull(),
  makeCaproni(),
  makePilot(),
]);
await sharp(paintCountryside().toBuffer("image/png"))
  .webp({ quality: 82, effort: 6 })
  .toFile(`${folder}/countryside.webp`);

const clouds = paintClouds();
const { width, height } = clouds;
const { data } = clouds.getContext("2d").getImageData(0, 0, width, height);
// What isn't seen has their colour too, or smaller copies would get dark edges.
for (let pixel = 0; pixel < data.length; pixel += 4)
  if (data[pixel + 3] === 0) data.set([214, 222, 236], pixel);
await sharp(data, { raw: { width, height, channels: 4 } })
  .webp({ quality: 84, alphaQuality: 95, effort: 6, exact: true })
  .toFile(`${folder}/clouds.webp`);
