// Leaves as dabs of a brush, lit as the round bodies that they make up.
import { stroke, sweep } from "../kit/strokes.mjs";

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */
/** @typedef {import("./palette.mjs").Rgb} Rgb */

/**
 * One clump of leaves. Light is from 0 to 1, and what `glow` adds lifts the whole clump.
 * @typedef {object} Clump
 * @property {number} x
 * @property {number} y
 * @property {number} radius
 * @property {number} [flatness] its height beside its width
 * @property {number} [glow]
 */

/** From the upper left, and a little from before. */
const SUN = /** @type {const} */ ([-0.56, -0.7, 0.44]);

/** @param {Context} context @param {Clump} clump @param {{ colors: (light: number) => Rgb, dab: number, random: () => number, density?: number }} leaves */
export function paintClump(
  context,
  { x, y, radius, flatness = 0.8, glow = 0 },
  { colors, dab, random, density = 1 },
) {
  const count = Math.round((density * 5 * radius * radius * flatness) / (dab * dab));
  const dabs = Array.from({ length: count }, () => {
    const angle = 2 * Math.PI * random();
    const away = random() ** 0.55 * (0.9 + 0.25 * random());
    const [across, down] = [away * Math.cos(angle), away * Math.sin(angle)];
    const toward = Math.sqrt(Math.max(0, 1 - across * across - down * down));
    const light = across * SUN[0] + down * SUN[1] + toward * SUN[2];
    return { across, down, angle, light: 0.42 + 0.52 * light + glow + 0.16 * (random() - 0.5) };
  });
  // Lit leaves lie over dark ones.
  dabs.sort((a, b) => a.light - b.light);
  for (const { across, down, angle, light } of dabs) {
    const spot = /** @type {const} */ ([x + radius * across, y + radius * flatness * down]);
    const path = sweep(spot, angle + 0.9 * (random() - 0.5) + Math.PI / 3, dab * (1 + 0.9 * random()), 0.7);
    const width = dab * (0.55 + 0.4 * random());
    stroke(context, path, {
      width,
      color: colors(light),
      opacity: 0.92,
      unevenness: 9,
      dryness: 0.15,
      random,
    });
  }
}

/** Blades along the foot of something, so that it stands in the meadow. @param {Context} context @param {{ from: number, to: number, y: number, height: number, colors: (light: number) => Rgb, random: () => number }} grass */
export function paintGrassFoot(context, { from, to, y, height, colors, random }) {
  const count = Math.round((to - from) * 1.1);
  for (let blade = 0; blade < count; blade++) {
    const way = random();
    // It thins out toward both sides.
    const tall = height * Math.sin(Math.PI * way) ** 0.5 * (0.5 + 0.7 * random());
    const spot = /** @type {const} */ ([from + (to - from) * way, y]);
    const path = sweep(spot, -Math.PI / 2 + 0.5 * (random() - 0.5), tall, 0.5 * (random() - 0.5));
    stroke(context, path, {
      width: 4 + 3 * random(),
      color: colors(0.25 + 0.7 * random()),
      opacity: 0.95,
      random,
    });
  }
}

/** Round dabs on a clump. @param {Context} context @param {Clump} clump @param {{ colors: readonly string[], count: number, size: number, random: () => number }} blossoms */
export function scatterBlossoms(context, { x, y, radius, flatness = 0.8 }, { colors, count, size, random }) {
  for (let index = 0; index < count; index++) {
    const [angle, away] = [2 * Math.PI * random(), Math.sqrt(random()) * 0.9];
    const [across, down] = [radius * away * Math.cos(angle), radius * flatness * away * Math.sin(angle)];
    context.fillStyle = colors[Math.floor(colors.length * random())] ?? "#fff";
    for (let petal = 0; petal < 4; petal++) {
      const turn = angle + (petal * Math.PI) / 2;
      const [atX, atY] = [x + across + size * 0.3 * Math.cos(turn), y + down + size * 0.26 * Math.sin(turn)];
      context.beginPath();
      context.ellipse(atX, atY, size * 0.36, size * 0.28, turn, 0, 2 * Math.PI);
      context.fill();
    }
  }
}
