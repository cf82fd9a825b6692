// Houses and towers along the streets.
import { createRandom } from "../kit/random.mjs";
import { distance } from "./geometry.mjs";
import { LAND, landAt } from "./land.mjs";
import { isLandmark } from "./landmarks.mjs";
import { lotAt, skylineAt } from "./lots.mjs";
import { metres } from "./places.mjs";
import { CELL, nearStreets } from "./street-clearance.mjs";
import { KINDS } from "./street-kinds.mjs";
import { lengthOf } from "./streets.mjs";

/** @typedef {import("./places.mjs").Spot} Spot */
/** @typedef {import("./streets.mjs").Street} Street */
/**
 * `angle` turns the width from east towards south. The room draws a house that stands nearly square to the map quite
 * square to it; `drawn` is that angle, and decides whether the house has room.
 * @typedef {{ x: number, z: number, width: number, depth: number, angle: number, drawn: number, height: number }} Building
 */

/** @param {Uint8Array} land @param {readonly Street[]} streets @returns {readonly Building[]} */
export function raiseBuildings(land, streets) {
  const random = createRandom(415);
  /** @param {readonly [number, number]} range */
  const pick = ([least, most]) => least + (most - least) * random();
  const isClear = nearStreets(streets);
  const standing = new Standing();

  /** @param {Building} building */
  const hasRoom = (building) =>
    outline(building, 1).every(
      (spot) => landAt(land, ...spot) === LAND.Land && !isLandmark(spot) && isClear(spot),
    ) && standing.hasRoom(building);

  /** @param {Street} street @param {number} side @param {number} row */
  const build = (street, side, row) => {
    const length = lengthOf(street.points);
    for (let at = metres(6); at < length; ) {
      const { spot, angle } = placeAlong(street.points, at);
      const lot = lotAt(spot);
      if (row >= (lot.rows ?? 1)) return;
      const tower = skylineAt(spot);
      const isTower = tower > 50 && random() < 0.8;
      const width = metres(pick(lot.front));
      const depth = metres(pick(lot.depth));
      const height = isTower ? tower * (0.35 + 0.65 * random()) : pick(lot.height);
      const middle = at + width / 2;
      const here = placeAlong(street.points, middle);
      const drawn = squareUp(angle);
      // Squared up, a house's corners come nearer to the street.
      const turned = Math.abs(Math.sin(drawn - angle)) * (width / 2);
      const away = kerbOf(street.kind) + metres(0.6) + turned + depth / 2 + row * metres(60);
      const building = {
        x: here.spot[0] - Math.sin(angle) * away * side,
        z: here.spot[1] + Math.cos(angle) * away * side,
        width,
        depth,
        angle,
        drawn,
        height,
      };
      const fits = middle + width / 2 < length && hasRoom(building);
      if (fits) standing.add(building);
      at += fits ? width * 1.03 + metres(0.4) : metres(3);
    }
  };

  for (const row of [0, 1]) {
    for (const street of streets) {
      if (street.kind < KINDS.Major || street.kind > KINDS.Street) continue;
      for (const side of [1, -1]) build(street, side, row);
    }
  }
  return standing.all;
}

/** The edge of the pavement, from the street's middle. @param {number} kind */
export const kerbOf = (kind) =>
  metres({ [KINDS.Major]: 15, [KINDS.Collector]: 11.5, [KINDS.Street]: 9.5 }[kind] ?? 15);

/** @param {readonly Spot[]} points @param {number} at @returns {{ spot: Spot, angle: number }} */
function placeAlong(points, at) {
  let left = at;
  for (let index = 1; index < points.length; index++) {
    const [from, to] = [points[index - 1], points[index]];
    if (!from || !to) break;
    const length = distance(from, to);
    if (left <= length || index === points.length - 1) {
      const angle = Math.atan2(to[1] - from[1], to[0] - from[0]);
      return { spot: [from[0] + Math.cos(angle) * left, from[1] + Math.sin(angle) * left], angle };
    }
    left -= length;
  }
  throw new Error("A street needs two places");
}

/** Nearly square to the map becomes square, and nearly slanted becomes slanted. @param {number} angle */
function squareUp(angle) {
  const quarter = Math.PI / 2;
  const over = ((angle % quarter) + quarter) % quarter;
  const degrees = (over * 180) / Math.PI;
  if (degrees < 13) return angle - over;
  if (degrees > 77) return angle - over + quarter;
  return Math.abs(degrees - 45) < 8 ? angle - over + quarter / 2 : angle;
}

/** Corners, and places between them and in the middle. @param {Building} building @param {number} scale @returns {readonly Spot[]} */
function outline({ x, z, width, depth, drawn }, scale) {
  const [cos, sin] = [Math.cos(drawn), Math.sin(drawn)];
  return [-1, 0, 1].flatMap((across) =>
    [-1, 0, 1].map((along) => {
      const [dx, dz] = [(across * width * scale) / 2, (along * depth * scale) / 2];
      return /** @type {Spot} */ ([x + dx * cos - dz * sin, z + dx * sin + dz * cos]);
    }),
  );
}

class Standing {
  /** @type {Building[]} */
  all = [];
  /** @type {Map<string, Building[]>} */
  #cells = new Map();

  /** @param {Building} building */
  add(building) {
    this.all.push(building);
    const key = `${Math.floor(building.x / CELL)} ${Math.floor(building.z / CELL)}`;
    this.#cells.set(key, [...(this.#cells.get(key) ?? []), building]);
  }

  /** @param {Building} building */
  hasRoom(building) {
    const [column, row] = [Math.floor(building.x / CELL), Math.floor(building.z / CELL)];
    const own = outline(building, 0.94);
    for (let cell = 0; cell < 9; cell++) {
      const key = `${column + (cell % 3) - 1} ${row + Math.floor(cell / 3) - 1}`;
      for (const other of this.#cells.get(key) ?? []) {
        if (
          own.some((spot) => covers(other, spot)) ||
          outline(other, 0.94).some((spot) => covers(building, spot))
        )
          return false;
      }
    }
    return true;
  }
}

/** @param {Building} building @param {Spot} spot */
function covers({ x, z, width, depth, drawn }, spot) {
  const [dx, dz] = [spot[0] - x, spot[1] - z];
  const [cos, sin] = [Math.cos(drawn), Math.sin(drawn)];
  return Math.abs(dx * cos + dz * sin) < width / 2 && Math.abs(dz * cos - dx * sin) < depth / 2;
}
