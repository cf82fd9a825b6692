// Two posters side by side, forty pixels wide each with two between them: a show, and a cat that is missed.
import { createPixels, rgb } from "./pixels.mjs";

const HEIGHT = 54;
const SECOND = 42;

/** @param {string} file */
export async function drawPosters(file) {
  const pixels = createPixels(82, HEIGHT);
  drawShow(pixels);
  drawLostCat(pixels);
  for (const left of [0, SECOND]) tearCorners(pixels, left);
  await pixels.write(file);
}

/** @typedef {ReturnType<typeof createPixels>} Pixels */

const RACCOON = `
..kk..........kk..
.kwwk........kwwk.
.kwggkkkkkkkkggwk.
.kgggggggggggggGk.
..kgggggwwggggGk..
.kgwwwggggggwwwGk.
kwwkkkkggggkkkkwwk
kwkkyykkggkkyykkwk
kkkkykkkwwkkykkkkk
.kwkkkkwwwwkkkkwk.
..kwwwwwkkwwwwwk..
...kwwwwkkwwwwk...
....kkwwwwwwkk....
......kkkkkk......
`;

const FRIES = `
..y..y...y..y...
.yo.yo.y.yo.yo..
.yo.yoyoyyo.yo.y
.yoyyoyoyyoyyoyo
.yoyyoyoyyoyyoyo
rrrrrrrrrrrrrrrr
rwwrrwwrrwwrrwwr
rwwrrwwrrwwrrwwr
.rwwrwwrrwwrwwr.
.rwwrwwrrwwrwwr.
.rrrrrrrrrrrrrr.
`;

/** @param {Pixels} pixels */
function drawShow(pixels) {
  pixels.rect(0, 0, 40, HEIGHT, rgb("#EBDDBF"));
  pixels.rect(2, 2, 36, HEIGHT - 4, rgb("#2F3C7A"));
  for (let y = 2; y < 30; y++) {
    for (let x = 4; x < 36; x++) {
      const away = Math.hypot(x - 19.5, y - 16);
      if (away < 14.5) pixels.dot(x, y, rgb(away < 12.5 ? "#F4C95A" : "#D9903E"));
    }
  }
  for (const [x = 0, y = 0] of [
    [5, 6],
    [33, 5],
    [5, 25],
    [34, 24],
    [30, 9],
    [4, 17],
  ])
    pixels.dot(x, y, rgb("#FFF4CF"));
  pixels.stamp(11, 4, RACCOON, { k: "#2A2033", w: "#F2ECE4", g: "#9A90A0", G: "#7B7186", y: "#FFE27A" });
  pixels.stamp(12, 18, FRIES, { y: "#FFD766", o: "#D9963A", r: "#C9443B", w: "#F6EBDD" });
  pixels.rect(2, 29, 36, 23, rgb("#C9443B"));
  write(pixels, "FRY", 9, 31, "#FFF1CF");
  write(pixels, "NITE", 6, 42, "#FFD766");
}

const CAT = `
.kk..........kk.
.kkk........kkk.
.kpkk......kkpk.
.kppkkkkkkkkppk.
.kkkkkkkkkkkkkk.
kkkkkkkkkkkkkkkk
kkkyykkkkkkyykkk
kkyykykkkkyykykk
kkyykykkkkyykykk
kkkyykkkkkkyykkk
wkkkkkkppkkkkkkw
.wwkkkkkkkkkkww.
w.kkkkwkkwkkkk.w
...kkkkkkkkkk...
`;

/** @param {Pixels} pixels */
function drawLostCat(pixels) {
  const left = SECOND;
  pixels.rect(left, 0, 40, HEIGHT, rgb("#F0E6D2"));
  pixels.rect(left, 0, 40, 13, rgb("#C9443B"));
  write(pixels, "LOST", left + 5, 2, "#FFF6E2");
  pixels.rect(left + 7, 16, 26, 22, rgb("#A9C6C9"));
  pixels.stamp(left + 12, 20, CAT, { k: "#3B3350", y: "#C9E36A", p: "#D98C9A", w: "#F6EFE4" });
  for (const [y = 0, wide = 0] of [
    [41, 28],
    [44, 24],
  ]) {
    pixels.rect(left + 20 - wide / 2, y, wide, 1, rgb("#6E6270"));
  }
  // Slips with a number, of which some are gone.
  for (let slip = 0; slip < 8; slip++) {
    const isGone = slip === 2 || slip === 5;
    if (isGone) pixels.rect(left + slip * 5, 48, 5, 6, [0, 0, 0], 0);
    else pixels.rect(left + slip * 5 + 4, 48, 1, 6, rgb("#A89C96"));
  }
}

/** @type {Record<string, string>} A line after the other. No stroke is thinner than two pixels, or it would be lost from afar. */
const LETTERS = {
  E: "111111 111111 11.... 11111. 11111. 11.... 11.... 111111 111111",
  F: "111111 111111 11.... 11111. 11111. 11.... 11.... 11.... 11....",
  I: "11 11 11 11 11 11 11 11 11",
  L: "11.... 11.... 11.... 11.... 11.... 11.... 11.... 111111 111111",
  N: "11...11 111..11 111..11 1111.11 11.1.11 11.1111 11..111 11..111 11...11",
  O: ".1111. 111111 11..11 11..11 11..11 11..11 11..11 111111 .1111.",
  R: "11111. 111111 11..11 11..11 11111. 11111. 11.11. 11..11 11..11",
  S: ".11111 111111 11.... 11111. .11111 ....11 ....11 111111 11111.",
  T: "111111 111111 ..11.. ..11.. ..11.. ..11.. ..11.. ..11.. ..11..",
  Y: "11..11 11..11 11..11 .1111. ..11.. ..11.. ..11.. ..11.. ..11..",
};
const LETTER_GAP = 2;

/** @param {Pixels} pixels @param {string} text @param {number} x @param {number} y @param {string} color */
function write(pixels, text, x, y, color) {
  let left = x;
  for (const letter of text) {
    const lines = (LETTERS[letter] ?? "").split(" ");
    pixels.stamp(left, y, lines.join("\n"), { 1: color });
    left += (lines[0] ?? "").length + LETTER_GAP;
  }
}

/** @param {Pixels} pixels @param {number} left */
function tearCorners(pixels, left) {
  for (const [x = 0, y = 0] of [
    [0, 0],
    [1, 0],
    [0, 1],
    [39, 0],
    [39, 53],
    [38, 53],
    [37, 53],
    [39, 52],
    [39, 51],
    [38, 52],
    [0, 53],
  ]) {
    pixels.dot(left + x, y, [0, 0, 0], 0);
  }
}
