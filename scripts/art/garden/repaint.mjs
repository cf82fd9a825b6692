// Paints a picture over with brush strokes, from broad to fine. What it shows is given as a function of the place.
import { stroke } from "../kit/strokes.mjs";

/** @typedef {import("./palette.mjs").Rgb} Rgb */
/**
 * @typedef {object} Scene what there is to see at a spot, in pixels
 * @property {(x: number, y: number) => Rgb | undefined} colorAt nothing where the picture stays empty
 * @property {(x: number, y: number) => number} angleAt where strokes lead, in radians
 */
/**
 * @typedef {object} Layer
 * @property {number} width of a stroke
 * @property {number} length
 * @property {number} [density] strokes for each place that one would cover
 * @property {number} [unevenness]
 * @property {number} [opacity]
 * @property {number} [strictness] how unlike the first a color may be before the stroke ends
 */

/** @param {import("@napi-rs/canvas").SKRSContext2D} context @param {Scene} scene @param {readonly Layer[]} layers @param {() => number} random */
export function repaint(context, scene, layers, random) {
  const { width: across, height: down } = context.canvas;
  for (const layer of layers) {
    const { width, length, density = 1.6, unevenness = 12, opacity = 0.9 } = layer;
    const count = Math.round((density * across * down) / (width * length * 0.6));
    for (let index = 0; index < count; index++) {
      const start = /** @type {const} */ ([across * random(), down * random()]);
      const color = scene.colorAt(...start);
      if (!color) continue;
      const path = follow(scene, start, color, { ...layer, length: length * (0.6 + 0.8 * random()) });
      if (path.length > 2) stroke(context, path, { width, color, opacity, unevenness, dryness: 0.2, random });
    }
  }
}

/**
 * Both ways from the start, as long as the colour stays alike: so edges keep their shape.
 * @param {Scene} scene @param {readonly [number, number]} start @param {Rgb} color @param {Layer} layer
 */
function follow(scene, start, color, { width, length, strictness = 60 }) {
  const step = Math.max(1.5, Math.min(width, length / 6));
  const halves = [1, -1].map((way) => {
    let [x, y] = start;
    /** @type {(readonly [number, number])[]} */
    const spots = [];
    let last = scene.angleAt(x, y) + (way < 0 ? Math.PI : 0);
    for (let gone = step; gone < length / 2; gone += step) {
      let angle = scene.angleAt(x, y);
      if (Math.cos(angle - last) < 0) angle += Math.PI;
      last = angle;
      x += Math.cos(angle) * step;
      y += Math.sin(angle) * step;
      const here = scene.colorAt(x, y);
      if (!here || difference(here, color) > strictness) break;
      spots.push([x, y]);
    }
    return spots;
  });
  const [ahead = [], behind = []] = halves;
  return [...behind.reverse(), start, ...ahead];
}

/** @param {Rgb} a @param {Rgb} b */
function difference(a, b) {
  return Math.hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2]);
}
