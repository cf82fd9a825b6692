// A crooked old house at night, with the moon behind it. Its windows, chimney, ridge and turret are where the room has them.
import { createCanvas } from "@napi-rs/canvas";
import { createRandom } from "../kit/random.mjs";
import { stroke, sweep } from "../kit/strokes.mjs";
import { css, fill, inside, layRows, line, ramp, rimLight } from "./brushwork.mjs";

/** @typedef {import("./brushwork.mjs").Spot} Spot */
/** @typedef {import("./brushwork.mjs").Rgb} Rgb */

const WIDTH = 843;
const HEIGHT = 1000;
/**
 * Where walls, doors and the lowest step end. The grass grows from below the canvas up past this
 * line.
 */
const GROUND = 978;

const BOARDS = ramp("#1d2148", "#39427c", "#5866a4", "#7685bd");
const ROOF = ramp("#12143a", "#262b60", "#424b8c", "#6571b0");
const TRIM = ramp("#2c3365", "#5d6aa6", "#93a3d6");
const BRICK = ramp("#2b2047", "#4f3a62", "#755878");
const DARK = /** @type {Rgb} */ ([14, 13, 34]);
const GRASS = ramp("#17363f", "#235050", "#38706a");

/** Middles and sizes, as shares with the height from the foot. */
const WINDOWS = [
  { u: 0.694, v: 0.256, width: 0.07, height: 0.075 },
  { u: 0.395, v: 0.276, width: 0.072, height: 0.098 },
  { u: 0.644, v: 0.512, width: 0.064, height: 0.09 },
  { u: 0.419, v: 0.552, width: 0.068, height: 0.086 },
  { u: 0.526, v: 0.755, width: 0.048, height: 0.056 },
];

export function paintHouse() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  const random = createRandom(71);

  /** Light falls from the upper right, behind. @param {(share: number) => Rgb} colors @param {number} base */
  const lit = (colors, base) => (/** @type {number} */ x, /** @type {number} */ y) =>
    colors(base + 0.28 * (x / WIDTH - 0.5) + 0.34 * (0.5 - y / HEIGHT));

  // From back to front: each part hides the rough ends of those before it, such as the chimney's
  // foot behind the main roof. All share one generator, so moving a call also changes the strokes
  // of every part after it.
  paintChimney();
  paintWing();
  paintMainRoof();
  paintTurret();
  paintWalls();
  paintGable();
  for (const window of WINDOWS) paintWindow(window);
  paintPorch();
  paintRidge();
  paintGrass();
  return canvas;

  function paintChimney() {
    const body = /** @type {Spot[]} */ ([
      [217, 48],
      [260, 44],
      [266, 300],
      [212, 300],
    ]);
    // For a base of 0.3, lit gives about 0.61 in the upper right corner of the canvas and about
    // -0.01 in the lower left, so a part's shade depends on its place in the picture and not on
    // its own shape.
    layRows(context, body, { step: 11, length: 19, colorAt: lit(BRICK, 0.3), gap: 0.75, random });
    // Height and overhang of the three courses around the top. The middle one juts out furthest.
    for (const [y, aside] of [
      [46, 9],
      [31, 5],
      [60, 4],
    ]) {
      const at = y ?? 0;
      const wide = aside ?? 0;
      line(context, [214 - wide, at], [264 + wide, at - 3], { width: 14, color: BRICK(0.62), random });
    }
    // Two pots, out of which the smoke comes.
    for (const x of [228, 250]) {
      line(context, [x, 30], [x, 17], { width: 14, color: BRICK(0.45), random });
      rimLight(context, [x - 7, 17], [x + 7, 16], { width: 3, random });
    }
    rimLight(context, [264, 60], [267, 190], { width: 4, light: 0.35, random });
    rimLight(context, [206, 39], [273, 36], { light: 0.8, random });
  }

  /** A shed that leans on the left. */
  function paintWing() {
    // The right side reaches x 262, past the main wall's left side at 246 to 250. That wall is
    // painted later and covers the overlap, so no gap shows between them.
    const wall = /** @type {Spot[]} */ ([
      [128, 742],
      [262, 700],
      [262, GROUND],
      [136, GROUND],
    ]);
    layRows(context, wall, { step: 15, length: 130, slant: 0.02, colorAt: lit(BOARDS, 0.16), random });
    const roof = /** @type {Spot[]} */ ([
      [102, 748],
      [262, 640],
      [272, 700],
      [108, 768],
    ]);
    layRows(context, roof, { step: 11, length: 22, slant: 0.42, colorAt: lit(ROOF, 0.45), random });
    rimLight(context, [104, 747], [262, 641], { light: 0.35, random });
    const door = /** @type {Spot[]} */ ([
      [172, 836],
      [220, 830],
      [222, GROUND],
      [176, GROUND],
    ]);
    layRows(context, door, { step: 60, length: 60, colorAt: () => BOARDS(0.1), gap: 0, random });
    // Both sides of the door and the joint down its middle.
    for (const x of [172, 196, 221])
      line(context, [x, 834], [x + 2, GROUND], { width: 4, color: TRIM(0.18), random });
  }

  function paintMainRoof() {
    const roof = /** @type {Spot[]} */ ([
      [226, 139],
      [612, 132],
      [668, 372],
      [160, 378],
    ]);
    layRows(context, roof, {
      step: 13,
      length: 21,
      colorAt: lit(ROOF, 0.36),
      gap: 0.65,
      unevenness: 14,
      random,
    });
    // Shingles that have slipped, and holes.
    for (let index = 0; index < 26; index++) {
      // This box is wider than the upper part of the roof, so some shingles start beside it. That
      // is why each is painted through inside, with the roof as the limit.
      const [x, y] = [190 + 430 * random(), 160 + 190 * random()];
      inside(context, roof, () => {
        line(context, [x, y], [x + 17, y + 5 * (random() - 0.4)], {
          width: 11,
          color: index % 4 === 0 ? DARK : ROOF(0.35 + 0.5 * random()),
          random,
        });
      });
    }
    line(context, [158, 379], [670, 373], { width: 12, color: TRIM(0.3), random });
  }

  function paintTurret() {
    // The tower tapers below y 640, so that it hangs from the house instead of standing on the
    // ground. The main wall later covers its left edge.
    const tower = /** @type {Spot[]} */ ([
      [618, 205],
      [714, 203],
      [710, 640],
      [686, 690],
      [640, 690],
      [620, 640],
    ]);
    // Shade climbs faster toward the right, which makes a flat shape look round: at mid height of
    // the tower's width the curved term adds 0.21, at the right edge 0.6. The lower limit of 0 is
    // needed because a negative number raised to 1.5 is NaN.
    const round = (/** @type {number} */ x, /** @type {number} */ y) =>
      BOARDS(0.12 + 0.6 * Math.max(0, (x - 618) / 96) ** 1.5 + 0.16 * (0.6 - y / HEIGHT));
    layRows(context, tower, { step: 13, length: 24, colorAt: round, random });
    for (const y of [212, 322, 470, 640]) {
      line(context, [612, y], [720, y - 2], { width: 12, color: TRIM(0.42), random });
      // Only from the middle to the right, where the moon reaches.
      rimLight(context, [660, y - 6], [720, y - 8], { width: 3, light: 0.5, random });
    }
    // The open arch that the bats come out of.
    paintArch(666, 262, 26, 44);
    // Slats across the opening, so they have to come after the arch.
    for (const y of [226, 246, 266, 286]) {
      line(context, [648, y + 6], [684, y + 1], { width: 4, color: TRIM(0.16), opacity: 0.7, random });
    }
    paintArch(666, 405, 13, 30);

    const hat = /** @type {Spot[]} */ ([
      [676, 12],
      [690, 90],
      [742, 214],
      [592, 218],
      [648, 92],
    ]);
    // The same rounding as on the tower, with the same need for the limit of 0, since the brim
    // starts at 592, left of 610.
    const slate = (/** @type {number} */ x) => ROOF(0.12 + 0.72 * Math.max(0, (x - 610) / 130) ** 1.3);
    layRows(context, hat, { step: 12, length: 18, colorAt: slate, gap: 0.65, unevenness: 14, random });
    line(context, [590, 217], [744, 213], { width: 9, color: TRIM(0.4), random });
    rimLight(context, [677, 14], [691, 90], { light: 0.9, random });
    rimLight(context, [691, 90], [742, 212], { light: 0.85, random });
    rimLight(context, [674, 16], [649, 92], { width: 2.5, light: 0.2, random });
    // A weather vane.
    line(context, [676, 18], [678, 0], { width: 3, color: DARK, random });
  }

  /** @param {number} x @param {number} y @param {number} half @param {number} up */
  function paintArch(x, y, half, up) {
    // Goes from the left foot over a half circle of eleven points to the right foot. For the upper
    // arch the feet are at (640, 306) and (692, 306), the curve starts at y 240 and the crown is
    // at 214.
    const corners = /** @type {Spot[]} */ ([[x - half, y + up]]);
    for (let step = 0; step <= 10; step++) {
      const angle = Math.PI * (1 - step / 10);
      corners.push([x + half * Math.cos(angle), y - up / 2 - half * Math.sin(angle)]);
    }
    corners.push([x + half, y + up]);
    fill(context, corners, TRIM(0.4));
    // Drawing the corners in toward (x, y) leaves the first fill showing as a frame, wider at the
    // sides in proportion than above and below.
    const inner = corners.map(([cx, cy]) => /** @type {Spot} */ ([x + (cx - x) * 0.76, y + (cy - y) * 0.86]));
    fill(context, inner, DARK);
  }

  function paintWalls() {
    const wall = /** @type {Spot[]} */ ([
      [246, 372],
      [626, 372],
      [634, GROUND],
      [250, GROUND],
    ]);
    layRows(context, wall, { step: 14, length: 150, slant: -0.012, colorAt: lit(BOARDS, 0.3), random });
    for (let board = 0; board < 12; board++) {
      const [x, y] = [262 + 330 * random(), 400 + 540 * random()];
      // Either nearly black or much paler than the wall, so that single boards stand out.
      const [length, color] = [30 + 60 * random(), BOARDS(random() < 0.5 ? 0.05 : 0.62)];
      line(context, [x, y], [x + length, y + 6 * (random() - 0.5)], {
        width: 10,
        color,
        opacity: 0.8,
        random,
      });
    }
    for (const x of [250, 630])
      line(context, [x, 374], [x + 2, GROUND], { width: 13, color: TRIM(0.42), random });
    rimLight(context, [637, 380], [640, 700], { width: 3, light: 0.3, random });
    // The roof's shadow.
    const shade = context.createLinearGradient(0, 372, 0, 430);
    shade.addColorStop(0, css(DARK, 0.6));
    shade.addColorStop(1, css(DARK, 0));
    context.fillStyle = shade;
    context.fillRect(246, 372, 384, 60);
  }

  /** The front under its own roof, with the lamp's window. */
  function paintGable() {
    // Covers part of the main roof and of the wall, so both must be done by now.
    const front = /** @type {Spot[]} */ ([
      [443, 124],
      [572, 398],
      [308, 402],
    ]);
    layRows(context, front, { step: 13, length: 70, colorAt: lit(BOARDS, 0.28), random });
    /** @type {readonly (readonly [Spot, Spot, number])[]} */
    const slopes = [
      [[446, 106], [594, 412], 0.62],
      [[440, 106], [286, 416], 0.25],
    ];
    // Each slope is a broad roof edge with a thin trim below it. The right one gets a light of
    // 0.62 and the left 0.25, in keeping with the moon.
    for (const [from, to, light] of slopes) {
      line(context, from, to, { width: 22, color: ROOF(light), random });
      line(context, [from[0], from[1] + 15], [to[0], to[1] + 12], { width: 6, color: TRIM(light), random });
      // Carved drops under the eaves.
      for (let drop = 1; drop < 12; drop++) {
        // Drops stand at twelfths of the slope, without one at either end. The sixth on the right
        // slope is halfway, at x 520 and y 106 + 153 + 22 = 281.
        const way = drop / 12;
        const x = from[0] + (to[0] - from[0]) * way;
        const y = from[1] + (to[1] - from[1]) * way + 22;
        line(context, [x, y], [x, y + 9], { width: 6, color: TRIM(light * 0.8), random });
      }
    }
    rimLight(context, [447, 97], [600, 408], { width: 4, light: 0.9, random });
    rimLight(context, [439, 97], [284, 410], { width: 3, light: 0.3, random });
    line(context, [352, 322], [536, 320], { width: 9, color: TRIM(0.36), random });
    line(context, [443, 106], [443, 84], { width: 6, color: TRIM(0.5), random });
  }

  /** @param {(typeof WINDOWS)[number]} window */
  function paintWindow({ u, v, width, height }) {
    // v counts from the foot, so it is turned over here. The first window has its middle at about
    // (585, 744) and is 59 wide and 75 high.
    const [x, y] = [u * WIDTH, (1 - v) * HEIGHT];
    const [half, up] = [(width * WIDTH) / 2, (height * HEIGHT) / 2];
    // A single upright stroke, 16 pixels wider than the window, serves as the frame. The glow is
    // painted over it and leaves 8 pixels at each side.
    line(context, [x, y - up - 7], [x, y + up + 7], { width: 2 * half + 16, color: TRIM(0.42), random });
    const glow = context.createRadialGradient(x, y + up * 0.3, 2, x, y, up * 1.5);
    glow.addColorStop(0, "#d98a44");
    glow.addColorStop(0.55, "#a85f34");
    glow.addColorStop(1, "#6a3b34");
    context.fillStyle = glow;
    context.fillRect(x - half, y - up, 2 * half, 2 * up);
    // Curtains, then the bars before them.
    for (const side of [-1, 1]) {
      // Each curtain starts at an upper corner and hangs down, tilted 0.12 radians toward the
      // middle.
      const path = sweep([x + side * half * 0.86, y - up], Math.PI / 2 + side * 0.12, 2 * up, side * 0.3);
      stroke(context, path, { width: half * 0.42, color: [92, 48, 50], opacity: 0.75, random });
    }
    const bar = TRIM(0.2);
    line(context, [x, y - up], [x, y + up], { width: 5, color: bar, random });
    line(context, [x - half, y - up * 0.15], [x + half, y - up * 0.15], { width: 5, color: bar, random });
    line(context, [x - half - 13, y + up + 8], [x + half + 13, y + up + 7], {
      width: 10,
      color: TRIM(0.56),
      random,
    });
    line(context, [x - half - 11, y - up - 8], [x + half + 11, y - up - 10], {
      width: 9,
      color: TRIM(0.6),
      random,
    });
    // Only the small window at the top, with a width of 0.048, stops here. Anything meant for
    // every window has to come before this line.
    if (width < 0.06) return;
    // Shutters, one of which hangs loose.
    for (const side of [-1, 1]) {
      const edge = x + side * (half + 19);
      // Applies to the right shutter of the two windows beyond u 0.6. It drops 9 pixels and its
      // lower end swings out by as much.
      const slip = side > 0 && u > 0.6 ? 9 : 0;
      line(context, [edge, y - up + slip], [edge + slip, y + up + slip], {
        width: 19,
        color: BOARDS(0.1),
        random,
      });
      for (let slat = 0; slat < 7; slat++) {
        // Seven slats in six equal gaps, from 7 pixels below the top to 5 above the bottom. In the
        // first window they are 10.5 apart.
        const at = y - up + 7 + slip + (slat * (2 * up - 12)) / 6;
        line(context, [edge - 8, at], [edge + 8, at], { width: 3, color: TRIM(0.3), opacity: 0.6, random });
      }
    }
  }

  function paintPorch() {
    const door = /** @type {Spot[]} */ ([
      [432, 790],
      [500, 790],
      [502, GROUND - 26],
      [432, GROUND - 26],
    ]);
    // This fill stays visible as the frame, because the door is drawn over it with its corners
    // pulled in around (466, 870). The left side moves from 432 to about 439.5.
    fill(context, door, TRIM(0.34));
    layRows(
      context,
      door.map(([x, y]) => /** @type {Spot} */ ([466 + (x - 466) * 0.78, 870 + (y - 870) * 0.94])),
      {
        step: 24,
        length: 60,
        colorAt: () => [58, 28, 44],
        random,
      },
    );
    line(context, [484, 884], [488, 884], { width: 6, color: [214, 150, 80], random });
    const roof = /** @type {Spot[]} */ ([
      [262, 604],
      [624, 600],
      [668, 662],
      [226, 668],
    ]);
    layRows(context, roof, {
      step: 12,
      length: 21,
      colorAt: lit(ROOF, 0.52),
      gap: 0.65,
      unevenness: 14,
      random,
    });
    line(context, [222, 670], [672, 664], { width: 12, color: TRIM(0.4), random });
    rimLight(context, [300, 602], [626, 598], { width: 3, light: 0.4, random });
    for (const [x, lean] of [
      [240, 4],
      [424, -3],
      [520, 3],
      [654, -6],
    ]) {
      // The foot moves sideways by the lean, so the posts stand crooked. It ends at 958, where the
      // floor board painted later covers it.
      const foot = (x ?? 0) + (lean ?? 0);
      line(context, [x ?? 0, 672], [foot, GROUND - 20], { width: 12, color: TRIM(0.5), random });
      for (const side of [-1, 1]) {
        // The braces leave the post at y 706 and rise to both sides, toward the beam under the
        // roof.
        const bracket = sweep([x ?? 0, 706], -Math.PI / 2 + side * 0.8, 34, side * 0.7);
        stroke(context, bracket, { width: 5, color: TRIM(0.42), random });
      }
    }
    // The railing has lost some of its bars.
    for (const [from, to] of [
      [246, 422],
      [524, 650],
    ]) {
      // The two stretches leave 422 to 524 open in front of the door.
      const [left, right] = [from ?? 0, to ?? 0];
      line(context, [left, 884], [right, 886], { width: 8, color: TRIM(0.5), random });
      for (let x = left + 12; x < right - 6; x += 17) {
        // About one bar in six is left out. The rail above is a separate stroke and stays whole.
        if (random() < 0.16) continue;
        line(context, [x, 888], [x + 3 * (random() - 0.5), 946], { width: 5, color: TRIM(0.36), random });
      }
    }
    line(context, [228, 952], [664, 950], { width: 14, color: TRIM(0.32), random });
    // Each step is 9 pixels lower, 20 wider and a little darker than the last: 0.5, 0.42, 0.34.
    // The third lies exactly on the ground line.
    for (const [step, wide] of [46, 56, 66].entries()) {
      const y = 960 + 9 * step;
      line(context, [466 - wide, y], [466 + wide, y], { width: 10, color: TRIM(0.5 - 0.08 * step), random });
    }
  }

  // Two stretches of ridge, with a gap from about 434 to 456 for the peak of the gable, which is
  // already painted.
  function paintRidge() {
    line(context, [216, 138], [432, 136], { width: 9, color: TRIM(0.34), random });
    rimLight(context, [214, 133], [434, 130], { width: 4, light: 0.85, random });
    rimLight(context, [456, 131], [614, 127], { width: 4, light: 0.95, random });
    for (let x = 276; x < 430; x += 24) {
      // Leaves the ridge bare for 40 pixels on either side of 333. Spikes remain at 276, 396 and
      // 420.
      if (Math.abs(x - 333) < 40) continue;
      line(context, [x, 131], [x, 121], { width: 5, color: TRIM(0.5), random });
    }
  }

  function paintGrass() {
    for (let blade = 0; blade < 1500; blade++) {
      const x = 60 + 720 * random();
      // Distance from the middle of the lawn, about 1 at its ends. Blades reach 1.05 of their
      // drawn height at x 400 and shrink to nothing near 780, where the limit of 0 keeps the
      // height from turning negative.
      const share = Math.abs(x - 400) / 370;
      const height = (12 + 34 * random()) * Math.max(0, 1.05 - share ** 2);
      // Roots lie 3 pixels below the canvas, so the lower ends of the strokes are not seen.
      const path = sweep([x, HEIGHT + 3], -Math.PI / 2 + 0.9 * (random() - 0.5), height, random() - 0.5);
      // The power favors the dark end of the ramp, and bright blades stay rare.
      stroke(context, path, { width: 4, color: GRASS(random() ** 1.6), opacity: 0.9, random });
    }
  }
}
