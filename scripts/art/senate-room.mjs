// `npm run art -- senate` makes what the senate room shows: renderer/rooms/senate/files.
import { mkdirSync } from "node:fs";
import { Group } from "three";
import { ROOT } from "../setup.mjs";
import { writeModel } from "./kit/model-file.mjs";
import { makeHall, makeLamps } from "./senate/chamber.mjs";
import { makeDroid } from "./senate/droid.mjs";
import { paintFloorInlay } from "./senate/floor-inlay.mjs";
import { paintHullPlates } from "./senate/hull-plates.mjs";
import { seats, spots } from "./senate/measures.mjs";
import { makePod } from "./senate/pod.mjs";
import { makeRider } from "./senate/rider.mjs";

const folder = `${ROOT}renderer/rooms/senate/files`;
mkdirSync(folder, { recursive: true });

await writeModel(`${folder}/senate.glb`, [
  makeHall(),
  makeLamps(),
  ...seats.map((seat, index) => marker("Seat", index, seat)),
  ...spots.map((spot, index) => marker("Spot", index, spot)),
  makePod(),
  makeRider(),
]);
await writeModel(`${folder}/droid.glb`, [makeDroid()]);
await paintHullPlates(`${folder}/hull-plates.webp`);
await paintFloorInlay(`${folder}/floor-inlay.webp`);

/** @param {string} kind @param {number} index @param {{ point: readonly number[], heading: number }} place */
function marker(kind, index, { point, heading }) {
  const place = new Group();
  place.name = `${kind}_${String(index + 1).padStart(2, "0")}`;
  place.position.set(.../** @type {[number, number, number]} */ (point));
  place.rotation.y = heading;
  return place;
}
