// Draws the payment cards, into renderer/vault/art/pictures: a design for each of the large banks, and over it the mark of
// a network. Of a bank they have the name and at most the colors. The patterns and the letters are our own.
import { mkdirSync, rmSync, writeFileSync } from "node:fs";
import { ROOT } from "./setup.mjs";

const WIDTH = 512;
const HEIGHT = 323;
const MARGIN = 40;

/** Lines in a box that is 10 high, with its width. */
const LETTERS = /** @type {Record<string, [number, string]>} */ ({
  A: [8, "M0 10 4 0l4 10M1.4 6.7h5.2"],
  B: [6.3, "M0 0v10h3.5a2.7 2.7 0 0 0 0-5.4H0h3a2.3 2.3 0 0 0 0-4.6Z"],
  C: [8.9, "M8.9 1.9a5 5 0 1 0 0 6.2"],
  D: [8, "M0 0v10h3a5 5 0 0 0 0-10Z"],
  E: [5.8, "M5.8 0H0v10h5.8M0 5h5"],
  F: [5.6, "M5.6 0H0v10M0 5h4.8"],
  G: [10, "M8.9 1.9A5 5 0 1 0 10 5H6"],
  H: [7, "M0 0v10M7 0v10M0 5h7"],
  I: [0, "M0 0v10"],
  K: [6.6, "M0 0v10M6.4 0 0 6.2M2.5 3.9 6.6 10"],
  L: [5.4, "M0 0v10h5.4"],
  M: [9.2, "M0 10V0l4.6 6.6L9.2 0v10"],
  N: [7.2, "M0 10V0l7.2 10V0"],
  O: [10, "M5 0a5 5 0 1 0 0 10A5 5 0 1 0 5 0Z"],
  P: [6.3, "M0 10V0h3.4a2.9 2.9 0 0 1 0 5.8H0"],
  R: [6.6, "M0 10V0h3.4a2.8 2.8 0 0 1 0 5.6H0m3.6 0 3 4.4"],
  S: [
    7,
    "M6.9 1.7C6.3.6 5.1 0 3.6 0 1.7 0 .4 1 .4 2.4c0 3.5 6.6 1.7 6.6 5.1C7 9 5.6 10 3.6 10 1.9 10 .6 9.3 0 8.1",
  ],
  T: [7.2, "M0 0h7.2M3.6 0v10"],
  U: [7.2, "M0 0v6.4a3.6 3.6 0 0 0 7.2 0V0"],
  V: [8, "m0 0 4 10L8 0"],
  W: [11.6, "m0 0 2.9 10L5.8 1.4 8.7 10l2.9-10"],
  X: [7, "m0 0 7 10M7 0 0 10"],
  ".": [0, "M0 10h0"],
  " ": [2.4, ""],
});

/** @typedef {{ height: number, weight: number, slant?: number }} Lettering how high, and how thick for a height of 10 */

/** Between letters. */
const GAP = 2.4;

/** @satisfies {Lettering} */
const NAME = { height: 20, weight: 1.5 };
/** @satisfies {Lettering} */
const VISA = { height: 38, weight: 2.2, slant: -12 };

const CHIP =
  '<rect x="40" y="126" width="68" height="52" rx="11" fill="#ecd9a8"/>' +
  '<path d="M40 143h20v18H40m68-18H88v18h20M60 126v52m28-52v52" fill="none" stroke="#8a713a" stroke-width="2.5"/>';

/** @satisfies {Record<import("@/renderer/vault/art/card-pictures").CardPicture, string>} */
const PICTURES = {
  "default-base": card(["#56514a", "#1f1d1a"], rings()),
  "amex-base": card(["#3f8a9c", "#123446"], rosette(), "AMERICAN EXPRESS"),
  "bank-of-america-base": card(["#d0324b", "#6a1233"], facets(), "BANK OF AMERICA"),
  "capital-one-base": card(["#1f5076", "#0b1f34"], ripples(), "CAPITAL ONE"),
  "chase-base": card(["#2177dc", "#0a2a62"], beams(), "CHASE"),
  "citi-base": card(["#38a5dc", "#1376b8"], hills(["#0f69ab", "#0c5693", "#0a447a"]), "CITI"),
  "discover-base": card(["#3c3f47", "#131418"], dots(), "DISCOVER"),
  "us-bank-base": card(["#4247b0", "#16184d"], pillars(), "U.S. BANK"),
  "wells-fargo-base": card(
    ["#d98a2b", "#c4502a"],
    `<circle cx="376" cy="140" r="56" fill="#ffe0a0" opacity=".8"/>${hills(["#ad3a25", "#872720", "#631b1b"])}`,
    "WELLS FARGO",
  ),

  "network-amex": mark("AMEX", { height: 28, weight: 1.8 }),
  "network-discover": mark("DISCOVER", { height: 24, weight: 1.8 }),
  "network-mastercard": svg(
    '<g fill="#fff"><circle cx="405" cy="255" r="28"/><circle cx="444" cy="255" r="28" opacity=".6"/></g>',
  ),
  "network-visa": mark("VISA", VISA),
  // The beams of its card start where others have the mark.
  "chase-visa": mark("VISA", VISA, MARGIN),
};

const folder = `${ROOT}renderer/vault/art/pictures`;
rmSync(folder, { recursive: true, force: true });
mkdirSync(folder, { recursive: true });
for (const [name, picture] of Object.entries(PICTURES)) {
  writeFileSync(`${folder}/${name}.svg`, `${picture.replace(">", `><title>${name}</title>`)}\n`);
}

/** @param {[string, string]} ground from the upper left to the lower right @param {string} pattern */
function card([from, to], pattern, name = "") {
  const outline = `<rect width="${WIDTH}" height="${HEIGHT}" rx="24"`;
  return svg(
    `<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
      `<clipPath id="card">${outline}/></clipPath>` +
      `<g clip-path="url(#card)">${outline} fill="url(#ground)"/>${pattern}` +
      // Sets it off from a dark page.
      `${outline} fill="none" stroke="#fff" stroke-opacity=".25" stroke-width="4"/></g>${CHIP}` +
      words(name, NAME, MARGIN, MARGIN),
  );
}

/** In the lower right corner, unless it stands higher. @param {string} text @param {Lettering} lettering */
function mark(text, lettering, top = HEIGHT - MARGIN - lettering.height) {
  return svg(words(text, lettering, WIDTH - MARGIN - widthOf(text, lettering), top));
}

/** @param {string} text @param {Lettering} lettering @param {number} left @param {number} top */
function words(text, { height, weight, slant = 0 }, left, top) {
  const scale = height / 10;
  let at = 0;
  let lines = "";
  for (const letter of text) {
    const [width, path] = LETTERS[letter] ?? [0, ""];
    if (path) lines += `<path d="${path}" transform="translate(${round(at)})"/>`;
    at += width + GAP;
  }
  return (
    lines &&
    `<g transform="translate(${round(left)} ${round(top)}) scale(${scale}) skewX(${slant})" fill="none" stroke="#fff" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round">${lines}</g>`
  );
}

/** @param {string} text @param {Lettering} lettering */
function widthOf(text, { height }) {
  const widths = Array.from(text, (letter) => (LETTERS[letter]?.[0] ?? 0) + GAP);
  return (widths.reduce((sum, width) => sum + width) - GAP) * (height / 10);
}

function rings() {
  const circles = steps(11, (step) => `<circle cx="440" cy="30" r="${40 + step * 34}"/>`);
  return `<g fill="none" stroke="#fff" stroke-width="2.5" opacity=".16">${circles}</g>`;
}

function rosette() {
  const petals = steps(
    15,
    (step) => `<ellipse cx="392" cy="162" rx="190" ry="70" transform="rotate(${step * 12} 392 162)"/>`,
  );
  return `<g fill="none" stroke="#fff" stroke-width="2" opacity=".22">${petals}</g>`;
}

function facets() {
  return (
    '<path d="M512 0v323H250z" fill="#3d0f45" opacity=".5"/>' +
    '<path d="M512 0 250 323H110z" fill="#fff" opacity=".1"/>' +
    '<path d="M512 90v233H390z" fill="#1d1147" opacity=".6"/>'
  );
}

function ripples() {
  const circles = steps(4, (step) => `<circle cx="500" cy="20" r="${230 - step * 56}"/>`);
  return `<g fill="#f0604f" fill-opacity=".3">${circles}</g>`;
}

function beams() {
  const fan = steps(5, (step) => {
    const [start, end] = [step * 18, step * 18 + 9].map((degrees) => {
      const angle = Math.PI + (degrees * Math.PI) / 180;
      return `${round(WIDTH + 700 * Math.cos(angle))} ${round(HEIGHT + 700 * Math.sin(angle))}`;
    });
    return `<path d="M${WIDTH} ${HEIGHT} ${start} ${end}z"/>`;
  });
  return `<g fill="#a9d4ff" opacity=".2">${fan}</g>`;
}

/** One behind the other. @param {string[]} colors */
function hills(colors) {
  return colors
    .map((color, step) => {
      const top = 176 + step * 44;
      const shift = step * 90;
      return `<path d="M${-shift} ${top}c90-50 170-50 260 0s170 50 260 0 170-50 260 0v200H${-shift}z" fill="${color}"/>`;
    })
    .join("");
}

/** Larger toward the lower right. */
function dots() {
  const diagonals = steps(17, (diagonal) => {
    const places = steps(9, (row) => {
      const column = diagonal - row;
      return column < 0 || column > 8 ? "" : `M${232 + column * 34} ${36 + row * 34}h0`;
    });
    return `<path d="${places}" stroke-width="${3 + diagonal * 1.3}"/>`;
  });
  return `<g stroke="#f58a2c" stroke-linecap="round" opacity=".75">${diagonals}</g>`;
}

function pillars() {
  const bars = steps(7, (step) => {
    const top = 250 - step * 36;
    return `<path d="M${220 + step * 44} ${top}h30v${HEIGHT - top}h-30z" opacity="${round(0.08 + step * 0.035)}"/>`;
  });
  return `<g fill="#c3c6ff">${bars}</g>`;
}

/** @param {number} count @param {(step: number) => string} draw */
function steps(count, draw) {
  return Array.from({ length: count }, (_, step) => draw(step)).join("");
}

/** @param {number} value */
function round(value) {
  return Math.round(value * 100) / 100;
}

/** @param {string} content */
function svg(content) {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${content}</svg>`;
}
