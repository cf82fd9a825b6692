// `npm run art -- orbit` makes what the orbit room shows: renderer/rooms/orbit/files.
import { mkdirSync } from "node:fs";
import { ROOT } from "../setup.mjs";
import { writeModel } from "./kit/model-file.mjs";
import { makeAstronaut } from "./orbit/astronaut.mjs";
import { paintClouds } from "./orbit/clouds.mjs";
import { paintEarth } from "./orbit/earth.mjs";
import { paintLights } from "./orbit/lights.mjs";
import { paintNebula } from "./orbit/nebula.mjs";

/**
 * ROOT has to end with a slash, as nothing is put between it and the path.
 */
const folder = `${ROOT}renderer/rooms/orbit/files`;
// Must come before the painters, since sharp's toFile makes no folders; with recursive, a folder
// that already exists is no error.
mkdirSync(folder, { recursive: true });

// One after another: if one throws, the later files are not written, while those already finished
// stay.
await paintEarth(`${folder}/earth.webp`);
await paintLights(`${folder}/lights.webp`);
await paintClouds(`${folder}/clouds.webp`);
await paintNebula(`${folder}/nebula.webp`);
await writeModel(`${folder}/astronaut.glb`, [makeAstronaut()]);
