import {
  type Colour,
  HIGHLIGHT,
  mixColour,
  OUTLINE,
  shadeColour,
} from "@/renderer/rooms/frontier/sprites/colours";
import { makePen, type PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import {
  endsAbove,
  endsSunward,
  insideAny,
  insideEllipse,
  insidePolygon,
  nearSegment,
  type Shape,
} from "@/renderer/rooms/frontier/sprites/shapes";

const CACTUS = { base: 0x3a5248, shade: 0x263640, rib: 0x30463f, spine: 0xe4d2a8 };
const FLOWER = { petal: 0xf6f0da, heart: 0xf2c04a };
const PEAR = { base: 0x56704c, thorn: 0x9aa870, fruit: 0xd8507a };
const PEAR_FRUITS = [
  [-5, 10],
  [-1, 13],
  [3, 11],
  [5, 11],
] as const;
const CROWN = [0xf2c04a, 0xe8603a, 0xf2c04a];
const SAGE = { l: 0xc0b484, b: 0x848a64, s: 0x525640 };
const GRASS = 0xd2a266;
const ROCK = { base: 0x9a6058, shade: 0x5e3a46, crack: 0x4a2c3a };
const BONE = 0xecdfc6;
const FAR = 0x6a5478;
const WINDPUMP = { tower: 0x4a3a4c, blade: 0x9c8a98 };
const FIRE = {
  log: 0x4a3040,
  flames: [0xffb040, 0xffe07a, 0xff7a3a] as const,
  smoke: 0xb4a6c6,
  highSmoke: 0x9c90b4,
};

/** An arm starts on one side (1 is right) at a height, and rises by its length. */
export type SaguaroArm = readonly [side: 1 | -1, from: number, length: number];

export function paintSaguaro(height: number, arms: readonly SaguaroArm[]): PixelPen {
  const pen = makePen(26, height + 6, 13, 2);
  const radius = height > 20 ? 2.4 : 1.7;
  const inside = insideAny(
    nearSegment(0, 0, 0, height - radius, radius),
    ...arms.flatMap(([side, from, length]) => {
      const elbow = side * (radius + 4.6);
      return [
        nearSegment(side * radius, from, elbow, from, 0.72 * radius),
        nearSegment(elbow, from, elbow, from + length, 0.72 * radius),
      ];
    }),
  );
  pen.fill(-13, 0, 13, height + 3, inside, (x, y) => {
    if (x < -1 && -x <= radius) return CACTUS.shade;
    return rimLit(inside, x, y, x % 2 === 0 ? CACTUS.rib : CACTUS.base);
  });
  finishCactus(pen);
  if (height > 20) {
    pen.dot(-1, height, FLOWER.petal);
    pen.dot(0, height, FLOWER.heart);
    pen.dot(1, height, FLOWER.petal);
  }
  return pen;
}

/** Pads that grow out of each other, the hindmost first. */
const PEAR_PADS = [
  [-0.5, 10.5, 2.4, 2.8],
  [-4, 7.5, 2.6, 2.9],
  [4.2, 8.5, 2.7, 3.2],
  [0.5, 3.6, 3.3, 3.7],
] as const;

export function paintPricklyPear(): PixelPen {
  const pen = makePen(18, 18, 9, 1);
  for (const [x, y, radiusX, radiusY] of PEAR_PADS) {
    const pad = insideEllipse(x, y, radiusX, radiusY);
    pen.ellipse(x, y, radiusX + 1, radiusY + 1, (column, row) =>
      pen.covers(column, row) ? CACTUS.shade : undefined,
    );
    pen.ellipse(x, y, radiusX, radiusY, (column, row) => {
      const isThorn = (column + 2 * row + 20) % 5 === 0;
      return rimLit(pad, column, row, isThorn ? PEAR.thorn : PEAR.base);
    });
  }
  for (const [x, y] of PEAR_FRUITS) {
    pen.dot(x, y, PEAR.fruit);
    pen.dot(x, y + 1, PEAR.fruit);
  }
  pen.outline(OUTLINE);
  return pen;
}

export function paintBarrelCactus(): PixelPen {
  const pen = makePen(10, 11, 5, 1);
  const inside = insideEllipse(0, 3.5, 2.8, 3.6);
  pen.fill(-3, 0, 3, 7, inside, (x, y) => rimLit(inside, x, y, x % 2 === 0 ? CACTUS.rib : CACTUS.base));
  CROWN.forEach((colour, index) => {
    pen.dot(index - 1, 7, colour);
  });
  finishCactus(pen);
  return pen;
}

const SAGE_ROWS = {
  small: [
    "...l..l.l..",
    ".l.lb.lbl.l",
    ".lblbslbsbl",
    "lbsbbsbsbbs",
    "bssbsbbssbs",
    ".bsssssbss.",
    "...s.ss.s..",
  ],
  big: [
    ".....l...l......",
    "..l..lb.lb..l...",
    "..lb.bllbs.lb.l.",
    "l.bsl.bbsblbs.lb",
    "lbbsbbsbbsbbslbs",
    ".bsbsbbsbsbbsbb.",
    "..bssbsbsssbsbs.",
    "...sssbssssss...",
    ".....s.ss..s....",
  ],
} as const;

export function paintSage(size: keyof typeof SAGE_ROWS): PixelPen {
  const rows = SAGE_ROWS[size];
  const middle = Math.floor(rows[0].length / 2);
  const pen = makePen(rows[0].length + 2, rows.length + 2, middle + 1, 1);
  pen.rows(-middle, rows, SAGE);
  pen.outline(OUTLINE);
  return pen;
}

export function paintGrass(): PixelPen {
  const pen = makePen(11, 8, 5, 0);
  const blade = mixColour(GRASS, 0x7a4a3a, 0.45);
  const tip = mixColour(GRASS, HIGHLIGHT, 0.4);
  const tips = [
    [-3, 5],
    [-1, 7],
    [0, 6],
    [2, 7],
    [4, 4],
  ] as const;
  for (const [x, y] of tips) pen.line(0, 0, x, y, blade);
  for (const [x, y] of tips) pen.dot(x, y, tip);
  return pen;
}

/** Its faces meet in edges: one in the light, one toward the viewer and one in the shade. */
export function paintRock(width: number, height: number, isCracked = false): PixelPen {
  const pen = makePen(width + 4, height + 4, Math.round(width / 2) + 2, 1);
  const side = width / 2;
  const inside = insidePolygon([
    [-side, 0],
    [-0.86 * side, 0.5 * height],
    [-0.35 * side, height],
    [0.3 * side, 0.86 * height],
    [0.85 * side, 0.45 * height],
    [side, 0],
  ]);
  const lit = mixColour(ROCK.base, HIGHLIGHT, 0.4);
  const shoulder = 0.62 * height;
  pen.fill(-side, 0, side, height, inside, (x, y) => {
    if (x + 0.35 * y < -0.35 * side) return ROCK.shade;
    if (y + 0.25 * x > shoulder) return lit;
    return y < 1 ? ROCK.shade : ROCK.base;
  });
  if (isCracked) pen.line(2, 1, 1, Math.round(0.45 * height), ROCK.crack);
  pen.outline(OUTLINE);
  return pen;
}

export function paintPebble(width: number): PixelPen {
  const pen = makePen(width + 2, 4, 1, 1);
  const lit = mixColour(ROCK.base, HIGHLIGHT, 0.3);
  for (let x = 0; x < width; x++) {
    pen.dot(x, 0, ROCK.shade);
    if (x > 0 || width === 1) pen.dot(x, 1, lit);
  }
  return pen;
}

export function paintSkull(): PixelPen {
  const pen = makePen(13, 8, 6, 1);
  pen.ellipse(0, 1.5, 2.6, 2, BONE);
  for (const side of [-1, 1]) {
    pen.line(2 * side, 3, 5 * side, 4, BONE);
    pen.dot(5 * side, 5, BONE);
    pen.dot(side, 2, OUTLINE);
  }
  pen.dot(0, 0, shadeColour(BONE, 0.3));
  pen.outline(OUTLINE);
  return pen;
}

export function paintFarSaguaro(): PixelPen {
  const pen = makePen(9, 9, 4, 0);
  pen.line(0, 0, 0, 6, FAR);
  pen.line(-2, 4, -2, 3, FAR);
  pen.line(-2, 3, 2, 2, FAR);
  pen.dot(2, 3, FAR);
  return pen;
}

export function paintFarShrub(): PixelPen {
  const pen = makePen(9, 9, 4, 0);
  pen.line(-1, 0, 1, 0, FAR);
  pen.dot(0, 1, FAR);
  return pen;
}

/** Its blades turn in four frames. */
export function paintWindpump(frame: number): PixelPen {
  const pen = makePen(20, 30, 10, 1);
  const { tower, blade } = WINDPUMP;
  for (const [fromX, fromY, toX, toY] of [
    [-3, 0, -1, 17],
    [3, 0, 1, 17],
    [-2, 2, 2, 8],
    [2, 2, -2, 8],
    [-2, 9, 2, 9],
    [-1, 14, 1, 14],
    [-2, 17, 2, 17],
    [0, 20, -6, 20],
    [-7, 19, -7, 21],
    [-6, 21, -6, 21],
  ] as const) {
    pen.line(fromX, fromY, toX, toY, tower);
  }
  const [hubX, hubY] = [1, 20];
  const lit = mixColour(blade, HIGHLIGHT, 0.5);
  for (let index = 0; index < 8; index++) {
    const angle = (index * Math.PI) / 4 + (frame * Math.PI) / 16;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    pen.line(
      hubX + Math.round(1.5 * cos),
      hubY + Math.round(1.5 * sin),
      hubX + Math.round(4.5 * cos),
      hubY + Math.round(4.5 * sin),
      cos > 0.3 ? lit : blade,
    );
  }
  pen.dot(hubX, hubY, tower);
  return pen;
}

/** Far away, with its smoke, which rises in four frames. */
export function paintCampfire(frame: number): PixelPen {
  const pen = campfirePen();
  const { log, smoke, highSmoke } = FIRE;
  pen.line(-2, 0, 2, 0, log);
  for (let y = 4; y <= 17; y++) {
    if (y > 9 && (y + frame) % 3 === 0) continue;
    const x = Math.round(1.2 * Math.sin(0.45 * y - (Math.PI * frame) / 2) + 0.12 * y);
    pen.dot(x, y, y < 9 ? smoke : highSmoke);
  }
  return pen;
}

/** They flicker in as many frames, and light the sand around. */
export function paintFlames(frame: number): PixelPen {
  const pen = campfirePen();
  const [outer, inner, ember] = FIRE.flames;
  for (const x of [-4, -3, 3, 4]) if ((x + frame) % 2 === 0) pen.dot(x, 0, ember);
  pen.line(-1, 1, 1, 1, outer);
  pen.dot(0, 1, inner);
  pen.dot(frame % 2 === 0 ? 0 : frame - 2, 2, outer);
  if (frame % 2 === 0) pen.dot(frame === 0 ? 1 : -1, 3, ember);
  return pen;
}

function campfirePen(): PixelPen {
  return makePen(11, 20, 5, 0);
}

/** The low sun's light on the edges of a shape. */
function rimLit(inside: Shape, x: number, y: number, colour: Colour): Colour {
  return endsAbove(inside, x, y) || endsSunward(inside, x, y) ? mixColour(colour, HIGHLIGHT, 0.45) : colour;
}

/** An outline from which spines stick out. */
function finishCactus(pen: PixelPen): void {
  pen.outline(OUTLINE);
  const { raster } = pen;
  const spines: (readonly [x: number, y: number])[] = [];
  for (let y = 1; y < raster.height; y += 3) {
    for (let x = 0; x < raster.width; x++) {
      if (raster.get(x, y) !== OUTLINE) continue;
      for (const side of [-1, 1]) {
        const within = raster.get(x - side, y);
        if (within !== undefined && within !== OUTLINE && !raster.has(x + side, y))
          spines.push([x + side, y]);
      }
    }
  }
  for (const [x, y] of spines) raster.put(x, y, CACTUS.spine);
}
