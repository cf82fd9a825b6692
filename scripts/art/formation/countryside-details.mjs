// What stands on the farmland: roads between villages, hedges and woods tree by tree, and houses around their churches. All
// shadows fall to the lower right.
import { layeredNoise } from "../kit/noise.mjs";

/** @typedef {import("@napi-rs/canvas").SKRSContext2D} Context */
/** @typedef {readonly [number, number]} Spot */
/** @typedef {{ shoreAt(x: number, y: number): number, hedgeAt(x: number, y: number): { edge: number, isWood: boolean } }} Land */

/** Their middles in pixels, and how many houses they have. */
const VILLAGES = /** @type {const} */ ([
  { x: 470, y: 1090, houses: 34 },
  { x: 1360, y: 470, houses: 26 },
  { x: 1480, y: 1500, houses: 30 },
  { x: 330, y: 300, houses: 16 },
  { x: 960, y: 1790, houses: 14 },
]);

const GREENS = ["#2c5730", "#35643a", "#457a3c", "#5a8c42", "#3a6b45"];
const ROOFS = ["#c9573a", "#b8472f", "#d8734a", "#a85a44", "#7f7d8c"];

/** @param {Context} context @param {(x: number) => number} riverAt @param {() => number} random */
export function paintRoads(context, riverAt, random) {
  const size = context.canvas.width;
  const places = VILLAGES.map(({ x, y }) => /** @type {Spot} */ ([x, y]));
  const [west, east, south, north, foot] = /** @type {[Spot, Spot, Spot, Spot, Spot]} */ (places);
  /** @type {[Spot, Spot][]} */
  const ways = [
    [west, south],
    [west, north],
    [north, east],
    [east, south],
    [south, foot],
    [foot, west],
    [[0, 300], north],
    [east, [size, 470]],
    [south, [size, 1500]],
    [foot, [960, size]],
  ];
  for (const [from, to] of ways) {
    const bend = (random() - 0.5) * 0.3;
    const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
    const path = Array.from({ length: 41 }, (_, step) => {
      const way = step / 40;
      const aside = bend * Math.sin(Math.PI * way) + 0.04 * Math.sin(5 * Math.PI * way);
      return /** @type {Spot} */ ([from[0] + dx * way - dy * aside, from[1] + dy * way + dx * aside]);
    });
    for (const [color, width] of /** @type {const} */ ([
      ["rgba(88, 96, 56, 0.55)", 10],
      ["#e9dcb8", 6],
    ])) {
      context.strokeStyle = color;
      context.lineWidth = width;
      context.lineCap = "round";
      context.beginPath();
      for (const spot of path) context.lineTo(...spot);
      context.stroke();
    }
    // Stone bridges.
    const wet = path.filter(([x, y]) => Math.abs(y / size - riverAt(x / size)) * size < 26);
    if (wet.length < 2) continue;
    context.strokeStyle = "#b9a78c";
    context.lineWidth = 13;
    context.lineCap = "butt";
    context.beginPath();
    for (const spot of wet) context.lineTo(...spot);
    context.stroke();
    context.strokeStyle = "#efe3c6";
    context.lineWidth = 7;
    context.stroke();
  }
}

/** @param {Context} context @param {Land} land @param {() => number} random */
export function paintTrees(context, land, random) {
  const size = context.canvas.width;
  const step = 9;
  for (let row = 0; row < size; row += step) {
    for (let column = 0; column < size; column += step) {
      const [x, y] = [column + step * random(), row + step * random()];
      const shore = land.shoreAt(x, y);
      if (shore < 4 || VILLAGES.some((village) => Math.hypot(x - village.x, y - village.y) < 70)) continue;
      const { edge, isWood } = land.hedgeAt(x, y);
      const isHedge = edge < 5.5 && layeredNoise(x / 90, y / 90, 31, 2) > -0.16;
      const isBank = shore < 16 && layeredNoise(x / 60, y / 60, 12, 2) > 0.02;
      const isLone = random() < 0.004;
      if (!(isHedge || isBank || isLone || (isWood && random() < 0.8))) continue;
      tree(
        context,
        [x, y],
        isWood ? 7 + 5 * random() : isHedge ? 4 + 3.5 * random() : 6 + 4 * random(),
        random,
      );
    }
  }
}

/** @param {Context} context @param {Spot} at @param {number} radius @param {() => number} random */
function tree(context, [x, y], radius, random) {
  const dab = (
    /** @type {string} */ color,
    /** @type {number} */ dx,
    /** @type {number} */ dy,
    /** @type {number} */ share,
  ) => {
    context.fillStyle = color;
    context.beginPath();
    context.ellipse(
      x + dx * radius,
      y + dy * radius,
      radius * share,
      radius * share * 0.88,
      random() * 3,
      0,
      2 * Math.PI,
    );
    context.fill();
  };
  dab("rgba(28, 48, 44, 0.42)", 0.55, 0.5, 1.05);
  dab(GREENS[Math.floor(random() * GREENS.length)] ?? "#35643a", 0, 0, 1);
  dab("rgba(150, 182, 84, 0.55)", -0.28, -0.3, 0.55);
  dab("rgba(214, 220, 130, 0.5)", -0.4, -0.42, 0.24);
}

/** @param {Context} context @param {() => number} random */
export function paintVillages(context, random) {
  for (const { x, y, houses } of VILLAGES) {
    const spots = Array.from({ length: houses }, (_, index) => {
      // Around the square, in a spiral that leaves no two on each other.
      const away = 26 + 15.5 * Math.sqrt(index * 1.9);
      const angle = index * 2.4 + 0.3 * random();
      return {
        x: x + Math.cos(angle) * away * 1.15,
        y: y + Math.sin(angle) * away,
        angle: angle + Math.PI / 2,
      };
    }).sort((one, other) => one.y - other.y);
    context.fillStyle = "#e6d7b0";
    context.beginPath();
    context.ellipse(x, y, 26, 21, 0, 0, 2 * Math.PI);
    context.fill();
    for (const spot of spots) {
      house(
        context,
        spot,
        17 + 8 * random(),
        11 + 3 * random(),
        ROOFS[Math.floor(random() * ROOFS.length)] ?? "#c9573a",
      );
      if (random() < 0.5) tree(context, [spot.x + 14, spot.y + 9], 5 + 3 * random(), random);
    }
    house(context, { x, y, angle: 0.2 }, 32, 15, "#6f7488");
    house(context, { x: x - 17, y: y - 3, angle: 0.2 }, 13, 13, "#59607a");
  }
}

/** From above: its shadow, a strip of wall, and a roof with one side in the sun. @param {Context} context @param {{ x: number, y: number, angle: number }} at @param {number} long @param {number} wide @param {string} roof */
function house(context, { x, y, angle }, long, wide, roof) {
  context.save();
  context.translate(x + 5, y + 5);
  context.rotate(angle);
  context.fillStyle = "rgba(36, 44, 52, 0.4)";
  context.fillRect(-long / 2, -wide / 2, long, wide);
  context.restore();
  context.save();
  context.translate(x, y);
  context.rotate(angle);
  context.fillStyle = "#f6ead0";
  context.fillRect(-long / 2 - 1, -wide / 2 - 1, long + 2, wide + 2);
  context.fillStyle = roof;
  context.fillRect(-long / 2, -wide / 2, long, wide);
  context.fillStyle = Math.cos(angle) > 0 ? "rgba(255, 236, 200, 0.32)" : "rgba(40, 20, 30, 0.25)";
  context.fillRect(-long / 2, -wide / 2, long, wide / 2);
  context.fillStyle = Math.cos(angle) > 0 ? "rgba(40, 20, 30, 0.18)" : "rgba(255, 236, 200, 0.3)";
  context.fillRect(-long / 2, 0, long, wide / 2);
  context.restore();
}
