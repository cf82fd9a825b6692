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
  insidePolygon,
  nearSegment,
  type Point,
} from "@/renderer/rooms/frontier/sprites/shapes";

/** A hand on the reins, at a hat's brim, high with a hat in it, and open. */
export type RiderPose = "reins" | "tip" | "raised" | "hand";

export type HatStyle = Readonly<{ felt: Colour; band: Colour }>;

export const HAT_STYLES: readonly HatStyle[] = [
  { felt: 0xb98a52, band: 0x4a2a20 },
  { felt: 0x704628, band: 0xd8a462 },
  { felt: 0x30263a, band: 0xc04e3c },
  { felt: 0xe0cca2, band: 0x6a3a28 },
  { felt: 0x8e6e5c, band: 0x2e2028 },
];

/** In degrees. */
export const HAT_TILTS = [-26, -13, 0, 13, 26] as const;
export const LEVEL_HAT = 2;
export const TIPPED_HAT = 3;

/** In the saddle, with the face's middle and the hat's brim above. */
export const FACE: Point = [1, 36];
export const HAT: Point = [1, 41];

export const RIDER_POSES: Readonly<
  Record<
    RiderPose,
    Readonly<{
      shoulder: Point;
      elbow: Point;
      hand: Point;
      /** Of a hat in the hand. */
      hat?: Point;
    }>
  >
> = {
  reins: { shoulder: [1.1, 28.5], elbow: [3.4, 24.4], hand: [6.5, 23] },
  tip: { shoulder: [1.1, 28.5], elbow: [6.75, 30.4], hand: [9.4, 37.5], hat: [2, 42] },
  raised: { shoulder: [1.5, 28.9], elbow: [8.25, 33], hand: [12.4, 38.6], hat: [14, 41] },
  hand: { shoulder: [1.5, 28.9], elbow: [9.5, 33], hand: [14, 40.9] },
};

const TROUSERS = 0x3e4c72;
const BOOT = 0x4e2c22;
const BRASS = 0xf4c862;
const BELT = 0x3a2018;
const SKIN = 0xc48c58;
const COLLAR_LIGHT = 0xfff2da;

/** The body alone, around the origin of the horse. The face and the hat are figures of their own. */
export function paintRider(shirt: Colour, pose: RiderPose): PixelPen {
  const pen = makePen(36, 40, 12, -10);
  drawLeg(pen);
  drawTorso(pen, shirt);
  if (pose !== "reins") {
    const farHand = shadeColour(SKIN, 0.35);
    pen.dot(6, 23, farHand);
    pen.dot(6, 24, farHand);
  }
  drawArm(pen, shirt, pose);
  pen.outline(OUTLINE);
  return pen;
}

function drawLeg(pen: PixelPen): void {
  const thigh = nearSegment(-1.1, 22.9, 2.6, 19.5, 1.5);
  const lit = mixColour(TROUSERS, HIGHLIGHT, 0.35);
  pen.capsule(-1.1, 22.9, 2.6, 19.5, 1.5, (x, y) => (endsAbove(thigh, x, y) ? lit : TROUSERS));
  const shaded = shadeColour(TROUSERS, 0.3);
  pen.capsule(2.6, 19.5, 1.9, 15.4, 1.2, (x) => (x < 1.5 ? shaded : TROUSERS));
  const litBoot = mixColour(BOOT, HIGHLIGHT, 0.3);
  pen.polygon(
    [
      [0, 16.1],
      [3, 16.1],
      [4.5, 14.25],
      [4.5, 12.75],
      [-0.4, 12.75],
    ],
    (x, y) => (y > 14 && x > 1.5 ? litBoot : BOOT),
  );
  pen.dot(-1, 13, BRASS);
}

function drawTorso(pen: PixelPen, shirt: Colour): void {
  const points: readonly Point[] = [
    [-3.4, 22.1],
    [2.6, 22.1],
    [3.6, 24.75],
    [3.15, 29.85],
    [-2.7, 29.85],
    [-3.75, 25.5],
  ];
  const torso = insidePolygon(points);
  const [rim, shaded] = [rimOf(shirt), shadeColour(shirt, 0.4)];
  pen.polygon(points, (x, y) => {
    if (y < 23) return x === 1 ? BRASS : BELT;
    if (endsSunward(torso, x, y)) return rim;
    return x < -1.5 ? shaded : shirt;
  });
  const collar = mixColour(shirt, COLLAR_LIGHT, 0.5);
  const shadedCollar = shadeColour(collar, 0.2);
  pen.polygon(
    [
      [-0.75, 29.85],
      [3.45, 29.85],
      [1.95, 26.55],
    ],
    (_, y) => (y < 27.75 ? shadedCollar : collar),
  );
}

function drawArm(pen: PixelPen, shirt: Colour, pose: RiderPose): void {
  const { shoulder, elbow, hand } = RIDER_POSES[pose];
  const [rim, shaded] = [rimOf(shirt), shadeColour(shirt, 0.4)];
  pen.capsule(...shoulder, ...elbow, 1.2, (x) => (x < shoulder[0] - 0.5 ? shaded : shirt));
  pen.capsule(...elbow, ...hand, 1, (_, y) => (pose !== "reins" && y > elbow[1] + 1.5 ? rim : shirt));
  if (pose === "hand") {
    pen.ellipse(...hand, 1.4, 1.7, SKIN);
    for (const side of [-1, 1]) pen.dot(hand[0] + side, hand[1] + 1.5, SKIN);
  } else {
    pen.ellipse(...hand, 1.1, 1.1, SKIN);
  }
}

function rimOf(shirt: Colour): Colour {
  return mixColour(shirt, HIGHLIGHT, 0.45);
}

const BRIM = insidePolygon([
  [-8.6, 2.25],
  [-6.75, 1.05],
  [-4.5, 0.3],
  [4.5, 0.3],
  [6.75, 1.05],
  [8.6, 2.25],
  [8.25, 0.75],
  [6, -0.3],
  [-6, -0.3],
  [-8.25, 0.75],
]);
const CROWN = insidePolygon([
  [-4.2, 0.75],
  [4.2, 0.75],
  [3.75, 5.7],
  [2.55, 6.9],
  [0, 6.15],
  [-2.55, 6.9],
  [-3.75, 5.7],
]);

/** Its origin is the middle of the brim. */
export function paintHat({ felt, band }: HatStyle, tilt: number): PixelPen {
  const pen = makePen(24, 17, 12, 5);
  const angle = (-tilt * Math.PI) / 180;
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const [underBrim, shadedCrown] = [shadeColour(felt, 0.35), shadeColour(felt, 0.28)];
  const colourAt = (x: number, y: number): Colour | undefined => {
    const [hatX, hatY] = [x * cos - y * sin, x * sin + y * cos];
    if (BRIM(hatX, hatY)) return hatY < 0.4 ? underBrim : felt;
    if (!CROWN(hatX, hatY)) return undefined;
    if (hatY < 1.95) return band;
    return hatX < -2.4 ? shadedCrown : felt;
  };
  const inside = (x: number, y: number) => colourAt(x, y) !== undefined;
  pen.fill(-12, -5, 12, 10, inside, (x, y) => {
    const colour = colourAt(x + 0.5, y + 0.5);
    const isLit = endsAbove(inside, x, y) || endsSunward(inside, x, y);
    return colour !== undefined && isLit ? mixColour(colour, HIGHLIGHT, 0.5) : colour;
  });
  pen.outline(OUTLINE);
  return pen;
}
