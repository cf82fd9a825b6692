// Four landscapes in dabs of colour, for the app icons. A scene tells for each point of a unit square which colour lies
// there and which way the brush goes; the painter goes over it with ever smaller brushes.

import { createRandom } from "./art/kit/random.mjs";

/** @typedef {[red: number, green: number, blue: number]} Color */
/** @typedef {{ color: Color, angle: number }} Dab */
/** @typedef {(x: number, y: number) => Dab} Scene */

/** @satisfies {Record<string, Scene>} */
export const PAINTINGS = {
  "water-lilies": (x, y) => {
    const pad = PADS.find(({ at, size }) => isInEllipse(x, y, at, size));
    if (pad) {
      const isBlossom = isInEllipse(x, y, [pad.at[0], pad.at[1] - pad.size[1] * 0.5], [0.035, 0.026]);
      return { color: isBlossom ? [250, 205, 218] : mix([126, 178, 122], [70, 128, 104], y), angle: 0 };
    }
    // Willows stand on their heads in the water.
    const willow = 0.5 + 0.5 * Math.sin(x * 17 + Math.sin(y * 5) * 0.8);
    const water = mix([126, 156, 214], [58, 92, 158], y);
    return {
      color: mix(water, [52, 112, 116], willow * 0.75 * (1 - y * 0.5)),
      angle: willow > 0.75 ? 90 : 4,
    };
  },

  footbridge: (x, y) => {
    const arch = 0.5 + 1.1 * (x - 0.5) ** 2;
    const isRail = Math.abs(y - arch + 0.17) < 0.018 || Math.abs(y - arch + 0.09) < 0.01;
    const isPost = y > arch - 0.18 && y < arch && Math.abs(((x + 0.06) % 0.125) - 0.06) < 0.011;
    const slope = (Math.atan(2.2 * (x - 0.5)) * 180) / Math.PI;
    if (Math.abs(y - arch) < 0.035 || isRail) return { color: [72, 116, 158], angle: slope };
    if (isPost) return { color: [88, 136, 170], angle: 90 };
    if (y < 0.64) {
      const leaves = 0.5 + 0.5 * Math.sin(x * 13 + 2) * Math.cos(y * 11);
      return { color: mix([64, 122, 76], [186, 206, 112], leaves * (1 - y * 0.6)), angle: 80 };
    }
    const isLily = Math.sin(x * 21 + y * 8) * Math.sin(y * 44) > 0.62;
    return {
      color: isLily ? [240, 190, 200] : mix([98, 152, 118], [44, 92, 104], (y - 0.64) * 2.8),
      angle: 0,
    };
  },

  parliament: (x, y) => {
    const shore = 0.66;
    const mirrored = y > shore ? shore - (y - shore) * 0.8 : y;
    const isTower = TOWERS.some(([from, to, top]) => {
      const spire = top + (Math.abs(x - (from + to) / 2) / (to - from)) * 0.14;
      return x > from && x < to && mirrored > spire;
    });
    const sun = Math.hypot(x - 0.26, mirrored - 0.3);
    const fog = mix([255, 176, 112], [132, 116, 178], Math.min(1, sun * 1.35));
    if (sun < 0.065) return { color: [255, 116, 70], angle: 0 };
    if (isTower) return { color: mix([72, 70, 138], fog, y > shore ? 0.4 : 0.12), angle: y > shore ? 0 : 90 };
    return { color: y > shore ? mix(fog, [92, 92, 160], 0.3) : fog, angle: y > shore ? 0 : -12 };
  },

  haystacks: (x, y) => {
    for (const { at, width, foot } of STACKS) {
      const offset = (x - at) / width;
      const height = foot - y;
      const isRoof = height >= width * 0.75 && height < width * (1.65 - Math.abs(offset) * 1.55);
      const isBody = height >= 0 && height < width * 0.75 && Math.abs(offset) < 0.48 + height * 0.25;
      const light = Math.min(1, Math.max(0, 0.5 - offset));
      if (isRoof) return { color: mix([150, 84, 84], [246, 178, 96], light), angle: offset > 0 ? 50 : -50 };
      if (isBody) return { color: mix([122, 72, 96], [226, 138, 78], light), angle: 86 };
      const isShadow =
        y >= foot - 0.01 && y < foot + width * 0.3 && offset > -0.4 && offset < 1.7 - (y - foot) * 2;
      if (isShadow) return { color: [126, 112, 168], angle: 6 };
    }
    if (y < 0.4) return { color: mix([250, 206, 168], [255, 232, 178], y * 2.4), angle: -6 };
    if (y < 0.5 + 0.02 * Math.sin(x * 9))
      return { color: mix([126, 150, 190], [150, 172, 168], x), angle: 0 };
    return { color: mix([240, 204, 118], [214, 146, 96], (y - 0.5) * 2), angle: 8 };
  },
};

/** @type {{ at: [number, number], size: [number, number] }[]} */
const PADS = [
  { at: [0.2, 0.24], size: [0.15, 0.045] },
  { at: [0.78, 0.17], size: [0.17, 0.04] },
  { at: [0.86, 0.5], size: [0.12, 0.045] },
  { at: [0.12, 0.62], size: [0.13, 0.05] },
  { at: [0.34, 0.83], size: [0.2, 0.065] },
  { at: [0.8, 0.8], size: [0.17, 0.06] },
];

/** Where each begins and ends, and how high it reaches. @type {[number, number, number][]} */
const TOWERS = [
  [0.4, 1.01, 0.5],
  [0.44, 0.5, 0.36],
  [0.56, 0.61, 0.4],
  [0.66, 0.72, 0.38],
  [0.78, 0.92, 0.14],
];

const STACKS = [
  { at: 0.36, width: 0.38, foot: 0.76 },
  { at: 0.8, width: 0.17, foot: 0.6 },
];

/** The same picture every time, as SVG on a square of the given side. @param {Scene} scene @param {number} side */
export function paint(scene, side) {
  const random = createRandom(7);
  /** @type {string[]} */
  const dabs = [];
  for (const brush of [0.06, 0.032, 0.018]) {
    const count = Math.round(1.5 / brush ** 2);
    for (let dab = 0; dab < count; dab++) {
      const [x, y] = [random(), random()];
      const { color, angle } = scene(x, y);
      const turn = ((angle + (random() - 0.5) * 24) * Math.PI) / 180;
      const reach = brush * (0.7 + random() * 0.5);
      const [dx, dy] = [Math.cos(turn) * reach, Math.sin(turn) * reach];
      const glow = (random() - 0.5) * 40;
      const shade = color.map((part) =>
        Math.round(Math.min(255, Math.max(0, part + glow + (random() - 0.5) * 22))),
      );
      const place = [x - dx, y - dy, x + dx, y + dy].map((part) => (part * side).toFixed(1));
      dabs.push(
        `<path d="M${place[0]} ${place[1]}L${place[2]} ${place[3]}" stroke="rgb(${shade})" stroke-width="${(brush * side * 0.55).toFixed(1)}"/>`,
      );
    }
  }
  return `<g stroke-linecap="round">${dabs.join("")}</g>`;
}

/** @param {Color} from @param {Color} to @param {number} share @returns {Color} */
function mix([red, green, blue], to, share) {
  const part = Math.min(1, Math.max(0, share));
  return [red + (to[0] - red) * part, green + (to[1] - green) * part, blue + (to[2] - blue) * part];
}

/** @param {number} x @param {number} y @param {[number, number]} at @param {[number, number]} size */
function isInEllipse(x, y, at, size) {
  return ((x - at[0]) / size[0]) ** 2 + ((y - at[1]) / size[1]) ** 2 < 1;
}
