// What is drawn on the fish. The picture holds data: red tells where they are white, green where dark, blue where they have
// their second colour, and alpha how bright.
import sharp from "sharp";
import { layeredNoise } from "../kit/noise.mjs";
import { clamp, smoothstep } from "../smoothstep.mjs";
import { BODY, CELL, COLUMNS, FINS, ROWS } from "./markings-layout.mjs";

/** @typedef {{ white?: number, dark?: number, accent?: number, shade?: number }} Mark */
/** @typedef {{ body(s: number, t: number): Mark, fin(name: typeof FINS[number], a: number, b: number): Mark }} Pattern */

/** How finely brightness is told. More would only be noise, and make the file large. */
const SHADES = 24;
/** Water takes much of the light: most of a fish is brighter than its person's colour. */
const BRIGHT = 0.68;

/** @param {string} file @param {readonly string[]} names in the order of their cells */
export async function drawMarkings(file, names) {
  const [width, height] = [COLUMNS * CELL, ROWS * CELL];
  const pixels = new Uint8Array(4 * width * height);
  for (let index = 0; index < width * height; index++) {
    const [x, y] = [(index % width) + 0.5, Math.floor(index / width) + 0.5];
    const name = names[Math.floor(y / CELL) * COLUMNS + Math.floor(x / CELL)];
    const pattern = PATTERNS[name ?? ""];
    /** @type {Mark} */
    const mark = pattern ? markAt(pattern, (x % CELL) / CELL, (y % CELL) / CELL) : {};
    const { white = 0, dark = 0, accent = 0, shade = 0.5 } = mark;
    const brightness = Math.round(clamp(shade) * SHADES) / SHADES;
    pixels.set(
      [white, dark, accent, brightness].map((part) => Math.round(255 * clamp(part))),
      4 * index,
    );
  }
  await sharp(pixels, { raw: { width, height, channels: 4 } })
    .webp({ lossless: true, exact: true, effort: 6 })
    .toFile(file);
}

/** @param {Pattern} pattern @param {number} x @param {number} y */
function markAt(pattern, x, y) {
  if (y < BODY) {
    const [s, t] = [(x - 0.015) / 0.97, 1 - (y / BODY - 0.015) / 0.97];
    const mark = pattern.body(s, t);
    return { ...mark, shade: (mark.shade ?? BRIGHT) + 0.5 * flank(s, t) };
  }
  const place = x * FINS.length;
  const fin = FINS[Math.floor(place)] ?? "tail";
  const [a, b] = [((place % 1) - 0.06) / 0.88, ((y - BODY) / (1 - BODY) - 0.03) / 0.94];
  const mark = pattern.fin(fin, a, b);
  const rays = { dorsal: 15, anal: 13, tail: 19, pectoral: 11 }[fin];
  const ray = 0.5 + 0.5 * Math.cos(2 * Math.PI * rays * a);
  return { ...mark, shade: (mark.shade ?? BRIGHT) + 0.2 * (ray ** 3 - 0.4) * smoothstep(1.1, 0.5, b) };
}

/** Gill cover, scales and the line along the side, which all have. @param {number} s @param {number} t */
function flank(s, t) {
  const arc = s - 0.33 + 1.1 * (t - 0.47) ** 2;
  const gill =
    -0.34 * bump(arc, 0.012) * smoothstep(0.36, 0.25, Math.abs(t - 0.47)) + 0.12 * bump(arc + 0.022, 0.014);
  const row = Math.floor(s * 30);
  const [along, up] = [(s * 30) % 1, ((t * 15 + (row % 2) / 2) % 1) - 0.5];
  const scale =
    (0.16 * smoothstep(0.25, 0, Math.abs(along - 0.9 + 1.9 * up * up)) - 0.05) * smoothstep(0.36, 0.46, s);
  const line = 0.1 * bump(t - 0.56 - 0.05 * Math.sin(3 * s), 0.012) * smoothstep(0.36, 0.42, s);
  return gill - scale - line;
}

/** Of the angelfish: where they are, and half their width. */
const BARS = /** @type {const} */ ([
  [0.16, 0.022],
  [0.49, 0.045],
  [0.79, 0.04],
]);

/** @type {Record<string, Pattern>} */
const PATTERNS = {
  Clown: {
    body(s, t) {
      const bands = [
        Math.abs(s - 0.265 - 0.05 * Math.cos(5 * (t - 0.5))) - 0.042,
        Math.abs(s - 0.6 + 0.075 * Math.exp(-((6 * (t - 0.5)) ** 2))) -
          0.05 -
          0.03 * Math.exp(-((6 * (t - 0.5)) ** 2)),
        Math.abs(s - 0.93) - 0.03,
      ];
      const near = Math.min(...bands);
      return { white: inside(near), dark: 0.92 * inside(Math.abs(near - 0.014) - 0.011) };
    },
    fin: (_, a, b) => ({ dark: 0.5 * smoothstep(0.86, 0.98, b), shade: BRIGHT + 0.05 * Math.sin(20 * a) }),
  },
  Tang: {
    body(s, t) {
      const back = inside(0.74 - t + 0.35 * (s - 0.5) ** 2) * smoothstep(0.13, 0.2, s);
      const loop =
        inside(Math.abs(Math.hypot((s - 0.58) / 1.25, (t - 0.56) / 1.1) - 0.25) - 0.055) *
        smoothstep(0.34, 0.42, s);
      const stem = inside(Math.abs(t - 0.5) - 0.42) * smoothstep(0.8, 0.84, s);
      const wedge = inside(Math.abs(t - 0.5) - 1.9 * (s - 0.84));
      return { dark: 0.95 * Math.max(back, loop, stem) * (1 - wedge), accent: wedge };
    },
    fin(name, a, b) {
      if (name !== "tail") return { dark: 0.8 * smoothstep(0.62, 0.85, b) };
      const rim = smoothstep(0.36, 0.42, Math.abs(a - 0.5));
      return { accent: 1 - rim, dark: 0.95 * rim };
    },
  },
  Angel: {
    body(s, t) {
      const bend = 0.05 * Math.cos(4 * (t - 0.5));
      const bars = BARS.map(([at, half]) => inside(Math.abs(s - at - bend) - half));
      const thin = [0.34, 0.655].map((at) => 0.4 * inside(Math.abs(s - at - bend) - 0.012));
      return {
        dark: 0.93 * Math.max(...bars, ...thin),
        white: 0.55 * smoothstep(0.4, 0.05, t) + 0.25 * smoothstep(0.3, 0, s),
      };
    },
    fin(name, a, b) {
      const streaks = 0.5 + 0.5 * Math.sin(26 * b + 5 * a);
      if (name === "pectoral") return { white: 0.5 };
      if (name === "tail") return { dark: 0.45 * streaks ** 3 * smoothstep(0.2, 0.5, b), white: 0.3 };
      return {
        dark: 0.9 * inside(Math.abs(a - 0.13 - 0.22 * b) - 0.09) + 0.25 * streaks ** 3,
        white: 0.25 * b,
      };
    },
  },
  Puffer: {
    body(s, t) {
      const wave = 0.05 * layeredNoise(9 * s, 5 * t, 2, 2);
      const belly = smoothstep(0.42, 0.3, t + wave);
      let spots = 0;
      for (let index = 0; index < 46; index++) {
        const [at, up] = [0.1 + 0.86 * ((index * 0.618) % 1), 0.46 + 0.52 * ((index * 0.7549) % 1)];
        const size = 0.016 + 0.02 * ((index * 0.37) % 1);
        spots = Math.max(spots, inside(Math.hypot(s - at, (t - up) * 0.8) - size));
      }
      return { accent: belly, dark: 0.8 * spots * (1 - belly) };
    },
    fin: (name, _, b) => ({ accent: name === "pectoral" ? 0.4 : 0.2, dark: 0.25 * smoothstep(0.5, 1, b) }),
  },
  Goldfish: {
    body(s, t) {
      const patch = layeredNoise(4.2 * s + 7, 2.6 * t, 4, 3);
      const white = Math.max(smoothstep(0.13, 0.18, patch - 0.3 * (t - 0.42)), smoothstep(0.24, 0.12, t));
      return { accent: 0.95 * white * smoothstep(0.1, 0.2, s) };
    },
    fin(_, a, b) {
      const patch = layeredNoise(3 * a, 2 * b + 5, 8, 2);
      return { accent: 0.8 * smoothstep(0.5, 1, b + 0.7 * patch) };
    },
  },
  Betta: {
    body(s, t) {
      const gleam = smoothstep(0.5, 0.95, Math.sin(94 * s) * Math.sin(47 * t + 2) + 0.35);
      return {
        accent: 0.6 * gleam * smoothstep(0.28, 0.5, s),
        dark: 0.55 * smoothstep(0.26, 0.1, s + 0.1 * (t - 0.5)),
      };
    },
    fin(name, a, b) {
      // Fine lines keep both colours clean, where a mix would only be dull.
      const ray = (0.5 + 0.5 * Math.cos(2 * Math.PI * (name === "tail" ? 19 : 13) * a)) ** 7;
      const gleam = ray * smoothstep(0.2, 0.4, b) * smoothstep(1, 0.8, b);
      return { accent: 0.85 * gleam, dark: 0.3 * smoothstep(0.2, 0, b) };
    },
  },
  Butterfly: {
    body(s, t) {
      const mask = inside(Math.abs(s - 0.265 - 0.035 * (t - 0.5)) - 0.034);
      // High at the back and without a rim, or it is taken for another eye.
      const spot = inside(Math.hypot(s - 0.79, (t - 0.87) * 0.72) - 0.052);
      const chevrons = (0.5 + 0.5 * Math.cos(62 * (s + 0.35 * Math.abs(t - 0.5)))) ** 6;
      const rear = smoothstep(0.84, 0.9, s + 0.06 * t);
      return {
        white: Math.max(inside(Math.abs(s - 0.325) - 0.016), 0.7 * smoothstep(0.22, 0.16, s)),
        dark: Math.max(0.96 * mask, 0.96 * spot, 0.24 * chevrons * smoothstep(0.36, 0.42, s) * (1 - rear)),
        accent: rear,
      };
    },
    fin(name, _a, b) {
      const line = name === "pectoral" ? 0 : bump(b - 0.7, 0.05);
      return { accent: name === "pectoral" ? 0.3 : smoothstep(0.1, 0.35, b), dark: 0.8 * line };
    },
  },
};

/** 1 where a distance is below 0, with a soft edge. @param {number} distance */
function inside(distance) {
  return smoothstep(0.006, -0.006, distance);
}

/** @param {number} distance @param {number} width */
function bump(distance, width) {
  return Math.exp(-((distance / width) ** 2));
}
