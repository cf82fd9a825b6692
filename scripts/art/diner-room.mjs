// `npm run art -- diner` makes what the diner shows: renderer/rooms/diner/files.
import { mkdirSync } from "node:fs";
import { ROOT } from "../setup.mjs";
import { makeDoor, makeLamp, makePipe, makeScreen, makeSign, makeSteps, makeVent } from "./diner/doorway.mjs";
import { makeCrate, makeTray } from "./diner/food.mjs";
import { drawPosters } from "./diner/posters.mjs";
import { makeRaccoon } from "./diner/raccoon.mjs";
import { drawSkyline } from "./diner/skyline.mjs";
import { makeCan, makeDumpster, makeEscape } from "./diner/yard.mjs";
import { packColors, writeModel } from "./kit/model-file.mjs";

/**
 * Writes two PNGs and then one GLB into a single folder. The makers return objects whose shapes
 * already carry their colours, and each passes through packColors before writeModel gets them as
 * one list.
 */
const folder = `${ROOT}renderer/rooms/diner/files`;
// Goes first, since sharp makes no folder for its output; recursive also lets a second run pass.
mkdirSync(folder, { recursive: true });

await drawPosters(`${folder}/posters.png`);
await drawSkyline(`${folder}/skyline.png`);
const wall = [makeDoor(), makeSteps(), makeScreen(), makeLamp(), makeVent(), makePipe(), makeSign()];
const yard = [makeDumpster(), makeCan(), makeEscape(), makeCrate(), makeTray()];
await writeModel(`${folder}/diner.glb`, [...wall, ...yard, makeRaccoon()].map(packColors));
