// Draws a ball of glass by following light through it, one ray for each part of a pixel. The ball reaches from -1 to 1, with
// x to the right, y upwards and z toward the eye. Its light is linear, from 0 to 1.

import { toScreen } from "./oklab.mjs";
import { smoothstep } from "./smoothstep.mjs";

/** @typedef {[number, number, number]} Triple */
/** @typedef {Readonly<{ deep: Triple, middle: Triple, light: Triple }>} Glass its colors from top to bottom */
/**
 * What lies in a ball, as a flat piece in its middle.
 * @typedef {Readonly<{
 *   colorAt(x: number, y: number): readonly [number, number, number, number],
 *   shadeAt(x: number, y: number): number,
 * }>} Thing
 */

const GLASS_INDEX = 1.46;
const FROM_EYE = /** @type {Triple} */ ([0, 0, -1]);
/** Each way. */
const RAYS = 3;

/** The thing's slices, from the front to the back. Those behind the first one are its sides. */
const SLICES = 7;
const THICKNESS = 0.24;

const WINDOW = light([-0.62, 0.74, 0.2], { width: 0.62, height: 0.42, blur: 0.2 });
const FLOOR = light([0.75, -0.6, -0.12], { width: 0.9, height: 0.16, blur: 0.16 });

/** The whole ball in a square, as pixels with alpha. @param {Thing} thing @param {Glass} glass @param {number} side */
export function drawGlassBall(thing, glass, side) {
  return drawDisc(side, 1, (x, y) => {
    const { front, inside, far, depth, behind } = follow(x, y);
    let color = surroundings(behind, glass);

    const [shadowX, shadowY] = along(front, inside, (front[2] + 0.5) / -inside[2]);
    color = scale(color, 1 - 0.4 * thing.shadeAt(shadowX - 0.08, shadowY + 0.16));
    // Light gathers where it leaves the ball, across from the window.
    const gathered = Math.exp(-(((x - 0.28) / 0.46) ** 2) - ((y + 0.64) / 0.27) ** 2);
    color = add(color, scale(glass.light, 0.85 * gathered));
    color = add(color, scale(mix(glass.light, [1, 1, 1], 0.5), 0.1 * glint(inside, far)));

    const [r, g, b, cover] = slicesAt(thing, front, inside);
    const lit = 0.95 + 0.14 * y - 0.1 * x;
    color = add(scale(color, 1 - cover), scale([r, g, b], lit));

    const edge = (1 - front[2]) ** 3;
    color = multiply(color, filter(glass.middle, 0.12 * depth + 0.5 * edge));
    const mirrored = reflect(FROM_EYE, front);
    const share = 0.04 + 0.96 * (1 - front[2]) ** 5;
    const mirror = add(scale(surroundings(mirrored, glass), 1.3), gray(lamps(mirrored)));
    return mix(color, mirror, share);
  });
}

/**
 * The reflections on clear glass, as light on black, in a square that is wider than the ball by `room`.
 * @param {number} side @param {number} room
 */
export function drawGlassRim(side, room) {
  return drawDisc(side, room, (x, y) => {
    const { front, inside, far } = follow(x, y);
    // A reflection this large would be flat if it didn't fade.
    const fading = smoothstep(0.65, 1.3, y - x);
    const edge = (1 - front[2]) ** 5;
    return gray(0.055 * fading * lamps(reflect(FROM_EYE, front)) + 0.9 * edge + 0.05 * glint(inside, far));
  });
}

/** @param {number} side @param {number} room @param {(x: number, y: number) => Triple} colorAt */
function drawDisc(side, room, colorAt) {
  const pixels = Buffer.alloc(side * side * 4);
  const radius = (side / 2 - 0.5) / room;
  const place = (/** @type {number} */ pixel, /** @type {number} */ ray) =>
    (pixel + (ray + 0.5) / RAYS - side / 2) / radius;
  for (let pixel = 0; pixel < side * side; pixel++) {
    let sum = gray(0);
    let hits = 0;
    for (let ray = 0; ray < RAYS * RAYS; ray++) {
      const x = place(pixel % side, ray % RAYS);
      const y = -place(Math.floor(pixel / side), Math.floor(ray / RAYS));
      if (x * x + y * y >= 1) continue;
      sum = add(sum, map(colorAt(x, y), soften));
      hits++;
    }
    if (hits > 0)
      pixels.set([...map(sum, (value) => 255 * toScreen(value / hits)), (255 * hits) / RAYS ** 2], 4 * pixel);
  }
  return pixels;
}

/** From the eye into the ball and out at its far side. @param {number} x @param {number} y */
function follow(x, y) {
  const front = /** @type {Triple} */ ([x, y, Math.sqrt(1 - x * x - y * y)]);
  const inside = refract(FROM_EYE, front, 1 / GLASS_INDEX);
  const depth = -2 * dot(inside, front);
  const far = along(front, inside, depth);
  return { front, inside, far, depth, behind: refract(inside, scale(far, -1), GLASS_INDEX) };
}

/** What the far side throws back, and the ball then lets out. @param {Triple} inside @param {Triple} far */
function glint(inside, far) {
  const back = reflect(inside, far);
  const exit = along(far, back, -2 * dot(back, far));
  return lamps(refract(back, scale(exit, -1), GLASS_INDEX));
}

/** A room that is light above and dark to the sides, which is what makes a ball look round. @param {Triple} way @param {Glass} glass */
function surroundings([, y, z], { deep, middle, light: bright }) {
  const height = y / 2 + 0.5;
  const above = smoothstep(0.42, 1, height);
  const room = mix(mix(deep, middle, smoothstep(0, 0.5, height)), bright, above);
  const beside = smoothstep(-0.9, -0.1, z) * (1 - 0.5 * above);
  const toEye = smoothstep(-0.06, 0.1, z) * (0.2 + 0.55 * above);
  return add(scale(room, 1 - 0.85 * beside), scale(bright, toEye));
}

/** @param {Triple} way */
function lamps(way) {
  return 15 * WINDOW(way) * (0.55 + 0.45 * smoothstep(0.3, 0.95, way[1])) + 3 * FLOOR(way);
}

/** A lamp with four soft corners. @param {Triple} place @param {{ width: number, height: number, blur: number }} shape */
function light(place, { width, height, blur }) {
  const ahead = scale(place, 1 / Math.hypot(...place));
  const across = scale([ahead[2], 0, -ahead[0]], 1 / Math.hypot(ahead[0], ahead[2]));
  const up = cross(ahead, across);
  return (/** @type {Triple} */ way) => {
    const distance = dot(way, ahead);
    if (distance <= 0) return 0;
    const x = Math.max(0, Math.abs(dot(way, across) / distance) - width + blur);
    const y = Math.max(0, Math.abs(dot(way, up) / distance) - height + blur);
    return 1 - smoothstep(0.55 * blur, blur, Math.hypot(x, y));
  };
}

/** @param {Thing} thing @param {Triple} front @param {Triple} inside */
function slicesAt(thing, front, inside) {
  const sum = [0, 0, 0, 0];
  for (let slice = 0; slice < SLICES; slice++) {
    const z = THICKNESS * (0.4 - slice / SLICES);
    if (front[2] < z) continue;
    const [x, y] = along(front, inside, (front[2] - z) / -inside[2]);
    const open = 1 - Number(sum[3]);
    const shade = slice === 0 ? 1 : 0.45;
    thing.colorAt(x, y).forEach((value, channel) => {
      sum[channel] = Number(sum[channel]) + open * value * (channel < 3 ? shade : 1);
    });
  }
  return /** @type {[number, number, number, number]} */ (sum);
}

/** Where glass lets no light out, it mirrors it. @param {Triple} way @param {Triple} normal @param {number} ratio */
function refract(way, normal, ratio) {
  const across = -dot(way, normal);
  const left = 1 - ratio * ratio * (1 - across * across);
  if (left < 0) return reflect(way, normal);
  return add(scale(way, ratio), scale(normal, ratio * across - Math.sqrt(left)));
}

/** @param {Triple} way @param {Triple} normal */
function reflect(way, normal) {
  return add(way, scale(normal, -2 * dot(way, normal)));
}

/** What a thickness of colored glass lets through. @param {Triple} color @param {number} thickness */
function filter(color, thickness) {
  const strongest = Math.max(...color);
  return map(color, (value) => Math.exp((value / strongest - 1) * thickness));
}

/** Bright light turns white slowly, so that no highlight has a hard edge. @param {number} value */
function soften(value) {
  return value < 0.8 ? value : 1 - 0.2 * Math.exp((0.8 - value) / 0.2);
}

/** @param {Triple} start @param {Triple} way @param {number} length @returns {Triple} */
function along(start, way, length) {
  return add(start, scale(way, length));
}

/** @param {Triple} a @param {Triple} b @param {number} share @returns {Triple} */
function mix(a, b, share) {
  return add(scale(a, 1 - share), scale(b, share));
}

/** @param {number} value @returns {Triple} */
function gray(value) {
  return [value, value, value];
}

/** @param {Triple} a @param {Triple} b @returns {Triple} */
function add(a, b) {
  return [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
}

/** @param {Triple} a @param {Triple} b @returns {Triple} */
function multiply(a, b) {
  return [a[0] * b[0], a[1] * b[1], a[2] * b[2]];
}

/** @param {Triple} a @param {number} by @returns {Triple} */
function scale(a, by) {
  return [a[0] * by, a[1] * by, a[2] * by];
}

/** @param {Triple} a @param {(value: number) => number} change @returns {Triple} */
function map(a, change) {
  return [change(a[0]), change(a[1]), change(a[2])];
}

/** @param {Triple} a @param {Triple} b */
function dot(a, b) {
  return a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
}

/** @param {Triple} a @param {Triple} b @returns {Triple} */
function cross(a, b) {
  return [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]];
}
