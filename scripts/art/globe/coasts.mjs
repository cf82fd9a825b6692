// Where the world's land ends, on maps whose first row is the north and whose first column is 180° west.
import { createCanvas } from "@napi-rs/canvas";
import { geoArea } from "d3-geo";
import land from "world-atlas/land-50m.json" with { type: "json" };
import { landPolygons, mapPath } from "../kit/world-map.mjs";
import { LAKES, spotsOf } from "./geography.mjs";

/** Degrees. Smaller islands would be lost between the corners of the globe's mesh. */
const LEAST_ISLAND = 0.62;
/** Degrees. What is smaller is left out. */
const LEAST_SHOWN = 0.1;

/**
 * How far it is to the nearest shore, in degrees: over land as positive numbers, over the sea as negative ones.
 * @param {number} width @param {number} height
 */
export function measureShores(width, height) {
  const cover = drawLand(width, height);
  const nearest = new Float32Array(3 * width * height).fill(9);
  const at = (/** @type {number} */ column, /** @type {number} */ row) =>
    Math.min(height - 1, Math.max(0, row)) * width + ((column + width) % width);

  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      const here = /** @type {number} */ (cover[at(column, row)]);
      for (const [right, down] of /** @type {const} */ ([
        [1, 0],
        [0, 1],
      ])) {
        const there = /** @type {number} */ (cover[at(column + right, row + down)]);
        if (here >= 0.5 === there >= 0.5) continue;
        const share = (here - 0.5) / (here - there);
        const shore = direction(column + right * share, row + down * share, width, height);
        nearest.set(shore, 3 * at(column, row));
        nearest.set(shore, 3 * at(column + right, row + down));
      }
    }
  }

  // Each pixel takes over what pixels far away know, then ever nearer ones.
  for (const step of [...halvings(width / 2), 2, 1]) {
    for (let row = 0; row < height; row++) {
      for (let column = 0; column < width; column++) {
        const index = 3 * at(column, row);
        const [x, y, z] = direction(column, row, width, height);
        let least = distanceSquared(nearest, index, x, y, z);
        for (let down = -step; down <= step; down += step) {
          if (row + down < 0 || row + down >= height) continue;
          for (let right = -step; right <= step; right += step) {
            const other = 3 * at(column + right, row + down);
            const distance = distanceSquared(nearest, other, x, y, z);
            if (distance >= least) continue;
            least = distance;
            nearest.copyWithin(index, other, other + 3);
          }
        }
      }
    }
  }

  return Float32Array.from(cover, (share, index) => {
    const [x, y, z] = direction(index % width, Math.floor(index / width), width, height);
    const away = 2 * Math.asin(Math.min(1, Math.sqrt(distanceSquared(nearest, 3 * index, x, y, z)) / 2));
    return ((share >= 0.5 ? 1 : -1) * away * 180) / Math.PI;
  });
}

/** How much of each pixel is land, from 0 to 1. @param {number} width @param {number} height */
function drawLand(width, height) {
  const context = createCanvas(width, height).getContext("2d");
  const path = mapPath(context);
  const pixelsPerDegree = width / 360;
  context.fillStyle = "#fff";
  context.strokeStyle = "#fff";
  context.lineJoin = "round";

  for (const polygon of landPolygons(land)) {
    const radius = (Math.sqrt(geoArea(polygon) / Math.PI) * 180) / Math.PI;
    if (radius < LEAST_SHOWN) continue;
    context.beginPath();
    path(polygon);
    context.fill();
    if (radius >= LEAST_ISLAND) continue;
    context.lineWidth = 2 * (LEAST_ISLAND - radius) * pixelsPerDegree;
    context.stroke();
  }

  context.globalCompositeOperation = "destination-out";
  for (const { shore, wide } of LAKES) {
    context.beginPath();
    path({ type: "LineString", coordinates: /** @type {any} */ (spotsOf(shore)) });
    context.lineWidth = wide * pixelsPerDegree;
    context.stroke();
    context.fill();
  }
  const { data } = context.getImageData(0, 0, width, height);
  return Float32Array.from({ length: width * height }, (_, index) => (data[4 * index + 3] ?? 0) / 255);
}

/**
 * The middle of a pixel on a ball of radius 1.
 * @param {number} column @param {number} row @param {number} width @param {number} height
 * @returns {[x: number, y: number, z: number]}
 */
export function direction(column, row, width, height) {
  const longitude = ((column + 0.5) / width) * 2 * Math.PI - Math.PI;
  const latitude = Math.PI / 2 - ((row + 0.5) / height) * Math.PI;
  const around = Math.cos(latitude);
  return [around * Math.sin(longitude), Math.sin(latitude), around * Math.cos(longitude)];
}

/** @param {Float32Array} points @param {number} index @param {number} x @param {number} y @param {number} z */
function distanceSquared(points, index, x, y, z) {
  const dx = /** @type {number} */ (points[index]) - x;
  const dy = /** @type {number} */ (points[index + 1]) - y;
  const dz = /** @type {number} */ (points[index + 2]) - z;
  return dx * dx + dy * dy + dz * dz;
}

/** @param {number} from */
function halvings(from) {
  return Array.from({ length: Math.floor(Math.log2(from)) + 1 }, (_, index) => Math.round(from / 2 ** index));
}
