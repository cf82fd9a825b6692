// A city in a valley by night, seen from a hill. The room cuts it at the horizon, and shows the upper half or more of it.
import { createCanvas } from "@napi-rs/canvas";
import { blend, css, ramp } from "../halloween/brushwork.mjs";
import { createRandom } from "../kit/random.mjs";
import { stroke } from "../kit/strokes.mjs";

/** @typedef {readonly [number, number]} Spot */

const WIDTH = 2048;
const HEIGHT = 683;
/**
 * Depth is measured from this row: sizeAt, inAir, riverAt and avenueAt all count from it, so
 * moving it shifts the whole perspective, while the landmarks keep their own fixed y.
 */
const HORIZON = 10;
/** A wide window shows it flatter than it is painted. */
const TALL = 1.4;

const WALLS = ramp("#12184c", "#1d2664", "#2d3a82", "#465aa6");
const ROOFS = ramp("#1c2568", "#33448f", "#5570b8", "#8ba6dc");
const LEAVES = ramp("#0f1d40", "#1c3a58", "#38687a");
const WATER = ramp("#1c2c78", "#3a58a8", "#7f9fe0");
const STONE = ramp("#262e6c", "#4c5a9c", "#8e9ccc", "#c2cbe8");
const HAZE = /** @type {[number, number, number]} */ ([74, 106, 180]);
/**
 * The first colour stands here twice, so pick takes it two times out of six.
 */
const LIGHTS = ["#ffd27a", "#ffd27a", "#ffe2a6", "#ffbe70", "#ffe9c4", "#bfeaf2"];

/**
 * Paints from far to near: the ground and river, then row after row of houses with the landmarks
 * between them, then the haze over it all. The painters inside share one context and set its
 * colours and line widths without restoring them, so each has to set what it uses.
 */
export function paintCity() {
  const canvas = createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext("2d");
  // Everything draws from this one sequence, so a call to random() added or left out anywhere
  // changes all that is painted after it.
  const random = createRandom(29);
  layGround();
  // Sorted by y, the foot of each, because the loop below looks at the first one only. One out of
  // order would hold back those after it and be covered wrongly.
  const landmarks = [
    { y: 96, paint: () => paintSpires(1330, 96, 0.5) },
    { y: 150, paint: () => paintBridge(150) },
    { y: 172, paint: () => paintDome(700, 172) },
    { y: 190, paint: () => paintWheel(1500, 190, 50) },
    { y: 236, paint: () => paintSpires(330, 236, 1) },
    { y: 262, paint: () => paintBridge(262) },
    { y: 300, paint: () => paintClock(1840, 300) },
  ];
  // Rows lie farther apart as houses grow: about 2.3 pixels at y = 13, about 31 at the lower edge.
  // They go on 90 pixels below the picture, since roofs of houses that stand down there still
  // reach into it.
  for (let y = HORIZON + 3; y < HEIGHT + 90; y += 1.2 + 0.46 * sizeAt(y)) {
    // A landmark comes just before the first row at or below its foot, so farther houses are
    // behind it and nearer ones cover it. The loop lets several go if they fall between the same
    // two rows.
    while (landmarks[0] && landmarks[0].y <= y) landmarks.shift()?.paint();
    paintRow(y);
  }
  // Last, because it has to lie over landmarks too, and some of their colours do not go through
  // inAir.
  layHaze();
  return canvas;

  /** The farthest quarters pale into the sky. */
  function layHaze() {
    // The gradient is as high as the rectangle it fills and ends at zero opacity, so the haze has
    // no visible lower edge at y = 160.
    const air = context.createLinearGradient(0, HORIZON, 0, HORIZON + 150);
    for (const [at, thick] of /** @type {const} */ ([
      [0, 0.78],
      [0.12, 0.6],
      [0.4, 0.26],
      [1, 0],
    ])) {
      air.addColorStop(at, `rgba(112, 156, 220, ${thick})`);
    }
    context.fillStyle = air;
    context.fillRect(0, HORIZON, WIDTH, 150);
  }

  function layGround() {
    // One line of pixels at a time, since the share of air changes with y. It covers the whole
    // canvas, also above the horizon, and leaves no gap between houses transparent.
    for (let y = 0; y < HEIGHT; y++) {
      context.fillStyle = css(inAir(WALLS(0.2), y));
      context.fillRect(0, y, WIDTH, 1);
    }
    for (let y = HORIZON; y < HEIGHT; y += 1) {
      const [x, half] = riverAt(y);
      context.fillStyle = css(inAir(WATER(0.42), y));
      context.fillRect(x - half, y, 2 * half, 1.5);
    }
    // The moon and the lamps of both banks lie on the water.
    for (let streak = 0; streak < 900; streak++) {
      // The power draws the streaks towards the horizon: 0.5 becomes 0.33, which gives y = 232 and
      // not the middle of the picture.
      const y = HORIZON + (HEIGHT - HORIZON) * random() ** 1.6;
      const [x, half] = riverAt(y);
      const across = 2 * random() - 1;
      // Warm streaks keep to the outer third at either bank, where the lamps of paintRow stand.
      const isWarm = Math.abs(across) > 0.66 && random() < 0.6;
      context.fillStyle = isWarm ? "rgba(255,190,110,0.6)" : css(WATER(random() ** 1.5), 0.6);
      const long = half * (0.1 + 0.3 * random());
      context.fillRect(x + across * half * 0.9 - long / 2, y, long, 1 + sizeAt(y) * 0.04);
    }
  }

  /** Houses, towers and trees beside each other, and the light of the street before them. @param {number} y */
  function paintRow(y) {
    const size = sizeAt(y);
    // Each row starts at another point left of the picture, so that houses do not line up from row
    // to row.
    for (let x = -size * random(); x < WIDTH + size; ) {
      const wide = size * (0.6 + 0.7 * random());
      const [river, half] = riverAt(y);
      // Leaves the river and the avenue free. The river's margin grows with the width of the plot,
      // so a wide house keeps off the bank as well.
      const isOpen =
        Math.abs(x + wide / 2 - river) < half + wide * 0.6 ||
        Math.abs(x + wide / 2 - avenueAt(y)) < size * 0.55;
      // One number chooses for the whole plot: below 0.2 a tree, up to 0.72 a house with a ridge,
      // above that a flat roof, and above 0.93 a tower, also flat. It is drawn for open plots too.
      const kind = random();
      if (!isOpen) {
        if (kind < 0.2) paintTree(x + wide / 2, y, wide);
        else paintHouse(x, y, wide, kind);
      }
      // The cube keeps most gaps narrow: 0.5 adds 4 percent of the width to the fixed 2, and only
      // numbers near 1 leave a wide one.
      x += wide * (1.02 + 0.35 * random() ** 3);
    }
    // Lamps along the avenue and the quays.
    const [river, half] = riverAt(y);
    // Lamps come after their own row, so they shine over its houses, and the next rows may still
    // cover them.
    for (const x of [avenueAt(y) - size * 0.4, avenueAt(y) + size * 0.4, river - half, river + half]) {
      glow(x, y - size * 0.3, size * 0.9, "255,184,100", 0.34);
      dot(x, y - size * 0.3, Math.max(1.1, size * 0.07), "#ffe6b0");
    }
    for (let lamp = 0; lamp < 9; lamp++) {
      glow(WIDTH * random(), y, size * (1 + random()), "255,170,96", 0.13);
    }
  }

  /** @param {number} x @param {number} y @param {number} wide @param {number} kind */
  function paintHouse(x, y, wide, kind) {
    const size = sizeAt(y);
    const isTower = kind > 0.93;
    // Walls take up at most 0.8 of the way to the horizon, so the farthest houses do not stand out
    // above it. This limit matters only in the first rows.
    const room = (y - HORIZON - 2) * 0.8;
    const high = Math.min(room, TALL * size * (isTower ? 1.3 + 0.8 * random() : 0.42 + 0.5 * random()));
    const side = wide * 0.24;
    const front = wide - side;
    // One tone for walls and roof, so that a house is light or dark as a whole.
    const tone = random();
    quad(inAir(WALLS(0.16 + 0.4 * tone), y), [x, y - high], [x + front, y - high], [x + front, y], [x, y]);
    // The moon is on the right.
    const slope = high * 0.06;
    quad(
      inAir(WALLS(0.56 + 0.36 * tone), y),
      [x + front, y - high],
      [x + wide, y - high - slope],
      [x + wide, y - slope],
      [x + front, y],
    );
    const roof = TALL * size * 0.22;
    if (kind < 0.72) {
      const ridge = y - high - roof;
      // The eaves lie one pixel below the top of the wall. quad moves each corner by up to 0.35,
      // and without this overlap the ground could show between the two.
      quad(
        inAir(ROOFS(0.2 + 0.4 * tone), y),
        [x - size * 0.04, y - high + 1],
        [x + front * 0.16, ridge],
        [x + wide * 0.86, ridge],
        [x + front, y - high + 1],
      );
      quad(
        inAir(ROOFS(0.72 + 0.25 * tone), y),
        [x + front, y - high + 1],
        [x + wide * 0.86, ridge],
        [x + wide + size * 0.04, y - high - slope + 1],
      );
      // Farther off than this a chimney would be narrower than a pixel.
      if (size > 9 && random() < 0.5) {
        context.fillStyle = css(inAir(WALLS(0.7), y));
        context.fillRect(x + wide * 0.3, ridge - size * 0.14, size * 0.09, size * 0.3);
      }
    } else {
      quad(
        inAir(ROOFS(0.5 + 0.4 * tone), y),
        [x, y - high],
        [x + side, y - high - slope - roof * 0.5],
        [x + wide, y - high - slope],
        [x + front, y - high],
      );
    }
    // Only the front gets windows, hence `front` and not `wide`.
    lightWindows(x, y, front, high, size);
  }

  /** @param {number} x @param {number} y @param {number} wide @param {number} high @param {number} size */
  function lightWindows(x, y, wide, high, size) {
    // Up to about y = 40 a house is too small for panes and gets one point of light at most.
    if (size < 5) {
      if (random() < 0.42) dot(x + wide * random(), y - high * random(), 0.9, pick(LIGHTS));
      return;
    }
    // The lower limits keep panes visible on small houses. At size 20 a pane is 2 wide and a
    // storey 5.9 high, so a front of 15.2 has three columns.
    const [pane, storey] = [Math.max(1.3, size * 0.1), Math.max(3.4, TALL * size * 0.21)];
    const columns = Math.max(1, Math.floor(wide / (pane * 2.1)));
    // `up` is the height of a pane's upper edge over the foot of the house, and the loop ends just
    // under the eaves.
    for (let up = storey * 0.8; up < high - storey * 0.1; up += storey) {
      for (let column = 0; column < columns; column++) {
        const isLit = random() < 0.3;
        // Dark panes are drawn from size 12 on. On smaller houses an unlit window is simply wall.
        if (!isLit && size < 12) continue;
        context.fillStyle = isLit ? pick(LIGHTS) : css(WALLS(0.02), 0.7);
        context.fillRect(
          x + ((column + 0.5) * wide) / columns - pane / 2,
          y - up,
          pane,
          Math.min(storey * 0.55, pane * 1.7),
        );
      }
    }
  }

  /** @param {number} x @param {number} y @param {number} wide */
  function paintTree(x, y, wide) {
    const high = Math.min(y - HORIZON - 2, wide * 0.9 * TALL);
    // Dabs get lighter upwards and to the right, towards the moon. Their middles lie between 0.2
    // and 0.75 of the height, so with their radius of 0.16 they stay within it.
    for (let dab = 0; dab < 14; dab++) {
      const [across, up] = [2 * random() - 1, random()];
      context.fillStyle = css(inAir(LEAVES(0.15 + 0.4 * up + 0.3 * across), y));
      context.beginPath();
      const middle = y - high * (0.2 + 0.55 * up);
      context.ellipse(x + across * wide * 0.36, middle, wide * 0.17, high * 0.16, 0, 0, 2 * Math.PI);
      context.fill();
    }
  }

  /** Arches over the river, with lamps on it. @param {number} y */
  function paintBridge(y) {
    const size = sizeAt(y);
    const [middle, half] = riverAt(y);
    const [left, right] = [middle - half * 1.25, middle + half * 1.25];
    // A parabola: the deck is 0.8 of a house size above the water in the middle and 0.3 at its
    // ends, which lie a quarter of the river's half width beyond the banks.
    const deck = (/** @type {number} */ x) =>
      y - size * 0.5 * (1 - ((x - middle) / (half * 1.25)) ** 2) - size * 0.3;
    context.beginPath();
    for (let x = left; x <= right; x += 2) context.lineTo(x, deck(x));
    context.lineTo(right, y + 2);
    context.lineTo(left, y + 2);
    context.closePath();
    context.fillStyle = css(inAir(STONE(0.5), y));
    context.fill();
    // The openings are painted in the colour of water over the stone, not cut out. Their foot is a
    // pixel below that of the bridge, so no strip of stone is left under them.
    for (const across of [-0.72, 0, 0.72]) {
      const wide = half * 0.31;
      const x = middle + across * half;
      context.beginPath();
      context.ellipse(x, y + 3, wide, (y - deck(x)) * 0.74, 0, Math.PI, 2 * Math.PI);
      context.fillStyle = css(inAir(WATER(0.22), y));
      context.fill();
    }
    // Twenty points make nineteen steps, so the last one falls on the right end.
    const edge = Array.from({ length: 20 }, (_, step) => {
      const x = left + ((right - left) * step) / 19;
      return /** @type {Spot} */ ([x, deck(x)]);
    });
    stroke(context, edge, { width: Math.max(2, size * 0.1), color: STONE(0.9), random });
    for (let lamp = 0; lamp < 7; lamp++) {
      const x = left + ((lamp + 0.5) / 7) * (right - left);
      glow(x, deck(x) - size * 0.3, size * 0.8, "255,196,120", 0.5);
      dot(x, deck(x) - size * 0.3, Math.max(1.3, size * 0.08), "#fff0cc");
      // The same lamp again, as it is mirrored in the water before the bridge.
      dot(x, y + size * 0.5, Math.max(1, size * 0.06), "#e6b06c");
    }
  }

  /** A big wheel at a fair. @param {number} x @param {number} foot @param {number} radius */
  function paintWheel(x, foot, radius) {
    // Stretched by TALL like the houses, so the wheel is an ellipse here. With radius 50 and its
    // foot at 190 the hub is at y = 112 and the rim ends 8 pixels above the ground.
    const [across, up] = [radius, radius * TALL];
    const y = foot - up - 8;
    glow(x, y, radius * 1.7, "255,150,190", 0.3);
    context.strokeStyle = css(STONE(0.75));
    context.lineWidth = 3;
    for (const side of [-0.5, 0.5]) {
      context.beginPath();
      context.moveTo(x, y);
      context.lineTo(x + side * across, foot);
      context.stroke();
    }
    context.lineWidth = 1.2;
    for (let spoke = 0; spoke < 16; spoke++) {
      const turn = (spoke * Math.PI) / 8;
      context.beginPath();
      context.moveTo(x, y);
      context.lineTo(x + across * Math.cos(turn), y + up * Math.sin(turn));
      context.stroke();
    }
    for (const share of [1, 0.88]) {
      context.beginPath();
      context.ellipse(x, y, across * share, up * share, 0, 0, 2 * Math.PI);
      context.lineWidth = share === 1 ? 2.6 : 1.4;
      context.strokeStyle = share === 1 ? "#ffb3d2" : "#ffd27a";
      context.stroke();
    }
    // Same angles as the spokes, a little outside of the rim, and three pixels lower so that the
    // cabins hang.
    for (let cabin = 0; cabin < 16; cabin++) {
      const turn = (cabin * Math.PI) / 8;
      const [atX, atY] = [x + across * 1.04 * Math.cos(turn), y + up * 1.04 * Math.sin(turn) + 3];
      context.fillStyle = ["#fff0cc", "#a6e8f2", "#ffb3d2"][cabin % 3] ?? "";
      context.fillRect(atX - 3, atY - 3, 6, 7);
    }
    dot(x, y, 5, "#fff0cc");
  }

  /** A minster with two towers. @param {number} x @param {number} y @param {number} share */
  function paintSpires(x, y, share) {
    // All measures follow from `unit`, so `share` alone makes it nearer or farther. At share 1 the
    // nave is 90 wide and 42 high, and the spires reach 128 above the foot.
    const unit = 30 * share;
    glow(x + unit, y - unit, unit * 4, "255,190,120", 0.3);
    const nave = unit * TALL;
    const shade = (/** @type {number} */ light) => inAir(STONE(light), y);
    quad(shade(0.36), [x, y], [x, y - nave], [x + unit * 3, y - nave], [x + unit * 3, y]);
    quad(
      ROOFS(0.72),
      [x, y - nave],
      [x + unit * 0.3, y - nave * 1.55],
      [x + unit * 2.8, y - nave * 1.55],
      [x + unit * 3, y - nave],
    );
    // The panes begin where the second tower ends, about 1.06 units from the left. The towers come
    // later and would hide any farther left.
    for (let pane = 0; pane < 6; pane++) {
      context.fillStyle = "#ffd48a";
      context.fillRect(x + unit * (1.05 + 0.32 * pane), y - nave * 0.75, unit * 0.14, nave * 0.5);
    }
    for (const aside of [-0.25, 0.5]) {
      const left = x + unit * aside;
      const [wide, high] = [unit * 0.56, nave * 1.9];
      quad(shade(0.5), [left, y], [left, y - high], [left + wide, y - high], [left + wide, y]);
      quad(
        shade(0.82),
        [left + wide * 0.7, y],
        [left + wide * 0.7, y - high],
        [left + wide, y - high],
        [left + wide, y],
      );
      // Each spire is two triangles that share an edge from the point to 0.6 of the width, the
      // right one brighter for the moon.
      quad(
        ROOFS(0.4),
        [left - 1, y - high],
        [left + wide / 2, y - high * 1.6],
        [left + wide * 0.6, y - high],
      );
      quad(
        ROOFS(0.95),
        [left + wide * 0.6, y - high],
        [left + wide / 2, y - high * 1.6],
        [left + wide + 1, y - high],
      );
      context.fillStyle = "#ffdf9e";
      context.fillRect(left + wide * 0.32, y - high * 0.84, wide * 0.26, high * 0.16);
    }
  }

  /** @param {number} x @param {number} y */
  function paintDome(x, y) {
    const [wide, high] = [56, 34 * TALL];
    glow(x, y - high, 120, "255,206,140", 0.36);
    quad(STONE(0.5), [x - wide, y], [x - wide, y - high * 0.6], [x + wide, y - high * 0.6], [x + wide, y]);
    // Even ones are stone and odd ones light, so the hall seems lit between its columns.
    for (let column = 0; column < 10; column++) {
      context.fillStyle = column % 2 ? "#ffd890" : css(STONE(0.9));
      context.fillRect(x - wide * 0.9 + column * wide * 0.19, y - high * 0.52, 4, high * 0.45);
    }
    quad(
      STONE(0.7),
      [x - 30, y - high * 0.6],
      [x - 30, y - high],
      [x + 30, y - high],
      [x + 30, y - high * 0.6],
    );
    // Upright strips under a half circle, from -1 at the left to 1 at the right, shade the dome
    // smoothly. They stand 2.2 apart and are 2.8 wide, so no seams show.
    for (let strip = 0; strip < 30; strip++) {
      const across = strip / 14.5 - 1;
      context.fillStyle = css(blend(ROOFS(0.35), ROOFS(1), Math.max(0, 0.4 + 0.6 * across)));
      const rise = 34 * TALL * Math.sqrt(Math.max(0, 1 - across * across));
      context.fillRect(x + across * 32 - 1.2, y - high - rise, 2.8, rise + 1);
    }
    // It starts below the top of the dome, which is at twice `high`, so the two are joined.
    quad(STONE(0.95), [x - 4, y - high * 1.9], [x, y - high * 2.5], [x + 4, y - high * 1.9]);
  }

  /** @param {number} x @param {number} y */
  function paintClock(x, y) {
    const [wide, high] = [30, 120 * TALL];
    glow(x + 15, y - high, 90, "255,210,150", 0.36);
    quad(STONE(0.36), [x, y], [x, y - high], [x + wide, y - high], [x + wide, y]);
    quad(STONE(0.75), [x + wide * 0.72, y], [x + wide * 0.72, y - high], [x + wide, y - high], [x + wide, y]);
    quad(ROOFS(0.7), [x - 3, y - high], [x + wide / 2, y - high - 46 * TALL], [x + wide + 3, y - high]);
    context.beginPath();
    context.ellipse(x + wide * 0.45, y - high + 20 * TALL, 10, 10 * TALL, 0, 0, 2 * Math.PI);
    context.fillStyle = "#fff0cc";
    context.fill();
    context.strokeStyle = "#2a2450";
    context.lineWidth = 2;
    // A new path, or the stroke for the hands would go around the face as well.
    context.beginPath();
    context.moveTo(x + wide * 0.45, y - high + 13 * TALL);
    context.lineTo(x + wide * 0.45, y - high + 20 * TALL);
    context.lineTo(x + wide * 0.45 + 6, y - high + 22 * TALL);
    context.stroke();
  }

  /** @param {number} x @param {number} y @param {number} radius @param {string} color @param {number} opacity */
  function glow(x, y, radius, color, opacity) {
    // `color` is three numbers with commas, without brackets, because the opacity is added here.
    // The light fades to nothing at the radius, so the square that is filled shows no corners.
    const light = context.createRadialGradient(x, y, 0, x, y, radius);
    light.addColorStop(0, `rgba(${color},${opacity})`);
    light.addColorStop(1, `rgba(${color},0)`);
    context.fillStyle = light;
    context.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
  }

  /** @param {number} x @param {number} y @param {number} radius @param {string} color */
  function dot(x, y, radius, color) {
    context.beginPath();
    context.arc(x, y, radius, 0, 2 * Math.PI);
    context.fillStyle = color;
    context.fill();
  }

  /** A flat side, painted by hand: no two of its corners are quite straight. @param {import("../garden/palette.mjs").Rgb} color @param {...Spot} corners */
  function quad(color, ...corners) {
    context.beginPath();
    // Takes three corners as well as four. On an empty path the first lineTo only sets the
    // starting point, so no moveTo is needed.
    for (const [x, y] of corners) context.lineTo(x + 0.7 * (random() - 0.5), y + 0.7 * (random() - 0.5));
    context.closePath();
    context.fillStyle = css(color);
    context.fill();
  }

  /** @param {readonly string[]} list */
  function pick(list) {
    return list[Math.floor(list.length * random())] ?? "";
  }
}

/** How wide a house is down there. @param {number} y */
function sizeAt(y) {
  // Grows evenly with the distance below the horizon: 2.2 there, 15 at y = 150, 64 at the lower
  // edge. Rows, lamps, windows and bridges are all scaled by it.
  return 2.2 + (y - HORIZON) * 0.092;
}

/** What is far lies in the air over the city. @param {import("../garden/palette.mjs").Rgb} color @param {number} y */
function inAir(color, y) {
  // Half haze at the horizon, about 0.18 at y = 70, and hardly any from y = 190 on.
  return blend(color, HAZE, 0.5 * Math.exp(-(y - HORIZON) / 60));
}

/** @param {number} y @returns {readonly [middle: number, half: number]} */
function riverAt(y) {
  const way = (y - HORIZON) / (HEIGHT - HORIZON);
  // The root crowds the bends together near the horizon, as distance does. Above the horizon `way`
  // is negative, and without the limit the root would be NaN.
  const bend = 0.055 * Math.sin(9 * Math.sqrt(Math.max(0, way)));
  // Half the width goes from 3 at the horizon to 168 at the lower edge, where the middle is near x
  // = 1030.
  return [WIDTH * (0.6 - 0.12 * way + bend), 3 + 165 * way];
}

/** @param {number} y */
function avenueAt(y) {
  // A straight line from x = 922 at the horizon to x = 61 at the lower edge, away from the river.
  return WIDTH * (0.45 - 0.42 * ((y - HORIZON) / (HEIGHT - HORIZON)));
}
