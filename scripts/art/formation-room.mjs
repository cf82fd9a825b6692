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
import { bleedColors } from "./kit/bleed-colors.mjs";
import { writeModel } from "./kit/model-file.mjs";

const folder = `${ROOT}renderer/rooms/formation/files`;
// This has to come before the files are written, since sharp does not make missing folders. With
// recursive, a folder that is already there is no error, so the art can be made again.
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

const { data, raw } = bleedColors(paintClouds());
// These are bare pixels without a header, so raw has to describe them to sharp. Without exact, the
// encoder may change the colors under fully transparent pixels to save space.
await sharp(data, { raw })
  .webp({ quality: 84, alphaQuality: 95, effort: 6, exact: true })
  .toFile(`${folder}/clouds.webp`);
