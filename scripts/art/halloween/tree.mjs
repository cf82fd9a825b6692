// A dead tree with a knot-hole, out of which eyes may look. The moon stands to its upper right.
import { createCanvas } from "@napi-rs/canvas";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";
import { css, ramp } from "./brushwork.mjs";

/** @typedef {import("./brushwork.mjs").Spot} Spot */
/** @typedef {readonly [x: number, y: number, radius: number]} Ring */

const WIDTH = 1210;
const HEIGHT = 1200;

/** From the side away from the moon to the one toward it. */
const BARK = ramp("#0f0f2a", "#1d1c44", "#33325f", "#544f80", "#8187b8", "#c4d0f2");
const GRASS = ramp("#16323c", "#24524f", "#3f7a6c");
const LEAVES = ["#7a3a34", "#8a5634", "#5c3244"];
/** As the room has it: shares, with the height from the foot. */
const KNOT = { x: 0.642 * WIDTH, y: (1 - 0.654) * HEIGHT, across: 62, up: 46 };

/** The middle of the trunk from its foot to its fork, with its half width. */
const TRUNK = /** @type {Ring[]} */ ([
  [600, 1200, 190],
  [610, 1130, 140],
  [634, 1010, 112],
  [672, 860, 104],
  [716, 700, 102],
  [752, 560, 106],
  [778, 430, 112],
  [792, 330, 96],
]);

const BOUGHS = /** @type {Ring[][]} */ ([
  [
    [770, 360, 66],
    [712, 262, 50],
    [612, 206, 38],
    [500, 196, 28],
    [392, 150, 18],
    [300, 132, 7],
    [214, 96, 2],
  ],
  [
    [800, 360, 64],
    [846, 256, 48],
    [858, 150, 32],
    [902, 66, 18],
    [926, 24, 5],
  ],
  [
    [812, 380, 54],
    [916, 312, 40],
    [1016, 286, 28],
    [1090, 226, 14],
    [1176, 196, 3],
  ],
  [
    [706, 640, 44],
    [606, 566, 32],
    [506, 548, 22],
    [420, 486, 13],
    [342, 478, 6],
    [262, 440, 2],
  ],
  [
    [786, 620, 34],
    [876, 560, 24],
    [930, 568, 17],
    [972, 548, 13],
  ],
]);

export function paintTree() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  const random = createRandom(23);
  for (const bough of BOUGHS) {
    growTwigs(bough);
    paintLimb(bough);
  }
  paintLimb(TRUNK);
  paintRoots();
  paintBreak();
  paintKnot();
  paintGrass();
  return canvas;

  /** Long strokes of bark, from the dark side to the lit one. @param {readonly Ring[]} rings */
  function paintLimb(rings) {
    const spots = smooth(rings);
    const widest = Math.max(...rings.map(([, , radius]) => radius));
    const strokes = Math.max(7, Math.round(widest / 2.2));
    silhouette(spots);
    for (let index = 0; index < strokes * 3; index++) {
      const across = index < strokes ? (2 * index) / (strokes - 1) - 1 : 2 * random() - 1;
      const length = spots.length * (0.35 + 0.5 * random());
      const start = Math.floor(random() * (spots.length - length * 0.6));
      const sway = 6 * random();
      const path = spots
        .slice(Math.max(0, start), Math.max(0, start) + Math.ceil(length))
        .map(({ x, y, radius, nx, ny }, step) => {
          const aside = (across * 0.94 + 0.06 * Math.sin(step * 0.35 + sway)) * radius;
          return /** @type {Spot} */ ([x + nx * aside, y + ny * aside]);
        });
      if (path.length < 3) continue;
      // Lit from the right, with a dark crack now and then.
      const light = 0.3 + 0.34 * across + 0.3 * Math.max(0, across) ** 4 + 0.26 * (random() - 0.5);
      const isCrack = random() < 0.16;
      stroke(context, path, {
        width: isCrack ? 3 : Math.max(3.5, widest * 0.11),
        color: BARK(isCrack ? 0 : light),
        opacity: isCrack ? 0.85 : 0.7,
        unevenness: 12,
        random,
      });
    }
    // The moon's edge.
    const edge = spots.map(
      ({ x, y, radius, nx, ny }) => /** @type {Spot} */ ([x + nx * radius * 0.97, y + ny * radius * 0.97]),
    );
    stroke(context, edge, { width: Math.max(2.5, widest * 0.05), color: BARK(1), opacity: 0.75, random });
  }

  /** @param {ReturnType<typeof smooth>} spots */
  function silhouette(spots) {
    context.beginPath();
    for (const { x, y, radius, nx, ny } of spots) context.lineTo(x + nx * radius, y + ny * radius);
    for (const { x, y, radius, nx, ny } of [...spots].reverse())
      context.lineTo(x - nx * radius, y - ny * radius);
    context.closePath();
    context.fillStyle = css(BARK(0.18));
    context.fill();
  }

  /** @param {readonly Ring[]} rings */
  function growTwigs(rings) {
    const spots = smooth(rings);
    for (let index = 0; index < 9; index++) {
      const from = spots[Math.floor(spots.length * (0.3 + 0.68 * random()))];
      if (!from) continue;
      const along = Math.atan2(from.nx, -from.ny);
      twig(
        [from.x, from.y],
        along + Math.PI + (random() < 0.5 ? -1 : 1) * (0.4 + 0.7 * random()),
        Math.min(17, from.radius * 0.5 + 3),
        4,
      );
    }
  }

  /** @param {Spot} from @param {number} angle @param {number} width @param {number} forks */
  function twig(from, angle, width, forks) {
    const path = sweep(from, angle, 30 + width * 6 * (0.5 + 0.8 * random()), 1.5 * (random() - 0.5));
    const end = /** @type {Spot} */ (path.at(-1));
    // A twig that would leave the picture ends in a point instead.
    const isInside = path.every(([x, y]) => x > 20 && x < WIDTH - 20 && y > 20);
    const taper = isInside ? 0.38 : 1;
    // Those that lead up to the right catch the moon.
    const light = 0.24 + 0.2 * Math.max(0, Math.cos(angle + 0.9)) + 0.14 * random();
    context.lineCap = "round";
    context.strokeStyle = css(BARK(light));
    for (let step = 1; step < path.length; step++) {
      const [before, at] = /** @type {[Spot, Spot]} */ (path.slice(step - 1, step + 1));
      context.lineWidth = Math.max(1.6, width * (1 - (taper * step) / path.length));
      context.beginPath();
      context.moveTo(...before);
      context.lineTo(...at);
      context.stroke();
    }
    if (random() < 0.08) leaf(end);
    if (forks === 0 || width < 1.8 || !isInside) return;
    // They reach up again.
    const up = Math.atan2(Math.sin(angle) - 0.3, Math.cos(angle));
    twig(end, up + 0.15 + 0.5 * random(), width * 0.62, forks - 1);
    twig(end, up - 0.2 - 0.6 * random(), width * 0.55, forks - 1);
  }

  /** The last ones. @param {Spot} at */
  function leaf([x, y]) {
    context.fillStyle = LEAVES[Math.floor(LEAVES.length * random())] ?? "";
    context.beginPath();
    context.ellipse(x, y + 5, 4, 8, random() - 0.5, 0, 2 * Math.PI);
    context.fill();
  }

  function paintRoots() {
    for (const [reach, foot, width] of [
      [-350, 1184, 44],
      [360, 1188, 46],
      [-210, 1196, 60],
      [236, 1200, 58],
      [30, 1210, 70],
    ]) {
      const [aside, y, wide] = [reach ?? 0, foot ?? 0, width ?? 0];
      paintLimb([
        [640 + aside * 0.18, 800 + Math.abs(aside) * 0.3, 5],
        [624 + aside * 0.26, 960, wide * 0.5],
        [612 + aside * 0.38, 1060, wide * 0.85],
        [606 + aside * 0.62, 1134, wide * 0.85],
        [606 + aside * 0.86, y - 8, wide * 0.55],
        [606 + aside * 1.08, y + 24, wide * 0.3],
      ]);
    }
  }

  /** Where a bough broke off, at the end of the short one on the right. */
  function paintBreak() {
    for (let splinter = 0; splinter < 9; splinter++) {
      const from = /** @type {Spot} */ ([966, 538 + 3 * splinter]);
      const path = sweep(from, -0.3 + 0.12 * (random() - 0.5), 18 + 20 * random(), 0.1);
      stroke(context, path, { width: 4, color: BARK(0.55 + 0.4 * random()), random });
    }
  }

  function paintKnot() {
    const { x, y, across, up } = KNOT;
    // Bark that has grown around the hole.
    for (let ring = 5; ring >= 0; ring--) {
      for (let part = 0; part < 22; part++) {
        const angle = (2 * Math.PI * part) / 22 + 0.3 * random();
        const wide = 1 + 0.11 * ring + 0.03 * random();
        const path = Array.from({ length: 8 }, (_, step) => {
          const at = angle + step * 0.07;
          return /** @type {Spot} */ ([
            x + across * wide * Math.cos(at),
            y + up * wide * 1.04 * Math.sin(at),
          ]);
        });
        // The lower lip catches the light.
        const light = 0.3 + 0.28 * Math.cos(angle) + 0.16 * Math.sin(angle) + 0.2 * (random() - 0.5);
        stroke(context, path, { width: 8, color: BARK(light), opacity: 0.85, random });
      }
    }
    context.beginPath();
    context.ellipse(x, y, across, up, -0.08, 0, 2 * Math.PI);
    context.fillStyle = "#07060f";
    context.fill();
    for (let lip = 0; lip < 12; lip++) {
      const angle = 0.35 + (lip / 12) * 2.3;
      const from = /** @type {Spot} */ ([x + across * Math.cos(angle), y + up * Math.sin(angle)]);
      stroke(context, sweep(from, angle + Math.PI / 2, 17), {
        width: 4,
        color: BARK(0.62),
        opacity: 0.7,
        random,
      });
    }
  }

  function paintGrass() {
    for (let blade = 0; blade < 1500; blade++) {
      const x = 210 + 800 * random();
      const share = Math.abs(x - 606) / 410;
      const height = (22 + 46 * random()) * Math.max(0.1, 1.02 - share ** 2);
      const path = sweep([x, HEIGHT + 3], -Math.PI / 2 + 0.9 * (random() - 0.5), height, random() - 0.5);
      stroke(context, path, { width: 4.5, color: GRASS(random() ** 1.4), opacity: 0.9, random });
    }
  }
}

/** Many rings between the given ones, each with the way across it toward the moon. @param {readonly Ring[]} rings */
function smooth(rings) {
  const steps = 14;
  /** @type {[number, number, number][]} */
  const spots = [];
  const at = (/** @type {number} */ index) =>
    /** @type {Ring} */ (rings[Math.min(rings.length - 1, Math.max(0, index))]);
  for (let index = 0; index < rings.length - 1; index++) {
    const [a, b, c, d] = [at(index - 1), at(index), at(index + 1), at(index + 2)];
    for (let step = 0; step < steps; step++) {
      const t = step / steps;
      spots.push(
        /** @type {[number, number, number]} */ (
          [0, 1, 2].map((axis) => {
            const [p, q, r, s] = [a[axis] ?? 0, b[axis] ?? 0, c[axis] ?? 0, d[axis] ?? 0];
            return (
              0.5 *
              (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t ** 2 + (3 * q - p - 3 * r + s) * t ** 3)
            );
          })
        ),
      );
    }
  }
  spots.push([...at(rings.length - 1)]);
  const ways = spots.map((_, index) => {
    const [before, after] = [spots[Math.max(0, index - 1)], spots[Math.min(spots.length - 1, index + 1)]];
    const [dx, dy] = [(after?.[0] ?? 0) - (before?.[0] ?? 0), (after?.[1] ?? 0) - (before?.[1] ?? 0)];
    const length = Math.hypot(dx, dy) || 1;
    return /** @type {Spot} */ ([-dy / length, dx / length]);
  });
  // The same side all along: the one that more of the limb turns to the moon.
  const side = ways.reduce((sum, [nx, ny]) => sum + 0.6 * nx - 0.8 * ny, 0) > 0 ? 1 : -1;
  return spots.map(([x, y, radius], index) => {
    const [nx, ny] = /** @type {Spot} */ (ways[index]);
    return { x, y, radius: Math.max(1, radius), nx: nx * side, ny: ny * side };
  });
}
